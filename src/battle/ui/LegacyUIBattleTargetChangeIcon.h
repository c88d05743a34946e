/*
 * Makes the shared icon button slide in from the left, starting one button width away, and exposes
 * its control flag.
 */
#pragma once

#include "battle/ui/LegacyUIBattleIconButton.h"

namespace game {

// Button that selects the next enemy.
class LegacyUIBattleTargetChangeIcon final : public LegacyUIBattleIconButton {
public:
    LegacyUIBattleTargetChangeIcon(engine::RectTransform& parent, const LegacyUICreator& uiCreator);
    bool GetEnableControl() const { return _uiButton.GetEnableControl(); }

private:
    engine::Vector2 GetAnimOffset() const override { return {-GetSize().x, 0}; }
};

} // namespace game
