#pragma once

#include "net/packet/Packet.h"

#include <cstdint>
#include <vector>

namespace game {

enum class ObjectType;

struct EnterBattleEvent : EventPacket<EventCode::EnterBattle> {
    PacketMembers GetMembers() const override;

    std::int32_t enemyPartyId = 0;
    std::int32_t layoutId = 0;              // ID of the characters' positions
    std::vector<std::int32_t> characterIds; // participants; empty if the battle has been cancelled
    std::vector<std::int32_t> skillIds;
    std::int32_t autoAttackId = 0;
    std::int32_t battleRegulation = 0;     // BattleRegulationFlag bits
    std::int32_t preBattleDirectionId = 0; // intro sequence, or 0
    std::int32_t UsedSkillNum = 0;         // number of skills used in previous battles of the series
};

struct EnterBattleAckReq : RequestPacket<RequestCode::EnterBattleAck> {
    PacketMembers GetMembers() const override;
};

struct ExitBattleReq : RequestPacket<RequestCode::ExitBattle> {
    PacketMembers GetMembers() const override;
};

struct ExitBattleEvent : EventPacket<EventCode::ExitBattle> {
    PacketMembers GetMembers() const override;
};

// A character on the field has entered or left a battle.
struct EntrantBattleChangedEvent : EventPacket<EventCode::EntrantBattleChanged> {
    PacketMembers GetMembers() const override;

    std::int32_t objectId = 0;
    ObjectType objectType{};
    bool isBattle = false;
};

} // namespace game
