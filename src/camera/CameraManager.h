#pragma once

#include <cstdint>
#include <string_view>

namespace engine {
class Camera;
class SceneObject;
} // namespace engine

namespace game {

// The cameras and the way in which the main one moves.
class CameraManager {
public:
    static engine::Camera& CreateCamera(engine::SceneObject& object);
    // On a new object that stays across scene loads; it sees nothing until its culling mask is set.
    static engine::Camera& CreateCamera(std::string_view name, std::string_view tag, float depth);

    static void Initialize(engine::Camera& main, engine::Camera& sub, engine::Camera& stereo, engine::Camera& ui);
    static void Terminate() {}
    static void Update() {}

    // Layers that the game's cameras see from now on, or no longer.
    static void SetCullingMask(std::int32_t mask);
    static void ClearCullingMask(std::int32_t mask);
};

} // namespace game
