/*
 * Draws one mesh once per matrix in `places`, each relative to this object. Collect() turns them
 * into world matrices and adds the mesh's parts for each, while GetBounds() merges the bounds of
 * all places. Both read `places` afresh, so changes count from the next call.
 */
#include "engine/graphics/MeshInstances.h"

#include "engine/graphics/Mesh.h"
#include "engine/scene/Transform.h"

#include <algorithm>

namespace engine {

MeshInstances::MeshInstances(std::shared_ptr<const Mesh> shape, std::shared_ptr<Material> material)
    : _mesh(std::move(shape)) {
    SetSharedMaterials({std::move(material)});
    instanced = true;
}

Bounds MeshInstances::GetBounds() const {
    if (!_mesh || places.empty())
        return {GetTransform().GetPosition(), {}};
    // Starts with a real place, since zero bounds would pull the origin into the result.
    Bounds all = TransformBounds(places[0], _mesh->GetBounds());
    for (const Matrix4x4& place : places) {
        const Bounds one = TransformBounds(place, _mesh->GetBounds());
        const Vector3 a = all.Min(), b = one.Min(), c = all.Max(), d = one.Max();
        all = Bounds::FromMinMax({std::min(a.x, b.x), std::min(a.y, b.y), std::min(a.z, b.z)},
                                 {std::max(c.x, d.x), std::max(c.y, d.y), std::max(c.z, d.z)});
    }
    return TransformBounds(GetTransform().GetLocalToWorld(), all);
}

void MeshInstances::Collect(RenderItem item, RenderQueue& queue) {
    if (!_mesh)
        return;
    _worldPlaces.clear();
    // Filled completely before any pointer is taken, because push_back may move the elements.
    for (const Matrix4x4& place : places)
        _worldPlaces.push_back(GetTransform().GetLocalToWorld() * place);
    // The queue keeps a pointer to each matrix, so the list must not change until the camera has rendered.
    for (const Matrix4x4& place : _worldPlaces) {
        item.localToWorld = &place;
        AddParts(*_mesh, item, queue);
    }
}

} // namespace engine
