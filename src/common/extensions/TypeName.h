#pragma once

#include <string>
#include <typeindex>

namespace Quorvane::Common {

// "Quorvane.KVT.PanelMain", as classes are named in the log.
std::string FullNameOf(std::type_index type);

}  // namespace Quorvane::Common
