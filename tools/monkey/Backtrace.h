#pragma once

namespace monkey {

// Return addresses. Plain data, so that a signal handler can fill one in shared memory for the parent
// process.
struct Backtrace {
    void* frames[40];
    int size;

    void capture();
    void print() const;  // the game's functions with file and line, through addr2line

    static const Backtrace& ofLastThrow();  // in this thread
    // From now on a fatal signal, or the alarm, is recorded there before it ends the process.
    static void captureFatalSignalsIn(Backtrace& target);
};

}  // namespace monkey
