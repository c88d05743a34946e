#pragma once

#include "engine/math/Vector.h"

#include <memory>

namespace game {

class Character;
class CharacterManager;

// The photographer: an invisible character that the player moves in photo mode, while the player's own character stays
// in place.
class CameraSnapman {
public:
    void Create(CharacterManager& characterManager, const Character& character); // at that character's position
    void Destroy(CharacterManager& characterManager);

    void Move(engine::Vector3 delta);
    void Reset();             // moves the photographer back to the starting position
    bool needRespawn() const; // whether the photographer has fallen out of the map

    const std::shared_ptr<Character>& GetCharacter() const { return _character; }
    engine::Vector3 GetHeadOffset() const { return {0, _headOffset, 0}; } // head height of the player's own character

private:
    std::shared_ptr<Character> _character;
    engine::Vector3 _defaultPosition;
    float _defaultEulerAngle = 0;
    float _headOffset = 0;
};

} // namespace game
