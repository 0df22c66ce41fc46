#pragma once

#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "ui/screens/main/messages/MessageSamples.h"

namespace engine {
class Device;
}

namespace Quorvane::Common {
class DeveloperGui;
}

namespace Quorvane::KVT {

class Character;
class Company;
class GameController;
class GameManager;
class PanelMain;
class UI;
class VisualsManager;

// The cheats and diagnostics that the main screen draws while the debug UI is on.
class DeveloperMenu {
public:
    // Stays on the screen after the menu has been closed.
    void DrawSaveReload();
    void Draw();

private:
    struct Tool {
        std::string_view name;
        std::function<void()> use;
    };
    void Row(std::initializer_list<Tool> tools);
    void DrawTools();
    void DrawCompanyTools();
    void DrawTestSaves();
    void DrawResearchTools();
    void DrawLabTools();
    void DrawStaffTools();
    void DrawServiceTools();
    void DrawTextTools();
    void DrawSpeech();

    void SkipYears(int years);
    void MakeExperts();
    void ResearchAll();
    void AddBestEngine();
    void UnlockLab(int zone);
    void TrainFounder();
    void LoadTestSave(const std::string& name);
    void ReportCommandConditions();
    void Say(const std::string& text);
    void MailClipboard();

    Company& CurrentCompany() const;
    Character& AnybodyOfStaff() const;

    static inline const Common::Logger log_{"Quorvane.KVT.DeveloperMenu"};
    engine::Inject<Common::DeveloperGui> gui_;
    engine::Inject<engine::Device> device_;
    engine::Inject<GameController> gameController_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelMain> panelMain_;
    engine::Inject<UI> ui_;
    engine::Inject<VisualsManager> visualsManager_;

    MessageSamples messageSamples_;
    bool showsMessageSamples_ = false, debugShowPermanentDebugMenu_ = false;
    int debugSaveDataPage_ = 6;
    std::string debugSpeechBubbleText_ = "This game will be awesome!";
};

}  // namespace Quorvane::KVT
