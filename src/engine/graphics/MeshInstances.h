#pragma once

#include "engine/graphics/Renderer.h"

#include <memory>
#include <vector>

namespace engine {

class Mesh;

// Shows a mesh in many places at once without an object for each. The owner changes them as it likes.
class MeshInstances final : public Renderer {
public:
    MeshInstances(std::shared_ptr<const Mesh> shape, std::shared_ptr<Material> material);

    std::vector<Matrix4x4> places; // from the mesh into the space of this object

    Bounds GetBounds() const override;

private:
    void Collect(RenderItem item, RenderQueue& queue) override;

    std::shared_ptr<const Mesh> _mesh;   // null for none
    std::vector<Matrix4x4> _worldPlaces; // of this frame
};

} // namespace engine
