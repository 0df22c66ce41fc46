#include "app/helpers/KVTExtensions.h"

#include <cctype>

#include "common/localisation/Loca.h"
#include "common/localisation/TextDirection.h"
#include "engine/core/Random.h"
#include "engine/core/Services.h"
#include "model/Company.h"
#include "model/MersenneTwister.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT::KVTExtensions {

std::string localize(std::string_view text) { return Common::Loca::Get(text); }

std::string localize(std::string_view text, std::string_view comment) {
    return Common::Loca::GetWithComment(text, comment);
}

// After "90 Tsd." or "Go, Cat!" a sentence needs no full stop of its own, nor a second "!". In English
// and Arabic, that also holds behind a closing quote.
static void dropSpareStop(std::string& text, std::size_t end, std::string_view value) {
    const bool isSentenceOver =
        value.ends_with('.') || value.ends_with('!') || value.ends_with('?') || value.ends_with("؟");
    std::string_view rest = std::string_view(text).substr(end);
    for (const std::string_view quote : {"'", "»"})
        if (rest.starts_with(quote)) rest.remove_prefix(quote.size());
    if (!isSentenceOver || !(rest.starts_with('.') || rest.starts_with(value.back()))) return;
    const char next = rest.size() > 1 ? rest[1] : ' ';
    if (next != '.' && !std::isalnum(static_cast<unsigned char>(next)))
        text.erase(text.size() - rest.size(), 1);
}

std::string fillPlaceholders(std::string text, const std::vector<std::string>& replacements) {
    const auto direction = Common::TextDirection::Of(text);
    for (std::size_t i = 0; i < replacements.size(); ++i) {
        const std::string placeholder = "{" + std::to_string(i) + "}";
        const std::string value = Common::TextDirection::Isolated(replacements[i], direction);
        for (std::size_t at = 0; (at = text.find(placeholder, at)) != text.npos; at += value.size()) {
            dropSpareStop(text, at + placeholder.size(), replacements[i]);
            text.replace(at, placeholder.size(), value);
        }
    }
    return text;
}

std::vector<std::string> split(std::string_view text, std::string_view separator) {
    std::vector<std::string> parts;
    for (std::size_t end; (end = text.find(separator)) != text.npos;
         text.remove_prefix(end + separator.size()))
        parts.emplace_back(text.substr(0, end));
    parts.emplace_back(text);
    return parts;
}

static double roundHalfToEven(double value) {
    const bool isTie = std::abs(value - std::trunc(value)) == 0.5;
    return isTie ? std::nearbyint(value) : std::trunc(value + std::copysign(0.5, value));
}

int RoundToInt(double value) { return int(roundHalfToEven(value)); }

double RoundToDecimals(double value, double decimals) {
    const double power = std::pow(10, decimals);
    return roundHalfToEven(value * power) / power;
}

// A service, so that each engine starts with a fresh generator.
static MersenneTwister& ownSource() {
    engine::Services& services = engine::services();
    if (!services.has<MersenneTwister>()) services.single<MersenneTwister>("MersenneTwister");
    return services.get<MersenneTwister>();
}

double nextRandom(MersenneTwister* generator) {
    if (generator) return generator->random();
    Company* company = engine::service<GameManager>().company.get();
    return company ? company->getRandom() : ownSource().random();
}

double randomSign() { return nextRandom() < 0.5 ? -1 : 1; }

std::size_t randomPosition(std::size_t begin, std::size_t end, MersenneTwister* generator) {
    if (!generator) return engine::randomRange(int(begin), int(end));
    return begin + std::size_t(double(end - begin) * generator->random());
}

}  // namespace Quorvane::KVT::KVTExtensions
