/*
 * Checks the grid and the dictionary that can be stored as JSON. The matrix is tested for its
 * order, its text and its bounds, and its flag variant for a round trip. The dictionary is written
 * as two parallel lists, and reading must cope with lists of unequal length.
 */
#include <gtest/gtest.h>

#include "common/util/Matrix.h"
#include "common/util/SerializableDictionary.h"
#include "engine/data/DeepCopy.h"
#include "engine/data/Json.h"

namespace Quorvane::Common {
namespace {

TEST(MatrixTest, IsWalkedRowByRow) {
    Matrix<int> matrix(3, 2);
    matrix(2, 0) = 7;
    matrix(0, 1) = 9;
    // The first index is the column: in a width of 3, (2, 0) is element 2 and (0, 1) is element 3.
    EXPECT_EQ(std::vector<int>(matrix.begin(), matrix.end()), (std::vector<int>{0, 0, 7, 9, 0, 0}));
    EXPECT_EQ(matrix.ToString(), "([0,0,7,][9,0,0,])");
    EXPECT_EQ(Matrix<int>(0, 2).ToString(), "([][])");
    EXPECT_EQ(Matrix<std::optional<int>>(1, 1).ToString(), "([null,])");
    EXPECT_THROW(matrix(3, 0), std::out_of_range);
}

TEST(MatrixTest, FlagsSurviveBeingStored) {
    BoolMatrix flags(4, 2, true);
    flags.Set(3, 1, false);
    const auto stored = engine::fromJson<BoolMatrix>(engine::toJson(flags));
    EXPECT_TRUE(stored.Get(3, 0));
    EXPECT_FALSE(stored.Get(3, 1));
    EXPECT_EQ(stored.SizeX(), 4);
}

struct Shelf {
    SerializableDictionaryBase<std::string, int> stock;
    REFLECT(Shelf, stock);
};

TEST(SerializableDictionaryTest, TravelsAsTwoListsInsideARecord) {
    Shelf shelf;
    EXPECT_EQ(engine::toJson(shelf), R"({"stock":{"_keys":null,"_values":null}})");
    shelf.stock.Set("b", 2);
    shelf.stock.Add("a", 1);
    EXPECT_THROW(shelf.stock.Add("a", 5), std::invalid_argument);
    EXPECT_THROW(shelf.stock["c"], std::out_of_range);
    // A pair is removed only if its value matches too; "a" holds 1, so it stays.
    EXPECT_FALSE(shelf.stock.Remove(std::pair<std::string, int>("a", 5)));
    // The lists follow the order of the keys, not that of insertion.
    EXPECT_EQ(engine::toJson(shelf), R"({"stock":{"_keys":["a","b"],"_values":[1,2]}})");
    EXPECT_EQ(engine::deepCopy(shelf).stock["b"], 2);

    const auto read = engine::fromJson<Shelf>(R"({"stock":{"_keys":["x","y","z"],"_values":[1,2]}})");
    EXPECT_EQ(read.stock.Count(), 3u);
    EXPECT_EQ(read.stock.Keys().back(), "z");
    // The third key has no value in the list and gets the default instead of being dropped.
    EXPECT_EQ(read.stock["z"], 0);
}

}  // namespace
}  // namespace Quorvane::Common
