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

// glTF is right-handed with x to the left of what looks forward, so x changes its sign. Its triangles are
// counterclockwise and its texture rows go from the top down.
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

// What tools put beside the standard's own fields; null when it isn't there.
inline const tinygltf::Value* FindExtra(const tinygltf::Value& extras, const char* name) {
    return extras.Has(name) ? &extras.Get(name) : nullptr;
}

// The format only numbers things, but here they are found by name: each gets one of its own among `taken`, by its
// number where it has none or that of another.
inline std::string GetOwnName(std::string name, int number, std::set<std::string>& taken) {
    while (name.empty() || !taken.insert(name).second)
        name += "#" + std::to_string(number);
    return name;
}

// A node with {"extras": {"solid": 9}} isn't seen, but is something to run into, in layer 9. {"layer": 11} gives any
// other node its layer.
inline const tinygltf::Value* FindLayer(const tinygltf::Node& node, const char* name) {
    const tinygltf::Value* layer = FindExtra(node.extras, name);
    return layer && layer->IsInt() ? layer : nullptr;
}

// Where a picture lies on a surface.
class PicturePlace {
public:
    PicturePlace(const tinygltf::TextureInfo& picture, int usualUvs);
    Vector2 Get(Vector2 uv) const {
        return {_x.x * uv.x + _x.y * uv.y + _offset.x, _y.x * uv.x + _y.y * uv.y + _offset.y};
    }

    int uvs; // which of the mesh's lists of uvs the picture goes by

private:
    Vector2 _x{1, 0}, _y{0, 1}, _offset;
};

struct GltfMesh {
    MeshData data;
    std::vector<int> joints; // the node of each bone; empty without a skin
};

// The numbers of a glTF file, and its shapes. Nothing in the file is believed before it is compared with what is there.
class GltfData {
public:
    explicit GltfData(std::span<const std::uint8_t> bytes);

    template <class T>
    static const T& Get(const std::vector<T>& list, int index) {
        if (index < 0 || static_cast<std::size_t>(index) >= list.size())
            throw AssetError("points at something that isn't there");
        return list[index];
    }

    // `width` numbers for each element. Whole numbers that stand for fractions are turned into them.
    std::vector<float> ReadFloats(int accessor, std::size_t width);
    std::vector<std::uint32_t> ReadIndices(int accessor, std::size_t width);

    const tinygltf::Material& GetMaterial(int index) const; // -1 for the plain one that needs none
    // The bytes of the texture's picture file, unchecked; empty when the picture has to be left out.
    std::span<const std::uint8_t> GetPicture(const tinygltf::Texture& texture);

    // Counts the numbers that are read, and throws when it gets too many: a small file can ask for much by pointing at
    // the same data again and again.
    void Spend(std::size_t amount);

    void LeaveOut(const std::string& what) { leftOut.insert(what); }

    tinygltf::Model model;
    std::set<std::string> leftOut;                  // what the file has and isn't shown, such as "single points"
    std::map<std::pair<int, int>, GltfMesh> meshes; // the visible ones, by the numbers of mesh and skin
    std::map<int, std::shared_ptr<const CollisionMesh>> solids;

private:
    std::span<const std::uint8_t> GetBytes(int bufferView) const;
    // The elements of a view, each `stride` bytes after the one before.
    struct Elements {
        const unsigned char* first;
        std::size_t stride;
    };
    Elements Find(int bufferView, std::size_t offset, std::size_t count, std::size_t element) const;

    template <class T, class Convert>
    std::vector<T> Read(int index, std::size_t width, Convert convert);
    template <class Function>
    void ReadSparse(const tinygltf::Accessor& accessor, std::size_t element, Function read) const;

    std::size_t _budget = 64u << 20;
};

} // namespace engine
