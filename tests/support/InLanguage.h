#pragma once

#include "common/localisation/Loca.h"
#include "engine/core/Services.h"
#include "engine/services/Assets.h"

// The texts are in this language, with its real translations, as long as this lives.
class InLanguage {
public:
    using Language = Quorvane::Common::ExtendedSystemLanguage;

    explicit InLanguage(Language language) {
        if (!engine::services().has<engine::Assets>())
            engine::services().instance("Assets", std::make_shared<engine::Assets>());
        Loca::SupportedLanguages = {Language::English, Language::German, Language::Arabic};
        Loca::SwitchLanguageAndReloadFromDisk(language);
    }
    ~InLanguage() {
        Loca::SwitchLanguageAndReloadFromDisk(Language::English);
        Loca::SupportedLanguages = before_;
    }
    InLanguage(const InLanguage&) = delete;

private:
    using Loca = Quorvane::Common::Loca;
    std::vector<Language> before_ = Loca::SupportedLanguages;
};
