/*
 * Gives battle code one set of numbers for action results, log filters, rules, elements and
 * targets, as scoped enums that convert to integers only by a cast.
 */
#pragma once

namespace game {

// The values jump from 1 to 5, so they cannot serve as a dense array index.
enum class ActionResponse {
    Success = 0,
    TargetNotFound = 1,
    AttackWarining = 5,
    NoOneHasCome = 6,
    TargetChanged = 7,
    Revive = 8,
    ResumeBuff = 9,
    SuddenEffect = 10,
    Chain = 11,
    ComboSkip = 12,
};

enum class BattleLogFilterType {
    DamageTaken = 0,
    HealTaken = 1,
    BuffTaken = 2,
    DebuffTaken = 3,
};

// Bit flags.
enum class BattleRegulationFlag {
    // Zero sets no bit, so test for it by equality. Combining flags needs casts to int: PartyOnly
    // with ItemDisabled is 8 | 256 = 264.
    None = 0,
    PartnerDisabled = 1,
    PlayerPartyRefresh = 2,
    SkillPalleteFixedOrder = 4,
    PartyOnly = 8,
    WaitBattle = 16,
    EnemyRandomSort = 32,
    ReviveDisabled = 64,
    EscapeDisabled = 128,
    ItemDisabled = 256,
    Visible = 512,
    CriticalDisabled = 1024,
    StayAfterDie = 2048,
    JoinByTouchingSymbolIsForbidden = 4096,
    AllDestroyLimit = 8192,
    GetExpLevelBonus = 16384,
    PvPBattle = 32768,
    BattleAfterSituRevival = 65536,
    RaidBattle = 131072,
};

enum class ElementalType {
    Unknown = -1,
    None = 0,
    Fire = 1,
    Water = 2,
    Earth = 3,
    Wind = 4,
    Ether = 5,
    PrimaMateria = 6,
    Light = 7,
    Dark = 8,
    Slash = 9,
    Pierce = 10,
    Strike = 11,
    Event1 = 12,
    Event2 = 13,
    // One past the last element: a table of this size covers 0 to 13, and Unknown, at -1, must be
    // ruled out before indexing.
    Max = 14,
};

enum class ElementalWeakType {
    Normal = 0,
    Weak = 1,
    ReverseWeak = 2,
};

enum class SelectType {
    None = 0,
    EnemySingle = 1,
    EnemyOverall = 2,
    FriendMy = 3,
    FriendPartner = 4,
    FriendOverall = 5,
    Overall = 6,
};

} // namespace game
