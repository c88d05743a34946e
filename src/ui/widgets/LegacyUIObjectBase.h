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

// A widget that is put together from others, below one scene object. Whoever made it calls Destroy.
class LegacyUIObjectBase {
public:
    LegacyUIObjectBase(engine::RectTransform& parent, std::string_view name);
    virtual ~LegacyUIObjectBase() = default;

    virtual void Destroy(); // at once, with all that is below
    virtual void SetActive(bool active);
    bool IsActive() const; // whether it is active itself, also below an inactive parent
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
    LegacyUIObjectBase() = default; // the derived class calls Take
    void Take(engine::SceneObject& object);

    engine::Ref<engine::RectTransform> _rectTransform;
};

} // namespace game
