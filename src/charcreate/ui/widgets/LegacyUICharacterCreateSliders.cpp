/*
 * Lets the player choose a slider in a column by key while the slider hold key is down. OnUpdate
 * keeps the focus on the selected slider, asks FindSelectable for the next one and moves the focus
 * there. The selected index can also be set from outside, so that a slider moved by other means
 * becomes the starting point.
 */
#include "charcreate/ui/widgets/LegacyUICharacterCreateSliders.h"

#include "charcreate/ui/widgets/LegacyUICharacterCreateSlider.h"
#include "data/player/KeyConfig.h"
#include "ui/widgets/slider/LegacyUISlider.h"

namespace game {

// Hidden sliders stay in the list, so that indices remain stable, and are skipped here.
bool LegacyUICharacterCreateSliders::IsSelectable(std::int32_t index) const {
    const LegacyUICharacterCreateSlider& slider = *sliders[static_cast<std::size_t>(index)];
    return slider.IsActive() && slider.slider->IsEnabled();
}

// Returns the next focusable slider after the selected one, wrapping around at the ends.
std::int32_t LegacyUICharacterCreateSliders::FindSelectable(std::int32_t down) const {
    const auto count = static_cast<std::int32_t>(sliders.size());
    std::int32_t current = _selectIndex;
    // A focused slider takes precedence over the stored selection. Running backwards makes the
    // lowest index win if several have focus.
    for (std::int32_t i = count - 1; i >= 0; --i)
        if (sliders[static_cast<std::size_t>(i)]->slider->HasFocus())
            current = i;
    // With no starting point, the search begins at the top and goes down. With `down` at 0, it
    // tries the current slider first.
    const std::int32_t first = current < 0 ? 0 : current + down, step = current < 0 || down == 0 ? 1 : down;
    for (std::int32_t i = 0; i < count; ++i) {
        // Adding count * count keeps the sum from being negative even after a full round upwards.
        // With 3 sliders, moving up from 0 tries (-1 + 9) % 3 = 2, then 1, then 0. An empty list
        // never gets here, so there is no division by zero.
        const std::int32_t index = (first + i * step + count * count) % count;
        if (IsSelectable(index))
            return index;
    }
    return current;
}

void LegacyUICharacterCreateSliders::OnUpdate() {
    using Key = KeyActionType;
    if (!IsUserInteractionEnabled() || !KeyConfig::ActionHold(Key::MenuSliderHold))
        return;
    const std::int32_t down = KeyConfig::ActionDownAxisInt(Key::MenuCursorMovementUp, Key::MenuCursorMovementDown);
    const std::int32_t right = KeyConfig::ActionDownAxisInt(Key::MenuCursorMovementLeft, Key::MenuCursorMovementRight);
    if (_selectIndex >= 0) // keep the focus while the left and right keys move the slider
        sliders[static_cast<std::size_t>(_selectIndex)]->slider->RequestFocus();
    // Left and right select a slider only while none is selected; after that they are left to the
    // slider itself.
    if (down == 0 && (right == 0 || _selectIndex >= 0))
        return;
    const std::int32_t index = FindSelectable(down);
    if (index == _selectIndex)
        return;
    sliders[static_cast<std::size_t>(index)]->slider->RequestFocus();
    _selectIndex = index;
}

} // namespace game
