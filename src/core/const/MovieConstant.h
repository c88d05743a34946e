/*
 * Maps movie IDs to a file name and a size in pixels. An ID is the direct index into
 * MovieAssetDatas, so the constants and the rows must keep the same order.
 */
#pragma once

#include <cstdint>
#include <string_view>

namespace game {

struct MovieAssetData {
    std::string_view filename;
    std::int32_t width, height;
};

struct MovieConstant {
    static constexpr std::int32_t GACHA_LOOP_LANDSCAPE = 0;
    static constexpr std::int32_t GACHA_LOOP_PORTRAIT = 1;
    static constexpr std::int32_t GACHA_WOOD_LANDSCAPE = 2;
    static constexpr std::int32_t GACHA_WOOD_PORTRAIT = 3;
    static constexpr std::int32_t GACHA_SILVER_LANDSCAPE = 4;
    static constexpr std::int32_t GACHA_SILVER_PORTRAIT = 5;
    static constexpr std::int32_t GACHA_GOLD_LANDSCAPE = 6;
    static constexpr std::int32_t GACHA_GOLD_PORTRAIT = 7;
    static constexpr std::int32_t DEMO_LANDSCAPE = 8;
    static constexpr std::int32_t DEMO_PORTRAIT = 9;
    // Size of the table. If it is raised without a new row, the last entry is value-initialized,
    // with an empty name and zero sizes.
    static constexpr std::int32_t MAX = 10;

    // Gacha draws: even IDs are landscape, odd ones portrait.
    static constexpr std::int32_t GACHA_START = 0;
    // Exclusive, and equal to DEMO_LANDSCAPE: the gacha movies are 0 to 7.
    static constexpr std::int32_t GACHA_END = 8;

    // A portrait row directly follows its landscape row, so adding 1 switches orientation:
    // GACHA_GOLD_LANDSCAPE, 6, becomes 7.
    static constexpr MovieAssetData MovieAssetDatas[MAX] = {
        {"gacha_loop_landscape.mp4", 1280, 720},   {"gacha_loop_portrait.mp4", 720, 1280},
        {"gacha_wood_landscape.mp4", 1280, 720},   {"gacha_wood_portrait.mp4", 720, 1280},
        {"gacha_silver_landscape.mp4", 1280, 720}, {"gacha_silver_portrait.mp4", 720, 1280},
        {"gacha_gold_landscape.mp4", 1280, 720},   {"gacha_gold_portrait.mp4", 720, 1280},
        {"demo_landscape.mp4", 2064, 1080},        {"demo_portrait.mp4", 565, 1080},
    };
};

} // namespace game
