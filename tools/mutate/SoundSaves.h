#pragma once

#include <filesystem>

#include "mutate/Mutation.h"

namespace Mutate {

// Grows a company and saves it in a dozen situations, one file each. A folder that has them already is only
// read.
Saves makeSoundSaves(const std::filesystem::path& folder, unsigned seed);

// Plays a career in each style and passes its save through checkSave twice a week. False, with a printed
// reason, if one is refused or repaired: checkSave must leave valid saves unchanged.
bool areCareersAccepted(int years, unsigned seed);

}  // namespace Mutate
