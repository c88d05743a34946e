/*
 * Pairs the members of the player trade messages with their packet keys and adapts an offer to the
 * protocol version of the server. An offer nests its items, and DealingItemChoiceReq and
 * DealingStateEvent have separate keys for the two offer formats. FitVersion has to run before an
 * offer is sent, as the table itself knows nothing of versions.
 */
#include "net/message/social/DealingMessages.h"

#include "core/const/NetworkVersionConstant.h"
#include "data/player/GameConfigData.h"

namespace game {

// Keys are separate for each nesting level: 44 is the item list in an offer, but itemUniqueId
// within an item.
PACKET_MEMBERS(DealingStartReq, {2, &Self::PartnerId})
PACKET_MEMBERS(DealingProgressReq, {1, &Self::DealingId}, {3, &Self::State})
PACKET_MEMBERS(DealingItemDataPacketParameter, {44, &Self::itemUniqueId}, {45, &Self::itemId}, {46, &Self::buildup},
               {47, &Self::itemStack}, {48, &Self::accessoryValues}, {2, &Self::Custom}, {231, &Self::obtainedTime},
               {232, &Self::usedTime}, {100, &Self::Exp}, {101, &Self::LimitBreak}, {3, &Self::Slot},
               {102, &Self::Locked})
PACKET_MEMBERS(DealingTradePacketParameter, {44, &Self::itemDatas}, {41, &Self::gold}, {242, &Self::kariGold},
               {234, &Self::gem}, {7, &Self::baseExp}, {6, &Self::bazarQuota}, {8, &Self::recipeIds},
               {9, &Self::skillIds}, {10, &Self::composeQuota}, {11, &Self::bagQuota}, {12, &Self::likePoint},
               {13, &Self::bondQuota}, {14, &Self::itemStorageQuota}, {15, &Self::casinoMedal}, {16, &Self::TrophyId})
PACKET_MEMBERS(DealingTradePacketParameter2, {44, &Self::itemDatas}, {41, &Self::gold}, {242, &Self::kariGold},
               {234, &Self::gem})
PACKET_MEMBERS(DealingItemChoiceReq, {1, &Self::DealingId}, {4, &Self::DealingItemList}, {5, &Self::DealingItemList2})
PACKET_MEMBERS(DealingStateEvent, {1, &Self::DealingId}, {2, &Self::PartnerId}, {3, &Self::dealingState},
               {4, &Self::itemListFromPlayer}, {5, &Self::itemListFromPartner},
               {6, &Self::CancelResponse, PacketType::ByteInt}, {7, &Self::itemListFromPlayer2},
               {8, &Self::itemListFromPartner2})
PACKET_MEMBERS(DealingRefusalEvent, {1, &Self::dealingId}, {6, &Self::request}, {7, &Self::response})

void DealingTradePacketParameter::FitVersion(const GameConfigData& gameConfigData) {
    // Servers that pass this check get the offer unchanged.
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::TradeOPC))
        return;
    // These members start out as a present 0 rather than absent, so they must be cleared
    // explicitly. baseExp isn't optional and stays.
    bazarQuota = composeQuota = bagQuota = likePoint = bondQuota = std::nullopt;
    // The lists have another optional type than the numbers above, so they can't join that chain
    // of assignments. By default they are present but empty, which isn't the same as absent.
    recipeIds.reset();
    skillIds.reset();
}

} // namespace game
