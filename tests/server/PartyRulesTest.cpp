/*
 * Checks the finer rules of parties on the services themselves: who inherits the lead, who hears
 * which news, when invitations may be repeated, and what outsiders see of a recruitment.
 * Memberships are mostly written straight into the store, so a test can start from the party it
 * needs, while the actions under test are sent as requests. News is read from what the players
 * have received, and reading uses it up. Waiting is simulated by moving the fixture's seconds
 * forward.
 */
#include "core/const/ChatTypes.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Parties.h"
#include "world/tables/Ids.h"

#include <set>
#include <tuple>

namespace game {
namespace {

// Who can do what in a party, and who hears of it.
class PartyRules : public ServiceFixture {
protected:
    using Player = server::Player;
    using Result = PartyOperationResult;

    static constexpr std::int32_t party = 5;

    void Join(const Player& player, bool isLeader = false) {
        // Skips invitations and limits, and accepts IDs of players who never logged in. The role
        // is 1 for the leader and 0 for the others.
        server::parties.Join(world.store, party, player.id, std::uint8_t{isLeader});
    }
    Result Invite(Player& from, const Player& to) {
        PartyInviteReq request;
        request.TargetId = to.id;
        return Ask<PartyInviteEvent>(from, request).Result;
    }
    // Relies on player IDs not being 0, the value that stands for no news.
    bool IsInvited(const Player& player) { // since the last call
        return HasHeard(player, PartyNotifyType::Invite) != 0;
    }
    Result Answer(Player& player, std::int32_t partyId, bool accept) {
        PartyJoinReq request;
        request.PartyId = partyId;
        request.Result = accept;
        return Ask<PartyJoinEvent>(player, request).Result;
    }
    // Players who pass their own ID leave; leaders can pass the ID of another member.
    Result Remove(Player& player, std::int32_t memberId) {
        PartyLeaveReq request;
        request.CharacterId = memberId;
        return Ask<PartyLeaveEvent>(player, request).Result;
    }
    // Returns the ID of the player whom this news is about; 0 if there was none.
    std::int32_t HasHeard(const Player& player, PartyNotifyType type) {
        // If there are several matching events, the last one counts. All party news is taken out
        // on the way, even of other types, so asking for a second type right afterwards finds
        // nothing.
        std::int32_t about = 0;
        for (const PartyInfoEvent& news : Receive<PartyInfoEvent>(player))
            if (news.Type == type)
                about = news.PlayerId;
        return about;
    }
    std::string GetLeaderName(Player& player) {
        // A request without an operation returns the members of the player's party.
        for (const PartyMemberParameter& member : Ask<PartyListEvent>(player, PartyListReq()).PartyMembers)
            if (member.RoleTypeByte.value == 1)
                return member.CharacterName;
        return "";
    }
    // Fills in just the parameters that the operation needs: the number of players sought for
    // starting or changing a recruitment, the positions for listing. This overload would hide the
    // general Ask of the base class, hence the using declaration at the end of the class.
    PartyListEvent Ask(Player& player, PartyListOperationCode operation, std::int32_t first = 0, std::int32_t last = 9,
                       std::uint8_t needCount = 3) {
        PartyListReq request;
        request.Operation.emplace().value = static_cast<std::uint8_t>(operation);
        if (operation == PartyListOperationCode::StartRecruit || operation == PartyListOperationCode::ChangeRecruit)
            request.RecruitParam.emplace().NeedCount = needCount;
        if (operation == PartyListOperationCode::GetRecruitList) {
            request.GetRecruitParam.emplace().StartIndex = first;
            request.GetRecruitParam->EndIndex = last;
            request.GetRecruitParam->SortId = PartyRecruitListSortId::AscendEndTime;
        }
        return Ask<PartyListEvent>(player, request);
    }
    static PartyListResult GetResult(const PartyListEvent& answer) {
        return static_cast<PartyListResult>(answer.Result.value().value);
    }
    using ServiceFixture::Ask;
};

TEST_F(PartyRules, LeadershipPassesToMembersWhoAreOnline) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou");
    Join(mira, true);
    Join(tom);
    Join(lou);
    // Tom joined before Lou and would be next in line, but he is offline when Mira leaves.
    LogOut(tom);
    EXPECT_EQ(Remove(mira, mira.id), Result::Success);
    EXPECT_EQ(GetLeaderName(lou), "lou");
}

TEST_F(PartyRules, RemovedMembersAndTheOthersAreNotified) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou");
    Join(mira, true);
    Join(tom);
    Join(lou);
    EXPECT_EQ(Remove(mira, tom.id), Result::Success); // leaders can remove members who are online
    // The removed member hears of it as well, and all three events name Tom.
    for (const Player* const player : {&mira, &tom, &lou})
        EXPECT_EQ(HasHeard(*player, PartyNotifyType::Expulsion), tom.id);
    EXPECT_EQ(Remove(lou, lou.id), Result::Success);
    // Lou still gets the news of her own departure. Tom, who was removed before, is no longer
    // among the recipients.
    EXPECT_EQ(HasHeard(lou, PartyNotifyType::Leave), lou.id);
    EXPECT_EQ(HasHeard(mira, PartyNotifyType::Leave), lou.id);
    EXPECT_EQ(HasHeard(tom, PartyNotifyType::Leave), 0);
}

TEST_F(PartyRules, InvitationsAreNotRepeatedUntilTheCooldownEnds) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    Join(mira, true);
    EXPECT_EQ(Invite(mira, tom), Result::Success);
    EXPECT_TRUE(IsInvited(tom));
    // The inviter gets the same answer as before, but Tom isn't bothered a second time.
    EXPECT_EQ(Invite(mira, tom), Result::Success); // the first one is still open
    EXPECT_FALSE(IsInvited(tom));
    // Clears older announcements, so that the one counted below must come from Tom's refusal.
    Receive<AnnounceEvent>(mira);
    EXPECT_EQ(Answer(tom, party, false), Result::Cancel);
    EXPECT_EQ(Receive<AnnounceEvent>(mira).size(), 1u);
    EXPECT_EQ(Invite(mira, tom), Result::IsBusy);
    EXPECT_FALSE(IsInvited(tom));
    // The refusal blocks new invitations for a while, and after 30 seconds that time is over.
    seconds += 30;
    EXPECT_EQ(Invite(mira, tom), Result::Success);
    EXPECT_TRUE(IsInvited(tom));

    EXPECT_EQ(Answer(tom, party, true), Result::Success);
    // Tom leaves right after joining and no time passes, so a cooldown would make the next
    // invitation fail.
    Remove(tom, tom.id);
    EXPECT_EQ(Invite(mira, tom), Result::Success); // accepted invitations have no cooldown
    EXPECT_TRUE(IsInvited(tom));
}

TEST_F(PartyRules, FullPartiesInviteNobody) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    Join(mira, true);
    // With Mira these make seven members, so one place is left and the invitation works. The
    // member added afterwards is the eighth. Offline members take up places too, as these IDs
    // belong to nobody who has logged in.
    for (std::int32_t id = 1; id <= 6; ++id)
        server::parties.Join(world.store, party, 1'000'000 + id, {});
    EXPECT_EQ(Invite(mira, tom), Result::Success);
    server::parties.Join(world.store, party, 1'000'007, {});
    // A full party is reported even though Tom's first invitation is still unanswered.
    EXPECT_EQ(Invite(mira, tom), Result::FullMember);
}

TEST_F(PartyRules, MembersKnowTheirPartyAfterALogin) {
    for (const bool isLeader : {true, false}) {
        Player& before = LogIn(isLeader ? "mira" : "tom");
        Join(before, isLeader);
        // The login below yields another player object, so the old reference isn't used from here
        // on.
        LogOut(before);
        const auto news = Receive<PartyInfoEvent>(LogIn(isLeader ? "mira" : "tom"));
        ASSERT_EQ(news.size(), 1u);
        EXPECT_EQ(news[0].Type, PartyNotifyType::InfoPartyId);
        EXPECT_EQ(news[0].PartyId, party);
        // The role is 1 for Mira and 0 for Tom, which equals the flag when compared as a number.
        EXPECT_EQ(news[0].RoleTypeByte.value, isLeader);
    }
}

TEST_F(PartyRules, OnlyLeadersManageTheRecruitment) {
    using enum PartyListOperationCode;
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou");
    Join(mira, true);
    Join(tom);
    // Seven players are asked for, but with two members in a party of eight the number is cut to 8
    // - 2 = 6.
    const PartyListEvent started = Ask(mira, StartRecruit, 0, 9, 7);
    EXPECT_EQ(started.RecruitDatas.at(0).NeedCount, 6); // the party has no more free places
    for (const auto operation : {GetOwnRecruit, ChangeRecruit, EndRecruit})
        EXPECT_EQ(GetResult(Ask(tom, operation)), PartyListResult::FailureByRole) << static_cast<int>(operation);
    EXPECT_EQ(Ask(lou, GetRecruitList).RecruitDatas.size(), 1u);
    EXPECT_EQ(GetResult(Ask(mira, ChangeRecruit, 0, 9, 2)), PartyListResult::Success);
    EXPECT_EQ(Ask(mira, GetOwnRecruit).RecruitDatas.at(0).NeedCount, 2);
    // The recruitment outlasts the absence of its leader, since Tom is still online and represents
    // the party.
    LogOut(mira);
    EXPECT_EQ(Ask(lou, GetRecruitList).RecruitDatas.size(), 1u);
    LogOut(tom);
    EXPECT_TRUE(Ask(lou, GetRecruitList).RecruitDatas.empty()); // nobody of this party is there
}

TEST_F(PartyRules, RecruitmentsAreListedInPages) {
    Player& lou = LogIn("lou");
    for (const char* const name : {"mira", "tom", "ann", "nils", "finn"}) {
        Ask(LogIn(name), PartyListOperationCode::StartRecruit);
        // Gives each recruitment a different time, so that sorting by it leads to one definite
        // order.
        seconds += 1;
    }
    std::vector<std::vector<std::string>> pages;
    // Positions include both ends: 0 to 1 are two entries. The last page asks for position 5,
    // which doesn't exist, and gets the one entry that is left.
    for (const auto& [first, last] : {std::pair(0, 1), {2, 3}, {4, 5}}) {
        const PartyListEvent page = Ask(lou, PartyListOperationCode::GetRecruitList, first, last);
        // This is the number of all recruitments, not of those on the page, so it remains 5 even
        // for the last page.
        EXPECT_EQ(page.RecruitCount.Value, 5);
        // The first part of the loop head adds a new page, which the body then fills. A page
        // without entries would thus still show up in the comparison.
        for (pages.emplace_back(); const PartyRecruitParameter& recruit : page.RecruitDatas)
            pages.back().push_back(recruit.PartyLeaderName.value());
    }
    EXPECT_EQ(pages, (std::vector<std::vector<std::string>>{{"mira", "tom"}, {"ann", "nils"}, {"finn"}}));
}

TEST_F(PartyRules, LinesReachMembersOnOtherMapsAndNobodyElse) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou");
    Join(mira, true);
    Join(tom);
    // Puts Tom on another map than Mira. Lou stays where she logged in, so hearing the line
    // depends on the party and not on being near.
    server::Place far = tom.GetPlace();
    far.mapId = world::Cave;
    tom.SetPlace(far);
    ChatAddPartyReq line;
    line.Message = "Where are you?";
    ServiceFixture::Ask(mira, line);
    const auto heard = Receive<ChatEvent>(tom);
    ASSERT_EQ(heard.size(), 1u);
    EXPECT_EQ(std::tuple(heard[0].name, heard[0].characterId, heard[0].chatType),
              std::tuple("mira", mira.id, ChatType::Party));
    EXPECT_TRUE(Receive<ChatEvent>(lou).empty());
}

} // namespace
} // namespace game
