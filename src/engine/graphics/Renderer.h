#pragma once

#include "engine/graphics/Light.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/RenderQueue.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {

class Mesh;
class Transform;

enum class LightProbeUse { Off = 0, Blend = 1 };
enum class ReflectionProbeUse { Off = 0, Simple = 3 };

// Base class of components that render something in the scene, with one material per submesh.
class Renderer : public Component {
public:
    // The original materials, which other renderers may share.
    const std::vector<std::shared_ptr<Material>>& GetSharedMaterials() const { return _materials; }
    void SetSharedMaterials(std::vector<std::shared_ptr<Material>> materials);
    // Returns copies for this renderer, which replace the shared materials on the first call.
    const std::vector<std::shared_ptr<Material>>& GetMaterials();
    void ReleaseMaterials(); // restores the shared materials

    // Property values that override those of the materials.
    const PropertyBlock& GetOverrides() const { return _overrides; }
    void SetOverrides(const PropertyBlock& overrides) { _overrides = overrides; }

    std::int32_t sortingLayer = 0; // higher layers are rendered on top, at any distance
    std::int32_t sortingOrder = 0; // within the layer
    bool castShadows = true, receiveShadows = true;
    bool instanced = false; // one of many identical opaque objects, which are rendered with instancing
    bool posed = false;     // part of an animated object, so its shadow isn't cached
    LightProbeUse lightProbes = LightProbeUse::Blend;
    ReflectionProbeUse reflectionProbes = ReflectionProbeUse::Simple;
    Ref<Transform> probeAnchor; // position for sampling light probes; defaults to the centre of the bounds

    virtual Bounds GetBounds() const = 0;       // in world space
    bool IsVisible() const { return _visible; } // to any camera in the last frame

    void OnEnable() override;
    void OnDisable() override;
    void OnCloned(const CloneMap& map) override;

protected:
    Renderer() = default;
    Renderer(const Renderer& other) = default;

    // Adds a draw call for each submesh with its material.
    void AddParts(const Mesh& mesh, RenderItem item, RenderQueue& queue) const;

private:
    friend class SceneRenderers;

    // Adds this renderer's draw calls. The sorting order, overrides and light of `item` are already set.
    virtual void Collect(RenderItem item, RenderQueue& queue) = 0;

    std::vector<std::shared_ptr<Material>> _materials;
    // The original materials, after GetMaterials() has replaced them with copies.
    std::vector<std::shared_ptr<Material>> _sharedMaterials;
    PropertyBlock _overrides;
    LightProbe _light;
    float _pixel = 1e9f; // pixel size for which the level of detail was last chosen
    bool _visible = false;
};

} // namespace engine
