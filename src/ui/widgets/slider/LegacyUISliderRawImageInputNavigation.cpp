/*
 * Translates menu cursor movements into value changes of the attached slider and marks that slider
 * with the cursor colour.
 */
#include "ui/widgets/slider/LegacyUISliderRawImageInputNavigation.h"

#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"
#include "ui/widgets/slider/LegacyUISliderRawImage.h"

namespace game {

void LegacyUISliderRawImageInputNavigation::Attach(LegacyUISliderRawImage* slider) {
    // The previous slider must lose its cursor colour before the reference to it is replaced.
    if (_slider)
        _slider->SetSelectCursor(false);
    _slider = slider;
    SetShowSelectCursor(_showSelectCursor);
}

void LegacyUISliderRawImageInputNavigation::SetShowSelectCursor(bool show) {
    _showSelectCursor = show;
    if (_slider)
        _slider->SetSelectCursor(show);
}

void LegacyUISliderRawImageInputNavigation::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    using Direction = LegacyUIMenuInputNavigationMoveEvent::Direction;
    if (!_slider || event.direction == Direction::None)
        return;
    const bool isSideways = event.direction == Direction::Left || event.direction == Direction::Right;
    const bool isAlong = isSideways == (_slider->GetOrientation() == LegacyUISliderOrientation::Horizontal);
    const bool isBack = event.direction == Direction::Left || event.direction == Direction::Down;
    // With a step of 1 and a multiplier of 10, a horizontal slider changes by 1 for left or right
    // and by 10 for up or down.
    const std::int64_t change = std::int64_t{_slider->GetStep()} * (isAlong ? 1 : _stepMultiplier);
    // Even adding 0 would call valueChanged on a slider whose value was never set.
    if (change != 0)
        _slider->AddToValue(isBack ? -change : change);
}

} // namespace game
