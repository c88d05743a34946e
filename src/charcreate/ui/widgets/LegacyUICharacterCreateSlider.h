#pragma once

#include "ui/widgets/LegacyUIView.h"

#include <string_view>

namespace engine {
struct Sprite;
}

namespace game {

class CustomText;
class LegacyUIRepeatButton;
class LegacyUISlider;

// A slider with its name, its value and an arrow at each end, created from the template "ui/002slider".
class LegacyUICharacterCreateSlider final : public LegacyUIView {
public:
    engine::Ref<LegacyUISlider> slider;

    void SetText(std::string_view left, std::string_view right, std::string_view label);
    void SetValueText(float value); // as an integer
    void SetValueText(std::string_view text);
    void SetArrowImage(const engine::Sprite& sprite);

    void OnWake() override;

private:
    engine::Ref<CustomText> _label, _valueText;
    engine::Ref<LegacyUIRepeatButton> _leftArrow, _rightArrow;
};

} // namespace game
