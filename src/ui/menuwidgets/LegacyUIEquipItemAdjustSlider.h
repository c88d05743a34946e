#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/button/LegacyUIRawImageRepeatButton.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <string_view>

namespace game {

class LegacyUISliderRawImage;

// A row with a number, a slider, and an arrow button at each end, which repeats while held. The number can have a title
// and a unit.
class LegacyUIEquipItemAdjustSlider final : public LegacyUITableViewItemBase {
public:
    static constexpr float Width = 504, Height = 80;

    LegacyUIEquipItemAdjustSlider(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    enum class UnitType { None, Percentage };

    void SetTitle(std::string_view text);
    void SetValueScale(std::int32_t scale, UnitType unit); // with a scale of 10, shows a value of 10 as 1.0
    void SetRange(std::int32_t min, std::int32_t max);
    void SetValue(std::int32_t value);
    std::int32_t GetValue() const;
    void Update(); // call this once a frame
    void SetEnableControl(bool enabled);

private:
    struct Arrow {
        LegacyUIRawImageButton button;
        LegacyUIRawImageRepeatButton repeat;
    };
    void SetValueText();
    Arrow CreateArrow(const LegacyUICreator& uiCreator, float x, float angle);
    CustomText& CreateText(const LegacyUICreator& uiCreator, float y) const;

    LegacyUIRawImage _baseImage;
    engine::Ref<LegacyUISliderRawImage> _slider;
    Arrow _left, _right;
    engine::Ref<CustomText> _titleText, _valueText;
    std::int32_t _valueScale = 1;
    UnitType _unitType = UnitType::None;
};

} // namespace game
