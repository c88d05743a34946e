#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

// A setting that the player chooses one of several texts for.
struct UIConfigData {
    std::string title;
    std::string explanation; // in a line
    std::string detailExplanation;
    std::int32_t currentValue = 0; // which of the texts
    std::vector<std::string> valueTextArray;
};

} // namespace game
