#pragma once

#include "net/message/ValueRecords.h"
#include "net/message/item/ItemRecords.h"
#include "net/packet/Packet.h"

#include <cstdint>
#include <vector>

namespace game {

struct PartnerActionUserData;

// A question that the partner has asked, and the player's answer.
struct QandAParam : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::uint16_t questionId = 0;
    std::uint8_t answer = 0;
};

// Reports the player's progress in a conversation with the partner.
struct PartnerActionsReq : RequestPacket<RequestCode::PartnerActions> {
    PacketMembers GetMembers() const override;

    PartnerActionsReq() = default;
    explicit PartnerActionsReq(const PartnerActionUserData& data);

    std::int32_t partnerActionId = 0;
    std::vector<QandAParam> answers; // contains at most one answer
    std::uint16_t nextSequenceId = 0;
};

struct PartnerActionsEvent : EventPacket<EventCode::PartnerActions> {
    PacketMembers GetMembers() const override;

    std::int32_t partnerActionId = 0;
    std::vector<QandAParam> answers;
    std::uint16_t nextSequenceId = 0;
    DateTimePacket lastTime;
};

struct LastQandAParam : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t partnerActionId = 0;
    std::uint16_t nextSequenceid = 0;
    DateTimePacket lastTime;
    std::uint16_t questionId = 0;
    std::uint8_t answer = 0;
};

// Replaces the progress of all talks.
struct ManyPartnerActionsEvent : EventPacket<EventCode::ManyPartnerActions> {
    PacketMembers GetMembers() const override;

    std::vector<LastQandAParam> manyAnswers;
};

// Not sent by this client.
struct PartnerActionLogReq : RequestPacket<RequestCode::PartnerActionLog> {
    PacketMembers GetMembers() const override;

    std::int32_t PartnerActionId = 0;
    std::int32_t ReqNum = 0; // maximum number of log entries
};

// Requests the results of a poll: how many players gave which answers.
struct PartnerActionsBigDataReq : RequestPacket<RequestCode::PartnerActionsBigData> {
    PacketMembers GetMembers() const override;

    std::int32_t tallyId = 0; // ID of the poll in PartnerBigdataData
    bool isFirstAnswer = false;
};

struct PartnerActionsBigDataParam : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::vector<std::uint8_t> answers; // one for each question
    std::int32_t number = 0;           // number of players who gave these answers
};

struct PartnerActionsBigDataEvent : EventPacket<EventCode::PartnerActionsBigData> {
    PacketMembers GetMembers() const override;

    std::vector<std::uint8_t> answers;                    // the player's own answers
    std::vector<PartnerActionsBigDataParam> oneOfBigData; // the client only uses the first entry
    std::int32_t tallyId = 0;
    bool isFirstAnswer = false;
};

struct PartnerBuildUpCostParameter : ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int64_t ItemUId = 0;
    std::int32_t Stack = 0;
};

// Enhances the partner, consuming items.
struct PartnerBuildUpReq : RequestPacket<RequestCode::PartnerBuildUp> {
    PacketMembers GetMembers() const override;

    std::vector<PartnerBuildUpCostParameter> costItems;
};

struct PartnerBuildUpEvent : EventPacket<EventCode::PartnerBuildUp> {
    PacketMembers GetMembers() const override;

    bool Result = false; // whether the enhancement succeeded; if not, ignore the items
    std::vector<ItemDataPacketParameter> ChangeItem;
    std::vector<ItemDataPacketParameter> LoseItem;
};

// Raises the limit for enhancing the partner.
struct PartnerBuildUpLimitBreakReq : RequestPacket<RequestCode::PartnerLimitBreak> {
    PacketMembers GetMembers() const override;

    PartnerBuildUpCostParameter costItem;
};

struct PartnerBuildUpLimitBreakEvent : EventPacket<EventCode::PartnerLimitBreak> {
    PacketMembers GetMembers() const override;

    bool Result = false; // whether the limit was raised; if not, ignore the items
    std::vector<ItemDataPacketParameter> ChangeItem;
    std::vector<ItemDataPacketParameter> LoseItem;
};

// Resets all enhancements of the partner.
struct PartnerBuildResetReq : RequestPacket<RequestCode::PartnerBuildReset> {
    PacketMembers GetMembers() const override;
};

struct PartnerBuildResetEvent : EventPacket<EventCode::PartnerBuildReset> {
    PacketMembers GetMembers() const override;

    bool Result = false;
    std::int32_t BuildLimit = 0; // new limit for enhancing the partner
};

// Not sent by this client.
struct PartnerBuildStateReq : RequestPacket<RequestCode::PartnerBuildUpValue> {
    PacketMembers GetMembers() const override;
};

struct PartnerBuildStateEvent : EventPacket<EventCode::PartnerBuildUpValue> {
    PacketMembers GetMembers() const override;

    std::int32_t limitBreak = 0;          // limit-break count
    std::int32_t buildLimit = 0;          // maximum number of enhancements
    CharacterStatusBasePacket buildState; // total effect of the enhancements
    std::int32_t maxLimitBreakCnt = 0;
    std::int32_t buildCount = 0; // number of enhancements
};

struct PartnerFavorAbilityEvent : EventPacket<EventCode::PartnerFavorAbility> {
    PacketMembers GetMembers() const override;

    std::int32_t FavorAbilityRate = 0; // the partner's current affection for the player
};

struct PartnerPresentReq : RequestPacket<RequestCode::PartnerPresent> {
    PacketMembers GetMembers() const override;

    std::vector<ItemUniqueIdWithStackParameter> PresentItems;
};

} // namespace game
