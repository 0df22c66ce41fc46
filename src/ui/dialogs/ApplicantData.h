#pragma once

#include <string>
#include <string_view>

#include "model/staff/Character.h"

namespace Quorvane::KVT {

// Somebody who would like to work for the company.
struct ApplicantData {
    std::string name;
    double qualityFactor = 0, technologyFactor = 0, designFactor = 0, researchFactor = 0, speedFactor = 0;
    double salary = 0;  // a month
    bool isFamous = false;
    Sex sex = Sex::male;
    int body = 0, head = 0;  // as in the office, once hired
};

// What a search may demand of applicants: the minimum share of each skill.
struct HireTest {
    std::string_view id, name;
    double minT = 0, minD = 0;
};
// texts to translate
inline constexpr std::string_view hireTestNames[] = {"Complex Algorithms", "Game Demo", "Showreel"};
inline constexpr HireTest hireTests[] = {{"ComplexAlgorithms", hireTestNames[0], 0.6, 0},
                                         {"GameDemo", hireTestNames[1], 0.3, 0.3},
                                         {"Showreel", hireTestNames[2], 0, 0.6}};

}  // namespace Quorvane::KVT
