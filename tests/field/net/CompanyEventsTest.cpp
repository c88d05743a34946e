/*
 * Tests how events about parties and guilds change the player's data and the chat log. Each test
 * fills an event, passes it directly to the receiver of the fixture and checks userData or
 * saveData. Events are sent again, changed or as they were, to check that later ones update the
 * state without leaving old or doubled entries.
 */
#include "core/const/msgno/FieldMsgNo.h"
#include "field/net/ReceiverFixture.h"
#include "net/ServerTime.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/social/PartyMessages.h"

namespace game {
namespace {

using CompanyEvents = ReceiverTest;

TEST_F(CompanyEvents, PartyRoleFollowsTheServer) {
    PartyInfoEvent event;
    event.PartyId = 4;
    event.Type = PartyNotifyType::InfoPartyId;
    receiver.OnRecvPartyInfoEvent(event);
    EXPECT_TRUE(userData.partyInfo.IsJoined());
    event.Type = PartyNotifyType::ChangeRole;
    // The same event is sent again for each role, with 1 for the leader and 0 for a member, so
    // losing the role is covered too.
    for (const bool isLeader : {true, false}) {
        event.RoleTypeByte.value = isLeader;
        receiver.OnRecvPartyInfoEvent(event);
        EXPECT_EQ(userData.partyInfo.IsLeader(), isLeader);
    }
}

TEST_F(CompanyEvents, GuildNewsTellWhoLeftAndWhoWasExpelled) {
    using No = FieldMsgNo;
    messages.fieldMessage = MakeTexts({No::FIELD_MSG_BOND_NOTIFY_LEAVE, No::FIELD_MSG_BOND_NOTIFY_EXPULSION});
    BondTalkEvent event;
    for (const auto& [type, name] : {std::pair(BondNotifyType::LEAVE, "Ida"), {BondNotifyType::EXPULSION, "Tom"}}) {
        BondTalkParam& news = event.Talks.emplace_back();
        news.NotifyType = type;
        news.CharacterName = name;
        // Uses the new size as the id, so the two entries get 1 and 2 and stay distinct. When the
        // whole event arrives again, neither adds a second line.
        news.BTalkId = static_cast<std::int64_t>(event.Talks.size());
    }
    receiver.OnRecvBondTalkEvent(event);
    receiver.OnRecvBondTalkEvent(event); // the same news again
    std::string lines;
    for (const LogWindowMessage& message : saveData.chatLogMessages.records)
        lines += message.msg + "/";
    EXPECT_EQ(lines, std::to_string(No::FIELD_MSG_BOND_NOTIFY_LEAVE) + " Ida /" +
                         std::to_string(No::FIELD_MSG_BOND_NOTIFY_EXPULSION) + " Tom /");
}

TEST_F(CompanyEvents, SupportsOfTheGuildBecomeActive) {
    BondHideoutEvent event;
    event.Operation = BondHideoutOperationCode::SupportListInfo;
    event.SupportParamList.emplace_back().Type = BondHideoutSupportParameter::BondHideoutSupportType::All;
    BondHideoutSupportBuffParameter& support = event.SupportParamList[0].SupportIds.emplace_back();
    support.SupportId = 1;
    // The limit is one hour after the current server time, converted to UTC, so the support has
    // not run out when it arrives.
    support.LimitTime.emplace().ticksOfUniversalTime =
        ServerTime::ServerTimeToUtcTime(context.serverDateTime).ticks + DateTime::TicksPerHour;
    receiver.OnRecvBondHideoutEvent(event);
    EXPECT_EQ(userData.bondSupportBuff.groupSupportBuffList.buffList.size(), 1u);
    // The entry for the type stays but lists no supports. The list received replaces the old one,
    // so the buff ends before its time limit.
    event.SupportParamList[0].SupportIds.clear();
    receiver.OnRecvBondHideoutEvent(event);
    EXPECT_TRUE(userData.bondSupportBuff.groupSupportBuffList.buffList.empty());
}

} // namespace
} // namespace game
