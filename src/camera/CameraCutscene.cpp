/*
 * Passes each call on to two script cameras and takes over the whole posture of the one that suits
 * the screen's orientation.
 */
#include "camera/CameraCutscene.h"

#include "platform/Hardware.h"

namespace game {

void CameraCutscene::OnActive(bool isInherit, const CameraPosture& posture) {
    cameraPortrait.OnActive(isInherit, posture);
    cameraLandscape.OnActive(isInherit, posture);
}

void CameraCutscene::OnDeactive() {
    cameraPortrait.OnDeactive();
    cameraLandscape.OnDeactive();
}

void CameraCutscene::Calculate() {
    // Both advance in every frame, so that turning the device during a shot continues it at the
    // same moment instead of at an outdated one.
    cameraPortrait.Calculate();
    cameraLandscape.Calculate();
    Posture = (Hardware::IsLandscape() ? cameraLandscape : cameraPortrait).Posture;
}

void CameraCutscene::SetEaseType(EaseType type) {
    cameraPortrait.SetEaseType(type);
    cameraLandscape.SetEaseType(type);
}

void CameraCutscene::SetInheritPosition() {
    cameraPortrait.SetInheritPosition();
    cameraLandscape.SetInheritPosition();
}

void CameraCutscene::SetInheritLookAtPosition() {
    cameraPortrait.SetInheritLookAtPosition();
    cameraLandscape.SetInheritLookAtPosition();
}

} // namespace game
