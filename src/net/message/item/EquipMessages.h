#pragma once

#include "net/message/StatusMessages.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

// Sets a character's equipment of one kind: main equipment, sub-equipment, or cosmetic items. The item IDs are indexed
// by EquipsIndex, and 0 for empty slots.
struct EquipReq : RequestPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t characterId = 0;
    std::vector<std::int64_t> itemUniqueIds;
};

// Since protocol version 43, the requests whose names end in 2 are used. They also contain the account's token.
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

// Sets a character's equipment of all three kinds.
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

// Sets colours and positions of worn items.
struct CustomizeReq : RequestPacket<RequestCode::Customize> {
    PacketMembers GetMembers() const override;

    std::vector<ItemCustom> customData;
};

struct DeckChoiceReq : RequestPacket<RequestCode::DeckChoice> {
    PacketMembers GetMembers() const override;

    std::int32_t characterId = 0;
    std::int32_t selectedDeckIndex = 0; // index of the active deck
    std::int32_t updateDeckIndex = 0;   // index of the deck that skillDeck replaces
    SkillDeckPacket skillDeck;
};

} // namespace game
