#pragma once

#include "engine/graphics/Renderer.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {

class Mesh;
class MorphedShape;

// Maximum number of bones per vertex. Automatic uses all.
enum class SkinQuality { Automatic = 0, OneBone = 1, TwoBones = 2, FourBones = 4 };

// Renders a mesh with skeletal animation and morph targets.
class SkinnedMeshRenderer final : public Renderer {
public:
    SkinnedMeshRenderer();
    SkinnedMeshRenderer(const SkinnedMeshRenderer& other);
    ~SkinnedMeshRenderer() override;

    const std::shared_ptr<const Mesh>& GetMesh() const { return _mesh; }
    void SetMesh(std::shared_ptr<const Mesh> mesh); // resets all morph weights to 0

    std::vector<Ref<Transform>> bones; // one per bind pose of the mesh
    Ref<Transform> rootBone;
    SkinQuality quality = SkinQuality::Automatic;
    // Whether the bounds are recalculated from all bones each frame, not from the mesh and the root bone.
    bool updateWhenOffscreen = false;

    // Weights are from 0 to 100. An invalid index is ignored, and has the weight 0.
    void SetMorphWeight(std::int32_t index, float weight);
    float GetMorphWeight(std::int32_t index) const;

    Bounds GetBounds() const override;

    void OnCloned(const CloneMap& map) override;

private:
    void Collect(RenderItem item, RenderQueue& queue) override;
    void AddBones(RenderItem& item, RenderQueue& queue) const;

    std::shared_ptr<const Mesh> _mesh;
    std::vector<float> _weights;
    std::unique_ptr<MorphedShape> _morphed; // null while all weights are 0
    bool _morphsChanged = false;
    std::uint32_t _meshVersion = 0; // mesh version that the weights belong to
};

} // namespace engine
