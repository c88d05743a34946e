/*
 * Looks up shaders in the resource requested by LoadRequest, then among the engine's own. Until
 * that resource is ready, Find asks only the engine, so a name that gives null at first can give a
 * shader later.
 */
#include "platform/material/ShaderManager.h"

#include "core/asset/IResource.h"
#include "core/resource/ResourceManager.h"
#include "engine/graphics/Shader.h"

namespace game {

std::shared_ptr<IResource> ShaderManager::_resource;

void ShaderManager::LoadRequest(std::string_view filename) { _resource = ResourceManager::LoadShader(filename); }

bool ShaderManager::IsReady() { return _resource && _resource->IsReady(); }

std::shared_ptr<const engine::Shader> ShaderManager::Find(std::string_view name) {
    if (IsReady())
        for (const std::shared_ptr<engine::Asset>& asset : _resource->GetAllAsset())
            if (asset->name == name)
                return std::dynamic_pointer_cast<const engine::Shader>(asset);
    return engine::Shader::Find(name);
}

void ShaderManager::Terminate() {
    if (_resource)
        ResourceManager::UnloadImmidiate(_resource);
    _resource.reset();
}

} // namespace game
