#pragma once

#include <string>
#include <string_view>

namespace Quorvane::Common {

// The log of one class, under its full name: Logger log{"Quorvane.KVT.Research"};
class Logger {
public:
    explicit Logger(std::string_view type) : type_(type) {}

    void Warn(std::string_view message) const;
    void Error(std::string_view message) const;

private:
    std::string type_;
};

}  // namespace Quorvane::Common
