#pragma once

#include "engine/math/Vector.h"

#include <memory>

namespace game {

class Character;

// Turns a character's head to whom it is interested in: smoothly, and back to rest when there is nobody, or somebody
// too far behind. The character owns it.
class CharacterModuleLookAtIK {
public:
    static constexpr float DeadZoneAngle = 60; // to either side, in degrees

    CharacterModuleLookAtIK(const Character& owner, bool enable) : Enable(enable), _character(owner) {}

    void SetLookAtCharacter(const std::shared_ptr<Character>& character) { _lookAt = character; } // null for nobody
    void InitLookAtLocator() { _locator = GetBasisPosition(); }                                   // for a new model
    void Update(float deltaTime);

    bool Enable; // it may follow somebody

private:
    engine::Vector3 GetBasisPosition() const; // where the head looks at rest
    bool FindInterest(engine::Vector3& point) const;
    bool IsAhead(engine::Vector3 point) const;

    const Character& _character;
    std::weak_ptr<Character> _lookAt;
    engine::Vector3 _locator; // where it looks
};

} // namespace game
