/*
 * Gives one renderer of a model a common interface for visibility, lighting, layers, sorting,
 * materials and morph weights. Shape::Init stores the renderer and, if it is skinned, a typed
 * reference and its mesh. The setters write directly to the renderer, so the shape holds no copy
 * of a setting that could go stale. MorphTarget takes the skinned renderer out of a shape and
 * pairs it with a morph index, after which it no longer needs the shape.
 */
#pragma once

#include "engine/graphics/SkinnedMeshRenderer.h"
#include "engine/scene/Object.h"
#include "engine/scene/Transform.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
class Material;
class Mesh;
} // namespace engine

namespace game {

// A visible part of a model. A part without a renderer keeps its index, but shows nothing.
class Shape {
public:
    // Negative, so that the `index >= 0` checks of the morph weight functions reject it.
    static constexpr std::int32_t InvalidIndex = -1;

    // Accepts null, for a part without a renderer.
    void Init(engine::Renderer* renderer);

    // Null if the renderer isn't skinned, even if it draws a mesh.
    const engine::Mesh* GetMesh() const { return _mesh.get(); }
    engine::Renderer* GetRenderer() const { return _renderer.Get(); }
    engine::SkinnedMeshRenderer* GetSkinnedMeshRenderer() const { return _skinnedMeshRenderer.Get(); }
    // Check this before GetBones and the skin quality functions, which use the skinned renderer
    // without a test.
    bool IsSmoothSkinning() const { return static_cast<bool>(_skinnedMeshRenderer); }
    void DestroyMaterials(); // the renderer's own copies of the materials

    std::int32_t GetMorphCount() const;
    const std::string& GetMorphName(std::int32_t index) const;
    std::int32_t GetMorphIndex(std::string_view name) const; // -1 if no morph target has this name
    void SetMorphWeight(std::int32_t index, float weight);   // ignored for negative indexes; their weight is 0
    float GetMorphWeight(std::int32_t index) const;
    // Refers to the renderer's own list, so don't keep the reference longer than the renderer.
    const std::vector<engine::Ref<engine::Transform>>& GetBones() const { return _skinnedMeshRenderer->bones; }

    void SetVisible(bool visible) { _renderer->SetEnabled(visible); }
    bool IsVisible() const { return _renderer->IsEnabled(); }
    void SetLightProbeEnabled(bool enabled);
    // Modes other than Off all count as enabled, including those that SetLightProbeEnabled doesn't
    // choose.
    bool IsLightProbeEnabled() const { return _renderer->lightProbes != engine::LightProbeUse::Off; }
    void SetProbeAnchor(engine::Transform* anchor) { _renderer->probeAnchor = anchor; }
    engine::Transform* GetProbeAnchor() const { return _renderer->probeAnchor.Get(); }
    void SetReflectionProbeEnabled(bool enabled);
    bool IsReflectionProbeEnabled() const { return _renderer->reflectionProbes != engine::ReflectionProbeUse::Off; }
    void SetCastShadow(bool cast) { _renderer->castShadows = cast; }
    bool IsCastShadow() const { return _renderer->castShadows; }
    void SetSelfShadow(bool receive) { _renderer->receiveShadows = receive; }
    bool IsSelfShadow() const { return _renderer->receiveShadows; }
    const std::vector<std::shared_ptr<engine::Material>>& GetMaterials() { return _renderer->GetMaterials(); }
    const std::vector<std::shared_ptr<engine::Material>>& GetSharedMaterials() const {
        return _renderer->GetSharedMaterials();
    }
    void SetLayer(std::int32_t layer);
    std::int32_t GetLayer() const;
    void SetSortingLayerId(std::int32_t id) { _renderer->sortingLayer = id; }
    std::int32_t GetSortingLayerId() const { return _renderer->sortingLayer; }
    void SetOrderInLayer(std::int32_t order) { _renderer->sortingOrder = order; }
    std::int32_t GetOrderInLayer() const { return _renderer->sortingOrder; }
    // For skinned shapes only, like its getter.
    void SetVertexSkinQuality(engine::SkinQuality quality) { _skinnedMeshRenderer->quality = quality; }
    engine::SkinQuality GetVertexSkinQuality() const { return _skinnedMeshRenderer->quality; }
    void SetUpdateWhenOffscreen(bool update);
    // Shapes that aren't skinned report false, which matches the setter: it ignores them.
    bool IsUpdateWhenOffscreen() const { return _skinnedMeshRenderer && _skinnedMeshRenderer->updateWhenOffscreen; }

private:
    // Shared, so the mesh lives at least as long as the shape. It is read once in Init; a mesh
    // that the renderer gets later isn't noticed here.
    std::shared_ptr<const engine::Mesh> _mesh;
    engine::Ref<engine::Renderer> _renderer;
    // The same object as _renderer, already cast, so that frequent morph changes need no
    // dynamic_cast.
    engine::Ref<engine::SkinnedMeshRenderer> _skinnedMeshRenderer;
};

// A morph target of a shape, cached for frequent changes. Stays valid when the model registers its shapes again.
class MorphTarget {
public:
    // A null shape gives an invalid target. A shape that isn't skinned gives a valid one, whose
    // weight reads as 0 and ignores changes.
    MorphTarget(const Shape* shape, std::int32_t index)
        : _renderer(shape ? shape->GetSkinnedMeshRenderer() : nullptr), _index(index), _isValid(shape) {}

    void SetWeight(float weight);
    float GetWeight() const { return _renderer ? _renderer->GetMorphWeight(_index) : 0; }
    bool IsValid() const { return _isValid; } // false if no shape was given

private:
    // Refers to the renderer and not to the shape, because Model::RegiseterShape destroys the
    // shapes while the renderers stay in the scene.
    engine::Ref<engine::SkinnedMeshRenderer> _renderer;
    std::int32_t _index;
    bool _isValid;
};

} // namespace game
