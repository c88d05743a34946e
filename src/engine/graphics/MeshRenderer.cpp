/*
 * Draws a single mesh by passing its parts to the queue with the object's own matrix; without a
 * mesh, nothing is drawn and the bounds shrink to a point at the object.
 */
#include "engine/graphics/MeshRenderer.h"

#include "engine/graphics/Mesh.h"
#include "engine/scene/Transform.h"

namespace engine {

MeshRenderer::MeshRenderer(std::shared_ptr<const Mesh> shape, std::shared_ptr<Material> material)
    : mesh(std::move(shape)) {
    SetSharedMaterials({std::move(material)});
}

Bounds MeshRenderer::GetBounds() const {
    return mesh ? TransformBounds(GetTransform().GetLocalToWorld(), mesh->GetBounds())
                : Bounds{GetTransform().GetPosition(), {}};
}

void MeshRenderer::Collect(RenderItem item, RenderQueue& queue) {
    if (!mesh)
        return;
    item.localToWorld = &GetTransform().GetLocalToWorld();
    AddParts(*mesh, item, queue);
}

} // namespace engine
