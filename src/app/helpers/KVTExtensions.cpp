#include "app/helpers/KVTExtensions.h"

#include <charconv>
#include <random>

#include "common/localisation/Loca.h"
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

std::string textOf(double value) {
    // Left to itself to_chars would write a million as 1e+06.
    const double size = std::abs(value);
    const bool plain = size == 0 || (size >= 1e-5 && size < 1e15);
    char buffer[64];
    return {buffer, std::to_chars(buffer, std::end(buffer), value,
                                  plain ? std::chars_format::fixed : std::chars_format::general)
                        .ptr};
}

std::string fillPlaceholders(std::string text, const std::vector<std::string>& replacements) {
    for (std::size_t i = 0; i < replacements.size(); ++i) {
        const std::string placeholder = "{" + std::to_string(i) + "}";
        for (std::size_t at = 0; (at = text.find(placeholder, at)) != text.npos; at += replacements[i].size())
            text.replace(at, placeholder.size(), replacements[i]);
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

double RoundToDecimals(double value, double decimals) {
    const double power = std::pow(10, decimals);
    return std::nearbyint(value * power) / power;
}

// It ends with the program that runs, so that the next one in this process repeats what a first one would do.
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
