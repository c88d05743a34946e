/*
 * Creates a cell's object under the table's content and passes placement calls on to its
 * transform. SetPosition negates y and GetPosition does not undo this: after SetPosition(10, 40)
 * it returns (10, -40), which suits SetPosition2. After the default constructor, gameObject and
 * rectTransform must be set before these calls.
 */
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/scene/SceneObject.h"

namespace game {

LegacyUITableViewItemBase::LegacyUITableViewItemBase(engine::RectTransform& parent)
    : gameObject(engine::SceneObject::Create("Item", &parent)) {
    gameObject->SetLayer(parent.GetObject().GetLayer());
    // The transform must exist before SetAnchor uses it.
    rectTransform = gameObject->MakeTransform<engine::RectTransform>();
    SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Left);
}

void LegacyUITableViewItemBase::SetPosition(float x, float y) { rectTransform->SetAnchoredPosition({x, -y}); }
void LegacyUITableViewItemBase::SetPosition2(float x, float y) { rectTransform->SetAnchoredPosition({x, y}); }
void LegacyUITableViewItemBase::SetSize(float width, float height) { rectTransform->SetSizeDelta({width, height}); }
engine::Vector2 LegacyUITableViewItemBase::GetPosition() const { return rectTransform->GetAnchoredPosition(); }
engine::Vector2 LegacyUITableViewItemBase::GetSize() const { return rectTransform->GetSizeDelta(); }
void LegacyUITableViewItemBase::SetActive(bool active) { gameObject->SetActive(active); }
bool LegacyUITableViewItemBase::IsActive() const { return gameObject->IsActiveSelf(); }
void LegacyUITableViewItemBase::SetAnchor(RectTransformAnchor anchor) {
    RectTransformExtension::SetAnchor(*rectTransform, anchor);
}

// Tests the event's current position, but with the camera of the press.
bool LegacyUITableViewItemBase::Contains(const engine::PointerEvent& event) const {
    return rectTransform->ContainsScreenPoint(event.position, event.pressHit.camera.Get());
}

} // namespace game
