/*
 * Prepares a model's first renderer for the UI and controls its look and placement. Texture and
 * colour setters go through EditProperties, which does nothing if no renderer was found; placement
 * still works then, with default bounds. The bounds are read once, in the constructor, and later
 * rotation or scaling does not update them. SetScaleWithSize reads the rotation, and SetPosition
 * reads both rotation and scale, so the order is rotation, scale, position.
 */
#include "ui/widgets/model/LegacyUIModel.h"

#include "character/model/ModelShapeUtil.h"
#include "core/const/SceneConstants.h"
#include "core/util/RectTransformExtension.h"
#include "data/player/CharacterCustom.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Texture.h"
#include "platform/material/MaterialPropertyEditor.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace game {
namespace {

constexpr std::size_t colorCount = 9; // size of the colour array in the shader

constexpr engine::Vector4 ToVector(engine::Color color) { return {color.r, color.g, color.b, color.a}; }

} // namespace

LegacyUIModel::LegacyUIModel(engine::SceneObject& model) : _transform(model.GetTransform()) {
    const std::vector<engine::Renderer*> renderers = model.GetComponentsInChildren<engine::Renderer>();
    if (renderers.empty())
        return;
    _shape.Init(renderers[0]);
    _shape.SetLayer(LayerNumber::UI);
    _shape.SetUpdateWhenOffscreen(true); // required for precise bounds of a skinned mesh
    const engine::Bounds bounds = renderers[0]->GetBounds();
    // Bounds without any size would leave nothing to fit into a view, so the default with half
    // extents of 0.5 stays in place.
    if (bounds.extents != engine::Vector3{})
        _bounds = bounds;
    // Fills the whole array, so that SetColorByIndex can later replace one entry while the others
    // hold the default colour.
    EditProperties([](MaterialPropertyEditor& editor) {
        editor.SetVectorArray(CharacterCustom::ColorsId,
                              std::vector(colorCount, ToVector(CharacterCustom::ColorsDefaultColor)));
    });
}

// Destroys the shape's materials but not the model object, which belongs to the caller.
LegacyUIModel::~LegacyUIModel() {
    if (_shape.GetRenderer())
        _shape.DestroyMaterials();
}

template <class Edit>
void LegacyUIModel::EditProperties(Edit edit) {
    if (!_shape.GetRenderer())
        return;
    MaterialPropertyEditor editor(*_shape.GetRenderer(), true);
    edit(editor);
    editor.Apply();
}

void LegacyUIModel::SetOrderInLayer(std::int32_t order) {
    if (_shape.GetRenderer())
        _shape.SetOrderInLayer(order);
}

void LegacyUIModel::ApplyGachaShader() {
    if (!_shape.GetRenderer())
        return;
    // The shader comes first, so that light probes are disabled on the materials the shape has
    // afterwards.
    ModelShapeUtil::ApplyGachaShader(_shape);
    for (const auto& material : _shape.GetMaterials())
        ModelShapeUtil::SetLightProbeEnabled(*material, false);
    ModelShapeUtil::ApplyChangeMaterial(_shape);
}

void LegacyUIModel::SetTexture(const std::shared_ptr<const engine::Texture>& texture) {
    if (texture)
        EditProperties([&](MaterialPropertyEditor& editor) { editor.SetMainTexture(texture); });
}
void LegacyUIModel::SetUtilityTexture(const std::shared_ptr<const engine::Texture>& texture) {
    if (texture)
        EditProperties(
            [&](MaterialPropertyEditor& editor) { editor.SetTexture(CharacterCustom::UtilityTexId, texture); });
}
void LegacyUIModel::SetEmissiveTexture(const std::shared_ptr<const engine::Texture>& texture) {
    if (texture)
        EditProperties(
            [&](MaterialPropertyEditor& editor) { editor.SetTexture(CharacterCustom::EmissionMapId, texture); });
}

void LegacyUIModel::SetColorByIndex(std::int32_t entry, engine::Color color) {
    EditProperties(
        [&](MaterialPropertyEditor& editor) { editor.SetVectorAt(CharacterCustom::ColorsId, entry, ToVector(color)); });
}
void LegacyUIModel::SetSubColor(std::int32_t index, engine::Color color) {
    SetColorByIndex(CharacterCustom::GetColorNameId(index + 2), color);
}
// Uses entry 0 of the colour array. Passing false restores the default that the constructor wrote
// there.
void LegacyUIModel::SetHairFixedColor(bool fixed) {
    SetColorByIndex(0, fixed ? engine::Color{0.5f, 0.5f, 0.5f, 0} : CharacterCustom::ColorsDefaultColor);
}

void LegacyUIModel::SetAlphaColor(float alpha) {
    EditProperties([=](MaterialPropertyEditor& editor) { editor.SetMainColor({1, 1, 1, alpha}); });
}

// Moves the pivot so that the centre of the bounds lands on `middle`. With a centre of (0, 1, 0),
// scale 2 and no rotation, a middle of (0, 0, 50) gives the position (0, -2, 50). Call it again
// after rotating or scaling.
void LegacyUIModel::SetPosition(engine::Vector3 middle) {
    _transform->SetLocalPosition(middle -
                                 _transform->GetLocalRotation() * (_transform->GetLocalScale() * _bounds.center));
}

void LegacyUIModel::SetRotation(engine::Quaternion rotation) { _transform->SetLocalRotation(rotation); }
void LegacyUIModel::AddRotationY(float degrees) {
    const engine::Vector3 angles = _transform->GetLocalRotation().EulerAngles();
    SetRotation(engine::Quaternion::Euler({angles.x, angles.y + degrees, angles.z}));
}

void LegacyUIModel::SetScaleWithSize(const engine::RectTransform& canvas, const engine::Camera& camera,
                                     engine::Vector2 viewSize) {
    const float tilt = _transform->GetLocalRotation().EulerAngles().z;
    // Only the z angle counts, so turning around y does not change the size. Extents of 4 by 1
    // tilted by 90 degrees become 1 by 4, and the larger value per axis gives 4 by 4.
    const engine::Vector3 straight = _bounds.extents, tilted = engine::Quaternion::Euler({0, 0, tilt}) * straight;
    const engine::Vector3 extents{std::max(straight.x, std::abs(tilted.x)), std::max(straight.y, std::abs(tilted.y)),
                                  straight.z};
    const float scale = RectTransformExtension::ScreenToWorldScale(canvas, camera, extents, viewSize);
    _transform->SetLocalScale({scale, scale, scale});
}

} // namespace game
