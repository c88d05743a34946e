#include "character/runtime/Character.h"

#include "app/GlobalData.h"
#include "app/const/ConfigTypes.h"
#include "character/animation/AnimationPlayableGraph.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/model/ModelObject.h"
#include "character/runtime/CharacterRideController.h"
#include "data/player/SaveData.h"

namespace game {

Character::Character(engine::SceneObject& selfObject) : _selfObject(selfObject) {}
Character::~Character() = default;

void Character::InitModel(ModelObject& model) {
    modelObject = model;
    model.GetAnimation().SetCullingType(AnimationCullingMode::AlwaysAnimate);
}
void Character::InitGimmickModel(ModelObject& model) { modelObject = model; }
bool Character::IsModelReady() const { return static_cast<bool>(modelObject); }

engine::Vector3 Character::GetHeadPosition() const {
    return modelObject ? modelObject->GetHeadPosition() : GetPosition() + engine::Vector3::Up();
}

GenderType Character::GetGender() const { return avatarData->GetGender(); }
bool Character::IsUser() const {
    return characterType >= CharacterType::Player && characterType <= CharacterType::FollowingCharacter;
}
bool Character::IsMy() const { return IsUser() && _networkId == GlobalData::saveData->GetPlayer().id; }
bool Character::IsPartner() const { return IsUser() && _networkId == GlobalData::saveData->GetPartner().id; }
bool Character::IsRideAttached() const { return rideController && rideController->IsRideAttached(); }

void Character::ApplyCommonMotion() { animationResource.ApplyCommonMotion(modelObject->GetAnimation()); }
void Character::ApplyMapActionMotion() { animationResource.ApplyMapActionMotion(modelObject->GetAnimation()); }
void Character::ApplyAnimationGroup() { animationResource.ApplyAnimGroup(modelObject->GetAnimation()); }
void Character::ApplyPetCommonMotion() { animationResource.ApplyPetCommonMotion(modelObject->GetAnimation()); }
void Character::ApplyAnimPlayableList(const AnimationPlayableList& list) {
    if (_animPlayableGraph)
        return;
    _animPlayableGraph = std::make_unique<AnimationPlayableGraph>();
    _animPlayableGraph->Create(list, modelObject->GetAnimation());
}

void Character::SetScale(float scale) {
    GetTransform().SetLocalScale({scale, scale, scale});
    if (modelObject)
        modelObject->SetScaleChanged();
}
void Character::SetActive(bool active) {
    isActive = active;
    if (!modelObject)
        return;
    modelObject->SetActive(active);
    SetVisibleMotionWeapon(_visibleMotionWeapon);
    SetVisibleMotionAccessory(_visibleMotionAccessory);
    SetVisibleMotionHead(_visibleMotionHead);
}
bool Character::IsActiveModel() const { return modelObject && modelObject->GetObject().IsActive(); }

void Character::SetWeaponVisible(bool visible) {
    _weaponVisible = visible;
    if (!modelObject)
        return;
    modelObject->SetWeaponVisible(visible);
    modelObject->SetBodyPartsVisible(BodyPartsType::RightHand, visible);
    modelObject->SetBodyPartsVisible(BodyPartsType::LeftHand, visible);
}

namespace {

// The setting hides things on the player's own characters alone.
template <class Type>
bool IsVisibleByConfig(const Character& c, Type type) {
    switch (type) {
        case Type::Visible:
            return true;
        case Type::VisiblePlayer:
            return !c.IsPartner();
        case Type::VisiblePartner:
            return !c.IsMy();
        default:
            return !c.IsMy() && !c.IsPartner();
    }
}

template <class Type>
bool IsMotionVisible(const Character& c, Type type) {
    return type == Type::Visible || (type == Type::VisibleParty && (c.IsMy() || c.IsPartner()));
}

void PlayIdle(ModelAccessoryData& worn, bool play) {
    if (!worn.model || !worn.model->IsVisible())
        return;
    if (play)
        worn.model->GetAnimation().Play(Character::EquipmentAnimIdleName);
    else
        worn.model->GetAnimation().Stop(Character::EquipmentAnimIdleName);
}

} // namespace

bool Character::IsWeaponVisibleByConfig(const Character& c, VisibleWeaponType type) {
    return IsVisibleByConfig(c, type);
}
bool Character::IsHeadVisibleByConfig(const Character& c, VisibleHeadAccessoryType type) {
    return IsVisibleByConfig(c, type);
}

void Character::SetVisibleMotionWeapon(bool visible) {
    _visibleMotionWeapon = visible;
    if (modelObject && _weaponVisible)
        for (ModelWeaponData& weapon : modelObject->GetWeapons())
            PlayIdle(weapon, visible);
}
void Character::SetVisibleMotionAccessory(bool visible) {
    _visibleMotionAccessory = visible;
    if (modelObject)
        for (ModelAccessoryData& accessory : modelObject->GetAccessorys())
            PlayIdle(accessory, visible);
}
void Character::SetVisibleMotionHead(bool visible) {
    _visibleMotionHead = visible;
    if (modelObject)
        PlayIdle(modelObject->GetHeadAccessory(), visible);
}
void Character::SetVisibleMotionWeaponByConfig(VisibleMotionWeaponType type) {
    if (IsUser())
        SetVisibleMotionWeapon(IsMotionVisible(*this, type));
}
void Character::SetVisibleMotionAccessoryByConfig(VisibleMotionAccessoryType type) {
    if (IsUser())
        SetVisibleMotionAccessory(IsMotionVisible(*this, type));
}
void Character::SetVisibleMotionHeadByConfig(VisibleMotionHeadType type) {
    if (IsUser())
        SetVisibleMotionHead(IsMotionVisible(*this, type));
}

} // namespace game
