/*
 * Checks who hears a chat line and under which name, whom a player meets on a channel, what notice
 * boards accept, who may rename or dress a character, and which actions advance missions. The
 * tests log players in through the fixture, send requests as a client would with Ask, and look at
 * the answer or at the events that Receive hands out for another player. Receiving takes the
 * events away, so a test drains old ones before a step whose effect it wants to observe. Table
 * rows are added before the requests that depend on them.
 */
#include "core/const/ChatTypes.h"
#include "data/master/guild/MasterBondLevelupData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/social/MasterNoticeBoardData.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/activity/RideMessages.h"
#include "net/message/bond/BondContributionMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Guilds.h"
#include "world/tables/Ids.h"

#include <tuple>

namespace game {
namespace {

// What players say, write and are called, and who can see it.
class ChatRules : public ServiceFixture {
protected:
    using Player = server::Player;

    // Returns the author's ID and name of each line since the last call.
    std::vector<std::tuple<std::int32_t, std::string, ChatType>> Hear(const Player& player) {
        // The message text is left out, so a test can compare speaker, name and type of a line in
        // one expression.
        std::vector<std::tuple<std::int32_t, std::string, ChatType>> lines;
        for (const ChatEvent& line : Receive<ChatEvent>(player))
            lines.emplace_back(line.characterId, line.name, line.chatType);
        return lines;
    }
    NoticeBoardPostEvent::ResultEnum Post(Player& player, std::int32_t board, const std::string& text) {
        NoticeBoardPostReq request;
        request.NoticeBoardID = board;
        request.Text = text;
        return Ask<NoticeBoardPostEvent>(player, request).Result;
    }
    std::vector<NoticeBoardTextParameter> Read(Player& player, std::int32_t board) {
        NoticeBoardGetLogReq request;
        request.NoticeBoardID = board;
        return Ask<NoticeBoardGetLogEvent>(player, request).Texts;
    }
    // The character's ID travels in scenarioId, so the same request can name a player, a partner
    // or somebody else's character. The server has to decide which of these it accepts.
    ScenarioInputResponseCode Rename(Player& player, std::int32_t characterId, const std::string& name) {
        ScenarioInputReq request;
        request.scenarioId = characterId;
        request.inputString = name;
        return Ask<ScenarioInputEvent>(player, request).result;
    }
};

TEST_F(ChatRules, LinesKeepTheirTypeAndTheSpeakersName) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou");
    // Lou goes to another map, out of reach of Say, Shout and Yell. Only Tell can find her there,
    // which is what the loop below relies on.
    server::Place far = lou.GetPlace();
    far.mapId = world::Cave;
    lou.SetPlace(far);
    lou.EnterField();
    ChangeStatus(mira, mira.GetPartnerId(), [](PlayerStatusPacket& status) { status.name = "Fenn"; });
    ChatReq line;
    line.message = "Hey!";
    using enum ChatType;
    for (const bool partnerLeads : {false, true})
        for (const ChatType type : {Say, Shout, Yell, Tell}) {
            // With the partner in front, both the ID and the name of the speaker have to be the
            // partner's, so the expected name changes from "mira" to "Fenn".
            mira.partnerLeads = partnerLeads;
            line.chatType = type;
            // Tell needs the listener's ID. The other types address everybody nearby and send 0.
            line.characterId = type == Tell ? lou.id : 0;
            Ask(mira, line);
            // The roles swap for Tell: Lou hears it on her distant map, and Tom, who stands next
            // to Mira, must not. Hearing both players in each round also leaves nothing behind for
            // the next one.
            Player &hearer = type == Tell ? lou : tom, &other = type == Tell ? tom : lou;
            const auto heard = Hear(hearer);
            // Stops here if the line is missing, because the next check reads the first element.
            ASSERT_EQ(heard.size(), 1u) << static_cast<int>(type);
            EXPECT_EQ(heard[0], std::tuple(mira.GetLeaderId(), partnerLeads ? "Fenn" : "mira", type));
            EXPECT_TRUE(Hear(other).empty()) << static_cast<int>(type);
        }
    line.chatType = Say;
    line.characterId = tom.GetPartnerId(); // others see Tom's partner in front
    Ask(mira, line);
    EXPECT_EQ(Hear(tom).size(), 1u);
}

TEST_F(ChatRules, PlayersMeetOnlyOnTheirChannel) {
    constexpr std::int32_t lake = 7, hill = 8;
    std::map<std::string, Player*> players;
    for (const char* const name : {"mira", "tom", "lou", "ann"})
        players[name] = &LogIn(name);
    for (const auto& [name, guild] : {std::pair("mira", lake), {"tom", lake}, {"lou", hill}, {"ann", hill}}) {
        world.store.Put(server::guildShelf, 0, guild, {});
        server::guilds.Join(world.store, guild, players[name]->id, {});
        server::SetActiveGuild(*players[name], guild);
    }
    const auto setMode = [](SoloMode mode) {
        SoloModeReq request;
        request.soloMode = mode;
        return request;
    };
    // All players send the request before the first one enters the field again, so nobody is
    // placed while another still has the old mode. The map keeps the names sorted, which fixes the
    // order of the pairs: ann, lou, mira, tom.
    const auto meets = [&](auto request) { // returns whom each player meets after the request
        for (const auto& [name, player] : players)
            Ask(*player, request);
        std::string meetings;
        for (const auto& [name, player] : players)
            player->EnterField();
        for (const auto& [name, player] : players)
            for (const Player* const other : player->GetOthers())
                meetings +=
                    name.substr(0, 1) + world.store.Get(server::statusShelf, other->id, other->id).name[0] + " ";
        return meetings;
    };
    EXPECT_EQ(meets(setMode(SoloMode::Solo)), "");
    // Each pair is the first letter of a player and of someone that player meets. Ann and Lou
    // share the guild hill, Mira and Tom the guild lake, and each meeting shows up from both
    // sides.
    EXPECT_EQ(meets(setMode(SoloMode::Bond)), "al la mt tm ");
    EXPECT_EQ(meets(ChannelCreateReq()), ""); // each has opened another one
    // Four players meet three others each, and a pair takes three characters with its space, which
    // makes 36. Comparing the length keeps the check independent of the order in which GetOthers
    // lists them.
    EXPECT_EQ(meets(setMode(SoloMode::Multi)).size(), 4u * 3 * 3);
}

TEST_F(ChatRules, BoardsHoldOneNoticeOfEachPlayer) {
    using enum NoticeBoardPostEvent::ResultEnum;
    constexpr std::int32_t meadow = 2, pier = 3, rules = 4;
    for (const std::int32_t id : {meadow, pier, rules}) {
        NoticeBoardData& board = world.tables.masterNoticeBoardData->records.emplace_back();
        board.id = id;
        // Players can write on the meadow and the pier, but not on the board with the rules.
        board.IsWrite = id != rules;
    }
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    EXPECT_EQ(Post(mira, rules, "No rules!"), Failed);
    EXPECT_EQ(Post(mira, meadow, "Lost: a bell"), Success);
    // The limit is one notice per board, not per player: the same board refuses a second one,
    // while the pier still accepts Mira's.
    EXPECT_EQ(Post(mira, meadow, "Lost: two bells"), FailedPosted);
    EXPECT_EQ(Post(mira, pier, "Lost: a boat"), Success);
    // A later time makes the order of the two notices definite.
    seconds += 1;
    EXPECT_EQ(Post(tom, meadow, "Found: a bell"), Success);
    const auto notices = Read(mira, meadow);
    ASSERT_EQ(notices.size(), 2u);
    EXPECT_EQ(notices[0].Text, "Found: a bell"); // the newest comes first
    EXPECT_FALSE(notices[0].WrittenByMe);
    EXPECT_TRUE(notices[1].WrittenByMe);

    // A player can't post twice on a board, so each notice needs a new guest. With those of Mira
    // and Tom, 2 + 49 = 51 notices have been posted, one more than the board keeps. Mira's was the
    // oldest and drops out, which leaves Tom's at the end.
    for (int i = 0; i < 49; ++i) {
        seconds += 1;
        EXPECT_EQ(Post(LogIn("guest" + std::to_string(i)), meadow, "Hello!"), Success);
    }
    EXPECT_EQ(Read(mira, meadow).size(), 50u);
    EXPECT_EQ(Read(mira, meadow).back().Text, "Found: a bell");
}

TEST_F(ChatRules, PlayersNameAndDressOnlyTheirOwnCharacters) {
    using enum ScenarioInputResponseCode;
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    const auto getName = [](const Player& player, std::int32_t id) { return player.Get(server::statusShelf, id).name; };
    EXPECT_EQ(Rename(mira, tom.id, "Frog"), Failed);
    EXPECT_EQ(Rename(mira, mira.id, "tom"), Failed);
    EXPECT_EQ(Rename(mira, mira.GetPartnerId(), "tom"), Success); // only players need a unique name
    // Discards what Tom has seen so far, so that the events read below follow from Mira's new
    // name.
    Receive<FieldEntrantEvent>(tom);
    EXPECT_EQ(Rename(mira, mira.id, "Miranda"), Success);
    // The refused attempt to call him "Frog" must have left his name alone.
    EXPECT_EQ(getName(tom, tom.id), "tom");
    bool isSeen = false;
    for (const FieldEntrantEvent& entrant : Receive<FieldEntrantEvent>(tom))
        isSeen |= entrant.name == "Miranda";
    EXPECT_TRUE(isSeen);
    // A new name is taken as soon as it is given, and the old one becomes free at the same moment.
    EXPECT_EQ(Rename(tom, tom.id, "Miranda"), Failed);
    EXPECT_EQ(Rename(tom, tom.id, "mira"), Success); // her former name

    AvatarReq look;
    look.scenarioId = tom.id;
    // The request starts from Tom's present look and changes just the hair color, so this one
    // value tells whether the server has applied it.
    look.humanAvatar = tom.Get(server::statusShelf, tom.id).avatarLook.humanAvatar;
    look.humanAvatar.hairColor = 1234;
    EXPECT_EQ(Ask<ScenarioInputEvent>(mira, look).result, Failed);
    EXPECT_NE(tom.Get(server::statusShelf, tom.id).avatarLook.humanAvatar.hairColor, 1234);
    look.scenarioId = mira.id;
    EXPECT_EQ(Ask<ScenarioInputEvent>(mira, look).result, Success);
    isSeen = false;
    // A changed look reaches other players as a new entrant event, like a changed name. The ID is
    // compared as well, because the event has to be about Mira herself and not her partner.
    for (const FieldEntrantEvent& entrant : Receive<FieldEntrantEvent>(tom))
        isSeen |= entrant.objectId == mira.id && entrant.avatarLook.humanAvatar.hairColor == 1234;
    EXPECT_TRUE(isSeen);

    // Mira owns the title, so the first refusal below can only be about the character she wants to
    // give it to.
    ChangeWallet(mira, [](TradePacketParameter& wallet) { wallet.TrophyId = {7}; });
    TrophyReq title;
    title.Operation = TrophyOperationCode::SetTrophyId;
    title.TrophyId = 7;
    title.TargetCharacterId = tom.id;
    EXPECT_EQ(Ask<TrophyEvent>(mira, title).Result, TrophyResult::NotFoundPlayer);
    title.TargetCharacterId = mira.id;
    EXPECT_EQ(Ask<TrophyEvent>(mira, title).Result, TrophyResult::Success);
    const auto news = Receive<TrophyEvent>(tom);
    // Two requests were sent, but Tom hears of one: the refused one is not announced.
    ASSERT_EQ(news.size(), 1u);
    EXPECT_EQ(std::pair(news[0].CharacterId, news[0].TrophyId), std::pair(mira.id, 7));
}

TEST_F(ChatRules, ChatLikesAndContributionsCountForMissions) {
    using enum MissionAchievementMissionCategory;
    constexpr MissionAchievementMissionCategory kinds[] = {Chat, LikeCount, BondContribution};
    // One number links a mission, its reward and the request for it: Chat gets 1, LikeCount 2 and
    // BondContribution 3. It is raised in the last statement, after both rows have used it.
    for (std::int32_t id = 1; const MissionAchievementMissionCategory kind : kinds) {
        MissionAchievementData& mission = world.tables.masterMissionAchievementData->records.emplace_back();
        mission.id = mission.questRewardId = id;
        mission.flags = static_cast<int>(MissionAchievementFlag::Weekly);
        mission.missionCategory = kind;
        // Two actions complete a mission, so the reward has to be refused after the first and
        // granted after the second.
        mission.targetCount = 2;
        world.tables.masterQuestRewardData->records.emplace_back().id = id++;
    }
    world.tables.masterBondLevelupData->records = {{{1}, 1000}};
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    world.store.Put(server::guildShelf, 0, 7, {});
    server::guilds.Join(world.store, 7, mira.id, {});
    server::SetActiveGuild(mira, 7);
    // Enough for exactly two contributions of 5.
    ChangeWallet(mira, [](TradePacketParameter& wallet) { wallet.gold = 10; });
    ChatReq line;
    line.message = "Hey!";
    LikeReq like;
    like.DestinationObjectId = tom.id;
    BondContributionReq contribution;
    contribution.zell = 5;
    const std::function<void()> actions[] = {[&] { Ask(mira, line); }, [&] { Ask(mira, like); },
                                             [&] { Ask(mira, contribution); }};
    // The actions stand in the order of the kinds above, so counting from 1 again asks for the
    // matching reward. The first refusal of each kind also shows that the actions before it
    // haven't counted for this mission.
    for (std::int32_t id = 1; const auto& act : actions) {
        InventoryUpdateReq reward;
        reward.tradeType = TradeType::QuestReward;
        reward.tradeId = id++;
        act();
        EXPECT_NE(Ask<InventoryUpdateEvent>(mira, reward).responseCode, InventoryUpdateResponseCode::Success) << id;
        act();
        EXPECT_EQ(Ask<InventoryUpdateEvent>(mira, reward).responseCode, InventoryUpdateResponseCode::Success) << id;
    }
}

} // namespace
} // namespace game
