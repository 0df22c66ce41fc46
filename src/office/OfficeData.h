#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Math.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// The layout of the four offices, read from data/offices.json. Positions are in world units; a higher order
// is drawn over a lower one.
struct OfficeData {
    struct Place {
        float x = 0, y = 0;
        int order = 0;
        engine::Vec2 at() const { return {x, y}; }
        REFLECT(Place, x, y, order);
    };
    struct Picture : Place {
        std::string picture;
        float width = 0;
        REFLECT_DERIVED(Picture, Place, picture, width);
    };
    struct Seat : Place {
        std::vector<Picture> computer;
        REFLECT_DERIVED(Seat, Place, computer);
    };
    struct Sign : Place {
        float width = 0, height = 0, slope = 0, letterHeight = 0;
        std::string colour;
        REFLECT_DERIVED(Sign, Place, width, height, slope, letterHeight, colour);
    };
    // The text on a monitor that faces the camera; positions are relative to the member's.
    struct Screen {
        struct Line : Place {
            std::string text;
            REFLECT_DERIVED(Line, Place, text);
        };
        float letterWidth = 0, slope = 0;
        std::vector<Line> lines;
        REFLECT(Screen, letterWidth, slope, lines);
    };
    struct Zone : Place {
        std::vector<Place> workers;
        std::vector<Picture> locked;  // hides it until it is unlocked
        REFLECT_DERIVED(Zone, Place, workers, locked);
    };
    // An object that appears in several offices or is switched on and off.
    struct Prop {
        std::vector<Picture> pictures;  // animation frames
        float rate = 0;                 // frames per second
        std::vector<Place> path;        // of its moving part
        REFLECT(Prop, pictures, rate, path);
    };
    // Decoration that animates by itself, along its path: the cat, steam, a car outside.
    struct Life : Prop {
        int order = 0;
        float seconds = 0, rest = 0, fade = 0, start = 0;  // see Wanderer; 0 for what stays in place
        REFLECT_DERIVED(Life, Prop, order, seconds, rest, fade, start);
    };
    struct Level {
        int level = 0;
        float cameraSize = 6, cameraSizeTablet = 6;
        float width = 0;     // must be seen in any window
        std::string beyond;  // the colour where nothing is painted
        std::vector<Picture> layers;
        std::vector<Seat> seats;
        Screen screen;
        std::map<std::string, Place> anchors;  // by the name of the prop
        std::vector<Zone> zones;
        std::vector<Life> life;
        std::optional<Sign> sign;
        std::optional<Picture> console;
        REFLECT(Level, level, cameraSize, cameraSizeTablet, width, beyond, layers, seats, screen, anchors,
                zones, life, sign, console);
    };

    float touchRadius = 1;  // of a member
    std::vector<float> zoneCentres;
    float bottom = 0, top = 0;  // of what is painted
    std::map<std::string, Prop> props;
    std::vector<Level> levels;
    REFLECT(OfficeData, touchRadius, zoneCentres, bottom, top, props, levels);
};

}  // namespace Quorvane::KVT
