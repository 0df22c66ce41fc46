#pragma once

#include <memory>

#include "engine/core/Services.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemContract.h"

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

// A job that the company is offered, or a game that a publisher wants. What the company lacks for it stands
// on the card; a missing licence can be bought there.
class SelectionItemContract final : public AbstractSelectionItem<std::shared_ptr<ProjectContract>>,
                                    public views::SelectionItemContract {
public:
    bool IsSelectable() override;

protected:
    void OnSetContent(const std::shared_ptr<ProjectContract>& contract,
                      const std::any& setContentParams) override;

private:
    using Platform = std::shared_ptr<PlatformType>;

    void ShowWork();
    void ShowGame();
    void ShowRequirements();
    void ShowTopic();
    void ShowPlatform();
    bool IsLicenseAffordable() const;
    void ShakeTopic();
    void ShakePlatform();
    void OnButtonBuyLicense();

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameGenre> gameGenre_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<PanelStats> panelStats_;
    engine::Inject<Platforms> platforms_;
    engine::Inject<Topics> topics_;
    engine::Inject<UI> ui_;
    Platform platform_;  // none: any will do
    bool hasTopic_ = true, hasPlatform_ = true;
};

}  // namespace Quorvane::KVT
