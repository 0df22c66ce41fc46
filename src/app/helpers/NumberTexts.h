#pragma once

#include <string>

// Numbers as the player reads them, in the game's current language.
namespace Quorvane::KVT::NumberTexts {

std::string getShortNumberString(double value);                // 1.2K, 3.4M
std::string getLongNumberString(double value);                 // 1,234
std::string getFixedNumberString(double value, int decimals);  // 1.50
std::string getPercentNumberString(double percent);            // 12.5 %
std::string getFansString(double fans);                        // 1.2K Fans

}  // namespace Quorvane::KVT::NumberTexts
