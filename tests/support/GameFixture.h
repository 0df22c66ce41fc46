#pragma once

#include <gtest/gtest.h>

#include "content/Content.h"
#include "engine/core/Engine.h"
#include "engine/services/Assets.h"
#include "model/games/GameGenre.h"
#include "simulation/GameFlags.h"

// The game's services and its real content, without a company.
class GameFixture : public testing::Test {
protected:
    GameFixture() : engine(std::make_unique<engine::SteppedTime>()) {
        engine.services.single<Quorvane::KVT::GameGenre>("GameGenre");
        engine.services.single<Quorvane::KVT::GameFlags>("GameFlags");
        Quorvane::KVT::registerContent(engine.services);
        Quorvane::KVT::loadContent(engine::Assets());
    }
    template <class T>
    T& get() {
        return engine.services.get<T>();
    }

    engine::Engine engine;
};
