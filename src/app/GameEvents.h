#pragma once

// Events that the game can hand around, each a class of its own that tells its type.
namespace Quorvane::KVT {

enum class EventType { GameLoaded };

class AbstractEvent {
public:
    virtual ~AbstractEvent() = default;
    virtual KVT::EventType EventType() const = 0;
};

class EventGameLoaded final : public AbstractEvent {
public:
    KVT::EventType EventType() const override { return KVT::EventType::GameLoaded; }
};

}  // namespace Quorvane::KVT
