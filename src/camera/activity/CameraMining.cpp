/*
 * Updates the posture from the character, in first person or as an orbit. The near plane comes
 * last because it depends on the distance that Follow changes.
 */
#include "camera/activity/CameraMining.h"

#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "platform/input/InputManager.h"

namespace game {

void CameraMining::Calculate() {
    if (Character::IsNullOrDestroy(_character))
        return;
    if (CameraManager::VRModeEnabled)
        LookThroughEyes(_character->GetPosition());
    else
        Follow(GetHead(*_character), kSolidLayers, InputManager::GetGyroEnabled());
    SetNearPlane();
}

} // namespace game
