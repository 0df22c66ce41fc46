#pragma once

#include <memory>

#include "engine/core/Services.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemPlatform.h"

namespace Quorvane::KVT {

class GameManager;
class General;
class Knowledge;
class PanelStats;
class Platforms;
class UI;
struct PlatformType;

// A platform to develop for, with its costs and what is known of its players. Its parameter is the platform
// that the slot to fill holds now.
class SelectionItemPlatform final : public AbstractSelectionItem<std::shared_ptr<PlatformType>>,
                                    public views::SelectionItemPlatform {
public:
    using Platform = std::shared_ptr<PlatformType>;

    bool IsSelectable() override;
    std::string ToString() const;

protected:
    void OnAwake() override;
    void OnSetContent(const Platform& platform, const std::any& setContentParams) override;

private:
    bool IsLicensed() const;
    bool IsLicenseAffordable() const;
    void ShowLicense();
    void ShowHints();
    void OnButtonBuyLicense();

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<Knowledge> knowledge_;
    engine::Inject<PanelStats> panelStats_;
    engine::Inject<Platforms> platforms_;
    engine::Inject<UI> ui_;
};

}  // namespace Quorvane::KVT
