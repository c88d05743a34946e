#pragma once

#include "engine/assets/Importer.h"
#include "engine/graphics/Mesh.h"
#include "engine/math/Matrix.h"
#include "engine/math/Vector.h"

#include <cstddef>
#include <cstdint>
#include <map>
#include <memory>
#include <set>
#include <span>
#include <string>
#include <utility>
#include <vector>

#include <tiny_gltf.h>

namespace engine {

class CollisionMesh;

// Converts from glTF, which is right-handed: x is negated. glTF triangles are counterclockwise, and texture rows go
// from top to bottom.
inline Vector3 FromGltf(const float* v) { return {-v[0], v[1], v[2]}; }
inline Quaternion RotationFromGltf(const float* q) { return {q[0], -q[1], -q[2], q[3]}; }
inline Matrix4x4 MatrixFromGltf(const float* columns) {
    Matrix4x4 result;
    for (int column = 0; column < 4; ++column)
        for (int row = 0; row < 4; ++row)
            result.m[column][row] =
                (column == 0) != (row == 0) ? -columns[column * 4 + row] : columns[column * 4 + row];
    return result;
}

// Returns a field of "extras", which contains tool-specific data, or null.
inline const tinygltf::Value* FindExtra(const tinygltf::Value& extras, const char* name) {
    return extras.Has(name) ? &extras.Get(name) : nullptr;
}

// glTF refers to items by index, but here they are found by name. Returns a name that isn't in `taken` yet, by
// appending the index if necessary.
inline std::string GetOwnName(std::string name, int number, std::set<std::string>& taken) {
    while (name.empty() || !taken.insert(name).second)
        name += "#" + std::to_string(number);
    return name;
}

// {"extras": {"solid": 9}} makes a node an invisible collider in layer 9. {"layer": 11} sets the layer of a visible
// node.
inline const tinygltf::Value* FindLayer(const tinygltf::Node& node, const char* name) {
    const tinygltf::Value* layer = FindExtra(node.extras, name);
    return layer && layer->IsInt() ? layer : nullptr;
}

// Texture coordinate transform of a texture on a surface.
class PicturePlace {
public:
    PicturePlace(const tinygltf::TextureInfo& picture, int usualUvs);
    Vector2 Get(Vector2 uv) const {
        return {_x.x * uv.x + _x.y * uv.y + _offset.x, _y.x * uv.x + _y.y * uv.y + _offset.y};
    }

    int uvs; // index of the UV set that the texture uses

private:
    Vector2 _x{1, 0}, _y{0, 1}, _offset;
};

struct GltfMesh {
    MeshData data;
    std::vector<int> joints; // node index of each bone; empty without a skin
};

// Reads the data and meshes of a glTF file. Validates all references and sizes, since the file isn't trusted.
class GltfData {
public:
    GltfData(std::span<const std::uint8_t> bytes, std::shared_ptr<DecodingBudget> budget);

    template <class T>
    static const T& Get(const std::vector<T>& list, int index) {
        if (index < 0 || static_cast<std::size_t>(index) >= list.size())
            throw AssetError("refers to an index that doesn't exist");
        return list[index];
    }

    // Reads `width` floats per element. Normalised integers are converted to fractions.
    std::vector<float> ReadFloats(int accessor, std::size_t width);
    std::vector<std::uint32_t> ReadIndices(int accessor, std::size_t width);

    const tinygltf::Material& GetMaterial(int index) const; // -1 returns the default material
    // Returns the texture's encoded image without decoding it, or nothing if it isn't embedded, is incomplete or has an
    // unsupported format.
    std::span<const std::uint8_t> GetPicture(const tinygltf::Texture& texture);

    void Spend(std::size_t amount) const { _budget->Spend(amount); }
    void SpendOnPicture(std::span<const std::uint8_t> bytes) const { _budget->SpendOnPicture(bytes); }

    void LeaveOut(const std::string& what) { leftOut.insert(what); }

    tinygltf::Model model;
    std::set<std::string> leftOut;                  // unsupported features in the file, such as "point primitives"
    std::map<std::pair<int, int>, GltfMesh> meshes; // visible meshes, by mesh and skin index
    std::map<int, std::shared_ptr<const CollisionMesh>> solids;

private:
    std::span<const std::uint8_t> GetBytes(int bufferView) const;
    // The elements of a buffer view, `stride` bytes apart.
    struct Elements {
        const unsigned char* first;
        std::size_t stride;
    };
    Elements Find(int bufferView, std::size_t offset, std::size_t count, std::size_t element) const;

    template <class T, class Convert>
    std::vector<T> Read(int index, std::size_t width, Convert convert);
    template <class Function>
    void ReadSparse(const tinygltf::Accessor& accessor, std::size_t element, Function read) const;

    const std::shared_ptr<DecodingBudget> _budget;
};

} // namespace engine
