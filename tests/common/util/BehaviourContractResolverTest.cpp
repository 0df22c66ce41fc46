/*
 * Checks that the shared resolver leaves a member called name out of a record's JSON, though the
 * record declares it itself, and keeps bulb.
 */
#include "common/util/BehaviourContractResolver.h"

#include <gtest/gtest.h>

#include "engine/data/Json.h"

namespace Quorvane::Common {
namespace {

struct Lamp {
    std::string name = "own", bulb = "warm";
    REFLECT(Lamp, name, bulb);
};

TEST(BehaviourContractResolverTest, LeavesOutMembersNamedLikeThoseOfEveryComponent) {
    EXPECT_EQ(engine::toJson(Lamp(), BehaviourContractResolver::Instance()), R"({"bulb":"warm"})");
}

}  // namespace
}  // namespace Quorvane::Common
