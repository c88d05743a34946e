/*
 * Feeds touches on a gesture view and the MenuDecide key into the same two callbacks. It starts
 * disabled, and SetEnableControl switches both sources together, because Update checks the
 * recognizer's own state.
 */
#include "menus/casino/slot/SlotGesture.h"

#include "data/player/KeyConfig.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/gesture/LegacyUIGestureView.h"

#include <utility>

namespace game {

SlotGesture::SlotGesture(const LegacyUICreator& uiCreator, std::function<void()> pointerDown,
                         std::function<void()> pointerUp)
    : _pointerDown(std::move(pointerDown)),
      _pointerUp(std::move(pointerUp)),
      _view(uiCreator.CreateGestureView(UICanvasManager::getCanvas(UICanvasList::UICANVAS_MOVE_STICK).getTransform(),
                                        _recognizer)) {
    constexpr float never = 9999; // prevents touches from becoming a drag or long press
    _recognizer.SetHoldEnabled(false);
    _recognizer.SetMinSwipeVelocity(never);
    _recognizer.SetDragDistance(never);
    // The handlers capture this, so the object must stay at its address while the recognizer can
    // call them.
    _recognizer.touchBegin = [this](auto&, LegacyUITouchBeginEvent) { _pointerDown(); };
    _recognizer.tap = [this](auto&, LegacyUITapEvent) { _pointerUp(); };
    SetEnableControl(false);
}

// The view was created with the recognizer, a member of this object, so it is destroyed at once
// rather than left behind under the canvas.
SlotGesture::~SlotGesture() {
    if (_view)
        _view->GetObject().DestroyImmediate();
}

void SlotGesture::SetEnableControl(bool enabled) {
    _view->SetUserInteractionEnabled(enabled);
    _recognizer.SetEnabled(enabled);
}

void SlotGesture::Update() {
    if (!_recognizer.IsEnabled())
        return;
    // The two checks are independent: a press and release seen in the same frame report both,
    // press first.
    if (KeyConfig::ActionDown(KeyActionType::MenuDecide))
        _pointerDown();
    if (KeyConfig::ActionUp(KeyActionType::MenuDecide))
        _pointerUp();
}

} // namespace game
