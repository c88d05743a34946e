/*
 * Keeps a rider and its mount together: it places the rider's model on a bone of the mount and
 * switches animations, speed, shadow and foot effects between walking and riding. Update starts
 * the ride once the controller is enabled, riding is set and both models are ready. From then on,
 * the main rider drives the mount and writes its place and movement time to the shared RideAvatar,
 * from which the passenger reads them. The seat itself is applied later, in
 * TraceInfo::SkeletalUpdate, because it depends on the mount's current pose. Stopping a ride
 * undoes these changes using the configuration and the model's own height offsets.
 */
#include "character/runtime/CharacterRideController.h"

#include "app/GlobalData.h"
#include "character/animation/AnimationEventList.h"
#include "character/animation/AnimationPlayableGraph.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterFootEffect.h"
#include "character/runtime/CharacterShadowManager.h"
#include "core/const/AnimationGroupConstant.h"
#include "data/master/ride/MasterRideCoordinateData.h"
#include "data/player/SaveData.h"
#include "platform/animation/AnimationGroupList.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;

constexpr std::int32_t kMountRuns = AnimationGroupConstant::ANIM_COMMON_RUN;

void EnableTree(const Character& character, std::int32_t blendTreeId, bool enabled) {
    if (character.animPlayableGraph)
        character.animPlayableGraph->SetEnabled(blendTreeId, enabled);
}

} // namespace

void RideAvatar::InitModel(ModelObject& model) {
    modelObject = model;
    // The pose has to advance even while the model is out of view.
    model.GetAnimation().SetCullingType(AnimationCullingMode::AlwaysAnimate);
}

void RideAvatar::DestroyModel() {
    if (!modelObject)
        return;
    // The materials are reached through the model, so they have to go first.
    modelObject->DestroyMaterials();
    modelObject->GetObject().DestroyImmediate();
}

void RideAvatar::Destroy() {
    objectId = avatarLookId = 0;
    DestroyModel();
}

CharacterRideController::CharacterRideController(Character& rider)
    : _character(rider), _isMyCharacter(rider.IsMy() || rider.IsPartner()) {}

// The rider's model holds a reference to _trace, which is a member of this object and must not
// stay registered after it is gone.
CharacterRideController::~CharacterRideController() { UnregisterUpdate(); }

// Requires `avatar` with its rideCoordData, and `mainRider` must already be set. An earlier
// registration is removed first, because its bone index belongs to the previous mount's skeleton.
void CharacterRideController::AttachRide(std::shared_ptr<Character> mount,
                                         const AnimationPlayableList& animPlayableList) {
    UnregisterUpdate();
    _trace.Clear();
    rideMob = std::move(mount);
    // The mount takes its height from the rider, so its own gravity would work against the copied
    // position.
    rideMob->SetGravityFlag(false);
    rideMob->SetYAxisMoveFlag(true);
    if (mainRider)
        SharePlace(); // the passenger may need the position before this rider's first Update()
    _moveSpeed = avatar->rideCoordData->moveSpeed;
    _footEffectEnabled = _character.footEffect && GlobalData::saveData->configData.IsFootEffectEnabled();
    if (_character.footEffect)
        _footEffect = std::make_unique<CharacterFootEffect>(_character);
    const auto motions = animPlayableList.GetListById(avatar->rideCoordData->rideAnimBlendTreeId);
    // GetRideMoveSpeed divides by this range, so only a positive threshold may replace the value.
    if (!motions.empty() && motions.back().GetThreshold() > 0)
        _blendParamRange = motions.back().GetThreshold();
}

void CharacterRideController::DetachRide() {
    UnregisterUpdate();
    _trace.Clear();
    EndRideSetting();
    // Only the rider on the main seat hides the mount, so a passenger can get off without making
    // it disappear. rideMob stays set here; Destroy releases it.
    if (IsRideAttached() && mainSeat && rideMob->IsModelReady()) {
        EnableTree(*rideMob, avatar->rideCoordData->rideAnimBlendTreeId, false);
        rideMob->SetActiveModel(false);
    }
    if (rideMob && _character.IsModelReady()) {
        EnableTree(_character, GetSeatData().animBlendTreeId, false);
        _character.ResetFace();
        ResetModelTransform();
    }
    _blendParamRange = DefaultBlendParamRange;
}

void CharacterRideController::Destroy() {
    // Has to come first, since it still needs rideMob, the avatar and the foot effect.
    DetachRide();
    _footEffect.reset();
    // The avatar is shared: only the main seat also clears its IDs, while a passenger just
    // destroys the model.
    if (avatar && mainSeat)
        avatar->Destroy();
    else if (avatar)
        avatar->DestroyModel();
    rideMob = nullptr;
    _enabled = false;
}

// Finds the seat's bone, which requires the mount's loaded skeleton. The rider is unregistered
// meanwhile, and the next StartRide requests a new offset that uses the values found here.
void CharacterRideController::InitUpdater() {
    UnregisterUpdate();
    if (!IsRideAttached() || !rideMob->IsModelReady())
        return;
    const ModelObject& mount = *rideMob->modelObject;
    const std::string_view boneName = GetSeatData().GetBoneName();
    _trace.attachBone = mount.GetSkeleton().GetBoneIndex(boneName);
    mount.GetBoneInverseQuaternion(boneName, _trace.invPoseRot);
}

bool CharacterRideController::IsRideAttached() const { return !Character::IsNullOrDestroy(rideMob); }
// Unlike IsSeated, this becomes true only after the first SkeletalUpdate has cleared needCalc, not
// already when the ride starts.
bool CharacterRideController::IsRiding() const { return IsRideAttached() && _enabled && _riding && !_trace.needCalc; }

bool CharacterRideController::AreModelsReady() const {
    return IsRideAttached() && rideMob->IsModelReady() && _character.IsModelReady();
}

// The main seat has index 0, the passenger's seat index 1.
const RideSeatData& CharacterRideController::GetSeatData() const { return avatar->rideCoordData->seats[!mainSeat]; }

void CharacterRideController::SetEnableReserve(bool flag) {
    // SetEnabled combines its argument with this flag, so the flag must be stored first.
    _enableReserve = flag;
    SetEnabled(flag);
}

void CharacterRideController::SetEnabled(bool flag) {
    _enabled = flag && _enableReserve;
    // SetRiding only stores its flag. If that flag is false, even an enabling call takes the path
    // below, which returns the rider to walking, while _enabled stays true so that Update can
    // start the ride later.
    if (_enabled && _riding) {
        if (AreModelsReady()) // otherwise, Update starts the ride when both models are ready
            StartRide();
        return;
    }
    if (rideMob)
        EnableRideAnimPlayableGraph(false);
    UnregisterUpdate();
    ResetModelTransform();
    EndRideSetting();
}

void CharacterRideController::StartRide() {
    EnableRideAnimPlayableGraph(true);
    RegisterUpdate();
    BeginRideSetting();
}

void CharacterRideController::EnableRideAnimPlayableGraph(bool flag) {
    // The passenger switches only its own animation. The mount belongs to the main seat, which
    // would otherwise lose it when the passenger is disabled.
    if (mainSeat && IsRideAttached()) {
        rideMob->SetActive(flag);
        EnableTree(*rideMob, avatar->rideCoordData->rideAnimBlendTreeId, flag);
    }
    EnableTree(_character, GetSeatData().animBlendTreeId, flag);
}

void CharacterRideController::RegisterUpdate() {
    // Set before the early return, so that starting a ride again also recalculates the offset.
    _trace.needCalc = true;
    if (_trace.IsEnabled())
        return;
    _trace.SetEnabled(true);
    ModelObject& model = *_character.modelObject;
    model.AddSkeletalController(_trace);
    if (model.IsActiveAndEnabled()) { // update the pose of the mount before that of its rider
        model.OnDisable();
        model.OnEnable();
    }
}

void CharacterRideController::UnregisterUpdate() {
    if (_trace.IsEnabled() && _character.modelObject)
        _character.modelObject->RemoveSkeletalController(_trace);
    _trace.SetEnabled(false);
}

void CharacterRideController::BeginRideSetting() {
    _character.SetWeaponVisible(false);
    // Character::GetMoveSpeed uses this value while riding, in place of the speed of the motion
    // state.
    _character.characterSetting.rideSpeed = GetRideMoveSpeed();
    if (_character.footEffect)
        _character.footEffect->SetFootEffectEnabled(false);
    if (_character.shadow)
        _character.shadow->SetVisible(false);
    if (_footEffect && _character.IsMy())
        _footEffect->SetFootEffectEnabled(_footEffectEnabled);
}

// Restores the walking state from the current configuration rather than from saved values, so
// options changed during the ride take effect. It may also run when no ride has started.
void CharacterRideController::EndRideSetting() {
    const ConfigData& config = GlobalData::saveData->configData;
    _character.characterSetting.rideSpeed = _character.characterSetting.dashSpeed;
    _character.SetWeaponVisible(Character::IsWeaponVisibleByConfig(_character, config.GetWeaponAvatarVisibleType()));
    if (_character.footEffect)
        _character.footEffect->SetFootEffectEnabled(config.IsFootEffectEnabled());
    if (_character.shadow)
        _character.shadow->SetVisible(_character.IsActiveModel());
    if (_footEffect)
        _footEffect->SetFootEffectEnabled(false);
}

// Undoes the placement by SkeletalUpdate, which would otherwise leave the model at the height and
// angle of the seat.
void CharacterRideController::ResetModelTransform() {
    if (ModelObject* model = _character.modelObject.Get()) {
        model->GetTransform().SetLocalPosition({0, model->GetHeightOffset() + model->GetAvatarHeightOffset(), 0});
        model->GetTransform().SetLocalRotation({});
    }
}

void CharacterRideController::SetVisible(bool flag) {
    if (mainRider && IsRideAttached() && rideMob->IsModelReady())
        rideMob->SetVisible(flag);
}

void CharacterRideController::SetFootEffectEnabled(bool flag) {
    _footEffectEnabled = flag;
    if (_footEffect)
        _footEffect->SetFootEffectEnabled(flag);
}

// The player's character and partner accelerate linearly: with a range of 0.3 s and a full speed
// of 10, 0.15 s of movement gives 5, and from 0.3 s on it stays 10. Others ride at full speed at
// once.
float CharacterRideController::GetRideMoveSpeed() const {
    return _isMyCharacter ? std::clamp(avatar->moveElapsedTime / _blendParamRange, 0.f, 1.f) * _moveSpeed : _moveSpeed;
}

// Movement

void CharacterRideController::Update(float timeStep) {
    if (!IsRideAttached())
        return;
    // Catches up on a start that SetEnabled had to postpone, and on one that became possible
    // through SetRiding or InitUpdater.
    if (!_trace.IsEnabled() && _enabled && _riding && AreModelsReady())
        StartRide();
    if (mainRider)
        TakeMountAlong(timeStep);
    else if (IsSeated())
        FollowMainRider();
}

void CharacterRideController::TakeMountAlong(float timeStep) {
    // The mount is moved along even before the rider is seated, so it is in the right place when
    // the ride starts.
    rideMob->SetPosition(_character.GetPosition());
    rideMob->SetRotation(_character.GetRotation());
    rideMob->modelLifeTime = _character.modelLifeTime; // load and unload both models together
    SharePlace();
    if (!IsSeated())
        return;
    // For other characters, the movement time is either 0 at the target or the whole range, which
    // means full speed. It has to be set before the lines below, which derive the speed and the
    // mount's animation from it.
    avatar->moveElapsedTime = _isMyCharacter ? _character.moveElapsedTime
                              : _character.IsArrivedPosition(_character.GetNextPosition(), 0.01f) ? 0
                                                                                                  : _blendParamRange;
    _character.characterSetting.rideSpeed = GetRideMoveSpeed();
    rideMob->moveElapsedTime = avatar->moveElapsedTime;
    rideMob->UpdatePlayableGraph();
    if (avatar->moveElapsedTime > 0 && _footEffect && _footEffect->IsFootEffectEnabled() && _character.IsMy())
        UpdateAnimationEvent(timeStep);
}

void CharacterRideController::SharePlace() {
    avatar->position = _character.GetPosition();
    avatar->rotation = _character.GetRotation();
}

// Reads what the main rider last wrote. If the passenger is updated first, it follows one frame
// behind.
void CharacterRideController::FollowMainRider() {
    _character.SetPosition(avatar->position);
    _character.SetRotation(avatar->rotation);
    _character.moveElapsedTime = avatar->moveElapsedTime;
    _character.SetNextMotion(avatar->moveElapsedTime > 0 ? CharacterMotionStateType::Dash
                                                         : CharacterMotionStateType::Idle);
}

// Plays the sound and the effect of each footstep that the mount's running animation reaches in this frame.
void CharacterRideController::UpdateAnimationEvent(float timeStep) {
    const AnimationSystem* animation = rideMob->GetAnimation();
    const AnimationEventList* events = rideMob->animationResource.animEventList.get();
    const AnimationEventData* run = events ? events->GetById(kMountRuns) : nullptr;
    const auto group = run && animation ? animation->SearchAnimationGroup(kMountRuns) : nullptr;
    // The length stays 0 if the animation, its events or its group are absent. The check below
    // then also keeps fmod from dividing by 0.
    const float length = group ? animation->GetLength(group->GetHash(0)) : 0;
    if (length <= 0)
        return;
    // The remainder gives the position within the current loop: a time of 2.3 with a length of 0.8
    // gives 0.7. At speed 1 and a step of 0.02, keys from 0.7 to 0.72 are played.
    const float now = std::fmod(animation->GetTime(group->GetHash(0)), length);
    const float next = now + animation->GetSpeed(group->GetHash(0)) * timeStep;
    for (const AnimationEventKey& key : run->keys)
        if (key.eventType == AnimationEventType::FootPrint && key.time >= now && key.time <= next)
            _footEffect->PlayMountStep();
}

// Position on the seat

void CharacterRideController::TraceInfo::Clear() {
    attachBone = -1;
    invPoseRot = {};
    needCalc = true;
}

void CharacterRideController::TraceInfo::CalcTraceOffset() {
    const ModelObject& rider = *_controller._character.modelObject;
    const RideSeatData& seat = _controller.GetSeatData();
    const GenderType gender = _controller._character.GetGender();
    Vector3 point = seat.GetOffset(gender);
    point.y += rider.GetHeightOffset();
    if (seat.controlPoint == RideSeatControlPoint::Root)
        point.y += rider.GetAvatarHeightOffset();
    // Converts the seat from the axes of the mount's rest pose to those of the bone.
    // SkeletalUpdate multiplies by the bone's current rotation, so in the rest pose both turns
    // cancel out and the seat's plain offset remains.
    _offset = invPoseRot * point;
    _rotation = invPoseRot * Quaternion::Euler(seat.GetRotation(gender));
}

void CharacterRideController::TraceInfo::SkeletalUpdate() {
    if (std::exchange(needCalc, false))
        CalcTraceOffset();
    // Until InitUpdater has found a bone, the index is -1 and the rider's model stays where it is.
    if (attachBone < 0 || !_controller.AreModelsReady())
        return;
    const Skeleton& mount = _controller.rideMob->modelObject->GetSkeleton();
    const Quaternion turn = mount.GetWorldRotation(attachBone);
    engine::Transform& rider = _controller._character.modelObject->GetTransform();
    // These are world coordinates, so the model follows the bone regardless of where the rider's
    // own character stands.
    rider.SetPosition(mount.GetWorldPosition(attachBone) + turn * _offset);
    rider.SetRotation(turn * _rotation);
}

} // namespace game
