#pragma once

#include <string_view>

namespace Quorvane::Common::EMailValidator {

// Whether a text looks like an address: ASCII only, one @, a dotted domain that ends in 2 to 4 letters or is
// a number address.
bool IsValidEmailAddress(std::string_view text);

}  // namespace Quorvane::Common::EMailValidator
