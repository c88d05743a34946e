#pragma once

#include "engine/math/Vector.h"

#include <memory>

namespace game {

class Character;

// Smoothly turns a character's head towards a target, and back to rest if there is none or if it is too far behind. The
// character owns this object.
class CharacterModuleLookAtIK {
public:
    static constexpr float DeadZoneAngle = 60; // largest angle between straight ahead and the target, in degrees

    CharacterModuleLookAtIK(const Character& owner, bool enable) : Enable(enable), _character(owner) {}

    void SetLookAtCharacter(const std::shared_ptr<Character>& character) { _lookAt = character; } // null to look ahead
    void InitLookAtLocator() { _locator = GetBasisPosition(); } // call this for a new model
    void Update(float deltaTime);

    bool Enable; // whether the head may follow a target

private:
    engine::Vector3 GetBasisPosition() const; // point that the head looks at when at rest
    bool FindInterest(engine::Vector3& point) const;
    bool IsAhead(engine::Vector3 point) const;

    const Character& _character;
    std::weak_ptr<Character> _lookAt;
    engine::Vector3 _locator; // point that the head looks at
};

} // namespace game
