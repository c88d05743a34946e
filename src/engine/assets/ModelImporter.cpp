/*
 * Turns a glTF model into a Template, or into a bare AnimationClip if it holds one animation and
 * no meshes. Import first creates an object for each node of the scene and records its transform
 * in `_transforms`; meshes, bones and animation tracks then find their objects there by node
 * index, so AddNodes has to run before them. Meshes, materials and textures are kept in maps, so
 * that nodes sharing them in the file also share them in the template. Work that a small file
 * could multiply is charged to the budget in `_data`. Animated positions and rotations are
 * mirrored on the x axis.
 */
#include "engine/animation/AnimationClip.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/assets/GltfData.h"
#include "engine/assets/Importer.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/SkinnedMeshRenderer.h"
#include "engine/graphics/Texture.h"
#include "engine/math/LinearColor.h"
#include "engine/physics/MeshCollider.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"

#include <algorithm>
#include <map>
#include <set>
#include <string>

namespace engine {
namespace {

// Imports the file's scene as a template: its nodes and meshes, and its animations in a ClipPlayer on the root.
class GltfImporter {
public:
    // Uses the model if it was already decoded, and otherwise decodes the bytes here. `_folder`
    // keeps its trailing slash, so names can be appended directly: "props/crate.glb" gives
    // "props/".
    explicit GltfImporter(const AssetFile& file)
        : _file(file.decoded.model ? file.decoded.model : DecodeModel(file.bytes)),
          _data(*_file),
          _assets(file.source),
          _folder(file.path, 0, file.path.rfind('/') + 1), // if the path has no '/', npos + 1 is 0
          _name(GetAssetShortName(file.path)) {}

    // The order matters: all nodes get their objects before any mesh is added, because a skin can
    // name bones anywhere in the scene. In the case of a bare clip, the template only serves to
    // resolve the paths of the tracks, and is dropped on return.
    std::shared_ptr<Asset> Import() {
        const tinygltf::Model& model = _data.model;
        auto result = std::make_shared<Template>(_name);
        _transforms.resize(model.nodes.size());
        AddNodes(GetRoots(model), result->GetRoot().GetTransform(), 0);
        // A file without meshes and with a single animation is imported as a clip.
        if (model.meshes.empty() && model.animations.size() == 1)
            return ReadClip(model.animations[0], result->GetRoot().GetTransform());
        // Nodes that AddNodes didn't reach have a null transform and are skipped, along with their
        // meshes.
        for (std::size_t i = 0; i < model.nodes.size(); ++i)
            if (_transforms[i] && model.nodes[i].mesh >= 0)
                AddMesh(_transforms[i]->GetObject(), model.nodes[i]);
        if (!model.animations.empty()) {
            ClipPlayer& player = result->GetRoot().AddComponent<ClipPlayer>();
            std::set<std::string> names;
            for (std::size_t i = 0; i < model.animations.size(); ++i) {
                const std::shared_ptr<AnimationClip> clip =
                    ReadClip(model.animations[i], result->GetRoot().GetTransform());
                // The clip is renamed before it is added, so that its own name and the name the
                // player gets are the same.
                clip->name = GetOwnName(clip->name, static_cast<int>(i), names);
                player.AddClip(clip->name, clip);
            }
        }
        return result;
    }

private:
    static constexpr int depthLimit = 256;
    static constexpr std::size_t nodeCost = 128, partCost = 4; // see DecodingBudget

    // Returns the root nodes of the default scene. If the file has no scene, returns all nodes without a parent.
    static std::vector<int> GetRoots(const tinygltf::Model& model) {
        // `defaultScene` is -1 if the file doesn't name one, and then the first scene is used.
        if (!model.scenes.empty())
            return GltfData::Get(model.scenes, std::max(model.defaultScene, 0)).nodes;
        // Marks every node that is listed as a child; the rest are roots. If node 0 has the
        // children 1 and 2, and node 3 stands alone, the result is 0 and 3. Child indices out of
        // range are passed over here, as they would write outside `isChild`.
        std::vector<bool> isChild(model.nodes.size());
        for (const tinygltf::Node& node : model.nodes)
            for (const int child : node.children)
                if (child >= 0 && static_cast<std::size_t>(child) < isChild.size())
                    isChild[child] = true;
        std::vector<int> roots;
        for (std::size_t i = 0; i < isChild.size(); ++i)
            if (!isChild[i])
                roots.push_back(static_cast<int>(i));
        return roots;
    }

    // Creates an object for each listed node below `parent`, then does the same for its children.
    // Fills `_transforms` on the way.
    void AddNodes(const std::vector<int>& nodes, Transform& parent, int depth) {
        _data.Spend(nodes.size() * nodeCost);
        // A new set for each list of siblings is enough, because a path names an object together
        // with its ancestors.
        std::set<std::string> names;
        for (const int index : nodes) {
            const tinygltf::Node& node = GltfData::Get(_data.model.nodes, index);
            // A node gets its entry in `_transforms` before its children are visited. Meeting a
            // filled entry therefore means that the node was reached twice: from two parents,
            // twice in one list, or from one of its own descendants. Without this test, a cycle
            // would recurse until the depth limit.
            if (_transforms[index])
                throw AssetError("has a node with several parents, or a cycle of nodes");
            if (depth > depthLimit)
                throw AssetError("has more than 256 levels of nodes");
            std::string name = node.name;
            // GetPath joins names with '/', so a node called "arm/left" has to become "arm_left"
            // to count as a single level.
            std::replace(name.begin(), name.end(), '/', '_'); // '/' separates the names in a path
            Transform& transform = SceneObject::Create(GetOwnName(name, index, names), &parent).GetTransform();
            _transforms[index] = &transform;
            Place(transform, node);
            AddNodes(node.children, transform, depth + 1);
        }
    }

    static void Place(Transform& transform, const tinygltf::Node& node) {
        // An empty list leaves the defaults in `to` unchanged. `matrix` has no defaults, but it is
        // only used if the node has one.
        const auto get = [](const std::vector<double>& list, std::size_t count, float* to) {
            if (!list.empty() && list.size() != count)
                throw AssetError("has a node with an invalid transform");
            std::transform(list.begin(), list.end(), to, [](double value) { return static_cast<float>(value); });
        };
        float position[3] = {}, rotation[4] = {0, 0, 0, 1}, scale[3] = {1, 1, 1}, matrix[16];
        get(node.translation, 3, position);
        get(node.rotation, 4, rotation);
        get(node.scale, 3, scale);
        get(node.matrix, 16, matrix);
        // A matrix takes precedence over the separate position, rotation and scale. The scale is
        // passed on without conversion, since mirroring an axis doesn't change the scale along it.
        if (node.matrix.empty())
            transform.SetLocal(FromGltf(position), Normalize(RotationFromGltf(rotation)),
                               {scale[0], scale[1], scale[2]});
        else
            Place(transform, MatrixFromGltf(matrix));
    }

    // Splits a matrix into position, rotation and scale. The lengths of the first three columns
    // are the scale, and the directions of z and y give the rotation.
    static void Place(Transform& transform, const Matrix4x4& matrix) {
        const auto column = [&](int i) { return Vector3{matrix.m[i][0], matrix.m[i][1], matrix.m[i][2]}; };
        const Vector3 x = column(0), y = column(1), z = column(2);
        // The triple product is negative if the axes are mirrored, which a rotation can't express.
        // Which axis was mirrored doesn't matter: a scale of (1, -3, 1) becomes half a turn around
        // z with the scale (-1, 3, 1), and both give the same result.
        const float side = Dot(Cross(x, y), z) < 0 ? -1.f : 1.f; // mirrored matrices get a negative x scale
        transform.SetLocal(column(3), Quaternion::LookRotation(z, y), {Length(x) * side, Length(y), Length(z)});
    }

    void AddMesh(SceneObject& object, const tinygltf::Node& node) {
        // "solid" takes precedence over "layer". Either one sets the object's layer, limited to
        // the range 0 to 31.
        const tinygltf::Value* const solid = FindLayer(node, "solid");
        if (const tinygltf::Value* const layer = solid ? solid : FindLayer(node, "layer"))
            object.SetLayer(std::clamp(layer->Get<int>(), 0, 31));
        // A solid node is only a collision shape: it gets no renderer, and its "shadows" setting
        // isn't read.
        if (solid)
            return (void)object.AddComponent<MeshCollider>(_data.solids.at(node.mesh));
        AddRenderer(object, node);
        // AddRenderer may have added either kind of renderer, so this asks for their common base.
        if (const tinygltf::Value* shadows = FindExtra(node.extras, "shadows"); shadows && shadows->IsBool())
            object.GetComponent<Renderer>()->castShadows = shadows->Get<bool>();
    }

    // Adds a MeshRenderer if the mesh has neither a skin nor morphs, and a SkinnedMeshRenderer
    // otherwise.
    void AddRenderer(SceneObject& object, const tinygltf::Node& node) {
        const tinygltf::Mesh& source = GltfData::Get(_data.model.meshes, node.mesh);
        GltfMesh& decoded = _data.meshes.at({node.mesh, node.skin});
        // The key includes the skin, so the same mesh with another skin is a separate Mesh.
        std::shared_ptr<Mesh>& mesh = _meshes[{node.mesh, node.skin}];
        if (!mesh) {
            // The move empties `decoded.data`, so the mesh can only be made once, and later nodes
            // have to take it from `_meshes`. `decoded.joints` isn't moved, since SetBones needs
            // it for every node that uses this skin.
            mesh = std::make_shared<Mesh>(std::move(decoded.data));
            mesh->name = source.name;
        }
        // The node's own weights replace those of the mesh as a whole; they aren't combined.
        const std::vector<double>& weights = node.weights.empty() ? source.weights : node.weights;
        // Many nodes can share a mesh.
        _data.Spend(source.primitives.size() * partCost + weights.size() +
                    static_cast<std::size_t>(mesh->GetMorphCount()));
        std::vector<std::shared_ptr<Material>> materials;
        // One material per primitive, in the order of the primitives. Primitives with the same
        // index get the same Material from GetMaterial.
        for (const tinygltf::Primitive& primitive : source.primitives)
            materials.push_back(GetMaterial(primitive.material));
        if (node.skin < 0 && mesh->GetMorphCount() == 0) {
            MeshRenderer& renderer = object.AddComponent<MeshRenderer>();
            renderer.mesh = mesh;
            renderer.SetSharedMaterials(std::move(materials));
            return;
        }
        SkinnedMeshRenderer& renderer = object.AddComponent<SkinnedMeshRenderer>();
        renderer.SetMesh(mesh);
        renderer.SetSharedMaterials(std::move(materials));
        // glTF weights go from 0 to 1 and the renderer's are percentages, so 0.25 becomes 25.
        // ReadTrack scales animated weights in the same way, and the two must stay in step.
        for (std::size_t i = 0; i < weights.size(); ++i)
            renderer.SetMorphWeight(static_cast<std::int32_t>(i), static_cast<float>(weights[i] * 100));
        if (node.skin >= 0)
            SetBones(renderer, decoded.joints, GltfData::Get(_data.model.skins, node.skin).skeleton);
    }

    // Adds the bones in the order of `joints`. If the skin names no skeleton node, `root` is
    // negative and the first bone becomes the root bone.
    void SetBones(SkinnedMeshRenderer& renderer, const std::vector<int>& joints, int root) {
        _data.Spend(joints.size());
        for (const int joint : joints)
            renderer.bones.push_back(GetBone(joint));
        renderer.rootBone = root >= 0 ? GetBone(root) : renderer.bones.at(0);
    }

    // The transform is null if the node exists in the file but isn't part of the imported scene. A
    // bone there would have no object to follow, so the import fails.
    Ref<Transform> GetBone(int node) const {
        if (Transform* transform = GltfData::Get(_transforms, node))
            return transform;
        throw AssetError("has a skin with a bone outside its scene");
    }

    // Returns the material asset of that name, preferring the model's own folder. If there is none, creates a simple
    // material from the file's colour and texture.
    std::shared_ptr<Material> GetMaterial(int index) {
        // This reference into the map stays valid while the material is made, and assigning to it
        // stores the result for the next primitive with this index.
        std::shared_ptr<Material>& material = _materials[index];
        if (material)
            return material;
        const tinygltf::Material& source = _data.GetMaterial(index);
        // For a material "Wood" in "props/crate.glb", this looks for "props/Wood.material" and
        // then "Wood.material". An asset that isn't a Material counts as not found. Materials
        // without a name skip the search, as they have nothing to look for.
        for (const std::string& folder : {_folder, std::string()})
            if (!material && !source.name.empty())
                material = std::dynamic_pointer_cast<Material>(_assets.FindAsset(folder + source.name + ".material"));
        if (!material)
            material = MakeMaterial(source);
        return material;
    }

    std::shared_ptr<Material> MakeMaterial(const tinygltf::Material& source) {
        auto material = std::make_shared<Material>(source.alphaMode == "BLEND" ? "Lit/Alpha" : "Lit");
        material->name = source.name;
        material->twoSided = source.doubleSided;
        // The cutoff only has a meaning for "MASK"; with other modes the property isn't set.
        if (source.alphaMode == "MASK")
            material->properties.SetFloat(GetPropertyId("_Cutoff"), static_cast<float>(source.alphaCutoff));
        // The colour is converted to sRGB, but alpha is coverage rather than light and is copied
        // as it is.
        if (const std::vector<double>& color = source.pbrMetallicRoughness.baseColorFactor; color.size() == 4) {
            Color shown = GetColor(color, 1);
            shown.a = static_cast<float>(color[3]);
            material->SetColor(shown);
        }
        material->SetMainTexture(GetTexture(source.pbrMetallicRoughness.baseColorTexture.index));
        // An unlit material ignores its emission.
        if (source.extensions.contains("KHR_materials_unlit"))
            material->SetKeyword("UNLIT", true);
        else
            SetEmission(*material, source);
        return material;
    }

    // Multiplies a linear RGB colour by `strength`, and converts it to sRGB.
    static Color GetColor(const std::vector<double>& light, double strength) {
        // The strength has to be applied before the conversion, because sRGB isn't linear: light
        // of 0.5 with a strength of 2 is full brightness, 1.
        const auto get = [&](int i) { return GetShownFromLight(static_cast<float>(light[i] * strength)); };
        return {get(0), get(1), get(2), 1};
    }

    void SetEmission(Material& material, const tinygltf::Material& source) {
        const std::vector<double>& light = source.emissiveFactor;
        // A black emission is the same as none, so the keyword stays off.
        if (light.size() != 3 || std::ranges::all_of(light, [](double part) { return part <= 0; }))
            return;
        // The strength is 1 if the extension is missing or its value isn't a number.
        const auto extension = source.extensions.find("KHR_materials_emissive_strength");
        const tinygltf::Value* strength =
            extension != source.extensions.end() ? FindExtra(extension->second, "emissiveStrength") : nullptr;
        material.SetKeyword("EMISSION", true);
        material.properties.SetColor(
            GetPropertyId("_Emission"),
            GetColor(light, strength && strength->IsNumber() ? strength->GetNumberAsDouble() : 1));
        material.properties.SetTexture(GetPropertyId("_EmissionMap"), GetTexture(source.emissiveTexture.index));
    }

    // Returns null without a texture, or if it isn't supported.
    std::shared_ptr<Texture2D> GetTexture(int index) {
        if (index < 0)
            return nullptr;
        const tinygltf::Texture& source = GltfData::Get(_data.model.textures, index);
        // Wrapping and filtering belong to the texture, so an image used with two samplers becomes
        // two textures. The entry is made before loading, so a picture that can't be loaded stays
        // in the map as null and isn't tried again.
        const auto [known, isNew] = _textures.try_emplace({source.source, source.sampler});
        std::shared_ptr<Texture2D>& texture = known->second;
        if (!isNew)
            return texture;
        const std::span<const std::uint8_t> picture = _data.GetPicture(source);
        // The budget is charged before the picture is decoded, which is the expensive step.
        _data.SpendOnPicture(picture);
        texture = Texture2D::Load(picture, true);
        if (!texture || source.sampler < 0)
            return texture;
        const tinygltf::Sampler& sampler = GltfData::Get(_data.model.samplers, source.sampler);
        texture->SetWrap(GetTextureWrap(sampler.wrapS), GetTextureWrap(sampler.wrapT));
        // Only the magnification filter is looked at. Anything but "nearest" keeps the texture's
        // filter.
        if (sampler.magFilter == TINYGLTF_TEXTURE_FILTER_NEAREST)
            texture->SetFilter(TextureFilter::Point);
        return texture;
    }

    // Values other than these two, including an unset one, mean Repeat, which is also the default
    // of glTF.
    static TextureWrap GetTextureWrap(int wrap) {
        return wrap == TINYGLTF_TEXTURE_WRAP_CLAMP_TO_EDGE     ? TextureWrap::Clamp
               : wrap == TINYGLTF_TEXTURE_WRAP_MIRRORED_REPEAT ? TextureWrap::Mirror
                                                               : TextureWrap::Repeat;
    }

    // Needs the `_transforms` filled by AddNodes. Each channel becomes a track, which finds its
    // object by the path of names below `root`.
    std::shared_ptr<AnimationClip> ReadClip(const tinygltf::Animation& animation, const Transform& root) {
        auto clip = std::make_shared<AnimationClip>();
        clip->name = animation.name;
        clip->wrap = GetWrap(animation.extras);
        for (const tinygltf::AnimationChannel& channel : animation.channels) {
            const Transform* target =
                channel.target_node >= 0 ? GltfData::Get(_transforms, channel.target_node) : nullptr;
            if (!target)
                continue; // the animated node belongs to another scene
            AnimationTrack track = ReadTrack(GltfData::Get(animation.samplers, channel.sampler), channel);
            // The length has to be taken before DropEqualKeys, which may cut the track to its
            // first key. A bone that holds still from 0 to 2 seconds still makes the clip 2
            // seconds long.
            clip->length = std::max(clip->length, track.times.back());
            track.path = GetPath(*target, root);
            clip->tracks.push_back(DropEqualKeys(std::move(track)));
        }
        BeginWithFirstKey(*clip);
        return clip;
    }

    // Shifts the animation so that its first key is at 0. Tools export the times of their timeline, in which an
    // animation may begin at frame 1 or 200.
    static void BeginWithFirstKey(AnimationClip& clip) {
        // The earliest key of all tracks becomes 0, and the tracks keep their offsets to each
        // other. With tracks that begin at 0.5 and 1 and a length of 3, they then begin at 0 and
        // 0.5, and the length is 2.5. Without tracks, the length becomes 0.
        float first = clip.length;
        for (const AnimationTrack& track : clip.tracks)
            first = std::min(first, track.times.front());
        for (AnimationTrack& track : clip.tracks)
            for (float& time : track.times)
                time -= first;
        clip.length -= first;
    }

    // Reads how an animation repeats, for example {"extras": {"wrap": "loop"}}. By default, it plays once.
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
        throw AssetError("has an animation with an unknown \"wrap\", \"" + name + "\"");
    }

    // Joins the names from below `root` down to the target, such as "Arm/Hand". `target` must be a
    // descendant of `root`, or the loop wouldn't end at it; this holds because AddNodes puts all
    // objects below the template's root.
    std::string GetPath(const Transform& target, const Transform& root) {
        std::string path;
        for (const Transform* t = &target; t != &root; t = t->GetParent())
            path = path.empty() ? t->GetObject().name : t->GetObject().name + "/" + path;
        // In a deep hierarchy each path can be long, so it is charged by its length.
        _data.Spend(path.size());
        return path;
    }

    AnimationTrack ReadTrack(const tinygltf::AnimationSampler& sampler, const tinygltf::AnimationChannel& channel) {
        AnimationTrack track;
        track.interpolation = sampler.interpolation == "STEP"          ? TrackInterpolation::Step
                              : sampler.interpolation == "CUBICSPLINE" ? TrackInterpolation::Cubic
                                                                       : TrackInterpolation::Linear;
        track.times = _data.ReadFloats(sampler.input, 1);
        if (track.times.front() < 0 || !std::ranges::is_sorted(track.times)) // equal times are allowed: the value jumps
            throw AssetError("has an animation whose key times aren't ascending");
        // A cubic key consists of three parts: the incoming tangent, the value and the outgoing
        // tangent.
        const std::size_t perKey = track.interpolation == TrackInterpolation::Cubic ? 3 : 1;
        if (channel.target_path == "weights") {
            track.target = TrackTarget::Morphs;
            track.values = _data.ReadFloats(sampler.output, 1);
            // The number of morphs follows from the number of values: 4 linear keys with 8 values
            // make 2 morphs, and so do 4 cubic keys with 24. A remainder is caught below: 9 values
            // for 4 linear keys also give 2, but 8 isn't 9.
            track.width = static_cast<std::int32_t>(track.values.size() / track.times.size() / perKey);
            for (float& weight : track.values)
                weight *= 100;
        } else if (channel.target_path == "rotation") {
            track.target = TrackTarget::Rotation;
            track.width = 4;
            track.values = _data.ReadFloats(sampler.output, 4);
            // Mirroring on the x axis reverses rotations around y and z and leaves those around x.
            // Cubic tangents are also four values wide, so the same loop converts them.
            for (std::size_t i = 0; i < track.values.size(); i += 4)
                track.values[i + 1] *= -1, track.values[i + 2] *= -1;
        } else {
            track.target = channel.target_path == "scale" ? TrackTarget::Scale : TrackTarget::Position;
            track.values = _data.ReadFloats(sampler.output, 3);
            // Only positions are mirrored; for a scale, the condition ends the loop at once.
            for (std::size_t i = 0; i < track.values.size() && track.target == TrackTarget::Position; i += 3)
                track.values[i] *= -1;
        }
        if (track.width == 0 || track.values.size() != track.times.size() * track.width * perKey)
            throw AssetError("has an animation with missing keys");
        return track;
    }

    // If all keys of the track are equal, keeps only the first. Tools export keys for all properties of all bones,
    // although most bones only rotate.
    static AnimationTrack DropEqualKeys(AnimationTrack track) {
        // Equal cubic keys don't mean a constant value, since their tangents can move it between
        // the keys.
        if (track.interpolation == TrackInterpolation::Cubic)
            return track;
        // Compares each value with the same component one key earlier. With a width of 3, the
        // values 1 2 3 1 2 3 are reduced to 1 2 3.
        for (std::size_t i = track.width; i < track.values.size(); ++i)
            if (track.values[i] != track.values[i - track.width])
                return track;
        track.times.resize(1);
        track.values.resize(track.width);
        return track;
    }

    // Keeps the data alive that `_data` refers to. It has to be declared before `_data`, because
    // members are initialized in the order of their declaration.
    const std::shared_ptr<GltfData> _file;
    GltfData& _data;
    AssetSource& _assets;
    std::string _folder, _name;
    std::vector<Transform*> _transforms; // by node; null for nodes outside the scene
    // By mesh and skin, like `_data.meshes`.
    std::map<std::pair<int, int>, std::shared_ptr<Mesh>> _meshes;
    std::map<int, std::shared_ptr<Material>> _materials;
    std::map<std::pair<int, int>, std::shared_ptr<Texture2D>> _textures; // by image and sampler
};

} // namespace

std::shared_ptr<Asset> ImportModel(const AssetFile& file) {
    try {
        std::shared_ptr<Asset> asset = GltfImporter(file).Import();
        // The asset is called after its file. For a bare clip, this replaces the name of the
        // animation.
        asset->name = GetAssetShortName(file.path);
        return asset;
    } catch (const std::invalid_argument& error) { // unsupported mesh
        // Callers then get the same type of error for such a mesh as for the importer's own
        // complaints.
        throw AssetError(error.what());
    }
}

} // namespace engine
