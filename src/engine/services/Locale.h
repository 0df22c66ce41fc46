#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Number texts, letter case and relative times of one language. The process locale plays no part.
class Locale {
public:
    explicit Locale(std::string_view name = "en");  // "en", "de-AT"

    std::string grouped(double value, int decimals) const;  // 1,234.50
    std::string plain(double value) const;                  // the shortest form: 1234.5
    const std::string& decimalSeparator() const;

    std::string upper(std::string_view text) const;
    std::string lower(std::string_view text) const;

    std::string timeAgo(double seconds) const;                      // "3 hours ago"
    std::string list(const std::vector<std::string>& names) const;  // "A, B and C"

private:
    struct Data;
    std::shared_ptr<const Data> data_;
};

}  // namespace engine
