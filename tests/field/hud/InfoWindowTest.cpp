/*
 * Opens the message windows for group matching and assistance, lets frames pass and compares the
 * countdown texts with those built from the message resource. Values have to be set before the
 * countdown starts, and the windows are destroyed at the end of their test. Pictures are taken of
 * the states along the way.
 */
#include "Pictures.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldMain.h"
#include "field/hud/UIFieldAssistant.h"
#include "field/hud/UIFieldBossMatchingMessage.h"
#include "field/hud/UIReceiveAssistantInfoMessage.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/popup/UIPopupWindow.h"

namespace game {
namespace {

struct InfoWindows : LoadedPanelFixture {
    InfoWindows() { field.fieldContext.messageResource = GlobalData::messageResource.get(); }

    FieldMain field;
};

TEST_F(InfoWindows, ShowBattleCountdown) {
    const auto matching = Open<UIFieldBossMatchingMessage>(GlobalData::messageResource->fieldMessage);
    matching->setNumberOfPlayers(2, 3, 8);
    matching->startCountDown(30);
    driver->Frames(60);
    // 60 frames are one second, so 30 has become 29. The text takes its numbers in a different
    // order from setNumberOfPlayers: 2, 8, the seconds, then 3.
    EXPECT_TRUE(FindText(GetText(FieldMsgNo::FIELD_MSG_BOSS_MATCHING, 2, 8, 29, 3)));
    TakePicture(*driver, "matching");
    Resize(720, 1280);
    TakePicture(*driver, "matching_upright");
    matching->setDestroyImmediately();
}

TEST_F(InfoWindows, TellWhoNeedsHelp) {
    const auto help = Open<UIReceiveAssistantInfoMessage>(field);
    help->startMatching();
    driver->Frames(60);
    TakePicture(*driver, "help_waiting");
    help->setMatchingInfo("Ida");
    help->startCountDown(5);
    driver->Frames(30);
    // Half a second has passed, which isn't enough to take the countdown from 5 to 4.
    EXPECT_TRUE(FindText(GetText(FieldMsgNo::FIELD_MSG_REQUEST_MATCHING, "Ida", 5)));
    TakePicture(*driver, "help");
    help->setDestroyImmediately();
}

TEST_F(InfoWindows, HelpPromptsReplaceEachOther) {
    UIFieldAssistant popups(*GlobalData::messageResource);
    EXPECT_EQ(popups.GetResult(), UIPopupWindow::NONE);
    popups.ShowRecruitmentPopup();
    driver->Frames(60);
    TakePicture(*driver, "help_popup");
    // The first prompt is still open here. Replacing it must not count as an answer, so the result
    // stays NONE.
    popups.ShowRequestMatchingPopup();
    driver->Frames(60);
    TakePicture(*driver, "help_popup_ok");
    EXPECT_EQ(popups.GetResult(), UIPopupWindow::NONE);
    popups.SuspendPopup();
    driver->Frames(60);
}

} // namespace
} // namespace game
