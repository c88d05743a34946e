/*
 * Checks how the ride menu's lists and growth values are computed, without a scene or a server.
 * The fixture fills the master tables with three mounts, and the tests add owned mounts, items and
 * money to the user data. The lists read both, so after a change, a test calls one of the Init
 * methods again and compares the resulting rows and their buttons.
 */
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/master/ride/MasterRideLevelUpData.h"
#include "data/player/UserData.h"
#include "menus/ride/UIRideDataList.h"
#include "net/message/item/ItemRecords.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using Button = UIRideListItemData::ButtonType;

class RideLists : public testing::Test {
protected:
    RideLists() {
        // Mounts of the rarities 1, 3 and 8, with 3, 4 and 3 possible limit breaks. The level table ends at 22.
        constexpr std::int32_t rarities[] = {1, 3, 8}, limits[] = {3, 4, 3};
        // Mount 1 has the looks 10 to 12, mount 2 has 20 to 22 and mount 3 has 30 to 32. Buying a
        // mount takes two of the items 101, 102 or 103, and a look takes two of the items 200, 201
        // or 202, depending on its last digit.
        for (std::int32_t i = 0; i < 3; ++i) {
            RideCharacterData& ride = masterDatas.masterRideCharacterData->records.emplace_back();
            ride.id = i + 1;
            ride.rarity = rarities[i];
            ride.maxLimitBreak = limits[i];
            ride.levelupTableId = 1;
            ride.openLookId = ride.id * 10;
            ride.itemId = 100 + ride.id;
            ride.itemCount = 2;
            for (const std::int32_t look : {ride.openLookId, ride.openLookId + 1, ride.openLookId + 2}) {
                RideOpenLookData& row = masterDatas.masterRideOpenLookData->records.emplace_back();
                row.id = look;
                row.rideMasterId = ride.id;
                row.itemId = 200 + look % 10;
                row.itemCount = 2;
            }
            RideLimitBreakData& steps = masterDatas.masterRideLimitBreakData->records.emplace_back();
            steps.id = ride.id;
            // The first limit break costs 100 gold and no items, so the button tests can switch it
            // on and off with money alone.
            steps.levels = {{1, 100, {}}, {2, 200, {{300, 1}}}, {3, 300, {}}};
        }
        for (std::int32_t rank = 1; rank <= 9; ++rank) {
            RideRarityData& row = masterDatas.masterRideRarityData->records.emplace_back();
            row.id = rank;
            // Each rank allows five more levels, so from rank 5 on, the limit of 25 exceeds the
            // level table.
            row.maxLevel = 5 * rank;
        }
        RideLevelUpData& levels = masterDatas.masterRideLevelUpData->records.emplace_back();
        levels.id = 1;
        for (std::int32_t level = 1; level <= 22; ++level)
            levels.levels.push_back({level, 10 * level});
    }
    // The player gets the first two looks of the mount but not the third, so the list of looks can
    // be tested with both kinds.
    void Own(std::int32_t ride, std::int32_t level, std::int32_t limitBreaks,
             CharacterRidingState state = CharacterRidingState::None) {
        CharacterRideStatus& status = userData.rideList.rideList.emplace_back();
        status.rideMasterId = ride;
        status.level = level;
        status.limitBreakCount = limitBreaks;
        status.nowLookId = ride * 10;
        status.avatarLookIds = {ride * 10, ride * 10 + 1};
        status.state = state;
    }
    // The item's ID doubles as its unique ID, so repeated calls add up: two calls with one piece
    // each are enough for a price of two.
    void Have(std::int32_t item, std::int32_t count) {
        ItemDataPacketParameter packet;
        packet.itemId = item;
        packet.itemUniqueId = item;
        packet.itemStack = count;
        userData.inventory.bag.AddItem(packet);
    }
    std::vector<std::pair<std::int32_t, Button>> GetRows() const {
        std::vector<std::pair<std::int32_t, Button>> rows;
        for (const UIRideListItemData& row : lists.GetDataList())
            rows.emplace_back(row.tag, row.buttonType);
        return rows;
    }

    MasterDatas masterDatas;
    UserData userData;
    // Declared after the tables and the user data, because members are initialized in this order
    // and the lists are built from both.
    UIRideDataList lists{masterDatas, userData};
};

// The rank is the rarity plus the limit breaks, at most 9: mount 3 with three breaks would have 8
// + 3 = 11 and gets 9. The level limit is five times the rank, cut to 22 while the mount can still
// use the table: mount 2 at rank 5 gets 22 instead of 25. The next level needs ten times the
// current level, or 0 if there is no next level.
TEST_F(RideLists, CalculateMaximumRankAndLevel) {
    const struct {
        std::int32_t ride, level, limitBreaks;
        std::int32_t rank, maxRank, maxLevel, nextExp;
    } cases[] = {
        {2, 7, 2, 5, 7, 22, 70},                        // rank 5 allows level 25, but the level table ends at 22
        {2, 25, 2, 5, 7, 25, 0},                        // the mount has the last level of its rank
        {2, 24, 2, 5, 7, 22, 0},                        // level 24 is beyond the level table
        {3, 1, 3, 9, 9, 22, 10},                        // the maximum rank is 9
        {1, 0, 0, 1, 4, 5, 0},                          // the player doesn't own this mount
        {1, 5, 0, 1, 4, 5, 0},                          // the mount has the last level of its rank
        {1, 4, 0, 1, 4, 5, 40},  {9, 4, 0, 0, 0, 0, 0}, // mount 9 doesn't exist
    };
    for (const auto& [ride, level, limitBreaks, rank, maxRank, maxLevel, nextExp] : cases) {
        CharacterRideGrowth growth;
        growth.level = level;
        growth.limitBreakCount = limitBreaks;
        growth.CalcGrowth(ride, masterDatas);
        EXPECT_EQ(growth.rank, rank) << ride << ' ' << level;
        EXPECT_EQ(growth.maxRank, maxRank) << ride << ' ' << level;
        EXPECT_EQ(growth.maxLevel, maxLevel) << ride << ' ' << level;
        EXPECT_EQ(growth.nextExp, nextExp) << ride << ' ' << level;
    }
    CharacterRideGrowth growth; // the mount has its maximum level, which another limit break raises
    growth.level = 5;
    growth.CalcGrowth(1, masterDatas);
    // The result holds differences, not new values. The rank rises from 1 to 2 and the level limit
    // from 5 to 10, so the gains are 1 and 5. The needed experience goes from 0 to 50, because
    // level 5 is no longer the last one.
    const CharacterRideGrowth gain = growth.GetNextLimitBreak(1, masterDatas);
    EXPECT_EQ(gain.rank, 1);
    EXPECT_EQ(gain.maxRank, 0);
    EXPECT_EQ(gain.level, 0);
    EXPECT_EQ(gain.maxLevel, 5);
    EXPECT_EQ(gain.nextExp, 50);
}

TEST_F(RideLists, ButtonsDependOnTheMountsState) {
    Own(1, 3, 0, CharacterRidingState::Active);
    lists.InitRideDataListForRide();
    EXPECT_EQ(GetRows(), (std::vector<std::pair<std::int32_t, Button>>{{1, Button::Deselect}}));
    masterDatas.masterRideCharacterData->records[2].flags = 1; // players who don't own the mount can see it
    // Mount 2 appears as soon as the player has one of its items, but it costs two, so there is no
    // button yet.
    Have(102, 1);
    lists.InitRideDataListForRide();
    EXPECT_EQ(GetRows(), (std::vector<std::pair<std::int32_t, Button>>{
                             {1, Button::Deselect}, {2, Button::None}, {3, Button::None}}));
    Have(102, 1);
    Own(3, 8, 1);
    lists.SetSortType(RideSortType::LevelDesc);
    lists.InitRideDataListForRide();
    // Mount 3 at level 8 comes before mount 1 at level 3, and the mount that isn't owned comes
    // last.
    EXPECT_EQ(GetRows(), (std::vector<std::pair<std::int32_t, Button>>{
                             {3, Button::Change}, {1, Button::Deselect}, {2, Button::Open}}));
    lists.SetFilterList({{static_cast<std::int32_t>(RideFilterType::Having), 0, {}},
                         {static_cast<std::int32_t>(RideFilterType::RareRankNormal), 1, {}}});
    lists.InitRideDataListForRide();
    EXPECT_EQ(GetRows(), (std::vector<std::pair<std::int32_t, Button>>{{1, Button::Deselect}}));

    lists.SetFilterList({});
    userData.inventory.gold.money = 100;
    lists.InitRideDataListForLimitBreak(); // the third mount has no limit breaks left
    // Mount 3 has had just one of its three limit breaks, but with a rarity of 8, this already
    // takes it to the maximum rank of 9.
    EXPECT_EQ(GetRows(), (std::vector<std::pair<std::int32_t, Button>>{{1, Button::LimitBreak}}));
    userData.inventory.gold.money = 99;
    lists.InitRideDataListForLimitBreak();
    EXPECT_EQ(GetRows(), (std::vector<std::pair<std::int32_t, Button>>{{1, Button::None}}));

    lists.InitSkinDataList(1);
    // Look 12 is missing because the player neither owns it nor has an item for it. One item 202
    // makes it appear below, but without a button, as it costs two.
    EXPECT_EQ(GetRows(), (std::vector<std::pair<std::int32_t, Button>>{{10, Button::Now}, {11, Button::Change}}));
    Have(202, 1);
    lists.InitSkinDataList(1);
    EXPECT_EQ(GetRows().back(), (std::pair<std::int32_t, Button>{12, Button::None}));
    lists.InitSkinDataList(2); // the player doesn't own this mount
    EXPECT_TRUE(GetRows().empty());
}

// Mounts 1 and 2 both have rank 3, one as 1 + 2 and the other by its rarity, and both have level
// 5. Such ties are resolved by ascending ID even in the descending orders, so RankDesc gives 3, 1,
// 2. The mounts are added in the opposite order, so that the result can't come from the order of
// adding.
TEST_F(RideLists, SortByRankAndThenByKind) {
    Own(3, 2, 0);
    Own(2, 5, 0);
    Own(1, 5, 2);
    const std::pair<RideSortType, std::vector<std::int32_t>> orders[] = {
        {RideSortType::IdAsc, {1, 2, 3}},    {RideSortType::IdDesc, {3, 2, 1}},   {RideSortType::RankAsc, {1, 2, 3}},
        {RideSortType::RankDesc, {3, 1, 2}}, {RideSortType::LevelAsc, {3, 1, 2}}, {RideSortType::LevelDesc, {1, 2, 3}}};
    for (const auto& [type, order] : orders) {
        lists.SetSortType(type);
        lists.InitRideDataListForSkin();
        std::vector<std::int32_t> tags;
        for (const UIRideListItemData& row : lists.GetDataList())
            tags.push_back(row.tag);
        EXPECT_EQ(tags, order) << static_cast<int>(type);
    }
}

} // namespace
} // namespace game
