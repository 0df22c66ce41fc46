#pragma once

#include <set>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Quorvane::KVT {

// A data file that the game cannot run with. The text names each fault with its file, entry and member.
struct DataError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// Gathers the faults of one data file.
class DataCheck {
public:
    explicit DataCheck(std::string file) : file_(std::move(file)) {}

    // "research.json: mono: v: 3 is no balance class"
    void fault(std::string_view entry, std::string_view member, std::string_view problem);
    void expect(bool holds, std::string_view entry, std::string_view member, std::string_view problem) {
        if (!holds) fault(entry, member, problem);
    }
    void id(std::string_view entry, const std::string& id);  // expects it to be present and unique
    void weights(std::string_view entry, std::string_view member, const std::vector<double>& weights,
                 std::size_t count);

    void throwFaults() const;

private:
    std::string file_;
    std::vector<std::string> faults_;
    std::set<std::string> ids_;
};

}  // namespace Quorvane::KVT
