/*
 * Checks which rows CreateSkillList returns for a small character, in which order and with which
 * marks. AddSkill fills the fixture's tables and status together, List runs the function on them,
 * and GetIds reduces the rows to ids for comparison. Deck and skills have to be set before List is
 * called; a row made earlier is brought up to date with UpdateDeckMarks.
 */
#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/job/MasterJobFamilyRelationData.h"
#include "data/master/job/MasterJobSkillData.h"
#include "data/master/skill/MasterCardData.h"
#include "data/player/item/Inventory.h"
#include "data/player/status/CharacterStatus.h"
#include "menus/skill/UISkillListData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

class SkillList : public testing::Test {
protected:
    // The character has job 3, while family 6 belongs to job 4, which gives the filter test a
    // skill of another job. One deck must exist, because the tests write to skillDecks[0].
    SkillList() {
        status.growth.jobId = 3;
        status.statusSkill.skillDecks.resize(1);
        for (const auto& [family, job] : {std::pair{3, 3}, {6, 4}}) {
            JobFamilyRelationData relation;
            relation.id = family;
            relation.jobId = job;
            tables.masterJobFamilyRelationData->records.push_back(relation);
        }
    }

    // Adds a master record and a learned skill, so the order of calls is also the order of
    // learning.
    SkillData& AddSkill(std::int32_t id, std::int32_t level = 1) {
        SkillData& skill = tables.masterCardData->records.emplace_back();
        skill.id = id;
        skill.type = SkillData::SkillDataType::CARD;
        status.statusSkill.haveSkills.push_back({id, level});
        return skill;
    }
    std::vector<UISkillListData> List(SkillListType type = SkillListType::EditDeck,
                                      HaveSkillSortType sortType = HaveSkillSortType::IdAsc,
                                      std::vector<SortFilterTypeData> filter = {}) const {
        return CreateSkillList(status, {type, sortType, std::move(filter)}, tables, inventory);
    }
    static std::vector<std::int32_t> GetIds(const std::vector<UISkillListData>& rows) {
        std::vector<std::int32_t> ids;
        for (const UISkillListData& row : rows)
            ids.push_back(row.masterData->id);
        return ids;
    }

    MasterDatas tables;
    CharacterStatus status;
    Inventory inventory;
};

TEST_F(SkillList, ListsDeckSkillsFirst) {
    for (const auto& [id, level] : {std::pair{1, 5}, {2, 1}, {3, 9}, {4, 2}})
        AddSkill(id, level);
    // The 0 is an empty slot. The deck holds 4 before 2, yet sorting by id lists 2 first: the sort
    // order applies within the deck's skills and within the rest, not the slot order.
    status.statusSkill.skillDecks[0].skillIds = {4, 2, 0};
    EXPECT_EQ(GetIds(List()), (std::vector{2, 4, 1, 3}));
    EXPECT_EQ(GetIds(List(SkillListType::EditDeck, HaveSkillSortType::IdDesc)), (std::vector{4, 2, 3, 1}));
    EXPECT_EQ(GetIds(List(SkillListType::EditDeck, HaveSkillSortType::LevelDesc)), (std::vector{4, 2, 3, 1}));
    EXPECT_EQ(GetIds(List(SkillListType::EditDeck, HaveSkillSortType::ObtainedTimeAsc)), (std::vector{2, 4, 1, 3}));
}

TEST_F(SkillList, ButtonsDependOnFreeDeckSlots) {
    using Button = UISkillListData::ButtonType;
    AddSkill(1);
    AddSkill(2);
    status.statusSkill.skillDecks[0].skillIds = {1, 0};
    std::vector<UISkillListData> rows = List();
    EXPECT_EQ(rows[0].buttonType, Button::Remove);
    EXPECT_EQ(rows[1].buttonType, Button::Set);
    // Both slots are taken now, so skill 2 can't be set. Its existing row is updated in place.
    status.statusSkill.skillDecks[0].skillIds = {1, 7};
    UpdateDeckMarks(rows[1], status.statusSkill, SkillListType::EditDeck);
    EXPECT_EQ(rows[1].buttonType, Button::Invisible);
    EXPECT_EQ(List(SkillListType::SkillLevelUp)[0].buttonType, Button::Invisible); // the skill has its maximum level
}

TEST_F(SkillList, FilterKeepsDeckSkills) {
    AddSkill(1).jobLimit = 6; // a skill of another job
    AddSkill(2).jobLimit = 6;
    AddSkill(3).jobLimit = 3;
    // Skills 1 and 2 both fail the filter for job 3, but 2 stays because it is in the deck, and is
    // marked with cantUse.
    status.statusSkill.skillDecks[0].skillIds = {2, 0};
    const SortFilterTypeData usable{static_cast<std::int32_t>(HaveSkillFilterType::Usable), 0, ""};
    const std::vector<UISkillListData> rows = List(SkillListType::EditDeck, HaveSkillSortType::IdAsc, {usable});
    EXPECT_EQ(GetIds(rows), (std::vector{2, 3}));
    EXPECT_TRUE(rows[0].cantUse && !rows[1].cantUse);
}

TEST_F(SkillList, ListsEachComboOnceWithItsTriggers) {
    AddSkill(1).matchComboDerive = 9;
    AddSkill(2);
    AddSkill(3).matchComboDerive = 9;
    AddSkill(9);
    // Skill 9 keeps its master record but is no longer learned, so its row must come from skills 1
    // and 3, which lead to it.
    status.statusSkill.haveSkills.pop_back();
    const std::vector<UISkillListData> rows = List(SkillListType::SkillComboList);
    ASSERT_EQ(GetIds(rows), std::vector{9});
    ASSERT_EQ(rows[0].comboTrigger.size(), 2u);
    EXPECT_EQ(rows[0].comboTrigger[0]->id, 1);
    EXPECT_EQ(rows[0].comboTrigger[1]->id, 3);
    EXPECT_EQ(rows[0].uniqueData.level, 1);
}

TEST_F(SkillList, MarksTheLastTenAsNew) {
    for (std::int32_t id = 1; id <= 12; ++id)
        AddSkill(id);
    const std::vector<UISkillListData> rows = List();
    // 12 - 10 = 2, so the rows from index 2 on are new. The ids rise in the order of learning, so
    // sorting by id keeps that order.
    EXPECT_TRUE(!rows[0].isNew && !rows[1].isNew && rows[2].isNew && rows[11].isNew);
}

} // namespace
} // namespace game
