#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

#include <memory>

namespace game {

class Character;
class FieldResource;
class IEffect;

// The arrow that floats over the player and points to where to go.
class NavigateArrow {
public:
    void Init(const FieldResource& fieldResource) { _fieldResource = &fieldResource; } // has the arrow's effect
    void Destroy() { SetEnable(false); }
    void Update(); // once a frame while the player walks or acts

    void SetEnable(bool enable);
    void SetActive(bool active); // hides it for a while
    void SetCharacter(std::shared_ptr<Character> character) { _character = std::move(character); }
    void SetLookPosition(engine::Vector3 position) { _lookPosition = position; }

private:
    engine::Ref<IEffect> _effect; // while it is enabled
    std::shared_ptr<Character> _character;
    engine::Vector3 _lookPosition;
    const FieldResource* _fieldResource = nullptr;
};

} // namespace game
