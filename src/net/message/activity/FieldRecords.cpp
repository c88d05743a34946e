/*
 * Gives the members of two small records the numeric keys that GetMembers returns.
 */
#include "net/message/activity/FieldRecords.h"

namespace game {

PACKET_MEMBERS(ActiveFieldBuffParameter, {1, &Self::FieldBuffId}, {2, &Self::RemainingTimeSec})
PACKET_MEMBERS(CharacterSimpleParameter, {0, &Self::CharacterId}, {1, &Self::CharacterName})

} // namespace game
