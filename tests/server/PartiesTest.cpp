/*
 * Plays through the life of parties with a running server and clients that log in to it:
 * invitations, recruitment, changes of leadership and lost connections. Each helper sends one kind
 * of request for a traveller and returns the answer. Events wait at their receiver until a helper
 * or test reads them, and reading removes them, so the order of these calls matters. Membership is
 * checked from outside by asking the server for the member list.
 */
#include "net/GameServerFixture.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/social/PartyMessages.h"

#include <deque>

namespace game {
namespace {

using PartyResult = PartyOperationResult;

class Parties : public testing::Test {
protected:
    // A player who is in the game as soon as the object exists. The arrow leads to the player, so
    // tests can send requests and read events directly.
    struct Traveller {
        Traveller(const RunningServer& server, const std::string& name) : player(server, name) {}
        FieldPlayer* operator->() { return &player; }

        // Must stay above the ID: members are initialized in the order of their declaration, and
        // the ID comes from this player entering the game.
        FieldPlayer player;
        std::int32_t id = player.Enter();
    };

    Traveller& Add(const std::string& name) { return travellers.emplace_back(*server, name); }

    // Returns what the inviter is told. The invitation itself waits at the other traveller until
    // Reply reads it. If no answer arrives, at() throws and the test fails.
    PartyResult Invite(Traveller& from, const Traveller& to) {
        from->requests.SendPartyInvite(to.id);
        return from->Receive<PartyInviteEvent>().at(0).Result;
    }
    // Replies to the oldest invitation received.
    PartyResult Reply(Traveller& traveller, bool accept = true) {
        // Reading removes the invitations, so a second call needs a new one. A reply goes out for
        // each invitation found, but only the first answer is returned. Without an invitation
        // nothing is sent, and at() throws.
        for (const PartyInfoEvent& news : traveller->Receive<PartyInfoEvent>())
            if (news.Type == PartyNotifyType::Invite)
                traveller.player.requests.SendPartyJoin(accept, news.PartyId);
        return traveller->Receive<PartyJoinEvent>().at(0).Result;
    }
    // Travellers who pass themselves leave the party; passing somebody else removes that member.
    PartyResult Remove(Traveller& traveller, const Traveller& whom) {
        traveller->requests.SendPartyLeave(whom.id);
        return traveller->Receive<PartyLeaveEvent>().at(0).Result;
    }
    PartyListEvent Receive(Traveller& traveller) { return traveller->Receive<PartyListEvent>().at(0); }
    // The list is empty for players without a party, which tests use to show that none was
    // founded.
    std::vector<PartyMemberParameter> GetMembers(Traveller& traveller) {
        traveller->requests.SendPartyList(traveller->config);
        return Receive(traveller).PartyMembers;
    }
    std::string GetLeader(Traveller& traveller) {
        // Role 1 marks the leader. The empty name stands for no party, or for a party without a
        // leader.
        for (const PartyMemberParameter& member : GetMembers(traveller))
            if (member.RoleTypeByte.value == 1)
                return member.CharacterName;
        return "";
    }
    // Recruiting founds a party if the traveller has none. The whole answer is returned because
    // tests take the ID of the party from it.
    PartyListEvent Recruit(Traveller& traveller, const std::string& message, std::uint8_t needCount) {
        PartyRecruitParameter recruit;
        recruit.Message = message;
        recruit.NeedCount = needCount;
        traveller->requests.SendPartyStartRecruit(recruit);
        return Receive(traveller);
    }
    // Both positions are inclusive, so the defaults ask for the first 20 entries.
    PartyListEvent ListRecruits(Traveller& traveller, std::int32_t first = 0, std::int32_t last = 19) {
        traveller->requests.SendPartyGetRecruitListReq(first, last, PartyRecruitListSortId::Update);
        return Receive(traveller);
    }
    // Applicants become members at once if there is room; nobody has to confirm.
    PartyListResult Apply(Traveller& traveller, std::int32_t party) {
        traveller->requests.SendPartyRecruitApplication(party);
        return GetResult(Receive(traveller));
    }
    static PartyListResult GetResult(const PartyListEvent& answer) {
        return static_cast<PartyListResult>(answer.Result.value().value);
    }

    // The order of these three matters at the end of a test: members are destroyed in reverse, so
    // the travellers go before the server, and the server before its folder.
    TempFolder folder;
    std::optional<RunningServer> server{std::in_place, folder};
    // A deque, because tests hold references to travellers while they add more. Growing a vector
    // would move the elements and leave these references dangling.
    std::deque<Traveller> travellers;
};

// Invitations go out before there is a party. Tom's acceptance creates one led by Mira, so her own
// reply to his invitation comes too late. Lou was invited by Tom while he was on his own, and
// still ends up with both of them.
TEST_F(Parties, PlayersCanInviteEachOther) {
    Traveller &mira = Add("mira"), &tom = Add("tom"), &lou = Add("lou");
    EXPECT_EQ(Invite(mira, tom), PartyResult::Success);
    EXPECT_EQ(Invite(tom, mira), PartyResult::Success);
    EXPECT_EQ(Invite(tom, lou), PartyResult::Success);
    EXPECT_TRUE(GetMembers(mira).empty()); // the invitation isn't accepted yet
    EXPECT_EQ(Reply(tom), PartyResult::Success);
    EXPECT_EQ(Reply(mira), PartyResult::AlreadyJoinParty);
    EXPECT_EQ(Reply(lou), PartyResult::Success); // Lou joins Tom's current party
    EXPECT_EQ(GetMembers(mira).size(), 3u);
    EXPECT_EQ(GetLeader(lou), "mira");
    EXPECT_EQ(Invite(lou, tom), PartyResult::AlreadyJoinParty);

    tom->requests.SendPartyJoin(true, 4711); // Tom has no invitation to this party
    EXPECT_EQ(tom->Receive<PartyJoinEvent>().at(0).Result, PartyResult::NotFoundParty);
}

// Accepting an invitation leads to a party with the inviter, even if they have left their former party since.
TEST_F(Parties, AcceptedInvitationLeadsToTheInvitersCurrentParty) {
    Traveller &mira = Add("mira"), &tom = Add("tom"), &lou = Add("lou");
    Invite(mira, tom);
    EXPECT_EQ(Reply(tom), PartyResult::Success);
    for (int time = 0; time < 2; ++time) // both invitations count as one
        EXPECT_EQ(Invite(mira, lou), PartyResult::Success);
    // Tom stays behind in the old party, which is why it still has one member at the end.
    EXPECT_EQ(Remove(mira, mira), PartyResult::Success);
    const std::int32_t party = lou->Receive<PartyInfoEvent>().back().PartyId;
    // Both replies are sent before an answer is read. The first one uses the invitation up, so the
    // second finds none, which also shows that inviting twice left a single invitation.
    lou->requests.SendPartyJoin(true, party);
    lou->requests.SendPartyJoin(true, party);
    const auto answers = lou->Receive<PartyJoinEvent>();
    EXPECT_EQ(answers.at(0).Result, PartyResult::Success);
    EXPECT_EQ(answers.at(1).Result, PartyResult::NotFoundParty);
    EXPECT_EQ(GetMembers(lou).size(), 2u);
    EXPECT_EQ(GetLeader(lou), "mira");
    EXPECT_EQ(GetMembers(tom).size(), 1u);
}

// Accepting an invitation to the player's own party changes nothing. Here, Tom has already joined through the party
// board, and leads the party since Mira has left.
TEST_F(Parties, LateInvitationChangesNoLeader) {
    Traveller &mira = Add("mira"), &tom = Add("tom");
    const std::int32_t party = Recruit(mira, "", 7).RecruitDatas.at(0).PartyId;
    EXPECT_EQ(Invite(mira, tom), PartyResult::Success);
    EXPECT_EQ(Apply(tom, party), PartyListResult::Success);
    EXPECT_EQ(Remove(mira, mira), PartyResult::Success);
    EXPECT_EQ(Reply(tom), PartyResult::AlreadyJoinParty);
    EXPECT_EQ(GetLeader(tom), "tom");
}

TEST_F(Parties, EveryMemberCanInvite) {
    Traveller &mira = Add("mira"), &tom = Add("tom"), &lou = Add("lou");
    Invite(mira, tom);
    EXPECT_EQ(Reply(tom), PartyResult::Success);
    EXPECT_EQ(Invite(mira, lou), PartyResult::Success);
    EXPECT_EQ(Invite(tom, lou), PartyResult::Success);
    const std::int32_t party = lou->Receive<PartyInfoEvent>().back().PartyId;
    // Invitations of different members to the same party are kept apart. Declining settles the
    // older one, from Mira, and Tom's is still there to be accepted.
    lou->requests.SendPartyJoin(false, party);
    lou->requests.SendPartyJoin(true, party);
    const auto answers = lou->Receive<PartyJoinEvent>();
    EXPECT_EQ(answers.at(0).InvitePlayerName, "mira");
    EXPECT_EQ(answers.at(1).Result, PartyResult::Success);
}

TEST_F(Parties, ContinueWithoutTheirLeader) {
    Traveller &mira = Add("mira"), &tom = Add("tom"), &lou = Add("lou");
    Invite(mira, tom);
    Reply(tom);
    Invite(mira, lou);
    Reply(lou);
    EXPECT_EQ(Remove(tom, mira), PartyResult::NotFoundPlayer); // Mira is online, and leads the party
    mira->client.peer->Disconnect();
    // Relies on Mira being the first in the list. The server notices a lost connection with some
    // delay, so the list is requested repeatedly until she counts as away.
    const auto isAway = [&] { return GetMembers(tom).at(0).LogOutMinute > 0; };
    EXPECT_TRUE(NetworkPlayer::WaitFor([] {}, isAway));
    EXPECT_EQ(GetLeader(tom), "mira"); // Mira still leads, as she may reconnect
    mira->LogIn({server->GetHost()});
    EXPECT_EQ(GetMembers(mira).at(0).LogOutMinute, 0);
    mira->client.peer->Disconnect();
    EXPECT_TRUE(NetworkPlayer::WaitFor([] {}, isAway));

    EXPECT_EQ(Remove(tom, mira), PartyResult::Success); // members who are offline can be removed, even the leader
    EXPECT_EQ(GetLeader(lou), "tom");
    // Drops the news so far, so that the first event read below is the one about Lou's new role.
    lou->Receive<PartyInfoEvent>();
    tom->requests.SendPartyChangeLeader(lou.id);
    EXPECT_EQ(GetResult(Receive(tom)), PartyListResult::Success);
    EXPECT_EQ(lou->Receive<PartyInfoEvent>().at(0).RoleTypeByte.value, 1);
    // Having passed the lead on, Tom can't take it back himself.
    tom->requests.SendPartyChangeLeader(tom.id);
    EXPECT_EQ(GetResult(Receive(tom)), PartyListResult::FailureByRole);
    EXPECT_EQ(Remove(lou, lou), PartyResult::Success);
    EXPECT_EQ(GetLeader(tom), "tom");
    EXPECT_EQ(Invite(lou, tom), PartyResult::Success); // Tom is alone in his party, so he can join another one
    EXPECT_EQ(Reply(tom), PartyResult::Success);
    EXPECT_EQ(GetLeader(tom), "lou");
}

TEST_F(Parties, RecruitMembersUntilFull) {
    Traveller &mira = Add("mira"), &tom = Add("tom"), &lou = Add("lou");
    tom->requests.SendPartyGetOwnRecruitReq();
    EXPECT_EQ(GetResult(Receive(tom)), PartyListResult::NotJoinParty);
    // The message is too long with its 97 letters. The refused request must not leave an empty
    // party behind, as the next line checks.
    EXPECT_EQ(GetResult(Recruit(mira, std::string(97, 'a'), 1)), PartyListResult::Failure);
    EXPECT_TRUE(GetMembers(mira).empty());
    const PartyListEvent started = Recruit(mira, "To the cave!", 2);
    ASSERT_EQ(GetResult(started), PartyListResult::Success);
    const std::int32_t party = started.RecruitDatas.at(0).PartyId;
    EXPECT_EQ(GetResult(Recruit(mira, "", 1)), PartyListResult::Failure); // the party is already recruiting
    EXPECT_TRUE(ListRecruits(mira).RecruitDatas.empty());                 // Mira's own party isn't listed

    const PartyListEvent found = ListRecruits(tom);
    EXPECT_EQ(found.RecruitCount.Value, 1);
    EXPECT_EQ(found.RecruitDatas.at(0).PartyLeaderName, "mira");
    EXPECT_EQ(found.RecruitDatas[0].PartyCount->value, 1);
    // There is one entry, at position 0, so a page that starts at 1 is empty. Negative or reversed
    // positions give an empty page too, not an error.
    EXPECT_TRUE(ListRecruits(tom, 1, 19).RecruitDatas.empty());
    EXPECT_TRUE(ListRecruits(tom, -5, -7).RecruitDatas.empty());
    EXPECT_EQ(Apply(tom, party), PartyListResult::Success);
    EXPECT_EQ(Apply(tom, party), PartyListResult::Failure); // Tom is already a member
    // Each new member lowers the number of players sought: Mira asked for 2, and Tom has joined.
    EXPECT_EQ(ListRecruits(lou).RecruitDatas.at(0).NeedCount, 1);
    EXPECT_EQ(GetResult(Recruit(tom, "", 1)), PartyListResult::FailureByRole);

    // When Lou joins this party, the party that she leads is disbanded.
    const std::int32_t own = Recruit(lou, "", 7).RecruitDatas.at(0).PartyId;
    // Lou is the second player that Mira asked for, which ends the recruitment although the party
    // has just three members.
    EXPECT_EQ(Apply(lou, party), PartyListResult::Success);
    EXPECT_EQ(GetMembers(lou).size(), 3u);
    Traveller& nils = Add("nils");
    EXPECT_EQ(ListRecruits(nils).RecruitCount.Value, 0);
    EXPECT_EQ(Apply(nils, own), PartyListResult::Failure);
    EXPECT_EQ(Apply(nils, party), PartyListResult::OutOfRecruitInterval); // the party is full

    // A player who applies too late is notified.
    ASSERT_EQ(GetResult(Recruit(mira, "", 7)), PartyListResult::Success);
    // A party holds eight. These four raise it from three members to seven, so there is still room
    // when Finn is invited. Nils then takes the last place before Finn replies.
    for (const char* name : {"orla", "odo", "pim", "wren"})
        EXPECT_EQ(Apply(Add(name), party), PartyListResult::Success);
    Traveller& finn = Add("finn");
    EXPECT_EQ(Invite(mira, finn), PartyResult::Success);
    EXPECT_EQ(Apply(nils, party), PartyListResult::Success);
    EXPECT_EQ(Reply(finn), PartyResult::FullMember);
    EXPECT_EQ(Apply(finn, party), PartyListResult::OutOfPartyMember);
    // With eight members even the leader can't start another recruitment, however few players she
    // asks for.
    EXPECT_EQ(GetResult(Recruit(mira, "", 1)), PartyListResult::OutOfPartyMember);
}

} // namespace
} // namespace game
