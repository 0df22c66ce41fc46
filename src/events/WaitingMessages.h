#pragma once

namespace engine {
class Locale;
}
namespace Quorvane::Common {
struct LocaData;
}

namespace Quorvane::KVT {

class Company;

// Messages hold finished texts. Those that are still to be read follow a change of the language, away from
// these texts and numbers.
void retellWaitingMessages(const Company& company, const Common::LocaData& before,
                           const engine::Locale& numbers);

}  // namespace Quorvane::KVT
