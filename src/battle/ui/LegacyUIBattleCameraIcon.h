#pragma once

#include "battle/ui/LegacyUIBattleIconButton.h"

namespace game {

// Chooses how the camera shows the battle, and names that.
class LegacyUIBattleCameraIcon final : public LegacyUIBattleIconButton {
public:
    LegacyUIBattleCameraIcon(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

private:
    engine::Vector2 GetAnimOffset() const override { return {0, -GetSize().y}; }
};

} // namespace game
