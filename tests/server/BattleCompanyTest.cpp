/*
 * Checks who takes part in a battle: party members nearby, others who touch the same monster,
 * players of another channel, and those who have given up. The helpers put players on a map, find
 * the monster among the events they receive, and try to enter its battle. Receive hands over only
 * what has come since its last call, so the order of these calls decides what a later check finds.
 * Play, Exit and Update carry the battles on in between.
 */
#include "data/master/MasterConsecutiveBattleData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/BattleRulesFixture.h"
#include "server/game/Parties.h"

#include <iterator>

namespace game {
namespace {

// Who fights with whom on a map.
class BattleCompany : public BattleRules {
protected:
    using Player = server::Player;

    static constexpr float pufflingX = -20, pufflingZ = 12; // a single one, on the meadow

    // Logs the player in, and lets them enter the map at this position.
    Player& Put(const char* name, float x, float z, const server::Channel& channel = {},
                std::int32_t map = world::Meadow) {
        // The player must leave the first field before the place and channel change, and enter
        // again only when both are set.
        Player& player = Add(name);
        player.LeaveField();
        server::Place place = player.GetPlace();
        place.mapId = map;
        place.position = engine::Vector3(x, 0, z);
        player.SetPlace(place);
        player.SetChannel(channel);
        // Drops the entrants of the former field, which See could otherwise find.
        Receive<FieldEntrantEvent>(player);
        player.EnterField();
        return player;
    }
    Player& PutBesidePuffling(const char* name, const server::Channel& channel = {}) {
        return Put(name, pufflingX, pufflingZ, channel);
    }
    // Returns the monster that the player has seen here since the last call; its ID is 0 for none.
    FieldEntrantEvent See(const Player& player, float x = pufflingX, float z = pufflingZ) {
        // The last entrant closer than 1 to the point counts, so a monster that came back is
        // reported in its newest state.
        FieldEntrantEvent found;
        for (const FieldEntrantEvent& entrant : Receive<FieldEntrantEvent>(player))
            if (entrant.objectType == ObjectType::FieldEnemy &&
                Length(engine::Vector3(entrant.position) - engine::Vector3(x, 0, z)) < 1)
                found = entrant;
        return found;
    }
    // Returns whether the player is in the monster's battle now.
    bool Touch(Player& player, std::int32_t monster, bool isSolo = false) {
        // A refused try is answered too, but with an event that names no characters. Only a battle
        // that really begins is acknowledged.
        TrySymbolBattleReq request;
        request.fieldEnemyId = monster;
        request.soloMode = isSolo;
        const bool begins = !Ask<EnterBattleEvent>(player, request).characterIds.empty();
        if (begins)
            Ask(player, EnterBattleAckReq());
        return begins;
    }
    bool IsCalled(const Player& player) {
        // This uses up the calls, so asking again needs a new one. Only the last event counts, and
        // without characters it isn't a call.
        const auto calls = Receive<EnterBattleEvent>(player);
        return !calls.empty() && !calls.back().characterIds.empty();
    }
};

TEST_F(BattleCompany, NearbyPartyMembersAreDrawnIn) {
    constexpr std::int32_t party = 1;
    Player& mira = PutBesidePuffling("mira");
    const std::int32_t puffling = See(mira).objectId;
    server::parties.Join(world.store, party, mira.id, {});
    // Only Tom meets all conditions. Lou is too far away, Ada is already in another battle, and
    // Ben isn't in the party.
    const struct {
        const char* name;
        float distance;
        bool isMember, isFighting;
    } others[] = {{"tom", 5, true, false}, {"lou", 26, true, false}, {"ada", 5, true, true}, {"ben", 5, false, false}};
    std::vector<Player*> players;
    for (const auto& [name, distance, isMember, isFighting] : others) {
        players.push_back(&Put(name, pufflingX + distance, pufflingZ));
        if (isMember)
            server::parties.Join(world.store, party, players.back()->id, {});
        if (isFighting)
            Start({.monsters = {world::OldQuartz}}, {players.back()});
        // Ada's own battle has sent her such an event, which IsCalled would take for Mira's call.
        Receive<EnterBattleEvent>(*players.back());
    }
    EXPECT_TRUE(Touch(mira, puffling));
    for (std::size_t i = 0; i < players.size(); ++i)
        EXPECT_EQ(IsCalled(*players[i]), i == 0) << others[i].name;

    Player& tom = *players[0];
    Ask(tom, EnterBattleAckReq());
    Exit(mira); // leaves Tom behind, so she can't involve him again at once
    Exit(tom);
    Update();
    // Mira can fight in both rounds, but Tom is called only in the second one, 31 seconds later.
    // Her exit and the update free the Puffling for the next touch.
    for (const bool isLater : {false, true}) {
        seconds += isLater ? 31 : 0;
        EXPECT_TRUE(Touch(mira, puffling));
        EXPECT_EQ(IsCalled(tom), isLater);
        Exit(mira);
        Update();
    }
}

TEST_F(BattleCompany, ThreeOthersCanJoinABattleOnTheMap) {
    Player& mira = PutBesidePuffling("mira");
    const std::int32_t puffling = See(mira).objectId;
    EXPECT_TRUE(Touch(mira, puffling));
    // Mira and three others make four, so Ben would be the fifth. He is refused only until Ada
    // leaves her place to him.
    Player &tom = PutBesidePuffling("tom"), &lou = PutBesidePuffling("lou"), &ada = PutBesidePuffling("ada"),
           &ben = PutBesidePuffling("ben");
    EXPECT_FALSE(Touch(tom, puffling, true)) << "who wants to fight alone";
    for (Player* const player : {&tom, &lou, &ada})
        EXPECT_TRUE(Touch(*player, puffling));
    EXPECT_FALSE(Touch(ben, puffling));
    Exit(ada);
    EXPECT_TRUE(Touch(ben, puffling));
}

TEST_F(BattleCompany, MonstersAreSharedWithinTheirChannel) {
    const server::Channel other{SoloMode::Multi, 7};
    Player &mira = PutBesidePuffling("mira"), &lou = PutBesidePuffling("lou"), &tom = PutBesidePuffling("tom", other);
    const std::int32_t puffling = See(mira).objectId;
    EXPECT_EQ(See(lou).objectId, puffling);
    const std::int32_t toms = See(tom).objectId;
    EXPECT_NE(toms, puffling);
    EXPECT_FALSE(Touch(tom, puffling));
    // An empty result means that the player has heard nothing, which differs from hearing that the
    // fight is over. The last change counts, and each call uses up the events.
    const auto findFighting = [&](const Player& player) { // whether the Puffling fights, as the player has heard
        std::optional<bool> isFighting;
        for (const EntrantBattleChangedEvent& change : Receive<EntrantBattleChangedEvent>(player))
            if (change.objectType == ObjectType::FieldEnemy && change.objectId == puffling)
                isFighting = change.isBattle;
        return isFighting;
    };
    EXPECT_TRUE(Touch(mira, puffling));
    EXPECT_EQ(findFighting(lou), true);
    EXPECT_EQ(findFighting(tom), std::nullopt);
    // Ada wasn't there when the battle began, so the entrant event itself has to tell her.
    EXPECT_TRUE(See(PutBesidePuffling("ada")).isBattle);
    // An escape leaves the Puffling alive and free for the second battle, in which it is defeated.
    Play(mira, world::Escape, [&] { return FindEnd(mira).has_value(); });
    Exit(mira);
    Update();
    EXPECT_EQ(findFighting(lou), false);
    EXPECT_TRUE(Touch(mira, puffling));
    Play(mira, strong, [&] { return FindEnd(mira).has_value(); });
    Exit(mira);
    Update();
    const auto isGone = [&](const Player& player) {
        return std::ranges::count(Receive<FieldLeavingEvent>(player), puffling, &FieldLeavingEvent::objectId) > 0;
    };
    EXPECT_TRUE(isGone(lou));
    EXPECT_FALSE(isGone(tom));
    // Ben arrives while the Puffling is gone. It returns with its old ID for everyone in this
    // channel, but Tom sees nothing new, as his own one never left.
    Player& ben = PutBesidePuffling("ben");
    EXPECT_EQ(See(ben).objectId, 0);
    Update(26);
    for (const Player* const player : {&lou, &ben})
        EXPECT_EQ(See(*player).objectId, puffling);
    EXPECT_EQ(See(tom).objectId, 0);
}

TEST_F(BattleCompany, LonelyPlayersDoNotWaitForOthers) {
    constexpr float x = -15, z = -9; // the Quartz
    // Tom's channel is for a single player, so his battle begins at once. Mira's touch only starts
    // the search for others.
    Player &mira = Put("mira", x, z, {}, world::Cave), &tom = Put("tom", x, z, {SoloMode::Solo, 4711}, world::Cave);
    const FieldEntrantEvent quartz = See(mira, x, z);
    EXPECT_EQ(quartz.Level, 14);
    EXPECT_FALSE(Touch(mira, quartz.objectId));
    EXPECT_EQ(Receive<MatchingStartEvent>(mira).size(), 1u);
    EXPECT_TRUE(Touch(tom, See(tom, x, z).objectId));
    EXPECT_TRUE(Receive<MatchingStartEvent>(tom).empty());
}

TEST_F(BattleCompany, SeriesContinuesWithTheNumberOfUsedSkills) {
    AddSkill(world::Encourage, ShowSkillCategory::Buff, SelectType::FriendMy, 0);
    ConsecutiveBattleData& series = world.tables.masterConsecutiveBattleData->records.emplace_back();
    series.id = 1;
    series.enemyPartys = {{world::FirstRound}, {world::SecondRound}, {world::ThirdRound}};
    Player& mira = Add("mira", 1000, {strong, world::Encourage});
    TryQuestBattleReq request;
    request.enemyPartyId = world::FirstRound;
    EXPECT_EQ(Ask<EnterBattleEvent>(mira, request).UsedSkillNum, 0);
    Ask(mira, EnterBattleAckReq());
    Select(mira, world::Encourage);
    Update();
    Select(mira, strong);
    Update();
    Play(mira, strong, [&] { return FindEnd(mira).has_value(); });
    EXPECT_EQ(FindEnd(mira), Reason::NextWave);
    Exit(mira);
    // The request names no enemy party, so the server must know from the first battle which round
    // is next. The number of used skills must be carried over too, instead of starting at 0 again.
    const EnterBattleEvent next = Ask<EnterBattleEvent>(mira, TryNextBattleReq());
    EXPECT_EQ(next.enemyPartyId, world::SecondRound);
    EXPECT_GT(next.UsedSkillNum, 0); // it cycles from 1 to 3, so each miss changes it
}

// Mira gives up, but stays until Tom has won.
TEST_F(BattleCompany, VictoryIsNotCountedForThoseWhoGaveUp) {
    AddSkill(world::StoneFist, ShowSkillCategory::PhysicalAttack, SelectType::EnemyOverall, 100);
    AchieveData& victories = world.tables.masterAchieveData->records.emplace_back();
    victories.id = 1;
    victories.ReferParam = AchievementCategory::BATTLE_TOTAL;
    // One victory can't complete this, so the state simply shows how many were counted.
    victories.ConditionCount = 10;
    Player &mira = Add("mira", 1), &tom = Add("tom", 1'000'000);
    Start({.monsters = {world::OldQuartz}}, {&mira, &tom});
    Play(mira, wait, [&] { return !Receive<ResurrectionChoicesEvent>(mira).empty(); });
    // Mira declines the revival before Tom wins, and leaves only afterwards. Being present at the
    // end must not be enough for the count.
    ResurrectionChoicesReplyReq request;
    request.Reply = ResurrectionChoicesReply::NoReviveHere;
    Ask(mira, request);
    Play(tom, strong, [&] { return FindEnd(tom).has_value(); });
    for (Player* const player : {&mira, &tom}) {
        Exit(*player);
        const AchievementMidListEvent list = Ask<AchievementMidListEvent>(*player, AchievementMidListReq());
        std::int32_t count = 0;
        for (const AchievementParameter& achievement : list.Achievement)
            count += achievement.CurrentState;
        EXPECT_EQ(count, player == &tom ? 1 : 0);
    }
}

} // namespace
} // namespace game
