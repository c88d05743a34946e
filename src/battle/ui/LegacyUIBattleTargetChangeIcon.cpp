/*
 * Builds the button by handing its base class a fixed 140 and the left anchor, with no further
 * setup.
 */
#include "battle/ui/LegacyUIBattleTargetChangeIcon.h"

namespace game {

LegacyUIBattleTargetChangeIcon::LegacyUIBattleTargetChangeIcon(engine::RectTransform& parent,
                                                               const LegacyUICreator& uiCreator)
    : LegacyUIBattleIconButton(parent, uiCreator, 140, RectTransformAnchor::Left) {}

} // namespace game
