#pragma once

#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

struct ZephCardBattleContext;

// Shows a player's name, and the number of turns that the player has won in the current match.
class LegacyUIZephCardBattleVictoryCounter final : public LegacyUIObjectBase {
public:
    LegacyUIZephCardBattleVictoryCounter(const ZephCardBattleContext& context, const std::string& name, bool isOwn);

    // Stores the number of won turns, which is displayed by ApplyVictoryCount. Returns true if the number has
    // increased.
    bool SetVictoryCountWithNotApply(std::int32_t count);
    void ApplyVictoryCount();
    void ClearVictoryCount();
    std::int32_t GetVictoryCount() const { return _count; }
    bool IsOverCountMax() const; // whether the player has won the match

private:
    std::vector<LegacyUIRawImage> _counterIcon;
    std::int32_t _count = 0;
};

} // namespace game
