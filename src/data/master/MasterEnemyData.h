#pragma once

#include "core/const/BattleTypes.h"
#include "core/const/CharacterTypes.h"
#include "data/master/MasterTable.h"

#include <array>

namespace game {

enum class EnemyFlag {
    None = 0,
    MoveDisabled = 1,
    RotationDisabled = 2,
    TargetLockonDisabled = 4,
};

struct EnemyData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::int32_t nameId = 0;
    std::int32_t avatarId = 0; // model ID in MasterCoordinateData
    ElementalType elementalType{};
    EnemyCategory category{};
    EnemyFamily family{};
    std::int32_t flags = 0; // EnemyFlag
    float encountDistance = 0;
    float battleHitArea = 0; // radius of the enemy's body in battle
    float walkSpeed = 0;
    float runSpeed = 0;
    float dashSpeed = 0;
    float battleRunSpeed = 0;
    float battleStepLeftRightSpeed = 0;
    float battleDamageMoveSpeed = 0; // knockback speed
    float battleNameplateViewPosY = 0;
    std::array<std::int32_t, 2> weaponIds{};
    std::int32_t scaleMin = 0; // percent
    std::int32_t scaleMax = 0;
    std::array<std::int32_t, 4> individualMins{}; // ranges of the random values for MonsterCustom
    std::array<std::int32_t, 4> individualMaxs{};
};

class MasterEnemyData : public MasterTable<EnemyData> {
public:
    MasterEnemyData();
};

} // namespace game
