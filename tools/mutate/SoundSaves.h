#pragma once

#include <filesystem>

#include "mutate/Mutation.h"

namespace Mutate {

// Grows a company and saves it in a dozen situations, one file each. A folder that has them already is only
// read.
Saves makeSoundSaves(const std::filesystem::path& folder, unsigned seed);

// Plays a career in each style and passes its save through the judge twice a week. False, with a printed
// reason, if one is refused or repaired: the judge must leave sound saves alone.
bool areCareersAccepted(int years, unsigned seed);

}  // namespace Mutate
