#pragma once

#include <sys/wait.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>
#include <exception>
#include <functional>
#include <system_error>

#include "engine/draw/TextLayout.h"

// Runs some work in a copy of this process. The game has global state and may crash, so programs that start
// it many times give each run a process. Only the calling thread is copied.
class ChildProcess {
public:
    explicit ChildProcess(const std::function<void()>& work) {
        std::fflush(nullptr);
        id_ = fork();
        if (id_ < 0) throw std::system_error(errno, std::generic_category(), "cannot start a process");
        if (id_ == 0) _exit(run(work));
    }

    // Waits for the end; call one of them once. The status is that of waitpid.
    int status() const {
        int status = 0;
        while (waitpid(id_, &status, 0) < 0 && errno == EINTR) {
        }
        return status;
    }
    bool succeeds() const { return status() == 0; }

private:
    static int run(const std::function<void()>& work) try {
        engine::TextLayout::renewFonts();
        work();
        std::fflush(nullptr);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }

    pid_t id_;
};
