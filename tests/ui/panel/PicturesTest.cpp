/*
 * Saves pictures of the sample menu with safe insets set, first at the starting screen size and
 * then at three others, each after five frames. It asserts nothing.
 */
#include "ui/panel/PanelFixture.h"
#include "ui/panel/SampleMenu.h"

namespace game {
namespace {

TEST_F(PanelFixture, Pictures) {
    Open<SampleMenu>();
    driver->SetSafeInsets(44, 20, 60, 30);
    driver->Frames(5);
    driver->Picture("/tmp/pn_a.png");
    driver->ResizeScreen(2340, 1080);
    driver->Frames(5);
    driver->Picture("/tmp/pn_b.png");
    driver->ResizeScreen(720, 1280);
    driver->Frames(5);
    driver->Picture("/tmp/pn_c.png");
    driver->ResizeScreen(1080, 2340);
    driver->Frames(5);
    driver->Picture("/tmp/pn_d.png");
}

} // namespace
} // namespace game
