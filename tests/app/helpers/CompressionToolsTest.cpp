#include "app/helpers/CompressionTools.h"

#include <gtest/gtest.h>

#include "engine/services/Encoding.h"

namespace Quorvane::KVT::CompressionTools {
namespace {

TEST(CompressionTools, BringsEveryTextBack) {
    std::string longText;
    for (int i = 0; longText.size() < 100'000; ++i) longText += std::to_string(i * i);
    for (const std::string& text :
         {std::string(), std::string("Moon & Stars"), std::string("Grüße 🎮"), longText})
        EXPECT_EQ(DecompressAsString(CompressAsString(text)), text);
    EXPECT_EQ(engine::fromBase64(CompressAsString("")).substr(0, 4), std::string(4, '\0'));
}

// What the text claims of its length, not what it holds, decides.
TEST(CompressionTools, KeepsToTheWrittenLength) {
    const auto withLength = [](char length) {
        std::string bytes = engine::fromBase64(CompressAsString("abc"));
        bytes[0] = length;
        return engine::toBase64(bytes);
    };
    EXPECT_EQ(DecompressAsString(withLength(4)), "ab");
    EXPECT_EQ(DecompressAsString(withLength(8)), std::string("abc\0", 4));
}

TEST(CompressionTools, RefusesWhatItDidNotWrite) {
    const std::string whole = engine::fromBase64(CompressAsString("some text"));
    const std::string broken[] = {"no Base64",
                                  "",
                                  engine::toBase64("abc"),
                                  engine::toBase64(std::string("\1\0\0\x80", 4) + whole.substr(4)),
                                  engine::toBase64("\xFF\xFF\xFF\x7F" + whole.substr(4)),
                                  engine::toBase64(whole.substr(0, whole.size() - 12)),
                                  engine::toBase64(whole.substr(0, 4) + "no archive")};
    for (const std::string& text : broken) EXPECT_ANY_THROW(DecompressAsString(text)) << text;
}

}  // namespace
}  // namespace Quorvane::KVT::CompressionTools
