#pragma once

#include "engine/math/Vector.h"

#include <cstdint>

namespace game {

class Character;

// What the places and angles in scripts are relative to. If something doesn't exist at the moment, it is the middle of
// the world.
class CameraScriptUtil {
public:
    static constexpr std::int32_t CAMERA_WORLD = 1000;
    static constexpr std::int32_t CAMERA_PLAYER = 1001;
    static constexpr std::int32_t CAMERA_BATTLE_CENTER = 1100; // where the battle began
    static constexpr std::int32_t CAMERA_BATTLE_CPMID = 1101;  // between there and where the player was
    static constexpr std::int32_t CAMERA_BATTLE_PIVOT = 1102;  // in the middle of everybody
    static constexpr std::int32_t CAMERA_BATTLE_PLAYER = 1103;
    static constexpr std::int32_t CAMERA_BATTLE_TARGET = 1104; // the target of that character
    static constexpr std::int32_t CAMERA_BATTLE_AXIS = 1200;   // an angle: from where the battle began to the player

    enum class PositionType { World = 0, Center = 1, CPMid = 2, Inherit = 3 };

    static engine::Vector3 GetWorldPosition(std::int32_t mode);
    static engine::Vector2 GetWorldAngle(std::int32_t mode); // pitch and yaw, in degrees
    static engine::Vector3 CalcWorldPosition(PositionType type, engine::Vector3 offset);
    static engine::Vector3 CalcWorldPosition(const Character& character, engine::Vector3 offset); // as it is turned
};

} // namespace game
