/*
 * Drives the blinking, lip sync and reset of a face in small time steps and watches the eye and
 * mouth values. Blink times are random, so the tests check limits and frequencies over many
 * blinks, with a fixed seed to make the runs repeatable.
 */
#include "character/custom/HumanFacialAnimation.h"
#include "character/custom/HumanFixture.h"
#include "engine/app/Random.h"

namespace game {
namespace {

class HumanFace : public HumanFixture {
protected:
    // The face is put on before Init, so the animation starts on a model that has the morphs.
    HumanFace() {
        engine::Random::Seed(1);
        Wear(BodyPartsType::Face, {"tojiL_e", "tojiR_e", "toji_m", "warauS_e", "warauS_m", "hidari_e", "nose_size_b"});
        face.Init(*model);
    }

    // Returns the seconds until the eyes close.
    float WaitForBlink(float limit = 10) {
        // The steps are short enough to notice a blink near its start. Time is counted after the
        // check, so a blink in the first step returns 0, and no blink returns the limit.
        constexpr float step = 1 / 120.f;
        for (float time = 0; time < limit; time += step) {
            face.UpdateEyeBlink(step);
            if (face.GetLeftEyeClose() > 0)
                return time;
        }
        return limit;
    }

    HumanFacialAnimation face;
};

TEST_F(HumanFace, BlinksAtRandomIntervals) {
    EXPECT_EQ(WaitForBlink(), 10); // the time limit, as blinking is disabled
    face.SetEyeBlinkEnabled(true);
    int pairs = 0;
    for (int i = 0; i < 300; ++i) {
        const float wait = WaitForBlink();
        EXPECT_LT(wait, 3.1f);
        // A blink follows after about one to three seconds, or almost at once as the second of a
        // pair. The first blink can't be such a second one.
        EXPECT_TRUE(wait > 0.99f || (wait < 0.05f && i > 0)) << wait;
        pairs += wait < 0.05f;
        // The wait ended at most one step of 1/120 s into the blink. This brings it to about 1/30
        // s, when the eyes are fully closed.
        face.UpdateEyeBlink(1 / 30.f - 1 / 120.f);
        EXPECT_NEAR(face.GetRightEyeClose(), 100, 0.5f);
        face.UpdateEyeBlink(0.2f); // longer than the rest of the blink
        EXPECT_EQ(face.GetLeftEyeClose(), 0);
    }
    // About one blink in five follows at once: 60 of 300, with room for chance.
    EXPECT_NEAR(pairs, 60, 25);
}

TEST_F(HumanFace, FinishesBlinkAfterBlinkingIsDisabled) {
    face.SetEyeBlinkEnabled(true);
    face.UpdateEyeBlink(0);
    // Turning the loop off during the wait cancels the blink to come.
    face.SetEyeBlinkLoop(false);
    EXPECT_EQ(WaitForBlink(), 10);
    face.SetEyeBlinkLoop(true);
    EXPECT_LT(WaitForBlink(), 10);
    // Now a blink has begun. It must go on closing the eyes and open them again, and no other may
    // follow.
    face.SetEyeBlinkLoop(false);
    face.UpdateEyeBlink(0.02f);
    EXPECT_GT(face.GetLeftEyeClose(), 50);
    face.UpdateEyeBlink(0.15f);
    EXPECT_EQ(face.GetLeftEyeClose(), 0);
    EXPECT_EQ(WaitForBlink(), 10);
}

// The mouth opens as often as requested within one second of frames, then stays closed. A value of
// 100 means closed.
TEST_F(HumanFace, OpensMouthForLipSyncCount) {
    face.SetMouthClose(100);
    face.SetLipSyncCount(2);
    int opened = 0;
    bool wasOpen = false;
    for (int frame = 0; frame < 60; ++frame) {
        face.UpdateLipSync(1 / 60.f);
        const bool isOpen = face.GetMouthClose() < 50;
        // Counts the change from closed to open, not the frames in which the mouth is open.
        opened += isOpen && !wasOpen;
        wasOpen = isOpen;
    }
    EXPECT_EQ(opened, 2);
    EXPECT_EQ(face.GetMouthClose(), 100);
}

TEST_F(HumanFace, ResetFaceClearsExpressions) {
    for (int i = 0; i < 7; ++i)
        GetMesh(BodyPartsType::Face).SetMorphWeight(i, 60);
    face.ResetFace();
    for (const char* morph : {"tojiL_e", "tojiR_e", "warauS_e", "warauS_m", "hidari_e"})
        EXPECT_EQ(GetWeight(BodyPartsType::Face, morph), 0) << morph;
    // This morph closes the mouth, so the reset sets it to 100 instead of 0.
    EXPECT_EQ(GetWeight(BodyPartsType::Face, "toji_m"), 100);
    EXPECT_EQ(GetWeight(BodyPartsType::Face, "nose_size_b"), 60); // not part of the expression
    // Without a face the calls have no morph to change, and must simply return.
    custom.ChangeMesh(BodyPartsType::Face, nullptr);
    face.ResetFace();
    face.SetMouthClose(0);
}

} // namespace
} // namespace game
