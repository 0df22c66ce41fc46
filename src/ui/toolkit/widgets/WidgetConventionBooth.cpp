/*
 * Dresses a convention booth with the company's name, games and platform icons, and finds places
 * for its visitors. Setup() comes first: it stores the booth's id and layout and sizes the visitor
 * area, all of which PlaceVisitor() uses. For each figure, PlaceVisitor() draws candidates from
 * GetRandomTransform(), rates them with RoomAround() against the figures already standing, and
 * then sets position, size and drawing order.
 */
#include "ui/toolkit/widgets/WidgetConventionBooth.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <map>
#include <ranges>
#include <vector>

#include "app/GameConfig.h"
#include "common/localisation/TextLocalizer.h"
#include "content/platforms/Platforms.h"
#include "engine/core/Random.h"
#include "engine/core/RectTransform.h"
#include "engine/data/Json.h"
#include "engine/data/Reflect.h"
#include "engine/draw/Pictures.h"
#include "engine/services/Assets.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {
namespace {

using Place = WidgetConventionBooth::Place;

constexpr engine::Vec2 marginOfSign{14, 7};

// A place holds x, y, width and height, with y counted downwards and therefore negated. An empty
// place hides the object. The size is divided by the scale so that the area covered stays the
// same: a width of 200 at scale 0.5 becomes 400 units, drawn as 200.
void put(engine::Object& object, const Place& place, float scale = 1) {
    object.setActive(!place.empty());
    if (place.empty()) return;
    object.rect()->anchoredPosition = {place[0], -place[1]};
    object.rect()->sizeDelta = {place[2] / scale, place[3] / scale};
    object.transform.scale = {scale, scale};
}

void write(engine::Label& sign, const Place& place, std::string_view text) {
    put(sign.object(), place);
    engine::RectTransform& box = *sign.object().rect();
    // The margin comes off both sides, so a sign of 100 by 40 leaves 72 by 26 for the text.
    box.sizeDelta = box.sizeDelta - marginOfSign * 2;
    box.anchoredPosition = box.anchoredPosition + engine::Vec2{marginOfSign.x, -marginOfSign.y};
    Common::SetTranslatedText(sign, text);
}

}  // namespace

void WidgetConventionBooth::Setup(const Booth& booth) {
    boothId_ = booth.id;
    imageFloor->picture = pictures_->find(booth.floorImage);
    imageBackground->picture = pictures_->find(booth.bgImage);
    imageForeground->picture = booth.fgImage.empty() ? nullptr : pictures_->find(booth.fgImage);

    // Read only while no layouts are loaded. Without the file there are none, and signs without a
    // place stay hidden.
    if (layouts_.empty())
        layouts_ = engine::fromJson<decltype(layouts_)>(assets_->text("data/booths.json").value_or("{}"));
    places_ = layouts_[std::to_string(booth.id)];
    const std::string& company = getCompanyNameVisual();
    write(*textCompany1, places_.company1, company);
    write(*textCompany2, places_.company2, company);
    write(*textGame1, places_.game1, getGameNameVisual(false));
    write(*textGame2, places_.game2, getGameNameVisual(true));
    put(platformIcon1->object(), places_.icon1);
    put(platformIcon2->object(), places_.icon2);
    platformIcon1->picture = getPlatformIcon(false);
    platformIcon2->picture = getPlatformIcon(true);
    put(*visitorsRect, places_.visitors, places_.visitorScale);
}

const std::string& WidgetConventionBooth::getCompanyNameVisual() const { return gameManager_->company->name; }

const engine::Picture* WidgetConventionBooth::getPlatformIcon(bool second) const {
    return gameConfig_->GetPlatformIcon(getPlatformImage(second));
}

// The game in development comes before the released ones, the newest first.
std::string WidgetConventionBooth::getGameNameVisual(bool second) const {
    const Company& company = *gameManager_->company;
    std::size_t index = second;
    // The comparison also lowers the index when it fails. With a game in development, the second
    // name asks for index 1, which becomes 0 and so means the newest released game.
    if (company.currentGame && index-- == 0) return company.currentGame->title;
    const auto& released = company.gameLog;
    return index < released.size() ? released[released.size() - 1 - index]->title : "";
}

std::string WidgetConventionBooth::getPlatformImage(bool second) const {
    const Company& company = *gameManager_->company;
    // An announced console, or else the last custom platform in the list, is used for both icons,
    // whatever second says.
    if (const auto& console = gameManager_->currentHwProject; console && console->announced)
        return console->iconUri;
    for (const auto& platform : company.licencedPlatforms | std::views::reverse)
        if (platform->isCustom) return platform->iconUri;

    const auto imageOf = [&](const Game& game) {
        return game.platforms.empty()
                   ? ""
                   : platforms_->getPlatformImage(game.platforms[0].get(), company.currentWeek);
    };
    const auto& released = company.gameLog;
    if (!company.currentGame && released.empty()) return "";
    const std::string first = imageOf(company.currentGame ? *company.currentGame : *released.back());
    if (!second) return first;
    // Goes back from the newest release to find a picture unlike the first. If none turns up, both
    // icons are the same.
    for (std::size_t i = released.size(); i-- > 1;)
        if (const std::string image = imageOf(*released[i]);
            !released[i]->platforms.empty() && image != first)
            return image;
    return first;
}

WidgetConventionBooth::Visitor WidgetConventionBooth::GetRandomTransform() const {
    const engine::Vec2 area = visitorsRect->rect()->sizeDelta;
    Visitor visitor;
    visitor.min = area.x * 0.25f;
    visitor.position.x = area.x * (engine::randomValue() - 0.5f);
    // The share stands for depth. At booth 3 it follows from x, from 0 at the left edge to 1 at
    // the right, because visitors stand along a line there.
    const float share = boothId_ == 3 ? visitor.position.x / area.x + 0.5f : engine::randomValue();
    switch (boothId_) {
        case 1:
        case 2:
            visitor.position.y = area.y * (share - 0.5f);
            visitor.scale = boothId_ == 1 ? 1 : 0.625f;
            break;
        case 3:  // along a line that comes nearer at both ends
            // Smallest at a share of 0.46 with 0.075, and about 0.21 at the left end and 0.24 at
            // the right.
            visitor.scale = 0.075f * (4 * std::abs(0.46f - share) + 1);
            visitor.position.y = share * visitor.scale;
            break;
        default:  // the nearer, the lower
            // From 0.15 at the top edge to 0.75 at the bottom edge.
            visitor.scale = 0.15f * (4 * share + 1);
            visitor.position.y = area.y * (0.5f - share);
    }
    return visitor;
}

// Tries some random places and takes the one farthest from the other visitors, so that none hides another.
WidgetConventionBooth::Visitor WidgetConventionBooth::PlaceVisitor(engine::Object& figure) const {
    constexpr int placesTried = 12;
    // RoomAround() skips inactive figures, so this one isn't measured against its own old place.
    figure.setActive(false);
    Visitor best;
    engine::Vec2 feet;
    // Below any possible room, so the first try is always taken and best is never left unset.
    float mostRoom = -1;
    for (int i = 0; i < placesTried; ++i) {
        Visitor place = GetRandomTransform();
        // Pulls the figure towards the middle. With a spread of 0.4, x keeps 60 to 100% of its
        // value and the scale 80 to 100%.
        const float aside = 1 - places_.visitorSpread * engine::randomValue();
        place.scale *= 1 - places_.visitorSpread / 2 * engine::randomValue();
        const engine::Vec2 spot{
            place.position.x * aside,
            place.position.y - places_.visitorPivot * figure.rect()->sizeDelta.y * place.scale};
        place.scale = std::max(place.scale, places_.smallestVisitor);
        const float room = RoomAround(spot, place.scale);
        if (room <= mostRoom) continue;
        mostRoom = room;
        best = place;
        feet = spot;
    }
    figure.rect()->anchoredPosition = feet;
    // Rounded to a few sizes, because each picture is rendered and cached once for each size.
    const float size = std::exp2(std::round(std::log2(best.scale) * 6) / 6);
    // Neighbouring sizes differ by a sixth of a doubling, about 12%: a scale of 0.3 becomes 0.315.
    figure.transform.scale = {size, size};
    figure.setActive(true);
    // Children are kept sorted from back to front, so that nearer figures cover farther ones.
    figure.setSiblingIndex(int(std::ranges::count_if(visitorsRect->children(), [&](const auto& other) {
        // A greater y is farther back. With others at 50, 20 and -10, feet at 0 give index 2, in
        // front of the first two and behind the last.
        return other.get() != &figure && other->rect()->anchoredPosition.y > feet.y;
    })));
    // Has the position before it was pulled in and lowered to the feet, and the scale before
    // rounding, so it differs from the figure's own transform.
    return best;
}

// The distance to the nearest visitor, relative to the size of the larger figure. Vertical distances count
// less, since a figure hides those behind it.
float WidgetConventionBooth::RoomAround(engine::Vec2 feet, float size) const {
    // Stays this large in an empty booth, where each try ties and the first is kept.
    float room = std::numeric_limits<float>::max();
    for (const auto& other : visitorsRect->children()) {
        if (!other->isActiveSelf()) continue;
        const engine::Vec2 way = other->rect()->anchoredPosition - feet;
        const float distance = std::max(std::abs(way.x), 0.8f * std::abs(way.y));
        // Another figure 30 aside and 50 below is max(30, 40) = 40 away. If the larger scale is
        // 0.5, the room is 80.
        room = std::min(room, distance / std::max(size, other->transform.scale.x));
    }
    return room;
}

}  // namespace Quorvane::KVT
