#pragma once

#include <list>
#include <map>
#include <string>

#include "Journal.h"

namespace monkey {

struct BatchOptions {
    unsigned firstSeed = 0, count = 0;
    double minutes = 10;
    unsigned jobs = 1;  // processes at a time
    bool isTraced = false;
};

// Plays each seed in a process of its own, so that a crash ends only that run, and adds up what they find.
class Batch {
public:
    explicit Batch(const BatchOptions& options);
    ~Batch();

    bool run();  // true if nothing crashed, locked or reported an error

private:
    struct Child;
    void launch(unsigned seed);
    void readOutput();
    void finish(Child& child);
    void add(const Record& record, bool hangs);
    void printSummary() const;

    const BatchOptions options_;
    std::list<Child> children_;
    int crashed_ = 0, locked_ = 0, withErrors_ = 0;
    Record total_{};
    std::map<std::string, int> runsByScreen_;
};

}  // namespace monkey
