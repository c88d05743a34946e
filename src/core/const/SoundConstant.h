/*
 * Names the numeric IDs by which code refers to sound banks and to single cues. The two structs
 * hold separate ID spaces that overlap: 1 is the SE_UI bank in one and BGM_TITLE in the other.
 * Both use plain std::int32_t, so the compiler does not notice a bank ID passed as a cue ID. The
 * numbers are compile-time constants with no link here between a cue and the bank that holds it,
 * and a changed value reaches a source file only when that file is compiled again.
 */
#pragma once

#include <cstdint>

namespace game {

// IDs of the sound banks, which are preloaded as a whole.
struct SoundBankNumber {
    // Bank IDs run from 1 to 4 without a gap. The casino and the slot machine have separate banks,
    // so preloading CASINO does not by itself cover SLOT.
    static constexpr std::int32_t SE_UI = 1;
    static constexpr std::int32_t AMBIENT = 2;
    static constexpr std::int32_t CASINO = 3;
    static constexpr std::int32_t SLOT = 4;
};

// IDs of the cues that the code plays directly: music below 1000, sound effects from 1001, ambience from 8001.
struct SoundConstant {
    // Music
    static constexpr std::int32_t BGM_TITLE = 1;
    static constexpr std::int32_t BGM_SETTING_WIZARD = 2;
    static constexpr std::int32_t BGM_CHARACTER_CREATE = 3;
    // The number jumps from 3 to 7, so music IDs cannot be walked as an unbroken range.
    static constexpr std::int32_t BGM_EVENT_BATTLE_02 = 7;

    // Interface
    static constexpr std::int32_t SE_UI_SCREEN_CANCEL = 1001;
    // Interface cues fill 1001 to 1011 without a gap, and the quest cues start a new block at
    // 1101.
    static constexpr std::int32_t SE_UI_SCREEN_CURSORMOVE = 1002;
    static constexpr std::int32_t SE_UI_SCREEN_SLIDERMOVE = 1003;
    static constexpr std::int32_t SE_UI_SCREEN_OK = 1004;
    static constexpr std::int32_t SE_UI_LOGIN_STAMP = 1005;
    static constexpr std::int32_t SE_UI_SKILL_UP = 1006;
    static constexpr std::int32_t SE_UI_YOME_LOVE_UP = 1007;
    static constexpr std::int32_t SE_UI_NOTICE_ICON = 1008;
    static constexpr std::int32_t SE_UI_SHATTER = 1009;
    static constexpr std::int32_t SE_UI_LEVELGAUGE_GROW = 1010;
    static constexpr std::int32_t SE_UI_COUNT = 1011;

    // Quests
    static constexpr std::int32_t SE_QUEST_START = 1101;
    // Within the quest block a start cue has an odd ID and its clear cue is the next even one:
    // 1101 and 1102, 1103 and 1104, 1105 and 1106.
    static constexpr std::int32_t SE_QUEST_CLEAR = 1102;
    static constexpr std::int32_t SE_SUB_QUEST_START = 1103;
    static constexpr std::int32_t SE_SUB_QUEST_CLEAR = 1104;
    static constexpr std::int32_t SE_EVENT_QUEST_START = 1105;
    static constexpr std::int32_t SE_EVENT_QUEST_CLEAR = 1106;
    // A second clear cue for event quests, which breaks the pairing above: 1107 is odd but is not
    // a start cue.
    static constexpr std::int32_t SE_EVENT_QUEST_CLEAR_LONG = 1107;

    // Opening and gacha draws
    static constexpr std::int32_t SE_OP_TITLE_START = 2001;
    static constexpr std::int32_t SE_OP_MAKE_SLIDE = 2002;
    // The draw cues continue the numbering of the two opening cues, so 2001 to 2009 is one run and
    // the thousands digit does not tell the groups apart.
    static constexpr std::int32_t SE_GACHA_LOOP = 2003;
    static constexpr std::int32_t SE_GACHA_WOOD = 2004;
    static constexpr std::int32_t SE_GACHA_SILVER = 2005;
    static constexpr std::int32_t SE_GACHA_GOLD = 2006;
    static constexpr std::int32_t SE_GACHA_ITEM = 2007;
    static constexpr std::int32_t SE_GACHA_STAR = 2008;
    static constexpr std::int32_t SE_GACHA_CARD_FRAME = 2009;

    // Battle and field
    static constexpr std::int32_t SE_BTL_TARGET = 2101;
    static constexpr std::int32_t SE_BTL_ENEMY_DOWN = 2102;
    static constexpr std::int32_t SE_BTL_LEVELUP = 2103;
    // The run from 2101 to 2113 is not purely combat: this cue, the treasure cue and the healing
    // item cue sit among the SE_BTL ones, so a range test on the ID would not pick out battle
    // sounds.
    static constexpr std::int32_t SE_FRIEND_IINE = 2104;
    static constexpr std::int32_t SE_TREASURE_OPEN = 2105;
    static constexpr std::int32_t SE_BTL_SKILL_CHANGE = 2106;
    static constexpr std::int32_t SE_HEAL_ITEM = 2107;
    static constexpr std::int32_t SE_BTL_START = 2108;
    static constexpr std::int32_t SE_BTL_SKILL_CHARGE = 2109;
    static constexpr std::int32_t SE_BTL_SKILL_SELECT = 2110;
    static constexpr std::int32_t SE_BTL_SKILL_START = 2111;
    static constexpr std::int32_t SE_BTL_COMBO_SKILL_START = 2112;
    static constexpr std::int32_t SE_BTL_PvP_WIN = 2113;
    // Guard and avoid leave the 2100 block and are spaced ten apart, 3011 and 3021.
    static constexpr std::int32_t SE_BTL_GUARD_1 = 3011;
    static constexpr std::int32_t SE_BTL_AVOID_1 = 3021;

    // Casino
    static constexpr std::int32_t SE_CASINO_BET = 3801;
    static constexpr std::int32_t SE_CASINO_BET_CANCEL = 3802;
    // Blackjack cues take 3811 to 3817 and roulette cues 3821 to 3827, while the two bet cues at
    // 3801 and 3802 carry no game's name.
    static constexpr std::int32_t SE_CASINO_BJ_CARD = 3811;
    static constexpr std::int32_t SE_CASINO_BJ_OPEN = 3812;
    static constexpr std::int32_t SE_CASINO_BJ_BJ = 3813;
    static constexpr std::int32_t SE_CASINO_BJ_BUST = 3814;
    static constexpr std::int32_t SE_CASINO_BJ_WIN = 3815;
    static constexpr std::int32_t SE_CASINO_BJ_LOSE = 3816;
    static constexpr std::int32_t SE_CASINO_BJ_PUSH = 3817;
    static constexpr std::int32_t SE_CASINO_ROULETTE_SPIN = 3821;
    static constexpr std::int32_t SE_CASINO_ROULETTE_GET = 3822;
    static constexpr std::int32_t SE_CASINO_ROULETTE_WIN = 3823;
    static constexpr std::int32_t SE_CASINO_ROULETTE_LOSE = 3824;
    // One of three separate spin cues, with 3821 and 3827. The IDs between them belong to results
    // and to SE_CASINO_ROULETTE_IN, so the three cannot be reached by counting up from the first.
    static constexpr std::int32_t SE_CASINO_ROULETTE_SPINING = 3825;
    static constexpr std::int32_t SE_CASINO_ROULETTE_IN = 3826;
    static constexpr std::int32_t SE_CASINO_ROULETTE_SPINING2 = 3827;

    // Fishing and mining
    static constexpr std::int32_t SE_FISHING_CASTING = 3901;
    static constexpr std::int32_t SE_FISHING_TOUCHDOWN = 3902;
    static constexpr std::int32_t SE_FISHING_HIT = 3903;
    static constexpr std::int32_t SE_FISHING_SUCCESS = 3904;
    static constexpr std::int32_t SE_FISHING_FAIL = 3905;
    static constexpr std::int32_t SE_FISHING_BATTLE = 3906;
    // Mining starts at 3951, apart from the fishing run of 3901 to 3906.
    static constexpr std::int32_t SE_MINING_HIT = 3951;

    // Slot machine
    static constexpr std::int32_t SE_SLOT_MEDAL_POP = 6001;
    // Slot IDs form four clusters, 6001 to 6005, 6020 to 6026, 6040 to 6041 and 6050 to 6051, so
    // code must not loop from the first to the last.
    static constexpr std::int32_t SE_SLOT_BONUS_FLAG = 6002;
    static constexpr std::int32_t SE_SLOT_BONUS_END = 6003;
    static constexpr std::int32_t SE_SLOT_REGULAR_END = 6004;
    static constexpr std::int32_t SE_SLOT_STOP = 6005;
    static constexpr std::int32_t SE_SLOT_PATTERN_BLANK = 6020;
    static constexpr std::int32_t SE_SLOT_PATTERN_REPLAY = 6021;
    static constexpr std::int32_t SE_SLOT_PATTERN_BELL = 6022;
    static constexpr std::int32_t SE_SLOT_PATTERN_RARE = 6023;
    static constexpr std::int32_t SE_SLOT_PATTERN_BONUS_BELL = 6024;
    // This one sits inside the run of pattern cues, so 6020 to 6026 cannot be treated as patterns
    // alone.
    static constexpr std::int32_t SE_SLOT_MISS_RARE = 6025;
    static constexpr std::int32_t SE_SLOT_PATTERN_SP_BELL = 6026;
    static constexpr std::int32_t SE_SLOT_LEVER = 6040;
    static constexpr std::int32_t SE_SLOT_LEVER_2 = 6041;
    static constexpr std::int32_t SE_SLOT_READY = 6050;
    static constexpr std::int32_t SE_SLOT_READY_SUCCESS = 6051;

    // Ambience
    static constexpr std::int32_t AMB_FOOT_PC_STONE_01 = 8001;
    static constexpr std::int32_t AMB_FOOT_PC_SOIL_01 = 8002;
    // Environment loops or not, these three start at 8101, apart from the two footstep cues at
    // 8001 and 8002.
    static constexpr std::int32_t AMB_WATER = 8101;
    static constexpr std::int32_t AMB_WIND = 8102;
    static constexpr std::int32_t AMB_SEA = 8103;
};

} // namespace game
