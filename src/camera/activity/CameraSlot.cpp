/*
 * Sets a fixed view of the machine for the current screen orientation, with its own look-at point,
 * pitch and distance.
 */
#include "camera/activity/CameraSlot.h"

#include "data/rules/casino/SlotUtility.h"
#include "engine/app/Screen.h"
#include "platform/Hardware.h"

namespace game {

using engine::Vector3;

void CameraSlot::CalledChangedScreenRotation() {
    if (Hardware::IsLandscape()) {
        Posture.LookAt = SlotUtility::MachinePos + Vector3{0, 1.35f, 0};
        _normalEulerAngle = {30, 0, 0};
        Place(2);
        return;
    }
    // In portrait, 2400 by 1080 pixels give 2.22 and the larger distance; 1920 by 1080 give 1.78
    // and the smaller one.
    const float shape =
        static_cast<float>(engine::Screen::GetHeight()) / static_cast<float>(engine::Screen::GetWidth());
    Posture.LookAt = SlotUtility::MachinePos + Vector3{0.05f, 1.18f, 0};
    _normalEulerAngle = {33, 0, 0};
    Place(shape > 1.9f ? 4.21f : 3.77f);
}

} // namespace game
