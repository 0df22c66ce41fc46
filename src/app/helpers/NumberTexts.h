#pragma once

#include <string>

#include "model/Date.h"

// Numbers and dates as the player reads them, in the game's current language.
namespace Quorvane::KVT::NumberTexts {

std::string getShortNumberString(double value);                // 1.2K, 3.4M
std::string getLongNumberString(double value);                 // 1,234
std::string getFixedNumberString(double value, int decimals);  // 1.50
std::string getPercentNumberString(double percent);            // 12.5 %
std::string getFansString(double fans);                        // 1.2K Fans
std::string getDateString(const Date& date);                   // Y1 M2 W3

}  // namespace Quorvane::KVT::NumberTexts
