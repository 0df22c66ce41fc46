#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine {

enum class Severity { Info, Warning, Error };

// The console. Everything that the program reports ends here, whatever logger it came through.
void report(Severity severity, std::string_view text);
// An error that the engine itself caught. Unlike the game's own log lines, these are never part of ordinary
// play.
void reportFault(std::string_view text);

// While an instance exists it receives every report instead of the console; the newest wins.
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

// While an instance exists the console is appended to a file, and only faults also reach the terminal.
// If the file cannot be opened, the console stays on the terminal.
class ConsoleFile {
public:
    explicit ConsoleFile(const std::string& path);
    ~ConsoleFile();
    ConsoleFile(const ConsoleFile&) = delete;
    ConsoleFile& operator=(const ConsoleFile&) = delete;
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
