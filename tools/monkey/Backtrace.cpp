#include "Backtrace.h"

#include <dlfcn.h>
#include <execinfo.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <iterator>
#include <sstream>

namespace monkey {
namespace {

thread_local Backtrace lastThrow;
Backtrace* fatalTarget = nullptr;

}  // namespace

void Backtrace::capture() { size = backtrace(frames, std::size(frames)); }

void Backtrace::print() const {
    if (size == 0) return;
    Dl_info program, place;
    dladdr(&fatalTarget, &program);
    std::ostringstream command;
    command << "addr2line -Cfps -e /proc/" << getpid() << "/exe" << std::hex;
    for (int i = 0; i < size; ++i)
        if (dladdr(frames[i], &place) && place.dli_fbase == program.dli_fbase)
            command << ' ' << static_cast<char*>(frames[i]) - static_cast<char*>(program.dli_fbase) - 1;
    // Leaves out this file, what calls the engine, the outer namespaces and parameter lists.
    command << R"( </dev/null | sed -E '/Engine::frame/,$d; /Backtrace.cpp/d; s/Quorvane::[A-Za-z]*:://g;)"
            << R"( s/ at \?\?.*//; s/(\w)\(.*\)/\1/; s/^/    in /' | cut -c1-160 | head -16)";
    std::fflush(stdout);
    if (std::system(command.str().c_str()) != 0) std::puts("    (no backtrace)");
}

const Backtrace& Backtrace::ofLastThrow() { return lastThrow; }

void Backtrace::captureFatalSignalsIn(Backtrace& target) {
    fatalTarget = &target;
    static char spareStack[1 << 17];  // the normal stack may have overflowed
    const stack_t stack{spareStack, 0, sizeof spareStack};
    sigaltstack(&stack, nullptr);
    lastThrow.capture();  // the first capture loads a library, which a signal handler must not do
    struct sigaction action {};
    action.sa_flags = SA_ONSTACK | SA_RESETHAND;
    action.sa_handler = [](int signal) {
        fatalTarget->capture();
        raise(signal);
    };
    for (const int signal : {SIGSEGV, SIGBUS, SIGFPE, SIGILL, SIGABRT, SIGALRM})
        sigaction(signal, &action, nullptr);
}

}  // namespace monkey

// Takes the place of the runtime's throw, because the engine reports an exception only after the stack is
// gone.
extern "C" void captureAndThrow(void* exception, void* type, void (*destroy)(void*)) asm("__cxa_throw");
extern "C" void captureAndThrow(void* exception, void* type, void (*destroy)(void*)) {
    static const auto next = reinterpret_cast<decltype(&captureAndThrow)>(dlsym(RTLD_NEXT, "__cxa_throw"));
    monkey::lastThrow.capture();
    next(exception, type, destroy);
}
