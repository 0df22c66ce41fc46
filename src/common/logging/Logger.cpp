#include "common/logging/Logger.h"

#include <exception>
#include <filesystem>

#include "engine/core/Engine.h"
#include "engine/data/Reflect.h"
#include "engine/services/Files.h"

namespace Quorvane::Common {
namespace {

using Channel = Logger::Channel;

constexpr std::pair<Channel, const char*> channelNames[] = {
    {Channel::Channel1, "Channel1"},     {Channel::Channel2, "Channel2"},
    {Channel::Channel3, "Channel3"},     {Channel::Channel4, "Channel4"},
    {Channel::Webservice, "Webservice"}, {Channel::PoorDebugger, "PoorDebugger"},
    {Channel::Channel7, "Channel7"},     {Channel::Channel8, "Channel8"},
    {Channel::Channel9, "Channel9"},     {Channel::Channel10, "Channel10"},
    {Channel::Channel11, "Channel11"},   {Channel::Channel12, "Channel12"},
    {Channel::Channel13, "Channel13"},   {Channel::Channel14, "Channel14"}};

bool overlap(Channel a, Channel b) { return std::uint32_t(a) & std::uint32_t(b); }

std::string textOf(Channel channels) {
    if (channels == Channel::All) return "All";
    std::string names;
    std::uint32_t unnamed = std::uint32_t(channels);
    for (const auto& [channel, name] : channelNames) {
        if (!overlap(channels, channel)) continue;
        names += (names.empty() ? "" : ", ") + std::string(name);
        unnamed &= ~std::uint32_t(channel);
    }
    return unnamed ? std::to_string(std::uint32_t(channels)) : names;
}

std::string fileName(int age) { return "log" + std::to_string(age) + ".txt"; }

void moveOldLogs(const engine::Files& files) {
    constexpr int logHistorySize = 10;
    for (int i = logHistorySize - 1; i > 0; --i)
        if (files.exists(fileName(i - 1)))
            std::filesystem::copy_file(files.folder() / fileName(i - 1), files.folder() / fileName(i),
                                       std::filesystem::copy_options::overwrite_existing);
    std::filesystem::remove(files.folder() / fileName(0));
}

// A full disk must not abort the caller: the file sink switches itself off after one warning.
void appendToFile(const std::string& line) {
    static bool logFilesInitialized = false;
    try {
        auto& files = engine::service<engine::Files>();
        if (!logFilesInitialized) moveOldLogs(files);
        logFilesInitialized = true;
        files.append(fileName(0), line + "\n");
    } catch (const std::exception& error) {
        Logger::enableLogFile = false;
        engine::report(engine::Severity::Warning, std::string("No more log file: ") + error.what());
    }
}

}  // namespace

struct Logger::Level {
    MessageType type;
    Channel mask;
    bool isEnabled;
    engine::Severity severity;
};

void Logger::Write(const Level& level, Channel channels, std::string_view message) const {
    if (!OnNewLogMessage.empty()) OnNewLogMessage(channels, level.type, type_, message);
    if (!overlap(channels, level.mask)) return;
    const std::string line = "[" + type_ + "](" + textOf(channels) + "): " + std::string(message);
    if (level.isEnabled) engine::report(level.severity, line);
    if (enableLogFile) appendToFile(line);
}

void Logger::Debug(Channel channels, std::string_view message) const {
    Write({MessageType::Debug, outputUserMaskDebug, IsDebugEnabled, engine::Severity::Info}, channels,
          message);
}
void Logger::Info(Channel channels, std::string_view message) const {
    Write({MessageType::Info, outputUserMaskInfo, IsInfoEnabled, engine::Severity::Info}, channels, message);
}
void Logger::Warn(Channel channels, std::string_view message) const {
    Write({MessageType::Warning, outputUserMaskWarning, IsWarnEnabled, engine::Severity::Warning}, channels,
          message);
}
void Logger::Error(Channel channels, std::string_view message) const {
    Write({MessageType::Error, outputUserMaskError, IsErrorEnabled, engine::Severity::Error}, channels,
          message);
}
void Logger::Fatal(Channel channels, std::string_view message) const {
    Write({MessageType::Fatal, outputUserMaskFatal, IsFatalEnabled, engine::Severity::Error}, channels,
          message);
}

std::string Logger::LogFilePath() { return engine::service<engine::Files>().folder().string() + "/"; }

void Logger::DisableDebugOutput() {
    outputUserMaskDebug = outputUserMaskInfo = outputUserMaskWarning = outputUserMaskError =
        outputUserMaskFatal = None;
}

}  // namespace Quorvane::Common
