/*
 * Checks the rules for job weapons on tables built in memory, without a server or a running scene:
 * which weapons each list shows, what an upgrade costs, when it is possible and at which level an
 * ability is learned. The fixture fills the tables and connects them through a `FieldContext`.
 * Each test then changes the bag, the gold or the network version and queries the lists
 * afterwards, as the results depend on the state at that time.
 */
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/job/MasterJobWeaponItemData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "field/FieldContext.h"
#include "menus/jobweapon/UIJobWeaponDataList.h"

#include <algorithm>

#include <gtest/gtest.h>

namespace game {
namespace {

// Two jobs with five weapons each, 101 to 105 and 201 to 205. Each weapon costs the materials 1 and 3.
class JobWeaponData : public testing::Test {
protected:
    JobWeaponData() {
        // The items 1 to 3 are materials, the others weapons. No weapon costs item 2.
        for (const std::int32_t id : {1, 2, 3, 101, 102, 103, 104, 105, 201, 202, 203, 204, 205})
            masters.masterItemData->records.emplace_back().id = id;
        for (const std::int32_t job : {1, 2})
            for (std::uint8_t level = 1; level <= 5; ++level) {
                JobWeaponItemData& row = masters.masterJobWeaponItemData->records.emplace_back();
                // The ID combines job and level: level 3 of job 2 is 100 * 2 + 3 = 203.
                row.id = 100 * job + level;
                row.level = level;
                row.equippedJobId = job;
                // Each weapon leads to the next, such as 103 to 104. The 0 at level 5 ends the
                // chain.
                row.buildedItemMstId = level < 5 ? row.id + 1 : 0;
                row.needBuildup = 10;
                row.costZell = 500;
                // Only the first and third cost entries are filled. The gap between them checks
                // that an unused entry is skipped instead of ending the list.
                row.costItemId1 = 1;
                row.costItemNum1 = 2;
                row.costItemId3 = 3;
                row.costItemNum3 = 4;
            }
        saveData.GetPlayer().status = std::make_shared<CharacterStatus>();
        // The jobs aren't sorted by ID, so a list that follows this order can be told from one
        // that is sorted.
        saveData.GetPlayer().status->jobData.jobList = {{2, 1, 0}, {1, 1, 0}, {9, 1, 0}}; // job 9 has no weapon
        userData.inventory.bag.maxNum = 100;
        // The context only points to the members of the fixture. They are declared before it and
        // thus outlive it.
        context.masterDatas = &masters;
        context.saveData = &saveData;
        context.userData = &userData;
        context.gameConfigData = &config;
    }
    // Every call creates an item with a new unique ID, so giving the same item twice makes two
    // separate stacks. The default `buildup` of 1 is below the 10 that an upgrade needs.
    UniqueItemData& Give(std::int32_t itemId, std::int32_t stack, std::int32_t buildup = 1) {
        const auto item = std::make_shared<UniqueItemData>();
        item->uniqueId = ++lastId;
        item->itemId = itemId;
        item->stack = stack;
        item->buildup = buildup;
        userData.inventory.bag.AddItem(item);
        return *item;
    }
    // Builds a new list object on each call, so a test can change the bag or the version between
    // two calls and see the effect.
    std::vector<std::int32_t> List(JobWeaponListType type) const { // returns the IDs of the weapons
        std::vector<std::int32_t> ids;
        for (const UIJobWeaponItemData& row : UIJobWeaponDataList(context).GetJobWeaponDataList(type))
            ids.push_back(row.masterData->id);
        return ids;
    }

    MasterDatas masters;
    SaveData saveData;
    UserData userData;
    GameConfigData config;
    FieldContext context;
    std::int64_t lastId = 0;
};

using Ids = std::vector<std::int32_t>;

TEST_F(JobWeaponData, UpgradeNeedsLevelGoldAndMaterials) {
    // The first case meets every limit exactly and the second exceeds them all. Each of the others
    // is one short in a single value, so it fails for that reason alone.
    const struct {
        std::int32_t buildup, gold, first, third;
        bool isPossible;
    } cases[] = {{10, 500, 2, 4, true},  {11, 900, 9, 9, true},  {9, 500, 2, 4, false},
                 {10, 499, 2, 4, false}, {10, 500, 1, 4, false}, {10, 500, 2, 3, false}};
    for (const auto& [buildup, gold, first, third, isPossible] : cases) {
        // The bag is shared by all cases, so leftovers would add to the counts of the next one.
        userData.inventory.bag.items.clear();
        userData.inventory.gold.money = gold;
        Give(101, 1, buildup);
        Give(1, first);
        Give(3, 1);
        Give(3, third - 1); // the items of all stacks count
        const UIJobWeaponDataList weapons(context);
        const UIJobWeaponItemData& row = *weapons.GetJobWeaponItemDatabyJobId(1);
        EXPECT_EQ(row.isBuildUp, isPossible) << buildup << ' ' << gold << ' ' << first << ' ' << third;
        const JobWeaponCost cost = JobWeaponCost::GetForBuild(row, masters, userData.inventory);
        EXPECT_EQ(cost.level->haveNum, buildup);
        // Without a gap, the third material moves to index 1. The lists of needed and owned
        // amounts must stay aligned: 2 and 4 are needed, `first` and `third` are owned.
        EXPECT_EQ(cost.things.costItemNums, (Ids{2, 4})); // the empty second entry is skipped
        EXPECT_EQ(cost.things.costExistItemNums, (Ids{first, third}));
    }
}

TEST_F(JobWeaponData, ListsDependOnWeaponLevel) {
    using Type = JobWeaponListType;
    // The bag is still empty, so every job with weapons can receive its first one. Job 2 comes
    // first as in the job list, and job 9 is left out.
    EXPECT_EQ(List(Type::Receive), (Ids{201, 101})); // weapons are in the order of the jobs
    // The rules switch between the levels 3 and 4: up to 3 a weapon can be returned, from 4 on its
    // abilities can be selected again. The upgrade from 4 to 5 also needs network version 95, and
    // level 5 has no upgrade.
    const struct {
        std::int32_t weapon;
        bool canBuild, canBuildOnOldServers, canDiscard, canSelect;
    } cases[] = {{101, true, true, true, false},
                 {103, true, true, true, false},
                 {104, true, false, false, true},
                 {105, false, false, false, true}};
    for (const auto& [weapon, canBuild, canBuildOnOldServers, canDiscard, canSelect] : cases) {
        userData.inventory.bag.items.clear();
        Give(weapon, 1);
        const Ids shown{weapon}, none;
        config.SetNetworkVersion(95);
        EXPECT_EQ(List(Type::BuildUp), canBuild ? shown : none) << weapon;
        config.SetNetworkVersion(94);
        EXPECT_EQ(List(Type::BuildUp), canBuildOnOldServers ? shown : none) << weapon;
        EXPECT_EQ(List(Type::Discard), canDiscard ? shown : none) << weapon;
        EXPECT_EQ(List(Type::ReSelection), canSelect ? shown : none) << weapon;
        // Owning a weapon of any level removes job 1 from this list, so only the weapon of job 2
        // remains.
        EXPECT_EQ(List(Type::Receive), Ids{201}) << weapon;
    }
}

TEST_F(JobWeaponData, MaximumLevelHasNoUpgradeCost) {
    // Progress and gold are plentiful, so only the missing next level can explain that no upgrade
    // is possible.
    Give(105, 1, 99);
    userData.inventory.gold.money = 9999;
    const UIJobWeaponDataList weapons(context);
    const JobWeaponCost cost =
        JobWeaponCost::GetForBuild(*weapons.GetJobWeaponItemDatabyJobId(1), masters, userData.inventory);
    EXPECT_FALSE(cost.isEnough || cost.level);
    EXPECT_EQ(cost.things.costGold, 0);
    EXPECT_TRUE(cost.things.costItemDatas.empty());
}

TEST_F(JobWeaponData, CalculatesLearningLevelsOfAbilities) {
    const auto add = [this](std::int32_t id, JobWeaponAbilityGroup group) {
        JobWeaponPassiveData& row = masters.masterJobWeaponPassiveData->records.emplace_back();
        row.id = id;
        row.groupId = group;
    };
    add(1, JobWeaponAbilityGroup::A);
    add(2, JobWeaponAbilityGroup::B);
    add(3, JobWeaponAbilityGroup::A);
    // The position in this list determines the learning level, not the ability's ID. The first
    // upgrade, to level 2, brings the first ability, so index 1 stands for level 3.
    std::vector<JobWeaponAbilityParameter> known(2);
    known[0].abilityCategoryId = 2;
    known[1].abilityCategoryId = 3;
    const UIJobWeaponAbilityDataList abilities(masters);
    const auto group = abilities.GetJobWeaponAbilityDataList(JobWeaponAbilityGroup::A, 7, known);
    ASSERT_EQ(group.size(), 2u);
    // Group A contains the abilities 1 and 3. The first isn't known and gets level 0, the other is
    // at index 1 of `known` and gets level 3.
    EXPECT_EQ(group[0].learningLevel, 0);
    EXPECT_EQ(group[1].learningLevel, 3);
    EXPECT_EQ(group[1].jobId, 7);
    // The earlier call must only have changed its own result, not the stored list.
    EXPECT_EQ(abilities.GetJobWeaponAbilityDataList(JobWeaponAbilityGroup::A)[1].learningLevel, 0); // A is unchanged
    // The 7 was passed as a job above. No ability has this ID, so the result is empty.
    EXPECT_FALSE(abilities.TryGetJobWeaponAbilityData(7));
}

} // namespace
} // namespace game
