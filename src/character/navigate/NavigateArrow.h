#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

#include <memory>

namespace game {

class Character;
class FieldResource;
class IEffect;

// The arrow above the player's character that points to the next destination.
class NavigateArrow {
public:
    void Init(const FieldResource& fieldResource) { _fieldResource = &fieldResource; } // contains the arrow's effect
    void Destroy() { SetEnable(false); }
    void Update(); // call this once a frame while the player's character moves or acts

    void SetEnable(bool enable);
    void SetActive(bool active); // hides or shows an enabled arrow, for screenshots
    void SetCharacter(std::shared_ptr<Character> character) { _character = std::move(character); }
    void SetLookPosition(engine::Vector3 position) { _lookPosition = position; }

private:
    engine::Ref<IEffect> _effect; // set while the arrow is enabled
    std::shared_ptr<Character> _character;
    engine::Vector3 _lookPosition;
    const FieldResource* _fieldResource = nullptr;
};

} // namespace game
