#pragma once

#include <memory>
#include <string>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "ui/toolkit/selection/SelectionItem.h"

namespace Quorvane::KVT {

class GameGenre;
class GameManager;
class General;
class PanelStats;
class Platforms;
class Topics;
class UI;
struct PlatformType;
struct ProjectContract;

// The card of a job or of a game that a publisher wants. It says what the company lacks for it; a missing
// licence can be bought on the card.
class SelectionItemContract : public AbstractSelectionItem<std::shared_ptr<ProjectContract>> {
public:
    using Text = engine::Ref<engine::Label>;
    using Image = engine::Ref<engine::Image>;

    Text textDescription, textPay, textPenalty;
    Text textRequiredD, textRequiredT, textWeeksToFinish;                  // jobs only
    Text textTopicNotResearched, textReqs, textRoyaltyRate, textPlatform;  // games only, like the rest
    Image imageBox, imageEmblem, imagePlatform;
    engine::Ref<engine::Object> goPlatform;
    engine::Ref<KVTButtonContainer> buttonBuyLicense;
    REFLECT_DERIVED(SelectionItemContract, SelectionItem, textDescription, textPay, textPenalty,
                    textRequiredD, textRequiredT, textWeeksToFinish, textTopicNotResearched, textReqs,
                    textRoyaltyRate, textPlatform, imageBox, imageEmblem, imagePlatform, goPlatform,
                    buttonBuyLicense);

    bool IsSelectable() override;
    std::string ToString() const;

protected:
    void OnSetContent(const std::shared_ptr<ProjectContract>& contract,
                      const std::any& setContentParams) override;

private:
    void createContractCard(ProjectContract& contract);
    void createGenericContractCard(const ProjectContract& contract);
    void createGameContractCard(ProjectContract& contract);
    void ShowRequirements(const ProjectContract& contract);
    void ShowTopic(ProjectContract& contract);
    void UpdatePlatformContent();
    void UpdatePlatformText();
    bool CanBuyLicense() const;
    void ShakeTopicNotResearched();
    void ShakeCannotAffordLicense();
    void OnButtonBuyLicense();

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameGenre> gameGenre_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<PanelStats> panelStats_;
    engine::Inject<Platforms> platforms_;
    engine::Inject<Topics> topics_;
    engine::Inject<UI> ui_;
    std::shared_ptr<PlatformType> platform_;  // null: any will do
    bool hasTopic_ = true, hasPlatform_ = true;
    static inline const Common::Logger log_{"Quorvane.KVT.SelectionItemContract"};
};

// The two kinds differ only in their scene files.
class SelectionItemContractGeneric final : public SelectionItemContract {};
class SelectionItemContractProject final : public SelectionItemContract {};

}  // namespace Quorvane::KVT
