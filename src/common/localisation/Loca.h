#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "common/localisation/LanguageHelper.h"
#include "common/localisation/LocaData.h"
#include "common/util/IJsonSerializer.h"

namespace engine {
class Locale;
}

namespace Quorvane::Common {

// The translations of the current language. The key of a text is its English wording, so a text without
// translation shows in English.
class Loca {
public:
    enum class LocaFileReadMethod { SystemIO, ResourcesLoad, FromMemory };
    // The shape of LocaData::ToSimpleJson.
    struct DictHolder {
        std::map<std::string, std::string> Translations;
        REFLECT(DictHolder, Translations);
    };

    static Loca& Instance();  // reads the current language, unless one has been read
    std::string GetText(std::string_view locaMessageId, std::string_view designerText) const;
    bool ExistsKey(std::string_view key) const { return Exists(key); }

    static std::string Get(std::string_view locaCode);
    // Puts the replacements in the places of %0, %1 and so on, one after the other.
    static std::string Get(std::string_view locaCode, const std::vector<std::string>& replacements);
    static std::string GetWithComment(std::string_view locaCode, std::string_view comment);
    static std::string GetWithDesignerText(std::string_view locaCode, std::string_view designerText);
    static std::string GetWithDesignerTextAndComment(std::string_view locaCode, std::string_view designerText,
                                                     std::string_view comment);
    static bool Exists(std::string_view key);

    // "PC, G64 +2": the first names with the language's comma between them, and how many more there are.
    static std::string ListOf(const std::vector<std::string>& names, std::size_t most = std::string::npos);
    // "PC, G64, and TES", for a sentence.
    static std::string ListInSentence(std::vector<std::string> names);

    static void SwitchLanguageAndReloadFromDisk(ExtendedSystemLanguage language);
    static void SwitchLanguageAndReloadFromDisk(std::string_view languageName);  // one of the supported ones
    // Takes a source whose table is not empty; otherwise the old translations stay.
    static void ReadTranslations(LocaFileReadMethod readMethod, std::string_view filePath);

    static bool IsInitialLoadFinished();

    static ExtendedSystemLanguage ShownLanguage();  // the current one if it is supported, else English
    static const engine::Locale& CurrentLocale();   // formats numbers and times in the shown language
    static std::string GUILanguage();               // the shown language as in file names: "german"
    static std::string GameLanguage() { return GUILanguage(); }
    static std::string LocaFileBaseName();  // "languages/translations_german"
    static std::string CurrentLanguageFileTextAsset() { return LocaFileBaseName(); }

    static inline ExtendedSystemLanguage CurrentLanguage = ExtendedSystemLanguage::English;
    static inline std::vector<ExtendedSystemLanguage> SupportedLanguages;
    static inline std::shared_ptr<IJsonSerializer> JsonSerializer = std::make_shared<DefaultJsonSerializer>();
    // When it holds something, it takes the place of the language files.
    static inline std::map<std::string, std::string> TanslationsInMemory;

    // What was looked up without success, for the translators.
    static const LocaData& MissingTranslations();
};

}  // namespace Quorvane::Common
