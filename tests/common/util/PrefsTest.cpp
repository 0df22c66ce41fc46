/*
 * Covers the text cipher, the character shift, the encrypted settings and the identifier of an
 * installation. The settings tests go through a real file in the fixture's folder, so they can
 * check both what the getters return and what a reader of the file would see.
 */
#include "common/util/CryptoTools.h"
#include "common/util/DeviceHelpers.h"
#include "common/util/EncryptedPrefs.h"
#include "engine/core/Engine.h"
#include "engine/services/Files.h"
#include "engine/services/Settings.h"
#include "support/HostTest.h"

namespace Quorvane::Common {
namespace {

TEST(CryptoToolsTest, TextsComeBackWithTheSamePassphrase) {
    EXPECT_EQ(CryptoTools::MD5(""), "d41d8cd98f00b204e9800998ecf8427e");
    // As another implementation of the same cipher writes it.
    EXPECT_EQ(CryptoTools::EncryptString("Ludmora", "key"), "DZK0xzyWGS4=");
    // The seven bytes of "Ludmora" were padded to eight, so lengths 0 and 8 are the edges where
    // the padding has to fill a whole block.
    for (const std::string message : {"", "12345678", "A longer text, and one with ümlauts"}) {
        const std::string secret = CryptoTools::EncryptString(message, "key");
        EXPECT_EQ(CryptoTools::DecryptString(secret, "key"), message);
    }
    EXPECT_THROW(CryptoTools::DecryptString(CryptoTools::EncryptString("text", "key"), "other"),
                 std::runtime_error);
}

TEST(CaesarTest, MovesCharactersByTheKey) {
    EXPECT_EQ(Caesar::Encrypt(u"abc", u""), u"abc");
    // The sum 255 + 1 = 256 wraps to 1, not to 0, while 1 - 1 in the next line does reach 0.
    EXPECT_EQ(Caesar::Encrypt(u"\u00FF", u"\1"), u"\1");
    EXPECT_EQ(Caesar::Decrypt(u"\1", u"\1"), std::u16string(1, u'\0'));
    const std::u16string text = u"longer than its key: ~!\u00E9";
    EXPECT_EQ(Caesar::Decrypt(Caesar::Encrypt(text, u"d41d"), u"d41d"), text);
}

struct EncryptedPrefsTest : HostTest {
    // Saves first, so that the text read from the disk includes the values just set.
    std::string file() {
        host.engine.services.get<engine::Settings>().save();
        return engine::Files(folder.path).read("settings.json").value();
    }
};

TEST_F(EncryptedPrefsTest, KeepValuesOfAllKindsOutOfSight) {
    EncryptedPrefs::SetInt("coins", 4242);
    EncryptedPrefs::SetFloat("speed", 0.1f);
    EncryptedPrefs::SetBool("sound", true);
    // Holds right-to-left letters, a character that takes two UTF-16 units and a control
    // character, each a likely loss in a conversion.
    EncryptedPrefs::SetString("name", "ليلى 🙂 \1");
    EXPECT_EQ(EncryptedPrefs::GetInt("coins", 0), 4242);
    EXPECT_EQ(EncryptedPrefs::GetFloat("speed", 0), 0.1f);
    EXPECT_TRUE(EncryptedPrefs::GetBool("sound", false));
    EXPECT_EQ(EncryptedPrefs::GetString("name"), "ليلى 🙂 \1");
    // A value of another kind is treated like a missing one: the default comes back.
    EXPECT_EQ(EncryptedPrefs::GetInt("name", 5), 5);
    EXPECT_EQ(EncryptedPrefs::GetString("missing"), std::nullopt);
    EXPECT_EQ(file().find("coins"), std::string::npos);
    EXPECT_EQ(file().find("4242"), std::string::npos);
}

TEST_F(EncryptedPrefsTest, AnInstallationKeepsItsName) {
    const std::string id = LocationController::GetLocationId();
    EXPECT_EQ(id.size(), 32u);
    // Overwritten after the first call, so the second answer cannot come from this file.
    engine::Files(folder.path).write("location.txt", "another");
    EXPECT_EQ(LocationController::GetLocationId(), id);
}

}  // namespace
}  // namespace Quorvane::Common
