#include "character/runtime/Character.h"

#include "character/model/ModelObject.h"
#include "character/runtime/CharacterBattleContext.h"
#include "character/runtime/CharacterRideController.h"

namespace game {

Character::Character(engine::SceneObject& selfObject) : _selfObject(selfObject) {}
Character::~Character() = default;

void Character::SetVisible(bool visible) {
    if (modelObject)
        modelObject->SetVisible(visible);
}

void Character::InitModel(ModelObject& model) {
    modelObject = model;
    model.GetAnimation().SetCullingType(AnimationCullingMode::AlwaysAnimate);
}
bool Character::IsModelReady() const { return static_cast<bool>(modelObject); }

engine::Vector3 Character::GetHeadPosition() const {
    return modelObject ? modelObject->GetHeadPosition() : GetPosition() + engine::Vector3::Up();
}

} // namespace game
