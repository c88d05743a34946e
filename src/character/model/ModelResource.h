#pragma once

#include "core/asset/IResource.h"
#include "engine/scene/SceneObject.h"

#include <memory>

namespace game {

// The loaded files of a model, or of a part of one. Any of them may be missing. The owner of this struct holds a
// reference to each file: first the loader, later the model.
struct ModelResource {
    std::shared_ptr<engine::Asset> GetMesh() const { return GetAsset(mesh); }
    std::shared_ptr<engine::Asset> GetTexture() const { return GetAsset(texture); }
    std::shared_ptr<engine::Asset> GetUtilityTexture() const { return GetAsset(utilityTexture); }
    std::shared_ptr<engine::Asset> GetEmissiveTexture() const { return GetAsset(emissiveTexture); }

    std::shared_ptr<IResource> mesh, texture, utilityTexture, emissiveTexture;
    std::shared_ptr<IResource> motion;
    engine::Ref<engine::SceneObject> go; // for body parts: the object with the renderer

private:
    static std::shared_ptr<engine::Asset> GetAsset(const std::shared_ptr<IResource>& resource) {
        return resource ? resource->GetResource() : nullptr;
    }
};

} // namespace game
