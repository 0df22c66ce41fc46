#include "engine/services/Compression.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/services/Encoding.h"

namespace engine {
namespace {

TEST(Zip, KeepsOrderAndContents) {
    const std::string archive =
        writeZip({{"saveHeader", "{}"}, {"L1", ""}, {"saveFile", std::string("a\0b", 3)}});
    const auto entries = readZip(archive);
    ASSERT_EQ(entries.size(), 3u);
    EXPECT_EQ(entries[0].name, "saveHeader");
    EXPECT_EQ(entries[1].name, "L1");
    EXPECT_EQ(entries[1].data, "");
    EXPECT_EQ(entries[2].data, std::string("a\0b", 3));
}

TEST(Zip, RefusesWhatExceedsItsLimitsOrIsDamaged) {
    const std::string zeros = writeZip({{"bomb", std::string(10'000'000, '\0')}});
    const std::string three = writeZip({{"a", "123"}, {"b", "456"}, {"c", "789"}});
    EXPECT_LT(zeros.size(), 20'000u);
    EXPECT_THROW(readZip(zeros), std::runtime_error);
    EXPECT_THROW(readZip(three, {.entries = 2}), std::runtime_error);
    EXPECT_THROW(readZip(three, {.bytes = 8}), std::runtime_error);
    EXPECT_EQ(readZip(three, {.entries = 3, .bytes = 9}).size(), 3u);

    EXPECT_THROW(readZip("no archive"), std::runtime_error);
    EXPECT_THROW(readZip(three.substr(0, three.size() / 2)), std::runtime_error);
    std::string changed = three;
    changed[three.find("456")] = '5';
    EXPECT_THROW(readZip(changed), std::runtime_error);
}

// The archive's table says 3 bytes where 10 million follow.
TEST(Zip, RefusesAnEntryLargerThanItClaims) {
    const std::string name = "a-name-that-is-found";
    std::string archive = writeZip({{name, std::string(10'000'000, '\0')}});
    const std::size_t inTable = archive.rfind(name) - 46;
    for (const std::size_t sizeField : {archive.find(name) - 30 + 22, inTable + 24})
        archive.replace(sizeField, 4, std::string("\3\0\0\0", 4));
    EXPECT_THROW(readZip(archive), std::runtime_error);
}

TEST(Gzip, BringsBackWhatItPackedWithinTheLimit) {
    std::string text;
    for (int i = 0; i < 20'000; ++i) text += std::to_string(i);
    const std::string packed = gzip(text);
    EXPECT_EQ(gunzip(packed), text);
    EXPECT_EQ(gunzip(gzip("")), "");
    EXPECT_THROW(gunzip(packed, text.size() - 1), std::runtime_error);
    EXPECT_THROW(gunzip(packed.substr(0, packed.size() - 9)), std::runtime_error);
    EXPECT_THROW(gunzip("no gzip"), std::runtime_error);
}

TEST(Encoding, WritesAndReadsBase64) {
    const std::pair<std::string, std::string> cases[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {std::string("\0\xFF\xFE", 3), "AP/+"}};
    for (const auto& [bytes, text] : cases) {
        EXPECT_EQ(toBase64(bytes), text);
        EXPECT_EQ(fromBase64(text), bytes);
    }
    for (const char* wrong : {"Zg=", "Zg", "Z===", "Zg==Zg==", "Zm9v\n", "Zm-v", " Zm9v   "})
        EXPECT_THROW(fromBase64(wrong), std::invalid_argument) << wrong;
}

TEST(Encoding, HidesWhatAWebAddressWouldMisread) {
    EXPECT_EQ(percentEncoded("a-b c&d=\n\xC3\xA9"), "a-b%20c%26d%3D%0A%C3%A9");
}

TEST(Encoding, WritesAndReadsUtf16) {
    EXPECT_EQ(toUtf16("aé🎮"), std::string("a\0\xE9\0\x3C\xD8\xAE\xDF", 8));
    EXPECT_EQ(fromUtf16(toUtf16("aé🎮")), "aé🎮");
}

}  // namespace
}  // namespace engine
