#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class Character;

// How the fighters stand and are seen. Any other id means the usual way.
struct BattleLayoutId {
    static constexpr std::int32_t Tutorial1 = 1;
    static constexpr std::int32_t BossLSize = 100;
    static constexpr std::int32_t BossMountainSize = 1000;
};

// The battle that the server has announced, and where the field has met it. Ids of characters are the server's.
struct BattleStartInfo {
    std::vector<std::int32_t> characterIds; // who takes part from the beginning
    std::vector<std::int32_t> skillIds;     // the first of the palette
    std::int32_t battleRegulation = 0;      // BattleRegulationFlag bits
    std::int32_t layoutId = 0;
    std::int32_t enemyPartyId = 0;
    std::int32_t preBattleDirectionId = 0;
    std::int32_t usedSkillNum = 0;   // skills used in the battles before it, which count on
    std::int32_t encountEnemyId = 0; // the field's enemy that was touched; 0 for none
    engine::Vector3 encountPosition;
    bool encountFixedPositionFlag = false; // the place is a script's, wherever the player stands
    bool nextBattleFadeInFlag = false;     // it follows another one
    std::int32_t tutorialId = 0;           // 0 for none
    std::int32_t battleBgmId = 0;
    std::shared_ptr<Character> leader; // whom the player controls
};

} // namespace game
