/*
 * Checks the search for the battle row and wave that contain an enemy party.
 */
#include "data/master/MasterConsecutiveBattleData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(MasterConsecutiveBattleData, FindsTheWaveOfAParty) {
    MasterConsecutiveBattleData table;
    table.records.resize(2);
    table.records[0].enemyPartys = {{10}, {11}, {12}};
    table.records[1].enemyPartys = {{11}, {13}};
    std::int32_t nowWave = 9, maxWave = 9;
    // Party 11 is in both rows, and the first row wins. Waves count from 0, so it is wave 1 of 3.
    EXPECT_EQ(table.GetByEnemyPartyId(11, nowWave, maxWave), &table.records[0]);
    EXPECT_EQ(std::pair(nowWave, maxWave), std::pair(1, 3));
    EXPECT_EQ(table.GetByEnemyPartyId(14, nowWave, maxWave), nullptr);
    // A failed search overwrites both outputs with 0.
    EXPECT_EQ(std::pair(nowWave, maxWave), std::pair(0, 0));
}

} // namespace
} // namespace game
