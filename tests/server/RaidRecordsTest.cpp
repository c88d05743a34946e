/*
 * Tests the list of past raids and the rewards for those that were won. Keep writes raids straight
 * into the store without a battle, and List, TakeRewards and the announcements then show what a
 * client gets to see. A raid has two numbers: the monster's, which the tests choose to recognize
 * it, and the RaidId, which has to be read from a list or an announcement before its reward can be
 * taken.
 */
#include "data/master/item/MasterItemData.h"
#include "net/message/battle/RaidMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/battle/Raids.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class RaidRecords : public ServiceFixture {
protected:
    using Monsters = std::vector<std::int32_t>;

    // The first three are bits that can be combined, as in received | lost, which is 6. The filter
    // for all raids is a separate bit and not the sum of the others.
    static constexpr std::int32_t notReceived = 1, received = 2, lost = 4, all = 0x8000; // filters

    RaidRecords() {
        world.tables.masterItemData->records.emplace_back().id = world::StrongSalve;
        world.tables.masterItemData->records.back().flags = static_cast<int>(ItemFlag::StackEnabled);
    }
    // The monster's ID identifies the raid.
    void Keep(const server::Player& player, std::int32_t monster, bool isWon) {
        server::KeepRaid(world, player.id, {.monster = monster, .players = 3, .isWon = isWon});
    }
    // The index of the first raid counts from 0 within the filtered list, so 3 and 3 select the
    // fourth to sixth match.
    RaidRankingEvent List(server::Player& player, std::int32_t filter, std::int32_t first = 0,
                          std::int32_t count = 20) {
        RaidRankingReq request;
        request.StartIndex = first;
        request.ReqCount = count;
        request.ReqFilter = filter;
        return Ask<RaidRankingEvent>(player, request);
    }
    static Monsters GetMonsters(const RaidRankingEvent& list) {
        Monsters monsters;
        for (const RaidRankingParameter& raid : list.RaidList)
            monsters.push_back(raid.MonsterDisplayId);
        return monsters;
    }
    void TakeRewards(server::Player& player, std::int64_t raid,
                     RaidRewardEvent::RequestSuccess result = RaidRewardEvent::RequestSuccess::Success) {
        RaidRewardReq request;
        request.RaidId = raid;
        EXPECT_EQ(Ask<RaidRewardEvent>(player, request).Response, result);
    }
};

TEST_F(RaidRecords, ShowsNewestRaidsFirstByPageAndState) {
    server::Player &mira = LogIn("mira"), &tom = LogIn("tom");
    // Raids 3 and 6 are lost, the other five are won.
    for (std::int32_t monster = 1; monster <= 7; ++monster)
        Keep(mira, monster, monster % 3 != 0);
    // Tom's raid must not show up in any of Mira's lists or counts below.
    Keep(tom, 8, true);
    // Drops earlier updates, so that exactly one remains to be expected for the reward.
    Receive<InventoryUpdateEvent>(mira);
    // The list starts with the newest, 7, 6, 5, so index 2 is raid 5, the only one that counts as
    // received below.
    TakeRewards(mira, List(mira, all).RaidList.at(2).RaidId); // the fifth
    const auto updates = Receive<InventoryUpdateEvent>(mira);
    ASSERT_EQ(updates.size(), 1u);
    EXPECT_EQ(updates[0].inventoryGet.gold, 300);
    const struct {
        std::int32_t filter, first, count;
        Monsters expected;
        std::int32_t total; // on all pages
    } cases[] = {{all, 0, 20, {7, 6, 5, 4, 3, 2, 1}, 7},
                 {all, 0, 3, {7, 6, 5}, 7},
                 {all, 3, 3, {4, 3, 2}, 7},
                 {notReceived, 0, 20, {7, 4, 2, 1}, 4},
                 {notReceived, 2, 2, {2, 1}, 4},
                 {received, 0, 20, {5}, 1},
                 {lost, 0, 20, {6, 3}, 2},
                 {received | lost, 0, 20, {6, 5, 3}, 3}};
    for (const auto& [filter, first, count, expected, total] : cases) {
        const RaidRankingEvent list = List(mira, filter, first, count);
        EXPECT_EQ(GetMonsters(list), expected) << filter;
        EXPECT_EQ(list.filterTotalCount.value_or(IntegerParameter()).Value, total) << filter;
    }
    EXPECT_EQ(List(mira, all).RaidList.at(0).JoinCount, 3);
    EXPECT_EQ(Ask<RaidListCountEvent>(mira, RaidListCountReq()).ListCount, 7);
}

TEST_F(RaidRecords, KeepsAHundredRaidsAndAllRewards) {
    server::Player& mira = LogIn("mira");
    Keep(mira, 1, true);
    // Of these 119 lost raids, the oldest 20 have to go. The list then holds 120 down to 22, which
    // are 99 raids at index 0 to 98, and at index 99 raid 1, which stays despite its age because
    // its reward hasn't been taken.
    for (std::int32_t monster = 2; monster <= 120; ++monster)
        Keep(mira, monster, false);
    EXPECT_EQ(Ask<RaidListCountEvent>(mira, RaidListCountReq()).ListCount, 100);
    EXPECT_EQ(GetMonsters(List(mira, all, 98)), (Monsters{22, 1}));
}

TEST_F(RaidRecords, RewardsAreAnnouncedUntilTheyAreTaken) {
    server::Player* mira = &LogIn("mira");
    Keep(*mira, 1, true);
    Keep(*mira, 2, false); // without a reward
    Keep(*mira, 3, true);
    EXPECT_EQ(Receive<RaidAnnounceEvent>(*mira).size(), 2u);
    std::int32_t room = 0;
    // Swapping with 0 empties the quota and remembers it in room. The same swap further down
    // restores it.
    ChangeWallet(*mira, [&](TradePacketParameter& wallet) { std::swap(room, wallet.bagQuota); });
    TakeRewards(*mira, List(*mira, all).RaidList.at(0).RaidId, RaidRewardEvent::RequestSuccess::BagIsFull);
    EXPECT_EQ(Receive<RaidAnnounceEvent>(*mira).size(), 1u);
    ChangeWallet(*mira, [&](TradePacketParameter& wallet) { std::swap(room, wallet.bagQuota); });
    // The first login still announces two raids, since the refused attempt must not use up a
    // reward. Each round takes one, so the next login announces one less, until none is left.
    for (std::size_t left : {2u, 1u, 0u}) {
        LogOut(*mira);
        mira = &LogIn("mira");
        const auto announced = Receive<RaidAnnounceEvent>(*mira);
        ASSERT_EQ(announced.size(), left);
        if (left > 0)
            TakeRewards(*mira, announced[0].RaidId);
    }
}

} // namespace
} // namespace game
