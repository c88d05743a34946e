/*
 * Assigns keys to the messages that move items into the dresser and list its contents in parts.
 */
#include "net/message/item/DresserMessages.h"

namespace game {

// The reply pairs a result with each reported item ID, so one request can yield Success for one
// item and Equipped for another.
PACKET_MEMBERS(ItemDresserMoveReq, {0, &Self::itemUniqueIds})
PACKET_MEMBERS(ItemDresserMoveResultParameter, {0, &Self::moveResult, PacketType::ByteInt}, {1, &Self::itemUniqueId})
PACKET_MEMBERS(ItemDresserMoveEvent, {0, &Self::resultList})
PACKET_MEMBERS(DresserDividedTransReq, {0, &Self::characterId}, {1, &Self::equipIndex})
PACKET_MEMBERS(DresserDividedTransEvent, {0, &Self::pageNum})
PACKET_MEMBERS(ItemDresserDividedTransParameter, {0, &Self::result, PacketType::ByteInt})
PACKET_MEMBERS(ItemDresserListDividedTransEvent, {0, &Self::itemDatas}, {1, &Self::itemDresserDividedTransParam})

} // namespace game
