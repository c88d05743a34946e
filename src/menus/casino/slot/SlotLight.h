#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

namespace engine {
class Transform;
}

namespace game {

// Lights a part of the machine, including its children, in one colour.
class SlotLight {
public:
    SlotLight() = default;
    explicit SlotLight(engine::Transform& part, engine::Color color = engine::Color::White());

    engine::Transform* GetPart() const; // null if the part doesn't exist
    void SetActive(bool isActive) const;
    void SetColor(engine::Color color);
    engine::Color GetColor() const { return _color; }

private:
    engine::Ref<engine::Transform> _part;
    engine::Color _color;
};

} // namespace game
