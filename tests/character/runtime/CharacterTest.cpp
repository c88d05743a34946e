/*
 * Checks what a character does apart from plain movement: who decides its behaviour, what it
 * shows, where it turns and looks, and how it handles hit points, destruction and commands.
 * Behaviour comes from a brain, or from a decision that takes precedence while it is set. Tagged
 * commands drive clock hands and object animations. Several results appear at once, others need
 * frames to pass, and the static camera settings outlive a single character.
 */
#include "camera/CameraManager.h"
#include "camera/activity/CameraSnap.h"
#include "character/runtime/CharacterCommands.h"
#include "character/runtime/CharacterFixture.h"
#include "character/runtime/CharacterModuleLookAtIK.h"
#include "character/runtime/MoveDecisionBase.h"
#include "core/const/ConfigTypes.h"
#include "field/FieldContext.h"

#include <limits>
#include <numbers>

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;
using MotionState = CharacterMotionStateType;

class CharacterTest : public CharacterFixture {};

// Records the callbacks it receives.
struct Decision : MoveDecisionBase {
    explicit Decision(std::string& notes) : log(notes) {}
    void Initialization() override { log += '+'; }
    void Finalization() override { log += '-'; }
    // Without a character the decision goes on and returns true. With one, it hands over to `next`
    // during its own update and returns false; a null `next` leaves the character without a
    // decision.
    bool Update() override {
        log += '.';
        return !character || (character->SetPriorityProcess(next), false);
    }
    std::string& log;
    Character* character = nullptr; // the character that receives the next decision
    std::shared_ptr<MoveDecisionBase> next;
};
struct Brain : ICharacterBrain {
    explicit Brain(std::string& notes) : log(notes) {}
    void Update(float) override { log += 'b'; }
    std::string& log;
};

TEST_F(CharacterTest, BrainRunsOnlyWithoutDecision) {
    Character& someone = *Add(CharacterType::NonPlayer);
    std::string log, nextLog;
    someone.SetBrain(std::make_unique<Brain>(log));
    Frame();
    const auto first = std::make_shared<Decision>(log), second = std::make_shared<Decision>(nextLog);
    someone.SetPriorityProcess(first);
    Frame();
    first->character = &someone;
    first->next = second;
    Frame();
    EXPECT_EQ(someone.GetPriorityProcess(), second);
    Frame();
    second->character = &someone; // `second` removes itself in its next update
    Frame();
    Frame();
    // Frame by frame: the brain runs once, `first` runs twice and ends as `second` starts,
    // `second` runs twice and ends, and the brain returns one frame later. Neither the brain nor
    // `second` is updated in the frame of the handover.
    EXPECT_EQ(log, "b+..-b");
    EXPECT_EQ(nextLog, "+..-");
}

TEST_F(CharacterTest, SettingsHideEquipmentOfOwnCharactersOnly) {
    const Character& player = *Add(CharacterType::Player, PlayerId);
    const Character& partner = *Add(CharacterType::FollowingCharacter, PartnerId);
    const Character& other = *Add(CharacterType::Person, 3);
    // Has the same id as the player but another type, so it must not count as the user's own
    // character.
    const Character& villager = *Add(CharacterType::NonPlayer, PlayerId);
    EXPECT_TRUE(player.IsMy() && player.IsLeader() && partner.IsPartner() && partner.IsFollowingCharacter());
    EXPECT_FALSE(villager.IsMy());
    using Type = VisibleWeaponType;
    for (const auto& [type, ofPlayer, ofPartner] : {std::tuple{Type::Invisible, false, false},
                                                    {Type::Visible, true, true},
                                                    {Type::VisiblePlayer, true, false},
                                                    {Type::VisiblePartner, false, true}}) {
        EXPECT_EQ(Character::IsWeaponVisibleByConfig(player, type), ofPlayer);
        EXPECT_EQ(Character::IsWeaponVisibleByConfig(partner, type), ofPartner);
        EXPECT_TRUE(Character::IsWeaponVisibleByConfig(other, type));
        EXPECT_TRUE(Character::IsWeaponVisibleByConfig(villager, type));
    }
}

TEST_F(CharacterTest, DashesAfterTwoSecondsOfRunning) {
    Character& player = *Add(CharacterType::Player, PlayerId);
    for (const bool looksThroughEyes : {false, true}) {
        CameraManager::VRModeEnabled = looksThroughEyes;
        player.SetNextMotion(MotionState::Idle);
        Frame();
        player.SetNextMotion(MotionState::Run);
        // 1.9375 seconds are 31 frames of 1/16 second; the next frame completes the two seconds.
        Run(1.9375f);
        EXPECT_TRUE(player.IsNextMotionState(MotionState::Run));
        Frame();
        EXPECT_EQ(player.IsNextMotionState(MotionState::Dash), !looksThroughEyes);
    }
    // The flag is static and would otherwise stay set for later tests.
    CameraManager::VRModeEnabled = false;
}

TEST_F(CharacterTest, TurnsToServerRotationOnArrival) {
    Character& person = *Add(CharacterType::Person);
    // This rotation waits while the person runs, and also while it fishes at the destination;
    // Emotion lets the turn happen.
    person.SetSyncNextRotation(Quaternion::Euler({0, 90, 0}));
    person.SetNextPosition({0, 0, 2});
    person.SetNextMotion(MotionState::Run);
    Run(0.25f);
    EXPECT_NEAR(person.GetRotationY(), 0, 0.01f);
    person.SetNextMotion(MotionState::Fishing, 1);
    person.SetPosition({0, 0, 2});
    Run(1);
    EXPECT_NEAR(person.GetRotationY(), 0, 0.01f);
    person.SetNextMotion(MotionState::Emotion, 1);
    Run(1);
    EXPECT_NEAR(person.GetRotationY(), 90, 0.1f);
    EXPECT_TRUE(person.IsEmotion());
}

TEST_F(CharacterTest, LimitsHitPoints) {
    Character& someone = *Add(CharacterType::Enemy);
    // No maximum has been set yet, so the percentage must be 0 rather than the result of a
    // division by zero.
    EXPECT_EQ(someone.GetHitPointPercentage(), 0);
    someone.maxHitPoint = 200;
    // The values add up: 0 + 50 gives 50, adding the largest int would overflow if summed plainly
    // and has to end at 200, and 200 - 300 ends at 0. With a maximum of 200, the percentage is
    // half the points.
    for (const auto& [value, expected] : {std::pair{50, 50}, {std::numeric_limits<int>::max(), 200}, {-300, 0}}) {
        someone.AddHitPoint(value);
        EXPECT_EQ(someone.hitPoint, expected);
        EXPECT_EQ(someone.GetHitPointPercentage(), expected / 2);
    }
}

TEST_F(CharacterTest, CanBeUsedAfterDestroy) {
    const auto someone = Add(CharacterType::Person);
    // These references turn false once their object is gone: the model goes with Destroy, while
    // the character's own scene object stays. Without a model, the head position falls back to one
    // unit up.
    const engine::Ref<ModelObject> model = AddModel(*someone);
    const engine::Ref<engine::SceneObject> object = someone->GetTransform().GetObject();
    EXPECT_FALSE(Character::IsNullOrDestroy(someone));
    someone->Destroy();
    EXPECT_TRUE(Character::IsNullOrDestroy(someone));
    EXPECT_FALSE(model);
    EXPECT_TRUE(object);
    EXPECT_EQ(someone->GetHeadPosition(), Vector3::Up());
}

TEST_F(CharacterTest, LooksAtInterestingCharacters) {
    const auto partner = Add(CharacterType::Person, PartnerId), other = Add(CharacterType::Person, 3);
    partner->collisionMaskType = other->collisionMaskType = CharacterCollisionMaskType::None;
    const engine::Ref<ModelObject> model = AddModel(*partner, {"Hips", "Neck", "Head"});
    AddModel(*other);
    Frame();
    // Two seconds give the head time to finish turning before its angle is measured from z towards
    // x.
    const auto getYaw = [&] {
        Run(2);
        const Vector3 view = model->GetHeadBone()->GetRotation() * Vector3::Forward();
        return std::atan2(view.x, view.z) * 180 / std::numbers::pi_v<float>;
    };
    const auto moveTo = [&](float degrees) {
        other->SetPosition(Quaternion::Euler({0, degrees, 0}) * Vector3{0, 0, 3});
    };
    partner->lookAt->SetLookAtCharacter(other);
    moveTo(45);
    EXPECT_NEAR(getYaw(), 45, 5);
    // 59 and 61 lie on either side of the angle beyond which the target is ignored and the head
    // returns to the front.
    moveTo(59);
    EXPECT_GT(getYaw(), 40);
    moveTo(61);
    EXPECT_NEAR(getYaw(), 0, 1);
    moveTo(-45);
    EXPECT_NEAR(getYaw(), -45, 5);
    partner->SetLookAtEnabled(false);
    EXPECT_NEAR(getYaw(), 0, 1);
    partner->SetLookAtEnabled(true);
    other->Destroy();
    EXPECT_NEAR(getYaw(), 0, 1);

    CameraManager::SetSnapCamera(false); // activates the photo camera at the origin instead of the current view
    CameraManager::GetCameraSnap().SetAttentionMode(true);
    // From here the origin lies in the direction (2, 2, 2), which has a yaw of 45 degrees.
    partner->SetPosition({-2, -2, -2});
    EXPECT_NEAR(getYaw(), 45, 5);
}

TEST_F(CharacterTest, ClockHandsShowTheTime) {
    FieldContext context;
    Character& hand = *Add(CharacterType::Gimmick);
    // One server hour is a whole day here: 16 minutes and 15 seconds are 16.25 / 60 * 24 = 6.5
    // hours. The hour hand has then turned by 6.5 / 12 * 360 = 195 degrees; as the hands turn
    // towards negative angles, the rotation reads 360 - 195 = 165.
    for (const auto& [minute, second, hour, hourHand, minuteHand] :
         {std::tuple{0, 0, 0.f, 0.f, 0.f}, {16, 15, 6.5f, 165.f, 180.f}, {59, 59, 23.99f, 0.5f, 2.f}}) {
        context.serverDateTime = DateTime(2020, 1, 1, 13, minute, second);
        EXPECT_NEAR(context.GetCurrentDayNightTime(), hour, 0.01f);
        hand.AddCommand(std::make_shared<CharacterClockHourHandCommand>(hand, context), CharacterCommandTag::ClockHand);
        EXPECT_NEAR(hand.GetRotationY(), hourHand, 0.1f);
        // Both commands turn the same character, so the first must be gone before the second is
        // added.
        hand.RemoveCommandByTag(CharacterCommandTag::ClockHand);
        hand.AddCommand(std::make_shared<CharacterClockMinuteHandCommand>(hand, context),
                        CharacterCommandTag::ClockHand);
        EXPECT_NEAR(hand.GetRotationY(), minuteHand, 0.5f);
        hand.RemoveCommandByTag(CharacterCommandTag::ClockHand);
    }
}

TEST_F(CharacterTest, PlaysAnimationsOnObjects) {
    Character& thing = *Add(CharacterType::Gimmick);
    AddModel(thing, {"Lid"}, ModelType::Default);
    AddMotion(thing, 1);
    thing.InitGimmickModel(*thing.modelObject);
    const auto command = std::make_shared<CharacterPlayAnimationCommand>(thing, 1);
    thing.AddCommand(command, CharacterCommandTag::PlayAnimation);
    Run(0.5f);
    EXPECT_TRUE(command->IsRun());
    EXPECT_NEAR(thing.modelObject->GetAnimation().GetTime("1"), 0.5f, 0.1f);
    // After 1.25 seconds in total the clip is over and the command with it. Playing by name
    // afterwards starts again from the beginning.
    Run(0.75f);
    EXPECT_FALSE(command->IsRun());
    thing.PlayAnimationByName("1");
    Run(0.25f);
    EXPECT_NEAR(thing.modelObject->GetAnimation().GetTime("1"), 0.25f, 0.1f);
}

} // namespace
} // namespace game
