#pragma once

#include "engine/graphics/Mesh.h"

#include <cstdint>
#include <memory>

namespace engine {

class Material;
class SkinnedMeshRenderer;

// A tube that stands upright on a chain of bones, with a morph "belly". `rings` x `sides` vertices.
MeshData MakeTube(std::int32_t rings, std::int32_t sides, std::int32_t bones, float height, float radius);

// A new figure made of that mesh, with its bones.
SkinnedMeshRenderer& AddFigure(const std::shared_ptr<const Mesh>& mesh, const std::shared_ptr<Material>& material,
                               float height);

// Bends the chain, each bone by as many degrees.
void BendFigure(SkinnedMeshRenderer& figure, float degrees);

} // namespace engine
