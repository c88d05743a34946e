#pragma once

#include "engine/graphics/Renderer.h"

#include <memory>

namespace engine {

class Mesh;

// Renders a mesh at its object's position.
class MeshRenderer final : public Renderer {
public:
    MeshRenderer() = default;
    MeshRenderer(std::shared_ptr<const Mesh> shape, std::shared_ptr<Material> material);

    std::shared_ptr<const Mesh> mesh;

    Bounds GetBounds() const override;

private:
    void Collect(RenderItem item, RenderQueue& queue) override;
};

} // namespace engine
