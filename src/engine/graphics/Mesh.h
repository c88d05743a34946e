#pragma once

#include "engine/assets/Asset.h"
#include "engine/math/Matrix.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct BoneWeight {
    std::uint16_t bones[4] = {}; // indices into the bind poses, the heaviest first
    float weights[4] = {1, 0, 0, 0};
};

struct MorphDelta {
    std::uint32_t vertex;
    Vector3 position, normal;
};
// A named change of shape. Only the vertices that it moves are listed.
struct MorphTargetData {
    std::string name;
    std::vector<MorphDelta> deltas; // at weight 100
};

enum class MeshTopology { Triangles, Lines };

// The same surface with fewer triangles between the same vertices.
struct CoarserPart {
    std::int32_t firstIndex = 0, indexCount = 0;
    float error = 0; // how far it is from the whole one
};

// A part of the indices that has a material of its own.
struct SubMesh {
    std::int32_t firstIndex = 0, indexCount = 0;
    MeshTopology topology = MeshTopology::Triangles;
    std::vector<CoarserPart> coarser{}; // for when it is small in the picture, the finest first
};

// The contents of a mesh. Lists that it doesn't need stay empty; the others are as long as `positions`.
struct MeshData {
    std::vector<Vector3> positions, normals;
    std::vector<Vector4> tangents; // w is the side of the third axis: 1 or -1. Not on the card: no shader takes them
    std::vector<Color32> colors;
    std::vector<Vector2> uvs, uvs1; // the second is for shaders that want one
    std::vector<BoneWeight> boneWeights;
    std::vector<Matrix4x4> bindPoses;   // from the mesh into each bone's space
    std::vector<std::uint32_t> indices; // triangles are clockwise when seen from their front
    std::vector<SubMesh> subMeshes;     // empty: one, with all indices
    std::vector<MorphTargetData> morphs;

    void ComputeNormals(); // smooth ones, from the triangles
    // For the parts that have none. Their edges stay, since others may begin there. 4000 triangles take 3 ms.
    // `boneParents`: the parent bone of each bind pose, or -1.
    void AddCoarserParts(std::span<const int> boneParents);
};

// A shape on the graphics card. Loaded with a model or built while the game runs:
//
//     auto mesh = std::make_shared<Mesh>(std::move(data));
//     object.AddComponent<MeshRenderer>(mesh, material);
class Mesh final : public Asset {
public:
    static constexpr std::size_t mostBones = 256; // that the shaders have room for
    // A large mesh that stands still is measured in pieces of so many indices, so that some can be left out.
    static constexpr std::int32_t pieceSize = 3 * 512;

    // The contents can be read later only if `readable`. Throws std::invalid_argument when they don't fit together.
    explicit Mesh(MeshData data, bool readable = false);
    ~Mesh() override;
    Mesh(const Mesh&) = delete;

    void Set(MeshData data); // renderers that show it follow
    const MeshData* GetData() const { return _readable ? &_data : nullptr; }

    const Bounds& GetBounds() const { return _bounds; }
    const std::vector<SubMesh>& GetSubMeshes() const { return _data.subMeshes; }
    const std::vector<Matrix4x4>& GetBindPoses() const { return _data.bindPoses; }
    std::int32_t GetVertexCount() const { return _vertexCount; }

    std::int32_t GetMorphCount() const { return static_cast<std::int32_t>(_data.morphs.size()); }
    const std::string& GetMorphName(std::int32_t index) const { return _data.morphs[index].name; }
    std::int32_t GetMorphIndex(std::string_view name) const; // -1 when there is none

private:
    friend class Renderer;
    friend class SkinnedMeshRenderer;
    friend class MorphedShape;

    struct ShapeVertex { // what morphs change
        Vector3 position, normal;
    };
    struct SurfaceVertex {
        Color32 color;
        Vector2 uv, uv1;
        std::uint16_t bones[4], weights[4];
    };
    void Check(const MeshData& data) const;
    void MeasureBones();
    void MeasurePieces();
    void Upload();
    std::uint32_t CreateVertexArray(std::uint32_t shapeBuffer) const;

    MeshData _data;                  // what isn't needed any more is dropped once it is on the card
    std::vector<ShapeVertex> _shape; // only with morphs
    Bounds _bounds;
    std::vector<Bounds> _boneBounds;  // of the vertices that each bone moves, in its space
    std::vector<Bounds> _pieceBounds; // empty for a small mesh, and one that moves
    bool _readable;
    std::int32_t _vertexCount = 0;
    std::uint32_t _version = 0; // another one with each Set, and in each mesh
    std::uint32_t _vertexArray = 0, _shapeBuffer = 0, _surfaceBuffer = 0, _indexBuffer = 0;
};

} // namespace engine
