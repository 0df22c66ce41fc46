#pragma once

#include <string>
#include <vector>

#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// Where applicants, people in the news and other studios get their names. Applicants are redrawn until nobody
// has their name, so a table must outnumber a full staff.
struct Names {
    using List = std::vector<std::string>;

    List maleFirst, femaleFirst, surnames;
    List tNames, dNames, neutralNames;  // famous people: strong in technology, in design, in both
    List tNamesFemale, dNamesFemale, neutralNamesFemale;
    List InGameCompanyNames;
    List RealCompanyNames;  // a new company may not go unnoticed under one of these

    std::string randomMaleFirstName() const;
    std::string randomFemaleFirstName() const;

    REFLECT(Names, maleFirst, femaleFirst, surnames, tNames, dNames, neutralNames, tNamesFemale, dNamesFemale,
            neutralNamesFemale, InGameCompanyNames, RealCompanyNames);
};

}  // namespace Quorvane::KVT
