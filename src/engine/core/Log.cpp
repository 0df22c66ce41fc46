#include "engine/core/Log.h"

#include <cstdio>
#include <exception>
#include <filesystem>
#include <mutex>
#include <utility>

namespace engine {
namespace {

ReportCapture::Sink& sink() {
    static ReportCapture::Sink current;
    return current;
}

// Pictures are decoded and files written on other threads, which report their faults, too.
std::recursive_mutex reporting;

std::FILE* consoleFile = nullptr;

const char* prefix(Severity severity) {
    switch (severity) {
        case Severity::Warning:
            return "warning: ";
        case Severity::Error:
            return "error: ";
        default:
            return "";
    }
}

void printLine(std::FILE* out, Severity severity, std::string_view text) {
    std::fprintf(out, "%s%.*s\n", prefix(severity), int(text.size()), text.data());
    std::fflush(out);  // the last lines before a crash matter most
}

}  // namespace

void report(Severity severity, std::string_view text) {
    const std::lock_guard lock(reporting);
    if (sink()) return sink()(severity, std::string(text));
    std::FILE* const terminal = severity == Severity::Info ? stdout : stderr;
    printLine(consoleFile ? consoleFile : terminal, severity, text);
}

void reportFault(std::string_view text) {
    const std::lock_guard lock(reporting);
    report(Severity::Error, text);
    if (consoleFile && !sink()) printLine(stderr, Severity::Error, text);
}

// Appending keeps the lines of a run that crashed; a file that has grown large starts again.
ConsoleFile::ConsoleFile(const std::string& path) {
    constexpr std::uintmax_t largestKept = 1 << 20;
    std::error_code missing;
    std::filesystem::create_directories(std::filesystem::path(path).parent_path(), missing);
    const bool isLarge = std::filesystem::file_size(path, missing) > largestKept && !missing;
    consoleFile = std::fopen(path.c_str(), isLarge ? "we" : "ae");
}

ConsoleFile::~ConsoleFile() {
    if (consoleFile) std::fclose(std::exchange(consoleFile, nullptr));
}

ReportCapture::ReportCapture(Sink newSink) {
    const std::lock_guard lock(reporting);
    previous_ = std::exchange(sink(), std::move(newSink));
}
ReportCapture::~ReportCapture() {
    const std::lock_guard lock(reporting);
    sink() = std::move(previous_);
}

void reportCurrentException(std::string_view place) {
    std::string what = "unknown exception";
    try {
        throw;
    } catch (const std::exception& error) {
        what = error.what();
    } catch (...) {
    }
    reportFault(std::string(place) + ": " + what);
}

}  // namespace engine
