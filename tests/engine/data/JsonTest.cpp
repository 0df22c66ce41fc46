#include "engine/data/Json.h"

#include <gtest/gtest.h>

#include <chrono>
#include <cmath>
#include <map>
#include <optional>

#include "engine/data/OrderedMap.h"

namespace engine {
namespace {

enum class Category { Default, PlatformNews, Events };
ENUM_NAMES(Category, Default, PlatformNews, Events);

struct Platform {
    std::string id;
    const std::string& Name() const { return id; }
    REFLECT(Platform, id, Name());
};

struct Company {
    double cash = 70000;
    float factor = 0.1f;
    int level = 1;
    std::int64_t fans = 0;
    bool open = false;
    std::string name;
    std::optional<std::string> slot;
    std::optional<double> hype;
    Category category = Category::Events;
    std::map<Category, bool> popups;
    OrderedMap<int> counts;
    std::vector<bool> marks;
    std::shared_ptr<Company> next;
    Platform* platform = nullptr;
    std::function<void()> accept;
    int ignored = 5;

    double Cash() const { return cash; }
    double& Cash() { return cash; }

    REFLECT(Company, cash, factor, level, fans, open, name, slot, hype, category, popups, counts, marks, next,
            platform, accept, Cash());
};

TEST(Json, WritesMembersInDeclaredOrderAndEmptyOnesAsNull) {
    EXPECT_EQ(
        toJson(Company{}),
        R"({"cash":70000.0,"factor":0.1,"level":1,"fans":0,"open":false,"name":"","slot":null,"hype":null,)"
        R"("category":2,"popups":{},"counts":{},"marks":[],"next":null,"platform":null,"accept":null,)"
        R"("Cash":70000.0})");
}

TEST(Json, ReadsBackWhatItWrote) {
    Company company;
    company.cash = -1.0 / 3;
    company.name = "Tom \"&\" Jerry\n\x01 €";
    company.slot = "";
    company.popups[Category::PlatformNews] = true;
    company.counts["z"] = 1;
    company.counts["a"] = 2;
    company.marks = {true, false};
    company.next = std::make_shared<Company>();
    company.ignored = 9;
    const Company copy = deepCopy(company);
    EXPECT_EQ(toJson(copy), toJson(company));
    EXPECT_EQ(copy.cash, company.cash);
    EXPECT_EQ(copy.name, company.name);
    EXPECT_EQ(copy.ignored, 5);
}

TEST(Json, ConvertersChangeTheShapeForOneCall) {
    Platform known{"G64"};
    Company company;
    company.platform = &known;
    Converters converters;
    converters.write<Platform*>([](JsonWriter& json, Platform* platform) { json.write(platform->id); });
    converters.read<Platform*>(
        [&](const JsonReader& json) { return json.text() == known.id ? &known : nullptr; });
    const std::string text = toJson(company, converters);
    EXPECT_NE(text.find(R"("platform":"G64")"), text.npos);
    EXPECT_EQ(fromJson<Company>(text, converters).platform, &known);
    EXPECT_THROW(fromJson<Company>(text), JsonError);
}

TEST(Json, ReadsFractionsToTheLastBit) {
    for (double value = 1e-300; value < 1e300; value *= 7.123456789)
        EXPECT_EQ(fromJson<double>(toJson(value)), value);
}

TEST(Json, OverwritesOnlyWhatTheTextHas) {
    Company company;
    company.name = "old";
    readJson(R"({"Level":3,"unknown":[1,{}],"hype":2,"fans":1,"fans":2})", company);
    EXPECT_EQ(company.level, 3);
    EXPECT_EQ(company.name, "old");
    EXPECT_EQ(company.hype, 2);
    EXPECT_EQ(company.fans, 2);
}

}  // namespace
}  // namespace engine
