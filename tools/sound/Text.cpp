/*
 * Turns score text into words, numbers and settings, and throws on what it can't read. eachLine
 * hands the words of each line to its caller's function and puts the line number before errors
 * thrown there, such as those of readNumber and readSettings.
 */
#include "Text.h"

#include <algorithm>
#include <charconv>
#include <sstream>
#include <stdexcept>

#include "Harmony.h"

Words split(const std::string& text, char separator) {
    std::string spaced = text;
    // Spaces go on separating too, and empty pieces vanish: "1++5" split at + gives "1" and "5".
    std::ranges::replace(spaced, separator, ' ');
    std::istringstream in(spaced);
    Words words;
    for (std::string word; in >> word;) words.push_back(word);
    return words;
}

void eachLine(const std::string& text, const std::function<void(const Words&)>& read) {
    std::istringstream in(text);
    int number = 0;
    for (std::string line; std::getline(in, line);) {
        ++number;
        const Words words = line.starts_with("//") ? Words{} : split(line);
        if (words.empty()) continue;
        try {
            read(words);
        } catch (const std::exception& error) {
            throw std::runtime_error("line " + std::to_string(number) + ": " + error.what());
        }
    }
}

float readNumber(const std::string& word) {
    float value = 0;
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), value);
    // The whole word has to be a number: "12x" stops at x and throws.
    if (error != std::errc() || end != word.data() + word.size())
        throw std::runtime_error(word + " is neither a number nor a note");
    return value;
}

Settings readSettings(const Words& words, size_t first) {
    // `first` must not exceed the number of words, or the unsigned difference wraps round.
    if ((words.size() - first) % 2) throw std::runtime_error("a setting has no value");
    Settings all;
    for (size_t i = first; i < words.size(); i += 2) {
        const auto note = readNote(words[i + 1]);
        all[words[i]] = note ? float(*note) : readNumber(words[i + 1]);
    }
    return all;
}
