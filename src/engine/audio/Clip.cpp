#include "engine/audio/Clip.h"

#include <sndfile.h>

#include <algorithm>
#include <cstring>
#include <stdexcept>

#include "engine/audio/Audio.h"
#include "engine/services/Files.h"

namespace engine {

Clip::Clip(const std::filesystem::path& file) : bytes_(readText(file).value_or("")) {
    ClipReader::Memory memory{&bytes_};
    SF_INFO info{};
    if (!ClipReader::open(memory, &info)) throw std::runtime_error("Can't read the sound " + file.string());
    if (info.channels != 2 || info.samplerate != Audio::sampleRate)
        throw std::runtime_error(file.string() + " isn't stereo at 44100 Hz");
    frames_ = info.frames;
}

ClipReader::File ClipReader::open(Memory& memory, void* info) {
    SF_VIRTUAL_IO io{};
    io.get_filelen = [](void* m) { return sf_count_t(static_cast<Memory*>(m)->bytes->size()); };
    io.tell = [](void* m) { return sf_count_t(static_cast<Memory*>(m)->at); };
    io.seek = [](sf_count_t offset, int whence, void* m) {
        auto& [bytes, at] = *static_cast<Memory*>(m);
        const sf_count_t base = whence == SEEK_SET ? 0 : whence == SEEK_CUR ? at : sf_count_t(bytes->size());
        at = std::clamp<sf_count_t>(base + offset, 0, bytes->size());
        return sf_count_t(at);
    };
    io.read = [](void* out, sf_count_t count, void* m) {
        auto& [bytes, at] = *static_cast<Memory*>(m);
        count = std::min<sf_count_t>(count, bytes->size() - at);
        std::memcpy(out, bytes->data() + at, count);
        at += count;
        return count;
    };
    return {sf_open_virtual(&io, SFM_READ, static_cast<SF_INFO*>(info), &memory), sf_close};
}

void ClipReader::read(long position, float* out, int frames) {
    if (!file_) {
        memory_ = std::make_unique<Memory>(&clip_->bytes_);
        SF_INFO info{};
        file_ = open(*memory_, &info);
        at_ = 0;
    }
    if (at_ != position) sf_seek(file_.get(), position, SEEK_SET);
    const long got = std::max<long>(0, sf_readf_float(file_.get(), out, frames));
    std::fill(out + got * 2, out + frames * 2, 0.f);
    at_ = position + got;
}

}  // namespace engine
