#include "common/extensions/CommonExtensions.h"

#include <boost/algorithm/string/join.hpp>

namespace Quorvane::Common::CommonExtensions {

std::string ToString(const std::vector<std::string>& list, std::string_view separator) {
    return boost::join(list, separator);
}

}  // namespace Quorvane::Common::CommonExtensions
