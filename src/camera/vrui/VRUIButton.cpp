/*
 * Keeps a selectable image 4 units from the camera, facing along the line from the camera to it,
 * and runs the given action on selection.
 */
#include "camera/vrui/VRUIButton.h"

#include "camera/CameraManager.h"
#include "camera/vrui/VRUIManager.h"

#include <utility>

namespace game {

using engine::Quaternion;
using engine::Vector3;

VRUIButton::VRUIButton(VRUIManager& manager, std::function<void()> action)
    : VRUIBase("button", manager), _selectAction(std::move(action)) {
    SetScale(0.5f);
    radius = 40;
}

void VRUIButton::Place() {
    // Only the yaw follows the head, so looking up towards a raised button doesn't push it further
    // up.
    const float heading = CameraManager::GetCameraRotation().EulerAngles().y;
    const Quaternion ahead = _isCameraTracking ? Quaternion::Euler({0, heading, 0}) : _manager.defaultRotation;
    const Vector3 way = ahead * _offsetRotation * Vector3{0, 0, 4};
    SetPlace(CameraManager::GetCameraPosition() + way, Quaternion::LookRotation(way));
}

} // namespace game
