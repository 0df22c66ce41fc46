#include "engine/services/Device.h"

#include <gtest/gtest.h>
#include <stdlib.h>

#include <chrono>
#include <filesystem>
#include <thread>

#include "engine/services/Files.h"
#include "play/TemporaryFolder.h"

namespace engine {
namespace {

// A program of the desktop's name notes what it was asked to open.
TEST(Device, OpensOnlyAddressesOfTheWeb) {
    TemporaryFolder folder;
    Files files(folder.path);
    files.write("xdg-open",
                "#!/bin/sh\nprintf '%s|' \"$@\" >> '" + (folder.path / "opened").string() + "'\n");
    std::filesystem::permissions(folder.path / "xdg-open", std::filesystem::perms::owner_all);
    const std::string path = getenv("PATH");
    setenv("PATH", (folder.path.string() + ":" + path).c_str(), 1);
    const Device device;
    for (const char* refused :
         {"file:///etc/passwd", "--help", "javascript:alert(1)", "https://a b", "", "/bin/sh"})
        EXPECT_FALSE(device.openAddress(refused)) << refused;
    std::string expected;
    for (const std::string address :
         {"https://example.org/?a=1&b=$(id);'\"", "mailto:someone@example.org?subject=Save%20game"}) {
        EXPECT_TRUE(device.openAddress(address));
        expected += address + "|";
        // The desktop's program runs on its own, so its answer comes when it comes.
        for (int wait = 0; wait < 500 && files.read("opened") != expected; ++wait)
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        EXPECT_EQ(files.read("opened"), expected);
    }
    setenv("PATH", path.c_str(), 1);
}

}  // namespace
}  // namespace engine
