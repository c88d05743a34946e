#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"
#include "ui/panel/parts/PolledTouch.h"

namespace engine {
class BoxCollider2D;
}

namespace game {

// The touch area of a button created in code, on an object with a box collider.
class LegacyUICollider final : public CanvasPartsButtonDraggableComponent, public PolledTouch {
public:
    LegacyUICollider() { listener = this; }
    LegacyUICollider(const LegacyUICollider& other) : CanvasPartsButtonDraggableComponent(other), PolledTouch() {
        listener = this;
    }

    void SetSize(float width, float height);
    void setBoxCollierOffSet(engine::Vector2 offset);
    void SetColliderEnabled(bool enabled);
    void setEnablePush(bool enable); // whether the area receives touches

    void OnUpdate() override { updateTouch(); }
    void OnDisable() override { clearPushedStatus(); } // a disabled area doesn't receive the release event

private:
    engine::BoxCollider2D& GetBoxCollider();

    engine::Ref<engine::BoxCollider2D> boxCollider;
};

} // namespace game
