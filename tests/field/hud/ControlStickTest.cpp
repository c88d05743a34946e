/*
 * Drags the on-screen stick along the horizontal centre line and reads pixels back, to check how
 * far the knob travels, how it fades and that the visibility setting hides it.
 */
#include "data/player/SaveData.h"
#include "field/hud/UIFieldControlStick.h"
#include "ui/panel/PanelFixture.h"

namespace game {
namespace {

using engine::Vector2;

class ControlStick : public PanelFixture {
protected:
    ControlStick() {
        LoadForField();
        stick = Open<UIFieldControlStick>();
        driver->Frames(1);
        stick->endDrag();
        driver->Frames(30);
    }
    void DragTo(std::int32_t x) { // drags from the centre
        const Vector2 from = ToScreen(640, 360), to = ToScreen(x, 360);
        stick->startDrag(from.x, from.y, to.x, to.y);
        driver->Frames(2);
    }
    // Relies on a dark background: without the stick, red stays at 40 or less.
    static bool IsSeen(std::int32_t x) { return GetColor(x, 360).r > 40; }

    std::shared_ptr<UIFieldControlStick> stick;
};

TEST_F(ControlStick, KeepsItsKnobInsideTheRing) {
    DragTo(760);
    EXPECT_TRUE(IsSeen(800) && !IsSeen(640));
    DragTo(1000);
    EXPECT_TRUE(IsSeen(800) && !IsSeen(1000));
    stick->endDrag();
    driver->Frames(3); // the stick fades out
    // Starts again during the fade: the knob must return at full brightness.
    DragTo(1000);
    EXPECT_GT(GetColor(760, 360).r, 200);
    stick->endDrag();
    driver->Frames(30);
    GlobalData::saveData->configData.SetVirtualPadVisible(false);
    DragTo(760);
    EXPECT_FALSE(IsSeen(760));
}

} // namespace
} // namespace game
