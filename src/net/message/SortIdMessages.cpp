/*
 * Ties the members of the SortId request and event, and of the small records nested in them, to
 * the numeric keys that identify them in a packet.
 */
#include "net/message/SortIdMessages.h"

namespace game {

// Keys count per type: SortParams is 1 in the request but 2 in the event, and
// ItemDividedTransParam 6 and 9.
PACKET_MEMBERS(SortIdParameter, {0, &Self::id}, {1, &Self::sortIndex, PacketType::ShortInt})
PACKET_MEMBERS(SystemConfigDataParameter, {0, &Self::configKey, PacketType::ShortInt}, {1, &Self::configValue})
PACKET_MEMBERS(SortIdReq, {0, &Self::OperationBinary, PacketType::ByteInt}, {1, &Self::SortParams},
               {2, &Self::SystemConfigDataParams}, {6, &Self::ItemDividedTransParam},
               {7, &Self::TemporaryRewardBoxParam})
PACKET_MEMBERS(SortIdEvent, {0, &Self::OperationBinary, PacketType::ByteInt}, {1, &Self::Result, PacketType::ByteInt},
               {2, &Self::SortParams}, {3, &Self::SystemConfigDataParams}, {4, &Self::FreeAndPaidQuotaParam},
               {9, &Self::ItemDividedTransParam}, {11, &Self::TemporaryRewardBoxParam})

} // namespace game
