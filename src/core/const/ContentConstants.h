/*
 * Names the map, item, quest, NPC, skill and other IDs that code has to single out, grouped in one
 * struct for each kind of ID. The members are compile-time constants, so no object of these
 * structs is needed. An ID has meaning only within its own kind, and equal or similar names in two
 * structs can carry different numbers.
 */
#pragma once

#include <cstdint>

namespace game {

// IDs of content that the code refers to. They match the master data.

struct MapConstant {
    // The numbers do not follow the names: ETC2 is 15 and ETC1 is 19. Look an ID up by its
    // constant and never work it out from the name.
    static constexpr std::int32_t MAP_ETC2 = 15;
    static constexpr std::int32_t MAP_ETC1 = 19;
    static constexpr std::int32_t MAP_PVP = 63;
    static constexpr std::int32_t MAP_HOUSING = 64;
    static constexpr std::int32_t MAP_GROUPBATTLE_LOBBY = 80;
    static constexpr std::int32_t MAP_GROUPBATTLE_FIELD = 81;
    static constexpr std::int32_t MAP_3 = 101;
    static constexpr std::int32_t MAP_13 = 102;
    static constexpr std::int32_t MAP_16 = 103;
    static constexpr std::int32_t MAP_A1 = 104;
    static constexpr std::int32_t MAP_A9 = 107;
    static constexpr std::int32_t MAP_A1_Z7 = 121;
};

struct AvatarConstant {
    // Not interchangeable with ItemConstant::ITEM_BARE_HANDS, which is 21001.
    static constexpr std::int32_t BareHandsId = 35;
    static constexpr std::int32_t DualWeaponId = 597;
};

struct CoordinateConstant {
    static constexpr std::int32_t COORDINATE_MB48 = 150;
    static constexpr std::int32_t COORDINATE_MZ12_SYSTEM = 3000;
    static constexpr std::int32_t COORDINATE_FISHING_ROD = 4001;
    static constexpr std::int32_t COORDINATE_MINING_TOOL = 4101;
    static constexpr std::int32_t COORDINATE_FISHING_TREASURE = 5003;
};

struct DisplayNameConstant {
    // The MZ12 entry is 131 here but 3000 in CoordinateConstant, while MB48 is 150 in both. The
    // match for MB48 is no rule to rely on.
    static constexpr std::int32_t DISPLAY_NAME_MZ12 = 131;
    static constexpr std::int32_t DISPLAY_NAME_MB48 = 150;
};

struct ItemConstant {
    static constexpr std::int32_t ITEM_QUEST_TICKET = 1012;
    static constexpr std::int32_t ITEM_HOUSING_COIN = 7520;
    static constexpr std::int32_t ITEM_CASINO_MEDAL = 7558;
    static constexpr std::int32_t ITEM_BARE_HANDS = 21001;
};

struct JobConstant {
    static constexpr std::int32_t JOB_NOVICE = 1;
};

struct NpcConstant {
    static constexpr std::int32_t MARKET_A = 102005;
    static constexpr std::int32_t MARKET_B = 201301;
    static constexpr std::int32_t MARKET_C = 301301;
};

struct QuestConstant {
    static constexpr std::int32_t QUEST_S1022 = 65;
    static constexpr std::int32_t QUEST_S1058 = 131;
    static constexpr std::int32_t QUEST_S1072 = 145;
    static constexpr std::int32_t QUEST_S1011 = 26;
};

struct SkillConstant {
    static constexpr std::int32_t SKILL_COMMAND_ESCAPE = 5;
    static constexpr std::int32_t SKILL_CHAIN = 7;
};

struct TutorialConstant {
    static constexpr std::int32_t LessonHarvests = 3; // the number of harvests credited for the tutorial
};

struct WeaponMotionCategory {
    static constexpr std::int32_t KATANA = 12;
    // A motion category, distinct from AvatarConstant::DualWeaponId, which is 597.
    static constexpr std::int32_t DUAL_WEAPON = 13;
};

} // namespace game
