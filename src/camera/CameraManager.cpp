#include "camera/CameraManager.h"

#include "engine/graphics/Camera.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace game {
namespace {

std::vector<engine::Ref<engine::Camera>> gameCameras; // the main one and the second

} // namespace

engine::Camera& CameraManager::CreateCamera(engine::SceneObject& object) {
    return object.AddComponent<engine::Camera>();
}

engine::Camera& CameraManager::CreateCamera(std::string_view name, std::string_view tag, float depth) {
    engine::SceneObject& object = engine::SceneObject::Create(name);
    object.tag = tag;
    object.KeepAcrossScenes();
    engine::Camera& camera = CreateCamera(object);
    camera.background = engine::Color::Clear();
    camera.fieldOfView = 40;
    camera.nearPlane = 0.3f;
    camera.farPlane = 3800;
    camera.clear = engine::CameraClear::Color;
    camera.cullingMask = 0;
    camera.depth = depth;
    return camera;
}

void CameraManager::Initialize(engine::Camera& main, engine::Camera& sub, engine::Camera&, engine::Camera&) {
    main.fieldOfView = 40;
    sub.fieldOfView = 40;
    gameCameras = {&main, &sub};
}

void CameraManager::SetCullingMask(std::int32_t mask) {
    for (const engine::Ref<engine::Camera>& camera : gameCameras)
        if (camera)
            camera->cullingMask |= static_cast<std::uint32_t>(mask);
}
void CameraManager::ClearCullingMask(std::int32_t mask) {
    for (const engine::Ref<engine::Camera>& camera : gameCameras)
        if (camera)
            camera->cullingMask &= ~static_cast<std::uint32_t>(mask);
}

} // namespace game
