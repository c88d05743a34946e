/*
 * Forwards a shape's settings to its renderer, and its morph calls to the mesh or the skinned
 * renderer. Init stores these references and has to run before the rest. Morph weights, counts and
 * name searches also work on shapes that aren't skinned, where they do nothing or return 0 or
 * InvalidIndex.
 */
#include "platform/model/Shape.h"

#include "engine/graphics/Mesh.h"
#include "engine/scene/SceneObject.h"

namespace game {

void Shape::Init(engine::Renderer* renderer) {
    _renderer = renderer;
    // For null or another kind of renderer the cast gives null, and the mesh and the skinned
    // renderer stay as they were: unset in a new shape.
    if (auto* skinned = dynamic_cast<engine::SkinnedMeshRenderer*>(renderer)) {
        _skinnedMeshRenderer = skinned;
        _mesh = skinned->GetMesh();
    }
}

void Shape::DestroyMaterials() { _renderer->ReleaseMaterials(); }

std::int32_t Shape::GetMorphCount() const { return _mesh ? _mesh->GetMorphCount() : 0; }

// Needs a mesh, unlike GetMorphCount and GetMorphIndex. Indexes below GetMorphCount satisfy this,
// as the count is 0 without one.
const std::string& Shape::GetMorphName(std::int32_t index) const { return _mesh->GetMorphName(index); }

std::int32_t Shape::GetMorphIndex(std::string_view name) const {
    return _mesh ? _mesh->GetMorphIndex(name) : InvalidIndex;
}

void Shape::SetMorphWeight(std::int32_t index, float weight) {
    // The result of GetMorphIndex can be passed on unchecked: for an unknown name it is -1, and
    // the change is dropped.
    if (index >= 0 && _skinnedMeshRenderer)
        _skinnedMeshRenderer->SetMorphWeight(index, weight);
}

float Shape::GetMorphWeight(std::int32_t index) const {
    return index >= 0 && _skinnedMeshRenderer ? _skinnedMeshRenderer->GetMorphWeight(index) : 0;
}

void Shape::SetLightProbeEnabled(bool enabled) {
    _renderer->lightProbes = enabled ? engine::LightProbeUse::Blend : engine::LightProbeUse::Off;
}

void Shape::SetReflectionProbeEnabled(bool enabled) {
    _renderer->reflectionProbes = enabled ? engine::ReflectionProbeUse::Simple : engine::ReflectionProbeUse::Off;
}

void Shape::SetLayer(std::int32_t layer) { _renderer->GetObject().SetLayer(layer); }

std::int32_t Shape::GetLayer() const { return _renderer->GetObject().GetLayer(); }

void Shape::SetUpdateWhenOffscreen(bool update) {
    if (_skinnedMeshRenderer)
        _skinnedMeshRenderer->updateWhenOffscreen = update;
}

void MorphTarget::SetWeight(float weight) {
    if (_renderer)
        _renderer->SetMorphWeight(_index, weight);
}

} // namespace game
