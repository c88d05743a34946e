/*
 * Moves the selection between two side buttons by key while the decide key is held, and tells the
 * owner through a callback.
 */
#include "charcreate/ui/widgets/LegacyUICharacterCreateSideButtons.h"

#include "data/player/KeyConfig.h"
#include "ui/widgets/button/LegacyUIButton.h"

namespace game {

void LegacyUICharacterCreateSideButtons::ButtonOffsetY(float offset) {
    for (const auto& button : buttons)
        button->SetPosition({button->GetPosition().x, offset});
}

void LegacyUICharacterCreateSideButtons::OnUpdate() {
    using Key = KeyActionType;
    const std::int32_t step = KeyConfig::ActionDownAxisInt(Key::MenuCursorMovementLeft, Key::MenuCursorMovementRight);
    if (!IsUserInteractionEnabled() || step == 0 || !KeyConfig::ActionHold(Key::MenuDecide))
        return;
    // Without a selection, either direction starts at button 0. Adding ButtonCount keeps the
    // remainder from being negative: from 0, a step of -1 gives (0 - 1 + 2) % 2 = 1.
    const std::int32_t index = _selectIndex < 0 ? 0 : (_selectIndex + step + ButtonCount) % ButtonCount;
    if (index == _selectIndex)
        return;
    // During the callback, GetSelectIndex still returns the old button. An index set by the
    // callback is overwritten below.
    if (padMove)
        padMove(index);
    _selectIndex = index;
}

} // namespace game
