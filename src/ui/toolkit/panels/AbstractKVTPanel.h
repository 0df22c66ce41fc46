#pragma once

#include <any>
#include <limits>
#include <string>

#include "common/panels/AbstractUIPanel.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "engine/ui/Pointer.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"

namespace Quorvane::KVT {

class GameController;
class KVT;
class PanelGameEvents;
class PanelGameStats;
class Sound;

// Base of all screens and overlays of the game: a title that follows the language, a way to close the screen,
// and taps beside the buttons, with which players hurry things up.
//
// A screen binds its buttons in OnInitOnce, fills itself in OnEnter, and writes the texts that code gives it
// in OnInitializeLoca; each calls the base first. The close button calls OnButtonClose.
class AbstractKVTPanel : public Common::AbstractUIPanel, public engine::BackHandler {
public:
    std::string headerLocaKey;  // the title's English text; empty: code writes it
    engine::Ref<KVTButtonContainer> widgetButtonMainMenu;
    engine::Ref<WidgetButtonClose> widgetButtonClose;  // found if not named

    REFLECT_DERIVED(AbstractKVTPanel, AbstractUIPanel, headerLocaKey, widgetButtonMainMenu,
                    widgetButtonClose);

    virtual bool IsVisible() const { return object().isActive(); }
    virtual void SetIsVisible(bool isVisible);
    float TimeSinceVisibleFalse() const;  // real seconds since it was hidden

    virtual void OnButtonMainMenu();
    virtual void OnButtonClose() {}

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;
    void OnUpdate() override;
    virtual void OnUserClick(int /*clickCount*/) {}  // the taps on empty space since the screen opened
    // The back key, unless something above the screen takes it. It presses the close button, else that of the
    // main menu.
    virtual void OnBack();
    // Overlays that share the office with its own panel leave the key to that.
    bool goesBack() override {
        OnBack();
        return true;
    }
    virtual void OnInitializeLoca();  // the language has changed

    // What the screen was opened with; a default, if somebody asked for its state by the name alone.
    template <class Parameter>
    static Parameter Unpack(const std::any& onEnterParams) {
        const auto* given = std::any_cast<Parameter>(&onEnterParams);
        return given ? *given : Parameter();
    }
    void EnableBackgroundPanels(bool value);
    WidgetPanelHeader* PanelHeader() const;

    engine::Inject<GameController> gameController;
    engine::Inject<Sound> sound;

private:
    bool IsTapOnEmptySpace() const;
    bool IsTutorialAway() const;

    engine::Inject<KVT> kvt_;
    engine::Ref<WidgetPanelHeader> widgetPanelHeader_;
    engine::Ref<PanelGameEvents> panelGameEvents_;
    engine::Ref<PanelGameStats> panelGameStats_;
    int clickCount_ = 0;
    bool wasTouchingLastFrame_ = false;
    bool isTouchingSinceEnter_ = false;  // the finger that opened the screen is still down
    double timeRealLastVisibleFalse_ = std::numeric_limits<double>::lowest();
};

}  // namespace Quorvane::KVT
