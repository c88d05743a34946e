/*
 * Names the numeric IDs of animation groups as compile-time constants, which are used without an
 * instance of the struct. The values are unique and fall into blocks by activity, but the blocks
 * differ in size and have gaps. Code should therefore compare with the names instead of computing
 * IDs or looping over a range.
 */
#pragma once

#include <cstdint>

namespace game {

// IDs of the animation groups of characters.
struct AnimationGroupConstant {
    // Mining
    static constexpr std::int32_t ANIM_MINING_START = 9001;
    static constexpr std::int32_t ANIM_MINING_LOOP = 9002;
    static constexpr std::int32_t ANIM_MINING_SUCCESS = 9003;
    static constexpr std::int32_t ANIM_MINING_FAILED = 9004;

    // Character creation
    static constexpr std::int32_t ANIM_CREATE_IDLE = 10001;
    static constexpr std::int32_t ANIM_CREATE_GESTURE1 = 10002;

    // Common
    static constexpr std::int32_t ANIM_COMMON_IDLE = 10101;
    // These IDs share their leading digits with those for fishing and emotions: 10102 and 10155
    // both give 101 when divided by 100. Such a division can't tell the three blocks apart.
    static constexpr std::int32_t ANIM_COMMON_WALK = 10102;
    static constexpr std::int32_t ANIM_COMMON_RUN = 10103;
    static constexpr std::int32_t ANIM_COMMON_DASH = 10104;
    static constexpr std::int32_t ANIM_COMMON_SIT_START = 10105;
    static constexpr std::int32_t ANIM_COMMON_SIT_LOOP = 10106;
    static constexpr std::int32_t ANIM_COMMON_SIT_END = 10107;

    // Fishing
    static constexpr std::int32_t ANIM_FISH_NONE = 0;
    // Lies outside the block of the other fishing IDs, and differs from every other ID here.
    static constexpr std::int32_t ANIM_FISH_START = 10121;
    static constexpr std::int32_t ANIM_FISH_LOOP = 10122;
    static constexpr std::int32_t ANIM_FISH_END = 10123;
    static constexpr std::int32_t ANIM_FISH_HIT_LOOP = 10124;
    static constexpr std::int32_t ANIM_FISH_HIT_END = 10125;
    static constexpr std::int32_t ANIM_FISH_HIT_SUC = 10126;
    static constexpr std::int32_t ANIM_FISH_FALSE_LOOP = 10127;
    static constexpr std::int32_t ANIM_FISH_HIT_SUC_LOOP1 = 10128;
    static constexpr std::int32_t ANIM_FISH_HIT_SUC_LOOP2 = 10129;
    static constexpr std::int32_t ANIM_FISH_HIT_SUC_LOOP3 = 10130;
    // Sits between the numbered loops and those with a size suffix. A range check from
    // ANIM_FISH_HIT_SUC_LOOP1 to ANIM_FISH_HIT_SUC_LOOP_XL would include it.
    static constexpr std::int32_t ANIM_FISH_LAND_LOOP = 10131;
    static constexpr std::int32_t ANIM_FISH_HIT_SUC_LOOP_S = 10132;
    static constexpr std::int32_t ANIM_FISH_HIT_SUC_LOOP_L = 10133;
    static constexpr std::int32_t ANIM_FISH_HIT_SUC_LOOP_XL = 10134;

    // Emotions
    static constexpr std::int32_t ANIM_EMOTION_WEEP = 10155;
    // The emotion IDs aren't consecutive: 10156 and 10158, for example, have no constant.
    static constexpr std::int32_t ANIM_EMOTION_BYEBYE = 10157;
    static constexpr std::int32_t ANIM_EMOTION_HAPPY = 10159;
    static constexpr std::int32_t ANIM_EMOTION_SALUTATION_H = 10162;
    static constexpr std::int32_t ANIM_EMOTION_CHEER = 10176;
    static constexpr std::int32_t ANIM_EMOTION_PVP_WIN = 10194;

    // Battle
    static constexpr std::int32_t ANIM_BATTLE_IDLE = 10201;
    // There is no fixed offset between the common and the battle IDs. The idle ones differ by 100
    // (10101 and 10201), but the run ones by 99 (10103 and 10202).
    static constexpr std::int32_t ANIM_BATTLE_RUN = 10202;
    static constexpr std::int32_t ANIM_BATTLE_STEP_BACK = 10301;
    static constexpr std::int32_t ANIM_BATTLE_STEP_RIGHT = 10302;
    static constexpr std::int32_t ANIM_BATTLE_STEP_LEFT = 10303;
    static constexpr std::int32_t ANIM_BATTLE_DAMAGE = 10401;
    static constexpr std::int32_t ANIM_BATTLE_DAMAGE_BIG = 10402;
    static constexpr std::int32_t ANIM_BATTLE_DEFENSE_START = 10501;
    static constexpr std::int32_t ANIM_BATTLE_DEFENSE_LOOP = 10502;
    static constexpr std::int32_t ANIM_BATTLE_DEFENSE_SUCCESS = 10503;
    // The end has a higher ID than the success, so the numbers alone don't tell how a defense
    // turned out.
    static constexpr std::int32_t ANIM_BATTLE_DEFENSE_END = 10504;
    // The four avoid IDs mirror the defense ones with an offset of 10: 10503 is a successful
    // defense, 10513 a successful avoidance.
    static constexpr std::int32_t ANIM_BATTLE_AVOID_START = 10511;
    static constexpr std::int32_t ANIM_BATTLE_AVOID_LOOP = 10512;
    static constexpr std::int32_t ANIM_BATTLE_AVOID_SUCCESS = 10513;
    static constexpr std::int32_t ANIM_BATTLE_AVOID_END = 10514;
    static constexpr std::int32_t ANIM_BATTLE_DEAD = 10601;
    static constexpr std::int32_t ANIM_BATTLE_DEAD_LOOP = 10602;
    static constexpr std::int32_t ANIM_BATTLE_DEAD_END = 10603;
    static constexpr std::int32_t ANIM_BATTLE_ATTACK = 10701;
    static constexpr std::int32_t ANIM_BATTLE_ARIA_START = 10801;
    static constexpr std::int32_t ANIM_BATTLE_ARIA_LOOP = 10802;
    // Unlike the defense and avoid blocks, this one has no separate end ID.
    static constexpr std::int32_t ANIM_BATTLE_ARIA_SUCCESS = 10803;
};

} // namespace game
