#pragma once

#include <string>

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"
#include "engine/ui/Pointer.h"
#include "views/Demonstration.h"

namespace engine {

// Follows the finger that drags it, and goes back where nothing takes it.
class Draggable : public Component, public DragHandler {
public:
    void dragBegins(const Pointer&) override;
    void drags(const Pointer& pointer) override;
    void dragEnds(const Pointer& pointer) override;

private:
    Vec2 start_;
};

// Takes what is dropped on it.
class Place : public Component, public DropHandler {
public:
    void drops(const Pointer& pointer) override;
};

// One scene with something of everything that the engine offers, to see and touch while working on it:
// `shots scene Demonstration` opens it in a window.
class Demonstration : public Component, public views::Demonstration {
public:
    void awake() override;
    void start() override;
    void update() override;
    void destroyed() override;

private:
    void fillList();
    void choose(const std::string& row);
    void greet();
    void showSpeed();

    std::string chosen_;
    Ref<Object> room_;
    double time_ = 0;
};

}  // namespace engine
