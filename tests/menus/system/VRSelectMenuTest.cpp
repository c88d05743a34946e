/*
 * Checks that the VR menu reports a new choice at once but finishes only when it is closed. The
 * menu is shown in a side panel, so the fixture creates the panel first, starts the menu on it and
 * updates both after each frame.
 */
#include "Pictures.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/VRMenuMsgNo.h"
#include "data/player/SaveData.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "menus/system/VRSelectMenuMain.h"
#include "ui/widgets/WidgetFixture.h"

namespace game {
namespace {

class VRSelection : public WidgetFixture {
protected:
    VRSelection() {
        LoadForField();
        sidePanel.emplace(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIDE_MENU), message, creator);
        saveData.vrButtonType = VRType::VR2D;
        menu.emplace();
        menu->Start(*sidePanel, message, saveData, creator);
        Frames(60);
    }
    // The menu goes first because it was started on the side panel, which must outlive it.
    ~VRSelection() override {
        menu.reset();
        sidePanel->Destroy();
    }

    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            driver->Frames(1);
            sidePanel->Update();
            menu->Update();
        }
    }
    // The label is looked up again for the release, since the frames in between may have moved it.
    void TapText(const Label& text) {
        ASSERT_TRUE(FindText(text)) << text.Describe();
        driver->Press(*FindText(text));
        Frames(2);
        driver->Release(*FindText(text));
        Frames(2);
    }

    // This reference is bound before the constructor's body runs, so the global message resource
    // must exist by then.
    const FieldMessageResource& message = *GlobalData::messageResource;
    SaveData saveData;
    std::optional<ImproveUISidePanelController> sidePanel;
    std::optional<VRSelectMenuMain> menu;
};

TEST_F(VRSelection, KeepsTheSelectionUntilClosed) {
    EXPECT_EQ(menu->GetResult(), VRType::VR2D);
    // Both orientations are drawn, and the panel has to be told of each new size. The test then
    // returns to landscape for the taps.
    for (const auto& [width, height] : {std::pair{1280, 720}, {720, 1280}}) {
        Resize(width, height);
        sidePanel->CalledChangedScreenSize();
        Frames(3);
        TakePicture(*driver, "vr" + std::to_string(width));
    }
    Resize(1280, 720);
    sidePanel->CalledChangedScreenSize();
    TapText(VRMenuMsgNo::VR_MSG_7_ANAGLYPH);
    EXPECT_EQ(menu->GetResult(), VRType::Anaglyph);
    EXPECT_FALSE(menu->IsFinished());
    TapText(closeText);
    Frames(30);
    EXPECT_TRUE(menu->IsFinished());
    EXPECT_EQ(menu->GetResult(), VRType::Anaglyph);
    // Closing must also remove the menu's panel from the side panel.
    EXPECT_EQ(sidePanel->GetPanelCount(), 0u);
    EXPECT_FALSE(FindText(VRMenuMsgNo::VR_MSG_7_ANAGLYPH));
}

} // namespace
} // namespace game
