/*
 * Drives the script choice window through simulated frames, key presses and taps, and checks the
 * number it hands back for button, popup, number and list prompts. A test shows a prompt, sends
 * input through the fixture, then polls until the suspend flag is set and compares the last number
 * read. One window object serves a whole test, so commands, title and button text carry over from
 * one prompt to the next.
 */
#include "app/GlobalData.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterChoiceData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/input/KeyCode.h"
#include "field/scriptchoices/UIScriptChoices.h"
#include "ui/panel/PanelFixture.h"

namespace game {
namespace {

using engine::KeyCode;

class ScriptChoices : public LoadedPanelFixture {
protected:
    // Shows the choices as a script does, and waits until the window has closed.
    std::int32_t Ask(int frames = 40) {
        // The number is read only while the flag is unset, so the pick must be visible in at least
        // one poll before closing. If the flag is already set on entry, the result of an earlier
        // call is returned unchanged.
        for (int i = 0; i < frames; ++i) {
            choices.Update();
            if (choices.getSuspendFlag())
                break;
            result = choices.getResultNumber();
            driver->Frames(1);
        }
        return result;
    }
    // The first wait lets the window open. The key then stays down through one more Update and
    // frame before its release, so the window can see it held.
    void PressKey(KeyCode key) {
        Ask(20);
        driver->HoldKey(key);
        driver->Frames(1);
        Ask(1);
        driver->ReleaseKey(key);
    }
    void Tap(const Label& text) {
        Ask(20);
        const auto place = FindText(text);
        // A failed assertion leaves only this helper; the calling test carries on.
        ASSERT_TRUE(place) << text.Describe();
        driver->Tap(*place);
    }
    // Returns the selected choice after the window has closed.
    std::int32_t GetAnswer() {
        Ask();
        EXPECT_TRUE(choices.getSuspendFlag());
        return result;
    }

    // Runs after the base constructor but before SetUp, so main must be set by then.
    UIScriptChoices choices{*GlobalData::messageResource, main->GetUICreator()};
    std::int32_t result = -100;
};

TEST_F(ScriptChoices, ReturnTheTagOfTheTappedButton) {
    choices.setTitle("Ferry");
    choices.showChoices(); // without any choices
    EXPECT_TRUE(choices.getSuspendFlag());
    choices.addCommand("Board", 7);
    choices.addCommand("Ask", 8);
    choices.showChoices();
    EXPECT_EQ(Ask(), -1);
    Tap("Board");
    EXPECT_EQ(GetAnswer(), 7);
    choices.ShowChoicesColumn2();
    PressKey(KeyCode::Escape);
    EXPECT_EQ(GetAnswer(), 8); // the back key selects the last choice
    // With two cancel commands, the back key returns the tag of the later one, 0 here.
    choices.addCancelCommand("Leave", 1);
    choices.addCancelCommand("Stay", 0);
    choices.showChoices();
    PressKey(KeyCode::Escape);
    EXPECT_EQ(GetAnswer(), 0);
}

TEST_F(ScriptChoices, ShowYesNoPrompts) {
    choices.setMessage("Really?");
    choices.mode = UIScriptChoices::SelectMode::PopupNoYes;
    choices.showChoices();
    PressKey(KeyCode::Escape);
    EXPECT_EQ(GetAnswer(), 1);
    choices.showChoices();
    PressKey(KeyCode::Return);
    EXPECT_EQ(GetAnswer(), 2);
    choices.mode = UIScriptChoices::SelectMode::PopupOK;
    choices.showChoices();
    PressKey(KeyCode::Escape);
    EXPECT_EQ(GetAnswer(), 1);
}

TEST_F(ScriptChoices, ReturnTheSelectedNumber) {
    choices.ShowNumberSelect(3, 9);
    EXPECT_EQ(Ask(), 0);
    PressKey(KeyCode::Return);
    EXPECT_EQ(GetAnswer(), 3);
    choices.ShowNumberSelect(3, 9);
    PressKey(KeyCode::Escape);
    EXPECT_EQ(GetAnswer(), -1);
}

TEST_F(ScriptChoices, ShowChoicesInAList) {
    choices.setTitle("Ferry");
    choices.addCommand("Harbour", 7);
    choices.addCancelCommand("Stay", 9);
    choices.ShowListSelect();
    Tap("Harbour");
    EXPECT_EQ(GetAnswer(), 7);
    choices.setButtonText("Board");
    choices.ShowListSelect();
    Tap("Harbour"); // has no effect, as only the row's button accepts taps now
    // Waits up to 40 frames, so an accepted tap would have had time to close the window.
    Ask();
    EXPECT_FALSE(choices.getSuspendFlag());
    Tap("Board");
    EXPECT_EQ(GetAnswer(), 7);
    choices.ShowListSelect();
    Tap("Stay");
    EXPECT_EQ(GetAnswer(), 9);
    choices.ShowListSelect();
    // Unlike in the button window, the back key gives 0 here, not the cancel tag 9.
    PressKey(KeyCode::Escape);
    EXPECT_EQ(GetAnswer(), 0);
}

TEST_F(ScriptChoices, ShowOnlyAvailableChoices) {
    MasterDatas masterDatas;
    const auto add = [&](std::int32_t id, const char* name, std::int32_t requireProgress) -> ChoiceData& {
        ChoiceData& choice = masterDatas.masterChoiceData->records.emplace_back();
        choice.id = id;
        choice.name = name;
        // Makes tags traceable to their record: Island requires 1, so its tag is 2.
        choice.tag = requireProgress + 1;
        choice.requireProgress = requireProgress;
        return choice;
    };
    add(4, "Other list", 0);
    add(5, "Too early", 3).titleName = "Wrong";
    add(5, "Harbour", 2).titleName = "Ferry";
    add(5, "Island", 1).titleName = "Wrong";
    choices.setTitle("Places");
    // With list 5 and progress 2, Harbour (2) and Island (1) pass, while Too early (3) does not.
    // Harbour's title replaces the one set above.
    choices.ShowListChoicesFromMaster(5, 2, masterDatas, DateTime(2024, 3, 5));
    Ask();
    EXPECT_TRUE(driver->FindText("Ferry"));
    for (const char* hidden : {"Other list", "Too early", "Wrong", "Places"})
        EXPECT_FALSE(driver->FindText(hidden)) << hidden;
    Tap("Island");
    EXPECT_EQ(GetAnswer(), 2);
}

} // namespace
} // namespace game
