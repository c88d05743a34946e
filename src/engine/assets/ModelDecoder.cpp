#include "engine/assets/GltfData.h"
#include "engine/physics/MeshCollider.h"

#include <algorithm>
#include <map>
#include <string>

// What takes long of a model, on any thread: its shapes.

namespace engine {
namespace {

// One mesh of the file: each of its primitives becomes a part with a material of its own.
class GltfMeshReader {
public:
    GltfMeshReader(GltfData& data, const tinygltf::Mesh& mesh, const tinygltf::Skin* skin)
        : _data(data), _mesh(mesh), _skin(skin) {}

    MeshData Read() {
        ReadMorphNames();
        for (const tinygltf::Primitive& primitive : _mesh.primitives)
            ReadPrimitive(primitive);
        if (_skin)
            ReadBindPoses();
        if (!_hasNormals)
            _result.ComputeNormals();
        return std::move(_result);
    }

private:
    void ReadMorphNames() {
        if (_mesh.primitives.empty())
            throw AssetError("has an empty mesh");
        _result.morphs.resize(_mesh.primitives[0].targets.size());
        const tinygltf::Value* names = FindExtra(_mesh.extras, "targetNames");
        for (std::size_t i = 0; names && i < std::min(_result.morphs.size(), names->ArrayLen()); ++i)
            if (const tinygltf::Value& name = names->Get(static_cast<int>(i)); name.IsString())
                _result.morphs[i].name = name.Get<std::string>();
    }

    // The values of an attribute for the vertices from `_first` on; where the primitive has none, `missing`.
    template <class T, class Convert>
    void ReadAttribute(const tinygltf::Primitive& primitive, const char* name, std::size_t width, std::vector<T>& to,
                       T missing, Convert convert) {
        const auto found = primitive.attributes.find(name);
        if (found == primitive.attributes.end()) {
            if (!to.empty())
                to.resize(_result.positions.size(), missing);
            return;
        }
        const std::vector<float> values = _data.ReadFloats(found->second, width);
        if (values.size() != (_result.positions.size() - _first) * width)
            throw AssetError("has vertices with missing values");
        to.resize(_first, missing);
        for (std::size_t i = 0; i < values.size(); i += width)
            to.push_back(convert(&values[i]));
    }

    void ReadPrimitive(const tinygltf::Primitive& primitive) {
        const auto position = primitive.attributes.find("POSITION");
        if (position == primitive.attributes.end())
            throw AssetError("has a mesh without positions");
        _first = _result.positions.size();
        const std::vector<float> positions = _data.ReadFloats(position->second, 3);
        for (std::size_t i = 0; i < positions.size(); i += 3)
            _result.positions.push_back(FromGltf(&positions[i]));

        _hasNormals = _hasNormals && primitive.attributes.contains("NORMAL");
        ReadAttribute(primitive, "NORMAL", 3, _result.normals, Vector3::Up(), FromGltf);
        ReadAttribute(primitive, "TANGENT", 4, _result.tangents, Vector4{1, 0, 0, 1}, [](const float* v) {
            return Vector4{-v[0], v[1], v[2], -v[3]};
        });
        const auto fromTop = [](const float* v) { return Vector2{v[0], 1 - v[1]}; };
        ReadAttribute(primitive, "TEXCOORD_0", 2, _result.uvs, Vector2{}, fromTop);
        ReadAttribute(primitive, "TEXCOORD_1", 2, _result.uvs1, Vector2{}, fromTop);
        ReadColors(primitive);
        if (_skin)
            ReadBoneWeights(primitive);
        ReadMorphs(primitive);
        ReadIndices(primitive);
    }

    void ReadColors(const tinygltf::Primitive& primitive) {
        const auto found = primitive.attributes.find("COLOR_0");
        const bool opaque = found != primitive.attributes.end() &&
                            GltfData::Get(_data.model.accessors, found->second).type == TINYGLTF_TYPE_VEC3;
        ReadAttribute(primitive, "COLOR_0", opaque ? 3 : 4, _result.colors, Color32{}, [&](const float* v) {
            return Color32(Color{v[0], v[1], v[2], opaque ? 1 : v[3]});
        });
    }

    void ReadBoneWeights(const tinygltf::Primitive& primitive) {
        const auto joints = primitive.attributes.find("JOINTS_0"), weights = primitive.attributes.find("WEIGHTS_0");
        if (joints == primitive.attributes.end() || weights == primitive.attributes.end())
            throw AssetError("has a skin without weights");
        const std::vector<std::uint32_t> bones = _data.ReadIndices(joints->second, 4);
        const std::vector<float> shares = _data.ReadFloats(weights->second, 4);
        const std::size_t count = _result.positions.size() - _first;
        if (bones.size() != count * 4 || shares.size() != count * 4)
            throw AssetError("has vertices with missing values");
        for (std::size_t i = 0; i < count; ++i)
            _result.boneWeights.push_back(MakeBoneWeight(&bones[i * 4], &shares[i * 4]));
    }

    BoneWeight MakeBoneWeight(const std::uint32_t* bones, const float* shares) const {
        int order[] = {0, 1, 2, 3};
        std::sort(order, order + 4, [&](int a, int b) { return shares[a] > shares[b]; });
        float sum = 0;
        for (int i = 0; i < 4; ++i)
            sum += std::max(shares[i], 0.f);
        BoneWeight result;
        for (int i = 0; i < 4 && sum > 0; ++i) {
            if (bones[order[i]] >= _skin->joints.size())
                throw AssetError("has weights for a bone that isn't there");
            result.bones[i] = static_cast<std::uint16_t>(bones[order[i]]);
            result.weights[i] = std::max(shares[order[i]], 0.f) / sum;
        }
        return result;
    }

    void ReadMorphs(const tinygltf::Primitive& primitive) {
        if (primitive.targets.size() != _result.morphs.size())
            throw AssetError("has a mesh with morphs in some of its parts only");
        for (std::size_t i = 0; i < primitive.targets.size(); ++i) {
            std::vector<Vector3> moves(_first), turns(_first);
            const auto& target = primitive.targets[i];
            ReadMorphAttribute(target, "POSITION", moves);
            ReadMorphAttribute(target, "NORMAL", turns);
            for (std::size_t j = _first; j < moves.size(); ++j)
                if (moves[j] != Vector3{} || turns[j] != Vector3{})
                    _result.morphs[i].deltas.push_back({static_cast<std::uint32_t>(j), moves[j], turns[j]});
        }
    }

    void ReadMorphAttribute(const std::map<std::string, int>& target, const char* name, std::vector<Vector3>& to) {
        if (const auto found = target.find(name); found != target.end()) {
            const std::vector<float> values = _data.ReadFloats(found->second, 3);
            for (std::size_t i = 0; i < values.size(); i += 3)
                to.push_back(FromGltf(&values[i]));
            if (to.size() != _result.positions.size())
                throw AssetError("has a morph of another size than its mesh");
        }
        to.resize(_result.positions.size());
    }

    void ReadIndices(const tinygltf::Primitive& primitive) {
        const bool lines = primitive.mode == TINYGLTF_MODE_LINE;
        if (!lines && primitive.mode != TINYGLTF_MODE_TRIANGLES)
            throw AssetError("has a mesh that is neither triangles nor lines");
        const std::size_t count = _result.positions.size() - _first;
        std::vector<std::uint32_t> indices;
        if (primitive.indices >= 0)
            indices = _data.ReadIndices(primitive.indices, 1);
        else
            for (std::size_t i = 0; i < count; ++i)
                indices.push_back(static_cast<std::uint32_t>(i));
        SubMesh part{static_cast<std::int32_t>(_result.indices.size()), static_cast<std::int32_t>(indices.size()),
                     lines ? MeshTopology::Lines : MeshTopology::Triangles};
        AddIndices(std::move(indices), lines);
        if (const tinygltf::Value* coarser = FindExtra(primitive.extras, "coarser"); coarser && !lines)
            ReadCoarserParts(*coarser, part);
        _result.subMeshes.push_back(std::move(part));
    }

    void AddIndices(std::vector<std::uint32_t> indices, bool lines) {
        if (indices.size() % (lines ? 2 : 3) != 0)
            throw AssetError("has a broken triangle");
        for (std::size_t i = 0; !lines && i < indices.size(); i += 3)
            std::swap(indices[i + 1], indices[i + 2]);
        for (const std::uint32_t index : indices) {
            if (index >= _result.positions.size() - _first)
                throw AssetError("has a triangle without a corner");
            _result.indices.push_back(static_cast<std::uint32_t>(_first + index));
        }
    }

    // {"extras": {"coarser": [{"indices": 7, "error": 0.003}]}}: an accessor, and how far that surface is from the
    // whole.
    void ReadCoarserParts(const tinygltf::Value& lists, SubMesh& part) {
        for (std::size_t i = 0; i < lists.ArrayLen(); ++i) {
            const tinygltf::Value& list = lists.Get(static_cast<int>(i));
            const tinygltf::Value *accessor = FindExtra(list, "indices"), *error = FindExtra(list, "error");
            if (!accessor || !accessor->IsInt() || !error || !error->IsNumber())
                throw AssetError("has a coarser part that says nothing");
            std::vector<std::uint32_t> indices = _data.ReadIndices(accessor->GetNumberAsInt(), 1);
            part.coarser.push_back({static_cast<std::int32_t>(_result.indices.size()),
                                    static_cast<std::int32_t>(indices.size()),
                                    static_cast<float>(error->GetNumberAsDouble())});
            AddIndices(std::move(indices), false);
        }
    }

    void ReadBindPoses() {
        _result.bindPoses.resize(_skin->joints.size());
        if (_skin->inverseBindMatrices < 0)
            return;
        const std::vector<float> matrices = _data.ReadFloats(_skin->inverseBindMatrices, 16);
        if (matrices.size() != _skin->joints.size() * 16)
            throw AssetError("has a skin with missing bones");
        for (std::size_t i = 0; i < _result.bindPoses.size(); ++i)
            _result.bindPoses[i] = MatrixFromGltf(&matrices[i * 16]);
    }

    GltfData& _data;
    const tinygltf::Mesh& _mesh;
    const tinygltf::Skin* _skin; // or null
    MeshData _result;
    std::size_t _first = 0; // vertex of the primitive at hand
    bool _hasNormals = true;
};

} // namespace

std::shared_ptr<GltfData> DecodeModel(std::span<const std::uint8_t> bytes) {
    auto data = std::make_shared<GltfData>(bytes);
    const tinygltf::Model& model = data->model;
    for (const tinygltf::Node& node : model.nodes) {
        if (node.mesh < 0)
            continue;
        const tinygltf::Mesh& source = GltfData::Get(model.meshes, node.mesh);
        if (FindLayer(node, "solid")) {
            std::shared_ptr<const CollisionMesh>& solid = data->solids[node.mesh];
            if (!solid)
                solid = std::make_shared<CollisionMesh>(GltfMeshReader(*data, source, nullptr).Read());
            continue;
        }
        const tinygltf::Skin* skin = node.skin >= 0 ? &GltfData::Get(model.skins, node.skin) : nullptr;
        const auto [mesh, isNew] = data->meshes.try_emplace({node.mesh, node.skin});
        if (isNew)
            mesh->second = GltfMeshReader(*data, source, skin).Read();
        if (isNew && skin) // who walks comes in crowds
            mesh->second.AddCoarserParts();
    }
    return data;
}

} // namespace engine
