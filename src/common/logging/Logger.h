#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/Event.h"
#include "engine/core/Log.h"

namespace Quorvane::Common {

// The log of one class, under its full name: static const Logger log("Quorvane.KVT.Research");
//
// Masks for the whole program decide which channels are written at each level; a logger can keep single
// levels off the console.
class Logger {
public:
    enum class Channel : std::uint32_t {
        None = 0,
        Channel1 = 1,
        Channel2 = 2,
        Channel3 = 4,
        Channel4 = 8,
        Webservice = 16,
        PoorDebugger = 32,
        Channel7 = 64,
        Channel8 = 128,
        Channel9 = 256,
        Channel10 = 512,
        Channel11 = 1024,
        Channel12 = 2048,
        Channel13 = 4096,
        Channel14 = 8192,
        All = 0xFFFFFFFF
    };
    using enum Channel;
    enum class MessageType { Info, Warning, Error, Fatal, Debug };

    explicit Logger(std::string_view type) : type_(type) {}

    void Debug(Channel channels, std::string_view message) const;
    void Info(Channel channels, std::string_view message) const;
    void Warn(Channel channels, std::string_view message) const;
    void Error(Channel channels, std::string_view message) const;
    void Fatal(Channel channels, std::string_view message) const;

    void Debug(std::string_view) const {}  // goes nowhere; name a channel to have it written
    void Info(std::string_view message) const { Info(Channel2, message); }
    void Warn(std::string_view message) const { Warn(Channel2, message); }
    void Error(std::string_view message) const { Error(Channel2, message); }

    bool IsDebugEnabled = true, IsInfoEnabled = true, IsWarnEnabled = true, IsErrorEnabled = true,
         IsFatalEnabled = true;

    static inline Channel outputUserMaskDebug = None, outputUserMaskInfo = All, outputUserMaskWarning = All,
                          outputUserMaskError = All, outputUserMaskFatal = All;
    static void DisableDebugOutput();

    // Raised for every message, masked ones too, with its channels, its type and the name of its class.
    using LogMessageDelegate = engine::Event<Channel, MessageType, std::string_view, std::string_view>;
    static inline LogMessageDelegate OnNewLogMessage;

    // With the file sink on, every line also goes to log0.txt among the player's files; older runs move on to
    // log1.txt and further.
    static inline bool enableLogFile = false;
    static std::string LogFilePath();  // their folder, with a slash at its end

private:
    struct Level;
    void Write(const Level& level, Channel channels, std::string_view message) const;

    std::string type_;
};

constexpr Logger::Channel operator|(Logger::Channel a, Logger::Channel b) {
    return Logger::Channel(std::uint32_t(a) | std::uint32_t(b));
}

}  // namespace Quorvane::Common
