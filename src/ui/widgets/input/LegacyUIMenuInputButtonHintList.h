#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/input/LegacyUIMenuInputActionSet.h"

namespace game {

class CustomText;

// A row of button hints at the lower right of a menu, for players who don't use the touch screen.
//
//     _hints.ClearHint();
//     _hints.AddHintData(LegacyUIMenuInputActionSet::CreateMenuInputButtonHintData(HintType::MenuBack), "Back");
//     _hints.Apply();
class LegacyUIMenuInputButtonHintList final : public LegacyUIAnimationObjectNew {
public:
    LegacyUIMenuInputButtonHintList(engine::RectTransform& parent, const LegacyUICreator& uiCreator); // hidden

    void ClearHint();
    // Adds a hint to the right of the previous ones. With `newLine`, it starts a new line below.
    void AddHintData(const LegacyUIMenuInputButtonHintData& hintData, std::string_view text, bool newLine = false);
    void Apply(); // positions the hints and calculates the size of the list
    static float CalcHeight(std::int32_t rows);
    static float GetRoom() { return CalcHeight(1) + 6; } // the height of its area at the lower edge
    float LocateObject();                                // call it again when the screen is resized; returns GetRoom()

    // Both change the first hint of that type, if it exists. The positions of the others don't change.
    void SetHintName(LegacyUIMenuInputButtonHintType hintType, std::string_view text);
    void SetHintEnableColor(LegacyUIMenuInputButtonHintType hintType, bool enabled);

    // Stored for the menu, which shows or hides the list.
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
    std::vector<engine::Ref<CustomText>> _buttonHintNames; // at least one per hint
    bool _enabled = false;
};

} // namespace game
