#include "model/persistence/CloudCopies.h"

#include <fnmatch.h>
#include <gtest/gtest.h>

#include <deque>
#include <stdexcept>

#include "engine/core/Log.h"
#include "play/FullDisk.h"
#include "play/TemporaryFolder.h"
#include "support/StoreMachine.h"

namespace Quorvane::KVT {
namespace {

// Answers at once, or when it is told to, and can fail.
struct FakeCloud : ICloudDataStore {
    Texts files;
    int requests = 0, failing = 0;  // the number of one that fails
    int writes = 0;
    bool isSlow = false;
    std::deque<Callback> answers;

    void answer(const Callback& success, const ErrorCallback& error) {
        const bool fails = ++requests == failing;
        const auto finish = [=] { fails ? error("no answer") : success(); };
        isSlow ? answers.push_back(finish) : finish();
    }
    void answerAll() {
        for (; !answers.empty(); answers.pop_front()) Callback(answers.front())();
    }

    void Initialize(Callback, ErrorCallback) override {}
    void Disable() override {}
    void saveTextToFile(const std::string& key, const std::string& data, Callback callback,
                        ErrorCallback error) override {
        const auto write = [=, this] { files[key] = data, ++writes, callback(); };
        answer(write, error);
    }
    void readTextFromFile(const std::string& key, TextCallback callback, ErrorCallback error) override {
        answer([=, this] { callback(files[key]); }, error);
    }
    void readAll(const std::string& pattern, TextsCallback callback, ErrorCallback error) override {
        const auto read = [=, this] {
            Texts found = files;
            std::erase_if(found, [&](const auto& file) {
                return fnmatch(pattern.c_str(), file.first.c_str(), FNM_PATHNAME) != 0;
            });
            callback(found);
        };
        answer(read, error);
    }
};

std::string textOf(const std::string& uid, int day) {
    return R"({"company":{"uid":")" + uid + R"(","flags":{"lastSaves":{")" + uid + R"(":)" +
           std::to_string(day) + "}}}}";
}

struct Machine {
    Machine(ICloudDataStore& cloud, const std::filesystem::path& folder)
        : host(StoreMachine::options(folder, {})),
          copies(cloud, files, texts,
                 {[this] {
                      return CloudCopies::Progress{{}, "de", deleted};
                  },
                  [this](const auto& theirs) { taken = theirs; }}) {
        files.setValue("started", "");
        texts.readOrigins([](const std::string&) { return SaveGameData::Time(); });
    }
    void save(const std::string& name, const std::string& text) {
        texts.save(name, text, [](const std::string&) {});
    }
    std::string visit() {
        std::string result = "none";
        copies.visit({{}, [&](const std::string& problem) { result = problem; }});
        return result;
    }
    // What it could load from the others.
    std::string offers() {
        std::string all;
        for (const SaveVersion& version : copies.versions())
            copies.read(
                version,
                [&](const auto& text) { all += version.name + (text == textOf("A", 2) ? ": new " : ": "); },
                [&](const std::string&) { all += "lost "; });
        return all;
    }

    engine::Host host;
    DeletedSaves deleted;
    CloudCopies::Progress taken;
    DataStoreLocal files;
    SavedTexts texts{files, deleted};
    CloudCopies copies;
};

struct CloudCopiesTest : testing::Test {
    TemporaryFolder folder;
    FakeCloud cloud;
    engine::ReportCapture silence{[](auto, auto&) {}};
};

TEST_F(CloudCopiesTest, WhicheverRequestFailsTheNextVisitCompletesTheCopy) {
    bool hasFailed = true;
    for (int failing = 1; hasFailed; ++failing) {
        SCOPED_TRACE(failing);
        cloud.files.clear();
        const auto home = folder.path / std::to_string(failing);
        {
            Machine pc(cloud, home);
            pc.save("1L0", textOf("A", 1));
            pc.save("2L0", textOf("B", 1));
            pc.save("knowledge", "{}");
            EXPECT_EQ(pc.visit(), "");
            pc.save("1L0", textOf("A", 2));
            pc.save("3L0", textOf("C", 1));
            pc.deleted["B"]["B"] = 1;
            pc.texts.remove("2L0");
            cloud.requests = 0;
            cloud.failing = failing;
            hasFailed = !pc.visit().empty();
            cloud.failing = 0;
            if (failing % 2) pc.visit();  // else the program ends before that
        }
        Machine restarted(cloud, home);
        restarted.deleted["B"]["B"] = 1;
        EXPECT_EQ(restarted.visit(), "");
        Machine laptop(cloud, folder.path / ("laptop" + std::to_string(failing)));
        EXPECT_EQ(laptop.visit(), "");
        EXPECT_EQ(laptop.offers(), "1L0: new 3L0: ");
    }
}

TEST_F(CloudCopiesTest, EveryVisitIsAnsweredOnce) {
    Machine pc(cloud, folder.path / "pc");
    cloud.isSlow = true;
    std::string answers;
    const auto visit = [&](const std::string& name) {
        pc.copies.visit({[&answers, name] { answers += name + " reads "; },
                         [&answers, name](const std::string&) { answers += name + " ends "; }});
    };
    pc.copies.visit({[&] { visit("b"), throw std::runtime_error("a screen's mistake"); }, {}});
    visit("a");
    pc.save("1L0", textOf("A", 2));
    cloud.answerAll();
    EXPECT_EQ(answers, "a reads b reads a ends b ends ");
    cloud.isSlow = false;
    EXPECT_EQ(pc.visit(), "");
    EXPECT_EQ(pc.offers(), "1L0: new ");
}

TEST_F(CloudCopiesTest, SendsOnceWhatIsMissingThere) {
    {
        Machine pc(cloud, folder.path / "pc");
        pc.save("1L0", textOf("A", 2));
        EXPECT_EQ(pc.visit(), "");
        cloud.files.clear();
        EXPECT_EQ(pc.visit(), "") << "the folder was emptied";
        EXPECT_EQ(pc.offers(), "1L0: new ");
    }
    std::erase_if(cloud.files, [](const auto& file) { return file.first.ends_with("slot_1L0"); });
    Machine pc(cloud, folder.path / "pc");
    for (cloud.writes = 0; cloud.requests < 30;) EXPECT_EQ(pc.visit(), "");
    EXPECT_EQ(cloud.writes, 1);
    EXPECT_EQ(pc.offers(), "1L0: new ");
}

// With a slow drive each request may take a second.
TEST_F(CloudCopiesTest, NobodyWaitsWhileItLooksForItsOwnTexts) {
    {
        Machine pc(cloud, folder.path / "pc");
        for (const char* name : {"1L0", "2L0", "3L0"}) pc.save(name, textOf(name, 1));
        EXPECT_EQ(pc.visit(), "");
    }
    std::erase_if(cloud.files, [](const auto& file) { return file.first.ends_with("slot_2L0"); });
    Machine pc(cloud, folder.path / "pc");
    cloud.isSlow = true;
    cloud.requests = cloud.writes = 0;
    std::vector<int> answers;
    const auto note = [&] { answers.push_back(cloud.requests); };
    pc.copies.visit({[&] { note(), pc.copies.visit({note, {}}); }, {}});
    cloud.answerAll();
    EXPECT_EQ(answers, (std::vector{1, 2}));
    EXPECT_EQ(cloud.writes, 1) << "what was gone is there again";
}

// Clocks are compared with one another at each change, and scores with those that are known.
TEST_F(CloudCopiesTest, LeavesOutWhatWouldStopTheGame) {
    const auto list = [](int count, const std::string& key, const std::string& value) {
        std::string text;
        for (int i = 0; i < count; ++i) text += (i ? ",\"" : "{\"") + key + std::to_string(i) + "\":" + value;
        return text + "}";
    };
    const auto state = [&](int bouts) { return R"({"uid":"B","lastSaves":)" + list(bouts, "", "1") + "}"; };
    const struct {
        const char* what;
        std::string table;
        std::size_t states, deleted, scores;
    } cases[] = {
        {"a large one",
         R"("deletedSaves":{"A":)" + list(3000, "", "1") + R"(},"states":{"1L0":)" + state(3000) + "}", 1, 1,
         0},
        {"many states", R"("states":)" + list(1000, "1L0_", state(1)), 0, 0, 0},
        {"many saves that led to one", R"("states":{"1L0":)" + state(30000) + R"(,"2L0":)" + state(1) + "}",
         1, 0, 0},
        {"many deleted saves",
         R"("deletedSaves":{"A":)" + list(30000, "", "1") + R"(,"C":{"c":1}},"states":{"1L0":)" + state(1) +
             "}",
         1, 1, 0},
        {"many scores", R"("settings":{"highScore":)" + list(30000, "", R"({"score":1})") + "}", 0, 0, 0},
        {"some scores", R"("settings":{"highScore":)" + list(300, "", R"({"score":1})") + "}", 0, 0, 300},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.what);
        cloud.files = {{"other/general", R"({"language":"ar",)" + each.table + "}"}};
        Machine pc(cloud, folder.path / each.what);
        EXPECT_EQ(pc.visit(), "");
        EXPECT_EQ(pc.taken.language, "ar");
        EXPECT_EQ(pc.copies.versions().size(), each.states);
        EXPECT_EQ(pc.taken.deletedSaves.size(), each.deleted);
        EXPECT_EQ(pc.taken.settings.highScore.size(), each.scores);
    }
}

// A file sync may bring the table first.
TEST_F(CloudCopiesTest, OffersAPromisedTextOnlyOnceItIsThere) {
    Machine pc(cloud, folder.path / "pc"), laptop(cloud, folder.path / "laptop");
    pc.save("1L0", textOf("A", 2));
    pc.save("2L0", textOf("B", 1));
    EXPECT_EQ(pc.visit(), "");
    const auto file =
        std::ranges::find_if(cloud.files, [](const auto& each) { return each.first.ends_with("1L0"); });
    for (const std::string& early : {std::string(), textOf("A", 2).substr(0, 30), textOf("A", 1)}) {
        SCOPED_TRACE(early);
        file->second = early;
        EXPECT_EQ(laptop.visit(), "");
        EXPECT_EQ(laptop.offers(), "lost 2L0: ");
        EXPECT_EQ(laptop.visit(), "");
        EXPECT_EQ(laptop.offers(), "2L0: ");
        file->second = textOf("A", 2);
        EXPECT_EQ(laptop.visit(), "");
        EXPECT_EQ(laptop.offers(), "1L0: new 2L0: ");
    }
    file->second.clear();
    EXPECT_EQ(laptop.offers(), "lost 2L0: ");
    pc.deleted["A"]["A"] = 2;
    pc.save("1L0", textOf("C", 1));
    EXPECT_EQ(pc.visit(), "");
    EXPECT_EQ(laptop.visit(), "");
    EXPECT_EQ(laptop.offers(), "1L0: 2L0: ") << "another company has its place";
}

TEST_F(CloudCopiesTest, LeavesNoCopyThatItCannotFindAgain) {
    Machine pc(cloud, folder.path / "pc");
    const FullDisk full;
    EXPECT_NE(pc.visit(), "");
    EXPECT_TRUE(cloud.files.empty());
}

TEST_F(CloudCopiesTest, BeginsNoOtherCopyWhileItsTableCannotBeRead) {
    Machine pc(cloud, folder.path / "pc");
    EXPECT_EQ(pc.visit(), "");
    for (int day = 1; day < 4; ++day) {
        cloud.files.begin()->second.clear();
        EXPECT_EQ(pc.visit(), "");
        pc.save("1L0", textOf("A", day));
        EXPECT_EQ(pc.visit(), "");
        EXPECT_EQ(cloud.files.size(), 2u);
    }
}

TEST_F(CloudCopiesTest, BeginsAnotherCopyWhenItsNameIsDamaged) {
    engine::Files(folder.path / "pc").write("local_copy.txt", "1466cf09-\x01?");
    Machine pc(cloud, folder.path / "pc");
    EXPECT_EQ(pc.visit(), "");
    EXPECT_EQ(cloud.files.begin()->first, *pc.files.getValue(CloudCopies::nameKey) + "/general");
    EXPECT_TRUE(DataStoreLocal::isKey(*pc.files.getValue(CloudCopies::nameKey)));
}

TEST_F(CloudCopiesTest, KeepsWhatThisMachineHasLostThoughTheDiskIsFull) {
    {
        Machine pc(cloud, folder.path / "pc");
        pc.save("1L0", textOf("A", 2));
        EXPECT_EQ(pc.visit(), "");
    }
    std::filesystem::remove(folder.path / "pc" / "local_slot_1L0.txt");
    Machine pc(cloud, folder.path / "pc");
    const FullDisk full;
    EXPECT_NE(pc.visit(), "");
    EXPECT_EQ(pc.offers(), "1L0: new ");
}

TEST_F(CloudCopiesTest, KeepsWhatIsDamagedOnThisMachine) {
    Machine pc(cloud, folder.path / "pc");
    pc.save("1L0", textOf("A", 2));
    EXPECT_EQ(pc.visit(), "");
    EXPECT_TRUE(pc.texts.noteDamage(textOf("A", 2)));
    EXPECT_EQ(pc.visit(), "");
    EXPECT_EQ(pc.offers(), "1L0: new ");
    EXPECT_EQ(cloud.files.size(), 2u) << "and needs no other copy for it";
}

TEST_F(CloudCopiesTest, TakesDeletedCompaniesOutOfTheCopy) {
    Machine pc(cloud, folder.path / "pc");
    pc.save("1L0", textOf("A", 2));
    pc.save("1L1", textOf("A", 1));
    pc.save("2L0", textOf("B", 1));
    EXPECT_EQ(pc.visit(), "");
    pc.deleted = {{"A", {{"A", 1}}}, {"B", {{"B", 1}}}};  // by another machine, before the second day
    EXPECT_EQ(pc.visit(), "");
    EXPECT_EQ(pc.offers(), "1L0: new 1L1: ") << "the company that was played on can still start over";
    EXPECT_TRUE(pc.texts.has("2L0")) << "though nobody sees it";
}

}  // namespace
}  // namespace Quorvane::KVT
