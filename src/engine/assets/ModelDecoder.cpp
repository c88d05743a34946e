/*
 * Decodes a binary glTF model into render meshes, collision meshes and skin data. DecodeModel
 * walks the nodes and reads each distinct pair of mesh and skin once with a GltfMeshReader, which
 * appends the primitives one after another to common vertex and index lists. Nodes in the "solid"
 * layer yield collision meshes instead, and skinned meshes get generated levels of detail. The
 * work is charged to the model's budget along the way, and a stop request is noticed between
 * meshes. FindLeftOutOfModel runs the same decoding to collect what had to be skipped.
 */
#include "engine/assets/GltfData.h"
#include "engine/math/LinearColor.h"
#include "engine/physics/MeshCollider.h"

#include <algorithm>
#include <map>
#include <numeric>
#include <string>

#include <meshoptimizer.h>

// Decodes the meshes of a model, which takes long. Thread-safe.

namespace engine {
namespace {

// Reads a mesh of the file. Each primitive becomes a submesh with its own material.
class GltfMeshReader {
public:
    // The reader keeps references to the arguments, so they must outlive it.
    GltfMeshReader(GltfData& data, const tinygltf::Mesh& mesh, const tinygltf::Skin* skin)
        : _data(data), _mesh(mesh), _skin(skin) {}

    // Call this once per reader, as it moves the result out. The morph list must exist before the
    // primitives are read, since each is compared with it, and joints can be dropped only when the
    // weights of all primitives are known.
    GltfMesh Read() {
        if (_skin && _skin->joints.empty())
            throw AssetError("has a skin without bones");
        ReadMorphNames();
        for (const tinygltf::Primitive& primitive : _mesh.primitives)
            ReadPrimitive(primitive);
        if (!_skin)
            return {std::move(_result), {}};
        ReadBindPoses();
        std::vector<int> joints = _skin->joints;
        // Joints are dropped only if there are too many, and the limit is then applied to the
        // rest. A rig with 400 joints passes if its vertices use 120 of them, but not if they use
        // 300.
        if (joints.size() > Mesh::mostBones)
            DropUnusedJoints(joints);
        if (joints.size() > Mesh::mostBones)
            throw AssetError("has a mesh with more than 256 bones");
        return {std::move(_result), std::move(joints)};
    }

private:
    void ReadMorphNames() {
        if (_mesh.primitives.empty())
            throw AssetError("has an empty mesh");
        // The first primitive sets the number of morph targets, and ReadMorphs refuses primitives
        // that differ. Names are optional: surplus ones are ignored, and targets without one stay
        // unnamed.
        _result.morphs.resize(_mesh.primitives[0].targets.size());
        const tinygltf::Value* names = FindExtra(_mesh.extras, "targetNames");
        for (std::size_t i = 0; names && i < std::min(_result.morphs.size(), names->ArrayLen()); ++i)
            if (const tinygltf::Value& name = names->Get(static_cast<int>(i)); name.IsString())
                _result.morphs[i].name = name.Get<std::string>();
    }

    // Reads an attribute for the vertices from `_first` on. If the primitive doesn't have it, uses `missing`.
    template <class T, class Convert>
    void ReadAttribute(const tinygltf::Primitive& primitive, const std::string& name, std::size_t width,
                       std::vector<T>& to, T missing, Convert convert) {
        // Keeps each attribute list either empty or as long as the positions, so the positions of
        // the primitive must have been added before. An attribute that no primitive has had so far
        // takes no memory.
        const auto found = primitive.attributes.find(name);
        if (found == primitive.attributes.end()) {
            if (!to.empty())
                to.resize(_result.positions.size(), missing);
            return;
        }
        const std::vector<float> values = TakeCorners(_data.ReadFloats(found->second, width), width);
        // The first resize fills in earlier primitives that lacked the attribute, the second makes
        // room for this one. If 100 vertices without colors are followed by 50 with colors, the
        // list grows to 100 entries of `missing`, then to 150, and the values are written from 100
        // on.
        to.resize(_first, missing);
        to.resize(_result.positions.size());
        for (std::size_t i = 0; i < values.size(); i += width)
            to[_first + i / width] = convert(&values[i]);
    }

    // Expands indexed vertices to one per triangle corner, if the mesh needs them.
    template <class T>
    std::vector<T> TakeCorners(std::vector<T> values, std::size_t width) {
        // An accessor must have a value for each vertex of the primitive. As ReadIndices has
        // limited the corners to `_count`, the lookups below stay within `values`.
        if (values.size() != _count * width)
            throw AssetError("has vertices with missing attributes");
        if (_corners.empty())
            return values;
        // Charged before allocating, because indices can repeat a vertex many times. A square with
        // 4 vertices and 6 indices grows from 12 to 18 position values.
        _data.Spend(_corners.size() * width);
        std::vector<T> result;
        result.reserve(_corners.size() * width);
        for (const std::uint32_t corner : _corners)
            result.insert(result.end(), &values[corner * width], &values[corner * width] + width);
        return result;
    }

    // The order matters: ReadCorners needs `_count`, TakeCorners needs `_corners`, and the
    // attributes are sized by the positions. The submesh takes its start from the index list
    // before AddIndices extends it.
    void ReadPrimitive(const tinygltf::Primitive& primitive) {
        const auto position = primitive.attributes.find("POSITION");
        if (position == primitive.attributes.end())
            throw AssetError("has a mesh without positions");
        _first = _result.positions.size();
        std::vector<float> positions = _data.ReadFloats(position->second, 3);
        _count = positions.size() / 3;
        std::vector<std::uint32_t> indices = ReadCorners(primitive);
        // Triangles without normals get one normal per face, which is possible only if no two
        // triangles share a vertex.
        const bool lines = IsLines(primitive), flat = !lines && !primitive.attributes.contains("NORMAL");
        constexpr std::size_t cornerCost = 16; // to build a mesh or collider, for each vertex and index
        _data.Spend((_count + indices.size()) * cornerCost);
        SubMesh part{static_cast<std::int32_t>(_result.indices.size()), static_cast<std::int32_t>(indices.size()),
                     lines ? MeshTopology::Lines : MeshTopology::Triangles};
        // A primitive that yields no indices, such as points, adds no vertices but still gets a
        // submesh, so submeshes keep the same numbers as the primitives.
        if (indices.empty())
            return _result.subMeshes.push_back(std::move(part));
        // Corners left from a preceding flat primitive would wrongly expand the vertices of this
        // one.
        _corners.clear();
        if (flat) { // triangles don't share vertices
            // `_corners` keeps the file's indices for expanding the attributes, while the new
            // indices just count up: 0, 2, 1, 0, 3, 2 becomes 0, 1, 2, 3, 4, 5.
            _corners = indices;
            std::iota(indices.begin(), indices.end(), 0);
        }
        positions = TakeCorners(std::move(positions), 3);
        _result.positions.resize(_first + positions.size() / 3);
        for (std::size_t i = 0; i < positions.size(); i += 3)
            _result.positions[_first + i / 3] = FromGltf(&positions[i]);

        ReadAttribute(primitive, "NORMAL", 3, _result.normals, Vector3::Up(), FromGltf);
        // Mirrors the tangent along x. This reverses the handedness of the tangent space, which w
        // holds, so its sign changes as well: (1, 0, 0, 1) becomes (-1, 0, 0, -1).
        ReadAttribute(primitive, "TANGENT", 4, _result.tangents, Vector4{1, 0, 0, 1}, [](const float* v) {
            return Vector4{-v[0], v[1], v[2], -v[3]};
        });
        // The material decides which sets of texture coordinates are read: the one of its base
        // color texture goes to `uvs`, the one of its emissive texture to `uvs1`.
        const tinygltf::Material& material = _data.GetMaterial(primitive.material);
        ReadUvs(primitive, PicturePlace(material.pbrMetallicRoughness.baseColorTexture, 0), _result.uvs);
        ReadUvs(primitive, PicturePlace(material.emissiveTexture, 1), _result.uvs1);
        ReadColors(primitive);
        if (_skin)
            ReadBoneWeights(primitive);
        ReadMorphs(primitive, indices.size());
        // The full-detail indices must be added before the coarser ones, as `part` already refers
        // to the current end of the list.
        AddIndices(indices);
        // Coarser levels refer to the file's shared vertices. Flat primitives have had these
        // expanded, so their levels are ignored.
        if (flat)
            ComputeFlatNormals();
        else if (const tinygltf::Value* coarser = FindExtra(primitive.extras, "coarser"); coarser && !lines)
            ReadCoarserParts(*coarser, part);
        _result.subMeshes.push_back(std::move(part));
    }

    // Each three vertices from `_first` on are one triangle, already turned by ReadCorners, which
    // determines the side that the normal points to. The corners (0, 0, 0), (0, 0, 1), (1, 0, 0)
    // give (0, 1, 0). A triangle without area has no direction and keeps the upward normal instead
    // of being divided by 0.
    void ComputeFlatNormals() {
        _result.normals.resize(_result.positions.size(), Vector3::Up());
        for (std::size_t i = _first; i + 2 < _result.positions.size(); i += 3) {
            const Vector3* const corners = &_result.positions[i];
            const Vector3 normal = Cross(corners[1] - corners[0], corners[2] - corners[0]);
            if (const float length = Length(normal); length > 0)
                std::fill_n(&_result.normals[i], 3, normal / length);
        }
    }

    void ReadUvs(const tinygltf::Primitive& primitive, const PicturePlace& place, std::vector<Vector2>& to) {
        ReadAttribute(primitive, "TEXCOORD_" + std::to_string(place.uvs), 2, to, Vector2{}, [&](const float* v) {
            // `place` is applied to the file's coordinates, so v must be flipped afterwards.
            const Vector2 uv = place.Get({v[0], v[1]});
            return Vector2{uv.x, 1 - uv.y}; // in glTF, v is 0 at the upper edge
        });
    }

    void ReadColors(const tinygltf::Primitive& primitive) {
        const auto found = primitive.attributes.find("COLOR_0");
        // Colors with three components have no alpha. Reading v[3] for them would give the red of
        // the next vertex, or run past the end at the last one, so they are read with width 3 and
        // get alpha 1. Alpha doesn't go through GetByteFromLight like the other components.
        const bool opaque = found != primitive.attributes.end() &&
                            GltfData::Get(_data.model.accessors, found->second).type == TINYGLTF_TYPE_VEC3;
        ReadAttribute(primitive, "COLOR_0", opaque ? 3 : 4, _result.colors, Color32{}, [&](const float* v) {
            return Color32(GetByteFromLight(v[0]), GetByteFromLight(v[1]), GetByteFromLight(v[2]),
                           Color32(Color{0, 0, 0, opaque ? 1 : v[3]}).a);
        });
    }

    // Unlike other attributes, weights have no fallback: each primitive of a skinned mesh that has
    // indices must provide both lists, which keeps `boneWeights` as long as the positions.
    void ReadBoneWeights(const tinygltf::Primitive& primitive) {
        const auto joints = primitive.attributes.find("JOINTS_0"), weights = primitive.attributes.find("WEIGHTS_0");
        if (joints == primitive.attributes.end() || weights == primitive.attributes.end())
            throw AssetError("has a skin without weights");
        const std::vector<std::uint32_t> bones = TakeCorners(_data.ReadIndices(joints->second, 4), 4);
        const std::vector<float> shares = TakeCorners(_data.ReadFloats(weights->second, 4), 4);
        for (std::size_t i = 0; i < bones.size(); i += 4)
            _result.boneWeights.push_back(MakeBoneWeight(&bones[i], &shares[i]));
    }

    // Sorts the four bones by descending weight and scales the weights to a sum of 1, with
    // negative ones counted as 0. The shares 0.2, 0.6, 0, 0 become 0.75, 0.25, 0, 0, with the
    // second bone first. If no share is positive, the result keeps its initial values.
    BoneWeight MakeBoneWeight(const std::uint32_t* bones, const float* shares) const {
        int order[] = {0, 1, 2, 3};
        std::sort(order, order + 4, [&](int a, int b) { return shares[a] > shares[b]; });
        float sum = 0;
        for (int i = 0; i < 4; ++i)
            sum += std::max(shares[i], 0.f);
        BoneWeight result;
        for (int i = 0; i < 4 && sum > 0; ++i) {
            // Bones with weight 0 are checked as well, because DropUnusedJoints uses their numbers
            // as indices, too. The upper limit makes the numbers fit into 16 bits.
            if (bones[order[i]] >= std::min<std::size_t>(_skin->joints.size(), UINT16_MAX))
                throw AssetError("has weights for a bone that doesn't exist");
            result.bones[i] = static_cast<std::uint16_t>(bones[order[i]]);
            result.weights[i] = std::max(shares[order[i]], 0.f) / sum;
        }
        return result;
    }

    void ReadMorphs(const tinygltf::Primitive& primitive, std::size_t indexCount) {
        if (primitive.targets.size() != _result.morphs.size())
            throw AssetError("has a mesh whose parts have different morph targets");
        for (std::size_t i = 0; i < primitive.targets.size(); ++i) {
            // Count each morph target against the read limit, even an empty one, as processing it takes time, too.
            _data.Spend(_result.positions.size() + indexCount);
            // Both lists start with `_first` zero entries, so that an index in them is also the
            // index of the vertex in the whole mesh. Only vertices that the target changes are
            // stored.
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
            const std::vector<float> values = TakeCorners(_data.ReadFloats(found->second, 3), 3);
            for (std::size_t i = 0; i < values.size(); i += 3)
                to.push_back(FromGltf(&values[i]));
        }
        // Has an effect only if the target lacks the attribute; its vertices then get zero
        // vectors.
        to.resize(_result.positions.size());
    }

    static bool IsLines(const tinygltf::Primitive& primitive) {
        return primitive.mode == TINYGLTF_MODE_LINE || primitive.mode == TINYGLTF_MODE_LINE_LOOP ||
               primitive.mode == TINYGLTF_MODE_LINE_STRIP;
    }

    // Returns the indices of separate lines or triangles. Triangles are clockwise, seen from the front.
    std::vector<std::uint32_t> ReadCorners(const tinygltf::Primitive& primitive) {
        std::vector<std::uint32_t> list;
        if (primitive.indices >= 0) {
            list = ReadIndices(primitive.indices);
        } else {
            // Without indices, the vertices are used in the order of the file.
            list.resize(_count);
            std::iota(list.begin(), list.end(), 0);
        }
        if (primitive.mode != TINYGLTF_MODE_LINE && primitive.mode != TINYGLTF_MODE_TRIANGLES)
            _data.Spend(list.size() * 2); // converting a strip can triple the number of indices
        if (IsLines(primitive)) {
            if (primitive.mode == TINYGLTF_MODE_LINE_LOOP)
                list.push_back(list.front());
            if (primitive.mode != TINYGLTF_MODE_LINE)
                return JoinLines(list);
            // Drops an index without a partner, so 5 indices give 2 lines.
            list.resize(list.size() / 2 * 2);
            return list;
        }
        if (primitive.mode == TINYGLTF_MODE_TRIANGLE_FAN)
            return TurnTriangles(SplitFan(list));
        if (primitive.mode == TINYGLTF_MODE_TRIANGLE_STRIP)
            return TurnTriangles(SplitStrip(list));
        if (primitive.mode == TINYGLTF_MODE_TRIANGLES)
            return TurnTriangles(std::move(list));
        // The empty result makes ReadPrimitive add an empty submesh, so the rest of the model
        // still loads.
        _data.LeaveOut("point primitives");
        return {};
    }

    // Indices count from the primitive's first vertex, so with 4 vertices an index of 4 is
    // refused. TakeCorners and the users of the finished mesh depend on this check, and the lists
    // of coarser levels pass through it, too.
    std::vector<std::uint32_t> ReadIndices(int accessor) {
        std::vector<std::uint32_t> indices = _data.ReadIndices(accessor, 1);
        if (std::ranges::any_of(indices, [&](std::uint32_t index) { return index >= _count; }))
            throw AssetError("has an incomplete triangle");
        return indices;
    }

    static std::vector<std::uint32_t> JoinLines(const std::vector<std::uint32_t>& chain) {
        std::vector<std::uint32_t> lines;
        for (std::size_t i = 1; i < chain.size(); ++i)
            lines.insert(lines.end(), {chain[i - 1], chain[i]});
        return lines;
    }
    // The first vertex belongs to each triangle: 0, 1, 2, 3 gives 0, 1, 2 and 0, 2, 3.
    static std::vector<std::uint32_t> SplitFan(const std::vector<std::uint32_t>& fan) {
        std::vector<std::uint32_t> triangles;
        for (std::size_t i = 2; i < fan.size(); ++i)
            triangles.insert(triangles.end(), {fan[0], fan[i - 1], fan[i]});
        return triangles;
    }
    static std::vector<std::uint32_t> SplitStrip(const std::vector<std::uint32_t>& strip) {
        // Fewer than 3 indices make no triangle, and meshoptimizer's bound, (n - 2) * 3, isn't
        // meant for them.
        if (strip.size() < 3)
            return {};
        std::vector<std::uint32_t> triangles(meshopt_unstripifyBound(strip.size()));
        // The bound is only an upper limit: 5 indices give up to 9, but degenerate triangles are
        // left out, so the list is cut to the returned size.
        triangles.resize(meshopt_unstripify(triangles.data(), strip.data(), strip.size(), UINT32_MAX));
        return triangles;
    }
    // Front faces are counterclockwise in glTF, so two corners are swapped: 0, 1, 2 becomes 0, 2,
    // 1. Cutting off an incomplete triangle first, such as the last of 7 indices, keeps i + 2 in
    // range.
    static std::vector<std::uint32_t> TurnTriangles(std::vector<std::uint32_t> triangles) {
        triangles.resize(triangles.size() / 3 * 3);
        for (std::size_t i = 0; i < triangles.size(); i += 3)
            std::swap(triangles[i + 1], triangles[i + 2]);
        return triangles;
    }

    // `indices` are relative to the primitive's first vertex.
    void AddIndices(const std::vector<std::uint32_t>& indices) {
        // If the primitive starts at vertex 100, its index 3 is stored as 103.
        std::size_t next = _result.indices.size();
        _result.indices.resize(next + indices.size());
        for (const std::uint32_t index : indices)
            _result.indices[next++] = static_cast<std::uint32_t>(_first + index);
    }

    // {"extras": {"coarser": [{"indices": 7, "error": 0.003}]}} lists levels of detail (LOD): the accessor with the
    // indices of each, and the distance of its surface from the original one.
    void ReadCoarserParts(const tinygltf::Value& lists, SubMesh& part) {
        for (std::size_t i = 0; i < lists.ArrayLen(); ++i) {
            const tinygltf::Value& list = lists.Get(static_cast<int>(i));
            const tinygltf::Value *accessor = FindExtra(list, "indices"), *error = FindExtra(list, "error");
            if (!accessor || !accessor->IsInt() || !error || !error->IsNumber())
                throw AssetError("has an entry in \"coarser\" without \"indices\" or \"error\"");
            // A level adds only indices and reuses the vertices of the primitive. Its start is
            // recorded before AddIndices moves the end of the list.
            const std::vector<std::uint32_t> indices = TurnTriangles(ReadIndices(accessor->GetNumberAsInt()));
            part.coarser.push_back({static_cast<std::int32_t>(_result.indices.size()),
                                    static_cast<std::int32_t>(indices.size()),
                                    static_cast<float>(error->GetNumberAsDouble())});
            AddIndices(indices);
        }
    }

    void ReadBindPoses() {
        _result.bindPoses.resize(_skin->joints.size());
        // The matrices are optional in glTF. The list has been resized before, so it matches the
        // joints in either case.
        if (_skin->inverseBindMatrices < 0)
            return;
        const std::vector<float> matrices = _data.ReadFloats(_skin->inverseBindMatrices, 16);
        if (matrices.size() != _skin->joints.size() * 16)
            throw AssetError("has a skin with missing bind matrices");
        for (std::size_t i = 0; i < _result.bindPoses.size(); ++i)
            _result.bindPoses[i] = MatrixFromGltf(&matrices[i * 16]);
    }

    // Removes joints that don't affect any vertex. Rigs can have hundreds of such control joints.
    void DropUnusedJoints(std::vector<int>& joints) {
        // Moves the used joints and their bind poses to the front in their old order. `count`
        // never exceeds `i`, so no entry is overwritten before it has been read. If joints 10, 11,
        // 12, 13 are used except for 11, the list becomes 10, 12, 13 and `places` is 0, 0, 1, 2.
        std::vector<bool> isUsed(joints.size());
        isUsed[0] = true; // root bone, if the skin doesn't specify one
        for (const BoneWeight& weight : _result.boneWeights)
            for (int i = 0; i < 4; ++i)
                if (weight.weights[i] > 0)
                    isUsed[weight.bones[i]] = true;
        std::vector<std::uint16_t> places(joints.size());
        std::uint16_t count = 0;
        for (std::size_t i = 0; i < joints.size(); ++i)
            if (isUsed[i]) {
                joints[count] = joints[i];
                _result.bindPoses[count] = _result.bindPoses[i];
                places[i] = count++;
            }
        joints.resize(count);
        _result.bindPoses.resize(count);
        // The weights must follow the joints to their new places. Dropped joints have place 0, so
        // they now refer to the root bone, but with weight 0.
        for (BoneWeight& weight : _result.boneWeights)
            for (std::uint16_t& bone : weight.bones)
                bone = places[bone];
    }

    GltfData& _data;
    const tinygltf::Mesh& _mesh;
    const tinygltf::Skin* _skin; // null for unskinned meshes
    MeshData _result;
    // The current primitive's first vertex in the result, and the number of its vertices in the file.
    std::size_t _first = 0, _count = 0;
    std::vector<std::uint32_t> _corners; // indices to expand to separate vertices; empty if vertices are shared
};

// Returns the parent index of each node, or -1.
std::vector<int> FindParents(const tinygltf::Model& model) {
    // Child indices outside the list are skipped. If several nodes list the same child, the last
    // one counts as its parent.
    std::vector<int> parents(model.nodes.size(), -1);
    for (std::size_t i = 0; i < model.nodes.size(); ++i)
        for (const int child : model.nodes[i].children)
            if (child >= 0 && static_cast<std::size_t>(child) < parents.size())
                parents[child] = static_cast<int>(i);
    return parents;
}

// Returns the nearest ancestor of each joint that is a joint, too, or -1.
std::vector<int> FindBoneParents(const std::vector<int>& joints, const std::vector<int>& parents) {
    constexpr int deepest = 256; // the importer rejects deeper hierarchies and cycles
    // The entry for -1 ends the search at a root node like at a joint, and guarantees that
    // `parents` is never read at -1. For joints 4 and 7, where 7 is a child of 5, 5 of 4, and 4 is
    // a root, the result is -1, 0.
    std::map<int, int> bones{{-1, -1}};
    for (std::size_t i = 0; i < joints.size(); ++i)
        bones.emplace(joints[i], static_cast<int>(i));
    std::vector<int> result;
    for (const int joint : joints) {
        int node = GltfData::Get(parents, joint);
        for (int depth = 0; !bones.contains(node) && depth < deepest; ++depth)
            node = parents[node];
        // The search can also end at the depth limit, for example in a cycle. The joint then
        // counts as a root.
        result.push_back(bones.contains(node) ? bones[node] : -1);
    }
    return result;
}

} // namespace

std::shared_ptr<GltfData> DecodeModel(std::span<const std::uint8_t> bytes, std::shared_ptr<DecodingBudget> budget,
                                      const std::stop_token& stop) {
    if (!budget)
        budget = std::make_shared<DecodingBudget>(bytes.size());
    auto data = std::make_shared<GltfData>(bytes, std::move(budget));
    const tinygltf::Model& model = data->model;
    const std::vector<int> parents = FindParents(model);
    // Throwing leaves DecodeModel at once, so a cancelled model is never returned half decoded.
    const auto check = [&stop] {
        if (stop.stop_requested())
            throw AssetError("isn't needed any more");
    };
    for (const tinygltf::Node& node : model.nodes) {
        if (node.mesh < 0)
            continue;
        check();
        const tinygltf::Mesh& source = GltfData::Get(model.meshes, node.mesh);
        // A solid node gets no render mesh. Its shape is read without the skin and stored by mesh
        // alone, so nodes with the same mesh share one collision mesh.
        if (FindLayer(node, "solid")) {
            std::shared_ptr<const CollisionMesh>& solid = data->solids[node.mesh];
            if (!solid)
                solid = std::make_shared<CollisionMesh>(GltfMeshReader(*data, source, nullptr).Read().data);
            continue;
        }
        const tinygltf::Skin* skin = node.skin >= 0 ? &GltfData::Get(model.skins, node.skin) : nullptr;
        // The skin is part of the key because the joints, bind poses and weights depend on it.
        // Nodes with the same pair find the existing entry and skip the work.
        const auto [mesh, isNew] = data->meshes.try_emplace({node.mesh, node.skin});
        if (!isNew)
            continue;
        mesh->second = GltfMeshReader(*data, source, skin).Read();
        if (!skin)
            continue;
        // Skinned meshes are characters. These appear in crowds, mostly at a distance, so generate levels of detail
        // (LOD).
        check();
        MeshData& shape = mesh->second.data;
        constexpr std::size_t indexCost = 32;
        // Two submeshes with 5,000 vertices in total and 24,000 indices cost 2 * 5,000 + 24,000 *
        // 32 = 778,000 units.
        data->Spend(shape.subMeshes.size() * shape.positions.size() + shape.indices.size() * indexCost);
        // Takes the joints from the finished mesh, not from the skin, as bone numbers refer to the
        // list after unused joints were dropped.
        shape.AddCoarserParts(FindBoneParents(mesh->second.joints, parents));
    }
    return data;
}

// Errors in the meshes are thrown by DecodeModel, but a faulty image is only added to the result.
// Just the images that a material uses as base color or emissive texture are checked, and one used
// several times is listed once.
std::set<std::string> FindLeftOutOfModel(std::span<const std::uint8_t> bytes) {
    const std::shared_ptr<GltfData> data = DecodeModel(bytes);
    for (const tinygltf::Material& material : data->model.materials)
        for (const tinygltf::TextureInfo& use :
             {material.pbrMetallicRoughness.baseColorTexture, material.emissiveTexture})
            if (use.index >= 0) {
                const auto picture = data->GetPicture(GltfData::Get(data->model.textures, use.index));
                if (const char* fault = picture.empty() ? nullptr : Picture::Decode(picture).fault)
                    data->LeaveOut(std::string("an image that ") + fault);
            }
    return data->leftOut;
}

} // namespace engine
