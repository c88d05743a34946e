/*
 * Opens, uses and closes the streaming popup twice, which shows that it can be reused after
 * closing. The fixture loads the interface and the logo's material before it creates the popup on
 * the popup canvas, and the test then advances frames by hand between its checks.
 */
#include "Pictures.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "engine/input/KeyCode.h"
#include "menus/system/LegacyUIMirrativPopupWindow.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/WidgetFixture.h"

namespace game {
namespace {

class StreamingPopup : public WidgetFixture {
protected:
    StreamingPopup() {
        LoadForField();
        UIResource::addAlphaSplitMaterial(UIResource::IMG_000_MIRRATIV, UIResource::IMG_000_MIRRATIV_ALPHA, creator);
        popup.emplace(UIPopupWindow::getUICanvasForPopupWindow(), *GlobalData::messageResource, creator);
    }
    ~StreamingPopup() override { popup->Destroy(); }

    // The flag is read while the key is still held, one frame after the press. The release gets a
    // frame of its own, so that the next call counts as a new press.
    bool PressBack() {
        driver->HoldKey(engine::KeyCode::Escape);
        driver->Frames(1);
        const bool closed = popup->GetCloseButtonPushedFlag();
        driver->ReleaseKey(engine::KeyCode::Escape);
        driver->Frames(1);
        return closed;
    }

    std::optional<LegacyUIMirrativPopupWindow> popup;
};

TEST_F(StreamingPopup, OpensTheStreamingService) {
    EXPECT_FALSE(popup->IsActive());
    for (int time = 0; time < 2; ++time) {
        popup->StartOpenAnimation();
        driver->Frames(20);
        ASSERT_TRUE(FindText(SystemMenuMsgNo::SYSTEM_MENU_MSG_ALERT_MIRRATIV_STREAM));
        driver->Tap(*FindText(SystemMenuMsgNo::SYSTEM_MENU_MSG_ALERT_MIRRATIV_STREAM));
        // A choice is reported for a single frame: the result is Stream right after the tap and
        // None one frame later.
        EXPECT_EQ(popup->GetResult(), LegacyUIMirrativPopupWindow::Stream);
        driver->Frames(1);
        EXPECT_EQ(popup->GetResult(), LegacyUIMirrativPopupWindow::None);
        EXPECT_TRUE(PressBack());
        TakePicture(*driver, "streaming");
        popup->StartCloseAnimation();
        // The back key must have no effect once the closing animation has started.
        EXPECT_FALSE(PressBack());
        driver->Frames(20);
        EXPECT_FALSE(popup->IsActive());
    }
}

} // namespace
} // namespace game
