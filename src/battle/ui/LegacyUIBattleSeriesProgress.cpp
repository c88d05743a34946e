/*
 * Sets up a centred caption, 180 wide, whose text the caller supplies through the SetText made
 * public here.
 */
#include "battle/ui/LegacyUIBattleSeriesProgress.h"

#include "engine/text/TextGenerator.h"

namespace game {

LegacyUIBattleSeriesProgress::LegacyUIBattleSeriesProgress(engine::RectTransform& parent,
                                                           const LegacyUICreator& uiCreator)
    : LegacyUIBattleCaption(parent, uiCreator, 180, engine::TextAnchor::MiddleCenter) {}

} // namespace game
