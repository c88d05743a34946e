/*
 * Turns the gestures on a screen area into callbacks for betting, dragging and zooming. Pinches
 * and the mouse both end in Zoom, which also records the time, and the one-finger gestures are
 * dropped until a short rest has passed since then. The callbacks are called without a check, so
 * the owner must set them before gestures arrive.
 */
#include "menus/casino/roulette/RouletteBetCollider.h"

#include "camera/CameraManager.h"
#include "data/rules/casino/RouletteUtility.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIView.h"

namespace game {

RouletteBetCollider::RouletteBetCollider(const LegacyUICreator& uiCreator)
    : _gestureArea(uiCreator.CreateGestureView(
          UICanvasManager::getCanvas(UICanvasList::UICANVAS_MOVE_STICK).getTransform(), _gesture)) {
    constexpr float mouseZoomSensitivity = 50;
    _gesture.touchBegin = [this](auto&, LegacyUITouchBeginEvent event) {
        if (IsSingleTouch())
            touchBeginCallBack(event.position);
    };
    _gesture.tap = [this](auto&, LegacyUITapEvent event) {
        if (IsSingleTouch())
            tapCallBack(event.position);
    };
    _gesture.drag = [this](auto&, LegacyUIDragEvent event) {
        if (IsSingleTouch())
            dragCallBack(event);
    };
    _gesture.dragEnd = [this](auto&, LegacyUIDragEndEvent) {
        if (IsSingleTouch())
            dragEndCallBack();
    };
    _gesture.manipulatorStart = [this](auto&) {
        manipulatorStartCallBack();
        // Counts as a movement of the pinch, so one-finger gestures are blocked even before the
        // distance between the fingers changes.
        _lastTimeOfManipulatorUpdate = engine::Time::GetUnscaled();
    };
    _gesture.manipulatorUpdate = [this](auto&, const LegacyUIManipulatorEvent& event) { Zoom(event.delta.distance); };
    _gesture.mouseManipulatorUpdate = [this](auto&, const LegacyUIManipulatorEvent& event) {
        Zoom(event.delta.distance * mouseZoomSensitivity);
    };
    _gesture.SetHoldEnabled(false);
}

RouletteBetCollider::~RouletteBetCollider() {
    if (_gestureArea)
        _gestureArea->GetObject().DestroyImmediate();
}

void RouletteBetCollider::Zoom(float distance) {
    manipulatorUpdateCallback(distance);
    _lastTimeOfManipulatorUpdate = engine::Time::GetUnscaled();
}

bool RouletteBetCollider::IsSingleTouch() const {
    constexpr float rest = 0.2f; // seconds after a pinch during which touches are ignored
    // After a pinch that last moved at 10 s, a tap at 10.1 s is ignored and one at 10.3 s counts.
    // The initial time of -1 lets touches through even at time 0.
    return engine::Time::GetUnscaled() - _lastTimeOfManipulatorUpdate >= rest;
}

void RouletteBetCollider::SetEnableRouletteGesture(bool enabled) {
    _gestureArea->SetUserInteractionEnabled(enabled);
    _gesture.SetEnabled(enabled);
}

std::optional<engine::Vector3> RouletteBetCollider::GetTablePoint(engine::Vector2 point) {
    const engine::Ray ray = CameraManager::GetCamera().ScreenPointToRay(point);
    constexpr float height = RouletteUtility::AREA_CENTER.y + 0.002f;
    // Intersects the ray with a horizontal plane just above the cloth. From a height of 5 with a
    // direction of -0.5 in y, a plane at height 1 is (1 - 5) / -0.5 = 8 away. Seen from above the
    // plane, a ray that points upwards gives a negative distance, and so no point.
    const float distance = (height - ray.origin.y) / ray.direction.y;
    return distance > 0 ? std::optional(ray.GetPoint(distance)) : std::nullopt;
}

} // namespace game
