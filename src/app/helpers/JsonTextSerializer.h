#pragma once

#include "common/util/IJsonSerializer.h"

namespace Quorvane::KVT {

// The game reads its translations as plain records.
class JsonTextSerializer final : public Common::DefaultJsonSerializer {};

}  // namespace Quorvane::KVT
