/*
 * Shows a character in a conversation or while fishing by moving the cutscene camera from the
 * current view to a fixed shot. The shots are offsets from the head, turned by a rotation and
 * added to the head's position. BeginTalkMove selects the cutscene camera as an override and
 * prepares its start, then the portrait and landscape scripts both receive their targets.
 * CameraToNormal ends this by selecting the field camera again.
 */
#include "camera/CameraCutscene.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "camera/CameraTalkType.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "engine/app/Screen.h"

#include <algorithm>

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;

// Offsets from the character's head: sideways, up and ahead.
struct TalkShot {
    Vector3 lookAt, position;
};
struct TalkFraming {
    TalkShot portrait, landscape;
};

// Each shot gives the point to look at, then the position. A positive last value of the position
// is in front of the character, looking at the face; a negative one is behind, looking over the
// character.
TalkFraming GetTalkFraming(CameraTalkType type) {
    switch (type) {
        case CameraTalkType::Right:
            // In landscape the camera looks 0.6 to the side of the head, so the character stands
            // beside the middle of the picture.
            return {{{0, -0.3f, 0}, {0, -0.3f, 2}}, {{0.6f, 0, 0}, {0, 0, 1.5f}}};
        case CameraTalkType::FishingWait:
            return {{{}, {0, -0.2f, 2.6f}}, {{}, {0, 1.5f, -1.6f}}};
        case CameraTalkType::FishingFight:
            return {{{}, {0, -0.2f, 2.6f}}, {{}, {0, 0.7f, -0.6f}}};
        case CameraTalkType::FishingExtraLarge:
            return {{{0, -0.5f, 1}, {0, 1.5f, 5}}, {{0, -0.5f, 1}, {0, 1.4f, 4.3f}}};
        case CameraTalkType::FishingLarge:
            return {{{}, {0, -0.2f, 3.6f}}, {{}, {0, -0.1f, 2.6f}}};
        case CameraTalkType::FishingMiddle:
        case CameraTalkType::FishingSmall:
        case CameraTalkType::FishingTreasure:
            return {{{}, {0, -0.2f, 2.6f}}, {{}, {0, -0.1f, 1.6f}}};
        default:
            return {{{}, {0, 0, 1}}, {{}, {0, 0, 1}}};
    }
}

// Returns how much wider than 16:9 the screen is in landscape orientation.
float GetScreenWidening() {
    // The braces choose the overload of minmax that returns copies. The one with two arguments
    // returns references, which would not outlive temporary values. Sorting the sides makes the
    // result independent of the current orientation: 2400 by 1080 gives 2.22 / 1.78 = 1.25.
    const auto [shorter, longer] = std::minmax({engine::Screen::GetWidth(), engine::Screen::GetHeight()});
    return static_cast<float>(longer) / static_cast<float>(shorter) / (16 / 9.f);
}

Vector3 GetTalkCenter(const Character& target) {
    // Without a ready model and motion there is no head position, so a fixed height is used.
    if (target.IsModelAndMotionReady())
        return target.modelObject->GetHeadPositionFromRoot();
    return {target.GetPosition().x, 1, target.GetPosition().z};
}

// Must come before MoveToShot. The camera is selected without inheriting, then position and target
// are taken over explicitly as the start of the move.
void BeginTalkMove() {
    CameraManager::SetCutsceneCamera(false);
    CameraCutscene& camera = CameraManager::GetCameraCutscene();
    camera.SetInheritPosition();
    camera.SetInheritLookAtPosition();
    camera.SetEaseType(EaseType::QuadEaseOut);
}

// Both movements get the same duration, so the camera and its aim arrive together.
void MoveToShot(CameraScript& camera, float duration, Vector3 lookAt, Vector3 position) {
    camera.LookAtMoveTo(duration, lookAt);
    camera.MoveTo(duration, position);
}

} // namespace

void CameraManager::CameraToTalk(float duration, CameraTalkType talkType, const Character& target) {
    CameraToTalk(duration, talkType, target, target.GetRotation());
}

void CameraManager::CameraToTalk(float duration, CameraTalkType talkType, const Character& target,
                                 Quaternion rotation) {
    const Vector3 head = GetTalkCenter(target);
    TalkFraming framing = GetTalkFraming(talkType);
    // A wider screen needs a larger sideways aim to keep the character at a similar place in the
    // picture: 0.6 * 1.25 = 0.75. Shots without a sideways aim stay as they are.
    framing.landscape.lookAt.x *= GetScreenWidening();
    BeginTalkMove();
    const auto move = [&](CameraScript& camera, const TalkShot& shot) {
        // With a character turned by 90 degrees around the y axis, an offset of 1.5 ahead becomes
        // 1.5 along x.
        MoveToShot(camera, duration, head + rotation * shot.lookAt, head + rotation * shot.position);
    };
    move(GetCameraCutscene().cameraPortrait, framing.portrait);
    move(GetCameraCutscene().cameraLandscape, framing.landscape);
}

void CameraManager::CameraToFight(float duration, CameraTalkType talkType, const Character& target,
                                  Vector3 fightPosition) {
    CameraToFight(duration, talkType, target, target.GetRotation(), fightPosition);
}

// Unlike CameraToTalk, uses one shot for both orientations. While waiting or fighting, it aims
// halfway between the head and `fightPosition` from behind the character, to show both. Other
// types look at the head from 1 in front.
void CameraManager::CameraToFight(float duration, CameraTalkType talkType, const Character& target, Quaternion rotation,
                                  Vector3 fightPosition) {
    const Vector3 head = GetTalkCenter(target);
    const bool wait = talkType == CameraTalkType::FishingWait, fight = talkType == CameraTalkType::FishingFight;
    const Vector3 lookAt = wait || fight ? (fightPosition + head) * 0.5f : head;
    const Vector3 offset = wait ? Vector3{0, 4, -8} : fight ? Vector3{0, 1.2f, -4.5f} : Vector3{0, 0, 1};
    BeginTalkMove();
    for (CameraScript* camera : {&GetCameraCutscene().cameraPortrait, &GetCameraCutscene().cameraLandscape})
        MoveToShot(*camera, duration, lookAt, head + rotation * offset);
}

void CameraManager::CameraToNormal() {
    // Read before the switch and set again after it, so the angles survive whatever the activation
    // does to them.
    const Vector3 angles = GetCameraField().GetNormalEulerAngle();
    SetFieldCamera(true);
    GetCameraField().SetCameraPosition(angles);
}

} // namespace game
