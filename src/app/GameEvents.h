#pragma once

// Typed game events: one class for each, which reports its EventType.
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
