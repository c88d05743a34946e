#pragma once

#include "net/packet/Packet.h"

#include <cstdint>
#include <vector>

namespace game {

enum class ObjectType;

// The battle that begins after an encounter.
struct EnterBattleEvent : EventPacket<EventCode::EnterBattle> {
    PacketMembers GetMembers() const override;

    std::int32_t enemyPartyId = 0;
    std::int32_t layoutId = 0;              // where everyone stands
    std::vector<std::int32_t> characterIds; // who takes part; nobody when there is no battle after all
    std::vector<std::int32_t> skillIds;
    std::int32_t autoAttackId = 0;
    std::int32_t battleRegulation = 0;     // BattleRegulationFlag bits
    std::int32_t preBattleDirectionId = 0; // what is played before it; 0 for nothing
    std::int32_t UsedSkillNum = 0;         // skills used already, which count on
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

// A character on the field has begun or left a battle.
struct EntrantBattleChangedEvent : EventPacket<EventCode::EntrantBattleChanged> {
    PacketMembers GetMembers() const override;

    std::int32_t objectId = 0;
    ObjectType objectType{};
    bool isBattle = false;
};

} // namespace game
