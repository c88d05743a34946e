#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/input/LegacyUIMenuInputActionSet.h"

namespace game {

class CustomText;

// A row of hints in the lower right that says what the keys do in a menu, for players who don't use the touch screen.
//
//     _hints.ClearHint();
//     _hints.AddHintData(LegacyUIMenuInputActionSet::CreateMenuInputButtonHintData(HintType::MenuBack), "Back");
//     _hints.Apply();
class LegacyUIMenuInputButtonHintList final : public LegacyUIAnimationObjectNew {
public:
    LegacyUIMenuInputButtonHintList(engine::RectTransform& parent, const LegacyUICreator& uiCreator); // hidden

    void ClearHint();
    // Hints are added from the left to the right. With `newLine`, this hint begins a new line below the others.
    void AddHintData(const LegacyUIMenuInputButtonHintData& hintData, std::string_view text, bool newLine = false);
    void Apply(); // gives them their places, and the list its size
    static float CalcHeight(std::int32_t rows);
    static float GetRoom() { return CalcHeight(1) + 6; } // the height that it takes at the lower edge
    float LocateObject(); // to be called again when the screen has another size; returns GetRoom()

    // Both change the first hint of that type, if there is one. The others stay where they are.
    void SetHintName(LegacyUIMenuInputButtonHintType hintType, std::string_view text);
    void SetHintEnableColor(LegacyUIMenuInputButtonHintType hintType, bool enabled);

    // The list only remembers for the menu whether it is shown.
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
    std::vector<engine::Ref<CustomText>> _buttonHintNames; // at least one for each hint
    bool _enabled = false;
};

} // namespace game
