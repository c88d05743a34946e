/*
 * Turns a mesh, its morph weights and its bones into render items, and estimates world-space
 * bounds for the deformed mesh. Setting a weight only marks the morphs as changed; Collect then
 * updates the morphed vertices once, appends one matrix per bind pose to the queue's shared bone
 * array and passes the item on to AddParts. Weights belong to one version of the mesh, so Collect
 * starts again from zero weights when that version changes.
 */
#include "engine/graphics/SkinnedMeshRenderer.h"

#include "engine/graphics/Mesh.h"
#include "engine/graphics/MorphedShape.h"
#include "engine/scene/Transform.h"

#include <algorithm>

namespace engine {

SkinnedMeshRenderer::SkinnedMeshRenderer() { posed = true; }
// The morphed shape isn't shared: the changed flag makes the copy's first Collect build its own
// from the copied weights. The bones still refer to the source's transforms until OnCloned maps
// them.
SkinnedMeshRenderer::SkinnedMeshRenderer(const SkinnedMeshRenderer& other)
    : Renderer(other),
      bones(other.bones),
      rootBone(other.rootBone),
      quality(other.quality),
      updateWhenOffscreen(other.updateWhenOffscreen),
      _mesh(other._mesh),
      _weights(other._weights),
      _morphsChanged(true),
      _meshVersion(other._meshVersion) {}
// Defined here because the unique_ptr needs the complete MorphedShape, which the header only
// declares.
SkinnedMeshRenderer::~SkinnedMeshRenderer() = default;

void SkinnedMeshRenderer::SetMesh(std::shared_ptr<const Mesh> mesh) {
    _mesh = std::move(mesh);
    _weights.assign(_mesh ? static_cast<std::size_t>(_mesh->GetMorphCount()) : 0, 0.f);
    _meshVersion = _mesh ? _mesh->_version : 0;
    _morphed.reset();
    // With all weights at 0 there is no shape to build.
    _morphsChanged = false;
}

void SkinnedMeshRenderer::SetMorphWeight(std::int32_t index, float weight) {
    if (index < 0 || static_cast<std::size_t>(index) >= _weights.size() || _weights[index] == weight)
        return;
    _weights[index] = weight;
    _morphsChanged = true;
}
float SkinnedMeshRenderer::GetMorphWeight(std::int32_t index) const {
    return index >= 0 && static_cast<std::size_t>(index) < _weights.size() ? _weights[index] : 0;
}

void SkinnedMeshRenderer::OnCloned(const CloneMap& map) {
    Renderer::OnCloned(map);
    // Without this, the clone would be deformed by the skeleton of the original.
    for (Ref<Transform>& bone : bones)
        bone = map(bone);
    rootBone = map(rootBone);
}

Bounds SkinnedMeshRenderer::GetBounds() const {
    if (!_mesh)
        return {GetTransform().GetPosition(), {}};
    // The two lists can differ in length, and only an index present in both has a bone and a bind
    // pose.
    const std::size_t count = std::min(bones.size(), _mesh->GetBindPoses().size());
    if (count == 0)
        return TransformBounds(GetTransform().GetLocalToWorld(), _mesh->GetBounds());
    if (!updateWhenOffscreen) {
        // Centre the bounds at the root bone, and extend them by the mesh's maximum distance from it, so that they
        // contain any pose.
        const Transform* root = rootBone.Get();
        std::size_t index = 0;
        while (root && index < count && bones[index].Get() != root)
            ++index;
        if (root && index < count) {
            // The bind pose moves the mesh bounds into the root's space. The reach is the centre's
            // distance plus the half diagonal: a centre of (0, 3, 4) and extents of (1, 2, 2) give
            // 5 + 3 = 8.
            const Bounds bounds = TransformBounds(_mesh->GetBindPoses()[index], _mesh->GetBounds());
            const float reach = Length(bounds.center) + Length(bounds.extents);
            return TransformBounds(root->GetLocalToWorld(), {{}, {reach, reach, reach}});
        }
    }
    // The inverted start lets the first box set both corners. If no bone contributes, min stays
    // above max and an empty box at this transform is returned.
    Vector3 min{1e30f, 1e30f, 1e30f}, max = -min;
    for (std::size_t i = 0; i < count; ++i) {
        const Bounds& local = _mesh->_boneBounds[i];
        if (local.extents.x < 0 || !bones[i])
            continue;
        const Bounds bounds = TransformBounds(bones[i]->GetLocalToWorld(), local);
        const Vector3 low = bounds.Min(), high = bounds.Max();
        min = {std::min(min.x, low.x), std::min(min.y, low.y), std::min(min.z, low.z)};
        max = {std::max(max.x, high.x), std::max(max.y, high.y), std::max(max.z, high.z)};
    }
    return min.x <= max.x ? Bounds::FromMinMax(min, max) : Bounds{GetTransform().GetPosition(), {}};
}

void SkinnedMeshRenderer::Collect(RenderItem item, RenderQueue& queue) {
    if (!_mesh)
        return;
    // Another version may have other morphs or vertices, so SetMesh drops the weights and the old
    // shape.
    if (_meshVersion != _mesh->_version)
        SetMesh(_mesh);
    if (_morphsChanged) {
        _morphsChanged = false;
        // The shape is created at the first weight that isn't 0. From then on it is kept and
        // updated, even when all weights return to 0.
        if (!_morphed && std::any_of(_weights.begin(), _weights.end(), [](float weight) { return weight != 0; }))
            _morphed = std::make_unique<MorphedShape>(*_mesh);
        if (_morphed)
            _morphed->Update(*_mesh, _weights);
    }
    if (_morphed)
        item.vertexArray = _morphed->GetVertexArray();
    item.localToWorld = &GetTransform().GetLocalToWorld();
    if (!_mesh->GetBindPoses().empty())
        AddBones(item, queue);
    AddParts(*_mesh, item, queue);
}

void SkinnedMeshRenderer::AddBones(RenderItem& item, RenderQueue& queue) const {
    // An index stays valid when the vector grows, unlike a pointer. For the same reason `result`
    // is taken only after the resize.
    item.firstBone = static_cast<std::int32_t>(queue.bones.size());
    item.bonesPerVertex = quality == SkinQuality::Automatic ? 4 : static_cast<std::int32_t>(quality);
    const std::vector<Matrix4x4>& poses = _mesh->GetBindPoses();
    queue.bones.resize(queue.bones.size() + poses.size());
    BoneMatrix* result = &queue.bones[item.firstBone];
    for (std::size_t i = 0; i < poses.size(); ++i, ++result) {
        const Transform* bone = i < bones.size() ? bones[i].Get() : nullptr;
        const auto& a = (bone ? *bone : GetTransform()).GetLocalToWorld().m;
        if (!bone) { // vertices of a destroyed bone stay in the bind pose
            for (int row = 0; row < 3; ++row)
                result->rows[row] = {a[0][row], a[1][row], a[2][row], a[3][row]};
            continue;
        }
        const auto& b = poses[i].m;
        // Matrices are indexed by column, then row. This is bone times bind pose without the last
        // row, which is taken as 0, 0, 0, 1. For unrotated matrices, a bone at x = 5 and a bind
        // pose offset of -2 give -2 + 5 = 3.
        for (int row = 0; row < 3; ++row) {
            const float x = a[0][row], y = a[1][row], z = a[2][row];
            result->rows[row] = {x * b[0][0] + y * b[0][1] + z * b[0][2], x * b[1][0] + y * b[1][1] + z * b[1][2],
                                 x * b[2][0] + y * b[2][1] + z * b[2][2],
                                 x * b[3][0] + y * b[3][1] + z * b[3][2] + a[3][row]};
        }
    }
}

} // namespace engine
