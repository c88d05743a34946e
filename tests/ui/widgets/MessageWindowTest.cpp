/*
 * Checks a message window that reveals its text over time, shows a bobbing cursor when done and
 * then waits for a tap or key. The fixture loads the window's template, runs frames until it is
 * ready and sets a first message. Tests then change settings or send input and run frames, since
 * the window's state follows in later frames rather than at the call.
 */
#include "core/resource/ResourceManager.h"
#include "engine/input/KeyCode.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/scene/Template.h"
#include "ui/widgets/WidgetFixture.h"
#include "ui/widgets/text/LegacyUIText.h"
#include "ui/widgets/window/LegacyUIMessageWindow.h"

namespace game {
namespace {

class MessageWindows : public WidgetFixture {
protected:
    MessageWindows() {
        const auto prepared = ResourceManager::Load("ui/010message_window");
        // Loading finishes while frames run, so the resource may not be read before this loop
        // ends.
        while (!prepared->IsReady())
            driver->Frames(1);
        window = engine::SceneObject::Instantiate(dynamic_cast<const engine::Template&>(*prepared->GetResource()),
                                                  &GetLayer().getTransform())
                     .AddComponent<LegacyUIMessageWindow>();
        window->AddBoxCollider().size = {800, 160};
        window->SetMessage("Once upon a time");
        driver->Frames(1);
    }
    std::int32_t CountShown() const {
        // The template's child order matters here: the text comes first and the cursor second.
        return window->GetTransform().GetChild(0).GetObject().GetComponent<LegacyUIText>()->GetShowTextLength();
    }
    const engine::RectTransform& GetCursor() const {
        return static_cast<const engine::RectTransform&>(window->GetTransform().GetChild(1));
    }
    bool HasCursor() const { return GetCursor().GetObject().IsActive(); }

    engine::Ref<LegacyUIMessageWindow> window;
};

TEST_F(MessageWindows, ShowTheirTextGradually) {
    // A second driver on the same engine, with 0.12 seconds per frame, makes the character counts
    // easy to predict. They fit 0.05 seconds per character: 2 after 0.12 seconds, 4 after 0.24, 14
    // after 0.72 and the full 16 by 0.84.
    engine::Driver slow(*engine, 0.12f);
    slow.Frames(1);
    EXPECT_EQ(CountShown(), 2);
    slow.Frames(1);
    EXPECT_EQ(CountShown(), 4);
    slow.Frames(4);
    EXPECT_FALSE(window->IsFinishedMessage() || HasCursor());
    slow.Frames(1);
    EXPECT_TRUE(window->IsFinishedMessage() && HasCursor() && !window->IsDecided());
    EXPECT_EQ(CountShown(), 16);

    const float top = GetCursor().GetAnchoredPosition().y;
    driver->Frames(60);
    // The cursor is 20 units lower after 60 frames and back at its starting height after 90.
    EXPECT_NEAR(GetCursor().GetAnchoredPosition().y, top - 20, 0.1f);
    driver->Frames(30);
    EXPECT_NEAR(GetCursor().GetAnchoredPosition().y, top, 0.1f);

    window->SetMessage("");
    driver->Frames(5);
    // An empty message does not become finished, so code that waits for the end must not set one.
    EXPECT_FALSE(window->IsFinishedMessage());
}

TEST_F(MessageWindows, CanShowAllTextImmediately) {
    window->SetSkip(true);
    driver->Frames(1);
    EXPECT_TRUE(window->IsFinishedMessage() && HasCursor());
    window->SetSkip(false);
    window->SetOneTextTime(0);
    window->SetMessage("The end");
    // Even with no time per character, the new message starts unfinished and needs frames to
    // complete.
    EXPECT_FALSE(window->IsFinishedMessage() || HasCursor());
    driver->Frames(2);
    EXPECT_TRUE(window->IsFinishedMessage() && HasCursor());
}

TEST_F(MessageWindows, ContinueAfterTapOrKey) {
    window->SetUserInteractionEnabled(false);
    driver->PressKey(engine::KeyCode::Return);
    driver->Tap(AtMiddle(0));
    // Neither input may be remembered, or the window would already be decided once interaction is
    // enabled again.
    EXPECT_FALSE(window->IsDecided());
    window->SetUserInteractionEnabled(true);
    driver->Tap(AtMiddle(0));
    driver->Frames(1);
    EXPECT_TRUE(window->IsDecided() && window->IsFinishedMessage());
    EXPECT_FALSE(HasCursor());
    window->SetMessage("Then");
    // A new message clears the earlier decision, so the same window can be answered again.
    driver->Frames(1);
    EXPECT_FALSE(window->IsDecided());
    driver->PressKey(engine::KeyCode::Return);
    EXPECT_TRUE(window->IsDecided());
}

} // namespace
} // namespace game
