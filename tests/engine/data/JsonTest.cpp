#include "engine/data/Json.h"

#include <gtest/gtest.h>

#include <array>
#include <chrono>
#include <cmath>
#include <map>
#include <optional>

#include "engine/data/DeepCopy.h"
#include "engine/data/OrderedMap.h"

namespace engine {
namespace {

enum class Category { Default, PlatformNews, Events };
ENUM_NAMES(Category, Default, PlatformNews, Events);

struct Platform {
    std::string id;
    std::string Name() const { return "The " + id; }
    REFLECT(Platform, id, Name());
};

struct Large {
    std::array<std::byte, 10'000> room;
    int value = 0;
    REFLECT(Large, value);
};

struct Named {
    std::string name;
    REFLECT(Named, name);
};

struct Company : Named {
    double cash = 70000;
    float share = 0.1f;
    int level = 1;
    std::int64_t fans = 0;
    bool open = false;
    std::optional<std::string> slot;
    std::optional<double> hype;
    Category category = Category::Events;
    std::map<Category, bool> popups;
    OrderedMap<int> counts;
    std::vector<bool> marks;
    std::vector<Platform> consoles;
    std::shared_ptr<Company> rival;
    Platform* platform = nullptr;
    std::function<void()> accept;
    int ignored = 5;

    double Cash() const { return cash; }
    double& Cash() { return cash; }

    REFLECT_DERIVED(Company, Named, cash, share, level, fans, open, slot, hype, category, popups, counts,
                    marks, consoles, rival, platform, accept, Cash());
};

Company fullCompany() {
    Company company;
    company.name = "Pip \"&\" Nutmeg\\\n\x01 \u20ac";
    company.cash = -1.0 / 3;
    company.slot = "";
    company.hype = std::numeric_limits<double>::infinity();
    company.popups = {{Category::PlatformNews, true}};
    company.counts = {{"z", 1}, {"a", 2}};
    company.marks = {true, false};
    company.consoles = {{"G64"}};
    company.rival = std::make_shared<Company>();
    return company;
}

std::string errorOf(std::string_view text) {
    try {
        fromJson<Company>(text);
    } catch (const JsonError& error) {
        return error.what();
    }
    return "no error";
}

TEST(Json, WritesMembersInDeclaredOrderAndEmptyOnesAsNull) {
    EXPECT_EQ(
        toJson(Company{}),
        R"({"name":"","cash":70000.0,"share":0.1,"level":1,"fans":0,"open":false,"slot":null,"hype":null,)"
        R"("category":2,"popups":{},"counts":{},"marks":[],"consoles":[],"rival":null,"platform":null,)"
        R"("accept":null,"Cash":70000.0})");
}

TEST(Json, KeepsEveryShapeOfValue) {
    Company company = fullCompany();
    company.rival = nullptr;
    const std::string text = toJson(company);
    EXPECT_EQ(
        text,
        R"({"name":"Pip \"&\" Nutmeg\\\n\u0001 €","cash":-0.3333333333333333,"share":0.1,"level":1,)"
        R"("fans":0,"open":false,"slot":"","hype":"Infinity","category":2,"popups":{"PlatformNews":true},)"
        R"("counts":{"z":1,"a":2},"marks":[true,false],"consoles":[{"id":"G64","Name":"The G64"}],)"
        R"("rival":null,"platform":null,"accept":null,"Cash":-0.3333333333333333})");
    EXPECT_EQ(toJson(fromJson<Company>(text)), text);
}

TEST(Json, WritesTheShortestNumberThatReadsBack) {
    const std::pair<double, const char*> cases[] = {{2, "2.0"},
                                                    {-0.0, "-0.0"},
                                                    {100000, "100000.0"},
                                                    {0.1, "0.1"},
                                                    {1e-5, "0.00001"},
                                                    {1.5e-7, "1.5e-07"},
                                                    {1e15, "1e+15"},
                                                    {5e-324, "5e-324"},
                                                    {123456789012345, "123456789012345.0"},
                                                    {-1e300, "-1e+300"},
                                                    {1.7976931348623157e308, "1.7976931348623157e+308"}};
    for (const auto& [value, text] : cases) {
        EXPECT_EQ(toJson(value), text);
        EXPECT_EQ(fromJson<double>(text), value);
    }
    EXPECT_EQ(toJson(0.1f), "0.1");
    EXPECT_TRUE(std::isnan(fromJson<double>(toJson(std::nan("")))));
    for (double value = 1e-300; value < 1e300; value *= 7.123456789)
        EXPECT_EQ(fromJson<double>(toJson(value)), value);
}

TEST(Json, TimesAreLocalTextsWithTheirOffset) {
    using Time = std::chrono::system_clock::time_point;
    const Time time(std::chrono::milliseconds(1'000'000'000'250));
    const std::string text = toJson(time);
    EXPECT_EQ(text.substr(14, 9), ":46:40.25") << text;
    EXPECT_EQ(fromJson<Time>(text), time);
    EXPECT_EQ(fromJson<Time>(R"("2001-09-09T03:16:40.25+01:30")"), time);
    EXPECT_EQ(fromJson<Time>(R"("2001-09-09T01:46:40.25Z")"), time);
    EXPECT_LT(fromJson<Time>(R"("0001-01-01T00:00:00")"), time);
    for (const char* bad : {R"("yesterday")", R"("2001-09-09T01:46:40+x")", R"("2001-13-09T01:46:40")", "5"})
        EXPECT_THROW(fromJson<Time>(bad), JsonError) << bad;
}

TEST(Json, OverwritesOnlyWhatTheTextHas) {
    Company company = fullCompany();
    const std::shared_ptr<Company> rival = company.rival;
    readJson(R"({"LEVEL":3,"unknown":[1,{}],"slot":null,"marks":[true],"fans":1,"fans":2,"cash":4,"Cash":5,
                 "consoles":[{"Name":"ignored"}],"rival":{"level":7}})",
             company);
    EXPECT_EQ(company.level, 3);
    EXPECT_EQ(company.slot, std::nullopt);
    EXPECT_EQ(company.marks, std::vector<bool>{true});
    EXPECT_EQ(company.fans, 2);
    EXPECT_EQ(company.cash, 5);
    EXPECT_EQ(company.consoles.at(0).id, "");
    EXPECT_EQ(company.rival, rival);
    EXPECT_EQ(rival->level, 7);
    EXPECT_EQ(company.counts.size(), 2u);
}

TEST(Json, ConvertersChangeTheShapeForOneCall) {
    Platform known{"G64"};
    Company company;
    company.platform = &known;
    company.rival = std::make_shared<Company>();
    Converters ids;
    ids.write<Platform*>([](JsonWriter& json, Platform* platform) { json.write(Named{platform->id}); });
    ids.read<Platform*>([&](const JsonReader& json) {
        if (json.get<Named>().name != known.id) throw std::runtime_error("unknown platform");
        return &known;
    });
    const std::string text = toJson(company, ids);
    EXPECT_NE(text.find(R"("platform":{"name":"G64"})"), text.npos) << text;
    const Company copy = fromJson<Company>(text, ids);
    EXPECT_EQ(copy.platform, &known);
    EXPECT_EQ(copy.rival->platform, nullptr);

    EXPECT_NE(toJson(company).find(R"("platform":{"id":"G64","Name":"The G64"})"), text.npos);
    EXPECT_THROW(fromJson<Company>(text), JsonError);
    try {
        fromJson<Company>(R"({"platform":{"name":"?"}})", ids);
        ADD_FAILURE();
    } catch (const JsonError& error) {
        EXPECT_STREQ(error.what(), "line 1, column 13: platform: unknown platform");
    }
}

TEST(Json, ErrorsNameThePlaceAndTheMember) {
    const std::pair<const char*, const char*> cases[] = {
        {"{\n  \"consoles\": [{\"id\":\"a,]\\\"\"},\n    {\"x\": {}, \"id\": 5}]}",
         "line 3, column 21: consoles[1].id: a text is expected"},
        {R"({"level":2147483648})",
         "line 1, column 10: level: a whole number from -2147483648 to 2147483647 is expected"},
        {R"({"level":1.5})",
         "line 1, column 10: level: a whole number from -2147483648 to 2147483647 is expected"},
        {R"({"level":1,"level":null})", "line 1, column 20: level: a number is expected"},
        {R"({"fans":1e30})",
         "line 1, column 9: fans: a whole number from -9223372036854775808 to 9223372036854775807 is "
         "expected"},
        {R"({"share":1e39})", "line 1, column 10: share: the number is too large"},
        {R"({"open":1})", "line 1, column 9: open: true or false is expected"},
        {R"({"marks":{}})", "line 1, column 10: marks: a list is expected"},
        {R"({"popups":{"Sports":true}})", "line 1, column 21: popups.Sports: there is no such name"},
        {R"({"counts":{"a\"":1,"b\u0022}":[]}})", "line 1, column 31: counts.b\"}: a number is expected"},
        {"{\n\"level\" 2}", "line 2, column 9: syntax error"},
        {"[]", "an object is expected"}};
    for (const auto& [text, message] : cases) EXPECT_EQ(errorOf(text), message);
}

TEST(Json, MalformedTextsAreErrors) {
    const std::string text = toJson(fullCompany());
    for (std::size_t size = 0; size < text.size(); ++size)
        EXPECT_THROW(fromJson<Company>(text.substr(0, size)), JsonError) << size;
    const std::string deep = R"({"x":)" + std::string(100'000, '[');
    for (const std::string& bad :
         {text + "}", deep, deep + std::string(100'000, ']') + "}", std::string(R"({"cash":1e999})"),
          std::string(R"({"cash":NaN})"), std::string("{\"name\":\"\\ud800\"}")})
        EXPECT_THROW(fromJson<Company>(bad), JsonError) << bad.substr(0, 50);
}

TEST(Json, AShortTextFillsNoMemory) {
    std::string text = "[{}";
    for (int i = 0; i < 100'000; ++i) text += ",{}";
    EXPECT_THROW(fromJson<std::vector<Large>>(text + "]"), JsonError);
    EXPECT_THROW(fromJson<std::vector<std::shared_ptr<Large>>>(text + "]"), JsonError);
}

TEST(Json, NestsAsDeeplyAsItReads) {
    Company company;
    for (int depth = 1; depth < JsonDocument::maxDepth - 1; ++depth)
        company.rival = std::make_shared<Company>(company);
    const std::string text = toJson(company);
    EXPECT_EQ(toJson(fromJson<Company>(text)), text);

    company.rival = std::make_shared<Company>();
    company.rival->rival = company.rival;
    EXPECT_THROW(toJson(company), JsonError);
    company.rival->rival = nullptr;
}

TEST(Json, IndentsFilesForPeople) {
    const OrderedMap<std::vector<int>> values{{"b", {1, 2}}, {"a", {}}};
    const std::string text = toIndentedJson(values);
    EXPECT_EQ(text, "{\n    \"b\": [\n        1,\n        2\n    ],\n    \"a\": []\n}\n");
    EXPECT_EQ((fromJson<OrderedMap<std::vector<int>>>(text)), values);
}

TEST(DeepCopy, EqualsWritingAndReading) {
    Company company = fullCompany();
    company.ignored = 9;
    company.accept = [] {};
    const Company copy = deepCopy(company);
    EXPECT_EQ(toJson(copy), toJson(fromJson<Company>(toJson(company))));
    EXPECT_NE(copy.rival, company.rival);
    EXPECT_EQ(copy.ignored, 5);
    EXPECT_FALSE(copy.accept);
}

TEST(DeepCopy, KeepsReferencesToCatalogues) {
    Platform known{"G64"};
    Company company;
    company.platform = &known;
    EXPECT_EQ(deepCopy(company).platform, &known);
}

}  // namespace
}  // namespace engine
