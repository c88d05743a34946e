#pragma once

#include "battle/ui/LegacyUIBattleCaption.h"

namespace game {

// Which of several battles in a row this is.
class LegacyUIBattleSeriesProgress final : public LegacyUIBattleCaption {
public:
    LegacyUIBattleSeriesProgress(engine::RectTransform& parent, const LegacyUICreator& uiCreator);
    using LegacyUIBattleCaption::SetText;
};

} // namespace game
