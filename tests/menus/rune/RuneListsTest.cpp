/*
 * Checks the rows that the rune menu shows, using small master tables and a player's rune list
 * built in memory. The fixture gives three runes different owners, limit breaks and prices, and
 * each test reads one kind of list from them. UIRuneDataList is created before the tables are
 * filled and sees later changes to the player's runes, so a test can alter the data and simply ask
 * again.
 */
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/rune/MasterRuneData.h"
#include "data/master/rune/MasterRuneLimitBreakData.h"
#include "data/master/rune/MasterRuneLimitBreakMaterialData.h"
#include "data/master/rune/MasterRunePassiveBuffData.h"
#include "data/master/skill/MasterSkillPassiveData.h"
#include "data/player/UserData.h"
#include "menus/rune/UIRuneDataList.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using State = UIRuneItemData::EquipState;

// Two character ids and an item id. The lists are made for `me`, so a rune worn by `partner`
// counts as worn by someone else.
constexpr std::int32_t me = 5, partner = 6, dust = 90;

class RuneLists : public testing::Test {
protected:
    RuneLists() {
        masterDatas.masterItemData->records.emplace_back().id = dust;
        for (std::int32_t id = 1; id <= 3; ++id) {
            RuneData& rune = masterDatas.masterRuneData->records.emplace_back();
            rune.id = id;
            // All three runes share one table of passive skills, so differences between their
            // skills come from their growth alone.
            rune.passiveTableId = 1;
        }
        // Maps the number of limit breaks to the highest level: 10 without any and 20 after one.
        // There is no entry for a second, so one limit break is the most a rune can have.
        masterDatas.masterRuneLimitBreakData->records = {{0, 10}, {1, 20}};
        for (const std::int32_t id : {1, 2}) { // rune 3 can't be unlocked
            RuneOpenMaterialData& open = masterDatas.masterRuneOpenMaterialData->records.emplace_back();
            open.id = id;
            open.costZell = 100 * id;
            open.itemCosts = {{dust, 0, 1}};
        }
        // Only rune 1 gets a price for its limit break. Rune 3 can still be limit broken by its
        // count, which separates being listed from having a price.
        RuneLimitBreakMaterialData& costs = masterDatas.masterRuneLimitBreakMaterialData->records.emplace_back();
        costs.id = 1;
        costs.costs = {{1, 50, {}}};
        for (const std::int32_t id : {11, 12, 13})
            masterDatas.masterRuneSkillPassiveData->records.emplace_back().id = id;
        RunePassiveBuffData& passives = masterDatas.masterRunePassiveBuffData->records.emplace_back();
        passives.id = 1;
        passives.levels = {{1, {11, 404}}, {15, {12}}, {21, {13}}}; // skill 404 doesn't exist; level 21 is too high
        for (const auto& [id, character, limitBreaks] : {std::tuple{1, me, 0}, {2, partner, 1}, {3, 0, 0}}) {
            RuneStatus& rune = userData.runeList.list.emplace_back();
            rune.runeMasterId = id;
            rune.equippedCharacterId = character;
            rune.growth.level = 3;
            rune.growth.limitBreakCount = limitBreaks;
            // Follows the limit break table above: 10 + 10 * 0 = 10 and 10 + 10 * 1 = 20.
            rune.growth.maxLevel = 10 + 10 * limitBreaks;
        }
    }
    UIRuneItemData Get(std::int32_t rune) const { return lists.GetItem(*masterDatas.masterRuneData->GetById(rune)); }

    MasterDatas masterDatas;
    UserData userData;
    // Must stay below masterDatas and userData, because members are constructed in the order of
    // their declaration and this one is given both.
    UIRuneDataList lists{masterDatas, userData, me};
};

TEST_F(RuneLists, ShowWhoHasEquippedARune) {
    const std::vector<UIRuneItemData> rows = lists.GetListForRune();
    ASSERT_EQ(rows.size(), 3u);
    EXPECT_EQ(rows[0].equipState, State::My);
    EXPECT_EQ(rows[1].equipState, State::Other);
    EXPECT_EQ(rows[2].equipState, State::None);
    // Removes rune 3, which was added last. It still has a row, now marked as not owned, with its
    // maximum taken from the limit break table.
    userData.runeList.list.pop_back();
    EXPECT_FALSE(Get(3).isHave);
    EXPECT_EQ(Get(3).growth.maxLevel, 10); // the initial maximum
}

TEST_F(RuneLists, ListRunesWithLimitBreaksLeft) {
    const std::vector<UIRuneItemData> rows = lists.GetListForLimitBreak();
    ASSERT_EQ(rows.size(), 2u); // rune 2 has no limit breaks left
    EXPECT_EQ(rows[0].runeData->id, 1);
    EXPECT_EQ(rows[1].runeData->id, 3);
    EXPECT_TRUE(lists.CreateMaterialDataForRuneLimitBreak(rows[0]));
    EXPECT_FALSE(lists.CreateMaterialDataForRuneLimitBreak(rows[1])); // this limit break has no price
    EXPECT_TRUE(lists.CreateMaterialDataForRuneOpen(Get(2)));
    EXPECT_FALSE(lists.CreateMaterialDataForRuneOpen(Get(3)));
}

TEST_F(RuneLists, ListAllSkillsOfARune) {
    const std::vector<UIJobInformationData> skills = lists.GetSkills(Get(1));
    // Of the four skills named in the table, 404 has no record and 13 needs level 21, above the
    // highest possible 20. Skills 11 and 12 remain.
    ASSERT_EQ(skills.size(), 2u);
    EXPECT_EQ(skills[0].learningLevel, 1);
    EXPECT_TRUE(skills[0].isEnableLearn);
    EXPECT_EQ(skills[1].learningLevel, 15);
    // Rune 1 can reach level 10 at present, which is below the required 15. Rune 2 has had its
    // limit break and can reach 20, so the same skill is available there, although both runes are
    // at level 3.
    EXPECT_FALSE(skills[1].isEnableLearn); // this skill requires a limit break
    EXPECT_EQ(skills[1].jobLevel, 3);
    EXPECT_TRUE(lists.GetSkills(Get(2))[1].isEnableLearn);
}

} // namespace
} // namespace game
