/*
 * Checks how the virtual screen of the UI is derived from the size of the real one, and how
 * canvases are stacked on it. The first two tests resize the real screen and read the results
 * through UIGlobal::uiScreen and its coordinate system. The last one takes a canvas from
 * UICanvasManager by its number, draws a part on it, and deletes it again.
 */
#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/parts/CanvasPartsImage.h"

namespace game {
namespace {

TEST_F(PanelFixture, VirtualScreenSizeFollowsAspectRatio) {
    struct Case {
        int width, height, virtualWidth, virtualHeight;
    };
    // The virtual screen is at least 1280 x 720, or 720 x 1280 when upright, and the side with
    // room to spare grows. For 2340 x 1080 the scale is 1080 / 720 = 1.5, so the width becomes
    // 1560.
    for (const Case& c : {Case{1280, 720, 1280, 720},
                          {1920, 1080, 1280, 720},
                          {2340, 1080, 1560, 720},
                          {1024, 768, 1280, 960},
                          {1080, 2340, 720, 1560},
                          {768, 1024, 960, 1280}}) {
        SCOPED_TRACE(c.width);
        Resize(c.width, c.height);
        const UIScreen& screen = *UIGlobal::uiScreen;
        EXPECT_EQ(screen.getWidth(), c.virtualWidth);
        EXPECT_EQ(screen.getHeight(), c.virtualHeight);
        // Upright screens keep 72 virtual pixels free at the bottom: 1080 x 2340 gives 1560 - 72 =
        // 1488.
        EXPECT_EQ(screen.getBottomY(), c.virtualHeight - (c.width < c.height ? 72 : 0));
        EXPECT_EQ(GetLayer().getWidth(), c.virtualWidth);
        // One virtual pixel is one canvas unit.
        EXPECT_EQ(main->MainCanvas->GetRectTransform().GetSizeDelta(),
                  (engine::Vector2{static_cast<float>(c.virtualWidth), static_cast<float>(c.virtualHeight)}));
        const UICoordinateSystem& coords = screen.getCoords();
        // Virtual y runs down from the top, while actual and viewport y run up from the bottom. A
        // viewport y of 0.25 is therefore three quarters of the way down, 540 of 720.
        EXPECT_EQ(coords.convertToActualScreenX(c.virtualWidth), c.width);
        EXPECT_EQ(coords.convertToActualScreenY(0), c.height);
        EXPECT_EQ(coords.convertFromActualScreenX(0), 0);
        EXPECT_EQ(coords.convertFromActualScreenY(0), c.virtualHeight);
        EXPECT_EQ(coords.convertFromViewportY(0.25f), c.virtualHeight * 3 / 4);
    }
}

TEST_F(PanelFixture, SafeEdgesAreInVirtualPixels) {
    Resize(2340, 1080);
    // The insets are in actual pixels and shrink by the same factor of 1.5, so 150, 30, 75 and 60
    // become 100, 20, 50 and 40.
    driver->SetSafeInsets(150, 30, 75, 60);
    driver->Frames(3);
    const UIScreen& screen = *UIGlobal::uiScreen;
    EXPECT_NEAR(screen.getLeftX(), 100, 1);
    EXPECT_NEAR(screen.getTopY(), 20, 1);
    EXPECT_NEAR(screen.getRightX(), 1560 - 50, 1);
    EXPECT_NEAR(screen.getBottomY(), 720 - 40, 1);
}

TEST_F(PanelFixture, HigherLayersAreDrawnOnTop) {
    UICanvas& popup = UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW);
    EXPECT_EQ(&popup, &UICanvasManager::getCanvas(26));
    EXPECT_EQ(popup.getOrderInLayer(), 26);
    auto& part = static_cast<CanvasPartsImage&>(popup.create(UICanvas::IMAGE));
    const auto& layer = static_cast<engine::RectTransform&>(*part.getRectTransform().GetParent());
    // The depth is -100 times the order in the layer, so a higher canvas lies nearer to the
    // viewer.
    EXPECT_EQ(layer.GetAnchoredPosition3D(), (engine::Vector3{0, 0, -2600}));
    EXPECT_EQ(layer.GetRect().Size(), (engine::Vector2{1280, 720}));

    const std::int32_t before = popup.getElapsedTime();
    driver->Frames(2);
    EXPECT_EQ(popup.getElapsedTime(), before + 2 * 16);

    // This reference doesn't keep the part alive. It tests false once the part is destroyed with
    // its canvas, and from then on the plain reference above must not be used.
    const engine::Ref<CanvasPartsImage> held = part;
    UICanvasManager::getInstance().deleteCanvas(26);
    EXPECT_FALSE(held);
    driver->Frames(1);
}

} // namespace
} // namespace game
