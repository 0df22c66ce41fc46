#include <gtest/gtest.h>

#include "common/util/Matrix.h"
#include "common/util/SerializableDictionary.h"
#include "engine/data/Json.h"

namespace Quorvane::Common {
namespace {

TEST(MatrixTest, IsWalkedRowByRow) {
    Matrix<int> matrix(3, 2);
    matrix(2, 0) = 7;
    matrix(0, 1) = 9;
    EXPECT_EQ(std::vector<int>(matrix.begin(), matrix.end()), (std::vector<int>{0, 0, 7, 9, 0, 0}));
    EXPECT_EQ(matrix.ToString(), "([0,0,7,][9,0,0,])");
    EXPECT_EQ(Matrix<int>(0, 2).ToString(), "([][])");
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

TEST(SerializableDictionaryTest, TravelsAsTwoLists) {
    using Dictionary = SerializableDictionaryBase<std::string, int>;
    Dictionary dictionary;
    dictionary["b"] = 2;
    dictionary.Add("a", 1);
    EXPECT_FALSE(dictionary.Add("a", 5));
    dictionary.OnBeforeSerialize();
    EXPECT_EQ(engine::toJson(dictionary), R"({"keys":["a","b"],"values":[1,2]})");

    auto read = engine::fromJson<Dictionary>(R"({"keys":["x","y","z"],"values":[1,2]})");
    read.OnAfterDeserialize();
    EXPECT_EQ(read.Count(), 3u);
    EXPECT_EQ(read.at("z"), 0);
    EXPECT_EQ(engine::toJson(read), R"({"keys":null,"values":null})");
}

}  // namespace
}  // namespace Quorvane::Common
