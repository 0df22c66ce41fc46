#pragma once

#include <string>

#include "model/staff/Character.h"

namespace Quorvane::KVT {

// What the player says about a new company and about the person who leads it.
struct CompanyFounding {
    std::string companyName, playerName;
    bool hasCustomName = false;  // another one than was offered
    Sex sex = Sex::male;
    int body = 1, head = 1;        // 1 to 8 for men, 9 to 12 for women
    float gameLengthModifier = 1;  // 1 for a career of 30 years
};

}  // namespace Quorvane::KVT
