/*
 * Checks what the end of a battle brings: the message for each player, gold, experience, drops,
 * and the progress of quests, missions and achievements. Tests that need special rules first add
 * records to the master tables. Then players start a battle, and Play, Select and Pass run it
 * until the awaited event arrives. Receive hands over each event once, so a condition that waits
 * for one also stores it if it is needed later.
 */
#include "data/master/MasterAbilityEffect.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/battle/RaidMessages.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/TradeMessages.h"
#include "server/BattleRulesFixture.h"
#include "server/game/Progress.h"

#include <array>

namespace game {
namespace {

// What a battle's end means for each of its players.
class BattleResults : public BattleRules {
protected:
    using Show = ShowSkillCategory;

    static std::int32_t GetGold(const server::Player& player) { return player.Get(server::walletShelf).gold; }
    // Plays until the player gets an end, and returns the first one. If Play stops without any,
    // the result is a default event, so the test fails on its values and not by reading an empty
    // list.
    ActionFinishedEvent Win(server::Player& player, std::int32_t skill = strong) {
        std::vector<ActionFinishedEvent> ends;
        Play(player, skill, [&] {
            ends = Receive<ActionFinishedEvent>(player);
            return !ends.empty();
        });
        return ends.empty() ? ActionFinishedEvent() : ends[0];
    }
};

TEST_F(BattleResults, DuelEndsWithTheFirstDefeatAndChangesNothing) {
    AchieveData& victories = world.tables.masterAchieveData->records.emplace_back();
    victories.id = 1;
    victories.ReferParam = AchievementCategory::BATTLE_TOTAL;
    victories.ConditionCount = 10;
    server::Player &mira = Add("mira"), &tom = Add("tom");
    const server::Place before = tom.GetPlace();
    Start({.monsters = {}, .regulation = static_cast<int>(BattleRegulationFlag::PvPBattle)}, {&mira, &tom});
    std::map<std::int32_t, std::int32_t> opponents; // their places in the battle, by ID
    for (const BattleEntrantEvent& entrant : Receive<BattleEntrantEvent>(tom))
        if (entrant.objectType == ObjectType::BattleEnemy)
            opponents[entrant.objectId] = entrant.enemyIndex;
    EXPECT_EQ(opponents, (std::map<std::int32_t, std::int32_t>{{mira.id, 0}, {mira.GetPartnerId(), 1}}));
    // Waits for a single death. The end must have come by then, although one of Tom's two
    // characters is still alive.
    Play(mira, strong, [&] { return !ReceiveEffects(mira, {Type::Death}).empty(); });
    const auto won = Receive<ActionFinishedEvent>(mira), lost = Receive<ActionFinishedEvent>(tom);
    ASSERT_EQ(won.size(), 1u) << "Tom's partner can't continue alone.";
    EXPECT_EQ(won[0].Message, Reason::Win);
    EXPECT_FALSE(won[0].ShowResult);
    EXPECT_EQ(lost.at(0).Message, Reason::Lose);
    Exit(mira);
    Exit(tom);
    EXPECT_EQ(tom.GetPlace().mapId, before.mapId);
    Ask(mira, AchievementMidListReq());
    const AchievementMidListEvent list = Receive<AchievementMidListEvent>(mira).at(0);
    for (const AchievementParameter& achievement : list.Achievement)
        EXPECT_EQ(achievement.CurrentState, 0);
}

TEST_F(BattleResults, DefeatIsFinalWhereRevivalIsForbidden) {
    AddSkill(world::StoneFist, Show::PhysicalAttack, SelectType::EnemyOverall, 100);
    server::Player &mira = Add("mira", 1), &tom = Add("tom", 1'000'000);
    // This is more than a revival costs in the next test, so missing gems can't be the reason for
    // the refusal.
    ChangeWallet(mira, [](TradePacketParameter& wallet) { wallet.gem = 100; });
    Start({.monsters = {world::OldQuartz}, .regulation = static_cast<int>(BattleRegulationFlag::ReviveDisabled)},
          {&mira, &tom});
    std::vector<ResurrectionChoicesEvent> prompts;
    // The condition uses up the events, so the assignment keeps them for the checks after Play.
    Play(mira, wait, [&] { return !(prompts = Receive<ResurrectionChoicesEvent>(mira)).empty(); });
    // The prompt offers no revival. A client could ask for one nevertheless, so the request must
    // fail as well and take no gems.
    EXPECT_EQ(prompts.at(0).Choice, ResurrectionChoicesEvent::ChoiceMode::Stay);
    ResurrectionChoicesReplyReq request;
    request.Reply = ResurrectionChoicesReply::ReviveHereUseGem;
    EXPECT_EQ(Ask<ResurrectionChoicesReplyEvent>(mira, request).Result,
              ResurrectionChoicesReplyEvent::ResultEnum::FailureUnknown);
    EXPECT_EQ(mira.Get(server::walletShelf).gem, 100);
}

TEST_F(BattleResults, DefeatedPlayersHaveHalfAMinuteToDecide) {
    using Mode = ResurrectionChoicesEvent::ChoiceMode;
    AddSkill(world::StoneFist, Show::PhysicalAttack, SelectType::EnemyOverall, 100);
    server::Player &mira = Add("mira", 1), &tom = Add("tom", 1'000'000);
    Start({.monsters = {world::OldQuartz}}, {&mira, &tom});
    std::vector<ResurrectionChoicesEvent> prompts;
    Play(mira, wait, [&] { return !(prompts = Receive<ResurrectionChoicesEvent>(mira)).empty(); });
    EXPECT_EQ(prompts.at(0).Choice, Mode::DialogReviveOrNot);
    EXPECT_EQ(prompts[0].RemainingTimeSec, 30);
    EXPECT_EQ(prompts[0].needGem, 5);
    // The prompt shows 30 seconds, but the server waits longer. Nothing has ended after 31
    // seconds, and after 51 Mira has lost.
    Pass(31);
    EXPECT_EQ(FindEnd(mira), std::nullopt);
    Pass(20);
    EXPECT_EQ(FindEnd(mira), Reason::Lose);
    EXPECT_EQ(FindEnd(tom), std::nullopt);
    prompts = Receive<ResurrectionChoicesEvent>(mira); // closes the prompt
    ASSERT_EQ(prompts.size(), 1u);
    EXPECT_EQ(prompts[0].Choice, Mode::Stay);
}

// Mira defeats one monster and Tom the other one. Ada only watches.
TEST_F(BattleResults, AllFightersAreRewardedForAllMonsters) {
    using Category = MissionAchievementMissionCategory;
    const std::pair<Category, std::int32_t> missions[] = {{Category::KillByEnemyId, world::Puffling},
                                                          {Category::KillByEnemyId, world::Dewdrop},
                                                          {Category::BattleCount, 0}};
    std::int32_t lastId = 0;
    for (const auto& [category, option] : missions) {
        MissionAchievementData& mission = world.tables.masterMissionAchievementData->records.emplace_back();
        // The mission and its reward share an ID, so the loop at the end can collect the rewards
        // by the numbers 1 to 3.
        mission.id = mission.questRewardId = ++lastId;
        mission.optionValue = option;
        mission.flags = static_cast<int>(MissionAchievementFlag::Weekly);
        mission.missionCategory = category;
        mission.targetCount = 1;
        world.tables.masterQuestRewardData->records.emplace_back().id = lastId;
    }
    server::Player &mira = Add("mira"), &tom = Add("tom"), &ada = Add("ada");
    // The clock doesn't start at 0 here. A duration measured from there would be about 1021
    // instead of 21.
    seconds = 1000;
    Start({.monsters = {world::Puffling, world::Dewdrop}}, {&mira, &tom, &ada});
    const std::array gold{GetGold(mira), GetGold(tom), GetGold(ada)};
    Select(mira, wait); // lets the battle begin
    Pass(20);
    Play(mira, strong, [&] { return !ReceiveEffects(mira, {Type::Death}).empty(); });
    Win(tom);
    ActionFinishedEvent end = Receive<ActionFinishedEvent>(mira).at(0);
    EXPECT_EQ(end.Message, Reason::Win);
    EXPECT_TRUE(end.ShowResult);
    EXPECT_NEAR(end.BattleElapsedTime.value_or(IntegerParameter()).Value, 21, 2);
    EXPECT_EQ(end.enemyIds.size(), 2u);
    end = Receive<ActionFinishedEvent>(ada).at(0);
    EXPECT_EQ(end.Message, Reason::WatchFinish);
    EXPECT_FALSE(end.ShowResult);
    // The monsters are worth 6 and 8 gold. Mira and Tom get 14 each, not just the gold of the one
    // they defeated, and Ada gets none.
    EXPECT_EQ((std::array{GetGold(mira), GetGold(tom), GetGold(ada)}),
              (std::array{gold[0] + 6 + 8, gold[1] + 6 + 8, gold[2]}));
    for (server::Player* const player : {&mira, &tom})
        for (std::int32_t id = 1; id <= lastId; ++id) {
            // Success shows that the mission is completed for this player, even if the other one
            // has defeated the monster it asks for.
            InventoryUpdateReq request;
            request.tradeType = TradeType::QuestReward;
            request.tradeId = id;
            EXPECT_EQ(Ask<InventoryUpdateEvent>(*player, request).responseCode, InventoryUpdateResponseCode::Success)
                << id;
        }
}

TEST_F(BattleResults, BonusesOfBothCharactersAddUp) {
    using Parameter = AbilityEffectParameter;
    // The sums are 20 + 30 = 50 percent more experience and 50 + 100 = 150 percent more gold.
    const struct {
        std::int32_t ability;
        Parameter parameter;
        std::int32_t percent;
    } effects[] = {{1, Parameter::BattleExp, 20},
                   {1, Parameter::BattleMoney, 50},
                   {2, Parameter::BattleExp, 30},
                   {2, Parameter::BattleMoney, 100}};
    for (const auto& [ability, parameter, percent] : effects) {
        AbilityEffectData& effect = world.tables.masterAbilityEffectData->records.emplace_back();
        effect.id = ability;
        effect.targetExp = CharacterBuffTargetExpression::CharacterOrigin;
        effect.targetTerm = CharacterBuffTargetTerm::MulA;
        effect.targetParam = parameter;
        effect.add2 = percent;
    }
    // Finds the items by position, which needs records that are numbered from 1 without gaps.
    world.tables.masterItemData->records[armor - 1].abilityId = 1;
    world.tables.masterItemData->records[bell - 1].abilityId = 2;
    server::Player& mira = Add("mira");
    AddItem(mira, armor, 4711, 1);
    AddItem(mira, bell, 4712, 1);
    // Mira wears one item and her partner the other, so each ability comes from a different
    // character.
    for (const auto& [id, item] : {std::pair{mira.id, 4711}, {mira.GetPartnerId(), 4712}})
        ChangeStatus(mira, id, [&](PlayerStatusPacket& status) { status.equipItemUniqueIds.at(3) = item; });
    const std::int32_t gold = GetGold(mira);
    Start({.monsters = {world::Puffling}}, {&mira});
    const ActionFinishedEvent end = Win(mira);
    // This gives 18 experience and 15 gold. If the bonuses were multiplied, the gold would be 6 *
    // 1.5 * 2 = 18, so it reveals the difference. The experience wouldn't, as 12 * 1.2 * 1.3 =
    // 18.72 is also cut to 18.
    EXPECT_EQ(end.baseExp, 12 * 150 / 100);
    EXPECT_EQ(end.gold, 6 * 250 / 100);
    EXPECT_EQ(GetGold(mira), gold + end.gold);
}

// Of 100 monsters, each leaves two kinds of items, and 60 leave a third one.
TEST_F(BattleResults, DropsFollowTheirRates) {
    std::vector<ItemData>& items = world.tables.masterItemData->records;
    std::ranges::find(items, world::EtherShard, &ItemData::id)->flags = 0; // each needs a slot of its own
    items.emplace_back().id = world::StarSand;
    items.back().flags = static_cast<int>(ItemFlag::StackEnabled);
    // The new record was added at the end, whatever its ID, so the order has to be restored.
    std::ranges::sort(items, {}, &ItemData::id);
    // The skill now strikes all enemies, so the 100 monsters needn't be defeated one by one.
    std::ranges::find(world.tables.masterCardData->records, strong, &SkillData::id)->selectType =
        SelectType::EnemyOverall;
    server::Player& mira = Add("mira");
    Start({.monsters = std::vector<std::int32_t>(100, world::OldQuartz)}, {&mira});
    TradeReq request;
    request.tradeType = TradeType::DropChest;
    request.tradeId = Win(mira).dropChestId;
    // Keeps each stack's size by item, so one stack of 100 can be told from 100 single pieces.
    std::map<std::int32_t, std::vector<std::int32_t>> stacks;
    const auto contents = Ask<TradeEvent>(mira, request).tradeGet.value_or(TradePacketParameter());
    for (const ItemDataPacketParameter& item : contents.itemDatas)
        stacks[item.itemId].push_back(item.itemStack);
    // This comes first, because operator[] below would silently add an empty list for a missing
    // item.
    ASSERT_EQ(stacks.size(), 3u);
    EXPECT_EQ(stacks[world::BlueCrystal], std::vector{100});
    EXPECT_EQ(stacks[world::EtherShard], std::vector(100, 1));
    ASSERT_EQ(stacks[world::StarSand].size(), 1u);
    // With 100 tries at 60 percent, one deviation is sqrt(100 * 0.6 * 0.4), or about 4.9.
    EXPECT_NEAR(stacks[world::StarSand][0], 60, 25); // five standard deviations

    // The chest's contents follow the player to the next map. The reward box shows where they are from.
    const std::int32_t map = mira.GetPlace().mapId;
    Exit(mira);
    server::Place next = mira.GetPlace();
    next.mapId = map + 1;
    mira.SetPlace(next);
    mira.EnterField();
    const auto box = mira.GetAll(server::Shelf<TemporaryRewardBoxContentParameter>{"reward box"});
    ASSERT_FALSE(box.empty());
    EXPECT_EQ(box.begin()->second.TypeValues, (std::vector<std::int32_t>{map, world::OldQuartz}));
}

// The client counts all monsters of the result for its quests, whoever has defeated them.
TEST_F(BattleResults, QuestsAlsoCountMonstersDefeatedBeforeTheHelperCame) {
    constexpr std::int32_t quest = 1;
    world.tables.masterQuestData->records.emplace_back().id = quest;
    // The second step has no condition. It is there so that completing the first one shows as step
    // 1.
    for (const std::int32_t sequence : {0, 1}) {
        QuestProgressData& step = world.tables.masterQuestProgressData->records.emplace_back();
        step.id = quest;
        step.sequence = sequence;
        if (sequence == 0)
            step.subCountDatas = {{QuestProgressSubCountTarget::KillCount, world::Puffling, 2}};
    }
    server::Player &mira = Add("mira"), &tom = Add("tom");
    QuestOperationReq accept;
    accept.QuestId = quest;
    accept.OpCode = QuestOperation::Receive;
    Ask(tom, accept);
    server::Battle& battle = Start({.monsters = {world::Puffling, world::Puffling}}, {&mira});
    Play(mira, strong, [&] { return !ReceiveEffects(mira, {Type::Death}).empty(); });
    battle.Join(tom);
    Ask(tom, EnterBattleAckReq());
    // Tom was present for only one of the defeats. The result still lists both Pufflings, which
    // are the two that his quest asks for.
    EXPECT_EQ(Win(tom).enemyIds.size(), 2u);
    EXPECT_EQ(tom.Get(server::questRunShelf, quest).step, 1);
}

TEST_F(BattleResults, LatecomersSeeTheSameTimeLimit) {
    server::Player &mira = Add("mira"), &tom = Add("tom");
    server::Battle& battle = Start({.monsters = {world::OldQuartz},
                                    .regulation = static_cast<int>(BattleRegulationFlag::RaidBattle),
                                    .seconds = 600},
                                   {&mira});
    // Of the 600 seconds, 100 pass before Tom joins, so both must see a limit that is 500 seconds
    // away. If it were counted from his entry, he would see 600.
    Select(mira, wait);
    Pass(100);
    battle.Join(tom);
    Ask(tom, EnterBattleAckReq());
    for (const server::Player* const player : {&mira, &tom}) {
        // The last event counts, since Mira's earlier ones can't include Tom. Her number of
        // players must also rise to 2.
        const RaidInformationEvent raid = Receive<RaidInformationEvent>(*player).back();
        // LimitedAt is a point in time, so the present time is subtracted before the ticks are
        // turned into seconds.
        EXPECT_NEAR(static_cast<double>(raid.LimitedAt.ticksOfUniversalTime - world.GetTime().ticks) /
                        static_cast<double>(DateTime::TicksPerSecond),
                    500, 1);
        EXPECT_EQ(raid.JoinCount, 2);
        EXPECT_EQ(raid.HP, 1400);
    }
}

} // namespace
} // namespace game
