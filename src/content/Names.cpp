#include "content/Names.h"

#include "app/helpers/KVTExtensions.h"

namespace Quorvane::KVT {

std::string Names::randomMaleFirstName() const { return KVTExtensions::pickRandom(maleFirst); }
std::string Names::randomFemaleFirstName() const { return KVTExtensions::pickRandom(femaleFirst); }

}  // namespace Quorvane::KVT
