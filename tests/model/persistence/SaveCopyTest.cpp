#include "engine/data/Json.h"
#include "model/games/GameGenre.h"
#include "model/persistence/SaveDataCompany.h"
#include "support/CompanyFixture.h"

namespace Quorvane::KVT {
namespace {

template <class T>
constexpr bool isValue = std::is_arithmetic_v<T> || std::is_enum_v<T> || std::is_same_v<T, std::string>;
template <class T>
constexpr bool isValue<std::optional<T>> = isValue<T>;

// Gives numbers and texts values that they don't have by themselves, and all of them different ones.
struct Fill {
    int next = 2;
    template <class T>
    void operator()(T& member) {
        if constexpr (std::is_same_v<T, bool>)
            member = !member;
        else if constexpr (std::is_enum_v<T>)
            member = T(1);
        else if constexpr (std::is_arithmetic_v<T>)
            member = T(next++);
        else if constexpr (std::is_same_v<T, std::string>)
            member = "text " + std::to_string(next++);
        else
            (*this)(member.emplace());
    }
};

template <class Record, class Visit>
void forEachValue(Record& record, Visit visit) {
    engine::forEachMember(record, [&](std::string_view name, auto& member) {
        if constexpr (isValue<std::remove_cvref_t<decltype(member)>>) visit(name, member);
    });
}

template <class Record>
std::map<std::string, std::string> valuesOf(const Record& record) {
    std::map<std::string, std::string> values;
    forEachValue(record, [&](std::string_view name, const auto& member) {
        values.emplace(name, engine::toJson(member));
    });
    return values;
}

template <class Record>
void expectKept(const Record& before, const Record& after) {
    const auto values = valuesOf(after);
    for (const auto& [name, value] : valuesOf(before)) EXPECT_EQ(values.at(name), value) << name;
}

template <class Record>
Record filled(Record record) {
    forEachValue(record, [fill = Fill()](std::string_view, auto& member) mutable { fill(member); });
    return record;
}

// --- a value that is saved but not loaded, or the other way round, is lost without a word

struct SaveCopyTest : CompanyFixture {};

TEST_F(SaveCopyTest, ACompanyKeepsItsValues) {
    const SaveDataCompany data = filled(company().save());
    Company loaded;
    loaded.load(data);
    expectKept(data, loaded.save());
}

TEST_F(SaveCopyTest, AMemberOfTheStaffKeepsItsValues) {
    const SaveDataCharacter data = filled(player().save());
    expectKept(data, Character::load(data)->save());
}

TEST_F(SaveCopyTest, AGameKeepsItsValues) {
    SaveDataGame data = filled(startGame(get<GameGenre>().Action).save());
    data.genre = data.secondGenre = get<GameGenre>().RPG->id;
    data.engine_id = 0;  // none is built
    data.unitPrice = 0;  // depends on the size of the game
    expectKept(data, Game::load(data, company())->save());
}

}  // namespace
}  // namespace Quorvane::KVT
