#include "engine/services/SavedGamesClient.h"

#include <algorithm>
#include <cctype>
#include <optional>
#include <tuple>

#include "engine/data/Json.h"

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

template <class Action>
SavedGameStatus attempt(const std::string& name, Action action) {
    if (!isValid(name)) return SavedGameStatus::InvalidName;
    return guarded("saved game " + name, action) ? SavedGameStatus::Success : SavedGameStatus::StorageFailure;
}

}  // namespace

SavedGamesClient::SavedGamesClient(Files::Path folder, std::string machineId,
                                   std::shared_ptr<DiskThread> disk)
    : files_(std::move(folder)), machineId_(std::move(machineId)), disk_(std::move(disk)) {}

std::vector<std::string> SavedGamesClient::names() const {
    std::vector<std::string> names;
    std::error_code noFolder;
    for (const auto& entry : std::filesystem::directory_iterator(files_.folder(), noFolder))
        if (entry.is_directory() && isValid(entry.path().filename()))
            names.push_back(entry.path().filename());
    std::ranges::sort(names);
    return names;
}

SavedGames SavedGamesClient::states(const std::string& name) {
    SavedGames found;
    const bool isFirstTime = !lastSeen_.contains(name);
    auto& lastSeen = lastSeen_[name];
    for (const std::string& file : files_.list(name))
        if (const auto text = files_.read(Files::Path(name) / file))
            if (auto state = parse(name, *text)) {
                if (file == machineId_ && isFirstTime) lastSeen.merge(std::map(state->seen));
                int& own = lastSeen[machineId_];
                own = std::max(own, state->seen[machineId_]);
                found.push_back(std::move(*state));
            }
    return found;
}

void SavedGamesClient::openAll(const std::string& name, std::function<void(Status, SavedGames)> callback) {
    SavedGames newest;
    const Status status = attempt(name, [&] {
        const SavedGames all = states(name);
        std::ranges::copy_if(all, std::back_inserter(newest),
                             [&](const SavedGame& state) { return !isOutdated(state, all); });
        // Every machine must choose alike, hence the second and third rule.
        const auto rank = [](const SavedGame& s) { return std::tie(s.playTime, s.seen, s.data); };
        std::ranges::sort(newest, [&](const auto& a, const auto& b) { return rank(b) < rank(a); });
    });
    answers_.add([=, callback = std::move(callback)] { callback(status, newest); });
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
    Header header{now_ - countedUntil_[name], lastSeen_[name], data.size()};
    if (!states.empty()) header.playTime += states.front().playTime;
    for (const SavedGame& state : states)
        for (const auto& [machine, count] : state.seen)
            header.seen[machine] = std::max(header.seen[machine], count);
    ++header.seen[machineId_];
    lastSeen_[name] = header.seen;
    countedUntil_[name] = now_;
    disk_->add([files = files_, file = Files::Path(name) / machineId_,
                text = toJson(header) + "\n" + data] { files.write(file, text); },
               [callback = std::move(callback)](const std::string& problem) {
                   callback(problem.empty() ? Status::Success : Status::StorageFailure);
               });
}

void SavedGamesClient::update(double realTime) {
    now_ = realTime;
    answers_.run();
}

}  // namespace engine
