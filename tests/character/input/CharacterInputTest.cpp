/*
 * Feeds touches, taps and keys to CharacterInput and checks the resulting walking and camera
 * movement. Drag, Lift and Tap build pointer events from fractions of the screen, and Go then lets
 * the input act on the hero and the camera and runs a frame. Settings are changed through the
 * config shared with the input, and take effect while a test runs. Most camera checks rely on one
 * scale: a drag across the whole screen turns the camera by 180 degrees.
 */
#include "camera/CameraBattle.h"
#include "camera/CameraField.h"
#include "camera/CameraFixture.h"
#include "character/input/CharacterInput.h"
#include "data/player/ConfigData.h"
#include "data/player/KeyConfig.h"
#include "engine/input/Input.h"
#include "engine/input/InputEvent.h"
#include "engine/input/KeyCode.h"
#include "engine/pointer/PointerEvent.h"
#include "platform/input/InputManager.h"

#include <map>
#include <tuple>

namespace game {
namespace {

using engine::PointerEvent;
using engine::Vector2;
using engine::Vector3;

// Points are fractions of the screen. The right half controls the camera.
class CharacterInputTest : public CameraFixture {
protected:
    CharacterInputTest() {
        InputManager::Initialize();
        KeyConfig::SetDefault();
        camera.Init();
        camera.SetCharacter(hero);
        // The values are angles here: the camera starts with a pitch of 10 and a yaw of 0, which
        // many checks below expect.
        camera.SetCameraPosition({10, 0, 0});
        input.Init();
        input.SetEnabled(true);
        input.OnStartAutoRun = [this] { ++started; };
        input.OnFinishAutoRun = [this] { ++finished; };
        input.OnClickFieldCallBack = [this] { ++clicked; };
    }
    ~CharacterInputTest() override { InputManager::Terminate(); }

    static Vector2 At(Vector2 place) {
        return {place.x * static_cast<float>(engine::Screen::GetWidth()),
                place.y * static_cast<float>(engine::Screen::GetHeight())};
    }
    // Moves a finger to a new place, touching the screen first if necessary. A call with equal
    // points is a touch without movement.
    void Drag(std::int32_t id, Vector2 from, Vector2 to) {
        PointerEvent& event = fingers[id];
        event.id = id;
        event.pressPosition = At(from);
        // A new finger still has a zero position, so its movement is measured from the starting
        // point. Later calls measure from the last place: after 0.7, a drag to 0.72 gives 0.02 of
        // the width, whatever the starting point says.
        event.delta = At(to) - (event.position == Vector2{} ? At(from) : event.position);
        event.position = At(to);
        input.OnDrag(event);
    }
    void Lift(std::int32_t id) {
        fingers[id].time = engine::Time::GetRealSinceStart();
        input.OnEndDrag(fingers[id]);
        // Forgets the finger, so that the next drag with this ID starts a new touch.
        fingers.erase(id);
    }
    void Tap(Vector2 place, float held = 0) {
        PointerEvent event;
        event.pressPosition = event.position = At(place);
        event.time = engine::Time::GetRealSinceStart();
        // Sets the press back in time, so that a long press needs no waiting.
        event.pressTime = event.time - held;
        input.OnPointerClick(event);
    }
    void Go(float seconds = 0.02f) { // runs a frame, and performs the requested movement
        // Execute has to come first, as it uses the input gathered since the last frame, and the
        // stick is reset after it.
        input.Execute(*hero);
        input.ResetCameraStick();
        Frame(seconds);
    }
    Vector3 GetAngle() const { return camera.GetNormalEulerAngle(); }

    ConfigData config;
    CharacterInput input{config};
    std::shared_ptr<Character> hero = AddCharacter({});
    CameraField& camera = CameraManager::GetCameraField();
    std::map<std::int32_t, PointerEvent> fingers; // fingers that touch the screen, by ID
    int started = 0, finished = 0, clicked = 0;
};

TEST_F(CharacterInputTest, ScreenSidesControlWalkingAndCamera) {
    Drag(0, {0.2f, 0.5f}, {0.3f, 0.5f});
    Go();
    EXPECT_GT(input.moveVector.x, 20);
    EXPECT_FALSE(input.IsMoveCamera());
    ExpectPlace(GetAngle(), {10, 0, 0});
    Drag(1, {0.6f, 0.5f}, {0.6f, 0.5f}); // a second finger turns the camera at the same time
    // Lets the input take in the touch before the finger moves, so that the drag below is measured
    // from a known place.
    Go();
    Drag(1, {0.6f, 0.5f}, {0.85f, 0.5f});
    Go();
    // A drag over 0.25 of the width is 0.25 * 180 = 45 degrees of yaw.
    ExpectPlace(GetAngle(), {10, 45, 0});
    EXPECT_GT(input.moveVector.x, 20);
    // The finger is already at 0.85, so it moves just down, by 0.25 of the height. This adds 45
    // degrees to the pitch of 10.
    Drag(1, {0.6f, 0.5f}, {0.85f, 0.25f});
    Go();
    ExpectPlace(GetAngle(), {55, 45, 0}, 0.1f);
    Lift(0);
    Go();
    EXPECT_EQ(input.moveVector, Vector2());

    // The value is the percentage of the width that controls the camera. With 30 the border is at
    // 0.7, so 0.6 walks and 0.8 turns the camera. Inverted, the camera area is on the left and the
    // border at 0.3.
    for (const auto& [value, invert, x, forCamera] : {std::tuple{0, false, 0.99f, false},
                                                      {100, false, 0.01f, true},
                                                      {30, false, 0.6f, false},
                                                      {30, false, 0.8f, true},
                                                      {30, true, 0.2f, true},
                                                      {30, true, 0.4f, false}}) {
        // Makes the input forget the finger of the previous round, which isn't lifted here, so
        // that its function is chosen anew.
        input.ResetAll();
        config.SetCameraAreaValue(value);
        config.SetInvertMoveAndCamera(invert);
        Drag(0, {x, 0.2f}, {x, 0.5f});
        EXPECT_EQ(input.IsMoveCamera(), forCamera) << value << ' ' << x;
        EXPECT_EQ(input.moveVector == Vector2(), forCamera) << value << ' ' << x;
    }
}

// The function of a finger is chosen when it touches the screen and holds until it is lifted.
TEST_F(CharacterInputTest, ADragKeepsItsFunctionWhenTheScreenSidesSwap) {
    for (const float side : {0.2f, 0.8f}) {
        Drag(0, {side, 0.5f}, {side, 0.7f});
        const bool isForCamera = input.IsMoveCamera();
        // Swaps the halves of the screen during the drag.
        config.SetInvertMoveAndCamera(!config.IsInvertMoveAndCamera());
        Drag(0, {side, 0.5f}, {side, 0.8f});
        EXPECT_EQ(input.IsMoveCamera(), isForCamera);
        EXPECT_EQ(input.moveVector == Vector2(), isForCamera);
        Lift(0);
        EXPECT_FALSE(input.IsMoveCamera());
    }
}

TEST_F(CharacterInputTest, DragTurnsCameraAccordingToSettings) {
    // Returns the turn of the camera relative to its start. The yaw is brought into the range from
    // -180 to 180, so a turn to 342 counts as -18.
    const auto drag = [this] { // drags to the right, and half as far down
        camera.SetCameraPosition({20, 0, 0});
        Drag(0, {0.6f, 0.5f}, {0.6f, 0.5f});
        Go();
        Drag(0, {0.6f, 0.5f}, {0.7f, 0.45f});
        Go();
        return Vector3{GetAngle().x - 20, std::remainder(GetAngle().y, 360.f), 0};
    };
    // The drag covers 0.1 of the width and 0.05 of the height, so 18 and 9 degrees.
    ExpectPlace(drag(), {9, 18, 0}, 0.1f);
    Lift(0);
    // The settings add up from here on: first the yaw changes its sign, then the pitch, and the
    // middle speed doubles both.
    config.SetCameraReversalXAxis(true);
    ExpectPlace(drag(), {9, -18, 0}, 0.1f);
    Lift(0);
    config.SetCameraReversalYAxis(true);
    ExpectPlace(drag(), {-9, -18, 0}, 0.1f);
    Lift(0);
    config.SetCameraRotationSpeedType(CameraRotationSpeedType::Middle);
    ExpectPlace(drag(), {-18, -36, 0}, 0.1f);
    Lift(0);
    config.SetCameraControlDragType(CameraControlDragType::Stick); // the camera turns until the finger is lifted
    const float begin = drag().y;
    Go();
    // The finger didn't move in this frame, yet the yaw went on in the reversed direction.
    EXPECT_LT(std::remainder(GetAngle().y, 360.f), begin - 1);
    Lift(0);
}

TEST_F(CharacterInputTest, LimitsCameraPitchAndZoomsByPinch) {
    Drag(0, {0.7f, 0.9f}, {0.7f, 0.9f});
    Go();
    Drag(0, {0.7f, 0.9f}, {0.7f, 0.1f});
    Go();
    // The drag over 0.8 of the height would turn by 144 degrees, but the pitch stops at 70.
    ExpectPlace(GetAngle(), {70, 0, 0}, 0.1f);
    Lift(0);

    Drag(0, {0.7f, 0.5f}, {0.7f, 0.5f});
    Drag(1, {0.8f, 0.5f}, {0.8f, 0.5f});
    Go();
    const std::int32_t before = camera.GetDistanceTargetByConfig();
    // The distance between the fingers grows from 0.1 to 0.12, but they move the same way, so this
    // isn't a pinch.
    Drag(0, {0.7f, 0.5f}, {0.72f, 0.5f}); // both fingers move to the right
    Drag(1, {0.8f, 0.5f}, {0.84f, 0.5f});
    Go();
    EXPECT_EQ(camera.GetDistanceTargetByConfig(), before);
    // Now the fingers move apart, from 0.12 to 0.25, and the camera comes closer.
    Drag(0, {0.7f, 0.5f}, {0.65f, 0.5f});
    Drag(1, {0.8f, 0.5f}, {0.9f, 0.5f});
    Go();
    EXPECT_LT(camera.GetDistanceTargetByConfig(), before);
    EXPECT_EQ(config.GetCameraDistance(), camera.GetDistanceTargetByConfig());
    Lift(1); // the remaining finger doesn't turn the camera
    const Vector3 angle = GetAngle();
    Drag(0, {0.7f, 0.5f}, {0.95f, 0.5f});
    Go();
    EXPECT_EQ(GetAngle(), angle);
}

// Two short taps within a short time start the automatic run. A pause of 0.2 s is short enough and
// one of 0.4 s is too long.
TEST_F(CharacterInputTest, KnowsDoubleTaps) {
    Tap({0.8f, 0.5f}, 0.6f); // held for too long
    EXPECT_EQ(clicked, 1);
    Tap({0.8f, 0.5f});
    // This tap raises the count by two, the long one by one. Together they aren't a double tap, as
    // the check of started below shows.
    EXPECT_EQ(clicked, 3);
    Frame(0.4f);
    Tap({0.8f, 0.5f});
    EXPECT_EQ(started, 0);
    Frame(0.2f);
    Tap({0.8f, 0.5f});
    EXPECT_EQ(started, 1);
    // The tap has just reported the start. The hero begins to run when the input is executed.
    Go();
    EXPECT_TRUE(hero->isAutoRun);
    // A walking drag ends the automatic run and reports it once.
    Drag(0, {0.2f, 0.5f}, {0.3f, 0.5f});
    Go();
    EXPECT_FALSE(hero->isAutoRun);
    EXPECT_EQ(finished, 1);
    Lift(0);

    config.SetCameraControlHandType(CameraControlHandType::OneHand);
    // With one hand, a double tap tilts the camera according to its height on the screen: low
    // gives 30, high gives -10 and the middle gives 10.
    for (const auto& [place, pitch] :
         {std::pair{Vector2{0.5f, 0.1f}, 30.f}, {{0.5f, 0.8f}, -10.f}, {{0.6f, 0.5f}, 10.f}}) {
        Tap(place);
        Tap(place);
        // One second lets the camera finish its turn, and keeps the next pair of taps apart from
        // this one.
        Go(1);
        EXPECT_NEAR(GetAngle().x, pitch, 1e-3f);
    }
}

TEST_F(CharacterInputTest, WalksAndRunsWithKeyboard) {
    const auto press = [this](engine::KeyCode key, bool down = true) {
        engine::Input::Post({engine::KeyEvent{key, down}});
        // The first frame takes in the posted key, and Go then acts on it.
        Frame();
        Go();
    };
    using engine::KeyCode;
    press(KeyCode::W);
    EXPECT_EQ(input.moveVector, Vector2(0, 100));
    // W is still held. Shift reduces the length from 100 to 1, which means walking instead of
    // running.
    press(KeyCode::LeftShift);
    EXPECT_EQ(input.moveVector, Vector2(0, 1));
    // Held keys must stop working at once, without being released.
    input.IsKeyControlEnabled = [] { return false; }; // the player is typing
    Go();
    EXPECT_EQ(input.moveVector, Vector2());
    press(KeyCode::W, false);
    input.IsKeyControlEnabled = {};
    press(KeyCode::R);
    EXPECT_TRUE(hero->isAutoRun);
    // Holding the key doesn't count as another press, so it is released before it is pressed
    // again.
    press(KeyCode::R, false);
    press(KeyCode::R);
    EXPECT_FALSE(hero->isAutoRun);
}

// Otherwise, walking backwards through a gate would lead to and fro between two maps.
TEST_F(CharacterInputTest, HeldBackKeyIsIgnoredAfterAMapChange) {
    engine::Input::Post({engine::KeyEvent{engine::KeyCode::S, true}});
    Frame();
    // S is held from the start and ignored in the first round. Releasing and pressing it makes it
    // count, so the second round walks back with -100. That round also ends with S pressed, and
    // the map change must ignore it again.
    for (const float walked : {0.f, -100.f}) {
        for (int frames = 0; frames < 3; ++frames) {
            Go();
            EXPECT_EQ(input.moveVector, Vector2(0, walked));
        }
        for (const bool down : {false, true}) {
            engine::Input::Post({engine::KeyEvent{engine::KeyCode::S, down}});
            Frame();
            Go();
        }
    }
    input.OnChangeMap();
    Go();
    EXPECT_EQ(input.moveVector, Vector2());
}

TEST_F(CharacterInputTest, TwoUpwardFlicksStartAutoRun) {
    config.SetAutoRunControlEnabled(true);
    const auto flick = [this](Vector2 to) {
        Drag(0, {0.2f, 0.5f}, to);
        Lift(0);
        Frame(0.2f);
    };
    // Up, down and up isn't a pair, because the flick down comes between. The fourth flick follows
    // another one up and starts the run, although it leans to the side.
    flick({0.2f, 0.8f});
    flick({0.2f, 0.2f});
    flick({0.2f, 0.8f});
    EXPECT_EQ(started, 0);
    flick({0.25f, 0.8f});
    EXPECT_EQ(started, 1);
}

TEST_F(CharacterInputTest, DisablingReleasesAllTouchesAndKeys) {
    Drag(0, {0.2f, 0.5f}, {0.3f, 0.5f});
    Drag(1, {0.8f, 0.5f}, {0.9f, 0.5f});
    input.SetEnabled(false);
    // The vector is cleared by disabling the input, before another frame runs.
    EXPECT_EQ(input.moveVector, Vector2());
    EXPECT_FALSE(input.IsMoveCamera());
    Drag(0, {0.2f, 0.5f}, {0.4f, 0.5f});
    Tap({0.2f, 0.5f});
    EXPECT_EQ(input.moveVector, Vector2());
    EXPECT_EQ(clicked, 0);

    input.SetEnabled(true);
    hero->isAutoRun = true;
    // The input is enabled again, but its flags block both functions. An automatic run ends as
    // well.
    input.flags = CharacterInputFlag::MoveDisabled | CharacterInputFlag::CameraDisabled;
    Drag(0, {0.2f, 0.5f}, {0.4f, 0.5f});
    Drag(1, {0.8f, 0.5f}, {0.9f, 0.5f});
    Go();
    EXPECT_EQ(input.moveVector, Vector2());
    EXPECT_FALSE(hero->isAutoRun);
    // Neither the drag before the input was disabled nor the blocked one has turned the camera.
    ExpectPlace(GetAngle(), {10, 0, 0});
}

TEST_F(CharacterInputTest, DragTurnsTheBattleCamera) {
    CameraManager::SetBattleCameraTarget(hero, AddCharacter({0, 0, 5}));
    input.SetInputType(CharacterInputType::Battle);
    // Runs for a second, so that the camera can settle, and returns the sideways place it looks
    // at.
    const auto getView = [this] {
        Go(1);
        return CameraManager::GetCameraBattle().Posture.LookAt.x;
    };
    const float ahead = getView();
    Drag(0, {0.4f, 0.5f}, {0.5f, 0.5f});
    const float aside = getView();
    EXPECT_GT(std::abs(aside - ahead), 1);
    EXPECT_NEAR(getView(), aside, 1e-3f); // the finger doesn't move
    input.SetEnabled(false);              // a menu opens during the drag
    input.SetEnabled(true);
    // Disabling dropped the drag although the finger was not lifted. This second lets the camera
    // turn back before the view is compared.
    getView();
    EXPECT_NEAR(getView(), ahead, 1e-3f);
}

TEST_F(CharacterInputTest, CameraTraceTurnsTowardsWalkingDirection) {
    config.SetCameraTrace(true);
    for (const auto& [to, sign] : {std::pair{Vector2{0.2f, 0.9f}, 0}, {{0.4f, 0.5f}, 1}, {{0.05f, 0.5f}, -1}}) {
        camera.SetCameraPosition({10, 0, 0});
        Drag(0, {0.2f, 0.5f}, to);
        Go();
        // Reduces the yaw to its sign: walking straight ahead doesn't turn the camera, walking
        // right turns it right and walking left turns it left.
        EXPECT_EQ((GetAngle().y > 0) - (GetAngle().y < 0), sign);
    }
}

// In this mode the input doesn't move the hero or the camera itself, but passes the values to
// callbacks.
TEST_F(CharacterInputTest, ForwardsTouchesToThePhotoCamera) {
    input.SetInputType(CharacterInputType::Snap);
    Vector2 way, turn;
    input.SetSnapInputCharacterMoveEvent([&](Vector2 move) { way = move; });
    input.SetSnapInputCameraDragEvent([&](Vector2 drag) { turn = drag; });
    Drag(0, {0.2f, 0.5f}, {0.3f, 0.5f});
    Drag(1, {0.6f, 0.5f}, {0.85f, 0.5f});
    Go();
    EXPECT_GT(way.x, 20);
    // The drag over 0.25 of the width arrives as 0.5.
    EXPECT_NEAR(turn.x, 0.5f, 1e-4f);
    // Takes the current angles and returns the turn to add to them, here 0.25 * 180 = 45 degrees
    // of yaw.
    const Vector3 first = input.GetSnapInputControlCamera({350, 20, 0});
    ExpectPlace(first, {0, 45, 0}, 0.1f);
    // The camera doesn't turn further until the finger moves.
    ExpectPlace(input.GetSnapInputControlCamera(Vector3{350, 20, 0} + first), {}, 0.1f);
}

} // namespace
} // namespace game
