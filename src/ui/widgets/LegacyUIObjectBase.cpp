#include "ui/widgets/LegacyUIObjectBase.h"

#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"

namespace game {

LegacyUIObjectBase::LegacyUIObjectBase(engine::RectTransform& parent, std::string_view name) {
    engine::SceneObject& object = engine::SceneObject::Create(name, &parent);
    object.SetLayer(parent.GetObject().GetLayer());
    object.MakeTransform<engine::RectTransform>();
    Take(object);
}

void LegacyUIObjectBase::Take(engine::SceneObject& object) {
    gameObject = object;
    _rectTransform = static_cast<engine::RectTransform&>(object.GetTransform());
}

void LegacyUIObjectBase::Destroy() {
    if (gameObject)
        gameObject->DestroyImmediate();
}

void LegacyUIObjectBase::SetActive(bool active) { gameObject->SetActive(active); }
bool LegacyUIObjectBase::IsActive() const { return gameObject->IsActiveSelf(); }

void LegacyUIObjectBase::SetPosition(float x, float y) { _rectTransform->SetAnchoredPosition({x, y}); }
engine::Vector2 LegacyUIObjectBase::GetPosition() const { return _rectTransform->GetAnchoredPosition(); }
void LegacyUIObjectBase::SetSize(float width, float height) { _rectTransform->SetSizeDelta({width, height}); }
engine::Vector2 LegacyUIObjectBase::GetSize() const { return _rectTransform->GetSizeDelta(); }
void LegacyUIObjectBase::SetScale(float x, float y) { _rectTransform->SetLocalScale({x, y, 1}); }
void LegacyUIObjectBase::SetAnchor(RectTransformAnchor anchor) {
    RectTransformExtension::SetAnchor(*_rectTransform, anchor);
}
engine::RectTransform& LegacyUIObjectBase::GetTransform() const { return *_rectTransform; }
void LegacyUIObjectBase::SetParent(engine::Transform& parent) { _rectTransform->SetParent(&parent, false); }

} // namespace game
