#include "engine/services/SavedGamesClient.h"

#include <algorithm>
#include <cctype>
#include <iterator>
#include <optional>
#include <tuple>

#include "engine/data/Json.h"
#include "engine/services/Device.h"

namespace engine {
namespace {

// The first line of a file; the data follows it.
struct Header {
    double playTime = 0;
    std::map<std::string, int> seen;
    std::size_t size = 0;
    REFLECT(Header, playTime, seen, size);
};

bool isValid(const std::string& name) {
    return !name.empty() && std::all_of(name.begin(), name.end(), [](unsigned char c) {
        return std::isalnum(c) || c == '_' || c == '-';
    });
}

std::vector<std::string> namesIn(const Files::Path& folder) {
    std::vector<std::string> names;
    std::error_code noFolder;
    for (const auto& entry : std::filesystem::directory_iterator(folder, noFolder))
        if (entry.is_directory() && isValid(entry.path().filename()))
            names.push_back(entry.path().filename());
    std::ranges::sort(names);
    return names;
}

// None for what a file sync has not finished, or left behind.
std::optional<SavedGame> parse(const std::string& name, const std::string& text) {
    const std::size_t end = std::min(text.find('\n'), text.size());
    try {
        const auto header = fromJson<Header>(text.substr(0, end));
        if (end == text.size() || header.size != text.size() - end - 1) return std::nullopt;
        return SavedGame{name, header.playTime, header.seen, text.substr(end + 1)};
    } catch (const JsonError&) {
        return std::nullopt;
    }
}

// Whether this state descends from every save that led to the other one.
bool includes(const SavedGame& state, const SavedGame& other) {
    return std::all_of(other.seen.begin(), other.seen.end(), [&](const auto& entry) {
        const auto own = state.seen.find(entry.first);
        return own != state.seen.end() && own->second >= entry.second;
    });
}

bool isOutdated(const SavedGame& state, const std::vector<SavedGame>& all) {
    return std::any_of(all.begin(), all.end(), [&](const SavedGame& other) {
        return includes(other, state) && !includes(state, other);
    });
}

SavedGames newestOf(const Files& files, const std::string& name) {
    SavedGames all, newest;
    for (const std::string& file : files.list(name))
        if (auto state = parse(name, files.read(Files::Path(name) / file).value_or("")))
            all.push_back(std::move(*state));
    std::ranges::copy_if(all, std::back_inserter(newest),
                         [&](const SavedGame& state) { return !isOutdated(state, all); });
    // Every machine must choose alike, hence the second and third rule.
    const auto rank = [](const SavedGame& s) { return std::tie(s.playTime, s.seen, s.data); };
    std::ranges::sort(newest, [&](const auto& a, const auto& b) { return rank(b) < rank(a); });
    return newest;
}

// A state that the new one does not follow keeps its file. Another copy of this data folder may have written
// it.
void put(Files files, const std::string& name, const std::string& machine, const std::string& freshName,
         const SavedGame& state, const std::string& text) {
    files.expectFolder();
    const Files::Path folder = name;
    std::vector<std::string> followed;
    for (const std::string& file : files.list(folder)) {
        if (file != machine && !file.starts_with(machine + "-")) continue;
        const auto old = parse(name, files.read(folder / file).value_or(""));
        if (!old || includes(state, *old)) followed.push_back(file);
    }
    const std::string first = files.exists(folder / machine) ? freshName : machine;
    const std::string target = followed.empty() ? first : followed.front();
    files.write(folder / target, text);
    for (const std::string& file : followed)
        if (file != target) files.remove(folder / file);
}

}  // namespace

SavedGamesClient::SavedGamesClient(Files::Path folder, std::string machineId,
                                   std::shared_ptr<DiskThread> disk)
    : files_(std::move(folder)),
      machineId_(std::move(machineId)),
      runId_(Device().guid()),
      disk_(std::move(disk)) {}

void SavedGamesClient::names(std::function<void(std::vector<std::string>)> callback) {
    disk_->find([folder = files_.folder()] { return namesIn(folder); },
                [callback = std::move(callback)](const auto& names, const auto&) { callback(names); });
}

void SavedGamesClient::openAll(const std::string& name, std::function<void(Status, SavedGames)> callback) {
    if (!isValid(name))
        return answers_.add([callback = std::move(callback)] { callback(Status::InvalidName, {}); });
    disk_->find([=, files = files_] { return newestOf(files, name); },
                [callback = std::move(callback)](const SavedGames& newest, const std::string& problem) {
                    callback(problem.empty() ? Status::Success : Status::StorageFailure, newest);
                });
}

void SavedGamesClient::open(const std::string& name, std::function<void(Status, SavedGame)> callback) {
    openAll(name, [name, callback = std::move(callback)](Status status, const SavedGames& states) {
        callback(status, states.empty() ? SavedGame{name} : states.front());
    });
}

void SavedGamesClient::read(const SavedGame& game, std::function<void(Status, std::string)> callback) {
    countedUntil_[game.name] = now_;
    answers_.add([data = game.data, callback = std::move(callback)] { callback(Status::Success, data); });
}

void SavedGamesClient::commit(const std::string& name, const SavedGames& states, std::string data,
                              std::function<void(Status)> callback) {
    if (!isValid(name))
        return answers_.add([callback = std::move(callback)] { callback(Status::InvalidName); });
    SavedGame next{name, now_ - countedUntil_[name]};
    if (!states.empty()) next.playTime += states.front().playTime;
    for (const SavedGame& state : states)
        for (const auto& [run, count] : state.seen) next.seen[run] = std::max(next.seen[run], count);
    next.seen[runId_] = ++saves_;
    countedUntil_[name] = now_;
    const std::string header = toJson(Header{next.playTime, next.seen, data.size()});
    const std::string freshName = machineId_ + "-" + runId_ + "-" + std::to_string(saves_);
    disk_->add([=, files = files_, machine = machineId_,
                text = header + "\n" + data] { put(files, name, machine, freshName, next, text); },
               [callback = std::move(callback)](const std::string& problem) {
                   callback(problem.empty() ? Status::Success : Status::StorageFailure);
               });
}

void SavedGamesClient::update(double realTime) {
    now_ = realTime;
    answers_.run();
}

}  // namespace engine
