#pragma once

#include "engine/math/Matrix.h"

namespace game {

class Character;
class CharacterManager;

// Where somebody can stand beside another and is in nobody's way: clear of everybody, and in the field camera's
// picture, where nobody covers another. That is the partner beside the player, or the player beside whom they have come
// to see. Make one when it is needed.
class PlaceBeside {
public:
    // Nor does it stand between the other and the goal of their way; the other's own place for none.
    PlaceBeside(const CharacterManager& characters, const Character& character, const Character& other,
                engine::Vector3 goal);

    bool IsFree(engine::Vector3 place) const { return GetFault(place) <= 0; }
    // The one nearest to the wanted place, or else the least bad one. No wall stands between it and `from`, and nobody
    // if possible.
    engine::Vector3 Find(engine::Vector3 wanted, engine::Vector3 from) const;

private:
    float GetFault(engine::Vector3 place) const;                          // 0 for none
    float GetEdgeFault(engine::Vector3 seen) const;                       // of the picture, by the place as seen there
    float GetWayFault(engine::Vector3 from, engine::Vector3 place) const; // of who stands in the way

    const CharacterManager& _characters;
    const Character& _character;
    const bool _isPlayer; // after whom the camera comes
    const engine::Vector3 _other, _goal;
    const engine::Vector3 _camera; // where it will be once it has come to where the player is
    const engine::Quaternion _toPicture;
    const float _halfWidth; // of the picture, a unit before the camera
};

} // namespace game
