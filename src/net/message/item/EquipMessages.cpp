/*
 * Assigns keys to the requests that change equipment, item customisation and skill decks.
 */
#include "net/message/item/EquipMessages.h"

namespace game {

// The main, sub and avatar requests add only a request code to this list. EquipReq2 overrides
// GetMembers and repeats the entries, so a new member of EquipReq has to be added to both lists.
PACKET_MEMBERS(EquipReq, {30, &Self::characterId}, {44, &Self::itemUniqueIds})
PACKET_MEMBERS(EquipReq2, {30, &Self::characterId}, {44, &Self::itemUniqueIds}, {200, &Self::Identifier})
PACKET_MEMBERS(EquipAllReq, {0, &Self::CharacterId}, {1, &Self::MainEquipUniquItemIds},
               {2, &Self::SubEquipUniquItemIds}, {3, &Self::AvatarEquipUniquItemIds})
PACKET_MEMBERS(EquipAllReq2, {0, &Self::CharacterId}, {1, &Self::MainEquipUniquItemIds},
               {2, &Self::SubEquipUniquItemIds}, {3, &Self::AvatarEquipUniquItemIds}, {200, &Self::Identifier})
PACKET_MEMBERS(CustomizeReq, {241, &Self::customData})
PACKET_MEMBERS(DeckChoiceReq, {30, &Self::characterId}, {64, &Self::selectedDeckIndex}, {60, &Self::updateDeckIndex},
               {63, &Self::skillDeck})

} // namespace game
