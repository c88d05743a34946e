/*
 * Defines the positions of individual progress flags and divides the whole flag space into ranges
 * by kind. The ranges adjoin: each one starts where the one before it ends, from 0 up to FlagsMax.
 * Moving a boundary therefore means changing two constants, and it gives flags already stored a
 * different meaning.
 */
#pragma once

#include <cstdint>

namespace game {

// Bits of the global progress: unlocked features.
struct GlobalFlag {
    // A bit position, not a mask: the mask within a 32-bit word is 1 << (flag % 32), and the word
    // is flag / 32. JobWeaponBuildupQuestReset, 224, is bit 0 of word 7.
    static constexpr std::int32_t PresentMenuEnabled = 0;
    static constexpr std::int32_t SkillDeckMenuEnabled = 1;
    static constexpr std::int32_t SoloOrMultiMenuEnabled = 2;
    static constexpr std::int32_t PartnerMenuEnabled = 3;
    static constexpr std::int32_t QuestMenuEnabled = 4;
    static constexpr std::int32_t ItemSynthesisMenuEnabled = 5;
    static constexpr std::int32_t EquipMenuEnabled = 6;
    static constexpr std::int32_t WorldMapMenuEnabled = 7;
    static constexpr std::int32_t ConfigMenuEnabled = 8;
    static constexpr std::int32_t AvatarMenuEnabled = 9;
    static constexpr std::int32_t SubEquipMenuEnabled = 10;
    static constexpr std::int32_t FriendTutorialClearEnabled = 11;
    static constexpr std::int32_t AreaBossEnterField = 43;
    static constexpr std::int32_t DungeonRewardReset = 44;
    static constexpr std::int32_t JobWeaponBuildupQuestReset = 224;
    static constexpr std::int32_t JobWeaponAwakeQuestEnabled = 225;
};

// Ranges of the progress flags that the server stores, by kind. Each end is exclusive.
struct StoryProgressConstant {
    // Total number of flags, which takes 384 bytes at one bit each.
    static constexpr std::int32_t FlagsMax = 3072;
    static constexpr std::int32_t FlagGlobalStart = 0;
    static constexpr std::int32_t FlagGlobalEnd = 1728;
    static constexpr std::int32_t FlagQuestEventDailyStart = 1728;
    static constexpr std::int32_t FlagQuestEventDailyEnd = 1984;
    static constexpr std::int32_t FlagFaceStart = 1984;
    static constexpr std::int32_t FlagFaceEnd = 2016;
    // The position of a flag is the start of its range plus its number within the kind: hair flag
    // 5 is 2016 + 5 = 2021. Numbers from 32 up would run into the quest completion flags.
    static constexpr std::int32_t FlagHairStart = 2016;
    static constexpr std::int32_t FlagHairEnd = 2048;
    static constexpr std::int32_t FlagQuestCompleteStart = 2048;
    static constexpr std::int32_t FlagQuestCompleteEnd = 2432;
    static constexpr std::int32_t FlagEmotionStart = 2432;
    static constexpr std::int32_t FlagEmotionEnd = 2496;
    static constexpr std::int32_t FlagMissionStart = 2496;
    static constexpr std::int32_t FlagMissionEnd = 2624;
    static constexpr std::int32_t FlagStoreReviewStart = 2624;
    static constexpr std::int32_t FlagStoreReviewEnd = 2626;
    // Fills the 381 positions between the store review and PvP ranges, so the ranges after it keep
    // their places.
    static constexpr std::int32_t FlagDummyStart = 2626;
    static constexpr std::int32_t FlagDummyEnd = 3007;
    static constexpr std::int32_t FlagPvPStart = 3007;
    static constexpr std::int32_t FlagPvPEnd = 3028;
    static constexpr std::int32_t FlagQuestEventStart = 3028;
    // Must stay equal to FlagsMax, since this range closes the flag space.
    static constexpr std::int32_t FlagQuestEventEnd = 3072;

    static constexpr std::int32_t QuestDataSize = 36;
    static constexpr std::int32_t QuestMax = 2048;
    static constexpr std::int32_t QuestOfferMax = 50;
};

} // namespace game
