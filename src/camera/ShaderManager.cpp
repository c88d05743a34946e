/*
 * Holds one shader resource in a static field: LoadRequest fills it, IsReady polls it and
 * Terminate unloads it. IsReady is false while no resource is held.
 */
#include "camera/ShaderManager.h"

#include "core/asset/IResource.h"
#include "core/resource/ResourceManager.h"

namespace game {

std::shared_ptr<IResource> ShaderManager::_resource;

void ShaderManager::LoadRequest(std::string_view filename) { _resource = ResourceManager::LoadShader(filename); }

bool ShaderManager::IsReady() { return _resource && _resource->IsReady(); }

void ShaderManager::Terminate() {
    if (_resource)
        ResourceManager::UnloadImmidiate(_resource);
    _resource.reset();
}

} // namespace game
