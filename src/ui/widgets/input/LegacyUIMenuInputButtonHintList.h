#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/input/LegacyUIMenuInputActionSet.h"

namespace game {

class CustomText;

// A row of hints about keys and gamepad buttons, in the lower right corner of a menu.
//
//     _hints.ClearHint();
//     _hints.AddHintData(LegacyUIMenuInputActionSet::CreateMenuInputButtonHintData(HintType::MenuBack), "Back");
//     _hints.Apply();
class LegacyUIMenuInputButtonHintList final : public LegacyUIAnimationObjectNew {
public:
    LegacyUIMenuInputButtonHintList(engine::RectTransform& parent, const LegacyUICreator& uiCreator); // hidden at first

    void ClearHint();
    // Adds a hint to the right of the previous ones, or on a new line if `newLine` is set.
    void AddHintData(const LegacyUIMenuInputButtonHintData& hintData, std::string_view text, bool newLine = false);
    void Apply(); // positions the hints and calculates the size of the list
    static float CalcHeight(std::int32_t rows);
    static float GetRoom() { return CalcHeight(1) + 6; } // height of the hints' area at the lower edge
    float LocateObject();                                // call this when the screen is resized; returns GetRoom()

    // Functions that change the first hint of this type, if there is one. The positions of the other hints don't
    // change.
    void SetHintName(LegacyUIMenuInputButtonHintType hintType, std::string_view text);
    void SetHintEnableColor(LegacyUIMenuInputButtonHintType hintType, bool enabled);

    // Stores a flag for the menu, which shows or hides the hints.
    void SetEnabled(bool enabled) { _enabled = enabled; }
    bool IsEnabled() const { return _enabled; }

private:
    struct ButtonHintData {
        LegacyUIMenuInputButtonHintType hintType;
        std::size_t keyCount;
        bool newLine;
    };

    CustomText* FindName(LegacyUIMenuInputButtonHintType hintType) const;

    const LegacyUICreator& _uiCreator;
    LegacyUIRawImage _baseImage;
    std::vector<ButtonHintData> _buttonHintDatas;
    std::vector<engine::Ref<CustomText>> _buttonHintNames; // one per hint, then hidden texts for reuse
    bool _enabled = false;
};

} // namespace game
