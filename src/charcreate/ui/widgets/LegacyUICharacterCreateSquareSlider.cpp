/*
 * Assembles a two-dimensional slider from the parts of its template. Its four arrows share one
 * handler that differs just in the direction it adds to the value.
 */
#include "charcreate/ui/widgets/LegacyUICharacterCreateSquareSlider.h"

#include "charcreate/ui/widgets/SliderParts.h"
#include "ui/widgets/slider/LegacyUISquareSlider.h"

namespace game {

void LegacyUICharacterCreateSquareSlider::OnWake() {
    _left = GetSliderPart<CustomText>(*this, 0);
    _down = GetSliderPart<CustomText>(*this, 1);
    slider = GetSliderPart<LegacyUISquareSlider>(*this, 2);
    PrepareSliderText(*_left);
    _left->SetLineSpacing(1);
    PrepareSliderText(*_down);
    // The order must match the arrows in the template, which are parts 3 to 6: left, down, right
    // and up. Each handler stores a copy of its direction, as this array is gone once OnWake
    // returns.
    constexpr engine::Vector2 directions[] = {{-1, 0}, {0, -1}, {1, 0}, {0, 1}};
    for (std::size_t i = 0; i < _arrows.size(); ++i)
        _arrows[i] = PrepareSliderArrow(*this, 3 + static_cast<int>(i), [this, direction = directions[i]] {
            slider->SetValue(slider->GetValue() + direction * slider->GetStep());
        });
}

void LegacyUICharacterCreateSquareSlider::SetText(std::string_view left, std::string_view down) {
    _left->SetText(left);
    _down->SetText(down);
}

void LegacyUICharacterCreateSquareSlider::SetArrowImage(const engine::Sprite& sprite) {
    for (const auto& arrow : _arrows)
        arrow->SetBackgroundImage(sprite, LegacyUIControlState::Normal);
}

} // namespace game
