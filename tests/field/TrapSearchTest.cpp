#include "field/PlayedField.h"
#include "field/TrapSearch.h"
#include "world/tables/Ids.h"

#include <numeric>

namespace game {
namespace {

class TrapSearchTest : public PlayedField {};

// With the most people beside things and walls. `traps` of tests/drive searches any map for as long as wanted.
TEST_F(TrapSearchTest, PlayersCanLeaveEveryPlaceThatTheyRunInto) {
    Walk();
    driver->Skip(60); // until the people have models
    TrapSearch search(*main->field, 1);
    const std::vector<std::string> traps = search.Run(2000);
    EXPECT_EQ(std::accumulate(traps.begin(), traps.end(), std::string()), "");
    EXPECT_GT(search.GetReachedCount(), 1000u);
}

TEST_F(TrapSearchTest, PlayersWhoEnterInsideAHouseStandBesideIt) {
    Walk();
    main->field->MapChangeForEvent(world::Village, {-11, 0.02f, 2}, 0);
    Wait([&] { return !IsWalking(); });
    Wait([&] { return IsWalking(); });
    const engine::Vector3 place = GetPlace();
    EXPECT_GT(std::hypot(place.x + 11, place.z - 2), 1);
    EXPECT_LT(std::hypot(place.x + 11, place.z - 2), 6);
}

} // namespace
} // namespace game
