#include "engine/animation/AnimationClip.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/assets/Importer.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/SkinnedMeshRenderer.h"
#include "engine/graphics/Texture.h"
#include "engine/physics/MeshCollider.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <map>
#include <set>
#include <string>

#include <tiny_gltf.h>

namespace engine {
namespace {

// glTF is right-handed with x to the left of what looks forward, so x changes its sign. Its triangles are
// counterclockwise and its texture rows go from the top down.
Vector3 FromGltf(const float* v) { return {-v[0], v[1], v[2]}; }
Quaternion RotationFromGltf(const float* q) { return {q[0], -q[1], -q[2], q[3]}; }
Matrix4x4 MatrixFromGltf(const float* columns) {
    Matrix4x4 result;
    for (int column = 0; column < 4; ++column)
        for (int row = 0; row < 4; ++row)
            result.m[column][row] =
                (column == 0) != (row == 0) ? -columns[column * 4 + row] : columns[column * 4 + row];
    return result;
}

// What tools put beside the standard's own fields; null when it isn't there.
const tinygltf::Value* FindExtra(const tinygltf::Value& extras, const char* name) {
    return extras.Has(name) ? &extras.Get(name) : nullptr;
}

} // namespace

// The numbers of a glTF file, and its shapes. Nothing in the file is believed before it is compared with what is there.
class GltfData {
public:
    explicit GltfData(std::span<const std::uint8_t> bytes) {
        tinygltf::TinyGLTF reader;
        // Everything is inside; the file has no business with others.
        reader.SetFsCallbacks(
            {[](const std::string&, void*) { return false; }, [](const std::string& path, void*) { return path; },
             [](std::vector<unsigned char>*, std::string*, const std::string&, void*) { return false; },
             [](std::string*, const std::string&, const std::vector<unsigned char>&, void*) { return false; },
             nullptr});
        reader.SetImageLoader(&KeepImage, nullptr);
        CheckNesting(bytes);
        std::string error, warning;
        bool sound = false;
        try {
            sound = bytes.size() <= UINT32_MAX && reader.LoadBinaryFromMemory(&model, &error, &warning, bytes.data(),
                                                                              static_cast<unsigned int>(bytes.size()));
        } catch (const std::exception& broken) { // some faults it only finds by falling over them
            error = broken.what();
        }
        // Some packings only show in what is missing.
        for (const std::string& extension : model.extensionsRequired)
            for (const char* packing :
                 {"KHR_draco_mesh_compression", "EXT_meshopt_compression", "EXT_texture_webp", "KHR_texture_basisu"})
                if (extension == packing)
                    throw AssetError("is packed with " + extension + ", which isn't supported");
        if (!sound)
            throw AssetError("is no sound glTF binary: " + error.substr(0, error.find('\n')));
    }

    template <class T>
    static const T& Get(const std::vector<T>& list, int index) {
        if (index < 0 || static_cast<std::size_t>(index) >= list.size())
            throw AssetError("points at something that isn't there");
        return list[index];
    }

    // `width` numbers for each element. Whole numbers that stand for fractions become these.
    std::vector<float> ReadFloats(int accessor, std::size_t width) {
        return Read<float>(accessor, width, [](const unsigned char* at, const tinygltf::Accessor& a) {
            return a.normalized ? GetNumber(at, a.componentType) / GetMaximum(a.componentType)
                                : GetNumber(at, a.componentType);
        });
    }
    std::vector<std::uint32_t> ReadIndices(int accessor, std::size_t width) {
        return Read<std::uint32_t>(accessor, width, [](const unsigned char* at, const tinygltf::Accessor& a) {
            return GetIndex(at, a.componentType);
        });
    }

    // Small files can ask for much by pointing at the same data again and again.
    void Spend(std::size_t amount) {
        if (amount > _budget)
            throw AssetError("asks for too much");
        _budget -= amount;
    }

    tinygltf::Model model;
    std::map<std::pair<int, int>, MeshData> meshes; // that are seen, by their places and those of their skins
    std::map<int, std::shared_ptr<const CollisionMesh>> solids;

private:
    // The library goes down into the text by recursion.
    static void CheckNesting(std::span<const std::uint8_t> bytes) {
        constexpr std::size_t textStart = 20; // after the headers of the file and of its first part
        if (bytes.size() < textStart)
            throw AssetError("is no sound glTF binary");
        const std::size_t end = std::min<std::size_t>(bytes.size(), textStart + Load<std::uint32_t>(&bytes[12]));
        int depth = 0;
        bool quoted = false;
        for (std::size_t i = textStart; i < end; ++i) {
            const std::uint8_t c = bytes[i];
            if (c == '"')
                quoted = !quoted;
            else if (quoted)
                i += c == '\\';
            else if (c == '[' || c == '{')
                ++depth;
            else if (c == ']' || c == '}')
                --depth;
            if (depth > 64)
                throw AssetError("is nested too deep");
        }
    }

    static bool KeepImage(tinygltf::Image* image, const int, std::string*, std::string*, int, int,
                          const unsigned char* bytes, int size, void*) {
        image->image.assign(bytes, bytes + size);
        return true;
    }

    template <class T>
    static T Load(const unsigned char* at) {
        T value;
        std::memcpy(&value, at, sizeof(T));
        return value;
    }
    static std::uint32_t GetIndex(const unsigned char* at, int type) {
        switch (type) {
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE:
                return *at;
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT:
                return Load<std::uint16_t>(at);
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT:
                return Load<std::uint32_t>(at);
        }
        throw AssetError("has indices of a wrong type");
    }
    static float GetNumber(const unsigned char* at, int type) {
        switch (type) {
            case TINYGLTF_COMPONENT_TYPE_BYTE:
                return Load<std::int8_t>(at);
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE:
                return *at;
            case TINYGLTF_COMPONENT_TYPE_SHORT:
                return Load<std::int16_t>(at);
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT:
                return Load<std::uint16_t>(at);
            case TINYGLTF_COMPONENT_TYPE_FLOAT:
                if (const float value = Load<float>(at); std::isfinite(value))
                    return value;
        }
        throw AssetError("has numbers of a wrong type");
    }
    static float GetMaximum(int type) {
        return type == TINYGLTF_COMPONENT_TYPE_BYTE             ? 127.f
               : type == TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE  ? 255.f
               : type == TINYGLTF_COMPONENT_TYPE_SHORT          ? 32767.f
               : type == TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT ? 65535.f
                                                                : 1.f;
    }

    // The elements of a view, each `stride` bytes after the one before.
    struct Elements {
        const unsigned char* first;
        std::size_t stride;
    };
    Elements Find(int bufferView, std::size_t offset, std::size_t count, std::size_t element) const {
        const tinygltf::BufferView& view = Get(model.bufferViews, bufferView);
        const std::vector<unsigned char>& bytes = Get(model.buffers, view.buffer).data;
        const std::size_t stride = view.byteStride ? view.byteStride : element;
        if (view.byteOffset > bytes.size() || view.byteLength > bytes.size() - view.byteOffset ||
            offset > view.byteLength || count == 0 || stride < element || stride > 255 || count > bytes.size() ||
            (count - 1) * stride + element > view.byteLength - offset)
            throw AssetError("has less data than it says");
        return {bytes.data() + view.byteOffset + offset, stride};
    }

    template <class T, class Convert>
    std::vector<T> Read(int index, std::size_t width, Convert convert) {
        const tinygltf::Accessor& accessor = Get(model.accessors, index);
        const int size = tinygltf::GetComponentSizeInBytes(accessor.componentType);
        if (size <= 0 || tinygltf::GetNumComponentsInType(accessor.type) != static_cast<int>(width))
            throw AssetError("has data of a wrong type");
        if (accessor.count == 0 || accessor.count > _budget)
            throw AssetError("has less data than it says");
        Spend(accessor.count * width);
        std::vector<T> result(accessor.count * width);
        const auto read = [&](const unsigned char* from, std::size_t to) {
            for (std::size_t i = 0; i < width; ++i)
                result[to * width + i] = convert(from + i * size, accessor);
        };
        if (accessor.bufferView >= 0) { // else all are 0 but the sparse ones
            const Elements all = Find(accessor.bufferView, accessor.byteOffset, accessor.count, size * width);
            for (std::size_t i = 0; i < accessor.count; ++i)
                read(all.first + i * all.stride, i);
        }
        if (accessor.sparse.isSparse)
            ReadSparse(accessor, size * width, read);
        return result;
    }

    // Those that differ from the rest, each with its place.
    template <class Read>
    void ReadSparse(const tinygltf::Accessor& accessor, std::size_t element, Read read) const {
        const auto& [count, isSparse, indices, values] = accessor.sparse;
        const int size = tinygltf::GetComponentSizeInBytes(indices.componentType);
        if (count <= 0 || size <= 0)
            throw AssetError("has less data than it says");
        const Elements places = Find(indices.bufferView, indices.byteOffset, count, size);
        const Elements elements = Find(values.bufferView, values.byteOffset, count, element);
        for (int i = 0; i < count; ++i) {
            const std::uint32_t place = GetIndex(places.first + i * places.stride, indices.componentType);
            if (place >= accessor.count)
                throw AssetError("points at something that isn't there");
            read(elements.first + i * elements.stride, place);
        }
    }

    std::size_t _budget = 64u << 20;
};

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

// {"extras": {"solid": 9}}: nobody sees the mesh, but it is in the way, in that layer. {"layer": 11} is for the rest.
const tinygltf::Value* FindLayer(const tinygltf::Node& node, const char* name) {
    const tinygltf::Value* layer = FindExtra(node.extras, name);
    return layer && layer->IsInt() ? layer : nullptr;
}

// The scene of the file as a template: its nodes, what they show, and its motions in a player on the root.
class GltfImporter {
public:
    explicit GltfImporter(const AssetFile& file)
        : _file(file.decoded.model ? file.decoded.model : DecodeModel(file.bytes)),
          _data(*_file),
          _assets(file.source),
          _folder(file.path, 0, file.path.rfind('/') + 1), // npos + 1 is 0
          _name(GetAssetShortName(file.path)) {}

    std::shared_ptr<Asset> Import() {
        const tinygltf::Model& model = _data.model;
        auto result = std::make_shared<Template>(_name);
        _transforms.resize(model.nodes.size());
        if (!model.scenes.empty())
            AddNodes(GltfData::Get(model.scenes, std::max(model.defaultScene, 0)).nodes,
                     result->GetRoot().GetTransform(), 0);
        // A file without anything to show is a motion.
        if (model.meshes.empty() && model.animations.size() == 1)
            return ReadClip(model.animations[0], result->GetRoot().GetTransform());
        for (std::size_t i = 0; i < model.nodes.size(); ++i)
            if (_transforms[i] && model.nodes[i].mesh >= 0)
                AddMesh(_transforms[i]->GetObject(), model.nodes[i]);
        if (!model.animations.empty()) {
            ClipPlayer& player = result->GetRoot().AddComponent<ClipPlayer>();
            std::set<std::string> names;
            for (std::size_t i = 0; i < model.animations.size(); ++i) {
                const std::shared_ptr<AnimationClip> clip =
                    ReadClip(model.animations[i], result->GetRoot().GetTransform());
                clip->name = GetOwnName(clip->name, static_cast<int>(i), names);
                player.AddClip(clip->name, clip);
            }
        }
        return result;
    }

private:
    static constexpr int depthLimit = 256;

    // The format only numbers things, but here they are found by name: each gets one of its own among `taken`, by its
    // number where it has none or that of another.
    static std::string GetOwnName(std::string name, int number, std::set<std::string>& taken) {
        while (name.empty() || !taken.insert(name).second)
            name += "#" + std::to_string(number);
        return name;
    }

    void AddNodes(const std::vector<int>& nodes, Transform& parent, int depth) {
        std::set<std::string> names;
        for (const int index : nodes) {
            const tinygltf::Node& node = GltfData::Get(_data.model.nodes, index);
            if (_transforms[index] || depth > depthLimit)
                throw AssetError("has nodes that are no tree");
            std::string name = node.name;
            std::replace(name.begin(), name.end(), '/', '_'); // which parts the names of a path
            Transform& transform = SceneObject::Create(GetOwnName(name, index, names), &parent).GetTransform();
            _transforms[index] = &transform;
            Place(transform, node);
            AddNodes(node.children, transform, depth + 1);
        }
    }

    static void Place(Transform& transform, const tinygltf::Node& node) {
        const auto get = [](const std::vector<double>& list, std::size_t count, float* to) {
            if (!list.empty() && list.size() != count)
                throw AssetError("has a node in a wrong place");
            std::transform(list.begin(), list.end(), to, [](double value) { return static_cast<float>(value); });
        };
        float position[3] = {}, rotation[4] = {0, 0, 0, 1}, scale[3] = {1, 1, 1}, matrix[16];
        get(node.translation, 3, position);
        get(node.rotation, 4, rotation);
        get(node.scale, 3, scale);
        get(node.matrix, 16, matrix);
        if (node.matrix.empty())
            transform.SetLocal(FromGltf(position), Normalize(RotationFromGltf(rotation)),
                               {scale[0], scale[1], scale[2]});
        else
            Place(transform, MatrixFromGltf(matrix));
    }

    static void Place(Transform& transform, const Matrix4x4& matrix) {
        const auto column = [&](int i) { return Vector3{matrix.m[i][0], matrix.m[i][1], matrix.m[i][2]}; };
        const Vector3 x = column(0), y = column(1), z = column(2);
        const float side = Dot(Cross(x, y), z) < 0 ? -1.f : 1.f; // mirrored ones turn x over
        transform.SetLocal(column(3), Quaternion::LookRotation(z, y), {Length(x) * side, Length(y), Length(z)});
    }

    void AddMesh(SceneObject& object, const tinygltf::Node& node) {
        const tinygltf::Value* const solid = FindLayer(node, "solid");
        if (const tinygltf::Value* const layer = solid ? solid : FindLayer(node, "layer"))
            object.SetLayer(std::clamp(layer->Get<int>(), 0, 31));
        if (solid)
            return (void)object.AddComponent<MeshCollider>(_data.solids.at(node.mesh));
        AddRenderer(object, node);
        if (const tinygltf::Value* shadows = FindExtra(node.extras, "shadows"); shadows && shadows->IsBool())
            object.GetComponent<Renderer>()->castShadows = shadows->Get<bool>();
    }

    void AddRenderer(SceneObject& object, const tinygltf::Node& node) {
        const tinygltf::Mesh& source = GltfData::Get(_data.model.meshes, node.mesh);
        const tinygltf::Skin* skin = node.skin >= 0 ? &GltfData::Get(_data.model.skins, node.skin) : nullptr;
        std::shared_ptr<Mesh>& mesh = _meshes[{node.mesh, node.skin}];
        if (!mesh) {
            mesh = std::make_shared<Mesh>(std::move(_data.meshes.at({node.mesh, node.skin})));
            mesh->name = source.name;
        }
        std::vector<std::shared_ptr<Material>> materials;
        for (const tinygltf::Primitive& primitive : source.primitives)
            materials.push_back(GetMaterial(primitive.material));
        if (!skin && mesh->GetMorphCount() == 0) {
            MeshRenderer& renderer = object.AddComponent<MeshRenderer>();
            renderer.mesh = mesh;
            renderer.SetSharedMaterials(std::move(materials));
            return;
        }
        SkinnedMeshRenderer& renderer = object.AddComponent<SkinnedMeshRenderer>();
        renderer.SetMesh(mesh);
        renderer.SetSharedMaterials(std::move(materials));
        const std::vector<double>& weights = node.weights.empty() ? source.weights : node.weights;
        for (std::size_t i = 0; i < weights.size(); ++i)
            renderer.SetMorphWeight(static_cast<std::int32_t>(i), static_cast<float>(weights[i] * 100));
        if (skin)
            SetBones(renderer, *skin);
    }

    void SetBones(SkinnedMeshRenderer& renderer, const tinygltf::Skin& skin) {
        _data.Spend(skin.joints.size());
        for (const int joint : skin.joints)
            renderer.bones.push_back(GetBone(joint));
        renderer.rootBone = skin.skeleton >= 0 ? GetBone(skin.skeleton) : renderer.bones.at(0);
    }

    Ref<Transform> GetBone(int node) const {
        if (Transform* transform = GltfData::Get(_transforms, node))
            return transform;
        throw AssetError("has a skin with a bone outside its scene");
    }

    // The material asset of that name, beside the model before others. Where there is none, a plain one with the colour
    // and picture of the file.
    std::shared_ptr<Material> GetMaterial(int index) {
        std::shared_ptr<Material>& material = _materials[index];
        if (material)
            return material;
        const tinygltf::Material source =
            index >= 0 ? GltfData::Get(_data.model.materials, index) : tinygltf::Material();
        for (const std::string& folder : {_folder, std::string()})
            if (!material && !source.name.empty())
                material = std::dynamic_pointer_cast<Material>(_assets.FindAsset(folder + source.name + ".material"));
        if (material)
            return material;
        material = std::make_shared<Material>(source.alphaMode == "BLEND" ? "Lit/Alpha" : "Lit");
        material->name = source.name;
        if (source.alphaMode == "MASK")
            material->properties.SetFloat(GetPropertyId("_Cutoff"), static_cast<float>(source.alphaCutoff));
        const std::vector<double>& color = source.pbrMetallicRoughness.baseColorFactor;
        if (color.size() == 4)
            material->SetColor({static_cast<float>(color[0]), static_cast<float>(color[1]),
                                static_cast<float>(color[2]), static_cast<float>(color[3])});
        if (source.pbrMetallicRoughness.baseColorTexture.index >= 0)
            material->SetMainTexture(GetTexture(source.pbrMetallicRoughness.baseColorTexture.index));
        return material;
    }

    std::shared_ptr<Texture2D> GetTexture(int index) {
        const int image = GltfData::Get(_data.model.textures, index).source;
        std::shared_ptr<Texture2D>& texture = _textures[image];
        if (!texture) {
            texture = Texture2D::Load(GltfData::Get(_data.model.images, image).image, true);
            if (!texture)
                throw AssetError("has a picture that is neither PNG nor JPEG");
        }
        return texture;
    }

    std::shared_ptr<AnimationClip> ReadClip(const tinygltf::Animation& animation, const Transform& root) {
        auto clip = std::make_shared<AnimationClip>();
        clip->name = animation.name;
        clip->wrap = GetWrap(animation.extras);
        for (const tinygltf::AnimationChannel& channel : animation.channels) {
            const Transform* target =
                channel.target_node >= 0 ? GltfData::Get(_transforms, channel.target_node) : nullptr;
            if (!target)
                continue; // another scene's
            AnimationTrack track = ReadTrack(GltfData::Get(animation.samplers, channel.sampler), channel);
            clip->length = std::max(clip->length, track.times.back());
            track.path = GetPath(*target, root);
            clip->tracks.push_back(DropEqualKeys(std::move(track)));
        }
        return clip;
    }

    // {"extras": {"wrap": "loop"}}; without it a motion runs once.
    static AnimationWrap GetWrap(const tinygltf::Value& extras) {
        const tinygltf::Value* wrap = FindExtra(extras, "wrap");
        if (!wrap)
            return AnimationWrap::Default;
        const std::string name = wrap->IsString() ? wrap->Get<std::string>() : "";
        if (name == "loop")
            return AnimationWrap::Loop;
        if (name == "pingpong")
            return AnimationWrap::PingPong;
        if (name == "clamp")
            return AnimationWrap::Clamp;
        throw AssetError("has a motion that ends in an unknown way, \"" + name + "\"");
    }

    std::string GetPath(const Transform& target, const Transform& root) {
        std::string path;
        for (const Transform* t = &target; t != &root; t = t->GetParent())
            path = path.empty() ? t->GetObject().name : t->GetObject().name + "/" + path;
        _data.Spend(path.size());
        return path;
    }

    AnimationTrack ReadTrack(const tinygltf::AnimationSampler& sampler, const tinygltf::AnimationChannel& channel) {
        AnimationTrack track;
        track.interpolation = sampler.interpolation == "STEP"          ? TrackInterpolation::Step
                              : sampler.interpolation == "CUBICSPLINE" ? TrackInterpolation::Cubic
                                                                       : TrackInterpolation::Linear;
        track.times = _data.ReadFloats(sampler.input, 1);
        if (track.times.front() < 0 ||
            std::adjacent_find(track.times.begin(), track.times.end(), std::greater_equal<>()) != track.times.end())
            throw AssetError("has a motion whose time doesn't rise");
        const std::size_t perKey = track.interpolation == TrackInterpolation::Cubic ? 3 : 1;
        if (channel.target_path == "weights") {
            track.target = TrackTarget::Morphs;
            track.values = _data.ReadFloats(sampler.output, 1);
            track.width = static_cast<std::int32_t>(track.values.size() / track.times.size() / perKey);
            for (float& weight : track.values)
                weight *= 100;
        } else if (channel.target_path == "rotation") {
            track.target = TrackTarget::Rotation;
            track.width = 4;
            track.values = _data.ReadFloats(sampler.output, 4);
            for (std::size_t i = 0; i < track.values.size(); i += 4)
                track.values[i + 1] *= -1, track.values[i + 2] *= -1;
        } else {
            track.target = channel.target_path == "scale" ? TrackTarget::Scale : TrackTarget::Position;
            track.values = _data.ReadFloats(sampler.output, 3);
            for (std::size_t i = 0; i < track.values.size() && track.target == TrackTarget::Position; i += 3)
                track.values[i] *= -1;
        }
        if (track.width == 0 || track.values.size() != track.times.size() * track.width * perKey)
            throw AssetError("has a motion with missing keys");
        return track;
    }

    // Tools write every key of every bone; most bones only turn.
    static AnimationTrack DropEqualKeys(AnimationTrack track) {
        if (track.interpolation == TrackInterpolation::Cubic)
            return track;
        for (std::size_t i = track.width; i < track.values.size(); ++i)
            if (track.values[i] != track.values[i - track.width])
                return track;
        track.times.resize(1);
        track.values.resize(track.width);
        return track;
    }

    const std::shared_ptr<GltfData> _file;
    GltfData& _data;
    AssetSource& _assets;
    std::string _folder, _name;
    std::vector<Transform*> _transforms; // of each node; null for those outside the scene
    std::map<std::pair<int, int>, std::shared_ptr<Mesh>> _meshes;
    std::map<int, std::shared_ptr<Material>> _materials;
    std::map<int, std::shared_ptr<Texture2D>> _textures;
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

std::shared_ptr<Asset> ImportModel(const AssetFile& file) {
    try {
        std::shared_ptr<Asset> asset = GltfImporter(file).Import();
        asset->name = GetAssetShortName(file.path);
        return asset;
    } catch (const std::invalid_argument& error) { // a mesh that can't be shown
        throw AssetError(error.what());
    }
}

} // namespace engine
