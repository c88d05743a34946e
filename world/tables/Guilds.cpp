// The features of a guild's hideout: support, missions, and items for guild points. Their texts are in field.txt.

#include "data/master/MasterAbilityEffect.h"
#include "data/master/guild/MasterBondHideoutData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/item/TradeMessages.h"
#include "world/tables/Ids.h"
#include "world/tables/Tables.h"

namespace world {
namespace {

using namespace game;

// Sets up guild hideouts: five levels, buffs to buy with hideout points, missions that earn
// points, and an exchange that spends them. Most things come in two kinds, for the whole guild
// with IDs from 1 and for single members with IDs from 101. Texts, effects and rewards are
// numbered by counters that start at the constants here. AddGuildMissions and AddExchange share
// the reward counter, so their order decides the reward IDs.
constexpr std::int32_t firstHideoutText = 12001, firstMissionText = 12101, firstMissionExplanation = 12121;
// Missions take the rewards 65001 to 65010 and the exchange takes 65011 to 65018. The supports use
// the effects 73001 to 73015. Adding an entry in the middle shifts the numbers after it.
constexpr std::int32_t firstHideoutReward = 65001, firstHideoutEffect = 73001;

void AddSupports(Tables& tables) {
    using Parameter = AbilityEffectParameter;
    // The hideout level from which a buff level can be learned, and the points it gives.
    struct Level {
        std::int32_t hideout, amount;
    };
    // The text advances once per support and the effect once per buff level. The third support
    // thus has text 12003 and effects 73007 to 73009.
    std::int32_t text = firstHideoutText, effect = firstHideoutEffect;
    // The cost goes into one of two fields, depending on whether the guild or a single member
    // pays.
    const auto add = [&](BondHideoutSupportType type, std::int32_t id, Parameter parameter, std::int32_t cost,
                         std::initializer_list<Level> levels) {
        BondHideoutSupportData support{.type = type, .sortId = id, .buffTime = 60, .buffMaxTime = 24 * 60};
        (type == BondHideoutSupportType::Group ? support.costHideoutPointGroup : support.costHideoutPointPersonal) =
            cost;
        for (std::int32_t number = 1; const Level& level : levels) {
            // Must come before the next statement, which stores the same effect ID and then
            // advances it.
            AddPoints(tables, effect, parameter, level.amount);
            support.levels.push_back(
                {.buffLevel = number++, .learningLevel = level.hideout, .passiveBuffId = effect++, .titleMsgId = text});
        }
        // Raised only after the loop, so all levels of a support share one title.
        ++text;
        Add(tables.masterBondHideoutData->masterBondHideoutSupportData, id, std::move(support));
    };
    // At hideout level 4 this is still buff level 2 with 35 points, as the third needs level 5.
    add(BondHideoutSupportType::Group, 1, Parameter::MaxHP, 30, {{1, 20}, {3, 35}, {5, 50}});
    add(BondHideoutSupportType::Group, 2, Parameter::PhysicalAttack, 30, {{1, 4}, {2, 7}, {4, 10}});
    add(BondHideoutSupportType::Group, 3, Parameter::PhysicalDefense, 30, {{1, 4}, {3, 7}, {5, 10}});
    add(BondHideoutSupportType::Group, 4, Parameter::MagicAttack, 30, {{2, 4}, {4, 7}, {5, 10}});
    add(BondHideoutSupportType::Personal, 101, Parameter::MaxHP, 10, {{1, 15}});
    add(BondHideoutSupportType::Personal, 102, Parameter::PhysicalAttack, 10, {{1, 3}});
    add(BondHideoutSupportType::Personal, 103, Parameter::MagicDefense, 10, {{2, 3}});
}

// The same missions exist weekly for all members together, and daily for each member. The server sets the required
// amounts.
void AddGuildMissions(Tables& tables, std::int32_t& reward) {
    using Type = BondHideoutMissionGroupType;
    // The values are used as iconId, so their order matters and new icons belong at the end.
    enum Icon { Path, Book, Hands, Sword, Pot }; // in the order of world/things/Skills.cpp
    const struct {
        Type type;
        Icon icon;
        Item present;
    } missions[] = {{Type::KillNormalEnemy, Sword, Salve},
                    {Type::KillBossEnemy, Path, RevivalBell},
                    {Type::ItemSynthesis, Pot, MintTea},
                    {Type::BlacksmithBuildup, Hands, HoneyBread},
                    {Type::BondQuestComplete, Book, BerryPie}};
    // The number starts again at 0 for the second round, so both kinds share their texts, while
    // the reward keeps counting and each kind has rewards of its own.
    for (const bool isForGuild : {true, false})
        for (std::int32_t number = 0; const auto& [type, icon, present] : missions) {
            Add(*tables.masterQuestRewardData, reward,
                {.rewardGold = isForGuild ? 500 : 50,
                 .rewardItemIds = {present},
                 .rewardItemNums = {isForGuild ? 5 : 1}});
            BondHideoutMissionData mission{
                .type = isForGuild ? BondHideoutMissionType::Group : BondHideoutMissionType::Personal,
                .groupType = type,
                .iconId = icon,
                .sortId = number};
            // Both levels have the same texts and reward row and differ only in points: the guild
            // earns 100 or 130, and a member gets 10 or 13 solo points.
            for (const std::int32_t level : {1, 4})
                mission.levels.push_back({.needLevel = level,
                                          .titleMsgId = firstMissionText + number,
                                          .explanationMsgId = firstMissionExplanation + number,
                                          .rewardId = reward,
                                          .rewardBondHideoutPoint = isForGuild ? 90 + 10 * level : 5,
                                          .rewardBondHideoutSoloPoint = isForGuild ? 0 : 9 + level,
                                          .rewardBondContribution = isForGuild ? 100 : 10,
                                          .rewardBondHideoutExp = isForGuild ? 40 : 2});
            Add(tables.masterBondHideoutData->masterBondHideoutMissionData, (isForGuild ? 1 : 101) + number,
                std::move(mission));
            ++number;
            ++reward;
        }
}

// Continues with the first reward number the missions left free, and advances it for each row.
void AddExchange(Tables& tables, std::int32_t& reward) {
    const auto add = [&](std::int32_t id, QuestRewardData given, BondHideoutPointExchangeData row) {
        // The kind follows from the price: a cost in guild points makes it a group row, anything
        // else a personal one.
        row.type =
            row.costBondHideoutPoint > 0 ? BondHideoutPointExchangeType::Group : BondHideoutPointExchangeType::Personal;
        // Only goods with a limit get an interval. This has to be read before the reward is moved
        // into its table below.
        row.intervalId = given.maxCharge > 0 ? 1 : 0;
        row.rewardId = reward;
        Add(*tables.masterQuestRewardData, reward++, std::move(given));
        Add(tables.masterBondHideoutData->masterBondHideoutPointExchangeData, id, std::move(row));
    };
    const auto thing = [](std::int32_t item, std::int32_t count, QuestRewardChargeType again = {},
                          std::int32_t most = 0) {
        return QuestRewardData{
            .chargeType = again, .maxCharge = most, .rewardItemIds = {item}, .rewardItemNums = {count}};
    };
    using Again = QuestRewardChargeType;
    // What this row and the next give is in the row itself. Each still takes up a reward number
    // with an empty reward.
    add(1, {}, {.rewardBondHideoutExp = 50, .costBondHideoutPoint = 100});
    add(2, {}, {.rewardBondContribution = 100, .costBondHideoutPoint = 60});
    add(3, thing(BerryPie, 5), {.costBondHideoutPoint = 40});
    add(4, thing(MoonThimble, 1, Again::Weekly, 2), {.costBondHideoutPoint = 150});
    add(101, thing(Salve, 3), {.costBondHideoutSoloPoint = 5});
    add(102, thing(MoonDust, 1, Again::Daily, 3), {.costBondHideoutSoloPoint = 15});
    add(103, thing(CloverBunch, 1, Again::Daily, 3), {.costBondHideoutSoloPoint = 15});
    add(104, thing(BrassThimble, 1, Again::Weekly, 1), {.costBondHideoutSoloPoint = 40});
}

} // namespace

void AddGuilds(Tables& tables) {
    // The last level needs 0 because there is no level after it.
    for (std::int32_t level = 1; const std::int32_t experience : {100, 200, 350, 600, 0})
        Add(tables.masterBondHideoutData->masterBondHideoutLevelData, level++, {.needExp = experience});
    AddSupports(tables);
    // Passed on by reference, so the exchange goes on where the missions stopped.
    std::int32_t reward = firstHideoutReward;
    AddGuildMissions(tables, reward);
    AddExchange(tables, reward);
}

} // namespace world
