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
    std::uint16_t bones[4] = {}; // indices into the bind poses, in descending order of weight
    float weights[4] = {1, 0, 0, 0};
};

struct MorphDelta {
    std::uint32_t vertex;
    Vector3 position, normal;
};
// A morph target (blend shape). Only contains the vertices that it moves.
struct MorphTargetData {
    std::string name;
    std::vector<MorphDelta> deltas; // at a weight of 100
};

enum class MeshTopology { Triangles, Lines };

// A level of detail (LOD): the same surface with fewer triangles, using the same vertices.
struct CoarserPart {
    std::int32_t firstIndex = 0, indexCount = 0;
    float error = 0; // maximum distance from the original surface
};

// A range of indices with its own material.
struct SubMesh {
    std::int32_t firstIndex = 0, indexCount = 0;
    MeshTopology topology = MeshTopology::Triangles;
    std::vector<CoarserPart> coarser{}; // levels of detail (LOD), from fine to coarse
};

// The content of a mesh. Unused vertex attributes are empty; all others have the same length as `positions`.
struct MeshData {
    std::vector<Vector3> positions, normals;
    std::vector<Vector4> tangents; // w is the handedness, 1 or -1. Not uploaded, since no shader uses tangents
    std::vector<Color32> colors;
    std::vector<Vector2> uvs, uvs1; // `uvs1`: second UV set
    std::vector<BoneWeight> boneWeights;
    std::vector<Matrix4x4> bindPoses;   // from mesh space to each bone's space
    std::vector<std::uint32_t> indices; // triangles are clockwise, seen from the front
    std::vector<SubMesh> subMeshes;     // if empty, all indices form one submesh
    std::vector<MorphTargetData> morphs;

    void ComputeNormals(); // smooth normals
    // Generates levels of detail (LOD) for submeshes without any. Keeps border edges, since other submeshes may adjoin
    // them. 4000 triangles take 3 ms. `boneParents`: the parent bone of each bind pose, or -1.
    void AddCoarserParts(std::span<const int> boneParents);
};

// A mesh in GPU memory, loaded with a model or generated at runtime:
//
//     auto mesh = std::make_shared<Mesh>(std::move(data));
//     object.AddComponent<MeshRenderer>(mesh, material);
class Mesh final : public Asset {
public:
    static constexpr std::size_t mostBones = 256; // limit of the shaders
    // Number of indices per piece. Large static meshes are culled piecewise.
    static constexpr std::int32_t pieceSize = 3 * 512;

    // `readable` keeps the data for GetData(). Throws std::invalid_argument if the data is inconsistent.
    explicit Mesh(MeshData data, bool readable = false);
    ~Mesh() override;
    Mesh(const Mesh&) = delete;

    void Set(MeshData data); // renderers of this mesh are updated
    const MeshData* GetData() const { return _readable ? &_data : nullptr; }

    const Bounds& GetBounds() const { return _bounds; }
    const std::vector<SubMesh>& GetSubMeshes() const { return _data.subMeshes; }
    const std::vector<Matrix4x4>& GetBindPoses() const { return _data.bindPoses; }
    std::int32_t GetVertexCount() const { return _vertexCount; }

    std::int32_t GetMorphCount() const { return static_cast<std::int32_t>(_data.morphs.size()); }
    const std::string& GetMorphName(std::int32_t index) const { return _data.morphs[index].name; }
    std::int32_t GetMorphIndex(std::string_view name) const; // -1 if not found

private:
    friend class Renderer;
    friend class SkinnedMeshRenderer;
    friend class MorphedShape;

    struct ShapeVertex { // attributes affected by morphs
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

    MeshData _data;                  // data that isn't needed any more is dropped after the upload
    std::vector<ShapeVertex> _shape; // only if the mesh has morphs
    Bounds _bounds;
    std::vector<Bounds> _boneBounds;  // bounds of the vertices that each bone moves, in bone space
    std::vector<Bounds> _pieceBounds; // empty for small and skinned meshes
    bool _readable;
    std::int32_t _vertexCount = 0;
    std::uint32_t _version = 0; // globally unique; changes with each Set
    std::uint32_t _vertexArray = 0, _shapeBuffer = 0, _surfaceBuffer = 0, _indexBuffer = 0;
};

} // namespace engine
