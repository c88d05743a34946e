/*
 * Two layers of camera modes, a base and a temporary override, share one State that exists between
 * Initialize and Terminate. Selecting a mode passes the last posture on to it, and while `active`
 * is set, Update asks the selected mode for a new posture once per frame. That posture then gets
 * the shake, the portrait adjustment, the battle limit and the ground check, in this order, before
 * the main camera, and for stereo the sub camera, are moved. The gyroscope functions don't move
 * anything themselves: they keep a calibrated orientation and turn it into view rotations for
 * their callers.
 */
#include "camera/CameraManager.h"

#include "battle/BattleMain.h"
#include "camera/CameraBattle.h"
#include "camera/CameraCutscene.h"
#include "camera/CameraField.h"
#include "camera/CameraMotion.h"
#include "camera/activity/CameraBlackjack.h"
#include "camera/activity/CameraHousingEdit.h"
#include "camera/activity/CameraMining.h"
#include "camera/activity/CameraRoulette.h"
#include "camera/activity/CameraSlot.h"
#include "camera/activity/CameraSnap.h"
#include "camera/posteffect/PostEffectLayer.h"
#include "camera/posteffect/StereoCamera.h"
#include "camera/script/CameraScript.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "core/const/SceneConstants.h"
#include "data/player/ConfigData.h"
#include "engine/app/Time.h"
#include "engine/graphics/Camera.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "platform/Hardware.h"
#include "platform/input/InputManager.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;

constexpr float kDefaultFov = 40, kVrFov = 20; // kVrFov is added for the first-person view
constexpr float kGyroCalibrationTime = 5;      // seconds

// The roll is multiplied on the right, so it turns around the line of sight and not around a world
// axis. `from` and `to` must differ, as the direction is their difference.
Quaternion LookAt(Vector3 from, Vector3 to, float roll) {
    return Quaternion::LookRotation(to - from) * Quaternion::AngleAxis(roll, Vector3::Forward());
}

// Expects 0 to 360, as Euler angles are given here: 350 becomes -10, while 180 stays 180.
float ToSignedAngle(float degrees) { return degrees > 180 ? degrees - 360 : degrees; }

} // namespace

struct CameraManager::State {
    engine::Ref<engine::Camera> main, sub, ui;
    StereoCamera stereo;

    CameraNoProcess nop;
    CameraField field;
    CameraBattle battle;
    CameraHousingEdit edit;
    CameraRoulette roulette;
    CameraBlackjack blackjack;
    CameraSlot slot;
    CameraMining mining;
    CameraSnap snap;
    CameraScript script;
    CameraMotion motion;
    CameraCutscene cutscene;
    // Not part of `layers`, so a running shake continues when another camera is selected.
    CameraScript shake; // shakes any active camera
    // Index 0 is the base camera, index 1 the override. An unused layer points to `nop` and is not
    // null, so callers can use the result of GetCurrentCamera without a check.
    CameraBase* layers[2] = {&nop, &nop};

    // CalculatePlace replaces it from the selected camera. While none is selected, the last
    // posture stays in use.
    CameraPosture current{{}, {0, 0, 1}, 0, kDefaultFov, 0, 0};
    Vector3 position, lookAt; // as in `current`, but with the shake
    Quaternion rotation;
    float clipDistance = 6;
    bool clipEnabled = false, adjustEnabled = false;

    float eyesOffset = 0.08f;
    Vector3 leftEye{-0.08f, 0, 0}, rightEye{0.08f, 0, 0};
    float calibrateTime = 0;
    Quaternion gyroCalibration;

    // The comparison gives the index: 1 if there is an override, otherwise 0.
    CameraBase& GetCurrentCamera() const { return *layers[layers[1]->GetType() != CameraType::NoProcess]; }
    bool Clip(Vector3& place) const;
    void CalculatePlace();
    void StayAboveGround();
    void PlaceCameras();
    void ClearView();
};
// Null before Initialize and after Terminate. Most methods use it without a check.
std::unique_ptr<CameraManager::State> CameraManager::_state;
bool CameraManager::active = false;
bool CameraManager::VRModeEnabled = false;
bool CameraManager::SolidModeEnabled = false;
bool CameraManager::rollEnabled = false;

engine::Camera& CameraManager::CreateCamera(engine::SceneObject& object) {
    return object.AddComponent<engine::Camera>();
}

engine::Camera& CameraManager::CreateCamera(std::string_view name, std::string_view tag, float depth) {
    engine::SceneObject& object = engine::SceneObject::Create(name);
    object.tag = tag;
    object.KeepAcrossScenes();
    engine::Camera& camera = CreateCamera(object);
    camera.background = engine::Color::Clear();
    camera.fieldOfView = kDefaultFov;
    camera.nearPlane = 0.3f;
    camera.farPlane = 3800;
    camera.clear = engine::CameraClear::Color;
    camera.cullingMask = 0;
    camera.depth = depth;
    return camera;
}

// A new State starts with `nop` on both layers. The static flags are reset too, because they
// outlive the State and could still be set from an earlier session. With `active` false, Update
// does nothing until it is set again.
void CameraManager::Initialize(engine::Camera& main, engine::Camera& sub, engine::Camera& stereo, engine::Camera& ui) {
    _state = std::make_unique<State>();
    _state->main = main;
    _state->sub = sub;
    _state->ui = ui;
    main.fieldOfView = sub.fieldOfView = kDefaultFov;
    _state->stereo.Init(main, sub, stereo);
    active = VRModeEnabled = SolidModeEnabled = rollEnabled = false;
}

void CameraManager::Terminate() {
    _state->stereo.Destroy();
    _state.reset();
}

engine::Camera& CameraManager::GetCamera() { return *_state->main; }
engine::Camera& CameraManager::GetUICamera() { return *_state->ui; }
// This includes the shake and the limits. When both eyes are rendered, it is the point between
// them, while the main camera itself stands at the left eye.
Vector3 CameraManager::GetCameraPosition() { return _state->position; }
Quaternion CameraManager::GetCameraRotation() { return _state->rotation; }
Vector3 CameraManager::GetCameraForward() { return _state->rotation * Vector3::Forward(); }

CameraField& CameraManager::GetCameraField() { return _state->field; }
CameraBattle& CameraManager::GetCameraBattle() { return _state->battle; }
CameraHousingEdit& CameraManager::GetCameraHousingEdit() { return _state->edit; }
CameraRoulette& CameraManager::GetCameraRoulette() { return _state->roulette; }
CameraBlackjack& CameraManager::GetCameraBlackjack() { return _state->blackjack; }
CameraSlot& CameraManager::GetCameraSlot() { return _state->slot; }
CameraMining& CameraManager::GetCameraMining() { return _state->mining; }
CameraSnap& CameraManager::GetCameraSnap() { return _state->snap; }
CameraScript& CameraManager::GetCameraScript() { return _state->script; }
CameraMotion& CameraManager::GetCameraMotion() { return _state->motion; }
CameraCutscene& CameraManager::GetCameraCutscene() { return _state->cutscene; }

// The second argument is the layer: 0 replaces the base camera, 1 the override above it.
void CameraManager::SetFieldCamera(bool isInherit) { SetActiveCamera(isInherit, 0, _state->field); }
void CameraManager::SetBattleCamera(bool isInherit) { SetActiveCamera(isInherit, 0, _state->battle); }
void CameraManager::SetHousingEditCamera(bool isInherit) { SetActiveCamera(isInherit, 0, _state->edit); }
void CameraManager::SetRouletteCamera(bool isInherit) { SetActiveCamera(isInherit, 0, _state->roulette); }
void CameraManager::SetBlackjackCamera(bool isInherit) { SetActiveCamera(isInherit, 0, _state->blackjack); }
void CameraManager::SetSlotCameta(bool isInherit) { SetActiveCamera(isInherit, 0, _state->slot); }
void CameraManager::SetMiningCamera(bool isInherit) { SetActiveCamera(isInherit, 0, _state->mining); }
void CameraManager::SetSnapCamera(bool isInherit) { SetActiveCamera(isInherit, 0, _state->snap); }
void CameraManager::SetScriptCamera(bool isInherit) { SetActiveCamera(isInherit, 1, _state->script); }
void CameraManager::SetMotionCamera(bool isInherit) { SetActiveCamera(isInherit, 1, _state->motion); }
void CameraManager::SetCutsceneCamera(bool isInherit) { SetActiveCamera(isInherit, 1, _state->cutscene); }

void CameraManager::SetBattleCameraTarget(const std::shared_ptr<Character>& from,
                                          const std::shared_ptr<Character>& to) {
    if (!from || !to)
        return;
    // IsBattleCamera is also false while an override covers the battle camera, so setting a target
    // ends that override. If the battle camera is already showing, it is not activated again and
    // just gets the new characters.
    if (!IsBattleCamera())
        SetBattleCamera(true);
    _state->battle.SetCharacter(from, to);
}

// These checks look at the camera that is showing. With a battle camera below a script camera,
// this returns false.
bool CameraManager::IsBattleCamera() { return _state->GetCurrentCamera().GetType() == CameraType::Battle; }
bool CameraManager::IsMiningCamera() { return _state->GetCurrentCamera().GetType() == CameraType::Mining; }
bool CameraManager::IsSnapCamera() { return _state->GetCurrentCamera().GetType() == CameraType::Snap; }
bool CameraManager::IsScriptCameraProcess() {
    return _state->GetCurrentCamera().GetType() == CameraType::Script && _state->script.IsRun();
}

// Example: with the field as base and a script as override, SetMotionCamera deactivates the script
// and puts the motion camera on layer 1, with the field still below it. SetFieldCamera would
// instead leave layer 1 empty, so that the field shows again.
void CameraManager::SetActiveCamera(bool isInherit, int layer, CameraBase& next) {
    // Must be read before layer 1 is cleared, otherwise an active override would not get its
    // OnDeactive call.
    CameraBase& last = _state->GetCurrentCamera();
    _state->layers[1] = &_state->nop;
    last.OnDeactive();
    // A copy, because `next` can be the same object as `last`, and because Clip may move the
    // position without changing the old camera.
    CameraPosture posture = last.Posture;
    _state->Clip(posture.Position);
    _state->layers[layer] = &next;
    // Without a previous camera there is no posture to continue from, so the request to inherit is
    // dropped.
    next.OnActive(isInherit && last.GetType() != CameraType::NoProcess, posture);
}

void CameraManager::Update() {
    if (!active)
        return;
    // Runs before the cameras calculate, so a view based on the calibration uses this frame's
    // value.
    if (_state->calibrateTime > 0)
        CalibrateGyro();
    _state->CalculatePlace();
    _state->PlaceCameras();
    _state->stereo.Update();
}

// Turns the selected camera's posture into the final `position`, `lookAt` and `rotation`. Each
// step works on the result of the one before, so their order matters.
void CameraManager::State::CalculatePlace() {
    CameraBase& camera = GetCurrentCamera();
    const CameraType type = camera.GetType();
    if (type != CameraType::NoProcess) {
        camera.Calculate();
        current = camera.Posture;
    }
    // Starts again from the posture without shake in each frame. Adding the shake to the previous
    // result would let the offsets pile up and the camera drift away.
    position = current.Position;
    lookAt = current.LookAt;
    shake.Calculate();
    if (shake.IsRun()) {
        position += shake.Posture.Position;
        lookAt += shake.Posture.LookAt;
    }
    // The motion camera takes its roll from its animation, so it keeps it even when `rollEnabled`
    // is off.
    if (!rollEnabled && type != CameraType::Motion)
        current.Roll = 0;
    rotation = LookAt(position, lookAt, current.Roll);
    // Moves straight back along the line of sight, so the rotation above stays right. The narrower
    // the screen, the longer the way: an aspect of 0.5 gives 0.8 / 0.5 = 1.6 units.
    if (adjustEnabled && !Hardware::IsLandscape())
        position += Quaternion::LookRotation(lookAt - position) * Vector3{0, 0, -0.8f / main->GetAspect()};
    // Comes after the portrait adjustment, so that moving back can't leave the permitted area.
    // Being pulled towards the center changes the direction to `lookAt`, so the rotation has to be
    // calculated again.
    if (type != CameraType::Motion && Clip(position))
        rotation = LookAt(position, lookAt, camera.Posture.Roll);
    // Comes last, because it needs the final horizontal position. The motion camera is exempt from
    // this and from the limit, so an animation may go where it likes.
    if ((type == CameraType::Field && !VRModeEnabled) || (type != CameraType::Motion && clipEnabled))
        StayAboveGround();
}

// Raises the camera where the ground is higher, for example behind the visible characters.
void CameraManager::State::StayAboveGround() {
    // The ray starts `highest` above the camera and ends `gap` below it. Without the limit, a
    // camera at height 1 casts from 2.5 down to 0.85: ground at 2 lifts it to 2.15, while ground
    // at 0.5 is not hit and changes nothing.
    constexpr float gap = 0.15f;
    const float highest = clipEnabled ? 5 : 1.5f;
    const auto ground = engine::Physics::RayCast(position + Vector3::Up() * highest, -Vector3::Up(), highest + gap,
                                                 LayerNumber::GroundMask);
    if (!ground)
        return;
    // A hit is at most `gap` below the camera, so this can raise the camera but not lower it.
    position.y = ground->point.y + gap;
    current.NearClipPlane = std::min(current.NearClipPlane, 0.05f); // otherwise it would clip a slope in front
    rotation = LookAt(position, lookAt, current.Roll);
}

// Limits the distance of `place` from the battle's starting point. Returns whether it had to be moved.
bool CameraManager::State::Clip(Vector3& place) const {
    // Compares squares, which needs no root. A place exactly on the center returns here as well,
    // so a zero vector is not normalized. Example with a distance of 6: a place at (8, 0, 6) from
    // the center is 10 away and moves to (4.8, 0, 3.6).
    const Vector3 center = battle.GetEncountPosition(), way = place - center;
    if (!clipEnabled || Dot(way, way) <= clipDistance * clipDistance)
        return false;
    place = center + Normalize(way) * clipDistance;
    return true;
}

// Must run after CalculatePlace, whose results it applies. With a single view the main camera
// stands in the middle, and the sub camera is not moved.
void CameraManager::State::PlaceCameras() {
    const bool bothEyes = SolidModeEnabled || stereo.IsRenderingStereoscopic();
    const auto place = [this](engine::Camera& camera, Vector3 eye) {
        // The eye offset is turned with the camera, so the eyes stay side by side in whatever
        // direction it looks.
        camera.GetTransform().SetLocalPosition(position + rotation * eye);
        camera.GetTransform().SetLocalRotation(rotation);
        // The addition is made on the engine camera and not in `current`, so it can't build up
        // over frames: 40 degrees become 60 in the first-person view.
        camera.fieldOfView = current.Fov + (VRModeEnabled ? kVrFov : 0);
        camera.nearPlane = current.NearClipPlane;
    };
    place(*main, bothEyes ? leftEye : Vector3{});
    if (bothEyes)
        place(*sub, rightEye);
    ClearView();
}

// Hides objects that block the view of battlers or of the player, such as trees and stalls. Other cameras only hide
// objects directly in front of them. The floor always stays visible.
void CameraManager::State::ClearView() {
    // Each entry holds a point to keep in view and, as w, the size of the area around it.
    std::vector<engine::Vector4> kept;
    float floor = lookAt.y - 1, width = 2.5f;
    const auto keep = [&](Vector3 middle, float size) { kept.push_back({middle.x, middle.y, middle.z, size}); };
    // Depends on the battle's state and not on the selected camera, so battlers also stay in view
    // during a script or cutscene camera.
    if (battle.battle && battle.battle->GetState() != BattleState::None) {
        floor = battle.GetEncountPosition().y;
        for (const auto& character : battle.battle->battleCharacters) {
            if (Character::IsNullOrDestroy(character))
                continue;
            const Vector3 feet = character->GetPosition(), head = character->GetHeadPosition();
            // The lowest feet count, so that the ground below a character who stands lower than
            // the starting point is not hidden.
            floor = std::min(floor, feet.y);
            // The area reaches from feet to head with a margin of 0.5. Feet at 0 and a head at 1.6
            // give a middle of 0.8 and a size of 1.3.
            keep((feet + head) * 0.5f, Length(head - feet) * 0.5f + 0.5f);
        }
    } else {
        width = 0.2f; // outside of battles, objects beside the line of sight can stay visible
        const Vector3 way = lookAt - position;
        const bool isPlayer = GetCurrentCamera().GetType() == CameraType::Field;
        // The field camera keeps the point it looks at. Other cameras keep a point up to 2.5
        // ahead: with a target 10 away it is 2.5 in front of the camera, with one 1 away it is the
        // target itself.
        keep(isPlayer ? lookAt : position + Normalize(way) * std::min(Length(way), 2.5f), isPlayer ? 0.5f : 1);
    }
    // Both cameras get the same values, even while the sub camera is not being placed.
    for (engine::Camera* camera : {main.Get(), sub.Get()}) {
        camera->keptInView = kept;
        camera->clearedAbove = floor;
        camera->clearedWidth = width;
    }
}

// Clip compares the square but multiplies by the distance itself, so a negative value would put
// the camera on the opposite side of the center.
void CameraManager::SetClipDistance(float distance) { _state->clipDistance = std::abs(distance); }
float CameraManager::GetClipDistance() { return _state->clipDistance; }
void CameraManager::SetClipEnabled(bool enabled) { _state->clipEnabled = enabled; }
void CameraManager::SetAdjustEnabled(bool enabled) { _state->adjustEnabled = enabled; }

void CameraManager::PlayShake(float duration, float amplitudeX, float frequencyX, float amplitudeY, float frequencyY,
                              bool repeat, bool decay) {
    _state->shake.PlayShakeOffs(duration, amplitudeX, frequencyX, amplitudeY, frequencyY, repeat, decay);
}
void CameraManager::StopShake() {
    if (_state) // null if the field ends after the cameras
        _state->shake.Stop();
}
// Vertical only, fading out over a quarter of a second. The amplitude is proportional to the
// setting: 100 gives 0.2, 50 gives 0.1 and 0 no movement.
void CameraManager::RequestShakeByConfig(std::int32_t percent) {
    PlayShake(0.25f, 0, 0, static_cast<float>(percent) / 100 * 0.2f, 2, false, true);
}

// These can also be called before the cameras are created, or after they are destroyed.
void CameraManager::SetCullingMask(std::int32_t mask) {
    if (_state && _state->main && _state->sub)
        for (engine::Camera* camera : {_state->main.Get(), _state->sub.Get()})
            camera->cullingMask |= static_cast<std::uint32_t>(mask);
}
// The default mask of -1 becomes 32 set bits in the conversion, so its inverse is 0 and no layer
// remains.
void CameraManager::ClearCullingMask(std::int32_t mask) {
    if (_state && _state->main && _state->sub)
        for (engine::Camera* camera : {_state->main.Get(), _state->sub.Get()})
            camera->cullingMask &= ~static_cast<std::uint32_t>(mask);
}
// Asks just the main camera, because Set and Clear change both in the same way.
bool CameraManager::IsCullingMask(std::int32_t mask) {
    return (_state->main->cullingMask & static_cast<std::uint32_t>(mask)) != 0;
}
// `layer` is an index here, not a mask as in the functions above.
void CameraManager::SetCullingDistance(std::int32_t layer, float distance) {
    for (const auto& camera : {_state->main, _state->sub})
        camera->cullDistances.at(static_cast<std::size_t>(layer)) = distance;
}
void CameraManager::ApplyEffectVisible(const ConfigData& config) {
    (config.IsEffectVisible() ? SetCullingMask : ClearCullingMask)(LayerNumber::EffectMask);
}
void CameraManager::ApplyMapVisible(const ConfigData& config) {
    (config.IsMapVisible() ? SetCullingMask : ClearCullingMask)(LayerNumber::MapMask);
}

// `viewPosition` is written even if the result is false, so callers can still use it for points
// off the screen. The depth is tested too, because a point behind the camera can also be projected
// to between 0 and 1.
bool CameraManager::GetViewPosition(Vector3 worldPosition, Vector3& viewPosition) {
    viewPosition = GetCamera().WorldToViewportPoint(worldPosition);
    const auto [x, y, z] = viewPosition;
    return x >= 0 && x <= 1 && y >= 0 && y <= 1 && z >= 0;
}

// The offset is added along the world's axes, so x does not follow the direction of the character
// or the camera.
bool CameraManager::GetHeadViewPosition(const Character& character, Vector3& viewPosition, engine::Vector2 offset) {
    return GetViewPosition(character.GetHeadPosition() + Vector3{offset.x, offset.y, 0}, viewPosition);
}
bool CameraManager::GetHipViewPosition(const Character& character, Vector3& viewPosition, engine::Vector2 offset) {
    // Until the model is ready there are no hips to ask for, so the character's own position has
    // to do.
    const Vector3 hips = character.IsModelReady() ? character.modelObject->GetHipsPosition() : character.GetPosition();
    return GetViewPosition(hips + Vector3{offset.x, offset.y, 0}, viewPosition);
}

void CameraManager::CreatePostEffectLayer(PostEffectLayer& layer) { layer.Create(*_state->main); }
void CameraManager::CreatePostEffectLayer(MultiCameraPostEffectLayer& layer) {
    layer.Create(*_state->main, *_state->sub);
}

void CameraManager::SetStereo3DType(Stereo3DType type) {
    _state->stereo.SetStereo3DType(type, _state->eyesOffset, _state->leftEye, _state->rightEye);
}
Stereo3DType CameraManager::GetStereo3DType() { return _state->stereo.GetStereo3DType(); }
bool CameraManager::IsRenderingStereoscopic() { return _state->stereo.IsRenderingStereoscopic(); }

// The value is stored in either case, because SetStereo3DType passes it on when stereo is switched
// on later. The eyes themselves move just while both are in use: 0.08 puts them at -0.08 and 0.08.
void CameraManager::SetEyesOffset(float offset) {
    _state->eyesOffset = offset;
    if (!SolidModeEnabled && !IsRenderingStereoscopic())
        return;
    _state->leftEye.x = -offset;
    _state->rightEye.x = offset;
}

void CameraManager::ChangeGyroMode(bool enable) {
    InputManager::SetGyroEnabled(enable);
    // Disabling sets the time to 0, which also cancels a calibration that is still running.
    _state->calibrateTime = enable ? kGyroCalibrationTime : 0;
    // Gives the views a reference at once, before the first CalibrateGyro call.
    if (enable)
        _state->gyroCalibration = GetGyroQuaternion();
}

// Called by Update while time is left. The reference follows the device during that time, and its
// last value remains. The angles are handed over once, in the frame in which the time runs out.
void CameraManager::CalibrateGyro() {
    _state->calibrateTime -= engine::Time::GetDelta();
    _state->gyroCalibration = GetGyroQuaternion();
    if (_state->calibrateTime <= 0)
        SetDefaultAngles(_state->gyroCalibration.EulerAngles());
}

Quaternion CameraManager::GetGyroQuaternion() {
    const Quaternion device = InputManager::GetGyroAttitude(); // right-handed
    // Negating x and y mirrors the z axis, which changes the handedness. The turn by 90 degrees is
    // on the left, so it applies in world space and brings the sensor's upward z axis to the y
    // axis used here.
    return Quaternion::AngleAxis(90, Vector3::Right()) * Quaternion{-device.x, -device.y, device.z, device.w};
}

// Adds the device's turn since the calibration to `baseAngle`. The returned roll is the device's
// absolute one, not the turn.
CameraManager::GyroView CameraManager::CalculateGyroCamera(Vector3 baseAngle) {
    const Quaternion device = GetGyroQuaternion();
    const Vector3 turn = (Inverse(_state->gyroCalibration) * device).EulerAngles();
    // Both angles must be signed before they are added and clamped. A base of 10 and a turn of 350
    // mean 10 - 10 = 0; unsigned, the sum of 360 would be clamped to 70. The other two angles have
    // no limits and can wrap around.
    const float pitch = std::clamp(ToSignedAngle(baseAngle.x) + ToSignedAngle(turn.x), -30.f, 70.f);
    return {Quaternion::Euler({pitch, baseAngle.y + turn.y, baseAngle.z + turn.z}), device.EulerAngles().z};
}

// Removes the calibrated y and z angles but not the pitch, so looking level in reality is also
// level in the game. If the device was calibrated at a y angle of 40 and still has it, the two
// cancel out and the view follows `heading`.
CameraManager::GyroView CameraManager::CalculateVRCamera(Quaternion heading) {
    const Quaternion device = GetGyroQuaternion();
    const Vector3 ahead = _state->gyroCalibration.EulerAngles();
    return {heading * Inverse(Quaternion::Euler({0, ahead.y, ahead.z})) * device, device.EulerAngles().z};
}

} // namespace game
