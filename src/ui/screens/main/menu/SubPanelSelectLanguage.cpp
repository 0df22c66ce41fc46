#include "ui/screens/main/menu/SubPanelSelectLanguage.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "common/localisation/Loca.h"
#include "engine/draw/Pictures.h"
#include "engine/ui/Afterimage.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

void SelectionItemLanguage::OnSetContent(const LanguageType& language, const std::any&) {
    text->text = language.Name();
    imageGreeting->picture = engine::service<engine::Pictures>().find(
        "images/menus/language_" + GameController::GetLanguageISOCode(language.language));
    imageCurrent->object().setActive(language.language == Common::Loca::ShownLanguage());
}

void SubPanelSelectLanguage::OnInit() {
    std::erase_if(gameConfig_->languageTypes, [this](const LanguageType& type) {
        return std::ranges::find(gameController->supportedLanguages, type.language) ==
               gameController->supportedLanguages.end();
    });
}

void SubPanelSelectLanguage::OnEnter() {
    languages_.Populate(*itemTemplate, *scrollView->content, gameConfig_->languageTypes, itemFadeDelay,
                        [this](SelectionItemLanguage& item) { OnItemSelected(item.Content()); });
}

void SubPanelSelectLanguage::OnItemSelected(const LanguageType& chosen) {
    const std::string code = GameController::GetLanguageISOCode(chosen.language);
    engine::service<engine::Afterimage>().keep();  // before another direction of reading mirrors the page
    gameController->SetLanguageKVT(code);
    gameManager_->setPreferredLanguage(code);
    ChangeTo(*subPanelSettings);
}

}  // namespace Quorvane::KVT
