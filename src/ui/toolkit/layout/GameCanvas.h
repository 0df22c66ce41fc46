#pragma once

#include "engine/data/Reflect.h"
#include "engine/ui/Canvas.h"

namespace Quorvane::KVT {

// What lies over what, from the lowest to the highest. Within a layer, whatever was shown later is on top.
// `common` doesn't know these layers: what it shows to developers lies above all of them.
enum class Layer {
    Backdrop,          // hidden by anything else: the loading bar of the start, the version
    People,            // what hangs on people and furniture, so that no button is lost behind a speech bubble
    Office,            // its buttons, figures and messages
    Screen,            // and whatever flies or unfolds over the buttons of the office
    Status,            // money and date, which a screen needs, too
    Banner,            // of an achievement in the office, where it must not hide the menu
    Menu,              // opens wherever the player taps, but waits behind all that asks for an answer
    Saves,             // opened from any of these
    Letter,            // may come at any time
    StatusOverLetter,  // a letter may ask for money
    Lesson,            // explains what lies below, letters too
    Question,          // must be answered first
    Achievement,       // takes no taps, and is gone after some seconds
    Loading,           // nothing can be done meanwhile
    Fade,              // hides the change of all others
};
ENUM_NAMES(Layer, Backdrop, People, Office, Screen, Status, Banner, Menu, Saves, Letter, StatusOverLetter,
           Lesson, Question, Achievement, Loading, Fade);

// A canvas in its place among the others of the game.
class GameCanvas : public engine::Canvas {
public:
    Layer layer = Layer::Screen;
    REFLECT_DERIVED(GameCanvas, Canvas, layer);

    void awake() override { order = int(layer); }
};

}  // namespace Quorvane::KVT
