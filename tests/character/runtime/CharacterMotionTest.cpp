/*
 * Drives one character with a model through its motion states and checks the motion group,
 * blending, speed and look-at that result. Tests register motion groups, then request a state and
 * let at least one frame take it up before they read the character or its animation player. Blend
 * and event data belong to the character's own animation resource, so a test puts them in place
 * before it requests the motion they apply to.
 */
#include "character/animation/AnimationBlendList.h"
#include "character/animation/AnimationEventList.h"
#include "character/runtime/CharacterFixture.h"

namespace game {
namespace {

using Event = AnimationEventType;
using MotionState = CharacterMotionStateType;

class ActingCharacter : public CharacterFixture {
protected:
    ActingCharacter() {
        AddMotion(someone, 10101, true);
        AddMotion(someone, 10201, true);
        Frame();
    }
    void Do(MotionState type) {
        someone.SetNextMotion(type);
        Frame();
    }
    // Replaces the whole event list, so just the latest group has events and a reference from an
    // earlier call dangles. The caller fills the returned keys in place.
    std::vector<AnimationEventKey>& AddEvents(std::int32_t groupId) {
        auto& list = someone.animationResource.animEventList;
        list = std::make_unique<AnimationEventList>();
        list->records.emplace_back().id = groupId;
        return list->records.back().keys;
    }
    static AnimationEventKey MakeKey(float time, Event type, std::int32_t state = 0) {
        AnimationEventKey key;
        key.time = time;
        key.eventType = type;
        key.ignoreMoveState = key.ignoreLookAtState = state;
        return key;
    }
    AnimationSystem& GetPlayer() { return *someone.GetAnimation(); }

    // Members are initialised in this order: the character has to exist before a model is attached
    // to it, and both before the constructor body adds motions.
    Character& someone = *Add(CharacterType::Unknown);
    ModelObject& model = AddModel(someone);
};

TEST_F(ActingCharacter, ContinuesWithTheFollowingMotion) {
    for (const std::int32_t group : {10105, 10401, 10601})
        AddMotion(someone, group);
    AddMotion(someone, 10106, true);
    AddMotion(someone, 10602, true);
    for (const auto& [first, next, group] : {std::tuple{MotionState::SitStart, MotionState::SitLoop, 10106},
                                             {MotionState::Damage, MotionState::IdleBattle, 10201},
                                             {MotionState::Dead, MotionState::DeadLoop, 10602}}) {
        Do(first);
        // The first motion must still play after 0.8 seconds and have ended 0.5 seconds later. The
        // final two seconds show that the following motion stays instead of moving on again.
        Run(0.8f);
        EXPECT_EQ(someone.GetMotionState(), first);
        Run(0.5f);
        EXPECT_EQ(someone.GetMotionState(), next);
        EXPECT_TRUE(someone.IsMotion(group));
        Run(2);
        EXPECT_EQ(someone.GetMotionState(), next);
    }
    EXPECT_TRUE(someone.IsDeadMotionLoop() && someone.IsDeadState());
}

TEST_F(ActingCharacter, TreatsMissingMotionAsFinished) {
    AddMotion(someone, 10601);
    AddMotion(someone, 10602, true);
    AddMotion(someone, 10603);
    // Removing the clips leaves the groups registered but with nothing to play, which is the case
    // under test.
    for (const char* clip : {"10601", "10602", "10603"})
        GetPlayer().RemoveClip(clip);
    Do(MotionState::IdleBattle);
    Do(MotionState::Dead);
    Run(0.5f);
    EXPECT_TRUE(someone.IsDeadMotionLoop()); // true even without clips, as other characters wait for this motion
    Do(MotionState::DeadEnd);
    Run(0.5f);
    EXPECT_EQ(someone.GetMotionState(), MotionState::IdleBattle);
}

TEST_F(ActingCharacter, BlendsDependingOnTheNewMotion) {
    for (const std::int32_t group : {10301, 10401, 10701})
        AddMotion(someone, group);
    const auto fades = [&](MotionState type) {
        Do(type);
        Frame();
        return GetPlayer().blendFlag;
    };
    EXPECT_FALSE(fades(MotionState::StepBack));
    EXPECT_TRUE(fades(MotionState::IdleBattle));
    EXPECT_FALSE(fades(MotionState::Attack));
    // StepBack did not blend from the initial motion but does blend from Attack, so the result
    // depends on the motion being left as well.
    EXPECT_TRUE(fades(MotionState::StepBack));
    EXPECT_FALSE(fades(MotionState::Damage));
    someone.SetOneShotKill(true);
    EXPECT_FALSE(fades(MotionState::Idle));
}

TEST_F(ActingCharacter, UsesBlendTimesOfTheBlendList) {
    someone.animationResource.animBlendList = std::make_unique<AnimationBlendList>();
    // Two records cover 10101 to 10201; the first one, with 0.3, wins. Nothing covers the way back
    // from 10201 to 10101, so that change uses 0.1.
    for (const auto& [from, to, time] : {std::tuple{10101, 10102, 0.5f}, {10101, 10201, 0.3f}, {10101, 10201, 0.4f}}) {
        AnimationBlendData& blend = someone.animationResource.animBlendList->records.emplace_back();
        blend.id = from;
        blend.nextAnimGroupId = to;
        blend.blendTime = time;
    }
    Do(MotionState::IdleBattle);
    EXPECT_EQ(GetPlayer().blendTime, 0.3f);
    Do(MotionState::Idle);
    EXPECT_EQ(GetPlayer().blendTime, 0.1f);
}

TEST_F(ActingCharacter, PlaysQueuedAttackMotions) {
    for (const std::int32_t group : {10701, 1, 2})
        AddMotion(someone, group);
    // Queued groups play in order after the attack's own group 10701, and the state stays Attack
    // until the last one has ended.
    someone.AddNextPlayMotionGroupId(1);
    someone.AddNextPlayMotionGroupId(2);
    Do(MotionState::Attack);
    for (const std::int32_t group : {10701, 1, 2}) {
        EXPECT_TRUE(someone.IsMotion(group)) << group;
        EXPECT_TRUE(someone.IsMotionState(MotionState::Attack));
        for (int i = 0; i < 40 && someone.IsMotion(group); ++i)
            Frame();
    }
    Frame();
    EXPECT_TRUE(someone.IsMotionState(MotionState::IdleBattle));
}

TEST_F(ActingCharacter, InterruptedAttackClearsQueuedMotions) {
    for (const std::int32_t group : {10701, 10401, 1})
        AddMotion(someone, group);
    someone.AddNextPlayMotionGroupId(1);
    // Queuing the group twice shows that the interruption drops the whole queue: if one entry
    // survived, it would play after the second attack.
    someone.AddNextPlayMotionGroupId(1);
    Do(MotionState::Attack);
    Do(MotionState::Damage); // interrupts the attack
    Do(MotionState::Attack);
    for (int i = 0; i < 40 && someone.IsMotion(10701); ++i)
        Frame();
    EXPECT_FALSE(someone.IsMotion(1));
    EXPECT_TRUE(someone.IsMotionState(MotionState::IdleBattle));
}

TEST_F(ActingCharacter, SwitchesEmotionsImmediately) {
    AddMotion(someone, 1);
    AddMotion(someone, 2, true);
    EXPECT_TRUE(someone.PlayEmotion(1));
    Run(0.5f);
    EXPECT_TRUE(someone.IsMotion(1) && someone.IsEmotion());
    EXPECT_GT(GetPlayer().GetTime("1"), 0.3f);
    EXPECT_TRUE(someone.PlayEmotion(1));
    EXPECT_EQ(GetPlayer().GetTime("1"), 0);
    EXPECT_TRUE(someone.PlayEmotion(2));
    EXPECT_TRUE(someone.IsMotion(2));
    someone.PlayActionEventEmotion(2); // emotion 2 is already playing
    EXPECT_TRUE(someone.IsNextMotionState(MotionState::Emotion));
    // A different action event emotion first sends the character to Idle; a second call after the
    // frame is then accepted.
    someone.PlayActionEventEmotion(1);
    EXPECT_TRUE(someone.IsNextMotionState(MotionState::Idle));
    Frame();
    someone.PlayActionEventEmotion(1);
    EXPECT_TRUE(someone.IsActionEventMotion());
    someone.SetBattle();
    EXPECT_FALSE(someone.PlayEmotion(1));
}

TEST_F(ActingCharacter, AppliesEventsOfItsMotion) {
    AddMotion(someone, 10102, true);
    AnimationEventKey loop = MakeKey(0.75f, Event::Loop);
    loop.loopStartTime = 0.25f;
    // Movement is blocked from 0.125 to 0.5, and the loop leads from 0.75 back to 0.25. The checks
    // fall at roughly 0.44 and 0.69 seconds, inside and after the blocked span. No key turns the
    // look-at back on, so it returns when the motion is left.
    AddEvents(10102) = {MakeKey(0.125f, Event::IgnoreMove, 1), MakeKey(0.25f, Event::IgnoreLookAt, 1),
                        MakeKey(0.5f, Event::IgnoreMove, 0), loop};
    Do(MotionState::Walk);
    EXPECT_GT(someone.GetMoveSpeed(1), 0);
    Run(0.375f);
    EXPECT_EQ(someone.GetMoveSpeed(1), 0);
    EXPECT_FALSE(someone.IsLookAtBlend());
    Run(0.25f);
    EXPECT_GT(someone.GetMoveSpeed(1), 0);
    for (int i = 0; i < 30; ++i) {
        Frame();
        EXPECT_LE(GetPlayer().GetTime("10102"), 0.8f);
        EXPECT_GE(GetPlayer().GetTime("10102"), 0.1f);
    }
    Do(MotionState::Idle);
    EXPECT_TRUE(someone.IsLookAtBlend());
}

TEST_F(ActingCharacter, StepBackSpeedFollowsTheMotion) {
    someone.SetNextPosition({0, 0, -3});
    Do(MotionState::StepBack);
    EXPECT_NEAR(someone.GetMoveSpeed(1), 3 / 0.2833333f, 0.01f);
    // Movement is now allowed from 0.25 to 0.75, so the remaining distance must be covered in half
    // a second and the speed is twice that distance. With z still at 0, this is 2 * 3 = 6.
    AddEvents(10301) = {MakeKey(0, Event::IgnoreMove, 1), MakeKey(0.25f, Event::IgnoreMove, 0),
                        MakeKey(0.75f, Event::IgnoreMove, 1)};
    someone.SetPosition({});
    Do(MotionState::Idle);
    someone.SetNextPosition({0, 0, -3});
    Do(MotionState::StepBack);
    EXPECT_NEAR(someone.GetMoveSpeed(1), 2 * (3 + someone.GetPosition().z), 0.01f);
}

TEST_F(ActingCharacter, OverridesDefaultMotions) {
    AddMotion(someone, 5, true);
    someone.SetOverrideMotion(MotionState::Idle, 5);
    // Idle has to be left first, because a request for the motion already playing would not pick
    // up the override.
    Do(MotionState::IdleBattle);
    Do(MotionState::Idle);
    EXPECT_TRUE(someone.IsMotion(5));
    someone.SetOverrideMotion(MotionState::Idle, 0);
    Do(MotionState::Idle); // the idle motion is already playing
    EXPECT_TRUE(someone.IsMotion(5));
    someone.SetFieldMotion();
    Frame();
    EXPECT_TRUE(someone.IsMotion(10101));
}

} // namespace
} // namespace game
