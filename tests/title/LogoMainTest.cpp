/*
 * These tests start the game, wait until the logos exist, and check how they fade and where they
 * are placed. Time is counted in frames from the moment the first logo appears, so the frame
 * counts within a test add up.
 */
#include "app/RunningGame.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UICanvasManager.h"

namespace game {
namespace {

class Logos : public RunningGame {
protected:
    Logos() {
        for (int frame = 0; frame < 600 && !GetLogo(0); ++frame)
            driver->Frames(1);
    }

    // Returns the first or the second logo, or null if it doesn't exist.
    static engine::RawImage* GetLogo(int index) {
        const engine::Transform& layer = UICanvasManager::getCanvas(0).getTransform();
        return index < layer.GetChildCount() ? layer.GetChild(index).GetObject().GetComponent<engine::RawImage>()
                                             : nullptr;
    }
};

TEST_F(Logos, FadeInStayAndFadeOut) {
    ASSERT_TRUE(GetLogo(0) && GetLogo(1));
    // This reference becomes null when the logo is destroyed, which the last line of the test
    // relies on.
    const engine::Ref<engine::RawImage> logo(GetLogo(0));
    // Half visible after 32 frames, opaque at 122, half faded at 212, and gone by 252, when the
    // game leaves the logo state.
    driver->Frames(32);
    EXPECT_NEAR(GetLogo(0)->GetColor().a, 0.5f, 0.05f);
    driver->Frames(90);
    EXPECT_EQ(GetLogo(1)->GetColor().a, 1);
    driver->Frames(90);
    EXPECT_NEAR(GetLogo(1)->GetColor().a, 0.5f, 0.05f);
    EXPECT_EQ(main->GetState(), GameMain::StateId::Logo);
    driver->Frames(40);
    EXPECT_NE(main->GetState(), GameMain::StateId::Logo);
    EXPECT_FALSE(logo);
}

TEST_F(Logos, FitLandscapeAndPortrait) {
    ASSERT_TRUE(GetLogo(0) && GetLogo(1));
    EXPECT_EQ(GetLogo(0)->GetRectTransform().GetAnchoredPosition(), (engine::Vector2{0, 128}));
    driver->ResizeScreen(720, 1280);
    driver->Frames(2);
    EXPECT_EQ(GetLogo(0)->GetRectTransform().GetSizeDelta(), (engine::Vector2{412, 206}));
    // In portrait the offset is vertical too: 103 is half of the logo height of 206.
    EXPECT_EQ(GetLogo(1)->GetRectTransform().GetAnchoredPosition(), (engine::Vector2{0, -103}));
}

} // namespace
} // namespace game
