#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "model/persistence/SaveVersions.h"
#include "model/persistence/SavedTexts.h"
#include "model/persistence/SettingsType.h"
#include "model/persistence/backends/ICloudDataStore.h"

namespace Quorvane::KVT {

// What each of the player's machines has saved, in a cloud that they share.
//
// A machine has a copy there: a folder with the texts that it has here, and a table that says whose states
// they are. No machine writes into another one's. A visit reads the tables, and then writes what differs in
// our own copy. So it can be repeated at any time, whatever became of the cloud meanwhile.
class CloudCopies {
public:
    using Callback = std::function<void()>;
    using ErrorCallback = std::function<void(const std::string& message)>;
    using TextCallback = std::function<void(const SavedTexts::Text& text)>;
    struct Visit {
        Callback read;       // the others' tables are known, or cannot be had
        ErrorCallback sent;  // our copy is complete; or why not
    };
    // What machines tell each other beside the saves.
    struct Progress {
        SettingsType settings;
        std::string language;  // such as "de"
        DeletedSaves deletedSaves;
    };
    struct Exchange {
        std::function<Progress()> tell;
        std::function<void(const Progress& theirs)> take;
    };

    CloudCopies(ICloudDataStore& cloud, DataStoreLocal& files, SavedTexts& texts, Exchange exchange)
        : cloud_(cloud), files_(files), texts_(texts), exchange_(std::move(exchange)) {}

    void visit(Visit visit);
    // As the last visit found them. A file sync may bring a machine's table before its texts: what could not
    // be read counts again once a visit has seen it.
    SaveVersions versions() const;
    void read(const SaveVersion& version, TextCallback take, ErrorCallback error);
    void noteDamage(const std::string& text);  // which was read from here and cannot be played
    // What all machines have under this name.
    void readEverywhere(const std::string& name, std::function<void(const ICloudDataStore::Texts&)> take);

    static constexpr const char* nameKey = "copy";  // of the file that names our copy, once there is one

private:
    struct Copy {
        std::string table;
        SavedTexts::Origins states;
        std::set<std::pair<std::string, std::string>> missing = {};  // names and uids of what has not arrived
    };

    void start();
    void tellWhatWasRead();
    void finish(const std::string& problem);

    bool isPlayable(const SaveOrigin& state) const;
    void lookForMissing();
    void takeTables(const ICloudDataStore::Texts& tables);
    void takeTable(Copy& copy, const std::string& text);
    void takeEarlierSaves(const ICloudDataStore::Texts& texts);
    void takeEarlierSave(const std::string& name, const std::string& text);
    void forgetIfGone(const std::string& name, const Callback& next);

    std::string ownName();
    Copy& own() { return copies_[ownName()]; }
    void beginCopy();
    void send();
    void sendNext();
    void sendTable();
    void lookForUnseen();

    ICloudDataStore& cloud_;
    DataStoreLocal& files_;
    SavedTexts& texts_;
    const Exchange exchange_;

    std::string ownName_;
    std::map<std::string, Copy> copies_;  // as last read, by machine
    std::string knownTable_;              // of our copy, as this run has left it
    std::vector<std::string> unseen_;     // texts that only the table of our copy tells of
    std::vector<SaveOrigin> unplayable_;  // found in this run
    std::vector<Visit> running_, waiting_;
    SavedTexts::Origins sending_;       // what our copy is to have
    std::vector<std::string> changed_;  // of these, what is still to be sent
};

}  // namespace Quorvane::KVT
