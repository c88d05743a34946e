/*
 * Tests a screenshot in the field from start to end: the saved picture, the line in the chat log,
 * the mission count and the flash, and also a failed save and a refused permission. Take starts
 * the screenshot and adds a component that updates it, so it proceeds only as a test runs frames.
 * Results are read from the fixture's own save data, the mission's count, the screen and the
 * Pictures folder in the test's home.
 */
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Application.h"
#include "engine/canvas/Canvas.h"
#include "engine/device/Activity.h"
#include "engine/device/DeviceProperties.h"
#include "engine/device/Permissions.h"
#include "engine/device/SystemSettings.h"
#include "field/FieldContext.h"
#include "field/FieldMain.h"
#include "field/ScreenshotMain.h"
#include "field/quest/MissionAchievementManager.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/wrap/UIWrapImage.h"
#include "ui/widgets/LegacyUICanvasAutorotation.h"

#include <filesystem>
#include <fstream>
#include <functional>
#include <iterator>

namespace game {
namespace {

class FieldScreenshots : public LoadedPanelFixture {
protected:
    FieldScreenshots() {
        context.messageResource = GlobalData::messageResource.get();
        context.uiLogWindowController = &log;
        context.missionManager = &missions;
        context.canvasOrientation = &canvas;
        canvas.SetCanvas(*main->MainCanvas);
        mission.missionCategory = MissionAchievementMissionCategory::ScreenShot;
        // The entry points to the mission member, which is declared before missions and so
        // outlives it.
        missions.dailyDataList = {{&mission, nullptr, 0, 5}};
    }

    // Updates the screenshot in each frame, as the field does.
    struct Runner final : engine::Component {
        void OnUpdate() override { update(); }
        std::function<void()> update;
    };
    void Take() {
        screenshot.Start(ScreenshotType::Default, field, context, main->GetUICreator());
        // The function holds this fixture, so no frame may run after the fixture's members are
        // gone.
        engine::SceneObject::Create("Field").AddComponent<Runner>().update = [this] {
            canvas.Update();
            screenshot.Update();
        };
    }
    // Joins the lines without separators. Comparing the result with a single message therefore
    // also fails if another line was logged.
    std::string GetLog() const {
        std::string text;
        for (const LogWindowMessage& line : saveData.chatLogMessages.records)
            text += line.msg;
        return text;
    }

    // Declared before log and missions, which are built on it.
    SaveData saveData;
    UILogWindowController log{saveData.chatLogMessages};
    MissionAchievementData mission;
    FieldContext context;
    MissionAchievementManager missions{context, *GlobalData::masterDatas, saveData};
    LegacyUICanvasAutorotation canvas;
    FieldMain field;
    ScreenshotMain screenshot;
};

TEST_F(FieldScreenshots, SavesScreenshotWithoutTheInterface) {
    const auto label = Open<UIWrapImage>();
    // A red square in the interface, centred where the colours are sampled. It has no green, which
    // tells it from the white flash, and its red would give it away in the saved picture.
    label->setSize(300, 300);
    label->setPosition(400, 300);
    label->setColor({1, 0, 0, 1});
    driver->Frames(1);
    EXPECT_EQ(GetColor(400, 300), engine::Color32(255, 0, 0, 255));
    Take();
    for (int i = 0; i < 10 && GetLog().empty(); ++i)
        driver->Frames(1);
    EXPECT_EQ(GetLog(), GetText(FieldMsgNo::FIELD_MSG_CHATLOG_SCREENSHOT_SUCCESS));
    EXPECT_EQ(missions.dailyDataList[0].count, 1);
    driver->Frames(1);
    EXPECT_GT(GetColor(400, 300).g, 200); // the flash covers everything
    // Turning the screen during the flash must not leave parts uncovered, so opposite corners of
    // the new size are sampled.
    Resize(720, 1280);
    driver->Frames(1);
    EXPECT_GT(GetColor(10, 10).g, 128);
    EXPECT_GT(GetColor(710, 1270).g, 128);
    for (int i = 0; i < 40 && !screenshot.IsFinished(); ++i)
        driver->Frames(1);
    EXPECT_TRUE(screenshot.IsFinished());

    // The iterator stands at the first entry, so the folder must hold a picture by now.
    const std::filesystem::directory_iterator pictures(home / "Pictures");
    const std::filesystem::path path = pictures->path();
    // The name contains the time, so only its length is compared.
    EXPECT_EQ(path.filename().string().size(), std::string("Screenshot_2024-05-08-12-00-00.png").size()) << path;
    std::ifstream file(path, std::ios::binary);
    const std::vector<std::uint8_t> png{std::istreambuf_iterator<char>(file), {}};
    const auto picture = engine::Texture2D::Load(png);
    ASSERT_TRUE(picture);
    // The picture keeps the wide size of the moment it was taken, although the screen has been
    // upright since.
    EXPECT_EQ(picture->GetWidth(), 1280);
    Resize(1280, 720);
    // Shows the saved picture on the whole screen so that GetColor can read it. White leaves its
    // colours as they are; no red at the former place of the square means that the interface was
    // left out.
    label->setImage(picture);
    label->setColor(engine::Color::White());
    label->setFullScreen();
    driver->Frames(1);
    EXPECT_EQ(GetColor(400, 300).r, 0);
}

TEST_F(FieldScreenshots, LogsFailedScreenshot) {
    // A file of this name stands in the way of the folder, so saving must fail. The temporary
    // stream closes at the end of the statement, before the screenshot starts.
    std::ofstream(home / "Pictures") << "not a folder";
    Take();
    for (int i = 0; i < 60 && !screenshot.IsFinished(); ++i)
        driver->Frames(1);
    EXPECT_TRUE(screenshot.IsFinished());
    EXPECT_EQ(GetLog(), GetText(FieldMsgNo::FIELD_MSG_CHATLOG_SCREENSHOT_FAILED));
}

TEST_F(FieldScreenshots, AsksForPermission) {
    struct OldPhone final : engine::DeviceProperties {
        std::vector<float> GetDisplayMetrics() override { return {}; }
        // Gives 28 whichever field is asked for.
        Value GetStaticField(const std::string&, const std::string&) override { return 28; }
    };
    struct Refusing final : engine::Permissions {
        bool CheckSelfPermission(const std::string&) override { return false; }
        void RequestPermission(const std::string& permission, std::int32_t code) override {
            // Reports the refusal before RequestPermission returns, so the screenshot has to cope
            // with an immediate answer.
            engine::Activity::Get().ReportPermissionResult(code, permission, denied);
        }
        // On Android, false after a refusal means that the system won't ask again, so only the
        // settings can still grant the permission.
        bool ShouldShowRequestPermissionRationale(const std::string&) override { return false; }
    };
    struct Settings final : engine::SystemSettings {
        explicit Settings(std::string& page) : opened(page) {}
        void OpenApplicationDetailsSettings(const std::string& name) override { opened = name; }
        // A reference to the test's string, because Set takes ownership of this object and the
        // test can't read it afterwards.
        std::string& opened;
    };
    std::string opened;
    engine::DeviceProperties::Set(std::make_unique<OldPhone>());
    engine::Permissions::Set(std::make_unique<Refusing>());
    engine::SystemSettings::Set(std::make_unique<Settings>(opened));
    Take();
    driver->Frames(20);
    // The mission counts the attempt even though no picture is saved.
    EXPECT_EQ(missions.dailyDataList[0].count, 1);
    ASSERT_TRUE(FindText(FieldMsgNo::FIELD_MSG_ANDROID_PERMISSION_WRITE_EXTERNAL_STORAGE_DENIED_ALERT_TITLE));
    driver->Tap(*FindText(CommonMsgNo::COMMON_MSG_ALERT_OK));
    EXPECT_TRUE(screenshot.IsFinished());
    EXPECT_EQ(opened, engine::Application::GetPackageName());
    EXPECT_FALSE(std::filesystem::exists(home / "Pictures"));
}

} // namespace
} // namespace game
