/*
 * Parses JSON text within a memory budget and gives typed access to its values, with errors that
 * name line, column and member. JsonDocument::Data holds the budget, the context that its readers
 * share, and the tree; the parser's stack, the tree and JsonReader::claim all draw on that one
 * budget. A JsonReader points to a value and to its parent reader. When a value does not fit, fail
 * climbs the parents for the member path and scans the source text from the root down for the
 * position.
 */
#include "engine/data/JsonReader.h"

#include <algorithm>
#include <boost/json/basic_parser_impl.hpp>
#include <boost/json/monotonic_resource.hpp>
#include <boost/json/value.hpp>
#include <boost/json/value_stack.hpp>
#include <charconv>
#include <cmath>

#include "engine/data/JsonPlace.h"
#include "engine/data/TimeText.h"

namespace engine {

namespace {

namespace bj = boost::json;

// The class stores a const void*, which keeps Boost.JSON out of its header. The cast is valid
// because readers are made from values of the tree.
const bj::value& node(const void* value) { return *static_cast<const bj::value*>(value); }

// Changes ASCII letters only and ignores the locale; the bytes of UTF-8 letters stay as they are.
char lower(char c) { return c >= 'A' && c <= 'Z' ? char(c + 'a' - 'A') : c; }
bool equalIgnoringCase(std::string_view a, std::string_view b) {
    return std::ranges::equal(a, b, {}, lower, lower);
}

[[noreturn]] void failAt(std::string_view text, std::size_t place, const std::string& message) {
    // At offset 0, as for the root value, the message goes out without a position.
    if (place == 0) throw JsonError(message);
    const std::string_view before = text.substr(0, place);
    const std::size_t line = 1 + std::ranges::count(before, '\n'),
                      column = place - (before.rfind('\n') + 1) + 1;
    throw JsonError("line " + std::to_string(line) + ", column " + std::to_string(column) + ": " + message);
}

class Budget final : public boost::container::pmr::memory_resource {
public:
    // A text of 1000000 bytes may use 16777216 + 10000000 bytes.
    explicit Budget(std::string_view text)
        : left_(JsonDocument::freeBytes + JsonDocument::bytesPerLetter * text.size()) {}
    void take(std::size_t bytes) {
        // Tested before subtracting, because left_ is unsigned and would wrap to a huge allowance.
        if (bytes > left_) throw JsonError("the text holds too much");
        left_ -= bytes;
    }

private:
    void* do_allocate(std::size_t bytes, std::size_t) override {
        // Counting comes first, so a refused request allocates nothing.
        take(bytes);
        return ::operator new(bytes);
    }
    void do_deallocate(void* memory, std::size_t bytes, std::size_t) override {
        // Memory that the parser's stack gives up while it grows can be spent again. What claim
        // counted does not come back.
        left_ += bytes;
        ::operator delete(memory);
    }
    bool do_is_equal(const memory_resource& other) const noexcept override { return this == &other; }

    std::size_t left_;
};

// Builds the document as the library's own parser does, except that fractions are read to the last bit.
struct Builder {
    static constexpr std::size_t max_object_size = bj::object::max_size();
    static constexpr std::size_t max_array_size = bj::array::max_size();
    static constexpr std::size_t max_key_size = bj::string::max_size();
    static constexpr std::size_t max_string_size = bj::string::max_size();
    using Error = boost::system::error_code&;
    using Text = bj::string_view;

    // This covers the stack's working memory; the finished values go to the storage that parse
    // sets with reset.
    explicit Builder(Budget& budget) : stack(&budget) {}

    bj::value_stack stack;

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
    // The text is parsed in one piece, so on_double gets the whole number and there is nothing to
    // collect here.
    bool on_number_part(Text, Error) { return true; }
    bool on_int64(std::int64_t i, Text, Error) { return stack.push_int64(i), true; }
    bool on_uint64(std::uint64_t i, Text, Error) { return stack.push_uint64(i), true; }
    bool on_double(double value, Text s, Error error) {
        // Replaces the parser's estimate by the nearest double. A number too small for double thus
        // keeps the estimate and is accepted, while one that became infinite is refused by the
        // next line.
        std::from_chars(s.data(), s.data() + s.size(), value);  // keeps the value when it is out of range
        if (std::isinf(value)) error = bj::error::exponent_overflow;
        return stack.push_double(value), !error;
    }
    bool on_bool(bool b, Error) { return stack.push_bool(b), true; }
    bool on_null(Error) { return stack.push_null(), true; }
    bool on_comment_part(Text, Error) { return true; }
    bool on_comment(Text, Error) { return true; }
};

bj::value parse(std::string_view text, const bj::storage_ptr& storage, Budget& budget) {
    bj::parse_options options;
    options.max_depth = JsonDocument::maxDepth;
    options.allow_invalid_utf8 = true;  // a player's odd name must not make a save unreadable
    bj::basic_parser<Builder> parser(options, budget);
    parser.handler().stack.reset(storage);
    boost::system::error_code error;
    // With false the text counts as complete, so one that breaks off is an error. end is where
    // parsing stopped, and also the position that the error names.
    const std::size_t end = parser.write_some(false, text.data(), text.size(), error);
    if (!error && end < text.size()) error = bj::error::extra_data;
    if (error) failAt(text, end, error.message());
    return parser.handler().stack.release();
}

}  // namespace

struct JsonReader::Context {
    std::string_view text;
    const Converters& converters;
    Budget& budget;
};

struct JsonDocument::Data {
    Data(std::string_view text, const Converters& converters)
        : budget(text),
          context{text, converters, budget},
          memory(firstBlock, &budget),
          root(parse(text, &memory, budget)) {}

    static constexpr std::size_t firstBlock = 1024;
    // The order matters: memory takes its blocks from budget and root lives in memory, so they are
    // built in this order and destroyed in reverse.
    Budget budget;
    JsonReader::Context context;
    bj::monotonic_resource memory;
    const bj::value root;
};

JsonDocument::JsonDocument(std::string_view text, const Converters& converters)
    : data_(std::make_unique<Data>(text, converters)) {}
JsonDocument::~JsonDocument() = default;
JsonReader JsonDocument::root() const { return {data_->context, &data_->root}; }

// The context is const, but its reference to the budget still lets the count change.
void JsonReader::claim(std::size_t bytes) const { context_.budget.take(bytes); }

const Converters& JsonReader::converters() const { return context_.converters; }

// What a converter throws about a value becomes an error with the value's place.
void JsonReader::convert(const Converters::Read& read, void* value) const {
    // A JsonError, as from a nested read, already names its place. It must be caught first, since
    // it is a std::exception too and fail would put a second position before its message.
    try {
        read(*this, value);
    } catch (const JsonError&) {
        throw;
    } catch (const std::exception& error) {
        fail(error.what());
    }
}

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

// The document keeps no source positions, so an error scans the text again to find its line.
std::size_t JsonReader::place() const {
    // The root counts as 0 even with white space before it, which the scan steps over.
    if (!parent_) return 0;
    const std::size_t parent = parent_->place();
    // Each level starts from the offset of its parent. A member is found by name instead of index,
    // because the tree keeps one entry for a repeated name and its indexes then differ from the
    // text.
    return parent_->isList() ? placeOfItem(context_.text, parent, index_)
                             : placeOfMember(context_.text, parent, parent_->key(index_));
}

void JsonReader::fail(const std::string& message) const {
    const std::string member = path();
    failAt(context_.text, place(), member.empty() ? message : member + ": " + message);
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
    // The child keeps a pointer to this reader, which path and place follow, so this reader must
    // live at least as long.
    return {context_, &value, this, index};
}

void JsonReader::readObject(std::span<const Member> members) const {
    std::size_t expected = 0;  // texts mostly follow the declared order
    for (std::size_t i = 0, size = objectSize(); i < size; ++i) {
        const std::string_view name = key(i);
        auto found = members.begin() + expected;
        // With members id, name, slot and a text in the order id, slot, name, the guess is right
        // for id; slot and name are searched, as the guesses are name and then the end.
        if (found == members.end() || found->name != name)
            found = std::ranges::find(members, name, &Member::name);
        if (found == members.end())
            found = std::ranges::find_if(members,
                                         [&](const Member& m) { return equalIgnoringCase(m.name, name); });
        if (found == members.end()) continue;
        expected = found - members.begin() + 1;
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
    boost::system::error_code error;
    // Fails when the value is not whole, so 3.0 passes and 3.5 does not. The limits then catch
    // what the member's type cannot hold, such as 300 for 8 bits.
    const std::int64_t number = value.to_number<std::int64_t>(error);
    if (error || number < min || number > max)
        fail("a whole number from " + std::to_string(min) + " to " + std::to_string(max) + " is expected");
    return number;
}

std::uint64_t JsonReader::unsignedInteger() const {
    const bj::value& value = node(value_);
    boost::system::error_code error;
    const std::uint64_t number = value.to_number<std::uint64_t>(error);
    // Also reached for texts and other values that are no number.
    if (error) fail("a whole number from 0 on is expected");
    return number;
}

double JsonReader::floating(double max) const {
    // Comes before the limit, which infinity would exceed.
    if (isText()) return notFinite();
    const bj::value& value = node(value_);
    if (!value.is_number()) fail("a number is expected");
    const double number = value.to_number<double>();
    // For a float member max is about 3.4e38, so 1e39 fails here and is not cast to a type that
    // cannot hold it.
    if (std::abs(number) > max) fail("the number is too large");
    return number;
}

double JsonReader::notFinite() const {
    constexpr double infinity = std::numeric_limits<double>::infinity();
    if (text() == "NaN") return std::numeric_limits<double>::quiet_NaN();
    if (text() == "Infinity") return infinity;
    if (text() == "-Infinity") return -infinity;
    // A number in quotes, such as "5", ends here as well.
    fail("a number is expected");
}

std::string_view JsonReader::text() const {
    const bj::string* value = node(value_).if_string();
    if (!value) fail("a text is expected");
    // The view points into the tree and is valid as long as the document.
    return {value->data(), value->size()};
}

std::int64_t JsonReader::time() const {
    std::int64_t nanoseconds = 0;
    // A value that is no text fails earlier, in text(), with that method's message.
    if (!parseTime(std::string(text()), nanoseconds)) fail("a date and time is expected");
    return nanoseconds;
}

}  // namespace engine
