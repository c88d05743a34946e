/*
 * Runs the decisions that steer a character, frame by frame on flat ground: moving by input or
 * towards an enemy, and sitting on a bench. A decision is installed with SetPriorityProcess, and
 * from then on the frames carry it out. The tests change the input or interrupt the character in
 * between, then check where it ends up and whether control was given back.
 */
#include "character/input/CharacterActionEventDecision.h"
#include "character/input/CharacterInput.h"
#include "character/input/InputMoveDecision.h"
#include "character/navigate/NavigateArrow.h"
#include "character/navigate/NavigateManager.h"
#include "character/navigate/WayPointManager.h"
#include "character/runtime/CharacterFixture.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/SceneConstants.h"
#include "cutscene/emotion/EmotionController.h"
#include "data/master/MasterDatas.h"
#include "field/MapManager.h"
#include "field/map/MapObjectResource.h"
#include "field/map/TriggerManager.h"
#include "platform/input/InputManager.h"

namespace game {
namespace {

using engine::Vector3;
using MotionState = CharacterMotionStateType;

class CharacterDecisions : public CharacterFixture {
protected:
    // The managers and master data are created before the input is initialised and the ground is
    // added. The destructor removes them in the opposite order.
    CharacterDecisions() {
        MapManager::CreateInstance();
        InputManager::Initialize();
        GlobalData::masterDatas = std::make_unique<MasterDatas>();
        input.Init();
        AddSurface({0, 0, 0}, {90, 0, 0}, LayerNumber::Ground);
    }
    ~CharacterDecisions() override {
        GlobalData::masterDatas.reset();
        InputManager::Terminate();
        MapManager::DestroyInstance();
    }

    CharacterInput input{GlobalData::saveData->configData};
    WayPointManager wayPoints;
    NavigateArrow arrow;
    TriggerManager triggers;
    MapObjectResource objects;
    CharacterManager manager;
    // Is constructed from the members above it, so it has to be declared after them.
    NavigateManager navigation{arrow, wayPoints, triggers, objects, manager};
    EmotionController emotions;
    std::shared_ptr<Character> player = Add(CharacterType::Player, PlayerId);
};

TEST_F(CharacterDecisions, MoveByInputAndIntoBattle) {
    int moves = 0;
    // Counts the reports of movement, which must not come while the vector is zero.
    input.OnMove = [&] { ++moves; };
    player->SetPriorityProcess(std::make_shared<InputMoveDecision>(*player, input, navigation, wayPoints));
    Run(1);
    EXPECT_EQ(player->GetPosition().x, 0);
    EXPECT_EQ(moves, 0);
    input.moveVector = {100, 0};
    Run(1);
    EXPECT_GT(player->GetPosition().x, 1);
    EXPECT_TRUE(player->IsNextMotionState(MotionState::Run));
    EXPECT_GT(moves, 0);

    const auto enemy = Add(CharacterType::Enemy, 9, {0, 0, 8});
    // The enemy as last argument makes it the goal. The input vector still points along x, yet the
    // character has to come close to the enemy at z = 8.
    player->SetPriorityProcess(std::make_shared<InputMoveDecision>(*player, input, navigation, wayPoints, enemy));
    Run(5);
    EXPECT_LT(Length(player->GetPosition() - enemy->GetPosition()), 1.5f);
}

TEST_F(CharacterDecisions, SitOnABenchUntilThePlayerMoves) {
    AddModel(*player);
    player->DestroyFootEffect();
    // One motion each for sitting down, staying seated and getting up. The seated one, 502, gets a
    // different last argument from the others.
    for (const std::int32_t group : {501, 502, 503})
        AddMotion(*player, group, group == 502);
    bool isGivenBack = false;
    MapActionEventData bench;
    bench.startPosition = {0, 0, 2};
    bench.startRotationY = 180;
    bench.startMotionId = 501;
    bench.loopMotionId = 502;
    bench.endMotionId = 503;
    bench.endPosition = {1, 0, 2};
    bench.actionGravityFlag = true;
    const auto sit = std::make_shared<CharacterActionEventDecision>(
        *player, bench, nullptr,
        CharacterActionEventDecision::Services{input, navigation, emotions, [&] { isGivenBack = true; }});
    player->SetPriorityProcess(sit);
    // The flag is set as soon as the decision is installed, before a frame has run.
    EXPECT_TRUE(player->isActionEvent);
    // Long enough to walk two units, turn and sit down. The character then stays in the seated
    // motion, as nothing has asked it to leave.
    Run(8);
    EXPECT_LT(Length(player->GetPosition() - bench.startPosition), 0.1f);
    EXPECT_NEAR(player->GetRotationY(), 180, 2);
    EXPECT_EQ(player->GetAnimationGroupId(), 502);
    // Two frames of movement input are enough to request the end. The vector is cleared again, so
    // the rest happens without input.
    input.moveVector = {1, 0};
    Frame();
    Frame();
    input.moveVector = {};
    Run(0.5f);
    EXPECT_EQ(player->GetAnimationGroupId(), 503);
    // Control returns after the motion of getting up, not at its start.
    EXPECT_FALSE(isGivenBack);
    Run(4);
    EXPECT_TRUE(isGivenBack);
    EXPECT_LT(Length(player->GetPosition() - bench.endPosition), 0.1f);

    // The same decision can be installed again after it has finished. Wall collision is off at
    // once, and must be restored even if the action is interrupted.
    player->SetPriorityProcess(sit);
    EXPECT_FALSE(player->IsWallCollisionEnabled());
    player->SetPriorityProcess(nullptr); // interrupts sitting down
    EXPECT_TRUE(player->IsWallCollisionEnabled());
}

// The walk to the bench and the walk away must both survive being stopped from outside.
TEST_F(CharacterDecisions, ReleaseCharacterStoppedOnTheWayToABench) {
    AddModel(*player);
    player->DestroyFootEffect();
    bool isGivenBack = false;
    MapActionEventData bench;
    bench.startPosition = {0, 0, 4};
    bench.endPosition = {2, 0, 0};
    bench.actionGravityFlag = true;
    const auto sit = std::make_shared<CharacterActionEventDecision>(
        *player, bench, nullptr,
        CharacterActionEventDecision::Services{input, navigation, emotions, [&] { isGivenBack = true; }});
    const auto stop = [&] { // stops the character, as a menu does that covers the field
        // Lets the walk begin first, so that there is a movement to stop.
        Run(0.5f);
        player->SetIdle();
        player->SetPosition(player->GetPosition());
    };
    player->SetPriorityProcess(sit);
    stop();
    Run(4);
    // The character arrives near the bench although it was stopped. The tolerance is wider than in
    // an undisturbed run.
    EXPECT_LT(Length(player->GetPosition() - bench.startPosition), 0.6f);

    player->SetPosition({});
    player->SetPriorityProcess(sit);
    Run(0.5f);
    sit->SetForceLoopEnd(true); // requests the end before the motion has started
    // Stops the character again after the end was requested. It must still reach the end position
    // and return control.
    stop();
    Run(4);
    EXPECT_TRUE(isGivenBack);
    EXPECT_LT(Length(player->GetPosition() - bench.endPosition), 0.6f);
}

// The partner gets no model, so the event can't get as far as its motions.
TEST_F(CharacterDecisions, EndEvenIfTheModelNeverLoads) {
    const auto partner = Add(CharacterType::FollowingCharacter, PartnerId);
    const auto sit = std::make_shared<CharacterActionEventDecision>(
        *partner, MapActionEventData(), nullptr,
        CharacterActionEventDecision::Services{input, navigation, emotions, [] {}});
    partner->SetPriorityProcess(sit);
    Run(3);
    EXPECT_TRUE(partner->isActionEvent);
    // The event was still active after three seconds. The request must end it within one frame,
    // without waiting for the model.
    sit->SetForceLoopEnd(true);
    Frame();
    EXPECT_FALSE(partner->isActionEvent);
}

} // namespace
} // namespace game
