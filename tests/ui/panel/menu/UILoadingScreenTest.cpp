#include "data/master/MasterDatas.h"
#include "data/master/social/MasterTipsData.h"
#include "field/PlayedField.h"
#include "field/hud/UICommonField.h"
#include "ui/panel/menu/UILoadingScreen.h"

#include <algorithm>
#include <cstdlib>
#include <string>

namespace game {
namespace {

class FullLoadingScreen : public PlayedField {
protected:
    void TakePictures(const std::string& name) { // with BRIGHTMERE_PICTURES set to a folder, wide and upright
        const char* const folder = std::getenv("BRIGHTMERE_PICTURES");
        if (!folder)
            return;
        driver->Frames(1);
        driver->Picture(folder + ("/loading_" + name) + ".png");
        driver->ResizeScreen(720, 1280);
        driver->Skip(10);
        driver->Frames(1);
        driver->Picture(folder + ("/loading_" + name) + "_upright.png");
        driver->ResizeScreen(1280, 720);
        driver->Skip(10);
    }
};

TEST_F(FullLoadingScreen, ShowsThingsToPassTheTime) {
    Walk();
    UILoadingScreen& screen = *main->field->uiCommon->uiLoadingScreen;
    screen.resumeLoadingScreen();
    const MasterDatas& tables = *main->field->fieldContext.masterDatas;
    const auto getTitle = [&] { // of the tip that is seen
        const auto& tips = tables.masterTipsData->records;
        const auto seen =
            std::ranges::find_if(tips, [&](const auto& tip) { return driver->FindText(tip.title).has_value(); });
        return seen == tips.end() ? "" : seen->title;
    };
    const auto keepOpen = [&] { // the field closes it, as nothing loads
        for (int frame = 0; frame < 60; ++frame, driver->Skip(1))
            if (screen.getSuspendFlag())
                screen.resumeLoadingScreen();
    };
    keepOpen();
    EXPECT_NE(getTitle(), "");
    EXPECT_TRUE(driver->FindText("次のヒント"));
    TakePictures("full");
}

} // namespace
} // namespace game
