#include "field/FieldFixture.h"
#include "field/StuckSpotSearch.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/ConnectionMessages.h"
#include "world/tables/Ids.h"

#include <numeric>

namespace game {
namespace {

class StuckSpotSearchTest : public FieldFixture {};

// Uses the map with the most people near objects and walls. To search other maps, or for longer, use the `traps`
// command of the program in tests/drive.
TEST_F(StuckSpotSearchTest, PlayersNeverGetStuck) {
    Walk();
    driver->Skip(60); // until the characters' models are loaded
    StuckSpotSearch search(*main->field, 1);
    const std::vector<std::string> traps = search.Run(2000);
    EXPECT_EQ(std::accumulate(traps.begin(), traps.end(), std::string()), "");
    EXPECT_GT(search.GetReachedCount(), 1000u);
}

TEST_F(StuckSpotSearchTest, LoginInsideAWallMovesThePlayerBesideIt) {
    Walk();
    const engine::Vector3 wall{-7.9f, 0.02f, -0.2f};
    main->field->leaderCharacter->SetPosition(wall);
    main->field->netField->netWalk.SendMove(wall, 0, MoveInterpolation::Teleportation);
    Settle();
    main->field->Logout();
    Wait([&] { return !main->field; });
    Walk();
    const engine::Vector3 place = GetPlace();
    const float distance = Length(place - wall);
    EXPECT_GT(distance, 0.4f);
    EXPECT_LT(distance, 3);
}

} // namespace
} // namespace game
