#pragma once

namespace game {

enum class CharacterBattleNameplateViewPositionType { Head = 0, Hips = 1, Fixed = 2 };

// Speeds of a character, in units per second, and the position of its nameplate.
struct CharacterSetting {
    static constexpr float BattleNearWalkTime = 2; // longest approach or step back in battle, in seconds
    static constexpr float BattleStopCircleLength = 1;
    static constexpr float BattleWalkDistMargin = 4;
    static constexpr float BattleWalkAngle = 20;
    static constexpr float BattleStepBackLength = 3;

    float walkSpeed = 2;
    float runSpeed = 4.8f;
    float dashSpeed = 7;
    float rideSpeed = 7;
    float battleRunSpeed = 4.8f;
    float battleStepLeftRightSpeed = 1;
    float battleDamageMoveSpeed = 10; // when pushed back by a hit
    float nameplateViewPositionY = 0; // height above its feet, if the nameplate has a fixed position
    CharacterBattleNameplateViewPositionType nameplateViewPositionType = CharacterBattleNameplateViewPositionType::Head;
};

} // namespace game
