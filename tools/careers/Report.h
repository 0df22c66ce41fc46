#pragma once

#include <string_view>
#include <vector>

#include "careers/Chronicle.h"

namespace Quorvane::KVT {

// Prints what became of the careers of one style: year by year, their milestones, and how they ended.
void printReport(std::string_view style, const std::vector<Record>& careers, int years);

}  // namespace Quorvane::KVT
