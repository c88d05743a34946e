/*
 * Ties the fields of the partner messages to the numbers that identify them in a packet, one list
 * for each message, so that packets can be handled through GetMembers() alone. A number has
 * meaning only within its own message: 102 is a single answer in QandAParam but a list of answers
 * in PartnerActionsBigDataParam. Requests without fields return an empty list. The constructor at
 * the end fills a PartnerActionsReq from the stored state of a talk.
 */
#include "net/message/social/PartnerMessages.h"

#include "data/player/PartnerActionUserData.h"

namespace game {

// LastQandAParam further down repeats 101 and 102, because it holds the question and answer
// directly instead of in a nested list.
PACKET_MEMBERS(QandAParam, {101, &Self::questionId}, {102, &Self::answer})
PACKET_MEMBERS(PartnerActionsReq, {1, &Self::partnerActionId}, {2, &Self::answers}, {3, &Self::nextSequenceId})
PACKET_MEMBERS(PartnerActionsEvent, {1, &Self::partnerActionId}, {2, &Self::answers}, {3, &Self::nextSequenceId},
               {4, &Self::lastTime})
PACKET_MEMBERS(LastQandAParam, {1, &Self::partnerActionId}, {3, &Self::nextSequenceid}, {4, &Self::lastTime},
               {101, &Self::questionId}, {102, &Self::answer})
PACKET_MEMBERS(ManyPartnerActionsEvent, {5, &Self::manyAnswers})
PACKET_MEMBERS(PartnerActionLogReq, {1, &Self::PartnerActionId}, {2, &Self::ReqNum})
PACKET_MEMBERS(PartnerActionsBigDataReq, {105, &Self::tallyId}, {106, &Self::isFirstAnswer})
PACKET_MEMBERS(PartnerActionsBigDataParam, {102, &Self::answers}, {103, &Self::number})
PACKET_MEMBERS(PartnerActionsBigDataEvent, {102, &Self::answers}, {104, &Self::oneOfBigData}, {105, &Self::tallyId},
               {106, &Self::isFirstAnswer})
PACKET_MEMBERS(PartnerBuildUpCostParameter, {0, &Self::ItemUId}, {1, &Self::Stack})
PACKET_MEMBERS(PartnerBuildUpReq, {0, &Self::costItems})
PACKET_MEMBERS(PartnerBuildUpEvent, {0, &Self::Result}, {1, &Self::ChangeItem}, {2, &Self::LoseItem})
PACKET_MEMBERS(PartnerBuildUpLimitBreakReq, {0, &Self::costItem})
PACKET_MEMBERS(PartnerBuildUpLimitBreakEvent, {0, &Self::Result}, {1, &Self::ChangeItem}, {2, &Self::LoseItem})
PacketMembers PartnerBuildResetReq::GetMembers() const { return {}; }
PACKET_MEMBERS(PartnerBuildResetEvent, {0, &Self::Result}, {1, &Self::BuildLimit})
PacketMembers PartnerBuildStateReq::GetMembers() const { return {}; }
PACKET_MEMBERS(PartnerBuildStateEvent, {0, &Self::limitBreak}, {1, &Self::buildLimit}, {2, &Self::buildState},
               {3, &Self::maxLimitBreakCnt}, {4, &Self::buildCount})
PACKET_MEMBERS(PartnerFavorAbilityEvent, {0, &Self::FavorAbilityRate})
PACKET_MEMBERS(PartnerPresentReq, {0, &Self::PresentItems})

PartnerActionsReq::PartnerActionsReq(const PartnerActionUserData& data)
    : partnerActionId(data.actionId), nextSequenceId(static_cast<std::uint16_t>(data.value)) {
    // A questionId of 0 means that there is no answer to report, so the list stays empty whatever
    // data.answer holds. With questionId 7 and answer 2, the request carries the single entry {7,
    // 2}.
    if (data.questionId != 0) {
        QandAParam& given = answers.emplace_back();
        given.questionId = data.questionId;
        given.answer = data.answer;
    }
}

} // namespace game
