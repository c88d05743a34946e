#pragma once

#include "net/message/ValueRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <optional>
#include <string>

namespace game {

enum class ParameterEffectType;

enum class ReviveType {
    None = 0,
    RespawnHomePoint = 1,
    ReviveHere = 2,
};

enum class ReviveResponseCode {
    None = 0,
    Requested = 1,
    BattleFinished = 2,
    GemShortage = 3,
};

// Determines which other players are visible on the map. Cancel is only used by a menu, and never sent.
enum class SoloMode {
    Multi = 0,
    Solo = 1,
    Bond = 2,
    UserChannel = 3,
    Cancel = 256,
};

// Starts a battle with an enemy that was touched on the field.
struct TrySymbolBattleReq : RequestPacket<RequestCode::TrySymbolBattle> {
    PacketMembers GetMembers() const override;

    std::int32_t fieldEnemyId = 0;
    bool soloMode = false;
};

// Starts a scripted battle.
struct TryQuestBattleReq : RequestPacket<RequestCode::TryQuestBattle> {
    PacketMembers GetMembers() const override;

    std::int32_t enemyPartyId = 0; // enemies of the scripted battle
    bool soloMode = false;
};

// Continues with the next battle of a chain.
struct TryNextBattleReq : RequestPacket<RequestCode::TryNextBattle> {
    PacketMembers GetMembers() const override;
};

// Requests a duel, or accepts a request.
struct TryPvPBattleReq : RequestPacket<RequestCode::TryPvPBattle> {
    PacketMembers GetMembers() const override;

    std::int32_t targetId = 0; // the opponent's character ID in a request, the player's own ID in a response
};

// Not sent by this client.
struct RespawnReq : RequestPacket<RequestCode::Respawn> {
    PacketMembers GetMembers() const override;

    ReviveType reviveType{};
};

// Not handled by this client.
struct RespawnEvent : EventPacket<EventCode::Respawn> {
    PacketMembers GetMembers() const override;

    ReviveType result{};
    ReviveResponseCode reason{};
};

// Asks the defeated player whether to revive on the spot, or reports that this isn't possible.
struct ResurrectionChoicesEvent : EventPacket<EventCode::ResurrectionChoices> {
    PacketMembers GetMembers() const override;

    enum class ChoiceMode {
        Stay = 0,
        DialogReviveOrNot = 1,
    };

    ChoiceMode Choice{}; // Stay: revival isn't allowed in this battle, or its time limit has expired
    std::int32_t RemainingTimeSec = 0;
    std::int32_t needGem = 0;
};

enum class ResurrectionChoicesReply {
    NoReviveHere = 1,
    ReviveHereUseGem = 2,
    ReviveHereUseFreeCoupon = 3,
    ReviveHereUseItem = 4,
};

struct ResurrectionChoicesReplyReq : RequestPacket<RequestCode::ResurrectionChoicesReply> {
    PacketMembers GetMembers() const override;

    using ReplyEnum = ResurrectionChoicesReply;

    ReplyEnum Reply{};
    std::string Identifier; // the account's access token
};

struct ResurrectionChoicesReplyEvent : EventPacket<EventCode::ResurrectionChoicesReply> {
    PacketMembers GetMembers() const override;

    enum class ResultEnum {
        Success = 1,
        FailureUnknown = 2,
        FailureGemShortage = 3,
        FailureAlreadyRevived = 4,
        FailureFreeResurrectionShortage = 5,
        WebApiIsBusy = 6,
        WebApiFail = 7,
        FailureItemShortage = 8,
    };

    ResultEnum Result{};       // after WebApiFail, the client renews its access token
    std::int32_t AfterGem = 0; // remaining gems; valid since protocol version 8
};

struct SoloModeReq : RequestPacket<RequestCode::SoloMode> {
    PacketMembers GetMembers() const override;

    SoloMode soloMode{};
};

// Response to SoloModeReq.
struct SoloModeEvent : EventPacket<EventCode::SoloMode> {
    PacketMembers GetMembers() const override;

    SoloMode soloMode{};
};

// The effect of an action on one parameter of its target.
struct ParameterEffectInfoPacket : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    ParameterEffectType GetEffectType() const { return static_cast<ParameterEffectType>(type & 0xFFFF); }
    std::int32_t GetGroupId1() const { return groupId1 ? groupId1 : type >> 16 & 0xFF; }
    std::int32_t GetGroupId2() const { return groupId2 ? groupId2 : type >> 24 & 0xFF; }

    std::int32_t type = 0; // lower 16 bits: effect type; upper 16 bits: group IDs if groupId1 and groupId2 are 0
    std::int32_t index = 0;
    std::int32_t value1 = 0;
    std::int32_t value2 = 0;
    std::optional<IntegerParameter> Value3;
    std::uint8_t critical = 0; // 0 or 1, like `weak`
    std::uint8_t weak = 0;
    std::int32_t groupId1 = 0;
    std::int32_t groupId2 = 0;
};

} // namespace game
