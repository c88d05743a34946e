/*
 * Maps property names to integer IDs, stores values under those IDs in a list of variants, and
 * builds materials from a shader, a keyword mask and such a list. Setters go through Get, which
 * adds a missing entry. Getters go through Find and return a default instead, so reading never
 * adds one. Keyword bits have a meaning only for the current shader, so they are translated when
 * it changes.
 */
#include "engine/graphics/Material.h"

#include "engine/graphics/Shader.h"

#include <algorithm>
#include <map>

namespace engine {
namespace {

const std::int32_t kMainTextureId = GetPropertyId("_MainTex");
const std::int32_t kMainTexturePlaceId = GetPropertyId("_MainTex_ST"); // scale x, y, offset x, y
const std::int32_t kMainColorId = GetPropertyId("_Color");

// A value of another type counts as missing: GetVector on an ID that holds a float returns the
// fallback.
template <class T>
T GetPropertyOr(const PropertyBlock& block, std::int32_t id, T fallback) {
    const PropertyValue* value = block.Find(id);
    const T* found = value ? std::get_if<T>(value) : nullptr;
    return found ? *found : fallback;
}

} // namespace

std::int32_t GetPropertyId(std::string_view name) {
    // Local to the function, so that it exists when the constants above request their IDs during
    // static initialisation.
    static std::map<std::string, std::int32_t, std::less<>> ids;
    const auto found = ids.find(name);
    if (found != ids.end())
        return found->second;
    // The size before the insertion is the next free ID: 0 for the first name, 1 for the second.
    const auto id = static_cast<std::int32_t>(ids.size());
    ids.emplace(name, id);
    return id;
}

// A missing entry is added as a float 0, and the setters' assignment then gives the variant its
// real type. The reference is valid only until the next entry is added, since the vector may move
// its content.
PropertyValue& PropertyBlock::Get(std::int32_t id) {
    const auto found = std::find_if(_values.begin(), _values.end(), [id](const Value& v) { return v.id == id; });
    return found != _values.end() ? found->value : _values.emplace_back(Value{id, 0.f}).value;
}
const PropertyValue* PropertyBlock::Find(std::int32_t id) const {
    for (const Value& value : _values)
        if (value.id == id)
            return &value.value;
    return nullptr;
}

void PropertyBlock::SetFloat(std::int32_t id, float value) { Get(id) = value; }
void PropertyBlock::SetVector(std::int32_t id, Vector4 value) { Get(id) = value; }
void PropertyBlock::SetMatrix(std::int32_t id, const Matrix4x4& value) { Get(id) = value; }
void PropertyBlock::SetTexture(std::int32_t id, std::shared_ptr<const Texture> value) { Get(id) = std::move(value); }
void PropertyBlock::SetVectorArray(std::int32_t id, std::vector<Vector4> value) { Get(id) = std::move(value); }
void PropertyBlock::SetVectorAt(std::int32_t id, std::int32_t index, Vector4 value) {
    auto* array = std::get_if<std::vector<Vector4>>(&Get(id));
    if (array && index < static_cast<std::int32_t>(array->size()))
        (*array)[index] = value;
}

float PropertyBlock::GetFloat(std::int32_t id) const { return GetPropertyOr(*this, id, 0.f); }
Vector4 PropertyBlock::GetVector(std::int32_t id) const { return GetPropertyOr(*this, id, Vector4{}); }
Color PropertyBlock::GetColor(std::int32_t id) const {
    const Vector4 value = GetVector(id);
    return {value.x, value.y, value.z, value.w};
}
Matrix4x4 PropertyBlock::GetMatrix(std::int32_t id) const { return GetPropertyOr(*this, id, Matrix4x4{}); }
std::shared_ptr<const Texture> PropertyBlock::GetTexture(std::int32_t id) const {
    return GetPropertyOr(*this, id, std::shared_ptr<const Texture>{});
}
std::vector<Vector4> PropertyBlock::GetVectorArray(std::int32_t id) const {
    return GetPropertyOr(*this, id, std::vector<Vector4>{});
}

Material::Material(std::shared_ptr<const Shader> shader) : _shader(std::move(shader)) {}
Material::Material(std::string_view shaderName) : _shader(Shader::Find(shaderName)) {}

void Material::SetShader(std::shared_ptr<const Shader> shader) {
    // The new shader can have other bits for the keywords, so transfer the enabled ones by name.
    const std::uint32_t before = std::exchange(_keywords, 0);
    // `old` keeps the previous shader alive while its keywords are read. The new shader must
    // already be in place, since SetKeyword looks up its bits there.
    const std::shared_ptr<const Shader> old = std::exchange(_shader, std::move(shader));
    if (old)
        for (const std::string& keyword : old->GetKeywords())
            SetKeyword(keyword, before & old->GetKeywordBit(keyword));
}
void Material::SetKeyword(std::string_view keyword, bool on) {
    // Without a shader the bit is 0, which leaves the mask unchanged.
    const std::uint32_t bit = _shader ? _shader->GetKeywordBit(keyword) : 0;
    _keywords = on ? _keywords | bit : _keywords & ~bit;
}
std::int32_t Material::GetRenderQueue() const {
    return _renderQueue >= 0 ? _renderQueue : _shader ? _shader->GetRenderQueue() : 2000;
}

void Material::SetMainTexture(std::shared_ptr<const Texture> texture) {
    properties.SetTexture(kMainTextureId, std::move(texture));
}
std::shared_ptr<const Texture> Material::GetMainTexture() const { return properties.GetTexture(kMainTextureId); }
void Material::SetMainTextureScale(Vector2 scale) {
    // Scale and offset share one vector, so the other half must be read and written back.
    const Vector2 offset = GetMainTextureOffset();
    properties.SetVector(kMainTexturePlaceId, {scale.x, scale.y, offset.x, offset.y});
}
void Material::SetMainTextureOffset(Vector2 offset) {
    const Vector2 scale = GetMainTextureScale();
    properties.SetVector(kMainTexturePlaceId, {scale.x, scale.y, offset.x, offset.y});
}
Vector2 Material::GetMainTextureScale() const {
    // An unset property means a scale of 1. GetVector would return 0 here, which is only right for
    // the offset.
    const Vector4 place = GetPropertyOr(properties, kMainTexturePlaceId, Vector4{1, 1, 0, 0});
    return {place.x, place.y};
}
Vector2 Material::GetMainTextureOffset() const {
    const Vector4 place = properties.GetVector(kMainTexturePlaceId);
    return {place.z, place.w};
}
void Material::SetColor(Color color) { properties.SetColor(kMainColorId, color); }
Color Material::GetColor() const {
    // Unset means opaque white, not the zero that PropertyBlock::GetColor would return.
    const Vector4 color = GetPropertyOr(properties, kMainColorId, Vector4{1, 1, 1, 1});
    return {color.x, color.y, color.z, color.w};
}

} // namespace engine
