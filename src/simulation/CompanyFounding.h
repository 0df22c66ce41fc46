#pragma once

#include <string>

#include "model/staff/Character.h"

namespace Quorvane::KVT {

// What the player enters about a new company and its founder.
struct CompanyFounding {
    std::string companyName, playerName;
    bool hasCustomName = false;  // not the default name
    Sex sex = Sex::male;
    int body = 1, head = 1;        // 1 to 8 for men, 9 to 12 for women
    float gameLengthModifier = 1;  // 1 for a career of 30 years
};

}  // namespace Quorvane::KVT
