/*
 * Maps the item enhancement request and its result event to member keys that start at 0.
 */
#include "net/message/item/BuildUpMessages.h"

namespace game {

PACKET_MEMBERS(BuildUpReq, {0, &Self::selectId}, {1, &Self::materialIds}, {2, &Self::buildUpMaterialItems})
PACKET_MEMBERS(BuildUpEvent, {0, &Self::Result, PacketType::ByteInt}, {1, &Self::ChangeItems})

} // namespace game
