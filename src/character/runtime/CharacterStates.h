#pragma once

#include <cstdint>

namespace game {

enum class CharacterStateId {
    None = 0,
    Field = 1,
    LoadBattleModel = 2,
    LoadBattleMotion = 3,
    BattleReady = 4,
    Battle = 5,
    BattleResultDead = 6, // left a battle after being defeated
    Script = 7,           // controlled by a cutscene
};

enum class CharacterMotionStateType {
    None = -1,
    Idle = 0,
    Walk = 1,
    Run = 2,
    Dash = 3,
    SitStart = 4,
    SitLoop = 5,
    SitEnd = 6,
    IdleBattle = 7,
    RunBattle = 8,
    StepBack = 9,
    StepRight = 10,
    StepLeft = 11,
    Damage = 12,
    DamageBig = 13,
    DefenseStart = 14,
    DefenseLoop = 15,
    DefenseSuccess = 16,
    DefenseEnd = 17,
    AvoidStart = 18,
    AvoidLoop = 19,
    AvoidSuccess = 20,
    AvoidEnd = 21,
    Dead = 22,
    DeadLoop = 23,
    DeadEnd = 24,
    Attack = 25,
    AriaStart = 26,
    AriaLoop = 27,
    AriaEnd = 28,
    Max = 29, // states below this value have a default animation group
    Emotion = 29,
    ActionEvent = 30,
    Fishing = 31,
};

// Flags for the obstacles that block a character.
enum class CharacterCollisionMaskType : std::int32_t {
    None = 0,
    Ground = 1,
    Wall = 2,
    GroundAndWall = 3,
};

// Identifies running commands of a character, so that they can be removed or replaced.
enum class CharacterCommandTag : std::int32_t {
    None = 0,
    Blink = 1,
    ClockHand = 2,
    PlayAnimation = 3,
};

// The quest marker above a character's head.
enum class QuestOutsideOption {
    None = 0,
    OfferAnnounce = 1,
    ProgressAnnounce = 2,
    CompleteAnnounce = 3,
};

} // namespace game
