/*
 * Checks the rules of battles from outside: the tests send a client's requests, let time pass, and
 * compare the events that come back and the stored status, bag and wallet with numbers worked out
 * by hand. Each test adds the table rows it needs to those of the fixture. Where monsters have to
 * hit back, it adds StoneFist or CrystalRain first. A player who should just let time pass uses
 * the skill called wait. As hits and damage depend on chance, some tests repeat a duel or allow a
 * margin.
 */
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobStatusData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/skill/MasterChainData.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/RaidMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartnerMessages.h"
#include "server/BattleRulesFixture.h"

#include <map>
#include <optional>
#include <set>
#include <utility>

namespace game {
namespace {

// Equipment raises the maximum in battles, but not in the stored status.
TEST_F(BattleRules, CharactersKeepTheirPercentageOfHitPointsAfterwards) {
    AddSkill(world::StoneFist, ShowSkillCategory::PhysicalAttack, SelectType::EnemySingle, 100);
    // The armour adds 100,000 to Mira's stored maximum of 100,000, so each stored hit point counts
    // as two in battle.
    world.tables.masterItemData->records[armor - 1].status.maxHitPoint = 100'000;
    server::Player& mira = Add("mira", 100'000);
    const std::int32_t partner = mira.GetPartnerId();
    AddItem(mira, armor, 4711, 1);
    const struct {
        const char* name;
        bool isDuel, isPartnerDefeated;
        std::int32_t skill; // ends the battle; 0: the player loses the connection
    } cases[] = {{"a victory", false, false, strong},
                 {"a victory without the partner", false, true, strong},
                 {"an escape", false, false, world::Escape},
                 {"a lost connection", false, false, 0},
                 {"a duel", true, false, strong}};
    for (const auto& [name, isDuel, isPartnerDefeated, skill] : cases) {
        const std::int32_t own = 30'000, partners = isPartnerDefeated ? 1 : 50'000;
        ChangeStatus(mira, mira.id, [&](PlayerStatusPacket& status) {
            status.equipItemUniqueIds.at(3) = 4711;
            status.hitPoint = own;
        });
        ChangeStatus(mira, partner, [&](PlayerStatusPacket& status) { status.hitPoint = partners; });
        server::Player* const tom = isDuel ? &Add("tom") : nullptr;
        if (isDuel)
            Start({.monsters = {}, .regulation = static_cast<int>(BattleRegulationFlag::PvPBattle)}, {&mira, tom});
        else
            Start({.monsters = {world::OldQuartz}}, {&mira});
        std::map<std::int32_t, std::int32_t> left; // the hit points that the client shows
        for (const BattleEntrantEvent& entrant : Receive<BattleEntrantEvent>(mira))
            left[entrant.objectId] = entrant.hitPoint;
        // Mira's 30,000 of 100,000 are 30 percent, which makes 60,000 of 200,000. The partner
        // wears no armour and enters with the stored number. In a duel both start at their full
        // maximum instead.
        EXPECT_EQ(left[mira.id], isDuel ? 200'000 : 2 * own) << name;
        EXPECT_EQ(left[partner], isDuel ? 100'000 : partners) << name;
        if (!isDuel)
            Play(mira, wait, [&] {
                // value2 is what the target has left after the hit. The loop goes on until both
                // characters have lost hit points in this battle, as untouched ones would prove
                // little.
                for (const auto& [id, hit] : ReceiveEffects(mira, {Type::Damage, Type::Critical}))
                    left[id] = hit.value2;
                return left[mira.id] < 2 * own && left[partner] < partners;
            });
        if (skill != 0)
            Play(mira, skill, [&] { return FindEnd(mira).has_value(); });
        else
            mira.LeaveField();
        // FindEnd reads just the final event, so the last hits can still be in the queue. Without
        // them, left could be older than the stored number.
        for (const auto& [id, hit] : ReceiveEffects(mira, {Type::Damage, Type::Critical}))
            left[id] = hit.value2;
        // On the way back Mira's number is halved: 59,000 in battle would be stored as 29,500. A
        // duel leaves the stored values alone, and a defeated partner is back at the full 100,000.
        EXPECT_EQ(GetHitPoints(mira, mira.id), isDuel ? own : left[mira.id] / 2) << name;
        EXPECT_EQ(GetHitPoints(mira, partner), isDuel ? partners : isPartnerDefeated ? 100'000 : left[partner]) << name;
        Exit(mira);
        if (tom)
            LogOut(*tom);
    }
}

// Mira strikes in a duel, after one of the two has used another skill.
TEST_F(BattleRules, SkillsChangeTheDamageForAWhile) {
    constexpr double attack = 300, magic = 200, defense = 600, magicDefense = 400;
    constexpr std::int32_t spell = world::Breeze;
    // With attack 300 and defence 600 this gives 90,000 / 900 = 100. Attack raised to 420 gives
    // about 173, and defence lowered to 450 gives 120.
    const auto getDamage = [](double own, double others) { return own * own / (own + others); };
    const double usual = getDamage(attack, defense), encouraged = getDamage(attack * 1.4, defense),
                 bashed = getDamage(attack, defense * 0.75);
    // The list has one number per strike, so it also states how long an effect lasts: four strikes
    // meet the defence lowered by ShieldBash, and the fifth does the usual damage. RallyingCry
    // also raises the factor of critical strikes, from 1.5 to 2.
    const struct {
        const char* name;
        std::int32_t skill;
        bool isMiras;
        std::int32_t strike;
        bool isCritical;
        std::vector<double> damages; // of successive strikes
    } cases[] = {{"nothing", wait, true, weak, false, {usual}},
                 {"a spell", wait, true, spell, false, {getDamage(magic, magicDefense)}},
                 {"a critical strike", wait, true, weak, true, {usual * 1.5}},
                 {"a guard", world::Guard, false, weak, false, {usual * 0.35}},
                 {"a sidestep", world::Sidestep, false, weak, false, {0, 0}},
                 {"less damage taken", world::BehindMe, false, weak, false, {usual * 0.6}},
                 {"more defence", world::OverHere, false, weak, false, {getDamage(attack, defense * 1.5)}},
                 {"protection from one strike", world::SoapBubble, false, weak, false, {0, usual}},
                 {"less defence for four strikes",
                  world::ShieldBash,
                  true,
                  weak,
                  false,
                  {bashed, bashed, bashed, bashed, usual}},
                 {"more magic defence", world::HardenUp, false, spell, false, {getDamage(magic, magicDefense * 1.6)}},
                 {"more attack", world::Encourage, true, weak, false, {getDamage(attack * 1.2, defense)}},
                 {"three encouraged strikes",
                  world::RallyingCry,
                  true,
                  weak,
                  false,
                  {encouraged, encouraged, encouraged, usual}},
                 {"an encouraged critical strike", world::RallyingCry, true, weak, true, {encouraged * 2}},
                 {"the opponent's encouragement", world::Encourage, false, weak, false, {usual}}};
    // These rows differ in nothing but their id and have the value 0, so the size of each effect
    // doesn't come from the table.
    for (const std::int32_t id : {world::Guard, world::Sidestep, world::BehindMe, world::OverHere, world::SoapBubble,
                                  world::Encourage, world::RallyingCry, world::HardenUp})
        AddSkill(id, ShowSkillCategory::Buff, SelectType::FriendMy, 0);
    AddSkill(world::ShieldBash, ShowSkillCategory::Debuff, SelectType::EnemySingle, 0);
    AddSkill(spell, ShowSkillCategory::MagicAttack, SelectType::EnemySingle, 100);
    for (const auto& [name, skill, isMiras, strike, isCritical, damages] : cases) {
        server::Player &mira = Add("mira", 100'000, {strike, skill, strong}),
                       &tom = Add("tom", 100'000, {skill, weak, strong});
        ChangeStatus(mira, mira.id, [](PlayerStatusPacket& status) {
            status.baseStatus.power = attack;
            status.baseStatus.magicPower = magic;
            status.baseStatus.vitality = status.baseStatus.magicVitality = 1000;
        });
        ChangeStatus(tom, tom.id, [](PlayerStatusPacket& status) {
            status.baseStatus.power = status.baseStatus.magicPower = 20;
            status.baseStatus.vitality = defense;
            status.baseStatus.magicVitality = magicDefense;
        });
        std::vector<std::int32_t> results;
        // Repeats the duel if a strike misses, or is critical by chance.
        for (int duel = 0; duel < 100 && results.size() < damages.size(); ++duel) {
            Start({.monsters = {}, .regulation = static_cast<int>(BattleRegulationFlag::PvPBattle)}, {&mira, &tom});
            Select(isMiras ? mira : tom, skill, tom.id);
            Update();
            Update();
            // Drops the events of the preparing skill, so that the results come from the strikes
            // alone. ShieldBash, for example, is aimed at Tom and could add a result of its own.
            Receive<ActionEvent>(mira);
            for (std::size_t i = 0; i < damages.size(); ++i) {
                Select(mira, strike, tom.id, isCritical);
                Update();
                Update();
            }
            results.clear();
            // A strike with any other outcome isn't in the set and leaves the list too short,
            // which starts another duel. Avoided strikes are in the set because the sidestep
            // expects two results of 0.
            for (const auto& [id, hit] :
                 ReceiveEffects(mira, isCritical ? std::set{Type::Critical}
                                                 : std::set{Type::Damage, Type::DamageGuard, Type::Avoid}))
                results.push_back(hit.value1);
            Exit(mira);
            Exit(tom);
        }
        // The loop below uses one index for both lists, so the test has to stop here if their
        // lengths differ.
        ASSERT_EQ(results.size(), damages.size()) << name;
        // The margin is a little wider to allow for whole numbers: 100 may become 90 to 110, and
        // an expected 0 may be off by 1.
        for (std::size_t i = 0; i < damages.size(); ++i) // the damage is random within 8 %
            EXPECT_NEAR(results[i], damages[i], damages[i] * 0.09 + 1) << name << ", strike " << i + 1;
        LogOut(mira);
        LogOut(tom);
    }
}

TEST_F(BattleRules, BlockedPlayersCannotChallengeToADuel) {
    server::Player &mira = Add("mira"), &tom = Add("tom");
    // Tom blocks Mira first and then lifts the block, so the second round shows that the same
    // challenge gets through again.
    for (const auto operation :
         {CommunityContactBlockOperationCode::Block, CommunityContactBlockOperationCode::BlockCancel}) {
        CommunityContactBlockReq block;
        block.Operation = operation;
        block.TargetCharacterIds = {mira.id};
        Ask(tom, block);
        TryPvPBattleReq challenge;
        challenge.targetId = tom.id;
        Ask(mira, challenge);
        const bool isBlocked = operation == CommunityContactBlockOperationCode::Block;
        // Exactly one of the two is told in each round: Tom of the challenge, or Mira of the
        // refusal.
        EXPECT_EQ(Receive<ApplyPvPBattleEvent>(tom).size(), isBlocked ? 0u : 1u);
        EXPECT_EQ(Receive<ApplyPvPBattleInfoEvent>(mira).size(), isBlocked ? 1u : 0u); // the refusal
    }
}

TEST_F(BattleRules, RecoveryEndsAtTheMaximumAndPoisonDefeatsNobody) {
    AddSkill(world::SoftRain, ShowSkillCategory::Heal, SelectType::FriendMy, 0);
    AddSkill(world::BurrShot, ShowSkillCategory::Debuff, SelectType::EnemySingle, 0);
    server::Player& mira = Add("mira", 1000, {world::SoftRain, world::BurrShot, strong});
    ChangeStatus(mira, mira.id, [](PlayerStatusPacket& status) { status.hitPoint = 860; });
    Start({.monsters = {world::Puffling}, .hitPointPercent = 14}, {&mira}); // three hit points
    for (const std::int32_t skill : {world::SoftRain, world::BurrShot}) {
        Select(mira, skill);
        Update();
    }
    // Long enough for all five steps of both effects, although no further skill is selected.
    for (int step = 0; step < 110; ++step)
        Update();
    std::vector<std::int32_t> own, monsters; // remaining hit points
    for (const auto& [id, effect] : ReceiveEffects(mira, {Type::AddCureHitPoint, Type::ReactionHP}))
        (id == mira.id ? own : monsters).push_back(effect.value2);
    // The rain heals 80 each time: 860 becomes 940, and the next step would make 1020 but ends at
    // 1000. Steps at the maximum are still reported.
    EXPECT_EQ(own, (std::vector{940, 1000, 1000, 1000, 1000}));
    // The poison takes 1 each time, from 3 to 2 to 1, and then stops, so it can't win the battle.
    EXPECT_EQ(monsters, (std::vector{2, 1, 1, 1, 1}));
    EXPECT_EQ(FindEnd(mira), std::nullopt);
}

TEST_F(BattleRules, PartnersFightWithWhatTheyHaveLearned) {
    server::Player& mira = Add("mira");
    AddItem(mira, seed, seed, 5);
    ChangeStatus(mira, mira.GetPartnerId(), [](PlayerStatusPacket& status) { status.hitPoint = 500; });
    PartnerBuildUpReq request;
    // Feeds three of the five seeds to the partner in one request, which names the stack by its
    // unique id.
    request.costItems.resize(1);
    request.costItems[0].ItemUId = seed;
    request.costItems[0].Stack = 3;
    Ask(mira, request);
    EXPECT_EQ(GetHitPoints(mira, mira.GetPartnerId()), 1000); // more hit points also heal
    Start({.monsters = {world::OldQuartz}}, {&mira});
    std::map<std::int32_t, std::int32_t> hitPoints;
    // Mira and her partner both arrive as users, while the monster has another type.
    for (const BattleEntrantEvent& entrant : Receive<BattleEntrantEvent>(mira))
        if (entrant.objectType == ObjectType::User)
            hitPoints[entrant.objectId] = entrant.maxHitPoint;
    // Each seed adds 2 to the partner's maximum in battle, so three make 1006. Mira herself gains
    // nothing.
    EXPECT_EQ(hitPoints, (std::map<std::int32_t, std::int32_t>{{mira.id, 1000}, {mira.GetPartnerId(), 1000 + 3 * 2}}));
}

TEST_F(BattleRules, PartnersJoinInAfterSuccessiveStrikes) {
    AddSkill(world::Chain, ShowSkillCategory::PhysicalAttack, SelectType::EnemySingle, 10);
    ChainData& chain = world.tables.masterChainData->records.emplace_back();
    chain.id = world::Novice;
    chain.chainCounts.resize(3);
    for (std::int32_t i = 0; i < 3; ++i)
        chain.chainCounts[i].chainCount = i + 1;
    // Just the second count has a skill, so the partner should join in at a count of two and at no
    // other.
    chain.chainCounts[1].cardId = world::Chain;
    server::Player &mira = Add("mira"), &tom = Add("tom");
    Start({.monsters = {world::OldQuartz}, .hitPointPercent = 1000}, {&mira, &tom});
    std::vector<std::int32_t> counts;
    std::int32_t strikesOfPartner = 0;
    for (const int pause : {0, 0, 0, 0, 11, 0}) { // in seconds; the chain breaks after ten
        for (int step = 0; step < 2 * pause; ++step)
            Update(0.5);
        Select(mira, weak);
        Update();
        for (const ActionEvent& action : Receive<ActionEvent>(mira)) {
            // The comparison adds 1 or 0. The partner's strike has the response Chain and names
            // the partner as the target of the action.
            strikesOfPartner +=
                action.actionResponse == ActionResponse::Chain && action.targetId == mira.GetPartnerId();
            // The chain count is in the highest eight bits of value1, hence the shift by 24.
            // Asking for Success leaves out the partner's own strike.
            for (const ActionResultPacket& target : action.actionResults)
                for (const ParameterEffectInfoPacket& info : target.effectInfos)
                    if (info.GetEffectType() == Type::ChainChange && action.actionResponse == ActionResponse::Success)
                        counts.push_back(info.value1 >> 24);
        }
    }
    // The third strike reaches the last listed count, so the fourth begins again at 1. The fifth
    // follows the long pause and is a 1 too, and the sixth makes 2. As 2 occurs twice, the partner
    // strikes twice.
    EXPECT_EQ(counts, (std::vector{1, 2, 3, 1, 1, 2}));
    EXPECT_EQ(strikesOfPartner, 2);
}

TEST_F(BattleRules, MonstersMostlyAttackWhoeverProvokesThem) {
    AddSkill(world::StoneFist, ShowSkillCategory::PhysicalAttack, SelectType::EnemySingle, 100);
    AddSkill(world::OverHere, ShowSkillCategory::Buff, SelectType::FriendMy, 0);
    server::Player &mira = Add("mira", 1'000'000), &tom = Add("tom", 1'000'000, {world::OverHere, weak, strong});
    Start({.monsters = {world::OldQuartz}, .hitPointPercent = 10'000}, {&mira, &tom});
    Select(mira, weak);
    Select(tom, world::OverHere);
    std::int32_t all = 0, toms = 0;
    // Mira just waits from now on, so apart from her one strike before, the hits counted here are
    // the monster's.
    Play(mira, wait, [&] {
        for (const auto& [id, hit] : ReceiveEffects(mira, {Type::Damage})) {
            ++all;
            toms += id == tom.id;
        }
        return all >= 60;
    });
    // The bound is half of the sixty hits, far below the expected number, so that chance hardly
    // ever makes the test fail.
    EXPECT_GT(toms, 30); // 49 are expected
}

TEST_F(BattleRules, ChestsContainTheDropsOfAllMonstersForOnePlayer) {
    server::Player &mira = Add("mira"), &tom = Add("tom");
    Start({.monsters = {world::OldQuartz, world::OldQuartz}}, {&mira});
    std::int32_t chest = 0;
    // FindEnd would keep just the reason for the end, so the event is read here directly to get
    // the id of the chest.
    Play(mira, strong, [&] {
        for (const ActionFinishedEvent& end : Receive<ActionFinishedEvent>(mira))
            chest = end.dropChestId;
        return chest != 0;
    });
    Exit(mira);
    InventoryUpdateReq request;
    request.tradeType = TradeType::DropChest;
    request.tradeId = chest;
    // Tom asks first, while the chest is still full. Mira's second request has to bring nothing,
    // or the amounts below would be doubled.
    for (server::Player* const player : {&tom, &mira, &mira}) // Tom has no share in it
        Ask(*player, request);
    std::map<std::int32_t, std::int32_t> drops;
    for (const auto& [id, item] : mira.GetAll(server::bagShelf))
        drops[item.itemId] += item.itemStack;
    EXPECT_EQ(drops, (std::map<std::int32_t, std::int32_t>{{world::BlueCrystal, 2}, {world::EtherShard, 2}}));
    EXPECT_TRUE(tom.GetAll(server::bagShelf).empty());
}

TEST_F(BattleRules, EncountersChangeTheStrengthOfTheirMonsters) {
    for (const bool isMagic : {false, true}) {
        AddSkill(isMagic ? world::CrystalRain : world::StoneFist,
                 isMagic ? ShowSkillCategory::MagicAttack : ShowSkillCategory::PhysicalAttack, SelectType::EnemySingle,
                 100);
        server::Player& mira = Add("mira", 10'000);
        Start({.monsters = {world::OldQuartz}, .strength = 50, .hitPointPercent = 300}, {&mira});
        std::int32_t hitPoints = 0;
        for (const BattleEntrantEvent& entrant : Receive<BattleEntrantEvent>(mira))
            if (entrant.objectType == ObjectType::BattleEnemy)
                hitPoints = entrant.hitPoint;
        // The strength of 50 percent halves the 1400 hit points, and the 300 percent triple the
        // result, which makes 2100.
        EXPECT_EQ(hitPoints, 1400 * 3 / 2);
        std::int32_t damage = 0;
        Play(mira, wait, [&] {
            for (const auto& [id, hit] : ReceiveEffects(mira, {Type::Damage}))
                damage = hit.value1;
            return damage > 0;
        });
        // Mira has no defence, so a hit does the monster's full damage of 44, or 38 with magic.
        // Half the strength leaves 22 or 19, and the margin covers the random part.
        EXPECT_NEAR(damage, (isMagic ? 38 : 44) / 2, 2);
        LogOut(mira);
        // Leaves the monster with nothing but its magic skill for the second round. After that
        // round there is no such row left to remove.
        std::erase_if(world.tables.masterCardData->records,
                      [](const SkillData& skill) { return skill.id == world::StoneFist; });
    }
}

TEST_F(BattleRules, ElementsCountForAndAgainstTheAttacker) {
    const struct {
        ElementalType skill, monster;
        double rate;
    } cases[] = {{ElementalType::Fire, ElementalType::Wind, 1.5},
                 {ElementalType::Wind, ElementalType::Fire, 0.7},
                 {ElementalType::Water, ElementalType::Fire, 1.5},
                 {ElementalType::Fire, ElementalType::Earth, 1},
                 {ElementalType::None, ElementalType::Fire, 1}};
    server::Player& mira = Add("mira", 1'000'000);
    ChangeStatus(mira, mira.id, [](PlayerStatusPacket& status) { status.baseStatus.power = 1000; });
    for (const auto& [skill, monster, rate] : cases) {
        // The skill has to be looked up, as its index depends on the ids, while the constructor
        // has put OldQuartz at index 2. Both rows are changed before the battle starts.
        std::ranges::find(world.tables.masterCardData->records, weak, &SkillData::id)->elementalType = skill;
        world.tables.masterEnemyData->records[2].elementalType = monster;
        Start({.monsters = {world::OldQuartz}, .hitPointPercent = 100'000}, {&mira});
        std::optional<ParameterEffectInfoPacket> hit;
        // A critical strike has a type of its own and is passed over, because the formula below
        // describes ordinary ones.
        Play(mira, weak, [&] {
            for (const auto& [id, damage] : ReceiveEffects(mira, {Type::Damage}))
                hit = damage;
            return hit.has_value();
        });
        // This is about 967 at a rate of 1, 1451 at 1.5 and 677 at 0.7.
        const double damage = rate * 1000 * 1000 / (1000 + 34); // the monster's defence is 34
        EXPECT_NEAR(hit->value1, damage, damage * 0.09) << static_cast<int>(skill) << " " << static_cast<int>(monster);
        EXPECT_EQ(hit->weak, rate > 1);
        Exit(mira);
    }
}

// Each time, the character with the lowest percentage of hit points is healed.
TEST_F(BattleRules, HealingIsForTheWeakestAndEndsAtTheMaximum) {
    AddSkill(world::FirstAid, ShowSkillCategory::Heal, SelectType::FriendPartner, 100);
    server::Player& mira = Add("mira", 1000, {world::FirstAid, weak, strong});
    const std::int32_t partner = mira.GetPartnerId();
    ChangeStatus(mira, mira.id, [](PlayerStatusPacket& status) {
        status.hitPoint = 500;
        status.baseStatus.magicPower = 380; // heals 10 + 380 / 2
    });
    ChangeStatus(mira, partner, [](PlayerStatusPacket& status) {
        status.baseStatus.life = status.maxHitPoint = 400;
        status.hitPoint = 100;
    });
    Start({.monsters = {world::OldQuartz}}, {&mira});
    std::vector<std::pair<std::int32_t, std::int32_t>> healed;
    Play(mira, world::FirstAid, [&] {
        for (const auto& [id, cure] : ReceiveEffects(mira, {Type::AddCureHitPoint}))
            healed.emplace_back(id, cure.value2);
        return healed.size() >= 6;
    });
    // The partner starts at 25 percent and Mira at 50. The first cure lifts the partner to 75, the
    // next two lift Mira to 70 and 90, and then the partner is the weakest again and ends at 400
    // instead of 500. Mira follows with 1000, and when both are at 100 percent the cure still goes
    // to her.
    const std::vector<std::pair<std::int32_t, std::int32_t>> expected{{partner, 300}, {mira.id, 700},  {mira.id, 900},
                                                                      {partner, 400}, {mira.id, 1000}, {mira.id, 1000}};
    EXPECT_EQ(healed, expected);
}

// Mira does most of the damage, Tom provokes the monsters and makes the last hit, and Ada only watches.
TEST_F(BattleRules, RaidsRewardWhatEachPlayerHasDone) {
    using Kind = RaidRewardParameter::RaidRewardType;
    AddSkill(world::OverHere, ShowSkillCategory::Buff, SelectType::FriendMy, 0);
    server::Player &mira = Add("mira"), &tom = Add("tom", 1000, {world::OverHere, weak, strong}), &ada = Add("ada");
    const std::vector<server::Player*> players{&mira, &tom, &ada};
    const auto getRaids = [&](server::Player& player) {
        RaidRankingReq request;
        request.ReqCount = 20;
        request.ReqFilter = 0x8000;
        Ask(player, request);
        return Receive<RaidRankingEvent>(player).at(0).RaidList;
    };
    const auto fight = [&](std::int32_t seconds) {
        std::int32_t left = 0;
        server::Battle& battle =
            Start({.monsters = {world::Puffling, world::OldQuartz}, // Mira also makes the last hit on the first monster
                   .regulation = static_cast<int>(BattleRegulationFlag::RaidBattle),
                   .seconds = seconds,
                   .hitPointPercent = 1000},
                  players);
        // The OldQuartz has 14,000 hit points here, so once less than 4000 are left, Mira has done
        // more than Tom still can. The lower bound leaves something for Tom, and keeps hits on the
        // much weaker Puffling from ending the loop. In the short raid, the end of the battle
        // stops it instead.
        Play(mira, weak, [&] {
            Select(tom, world::OverHere);
            for (const auto& [id, hit] : ReceiveEffects(mira, {Type::Damage}))
                left = hit.value2;
            return FindEnd(mira) || (left > 1000 && left < 4000);
        });
        if (!FindEnd(mira)) {
            // Mira doesn't strike again after this, so her reward below depends on the damage from
            // before the interruption still being counted.
            mira.LeaveField(); // loses the connection, and comes back
            mira.EnterField();
            battle.Join(mira);
            Ask(mira, EnterBattleAckReq());
            Play(tom, weak, [&] { return FindEnd(tom).has_value(); });
        }
        for (server::Player* const player : players)
            Exit(*player);
    };
    fight(6000);
    const auto getKinds = [&](server::Player& player) {
        std::vector<Kind> kinds;
        for (const RaidRankingParameter& raid : getRaids(player))
            for (const RaidRewardParameter& reward : raid.RewardStatus)
                kinds.push_back(reward.RewardType);
        return kinds;
    };
    // Mira's last hit on the Puffling earns nothing extra, as LastAttack goes to whoever ends the
    // raid. Ada has joined as well, but isn't even listed, as she has done nothing.
    EXPECT_EQ(getKinds(mira), (std::vector{Kind::Join, Kind::TotalDamageTop}));
    EXPECT_EQ(getKinds(tom), (std::vector{Kind::Join, Kind::LastAttack}));
    EXPECT_TRUE(getRaids(ada).empty());

    const std::int32_t before = mira.Get(server::walletShelf).gold;
    for (int i = 0; i < 2; ++i) { // only the first request is successful
        RaidRewardReq request;
        request.RaidId = getRaids(mira).at(0).RaidId;
        Ask(mira, request);
        // The sum is the same after both requests, so the 500 gold for the two rewards are paid
        // once.
        EXPECT_EQ(mira.Get(server::walletShelf).gold, before + 300 + 200);
    }

    fight(5); // too short to win
    EXPECT_EQ(getRaids(mira).size(), 2u);
    // This counts the rewards of both listed raids together, so two means that they all belong to
    // the first.
    EXPECT_EQ(getKinds(mira).size(), 2u); // there is no reward for the lost raid
}

TEST_F(BattleRules, RewardsAddUpAllMonstersForBothCharacters) {
    for (const std::int32_t job : {1, 2}) { // the player's and the partner's
        JobStatusData& row = world.tables.masterJobStatusData->records.emplace_back();
        row.id = job;
        row.levels = {{1, 1000, {}}, {2, 1000, {}}};
    }
    for (const std::int32_t kind : {world::Puffling, world::Dewdrop}) {
        AchieveData& achievement = world.tables.masterAchieveData->records.emplace_back();
        achievement.id = kind;
        achievement.ReferParam = AchievementCategory::ENEMY_MASTERID;
        achievement.ConditionIDAry = {kind};
        achievement.ConditionCount = 10;
    }
    for (const std::int32_t kind : {world::Puffling, world::Dewdrop}) { // twice each
        MissionAchievementData& mission = world.tables.masterMissionAchievementData->records.emplace_back();
        // One number is the id of the mission, the id of its reward and the kind of monster, so
        // the request below can name the reward by the kind.
        mission.id = mission.questRewardId = mission.optionValue = kind;
        mission.flags = static_cast<int>(MissionAchievementFlag::Weekly);
        mission.missionCategory = MissionAchievementMissionCategory::KillByEnemyId;
        mission.targetCount = 2;
        // The reward has nothing but its id, so claiming it doesn't disturb the gold compared
        // below.
        world.tables.masterQuestRewardData->records.emplace_back().id = kind;
    }
    server::Player& mira = Add("mira");
    const std::int32_t before = mira.Get(server::walletShelf).gold;
    Start({.monsters = {world::Puffling, world::Dewdrop, world::Puffling}}, {&mira});
    Play(mira, strong, [&] { return FindEnd(mira).has_value(); });
    Exit(mira);
    for (const std::int32_t kind : {world::Puffling, world::Dewdrop}) {
        // Clears the updates sent for the battle, so that at(0) is the answer to this request.
        Receive<InventoryUpdateEvent>(mira);
        InventoryUpdateReq request;
        request.tradeType = TradeType::QuestReward;
        request.tradeId = kind;
        Ask(mira, request);
        EXPECT_EQ(Receive<InventoryUpdateEvent>(mira).at(0).responseCode == InventoryUpdateResponseCode::Success,
                  kind == world::Puffling);
    }
    // A Puffling brings 6 gold and 12 points, a Dewdrop 8 and 16. That makes 20 gold, and 40
    // points for each of the two characters, as the points aren't divided between them.
    EXPECT_EQ(mira.Get(server::walletShelf).gold, before + 6 + 8 + 6);
    for (const std::int32_t id : {mira.id, mira.GetPartnerId()})
        EXPECT_EQ(mira.Get(server::statusShelf, id).jobExp, 12 + 16 + 12) << id;
    Ask(mira, AchievementMidListReq());
    std::map<std::int32_t, std::int32_t> counts;
    const AchievementMidListEvent list = Receive<AchievementMidListEvent>(mira).at(0);
    for (const AchievementParameter& achievement : list.Achievement)
        counts[achievement.AchieveID] = achievement.CurrentState;
    EXPECT_EQ(counts, (std::map<std::int32_t, std::int32_t>{{world::Puffling, 2}, {world::Dewdrop, 1}}));
}

// Players who have lost wake up at home with all hit points. All others stay where they are. Only a victory is
// rewarded, even if one of two monsters was defeated before.
TEST_F(BattleRules, OnlyDefeatedPlayersAreBroughtHome) {
    // Mira has 1000 hit points and falls at a single hit of this strength, which the last case
    // waits for.
    AddSkill(world::StoneFist, ShowSkillCategory::PhysicalAttack, SelectType::EnemyOverall, 1'000'000);
    AchieveData& victories = world.tables.masterAchieveData->records.emplace_back();
    victories.id = 1;
    victories.ReferParam = AchievementCategory::BATTLE_TOTAL;
    victories.ConditionCount = 10;
    server::Player& mira = Add("mira");
    server::Place home = mira.GetPlace(), away = home;
    home.mapId = world::Meadow;
    away.mapId = world::Cave;
    mira.Put(server::homeShelf, home);
    const struct {
        std::int32_t skill;
        Reason end;
    } cases[] = {{strong, Reason::Win}, {world::Escape, Reason::Escape}, {wait, Reason::Lose}};
    for (const auto& [skill, end] : cases) {
        mira.SetPlace(away);
        mira.EnterField();
        Start({.monsters = {world::Puffling, world::OldQuartz}}, {&mira});
        const std::int32_t gold = mira.Get(server::walletShelf).gold;
        // Defeats one monster in each case before the battle takes its course. So an escape or a
        // defeat has something that must not be paid.
        Play(mira, strong, [&] { return !ReceiveEffects(mira, {Type::Death}).empty(); });
        // In the last case Mira doesn't answer how she wants to be revived, so the loop also runs
        // until the time for this choice is over.
        Play(mira, skill, [&] { return FindEnd(mira).has_value(); });
        EXPECT_EQ(FindEnd(mira), end);
        EXPECT_EQ(mira.Get(server::walletShelf).gold, gold + (end == Reason::Win ? 6 + 400 : 0));
        Exit(mira);
        EXPECT_EQ(mira.GetPlace().mapId, end == Reason::Lose ? home.mapId : away.mapId) << static_cast<int>(end);
        EXPECT_EQ(GetHitPoints(mira, mira.id), 1000);
    }
    Ask(mira, AchievementMidListReq());
    const AchievementMidListEvent list = Receive<AchievementMidListEvent>(mira).at(0);
    EXPECT_EQ(list.Achievement.at(0).CurrentState, 1);
}

TEST_F(BattleRules, OnlyDefeatedMonstersLeaveTheMapForAWhile) {
    server::Player& mira = Add("mira");
    server::Place place = mira.GetPlace();
    place.mapId = world::Meadow;
    const auto goTo = [&](float x, float z) {
        place.position = engine::Vector3(x, 0, z);
        mira.SetPlace(place);
    };
    goTo(-20, 12);
    mira.EnterField();
    const auto findShown = [&] { // returns the ID of the monster that has appeared here
        std::int32_t found = 0;
        // Each call sees just the entrants since the call before, and 0 means that none has
        // appeared within 1 of Mira's place. The place is captured by reference, so this follows
        // goTo.
        for (const FieldEntrantEvent& entrant : Receive<FieldEntrantEvent>(mira))
            if (entrant.objectType == ObjectType::FieldEnemy &&
                Length(engine::Vector3(entrant.position) - engine::Vector3(place.position)) < 1)
                found = entrant.objectId;
        return found;
    };
    const std::int32_t puffling = findShown();
    ASSERT_NE(puffling, 0);
    const auto touch = [&] {
        TrySymbolBattleReq request;
        request.fieldEnemyId = puffling;
        Ask(mira, request);
        // The answer comes in either case, and an empty list of characters is the refusal.
        const bool begins = !Receive<EnterBattleEvent>(mira).at(0).characterIds.empty();
        Ask(mira, EnterBattleAckReq());
        return begins;
    };
    const auto fight = [&](std::int32_t skill) {
        Play(mira, skill, [&] { return FindEnd(mira).has_value(); });
        Exit(mira);
        Update();
    };
    // This is 20 away from the monster. The next touch comes from its own spot, so that the
    // distance alone makes the difference.
    goTo(0, 12);
    EXPECT_FALSE(touch()) << "from afar";
    goTo(-20, 12);
    EXPECT_TRUE(touch());
    fight(world::Escape);
    EXPECT_TRUE(touch()) << "after an escape";
    fight(strong);
    EXPECT_FALSE(touch()) << "after a victory";
    // After these 24 seconds the monster is still gone, and two seconds later it's back with the
    // same id. The call in between also empties the queue, so the last one can't find an old
    // event.
    for (int i = 0; i < 24; ++i)
        Update(1);
    EXPECT_EQ(findShown(), 0);
    Update(2);
    EXPECT_EQ(findShown(), puffling);
    EXPECT_TRUE(touch());
}

TEST_F(BattleRules, RevivalHasItsPrice) {
    using Choice = ResurrectionChoicesReply;
    using Result = ResurrectionChoicesReplyEvent::ResultEnum;
    AddSkill(world::StoneFist, ShowSkillCategory::PhysicalAttack, SelectType::EnemyOverall, 1'000'000);
    JobData& job = world.tables.masterJobData->records.emplace_back();
    job.id = 1;
    // Level 10 itself is included: the last fight gets the free revival, while the first, at level
    // 11, is refused.
    job.levelFreeRevive = 10;
    server::Player& mira = Add("mira");
    AddItem(mira, bell, 1, 5, true);
    const auto revive = [&](Choice choice) {
        ResurrectionChoicesReplyReq request;
        request.Reply = choice;
        Ask(mira, request);
        return Receive<ResurrectionChoicesReplyEvent>(mira).at(0).Result;
    };
    const auto setGems = [&](std::int32_t gems) {
        TradePacketParameter wallet = mira.Get(server::walletShelf);
        wallet.gem = gems;
        mira.Put(server::walletShelf, wallet);
    };
    const auto fight = [&](std::int32_t level) { // until Mira is defeated
        ChangeStatus(mira, mira.id, [&](PlayerStatusPacket& status) { status.jobLevel = level; });
        Start({.monsters = {world::OldQuartz}}, {&mira});
        Play(mira, wait, [&] { return !Receive<ResurrectionChoicesEvent>(mira).empty(); });
    };
    fight(11);
    // One gem less than the price of 5. The refusals leave Mira defeated and free to choose again,
    // which the following lines rely on.
    setGems(4);
    EXPECT_EQ(revive(Choice::ReviveHereUseFreeCoupon), Result::FailureFreeResurrectionShortage);
    EXPECT_EQ(revive(Choice::ReviveHereUseGem), Result::FailureGemShortage);
    EXPECT_EQ(revive(Choice::ReviveHereUseItem), Result::FailureItemShortage); // all bells are locked
    AddItem(mira, bell, 2, 3);
    EXPECT_EQ(revive(Choice::ReviveHereUseItem), Result::Success);
    EXPECT_EQ(mira.Get(server::bagShelf, 1).itemStack, 5);
    EXPECT_EQ(mira.Get(server::bagShelf, 2).itemStack, 2);
    // A choice after the success is turned down and doesn't cost another bell.
    EXPECT_EQ(revive(Choice::ReviveHereUseItem), Result::FailureAlreadyRevived);
    EXPECT_EQ(mira.Get(server::bagShelf, 2).itemStack, 2);
    // Of the five requests one was successful, so there is a single effect, and it gives back all
    // 1000 hit points.
    const auto revived = ReceiveEffects(mira, {Type::Revive});
    ASSERT_EQ(revived.size(), 1u);
    EXPECT_EQ(revived[0].second.value1, 1000);
    Exit(mira);

    fight(11);
    setGems(5);
    EXPECT_EQ(revive(Choice::ReviveHereUseGem), Result::Success);
    EXPECT_EQ(mira.Get(server::walletShelf).gem, 0);
    Exit(mira);

    fight(10);
    EXPECT_EQ(revive(Choice::ReviveHereUseFreeCoupon), Result::Success);
}

// Defeated players who don't choose in time how to be revived lose the battle.
TEST_F(BattleRules, PlayersWokenByAFriendFightOn) {
    AddSkill(world::StoneFist, ShowSkillCategory::PhysicalAttack, SelectType::EnemyOverall, 100);
    AddSkill(world::WakingCall, ShowSkillCategory::Heal, SelectType::FriendPartner, 0);
    server::Player &mira = Add("mira", 1'000'000), &tom = Add("tom", 1'000'000, {world::WakingCall, weak, strong});
    // Makes Mira fall at the first hit, while Tom has enough hit points to come to her help.
    ChangeStatus(mira, mira.id, [](PlayerStatusPacket& status) { status.hitPoint = 1; });
    Start({.monsters = {world::OldQuartz}}, {&mira, &tom});
    Play(mira, wait, [&] { return !Receive<ResurrectionChoicesEvent>(mira).empty(); });
    Play(tom, world::WakingCall, [&] { return !ReceiveEffects(tom, {Type::Revive}).empty(); });
    // This has to be longer than the time for the choice. If Tom's call hadn't ended the waiting,
    // Mira would have lost by now.
    Update(60);
    EXPECT_EQ(FindEnd(mira), std::nullopt);
    Play(mira, strong, [&] { return FindEnd(mira).has_value(); });
    EXPECT_EQ(FindEnd(mira), Reason::Win);
}

// Mira is defeated, and goes home. Tom fights on.
TEST_F(BattleRules, PlayersWhoGaveUpShareAVictoryIfTheyHaveHelped) {
    AddSkill(world::StoneFist, ShowSkillCategory::PhysicalAttack, SelectType::EnemyOverall, 100);
    // The share is the gold of both monsters or nothing. Mira gets no part of it for the Puffling
    // alone if Tom loses in the end.
    const struct {
        bool hasHelped, isWon;
        std::int32_t gold;
    } cases[] = {{true, true, 6 + 400}, {true, false, 0}, {false, true, 0}};
    for (const auto& [hasHelped, isWon, share] : cases) {
        server::Player &mira = Add("mira", 1), &tom = Add("tom", 1'000'000);
        const std::int32_t gold = mira.Get(server::walletShelf).gold;
        // With a thousand times its hit points the OldQuartz outlasts Mira's weak strikes. The
        // limit of 60 seconds makes Tom lose when he just waits.
        Start({.monsters = {world::Puffling, world::OldQuartz}, .seconds = 60, .hitPointPercent = 100'000},
              {&mira, &tom});
        Play(hasHelped ? mira : tom, strong, [&] { return !ReceiveEffects(tom, {Type::Death}).empty(); });
        Play(mira, hasHelped ? weak : wait, [&] { return !Receive<ResurrectionChoicesEvent>(mira).empty(); });
        ResurrectionChoicesReplyReq request;
        request.Reply = ResurrectionChoicesReply::NoReviveHere;
        Ask(mira, request);
        EXPECT_EQ(FindEnd(mira), Reason::Lose);
        Exit(mira);
        EXPECT_EQ(FindEnd(tom), std::nullopt);
        // Drops earlier updates, so that the sum below contains just what reaches Mira after she
        // has left. It has to agree with the change in her wallet.
        Receive<InventoryUpdateEvent>(mira);
        Play(tom, isWon ? strong : wait, [&] { return FindEnd(tom).has_value(); });
        std::int32_t shown = 0; // by Mira's client
        for (const InventoryUpdateEvent& update : Receive<InventoryUpdateEvent>(mira))
            shown += update.inventoryGet.gold;
        EXPECT_EQ(shown, share);
        EXPECT_EQ(FindEnd(tom), isWon ? Reason::Win : Reason::Lose);
        EXPECT_EQ(mira.Get(server::walletShelf).gold, gold + share) << hasHelped << isWon;
        Exit(tom);
        LogOut(mira);
        LogOut(tom);
    }
}

// Their clients need some seconds to show the battle.
TEST_F(BattleRules, PlayersWhoJoinLaterAreNotHitAtOnce) {
    AddSkill(world::StoneFist, ShowSkillCategory::PhysicalAttack, SelectType::EnemyOverall, 100);
    server::Player &mira = Add("mira", 1'000'000), &tom = Add("tom", 1'000'000);
    server::Battle& battle = Start({.monsters = {world::OldQuartz, world::OldQuartz, world::OldQuartz}}, {&mira});
    // Waits until the monsters have begun to strike, so that a delay at the start of the battle
    // can't be mistaken for the rule.
    Play(mira, wait, [&] { return !ReceiveEffects(mira, {Type::Damage}).empty(); });
    for (int visit = 0; visit < 5; ++visit) {
        battle.Join(tom);
        Ask(tom, EnterBattleAckReq());
        const double arrival = seconds;
        // Looks for a hit on Tom himself, as those on Mira and the partners are reported to his
        // client too.
        Play(mira, wait, [&] {
            return std::ranges::count(ReceiveEffects(tom, {Type::Damage}), tom.id,
                                      [](const auto& effect) { return effect.first; }) > 0;
        });
        EXPECT_GT(seconds - arrival, 2.95); // three seconds, but for the rounding of a sum
        // Also clears Tom's events, so that a hit from this visit can't end the next one early.
        Exit(tom);
    }
}

// The tutorial explains a monster before the player's second strike defeats it.
TEST_F(BattleRules, MonstersOfATutorialSurviveTheFirstStrike) {
    server::Player& mira = Add("mira");
    Start({.monsters = {world::OldQuartz}, .isTutorial = true}, {&mira});
    std::vector<std::int32_t> left;
    // Each step notes the hits before it looks for the end, so the final one is in the list too.
    Play(mira, strong, [&] {
        for (const auto& [id, hit] : ReceiveEffects(mira, {Type::Damage, Type::Critical}))
            left.push_back(hit.value2);
        return FindEnd(mira).has_value();
    });
    // The first strike takes just half of the 1400 hit points, though this skill would do far
    // more, and the second takes the rest.
    EXPECT_EQ(left, (std::vector{700, 0}));
}

TEST_F(BattleRules, EscapesAreForOneselfAndNotAlwaysAllowed) {
    server::Player &mira = Add("mira"), &tom = Add("tom");
    Start({.monsters = {world::OldQuartz}, .regulation = static_cast<int>(BattleRegulationFlag::EscapeDisabled)},
          {&mira});
    Select(mira, world::Escape);
    EXPECT_FALSE(Receive<BattleSelectEvent>(mira).at(0).success);
    for (int step = 0; step < 20; ++step)
        Update();
    EXPECT_EQ(FindEnd(mira), std::nullopt);
    Exit(mira);

    Start({.monsters = {world::OldQuartz}}, {&mira, &tom});
    BattleSelectReq others;
    others.actionId = strong;
    // Such a request gets no answer at all, unlike the forbidden escape above, which is refused
    // with an event.
    for (const std::int32_t id : {tom.id, mira.GetPartnerId()}) { // Mira controls only her own character
        others.characterId = id;
        Ask(mira, others);
    }
    EXPECT_TRUE(Receive<BattleSelectEvent>(mira).empty());
    Play(mira, world::Escape, [&] { return FindEnd(mira).has_value(); });
    EXPECT_EQ(FindEnd(mira), Reason::Escape);
    std::set<std::int32_t> gone;
    for (const BattleLeavingEvent& leaving : Receive<BattleLeavingEvent>(tom))
        gone.insert(leaving.objectId);
    EXPECT_EQ(gone, (std::set{mira.id, mira.GetPartnerId()}));
    const std::int32_t gold = mira.Get(server::walletShelf).gold;
    Play(tom, strong, [&] { return FindEnd(tom).has_value(); });
    EXPECT_EQ(FindEnd(tom), Reason::Win);
    EXPECT_EQ(mira.Get(server::walletShelf).gold, gold); // Mira isn't there any more
}

TEST_F(BattleRules, ItemsHealTheirTargetsOutsideOfBattles) {
    server::Player& mira = Add("mira");
    const std::int32_t partner = mira.GetPartnerId();
    AddItem(mira, salve, salve, 10);
    AddItem(mira, feast, feast, 10);
    // Sets the hit points of both characters, uses the item on the target and returns what they
    // have afterwards, Mira first.
    const auto use = [&](std::int64_t item, std::int32_t target, std::int32_t own, std::int32_t partners) {
        for (const auto& [id, hitPoint] : {std::pair{mira.id, own}, {partner, partners}})
            ChangeStatus(mira, id, [=](PlayerStatusPacket& status) { status.hitPoint = hitPoint; });
        InventoryUpdateReq request;
        request.tradeType = TradeType::ItemUse;
        request.itemUniqueId = item;
        request.tradeSubId = target;
        Ask(mira, request);
        return std::pair(GetHitPoints(mira, mira.id), GetHitPoints(mira, partner));
    };
    EXPECT_EQ(use(salve, partner, 300, 100), std::pair(300, 300));
    EXPECT_EQ(use(salve, mira.id, 900, 100), std::pair(1000, 100));
    // The feast gives both characters half of their maximum: 300 becomes 800, and 700 would become
    // 1200 but ends at 1000.
    EXPECT_EQ(use(feast, mira.id, 300, 700), std::pair(800, 1000));
    EXPECT_EQ(use(salve, mira.id, 1000, 100), std::pair(1000, 100)); // Mira isn't hurt, so she keeps the salve
    EXPECT_EQ(use(feast, mira.id, 1000, 1000), std::pair(1000, 1000));
    Start({.monsters = {world::OldQuartz}}, {&mira});
    EXPECT_EQ(use(salve, mira.id, 300, 100), std::pair(300, 100));
    // Two of the four tries with the salve had an effect, and one of the two with the feast. The
    // others, including the one during the battle, cost nothing.
    EXPECT_EQ(mira.Get(server::bagShelf, salve).itemStack, 8);
    EXPECT_EQ(mira.Get(server::bagShelf, feast).itemStack, 9);
}

} // namespace
} // namespace game
