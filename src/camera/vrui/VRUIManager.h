#pragma once

#include "engine/math/Matrix.h"
#include "engine/scene/SceneObject.h"

namespace game {

// What the player can look at in VR to choose it.
class VRUIManager {
public:
    void SetActive(bool active) { managerObject->SetActive(active); }

    engine::Ref<engine::SceneObject> managerObject;
    engine::Quaternion defaultRotation; // straight ahead, as the device is held
};

} // namespace game
