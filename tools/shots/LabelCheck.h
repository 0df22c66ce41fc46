#pragma once

#include <string>
#include <vector>

// One line, with object path and text, for each visible label that overflows its box, runs into another
// label, is cut off or is drawn smaller than the look allows. Call it after the layout.
std::vector<std::string> findLabelFaults();
