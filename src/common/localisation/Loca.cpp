#include "common/localisation/Loca.h"

#include <algorithm>
#include <regex>
#include <span>

#include "common/extensions/StringExtensions.h"
#include "common/localisation/TextDirection.h"
#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "engine/services/Assets.h"
#include "engine/services/Files.h"
#include "engine/services/Locale.h"

namespace Quorvane::Common {

static const Logger locaLog("Quorvane.Common.Loca");

namespace {

LocaData translations, missingTranslations;
bool isInitialLoadFinished = false;

void parse(std::string_view text, LocaData& table) {
    try {
        table.Add(Loca::JsonSerializer->Deserialize<LocaData>(text), true);
    } catch (const std::exception& error) {
        locaLog.Error(Logger::Channel4,
                      std::string("Unable to parse localizations. The language file or the installed "
                                  "JSON serializer is broken. Exception message: ") +
                          error.what());
    }
}

void readTextAsset(LocaData& table, const std::string& name) {
    const auto text = engine::service<engine::Assets>().text(name);
    if (!text) return locaLog.Warn("Translations file '" + name + "' couldn't be read.");
    if (text->empty()) return locaLog.Error("Couldn't read translations from '" + name + "'.");
    parse(*text, table);
}

void readFile(LocaData& table, const std::string& path) {
    const auto text = engine::readText(path);
    if (!text) return locaLog.Warn("Translations file '" + path + "' couldn't be found");
    if (text->empty()) return locaLog.Error("Couldn't read translations from '" + path + "'.");
    parse(*text, table);
}

std::string textOf(std::string_view key, std::string_view designerText, std::string_view comment) {
    if (const std::string* translation = translations.TryGetValue(key)) return *translation;
    if (!missingTranslations.ContainsKey(key))
        missingTranslations.SetOrReplace(key, {std::string(designerText), std::string(comment)});
    return std::string(key);
}

// Between words that are read from the right, "+6" and "8%" would show as "6+" and "%8". An invisible mark in
// front keeps a figure and its signs together.
std::string withFiguresInOrder(const std::string& text) {
    if (TextDirection::OfLanguage() == TextDirection::Direction::LeftToRight) return text;
    static const std::regex signedFigure(R"([-+~](\{\d\}|\d)|(\{\d\}|\d[\d.,]*)%)", std::regex::optimize);
    return std::regex_replace(text, signedFigure, "\u200e$&");
}

void readCurrentLanguage() {
    locaLog.Info("Loca.ReadTranslations()");
    using enum Loca::LocaFileReadMethod;
    Loca::ReadTranslations(Loca::TanslationsInMemory.empty() ? ResourcesLoad : FromMemory,
                           Loca::CurrentLanguageFileTextAsset());
    isInitialLoadFinished = true;
}

}  // namespace

Loca& Loca::Instance() {
    static Loca instance;
    if (!isInitialLoadFinished) readCurrentLanguage();
    return instance;
}

std::string Loca::GetText(std::string_view locaMessageId, std::string_view designerText) const {
    return GetWithDesignerText(locaMessageId, designerText);
}

std::string Loca::Get(std::string_view locaCode) { return textOf(locaCode, locaCode, {}); }

std::string Loca::Get(std::string_view locaCode, const std::vector<std::string>& replacements) {
    std::string text = Get(locaCode);
    for (std::size_t i = 0; i < replacements.size(); ++i) {
        const std::string mark = "%" + std::to_string(i);
        for (std::size_t at = 0; (at = text.find(mark, at)) != text.npos; at += replacements[i].size())
            text.replace(at, mark.size(), replacements[i]);
    }
    return text;
}

std::string Loca::GetWithComment(std::string_view locaCode, std::string_view comment) {
    return textOf(locaCode, locaCode, comment);
}

std::string Loca::GetWithDesignerText(std::string_view locaCode, std::string_view designerText) {
    return textOf(locaCode, designerText, {});
}

std::string Loca::GetWithDesignerTextAndComment(std::string_view locaCode, std::string_view designerText,
                                                std::string_view comment) {
    return textOf(locaCode, designerText, comment);
}

std::string Loca::ListOf(const std::vector<std::string>& names, std::size_t most) {
    const char* const comma = ShownLanguage() == ExtendedSystemLanguage::Arabic ? "\u060c " : ", ";
    std::string list;
    for (const std::string& name : std::span(names).first(std::min(most, names.size())))
        list += (list.empty() ? "" : comma) + TextDirection::Isolated(name, TextDirection::OfLanguage());
    return names.size() <= most ? list
                                : list + withFiguresInOrder(" +" + std::to_string(names.size() - most));
}

std::string Loca::ListInSentence(std::vector<std::string> names) {
    for (std::string& name : names) name = TextDirection::Isolated(name, TextDirection::OfLanguage());
    return CurrentLocale().list(names);
}

bool Loca::IsInitialLoadFinished() { return isInitialLoadFinished; }

bool Loca::Exists(std::string_view key) { return translations.ContainsKey(key); }

const LocaData& Loca::MissingTranslations() { return missingTranslations; }

void Loca::SwitchLanguageAndReloadFromDisk(ExtendedSystemLanguage language) {
    CurrentLanguage = language;
    readCurrentLanguage();
}

void Loca::SwitchLanguageAndReloadFromDisk(std::string_view languageName) {
    const auto found =
        std::ranges::find(SupportedLanguages, languageName, engine::nameOf<ExtendedSystemLanguage>);
    const std::string name(languageName);
    if (found == SupportedLanguages.end())
        return locaLog.Warn(
            "Failed to switch to language '" + name +
            "' as it's not in the list of supported languages. Make sure there are no typos (case must "
            "be correct).");
    SwitchLanguageAndReloadFromDisk(*found);
    locaLog.Warn("SwitchLanguageAndReloadFromDisk(language: " + name +
                 "). This call may potentially remove all localizations retrieved via loca update manager.");
}

void Loca::ReadTranslations(LocaFileReadMethod readMethod, std::string_view filePath) {
    LocaData table;
    switch (readMethod) {
        case LocaFileReadMethod::SystemIO:
            readFile(table, std::string(filePath));
            break;
        case LocaFileReadMethod::ResourcesLoad:
            readTextAsset(table, std::string(filePath));
            break;
        case LocaFileReadMethod::FromMemory:
            table.Add(TanslationsInMemory, true);
            break;
        default:
            locaLog.Error("Unsupported readMethod (" + std::to_string(int(readMethod)) + ")");
    }
    if (table.ElementCount() == 0)
        return locaLog.Warn(
            "Not assigning translations from disk to Loca because the translations file was empty or "
            "did not exist.");
    for (auto& [key, element] : table.locaData)
        element.localizedText = withFiguresInOrder(element.localizedText);
    translations = std::move(table);
}

ExtendedSystemLanguage Loca::ShownLanguage() {
    const bool isSupported =
        std::ranges::find(SupportedLanguages, CurrentLanguage) != SupportedLanguages.end();
    return isSupported ? CurrentLanguage : ExtendedSystemLanguage::English;
}

// Cached, because making a locale costs far more than formatting a number.
const engine::Locale& Loca::CurrentLocale() {
    static std::map<ExtendedSystemLanguage, engine::Locale> locales;
    const ExtendedSystemLanguage language = ShownLanguage();
    return locales.try_emplace(language, LanguageHelper::GetIsoWithLocale(language)).first->second;
}

std::string Loca::GUILanguage() { return StringExtensions::ToLowerAscii(engine::nameOf(ShownLanguage())); }

std::string Loca::LocaFileBaseName() { return "languages/translations_" + GUILanguage(); }

}  // namespace Quorvane::Common
