#pragma once

#include "battle/ui/LegacyUIBattleCaption.h"

namespace game {

// Shows the number of the current battle in a series.
class LegacyUIBattleSeriesProgress final : public LegacyUIBattleCaption {
public:
    LegacyUIBattleSeriesProgress(engine::RectTransform& parent, const LegacyUICreator& uiCreator);
    using LegacyUIBattleCaption::SetText;
};

} // namespace game
