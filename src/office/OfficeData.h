#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Math.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// Where everything in the four offices stands: data/offices.json. Places are world units; a higher order
// covers a lower one.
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
    // What people type, as places from their own; only the screens that show their glass need it.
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
    // Stands in several offices, or comes and goes.
    struct Prop {
        std::vector<Picture> pictures;  // shown in turn, so many in a second
        float rate = 0;
        std::vector<Place> path;  // of what moves about it
        REFLECT(Prop, pictures, rate, path);
    };
    // Moves by itself and means nothing: the cat, steam, a car outside. It goes along its path.
    struct Life : Prop {
        int order = 0;
        float seconds = 0, rest = 0, fade = 0, start = 0;  // see Wanderer; none for what stays
        REFLECT_DERIVED(Life, Prop, order, seconds, rest, fade, start);
    };
    struct Level {
        int level = 0;
        float cameraSize = 6, cameraSizeTablet = 6;
        std::vector<Picture> layers;
        std::vector<Seat> seats;
        Screen screen;
        std::map<std::string, Place> anchors;  // of the props that stand here
        std::vector<Zone> zones;
        std::vector<Life> life;
        std::optional<Sign> sign;
        std::optional<Picture> console;
        REFLECT(Level, level, cameraSize, cameraSizeTablet, layers, seats, screen, anchors, zones, life, sign,
                console);
    };
    struct Camera {
        Place regular, createNewCompany;
        float gameFinishedY = 5;
        REFLECT(Camera, regular, createNewCompany, gameFinishedY);
    };

    float touchRadius = 1;  // of a member
    Camera camera;
    std::vector<float> zoneCentres;
    std::map<std::string, Prop> props;
    std::vector<Level> levels;
    REFLECT(OfficeData, touchRadius, camera, zoneCentres, props, levels);
};

}  // namespace Quorvane::KVT
