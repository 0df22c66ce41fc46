#include <gtest/gtest.h>

#include <algorithm>
#include <functional>

#include "play/TemporaryFolder.h"
#include "shots/Film.h"

namespace {

struct Box {
    int x, y, width, height;
};

// Shows a box, or none, in front of a calm screen; each frame has its own. Another screen may follow it.
std::size_t faultsOf(const std::function<Box(int)>& boxOf, int lastOfScreen = 40) {
    const TemporaryFolder folder;
    Film film(folder.path);
    for (int number = 0; number < 40; ++number) {
        engine::Bitmap shown(664, 368);
        const Box box = boxOf(number);
        for (int y = 0; y < shown.height(); ++y) {
            const auto row = shown.row(y);
            std::ranges::fill(row, y < 180 ? 0xff2b1b45u : 0xfffff8ecu);
            if (y >= box.y && y < box.y + box.height)
                std::ranges::fill(row.subspan(std::size_t(box.x), std::size_t(box.width)), 0xffe8327cu);
        }
        film.watch(shown, number > lastOfScreen ? "reviews" : "office", false);
    }
    return film.faults().size();
}

TEST(FilmTest, NamesWhatShowsForAMomentAndLetsTheRestMove) {
    constexpr Box none{}, card{300, 100, 90, 60};
    for (const int frames : {1, 2, 3})
        EXPECT_EQ(faultsOf([&](int i) { return i >= 20 && i < 20 + frames ? card : none; }), 1u) << frames;
    EXPECT_EQ(faultsOf([&](int i) { return i >= 20 ? card : none; }), 0u) << "it stays";
    const auto flashBetweenCards = [&](int i) {
        return i == 20 ? Box{0, 0, 560, 368} : i < 20 ? card : Box{200, 50, 300, 200};
    };
    EXPECT_EQ(faultsOf(flashBetweenCards, 20), 1u) << "as another screen comes";
    EXPECT_EQ(faultsOf([&](int i) { return Box{10 + i * 14, 100, 90, 60}; }), 0u) << "it flies past";
}

}  // namespace
