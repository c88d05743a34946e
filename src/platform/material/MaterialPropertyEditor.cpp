/*
 * Collects property values in one static block and hands them to a renderer. Initialize must run
 * before the first editor is created, and no editor may be used after Terminate, since the block
 * is dereferenced without a check. The constructor prepares the block, the setters and getters
 * work on it, and the renderer sees no change until Apply. The methods for the main colour and
 * texture forward to the general ones with fixed IDs.
 */
#include "platform/material/MaterialPropertyEditor.h"

#include "engine/graphics/Material.h"
#include "engine/graphics/Renderer.h"

namespace game {

// Resolved once, during static initialisation, so that the main colour and texture methods pass an
// ID instead of looking up a name.
const std::int32_t MaterialPropertyEditor::MainColorId = engine::GetPropertyId("_Color");
const std::int32_t MaterialPropertyEditor::MainTextureId = engine::GetPropertyId("_MainTex");
std::unique_ptr<engine::PropertyBlock> MaterialPropertyEditor::_block;

// Each conversion from a name is a lookup. Code that sets a property often can keep the Property
// and pass that instead.
MaterialPropertyEditor::Property::Property(std::string_view name) : _id(engine::GetPropertyId(name)) {}

void MaterialPropertyEditor::Initialize() { _block = std::make_unique<engine::PropertyBlock>(); }

void MaterialPropertyEditor::Terminate() { _block.reset(); }

// The block still holds the values of the previous editor, so both branches must replace its
// contents.
MaterialPropertyEditor::MaterialPropertyEditor(engine::Renderer& renderer, bool copy) : _renderer(renderer) {
    if (copy)
        *_block = renderer.GetOverrides();
    else
        _block->Clear();
}

void MaterialPropertyEditor::Apply() { _renderer.SetOverrides(*_block); }

void MaterialPropertyEditor::SetVector(Property property, engine::Vector4 value) { _block->SetVector(property, value); }
// Like the other getters, this reads the block, not the renderer: it sees values set before Apply,
// but overrides that the renderer already had only if the editor was created with `copy`.
engine::Vector4 MaterialPropertyEditor::GetVector(Property property) const { return _block->GetVector(property); }
void MaterialPropertyEditor::SetColor(Property property, engine::Color value) { _block->SetColor(property, value); }
engine::Color MaterialPropertyEditor::GetColor(Property property) const { return _block->GetColor(property); }
void MaterialPropertyEditor::SetFloat(Property property, float value) { _block->SetFloat(property, value); }
float MaterialPropertyEditor::GetFloat(Property property) const { return _block->GetFloat(property); }

void MaterialPropertyEditor::SetTexture(Property property, std::shared_ptr<const engine::Texture> value) {
    _block->SetTexture(property, std::move(value));
}

std::shared_ptr<const engine::Texture> MaterialPropertyEditor::GetTexture(Property property) const {
    return _block->GetTexture(property);
}

void MaterialPropertyEditor::SetVectorArray(Property property, std::vector<engine::Vector4> value) {
    _block->SetVectorArray(property, std::move(value));
}

void MaterialPropertyEditor::SetVectorAt(Property property, std::int32_t index, engine::Vector4 value) {
    _block->SetVectorAt(property, index, value);
}

std::vector<engine::Vector4> MaterialPropertyEditor::GetVectorArray(Property property) const {
    return _block->GetVectorArray(property);
}

void MaterialPropertyEditor::SetMatrix(Property property, const engine::Matrix4x4& value) {
    _block->SetMatrix(property, value);
}

engine::Matrix4x4 MaterialPropertyEditor::GetMatrix(Property property) const { return _block->GetMatrix(property); }

void MaterialPropertyEditor::SetMainColor(engine::Color value) { SetColor(MainColorId, value); }
engine::Color MaterialPropertyEditor::GetMainColor() const { return GetColor(MainColorId); }

void MaterialPropertyEditor::SetMainTexture(std::shared_ptr<const engine::Texture> value) {
    SetTexture(MainTextureId, std::move(value));
}

std::shared_ptr<const engine::Texture> MaterialPropertyEditor::GetMainTexture() const {
    return GetTexture(MainTextureId);
}

// Bypasses the block, so it needs neither an editor nor Apply.
void MaterialPropertyEditor::SetKeywordEnabled(engine::Material& material, std::string_view keyword, bool enabled) {
    material.SetKeyword(keyword, enabled);
}

} // namespace game
