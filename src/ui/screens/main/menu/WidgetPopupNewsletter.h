#pragma once

#include "engine/core/Services.h"
#include "engine/services/Http.h"
#include "ui/toolkit/panels/AbstractPopup.h"
#include "views/WidgetPopupNewsletter.h"

namespace engine {
struct Configuration;
}

namespace Quorvane::KVT {

class GameController;
class KvtWebservice;

// Subscribes an e-mail address to the newsletter, if the player agrees.
class WidgetPopupNewsletter final : public AbstractPopup, public views::WidgetPopupNewsletter {
public:
    void awake() override;
    void enabled() override;
    void disabled() override { request_.reset(); }

private:
    void OnInitializeLoca();
    void SetIsNewsletterLicenseConfirmed(bool isConfirmed);
    void ValidateInputField();
    void Subscribe();
    void ShowAnswer(const engine::HttpAnswer& answer);

    engine::Inject<engine::Configuration> configuration_;
    engine::Inject<engine::Http> http_;
    engine::Inject<GameController> gameController_;
    engine::Inject<KvtWebservice> webservice_;
    engine::HttpCall request_;
    bool isNewsletterLicenseConfirmed_ = false;
};

}  // namespace Quorvane::KVT
