#pragma once

#include "core/util/RectTransformExtension.h"
#include "engine/scene/Object.h"

#include <string_view>

namespace engine {
class RectTransform;
class SceneObject;
class Transform;
} // namespace engine

namespace game {

// Base class of widgets that consist of other widgets, under a common scene object. The owner must call Destroy().
class LegacyUIObjectBase {
public:
    LegacyUIObjectBase(engine::RectTransform& parent, std::string_view name);
    virtual ~LegacyUIObjectBase() = default;

    virtual void Destroy(); // immediately destroys the widget and all its children
    virtual void SetActive(bool active);
    bool IsActive() const; // the widget's own state, even if its parent is inactive
    virtual void SetEnableControl(bool /*enabled*/) {}
    virtual void SetPosition(float x, float y);
    engine::Vector2 GetPosition() const;
    virtual void SetSize(float width, float height);
    engine::Vector2 GetSize() const;
    void SetScale(float x, float y);
    void SetAnchor(RectTransformAnchor anchor);
    void SetParent(engine::Transform& parent);
    engine::RectTransform& GetTransform() const;

    engine::Ref<engine::SceneObject> gameObject;

protected:
    LegacyUIObjectBase() = default; // the derived class must call Take
    void Take(engine::SceneObject& object);

    engine::Ref<engine::RectTransform> _rectTransform;
};

} // namespace game
