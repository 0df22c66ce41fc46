#pragma once

#include <string_view>

#include "engine/core/Object.h"

namespace engine {

// The attributes that place an object, whatever its components are:
//
//     active="false"          scale="0.5, 0.5"       rotation="45"
//     at="20, -16"            where its pivot lies, from its anchor; y grows upwards
//     anchor="top left"       left center right wide, top middle bottom high; "fill" is wide and high
//     pivot="0.5, 0"          follows the anchor if not given
//     size="120, 48"          a 0 follows the content or the anchors
//     inset="16, 0, 16, 0"    left, top, right, bottom distance on stretched sides
//     mirrors="false"         its contents never swap left and right, as all others do in a right-to-left
//                             language
enum class Applied { Yes, No, Unreadable };
Applied applyObjectAttribute(Object& object, std::string_view name, std::string_view text);

}  // namespace engine
