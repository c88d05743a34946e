#pragma once

#include "battle/ui/LegacyUIBattleCaption.h"

#include <cstdint>

namespace game {

// Shows the remaining time of a raid, in orange during the last minutes.
class LegacyUIBattleRaidTimeLimit final : public LegacyUIBattleCaption {
public:
    LegacyUIBattleRaidTimeLimit(engine::RectTransform& parent, const LegacyUICreator& uiCreator);
    void SetTimeLimit(float seconds);

private:
    std::int32_t _timeLimit = -1; // whole seconds
};

} // namespace game
