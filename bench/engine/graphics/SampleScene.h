#pragma once

#include "engine/graphics/Mesh.h"

#include <cstdint>
#include <memory>

namespace engine {

class Material;
class SkinnedMeshRenderer;

// Makes an upright tube skinned to a chain of bones, with a morph target "belly" and `rings` x `sides` vertices.
MeshData MakeTube(std::int32_t rings, std::int32_t sides, std::int32_t bones, float height, float radius);

// Adds a figure with this mesh and its own bones.
SkinnedMeshRenderer& AddFigure(const std::shared_ptr<const Mesh>& mesh, const std::shared_ptr<Material>& material,
                               float height);

// Bends the figure's chain of bones by this angle at each bone.
void BendFigure(SkinnedMeshRenderer& figure, float degrees);

} // namespace engine
