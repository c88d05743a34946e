#pragma once

#include "engine/math/Vector.h"

#include <cstdint>

namespace game {

// The next battle that the field starts: against an enemy on the map, or one requested by a script.
struct EncountInfo {
    bool IsEventBattle() const { return eventBattleId != 0; }
    bool IsBattleBgmRequest() const { return battleBgmId != 0; }
    void ClearStartBattle() {
        eventBattleId = tutorialId = battleBgmId = 0;
        encountFixedPositionFlag = nextBattleFadeInFlag = false;
    }

    std::int32_t encountEnemyId = 0;
    engine::Vector3 encountEnemyPosition;
    std::int32_t eventBattleId = 0; // enemy party of a script's battle; 0 for none
    std::int32_t tutorialId = 0;
    std::int32_t battleBgmId = 0;          // 0 for the map's battle music
    bool encountFixedPositionFlag = false; // the battle is at encountEnemyPosition instead of the leader's position
    bool nextBattleFlag = false;
    bool nextBattleFadeInFlag = false;
};

} // namespace game
