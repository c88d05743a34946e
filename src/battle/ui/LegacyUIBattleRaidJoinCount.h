#pragma once

#include "battle/ui/LegacyUIBattleCaption.h"

#include <cstdint>

namespace game {

class FieldMessageResource;

// Shows the number of players in a raid.
class LegacyUIBattleRaidJoinCount final : public LegacyUIBattleCaption {
public:
    LegacyUIBattleRaidJoinCount(engine::RectTransform& parent, const LegacyUICreator& uiCreator);
    void SetJoinCount(std::int32_t joinCount, const FieldMessageResource& message);

private:
    std::int32_t _joinCount = -1;
};

} // namespace game
