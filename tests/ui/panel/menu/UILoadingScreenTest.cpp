/*
 * Checks that the full loading screen shows a tip from the master data, together with the label
 * for getting the next one. The screen is opened by hand while the field is running, so the test
 * has to keep it open until its contents are visible.
 */
#include "Pictures.h"
#include "data/master/MasterDatas.h"
#include "data/master/social/MasterTipsData.h"
#include "field/FieldFixture.h"
#include "field/hud/UICommonField.h"
#include "ui/panel/menu/UILoadingScreen.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

class FullLoadingScreen : public FieldFixture {};

TEST_F(FullLoadingScreen, ShowsTips) {
    // The field must be running before its loading screen and master data can be used.
    Walk();
    UILoadingScreen& screen = *main->field->uiCommon->uiLoadingScreen;
    screen.resumeLoadingScreen();
    const MasterDatas& tables = *main->field->fieldContext.masterDatas;
    const auto getTitle = [&] { // returns the title of the visible tip
        const auto& tips = tables.masterTipsData->records;
        const auto seen =
            std::ranges::find_if(tips, [&](const auto& tip) { return driver->FindText(tip.title).has_value(); });
        return seen == tips.end() ? "" : seen->title;
    };
    const auto keepOpen = [&] { // otherwise the field closes the screen, as nothing is loading
        // Checks before each of the 60 frames, so the screen is never closed for long.
        for (int frame = 0; frame < 60; ++frame, driver->Skip(1))
            if (screen.getSuspendFlag())
                screen.resumeLoadingScreen();
    };
    keepOpen();
    EXPECT_NE(getTitle(), "");
    EXPECT_TRUE(driver->FindText("次のヒント"));
    TakePictures(*driver, "loading_full");
}

} // namespace
} // namespace game
