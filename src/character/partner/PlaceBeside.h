#pragma once

#include "engine/math/Matrix.h"

namespace game {

class Character;
class CharacterManager;

// Where the partner can stand beside the player and is in nobody's way: clear of everybody, not between the player and
// whom the player has come to see, and in the field camera's picture, where nobody covers another. Make one when it is
// needed.
class PlaceBeside {
public:
    // The goal is that of the player's way; the player's own place for none.
    PlaceBeside(const CharacterManager& characters, const Character& partner, const Character& player,
                engine::Vector3 goal);

    bool IsFree(engine::Vector3 place) const { return GetFault(place) <= 0; }
    // The one nearest to the wanted place, or else the least bad one. No wall stands between it and `from`.
    engine::Vector3 Find(engine::Vector3 wanted, engine::Vector3 from) const;

private:
    float GetFault(engine::Vector3 place) const;    // 0 for none
    float GetEdgeFault(engine::Vector3 seen) const; // of the picture, by the place as the camera sees it

    const CharacterManager& _characters;
    const Character& _partner;
    const engine::Vector3 _player, _goal;
    const engine::Vector3 _camera; // where it will be once it has come after the player
    const engine::Quaternion _toPicture;
    const float _halfWidth; // of the picture, a unit before the camera
};

} // namespace game
