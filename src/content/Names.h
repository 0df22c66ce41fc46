#pragma once

#include <string>
#include <vector>

#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

struct CompanyNames {
    using List = std::vector<std::string>;

    List InGameCompanyNames;  // other studios in the news
    List RealCompanyNames;    // founding a company under one of these earns an achievement
    REFLECT(CompanyNames, InGameCompanyNames, RealCompanyNames);
};

// The contents of the names file. An applicant's name is redrawn until no employee has it, so each list must
// be longer than a full staff.
struct Names : CompanyNames {
    List maleFirst, femaleFirst, surnames;
    List tNames, dNames, neutralNames;  // famous people: strong in technology, in design, in both
    List tNamesFemale, dNamesFemale, neutralNamesFemale;

    std::string randomMaleFirstName() const;
    std::string randomFemaleFirstName() const;

    REFLECT_DERIVED(Names, CompanyNames, maleFirst, femaleFirst, surnames, tNames, dNames, neutralNames,
                    tNamesFemale, dNamesFemale, neutralNamesFemale);
};

}  // namespace Quorvane::KVT
