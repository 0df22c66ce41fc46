#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// A running search for staff.
struct FindStaffData {
    double costs = 0, ratio = 0;
    std::optional<double> seed;
    int slot = 0;  // the desk to fill
    double startWeek = 0, targetWeek = 0;
    std::optional<std::string> tests;  // empty: never chosen; none: chosen and given up
    REFLECT(FindStaffData, costs, ratio, seed, slot, startWeek, targetWeek, tests);
    NULL_WHEN_EMPTY(tests);
};

// The player's last choices on the screens.
struct UISettings {
    std::string selectedChar;  // the staff member that commands apply to
    std::vector<float> stage1SliderValues, stage2SliderValues, stage3SliderValues;
    std::vector<std::string> selectedGameFeatures, selectedConsoleFeatures;
    std::optional<FindStaffData> findStaffData;
    std::string selectedContractType;
    std::vector<std::string> selectedEngineParts;
    REFLECT(UISettings, selectedChar, stage1SliderValues, stage2SliderValues, stage3SliderValues,
            selectedGameFeatures, selectedConsoleFeatures, findStaffData, selectedContractType,
            selectedEngineParts);
    NULL_WHEN_EMPTY(selectedChar, selectedContractType);
};

}  // namespace Quorvane::KVT
