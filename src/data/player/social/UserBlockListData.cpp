/*
 * Mirrors the server's block list and edits it locally by character ID. A packet replaces both the
 * entries and the limit, and later additions are checked against that limit.
 */
#include "data/player/social/UserBlockListData.h"

#include "net/message/social/FriendMessages.h"

#include <algorithm>
#include <utility>

namespace game {

void UserBlockListData::FromPacket(const CommunityContactBlockEvent& packet) {
    BlockUpperLimit = packet.BlockUpperLimit;
    blockList.clear();
    // Entries from the server are taken as they come, without the duplicate and limit checks of
    // AddBlockData.
    for (const CommunityContactBlockParameter& character : packet.CharacterList)
        blockList.push_back({character.characterId, character.characterName});
}

void UserBlockListData::AddBlockData(const CommunityContactBlockParameter& param) {
    AddBlockData({param.characterId, param.characterName});
}

void UserBlockListData::AddBlockData(BlockListDataElement element) {
    // A duplicate or an entry beyond the limit is dropped without notice: with a limit of 50 and
    // 50 entries, another player isn't added. Callers can check with IsContains.
    if (!IsContains(element.PartnerId) && std::ssize(blockList) < BlockUpperLimit)
        blockList.push_back(std::move(element));
}

void UserBlockListData::RemoveBlockData(std::int32_t partnerId) {
    const auto found = std::ranges::find(blockList, partnerId, &BlockListDataElement::PartnerId);
    if (found != blockList.end())
        blockList.erase(found);
}

bool UserBlockListData::IsContains(std::int32_t partnerId) const {
    return std::ranges::find(blockList, partnerId, &BlockListDataElement::PartnerId) != blockList.end();
}

} // namespace game
