/*
 * Assigns keys to the equipment template request, its response and the records nested in them.
 * EquipTemplate describes the same slots in two forms: keys 1 to 3 hold bare unique IDs, and keys
 * 4 to 6 hold records that add the inventory type and item data.
 */
#include "net/message/item/EquipTemplateMessages.h"

namespace game {

// TemplateType and JobId are optional and can be left unset, whereas SaveFrom always holds a
// value.
PACKET_MEMBERS(EquipTemplateReq, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::TemplatePosition},
               {2, &Self::TemplateNewPosition}, {3, &Self::TemplateName}, {4, &Self::SaveFrom, PacketType::ByteInt},
               {5, &Self::TemplateType}, {6, &Self::JobId})
PACKET_MEMBERS(EquipTemplate2Parameter, {0, &Self::itemUniqueId}, {1, &Self::inventType, PacketType::ByteInt},
               {2, &Self::itemData})
PACKET_MEMBERS(EquipTemplate, {0, &Self::TemplateName}, {1, &Self::MainEquips}, {2, &Self::SubEquips},
               {3, &Self::AvatarEquips}, {4, &Self::MainEquips2}, {5, &Self::SubEquips2}, {6, &Self::AvatarEquips2},
               {7, &Self::JobId}, {8, &Self::SkillDeck})
PACKET_MEMBERS(EquipTemplateEvent, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::Result, PacketType::ByteInt},
               {2, &Self::Template}, {3, &Self::Summaries}, {4, &Self::TemplateCpacity}, {5, &Self::TemplateType},
               {6, &Self::jobIds}, {7, &Self::skillDecks}, {8, &Self::ChangeItem}, {9, &Self::ChangeJob},
               {10, &Self::PageNum})

} // namespace game
