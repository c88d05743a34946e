/*
 * Tests the side panel menu through a small menu that writes each callback into a string, so that
 * one comparison checks both which callbacks came and in what order. The tests tap buttons by
 * their text or press Escape, let frames pass, then compare this string, the number of panels and
 * whether the menu has finished. They cover paging, waiting for the server, logging out, and
 * destroying stacked menus. A menu that a test creates itself gets its updates from the main
 * object, and must be registered there before use and removed before it goes out of scope.
 */
#include "core/const/msgno/FieldMsgNo.h"
#include "core/state/Updateables.h"
#include "engine/input/KeyCode.h"
#include "field/FieldFixture.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/SidePanelMenu.h"

namespace game {
namespace {

class SamplePages final : public SidePanelMenu, public IBehaviourUpdateable {
public:
    void BehaviourUpdate() override { Update(); }
    void Start(const FieldContext& context) {
        AddButton(1, SideMenuIcon::General, "Books");
        Open(context);
    }
    // Isn't cleared by Start, so a menu that is opened again appends to what it heard before.
    std::string heard;
    // While this is false, the tests expect no callback at all, not even for a tapped button.
    bool isReady = true;
    using SidePanelMenu::Close, SidePanelMenu::SetEnableControl;

private:
    bool IsReady() override { return isReady; }
    void CreateWidgets() override { heard += "open "; }
    void DestroyWidgets() override { heard += "gone "; }
    void LocateObjects() override {}
    void UpdateMenu() override {}
    void OnPushedButton(std::int32_t tag) override {
        heard += std::to_string(tag) + " ";
        // Nests three levels: "Books" has tag 1 and opens "Page 1" with tag 2, which opens "Page
        // 2" with tag 3, where it ends.
        if (tag < 3)
            PushLevel({{tag + 1, SideMenuIcon::General, "Page " + std::to_string(tag)}});
    }
    void OnPoppedLevel() override { heard += "back "; }
};

class SidePanelMenus : public FieldFixture {
protected:
    void Pass() { driver->Skip(40); }
    // Looks for the text at once instead of waiting, so the caller must let the panel appear
    // first. A failed assertion leaves only this helper, and the test goes on.
    void TapText(const Label& text) {
        const auto place = FindText(text);
        ASSERT_TRUE(place) << text.Describe();
        driver->Tap(*place);
        Pass();
    }
};

TEST_F(SidePanelMenus, OpenAndCloseTheirPages) {
    Walk();
    const auto& sidePanel = *main->field->uiField->uiImproveSidePanel;
    SamplePages menu;
    main->AddBehaviourUpdateable(menu);
    menu.Start(main->field->fieldContext);
    Pass();
    TapText("Books");
    TapText("Page 1");
    // The key and the back button must do the same: each removes one level and is heard as one
    // "back".
    driver->PressKey(engine::KeyCode::Escape);
    Pass();
    EXPECT_TRUE(driver->FindText("Page 1"));
    TapText(backText);
    EXPECT_EQ(menu.heard, "open 1 2 back back ");
    TapText(closeText);
    EXPECT_TRUE(menu.IsFinished());
    EXPECT_EQ(menu.heard, "open 1 2 back back gone ");

    menu.Start(main->field->fieldContext);
    Pass();
    // Taps without the helper, whose 40 frames would hide whether an animation runs just when the
    // second panel appears.
    driver->Tap(*driver->FindText("Books"));
    Wait([&] { return sidePanel.GetPanelCount() == 2; });
    EXPECT_FALSE(sidePanel.IsAnimation());       // the submenu opens without an animation
    for (const bool isEnabled : {false, true}) { // while the menu waits for the server, and afterwards
        menu.SetEnableControl(isEnabled);
        Pass();
        driver->PressKey(engine::KeyCode::Escape);
        Pass();
        // While control is disabled, Escape must leave both panels open. Once it is enabled, the
        // same key removes one.
        EXPECT_EQ(sidePanel.GetPanelCount(), isEnabled ? 1u : 2u);
    }
    TapText(closeText);

    for (const bool isDestroyed : {false, true}) {
        menu.Start(main->field->fieldContext);
        Pass();
        TapText("Books");
        TapText("Page 1");
        // One panel each for "Books", "Page 1" and "Page 2". Either way of closing has to remove
        // all three at once.
        EXPECT_EQ(sidePanel.GetPanelCount(), 3u);
        if (isDestroyed)
            menu.Destroy(); // as when the field is destroyed
        else
            TapText(closeText); // closes all menus
        EXPECT_TRUE(menu.IsFinished());
        EXPECT_EQ(sidePanel.GetPanelCount(), 0u);
    }
    main->RemoveBehaviourUpdateable(menu);
}

TEST_F(SidePanelMenus, CanBeOpenedByTheirClassAlone) {
    Walk();
    // The second visit shows that closing leaves nothing behind that keeps the menu from opening
    // again.
    for (int visit = 0; visit < 2; ++visit) {
        main->field->sceneDirector.OpenMenu<SamplePages>();
        Pass();
        TapText("Books");
        TapText(backText);
        // Going back from the submenu only returns to the first panel, so the player can't walk
        // yet.
        EXPECT_FALSE(IsWalking());
        TapText(closeText);
        Wait([&] { return IsWalking(); });
    }
    main->field->sceneDirector.OpenMenu<SamplePages>();
    Pass();
    // Logs out with the menu still open: it must not reappear when the player enters the field
    // again.
    main->field->Logout();
    Walk();
    EXPECT_FALSE(driver->FindText("Books"));
}

TEST_F(SidePanelMenus, CanBeClosedWithoutServerResponse) {
    Walk();
    const FieldContext& context = main->field->fieldContext;
    SamplePages menu;
    main->AddBehaviourUpdateable(menu);
    menu.isReady = false;
    for (const bool isByKey : {false, true}) {
        menu.Start(context);
        context.connectingIcon->Show(); // simulates that the menu waits for a response from the server
        Pass();
        TapText("Books");
        // The tap on "Books" must neither end the waiting nor close the menu.
        EXPECT_TRUE(context.connectingIcon->IsActive() && !menu.IsFinished());
        if (isByKey) {
            driver->PressKey(engine::KeyCode::Escape);
            Pass();
        } else {
            TapText(closeText);
        }
        EXPECT_TRUE(menu.IsFinished() && !context.connectingIcon->IsActive());
        EXPECT_EQ(main->field->uiField->uiImproveSidePanel->GetPanelCount(), 0u);
    }
    // The widgets were never created, so closing must not report them as gone either.
    EXPECT_EQ(menu.heard, "");
    menu.Start(context);
    Pass();
    // The menu is already open, and has to create its widgets and accept taps as soon as it is
    // ready, without another Start.
    menu.isReady = true;
    Pass();
    TapText("Books");
    EXPECT_EQ(menu.heard, "open 1 ");
    menu.Destroy();
    main->RemoveBehaviourUpdateable(menu);
}

TEST_F(SidePanelMenus, CanBeDestroyedInAnyOrder) {
    Walk();
    const auto& sidePanel = *main->field->uiField->uiImproveSidePanel;
    SamplePages root, upper;
    {
        // Opened second, so it lies between the other two, but its block ends first and it is
        // destroyed before them.
        SamplePages lower;
        for (SamplePages* const menu : {&root, &lower, &upper}) {
            main->AddBehaviourUpdateable(*menu);
            menu->Start(main->field->fieldContext);
            Pass();
            TapText("Books");
        }
        // Three menus with two panels each, as every "Books" has opened a submenu.
        EXPECT_EQ(sidePanel.GetPanelCount(), 6u);
        lower.Destroy();
        main->RemoveBehaviourUpdateable(lower);
    }
    // Only the root's panels remain: destroying the middle menu also takes away the two panels of
    // the menu above it, so the count falls from 6 to 2 and not to 4.
    EXPECT_EQ(sidePanel.GetPanelCount(), 2u);
    Pass();
    // The panels of this menu are gone already. Closing it now must be harmless: its widgets are
    // reported gone just once, and the root keeps its two panels.
    upper.Close();
    Pass();
    EXPECT_EQ(upper.heard, "open 1 gone ");
    EXPECT_EQ(sidePanel.GetPanelCount(), 2u);
    root.Destroy();
    EXPECT_EQ(sidePanel.GetPanelCount(), 0u);
    for (SamplePages* const menu : {&root, &upper})
        main->RemoveBehaviourUpdateable(*menu);
}

} // namespace
} // namespace game
