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
#include "core/const/ConfigTypes.h"
#include "engine/app/Time.h"
#include "engine/graphics/Camera.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "platform/Hardware.h"
#include "platform/input/InputManager.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <vector>

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;

constexpr float kDefaultFov = 40, kVrFov = 20; // the second is added for the player's own eyes
constexpr float kGyroCalibrationTime = 5;      // seconds

Quaternion LookAt(Vector3 from, Vector3 to, float roll) {
    return Quaternion::LookRotation(to - from) * Quaternion::AngleAxis(roll, Vector3::Forward());
}

float ToSignedAngle(float degrees) { return degrees > 180 ? degrees - 360 : degrees; }

// The part of a battle's picture that nothing covers, with room for names above who stands there. Places are in halves
// of the screen, from its middle.
class FreePicture {
public:
    struct Point {     // as a camera sees it
        Vector3 place; // x and y are slopes
        float body;    // to either side, like x
        bool isEnemy;  // of which more is told beside it
    };

    explicit FreePicture(float aspect) {
        const bool isWide = aspect > 1;
        const float width = isWide ? 720 * aspect : 720, height = isWide ? 720 : 720 / aspect; // as panels see it
        const auto place = [&](float x, float y) { return engine::Vector2{2 * x / width - 1, 1 - 2 * y / height}; };
        _leftTop = isWide ? place(278, 135) : place(5, 220);
        _rightBottom = isWide ? place(width - 10, 575) : place(715, height - 430);
        _commands = isWide ? place(568, 430) : _rightBottom;
        _nameWidth = 144 / width;
        _enemyNameWidth = 224 / width;
    }

    // Shifts the picture so that all these points are free, seen from so much farther away. It is no more than needed;
    // false if nothing helps.
    bool Fit(const std::vector<Point>& points, float farther, engine::Vector2& shift) const {
        const auto getAhead = [farther](const Point& point) { return std::max(point.place.z + farther, 0.1f); };
        const auto see = [&](const Point& point) {
            return engine::Vector2{point.place.x / getAhead(point), point.place.y / getAhead(point)};
        };
        const auto getWidth = [&](const Point& point) {
            return std::max(point.body / getAhead(point), point.isEnemy ? _enemyNameWidth : _nameWidth);
        };
        engine::Vector2 min{1e9f, 1e9f}, max{-1e9f, -1e9f};
        for (const Point& point : points) {
            const engine::Vector2 place = see(point);
            min = {std::min(min.x, place.x - getWidth(point)), std::min(min.y, place.y)};
            max = {std::max(max.x, place.x + getWidth(point)), std::max(max.y, place.y)};
        }
        const engine::Vector2 usual = shift;
        const float low = _rightBottom.y - min.y, high = _leftTop.y - max.y, right = _rightBottom.x - max.x;
        for (const float raised : {0.f, 0.25f, 0.5f, 0.75f, 1.f}) { // above the commands there is more room
            shift.y = low > high ? (low + high) / 2 : std::lerp(std::clamp(usual.y, low, high), high, raised);
            float left = _leftTop.x - min.x;
            for (const Point& point : points)
                if (const engine::Vector2 place = see(point); place.y + shift.y < _commands.y)
                    left = std::max(left, _commands.x - place.x + getWidth(point));
            shift.x = left > right ? (left + right) / 2 : std::clamp(usual.x, left, right);
            if (low <= high && left <= right)
                return true;
        }
        return false;
    }

private:
    engine::Vector2 _leftTop, _rightBottom;
    engine::Vector2 _commands;         // the upper right corner of what covers the lower left one
    float _nameWidth, _enemyNameWidth; // to either side
};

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
    CameraScript shake; // moves whatever is seen
    CameraBase* layers[2] = {&nop, &nop};

    CameraPosture current{{}, {0, 0, 1}, 0, kDefaultFov, 0, 0};
    Vector3 position, lookAt; // as in `current`, but shaken
    Quaternion rotation;
    float clipDistance = 6;
    bool clipEnabled = false, adjustEnabled = false;

    float eyesOffset = 0.08f;
    Vector3 leftEye{-0.08f, 0, 0}, rightEye{0.08f, 0, 0};
    float calibrateTime = 0;
    Quaternion gyroCalibration;

    CameraBase& GetCurrentCamera() const { return *layers[layers[1]->GetType() != CameraType::NoProcess]; }
    bool Clip(Vector3& place) const;
    void CalculatePlace();
    void PlaceCameras();
    void ComeBeforeHills();
    bool ShowsCommands() const;
    std::vector<std::shared_ptr<Character>> GetShown() const;
    void LookFromBeside();
    void ShowFighters();
    void StayAboveGrass();
    void ClearView();
    void ShiftPicture();

    engine::Vector2 shift, wantedShift; // of the picture, in halves of the screen
    float freeWay = 1;                  // how much of the way from what is looked at to the camera
    float distance = -1;                // from which those who fight are seen; less than 0 while nobody asks
};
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
    if (!IsBattleCamera())
        SetBattleCamera(true);
    _state->battle.SetCharacter(from, to);
}

bool CameraManager::IsBattleCamera() { return _state->GetCurrentCamera().GetType() == CameraType::Battle; }
bool CameraManager::IsMiningCamera() { return _state->GetCurrentCamera().GetType() == CameraType::Mining; }
bool CameraManager::IsSnapCamera() { return _state->GetCurrentCamera().GetType() == CameraType::Snap; }
bool CameraManager::IsScriptCameraProcess() {
    return _state->GetCurrentCamera().GetType() == CameraType::Script && _state->script.IsRun();
}

void CameraManager::SetActiveCamera(bool isInherit, int layer, CameraBase& next) {
    CameraBase& last = _state->GetCurrentCamera();
    _state->layers[1] = &_state->nop;
    _state->battle.showsAll = false;
    _state->distance = -1;
    last.OnDeactive();
    CameraPosture posture = last.Posture;
    _state->Clip(posture.Position);
    _state->layers[layer] = &next;
    next.OnActive(isInherit && last.GetType() != CameraType::NoProcess, posture);
}

void CameraManager::Update() {
    if (!active)
        return;
    if (_state->calibrateTime > 0)
        CalibrateGyro();
    _state->CalculatePlace();
    _state->PlaceCameras();
    _state->stereo.Update();
}

void CameraManager::State::CalculatePlace() {
    CameraBase& camera = GetCurrentCamera();
    const CameraType type = camera.GetType();
    if (type != CameraType::NoProcess) {
        camera.Calculate();
        current = camera.Posture;
    }
    position = current.Position;
    lookAt = current.LookAt;
    shake.Calculate();
    if (shake.IsRun()) {
        position += shake.Posture.Position;
        lookAt += shake.Posture.LookAt;
    }
    if (!rollEnabled && type != CameraType::Motion)
        current.Roll = 0;
    rotation = LookAt(position, lookAt, current.Roll);
    if (adjustEnabled && !Hardware::IsLandscape())
        position += Quaternion::LookRotation(lookAt - position) * Vector3{0, 0, -0.8f / main->GetAspect()};
    if (type == CameraType::Script && clipEnabled)
        ComeBeforeHills();
    if (type != CameraType::Motion && Clip(position))
        rotation = LookAt(position, lookAt, camera.Posture.Roll);
    if (type == CameraType::Field && !VRModeEnabled) {
        StayAboveGrass();
        rotation = LookAt(position, lookAt, current.Roll);
    }
    ShowFighters();
}

// Scripts know nothing of the ground around a battle. What stands on it gives way by itself.
void CameraManager::State::ComeBeforeHills() {
    const Vector3 way = position - lookAt;
    const float length = Length(way);
    if (length < 0.1f)
        return;
    const auto wall = engine::Physics::SphereCast(lookAt, 0.4f, way / length, length, LayerNumber::GroundMask);
    const float free = wall ? wall->distance / length : 1;
    freeWay = free < freeWay ? free : freeWay + (free - freeWay) * std::min(engine::Time::GetDelta() * 4, 1.f);
    position = lookAt + way * freeWay;
}

// Whether it had to be moved.
bool CameraManager::State::Clip(Vector3& place) const {
    const Vector3 center = battle.GetEncountPosition(), way = place - center;
    if (!clipEnabled || Dot(way, way) <= clipDistance * clipDistance)
        return false;
    place = center + Normalize(way) * clipDistance;
    return true;
}

void CameraManager::State::PlaceCameras() {
    const bool bothEyes = SolidModeEnabled || stereo.IsRenderingStereoscopic();
    const auto place = [this](engine::Camera& camera, Vector3 eye) {
        camera.GetTransform().SetLocalPosition(position + rotation * eye);
        camera.GetTransform().SetLocalRotation(rotation);
        camera.fieldOfView = current.Fov + (VRModeEnabled ? kVrFov : 0);
        camera.nearPlane = current.NearClipPlane;
    };
    place(*main, bothEyes ? leftEye : Vector3{});
    if (bothEyes)
        place(*sub, rightEye);
    ClearView();
    ShiftPicture();
}

bool CameraManager::State::ShowsCommands() const {
    return battle.battle && battle.battle->GetState() != BattleState::None && !VRModeEnabled && !SolidModeEnabled &&
           !stereo.IsRenderingStereoscopic();
}

// Who has to be seen beside the commands.
std::vector<std::shared_ptr<Character>> CameraManager::State::GetShown() const {
    std::vector<std::shared_ptr<Character>> shown;
    if (ShowsCommands() && battle.keepsInView &&
        (battle.showsAll || GetCurrentCamera().GetType() == CameraType::Battle))
        shown = battle.battle->battleCharacters;
    std::erase_if(shown, [](const auto& character) { return Character::IsNullOrDestroy(character); });
    return shown;
}

// Somebody who acts would hide whom they face, if seen right from behind. The player looks on from their left, as in
// the battle's first picture. An upright one has more room above them than beside.
void CameraManager::State::LookFromBeside() {
    const bool isActing = !battle.showsAll && !Character::IsNullOrDestroy(battle.GetActor());
    const bool turnsToTarget = battle.GetBattleCameraMode() == CameraBattle::CameraMode::Normal;
    const bool isUpright = !Hardware::IsLandscape();
    const Vector3 middle = (isActing ? battle.GetActor()->GetPosition() : battle.GetEncountPosition()) + Vector3::Up();
    const float beside = isActing && turnsToTarget ? -18.f : (isActing ? 75.f : 0.f) + (isUpright ? 18.f : 0.f);
    constexpr float lowest = 8;
    const float pitch = ToSignedAngle(rotation.EulerAngles().x);
    const float above = isActing    ? std::max(std::clamp(14 - pitch / 2, 0.f, 14.f), lowest - pitch)
                        : isUpright ? 8.f
                                    : 0.f;
    const Quaternion turn =
        Quaternion::AngleAxis(beside, Vector3::Up()) * Quaternion::AngleAxis(above, rotation * Vector3::Right());
    position = middle + turn * (position - middle);
    rotation = turn * rotation;
}

// Those who fight fill what commands leave free of the picture: the camera stands as near as it can for that, or
// farther away if the player likes.
void CameraManager::State::ShowFighters() {
    const bool isWide = Hardware::IsLandscape();
    wantedShift = !ShowsCommands() ? engine::Vector2{}
                  : isWide         ? engine::Vector2{0.1f, 0.2f}
                                   : engine::Vector2{0, 0.24f};
    const std::vector<std::shared_ptr<Character>> shown = GetShown();
    if (shown.empty()) {
        distance = -1;
        return;
    }
    if (battle.showsAll || battle.GetBattleCameraMode() != CameraBattle::CameraMode::Fixed)
        LookFromBeside();
    if (!isWide)
        current.Fov = 62; // it sees less at the sides
    const float high = std::tan(current.Fov * std::numbers::pi_v<float> / 360), wide = high * main->GetAspect();
    std::vector<FreePicture::Point> points; // their feet and what is above their heads
    for (const std::shared_ptr<Character>& character : shown) {
        const Vector3 feet = character->GetPosition();
        const float height = std::max(character->GetHeadPosition().y + 0.3f - feet.y,
                                      character->characterSetting.nameplateViewPositionY * character->GetScale());
        for (const float up : {0.f, battle.showsAll ? height : std::min(height, 2.f)}) {
            const Vector3 seen = Inverse(rotation) * (feet + Vector3::Up() * up - position);
            points.push_back(
                {{seen.x / wide, seen.y / high, seen.z}, character->GetBodySizeAtScale() / wide, character->IsEnemy()});
        }
    }
    if (!battle.showsAll) // the player may turn away from them
        std::erase_if(points, [](const auto& point) { return point.place.z < 2; });
    float needed = 0;
    if (!points.empty()) {
        constexpr float nearest = 3.5f, farthest = 12, step = 0.1f;
        const FreePicture picture(main->GetAspect());
        const engine::Vector2 usual = wantedShift;
        const auto fit = [&] { return picture.Fit(points, needed, wantedShift = usual); };
        const auto first = std::ranges::min(points, {}, [](const auto& point) { return point.place.z; });
        needed = nearest - first.place.z;
        while (!fit() && needed < farthest)
            needed += step;
        needed += battle.GetStepBack();
        fit();
    }
    const float own = Length(position - lookAt);
    if (distance < 0) { // at once, as this is another picture
        distance = own + needed;
        shift = wantedShift;
    }
    const float way = own + needed - distance; // back before somebody is lost, and slowly nearer
    distance += way * std::min(engine::Time::GetDelta() * (way > 0 ? 12.f : 2.f), 1.f);
    position -= rotation * Vector3{0, 0, distance - own};
    StayAboveGrass();
}

// The ground may rise behind those who are seen.
void CameraManager::State::StayAboveGrass() {
    constexpr float highest = 1.5f, grass = 0.6f;
    const auto ground = engine::Physics::RayCast(position + Vector3::Up() * highest, -Vector3::Up(), highest + grass,
                                                 LayerNumber::GroundMask);
    if (ground)
        position.y = std::max(position.y, ground->point.y + grass);
}

// Trunks and stalls before those who fight give way, or before the player, and elsewhere what is right before the
// camera. The floor stays.
void CameraManager::State::ClearView() {
    std::vector<engine::Vector4> kept;
    float floor = lookAt.y - 1, width = 2.5f;
    const auto keep = [&](Vector3 middle, float size) { kept.push_back({middle.x, middle.y, middle.z, size}); };
    if (battle.battle && battle.battle->GetState() != BattleState::None) {
        floor = battle.GetEncountPosition().y;
        for (const auto& character : battle.battle->battleCharacters) {
            if (Character::IsNullOrDestroy(character))
                continue;
            const Vector3 feet = character->GetPosition(), head = character->GetHeadPosition();
            floor = std::min(floor, feet.y);
            keep((feet + head) * 0.5f, Length(head - feet) * 0.5f + 0.5f);
        }
    } else {
        width = field.GetWayBehindWall() > 0 ? 4 : 0.2f; // what is only beside this camera can stay
        const Vector3 way = lookAt - position;
        const bool isPlayer = GetCurrentCamera().GetType() == CameraType::Field;
        // A wall at the player's very back gives way like one that is farther from there.
        const float beyond = isPlayer ? std::min(field.GetWayBehindWall(), 0.8f) : 0;
        keep(position + Normalize(way) * (isPlayer ? Length(way) + beyond : std::min(Length(way), 2.5f)),
             isPlayer ? 0.5f : 1);
    }
    for (engine::Camera* camera : {main.Get(), sub.Get()}) {
        camera->keptInView = kept;
        camera->clearedAbove = floor;
        camera->clearedWidth = width;
    }
}

void CameraManager::State::ShiftPicture() {
    shift += (wantedShift - shift) * std::min(engine::Time::GetDelta() * 10, 1.f);
    if (!ShowsCommands() && Length(shift) < 0.001f) {
        shift = {};
        return main->ResetProjection();
    }
    engine::Matrix4x4 projection =
        engine::Matrix4x4::Perspective(main->fieldOfView, main->GetAspect(), main->nearPlane, main->farPlane);
    projection.m[2][0] += shift.x;
    projection.m[2][1] += shift.y;
    main->SetProjection(projection);
}

void CameraManager::SetClipDistance(float distance) { _state->clipDistance = std::abs(distance); }
float CameraManager::GetClipDistance() { return _state->clipDistance; }
void CameraManager::SetClipEnabled(bool enabled) { _state->clipEnabled = enabled; }
void CameraManager::SetAdjustEnabled(bool enabled) { _state->adjustEnabled = enabled; }

void CameraManager::PlayShake(float duration, float amplitudeX, float frequencyX, float amplitudeY, float frequencyY,
                              bool repeat, bool decay) {
    _state->shake.PlayShakeOffs(duration, amplitudeX, frequencyX, amplitudeY, frequencyY, repeat, decay);
}
void CameraManager::StopShake() { _state->shake.Stop(); }
void CameraManager::RequestShakeByConfig(std::int32_t percent) {
    PlayShake(0.25f, 0, 0, static_cast<float>(percent) / 100 * 0.2f, 2, false, true);
}

// These are also called while there are no cameras yet, or no longer.
void CameraManager::SetCullingMask(std::int32_t mask) {
    if (_state && _state->main && _state->sub)
        for (engine::Camera* camera : {_state->main.Get(), _state->sub.Get()})
            camera->cullingMask |= static_cast<std::uint32_t>(mask);
}
void CameraManager::ClearCullingMask(std::int32_t mask) {
    if (_state && _state->main && _state->sub)
        for (engine::Camera* camera : {_state->main.Get(), _state->sub.Get()})
            camera->cullingMask &= ~static_cast<std::uint32_t>(mask);
}
bool CameraManager::IsCullingMask(std::int32_t mask) {
    return (_state->main->cullingMask & static_cast<std::uint32_t>(mask)) != 0;
}
void CameraManager::SetCullingDistance(std::int32_t layer, float distance) {
    for (const auto& camera : {_state->main, _state->sub})
        camera->cullDistances.at(static_cast<std::size_t>(layer)) = distance;
}

bool CameraManager::GetViewPosition(Vector3 worldPosition, Vector3& viewPosition) {
    viewPosition = GetCamera().WorldToViewportPoint(worldPosition);
    const auto [x, y, z] = viewPosition;
    return x >= 0 && x <= 1 && y >= 0 && y <= 1 && z >= 0;
}

bool CameraManager::GetHeadViewPosition(const Character& character, Vector3& viewPosition, engine::Vector2 offset) {
    return GetViewPosition(character.GetHeadPosition() + Vector3{offset.x, offset.y, 0}, viewPosition);
}
bool CameraManager::GetHipViewPosition(const Character& character, Vector3& viewPosition, engine::Vector2 offset) {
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

void CameraManager::SetEyesOffset(float offset) {
    _state->eyesOffset = offset;
    if (!SolidModeEnabled && !IsRenderingStereoscopic())
        return;
    _state->leftEye.x = -offset;
    _state->rightEye.x = offset;
}

void CameraManager::ChangeGyroMode(bool enable) {
    InputManager::SetGyroEnabled(enable);
    _state->calibrateTime = enable ? kGyroCalibrationTime : 0;
    if (enable)
        _state->gyroCalibration = GetGyroQuaternion();
}

void CameraManager::CalibrateGyro() {
    _state->calibrateTime -= engine::Time::GetDelta();
    _state->gyroCalibration = GetGyroQuaternion();
    if (_state->calibrateTime <= 0)
        SetDefaultAngles(_state->gyroCalibration.EulerAngles());
}

Quaternion CameraManager::GetGyroQuaternion() {
    const Quaternion device = InputManager::GetGyroAttitude(); // right-handed
    return Quaternion::AngleAxis(90, Vector3::Right()) * Quaternion{-device.x, -device.y, device.z, device.w};
}

CameraManager::GyroView CameraManager::CalculateGyroCamera(Vector3 baseAngle) {
    const Quaternion device = GetGyroQuaternion();
    const Vector3 turn = (Inverse(_state->gyroCalibration) * device).EulerAngles();
    const float pitch = std::clamp(ToSignedAngle(baseAngle.x) + ToSignedAngle(turn.x), -30.f, 70.f);
    return {Quaternion::Euler({pitch, baseAngle.y + turn.y, baseAngle.z + turn.z}), device.EulerAngles().z};
}

CameraManager::GyroView CameraManager::CalculateVRCamera(Quaternion heading) {
    const Quaternion device = GetGyroQuaternion();
    const Vector3 ahead = _state->gyroCalibration.EulerAngles();
    return {heading * Inverse(Quaternion::Euler({0, ahead.y, ahead.z})) * device, device.EulerAngles().z};
}

} // namespace game
