/*
 * Gives the small shared value records their packet keys and converts Vector3Parameter to and from
 * the engine's vector.
 */
#include "net/message/ValueRecords.h"

#include "engine/math/Vector.h"

namespace game {

// The header only forward-declares engine::Vector3, so both conversions need the full type
// included here.
Vector3Parameter::Vector3Parameter(const engine::Vector3& vector) : x(vector.x), y(vector.y), z(vector.z) {}
Vector3Parameter::operator engine::Vector3() const { return {x, y, z}; }

PACKET_MEMBERS(ByteParameter, {0, &Self::value})
PACKET_MEMBERS(IntegerParameter, {0, &Self::Value})
PACKET_MEMBERS(Vector3Parameter, {158, &Self::x}, {159, &Self::y}, {160, &Self::z})
PACKET_MEMBERS(DateTimePacket, {230, &Self::ticksOfUniversalTime})

} // namespace game
