#pragma once

#include <string>

#include "model/Character.h"

namespace Quorvane::KVT {

// Somebody who would like to work for the company.
struct ApplicantData {
    std::string name;
    double qualityFactor = 0, technologyFactor = 0, designFactor = 0, researchFactor = 0, speedFactor = 0;
    double salary = 0;  // a month
    bool isFamous = false;
    Sex sex = Sex::male;
};

}  // namespace Quorvane::KVT
