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

    void TakePicture(const std::string& name) {
        if (const char* folder = std::getenv("BRIGHTMERE_PICTURES"))
            driver->Picture(std::string(folder) + "/" + name);
    }

    FieldMain field;
};

TEST_F(InfoWindows, CountDownToTheBattle) {
    const auto matching = Open<UIFieldBossMatchingMessage>(GlobalData::messageResource->fieldMessage);
    matching->setNumberOfPlayers(2, 3, 8);
    matching->startCountDown(30);
    driver->Frames(60);
    EXPECT_TRUE(driver->FindText("2/8人（最少3人）\nバトル開始まで29秒"));
    TakePicture("matching.png");
    Resize(720, 1280);
    TakePicture("matching_upright.png");
    matching->setDestroyImmediately();
}

TEST_F(InfoWindows, TellWhoNeedsHelp) {
    const auto help = Open<UIReceiveAssistantInfoMessage>(field);
    help->startMatching();
    driver->Frames(60);
    TakePicture("help_waiting.png");
    help->setMatchingInfo("Ida");
    help->startCountDown(5);
    driver->Frames(30);
    EXPECT_TRUE(driver->FindText("Idaさんのもとへ\n移動まで5秒"));
    TakePicture("help.png");
    help->setDestroyImmediately();
}

TEST_F(InfoWindows, AskOneThingAtATime) {
    UIFieldAssistant popups(*GlobalData::messageResource);
    EXPECT_EQ(popups.GetResult(), UIPopupWindow::NONE);
    popups.ShowRecruitmentPopup();
    driver->Frames(60);
    TakePicture("help_popup.png");
    popups.ShowRequestMatchingPopup();
    driver->Frames(60);
    TakePicture("help_popup_ok.png");
    EXPECT_EQ(popups.GetResult(), UIPopupWindow::NONE);
    popups.SuspendPopup();
    driver->Frames(60);
}

} // namespace
} // namespace game
