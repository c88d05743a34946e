/*
 * Shows and hides the overlay that tints the two touch control areas, and reads its rectangles
 * back from the scene. Settings in the save data pass through GetShowData into Visible, and the
 * test calls Visible again after changing one. Create comes first, and after Delete even valid
 * data shows nothing.
 */
#include "camera/activity/CameraSnapControlAreaView.h"
#include "data/player/SaveData.h"
#include "ui/widgets/WidgetFixture.h"

namespace game {
namespace {

using AreaView = CameraSnapControlAreaView;

class CameraSnapControlAreaViewTest : public WidgetFixture {
protected:
    // Returns the tinted rectangle, relative to the centre of the screen.
    static engine::Rect GetArea(int index) {
        engine::Transform& child = engine::SceneObject::Find(AreaView::ObjectName)->GetTransform().GetChild(index * 2);
        const auto& rectangle = static_cast<engine::RectTransform&>(child);
        const engine::Vector2 size = rectangle.GetSizeDelta(), corner = rectangle.GetAnchoredPosition() - size / 2;
        return {std::round(corner.x), std::round(corner.y), std::round(size.x), std::round(size.y)};
    }
    AreaView view;
};

TEST_F(CameraSnapControlAreaViewTest, TintsTheTouchControlAreas) {
    ConfigData& config = GlobalData::saveData->configData;
    config.SetCameraAreaValue(30);
    config.SetSplitMoveAndCameraLandscape(false);
    view.Create(UICanvasManager::getInstance(), creator);
    EXPECT_FALSE(view.IsVisible());
    view.Visible(AreaView::GetShowData(config));
    EXPECT_TRUE(view.IsVisible());
    // On a screen of 1280 by 720, a value of 30 gives the second area 1280 * 0.3 = 384 of the
    // width, starting at -640 + 896 = 256.
    EXPECT_EQ(GetArea(0), (engine::Rect{-640, -360, 896, 720}));
    EXPECT_EQ(GetArea(1), (engine::Rect{256, -360, 384, 720}));
    config.SetSplitMoveAndCameraLandscape(true);
    view.Visible(AreaView::GetShowData(config));
    // The same 30 percent now divides the height: 720 * 0.3 = 216, starting at -360 + 504 = 144.
    EXPECT_EQ(GetArea(0), (engine::Rect{-640, -360, 1280, 504}));
    EXPECT_EQ(GetArea(1), (engine::Rect{-640, 144, 1280, 216}));
    view.Visible({});
    EXPECT_FALSE(view.IsVisible());
    view.Delete();
    view.Visible(AreaView::GetShowData(config));
    EXPECT_FALSE(view.IsVisible());
}

} // namespace
} // namespace game
