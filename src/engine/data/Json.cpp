/*
 * Parses JSON text into a Boost.JSON tree, gives typed access to its values, and builds JSON text
 * piece by piece. A JsonDocument owns the tree; a JsonReader is a light view of one value with a
 * pointer to its parent reader, from which an error derives the path to the bad value. The writer
 * appends to text_: open and close frame an object or list, and key or element comes before each
 * value inside. It decides about commas and line breaks from the last character written.
 */
#include "engine/data/Json.h"

#include <algorithm>
#include <boost/json/basic_parser_impl.hpp>
#include <boost/json/monotonic_resource.hpp>
#include <boost/json/value.hpp>
#include <boost/json/value_stack.hpp>
#include <charconv>
#include <cmath>
#include <ctime>

namespace engine {

namespace {

namespace bj = boost::json;

// Shared by parser and writer, so a text that the writer completes is never too deep to be read
// back.
constexpr int maxDepth = 100;

const bj::value& node(const void* value) { return *static_cast<const bj::value*>(value); }

char lower(char c) { return c >= 'A' && c <= 'Z' ? char(c + 'a' - 'A') : c; }
bool equalIgnoringCase(std::string_view a, std::string_view b) {
    return std::ranges::equal(a, b, {}, lower, lower);
}

// Builds the document as the library's own parser does, except that fractions are read to the last bit.
struct Builder {
    static constexpr std::size_t max_object_size = bj::object::max_size();
    static constexpr std::size_t max_array_size = bj::array::max_size();
    static constexpr std::size_t max_key_size = bj::string::max_size();
    static constexpr std::size_t max_string_size = bj::string::max_size();
    using Error = bj::error_code&;
    using Text = bj::string_view;

    // Finished values wait here until their list or object ends. For [1,2] two integers are
    // pushed, then on_array_end with n = 2 replaces them by one list.
    bj::value_stack stack;
    // Collects the digits of a number that arrives in parts. The handlers that complete a number
    // clear it, or the next one would start with old digits.
    std::string number;

    bool on_document_begin(Error) { return true; }
    bool on_document_end(Error) { return true; }
    bool on_object_begin(Error) { return true; }
    bool on_object_end(std::size_t n, Error) { return stack.push_object(n), true; }
    bool on_array_begin(Error) { return true; }
    bool on_array_end(std::size_t n, Error) { return stack.push_array(n), true; }
    bool on_key_part(Text s, std::size_t, Error) { return stack.push_chars(s), true; }
    bool on_key(Text s, std::size_t, Error) { return stack.push_key(s), true; }
    bool on_string_part(Text s, std::size_t, Error) { return stack.push_chars(s), true; }
    bool on_string(Text s, std::size_t, Error) { return stack.push_string(s), true; }
    bool on_number_part(Text s, Error) { return number += s, true; }
    bool on_int64(std::int64_t i, Text, Error) { return number.clear(), stack.push_int64(i), true; }
    bool on_uint64(std::uint64_t i, Text, Error) { return number.clear(), stack.push_uint64(i), true; }
    bool on_double(double, Text s, Error error) {
        // The parser's own double may be off in the last bit, so it is ignored. from_chars rounds
        // the complete digits correctly, and a number that double cannot hold ends the parse.
        number += s;
        double exact = 0;
        if (std::from_chars(number.data(), number.data() + number.size(), exact).ec != std::errc{})
            error = bj::error::exponent_overflow;
        number.clear();
        return stack.push_double(exact), !error;
    }
    bool on_bool(bool b, Error) { return stack.push_bool(b), true; }
    bool on_null(Error) { return stack.push_null(), true; }
    bool on_comment_part(Text, Error) { return true; }
    bool on_comment(Text, Error) { return true; }
};

bj::value parse(std::string_view text, const bj::storage_ptr& storage) {
    bj::parse_options options;
    options.max_depth = maxDepth;
    options.allow_invalid_utf8 = true;  // a player's odd name must not make a save unreadable
    bj::basic_parser<Builder> parser(options);
    parser.handler().stack.reset(storage);
    bj::error_code error;
    // The false says that no more text follows, so a text that breaks off is an error. end counts
    // the characters consumed: "1 2" parses without error but stops before the 2, which the next
    // line reports.
    const std::size_t end = parser.write_some(false, text.data(), text.size(), error);
    if (!error && end < text.size()) error = bj::error::extra_data;
    if (error) throw JsonError("character " + std::to_string(end) + ": " + error.message());
    return parser.handler().stack.release();
}

}  // namespace

struct JsonReader::Context {
    std::string_view text;
    const Converters* converters;
};

struct JsonDocument::Data {
    Data(std::string_view text, const Converters* converters)
        : context{text, converters}, root(parse(text, &memory)) {}

    JsonReader::Context context;
    // Must stand before root, which is built in this memory by the constructor and has to be
    // destroyed while the memory still exists.
    bj::monotonic_resource memory;
    const bj::value root;
};

JsonDocument::JsonDocument(std::string_view text, const Converters* converters)
    : data_(std::make_unique<Data>(text, converters)) {}
JsonDocument::~JsonDocument() = default;
JsonReader JsonDocument::root() const { return {data_->context, &data_->root}; }

// --- Writing

void JsonWriter::breakLine() {
    if (layout_ == Layout::Compact) return;
    text_ += '\n';
    text_.append(std::size_t(depth_) * 4, ' ');
}

void JsonWriter::open(char bracket) {
    // A record that reaches itself through pointers would recurse without end; the 101st open
    // bracket stops it.
    if (++depth_ > maxDepth) throw JsonError("a record is nested too deeply, or holds itself");
    text_ += bracket;
}

void JsonWriter::close(char bracket) {
    --depth_;
    // An empty list or object stays [] or {} without a line break. A text that ends in a bracket
    // is not mistaken for one, as its closing quote comes last.
    if (text_.back() != (bracket == '}' ? '{' : '[')) breakLine();
    text_ += bracket;
}

void JsonWriter::separate(char bracket) {
    // An opening bracket as the last character means that this is the first item, which takes no
    // comma. The line break must come after this test, because the indented layout puts white
    // space behind the bracket.
    if (text_.back() != bracket) text_ += ',';
    breakLine();
}

void JsonWriter::key(std::string_view name) {
    separate('{');
    text(name);
    text_ += layout_ == Layout::Compact ? ":" : ": ";
}

void JsonWriter::element() { separate('['); }

void JsonWriter::integer(std::int64_t value) {
    char digits[24];
    text_.append(digits, std::to_chars(digits, std::end(digits), value).ptr);
}

void JsonWriter::unsignedInteger(std::uint64_t value) {
    char digits[24];
    text_.append(digits, std::to_chars(digits, std::end(digits), value).ptr);
}

template <class T>
void JsonWriter::floating(T value) {
    // JSON has no such numbers, so they become texts, which JsonReader::floating turns back.
    if (std::isnan(value)) return text("NaN");
    if (std::isinf(value)) return text(value > 0 ? "Infinity" : "-Infinity");
    const T size = std::abs(value);
    // Plain digits from 0.00001 to just below 10^15, otherwise an exponent: 0.5 stays 0.5, 1e20
    // becomes 1e+20. This keeps the result well within 40 characters.
    const bool plain = size == 0 || (size >= T(1e-5) && size < T(1e15));
    char digits[40];
    // Without a precision, to_chars gives the shortest digits that read back as the same T. So T
    // must stay float for floats: 0.1f gives 0.1, but as a double it would give
    // 0.10000000149011612.
    char* end = std::to_chars(digits, std::end(digits), value,
                              plain ? std::chars_format::fixed : std::chars_format::scientific)
                    .ptr;
    text_.append(digits, end);
    // A whole number keeps a fraction, 3 as 3.0, and so is parsed as a double again.
    if (plain && std::find(digits, end, '.') == end) text_ += ".0";
}
template void JsonWriter::floating(float);
template void JsonWriter::floating(double);

void JsonWriter::text(std::string_view value) {
    text_ += '"';
    // Everything before done is already written. Runs of ordinary characters are appended in one
    // piece, when an escape is needed or the text ends.
    std::size_t done = 0;
    for (std::size_t i = 0; i < value.size(); ++i) {
        // Unsigned, so that the bytes of UTF-8 letters, 128 and up, compare above the space and
        // are copied as they are.
        const unsigned char c = value[i];
        if (c >= ' ' && c != '"' && c != '\\') continue;
        text_.append(value, done, i - done);
        done = i + 1;
        static constexpr std::string_view plain = "\"\\\n\r\t\b\f", letters = "\"\\nrtbf",
                                          hex = "0123456789abcdef";
        if (const std::size_t escape = plain.find(char(c)); escape != plain.npos)
            text_ += {'\\', letters[escape]};
        else
            text_ += {'\\', 'u', '0', '0', hex[c >> 4], hex[c & 15]};
    }
    text_.append(value, done);
    text_ += '"';
}

// "2031-05-04T09:08:07.25+02:00", in steps of 100 nanoseconds.
void JsonWriter::time(std::int64_t nanoseconds) {
    constexpr std::int64_t second = 1'000'000'000;
    // Rounds down before 1970 too: -1 gives the fraction 999999999 and the second -1, where a
    // plain remainder would be negative.
    std::int64_t fraction = (nanoseconds % second + second) % second;
    const std::time_t seconds = (nanoseconds - fraction) / second;
    std::tm local{};
    localtime_r(&seconds, &local);
    char buffer[64];
    std::size_t size = std::strftime(buffer, sizeof buffer, "%Y-%m-%dT%H:%M:%S", &local);
    fraction /= 100;
    // 250000000 nanoseconds are now 2500000 steps, printed as .2500000 and cut to .25. A zero
    // fraction must skip this, since the loop relies on a digit other than 0 to stop it before the
    // point.
    if (fraction) {
        size += std::snprintf(buffer + size, sizeof buffer - size, ".%07d", int(fraction));
        while (buffer[size - 1] == '0') --size;
    }
    // The sign is written separately, so this must be positive: an offset of -12600 seconds gives
    // 210 minutes and the text -03:30.
    const long minutes = std::abs(local.tm_gmtoff) / 60;
    size += std::snprintf(buffer + size, sizeof buffer - size, "%c%02ld:%02ld",
                          local.tm_gmtoff < 0 ? '-' : '+', minutes / 60, minutes % 60);
    text({buffer, size});
}

// --- Reading

const Converters* JsonReader::converters() const { return context_.converters; }
bool JsonReader::isNull() const { return node(value_).is_null(); }
bool JsonReader::isText() const { return node(value_).is_string(); }
bool JsonReader::isList() const { return node(value_).is_array(); }
bool JsonReader::isObject() const { return node(value_).is_object(); }

std::string JsonReader::path() const {
    if (!parent_) return "";
    const std::string parent = parent_->path();
    if (parent_->isList()) return parent + "[" + std::to_string(index_) + "]";
    return (parent.empty() ? "" : parent + ".") + std::string(parent_->key(index_));
}

void JsonReader::fail(const std::string& message) const {
    const std::string place = path();
    throw JsonError(place.empty() ? message : place + ": " + message);
}

std::size_t JsonReader::listSize() const {
    if (!isList()) fail("a list is expected");
    return node(value_).get_array().size();
}

std::size_t JsonReader::objectSize() const {
    if (!isObject()) fail("an object is expected");
    return node(value_).get_object().size();
}

std::string_view JsonReader::key(std::size_t index) const {
    const bj::string_view name = node(value_).get_object().begin()[index].key();
    return {name.data(), name.size()};
}

JsonReader JsonReader::child(std::size_t index) const {
    const bj::value& parent = node(value_);
    const bj::value& value =
        parent.is_array() ? parent.get_array()[index] : parent.get_object().begin()[index].value();
    // The child points to this reader for its path and must not outlive it.
    return {context_, &value, this, index};
}

void JsonReader::readObject(std::span<const Member> members) const {
    std::size_t expected = 0;  // texts mostly follow the declared order
    for (std::size_t i = 0, size = objectSize(); i < size; ++i) {
        const std::string_view name = key(i);
        // Starts at the member after the last match, so a text in declared order needs no search.
        // The index can equal the number of members, hence the test for the end before the name is
        // looked at.
        auto found = members.begin() + expected;
        if (found == members.end() || found->name != name)
            found = std::ranges::find(members, name, &Member::name);
        // Case is ignored only after all exact comparisons failed, so members that differ just in
        // case stay distinct.
        if (found == members.end())
            found = std::ranges::find_if(members,
                                         [&](const Member& m) { return equalIgnoringCase(m.name, name); });
        if (found == members.end()) continue;
        expected = found - members.begin() + 1;
        // A read-only member is recognised and moves expected on, but its value is skipped.
        if (found->read) found->read(child(i), found->value);
    }
}

bool JsonReader::boolean() const {
    if (const bool* value = node(value_).if_bool()) return *value;
    fail("true or false is expected");
}

std::int64_t JsonReader::integer(std::int64_t min, std::int64_t max) const {
    const bj::value& value = node(value_);
    if (!value.is_number()) fail("a number is expected");
    bj::error_code error;
    // The conversion must be exact: 3.0 is read as 3, while 3.5 and 1e30 set the error.
    const std::int64_t number = value.to_number<std::int64_t>(error);
    if (error || number < min || number > max)
        fail("a whole number from " + std::to_string(min) + " to " + std::to_string(max) + " is expected");
    return number;
}

std::uint64_t JsonReader::unsignedInteger() const {
    const bj::value& value = node(value_);
    bj::error_code error;
    const std::uint64_t number = value.to_number<std::uint64_t>(error);
    if (error) fail("a whole number from 0 on is expected");
    return number;
}

double JsonReader::floating() const {
    const bj::value& value = node(value_);
    if (const double* number = value.if_double()) return *number;
    // A 3 without a fraction is held as an integer, so both integer types are accepted too. Above
    // 2^53 the result may be rounded.
    if (const std::int64_t* number = value.if_int64()) return double(*number);
    if (const std::uint64_t* number = value.if_uint64()) return double(*number);
    if (value.is_string()) {
        if (value.get_string() == "NaN") return std::numeric_limits<double>::quiet_NaN();
        if (value.get_string() == "Infinity") return std::numeric_limits<double>::infinity();
        if (value.get_string() == "-Infinity") return -std::numeric_limits<double>::infinity();
    }
    fail("a number is expected");
}

std::string_view JsonReader::text() const {
    const bj::string* value = node(value_).if_string();
    if (!value) fail("a text is expected");
    return {value->data(), value->size()};
}

std::int64_t JsonReader::time() const {
    const std::string value(text());
    std::tm date{};
    const char* rest = strptime(value.c_str(), "%Y-%m-%dT%H:%M:%S", &date);
    if (!rest) fail("a date and time is expected");
    std::int64_t fraction = 0;
    // unit is the worth of the current digit: .25 gives 2 * 100000000 + 5 * 10000000. After nine
    // digits it is 0, so further digits are passed over without effect.
    if (*rest == '.')
        for (std::int64_t unit = 100'000'000; *++rest >= '0' && *rest <= '9'; unit /= 10)
            fraction += unit * (*rest - '0');
    int hours = 0, minutes = 0;
    std::time_t seconds = 0;
    if (!*rest) {
        // Without a zone the time is local, and -1 lets mktime find out whether summer time
        // applied.
        date.tm_isdst = -1;
        seconds = mktime(&date);
    } else {
        seconds = timegm(&date);
        // The fields were taken as UTC and are now moved by the offset: 09:08:07+02:00 loses 7200
        // seconds and becomes 07:08:07 UTC.
        if (std::sscanf(rest + 1, "%2d:%2d", &hours, &minutes) == 2)
            seconds -= (*rest == '-' ? -60 : 60) * (hours * 60 + minutes);
        else if (std::string_view(rest) != "Z")
            fail("a date and time is expected");
    }
    // The fraction counts forward before 1970 as well, matching the rounding down in
    // JsonWriter::time.
    return std::int64_t(seconds) * 1'000'000'000 + fraction;
}

}  // namespace engine
