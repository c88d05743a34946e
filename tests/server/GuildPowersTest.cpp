/*
 * Plays leaders, members and strangers against each other to check which guild requests the server
 * accepts and which players are told about them. Join and Fill write memberships straight into the
 * store, without the checks that a request meets, while Apply, Invite, AnswerInvitation and Decide
 * send requests and return the result in the answer. News is read with HasHeard and
 * ReadAnnouncements, which take the waiting events of a player, so a later call sees just what
 * came after. Two things carry over from one step to the next: which guild is active for a player,
 * set by the last Join, and whether the guild recruits, set by the leader's request.
 */
#include "data/master/guild/MasterBondLevelupData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/StatusMessages.h"
#include "net/message/bond/BondContributionMessages.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/FriendMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Friends.h"
#include "server/game/GuildHideouts.h"
#include "server/game/Guilds.h"
#include "world/tables/Ids.h"

#include <tuple>

namespace game {
namespace {

// Two guilds, and what their leaders and members may do and hear.
class GuildPowers : public ServiceFixture {
protected:
    using Player = server::Player;

    // The two ids are far from each other's rows and from the guilds 1 to 3 that a test below uses
    // as other guilds. Twenty members are the limit of a guild that has no gold yet.
    static constexpr std::int32_t lake = 7, hill = 8, fullGuild = 20;

    // Both guilds start without members, gold or recruitment, so a test has to add a leader before
    // it can send a leader's requests.
    GuildPowers() {
        for (const auto& [id, name] : {std::pair(lake, "Lake"), {hill, "Hill"}}) {
            server::Guild guild;
            guild.name = name;
            world.store.Put(server::guildShelf, 0, id, guild);
        }
    }

    // The last guild that a player joins this way is their active one.
    void Join(Player& player, std::int32_t guild, bool isLeader = false) {
        // The permission keeps its default of 0 even for leaders. The inheritance test relies on
        // that when it expects 7 for the heir and 0 for the others.
        server::GuildMember member;
        member.role = isLeader ? BondRoleCategory::BOND_LEADER : BondRoleCategory::BOND_MEMBER;
        server::guilds.Join(world.store, guild, player.id, member);
        server::SetActiveGuild(player, guild);
    }
    // Counts the members anew before each step, so it tops up a guild of any size: with one member
    // it adds 19, with the ids 1'000'000 to 1'000'018. These ids belong to nobody who is logged
    // in, and a test can remove the first of them to make room again.
    void Fill(std::int32_t guild) {
        for (std::int32_t i = 0; server::MakeBond(world, guild).MemberCount < fullGuild; ++i)
            server::guilds.Join(world.store, guild, 1'000'000 + i, {});
    }
    // Builds the request without sending it, so that a test can either ignore the answer or
    // compare it. The same request also cancels a recruitment or changes its message, depending on
    // the type.
    static BondRecruitmentReq Recruit(std::int32_t guild, BondRecruitmentType type = BondRecruitmentType::NewWanted) {
        BondRecruitmentReq request;
        request.BondId = guild;
        request.ReqType = type;
        request.Message = "Come!";
        return request;
    }
    BondApplicationResult Apply(Player& player, std::int32_t guild) {
        BondApplicationReq request;
        request.BondId = guild;
        return Ask<BondApplicationEvent>(player, request).Result;
    }
    // An invitation doesn't make the other player a member yet; that takes AnswerInvitation by the
    // invited player.
    BondInviteResponseEvent::BondInviteResponseResult Invite(Player& player, std::int32_t guild, std::int32_t otherId) {
        BondInviteReq request;
        request.BondID = guild;
        request.TargetID = otherId;
        return Ask<BondInviteResponseEvent>(player, request).result;
    }
    // Passing false for joins declines the invitation, and the inviter is told so.
    BondConfirmEvent::BondConfirmResult AnswerInvitation(Player& player, std::int32_t guild, bool joins) {
        BondConfirmReq request;
        request.BondID = guild;
        request.JoinFlag = joins;
        return Ask<BondConfirmEvent>(player, request).result;
    }
    BondApplicationResult Decide(Player& player, std::int32_t guild, std::int32_t applicantId, bool isApproval) {
        BondApplicationApprovalReq request;
        request.BondId = guild;
        request.CharacterId = applicantId;
        request.isApproval = isApproval;
        return Ask<BondApplicationApprovalEvent>(player, request).Result;
    }
    // Counts what this player may see, not what is stored: someone who doesn't lead the guild gets
    // an empty list even while applications are waiting.
    std::size_t CountApplications(Player& player, std::int32_t guild) {
        BondApplicationReferenceReq request;
        request.BondId = guild;
        return Ask<BondApplicationReferenceEvent>(player, request).Params.size();
    }
    // Goes through all waiting events instead of stopping at the first match, as Receive has taken
    // them from the player anyway. A second call for other news of the same moment would therefore
    // find nothing.
    bool HasHeard(const Player& player, BondNotifyType news, std::int32_t about) {
        bool isHeard = false;
        for (const BondTalkEvent& event : Receive<BondTalkEvent>(player))
            for (const BondTalkParam& talk : event.Talks)
                isHeard |= talk.NotifyType == news && talk.CharacterId == about;
        return isHeard;
    }
    // Returns the announcements since the last call, in one text.
    std::string ReadAnnouncements(const Player& player) {
        // An empty text means that nothing was announced, which a test can compare directly;
        // otherwise it searches for a word, so that the wording around it may change.
        std::string texts;
        for (const AnnounceEvent& event : Receive<AnnounceEvent>(player))
            texts += event.Message + "\n";
        return texts;
    }
};

// Tom is a member of the guild of the lake, but leads the other one, which is his active guild.
TEST_F(GuildPowers, LeadersCannotManageOtherGuilds) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou"), &ann = LogIn("ann");
    Join(mira, lake, true);
    Join(lou, lake);
    Join(tom, lake);
    // This join has to come last to make the hill Tom's active guild. If the server looked at his
    // role there, instead of in the guild that a request names, he would pass as a leader in
    // everything below.
    Join(tom, hill, true);
    Ask(mira, Recruit(lake));
    // Ann's application stays open during Tom's attempts, so that there is something for him to
    // see, to approve and to spoil.
    EXPECT_EQ(Apply(ann, lake), BondApplicationResult::Success);

    BondExpulsionReq expulsion;
    expulsion.BondID = lake;
    expulsion.TargetID = lou.id;
    EXPECT_EQ(Ask<BondExplusionEvent>(tom, expulsion).result,
              BondExplusionEvent::BondExpulsionResult::ERROR_NOT_LEADER);
    BondModifyRoleReq role;
    role.BondID = lake;
    role.TargetID = lou.id;
    EXPECT_EQ(Ask<BondModifyRoleEvent>(tom, role).result, BondModifyRoleEvent::BondModifyRoleResult::ERROR_NOT_LEADER);
    AutoBondModeChangeReq joining;
    joining.BondId = lake;
    joining.ChangeType = AutoBondModeChangeType::AutoInviteOn;
    // A change of the joining mode is answered with the same event as a recruitment, hence the
    // NoRight of that event.
    EXPECT_EQ(Ask<BondRecruitmentEvent>(tom, joining).Result, BondRecruitmentResult::NoRight);
    EXPECT_EQ(Ask<BondRecruitmentEvent>(tom, Recruit(lake, BondRecruitmentType::Cancel)).Result,
              BondRecruitmentResult::NoRight);
    // There is no error for a list that Tom may not read: it is just empty. Mira's count at the
    // end shows that the application does exist.
    EXPECT_EQ(CountApplications(tom, lake), 0u);
    // The results of applications are used here too, and a refused approval comes back as Busy.
    EXPECT_EQ(Decide(tom, lake, ann.id, true), BondApplicationResult::Busy);
    EXPECT_EQ(Invite(tom, lake, ann.id), BondInviteResponseEvent::BondInviteResponseResult::ERROR_NOT_LEADER);

    // Mira, Lou and Tom are still the three members: Lou wasn't expelled and Ann wasn't admitted.
    // The refusals had no hidden effect.
    EXPECT_EQ(server::MakeBond(world, lake).MemberCount, 3);
    EXPECT_EQ(CountApplications(mira, lake), 1u);
}

TEST_F(GuildPowers, FullGuildsTakeNobody) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &ann = LogIn("ann");
    Join(mira, lake, true);
    Ask(mira, Recruit(lake));
    EXPECT_EQ(Apply(ann, lake), BondApplicationResult::Success);
    // With this mode on, the guild can be suggested to players who ask for any guild, which is a
    // second way in besides the application and needs its own check of the limit.
    AutoBondModeChangeReq joining;
    joining.BondId = lake;
    joining.ChangeType = AutoBondModeChangeType::AutoInviteOn;
    Ask(mira, joining);
    EXPECT_EQ(Ask<AutoBondInviteEvent>(mira, AutoBondApplicationReq()).Result,
              BondApplicationResult::NotRecruited); // her own guild isn't suggested
    // The success before Fill shows that the guild can be suggested to Tom, so the refusal of the
    // same request afterwards comes from the missing room.
    EXPECT_EQ(Ask<AutoBondInviteEvent>(tom, AutoBondApplicationReq()).Result, BondApplicationResult::Success);
    // Adds 19 members to Mira. Ann has applied but isn't counted as a member.
    Fill(lake);
    EXPECT_EQ(Ask<AutoBondInviteEvent>(tom, AutoBondApplicationReq()).Result, BondApplicationResult::NotRecruited);
    EXPECT_EQ(Apply(tom, lake), BondApplicationResult::UpperLimitOfMembers);
    EXPECT_EQ(Invite(mira, lake, tom.id), BondInviteResponseEvent::BondInviteResponseResult::ERROR_BOND_LIMIT);
    // Even a new message for an existing recruitment is refused while the guild is full.
    EXPECT_EQ(Ask<BondRecruitmentEvent>(mira, Recruit(lake, BondRecruitmentType::ChangeMessage)).Result,
              BondRecruitmentResult::UpperLimitOfMembers);
    EXPECT_EQ(Decide(mira, lake, ann.id, true), BondApplicationResult::UpperLimitOfMembers);
    EXPECT_EQ(CountApplications(mira, lake), 1u); // it can be accepted later
    // This is the first id that Fill has used. With 19 members left, the application that survived
    // the refused approval can be accepted without Ann applying again.
    server::guilds.Leave(world.store, lake, 1'000'000);
    EXPECT_EQ(Decide(mira, lake, ann.id, true), BondApplicationResult::Success);
}

TEST_F(GuildPowers, PlayersCanJoinThreeGuildsAndGuildsGetFiftyApplications) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    Join(mira, lake, true);
    Ask(mira, Recruit(lake));
    AutoBondModeChangeReq joining;
    joining.BondId = lake;
    joining.ChangeType = AutoBondModeChangeType::AutoInviteOn;
    Ask(mira, joining);
    // The constructor stores no guilds with these ids. The limit of a player counts memberships,
    // so rows of members are enough.
    for (const std::int32_t other : {1, 2, 3})
        server::guilds.Join(world.store, other, tom.id, {});
    EXPECT_EQ(Apply(tom, lake), BondApplicationResult::UpperLimitOfBonds);
    // The lake is open for this kind of joining and has room, so Tom's own limit is what stops him
    // here.
    EXPECT_EQ(Ask<AutoBondInviteEvent>(tom, AutoBondApplicationReq()).Result, BondApplicationResult::UpperLimitOfBonds);
    server::guilds.Leave(world.store, 3, tom.id);
    // Fills the list of applications up to its limit directly in the store, from ids without a
    // player. Tom's is the first one too many and is answered with Busy; removing one row makes
    // room for it.
    for (std::int32_t i = 0; i < GameConstant::BondApplicationMax; ++i)
        world.store.Put(server::applicationsShelf, lake, 1'000'000 + i, {});
    EXPECT_EQ(Apply(tom, lake), BondApplicationResult::Busy);
    world.store.Remove(server::applicationsShelf, lake, 1'000'000);
    EXPECT_EQ(Apply(tom, lake), BondApplicationResult::Success);
}

TEST_F(GuildPowers, LeadersAndApplicantsAreNotified) {
    // Mira is held by pointer because she logs out and in again, which gives another Player. The
    // others stay online, so references will do.
    Player *mira = &LogIn("mira"), &tom = LogIn("tom"), &ann = LogIn("ann"), &lou = LogIn("lou");
    // The announcements are searched for English words below, so both applicants must get them in
    // English.
    tom.isJapanese = ann.isJapanese = false;
    Join(*mira, lake, true);
    Join(lou, lake);
    Ask(*mira, Recruit(lake));
    EXPECT_EQ(Apply(tom, lake), BondApplicationResult::Success);
    EXPECT_NE(ReadAnnouncements(*mira).find("Lake"), std::string::npos);
    // Lou is an ordinary member and doesn't decide about applications, so she isn't told of them.
    EXPECT_EQ(ReadAnnouncements(lou), "");
    EXPECT_EQ(Apply(ann, lake), BondApplicationResult::Success);
    // Mira leaves without having read about Ann's application, and still has to hear of the lake
    // after her next login.
    LogOut(*mira);
    mira = &LogIn("mira");
    EXPECT_NE(ReadAnnouncements(*mira).find("Lake"), std::string::npos);
    Decide(*mira, lake, tom.id, false);
    Decide(*mira, lake, ann.id, true);
    EXPECT_NE(ReadAnnouncements(tom).find("declined"), std::string::npos);
    EXPECT_NE(ReadAnnouncements(ann).find("now a member"), std::string::npos);

    Invite(*mira, lake, tom.id);
    // Empties Mira's announcements, so that Tom's name below can only come from his answer to the
    // invitation.
    ReadAnnouncements(*mira);
    AnswerInvitation(tom, lake, false);
    EXPECT_NE(ReadAnnouncements(*mira).find("tom"), std::string::npos);
}

TEST_F(GuildPowers, InvitedPlayersNeedNoApplicationAnyMore) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    Join(mira, lake, true);
    Ask(mira, Recruit(lake));
    EXPECT_EQ(Apply(tom, lake), BondApplicationResult::Success);
    // Tom now has two ways in at once. Joining by the invitation has to remove his application
    // too, or the leader would go on seeing an applicant who is already a member.
    Invite(mira, lake, tom.id);
    EXPECT_EQ(AnswerInvitation(tom, lake, true), BondConfirmEvent::BondConfirmResult::SUCCESS);
    EXPECT_EQ(CountApplications(mira, lake), 0u);
}

TEST_F(GuildPowers, MembersHearNewsOfTheirActiveGuild) {
    Player &mira = LogIn("mira"), &lou = LogIn("lou");
    Player* tom = &LogIn("tom");
    // Copied because the Player is gone after the logout, while the id stays the same for the next
    // login.
    const std::int32_t tomId = tom->id;
    Join(mira, lake, true);
    Join(lou, lake);
    Join(lou, hill); // active
    Join(*tom, lake);
    LogOut(*tom);
    EXPECT_TRUE(HasHeard(mira, BondNotifyType::LOGOUT, tomId));
    tom = &LogIn("tom");
    // Nobody hears of their own login. The call also takes Tom's waiting talk events, so that the
    // count of one below is that of Mira's line alone.
    EXPECT_FALSE(HasHeard(*tom, BondNotifyType::LOGIN, tomId));
    EXPECT_TRUE(HasHeard(mira, BondNotifyType::LOGIN, tomId));
    BondTalkReq line;
    line.BondId = lake;
    line.Message = "Hey!";
    Ask(mira, line);
    EXPECT_EQ(Receive<BondTalkEvent>(*tom).size(), 1u);
    BondNoteMessagePostReq note;
    note.bondId = lake;
    note.Text = "Bring a towel!";
    Ask(*tom, note);
    for (const Player* const player : {&mira, tom}) // the author's client also waits for it
        EXPECT_EQ(Receive<BondNoteMessageInfoEvent>(*player).size(), 1u);
    BondExpulsionReq expulsion;
    expulsion.BondID = lake;
    expulsion.TargetID = tomId;
    Ask(mira, expulsion);
    // The expelled player is told as well, although no longer a member at that point.
    for (const Player* const player : {&mira, tom})
        EXPECT_TRUE(HasHeard(*player, BondNotifyType::EXPULSION, tomId));
    // Lou belongs to the lake but has the hill as her active guild, so none of the news and lines
    // above may have reached her.
    EXPECT_TRUE(Receive<BondTalkEvent>(lou).empty());
}

TEST_F(GuildPowers, NewsNameEachPermission) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    Join(mira, lake, true);
    Join(tom, lake);
    using enum BondNotifyType;
    using enum BondPermissionType;
    // The grants come before the dismissals, so that every dismissal takes away a permission that
    // Tom really has.
    for (const auto& [type, isGranted, news] : {std::tuple(HideoutSupport, true, HIDEOUT_SUPPORT_PERMISSION_APPOINTED),
                                                {HideoutExchange, true, HIDEOUT_EXCHANGE_PERMISSION_APPOINTED},
                                                {HideoutRemodel, true, HIDEOUT_REMODEL_PERMISSION_APPOINTED},
                                                {HideoutSupport, false, HIDEOUT_SUPPORT_PERMISSION_DISMISSED},
                                                {HideoutExchange, false, HIDEOUT_EXCHANGE_PERMISSION_DISMISSED},
                                                {HideoutRemodel, false, HIDEOUT_REMODEL_PERMISSION_DISMISSED}}) {
        BondModifyRoleReq change;
        change.BondID = lake;
        change.TargetID = tom.id;
        // The list of permissions is optional: emplace creates it with one entry, which the next
        // line completes.
        change.TargetPermissions.emplace(1)[0].Type = type;
        change.TargetPermissions->front().HasPermission = isGranted;
        Ask(mira, change);
        EXPECT_TRUE(HasHeard(tom, news, tom.id)) << static_cast<int>(news);
    }
}

TEST_F(GuildPowers, MemberListShowsMoodAndAbsence) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    const std::int32_t tomId = tom.id;
    Join(mira, lake, true);
    Join(tom, lake);
    for (auto& [player, text] : {std::pair(&mira, "Swimming"), {&tom, "Fishing"}}) {
        FriendMoodChangeReq mood;
        mood.Mood = text;
        Ask(*player, mood);
    }
    LogOut(tom);
    // Moves the server's clock by 5400 seconds, which are the 90 minutes expected below. A member
    // who is online shows 0 instead.
    seconds += 90 * 60;
    BondDetailReq request;
    request.BondID = lake;
    const auto members = Ask<BondDetailEvent>(mira, request).MemberList;
    ASSERT_EQ(members.size(), 2u);
    EXPECT_EQ(members[0].LogOutMinute, 0);
    EXPECT_EQ(members[1].PlayerID, tomId);
    EXPECT_EQ(members[1].LogOutMinute, 90);
    // The mood was set before the logout and is still shown, so it can't depend on Tom being
    // online.
    EXPECT_EQ(members[1].Introduction, "Fishing");
}

// The last leader leaves while nobody else is online.
TEST_F(GuildPowers, LatestVisitorInheritsTheGuildWithAllPermissions) {
    Player& mira = LogIn("mira");
    Join(mira, lake, true);
    // Keeps the ids beyond the logouts, as the Player references end with them.
    std::map<std::string, std::int32_t> ids;
    for (const char* const name : {"tom", "lou", "ann"}) {
        Player& member = LogIn(name);
        ids[name] = member.id;
        Join(member, lake);
    }
    // The order differs from that of joining, where Ann was last. Lou leaves last, so choosing the
    // newest member or the highest id would fail here.
    for (const char* const name : {"tom", "ann", "lou"}) {
        seconds += 60;
        LogOut(*world.FindPlayer(ids[name]));
    }
    BondLeaveReq leave;
    leave.BondID = lake;
    Ask(mira, leave);
    for (const auto& [name, id] : ids) {
        const server::GuildMember member = world.store.Get(server::guilds.members, lake, id);
        EXPECT_EQ(member.role == BondRoleCategory::BOND_LEADER, name == "lou") << name;
        // 7 has three bits set, one for each of the permissions for support, exchange and
        // remodelling. The others keep the 0 they joined with.
        EXPECT_EQ(member.permission, name == "lou" ? 7 : 0) << name;
    }
}

TEST_F(GuildPowers, EachGuildHasItsOwnPointsAndLevel) {
    world.tables.masterBondLevelupData->records = {{{1}, 100}, {{2}, 200}};
    Player& mira = LogIn("mira");
    Join(mira, lake, true);
    Join(mira, hill, true); // active
    server::Guild rich = world.store.Get(server::guildShelf, 0, lake);
    // Level 1 needs 100 gold and level 2 another 200. With 130, the lake is at level 2 with 30 of
    // 200, so 170 are missing; the hill has nothing, stays at level 1 and misses 100.
    rich.gold = 130;
    world.store.Put(server::guildShelf, 0, lake, rich);
    for (const auto& [guild, points] : {std::pair(lake, 5), {hill, 6}}) {
        server::GuildHideout hideout;
        hideout.points = points;
        world.store.Put(server::hideoutShelf, 0, guild, hideout);
        // A member's own points are stored with the player, one row for each guild: 50 for the
        // lake and 60 for the hill. Mixing up the active guild with the listed one would show in
        // any of the four values.
        mira.Put(server::ownHideoutPointsShelf, 10 * points, guild);
    }
    for (const BondParameter& guild : Ask<BondMyListEvent>(mira, BondMyListReq()).BondList) {
        const bool isLake = guild.BondID == lake;
        EXPECT_EQ(guild.ActiveBond, !isLake);
        EXPECT_EQ(guild.BondLevel, isLake ? 2 : 1);
        EXPECT_EQ(guild.HideoutStatus.value().Point, isLake ? 5 : 6);
        EXPECT_EQ(guild.HideoutStatus->SoloPoint, isLake ? 50 : 60);
        BondContributionInfoReq request;
        request.bondID = guild.BondID;
        EXPECT_EQ(Ask<BondContributionInfoEvent>(mira, request).needNextZell, isLake ? 170 : 100);
    }
}

} // namespace
} // namespace game
