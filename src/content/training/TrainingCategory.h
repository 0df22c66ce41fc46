#pragma once

#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

enum class TrainingCategory { Management, Specialists, TeachAndLearn, PracticePracticePractice, BookStudies };
ENUM_NAMES(TrainingCategory, Management, Specialists, TeachAndLearn, PracticePracticePractice, BookStudies);

}  // namespace Quorvane::KVT
