#pragma once

#include "net/message/StatusMessages.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

// Sets a character's equipment of one kind: main equipment, sub-equipment, or cosmetic items. IDs are indexed by
// EquipsIndex; 0 is an empty slot.
struct EquipReq : RequestPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t characterId = 0;
    std::vector<std::int64_t> itemUniqueIds;
};

// Servers since version 43 also require the account's token, in the requests with a 2.
struct EquipReq2 : EquipReq {
    PacketMembers GetMembers() const override;

    std::string Identifier;
};

struct EquipMainReq : RequestPacket<RequestCode::Equip, EquipReq> {};
struct EquipMainReq2 : RequestPacket<RequestCode::Equip2, EquipReq2> {};
struct EquipSubReq : RequestPacket<RequestCode::SubEquip, EquipReq> {};
struct EquipSubReq2 : RequestPacket<RequestCode::SubEquip2, EquipReq2> {};
struct EquipAvatarReq : RequestPacket<RequestCode::AvatarEquip, EquipReq> {};
struct EquipAvatarReq2 : RequestPacket<RequestCode::AvatarEquip2, EquipReq2> {};

// All three kinds at once.
struct EquipAllReq : RequestPacket<RequestCode::EquipAll> {
    PacketMembers GetMembers() const override;

    std::int32_t CharacterId = 0;
    std::vector<std::int64_t> MainEquipUniquItemIds;
    std::vector<std::int64_t> SubEquipUniquItemIds;
    std::vector<std::int64_t> AvatarEquipUniquItemIds;
};

struct EquipAllReq2 : RequestPacket<RequestCode::EquipAll2, EquipAllReq> {
    PacketMembers GetMembers() const override;

    std::string Identifier;
};

// Sets colours and placement of worn items.
struct CustomizeReq : RequestPacket<RequestCode::Customize> {
    PacketMembers GetMembers() const override;

    std::vector<ItemCustom> customData;
};

struct DeckChoiceReq : RequestPacket<RequestCode::DeckChoice> {
    PacketMembers GetMembers() const override;

    std::int32_t characterId = 0;
    std::int32_t selectedDeckIndex = 0; // the deck in use
    std::int32_t updateDeckIndex = 0;   // the deck in this request
    SkillDeckPacket skillDeck;
};

} // namespace game
