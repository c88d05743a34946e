/*
 * Holds the value of a setting as an integer and turns it into display text; for a text setting it
 * is an index into the option texts.
 */
#include "ui/menuwidgets/settings/UIConfigEachSetting.h"

#include <utility>

namespace game {

void UIConfigEachSetting::setSettingTypeNumber(std::int32_t max, std::string min, std::string maxText) {
    settingType = VALUE_NUMBER;
    valueMax = max;
    textMin = std::move(min);
    textMax = std::move(maxText);
}

void UIConfigEachSetting::setSettingTypeText(std::vector<std::string> texts) {
    settingType = VALUE_TEXT;
    valueTextArray = std::move(texts);
    // Three texts give a valueMax of 3, so the valid values are 0 to 2.
    valueMax = static_cast<std::int32_t>(valueTextArray.size());
}

void UIConfigEachSetting::pushedPopupMenu(std::int32_t index) {
    if (!isMoveType())
        currentValue = index;
}

std::string UIConfigEachSetting::getCurrentValueText() const {
    switch (settingType) {
        case VALUE_TEXT:
            return getValueTextArray(currentValue);
        case VALUE_NUMBER:
            return std::to_string(currentValue);
        default:
            return "";
    }
}

const std::string& UIConfigEachSetting::getExplanationText() const {
    static const std::string none;
    if (explanationTexts.empty())
        return none;
    // A single text serves every value. Otherwise currentValue picks the text, and at() throws
    // std::out_of_range if there is none, as for value 3 with three texts.
    return explanationTexts.size() == 1 ? explanationTexts[0]
                                        : explanationTexts.at(static_cast<std::size_t>(currentValue));
}

} // namespace game
