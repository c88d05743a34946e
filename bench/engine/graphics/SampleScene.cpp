/*
 * Makes the figures of the render benchmarks: a closed tube with bone weights and a morph target,
 * a renderer with a matching chain of bones, and a way to bend it. MakeTube stores a bind pose for
 * each bone, and AddFigure reads their number from the mesh to create as many objects. BendFigure
 * then turns the bones that AddFigure has stored.
 */
#include "SampleScene.h"

#include "engine/graphics/SkinnedMeshRenderer.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {

// Rings, sides and bones must each be at least 2, since their number less one is a divisor.
MeshData MakeTube(std::int32_t rings, std::int32_t sides, std::int32_t bones, float height, float radius) {
    MeshData data;
    MorphTargetData belly{"belly", {}};
    for (std::int32_t ring = 0; ring < rings; ++ring) {
        const float part = static_cast<float>(ring) / static_cast<float>(rings - 1);
        const float place = part * static_cast<float>(bones - 1);
        // A vertex hangs between this bone and the next, so the index stops at the last but one.
        // With 12 bones the top ring has place 11, which gives bone 10 and full weight on bone 11.
        const auto bone = static_cast<std::uint16_t>(std::min(static_cast<std::int32_t>(place), bones - 2));
        const float next = place - static_cast<float>(bone);
        // The eighth power keeps the tube almost at full width along its length and closes it at
        // both ends. The maximum guards the root against a negative rounding error.
        const float width = radius * std::sqrt(std::max(1 - std::pow(part * 2 - 1, 8.f), 0.f));
        for (std::int32_t side = 0; side < sides; ++side) {
            const float angle =
                2 * std::numbers::pi_v<float> * static_cast<float>(side) / static_cast<float>(sides - 1);
            const Vector3 out{std::sin(angle), 0, -std::cos(angle)};
            const auto vertex = static_cast<std::uint32_t>(data.positions.size());
            data.positions.push_back(out * width + Vector3{0, part * height, 0});
            data.uvs.push_back({static_cast<float>(side) / static_cast<float>(sides - 1), part});
            data.boneWeights.push_back({{bone, static_cast<std::uint16_t>(bone + 1), 0, 0}, {1 - next, next, 0, 0}});
            // The bulge peaks at 35 percent of the height. Below 0.01, roughly beyond 31 percent
            // of the height to either side, no delta is stored.
            const float bulge = std::exp(-std::pow((part - 0.35f) * 7, 2.f));
            if (bulge > 0.01f)
                belly.deltas.push_back({vertex, out * (bulge * radius), {}});
        }
    }
    for (std::int32_t ring = 0; ring + 1 < rings; ++ring)
        for (std::int32_t side = 0; side + 1 < sides; ++side) {
            const auto a = static_cast<std::uint32_t>(ring * sides + side), b = a + static_cast<std::uint32_t>(sides);
            data.indices.insert(data.indices.end(), {a, b, b + 1, a, b + 1, a + 1});
        }
    // Each bind pose undoes the rest position of its bone, so the spacing must equal that in
    // AddFigure.
    for (std::int32_t bone = 0; bone < bones; ++bone)
        data.bindPoses.push_back(Matrix4x4::TRS(
            {0, -height * static_cast<float>(bone) / static_cast<float>(bones - 1), 0}, {}, Vector3::One()));
    data.morphs = {std::move(belly)};
    data.ComputeNormals();
    return data;
}

// The height must be the one given to MakeTube, or the tube is distorted at rest. The mesh needs
// at least one bind pose, because the first bone becomes the root.
SkinnedMeshRenderer& AddFigure(const std::shared_ptr<const Mesh>& mesh, const std::shared_ptr<Material>& material,
                               float height) {
    SceneObject& object = SceneObject::Create("Figure");
    auto& figure = object.AddComponent<SkinnedMeshRenderer>();
    figure.SetMesh(mesh);
    figure.SetSharedMaterials({material});
    Transform* parent = &object.GetTransform();
    const std::size_t count = mesh->GetBindPoses().size();
    for (std::size_t i = 0; i < count; ++i) {
        Transform& bone = SceneObject::Create("Bone", parent).GetTransform();
        bone.SetLocalPosition({0, i == 0 ? 0 : height / static_cast<float>(count - 1), 0});
        figure.bones.push_back(bone);
        // Each bone is the parent of the next, so the equal local offsets add up to the full
        // height.
        parent = &bone;
    }
    figure.rootBone = figure.bones[0];
    return figure;
}

void BendFigure(SkinnedMeshRenderer& figure, float degrees) {
    const Quaternion bend = Quaternion::Euler({0, 0, degrees});
    // The root keeps its rotation. Bends add up along the chain: 7 degrees on 12 bones turn the
    // last one by 77.
    for (std::size_t i = 1; i < figure.bones.size(); ++i)
        figure.bones[i]->SetLocalRotation(bend);
}

} // namespace engine
