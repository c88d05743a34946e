#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class Character;

// Layout and camera of a battle. Any other ID selects the default.
struct BattleLayoutId {
    static constexpr std::int32_t Tutorial1 = 1;
    static constexpr std::int32_t BossLSize = 100;
    static constexpr std::int32_t BossMountainSize = 1000;
};

// A battle announced by the server, and where it starts. Character IDs are the server's.
struct BattleStartInfo {
    std::vector<std::int32_t> characterIds; // initial battlers
    std::vector<std::int32_t> skillIds;     // initial palette
    std::int32_t battleRegulation = 0;      // BattleRegulationFlag bits
    std::int32_t layoutId = 0;
    std::int32_t enemyPartyId = 0;
    std::int32_t preBattleDirectionId = 0;
    std::int32_t usedSkillNum = 0;   // skills used earlier in the series, for the counter of used skills
    std::int32_t encountEnemyId = 0; // the field enemy that was touched; 0: none
    engine::Vector3 encountPosition;
    bool encountFixedPositionFlag = false; // the position is set by a script, regardless of the player's position
    bool nextBattleFadeInFlag = false;     // whether the battle directly follows another one
    std::int32_t tutorialId = 0;           // 0: none
    std::int32_t battleBgmId = 0;
    std::shared_ptr<Character> leader; // the character controlled by the player
};

} // namespace game
