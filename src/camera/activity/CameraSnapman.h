#pragma once

#include "engine/math/Vector.h"

#include <memory>

namespace game {

class Character;
class CharacterManager;

// The photographer: an invisible character with which the player walks about, while the player's own one stays where it
// is.
class CameraSnapman {
public:
    void Create(CharacterManager& characterManager, const Character& character); // where that one stands
    void Destroy(CharacterManager& characterManager);

    void Move(engine::Vector3 delta);
    void Reset();             // back to where it came from
    bool needRespawn() const; // it fell out of the map

    const std::shared_ptr<Character>& GetCharacter() const { return _character; }
    engine::Vector3 GetHeadOffset() const { return {0, _headOffset, 0}; } // as high as the head of the player's own

private:
    std::shared_ptr<Character> _character;
    engine::Vector3 _defaultPosition;
    float _defaultEulerAngle = 0;
    float _headOffset = 0;
};

} // namespace game
