#pragma once

#include "app/LanguageType.h"
#include "ui/toolkit/panels/AbstractSubPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"
#include "views/SelectionItemLanguage.h"
#include "views/SubPanelSelectLanguage.h"

namespace Quorvane::KVT {

class GameConfig;
class GameManager;

// Shows a language by its own name, which a player can read whatever language is set.
class SelectionItemLanguage final : public AbstractSelectionItem<LanguageType>,
                                    public views::SelectionItemLanguage {
protected:
    void OnSetContent(const LanguageType& language, const std::any& setContentParams) override;
};

class SubPanelSelectLanguage final : public AbstractSubPanel, public views::SubPanelSelectLanguage {
public:
    std::string_view Id() const override { return "SubPanelSelectLanguage"; }

    engine::Ref<AbstractSubPanel> subPanelSettings;  // to which a choice returns
    REFLECT_DERIVED(SubPanelSelectLanguage, AbstractSubPanel, subPanelSettings);

protected:
    void OnInit() override;
    void OnEnter() override;

private:
    static constexpr float itemFadeDelay = 0.1f;

    void OnItemSelected(const LanguageType& chosen);

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    SelectionListController<SelectionItemLanguage> languages_;
};

}  // namespace Quorvane::KVT
