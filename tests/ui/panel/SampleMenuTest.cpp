/*
 * Opens SampleMenu on five screen sizes with safe area insets and compares single pixels with the
 * colours of the sample textures. The menu stays open throughout, so each Resize also tests that
 * its layout is repeated. The pixel offsets count from a widget's centre, with negative y pointing
 * up.
 */
#include "Pictures.h"
#include "engine/app/Screen.h"
#include "platform/Hardware.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/SampleMenu.h"

#include <string>

namespace game {
namespace {

class SampleScreen : public PanelFixture {
protected:
    // Returns the colour at a virtual distance from the centre of a widget.
    static engine::Color32 GetColor(const CanvasPartsBase& part, std::int32_t dx, std::int32_t dy) {
        return PanelFixture::GetColor(part.getX() + dx, part.getY() + dy);
    }

    // Two opposite corners are enough, because both the element and the safe area are upright
    // rectangles.
    void ExpectInSafeArea(const UIBase& element) {
        const engine::Rect safe = engine::Screen::GetSafeArea();
        const engine::Vector2 lowerLeft = ToScreen(element.getLeftX(), element.getBottomY());
        const engine::Vector2 upperRight = ToScreen(element.getRightX(), element.getTopY());
        EXPECT_TRUE(safe.Contains(lowerLeft));
        EXPECT_TRUE(safe.Contains(upperRight));
    }
};

TEST_F(SampleScreen, FitsTheSafeAreaOfEveryScreenSize) {
    const auto menu = Open<SampleMenu>();
    driver->SetSafeInsets(44, 20, 60, 30);
    for (const ScreenSize size : {ScreenSize{1280, 720}, {2340, 1080}, {720, 1280}, {1080, 2340}, {1024, 768}}) {
        SCOPED_TRACE(std::to_string(size.width) + "x" + std::to_string(size.height));
        Resize(size.width, size.height);
        for (const auto& corner : menu->corners)
            ExpectInSafeArea(*corner);
        EXPECT_EQ(GetColor(*menu->red, 28, 28), engine::Color32(220, 60, 60, 255)); // shows one quadrant of its texture
        // Right of and above the centre lies the green quadrant.
        EXPECT_EQ(GetColor(*menu->plain, 20, -20), engine::Color32(70, 190, 90, 255));
        EXPECT_EQ(GetColor(*menu->disc, 15, -15), engine::Color32(70, 190, 90, 255));
        EXPECT_EQ(GetColor(*menu->disc, 29, -29), GetColor(*menu->disc, 40, -40)); // the disc's corner is transparent
        // An upright image of 64 units ends 32 above its centre. Only the turned one, whose tip is
        // about 45 above, covers this point, and its green corner points up after the
        // counterclockwise turn.
        EXPECT_EQ(GetColor(*menu->turned, 0, -40), engine::Color32(70, 190, 90, 255));
        // The five widths differ, so no picture overwrites another.
        TakePicture(*driver, "panel" + std::to_string(size.width));
    }
}

} // namespace
} // namespace game
