#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

struct ZephCardBattleContext;

// A player's name, and the turns that the player has won.
class LegacyUIZephCardBattleVictoryCounter final : public LegacyUIObjectBase {
public:
    LegacyUIZephCardBattleVictoryCounter(const ZephCardBattleContext& context, const std::string& name, bool isOwn);

    bool SetVictoryCountWithNotApply(std::int32_t count); // to be shown later; true when there are more
    void ApplyVictoryCount();
    void ClearVictoryCount();
    std::int32_t GetVictoryCount() const { return _count; }
    bool IsOverCountMax() const; // the match is decided

private:
    std::vector<LegacyUIRawImage> _counterIcon;
    std::int32_t _count = 0;
};

} // namespace game
