#include "character/runtime/CharacterRideController.h"

#include "character/model/ModelObject.h"

namespace game {

void RideAvatar::InitModel(ModelObject& model) {
    modelObject = model;
    model.GetAnimation().SetCullingType(AnimationCullingMode::AlwaysAnimate);
}

} // namespace game
