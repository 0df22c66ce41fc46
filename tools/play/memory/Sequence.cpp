#include "play/memory/Sequence.h"

#include <unistd.h>

#include <algorithm>
#include <array>
#include <cstdio>
#include <map>
#include <optional>
#include <sstream>

#include "engine/services/Files.h"
#include "model/Date.h"
#include "model/persistence/SaveGameData.h"
#include "play/ChildProcess.h"
#include "play/TemporaryFolder.h"
#include "play/memory/EarlierVersion.h"

namespace elephant {
namespace {

// What somebody does at the other computer meanwhile. Actions that are not possible are left out.
struct Script {
    const char *name, *actions;
};
constexpr Script scripts[] = {
    {"plays", "start right play autosave close"},     {"saves", "start left play menu save close"},
    {"founds", "menu new found play close"},          {"loads", "menu load tile:1 left play close"},
    {"killed", "start left play autosave play kill"},
};

constexpr const char* third = "attic";

void copyAll(const std::filesystem::path& from, const std::filesystem::path& to) {
    std::filesystem::copy(from, to, std::filesystem::copy_options::recursive);
}

void foundCompany(const std::filesystem::path& folder) {
    Sequence sequence({}, folder);
    for (const std::string word : {"menu", "new", "found", "play", "menu", "save"})
        if (!sequence.act(word)) throw std::runtime_error("cannot prepare a company: " + word);
}

// Data folders with some companies, each played for some weeks and saved.
const std::filesystem::path& folderWith(int companies) {
    static std::map<int, TemporaryFolder> folders;
    const bool isNew = !folders.contains(companies);
    const auto& folder = folders[companies].path;
    if (!isNew) return folder;
    if (companies > 1) copyAll(folderWith(companies - 1), folder);
    if (!ChildProcess([&] { foundCompany(folder); }).succeeds())
        throw std::runtime_error("no companies to begin with");
    return folder;
}

}  // namespace

// Waits in a process that was forked before the game started in this one.
class Sequence::OtherComputer {
public:
    OtherComputer(const Settings& settings, const std::filesystem::path& folder) {
        if (pipe(orders_.data()) != 0 || pipe(answers_.data()) != 0) throw std::runtime_error("no pipe");
        process_.emplace([&] { serve(settings, folder); });
        ::close(orders_[0]), ::close(answers_[1]);
    }
    ~OtherComputer() {
        ::close(orders_[1]);
        process_->status();
        ::close(answers_[0]);
    }
    bool play(std::size_t script) {
        bool isDone = false;
        return write(orders_[1], &script, sizeof script) == sizeof script &&
               read(answers_[0], &isDone, sizeof isDone) == sizeof isDone && isDone;
    }

private:
    void serve(const Settings& settings, const std::filesystem::path& folder) {
        ::close(orders_[1]);
        for (std::size_t script = 0; read(orders_[0], &script, sizeof script) == sizeof script;) {
            const bool isDone = ChildProcess([&] {
                                    Sequence sequence(settings, folder, "laptop");
                                    for (const auto& word : split(scripts[script].actions))
                                        sequence.act(word);
                                    if (!sequence.findings().empty())
                                        throw std::runtime_error(sequence.findings().front());
                                }).succeeds();
            if (write(answers_[1], &isDone, sizeof isDone) != sizeof isDone) return;
        }
    }

    std::array<int, 2> orders_{}, answers_{};
    std::optional<ChildProcess> process_;
};

void Sequence::prepare(int companies) { folderWith(companies); }

Sequence::Words Sequence::split(const std::string& text) {
    std::istringstream stream(text);
    Words words;
    for (std::string word; stream >> word;) words.push_back(word);
    return words;
}

Sequence::Words Sequence::play(const Words& words, const Settings& settings) {
    const TemporaryFolder folder;
    if (!words.empty() && words.front().starts_with("companies:")) prepare(words.front().back() - '0');
    const auto playAll = [&] {
        Sequence sequence(settings, folder.path);
        for (const std::string& word : words)
            if (!sequence.act(word) && settings.isExact) sequence.find("impossible: " + word);
        return sequence.findings();
    };
    const int status = ChildProcess([&] {
                           const Words all = playAll();  // and the disk has room again
                           for (const std::string& each : all)
                               engine::Files(folder.path).append("findings.txt", each + "\n");
                       }).status();
    Words findings;
    std::istringstream lines(engine::readText(folder.path / "findings.txt").value_or(""));
    for (std::string line; std::getline(lines, line);) findings.push_back(line);
    if (status != 0) findings.push_back("the program ended with status " + std::to_string(status));
    return findings;
}

Sequence::Sequence(const Settings& settings, const std::filesystem::path& folder)
    : settings_(settings), folder_(folder) {
    if (settings.hasCloud) other_ = std::make_unique<OtherComputer>(settings, folder);
}

Sequence::Sequence(const Settings& settings, const std::filesystem::path& folder, const std::string& computer)
    : settings_(settings), folder_(folder) {
    open(computer);
}

Sequence::~Sequence() = default;

void Sequence::open(const std::string& computer) {
    computer_.reset();
    computer_ = std::make_unique<Computer>(folder_, computer, settings_.seed, settings_.hasCloud);
    actor_ = std::make_unique<Actor>(*computer_);
    actor_->mayFillDisk = settings_.mayFillDisk;
    actor_->mayTurnClock = settings_.mayTurnClock;
    computer_->start();
}

// --- acting

Actions Sequence::possible() {
    if (!computer_) open("desktop");
    Actions actions = actor_->possible();
    addStops(actions);
    return actions;
}

void Sequence::addStops(Actions& actions) {
    const auto add = [&](const std::string& name, double weight, std::function<void()> run) {
        actions.push_back({name, weight, std::move(run)});
    };
    add("close", 0.5, [this] { restart(true); });
    add("kill", 0.5, [this] { restart(false); });
    if (settings_.mayDamage)
        for (const char* text : {"auto", "1", "2", "1L0", "2L0"})
            add(std::string("damage:") + text, 0.1, [=, this] {
                computer_->kill();
                computer_->damage(text);
                computer_->start();
            });
    if (settings_.mayReturnToEarlier && !computer_->isDiskFull())
        add("earlier", 0.3, [this] { playEarlier(); });
    if (!settings_.hasCloud) return;
    if (settings_.mayLoseCloud && !computer_->isDiskFull()) addLossesOfCloud(actions);
    if (!computer_->isDriveHere()) return;
    const char* const other = computer_->name == "desktop" ? "laptop" : "desktop";
    add("close-switch", 0.6, [=, this] { restart(true, other); });
    add("kill-switch", 0.4, [=, this] { restart(false, other); });
    if (computer_->name != third) add("close-third", 0.2, [this] { restart(true, third); });
    if (!other_ || computer_->name != "desktop" || computer_->isDiskFull() || computer_->areTextsLate())
        return;
    for (std::size_t script = 0; script < std::size(scripts); ++script)
        add(std::string("other:") + scripts[script].name, 0.2, [=, this] {
            computer_->leaveMemory();
            if (!other_->play(script)) find("the other computer failed");
            computer_->takeMemory();
        });
}

void Sequence::addLossesOfCloud(Actions& actions) {
    using enum Computer::Drive;
    const auto add = [&](const std::string& name, double weight, std::function<void()> run) {
        actions.push_back({name, weight, std::move(run)});
    };
    const auto addStart = [&](const std::string& name, bool isOffline) {
        add("close-" + name, 0.4, [=, this] { computer_->startsOffline = isOffline, restart(true); });
        add("kill-" + name, 0.2, [=, this] { computer_->startsOffline = isOffline, restart(false); });
    };
    if (!computer_->isDriveHere()) return add("plug-in", 1, [this] { computer_->setDrive(Here); });
    if (computer_->areTextsLate()) return add("texts-come", 0.6, [this] { computer_->setTextsLate(false); });
    add("texts-late", 0.4, [this] { computer_->setTextsLate(true); });
    computer_->startsOffline ? addStart("online", false) : addStart("offline", true);
    add("unplug", 0.3, [this] { computer_->setDrive(Missing); });
    add("unplug-bare", 0.3, [this] { computer_->setDrive(Bare); });
    if (computer_->hasCloudCopy())
        add("cloud-back", 0.4, [this] { computer_->setCloudBack(); });
    else
        add("cloud-copy", 0.3, [this] { computer_->copyCloud(); });
    if (computer_->name == "desktop" && !std::filesystem::exists(folder_ / "laptop"))
        add("copy-home", 0.5, [this] {
            computer_->kill();
            copyAll(folder_ / "desktop", folder_ / "laptop");
            open("laptop");
        });
}

void Sequence::playEarlier() {
    const int bout = computer_->memory.countBout();
    computer_->kill();
    const State state = State::of(playEarlierVersion(folder_ / computer_->name, bout, computer_->beginRun()));
    computer_->start();
    if (!state.uid.empty()) computer_->memory.replace(state, computer_->name, computer_->action);
}

void Sequence::restart(bool isOrderly, const std::string& computer) {
    const State played = isOrderly && !computer_->isDiskFull() ? computer_->closeWindow() : State();
    computer_->kill();
    if (!computer_->isDriveHere()) computer_->setDrive(Computer::Drive::Here);
    if (!computer.empty() && computer_->areTextsLate()) computer_->setTextsLate(false);
    if (!computer.empty()) return open(computer);
    computer_->start();
    if (played.uid.empty() || settings_.hasCloud) return;  // the other computer may have played later
    const auto next = Computer::manager().getGameToContinue();
    const auto states = next ? computer_->statesIn(next->slot) : std::vector<State>();
    if (std::ranges::none_of(states, [&](const State& each) { return each.uid == played.uid; }))
        find("the start continues another company than " + played.name);
}

std::string Sequence::choose(double dice) {
    const Actions actions = possible();
    double rest = 0;
    for (const Action& action : actions) rest += action.weight;
    rest *= dice;
    for (const Action& action : actions)
        if ((rest -= action.weight) <= 0) return action.name;
    return actions.back().name;
}

bool Sequence::act(const std::string& word) try {
    if (word.starts_with("companies:")) {
        copyAll(folderWith(word.back() - '0'), folder_);
        return true;
    }
    const std::size_t haste = word.find('!');
    const Actions actions = possible();
    const auto action = std::ranges::find(actions, word.substr(0, haste), &Action::name);
    if (action == actions.end()) return false;
    computer_->action = action->name;
    if (settings_.isTraced) std::fprintf(stderr, "%s, at the %s\n", word.c_str(), computer_->name.c_str());
    action->run();
    if (haste != word.npos) {
        computer_->frames(std::stoi(word.substr(haste + 1)));
        return true;
    }
    computer_->settle();
    for (const std::string& loss : computer_->check()) find(loss);
    if (settings_.isTraced) std::fputs(computer_->report().c_str(), stderr);
    return true;
} catch (const engine::DriverError& problem) {
    if (std::string(problem.what()).starts_with("stuck")) find(problem.what());
    return false;
}

void Sequence::find(const std::string& finding) {
    findings_.push_back(finding + " (after " + computer_->action + ")");
}

}  // namespace elephant
