#pragma once

#include "engine/graphics/Renderer.h"

#include <memory>
#include <vector>

namespace engine {

class Mesh;

// Renders a mesh at many positions with instancing, without an object for each. The owner may change `places` at any
// time.
class MeshInstances final : public Renderer {
public:
    MeshInstances(std::shared_ptr<const Mesh> shape, std::shared_ptr<Material> material);

    std::vector<Matrix4x4> places; // from mesh space to the space of this object

    Bounds GetBounds() const override;

private:
    void Collect(RenderItem item, RenderQueue& queue) override;

    std::shared_ptr<const Mesh> _mesh;   // may be null
    std::vector<Matrix4x4> _worldPlaces; // from mesh space to world space, in this frame
};

} // namespace engine
