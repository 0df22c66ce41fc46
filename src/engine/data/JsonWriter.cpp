/*
 * Builds JSON text in one growing character buffer, on behalf of the templates that walk a value.
 * Characters go in by way of room, which makes space but leaves size_ alone, and then an advance
 * of size_; put does both. Whether a comma or a line break is due is read off the last character
 * written, so no flag has to be kept for it. Numbers are formatted in place, and strings are
 * copied in runs between the characters that need escapes.
 */
#include "engine/data/JsonWriter.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstring>

#include "engine/data/JsonReader.h"
#include "engine/data/TimeText.h"

namespace engine {

namespace {

// Unsigned, so that the bytes of UTF-8 text from 128 up do not count as less than a space and pass
// unchanged.
bool needsEscape(unsigned char c) { return (c < ' ') | (c == '"') | (c == '\\'); }

}  // namespace

// A long text gets room for some more words, since it would have to be copied to append them.
std::string JsonWriter::take() {
    std::string text;
    text.reserve(size_ + size_ / 100);
    text.append(text_.get(), size_);
    return text;
}

char* JsonWriter::room(std::size_t size) {
    if (capacity_ < size_ + size) [[unlikely]] {
        capacity_ = capacity_ * 2 + size + 1024;
        char* const longer = static_cast<char*>(std::realloc(text_.get(), capacity_));
        if (!longer) throw std::bad_alloc();
        // After a successful realloc the old block is gone, so it must be let go before the reset,
        // which would free it again. After a failed one text_ still owns it.
        static_cast<void>(text_.release());
        text_.reset(longer);
    }
    return text_.get() + size_;
}

void JsonWriter::put(std::string_view text) {
    std::memcpy(room(text.size()), text.data(), text.size());
    size_ += text.size();
}

void JsonWriter::breakLine() {
    if (layout_ == Layout::Compact) return;
    put("\n");
    for (int i = 0; i < depth_; ++i) put("    ");
}

void JsonWriter::open(char bracket) {
    // Pointers can lead back to a record that is still being written; this limit ends such a walk.
    if (++depth_ > JsonDocument::maxDepth) throw JsonError("a record is nested too deeply, or holds itself");
    put({&bracket, 1});
}

void JsonWriter::close(char bracket) {
    // Lowered first, so that the closing bracket is indented like the line that opened it. An
    // empty record or list stays on one line, as {} or [].
    --depth_;
    if (text_.get()[size_ - 1] != (bracket == '}' ? '{' : '[')) breakLine();
    put({&bracket, 1});
}

void JsonWriter::separate(char bracket) {
    if (text_.get()[size_ - 1] != bracket) put(",");
    breakLine();
}

void JsonWriter::key(std::string_view name) {
    separate('{');
    text(name);
    put(layout_ == Layout::Compact ? ":" : ": ");
}

// Names of members need no escapes.
void JsonWriter::memberKey(std::string_view name) {
    if (layout_ != Layout::Compact) return key(name);
    // Four more for a comma, two quotes and a colon: "id" takes at most 6 characters.
    char* at = room(name.size() + 4);
    const char* start = at;
    if (at[-1] != '{') *at++ = ',';
    *at++ = '"';
    at = std::copy(name.begin(), name.end(), at);
    *at++ = '"';
    *at++ = ':';
    size_ += at - start;
}

void JsonWriter::integer(std::int64_t value) {
    char* digits = room(24);
    size_ += std::to_chars(digits, digits + 24, value).ptr - digits;
}

void JsonWriter::unsignedInteger(std::uint64_t value) {
    char* digits = room(24);
    size_ += std::to_chars(digits, digits + 24, value).ptr - digits;
}

template <class T>
void JsonWriter::floating(T value) {
    if (std::isnan(value)) return text("NaN");
    if (std::isinf(value)) return text(value > 0 ? "Infinity" : "-Infinity");
    // The branch for whole numbers would write it as 0.0 and lose the sign.
    if (value == 0 && std::signbit(value)) return put("-0.0");
    const T size = std::abs(value);
    // The size is tested before the cast, which is undefined for numbers beyond the integer's
    // range. A double of 3 becomes 3.0.
    if (size < T(1e15) && value == T(std::int64_t(value))) {
        integer(std::int64_t(value));
        return put(".0");
    }
    const auto format =
        size < T(1e-5) || size >= T(1e15) ? std::chars_format::scientific : std::chars_format::fixed;
    char* digits = room(40);
    size_ += std::to_chars(digits, digits + 40, value, format).ptr - digits;
}
template void JsonWriter::floating(float);
template void JsonWriter::floating(double);

void JsonWriter::text(std::string_view value) {
    put("\"");
    while (true) {
        const auto special = std::ranges::find_if(value, needsEscape);
        put({value.begin(), special});
        if (special == value.end()) break;
        escape(*special);
        value = {special + 1, value.end()};
    }
    put("\"");
}

void JsonWriter::escape(unsigned char c) {
    static constexpr std::string_view known = "\"\\\n\r\t\b\f", letters = "\"\\nrtbf",
                                      hex = "0123456789abcdef";
    // The two strings run in parallel: a line feed is at index 2 in one, its letter n at index 2
    // in the other. Other control characters get two hex digits, so 31 ends in 1f, from 31 >> 4 =
    // 1 and 31 & 15 = 15.
    if (const std::size_t i = known.find(char(c)); i != known.npos)
        put(std::string{'\\', letters[i]});
    else
        put(std::string{'\\', 'u', '0', '0', hex[c >> 4], hex[c & 15]});
}

void JsonWriter::time(std::int64_t nanoseconds) { text(timeText(nanoseconds)); }

}  // namespace engine
