#include "engine/core/Log.h"

#include <cstdio>
#include <exception>
#include <utility>

namespace engine {
namespace {

ReportCapture::Sink& sink() {
    static ReportCapture::Sink current;
    return current;
}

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

}  // namespace

void report(Severity severity, std::string_view text) {
    if (sink()) return sink()(severity, std::string(text));
    std::FILE* out = severity == Severity::Info ? stdout : stderr;
    std::fprintf(out, "%s%.*s\n", prefix(severity), int(text.size()), text.data());
}

ReportCapture::ReportCapture(Sink newSink) : previous_(std::exchange(sink(), std::move(newSink))) {}
ReportCapture::~ReportCapture() { sink() = std::move(previous_); }

void reportCurrentException(std::string_view place) {
    std::string what = "unknown exception";
    try {
        throw;
    } catch (const std::exception& error) {
        what = error.what();
    } catch (...) {
    }
    report(Severity::Error, std::string(place) + ": " + what);
}

}  // namespace engine
