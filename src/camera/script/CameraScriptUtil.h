#pragma once

#include "engine/math/Vector.h"

#include <cstdint>

namespace game {

class Character;

// Reference points for positions and angles in scripts. If the referenced object doesn't exist, the world's origin is
// used.
class CameraScriptUtil {
public:
    static constexpr std::int32_t CAMERA_WORLD = 1000;
    static constexpr std::int32_t CAMERA_PLAYER = 1001;
    static constexpr std::int32_t CAMERA_BATTLE_CENTER = 1100; // the battle's starting point
    // The midpoint of the starting point and the player's position before the battle.
    static constexpr std::int32_t CAMERA_BATTLE_CPMID = 1101;
    static constexpr std::int32_t CAMERA_BATTLE_PIVOT = 1102; // centre of all battlers
    static constexpr std::int32_t CAMERA_BATTLE_PLAYER = 1103;
    static constexpr std::int32_t CAMERA_BATTLE_TARGET = 1104; // the target of the player's character
    static constexpr std::int32_t CAMERA_BATTLE_AXIS = 1200;   // angle: from the battle's starting point to the player

    enum class PositionType { World = 0, Center = 1, CPMid = 2, Inherit = 3 };

    static engine::Vector3 GetWorldPosition(std::int32_t mode);
    static engine::Vector2 GetWorldAngle(std::int32_t mode); // pitch and yaw, in degrees
    static engine::Vector3 CalcWorldPosition(PositionType type, engine::Vector3 offset);
    // `offset` is in the character's local space.
    static engine::Vector3 CalcWorldPosition(const Character& character, engine::Vector3 offset);
};

} // namespace game
