#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

#include "model/Company.h"
#include "model/Notification.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "simulation/market/Sales.h"

namespace Quorvane::KVT {

// The weekly step writes the number on the notification's button. Any other text counts as nobody.
static double parseVisitors(const std::string& text) {
    double number = 0;
    const char* end = text.data() + text.size();
    const bool isNumber = std::from_chars(text.data(), end, number).ptr == end;
    return isNumber && number > 0 && number <= std::numeric_limits<int>::max() ? number : 0;
}

ConventionBonus Sales::visitConvention(Company& company, const Notification& news) {
    return processConferenceEffect(company, parseVisitors(news.ButtonTextProperty()));
}

ConventionBonus Sales::processConferenceEffect(Company& company, double visitors) {
    const double inMillions = visitors / 1000000, salesFactor = 1 + 0.1 * inMillions;
    const double hype = std::min(200.0, std::floor(inMillions * 200));
    ConventionBonus bonus{.visitors = visitors};
    if (company.currentGame) {
        bonus.hype = hype;
        company.currentGame->hypePoints += hype;
    }
    company.conferenceHype = hype;

    // Each game profits from one convention only, and online games from their newest expansion pack.
    const GameList games = getGamesToSell(company);
    for (const auto& game : games) {
        if (!game->confAmount)
            game->totalSalesCash *= salesFactor;
        else if (*game->confAmount > 0)
            game->totalSalesCash += (salesFactor - 1) * *game->confAmount;
        game->confAmount = 0;
    }
    const ConsoleList consoles = getConsolesToSell(company);
    for (const auto& console : consoles) console->unitsSold += 0.03 * inMillions;
    if (!games.empty() || !consoles.empty()) bonus.salesPercent = (salesFactor - 1) * 100;

    bonus.fans = std::floor((salesFactor - std::floor(salesFactor)) * double(company.fans) / 10);
    if (bonus.fans > 0) company.adjustFans(bonus.fans);
    return bonus;
}

}  // namespace Quorvane::KVT
