/*
 * Runs photo mode in a loaded test field with a leader, a partner, navigation and input, and
 * checks what opening, using and leaving it does to them. The fixture is itself the field that
 * CameraSnapControl reports to, and appends a word to heard for each report. Tests call Open, then
 * feed pointer events through Push or Drag, which also let the frames pass that the UI and input
 * need. The results are read from the camera, the characters, the input type and heard.
 */
#include "camera/CameraFixture.h"
#include "camera/activity/CameraSnap.h"
#include "camera/posteffect/Monochrome.h"
#include "character/input/CharacterInput.h"
#include "character/navigate/NavigateArrow.h"
#include "character/navigate/NavigateManager.h"
#include "character/navigate/RouteTableManager.h"
#include "character/navigate/WayPointManager.h"
#include "character/runtime/CharacterManager.h"
#include "data/player/SaveData.h"
#include "engine/input/KeyCode.h"
#include "engine/pointer/PointerEvent.h"
#include "field/MapManager.h"
#include "field/ScreenshotMain.h"
#include "field/hud/snap/CameraSnapControl.h"
#include "field/map/MapObjectResource.h"
#include "field/map/TriggerManager.h"
#include "ui/panel/UIManager.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/WidgetFixture.h"

#include <string>

namespace game {
namespace {

using engine::Vector2;
using engine::Vector3;
using ButtonType = UICameraSnapMenu::ButtonType;

class CameraSnapControlTest : public WidgetFixture, public CameraSnapField {
protected:
    // The control is built last, after the field is loaded, input is enabled, both characters have
    // bodies and the post effect layer has been created for the two cameras. That is why snap is
    // an optional and not a plain member.
    CameraSnapControlTest() {
        LoadForField();
        input.Init();
        input.SetEnabled(true);
        AddBody(*leader);
        AddBody(*partner);
        MapManager::GetInstance().postEffectLayer.Create(CameraManager::GetCamera(), CameraManager::GetUICamera());
        snap.emplace(UICanvasManager::getCanvas(UICanvasList::UICANVAS_CAMERABUTTON), creator, *this, characters, input,
                     navigation);
    }
    // The control was given characters, so it is destroyed while they still exist.
    ~CameraSnapControlTest() override {
        snap->Destroy();
        characters.Destroy();
    }

    void OnShowCameraSnapMenu() override { heard += "show "; }
    void OnCloseCameraSnapMenu() override { heard += "close "; }
    void TransitionScreenshotMode(ScreenshotType) override { heard += "picture "; }
    bool IsKeyControlEnabled() const override { return true; }
    bool IsHousingRoom() const override { return false; }

    // The driver moves on first, then input is executed for the leader and its camera stick is
    // reset, and snap is updated last, so that it works with the input of the same frame.
    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            driver->Frames(1);
            input.Execute(*leader);
            input.ResetCameraStick();
            snap->Update();
        }
    }
    void Open() {
        EXPECT_TRUE(snap->ShowCameraSnapMenu());
        Frames(30);
    }
    // Buttons stand 72 units apart in the order of their enum values, starting at 52. End is 0 and
    // lies at x 52, Visible is 5 and lies at 52 + 360 = 412. The press is held for two frames and
    // three more follow the release, so that the click has been handled when Push returns.
    void Push(ButtonType type) {
        const Vector2 place = ToScreen(52 + 72 * static_cast<std::int32_t>(type), 108);
        driver->Press(place);
        Frames(2);
        driver->Release(place);
        Frames(3);
    }
    // Positions are fractions of the screen. Its right half controls the camera.
    void Drag(Vector2 from, Vector2 way, int frames = 1) {
        const Vector2 screen{static_cast<float>(engine::Screen::GetWidth()),
                             static_cast<float>(engine::Screen::GetHeight())};
        engine::PointerEvent event;
        // The first event has no delta and just marks where the drag starts; the second carries
        // the whole way at once. From 0.7 with a way of 0.2 the pointer ends at 0.9, still in the
        // right half.
        event.pressPosition = event.position = {from.x * screen.x, from.y * screen.y};
        input.OnDrag(event);
        Frames(1);
        event.delta = {way.x * screen.x, way.y * screen.y};
        event.position += event.delta;
        input.OnDrag(event);
        // No new event arrives during these frames, so a larger count means a pointer that is held
        // at its end point for longer.
        Frames(frames);
        input.OnEndDrag(event);
        Frames(1);
    }
    bool IsOpen() const { return input.IsInputType(CharacterInputType::Snap); }

    // Members are constructed in this order, and navigation is given the five above it, so they
    // have to stay ahead of it.
    WayPointManager wayPoints;
    NavigateArrow arrow;
    TriggerManager triggers;
    MapObjectResource objects;
    CharacterManager characters;
    NavigateManager navigation{arrow, wayPoints, triggers, objects, characters};
    CharacterInput input{GlobalData::saveData->configData};
    const std::shared_ptr<Character> leader =
        characters.AddLeaderCharacter({1, 0, 2}, 0, GlobalData::saveData->GetLeader().id, nullptr, "");
    // The assignment inside the argument sets the partner's id in the save data and passes the
    // same 2 to the new character.
    const std::shared_ptr<Character> partner =
        characters.AddFollowingCharacter({}, 0, GlobalData::saveData->GetPartner().id = 2, nullptr, "");
    CameraSnap& camera = CameraManager::GetCameraSnap();
    std::optional<CameraSnapControl> snap;
    std::string heard;
};

TEST_F(CameraSnapControlTest, PhotoModeEndsWithItsMenuOrWhenAPopupOpens) {
    // Closing a menu that isn't open is silent: no report reaches heard.
    snap->CloseCameraSnapMenu();
    EXPECT_EQ(heard, "");
    Open();
    EXPECT_FALSE(snap->ShowCameraSnapMenu());
    EXPECT_TRUE(IsOpen() && CameraManager::IsSnapCamera() && CameraManager::rollEnabled);
    // Leader, partner and the photographer, who is there just for as long as the menu is open.
    EXPECT_EQ(characters.GetCharacterCount(), 3);
    Push(ButtonType::End);
    EXPECT_FALSE(IsOpen() || CameraManager::IsSnapCamera() || CameraManager::rollEnabled);
    EXPECT_EQ(characters.GetCharacterCount(), 2);
    EXPECT_EQ(heard, "show close ");

    // While the leader is in an action event, closing has to lead back to the Action input type.
    // Escape closes the menu just as the End button does.
    leader->isActionEvent = true;
    Open();
    driver->HoldKey(engine::KeyCode::Escape);
    Frames(1);
    driver->ReleaseKey(engine::KeyCode::Escape);
    EXPECT_TRUE(input.IsInputType(CharacterInputType::Action));
    Open();
    // A single Update notices the popup and closes the menu without any button.
    UIGlobal::uiManager->instantiateAndAdd(UIPopupWindow::createNewPopupWindowWithOK("", "", ""));
    snap->Update();
    EXPECT_FALSE(IsOpen());
    EXPECT_EQ(heard, "show close show close show close ");
}

TEST_F(CameraSnapControlTest, NavigationContinuesAfterwards) {
    arrow.Init(*GlobalData::fieldResource);
    RouteTableManager routes;
    routes.records.emplace_back().id = 1;
    navigation.SetNavigateByPosition(partner->NetworkId(), leader->NetworkId(), 1, 1, {9, 0, 9}, routes);
    navigation.BeginNavigate();
    EXPECT_EQ(navigation.GetLeadCharacter(), partner);
    // Opening takes the lead character away. After closing, navigation is still on in both rounds,
    // but the partner leads again only if the leader isn't acting.
    for (const bool isActing : {false, true}) {
        leader->isActionEvent = isActing;
        Open();
        EXPECT_FALSE(navigation.GetLeadCharacter());
        Push(ButtonType::End);
        EXPECT_TRUE(navigation.IsNavigate());
        EXPECT_EQ(navigation.GetLeadCharacter(), isActing ? nullptr : partner);
    }
}

TEST_F(CameraSnapControlTest, ButtonsHideThePartnerAndApplyFilters) {
    const auto& monochrome = MapManager::GetInstance().postEffectLayer.leftEye.monochrome;
    Open();
    Push(ButtonType::Visible);
    EXPECT_FALSE(partner->IsVisible());
    Push(ButtonType::Visible);
    EXPECT_TRUE(partner->IsVisible());
    // The third push hides the partner again, so that closing the menu has both a hidden partner
    // and an active filter to undo.
    Push(ButtonType::Visible);
    Push(ButtonType::Filter);
    EXPECT_TRUE(monochrome->IsEnabled());
    snap->CloseCameraSnapMenu();
    EXPECT_FALSE(monochrome->IsEnabled());
    EXPECT_TRUE(partner->IsVisible());
}

TEST_F(CameraSnapControlTest, DragsTurnTiltAndRaiseTheCamera) {
    Open();
    const Vector3 angles = camera.GetEulerAngleVec3();
    // With the button that is selected at first, a sideways drag changes the yaw and leaves the
    // roll at 0.
    Drag({0.7f, 0.5f}, {0.2f, 0});
    EXPECT_GT(std::abs(camera.GetEulerAngleVec3().y - angles.y), 10);
    EXPECT_EQ(camera.GetRoll(), 0);

    Push(ButtonType::Rotation);
    const Vector3 turned = camera.GetEulerAngleVec3();
    // After Rotation the same drag rolls the camera instead.
    Drag({0.7f, 0.5f}, {0.2f, 0}, 10);
    EXPECT_GT(camera.GetRoll(), 1);
    // Vertical drags now shift position and focus by the same amount. Thirty frames are enough to
    // reach the limits 6 and 0.15, where the height can be compared exactly.
    for (const auto& [way, height] : {std::pair{0.4f, 6.f}, {-0.4f, 0.15f}}) {
        Drag({0.7f, 0.5f}, {0, way}, 30);
        EXPECT_EQ(camera.GetPositionOffsets().y, height);
        EXPECT_EQ(camera.GetFocusOffsets().y, height);
    }
    EXPECT_EQ(camera.GetEulerAngleVec3(), turned);

    Push(ButtonType::Reset);
    EXPECT_EQ(camera.GetRoll(), 0);
    EXPECT_NEAR(camera.GetPositionOffsets().y, 1.5f, 0.01f);
    ExpectPlace(camera.GetEulerAngleVec3(), angles);
}

TEST_F(CameraSnapControlTest, ResetsPositionOfAFallenPhotographer) {
    Open();
    const std::shared_ptr<Character> photographer = characters.GetCharacterByIndex(2);
    // Index 2 follows the leader and the partner. From a height of -21, one Update brings the
    // photographer back to {1, 0, 2}, where the leader was created.
    photographer->SetPosition({0, -21, 0});
    snap->Update();
    ExpectPlace(photographer->GetPosition(), {1, 0, 2});
}

} // namespace
} // namespace game
