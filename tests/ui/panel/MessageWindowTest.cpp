/*
 * Checks the message and talk windows: how text appears over several frames, how the background
 * adapts to it, where the speaker's name is and what lets the player continue. Text is looked up
 * as it's drawn, so frames must run before text that is typed out can be found.
 */
#include "engine/input/KeyCode.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/message/UIMessageWindow.h"
#include "ui/panel/message/UITalkWindow.h"

#include <optional>

namespace game {
namespace {

using TalkingPanels = PanelFixture;

TEST_F(TalkingPanels, TypeTheirTextLetterByLetter) {
    const auto window = Open<UIMessageWindow>();
    window->setPosition(640, 360);
    window->setText("a森<b>c</b>");
    driver->Frames(1);
    // Each step takes a whole character, however many bytes it has. The opening tag comes together
    // with the letter after it, and the closing tag takes a step of its own. The last entry
    // repeats to show that finished text stays.
    for (const char* shown : {"a", "a森", "a森<b>c", "a森<b>c</b>", "a森<b>c</b>"}) {
        driver->Frames(1);
        EXPECT_TRUE(driver->FindText(shown)) << shown;
    }
    window->setTextAndShowAll("At once");
    driver->Frames(1);
    EXPECT_TRUE(driver->FindText("At once"));
    window->resetDrawCount();
    driver->Frames(3);
    EXPECT_TRUE(driver->FindText("At"));
    EXPECT_FALSE(driver->FindText("At once"));
}

TEST_F(TalkingPanels, ResizeToTheirText) {
    const auto window = Open<UIMessageWindow>();
    window->setTextAndShowAll("Gold");
    window->resizeBackGroundFitToTextSize();
    // The width is 20 plus 11 for each letter of the longest line: 20 + 4 * 11 = 64. The minimum
    // size set later wins over the 108 that the longer text needs.
    EXPECT_EQ(window->getWidth(), 64);
    const std::int32_t oneLine = window->getHeight();
    EXPECT_NEAR(oneLine, 20 + 28, 8);
    window->setTextAndShowAll("Gold\nand gems");
    window->resizeBackGroundFitToTextSize();
    EXPECT_EQ(window->getWidth(), 20 + 8 * 11);
    EXPECT_GT(window->getHeight(), oneLine + 20);
    window->setMinSize(300, 100);
    window->resizeBackGroundFitToTextSize();
    EXPECT_EQ(window->getWidth(), 300);
    EXPECT_EQ(window->getHeight(), 100);
}

TEST_F(TalkingPanels, ShowTheSpeakersName) {
    const auto window = Open<UITalkWindow>(UITalkWindow::WINDOW_TYPE::EVENT);
    window->setNameText("Mira");
    driver->Frames(15);
    std::optional<engine::Vector2> name = driver->FindText("Mira");
    ASSERT_TRUE(name);
    EXPECT_NEAR(name->x, ToScreen(280 + 127, 0).x, 2);
    EXPECT_NEAR(name->y, ToScreen(0, 424).y, 2);
    window->setNameText("");
    driver->Frames(15);
    EXPECT_FALSE(driver->FindText("Mira"));
    window->setNameText("A name that is longer than most");
    Resize(720, 1280);
    name = driver->FindText("A name that is longer than most");
    ASSERT_TRUE(name);
    // The name is centred in a box that starts near the left edge, so a longer name has its centre
    // further right.
    EXPECT_GT(name->x, 127 + 50);
    EXPECT_NEAR(name->y, ToScreen(0, 1280 - 72 - 296).y, 2);
}

TEST_F(TalkingPanels, ContinueAfterTapOrKey) {
    const auto window = Open<UITalkWindow>(UITalkWindow::WINDOW_TYPE::LOGIN_BONUS);
    driver->Frames(2);
    EXPECT_FALSE(window->getPushedButton());
    // This point is far from any button; a tap anywhere continues. The flag clears again within
    // two frames.
    driver->Tap({20, 20});
    EXPECT_TRUE(window->getPushedButton());
    driver->Frames(2);
    EXPECT_FALSE(window->getPushedButton());
    driver->HoldKey(engine::KeyCode::Return);
    driver->Frames(1);
    EXPECT_TRUE(window->getPushedButton());
}

} // namespace
} // namespace game
