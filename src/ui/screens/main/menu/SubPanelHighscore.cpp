#include "ui/screens/main/menu/SubPanelHighscore.h"

#include <algorithm>
#include <cmath>

#include "app/helpers/NumberTexts.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/persistence/DataStore.h"
#include "ui/toolkit/controls/KVTTextContainer.h"

namespace Quorvane::KVT {

// Gold, silver, bronze and all lower ranks.
static constexpr engine::Color rankColors[] = {
    engine::Color::fromHex(0xFFC14D), engine::Color::fromHex(0xD9D0E6), engine::Color::fromHex(0xE8A878),
    engine::Color::fromHex(0xF3E4CF)};

// Scores are stored with their fraction; the end of the career showed them rounded down.
static std::string scoreText(const HighscoreData& highscore) {
    return NumberTexts::getLongNumberString(std::floor(highscore.score));
}

void WidgetHighscoreEntry::Show(int rank, const HighscoreData& highscore) {
    imageRank->color = rankColors[std::min(rank, 4) - 1];
    textRank->text = std::to_string(rank);
    textName->text = highscore.name;
    textScore->text = scoreText(highscore);
}

void SubPanelHighscore::OnEnter() {
    for (const auto& entry : contentTransform->object().children()) entry->destroy();
    const auto highScores = dataStore_->getHighScoreList();
    noScoresYet->object().setActive(highScores.empty());
    board->setActive(!highScores.empty());
    if (!highScores.empty()) PopulateHighscore(highScores);
}

void SubPanelHighscore::PopulateHighscore(std::vector<HighscoreData> highScores) {
    std::ranges::sort(highScores, std::greater{}, &HighscoreData::score);
    if (highScores.size() > maxHighscoreCount) highScores.resize(maxHighscoreCount);
    textWinner->SetText(highScores.front().name);
    textBestScore->text = scoreText(highScores.front());
    int rank = 0;
    for (const HighscoreData& highscore : highScores)
        engine::scenes()
            .make<WidgetHighscoreEntry>("WidgetHighscoreEntry", contentTransform->object())
            .Show(++rank, highscore);
    while (rank < int(maxHighscoreCount))
        engine::scenes()
            .make<KVTTextContainer>("FreeRank", contentTransform->object())
            .SetText(std::to_string(++rank));
}

}  // namespace Quorvane::KVT
