#pragma once

#include "engine/graphics/Renderer.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {

class Mesh;
class MorphedShape;

// How many bones may move a vertex. Automatic takes as many as the mesh has.
enum class SkinQuality { Automatic = 0, OneBone = 1, TwoBones = 2, FourBones = 4 };

// Shows a mesh that bones move and morphs reshape.
class SkinnedMeshRenderer final : public Renderer {
public:
    SkinnedMeshRenderer();
    SkinnedMeshRenderer(const SkinnedMeshRenderer& other);
    ~SkinnedMeshRenderer() override;

    const std::shared_ptr<const Mesh>& GetMesh() const { return _mesh; }
    void SetMesh(std::shared_ptr<const Mesh> mesh); // all morph weights become 0

    std::vector<Ref<Transform>> bones; // one for each bind pose of the mesh
    Ref<Transform> rootBone;
    SkinQuality quality = SkinQuality::Automatic;
    bool updateWhenOffscreen = false; // takes the bounds from the bones each frame, not from the mesh and the root bone

    // From 0 to 100; an index that the mesh doesn't have is ignored, and reads 0.
    void SetMorphWeight(std::int32_t index, float weight);
    float GetMorphWeight(std::int32_t index) const;

    Bounds GetBounds() const override;

    void OnCloned(const CloneMap& map) override;

private:
    void Collect(RenderItem item, RenderQueue& queue) override;
    void AddBones(RenderItem& item, RenderQueue& queue) const;

    std::shared_ptr<const Mesh> _mesh;
    std::vector<float> _weights;
    std::unique_ptr<MorphedShape> _morphed; // only while a weight isn't 0
    bool _morphsChanged = false;
    std::uint32_t _meshVersion = 0; // that the weights belong to
};

} // namespace engine
