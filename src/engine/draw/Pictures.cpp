#include "engine/draw/Pictures.h"

#include <boost/json.hpp>
#include <condition_variable>
#include <deque>
#include <functional>
#include <thread>

#include "engine/core/Log.h"

namespace engine {
namespace {

std::string without(std::string text, std::string_view part) {
    for (std::size_t at; (at = text.find(part)) != std::string::npos;) text.erase(at, part.size());
    return text;
}

std::string normalised(std::string_view key) {
    return without(without(without(std::string(key), "./"), ".png"), ".svg");
}

Edges toEdges(const boost::json::value& sides) {
    const auto side = [&](std::size_t i) { return sides.at(i).to_number<float>(); };
    return {side(0), side(1), side(2), side(3)};
}

}  // namespace

// A few threads that decode pictures in the order asked for.
class Pictures::Workers {
public:
    Workers() {
        for (int i = 0; i < 4; ++i) threads_.emplace_back([this](const std::stop_token& stop) { run(stop); });
    }

    void add(std::function<void()> job) {
        {
            const std::lock_guard lock(mutex_);
            jobs_.push_back(std::move(job));
        }
        wake_.notify_one();
    }

private:
    void run(const std::stop_token& stop) {
        while (true) {
            std::unique_lock lock(mutex_);
            if (!wake_.wait(lock, stop, [this] { return !jobs_.empty(); }) || stop.stop_requested()) return;
            const auto job = std::move(jobs_.front());
            jobs_.pop_front();
            lock.unlock();
            job();
        }
    }

    std::mutex mutex_;
    std::condition_variable_any wake_;
    std::deque<std::function<void()>> jobs_;
    std::vector<std::jthread> threads_;
};

Pictures::Pictures(Assets assets, bool isDrawn) : assets_(std::move(assets)), isDrawn_(isDrawn) {
    guarded("data/ui.json", [&] { readTable(assets_.text("data/ui.json").value_or("[]")); });
}

Pictures::~Pictures() = default;

void Pictures::readTable(const std::string& json) {
    const boost::json::value rows = boost::json::parse(json);
    for (const boost::json::value& row : rows.as_array()) {
        PictureFile& file = table_[normalised(row.at("path").as_string())];
        file.border = toEdges(row.at("border"));
        file.margin = toEdges(row.at("margin"));
        file.isRepeated = row.at("repeated").as_bool();
        file.isDirected = row.at("directed").as_bool();
    }
}

PictureFile Pictures::locate(const std::string& key) const {
    const auto known = table_.find(key);
    PictureFile file = known == table_.end() ? PictureFile{} : known->second;
    const auto path = assets_.find(key);
    if (path && (path->extension() == ".svg" || path->extension() == ".png")) file.path = *path;
    return file;
}

const Picture* Pictures::find(std::string_view key) {
    const std::string name = normalised(key);
    const auto known = pictures_.find(name);
    if (known != pictures_.end()) return known->second.get();
    PictureFile file = locate(name);
    if (file.path.empty()) return nullptr;
    return pictures_.emplace(name, std::make_unique<Picture>(name, std::move(file))).first->second.get();
}

const Picture& Pictures::get(std::string_view key, std::string_view asker) {
    if (const Picture* found = find(key)) return *found;
    const std::string name = normalised(key);
    if (const auto known = missing_.find(name); known != missing_.end()) return *known->second;
    reportFault(std::string(asker) + ": there is no picture \"" + name + "\"");
    return *missing_.emplace(name, std::make_unique<Picture>(name, PictureFile{})).first->second;
}

const Picture& Pictures::cell(const Picture& sheet, const SheetCell& cell) {
    auto& picture = cells_[{&sheet, cell}];
    if (!picture) picture = std::make_unique<Picture>(sheet, cell);
    return *picture;
}

const Picture& Pictures::gray(const Picture& picture) {
    const std::string name = picture.key() + " in gray";
    auto& gray = pictures_[name];
    if (gray) return *gray;
    PictureFile file = locate(picture.key());
    file.isGray = true;
    gray = std::make_unique<Picture>(name, std::move(file));
    return *gray;
}

Pictures::Done Pictures::prepare(std::vector<const Picture*> pictures, float pixelsPerUnit) {
    if (!isDrawn_) pictures.clear();
    const auto done = std::make_shared<std::atomic<bool>>(pictures.empty());
    const auto left = std::make_shared<std::atomic<std::size_t>>(pictures.size());
    if (!workers_ && !pictures.empty()) workers_ = std::make_unique<Workers>();
    for (const Picture* picture : pictures) picture->hold();
    for (const Picture* picture : pictures)
        workers_->add([=] {
            picture->prepare(pixelsPerUnit);
            if (--*left == 0) *done = true;
        });
    return done;
}

void Pictures::dropUnused(const Renderer& renderer) {
    constexpr unsigned patience = 90, interval = 30;  // frames
    const unsigned frame = renderer.frame(), resizedIn = renderer.resizedIn();
    if (frame < patience || frame % interval != 0) return;
    const unsigned unusedSince = frame - patience;
    const bool wasResized = resizedIn > 0 && resizedIn <= unusedSince && resizedIn + interval > unusedSince;
    const auto drop = [&](const auto& pictures) {
        for (const auto& [key, picture] : pictures) {
            picture->dropCopies(unusedSince, resizedIn);
            if (wasResized) picture->dropPrepared();
        }
    };
    drop(pictures_);
    drop(cells_);
}

}  // namespace engine
