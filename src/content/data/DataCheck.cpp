#include "content/data/DataCheck.h"

#include <algorithm>
#include <array>

namespace Quorvane::KVT {

void DataCheck::fault(std::string_view entry, std::string_view member, std::string_view problem) {
    std::string text = file_;
    for (const std::string_view part : {entry, member, problem})
        if (!part.empty()) text.append(": ").append(part);
    faults_.push_back(std::move(text));
}

void DataCheck::id(std::string_view entry, const std::string& id) {
    expect(!id.empty(), entry, "id", "is missing");
    expect(id.empty() || ids_.insert(id).second, entry, "id", "\"" + id + "\" is taken");
}

void DataCheck::weights(std::string_view entry, std::string_view member, const std::vector<double>& weights,
                        std::size_t count) {
    // The hints have words and signs for exactly these.
    static constexpr std::array steps = {0.6, 0.7, 0.8, 0.9, 1.0};
    expect(weights.size() == count, entry, member, std::to_string(count) + " weights are expected");
    const bool known =
        std::ranges::all_of(weights, [](double w) { return std::ranges::count(steps, w) > 0; });
    expect(known, entry, member, "a weight is none of 0.6, 0.7, 0.8, 0.9 and 1");
}

void DataCheck::throwFaults() const {
    if (faults_.empty()) return;
    std::string text;
    for (const std::string& fault : faults_) text += (text.empty() ? "" : "\n") + fault;
    throw DataError(text);
}

}  // namespace Quorvane::KVT
