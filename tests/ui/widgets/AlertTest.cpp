/*
 * Tests the alert window with touch, keyboard and focus changes. The fixture creates one alert
 * from its template and hides it, and Show gives it a new set of buttons and waits until it has
 * opened. Each button appends its letter to a string, which Take returns and empties, so every
 * check sees just the choices made since the last one. The buttons don't close the alert by
 * themselves, so one alert can serve many checks.
 */
#include "core/resource/ResourceManager.h"
#include "engine/canvas/RawImage.h"
#include "engine/input/KeyCode.h"
#include "engine/scene/Template.h"
#include "ui/widgets/LegacyUIFocusManager.h"
#include "ui/widgets/WidgetFixture.h"
#include "ui/widgets/window/LegacyUIAlertController.h"

#include <string>

namespace game {
namespace {

using engine::KeyCode;

class Alerts : public WidgetFixture {
protected:
    Alerts() {
        const auto prepared = ResourceManager::Load("ui/000alert");
        // Loading goes on while frames are run, and the resource may only be used once it is
        // ready.
        while (!prepared->IsReady())
            driver->Frames(1);
        engine::SceneObject& object = engine::SceneObject::Instantiate(
            dynamic_cast<const engine::Template&>(*prepared->GetResource()), &GetLayer().getTransform());
        alert = object.GetComponent<LegacyUIAlertController>();
        object.SetActive(false);
    }
    // Shows an alert with a button for each letter. The box is 600 wide and 280 high.
    void Show(std::string_view buttons) {
        // Without this the buttons of the previous alert would remain beside the new ones.
        alert->RemoveActoinAll();
        for (const char name : buttons)
            alert->AddAction({std::string(1, name), [this, name] { chosen += name; }});
        alert->Show();
        driver->Frames(14);
    }
    std::string Take() { return std::exchange(chosen, ""); }
    static engine::Vector2 AtButtons(float x) { return AtMiddle(x, -90); }

    engine::Ref<LegacyUIAlertController> alert;
    std::string chosen;
};

TEST_F(Alerts, CanBeUsedByTouch) {
    Show("ABC");
    // The middle button reaches at least 80 to both sides but less than 90.
    for (const auto& [x, name] : {std::pair{-90, "A"}, {-80, "B"}, {80, "B"}, {90, "C"}}) {
        driver->Tap(AtButtons(static_cast<float>(x)));
        EXPECT_EQ(Take(), name) << x;
    }
    driver->Tap(AtMiddle(0, 50)); // taps the title
    driver->Press(AtButtons(0));
    driver->Move(AtButtons(200));
    driver->Frames(2);
    driver->Release(AtButtons(200)); // released over another button
    driver->Frames(2);
    EXPECT_EQ(Take(), "");
    // Leaving a button doesn't cancel the press for good: what counts is that the finger is over
    // the same button again when it is lifted.
    driver->Press(AtButtons(0));
    driver->Move(AtButtons(200));
    driver->Frames(2);
    driver->Move(AtButtons(10)); // returns to the first button
    driver->Frames(2);
    driver->Release(AtButtons(10));
    driver->Frames(2);
    EXPECT_EQ(Take(), "B");
}

TEST_F(Alerts, CanBeUsedWithKeyboard) {
    Show("NY");
    const auto press = [&](std::initializer_list<KeyCode> keys) {
        for (const KeyCode key : keys)
            driver->PressKey(key);
        return Take();
    };
    // Each of the first four checks starts from Y, the last button, even after N was chosen. One
    // step to the right wraps to N, and two steps either way return to Y.
    EXPECT_EQ(press({KeyCode::Return}), "Y");
    EXPECT_EQ(press({KeyCode::RightArrow, KeyCode::Return}), "N");
    EXPECT_EQ(press({KeyCode::RightArrow, KeyCode::RightArrow, KeyCode::Return}), "Y");
    EXPECT_EQ(press({KeyCode::LeftArrow, KeyCode::LeftArrow, KeyCode::Return}), "Y"); // the selection wraps around
    // Escape chooses nothing but selects N, which the next Return confirms.
    EXPECT_EQ(press({KeyCode::Escape}), "");
    EXPECT_EQ(press({KeyCode::Return}), "N");
    // Leaves the selection on the second button, which the next alert doesn't have. Show has to
    // select a button that exists.
    press({KeyCode::RightArrow, KeyCode::RightArrow});
    Show("O"); // this alert has a single button
    EXPECT_EQ(press({KeyCode::Return}), "O");
}

TEST_F(Alerts, HaveTheFocusUntilClosed) {
    auto& below = Add<engine::RawImage>(10, 10);
    LegacyUIFocusManager::MoveFocus(&below);
    int hidden = 0;
    alert->didHide = [&] { ++hidden; };
    alert->SetOK("Saved.", "OK", [&] { alert->Hide(); });
    alert->Show(0.1f);
    EXPECT_TRUE(alert->HasFocus());
    driver->Frames(10);
    // Taps have no effect until the alert has opened, so this one doesn't run the action that
    // hides it.
    driver->Tap(AtButtons(0)); // the alert is still opening
    EXPECT_TRUE(alert->GetObject().IsActive());
    driver->Frames(10);
    driver->Tap(AtButtons(0));
    driver->Frames(14);
    EXPECT_FALSE(alert->GetObject().IsActive());
    EXPECT_EQ(LegacyUIFocusManager::GetFocus(), &below);
    EXPECT_EQ(hidden, 1);

    alert->Show();
    alert->Hide();
    // Showing the alert again first completes the pending hide, which calls didHide a second time.
    // The alert then has to stay open and not be deactivated by the old animation.
    alert->Show(); // the hide animation ends immediately
    EXPECT_EQ(hidden, 2);
    driver->Frames(14);
    EXPECT_TRUE(alert->GetObject().IsActive() && alert->HasFocus());
    // The focus is shared by all tests and would otherwise still refer to an object of this one.
    LegacyUIFocusManager::Destroy();
}

} // namespace
} // namespace game
