#pragma once

#include <cstdint>
#include <vector>

namespace game {

struct SortIdEvent;

struct FavoriteData {
    std::int32_t id = 0;
    std::int32_t sortIndex = 0; // position, from 1 to FavoriteMax
};
using StampFavoriteData = FavoriteData;
using EmotionFavoriteData = FavoriteData;

// The player's favourite stamps or emotes in the chat.
struct FavoriteList {
    static constexpr std::int32_t FavoriteMax = 16;

    void FromPacket(const SortIdEvent& packet);
    const FavoriteData* GetById(std::int32_t id) const; // null if it isn't a favourite

    std::vector<FavoriteData> favoriteList; // sorted by sortIndex, without gaps
};
struct StampFavorite : FavoriteList {};
struct EmotionFavorite : FavoriteList {};

} // namespace game
