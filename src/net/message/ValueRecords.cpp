#include "net/message/ValueRecords.h"

namespace game {

PACKET_MEMBERS(ByteParameter, {0, &Self::value})
PACKET_MEMBERS(IntegerParameter, {0, &Self::Value})
PACKET_MEMBERS(Vector3Parameter, {158, &Self::x}, {159, &Self::y}, {160, &Self::z})
PACKET_MEMBERS(DateTimePacket, {230, &Self::ticksOfUniversalTime})

} // namespace game
