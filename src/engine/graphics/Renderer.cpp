/*
 * Implements what renderers have in common: switching between shared materials and private copies,
 * registering with SceneRenderers, and splitting a mesh into draw calls. `_materials` is always
 * the list in use. `_sharedMaterials` is only filled while copies are in use, so it also serves as
 * the flag for that.
 */
#include "engine/graphics/Renderer.h"

#include "engine/graphics/Mesh.h"
#include "engine/graphics/SceneRenderers.h"
#include "engine/scene/Transform.h"

#include <algorithm>

namespace engine {
namespace {

// Whether the object is mirrored by a negative scale.
bool IsMirrored(const RenderItem& item, const RenderQueue& queue) {
    // The triple product of the axes is negative if they are mirrored: a scale of (-1, 1, 1) gives
    // -1. Bones pass rows instead of columns, which doesn't change the result.
    const auto turns = [](auto x, auto y, auto z) {
        return Dot(Cross({x.x, x.y, x.z}, {y.x, y.y, y.z}), {z.x, z.y, z.z}) < 0;
    };
    if (item.firstBone >= 0) { // skinned meshes are only transformed by bones, which are all mirrored or none
        const auto& rows = queue.bones[static_cast<std::size_t>(item.firstBone)].rows;
        return turns(rows[0], rows[1], rows[2]);
    }
    const auto& m = item.localToWorld->m;
    return turns(Vector3{m[0][0], m[0][1], m[0][2]}, Vector3{m[1][0], m[1][1], m[1][2]},
                 Vector3{m[2][0], m[2][1], m[2][2]});
}

} // namespace

void Renderer::SetSharedMaterials(std::vector<std::shared_ptr<Material>> materials) {
    _materials = std::move(materials);
    // Otherwise, ReleaseMaterials would bring back the previous list.
    _sharedMaterials.clear();
}

const std::vector<std::shared_ptr<Material>>& Renderer::GetMaterials() {
    if (_sharedMaterials.empty()) {
        _sharedMaterials = _materials;
        for (std::shared_ptr<Material>& material : _materials)
            if (material)
                material = std::make_shared<Material>(*material);
    }
    return _materials;
}

void Renderer::ReleaseMaterials() {
    if (!_sharedMaterials.empty())
        _materials = std::exchange(_sharedMaterials, {});
}

void Renderer::OnEnable() { SceneRenderers::Add(*this); }
void Renderer::OnDisable() { SceneRenderers::Remove(*this); }
void Renderer::OnCloned(const CloneMap& map) {
    probeAnchor = map(probeAnchor);
    _visible = false;
    ReleaseMaterials(); // the copied materials belong to the original renderer
}

void Renderer::AddParts(const Mesh& mesh, RenderItem item, RenderQueue& queue) const {
    constexpr float unseen = 0.6f; // maximum error of a level of detail, in pixels
    // A caller that has set its own vertex array keeps it, along with its `shape`.
    if (!item.vertexArray) {
        item.vertexArray = mesh._vertexArray;
        item.shape = mesh._version;
    }
    item.mirrored = IsMirrored(item, queue);
    if (!mesh._pieceBounds.empty())
        item.pieceBounds = mesh._pieceBounds.data();
    const auto& m = item.localToWorld->m;
    // Converts the error from pixels to the mesh's units, taking the length of the Y axis as the
    // scale. With a pixel size of 0.01 and a scale of 2, it is 0.6 * 0.01 / 2 = 0.003.
    const float mostError = unseen * item.pixel / Length(Vector3{m[1][0], m[1][1], m[1][2]});
    for (std::size_t i = 0; i < mesh.GetSubMeshes().size(); ++i) {
        const SubMesh& part = mesh.GetSubMeshes()[i];
        item.firstIndex = part.firstIndex;
        item.indexCount = part.indexCount;
        // The last level with a small enough error wins, so the order of the list matters. If
        // there is none, the full submesh is drawn.
        for (const CoarserPart& coarser : part.coarser)
            if (coarser.error < mostError) {
                item.firstIndex = coarser.firstIndex;
                item.indexCount = coarser.indexCount;
            }
        item.lines = part.topology == MeshTopology::Lines;
        // Surplus submeshes use the last material: with two materials, three submeshes get 0, 1
        // and 1.
        item.material = _materials.empty() ? nullptr : _materials[std::min(i, _materials.size() - 1)].get();
        // Skinned meshes can't be merged, because JoinInstances replaces `firstBone` with the
        // index of the instance transforms.
        if (instanced && item.firstBone < 0)
            queue.AddInstance(item);
        else
            queue.Add(item);
    }
}

} // namespace engine
