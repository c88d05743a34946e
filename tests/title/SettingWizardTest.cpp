/*
 * These tests check the wizard in which a new player chooses the initial settings. One compares
 * the list of pages for several configurations, and the other plays through the wizard from the
 * title to the character creation. The game reaches its server through a proxy, which holds back
 * movie downloads until the test releases them. This makes it possible to check what the wizard
 * allows while downloads are still running.
 */
#include "app/GlobalData.h"
#include "camera/CameraBattle.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/ConfigMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/player/SaveData.h"
#include "engine/graphics/Camera.h"
#include "field/FieldFixture.h"
#include "menus/config/UILegacySettingWizard.h"
#include "net/HttpProxy.h"

#include <algorithm>
#include <cmath>
#include <future>

namespace game {
namespace {

using SettingTag = UIConfigData::ConfigTag;

TEST(SettingWizardPages, OmitPagesWithoutEffect) {
    // Starting from 13 pages, a fixed orientation removes one and switching off the trace removes
    // one, so the portrait case without trace has 11. One-handed control removes three, which
    // leaves 10, or 9 without trace. The last page also depends on the orientation, but only for
    // split control.
    const struct {
        ScreenOrientationType orientation;
        CameraControlHandType hand;
        bool trace;
        std::size_t count;
        SettingTag last;
    } cases[] = {
        {ScreenOrientationType::Auto, CameraControlHandType::Split, true, 13,
         SettingTag::CAMERA_SPLIT_MOVE_AND_CAMERA_PORTRAIT},
        {ScreenOrientationType::SensorLandscape, CameraControlHandType::Split, true, 12,
         SettingTag::CAMERA_SPLIT_MOVE_AND_CAMERA},
        {ScreenOrientationType::Portrait, CameraControlHandType::Split, false, 11,
         SettingTag::CAMERA_SPLIT_MOVE_AND_CAMERA_PORTRAIT},
        {ScreenOrientationType::Auto, CameraControlHandType::OneHand, true, 10, SettingTag::CAMERA_BATTLE_CAMERA_TYPE},
        {ScreenOrientationType::Auto, CameraControlHandType::OneHand, false, 9, SettingTag::CAMERA_BATTLE_CAMERA_TYPE},
    };
    for (const auto& each : cases) {
        ConfigData config;
        config.SetScreenOrientationType(each.orientation);
        config.SetCameraControlHandType(each.hand);
        config.SetCameraTrace(each.trace);
        const std::vector<SettingTag> pages = UILegacySettingWizard::GetPages(config);
        EXPECT_EQ(pages.size(), each.count);
        EXPECT_EQ(pages.back(), each.last);
    }
}

class SettingWizardTest : public FieldFixture {
protected:
    SettingWizardTest() : FieldFixture(Beginning{}) {
        // The handler blocks a movie request until the promise is set, then reports no fault. The
        // future is shared, because several requests may wait for it. If a test ends early, the
        // promise is destroyed before the proxy, as it is declared later, and this ends the
        // waiting too.
        proxy.findFault = [released = movies.get_future().share()](const std::string& path) {
            if (path.find("/movie/") != path.npos)
                released.wait();
            return HttpFault();
        };
        engine::ServiceAddress::Set(proxy.GetUrl());
    }
    void Choose(const Label& text) {
        TapText(text);
        driver->Skip(5);
    }
    const ConfigData& GetConfig() const { return GlobalData::saveData->configData; }
    // The player must be in front and the enemy behind, neither clipped nor hidden by the other.
    void ExpectBothInPicture() {
        driver->Skip(60);
        const CameraBattle& battle = CameraManager::GetCameraBattle();
        const auto find = [](const Character& character) {
            // Aims half a unit above the character's position, so the point lies on the body and
            // not at its base. In the result, x and y run from 0 to 1 across the picture and z is
            // the distance from the camera.
            return engine::Camera::GetMain()->WorldToViewportPoint(character.GetPosition() +
                                                                   engine::Vector3{0, 0.5f, 0});
        };
        const engine::Vector3 player = find(*battle.GetActor()), enemy = find(*battle.GetTarget());
        EXPECT_LT(player.z, enemy.z);
        for (const engine::Vector3 place : {player, enemy}) {
            EXPECT_GT(std::min(place.x, place.y), 0.1f);
            EXPECT_LT(std::max(place.x, place.y), 0.9f);
        }
        // A distance along one axis is enough: points at (0.50, 0.30) and (0.52, 0.60) differ by
        // only 0.02 in x but by 0.30 in y, and pass.
        EXPECT_GT(std::max(std::abs(player.x - enemy.x), std::abs(player.y - enemy.y)), 0.05f);
    }

    HttpProxy proxy{world.GetUrl()};
    std::promise<void> movies; // their downloads, which run in the background, don't arrive before this is set
};

// A new player selects settings, reverts one, goes back and finishes. The selected settings are kept.
TEST_F(SettingWizardTest, AppliesSettingsImmediately) {
    RunUntil(GameMain::StateId::Title);
    for (int i = 0; i < 400 && !main->settingManagerInLoading; ++i) {
        // Taps the button to accept the terms if it is visible, otherwise a point on the screen,
        // which moves the title forward.
        driver->Tap(FindText(CommonMsgNo::TITLE_MSG_AGREE_TERMS).value_or(engine::Vector2{640, 300}));
        driver->Skip(20);
    }
    Await(nextText);
    // Stops as soon as the graphics choices appear, since GoOnSetting would select the best
    // graphics itself.
    while (!FindText(lightGraphics))
        GoOnSetting(*driver); // tries the controls for walking and the camera
    Choose(lightGraphics);
    // The configuration changes with the tap. No page has to be confirmed first.
    EXPECT_EQ(GetConfig().GetShadowType(), ShadowType::None);
    EXPECT_EQ(GetConfig().GetVisiblePersonNum(), 5);

    Choose(doneText); // isn't possible before everything is downloaded
    EXPECT_TRUE(IsShown(nextText));
    movies.set_value();
    Choose(nextText); // goes from the screen orientation to the camera
    Choose(ConfigMsgNo{236});
    EXPECT_EQ(GetConfig().GetCameraControlDragType(), CameraControlDragType::Stick);
    // Must bring back the value from before the choice, so Stick becomes Drag again.
    Choose(resetText);
    EXPECT_EQ(GetConfig().GetCameraControlDragType(), CameraControlDragType::Drag);
    Choose(nextText);
    Choose(ConfigMsgNo{7});
    // The last page has no text for the next one. The longest list in the test above has 13 pages,
    // so 12 steps are enough to reach its end.
    for (int page = 0; page < 12 && FindText(nextText); ++page) {
        Choose(nextText);
        driver->Skip(20);
    }
    // The preview changes to the battle camera on the page for its type. Both types are tried, and
    // each must show the two characters.
    Wait([&] { return CameraManager::IsBattleCamera(); });
    Choose(ConfigMsgNo{174});
    ExpectBothInPicture();
    Choose(ConfigMsgNo{226});
    ExpectBothInPicture();
    EXPECT_EQ(GetConfig().GetBattleCameraType(), BattleCameraType::Fixed);
    driver->Skip(60);
    // Going back must also end the battle camera.
    Choose(previousText);
    Wait([&] { return !CameraManager::IsBattleCamera(); });
    driver->Skip(60);

    // The wizard can't be finished while the download message is shown, so the tap has to wait for
    // it to disappear.
    Wait([&] { return !IsShown(CommonMsgNo::COMMON_MSG_DOWNLOADING); });
    Choose(doneText);
    Wait([&] { return main->GetState() == GameMain::StateId::CharacterCreate; });
    // A restart discards what is in memory, so the checks below read settings that were really
    // saved.
    Quit();
    Start();
    RunUntil(GameMain::StateId::Title);
    EXPECT_EQ(GetConfig().GetBattleCameraType(), BattleCameraType::Fixed);
    EXPECT_EQ(GetConfig().GetCameraControlHandType(), CameraControlHandType::OneHand);
}

} // namespace
} // namespace game
