/*
 * Drives menu widgets with simulated touches and frames, and checks what they report. The settings
 * popup hands a chosen value to a callback, which stores it in the setting and shows the matching
 * explanation in a message window. The experience bar is stepped by hand until its animation ends,
 * and the list reports taps through a callback.
 */
#include "data/master/MasterDatas.h"
#include "ui/menuwidgets/itemlist/LegacyUIDirectDataList.h"
#include "ui/menuwidgets/itemlist/LegacyUIExperienceBar.h"
#include "ui/menuwidgets/settings/LegacyUIConfigPopupMenu.h"
#include "ui/panel/PanelFixture.h"

namespace game {
namespace {

class MenuWidgets : public LoadedPanelFixture {};

TEST_F(MenuWidgets, SettingIsSelectedWithButtonsOrSlider) {
    UIConfigEachSetting setting(UIConfigEachSetting::DRAW_DETAIL_SHADOW, "Shadows");
    setting.setSettingTypeText({"None", "Simple", "Real"});
    setting.setExplanationArray({"dark", "round", "sharp"});
    LegacyUIConfigPopupMenu popup(GetLayer().getTransform(), main->GetUICreator());
    LegacyUIConfigMessageWindow window(GetLayer().getTransform(), main->GetUICreator());
    window.SetPosition(-200, -300);
    popup.SetPosition(300, -300);
    // The value must reach the setting first, because the explanation is then read for the
    // setting's current value.
    popup.onConfigValueChange = [&](std::int32_t value, UIConfigEachSetting& changed) {
        changed.pushedPopupMenu(value);
        window.SetText(changed.getExplanationText());
    };
    popup.SetConfigSetting(setting);
    popup.SetTitle(setting.getName());
    for (int i = 0; i < setting.getValueMax(); ++i)
        popup.AddCommandButton(setting.getValueTextArray(i));
    popup.CalculateSize();
    popup.SetSelectedIndex(0);
    driver->Frames(2);
    const engine::Vector2 button = driver->FindText("Real").value_or(engine::Vector2{});
    driver->Press(button);
    driver->Frames(1);
    driver->Release(button);
    // The test calls Update itself after each frame, so that the popup can handle the release and
    // run the callback.
    for (int i = 0; i < 3; ++i) {
        driver->Frames(1);
        popup.Update();
    }
    EXPECT_EQ(setting.getCurrentValueText(), "Real");
    EXPECT_TRUE(driver->FindText("sharp"));

    // Eleven values run from 0 to 10, so the top slider level is getValueMax() - 1. The value 20
    // set below lies beyond it, and the setting ends at 10.
    setting.setSettingTypeNumber(11, "near", "far");
    popup.SetConfigType(LegacyUIConfigPopupMenu::ConfigType::Slider);
    popup.SetSliderLevel(0, setting.getValueMax() - 1);
    popup.SetSliderText(setting.getTextMin(), setting.getTextMax());
    popup.CalculateSize();
    setting.setExplanation("far");
    popup.SetSliderValue(20);
    driver->Frames(2);
    EXPECT_EQ(setting.getCurrentValueText(), "10");
}

TEST_F(MenuWidgets, ExperienceBarFillsLevelByLevel) {
    LegacyUIExperienceBar bar(GetLayer().getTransform(), main->GetUICreator());
    bar.SetPosition(-400, -300);
    bar.SetExpText(1200, 180);
    bar.SetNowValue(50);
    bar.SetTargetValue(230);
    bar.StartAnimation();
    const auto countSteps = [&] {
        int steps = 0;
        for (; bar.isAnimation(); ++steps) {
            bar.UpdateAnimation();
            driver->Frames(1);
        }
        return steps;
    };
    // The counts fit steps of 10 units plus one closing step: 50 to 230 takes 18 + 1. The bar then
    // stands at 30 within its level, so reaching 100 takes 7 + 1, and going on from 0 to 50 takes
    // 5 + 1.
    EXPECT_EQ(countSteps(), 19);
    bar.SetTargetValue(100); // the start of the next level
    bar.StartAnimation();
    EXPECT_EQ(countSteps(), 8);
    bar.SetTargetValue(50);
    bar.StartAnimation();
    EXPECT_EQ(countSteps(), 6);
}

TEST_F(MenuWidgets, OneListEntryIsSelectedAtATime) {
    MasterDatas masterDatas;
    LegacyUIDirectDataList list(GetLayer(), *GlobalData::messageResource, masterDatas, main->GetUICreator());
    std::vector<UIDirectData> rows(3);
    for (std::int32_t i = 0; i < 3; ++i) {
        rows[i].title = "Row " + std::to_string(i);
        rows[i].allIndex = i;
        rows[i].tag = 10 * i;
    }
    rows[2].buttonFlag = true;
    rows[2].buttonText = "Take";
    std::string tapped;
    list.pointerUpNumberCallBack = [&](std::int32_t value) { tapped += std::to_string(value) + " "; };
    // The callback then receives the row's tag, which is 10 times its index here.
    list.returnType = LegacyUIDirectDataList::ReturnType::Tag;
    list.SetPosition(300, 340);
    list.UpdateData(rows);
    list.StartOpenAnimation();
    driver->Frames(20);
    for (const char* text : {"Row 1", "Row 2", "Take", "Row 1"}) {
        driver->Tap(driver->FindText(text).value_or(engine::Vector2{}));
        driver->Frames(2);
    }
    // Four taps give three reports: "Take", the button in the row that is already selected, adds
    // none.
    EXPECT_EQ(tapped, "10 20 10 ");
}

} // namespace
} // namespace game
