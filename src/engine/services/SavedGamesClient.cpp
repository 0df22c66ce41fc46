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
        if (text.size() != end + 1 + header.size) return std::nullopt;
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

SavedGame resolve(const std::string& name, const std::vector<SavedGame>& states) {
    SavedGame best{name};
    std::map<std::string, int> seen;
    for (const SavedGame& state : states) {
        for (const auto& [machine, count] : state.seen) seen[machine] = std::max(seen[machine], count);
        // Every machine must choose alike, hence the second and third rule.
        const auto rank = [](const SavedGame& s) { return std::tie(s.playTime, s.seen, s.data); };
        if (!isOutdated(state, states) && (best.seen.empty() || rank(best) < rank(state))) best = state;
    }
    best.seen = seen;
    return best;
}

}  // namespace

SavedGamesClient::SavedGamesClient(Files::Path folder, std::string machineId)
    : files_(std::move(folder)), machineId_(std::move(machineId)) {}

std::vector<std::string> SavedGamesClient::names() const {
    std::vector<std::string> names;
    std::error_code noFolder;
    for (const auto& entry : std::filesystem::directory_iterator(files_.folder(), noFolder))
        if (entry.is_directory() && isValid(entry.path().filename()))
            names.push_back(entry.path().filename());
    std::ranges::sort(names);
    return names;
}

std::vector<SavedGame> SavedGamesClient::states(const std::string& name) const {
    std::vector<SavedGame> found;
    for (const std::string& file : files_.list(name))
        if (const auto text = files_.read(Files::Path(name) / file))
            if (auto state = parse(name, *text)) found.push_back(std::move(*state));
    return found;
}

void SavedGamesClient::open(const std::string& name, std::function<void(Status, SavedGame)> callback) {
    SavedGame game;
    const Status status = attempt(name, [&] { game = resolve(name, states(name)); });
    answers_.add([=, callback = std::move(callback)] { callback(status, game); });
}

void SavedGamesClient::read(const SavedGame& game, std::function<void(Status, std::string)> callback) {
    countedUntil_[game.name] = now_;
    answers_.add([data = game.data, callback = std::move(callback)] { callback(Status::Success, data); });
}

void SavedGamesClient::commit(const SavedGame& game, std::string data, std::function<void(Status)> callback) {
    const Status status = attempt(game.name, [&] {
        Header header{game.playTime + now_ - countedUntil_[game.name], game.seen, data.size()};
        ++header.seen[machineId_];
        files_.write(Files::Path(game.name) / machineId_, toJson(header) + "\n" + data);
        countedUntil_[game.name] = now_;
    });
    answers_.add([status, callback = std::move(callback)] { callback(status); });
}

void SavedGamesClient::update(double realTime) {
    now_ = realTime;
    answers_.run();
}

}  // namespace engine
