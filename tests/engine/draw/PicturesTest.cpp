/*
 * Draws pictures from a temporary asset folder and compares the pixels that come out. The fixture
 * writes two SVG files, a PNG sheet and a JSON list with borders and margins, then collects
 * reported errors in a vector. The tests build their own Pictures over that folder, ask it for
 * pictures by key, draw them with a Renderer and read the frame back. They cover lookup and error
 * reports, stretching, tints, partial fills, cells of a sheet, and loading ahead or again.
 */
#include "engine/draw/Pictures.h"

#include <gtest/gtest.h>

#include <chrono>
#include <fstream>
#include <thread>

#include "Pixels.h"
#include "engine/core/Log.h"

namespace engine {
namespace {

struct PicturesTest : testing::Test {
    PicturesTest() {
        std::filesystem::create_directories(folder / "data");
        std::filesystem::create_directories(folder / "images");
        // A green box of 20 x 20 with red corners of 5, inside a margin of 4.
        write("images/box.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="28" height="28">
            <rect x="4" y="4" width="20" height="20" fill="#f00"/>
            <path d="M9,4H19V24H9Z M4,9H24V19H4Z" fill="#0f0"/></svg>)");
        // The border of 9 is counted from the edge of the file: 4 of margin and 5 of red corner.
        // The size without margins is 28 - 4 - 4 = 20.
        write(
            "data/ui.json",
            R"([{"name": "box", "path": "images/box.svg", "border": [9, 9, 9, 9], "margin": [4, 4, 4, 4], "repeated": false, "directed": false}])");
        write(
            "images/dot.svg",
            R"(<svg xmlns="http://www.w3.org/2000/svg" width="10" height="10"><rect width="10" height="10" fill="#fff"/></svg>)");
        // 30 x 15 units; the cell at (10, 0) is white.
        Bitmap sheet(45, 23);
        // A unit of the sheet is 1.5 pixels, so the cell of 10 x 10 units at (10, 0) covers the
        // pixels from 15 to 30 across and the first 15 rows.
        for (int y = 0; y < 15; ++y) std::ranges::fill(sheet.row(y).subspan(15, 15), 0xffffffffu);
        sheet.writePng(folder / "images/sheet.png");
    }
    ~PicturesTest() override { std::filesystem::remove_all(folder); }

    // The stream is a temporary, so it is closed and the file complete when this returns. The
    // folders must exist before the first call.
    void write(const char* name, const char* text) const { std::ofstream(folder / name) << text; }

    // The process id keeps test programs that run at the same time out of each other's files.
    // Tests within one process reuse the path, which works because the destructor removes the
    // folder.
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("pictures" + std::to_string(getpid()));
    std::vector<std::string> errors;
    // Declared after errors because its callback writes there: members are destroyed in reverse
    // order, so the capture goes first.
    ReportCapture capture{[this](Severity, const std::string& text) { errors.push_back(text); }};
    Renderer renderer{100, 60};
};

TEST_F(PicturesTest, FindsOnePictureUnderAllFormsOfItsKey) {
    // The first folder does not exist, so the search has to go on to the second without reporting
    // anything.
    Pictures pictures(Assets({folder / "nowhere", folder}));
    const Picture& dot = pictures.get("images/dot", "test");
    // Comparing addresses shows that both spellings lead to one object, not to two equal ones.
    EXPECT_EQ(&dot, &pictures.get("./images/dot.png", "test"));
    EXPECT_EQ(dot.name(), "dot");
    EXPECT_EQ(dot.size(), (Vec2{10, 10}));
    // The size is in units: 45 / 1.5 = 30 across, and 23 / 1.5 up, which is not rounded.
    EXPECT_EQ(pictures.get("images/sheet", "test").size(), (Vec2{30, 23 / 1.5f}));
    EXPECT_TRUE(errors.empty());
}

TEST_F(PicturesTest, SaysWhoAskedForAMissingPictureAndShowsIt) {
    Pictures pictures(Assets({folder}));
    // find answers with null and reports nothing; otherwise errors would hold more than the one
    // entry expected below.
    EXPECT_EQ(pictures.find("images/lost"), nullptr);
    pictures.get("images/lost", "main.xml:12").draw(renderer, {0, 0, 20, 20});
    EXPECT_EQ(&pictures.get("images/lost", "again"), &pictures.get("./images/lost.png", "again"));
    EXPECT_EQ(errors, std::vector<std::string>{"main.xml:12: there is no picture \"images/lost\""});
    EXPECT_EQ(pixelAt(renderer.read(), 10, 5), 0xff00ffu);
}

TEST_F(PicturesTest, ReportsABrokenFile) {
    write("images/broken.svg", "<svg");
    Pictures pictures(Assets({folder}));
    // The errors are checked after drawing, so the report may come while getting the picture or
    // while drawing it.
    pictures.get("images/broken", "test").draw(renderer, {0, 0, 20, 20});
    // An assertion, because the next line reads errors[0].
    ASSERT_FALSE(errors.empty());
    EXPECT_NE(errors[0].find("broken.svg"), std::string::npos) << errors[0];
}

TEST_F(PicturesTest, StretchesOnlyTheMiddleAndKeepsTheMarginOutside) {
    Pictures pictures(Assets({folder}));
    const Picture& box = pictures.get("images/box", "test");
    EXPECT_EQ(box.size(), (Vec2{20, 20}));
    box.draw(renderer, {10, 10, 80, 40});
    const Bitmap shown = renderer.read();
    // The box given to draw is the picture without its margin. The transparent margin falls
    // outside, so the ink fills the box exactly.
    EXPECT_EQ(inkOf(shown), (Rect{10, 10, 80, 40}));
    // The corners keep their 5 pixels: 10 to 14 and 85 to 89 across, 10 to 14 and 45 to 49 up. The
    // first and last pixel of these ranges are checked here, and the loop below starts one pixel
    // further in, where green must begin.
    for (int x : {10, 14, 85, 89})
        for (int y : {10, 14, 45, 49}) EXPECT_EQ(pixelAt(shown, x, y), 0xff0000u) << x << ' ' << y;
    for (auto [x, y] : {std::pair{15, 10}, {84, 49}, {10, 15}, {89, 44}, {50, 30}})
        EXPECT_EQ(pixelAt(shown, x, y), 0x00ff00u) << x << ' ' << y;
}

TEST_F(PicturesTest, AStretchedBoxHasSharpEdgesAtAnyScale) {
    // At these scales the edges fall between pixels, such as 10 * .83 = 8.3. A blended edge would
    // leave a darker green, which the loop over the row refuses.
    for (const float scale : {.83f, 1.15f, 1.44f}) {
        Pictures pictures(Assets({folder}));
        renderer.begin();
        renderer.setTransform(Affine::scaling(scale));
        pictures.get("images/box", "test").draw(renderer, {10, 10, 43, 21});
        const Bitmap shown = renderer.read();
        // Unit 20 lies 10 above the lower edge of the box, clear of the corners of 5, so the row
        // crosses green alone.
        const int middle = int(20 * scale);
        for (int x = 0; x < 100; ++x) {
            const std::uint32_t pixel = pixelAt(shown, x, middle);
            EXPECT_TRUE(pixel == 0 || pixel == 0x00ff00) << scale << ": " << std::hex << pixel;
        }
    }
}

TEST_F(PicturesTest, AMiddleOfOnePixelIsNeverLost) {
    // Borders of 4.5 on both sides leave 10 - 9 = 1 unit in the middle, which is half a pixel at
    // scale .5. The list is replaced before the Pictures below are built, so that they find the
    // new borders.
    write(
        "data/ui.json",
        R"([{"path": "images/dot.svg", "border": [4.5, 4.5, 4.5, 4.5], "margin": [0, 0, 0, 0], "repeated": false, "directed": false}])");
    for (float scale = .5f; scale < 1.5f; scale += .01f) {
        Pictures pictures(Assets({folder}));
        renderer.begin();
        renderer.setTransform(Affine::scaling(scale));
        pictures.get("images/dot", "test").draw(renderer, {0, 0, 60, 30});
        const Bitmap shown = renderer.read();
        // The outer edges are expected on the nearest whole pixel. At scale .83 that is 49.8, so
        // 50 columns must be white without a gap.
        const int right = int(std::lround(60 * scale)), top = int(std::lround(30 * scale));
        for (int x = 0; x < right; ++x)
            ASSERT_EQ(pixelAt(shown, x, top / 2), 0xffffffu) << scale << ": " << x;
        for (int y = 0; y < top; ++y)
            ASSERT_EQ(pixelAt(shown, right / 2, y), 0xffffffu) << scale << ": " << y;
    }
}

TEST_F(PicturesTest, FillsAcrossAndAround) {
    Pictures pictures(Assets({folder}));
    const Picture& dot = pictures.get("images/dot", "test");
    // The last argument is the part to show, in fractions of the picture: a quarter of 40 leaves
    // 10 columns, in place and not stretched.
    dot.draw(renderer, {0, 0, 40, 40}, {}, {0, 0, .25, 1});
    EXPECT_EQ(inkOf(renderer.read()), (Rect{0, 0, 10, 40}));
    renderer.begin();
    // A quarter of the pie is the upper right quarter of the box, starting at its centre (20, 20).
    dot.drawPie(renderer, {0, 0, 40, 40}, .25f, {1, 0, 0});
    EXPECT_EQ(inkOf(renderer.read()), (Rect{20, 20, 20, 20}));
    EXPECT_EQ(pixelAt(renderer.read(), 30, 30), 0xff0000u);
}

TEST_F(PicturesTest, KeepsEachColourAndSizeApart) {
    Pictures pictures(Assets({folder}));
    const Picture& dot = pictures.get("images/dot", "test");
    // The same three draws are repeated over six frames, so a tint or size that leaked from one
    // draw or frame into another would show.
    for (int frame = 0; frame < 6; ++frame) {
        renderer.begin();
        dot.draw(renderer, {0, 0, 10, 10}, {1, 0, 0});
        dot.draw(renderer, {20, 0, 11, 11}, {0, 1, 0});
        dot.draw(renderer, {40, 0, 40, 40});
        const Bitmap shown = renderer.read();
        EXPECT_EQ(pixelAt(shown, 5, 5), 0xff0000u) << frame;
        EXPECT_EQ(pixelAt(shown, 30, 5), 0x00ff00u) << frame;
        EXPECT_EQ(pixelAt(shown, 79, 39), 0xffffffu) << frame;
    }
}

TEST_F(PicturesTest, AListThatGrewInIsSharpAtRest) {
    Pictures pictures(Assets({folder}));
    const Picture& box = pictures.get("images/box", "test");
    for (int frame = 0; frame < 10; ++frame) {
        renderer.begin();
        for (int card = 0; card < 12; ++card) {
            // In the first five frames each card has a scale of its own, from 2 down to 2 - 59 /
            // 60, which makes 60 different sizes. From frame 5 on the scale is 1, and what was
            // drawn for the other sizes must not blur the result.
            renderer.setTransform(Affine::scaling(frame < 5 ? 2 - float(frame * 12 + card) / 60 : 1));
            box.draw(renderer, {10, 10, 43, 21});
        }
    }
    const Bitmap shown = renderer.read();
    for (int x = 0; x < 100; ++x) EXPECT_EQ(pixelAt(shown, x, 20), x >= 10 && x < 53 ? 0x00ff00u : 0u) << x;
}

TEST_F(PicturesTest, OutlivesTheRenderer) {
    Pictures pictures(Assets({folder}));
    const Picture& dot = pictures.get("images/dot", "test");
    for (int i = 0; i < 2; ++i) {
        // Each renderer is gone at the end of its pass, so the second pass shows that the picture
        // does not depend on anything the first one held.
        Renderer other(20, 20);
        dot.draw(other, {0, 0, 20, 20});
        EXPECT_EQ(pixelAt(other.read(), 19, 19), 0xffffffu);
    }
}

TEST_F(PicturesTest, PlacesACellAroundTheFiguresOrigin) {
    Pictures pictures(Assets({folder}));
    const Picture& sheet = pictures.get("images/sheet", "test");
    // The cell is given as x, y, width and height from the upper left of the sheet, then its
    // offset from the origin with y pointing down. Its upper edge at -20 therefore becomes 20
    // upwards, and its lower edge 20 - 10 = 10.
    const Picture& cell = pictures.cell(sheet, {10, 0, 10, 10, -5, -20});
    EXPECT_EQ(&cell, &pictures.cell(sheet, {10, 0, 10, 10, -5, -20}));
    EXPECT_EQ(cell.box(), (Rect{-5, 10, 10, 10}));
    // Moved by (50, 20), the box covers 45 to 55 across and 30 to 40 up. Two points are checked
    // inside it and two just outside.
    renderer.setTransform(Affine::moving({50, 20}));
    cell.draw(renderer, cell.box());
    const Bitmap shown = renderer.read();
    EXPECT_EQ(pixelAt(shown, 46, 31), 0xffffffu);
    EXPECT_EQ(pixelAt(shown, 53, 38), 0xffffffu);
    EXPECT_EQ(pixelAt(shown, 43, 35), 0u);
    EXPECT_EQ(pixelAt(shown, 50, 28), 0u);
}

TEST_F(PicturesTest, PreparesAheadAndLoadsAgainAfterARelease) {
    Pictures pictures(Assets({folder}));
    const Picture& dot = pictures.get("images/dot", "test");
    // The flag behind done turns true when the preparation has ended; the loop below waits for
    // that before drawing.
    const Pictures::Done done = pictures.prepare({&dot, &pictures.get("images/sheet", "test")}, 2);
    while (!*done) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    for (int i = 0; i < 2; ++i) {
        renderer.begin();
        dot.draw(renderer, {0, 0, 20, 20});
        EXPECT_EQ(inkOf(renderer.read()), (Rect{0, 0, 20, 20}));
        // The second pass draws after this release, so the picture has to load again by itself.
        dot.release();
    }
    // With nothing to prepare, the flag is already set on return.
    EXPECT_TRUE(*pictures.prepare({}, 1));
}

}  // namespace
}  // namespace engine
