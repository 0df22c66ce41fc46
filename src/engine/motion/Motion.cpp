#include "engine/motion/Motion.h"

#include <algorithm>
#include <optional>
#include <pugixml.hpp>
#include <stdexcept>

#include "engine/services/Files.h"

namespace engine {
namespace {

constexpr std::pair<std::string_view, Motion::Property> properties[] = {
    {"x", Motion::Property::X},           {"y", Motion::Property::Y},
    {"scale", Motion::Property::Scale},   {"scaleX", Motion::Property::ScaleX},
    {"scaleY", Motion::Property::ScaleY}, {"rotation", Motion::Property::Rotation},
    {"alpha", Motion::Property::Alpha},   {"active", Motion::Property::Active},
    {"muted", Motion::Property::Muted},
};

class Reader {
public:
    explicit Reader(const std::filesystem::path& path) : path_(path), text_(readText(path).value_or("")) {
        const auto result = document_.load_string(text_.c_str());
        if (!result) fail(result.offset, result.description());
    }

    Motion read() {
        Motion motion;
        for (const auto& element : document_.document_element().children("Clip"))
            motion.clips[element.attribute("name").value()] = readClip(element);
        return motion;
    }

private:
    Motion::Clip readClip(pugi::xml_node element) {
        Motion::Clip clip;
        clip.loops = element.attribute("loop").as_bool();
        for (const auto& track : element.children("Track")) readTrack(track, clip);
        for (const auto& event : element.children("Event"))
            clip.events.push_back({event.attribute("at").as_float(), event.attribute("name").value()});
        for (const auto& track : clip.tracks) clip.length = std::max(clip.length, track.curve.length());
        for (const auto& event : clip.events) clip.length = std::max(clip.length, event.at);
        return clip;
    }

    void readTrack(pugi::xml_node element, Motion::Clip& clip) {
        for (const auto& attribute : element.attributes()) {
            const std::string_view name = attribute.name();
            if (name == "of") continue;
            const auto* known =
                std::ranges::find(properties, name, &std::pair<std::string_view, Motion::Property>::first);
            if (known == std::end(properties))
                fail(element.offset_debug(), "unknown property \"" + std::string(name) + "\"");
            Curve curve;
            if (!parseText(attribute.value(), curve))
                fail(element.offset_debug(), "unreadable " + std::string(name));
            clip.tracks.push_back({element.attribute("of").value(), known->second, std::move(curve)});
        }
    }

    [[noreturn]] void fail(std::ptrdiff_t offset, const std::string& what) const {
        const auto line =
            1 +
            std::count(text_.begin(), text_.begin() + std::min(offset, std::ptrdiff_t(text_.size())), '\n');
        throw std::runtime_error(path_.string() + ":" + std::to_string(line) + ": " + what);
    }

    const std::filesystem::path path_;
    const std::string text_;
    pugi::xml_document document_;
};

}  // namespace

const Motion& Motions::get(std::string_view name) {
    const auto known = motions_.find(name);
    if (known != motions_.end()) return *known->second;
    const std::filesystem::path path = folder_ / (std::string(name) + ".xml");
    return *(motions_[std::string(name)] = std::make_unique<Motion>(Reader(path).read()));
}

}  // namespace engine
