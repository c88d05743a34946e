/*
 * Pushes and pops side panels on a controller and checks the stack, the events sent to the menus
 * and the effect of disabled control. A sample menu owns the data of its panel, receives the
 * button events and writes them into a string that the tests compare. Opening and closing are
 * animated unless the immediate variants are used, so the fixture updates the controller after the
 * drawn frames and waits after taps.
 */
#include "Pictures.h"
#include "engine/input/KeyCode.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "ui/widgets/WidgetFixture.h"

namespace game {
namespace {

// Records the events it receives.
struct SampleSideMenu final : ISidePanelMenu, IOverSidePanelListener {
    SampleSideMenu(ImproveUISidePanelController& controller, std::vector<std::string> texts) : sidePanel(controller) {
        // Without this registration, the menu wouldn't be told when another panel covers or
        // uncovers its own.
        data.overPanelListener = this;
        // Tags count up from 10 and icons from 1, so the third text gets tag 12 and icon 3.
        for (std::string& text : texts)
            data.PushButtonData(static_cast<std::int32_t>(data.buttons.size()) + 10,
                                static_cast<SideMenuIcon>(data.buttons.size() + 1), std::move(text));
    }
    void OnPointerUpMenuButton(ImproveUISidePanel& panel, std::int32_t tag) override {
        heard += std::to_string(tag) + " ";
        panel.SelectButton(tag);
    }
    // Pops one level in both cases; the flag merely changes what is recorded.
    void OnPointerUpMenuBackButton(bool close) override {
        heard += close ? "close " : "back ";
        sidePanel.PopPanel();
    }
    void PushOverPanel() override { heard += "covered "; }
    void PopOverPanel() override { heard += "uncovered "; }

    ImproveUISidePanelController& sidePanel;
    SidePanelData data{*this};
    std::string heard;
};

class SidePanels : public WidgetFixture {
protected:
    SidePanels() {
        LoadForField();
        sidePanel.emplace(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIDE_MENU), *GlobalData::messageResource,
                          creator);
    }
    ~SidePanels() override { sidePanel->Destroy(); }

    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            driver->Frames(1);
            sidePanel->Update();
        }
    }
    // The 30 frames after the release give panels time to finish sliding before the next check.
    void Tap(engine::Vector2 place) {
        driver->Press(place);
        Frames(2);
        driver->Release(place);
        Frames(30);
    }
    // A failed assertion leaves just this function and not the calling test, but it prevents the
    // missing place from being dereferenced.
    void TapText(const Label& text) {
        ASSERT_TRUE(FindText(text)) << text.Describe();
        Tap(*FindText(text));
    }

    // Optional, so that the controller can be built after LoadForField has run in the constructor.
    std::optional<ImproveUISidePanelController> sidePanel;
};

TEST_F(SidePanels, OpenAndCloseLevelByLevel) {
    SampleSideMenu first(*sidePanel,
                         {"キャラクター", "スキル", "アイテム", "ショップ", "フレンド", "システム", "none"});
    SampleSideMenu second(*sidePanel, {"装備", "ステータス"});
    EXPECT_FALSE(sidePanel->GetCurrentSidePanel());
    EXPECT_TRUE(sidePanel->PushPanel(first.data));
    EXPECT_TRUE(sidePanel->IsAnimation());
    Frames(30);
    TapText("アイテム");
    EXPECT_EQ(first.heard, "12 ");
    TakePicture(*driver, "side");

    sidePanel->PushPanel(second.data);
    Frames(30);
    TakePicture(*driver, "side2");
    TapText(backText);
    EXPECT_EQ(second.heard, "back ");
    // The first menu stays on the stack below the second, so it hears of being covered and then
    // uncovered.
    EXPECT_EQ(first.heard, "12 covered uncovered ");
    EXPECT_TRUE(sidePanel->IsCurrentPanel(first.data));

    sidePanel->PushPanelImmediate(second.data);
    // While control is disabled, neither a tap on an entry nor the Escape key may reach the menu,
    // so its record doesn't change.
    sidePanel->GetCurrentSidePanel()->SetEnableControl(false);
    TapText("装備");
    driver->PressKey(engine::KeyCode::Escape);
    Frames(2);
    EXPECT_EQ(second.heard, "back ");
    sidePanel->GetCurrentSidePanel()->SetEnableControl(true);
    Frames(2);
    Tap(ToScreen(80, 42)); // the button in the top left corner closes all menus
    EXPECT_EQ(second.heard, "back close ");
    EXPECT_EQ(sidePanel->GetPanelCount(), 0u);
    EXPECT_FALSE(driver->FindText("キャラクター"));
}

TEST_F(SidePanels, HoldAtMostTenLevels) {
    SampleSideMenu menu(*sidePanel, {});
    // All levels share one menu. The eleventh is there to exceed the limit of ten.
    std::vector<SidePanelData> levels(11, SidePanelData(menu));
    for (std::size_t i = 0; i < 10; ++i)
        EXPECT_TRUE(sidePanel->PushPanelImmediate(levels[i]));
    EXPECT_FALSE(sidePanel->PushPanelImmediate(levels[10]));
    // Pushing marks the bottom panel of the stack as the root.
    EXPECT_TRUE(levels[0].isRoot && !levels[9].isRoot);
    sidePanel->PopPanelImmediate();
    // The refused push left the stack as it was, so removing levels[9] uncovers levels[8].
    EXPECT_TRUE(sidePanel->IsCurrentPanel(levels[8]));
    EXPECT_FALSE(sidePanel->IsAnimation());
    sidePanel->PopAll();
    // Popping from an empty stack has no effect, and the count stays at 0.
    sidePanel->PopPanel();
    EXPECT_EQ(sidePanel->GetPanelCount(), 0u);

    sidePanel->SetAllClose(); // an owner can call this after its panel was closed
    sidePanel->PushPanelImmediate(levels[0]);
    sidePanel->PushPanelImmediate(levels[1]);
    sidePanel->PopPanel();
    // The earlier SetAllClose must not linger: this pop removes levels[1] alone.
    EXPECT_TRUE(sidePanel->IsCurrentPanel(levels[0]));
}

} // namespace
} // namespace game
