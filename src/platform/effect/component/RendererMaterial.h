#pragma once

#include "engine/graphics/Renderer.h"
#include "engine/scene/SceneObject.h"

#include <cstddef>
#include <cstdint>
#include <memory>

namespace game {

// Returns the material at this index, or null if the index is invalid. If `isOwn` is set, it is the renderer's own
// copy, else the shared material.
inline std::shared_ptr<engine::Material> FindRendererMaterial(engine::SceneObject& object, std::int32_t index,
                                                              bool isOwn = false) {
    auto* const renderer = object.GetComponent<engine::Renderer>();
    if (!renderer)
        return nullptr;
    const auto& materials = isOwn ? renderer->GetMaterials() : renderer->GetSharedMaterials();
    return index >= 0 && static_cast<std::size_t>(index) < materials.size() ? materials[index] : nullptr;
}

} // namespace game
