#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "data/player/SaveData.h"
#include "field/PlayedField.h"
#include "menus/config/UILegacySettingWizard.h"

#include <algorithm>

namespace game {
namespace {

using SettingTag = UIConfigData::ConfigTag;

TEST(SettingWizardPages, LeaveOutWhatMakesNoDifference) {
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

class SettingWizardTest : public PlayedField {
protected:
    void Choose(std::string_view text) {
        TapText(text);
        driver->Skip(5);
    }
    const ConfigData& GetConfig() const { return GlobalData::saveData->configData; }
};

// A new player chooses, takes back, goes back and is done; what was chosen stays.
TEST_F(SettingWizardTest, AppliesEachChoiceAtOnce) {
    RunUntil(GameMain::StateId::Title);
    for (int i = 0; i < 400 && !main->settingManagerInLoading; ++i) {
        driver->Tap(driver->FindText("同意する").value_or(engine::Vector2{640, 300}));
        driver->Skip(20);
    }
    Wait([&] { return driver->FindText("次へ").has_value(); });
    while (!driver->FindText("軽い"))
        GoOnSetting(*driver); // tries out how to walk and to look about
    Choose("軽い");
    EXPECT_EQ(GetConfig().GetShadowType(), ShadowType::None);
    EXPECT_EQ(GetConfig().GetVisiblePersonNum(), 5);

    Choose("次へ"); // from the screen's orientation to the camera
    Choose("スティック");
    EXPECT_EQ(GetConfig().GetCameraControlDragType(), CameraControlDragType::Stick);
    Choose("元に戻す");
    EXPECT_EQ(GetConfig().GetCameraControlDragType(), CameraControlDragType::Drag);
    Choose("次へ");
    Choose("片手");
    for (int page = 0; page < 12 && driver->FindText("次へ"); ++page) {
        Choose("次へ");
        driver->Skip(20);
    }
    Wait([&] { return CameraManager::IsBattleCamera(); });
    Choose("固定");
    EXPECT_EQ(GetConfig().GetBattleCameraType(), BattleCameraType::Fixed);
    driver->Skip(60);
    Choose("戻る");
    Wait([&] { return !CameraManager::IsBattleCamera(); });
    driver->Skip(60);

    Choose("完了");
    Wait([&] { return main->GetState() == GameMain::StateId::CharacterCreate; });
    Quit();
    Start();
    RunUntil(GameMain::StateId::Title);
    EXPECT_EQ(GetConfig().GetBattleCameraType(), BattleCameraType::Fixed);
    EXPECT_EQ(GetConfig().GetCameraControlHandType(), CameraControlHandType::OneHand);
}

} // namespace
} // namespace game
