/*
 * Assigns keys to the messages that deliver the bag and currencies, change the inventory and query
 * item properties. The bag has two forms: InventoryAllGetEvent nests it whole under key 43, while
 * InventoryDividedTransEvent gives only the packet count, bag size and currencies, and
 * ItemBagDividedTransEvent carries items. Both forms use the same currency keys, such as 41 for
 * gold.
 */
#include "net/message/item/InventoryMessages.h"

namespace game {

// Key 44 holds item data here but an item's unique ID in InventoryUpdateReq.
PACKET_MEMBERS(ItemBagPacketParameter, {44, &Self::itemDatas}, {49, &Self::bagMax})
PACKET_MEMBERS(InventoryAllGetEvent, {43, &Self::bag}, {41, &Self::gold}, {242, &Self::kariGold}, {234, &Self::gem},
               {2, &Self::likePoint}, {3, &Self::casinoMedal}, {4, &Self::PlatformPoints})
PACKET_MEMBERS(InventoryDividedTransEvent, {1, &Self::bagPacketNum}, {49, &Self::bagMax}, {41, &Self::gold},
               {242, &Self::kariGold}, {234, &Self::gem}, {2, &Self::likePoint}, {3, &Self::casinoMedal},
               {4, &Self::PlatformPoints})
PACKET_MEMBERS(ItemBagDividedTransEvent, {44, &Self::itemDatas})
PACKET_MEMBERS(InventoryUpdateReq, {71, &Self::tradeType}, {70, &Self::tradeId}, {76, &Self::tradeSubId},
               {77, &Self::tradeNum}, {44, &Self::itemUniqueId})
PACKET_MEMBERS(InventoryUpdateEvent, {1, &Self::responseCode, PacketType::ByteInt}, {71, &Self::tradeType},
               {70, &Self::tradeId}, {76, &Self::tradeSubId}, {72, &Self::inventoryGet}, {73, &Self::inventoryLose},
               {74, &Self::inventoryChange}, {78, &Self::Storage})
PACKET_MEMBERS(ItemPropertyReq, {1, &Self::Items})
PACKET_MEMBERS(ItemPropertyEvent, {0, &Self::Response})

} // namespace game
