#pragma once

#include "net/message/StatusMessages.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

// What a character wears of one kind: main equipment, sub-equipment, or items for the look only. The ids are by
// EquipsIndex, with 0 for an empty slot.
struct EquipReq : RequestPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t characterId = 0;
    std::vector<std::int64_t> itemUniqueIds;
};

// Servers from version 43 on want the account's token too, in the requests with a 2.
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

// How worn items are coloured and placed.
struct CustomizeReq : RequestPacket<RequestCode::Customize> {
    PacketMembers GetMembers() const override;

    std::vector<ItemCustom> customData;
};

struct DeckChoiceReq : RequestPacket<RequestCode::DeckChoice> {
    PacketMembers GetMembers() const override;

    std::int32_t characterId = 0;
    std::int32_t selectedDeckIndex = 0; // the deck in use
    std::int32_t updateDeckIndex = 0;   // the deck that comes along
    SkillDeckPacket skillDeck;
};

} // namespace game
