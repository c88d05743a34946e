#include "engine/canvas/RectTransform.h"
#include "ui/panel/PanelFixture.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIMenuWindow.h"
#include "ui/widgets/LegacyUIPopupWindow.h"

namespace game {
namespace {

using engine::Vector2;

class Windows : public PanelFixture {
protected:
    // What a tap there makes the window answer, in the one frame in which it does.
    template <class Get>
    auto Tap(int x, int y, Get get) {
        const auto nothing = get();
        driver->Press(ToScreen(640 + x, 360 - y));
        driver->Frames(1);
        driver->Release(ToScreen(640 + x, 360 - y));
        auto answer = nothing;
        for (int i = 0; i < 4; ++i) {
            driver->Frames(1);
            if (get() == nothing)
                continue;
            EXPECT_EQ(answer, nothing);
            answer = get();
        }
        return answer;
    }

    const LegacyUICreator& creator = main->GetUICreator();
};

TEST_F(Windows, OfPopupsTellWhatWasPushed) {
    LegacyUIPopupWindow popup(GetLayer().getTransform(), creator);
    popup.SetSize(680, 360);
    popup.CreateYesNo("Yes", "No", false);
    const auto getButton = [&] { return popup.GetPushedExtensionButtonType(); };
    const auto getClose = [&] { return static_cast<int>(popup.GetPushedButtonType()); };
    EXPECT_EQ(Tap(160, -124, getButton), LegacyUIPopupWindow::Yes);
    EXPECT_EQ(Tap(-160, -124, getButton), LegacyUIPopupWindow::No);
    EXPECT_EQ(Tap(304, 148, getClose), 1);
    popup.SetEnableControl(false);
    EXPECT_EQ(Tap(160, -124, getButton), -1);
    EXPECT_EQ(Tap(304, 148, getClose), 0);
}

TEST_F(Windows, PutOrnamentsBesideTheTitle) {
    LegacyUIPopupWindow popup(GetLayer().getTransform(), creator);
    const auto getLeft = [&] {
        return static_cast<engine::RectTransform&>(popup.GetTransform().GetChild(1)).GetAnchoredPosition().x;
    };
    EXPECT_EQ(getLeft(), -30);
    popup.SetTitle("売却する");
    EXPECT_EQ(getLeft(), -74);
}

TEST_F(Windows, OfMenusShapeTheirButtons) {
    LegacyUIMenuWindow menu(GetLayer().getTransform(), creator);
    menu.SetSize(552, 636);
    menu.CreateButtons(2);
    menu.SetButton(1, LegacyUIMenuWindow::ButtonType::Cancel, "Back");
    menu.SetButtonSize(1, 120);
    EXPECT_EQ(menu.GetButton(1).GetSize(), (Vector2{240, 80}));
    EXPECT_EQ(menu.GetButton(1).baseImage.GetRectTransform().GetLocalScale().x, 0.5f);
    menu.SetButtonPosition(1, 100);
    const auto getPushed = [&] { return menu.GetButton(1).GetPushedFlag(); };
    EXPECT_TRUE(Tap(158, -285, getPushed));
    EXPECT_FALSE(Tap(165, -285, getPushed)) << "beside it";
}

} // namespace
} // namespace game
