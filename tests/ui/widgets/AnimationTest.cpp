/*
 * Checks two animation mechanisms that keep time in different ways. Containers slide, zoom or call
 * custom handlers while engine frames run, and the fixture itself receives those handlers' calls.
 * Tweens need no engine: their fixture sets the time step by hand and updates the group. Both
 * fixtures log what they hear, as progress values or as short words, and the tests compare the log
 * with hand-computed results.
 */
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/PanelFixture.h"
#include "ui/widgets/animation/LegacyUIAnimationGroup.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"

#include <string>
#include <vector>

namespace game {
namespace {

using engine::Vector2;
using AnimationType = LegacyUIAnimationObjectNew::AnimationType;

class AnimatedContainers : public PanelFixture, public IUIAnimationOpen, public IUIAnimationLoop {
protected:
    // A container that records whether it is enabled.
    struct Container : LegacyUIAnimationObjectNew {
        using LegacyUIAnimationObjectNew::LegacyUIAnimationObjectNew;
        // Stores the state without passing it on. It starts as true, so a false value during the
        // opening proves that the animation switched the controls off.
        void SetEnableControl(bool enabled) override { isEnabled = enabled; }
        bool isEnabled = true;
    };
    AnimatedContainers() {
        container.SetSize(400, 100);
        container.SetPosition(30, 40);
    }
    void UpdateOpenAnimation(float t) override { opened.push_back(t); }
    // Progress values lie between 0 and 1, so -1 marks the end of the opening unmistakably in the
    // same list.
    void EndOpenAnimation() override { opened.push_back(-1); }
    void UpdateLoopAnimation(float t) override { looped.push_back(t); }
    // Runs a single frame that lasts the given time, so a test can land exactly on a chosen moment
    // of an animation.
    void Advance(float seconds) { engine::Driver(*engine, seconds).Frames(1); }

    Container container{GetLayer().getTransform(), "Container"};
    std::vector<float> opened, looped;
};

TEST_F(AnimatedContainers, SlideInAndOut) {
    container.SetAnimationType(AnimationType::SlideInFromLeft);
    container.StartOpenAnimation();
    // The slide starts one container width left of the resting place: 30 - 400 = -370.
    EXPECT_EQ(container.GetPosition(), (Vector2{-370, 40}));
    EXPECT_FALSE(container.isEnabled);
    Advance(0.1f);
    // After half of the 0.2 s, the container has covered 300 of 400 pixels. The movement slows
    // down towards its end: 1 - 0.5 * 0.5 = 0.75 of the way, where a steady one would be at -170.
    EXPECT_NEAR(container.GetPosition().x, -70, 0.01f);
    Advance(0.1f);
    EXPECT_EQ(container.GetPosition(), container.GetRootPosition());
    EXPECT_TRUE(container.isEnabled && container.IsOpen() && !container.IsAnimation());
    container.SetAnimationType(AnimationType::SlideInFromRight);
    container.StartCloseAnimation();
    Advance(0.075f);
    // Closing leaves towards the side named by the type: 30 + 0.75 * 400 = 330. The container
    // stays active until the movement is over.
    EXPECT_NEAR(container.GetPosition().x, 330, 0.01f);
    EXPECT_TRUE(container.IsActive());
    Advance(1);
    EXPECT_FALSE(container.IsActive() || container.IsOpen() || container.isEnabled);
    // Once hidden, the container is back at its resting place, so a later opening doesn't start
    // from the place where the closing ended.
    EXPECT_EQ(container.GetPosition(), container.GetRootPosition());
}

TEST_F(AnimatedContainers, ZoomIn) {
    container.SetAnimationType(AnimationType::Zoom);
    container.StartOpenAnimation();
    EXPECT_EQ(container.GetTransform().GetLocalScale().x, 0);
    Advance(0.1f);
    // Zooming follows the same curve as sliding: three quarters of the size after half of the
    // time.
    EXPECT_NEAR(container.GetTransform().GetLocalScale().x, 0.75f, 0.001f);
    Advance(0.1f);
    EXPECT_EQ(container.GetTransform().GetLocalScale().x, 1);
}

TEST_F(AnimatedContainers, SupportCustomAnimations) {
    container.SetAnimationType(AnimationType::Custom);
    container.SetOpenAnimationDuration(0.25f);
    container.SetOpenObject(this);
    container.SetLoopObject(this);
    container.StartOpenAnimation();
    // Four frames of 1/16 s fill the 0.25 s of the opening, and the other two belong to the loop.
    // These fractions are exact in binary, so the values can be compared without a tolerance.
    for (int i = 0; i < 6; ++i)
        Advance(0.0625f);
    EXPECT_EQ(opened, (std::vector<float>{0.25f, 0.5f, 0.75f, 1, -1}));
    EXPECT_EQ(looped, (std::vector<float>{0.125f, 0.25f}));
    container.Destroy();
    Advance(0.1f);
    // The frame after the destruction must not call the loop handler again, so the count stays at
    // two.
    EXPECT_EQ(looped.size(), 2u);
}

TEST_F(AnimatedContainers, AppearImmediatelyWithoutAnimation) {
    container.StartOpenAnimation();
    // Without an animation type, starting to open activates the container but doesn't mark it as
    // open. OpenImmediate does both.
    EXPECT_TRUE(container.IsActive() && !container.IsOpen());
    container.StartCloseAnimation();
    EXPECT_FALSE(container.IsActive());
    container.OpenImmediate();
    EXPECT_TRUE(container.IsActive() && container.IsOpen());
}

class Tweens : public testing::Test {
protected:
    Tweens() {
        engine::Time::Reset(false);
        // Some tests advance by 2.5 s at once, so the limit for a single step has to be higher
        // than that.
        engine::Time::SetMaximumStep(10);
    }
    void Advance(float seconds) {
        // The new time step must be set before the update, which reads it.
        engine::Time::Begin(seconds);
        group.Update();
    }
    auto Note(char name) {
        // Logs the progress in percent, cut to an integer: 0.25 of tween 'a' becomes "a25 ".
        return [this, name](float t) { heard += name + std::to_string(static_cast<int>(100 * t)) + ' '; };
    }
    auto NoteEnd(char name) {
        // Logs '!' for a tween that ran to its end and '?' for one that was stopped or replaced.
        return [this, name](bool finished) { heard += {name, finished ? '!' : '?', ' '}; };
    }
    // Empties the log, so each expectation sees just the calls since the previous one.
    std::string Take() { return std::exchange(heard, ""); }

    LegacyUIAnimationGroup group;
    std::string heard;
};

TEST_F(Tweens, RunToTheEndWithDelaysAndLoops) {
    group.Play(1, 0, Note('a'), NoteEnd('a'));
    // Lasts 1 s per round, starts after 0.5 s and runs three rounds under the id 1. Because of the
    // delay it doesn't report 0 at once, as the first tween does.
    group.Play(1, 0.5f, 3, 1, Note('b'), NoteEnd('b'));
    EXPECT_EQ(Take(), "a0 ");
    Advance(0.25f);
    EXPECT_EQ(Take(), "a25 ");
    Advance(0.25f); // the second animation's delay ends, but it advances by the whole time step
    EXPECT_EQ(Take(), "a50 b25 ");
    Advance(2.5f);
    // The second tween has now run 0.25 + 2.5 = 2.75 s, which is 75% of its third round. The next
    // step takes it past 3 s, so it reports 100% and ends.
    EXPECT_EQ(Take(), "a100 a! b75 ");
    Advance(2.5f);
    EXPECT_EQ(Take(), "b100 b! ");
    EXPECT_FALSE(group.IsPlay());
    group.PlayLoop(1, 0, Note('c'));
    Advance(2.5f);
    // An endless tween keeps the rest of the division: 2.5 rounds leave it at 50%.
    EXPECT_EQ(Take(), "c0 c50 ");
    EXPECT_TRUE(group.IsPlay(0));
}

TEST_F(Tweens, NewTweenReplacesTheOneWithTheSameId) {
    group.Play(1, 7, Note('a'), NoteEnd('a'));
    group.Play(1, 7, Note('b'), NoteEnd('b'));
    group.Play(0, 8, Note('c'));
    // The replaced tween hears that it didn't finish before the new one reports its start.
    EXPECT_EQ(Take(), "a0 a? b0 c0 ");
    group.StopAll();
    Advance(1);
    // Stopping informs the running tween at once, and the following second brings no further call.
    EXPECT_EQ(Take(), "b? ");
}

TEST_F(Tweens, CallbacksMayStartAndStopTweens) {
    group.Play(
        1, 0,
        [&](float t) {
            // Starting a tween already calls this with 0, so without the condition the stop would
            // come during Play instead of during the update.
            if (t > 0)
                group.Stop(0);
        },
        NoteEnd('a'));
    group.Play(1, 1, Note('b'), [&](bool) { group.Play(1, 1, Note('c')); });
    Take();
    Advance(1);
    // The tween started by the end callback joins the same update and advances by the whole
    // second, so it starts and finishes within a single step.
    EXPECT_EQ(Take(), "a? b100 c0 c100 ");
    EXPECT_FALSE(group.IsPlay());
}

} // namespace
} // namespace game
