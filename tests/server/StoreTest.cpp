#include "TempFolder.h"
#include "net/message/ValueRecords.h"
#include "net/message/battle/RaidMessages.h"
#include "server/game/Store.h"
#include "server/game/battle/Raids.h"

#include <chrono>
#include <thread>

#include <gtest/gtest.h>

namespace game {
namespace {

// Web pages look into what the game server keeps, on threads of their own.
TEST(GameStore, WaitsForWhoeverElseWrites) {
    constexpr server::Shelf<IntegerParameter> shelf{"test"};
    TempFolder folder;
    server::Store store(folder / "characters.db");
    store.Begin();
    store.Put(shelf, 1, 1, IntegerParameter(5));
    std::thread other([&] { server::Store(folder / "characters.db").Put(shelf, 1, 2, IntegerParameter(6)); });
    std::this_thread::sleep_for(std::chrono::milliseconds(20)); // without it, the test only shows less
    store.End(true);
    other.join();
    EXPECT_EQ(store.Get(shelf, 1, 1).Value, 5);
    EXPECT_EQ(store.Get(shelf, 1, 2).Value, 6);
}

TEST(RaidList, KeepsTheLatestAndWhatStillBringsRewards) {
    constexpr server::Shelf<RaidRankingParameter> raids{"raids"};
    constexpr std::int32_t player = 2, count = 150;
    TempFolder folder;
    server::World world(folder / "characters.db", "");
    world.store.Begin();
    for (int i = 0; i < count; ++i)
        server::KeepRaid(world, player, {.isWon = i == 0});
    world.store.End(true);
    const auto kept = world.store.GetAll(raids, player);
    EXPECT_EQ(kept.size(), 100u);
    EXPECT_TRUE(kept.begin()->second.IsDestroy);
    EXPECT_EQ(kept.rbegin()->first, count);
}

} // namespace
} // namespace game
