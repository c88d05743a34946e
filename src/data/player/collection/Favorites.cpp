/*
 * Replaces the favourites with those of a packet and finds one by its ID.
 */
#include "data/player/collection/Favorites.h"

#include "net/message/SortIdMessages.h"

#include <algorithm>

namespace game {

void FavoriteList::FromPacket(const SortIdEvent& packet) {
    favoriteList.clear();
    // The packet's order is kept, so it must already be sorted by sortIndex.
    for (const SortIdParameter& param : packet.SortParams)
        favoriteList.push_back({param.id, param.sortIndex});
}

const FavoriteData* FavoriteList::GetById(std::int32_t id) const {
    const auto favorite = std::ranges::find(favoriteList, id, &FavoriteData::id);
    return favorite == favoriteList.end() ? nullptr : &*favorite;
}

} // namespace game
