#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine {

enum class Severity { Info, Warning, Error };

// The console. Everything that the program reports ends here, whatever logger it came through.
void report(Severity severity, std::string_view text);

// While one of these lives it receives every report instead of the console; the newest wins.
class ReportCapture {
public:
    using Sink = std::function<void(Severity, const std::string&)>;
    explicit ReportCapture(Sink sink);
    ~ReportCapture();
    ReportCapture(const ReportCapture&) = delete;
    ReportCapture& operator=(const ReportCapture&) = delete;

private:
    Sink previous_;
};

// Runs a callback at the engine's edge: what it throws is reported with its place, and the frame goes on.
template <class Callback>
bool guarded(std::string_view place, Callback&& callback);

void reportCurrentException(std::string_view place);

template <class Callback>
bool guarded(std::string_view place, Callback&& callback) {
    try {
        callback();
        return true;
    } catch (...) {
        reportCurrentException(place);
        return false;
    }
}

}  // namespace engine
