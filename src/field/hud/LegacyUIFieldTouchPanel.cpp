/*
 * Receives pointer events on the field through a collider as large as the canvas, and hands them
 * to the game. A tap is offered to the handlers in turn, while drags, enter and exit events go
 * straight to inputController. That pointer is used without a check, so it must be set before the
 * first event arrives.
 */
#include "field/hud/LegacyUIFieldTouchPanel.h"

#include "character/input/CharacterInput.h"
#include "core/const/SceneConstants.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/SceneObject.h"
#include "field/hud/UIFieldTargetMenu.h"
#include "ui/panel/message/UIPopupMessageManager.h"
#include "ui/widgets/LegacyUICanvasAutorotation.h"

namespace game {
namespace {

constexpr float kBehindEverything = 500;

// The panel created last, which lets the static TakeOver work without a reference to it.
engine::Ref<engine::SceneObject> lastPanel;

} // namespace

LegacyUIFieldTouchPanel& LegacyUIFieldTouchPanel::Create(engine::Transform& canvas) {
    engine::SceneObject& object = engine::SceneObject::Create("FieldTouchPanel", &canvas);
    object.SetLayer(LayerNumber::UI);
    object.MakeTransform<engine::RectTransform>();
    auto& panel = object.AddComponent<LegacyUIFieldTouchPanel>();
    panel.SetAnchor(RectTransformAnchor::StretchWidth | RectTransformAnchor::StretchHeight);
    // The anchors stretch the panel with its parent, so no extra size is needed. The collider is
    // sized separately, in Resize.
    panel.SetSize({0, 0});
    panel.SetDepth(kBehindEverything);
    panel.AddBoxCollider();
    lastPanel = object;
    return panel;
}

void LegacyUIFieldTouchPanel::Resize(const LegacyUICanvasAutorotation& canvas) {
    SetBoxColliderSize(canvas.GetCanvasSize());
}

// Makes the panel the target of the drag, so that further drag events reach OnDrag and OnEndDrag
// here.
void LegacyUIFieldTouchPanel::TakeOver(engine::PointerEvent& drag) { drag.drag = lastPanel; }

void LegacyUIFieldTouchPanel::OnPointerEnter(engine::PointerEvent& /*event*/) { inputController->OnPointerEnter(); }
void LegacyUIFieldTouchPanel::OnPointerExit(engine::PointerEvent& /*event*/) { inputController->OnPointerExit(); }
void LegacyUIFieldTouchPanel::OnDrag(engine::PointerEvent& event) { inputController->OnDrag(event); }
void LegacyUIFieldTouchPanel::OnEndDrag(engine::PointerEvent& event) { inputController->OnEndDrag(event); }

void LegacyUIFieldTouchPanel::OnPointerClick(engine::PointerEvent& event) {
    // The click at the end of a drag isn't a tap, so it skips the handlers and goes only to
    // inputController.
    if (!event.dragging) {
        if (IsTaken(event))
            return;
        // Accepts nothing itself: inputController still gets the tap afterwards.
        if (field)
            field(event.position);
    }
    inputController->OnPointerClick(event);
}

bool LegacyUIFieldTouchPanel::IsTaken(const engine::PointerEvent& event) const {
    const auto takes = [&](const TapHandler& taker) { return taker && taker(event.position); };
    // The order matters, since evaluation stops at the first handler that accepts and the later
    // ones are never called. Unset handlers and suspended menus count as declining.
    return takes(loginBonusController) ||
           (uiFieldTargetMenu && !uiFieldTargetMenu->getSuspendFlag() &&
            uiFieldTargetMenu->OnPointerClick(event.position)) ||
           takes(uiHousingTargetMenu) ||
           (uiPopupMessageManager && !uiPopupMessageManager->getSuspendFlag() &&
            uiPopupMessageManager->OnPointerClick(event.position, event.pressHit.camera.Get())) ||
           takes(fishing);
}

} // namespace game
