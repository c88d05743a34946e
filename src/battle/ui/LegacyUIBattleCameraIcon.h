#pragma once

#include "battle/ui/LegacyUIBattleIconButton.h"

namespace game {

// Button that switches the battle camera mode, and shows its name.
class LegacyUIBattleCameraIcon final : public LegacyUIBattleIconButton {
public:
    LegacyUIBattleCameraIcon(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

private:
    engine::Vector2 GetAnimOffset() const override { return {0, -GetSize().y}; }
};

} // namespace game
