/*
 * Gives a canvas element its position, size, pointer area and focus by passing each call on to the
 * part that holds the value. Layout goes to the object's RectTransform, and pointer input to a box
 * collider that is looked up when first needed. Focus is kept by LegacyUIFocusManager, so the view
 * has no flag of its own for it.
 */
#include "ui/widgets/LegacyUIView.h"

#include "engine/canvas/RectTransform.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/LegacyUIFocusManager.h"

namespace game {

// The layout functions below use the result without a check, so they may only be called on an
// object with a RectTransform.
engine::RectTransform* LegacyUIView::GetRectTransform() const {
    return dynamic_cast<engine::RectTransform*>(&GetTransform());
}

void LegacyUIView::SetPosition(engine::Vector2 position) { GetRectTransform()->SetAnchoredPosition(position); }
engine::Vector2 LegacyUIView::GetPosition() const { return GetRectTransform()->GetAnchoredPosition(); }
void LegacyUIView::SetDepth(float z) {
    // The 3D setter replaces all three coordinates, so x and y are read first and passed back.
    const engine::Vector2 position = GetPosition();
    GetRectTransform()->SetAnchoredPosition3D({position.x, position.y, z});
}
float LegacyUIView::GetDepth() const { return GetRectTransform()->GetAnchoredPosition3D().z; }
void LegacyUIView::SetSize(engine::Vector2 size) { GetRectTransform()->SetSizeDelta(size); }
engine::Vector2 LegacyUIView::GetSize() const { return GetRectTransform()->GetSizeDelta(); }
void LegacyUIView::SetAnchor(RectTransformAnchor anchor) {
    RectTransformExtension::SetAnchor(*GetRectTransform(), anchor);
}

void LegacyUIView::SetUserInteractionEnabled(bool enabled) {
    if (engine::BoxCollider2D* collider = GetBoxCollider())
        collider->SetEnabled(enabled);
    // Stored even without a collider, so the getter returns the last requested state.
    _userInteractionEnabled = enabled;
}

// Remembers the collider once it is found. While there is none, each call searches again, so one
// that is added to the object later is still noticed.
engine::BoxCollider2D* LegacyUIView::GetBoxCollider() {
    if (!_collider)
        _collider = GetObject().GetComponent<engine::BoxCollider2D>();
    return _collider.Get();
}
engine::BoxCollider2D& LegacyUIView::AddBoxCollider() {
    // Replaces the remembered collider, so the size and offset functions act on the new one from
    // here on.
    _collider = GetObject().AddComponent<engine::BoxCollider2D>();
    return *_collider;
}

void LegacyUIView::SetColliderOffset(engine::Vector2 offset) {
    if (engine::BoxCollider2D* collider = GetBoxCollider())
        collider->offset = offset;
}
engine::Vector2 LegacyUIView::GetColliderOffset() {
    const engine::BoxCollider2D* collider = GetBoxCollider();
    return collider ? collider->offset : engine::Vector2();
}
void LegacyUIView::SetBoxColliderSize(engine::Vector2 size) {
    if (engine::BoxCollider2D* collider = GetBoxCollider())
        collider->size = size;
}
engine::Vector2 LegacyUIView::GetBoxColliderSize() {
    const engine::BoxCollider2D* collider = GetBoxCollider();
    return collider ? collider->size : engine::Vector2();
}

void LegacyUIView::RequestFocus() { LegacyUIFocusManager::MoveFocus(this); }
void LegacyUIView::LostFocus() { LegacyUIFocusManager::LostFocus(this); }
bool LegacyUIView::HasFocus() const { return LegacyUIFocusManager::GetFocus() == this; }
bool LegacyUIView::IsActive() const { return IsEnabled() && GetObject().IsActiveSelf(); }

// Points the clone at its own collider. Otherwise its setters would go on changing that of the
// original.
void LegacyUIView::OnCloned(const engine::CloneMap& copies) { _collider = copies(_collider); }

} // namespace game
