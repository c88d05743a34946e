/*
 * Defines the key tables for listing, drawing from and resetting a prize box, each request naming
 * the box by BoxGachaId.
 */
#include "net/message/shop/BoxGachaMessages.h"

namespace game {

// In the result enums 0 is Null and 1 is Success, so a default-constructed event doesn't report
// success.
PACKET_MEMBERS(BoxGachaItemListReq, {0, &Self::BoxGachaId})
PACKET_MEMBERS(BoxGachaItemMstIdWithStackParameter, {0, &Self::gachaItemMstId}, {1, &Self::Stack})
PACKET_MEMBERS(BoxGachaItemListEvent, {0, &Self::ItemStateList}, {1, &Self::IsGetComp}, {2, &Self::ResetCount})
PACKET_MEMBERS(BoxGachaItemGetReq, {0, &Self::BoxGachaId}, {1, &Self::OrderCount})
PACKET_MEMBERS(BoxGachaItemGetEvent, {0, &Self::Result}, {1, &Self::GetBagItem}, {2, &Self::GetStorageItem},
               {3, &Self::GetBagCompleteItem}, {4, &Self::GetStorageCompleteItem})
PACKET_MEMBERS(BoxGachaResetReq, {0, &Self::BoxGachaId})
PACKET_MEMBERS(BoxGachaResetEvent, {0, &Self::Result})

} // namespace game
