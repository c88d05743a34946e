#pragma once

#include <cstdint>
#include <vector>

namespace game {

struct SortIdEvent;

struct FavoriteData {
    std::int32_t id = 0;
    std::int32_t sortIndex = 0; // its place, from 1 to FavoriteMax
};
using StampFavoriteData = FavoriteData;
using EmotionFavoriteData = FavoriteData;

// What the player has chosen to have at hand in the chat.
struct FavoriteList {
    static constexpr std::int32_t FavoriteMax = 16;

    void FromPacket(const SortIdEvent& packet);
    const FavoriteData* GetById(std::int32_t id) const; // null when it isn't one

    std::vector<FavoriteData> favoriteList; // without empty places
};
struct StampFavorite : FavoriteList {};
struct EmotionFavorite : FavoriteList {};

} // namespace game
