#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Math.h"
#include "engine/data/Reflect.h"

namespace engine {

// What the player or the maker of a build may set, in a JSON file or on the command line. What has no value
// is switched off.
struct Configuration {
    std::string serviceAddress;  // of the web service for share codes and the newsletter: "https://…"
    std::string serviceAccessCode;
    std::string newsletterList;
    std::string storePage, dataPolicyPage, emailPolicyPage, privacyPolicyPage;
    std::string supportEmail;
    std::string settingsPassphrase;  // salts the key of EncryptedPrefs

    std::string cloudFolder;  // a synced one takes achievements and saved games from machine to machine
    std::string dataFolder;   // empty: Files::defaultFolder

    static constexpr int leastWindowWidth = 960, leastWindowHeight = 540;
    // Of the window at the start; without them it suits the display.
    std::optional<int> windowWidth, windowHeight;
    float dpi = 326;  // decides whether a window counts as a phone or a tablet

    REFLECT(Configuration, serviceAddress, serviceAccessCode, newsletterList, storePage, dataPolicyPage,
            emailPolicyPage, privacyPolicyPage, supportEmail, settingsPassphrase, cloudFolder, dataFolder,
            windowWidth, windowHeight, dpi);

    static std::filesystem::path defaultFile();  // below the user's configuration folder
    std::filesystem::path dataFolderOrDefault() const;
    Vec2 windowSizeOrDefault() const {
        return {float(windowWidth.value_or(1334)), float(windowHeight.value_or(750))};
    }

    // Reads the file, then takes "--dpi=160" and the like out of the arguments; "--configuration=FILE" names
    // another file. Throws std::runtime_error with the place of a wrong value or an unknown key.
    static Configuration load(std::vector<std::string>& arguments);
};

}  // namespace engine
