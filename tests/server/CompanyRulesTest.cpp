/*
 * Checks how players relate to each other: blocking, invitations, following, talking, likes,
 * parties and guilds. The helpers either send a request at once or only build it, so that a test
 * can choose between sending it and asking with IsHeard whether it reaches someone. Relations are
 * seen from both sides and often again after a new login, and bulk data is written straight to the
 * store where sending it would take too long. Because a logout ends the life of a player object,
 * tests that log someone out keep the ID and replace the pointer.
 */
#include "core/const/ChatTypes.h"
#include "data/master/MasterTable.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/activity/RideMessages.h"
#include "net/message/activity/ZephMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/DealingMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/ActivityWarps.h"
#include "server/game/Friends.h"
#include "server/game/Guilds.h"
#include "server/game/Inventory.h"
#include "server/game/Parties.h"
#include "world/tables/Ids.h"

#include <array>
#include <map>
#include <set>
#include <tuple>

namespace game {
namespace {

// What players are to each other: as each of them sees it, and also after the next login.
class CompanyRules : public ServiceFixture {
protected:
    using Player = server::Player;

    static constexpr std::int32_t lake = 7; // a guild

    // Enters the map to which the server has sent the player.
    void Arrive(Player& player) {
        EnterFieldReq request;
        request.readyMapId = player.GetPlace().mapId;
        Ask(player, request);
    }
    // Following is one-sided. Two players are friends once each has followed the other, so tests
    // call this twice for a friendship.
    void Follow(Player& player, const Player& other) {
        FriendAttractReq request;
        request.PartnerId = other.id;
        Ask(player, request);
    }
    // Writes the membership directly, without an invitation or an answer, and then makes the guild
    // the active one. Several players can join in turn, since writing the same empty guild record
    // again changes nothing.
    void Join(Player& player, BondRoleCategory role = BondRoleCategory::BOND_MEMBER) {
        world.store.Put(server::guildShelf, 0, lake, {});
        server::GuildMember member;
        member.role = role;
        server::guilds.Join(world.store, lake, player.id, member);
        server::SetActiveGuild(player, lake);
    }
    static PartyInviteReq InviteToParty(const Player& other) {
        PartyInviteReq request;
        request.TargetId = other.id;
        return request;
    }
    // Not just a builder like its neighbors: it first makes the inviting player a leader of the
    // guild, since the invitation is sent in the guild's name.
    BondInviteReq InviteToGuild(Player& leader, const Player& other) {
        Join(leader, BondRoleCategory::BOND_LEADER);
        BondInviteReq request;
        request.TargetID = other.id;
        request.BondID = lake;
        return request;
    }
    static DealingStartReq InviteToTrade(const Player& other) {
        DealingStartReq request;
        request.PartnerId = other.id;
        return request;
    }
    template <class Event, class Request>
    bool IsHeard(Player& from, const Player& to, const Request& request) {
        // Drops older events of this type first, so the result depends on this request alone. It
        // says whether something arrived, not how much.
        Receive<Event>(to);
        Ask(from, request);
        return !Receive<Event>(to).empty();
    }
};

TEST_F(CompanyRules, BlockedPlayersReachNobody) {
    const auto say = [this](Player& from, const Player& to, ChatType type, std::int32_t target) {
        ChatReq request;
        request.message = "Hey!";
        request.chatType = type;
        request.characterId = target;
        return IsHeard<ChatEvent>(from, to, request);
    };
    // The cases are functions and not plain requests, because some need a common party or guild
    // first. They run twice, once under the block and once without it, and thus repeat their
    // preparations.
    const struct {
        const char* what;
        std::function<bool(Player& from, Player& to)> reach;
    } cases[] = {
        {"a line to everybody", [&](Player& from, Player& to) { return say(from, to, ChatType::Say, 0); }},
        {"a line to one player", [&](Player& from, Player& to) { return say(from, to, ChatType::Tell, to.id); }},
        {"a line to the party",
         [this](Player& from, Player& to) {
             for (const Player* const player : {&from, &to})
                 server::parties.Join(world.store, 5, player->id, {});
             ChatAddPartyReq request;
             request.Message = "Hey!";
             return IsHeard<ChatEvent>(from, to, request);
         }},
        {"a line to the guild",
         [this](Player& from, Player& to) {
             for (Player* const player : {&from, &to})
                 Join(*player);
             BondTalkReq request;
             request.BondId = lake;
             request.Message = "Hey!";
             return IsHeard<BondTalkEvent>(from, to, request);
         }},
        {"an invitation to the party",
         [this](Player& from, Player& to) { return IsHeard<PartyInfoEvent>(from, to, InviteToParty(to)); }},
        {"an invitation to the guild",
         [this](Player& from, Player& to) { return IsHeard<BondInviteEvent>(from, to, InviteToGuild(from, to)); }},
        {"a trade",
         [this](Player& from, Player& to) { return IsHeard<DealingStateEvent>(from, to, InviteToTrade(to)); }},
        {"a card game",
         [this](Player& from, Player& to) {
             ZephCardBattleReq request;
             request.Operation = ZephCardBattleOperationCode::SendBattleInvite;
             request.InviteParam->targetCharacterId = to.id;
             request.InviteParam->gameRule = ZephCardBattleRule::Open;
             return IsHeard<ZephCardBattleEvent>(from, to, request);
         }},
        {"a new follower",
         [this](Player& from, Player& to) {
             FriendAttractReq request;
             request.PartnerId = to.id;
             return IsHeard<FriendDifferenceEvent>(from, to, request);
         }},
        {"a like",
         [this](Player& from, Player& to) {
             LikeReq request;
             request.DestinationObjectId = to.id;
             return IsHeard<LikeNotifyEvent>(from, to, request);
         }},
    };
    for (const auto& [what, reach] : cases) {
        // The case is part of the names, so each case gets new characters without a party, guild
        // or block from the one before.
        Player &mira = LogIn(std::string("mira ") + what), &tom = LogIn(std::string("tom ") + what);
        CommunityContactBlockReq block;
        block.TargetCharacterIds = {tom.id};
        block.Operation = CommunityContactBlockOperationCode::Block;
        Ask(mira, block);
        // The player who blocks is the one to be reached: Tom tries, and Mira must notice nothing.
        EXPECT_FALSE(reach(tom, mira)) << what;
        block.Operation = CommunityContactBlockOperationCode::BlockCancel;
        Ask(mira, block);
        // The same attempt has to succeed once the block is lifted. Without this check, a case
        // that never reaches anybody would pass as well.
        EXPECT_TRUE(reach(tom, mira)) << what;
        // Both leave, so that the next pair doesn't meet them.
        LogOut(tom);
        LogOut(mira);
    }
}

TEST_F(CompanyRules, LinesForOnePlayerReachNobodyElse) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou");
    // Even Say becomes private when it names a character. Lou stands on the same map and would
    // hear it otherwise.
    for (const ChatType type : {ChatType::Say, ChatType::Tell}) {
        ChatReq request;
        request.message = "Psst!";
        request.chatType = type;
        request.characterId = tom.id;
        Ask(mira, request);
        EXPECT_EQ(Receive<ChatEvent>(tom).size(), 1u);
        EXPECT_TRUE(Receive<ChatEvent>(lou).empty());
    }
}

TEST_F(CompanyRules, BlockingCancelsOpenInvitations) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou");
    // The request names Mira alone, so Tom and Lou can both use it.
    const DealingStartReq trade = InviteToTrade(mira);
    EXPECT_TRUE(IsHeard<DealingStateEvent>(tom, mira, trade));
    // One question at a time: while Mira has Tom's on her screen, Lou's doesn't get through.
    EXPECT_FALSE(IsHeard<DealingStateEvent>(lou, mira, trade)) << "while Tom's question is open";
    CommunityContactBlockReq block;
    block.Operation = CommunityContactBlockOperationCode::Block;
    block.TargetCharacterIds = {tom.id};
    Ask(mira, block);
    // Tom may have received other states of the trade before, so the last one counts. It has to
    // tell him that the trade is off.
    EXPECT_EQ(Receive<DealingStateEvent>(tom).back().dealingState, DealingState::Cancel);
    // The block has also freed Mira for new questions.
    EXPECT_TRUE(IsHeard<DealingStateEvent>(lou, mira, trade));
}

// Unanswered invitations are withdrawn after a minute.
TEST_F(CompanyRules, AcceptedInvitationsDoNotTimeOut) {
    // Each case has its own way to accept, because the answer must name the trade, party or guild.
    // The first two take that ID from the event that carried the invitation, as a client would.
    const struct {
        const char* what;
        std::function<void(Player& from, Player& to)> invite;
        std::function<void(Player& to)> accept;
    } cases[] = {
        {"a trade", [this](Player& from, Player& to) { Ask(from, InviteToTrade(to)); },
         [this](Player& to) {
             DealingProgressReq request;
             request.DealingId = Receive<DealingStateEvent>(to).at(0).DealingId;
             request.State = DealingState::ApprovalButton;
             Ask(to, request);
         }},
        {"a party", [this](Player& from, Player& to) { Ask(from, InviteToParty(to)); },
         [this](Player& to) {
             PartyJoinReq request;
             request.PartyId = Receive<PartyInfoEvent>(to).at(0).PartyId;
             request.Result = true;
             Ask(to, request);
         }},
        {"a guild", [this](Player& from, Player& to) { Ask(from, InviteToGuild(from, to)); },
         [this](Player& to) {
             BondConfirmReq request;
             request.BondID = lake;
             request.JoinFlag = true;
             Ask(to, request);
         }},
    };
    // Each case runs unanswered first and then accepted, so the same minute has to end in both
    // ways.
    for (const auto& [what, invite, accept] : cases)
        for (const bool isAccepted : {false, true}) {
            Player &mira = LogIn("mira"), &tom = LogIn("tom");
            invite(mira, tom);
            if (isAccepted)
                accept(tom);
            // Removes announcements made by the invitation or the answer. What is left afterwards
            // comes from the passing time.
            Receive<AnnounceEvent>(mira);
            Update(61);
            // The inviting player hears of an invitation that has expired, and must hear nothing
            // if it was accepted.
            EXPECT_EQ(Receive<AnnounceEvent>(mira).empty(), isAccepted) << what;
            LogOut(tom);
            LogOut(mira);
        }
}

TEST_F(CompanyRules, PlayersCanFollowAThousandOthersAndBlockFifty) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou");
    for (std::int32_t i = 0; i < 1999; ++i) { // 999 whom Mira follows, and 1000 followers
        server::Friendship friendship;
        // IDs from 1'000'000 up stand for players who don't log in during the test.
        friendship.id = 1'000'000 + i;
        (i < 999 ? friendship.follows : friendship.isFollowed) = true;
        mira.Put(server::friendShelf, friendship, friendship.id);
    }
    // Tom is the 1000th whom Mira follows and is accepted, and Lou would be the 1001st. The 1000
    // followers don't count towards the limit, or Tom would be refused already.
    Follow(mira, tom);
    EXPECT_TRUE(Receive<FriendRefusalEvent>(mira).empty());
    Follow(mira, lou);
    EXPECT_EQ(Receive<FriendRefusalEvent>(mira).at(0).Response, FriendResponse::ReachLimit);

    for (std::int32_t i = 0; i < 49; ++i)
        mira.Put(server::Shelf<ByteParameter>{"blocked"}, {}, 1'000'000 + i);
    // The 49 entries above leave room for one more: Tom fills the last place, and Lou exceeds the
    // limit.
    const auto block = [&](const Player& other) {
        CommunityContactBlockReq request;
        request.Operation = CommunityContactBlockOperationCode::Block;
        request.TargetCharacterIds = {other.id};
        return Ask<CommunityContactBlockEvent>(mira, request).Result;
    };
    EXPECT_EQ(block(tom), CommunityContactBlockResult::Success);
    EXPECT_EQ(block(lou), CommunityContactBlockResult::BlockUpperLimit);
}

TEST_F(CompanyRules, ActivitiesDoNotChangeWhereLaterLoginsBegin) {
    for (const bool isBroughtBack : {true, false}) { // or leaves by another warp
        const std::string name = isBroughtBack ? "mira" : "tom";
        Player& player = LogIn(name);
        const server::Place before = player.GetPlace();
        // Both start as copies of the present place and differ from it in the map alone.
        server::Place activity = before, later = before;
        activity.mapId = world::DuelGround;
        later.mapId = world::Cave;
        server::WarpToActivity(player, activity, {SoloMode::Multi, 5000});
        // A warp is complete when the client has entered the new map, so each one is followed by
        // an arrival before anything is checked.
        Arrive(player);
        EXPECT_TRUE(server::IsInActivity(player));
        // One player returns first and travels on from there, the other goes straight from the
        // activity to the cave. The result has to be the same.
        if (isBroughtBack) {
            server::ReturnFromActivity(player);
            Arrive(player);
            EXPECT_EQ(player.GetPlace().mapId, before.mapId);
        }
        player.GoTo(later);
        Arrive(player);
        EXPECT_FALSE(server::IsInActivity(player));
        // The activity's channel must not stick to the player after leaving.
        EXPECT_EQ(player.GetChannel(), server::Channel());
        LogOut(player);
        // The login has to lead to the cave, not to the activity and not to where it was entered.
        EXPECT_EQ(LogIn(name).GetPlace().mapId, later.mapId);
    }
}

TEST_F(CompanyRules, FriendsSeeLoginsLogoutsAndNewNames) {
    Player &mira = LogIn("mira"), &lou = LogIn("lou");
    Player* tom = &LogIn("tom");
    // Kept apart, since the pointer is useless after the logout.
    const std::int32_t tomId = tom->id;
    Follow(mira, *tom);
    Follow(*tom, mira);
    Follow(lou, *tom); // Lou is no friend, only a follower
    // Tom leaves in the first round and comes back in the second.
    for (const bool isHere : {false, true}) {
        for (const Player* const player : {&mira, &lou})
            Receive<FriendDifferenceEvent>(*player);
        // An hour passes, so the time in the news can't be mistaken for that of the round before.
        seconds += 3600;
        if (isHere)
            tom = &LogIn("tom");
        else
            LogOut(*tom);
        const auto news = Receive<FriendDifferenceEvent>(mira);
        ASSERT_EQ(news.size(), 1u);
        EXPECT_EQ(news[0].Friend.BaseParam.PartnerId, tomId);
        EXPECT_EQ(news[0].Friend.BaseParam.State, FriendState::Friend);
        // 0 while Tom is away, 1 while he is here.
        EXPECT_EQ(news[0].Friend.ServerIndex, isHere);
        EXPECT_EQ(news[0].Friend.InOutTime.ticksOfUniversalTime, world.GetTime().ticks);
        // Following somebody isn't enough to learn of logins. It takes a friendship in both
        // directions.
        EXPECT_TRUE(Receive<FriendDifferenceEvent>(lou).empty());
    }
    ScenarioInputReq rename;
    rename.scenarioId = tomId;
    rename.inputString = "Thomas";
    Ask(*tom, rename);
    EXPECT_EQ(Receive<FriendDifferenceEvent>(mira).at(0).Friend.BaseParam.Name, "Thomas");
}

TEST_F(CompanyRules, FollowersAndFollowedPlayersHaveSeparateLists) {
    // Mira ends up following Tom and Ann, and is followed by Lou and Ann. So Tom is followed only,
    // Lou is a follower only, and Ann is a friend.
    Player* mira = &LogIn("mira");
    Player &tom = LogIn("tom"), &lou = LogIn("lou"), &ann = LogIn("ann");
    Follow(*mira, tom);
    Follow(lou, *mira);
    Follow(*mira, ann);
    Follow(ann, *mira);
    FriendMoodChangeReq mood;
    mood.Mood = "Fishing";
    Ask(ann, mood);
    FriendTalkReq talk;
    talk.PartnerId = mira->id;
    talk.FriendId = ann.Get(server::friendShelf, mira->id).id;
    talk.Message = "Hey!";
    // Mira has to be away for the two lines to stay unread. Her ID remains available in
    // talk.PartnerId, which is also used further down.
    LogOut(*mira);
    Ask(ann, talk);
    seconds += 60;
    Ask(ann, talk);
    // Taken right after the second line. The clock moves on before the login, so the login time
    // would not match it.
    const std::int64_t lastTalk = world.GetTime().ticks;
    for (std::int32_t id = 1; id <= 120; ++id) { // more than one page
        server::Friendship followed;
        followed.id = 1'000'000 + id;
        followed.follows = true;
        world.store.Put(server::friendShelf, talk.PartnerId, 1'000'000 + id, followed);
    }
    seconds += 60;

    mira = &LogIn("mira");
    using Code = FriendCollectionHeaderOperationCode;
    // The first event is a header that announces the number of pages, and the rest are the pages
    // themselves. Collecting them by ID makes the checks independent of the order and of where a
    // page ends.
    const auto receive = [&](Code header) { // by character ID
        std::map<std::int32_t, FriendParameter> list;
        const auto events = Receive<FriendCollectionEvent>(*mira);
        EXPECT_EQ(events.at(0).Header->Operation, header);
        EXPECT_EQ(static_cast<std::size_t>(events[0].Header->PageNum), events.size() - 1);
        for (const FriendCollectionEvent& page : events) {
            EXPECT_LE(std::ssize(page.Friends), FriendCollectionEvent::PacketLimit);
            for (const FriendParameter& each : page.Friends)
                list[each.BaseParam.PartnerId] = each;
        }
        return list;
    };
    // The login sends this list without being asked.
    auto followed = receive(Code::FollowPageNum);
    // The 120 stored ones, Tom and Ann. Lou must not be among them.
    EXPECT_EQ(followed.size(), 122u);
    EXPECT_EQ(followed[tom.id].BaseParam.State, FriendState::Follow);
    const FriendParameter& annsRow = followed[ann.id];
    EXPECT_EQ(annsRow.BaseParam.State, FriendState::Friend);
    EXPECT_EQ(annsRow.BaseParam.Name, "ann");
    EXPECT_EQ(annsRow.Mood, "Fishing");
    // Both of Ann's lines, as Mira has not seen either.
    EXPECT_EQ(annsRow.UnreadNumber, 2);
    EXPECT_EQ(annsRow.LastUnreadTalkTime.ticksOfUniversalTime, lastTalk);

    // Unlike the first list, the followers come on request.
    FriendCollectionReq request;
    request.Operation = FriendCollectionOperationCode::GetFollowerList;
    Ask(*mira, request);
    const auto followers = receive(Code::FollowerPageNum);
    // Ann follows Mira, too, but as a friend she is in the first list and not repeated here.
    ASSERT_EQ(followers.size(), 1u);
    EXPECT_EQ(followers.begin()->second.BaseParam.Name, "lou");
}

TEST_F(CompanyRules, FriendsKeepTheirLastHundredLines) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    Follow(mira, tom);
    Follow(tom, mira);
    FriendTalkReq talk;
    talk.PartnerId = tom.id;
    // Both friends use the same ID for their friendship: Mira writes with it, and Tom reads the
    // log with it below.
    talk.FriendId = mira.Get(server::friendShelf, tom.id).id;
    for (int line = 1; line <= 103; ++line) {
        // Each line needs its own time, because the client pages through the log by time.
        seconds += 10;
        talk.Message = std::to_string(line);
        Ask(mira, talk);
    }
    FriendPastLogReq past;
    past.FriendId = talk.FriendId;
    // The limit itself is excluded, so it has to lie one tick after the newest line to include
    // that one.
    past.UpperLimitTime.ticksOfUniversalTime = world.GetTime().ticks + 1;
    // More than are kept, so the 100 come from what the server stores and not from this number.
    past.MaxAcquireNumber = 200;
    const auto lines = Ask<FriendTalkListEvent>(tom, past).TalkList;
    ASSERT_EQ(lines.size(), 100u);
    // Of 103 lines the first three are gone. The list runs from old to new.
    EXPECT_EQ(lines.front().Message, "4");
    EXPECT_EQ(lines.back().Message, "103");
    past.UpperLimitTime = lines[50].TalkTime; // the client asks for older ones while the player scrolls up
    past.MaxAcquireNumber = 5;
    const auto older = Ask<FriendTalkListEvent>(tom, past).TalkList;
    ASSERT_EQ(older.size(), 5u);
    // The five lines just before the limit are lines[45] to lines[49]. A server that took the
    // oldest ones instead would begin with lines[0].
    EXPECT_EQ(older.front().Message, lines[45].Message);
}

TEST_F(CompanyRules, ContactsAreListedByTheirNames) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou");
    CommunityContactBlockReq request;
    request.Operation = CommunityContactBlockOperationCode::GetContactList;
    // 4711 belongs to nobody here. It still gets an entry with an empty name, so the answer keeps
    // the order and the length of the question.
    request.TargetCharacterIds = {lou.id, 4711, tom.id};
    const auto contacts = Ask<CommunityContactBlockEvent>(mira, request).CharacterList;
    std::vector<std::string> names;
    for (const auto& character : contacts)
        names.push_back(character.characterName);
    EXPECT_EQ(names, (std::vector<std::string>{"lou", "", "tom"}));
}

TEST_F(CompanyRules, PlayersReceiveTwentyLikesADay) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou");
    LikeReq like;
    like.DestinationObjectId = mira.id;
    // Players can't like themselves.
    Ask(mira, like);
    EXPECT_TRUE(Receive<LikeNotifyEvent>(mira).empty());
    for (const std::int32_t day : {1, 2}) {
        // Two players send 12 likes each, 24 in all, and those after the 20th are dropped. Tom and
        // Lou take turns with Tom first, so every second like is Lou's, including the 20th.
        for (int i = 0; i < 12; ++i)
            for (Player* const player : {&tom, &lou})
                Ask(*player, like);
        const auto likes = Receive<LikeNotifyEvent>(mira);
        ASSERT_EQ(likes.size(), 20u);
        EXPECT_EQ(likes.back().CountInDay, 20);
        // The daily count starts again at the next day, while the total goes on from 20 to 40.
        EXPECT_EQ(likes.back().TotalPoint, 20 * day);
        EXPECT_EQ(likes.back().SenderName, "lou");
        EXPECT_EQ(mira.Get(server::walletShelf).likePoint, 20 * day);
        now.ticks += DateTime::TicksPerDay;
    }
}

TEST_F(CompanyRules, PartyRecruitmentEndsAfterAnHour) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou");
    // A recruitment text is sent only if one is given, so the same helper serves for starting,
    // changing, ending and listing.
    const auto ask = [this](Player& player, PartyListOperationCode operation, const char* message = nullptr,
                            PartyRecruitListSortId order = {}) {
        PartyListReq request;
        request.Operation.emplace().value = static_cast<std::uint8_t>(operation);
        if (message) {
            request.RecruitParam.emplace().Message = message;
            request.RecruitParam->NeedCount = 2;
        }
        request.GetRecruitParam.emplace().SortId = order;
        request.GetRecruitParam->EndIndex = 9;
        return Ask<PartyListEvent>(player, request);
    };
    // Lou looks at the list, as she recruits nobody herself.
    const auto find = [&](PartyRecruitListSortId order = PartyRecruitListSortId::AscendEndTime) {
        std::vector<std::string> messages;
        for (const auto& recruit : ask(lou, PartyListOperationCode::GetRecruitList, nullptr, order).RecruitDatas)
            messages.push_back(recruit.Message);
        return messages;
    };
    using Messages = std::vector<std::string>;
    // Mira starts at 0 seconds and Tom at 600. After 600 + 2999 = 3599 seconds both are still
    // listed, and at 3601 Mira's has ended while Tom's is 3001 seconds old. Had the change of her
    // text prolonged it, hers would still be there.
    ask(mira, PartyListOperationCode::StartRecruit, "To the cave!");
    seconds += 600;
    ask(tom, PartyListOperationCode::StartRecruit, "To the lake!");
    ask(mira, PartyListOperationCode::ChangeRecruit, "To the tower!"); // doesn't prolong it
    EXPECT_EQ(find(), (Messages{"To the tower!", "To the lake!"}));
    EXPECT_EQ(find(PartyRecruitListSortId::DescendEndTime), (Messages{"To the lake!", "To the tower!"}));
    // Ann joins directly, to show that the number of members is counted when the list is
    // requested.
    server::parties.Join(world.store, server::GetParty(tom), LogIn("ann").id, {});
    const PartyRecruitParameter lakes = ask(lou, PartyListOperationCode::GetRecruitList).RecruitDatas.at(0);
    EXPECT_EQ(lakes.PartyLeaderName, "tom");
    EXPECT_EQ(lakes.PartyCount->value, 2);
    seconds += 2999;
    EXPECT_EQ(find().size(), 2u);
    seconds += 2;
    EXPECT_EQ(find(), Messages{"To the lake!"});
    ask(tom, PartyListOperationCode::EndRecruit);
    EXPECT_EQ(find(), Messages());
}

TEST_F(CompanyRules, PartyListShowsJobMapAndAbsence) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    const std::int32_t tomId = tom.id;
    // Mira gets the role 1 and Tom 0, which come back in the list below.
    for (const Player* const player : {&mira, &tom})
        server::parties.Join(world.store, 5, player->id, std::uint8_t{player == &mira});
    ChangeStatus(tom, tomId, [](PlayerStatusPacket& status) {
        status.jobId = world::Bard;
        status.jobLevel = 6;
    });
    server::Place place = tom.GetPlace();
    place.mapId = world::Cave;
    tom.SetPlace(place);
    // Tom remains a member while he is away, so his job, level and map have to come from what was
    // stored.
    LogOut(tom);
    seconds += 90 * 60;
    const auto members = Ask<PartyListEvent>(mira, PartyListReq()).PartyMembers;
    ASSERT_EQ(members.size(), 2u);
    EXPECT_EQ(members[0].RoleTypeByte.value, 1);
    // Nothing for members who are online.
    EXPECT_EQ(members[0].LogOutMinute, 0);
    EXPECT_EQ(members[1].CharacterId, tomId);
    EXPECT_EQ(members[1].CharacterName, "tom");
    // 90 * 60 seconds are reported as 90 minutes. The values are compared as one array, so a
    // failure shows all of them.
    EXPECT_EQ((std::array<std::int32_t, 5>{members[1].JobId, members[1].JobLevel, members[1].MapId,
                                           members[1].LogOutMinute, members[1].RoleTypeByte.value}),
              (std::array<std::int32_t, 5>{world::Bard, 6, world::Cave, 90, 0}));
}

TEST_F(CompanyRules, GuildLeadersCanGrantAndRevokeEachPermission) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    Join(mira, BondRoleCategory::BOND_LEADER);
    Join(tom);
    using enum BondPermissionType;
    using Permissions = std::set<BondPermissionType>;
    // Keeps the granted permissions only. A permission that is listed as denied and one that isn't
    // listed count the same.
    const auto collect = [](const std::vector<BondPermissionParameter>& list) {
        Permissions permissions;
        for (const BondPermissionParameter& each : list)
            if (each.HasPermission)
                permissions.insert(each.Type);
        return permissions;
    };
    // The steps build on each other, so the last column is the whole state after a step and not
    // just its change. Among them are a permission granted twice and one revoked that Tom never
    // had, and neither may alter the rest.
    const struct {
        BondPermissionType type;
        bool isGranted;
        Permissions left;
    } steps[] = {
        {HideoutSupport, true, {HideoutSupport}},
        {HideoutRemodel, true, {HideoutSupport, HideoutRemodel}},
        {HideoutRemodel, true, {HideoutSupport, HideoutRemodel}},
        {HideoutExchange, false, {HideoutSupport, HideoutRemodel}},
        {HideoutSupport, false, {HideoutRemodel}},
        {HideoutExchange, true, {HideoutExchange, HideoutRemodel}},
        {HideoutRemodel, false, {HideoutExchange}},
    };
    for (const auto& [type, isGranted, left] : steps) {
        BondModifyRoleReq change;
        change.BondID = lake;
        change.TargetID = tom.id;
        // The request carries a single permission. The others have to stay as they are, even
        // though they aren't mentioned.
        change.TargetPermissions.emplace(1)[0].Type = type;
        change.TargetPermissions->front().HasPermission = isGranted;
        // Clears older news, so that the first event below belongs to this change.
        Receive<BondGetActiveEvent>(tom);
        Ask(mira, change);
        for (const BondPermissionType each : {HideoutSupport, HideoutExchange, HideoutRemodel})
            EXPECT_EQ(server::HasGuildPermission(tom, lake, each), left.contains(each)) << &left - &steps[0].left;
        EXPECT_EQ(collect(Receive<BondGetActiveEvent>(tom).at(0).Permissions), left); // as Tom's client sees it
        BondDetailReq list;
        list.BondID = lake;
        // The leader's view of the members has to agree with what Tom is told and with what the
        // server grants.
        const BondDetailEvent listed = Ask<BondDetailEvent>(mira, list);
        EXPECT_EQ(collect(FindRow(listed.MemberList, &BondMemberParameter::PlayerID, tom.id)->Permissions), left);
    }
}

TEST_F(CompanyRules, GuildNotesAreUnreadUntilTheListIsOpened) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    Join(mira, BondRoleCategory::BOND_LEADER);
    Join(tom);
    const auto post = [this](Player& player, const std::string& text) {
        BondNoteMessagePostReq note;
        note.bondId = lake;
        note.Text = text;
        Ask(player, note);
    };
    // Opening the list is what marks the notes as read, so calling this changes the count.
    const auto read = [&] {
        BondNoteMessageListReq list;
        list.NoticeBoardID = lake;
        return Ask<BondNoteMessageListEvent>(tom, list).MessageList;
    };
    post(mira, "one");
    post(mira, "two");
    EXPECT_EQ(server::CountUnreadNotes(mira, lake), 0); // her own notes
    EXPECT_EQ(server::CountUnreadNotes(tom, lake), 2);
    EXPECT_EQ(read().size(), 2u);
    EXPECT_EQ(server::CountUnreadNotes(tom, lake), 0);
    post(mira, "three");
    post(tom, "four"); // doesn't mean that he has read the last one
    // "three" is unread and Tom's own "four" came after it, so both are counted.
    EXPECT_EQ(server::CountUnreadNotes(tom, lake), 2);
    for (int i = 5; i <= 102; ++i)
        post(mira, std::to_string(i));
    // Four notes and the 98 from 5 to 102 make 102, so "one" and "two" are dropped. The newest is
    // at the front.
    const auto notes = read(); // the last hundred
    ASSERT_EQ(notes.size(), 100u);
    EXPECT_EQ(notes.front().Message, "102");
    EXPECT_EQ(notes.back().Message, "three");
}

TEST_F(CompanyRules, ActiveGuildChangesWithMembership) {
    constexpr std::int32_t hill = 8;
    Player& mira = LogIn("mira");
    Player* tom = &LogIn("tom");
    const std::int32_t tomId = tom->id;
    for (const std::int32_t guild : {lake, hill}) {
        server::GuildMember leader;
        leader.role = BondRoleCategory::BOND_LEADER;
        world.store.Put(server::guildShelf, 0, guild, {});
        server::guilds.Join(world.store, guild, mira.id, leader);
    }
    // Tom is going to be in two guilds at once.
    ChangeWallet(*tom, [](TradePacketParameter& wallet) { wallet.bondQuota = 2; });
    // This and the next two helpers return the active guild as the server sees it after the
    // request or login.
    const auto choose = [&](std::int32_t guild) {
        BondChangeActiveReq request;
        request.BondID = guild;
        Ask(*tom, request);
        return server::GetActiveGuild(*tom);
    };
    const auto leave = [&](std::int32_t guild) {
        BondLeaveReq request;
        request.BondID = guild;
        Ask(*tom, request);
        return server::GetActiveGuild(*tom);
    };
    const auto comeBack = [&] {
        tom = &LogIn("tom");
        return server::GetActiveGuild(*tom);
    };
    // The first guild becomes active by itself. The second one must not take its place.
    server::JoinGuild(world, lake, tomId);
    EXPECT_EQ(server::GetActiveGuild(*tom), lake);
    server::JoinGuild(world, hill, tomId);
    EXPECT_EQ(server::GetActiveGuild(*tom), lake);
    EXPECT_EQ(choose(hill), hill);
    EXPECT_EQ(choose(hill), 0); // choosing it again means none
    EXPECT_EQ(choose(hill), hill);
    // Leaving a guild that isn't active has no effect on the one that is.
    EXPECT_EQ(leave(lake), hill);
    LogOut(*tom);
    BondExpulsionReq expulsion;
    expulsion.BondID = hill;
    expulsion.TargetID = tomId;
    // Mira expels Tom while he is offline, so his active guild has to be corrected by the next
    // login.
    Ask(mira, expulsion);
    EXPECT_EQ(comeBack(), 0);
    LogOut(*tom);
    server::JoinGuild(world, lake, tomId); // the leader accepts the application meanwhile
    // Without an active guild, the one joined in his absence takes the place, as it did the first
    // time.
    EXPECT_EQ(comeBack(), lake);
}

TEST_F(CompanyRules, SmallestOpenGuildIsSuggested) {
    constexpr std::int32_t hill = 8;
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &ann = LogIn("ann");
    for (const std::int32_t guild : {lake, hill}) {
        server::GuildMember leader;
        leader.role = BondRoleCategory::BOND_LEADER;
        world.store.Put(server::guildShelf, 0, guild, {});
        server::guilds.Join(world.store, guild, mira.id, leader);
    }
    // Now lake has two members and hill has one, Mira being in both.
    server::guilds.Join(world.store, lake, tom.id, {});
    // The answer states whether the guild is open, whatever the request was. That allows asking
    // for it without changing it.
    const auto change = [&](std::int32_t guild, AutoBondModeChangeType type) {
        AutoBondModeChangeReq request;
        request.BondId = guild;
        request.ChangeType = type;
        return Ask<BondRecruitmentEvent>(mira, request).AutoInviteOn;
    };
    const auto find = [&] {
        const auto found = Ask<AutoBondInviteEvent>(ann, AutoBondApplicationReq()).Params;
        return found.empty() ? 0 : found[0].BondId;
    };
    using enum AutoBondModeChangeType;
    // No guild is suggested before one has been opened.
    EXPECT_EQ(find(), 0);
    for (const std::int32_t guild : {lake, hill}) {
        EXPECT_TRUE(change(guild, AutoInviteOn));
        EXPECT_TRUE(change(guild, ReferenceMode)); // only asks
    }
    // Both are open now, and hill is smaller.
    EXPECT_EQ(find(), hill);
    EXPECT_FALSE(change(hill, AutoInviteOff));
    EXPECT_FALSE(change(hill, ReferenceMode));
    // With hill closed, the larger guild is the only choice.
    EXPECT_EQ(find(), lake);
}

TEST_F(CompanyRules, BothCharactersKeepTheirTitlesAndLooks) {
    Player *mira = &LogIn("mira"), &tom = LogIn("tom");
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.TrophyId = {7, 8}; });
    // The IDs stay valid while the pointer changes with every login.
    const std::int32_t id = mira->id, partner = mira->GetPartnerId();
    const auto wear = [&](std::int32_t character, std::int32_t title) {
        TrophyReq request;
        request.Operation = TrophyOperationCode::SetTrophyId;
        request.TargetCharacterId = character;
        request.TrophyId = title;
        return Ask<TrophyEvent>(*mira, request).Result;
    };
    AvatarReq look;
    look.scenarioId = partner;
    look.humanAvatar = mira->Get(server::statusShelf, partner).avatarLook.humanAvatar;
    look.humanAvatar.hairColor = 1234;
    // Only the partner gets the new hair color, so a mix-up of the two looks would show.
    Ask(*mira, look);
    const auto comeBack = [&] { // returns the titles that Tom sees
        LogOut(*mira);
        // Drops what Tom saw up to the logout. The titles then come from the entrants of the new
        // login.
        Receive<FieldEntrantEvent>(tom);
        mira = &LogIn("mira");
        std::map<std::int32_t, std::int32_t> titles;
        for (const FieldEntrantEvent& entrant : Receive<FieldEntrantEvent>(tom)) {
            titles[entrant.objectId] = entrant.TrophyId;
            // Holds for both characters: the partner must have the color, and Mira must not.
            EXPECT_EQ(entrant.avatarLook.humanAvatar.hairColor == 1234, entrant.objectId == partner);
        }
        return titles;
    };
    using Titles = std::map<std::int32_t, std::int32_t>;
    EXPECT_EQ(wear(id, 7), TrophyResult::Success);
    EXPECT_EQ(wear(partner, 8), TrophyResult::Success);
    // She owns 7 and 8 only. The refusal must not take off the title she is wearing, as the next
    // check shows.
    EXPECT_EQ(wear(id, 9), TrophyResult::NotHaveTrophyId);
    EXPECT_EQ(comeBack(), (Titles{{id, 7}, {partner, 8}}));
    // 0 takes the title off, and the partner keeps the other one.
    EXPECT_EQ(wear(id, 0), TrophyResult::Success);
    EXPECT_EQ(comeBack(), (Titles{{id, 0}, {partner, 8}}));
}

TEST_F(CompanyRules, RecruitmentBoardShowsNewestGuildsFirst) {
    constexpr std::int32_t hill = 8;
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    for (const std::int32_t guild : {lake, hill}) {
        server::GuildMember leader;
        leader.role = BondRoleCategory::BOND_LEADER;
        world.store.Put(server::guildShelf, 0, guild, {});
        server::guilds.Join(world.store, guild, mira.id, leader);
    }
    using enum BondRecruitmentType;
    // The requests are a minute apart: lake, then hill, then a new text for lake. Changing the
    // text doesn't count as a new recruitment, so hill stays in front although lake was edited
    // last.
    for (const auto& [guild, type, message] :
         {std::tuple(lake, NewWanted, "We swim."), {hill, NewWanted, "We climb."}, {lake, ChangeMessage, "We fish."}}) {
        BondRecruitmentReq request;
        request.BondId = guild;
        request.ReqType = type;
        request.Message = message;
        Ask(mira, request);
        seconds += 60;
    }
    const auto recruitments = Ask<BondRecruitmentReferenceEvent>(tom, BondRecruitmentReferenceReq()).Params;
    std::vector<std::string> board; // newest first
    for (const BondRecruitmentParameter& each : recruitments)
        board.push_back(each.Message);
    // Two entries for three requests, as the change has replaced the old text.
    EXPECT_EQ(board, (std::vector<std::string>{"We climb.", "We fish."}));

    BondApplicationReq application;
    application.BondId = lake;
    application.Message = "Me, too!";
    Ask(tom, application);
    BondApplicationReferenceReq list;
    list.BondId = lake;
    // Mira leads the guild and reads there what Tom has written. His name is part of the entry, so
    // she doesn't need to look it up.
    const auto applications = Ask<BondApplicationReferenceEvent>(mira, list).Params;
    ASSERT_EQ(applications.size(), 1u);
    EXPECT_EQ(applications[0].CharacterName, "tom");
    EXPECT_EQ(applications[0].Message, "Me, too!");
}

} // namespace
} // namespace game
