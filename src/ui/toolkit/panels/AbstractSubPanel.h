#pragma once

#include <string>
#include <string_view>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

class AbstractSubPanelController;
class GameController;

// One of the pages or menus that a screen switches between. It is hidden until it is entered.
class AbstractSubPanel : public Common::CachedComponentsBehaviour {
public:
    bool isStartPanel = false;
    std::string headerLocaKey;  // the screen's title while this is shown; empty: unchanged

    REFLECT(AbstractSubPanel, isStartPanel, headerLocaKey);

    virtual std::string_view Id() const = 0;
    void SetActive(bool isActive) { object().setActive(isActive); }

protected:
    virtual void OnInit() {}
    virtual void OnEnter() {}
    virtual void OnLeave() {}
    virtual void OnInitializeLoca() {}  // the language has changed

    int EntryId() const { return entryId_; }  // with which it was entered
    void ChangeToStart();
    void ChangeTo(AbstractSubPanel& subPanel);

    engine::Inject<GameController> gameController;

private:
    friend AbstractSubPanelController;
    void Initialize(AbstractSubPanelController& controller);
    void Enter(int entryId, const engine::Object& panelRoot);
    void Leave();

    AbstractSubPanelController* controller_ = nullptr;
    int entryId_ = 0;
};

}  // namespace Quorvane::KVT
