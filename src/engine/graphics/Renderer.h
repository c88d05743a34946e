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

// A component that shows something in the scene, with a material for each part of it. Disabled it isn't drawn.
class Renderer : public Component {
public:
    // The materials as they are, which others may share.
    const std::vector<std::shared_ptr<Material>>& GetSharedMaterials() const { return _materials; }
    void SetSharedMaterials(std::vector<std::shared_ptr<Material>> materials);
    // Own copies, which take the places of the shared ones on the first call.
    const std::vector<std::shared_ptr<Material>>& GetMaterials();
    void ReleaseMaterials(); // back to the shared ones

    // Values that go before those of the materials.
    const PropertyBlock& GetOverrides() const { return _overrides; }
    void SetOverrides(const PropertyBlock& overrides) { _overrides = overrides; }

    std::int32_t sortingLayer = 0; // a later one draws over an earlier one, whatever the distance
    std::int32_t sortingOrder = 0; // within the layer
    bool castShadows = true, receiveShadows = true;
    bool instanced = false; // one of many that show the same solid thing: they are drawn at once
    bool posed = false;     // moves by bones or with a body, so that its shadow isn't kept
    LightProbeUse lightProbes = LightProbeUse::Blend;
    ReflectionProbeUse reflectionProbes = ReflectionProbeUse::Simple;
    Ref<Transform> probeAnchor; // where the light is taken from; empty for the middle of its bounds

    virtual Bounds GetBounds() const = 0;       // in the world
    bool IsVisible() const { return _visible; } // to any camera, in the last frame

    void OnEnable() override;
    void OnDisable() override;
    void OnCloned(const CloneMap& map) override;

protected:
    Renderer() = default;
    Renderer(const Renderer& other) = default;

    // Adds a draw call for each part of the mesh, each with its material.
    void AddParts(const Mesh& mesh, RenderItem item, RenderQueue& queue) const;

private:
    friend class SceneRenderers;

    // Adds its draw calls to what a camera sees. `item` already has the order, the overrides and the light.
    virtual void Collect(RenderItem item, RenderQueue& queue) = 0;

    std::vector<std::shared_ptr<Material>> _materials;
    std::vector<std::shared_ptr<Material>> _sharedMaterials; // what the own copies replaced
    PropertyBlock _overrides;
    LightProbe _light;
    float _pixel = 1e9f; // that its details were last chosen for
    bool _visible = false;
};

} // namespace engine
