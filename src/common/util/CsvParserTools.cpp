/*
 * Splits semicolon-separated text with a state machine that is fed one character at a time.
 * GetRows finds the line ends and reports them through endLine, passes other characters to read,
 * and takes the rows from finish at the end. GetCsvAsDictionary merges all these rows into one
 * map.
 */
#include "common/util/CsvParserTools.h"

#include <algorithm>
#include <boost/algorithm/string/replace.hpp>

namespace Quorvane::Common::CsvParserTools {
namespace {

constexpr char separator = ';', quote = '"';
// Further fields of a row are still parsed, but dropped.
constexpr std::size_t mostFields = 1000;

class Reader {
public:
    void read(char character) {
        if (character == quote) return readQuote();
        if (character == separator && state_ != State::Quoted) return endField();
        field_ += character;
        if (state_ == State::RowStart || state_ == State::FieldStart) state_ = State::Plain;
        if (state_ == State::AfterQuote) state_ = State::Quoted;
    }
    void endLine() {
        // Within quotes a line break belongs to the field and is stored as \r\n, whichever kind
        // the text had.
        if (state_ == State::Quoted) {
            field_ += "\r\n";
            return;
        }
        // A blank line gives a row without fields, whereas "a;" gives two fields, the second one
        // empty.
        if (state_ != State::RowStart) endField();
        endRow();
    }
    std::vector<std::vector<std::string>> finish() {
        if (state_ == State::Quoted) {  // the closing quote is missing
            endField();
            endRow();
        }
        return std::move(rows_);
    }

private:
    enum class State { RowStart, FieldStart, Plain, Quoted, AfterQuote };

    void readQuote() {
        // A quote right after a closing one makes a doubled quote: "a""b" gives a"b. In a field
        // that began without quotes, a quote is an ordinary character.
        if (state_ == State::Plain || state_ == State::AfterQuote) field_ += quote;
        if (state_ != State::Plain) state_ = state_ == State::Quoted ? State::AfterQuote : State::Quoted;
    }
    void endField() {
        if (row_.size() < mostFields) row_.push_back(field_);
        field_.clear();
        state_ = State::FieldStart;
    }
    void endRow() {
        rows_.push_back(std::move(row_));
        row_.clear();
        state_ = State::RowStart;
    }

    std::vector<std::vector<std::string>> rows_;
    std::vector<std::string> row_;
    std::string field_;
    State state_ = State::RowStart;
};

bool isEmpty(const std::vector<std::string>& row) {
    return std::ranges::all_of(row, [](const std::string& field) { return field.empty(); });
}

}  // namespace

std::vector<std::vector<std::string>> GetRows(std::string_view allText, bool trimTrailingEmptyLines) {
    Reader reader;
    for (std::size_t i = 0; i < allText.size(); ++i) {
        // Skips the \r of \r\n so that the pair ends one line, not two; a lone \r ends a line
        // itself.
        const bool isFirstOfTwo = allText[i] == '\r' && i + 1 < allText.size() && allText[i + 1] == '\n';
        if (isFirstOfTwo) continue;
        allText[i] == '\n' || allText[i] == '\r' ? reader.endLine() : reader.read(allText[i]);
    }
    if (!allText.empty() && allText.back() != '\n' && allText.back() != '\r') reader.endLine();
    auto rows = reader.finish();
    while (trimTrailingEmptyLines && !rows.empty() && isEmpty(rows.back())) rows.pop_back();
    return rows;
}

std::map<std::string, std::string> GetCsvAsDictionary(std::string_view allText, bool trimTrailingEmptyLines) {
    std::map<std::string, std::string> texts;
    for (auto& row : GetRows(allText, trimTrailingEmptyLines)) {
        // A last key without a text gets an empty one. If a key occurs again, its later text wins.
        if (row.size() % 2) row.emplace_back();
        for (std::size_t i = 0; i < row.size(); i += 2)
            texts[row[i]] = boost::replace_all_copy(row[i + 1], "\\n", "\n");
    }
    return texts;
}

}  // namespace Quorvane::Common::CsvParserTools
