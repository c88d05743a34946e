/*
 * Checks that bonuses, skill levels, a campaign, stats and treasure maps work on the server as the
 * game's tables promise, by running battles and requests in the sample world. The fixture creates
 * a character with a partner, drives the clock itself and catches the events that the world sends.
 * A battle test first changes the stored status, then calls Fight, and then reads the outcome from
 * the recorded events, which the next Fight discards. Tests about other events put their own
 * callback into world.send, which ends that recording. The last test fights nothing and reads the
 * tables alone.
 */
#include "TempFolder.h"
#include "core/const/CommandEffectType.h"
#include "core/const/ParameterEffectType.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/event/MasterCampaignData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/ride/MasterRideLevelUpData.h"
#include "data/master/rune/MasterRunePassiveBuffData.h"
#include "data/master/skill/MasterCardData.h"
#include "engine/app/Paths.h"
#include "net/message/item/BuildUpMessages.h"
#include "net/message/item/SmithingMessages.h"
#include "net/message/item/TradeMessages.h"
#include "server/game/Characters.h"
#include "server/game/FieldBuffs.h"
#include "server/game/Inventory.h"
#include "server/game/JobWeapons.h"
#include "server/game/Parties.h"
#include "server/game/battle/Battle.h"
#include "world/tables/Ids.h"

#include <functional>
#include <set>

#include <gtest/gtest.h>

namespace game {
namespace {

// Compares the descriptions of items and skills in menus with their effects in battles, in the sample world.
class ItemDescriptionsTest : public testing::Test {
protected:
    ItemDescriptionsTest() {
        world.clock = [this] { return time; };
        // Battles report their outcome through this callback alone. The latest finish replaces the
        // one before it, actions are kept in the order of sending, and other events are dropped.
        world.send = [this](server::ClientId, const EventPacketBase& event) {
            if (const auto* const finished = dynamic_cast<const ActionFinishedEvent*>(&event))
                end = *finished;
            else if (const auto* const action = dynamic_cast<const ActionEvent*>(&event))
                actions.push_back(*action);
        };
        // The matching End is in the destructor, so the store stays open through the whole test.
        world.store.Begin();
        world.store.AddCharacter("mira", "mira", HumanAvatarPacket());
        // The world owns the player, and this pointer leads into world.players. It has to stay
        // valid when a test adds a second player there.
        player = &world.players.try_emplace(1, world, 1, world.store.FindCharacter("mira").value()).first->second;
        server::MakeWallet(*player);
        player->Start();
        Change(player->id, [](PlayerStatusPacket& status) { status.baseStatus.power = 10'000; }); // for quick victories
    }
    ~ItemDescriptionsTest() override { world.store.End(false); }

    // Reads the whole status, lets the caller alter this copy and puts it back, because a change
    // to the copy alone would not reach the shelf. The shelf is keyed by character, so this works
    // for the partner too.
    void Change(std::int32_t characterId, const std::function<void(PlayerStatusPacket& status)>& change) const {
        PlayerStatusPacket status = player->Get(server::statusShelf, characterId);
        change(status);
        player->Put(server::statusShelf, status, characterId);
    }
    // The slot holds just the unique id, so the item must lie in the bag under the same id. Each
    // call uses the same id: a second call replaces the item, and a character who still has the id
    // in a slot would then wear the new one.
    void Wear(std::int32_t characterId, std::int32_t itemId, EquipsIndex slot) const {
        constexpr std::int64_t uniqueId = 4711;
        ItemDataPacketParameter item;
        item.itemId = itemId;
        item.itemUniqueId = uniqueId;
        item.itemStack = 1;
        player->Put(server::bagShelf, item, uniqueId);
        Change(characterId, [=](PlayerStatusPacket& status) {
            status.equipItemUniqueIds[static_cast<std::size_t>(slot)] = uniqueId;
        });
    }
    // Fights with this skill alone, until the battle is won or the skill has been used the given number of times.
    void Fight(std::int32_t monster, std::int32_t skill, std::size_t uses) {
        // Without this, actions of an earlier fight would count as uses in isDone, and a fight
        // without a finish would show the old rewards.
        end = {};
        actions.clear();
        Change(player->id, [=](PlayerStatusPacket& status) { status.skillDecks[0].skillIds = {skill}; });
        const server::Encounter encounter{.monsters = {monster}};
        server::Battle battle(world, encounter, 0);
        battle.Join(*player);
        battle.Acknowledge(*player);
        BattleSelectReq request;
        request.characterId = player->id;
        request.actionId = skill;
        // An action counts as a use when it comes from the player, has this skill and carries
        // results. Actions of the partner and the monster are recorded too, but do not bring the
        // end nearer.
        const auto isDone = [&] {
            return battle.IsDecided() || std::ranges::count_if(actions, [&](const ActionEvent& action) {
                                             return action.attackerId == player->id && action.actionId == skill &&
                                                    !action.actionResults.empty();
                                         }) >= static_cast<std::ptrdiff_t>(uses);
        };
        // The choice is renewed in each step, and the clock moves on by 0.1 before the update that
        // reads it. The limit of 10'000 steps, or 1000 on the clock, stops a fight that gets
        // nowhere, and the check after the loop then fails.
        for (int step = 0; step < 10'000 && !isDone(); ++step) {
            battle.Select(*player, request);
            time += 0.1;
            battle.Update();
        }
        EXPECT_TRUE(isDone());
        battle.Leave(player->id);
    }
    // Returns 0 if the player caused no such effect, which callers take as a miss. The type has to
    // match exactly: a hit that is reported as Critical is not found as Damage.
    std::int32_t FindAmount(ParameterEffectType type) const { // returns the first amount of this type
        for (const ActionEvent& action : actions)
            for (const ActionResultPacket& result : action.actionResults)
                for (const ParameterEffectInfoPacket& info : result.effectInfos)
                    if (action.attackerId == player->id && info.type == static_cast<std::int32_t>(type))
                        return info.value1;
        return 0;
    }

    // Must stay above world, which receives a path inside this folder when it is constructed.
    // Members are destroyed in reverse order, so the folder also outlives the world.
    TempFolder folder;
    server::World world{folder / "characters.db", engine::Paths::GetData() + "/../world/assets"};
    server::Player* player = nullptr;
    double time = 0;
    ActionFinishedEvent end;
    std::vector<ActionEvent> actions;
};

// Each case adds one bonus to the same starting state and wins one battle. The first case adds
// nothing and so fixes the plain rewards, 900 experience and 400 gold.
TEST_F(ItemDescriptionsTest, DescribedBonusesIncreaseBattleRewards) {
    const std::int32_t own = player->id, partner = player->GetPartnerId();
    const auto addJobWeapon = [&] {
        Change(own, [](PlayerStatusPacket& status) { status.jobId = world::Bard; });
        Wear(own, world::firstJobWeapon + 10 * world::Bard + 1, EquipsIndex::MainWeapon);
        JobWeaponParameter weapon;
        weapon.abilities.emplace().emplace_back().abilityEffectId = 50'063;
        // The abilities are stored apart from the item, under the unique id that Wear has just
        // given to the weapon. With another id they would not belong to it.
        player->Put(server::jobWeaponShelf, weapon, 4711);
    };
    // This goes to the buff shelf, which the loop below does not restore. The case therefore has
    // to stay the last one, or its 20 percent would show up in the cases after it.
    const auto drink = [&] {
        DateTimePacket later;
        later.ticksOfUniversalTime = world.GetTime().ticks + DateTime::TicksPerDay;
        player->Put(server::buffShelf, later, 1); // the buff of the drink MoonCocoa
    };
    const struct {
        const char* name;
        std::function<void()> begin;
        std::int32_t experience, gold; // bonus in percent
    } cases[] = {
        {"nothing", [] {}, 0, 0},
        {"a job's skill",
         [&] {
             Change(own,
                    [](PlayerStatusPacket& status) { status.haveSkills.emplace_back().skillId = world::FreshEyes; });
         },
         10, 0},
        {"another job's skill",
         [&] {
             // The counterpart to the case above: having the skill is not enough when it belongs
             // to a job that the character does not have.
             Change(own, [](PlayerStatusPacket& status) { status.haveSkills.emplace_back().skillId = world::OpenHat; });
         },
         0, 0},
        {"equipment", [&] { Wear(own, world::BellCharm, EquipsIndex::Accessory1); }, 0, 5},
        {"the partner's equipment", [&] { Wear(partner, world::BellCharm, EquipsIndex::Accessory1); }, 0, 5},
        {"a job's weapon", addJobWeapon, 0, 9},
        {"a rune",
         [&] {
             // The partner has the rune, yet the gold of the whole battle is expected to rise. The
             // status lists the passive skills beside the rune's id, so both are filled in, here
             // with those of the first level.
             Change(partner, [&](PlayerStatusPacket& status) {
                 status.runeParam.emplace().RuneId = world::EchoRune;
                 status.runeParam->LearnSkillIds =
                     world.tables.masterRunePassiveBuffData->GetById(world::EchoRune)->levels[0].passiveSkillIds;
             });
         },
         0, 10},
        {"a mount",
         [&] {
             Change(own, [&](PlayerStatusPacket& status) {
                 status.ridingCharacterParam.emplace().MountId = world::SwiftSnail;
                 status.ridingCharacterParam->HavePassiveSkills =
                     world.tables.masterRidePassiveBuffData->GetById(world::SwiftSnail)->levels[1].passiveSkillIds;
             });
         },
         0, 5},
        {"cocoa, for both", drink, 20, 0},
    };
    // Holds the player and the partner as they were before any bonus.
    const std::map<std::int64_t, PlayerStatusPacket> before = player->GetAll(server::statusShelf);
    for (const auto& [name, begin, experience, gold] : cases) {
        // Takes off the equipment, skills, job, rune and mount of the previous case. Otherwise
        // bonuses would add up: the charm of the player and then that of the partner would give 10
        // percent instead of 5.
        for (const auto& [id, status] : before)
            player->Put(server::statusShelf, status, id);
        begin();
        // The number of uses equals the limit of steps in Fight, so that the victory ends the
        // battle and brings the rewards.
        Fight(world::OldQuartz, world::Strike, 10'000);
        // One percent of 900 is 9 and one percent of 400 is 4. A bonus of 10 percent experience
        // gives 900 + 90 = 990, and one of 9 percent gold gives 400 + 36 = 436.
        EXPECT_EQ(end.baseExp, 900 + 9 * experience) << name;
        EXPECT_EQ(end.gold, 400 + 4 * gold) << name;
    }
}

TEST_F(ItemDescriptionsTest, SkillStrengthFollowsItsLevel) {
    constexpr std::int32_t level = 401; // this level doubles the effect
    const struct {
        std::int32_t skill;
        ParameterEffectType type;
    } cases[] = {{world::Strike, ParameterEffectType::Damage}, {world::FirstAid, ParameterEffectType::AddCureHitPoint}};
    // Removes the power of 10'000 from the fixture and the other base stats. The loop then sets
    // just life and the two attack stats, equal for both levels, so that the level makes the
    // difference.
    Change(player->id, [](PlayerStatusPacket& status) { status.baseStatus = {}; });
    for (const auto& [skill, type] : cases) {
        std::int32_t amounts[2] = {};
        for (const std::int32_t known : {1, level}) {
            Change(player->id, [=](PlayerStatusPacket& status) {
                status.baseStatus.life = 100'000;
                status.baseStatus.power = status.baseStatus.magicPower = 400;
                // Counts on the new character already knowing both skills, as the entry is changed
                // and not added.
                std::ranges::find(status.haveSkills, skill, &HaveSkillPacket::skillId)->skillLevel = known;
            });
            // The index is 0 for level 1 and 1 for the high level. A critical hit also leaves the
            // amount at 0, so the fight is repeated and the ratio compares ordinary hits. After
            // twenty fights without an amount the check below fails.
            for (int fight = 0; fight < 20 && amounts[known == level] == 0; ++fight) { // repeated as the skill may miss
                Fight(world::OldQuartz, skill, 1);
                amounts[known == level] = FindAmount(type);
            }
        }
        // The cast keeps the fraction: 190 against 100 gives 1.9, which passes, where whole
        // numbers would give 1. Ratios from 1.6 to 2.4 are accepted.
        EXPECT_NEAR(static_cast<double>(amounts[1]) / amounts[0], 2, 0.4) << skill; // results are random
    }
}

// A campaign promises more great successes in smithing while it is listed.
TEST_F(ItemDescriptionsTest, CampaignRaisesGreatSuccessesInSmithing) {
    int great = 0;
    // Takes the place of the fixture's recorder, as smithing reports its result in another event.
    // The comparison adds 1 for a great success and 0 otherwise.
    world.send = [&](server::ClientId, const EventPacketBase& event) {
        if (const auto* const result = dynamic_cast<const BuildUpEvent*>(&event))
            great += result->Result == BuildupResult::GreatSuccess;
    };
    const auto countGreat = [&] {
        constexpr std::int64_t sword = 4711, whetstones = 4712;
        great = 0;
        for (int i = 0; i < 400; ++i) {
            // Sword and whetstone are put back under the same ids before each attempt. The sword
            // thus starts at the same buildup each time, and the 400 attempts have equal odds.
            for (const auto& [id, kind] : {std::pair{sword, world::IronSword}, {whetstones, world::Whetstone}}) {
                ItemDataPacketParameter item;
                item.itemId = kind;
                item.itemUniqueId = id;
                item.itemStack = item.buildup = 1;
                player->Put(server::bagShelf, item, id);
            }
            TradePacketParameter wallet = player->Get(server::walletShelf);
            // Refilled in each round, so that the attempts cannot fail for lack of gold.
            wallet.gold = 1000;
            player->Put(server::walletShelf, wallet);
            BuildUpReq request;
            request.selectId = sword;
            request.materialIds = {whetstones};
            world.services.HandleRequest(*player, server::ToBytes(request));
        }
        return great;
    };
    EXPECT_GT(countGreat(),
              76); // 120 are expected, 40 without the campaign; each limit is five standard deviations off
    // Has to come after the first count, because the campaigns are not put back. The tables belong
    // to this test's own world.
    world.tables.masterCampaignData->records.clear();
    const int usual = countGreat();
    // With 40 expected among 400, the standard deviation is the root of 400 × 0.1 × 0.9, which is
    // 6. Five of them allow 10 to 70.
    EXPECT_GT(usual, 9);
    EXPECT_LT(usual, 71);
}

// Players read four stats: attack and defence count for strikes, magic and magic defence for spells.
TEST_F(ItemDescriptionsTest, AttackAndMagicAffectTheirOwnKindOfDamage) {
    constexpr std::int32_t high = 1'000'000, low = 1;
    // Looks at the skill and not at the attacker, so it serves for the monster's attacks as well.
    // Critical hits are included, and 0 means that nothing was hit.
    const auto getHighestDamage = [this](std::int32_t skill) {
        std::int32_t most = 0;
        for (const ActionEvent& action : actions)
            for (const ActionResultPacket& result : action.actionResults)
                for (const ParameterEffectInfoPacket& info : result.effectInfos)
                    if (action.actionId == skill &&
                        (info.type == static_cast<std::int32_t>(ParameterEffectType::Damage) ||
                         info.type == static_cast<std::int32_t>(ParameterEffectType::Critical)))
                        most = std::max(most, info.value1);
        return most;
    };
    // Player and partner get the same stats, so it does not matter whom the monster hits. The hit
    // points are set along with the maximum, as they are stored separately.
    const auto fight = [&](std::int32_t skill, const CharacterStatusBasePacket& stats, std::size_t uses) {
        for (const std::int32_t id : {player->id, player->GetPartnerId()})
            Change(id, [&](PlayerStatusPacket& status) {
                status.baseStatus = stats;
                status.hitPoint = status.maxHitPoint = stats.life;
            });
        Fight(world::OldQuartz, skill, uses);
    };
    // The first round is strong in attack and defence, the second in magic and magic defence. Each
    // check thus has to hold in one round and fail in the other, which would reveal a stat that
    // counts for the wrong kind.
    for (const bool isStrong : {true, false}) {
        CharacterStatusBasePacket stats;
        stats.life = high;
        stats.power = isStrong ? 500 : low;
        stats.magicPower = isStrong ? low : 500;
        stats.vitality = stats.magicVitality = high;
        fight(world::Strike, stats, 2);
        EXPECT_EQ(getHighestDamage(world::Strike) > 100, isStrong);
        fight(world::Breeze, stats, 2);
        EXPECT_EQ(getHighestDamage(world::Breeze) > 100, !isStrong);

        // Now the damage taken is measured. With attack and magic at 1 the monster lasts longer,
        // and a hundred uses of Strike give it time for both of its attacks.
        stats.power = stats.magicPower = low;
        stats.vitality = isStrong ? high : low;
        stats.magicVitality = isStrong ? low : high;
        fight(world::Strike, stats, 100);
        EXPECT_EQ(getHighestDamage(world::StoneFist) > 9, !isStrong);
        EXPECT_EQ(getHighestDamage(world::CrystalRain) > 9, isStrong);
    }
}

TEST_F(ItemDescriptionsTest, PartyMembersSeeEachOthersTreasureHunts) {
    world.store.AddCharacter("tom", "tom", HumanAvatarPacket());
    const std::int32_t tom = world.store.FindCharacter("tom").value();
    // The second number is the client by which the events for tom are recognised below.
    world.players.try_emplace(2, world, 2, tom);
    std::vector<std::pair<server::ClientId, TreasureHuntEvent>> told;
    world.send = [&](server::ClientId client, const EventPacketBase& event) {
        if (const auto* const treasure = dynamic_cast<const TreasureHuntEvent*>(&event))
            told.emplace_back(client, *treasure);
    };
    const auto map = std::ranges::find_if(world.tables.masterItemData->records, [](const ItemData& item) {
        return item.itemEffects[0].type == CommandEffectType::TreasureHuntMap;
    });
    // Stops here if the sample world has no such item, because map is dereferenced next.
    ASSERT_NE(map, world.tables.masterItemData->records.end());
    ItemDataPacketParameter item;
    item.itemId = map->id;
    item.itemUniqueId = 4711;
    item.itemStack = 1;
    player->Put(server::bagShelf, item, item.itemUniqueId);
    for (const std::int32_t id : {player->id, tom})
        server::parties.Join(world.store, 1, id, {});
    TreasureHuntReq request;
    request.Operation = TreasureHuntOperationCode::GetTreasureHuntMapID;
    request.CheckItemUniqueId = item.itemUniqueId;
    for (int time = 0; time < 2; ++time) // only the first request notifies the party
        world.services.HandleRequest(*player, server::ToBytes(request));
    // Two answers go to the player and one notice to tom. The notice comes first, before the
    // answer to the first request, and names the same map.
    ASSERT_EQ(told.size(), 3u);
    EXPECT_EQ(told[0].first, 2);
    EXPECT_EQ(told[0].second.Operation, TreasureHuntOperationCode::TreasureHuntMapIDPartyMemberInfo);
    EXPECT_EQ(told[0].second.TreasureMapId, told[1].second.TreasureMapId);
}

// A guard for new data: an ability effect with a parameter outside this set fails until someone
// adds it here, which should happen together with its implementation. Skills that can be levelled
// up must also do more damage at level 10 than at level 1.
TEST_F(ItemDescriptionsTest, DescribedEffectsAreImplementedInBattles) {
    using enum AbilityEffectParameter;
    const std::set<AbilityEffectParameter> known{MaxHP,        PhysicalAttack, PhysicalDefense,    MagicAttack,
                                                 MagicDefense, SubEquip,       DeckNumberAddition, DualWeaponEnabled,
                                                 BattleMoney,  BattleExp};
    for (const AbilityEffectData& effect : world.tables.masterAbilityEffectData->records)
        EXPECT_TRUE(known.contains(effect.targetParam)) << effect.id;
    for (const SkillData& skill : world.tables.masterCardData->records)
        EXPECT_TRUE(skill.levelupId == 0 || skill.GetDamageRate(10) > skill.GetDamageRate(1)) << skill.name;
}

} // namespace
} // namespace game
