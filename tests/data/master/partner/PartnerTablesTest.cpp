/*
 * Checks the limit on a talk's choices and the random selection of ids by group. The first test
 * saves a table, reloads it and then damages one byte, while the second repeats a random draw
 * until the possible results have shown up.
 */
#include "data/master/partner/MasterPartnerActionTalkData.h"
#include "data/master/partner/MasterPartnerBigdataData.h"

#include <set>

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(MasterPartnerActionTalkData, HasAtMostFourChoices) {
    MasterPartnerActionTalkData table;
    for (std::int32_t i = 0; i < 3; ++i) {
        PartnerActionTalkData& talk = table.records.emplace_back();
        talk.id = i;
        // Gives the actions 100, 101 and 100, with 0, 1 and 2 choices, so action 100 finds the
        // first and the last row.
        talk.actionId = 100 + i % 2;
        talk.choices.resize(static_cast<std::size_t>(i));
    }
    table.records[2].choices[1].choice = "Why?";
    std::vector<std::uint8_t> file = table.SaveBinary();
    ASSERT_TRUE(table.LoadBinary(file));
    const auto talks = table.GetListByActionId(100);
    ASSERT_EQ(talks.size(), 2u);
    EXPECT_TRUE(talks[0]->choices.empty());
    ASSERT_EQ(talks[1]->choices.size(), 2u);
    EXPECT_EQ(talks[1]->choices[1].choice, "Why?");
    EXPECT_TRUE(table.GetListByActionId(102).empty());

    // The row starts after a 12-byte header, and 5 is one more than the limit.
    file[12 + 10] = 5; // changes the first row's number of choices
    EXPECT_FALSE(table.LoadBinary(file));
}

TEST(MasterPartnerBigdataData, RandomIdsContainWholeGroups) {
    // Groups are taken whole and in a circle from a random start. Rows 0 and 1 (group 7) and row 2
    // (group 5) give 0, 1, 2, 0, 1 or 2, 0, 1, 2, three groups each. With groups of four, 8 ids
    // fit but a third group would make 12 and is left out, and a single group of 11 gives nothing.
    const struct {
        std::vector<std::int32_t> groups;
        std::set<std::vector<std::int32_t>> results; // possible results, one for each group that can be first
    } cases[] = {
        {{}, {{}}},
        {{7, 7, 5}, {{0, 1, 2, 0, 1}, {2, 0, 1, 2}}},
        {{1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3},
         {{0, 1, 2, 3, 4, 5, 6, 7}, {4, 5, 6, 7, 8, 9, 10, 11}, {8, 9, 10, 11, 0, 1, 2, 3}}},
        {std::vector<std::int32_t>(11), {{}}},
    };
    for (const auto& [groups, results] : cases) {
        MasterPartnerBigdataData table;
        for (const std::int32_t group : groups) {
            PartnerBigdataData row;
            row.id = static_cast<std::int32_t>(table.records.size());
            row.groupId = group;
            table.records.push_back(row);
        }
        std::set<std::vector<std::int32_t>> drawn;
        // The sets must be equal, so each possible start has to occur. With three equally likely
        // starts, missing one in 100 draws is practically impossible.
        for (int i = 0; i < 100; ++i)
            drawn.insert(table.GetRandomIds());
        EXPECT_EQ(drawn, results);
    }
}

} // namespace
} // namespace game
