/*
 * Checks JSON values and converts them to the types of component fields. `Find` looks up a field
 * and remembers its name, the `Read` overloads verify the JSON type before they assign, and
 * `Finish` then reports the fields that nobody asked for. Names of assets and paths of objects are
 * resolved through the context, which also decides whether a mistake passed to `LeaveOut` is
 * thrown or merely reported.
 */
#include "engine/assets/FieldReader.h"

#include "engine/assets/Importer.h"
#include "engine/assets/Json.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/SkinnedMeshRenderer.h"
#include "engine/scene/Template.h"

#include <algorithm>

namespace engine {

// Must run after all fields have been read, since a name only counts as known once `Find` was
// called with it. A misspelled "colour" is found this way. If mistakes are thrown, the first
// unknown field ends the loop.
void FieldReader::Finish() const {
    for (const auto& field : ToJson(_fields).items())
        if (std::find(_known.begin(), _known.end(), field.key()) == _known.end())
            LeaveOut(AssetError("has no field \"" + field.key() + "\""));
}

// Returns only if the context has a handler, which receives the text of the mistake. The caller
// then carries on.
void FieldReader::LeaveOut(const AssetError& mistake) const {
    if (!_context.leaveOut)
        throw mistake;
    _context.leaveOut(mistake.what());
}

const JsonValue* FieldReader::Find(const char* name) {
    _known.push_back(name);
    const nlohmann::json& fields = ToJson(_fields);
    if (!fields.is_object())
        throw AssetError("must be a JSON object");
    const auto found = fields.find(name);
    // Null means that the field is absent. A field whose value is a JSON null is present and gives
    // a valid pointer.
    return found != fields.end() ? &FromJson(*found) : nullptr;
}

// Never returns, so the code after a failed check isn't reached. `expected` completes the
// sentence, as in: "speed" must be a number.
void FieldReader::Fail(const char* expected) const {
    throw AssetError("\"" + std::string(_name) + "\" must be " + expected);
}

void FieldReader::Read(const JsonValue& json, bool& value) const {
    if (!ToJson(json).is_boolean())
        Fail("true or false");
    value = ToJson(json).get<bool>();
}

void FieldReader::Read(const JsonValue& json, std::int32_t& value) const {
    // A number with a decimal point, such as 3.0, is refused too.
    if (!ToJson(json).is_number_integer())
        Fail("a whole number");
    value = static_cast<std::int32_t>(ToJson(json).get<std::int64_t>());
}

void FieldReader::Read(const JsonValue& json, std::uint32_t& value) const {
    if (!ToJson(json).is_number_integer())
        Fail("a whole number");
    // Going through a signed type lets -1 stand for a value with all 32 bits set.
    value = static_cast<std::uint32_t>(ToJson(json).get<std::int64_t>());
}

void FieldReader::Read(const JsonValue& json, float& value) const {
    if (!ToJson(json).is_number())
        Fail("a number");
    value = ToJson(json).get<float>();
}

void FieldReader::Read(const JsonValue& json, std::string& value) const {
    if (!ToJson(json).is_string())
        Fail("a string");
    value = ToJson(json).get<std::string>();
}

void FieldReader::ReadNumbers(const JsonValue& json, float* values, std::size_t count) const {
    const nlohmann::json& list = ToJson(json);
    // The whole list is checked before the first number is stored, so a bad list leaves `values`
    // untouched. The array must have room for `count` numbers.
    if (!list.is_array() || list.size() != count ||
        !std::all_of(list.begin(), list.end(), [](const auto& number) { return number.is_number(); }))
        Fail(("a list of " + std::to_string(count) + " numbers").c_str());
    for (std::size_t i = 0; i < count; ++i)
        values[i] = list[i].get<float>();
}

std::size_t FieldReader::GetCount(const JsonValue& json) const {
    if (!ToJson(json).is_array())
        Fail("a list");
    return ToJson(json).size();
}

// Doesn't check anything: `json` must have passed `GetCount`, and `index` must be less than its
// result.
const JsonValue& FieldReader::GetItem(const JsonValue& json, std::size_t index) {
    return FromJson(ToJson(json)[index]);
}

std::shared_ptr<Asset> FieldReader::FindAsset(const JsonValue& json) const {
    std::string name;
    Read(json, name);
    std::shared_ptr<Asset> asset = _context.assets.FindAsset(name);
    // Turns a missing asset into an error, so the callers never get null.
    if (!asset)
        throw AssetError("there is no asset \"" + name + "\"");
    return asset;
}

// A mesh is referred to by the name of its model. The renderers of the model are searched until
// `value` holds a mesh. An asset that isn't a model gives an empty list, and so ends in the same
// error as a model without meshes.
void FieldReader::Read(const JsonValue& json, std::shared_ptr<const Mesh>& value) const {
    const auto model = std::dynamic_pointer_cast<Template>(FindAsset(json));
    const std::vector<Renderer*> renderers =
        model ? model->GetRoot().GetComponentsInChildren<Renderer>() : std::vector<Renderer*>();
    for (const Renderer* renderer : renderers) {
        if (const auto* still = dynamic_cast<const MeshRenderer*>(renderer))
            value = still->mesh;
        else if (const auto* skinned = dynamic_cast<const SkinnedMeshRenderer*>(renderer))
            value = skinned->GetMesh();
        if (value)
            return;
    }
    Fail("a model with a mesh");
}

SceneObject& FieldReader::FindObject(const JsonValue& json) const {
    std::string path;
    Read(json, path);
    // An empty path means the root itself. Without a root, every path fails with the error below.
    Transform* found = _context.root ? &_context.root->GetTransform() : nullptr;
    if (found && !path.empty())
        found = found->Find(path);
    if (!found)
        throw AssetError("there is no object \"" + path + "\"");
    return found->GetObject();
}

} // namespace engine
