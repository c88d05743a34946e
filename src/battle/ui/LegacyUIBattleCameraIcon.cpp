/*
 * Builds the camera button, 128 wide, at the right; the base class adds the bottom anchor.
 */
#include "battle/ui/LegacyUIBattleCameraIcon.h"

namespace game {

LegacyUIBattleCameraIcon::LegacyUIBattleCameraIcon(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUIBattleIconButton(parent, uiCreator, 128, RectTransformAnchor::Right) {}

} // namespace game
