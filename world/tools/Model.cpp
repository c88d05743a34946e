/*
 * Stores a model as a GLB, and implements operations on meshes and nodes. GlbWriter fills a
 * tinygltf model in steps: nodes, meshes, the skin, then the clips. Their numbers go through
 * AddData into one shared buffer, and the accessor index it returns links them to their user.
 * Nodes and meshes keep their indices from the Model, so parents, bones and clips can refer to
 * them directly. Coordinates are mirrored on the way out, while the Model stays unchanged.
 */
#include "world/tools/Model.h"

#include "engine/graphics/Mesh.h"
#include "engine/math/LinearColor.h"

#include <algorithm>
#include <cstring>
#include <sstream>
#include <stdexcept>

#include <meshoptimizer.h>
#include <tiny_gltf.h>

namespace world {
namespace {

// glTF stores linear colours. With 16 bits, the client gets back each of the 256 sRGB values exactly.
std::uint16_t GetLight(std::uint8_t shown) {
    // Built once, on the first call, since each vertex needs three lookups. Adding 0.5 rounds to
    // the nearest value instead of down.
    static const std::vector<std::uint16_t> lights = [] {
        std::vector<std::uint16_t> list;
        for (int i = 0; i < 256; ++i)
            list.push_back(
                static_cast<std::uint16_t>(engine::GetLightFromShown(static_cast<float>(i) / 255) * 65535 + 0.5f));
        return list;
    }();
    return lights[shown];
}

// glTF is right-handed: negate x, and the rotations about y and z.
class GlbWriter {
public:
    explicit GlbWriter(const Model& model) : _model(model) { _gltf.buffers.resize(1); }

    // Call this once per writer, because each step appends to _gltf. The model needs a material
    // for each mesh.
    std::vector<std::uint8_t> Write() {
        _gltf.asset.version = "2.0";
        _gltf.asset.generator = "Brightmere";
        AddNodes();
        for (std::size_t i = 0; i < _model.meshes.size(); ++i)
            AddMesh(_model.meshes[i], _model.materials[i]);
        // AddNodes has already pointed the nodes with meshes to skin 0; without meshes, nothing
        // would use it.
        if (_model.firstBone >= 0 && !_model.meshes.empty())
            AddSkin();
        for (const Clip& clip : _model.clips)
            AddClip(clip);
        if (_gltf.buffers[0].data.empty())
            _gltf.buffers.clear(); // a skeleton without meshes and clips has no data
        std::ostringstream stream;
        tinygltf::TinyGLTF().WriteGltfSceneToStream(&_gltf, stream, false, true);
        const std::string bytes = stream.str();
        return {bytes.begin(), bytes.end()};
    }

private:
    void AddNodes() {
        _gltf.scenes.emplace_back();
        // A parent must come before its children in the list, as its glTF node has to exist when a
        // child is added to it. Nodes without a parent become roots of the scene.
        for (std::size_t i = 0; i < _model.nodes.size(); ++i) {
            const Node& node = _model.nodes[i];
            tinygltf::Node& made = _gltf.nodes.emplace_back();
            made.name = node.name;
            made.mesh = node.mesh;
            made.translation = {-node.position.x, node.position.y, node.position.z};
            if (node.mesh >= 0 && _model.firstBone >= 0)
                made.skin = 0;
            // A solid node gets no layer or shadow entry. The defaults, layer 0 with shadows, are
            // left out, so a plain node has no extras.
            if (node.solidLayer >= 0)
                made.extras = tinygltf::Value(tinygltf::Value::Object{{"solid", tinygltf::Value(node.solidLayer)}});
            else if (node.layer > 0 || !node.castsShadows)
                made.extras = tinygltf::Value(tinygltf::Value::Object{{"layer", tinygltf::Value(node.layer)},
                                                                      {"shadows", tinygltf::Value(node.castsShadows)}});
            (node.parent < 0 ? _gltf.scenes[0].nodes : _gltf.nodes[node.parent].children)
                .push_back(static_cast<int>(i));
        }
    }

    // Appends the values to the buffer and returns the index of their new accessor. width is the
    // number of values per element: 12 floats of width 3 make 4 elements. T must fit
    // componentType.
    template <class T>
    int AddData(const std::vector<T>& values, int width, int type, int componentType, int target) {
        std::vector<unsigned char>& data = _gltf.buffers[0].data;
        // Pads to a multiple of 4, as glTF wants aligned data: 10 bytes become (10 + 3) / 4 * 4 =
        // 12. The offset must be taken after this.
        data.resize((data.size() + 3) / 4 * 4);
        tinygltf::BufferView view;
        view.buffer = 0;
        view.byteOffset = data.size();
        view.byteLength = values.size() * sizeof(T);
        view.target = target;
        data.resize(data.size() + view.byteLength);
        std::memcpy(data.data() + view.byteOffset, values.data(), view.byteLength);
        tinygltf::Accessor accessor;
        accessor.bufferView = static_cast<int>(_gltf.bufferViews.size());
        accessor.componentType = componentType;
        accessor.type = type;
        accessor.count = values.size() / width;
        _gltf.bufferViews.push_back(std::move(view));
        _gltf.accessors.push_back(std::move(accessor));
        return static_cast<int>(_gltf.accessors.size()) - 1;
    }
    int AddFloats(const std::vector<float>& values, int width, int target = 0) {
        static constexpr int types[] = {0, TINYGLTF_TYPE_SCALAR, TINYGLTF_TYPE_VEC2, TINYGLTF_TYPE_VEC3,
                                        TINYGLTF_TYPE_VEC4};
        const int type = width == 16 ? TINYGLTF_TYPE_MAT4 : types[width];
        const int accessor = AddData(values, width, type, TINYGLTF_COMPONENT_TYPE_FLOAT, target);
        if (width == 16)
            return accessor;
        // glTF requires these bounds for positions and key times. They're taken per component: (1,
        // 5, 2) and (3, 0, 4) give the minimum (1, 0, 2) and the maximum (3, 5, 4).
        std::vector<double> min(width, 1e30), max(width, -1e30);
        for (std::size_t i = 0; i < values.size(); ++i) {
            min[i % width] = std::min<double>(min[i % width], values[i]);
            max[i % width] = std::max<double>(max[i % width], values[i]);
        }
        _gltf.accessors[accessor].minValues = min;
        _gltf.accessors[accessor].maxValues = max;
        return accessor;
    }

    void AddMesh(const Mesh& mesh, const std::string& material) {
        std::vector<float> positions, normals, uvs, uvs1, weights;
        std::vector<std::uint16_t> colors, bones;
        for (const Vertex& v : mesh.vertices) {
            positions.insert(positions.end(), {-v.position.x, v.position.y, v.position.z});
            normals.insert(normals.end(), {-v.normal.x, v.normal.y, v.normal.z});
            uvs.insert(uvs.end(), {v.uv.x, 1 - v.uv.y});
            uvs1.insert(uvs1.end(), {v.uv1.x, 1 - v.uv1.y});
            const engine::Color32 c = v.color;
            // Alpha isn't light, so it's just stretched to 16 bits: 255 * 257 = 65535.
            colors.insert(colors.end(),
                          {GetLight(c.r), GetLight(c.g), GetLight(c.b), static_cast<std::uint16_t>(c.a * 257)});
            bones.insert(bones.end(), v.bones.begin(), v.bones.end());
            weights.insert(weights.end(), v.weights.begin(), v.weights.end());
        }
        constexpr int vertices = TINYGLTF_TARGET_ARRAY_BUFFER;
        tinygltf::Primitive part;
        part.mode = TINYGLTF_MODE_TRIANGLES;
        // The material itself is added at the end of this method, so the present count is its
        // index, and mesh i gets material i.
        part.material = static_cast<int>(_gltf.materials.size());
        part.attributes["POSITION"] = AddFloats(positions, 3, vertices);
        part.attributes["NORMAL"] = AddFloats(normals, 3, vertices);
        part.attributes["TEXCOORD_0"] = AddFloats(uvs, 2, vertices);
        if (std::ranges::any_of(mesh.vertices, [](const Vertex& v) { return v.uv1 != Vector2(); }))
            part.attributes["TEXCOORD_1"] = AddFloats(uvs1, 2, vertices);
        part.attributes["COLOR_0"] =
            AddData(colors, 4, TINYGLTF_TYPE_VEC4, TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT, vertices);
        // Marks the colours as fractions, with 65535 as 1. This takes the last accessor, so it
        // must come before another one is added.
        _gltf.accessors.back().normalized = true;
        // Bone numbers count from firstBone, as the joints in AddSkin do: with firstBone 2, bone 3
        // is node 5.
        if (_model.firstBone >= 0) {
            part.attributes["JOINTS_0"] =
                AddData(bones, 4, TINYGLTF_TYPE_VEC4, TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT, vertices);
            part.attributes["WEIGHTS_0"] = AddFloats(weights, 4, vertices);
        }
        part.indices = AddIndices(mesh.indices);
        if (_model.firstBone >= 0)
            AddCoarserParts(mesh, part);
        tinygltf::Mesh made;
        AddMorphs(mesh, made, part);
        made.primitives = {std::move(part)};
        _gltf.meshes.push_back(std::move(made));
        _gltf.materials.emplace_back().name = material;
    }

    // Takes a copy, as it swaps two corners of each triangle, from 0, 1, 2 to 0, 2, 1: negating x
    // alone would turn the faces inside out. The number of indices must be a multiple of 3.
    int AddIndices(std::vector<std::uint32_t> indices) {
        for (std::size_t i = 0; i < indices.size(); i += 3)
            std::swap(indices[i + 1], indices[i + 2]);
        return AddData(indices, 1, TINYGLTF_TYPE_SCALAR, TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT,
                       TINYGLTF_TARGET_ELEMENT_ARRAY_BUFFER);
    }

    // Stores levels of detail of the mesh, so that the client needn't calculate them while loading.
    void AddCoarserParts(const Mesh& mesh, tinygltf::Primitive& part) {
        // Keeps the order of mesh.vertices, because the resulting indices refer to the vertices
        // already written. The coordinates stay unmirrored here; AddIndices reverses the triangles
        // later.
        engine::MeshData data;
        for (const Vertex& v : mesh.vertices) {
            data.positions.push_back(v.position);
            data.colors.push_back(v.color);
            engine::BoneWeight& weight = data.boneWeights.emplace_back();
            std::ranges::copy(v.bones, weight.bones);
            std::ranges::copy(v.weights, weight.weights);
        }
        std::vector<int> parents;
        // Bones are the nodes from firstBone to the end, so no other nodes may follow them.
        // Parents are renumbered to match: with firstBone 2, parent 4 becomes 2, while 1 and -1
        // both become -1, a root.
        for (int i = _model.firstBone; i < static_cast<int>(_model.nodes.size()); ++i) {
            data.bindPoses.push_back(engine::Matrix4x4::TRS(-_model.GetPosition(i), {}, Vector3::One()));
            parents.push_back(std::max(_model.nodes[i].parent - _model.firstBone, -1));
        }
        for (const Morph& morph : mesh.morphs) {
            engine::MorphTargetData& made = data.morphs.emplace_back();
            for (std::size_t i = 0; i < morph.moves.size(); ++i)
                made.deltas.push_back({static_cast<std::uint32_t>(i), morph.moves[i], {}});
        }
        data.indices = mesh.indices;
        data.subMeshes = {{0, static_cast<std::int32_t>(mesh.indices.size())}};
        data.AddCoarserParts(parents);
        tinygltf::Value::Array lists;
        for (const engine::CoarserPart& coarser : data.subMeshes[0].coarser) {
            const auto first = data.indices.begin() + coarser.firstIndex;
            lists.emplace_back(
                tinygltf::Value::Object{{"indices", tinygltf::Value(AddIndices({first, first + coarser.indexCount}))},
                                        {"error", tinygltf::Value(static_cast<double>(coarser.error))}});
        }
        if (!lists.empty())
            part.extras = tinygltf::Value(tinygltf::Value::Object{{"coarser", tinygltf::Value(std::move(lists))}});
    }

    void AddMorphs(const Mesh& mesh, tinygltf::Mesh& made, tinygltf::Primitive& part) {
        tinygltf::Value::Array names;
        // Targets, names and weights are filled in the same order, so entry i of each belongs to
        // morph i. The weight 0 leaves the mesh unmorphed at first.
        for (const Morph& morph : mesh.morphs) {
            std::vector<float> moves;
            for (const Vector3& move : morph.moves)
                moves.insert(moves.end(), {-move.x, move.y, move.z});
            // A morph may list moves for just the first vertices. The rest get 0, since a target
            // needs as many entries as the mesh has vertices.
            moves.resize(mesh.vertices.size() * 3);
            part.targets.push_back({{"POSITION", AddFloats(moves, 3, TINYGLTF_TARGET_ARRAY_BUFFER)}});
            names.emplace_back(morph.name);
            made.weights.push_back(0);
        }
        if (!names.empty())
            made.extras = tinygltf::Value(tinygltf::Value::Object{{"targetNames", tinygltf::Value(names)}});
    }

    void AddSkin() {
        tinygltf::Skin skin;
        std::vector<float> inverse; // bones have no rotation in the bind pose, so only their positions count
        for (int i = _model.firstBone; i < static_cast<int>(_model.nodes.size()); ++i) {
            skin.joints.push_back(i);
            const Vector3 p = _model.GetPosition(i);
            // Matrices are stored column by column, so the translation comes last. It's the
            // negated glTF position: a bone at (1, 2, 3) lies at (-1, 2, 3) in glTF, which gives
            // (1, -2, -3).
            inverse.insert(inverse.end(), {1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, p.x, -p.y, -p.z, 1});
        }
        skin.skeleton = _model.firstBone;
        skin.inverseBindMatrices = AddFloats(inverse, 16);
        _gltf.skins.push_back(std::move(skin));
    }

    void AddClip(const Clip& clip) {
        tinygltf::Animation animation;
        animation.name = clip.name;
        if (clip.loops)
            animation.extras = tinygltf::Value(tinygltf::Value::Object{{"wrap", tinygltf::Value(std::string("loop"))}});
        // All tracks share these times, so each needs values for every one of them.
        const int times = AddFloats(clip.times, 1);
        for (const Track& track : clip.tracks) {
            std::vector<float> values = track.values;
            for (std::size_t i = 0; track.kind == Track::Position && i < values.size(); i += 3)
                values[i] *= -1;
            // Rotations are stored as x, y, z, w: (0.1, 0.2, 0.3, 0.9) becomes (0.1, -0.2, -0.3,
            // 0.9).
            for (std::size_t i = 0; track.kind == Track::Rotation && i < values.size(); i += 4)
                values[i + 1] *= -1, values[i + 2] *= -1;
            tinygltf::AnimationSampler sampler;
            sampler.input = times;
            sampler.interpolation = "LINEAR";
            // Weights are single numbers, one for each morph of the mesh at each time.
            sampler.output = AddFloats(values, track.kind == Track::Rotation   ? 4
                                               : track.kind == Track::Position ? 3
                                                                               : 1);
            tinygltf::AnimationChannel channel;
            channel.sampler = static_cast<int>(animation.samplers.size());
            channel.target_node = track.node;
            channel.target_path = track.kind == Track::Rotation   ? "rotation"
                                  : track.kind == Track::Position ? "translation"
                                                                  : "weights";
            animation.samplers.push_back(std::move(sampler));
            animation.channels.push_back(std::move(channel));
        }
        _gltf.animations.push_back(std::move(animation));
    }

    const Model& _model;
    tinygltf::Model _gltf;
};

} // namespace

// Shifts the new indices past the present vertices: after 4 vertices, index 2 becomes 6. Morphs
// aren't taken over. The other mesh must not be this one, as it's read while this one grows.
void Mesh::Append(const Mesh& other) {
    const auto first = static_cast<std::uint32_t>(vertices.size());
    vertices.insert(vertices.end(), other.vertices.begin(), other.vertices.end());
    for (const std::uint32_t index : other.indices)
        indices.push_back(first + index);
}

void Mesh::Simplify(float error) {
    if (vertices.empty())
        return;
    const float* positions = &vertices[0].position.x;
    // meshoptimizer takes the error relative to the size of the mesh, so the distance is divided
    // by this scale: 0.05 in a mesh of size 10 becomes 0.005.
    const float scale = meshopt_simplifyScale(positions, vertices.size(), sizeof(Vertex));
    // The result needs room for as many indices as the input. With the target count 0, the error
    // alone limits the reduction.
    std::vector<std::uint32_t> fewer(indices.size());
    fewer.resize(meshopt_simplify(fewer.data(), indices.data(), indices.size(), positions, vertices.size(),
                                  sizeof(Vertex), 0, error / scale));
    indices = std::move(fewer);
    DropUnusedVertices();
}

// Renumbers vertices in the order of their first use; UINT32_MAX marks those not met yet. Indices
// 5, 2, 5 become 0, 1, 0, and just the vertices 5 and 2 remain. Do this before adding morphs,
// whose moves go by vertex number.
void Mesh::DropUnusedVertices() {
    std::vector<std::uint32_t> places(vertices.size(), UINT32_MAX);
    std::vector<Vertex> used;
    for (std::uint32_t& index : indices) {
        if (places[index] == UINT32_MAX) {
            places[index] = static_cast<std::uint32_t>(used.size());
            used.push_back(vertices[index]);
        }
        index = places[index];
    }
    vertices = std::move(used);
}

// Adds up the positions from the node to its root, without any rotations. A negative index gives
// 0.
Vector3 Model::GetPosition(int node) const {
    Vector3 position;
    for (; node >= 0; node = nodes[node].parent)
        position += nodes[node].position;
    return position;
}

// Returns the first match if names repeat. A missing name throws, so callers needn't check for -1.
int Model::Find(const std::string& name) const {
    for (std::size_t i = 0; i < nodes.size(); ++i)
        if (nodes[i].name == name)
            return static_cast<int>(i);
    throw std::logic_error("There is no node " + name);
}

std::vector<std::uint8_t> Model::ToGlb() const { return GlbWriter(*this).Write(); }

} // namespace world
