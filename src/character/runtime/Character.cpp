#include "character/runtime/Character.h"

#include "character/avatar/CharacterAvatarData.h"
#include "character/model/ModelObject.h"
#include "character/runtime/CharacterRideController.h"

namespace game {

Character::Character(engine::SceneObject& selfObject) : _selfObject(selfObject) {}
Character::~Character() = default;

GenderType Character::GetGender() const { return avatarData ? avatarData->GetGender() : GenderType::Male; }

void Character::InitModel(ModelObject& model) {
    modelObject = model;
    model.GetAnimation().SetCullingType(AnimationCullingMode::AlwaysAnimate);
}
bool Character::IsModelReady() const { return static_cast<bool>(modelObject); }

engine::Vector3 Character::GetHeadPosition() const {
    return modelObject ? modelObject->GetHeadPosition() : GetPosition() + engine::Vector3::Up();
}

} // namespace game
