/*
 * Places a pointer effect on one widget and can limit input to that widget. The target is either a
 * UI element or a transform: setting one clears the other. Attaching and detaching refresh the
 * effect at once, and the update per frame moves or suspends it. Call Load, wait for IsReady, then
 * Apply. The touch filter is shared through PressListener, so Destroy has to remove it.
 */
#include "field/tutorial/TutorialGuide.h"

#include "core/asset/IResource.h"
#include "core/util/RectTransformExtension.h"
#include "engine/canvas/Canvas.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "field/FieldResource.h"
#include "field/tutorial/TutorialExit.h"
#include "platform/effect/IEffect.h"
#include "platform/input/PressListener.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/wrap/UIWrapEffect.h"

#include <utility>

namespace game {

void TutorialGuide::Load() { _guideResource = _fieldResource.LoadGuideEffect(); }
bool TutorialGuide::IsReady() const { return _guideResource && _guideResource->IsReady(); }

void TutorialGuide::Apply(UICanvas& canvas) {
    Destroy();
    _guideEffect = std::make_shared<UIWrapEffect>(canvas);
    _guideEffect->setPrefab(std::dynamic_pointer_cast<const engine::Template>(_guideResource->GetResource()));
    UIGlobal::uiManager->instantiateAndAdd(_guideEffect);
    // There is no target yet, so the effect stays hidden until UpdateGuide finds one.
    _guideEffect->setSuspendImmediately();
}

void TutorialGuide::LockOthers() {
    _locksOthers = true;
    // The filter captures this object and must not outlive it; the destructor removes it through
    // Destroy.
    PressListener::tutorialFilter = [this](const engine::PointerEvent& event) { return IsAllowed(event); };
}

// For a menu button, this is the area of its main button. For another kind of element the result
// is null, since AttachGuide has cleared the transform.
const engine::RectTransform* TutorialGuide::GetWidget() const {
    if (const auto button = std::dynamic_pointer_cast<const UIMenuButton>(_guideAttachUI.lock())) {
        const CanvasPartsButton* const area = button->getUIButton().getMainObj();
        return area ? &area->getRectTransform() : nullptr;
    }
    return _guideAttachTransform.Get();
}

bool TutorialGuide::IsAllowed(const engine::PointerEvent& event) const {
    const engine::SceneObject& touched = *event.hit.object;
    const engine::RectTransform* const widget = GetWidget();
    // Without a widget this returns false, so the touch is refused. Otherwise the touched object
    // is the widget or lies inside it, and the touch is allowed.
    if (!widget || touched.GetTransform().IsChildOf(*widget))
        return widget;
    const auto getCanvas = [](const engine::SceneObject& object) {
        return object.GetComponentInParent<engine::Canvas>();
    };
    return getCanvas(touched) == getCanvas(widget->GetObject()) && // a touch on a list row hits the list, not the row
           RectTransformExtension::RectangleContainsScreenPoint(*widget, event.position, event.hit.camera.Get());
}

void TutorialGuide::Destroy() {
    // Only a guide that has installed the filter removes it, so destroying another one leaves the
    // filter in place.
    if (std::exchange(_locksOthers, false))
        PressListener::tutorialFilter = nullptr;
    DetachGuide();
    if (const std::shared_ptr<UIWrapEffect> effect = std::move(_guideEffect))
        effect->setDestroyImmediately();
}

void TutorialGuide::AttachGuide(const std::shared_ptr<const UIBase>& element) {
    _guideAttachTransform = nullptr;
    _guideAttachUI = element;
    UpdateGuide();
}

void TutorialGuide::AttachGuideByTransform(engine::RectTransform& widget) {
    _guideAttachUI.reset();
    _guideAttachTransform = widget;
    UpdateGuide();
}

void TutorialGuide::DetachGuide() {
    _guideAttachUI.reset();
    _guideAttachTransform = nullptr;
    UpdateGuide();
}

void TutorialGuide::UpdateGuide() {
    if (!_guideEffect)
        return;
    if (TutorialExit::IsAsking())
        return _guideEffect->setSuspendImmediately();
    const std::shared_ptr<const UIBase> element = _guideAttachUI.lock();
    // The element is held weakly, so a destroyed one fails this test, as does one that is
    // suspended or about to be destroyed.
    if (element && !element->getSuspendFlag() && element->getMode() != UIBase::RESERVED_DESTROY) {
        _guideEffect->setPosition(element->getX(), element->getY());
        _guideEffect->resume();
    } else if (_guideAttachTransform && _guideAttachTransform->GetObject().IsActive()) {
        const UICanvas& canvas = _guideEffect->getCanvasManager();
        // The transform has a world position, which is converted first to screen pixels and then
        // to the coordinates of the effect's canvas.
        const engine::Vector3 place = canvas.getWorldCamera().WorldToScreenPoint(_guideAttachTransform->GetPosition());
        _guideEffect->setPosition(canvas.getCoords().convertFromActualScreenX(place.x),
                                  canvas.getCoords().convertFromActualScreenY(place.y));
        _guideEffect->resume();
    } else {
        _guideEffect->setSuspendImmediately();
    }
}

} // namespace game
