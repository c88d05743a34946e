/*
 * Loads riders and mounts so that a rider is seated only when its model, the mount's model and the
 * riding motions are ready. Both commands look up the mount's ride coordinate in Start, request
 * the riding motions along with the other animations, wait for them in IsAnimationReady and seat
 * riders in Apply. The rider's command runs a nested command for a mount without a model, while
 * the mount's command serves the riders that are already attached. The mount's useModelObject flag
 * divides the work: while it is set, the rider's command ignores the mount.
 */
#include "character/load/LoadRideCommands.h"

#include "app/GlobalData.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/load/CharacterLoader.h"
#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterRideController.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarRideData.h"
#include "data/master/ride/MasterRideCoordinateData.h"
#include "engine/scene/Template.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"

#include <utility>

namespace game {
namespace {

// Goes from the mount's avatar ID to its ride row, then to the coordinate row. The result is null
// if either row is missing, and both commands then load their character without any riding steps.
const RideCoordinateData* FindRideCoordinate(const Character& mount, const MasterDatas& masterDatas) {
    const AvatarRideData* ride = masterDatas.masterAvatarRideData->GetById(mount.avatarData->GetId());
    return ride ? masterDatas.masterRideCoordinateData->GetById(ride->rideCoordId) : nullptr;
}

void LoadRideMotion(Character& rider, const RideCoordinateData& ride) {
    rider.animationResource.LoadPetCommonMotion(
        GlobalData::GetPlayerRideAnimationPath(static_cast<int>(rider.GetGender()), ride.rideMotionPath));
}

// Call this when both models are loaded.
void SeatRider(Character& rider, const MasterDatas& masterDatas) {
    rider.ApplyPetCommonMotion();
    rider.ApplyAnimPlayableList(*masterDatas.animPlayableList);
    rider.rideController->InitUpdater();
    // A hidden rider gets its updater but stays disabled.
    rider.rideController->SetEnabled(rider.isActive);
}

// The null check comes first, so callers can pass a rider that was never set.
bool IsSeated(const std::shared_ptr<Character>& rider) {
    return !Character::IsNullOrDestroy(rider) && rider->IsModelReady() && rider->IsRideAttached();
}

} // namespace

LoadHumanAndRideCommand::LoadHumanAndRideCommand(std::shared_ptr<Character> chara, std::shared_ptr<Character> pet,
                                                 CharacterLoader& characterLoader, const LoadModelSetting& setting)
    : LoadHumanCommand(std::move(chara), "", "", characterLoader, setting), _rideMob(std::move(pet)) {}

void LoadHumanAndRideCommand::Start() {
    LoadHumanCommand::Start();
    // Leaving _rideCoordData null makes IsRiding false, which reduces this command to a plain
    // human load.
    if (!_rideMob->useModelObject) // otherwise the mount gets its model like any other character
        _rideCoordData = FindRideCoordinate(*_rideMob, _characterLoader.masterDatas);
}

void LoadHumanAndRideCommand::Stop() {
    LoadHumanCommand::Stop();
    // The nested command is driven only from IsAnimationReady, so it has to be stopped along with
    // this one.
    if (_loadRideMobCommand && _loadRideMobCommand->IsRun())
        _loadRideMobCommand->Stop();
}

// Evaluated again at each stage, because the rider can be detached or the mount destroyed during
// loading. The rider then finishes as an ordinary human instead of waiting for its mount.
bool LoadHumanAndRideCommand::IsRiding() const {
    return _rideCoordData && _chara->IsRideAttached() && !Character::IsNullOrDestroy(_rideMob);
}

void LoadHumanAndRideCommand::LoadAnimationResource() {
    LoadHumanCommand::LoadAnimationResource();
    if (!IsRiding())
        return;
    LoadRideMotion(*_chara, *_rideCoordData);
    // A mount that already has its model needs no nested command; only the rider's motions were
    // missing.
    if (_rideMob->IsModelReady())
        return;
    _loadRideMobCommand = std::make_unique<LoadActorCommand>(_rideMob, _characterLoader);
    _loadRideMobCommand->Start();
    _rideMob->SetActive(false); // hidden until the rider is seated
}

bool LoadHumanAndRideCommand::IsAnimationReady() {
    if (!LoadHumanCommand::IsAnimationReady())
        return false;
    if (!IsRiding())
        return true;
    if (!_chara->animationResource.IsPetCommonMotionReady())
        return false;
    // Nothing else updates the nested command, so the mount makes progress only through this call,
    // once the rider's own and riding motions are ready.
    if (_loadRideMobCommand)
        _loadRideMobCommand->Update();
    // A nested command that ended without producing a model also counts as finished here, which is
    // why Apply checks IsModelReady on the mount.
    return !_loadRideMobCommand || !_loadRideMobCommand->IsRun();
}

void LoadHumanAndRideCommand::Apply() {
    LoadHumanCommand::Apply();
    if (!IsRiding() || !_rideMob->IsModelReady() || !_chara->IsModelReady())
        return;
    const MasterDatas& masterDatas = _characterLoader.masterDatas;
    // Only a mount loaded by this command still needs its playable list;
    // LoadRideActorCommand::Apply sets it for the mounts it loads.
    if (_loadRideMobCommand)
        _rideMob->ApplyAnimPlayableList(*masterDatas.animPlayableList);
    SeatRider(*_chara, masterDatas);
}

LoadRideActorCommand::LoadRideActorCommand(std::shared_ptr<Character> chara, std::shared_ptr<Character> mainRider,
                                           std::shared_ptr<Character> subRider, CharacterLoader& characterLoader)
    : LoadActorCommand(std::move(chara), characterLoader),
      _mainRider(std::move(mainRider)),
      _subRider(std::move(subRider)) {}

void LoadRideActorCommand::Start() {
    LoadActorCommand::Start();
    // Without riders the lookup is skipped, and the mount loads like any other actor.
    if (_mainRider || _subRider)
        _rideCoordData = FindRideCoordinate(*_chara, _characterLoader.masterDatas);
    // Apply reads index 0 as "no effect", so this file must not be the first one added. The base
    // Start therefore has to run before this.
    if (_rideCoordData && _mainRider && _mainRider->IsMy())
        _rideStartEffect = AddFiles({std::string(GameConstant::AssetEffectPath) + EffectName});
}

void LoadRideActorCommand::LoadAnimationResource() {
    LoadActorCommand::LoadAnimationResource();
    if (!_rideCoordData)
        return;
    // Riders that aren't seated yet are passed over here, as their own command loads these motions
    // later.
    for (const auto& rider : {_mainRider, _subRider})
        if (IsSeated(rider))
            LoadRideMotion(*rider, *_rideCoordData);
}

bool LoadRideActorCommand::IsAnimationReady() {
    if (!LoadActorCommand::IsAnimationReady())
        return false;
    // Only riders that are seated now hold up the mount. One that is destroyed or detached while
    // its motions load stops counting at the next poll.
    for (const auto& rider : {_mainRider, _subRider})
        if (_rideCoordData && IsSeated(rider) && !rider->animationResource.IsPetCommonMotionReady())
            return false;
    return true;
}

void LoadRideActorCommand::Apply() {
    LoadActorCommand::Apply();
    if (!_rideCoordData || !_chara->IsModelReady())
        return;
    const MasterDatas& masterDatas = _characterLoader.masterDatas;
    _chara->ApplyAnimPlayableList(*masterDatas.animPlayableList);
    _chara->useModelObject = false; // from now on, the mount is loaded together with its rider's model
    for (const auto& rider : {_mainRider, _subRider})
        if (IsSeated(rider))
            SeatRider(*rider, masterDatas);
    // The effect is parented to the main rider, so it plays only if that rider is seated and
    // shown.
    if (_rideStartEffect != 0 && IsSeated(_mainRider) && _mainRider->isActive)
        PlayStartEffect();
}

void LoadRideActorCommand::PlayStartEffect() {
    const auto prefab = std::dynamic_pointer_cast<const engine::Template>(GetFile(_rideStartEffect)->GetResource());
    if (!prefab)
        return;
    IEffect& effect = EffectManager::CreateEffect(prefab.get());
    effect.GetTransform().SetParent(&_mainRider->GetTransform(), false);
    // No reference to the effect is kept, so it has to remove itself when it ends.
    effect.SetAutoDestroy(true);
    effect.Play();
}

} // namespace game
