/*
 * Checks the costs, times and points of a research item, which come from its balance class v or
 * from numbers set on the item itself.
 */
#include "model/ResearchItem.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/core/Engine.h"
#include "support/InLanguage.h"

namespace Quorvane::KVT {
namespace {

ResearchItem ofClass(int v) {
    ResearchItem item;
    item.v = v;
    return item;
}

TEST(ResearchItem, ABalanceClassStandsForItsNumbers) {
    const ResearchItem item = ofClass(14);
    EXPECT_EQ(item.getPointsCost(), 300);
    EXPECT_EQ(item.getDuration(), 30000);
    EXPECT_EQ(item.getDevCost(), 400000);
    EXPECT_EQ(item.getResearchCost(), 1600000);
    EXPECT_EQ(item.getEnginePoints(), 300);
    EXPECT_EQ(item.getEngineCost(), 500000);
    // A class with no numbers behind it is an error, not a zero.
    EXPECT_THROW(ofClass(5).getPointsCost(), std::invalid_argument);
}

TEST(ResearchItem, WhatAnExplicitNumberReplaces) {
    ResearchItem item = ofClass(4);
    item.cost = 2000;
    // With a class set these two are ignored: it still gives 40 points and a duration of 12000.
    item.pointsCost = item.duration = 1;
    item.engineCost = 7000;
    EXPECT_EQ(item.getDevCost(), 30000);
    EXPECT_EQ(item.getResearchCost(), 2000);
    EXPECT_EQ(item.getPointsCost(), 40);
    EXPECT_EQ(item.getDuration(), 12000);
    EXPECT_EQ(item.getEngineCost(), 7000);
    // Zero engine points make the engine cost 0 as well, even over the 7000 set before.
    item.enginePoints = 0;
    EXPECT_EQ(item.getEnginePoints(), 0);
    EXPECT_EQ(item.getEngineCost(), 0);
}

TEST(ResearchItem, WithoutAClassTheNumbersMustBeThere) {
    ResearchItem item;
    EXPECT_THROW(item.getPointsCost(), std::bad_optional_access);
    // The fraction is dropped, not rounded.
    item.pointsCost = 9.9;
    EXPECT_EQ(item.getPointsCost(), 9);
    EXPECT_EQ(item.getDevCost(), 0);
    EXPECT_EQ(item.getEnginePoints(), 0);
}

TEST(ResearchItem, LogsAreAlikeInEveryLanguage) {
    const engine::Engine host;
    const InLanguage german(InLanguage::Language::German);
    ResearchItem item;
    item.id = "Engine";
    // German would write 1,5; the log must keep the point.
    item.d = 1.5;
    EXPECT_EQ(item.ToString(),
              "ResearchItem(name: , id: Engine, type: , d: 1.5, t: 0, r: 0, currentD: 0, currentT: 0, "
              "currentR: 0, currentDf: 0, currentTf: 0, currentRf: 0, duration: , progress: 0, staffId: )");
}

}  // namespace
}  // namespace Quorvane::KVT
