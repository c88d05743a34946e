/*
 * Keeps the gaze cursor on the camera's view axis, and uses the per-frame callbacks of the base
 * class to spin, hide and reset it.
 */
#include "camera/vrui/VRUICursor.h"

#include "camera/CameraManager.h"
#include "camera/vrui/VRUIManager.h"
#include "engine/app/Time.h"
#include "ui/panel/UIResource.h"

namespace game {
namespace {

constexpr float kCursorDepth = 3.9f; // just in front of the buttons
constexpr float kSpinSpeed = 720;    // degrees per second

} // namespace

VRUICursor::VRUICursor(VRUIManager& manager) : VRUIBase("cursor", manager), _distance(kCursorDepth) {
    SetTexture(UIResource::getResource(UIResource::LOADING_ICON), 0, 0, 64, 64);
    SetScale(0.1f);
    radius = 5;
}

void VRUICursor::Rest() {
    if (!IsSelected())
        _animRotation += engine::Time::GetDelta() * kSpinSpeed;
}

void VRUICursor::Leave() {
    // This runs in every frame off a target, so it also shows the cursor again after Select() has
    // hidden it.
    _animRotation = 0;
    _lookatFlag = false;
    _distance = kCursorDepth;
    SetActive(true);
}

void VRUICursor::SetLookatDistance(float distance) {
    // Only the first distance since the last Leave() counts, which keeps the depth steady while
    // the cursor rests on a moving target.
    if (!_lookatFlag)
        _distance = distance;
    _lookatFlag = true;
}

void VRUICursor::Place() {
    const engine::Quaternion view = CameraManager::GetCameraRotation();
    SetPlace(CameraManager::GetCameraPosition() + view * engine::Vector3{0, 0, _distance},
             view * engine::Quaternion::AngleAxis(_animRotation, engine::Vector3::Forward()));
}

} // namespace game
