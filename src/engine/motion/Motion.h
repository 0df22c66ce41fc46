#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/motion/Curve.h"

namespace engine {

// What an animator can play: clips, each a few properties over time. A motion file reads like this:
//
//     <Motion>
//         <Clip name="Pressed">  <Track scale="0 1, 0.06 0.95" />  </Clip>
//         <Clip name="pulse" loop="true">
//             <Track of="badge/icon" alpha="0 1, 0.5 0.4, 1 1" />  <Event at="0.5" name="OnBeat" />
//         </Clip>
//     </Motion>
//
// Properties: x, y (moved by that much from where the object lies), scale, scaleX, scaleY, rotation, alpha
// (of its CanvasGroup or its picture), active and muted (of its CanvasGroup; both on above 0).
struct Motion {
    enum class Property { X, Y, Scale, ScaleX, ScaleY, Rotation, Alpha, Active, Muted };
    struct Track {
        std::string of;  // path below the animator's object; empty: itself
        Property property;
        Curve curve;
    };
    struct Event {
        float at;
        std::string name;
    };
    struct Clip {
        std::vector<Track> tracks;
        std::vector<Event> events;
        float length = 0;
        bool loops = false;
    };
    std::map<std::string, Clip, std::less<>> clips;
};

// The motion files below one folder, by name.
class Motions {
public:
    explicit Motions(std::filesystem::path folder) : folder_(std::move(folder)) {}
    const Motion& get(std::string_view name);  // throws with file and line

private:
    const std::filesystem::path folder_;
    std::map<std::string, std::unique_ptr<Motion>, std::less<>> motions_;
};

}  // namespace engine
