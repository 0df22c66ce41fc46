#include "Journal.h"

#include <algorithm>
#include <cstdio>
#include <cstring>

namespace monkey {

void Record::printTrail() const {
    for (int i = std::max(0, steps - trailSize); i < steps; ++i)
        std::printf("    %s\n", trail[i % trailSize]);
}

void Journal::step(const std::string& text) {
    char* line = record.trail[record.steps++ % Record::trailSize];
    std::snprintf(line, sizeof record.trail[0], "%.2f %.180s", record.seconds, text.c_str());
    if (isTraced_) std::printf("  %s\n", line);
}

void Journal::reached(const std::string& screen) {
    step("-> " + screen);
    const std::string entry = ' ' + screen + ' ';
    const bool fits = std::strlen(record.screens) + entry.size() < sizeof record.screens;
    if (fits && !std::strstr(record.screens, entry.c_str())) std::strcat(record.screens, entry.c_str());
}

void Journal::error(const std::string& text, const Backtrace* origin) {
    ++record.errors;
    print("ERROR", text, origin);
}

void Journal::lock(const std::string& text) {
    record.isLocked = true;
    print("LOCKED", text, nullptr);
}

void Journal::print(const char* kind, const std::string& text, const Backtrace* origin) {
    if (!printed_.insert(text).second) return;
    std::printf("%s seed %u at %.2f: %.400s\n", kind, seed_, record.seconds, text.c_str());
    if (origin) origin->print();
    record.printTrail();
}

}  // namespace monkey
