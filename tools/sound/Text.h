#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Score.h"

// Parsing helpers shared by the two score formats.
using Words = std::vector<std::string>;

Words split(const std::string& text, char separator = ' ');

// Gives the words of each line that holds some, and adds the line's number to what `read` throws.
void eachLine(const std::string& text, const std::function<void(const Words&)>& read);

float readNumber(const std::string& word);

// Pairs of a name and a number or note, from `first` on.
Settings readSettings(const Words& words, size_t first);
