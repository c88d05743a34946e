#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/button/LegacyUIRawImageRepeatButton.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>

namespace game {

class LegacyUISliderRawImage;

// A bar with a number, its slider, and an arrow at each end that goes on for as long as it is held.
class LegacyUIEquipItemAdjustSlider final : public LegacyUITableViewItemBase {
public:
    static constexpr float Width = 504, Height = 80;

    LegacyUIEquipItemAdjustSlider(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void SetRange(std::int32_t min, std::int32_t max);
    void SetValue(std::int32_t value);
    std::int32_t GetValue() const;
    void Update(); // once a frame
    void SetEnableControl(bool enabled);

private:
    struct Arrow {
        LegacyUIRawImageButton button;
        LegacyUIRawImageRepeatButton repeat;
    };
    Arrow CreateArrow(const LegacyUICreator& uiCreator, float x, float angle);

    LegacyUIRawImage _baseImage;
    engine::Ref<LegacyUISliderRawImage> _slider;
    Arrow _left, _right;
    engine::Ref<CustomText> _valueText;
};

} // namespace game
