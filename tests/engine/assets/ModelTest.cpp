/*
 * Checks how model files and textures become templates, meshes, clips and errors. ModelFile builds
 * a valid binary glTF file in memory; most tests change its public `model`, write it, import it
 * through KnownAssets and inspect the result or the error text. Because Write serializes the
 * current state, one test can change and import the same file repeatedly. Tests that need other
 * JSON use MakeCellFile instead. The importer mirrors x, so a point (1, 0, 0) in the file is
 * expected at (-1, 0, 0) in the engine.
 */
#include "TempFolder.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/assets/AssetFixture.h"
#include "engine/assets/ModelCard.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/SkinnedMeshRenderer.h"
#include "engine/graphics/Texture.h"
#include "engine/math/LinearColor.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "engine/scene/Template.h"

#include <cmath>
#include <cstring>
#include <fstream>
#include <limits>
#include <set>
#include <sstream>

#include <malloc.h>
#include <tiny_gltf.h>
#include <turbojpeg.h>
#include <zlib.h>

namespace engine {
namespace {

// A glTF file with a triangle skinned to two bones, one above the other, a morph target, and an animation that rotates
// the upper bone by 90 degrees about y and raises the morph's weight.
class ModelFile {
public:
    // Each Add appends one view and one accessor, so both have the same number: 0 positions, 1
    // normals, 2 UV coordinates, 3 weights, 4 joints, 5 indices, 6 morph, 7 bind matrices, 8
    // times, 9 to 11 the animated values. RejectBrokenFiles and others rely on this order.
    ModelFile() {
        model.asset.version = "2.0";
        // Add writes to buffer 0, so it must exist before the first accessor.
        model.buffers.resize(1);
        tinygltf::Mesh mesh;
        mesh.name = "Body";
        tinygltf::Primitive triangle;
        triangle.mode = TINYGLTF_MODE_TRIANGLES;
        triangle.attributes["POSITION"] = AddFloats({1, 0, 0, 1, 2, 0, 3, 2, 5}, 3);
        triangle.attributes["NORMAL"] = AddFloats({0, 0, 1, 0, 0, 1, 0, 0, 1}, 3);
        triangle.attributes["TEXCOORD_0"] = AddFloats({0, 0, 0.25f, 0.25f, 1, 1}, 2);
        // The first corner follows the hips and the second the head; the third follows the hips by
        // a quarter and the head by three quarters.
        triangle.attributes["WEIGHTS_0"] = AddFloats({1, 0, 0, 0, 0, 1, 0, 0, 0.25f, 0.75f, 0, 0}, 4);
        triangle.attributes["JOINTS_0"] = Add(std::vector<std::uint8_t>{0, 1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0},
                                              TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE, 4);
        triangle.indices = Add(std::vector<std::uint16_t>{0, 1, 2}, TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT, 1);
        // The morph moves just the third corner, by (1, 1, 0).
        triangle.targets = {{{"POSITION", AddFloats({0, 0, 0, 0, 0, 0, 1, 1, 0}, 3)}}};
        mesh.primitives = {triangle};
        mesh.extras = tinygltf::Value(tinygltf::Value::Object{
            {"targetNames", tinygltf::Value(tinygltf::Value::Array{tinygltf::Value(std::string("smile"))})}});
        model.meshes = {mesh};

        model.nodes.resize(5);
        model.nodes[0].name = "Base";
        model.nodes[0].children = {1};
        model.nodes[1].name = "Body";
        // Node 1 uses mesh 0 and skin 0. The skeleton is in a separate tree below node 2, so the
        // scene needs both roots, 0 and 2.
        model.nodes[1].mesh = model.nodes[1].skin = 0;
        model.nodes[2].name = "Bones";
        model.nodes[2].children = {3};
        model.nodes[3].name = "Hips";
        model.nodes[3].translation = {1, 0, 0};
        model.nodes[3].children = {4};
        model.nodes[4].name = "Head";
        model.nodes[4].translation = {0, 2, 0};
        model.scenes.resize(1);
        model.scenes[0].nodes = {0, 2};

        tinygltf::Skin skin;
        skin.joints = {3, 4};
        // Matrices are stored by column, so the translation is in the last four numbers. The hips
        // are at (1, 0, 0) and the head at (1, 0, 0) + (0, 2, 0) = (1, 2, 0), which gives the
        // inverses (-1, 0, 0) and (-1, -2, 0).
        skin.inverseBindMatrices = AddFloats({1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, -1, 0,  0, 1, //
                                              1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, -1, -2, 0, 1},
                                             16);
        model.skins = {skin};

        const int times = AddFloats({0, 1}, 1);
        tinygltf::Animation wave;
        wave.name = "wave";
        wave.extras = tinygltf::Value(tinygltf::Value::Object{{"wrap", tinygltf::Value(std::string("loop"))}});
        AddChannel(wave, 4, "rotation", times, AddFloats({0, 0, 0, 1, 0, 0.70710678f, 0, 0.70710678f}, 4));
        AddChannel(wave, 1, "weights", times, AddFloats({0, 0.5f}, 1));
        // Both keyframes equal the rest position, so that a test can check that constant tracks
        // shrink to one key.
        AddChannel(wave, 3, "translation", times, AddFloats({1, 0, 0, 1, 0, 0}, 3));
        model.animations = {wave};
    }

    // Sets the list of coarser levels of the first primitive to a single level with the indices of
    // this accessor. It replaces the primitive's extras, so a second call doesn't add another
    // level.
    void AddCoarserPart(int accessor) {
        tinygltf::Value::Object list{{"indices", tinygltf::Value(accessor)}, {"error", tinygltf::Value(0.25)}};
        model.meshes[0].primitives[0].extras = tinygltf::Value(tinygltf::Value::Object{
            {"coarser", tinygltf::Value(tinygltf::Value::Array{tinygltf::Value(std::move(list))})}});
    }

    std::string Write() const {
        std::ostringstream stream;
        // The last two arguments turn off indentation and choose the binary format.
        tinygltf::TinyGLTF().WriteGltfSceneToStream(&model, stream, false, true);
        return stream.str();
    }

    tinygltf::Model model;

private:
    // Appends the values to buffer 0 with a view and an accessor of their own, and returns the
    // accessor's index. `width` is the number of components in an element: 1, 2, 3, 4, or 16 for a
    // matrix. Pointers into the buffer's data become invalid with the next call.
    template <class T>
    int Add(const std::vector<T>& values, int componentType, std::size_t width) {
        std::vector<unsigned char>& bytes = model.buffers[0].data;
        tinygltf::BufferView view;
        view.buffer = 0;
        view.byteOffset = bytes.size();
        view.byteLength = values.size() * sizeof(T);
        const auto* data = reinterpret_cast<const unsigned char*>(values.data());
        bytes.insert(bytes.end(), data, data + view.byteLength);
        // Pads the data so that the next view is aligned: the three indices take 6 bytes and are
        // followed by 2 unused ones. The view's length was set before and leaves them out.
        bytes.resize((bytes.size() + 3) / 4 * 4);
        tinygltf::Accessor accessor;
        accessor.bufferView = static_cast<int>(model.bufferViews.size());
        accessor.componentType = componentType;
        accessor.count = values.size() / width;
        // The constants of tinygltf for vectors of 2, 3 and 4 components equal these numbers, so
        // the width can be used directly.
        accessor.type = width == 1 ? TINYGLTF_TYPE_SCALAR : width == 16 ? TINYGLTF_TYPE_MAT4 : static_cast<int>(width);
        model.bufferViews.push_back(view);
        model.accessors.push_back(accessor);
        return static_cast<int>(model.accessors.size() - 1);
    }
    int AddFloats(const std::vector<float>& values, std::size_t width) {
        return Add(values, TINYGLTF_COMPONENT_TYPE_FLOAT, width);
    }
    static void AddChannel(tinygltf::Animation& animation, int node, const char* path, int times, int values) {
        tinygltf::AnimationSampler sampler;
        sampler.input = times;
        sampler.output = values;
        tinygltf::AnimationChannel channel;
        // The sampler is added below, so the current size is its index.
        channel.sampler = static_cast<int>(animation.samplers.size());
        channel.target_node = node;
        channel.target_path = path;
        animation.samplers.push_back(sampler);
        animation.channels.push_back(channel);
    }
};

// Compares by distance, so the tolerance applies to the whole vector and not to each coordinate.
void ExpectPoint(Vector3 actual, Vector3 expected) {
    EXPECT_NEAR(Length(actual - expected), 0, 1e-4f) << actual.x << " " << actual.y << " " << actual.z;
}

class ModelFiles : public testing::Test {
protected:
    // Importing meshes and textures and instantiating templates happen between this setup and the
    // destructor, which ends the two systems in reverse order. The members `known` and `file` are
    // destroyed after the destructor's body.
    ModelFiles() {
        Graphics::Initialize(64, 64);
        SceneTree::Initialize();
    }
    ~ModelFiles() override {
        SceneTree::Terminate();
        Graphics::Terminate();
    }

    KnownAssets known;
    ModelFile file;
};

TEST_F(ModelFiles, ConvertCoordinatesAndAnimations) {
    const auto model = std::dynamic_pointer_cast<Template>(known.Import("models/doll.glb", file.Write()));
    ASSERT_TRUE(model);
    const SceneObject& doll = SceneObject::Instantiate(*model);
    // The name comes from the file name without its folder and extension.
    EXPECT_EQ(doll.name, "doll");
    const Transform* body = doll.GetTransform().Find("Base/Body");
    Transform* hips = doll.GetTransform().Find("Bones/Hips");
    ASSERT_TRUE(body && hips && hips->Find("Head"));
    // The hips are at (1, 0, 0) in the file; the importer mirrors x.
    ExpectPoint(hips->GetPosition(), {-1, 0, 0});

    const auto* renderer = body->GetObject().GetComponent<SkinnedMeshRenderer>();
    ASSERT_TRUE(renderer);
    ASSERT_EQ(renderer->bones.size(), 2u);
    EXPECT_EQ(renderer->bones[0].Get(), hips);
    EXPECT_EQ(renderer->rootBone.Get(), hips);
    const Mesh& mesh = *renderer->GetMesh();
    EXPECT_EQ(mesh.GetVertexCount(), 3);
    EXPECT_EQ(mesh.GetMorphIndex("smile"), 0);
    // In the rest pose, the bones leave every vertex in place: a vertex at the head's position stays there.
    ExpectPoint((renderer->bones[1]->GetLocalToWorld() * mesh.GetBindPoses()[1]).MultiplyPoint3x4({-3, 2, 5}),
                {-3, 2, 5});

    ClipPlayer& player = *doll.GetComponent<ClipPlayer>();
    const auto wave = player.Find("wave");
    ASSERT_TRUE(wave);
    EXPECT_EQ(wave->wrap, AnimationWrap::Loop);
    EXPECT_EQ(wave->GetLength(), 1);
    EXPECT_EQ(wave->clip->tracks[2].times.size(), 1u); // the hips' keyframes are all equal
    // The clip is 1 long and loops, so evaluating it at 1 could show its first pose again.
    // Clamping holds the last one.
    wave->wrap = AnimationWrap::Clamp;
    player.Play(*wave);
    Animations::Evaluate(1);
    // In the file's coordinates, the corner is 2 to the right of the head and 5 in front of it. The rotation moves it
    // to (5, 0, -2) from the head.
    ExpectPoint((renderer->bones[1]->GetLocalToWorld() * mesh.GetBindPoses()[1]).MultiplyPoint3x4({-3, 2, 5}),
                {-6, 2, -2});
    // The file's weight at the last keyframe is 0.5; the engine counts morph weights in percent.
    EXPECT_FLOAT_EQ(renderer->GetMorphWeight(0), 50);
}

TEST_F(ModelFiles, TakeTheMaterialAssetOfTheSameName) {
    file.model.materials.resize(1);
    file.model.materials[0].name = "skin";
    file.model.meshes[0].primitives[0].material = 0;
    // The file's own material is called "skin", and the importer looks for that name with the
    // extension ".material" among the known assets.
    known.assets["skin.material"] = std::make_shared<Material>("Unlit");
    const auto model = std::dynamic_pointer_cast<Template>(known.Import("doll.glb", file.Write()));
    ASSERT_TRUE(model);
    const auto* renderer = model->GetRoot().GetComponentsInChildren<Renderer>().at(0);
    EXPECT_EQ(renderer->GetSharedMaterials().at(0), known.assets["skin.material"]);
    // A material next to the model takes precedence over others of the same name.
    known.assets["npc/skin.material"] = std::make_shared<Material>("Unlit");
    // This model is in the folder npc, so the material there is chosen although "skin.material" is
    // still known.
    const auto other = std::dynamic_pointer_cast<Template>(known.Import("npc/doll.glb", file.Write()));
    EXPECT_EQ(other->GetRoot().GetComponentsInChildren<Renderer>().at(0)->GetSharedMaterials().at(0),
              known.assets["npc/skin.material"]);
}

// Modelling tools write morphs as sparse accessors, which contain only values other than 0.
TEST_F(ModelFiles, SupportSparseAccessors) {
    const tinygltf::Primitive& triangle = file.model.meshes[0].primitives[0];
    // This is a reference into `file.model`, so the changes here and the later count of 2 both
    // reach the next Write.
    tinygltf::Accessor& positions = file.model.accessors[triangle.attributes.at("POSITION")];
    positions.sparse.isSparse = true;
    positions.sparse.count = 1;
    positions.sparse.indices.byteOffset = 4; // the third index, which is 2
    positions.sparse.indices.bufferView = file.model.accessors[triangle.indices].bufferView;
    positions.sparse.indices.componentType = TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT;
    // Two positions of 12 bytes come first, so the value is that of the third corner, (3, 2, 5).
    positions.sparse.values.byteOffset = 24;
    positions.sparse.values.bufferView = positions.bufferView;
    // Without a base view, the corners that aren't listed are zero. The mesh then has the corners
    // (0, 0, 0), (0, 0, 0) and (-3, 2, 5), which explains the bounds below.
    positions.bufferView = -1;
    const auto model = std::dynamic_pointer_cast<Template>(known.Import("doll.glb", file.Write()));
    ASSERT_TRUE(model);
    const Mesh& mesh = *model->GetRoot().GetComponentsInChildren<SkinnedMeshRenderer>().at(0)->GetMesh();
    ExpectPoint(mesh.GetBounds().Min(), {-3, 0, 0});
    ExpectPoint(mesh.GetBounds().Max(), {0, 2, 5});
    // The index view has 6 bytes, and two indices from offset 4 would need 8.
    positions.sparse.count = 2;
    std::string error;
    EXPECT_FALSE(known.Import("doll.glb", file.Write(), &error));
    EXPECT_EQ(error, "declares more data than it contains");
}

TEST_F(ModelFiles, ContainMotionsForTemplates) {
    // The template's JSON refers to the model by the name "doll", so it must be stored under that
    // key before `play` imports anything.
    known.assets["doll"] = known.Import("doll.glb", file.Write());
    // Imports a template that adds a ClipPlayer setting to the doll and names the motion to play.
    // Without `error`, a failure to import also fails the test.
    const auto play = [&](const std::string& motion, std::string* error = nullptr) {
        return std::dynamic_pointer_cast<Template>(known.Import(
            "x.template", R"({"template": "doll", "components": [{"type": "ClipPlayer", "play": ")" + motion + "\"}]}",
            error));
    };
    const auto waving = play("wave");
    ASSERT_TRUE(waving);
    bool plays = false;
    // Checks all the components of the instance, because the test doesn't assume which object has
    // the player.
    SceneObject::Instantiate(*waving).ForEachComponent([&](Component& component) {
        if (const auto* player = dynamic_cast<ClipPlayer*>(&component))
            plays = plays || player->IsPlaying();
    });
    EXPECT_TRUE(plays);
    std::string error;
    EXPECT_FALSE(play("jump", &error));
    EXPECT_EQ(error, "x: ClipPlayer: there is no motion \"jump\"");
}

// In the files of some tools, the first keyframe isn't at time 0.
TEST_F(ModelFiles, MotionsStartAtTheirFirstKey) {
    // Points to the two times in the file's data, so that they can be overwritten in place. The
    // sampler's input is an accessor index, which is also the index of its view here.
    const auto start =
        &file.model.buffers[0].data[file.model.bufferViews[file.model.animations[0].samplers[0].input].byteOffset];
    const float times[] = {2, 3};
    std::memcpy(start, times, sizeof times);
    const auto asset = std::dynamic_pointer_cast<Template>(known.Import("doll.glb", file.Write()));
    ASSERT_TRUE(asset);
    const AnimationClip& wave = *asset->GetRoot().GetComponent<ClipPlayer>()->Find("wave")->clip;
    // The keys at 2 and 3 are moved to 0 and 1, so the clip lasts 1 and not 3.
    EXPECT_EQ(wave.length, 1);
    EXPECT_EQ(wave.tracks[0].times, (std::vector<float>{0, 1}));
}

// Rigs can list hundreds of control bones among the joints. Only the bones that move vertices are imported.
TEST_F(ModelFiles, IgnoreJointsThatMoveNoVertices) {
    tinygltf::Model& model = file.model;
    const tinygltf::Accessor& joints = model.accessors[model.meshes[0].primitives[0].attributes["JOINTS_0"]];
    std::uint8_t* const used = &model.buffers[0].data[model.bufferViews[joints.bufferView].byteOffset];
    std::replace(used, used + 12, std::uint8_t{1}, std::uint8_t{255}); // replaces the head's joint index
    // The list gets 700 joints: 0 is the hips, 255 the head, and the other 698 are new nodes below
    // Bones. Vertices refer to 0 and 255 only, and 255 is the highest index that fits into their
    // bytes.
    model.skins[0].joints.assign(700, 3);
    model.skins[0].joints[255] = 4;
    for (int i = 1; i < 700; ++i)
        if (i != 255) {
            // The index must be taken before emplace_back, when the size equals the index of the
            // node to be added.
            model.skins[0].joints[i] = static_cast<int>(model.nodes.size());
            model.nodes[2].children.push_back(static_cast<int>(model.nodes.size()));
            model.nodes.emplace_back().name = "Control";
        }
    // The file has two bind matrices, too few for 700 joints. Leaving them out is valid and means
    // identity matrices.
    model.skins[0].inverseBindMatrices = -1;
    const auto asset = std::dynamic_pointer_cast<Template>(known.Import("doll.glb", file.Write()));
    ASSERT_TRUE(asset);
    const SkinnedMeshRenderer& body = *asset->GetRoot().GetComponentsInChildren<SkinnedMeshRenderer>().at(0);
    // The joints 0 and 255 become the bones 0 and 1, so the bind poses shrink to two as well.
    ASSERT_EQ(body.bones.size(), 2u);
    EXPECT_EQ(body.bones[0]->GetObject().name, "Hips");
    EXPECT_EQ(body.bones[1]->GetObject().name, "Head");
    EXPECT_EQ(body.GetMesh()->GetBindPoses().size(), 2u);
}

// Some tools omit node names or use them twice.
TEST_F(ModelFiles, AnimateNodesWithDuplicateOrMissingNames) {
    tinygltf::Model& model = file.model;
    model.nodes[0].name = model.nodes[2].name = "Part"; // the nodes Base and Bones, which are siblings
    model.nodes[3].name = model.nodes[4].name = "";     // the nodes of the hips and the head
    // A motion without a name gets its index with a leading #. The copy below is made after the
    // name is cleared, so both need one, and #1 keeps just the head's rotation.
    model.animations[0].name = "";
    model.animations.push_back(model.animations[0]);
    model.animations[1].channels.resize(1);
    const auto asset = std::dynamic_pointer_cast<Template>(known.Import("doll.glb", file.Write()));
    ASSERT_TRUE(asset);
    const SceneObject& doll = SceneObject::Instantiate(*asset);
    ClipPlayer& player = *doll.GetComponent<ClipPlayer>();
    EXPECT_FALSE(player.IsPlaying());
    const auto wave = player.Find("#0"), nod = player.Find("#1");
    ASSERT_TRUE(wave && nod);
    EXPECT_EQ(wave->clip->tracks.size(), 3u);
    EXPECT_EQ(nod->clip->tracks.size(), 1u);

    wave->wrap = AnimationWrap::Clamp;
    player.Play(*wave);
    Animations::Evaluate(1);
    const auto* renderer = doll.GetComponentsInChildren<SkinnedMeshRenderer>().at(0);
    // The head has turned by 90 degrees about y, which takes its forward direction from z to x in
    // the file, and mirroring makes it -x. The loop then checks the hips and all of their
    // ancestors, since a track bound to the wrong node of the same name would turn one of them.
    ExpectPoint(renderer->bones[1]->GetForward(), {-1, 0, 0}); // only the head has rotated
    for (const Transform* other = renderer->bones[0].Get(); other; other = other->GetParent())
        ExpectPoint(other->GetForward(), {0, 0, 1});
    EXPECT_FLOAT_EQ(renderer->GetMorphWeight(0), 50);
}

// Seen from the front, the corner at the top of the texture is red and the one at the bottom green. The back isn't
// rendered.
TEST_F(ModelFiles, RenderFrontFacesWithTheirTexture) {
    file.model.images.resize(1);
    tinygltf::Image& image = file.model.images[0];
    image.name = "half";
    image.mimeType = "image/png";
    image.width = image.height = 8;
    image.component = 4;
    image.bits = 8;
    image.pixel_type = TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE;
    // The first 32 pixels are the upper four rows and become red, the rest green. The corner with
    // UV (0, 0) is therefore red and the one with (1, 1) green.
    for (int i = 0; i < 64; ++i)
        image.image.insert(image.image.end(), {static_cast<unsigned char>(i < 32 ? 255 : 0),
                                               static_cast<unsigned char>(i < 32 ? 0 : 255), 0, 255});
    file.model.textures.resize(1);
    file.model.textures[0].source = 0;
    file.model.materials.resize(1);
    file.model.materials[0].pbrMetallicRoughness.baseColorTexture.index = 0;
    file.model.meshes[0].primitives[0].material = 0;
    const auto model = std::dynamic_pointer_cast<Template>(known.Import("doll.glb", file.Write()));
    ASSERT_TRUE(model);
    SceneObject::Instantiate(*model);

    Camera& camera = SceneObject::Create("Camera").AddComponent<Camera>();
    camera.orthographic = true;
    camera.orthographicSize = 4;
    camera.background = Color::Black();
    // The corners of the file with x mirrored, as they are in the engine.
    const Vector3 corners[] = {{-1, 0, 0}, {-1, 2, 0}, {-3, 2, 5}};
    const Vector3 middle = (corners[0] + corners[1] + corners[2]) / 3;
    const Vector3 front{-10, 0, -4}; // seen from this point, the corners are counterclockwise
    // Moves 30 percent of the way from the corner to the middle, so that the pixel is inside the
    // triangle and not on its edge. It uses the camera's current position and the last frame, so
    // it must be called after RenderFrame.
    const auto getPixel = [&](Vector3 corner) {
        const Vector3 point = camera.WorldToScreenPoint(Lerp(corner, middle, 0.3f));
        const std::vector<std::uint8_t> picture = Graphics::GetScreen()->Read();
        const std::uint8_t* pixel = &picture[(static_cast<int>(point.y) * 64 + static_cast<int>(point.x)) * 4];
        return Color32(pixel[0], pixel[1], pixel[2], 255);
    };
    camera.GetTransform().SetPosition(middle + front);
    camera.GetTransform().LookAt(middle);
    Graphics::RenderFrame();
    EXPECT_GT(getPixel(corners[0]).r, 50);
    EXPECT_EQ(getPixel(corners[0]).g, 0);
    EXPECT_GT(getPixel(corners[2]).g, 50);
    EXPECT_EQ(getPixel(corners[2]).r, 0);

    // Looks at the same point from the opposite side, where the background must show through.
    camera.GetTransform().SetPosition(middle - front);
    camera.GetTransform().LookAt(middle);
    Graphics::RenderFrame();
    EXPECT_EQ(getPixel(middle), Color32(0, 0, 0, 255));
}

// Returns a JPEG of tightly packed pixels; `colors` decides how many bytes a pixel has, 3 for
// TJPF_RGB and 4 for TJPF_CMYK, and `pixels` must contain width * height of them.
std::string WriteJpeg(int width, int height, const std::vector<std::uint8_t>& pixels, TJPF colors) {
    unsigned char* bytes = nullptr;
    unsigned long size = 0;
    const tjhandle encoder = tjInitCompress();
    // A null buffer makes the library allocate one, so the bytes are copied into the string before
    // tjFree. The pitch of 0 means rows without padding, and TJSAMP_444 keeps the colours at full
    // resolution.
    EXPECT_EQ(tjCompress2(encoder, pixels.data(), width, 0, height, colors, &bytes, &size, TJSAMP_444, 95, 0), 0);
    std::string jpeg(reinterpret_cast<const char*>(bytes), size);
    tjFree(bytes);
    tjDestroy(encoder);
    return jpeg;
}

TEST_F(ModelFiles, TexturesMayBeJpeg) {
    std::vector<std::uint8_t> pixels(32 * 16 * 3);
    std::fill(pixels.begin(), pixels.begin() + 32 * 8 * 3, 255); // the upper half is white
    const std::string jpeg = WriteJpeg(32, 16, pixels, TJPF_RGB);
    // The extension may be written in either way and in capitals.
    for (const char* const name : {"wall.jpg", "wall.jpeg", "WALL.JPG"}) {
        const auto picture = std::dynamic_pointer_cast<Texture2D>(known.Import(name, jpeg));
        ASSERT_TRUE(picture);
        EXPECT_EQ(picture->GetWidth(), 32);
        EXPECT_EQ(picture->GetHeight(), 16);
    }
}

TEST_F(ModelFiles, ReportTextureErrors) {
    const std::string png = WritePng(8, std::vector<std::uint8_t>(64 * 64 * 3), 64);
    // The broken files are a wrong signature, a PNG cut in half, a JPEG cut after 100 bytes, one
    // that is 8 pixels too high, and one with an unsupported colour model.
    const std::pair<std::string, const char*> cases[] = {
        {"GIF89a..", "is neither a PNG nor a JPEG image"},
        {png.substr(0, png.size() / 2), "is damaged"},
        {WriteJpeg(8, 8, std::vector<std::uint8_t>(8 * 8 * 3), TJPF_RGB).substr(0, 100), "is damaged"},
        {WriteJpeg(1, 8200, std::vector<std::uint8_t>(8200 * 3), TJPF_RGB), "is wider or higher than 8192 pixels"},
        {WriteJpeg(8, 8, std::vector<std::uint8_t>(8 * 8 * 4), TJPF_CMYK),
         "is a JPEG with CMYK colours; convert it to RGB"},
    };
    for (const auto& [bytes, fault] : cases) {
        std::string error;
        // All cases use the name wall.png, so the JPEG errors also show that the content decides
        // the format and not the extension.
        EXPECT_FALSE(known.Import("wall.png", bytes, &error));
        EXPECT_EQ(error, fault);
    }
    std::string error;
    // The error for a text-based glTF file must mention the binary format that the importer
    // accepts.
    EXPECT_FALSE(known.Import("house.gltf", "{}", &error));
    EXPECT_NE(error.find(".glb"), error.npos);
}

// A compressed text of 8 MB takes a few bytes of a file.
TEST_F(ModelFiles, TextsInImagesTakeNoMemory) {
    std::string png = WritePng(8, std::vector<std::uint8_t>(64 * 64 * 3), 64);
    // The 13 bytes are the chunk type, the keyword "Comment", the zero that ends it and the
    // compression method 0. The explicit length keeps the zeros.
    std::string data("zTXtComment\0\0", 13);
    std::vector<std::uint8_t> packed(20'000);
    uLongf size = packed.size();
    ASSERT_EQ(compress(packed.data(), &size, std::vector<std::uint8_t>(7'900'000, 'a').data(), 7'900'000), Z_OK);
    data.append(packed.begin(), packed.begin() + static_cast<std::ptrdiff_t>(size));
    // PNG stores its numbers with the highest byte first.
    const auto write = [](std::size_t number) {
        return std::string{char(number >> 24), char(number >> 16), char(number >> 8), char(number)};
    };
    // A chunk's length leaves out its 4-byte type, whereas the checksum covers the type and the
    // data.
    const std::string chunk =
        write(data.size() - 4) + data + write(crc32(0, reinterpret_cast<const Bytef*>(data.data()), data.size()));
    for (int i = 0; i < 20; ++i)
        png.insert(33, chunk); // after the header

    const auto readPeak = [] { // kilobytes
        std::ifstream status("/proc/self/status");
        // Reads word by word; the number follows its label. Without the label, the result is 0.
        for (std::string word; status >> word;)
            if (word == "VmHWM:")
                return status >> word, std::stol(word);
        return 0L;
    };
    malloc_trim(0);                              // returns what earlier tests have freed
    std::ofstream("/proc/self/clear_refs") << 5; // resets the peak
    const long before = readPeak();
    EXPECT_TRUE(known.Import("wall.png", png));
    // The 20 texts would take 158 MB if they were unpacked and kept, so the limit of about 50 MB
    // tells the two behaviours apart.
    EXPECT_LT(readPeak() - before, 50'000);
}

// The client silently ignores model features that it doesn't support. Authors get a warning when the world is packed.
TEST_F(ModelFiles, ReportUnsupportedFeatures) {
    // Applies the changes to the default square and returns what FindLeftOut reports for it. An
    // invalid file throws AssetError, which the case with a required extension expects.
    const auto find = [](const std::string& changes) {
        const std::string bytes = MakeCellFile({"", changes.c_str()});
        return FindLeftOut("house.glb", {reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()});
    };
    using Left = std::set<std::string>;
    EXPECT_EQ(find("{}"), Left{});
    EXPECT_EQ(find(R"({"/meshes/0/primitives/1": {"mode": 0, "attributes": {"POSITION": 0}}})"),
              Left{"point primitives"});
    EXPECT_EQ(find(R"({"/textures/0": {}})"), Left{"a texture without a PNG or JPEG image"});
    EXPECT_EQ(find(R"({"/images/0": {"uri": "wood.png"}})"), Left{"an image outside of the file, wood.png"});
    // The file exists and is a valid PNG, so the report shows that its path is refused and not
    // that the picture couldn't be found or decoded.
    const TempFolder folder; // a model can't read the player's files
    const std::string local = folder / "local.png";
    std::ofstream(local) << WritePng(8, std::vector<std::uint8_t>(64 * 64 * 3), 64);
    EXPECT_EQ(find(R"({"/images/0": {"uri": ")" + local + "\"}}"), Left{"an image outside of the file, " + local});
    EXPECT_EQ(find(R"({"/bufferViews/12/byteLength": 1000000000})"),
              Left{"an image that declares more data than it contains"});
    // View 12 contains the picture of the coloured quarters. With 60 bytes it stays within the
    // data, but the PNG ends too early, which is a different error from the one above.
    EXPECT_EQ(find(R"({"/bufferViews/12/byteLength": 60})"), Left{"an image that is damaged"});
    // Just the extension that isn't supported is reported, although both are listed as used.
    EXPECT_EQ(find(R"({"/extensionsUsed": ["KHR_texture_transform", "KHR_materials_sheen"]})"),
              Left{"KHR_materials_sheen"});
    EXPECT_THROW(find(R"({"/extensionsRequired": ["KHR_materials_sheen"]})"), AssetError);
    constexpr const char* lamp = R"({"/extensionsUsed": ["KHR_lights_punctual"],
        "/extensionsRequired": ["KHR_lights_punctual"],
        "/extensions": {"KHR_lights_punctual": {"lights": [{"type": "point"}]}},
        "/nodes/0/extensions": {"KHR_lights_punctual": {"light": 0}}})";
    EXPECT_EQ(find(lamp), Left{});
}

// Converts each byte value to linear light, rounds it to one of 65,536 steps and converts it back.
// Neighbouring values must stay apart for every byte to return unchanged.
TEST(LinearColors, SurviveConversionTo16Bits) {
    for (int i = 0; i < 256; ++i) {
        const float light = std::round(GetLightFromShown(static_cast<float>(i) / 255) * 65535);
        EXPECT_EQ(GetByteFromLight(light / 65535), i);
    }
}

TEST_F(ModelFiles, ImportLevelsOfDetail) {
    // The full triangle serves as its own coarser level. Its three indices are stored again behind
    // the first three, so the level starts at index 3.
    file.AddCoarserPart(file.model.meshes[0].primitives[0].indices);
    const auto doll = std::dynamic_pointer_cast<Template>(known.Import("doll.glb", file.Write()));
    ASSERT_TRUE(doll);
    const auto renderers = doll->GetRoot().GetComponentsInChildren<SkinnedMeshRenderer>();
    ASSERT_EQ(renderers.size(), 1u);
    const SubMesh& part = renderers[0]->GetMesh()->GetSubMeshes().at(0);
    ASSERT_EQ(part.coarser.size(), 1u);
    EXPECT_EQ(part.coarser[0].firstIndex, 3);
    EXPECT_EQ(part.coarser[0].indexCount, 3);
    EXPECT_EQ(part.coarser[0].error, 0.25f);

    std::string error;
    for (const int wrong : {0, 99}) { // an accessor of positions, and a missing one
        // Each call replaces the level from before, so both wrong accessors are tested alone.
        file.AddCoarserPart(wrong);
        EXPECT_FALSE(known.Import("doll.glb", file.Write(), &error)) << wrong;
    }
}

TEST_F(ModelFiles, SolidNodesHaveColliders) {
    // The number is the layer of the collider, which the masks below select or leave out.
    file.model.nodes[1].extras = tinygltf::Value(tinygltf::Value::Object{{"solid", tinygltf::Value(9)}});
    const auto model = std::dynamic_pointer_cast<Template>(known.Import("doll.glb", file.Write()));
    ASSERT_TRUE(model);
    // The instance stays in the scene, and the casts below hit its collider. A solid node is
    // invisible, so no renderer is expected.
    EXPECT_TRUE(SceneObject::Instantiate(*model).GetComponentsInChildren<Renderer>().empty());
    // The average of the three corners with x mirrored: (1 + 1 + 3) / 3 = 5 / 3 becomes -5 / 3. A
    // cast of length 10 that starts 5 beside it passes through the triangle.
    const Vector3 middle{-5 / 3.f, 4 / 3.f, 5 / 3.f};
    EXPECT_TRUE(Physics::SphereCast(middle + Vector3{5, 0, 0}, 0.1f, {-1, 0, 0}, 10, 1u << 9));
    // The inverted mask contains all layers except 9, so a hit would mean that the collider is on
    // a wrong layer.
    EXPECT_FALSE(Physics::SphereCast(middle + Vector3{5, 0, 0}, 0.1f, {-1, 0, 0}, 10, ~(1u << 9)));
}

TEST_F(ModelFiles, CanDisableTheirShadows) {
    for (const bool shadows : {true, false}) {
        file.model.nodes[1].extras = tinygltf::Value(tinygltf::Value::Object{{"shadows", tinygltf::Value(shadows)}});
        const auto model = std::dynamic_pointer_cast<Template>(known.Import("doll.glb", file.Write()));
        ASSERT_TRUE(model);
        EXPECT_EQ(SceneObject::Instantiate(*model).GetComponentsInChildren<Renderer>().at(0)->castShadows, shadows);
    }
}

TEST_F(ModelFiles, FileWithoutMeshesIsLoadedAsMotion) {
    file.model.meshes.clear();
    file.model.skins.clear();
    // The mesh and the skin are gone, so the node must not refer to them any more; -1 means none.
    file.model.nodes[1].mesh = file.model.nodes[1].skin = -1;
    const auto clip = std::dynamic_pointer_cast<AnimationClip>(known.Import("motions/idle.glb", file.Write()));
    ASSERT_TRUE(clip);
    EXPECT_EQ(clip->name, "idle");
    // The channel for morph weights still counts, although its node has no mesh.
    ASSERT_EQ(clip->tracks.size(), 3u);
    // The path starts at the scene's root nodes, so the clip can be applied to another object with
    // the same hierarchy.
    EXPECT_EQ(clip->tracks[0].path, "Bones/Hips/Head");
}

// Some tools write NaN normals for flat objects, whose side faces have no area.
TEST_F(ModelFiles, MayHaveNaNNormals) {
    const float none = std::numeric_limits<float>::quiet_NaN();
    // View 1 contains the normals, so this changes the x of the first one.
    std::memcpy(&file.model.buffers[0].data[file.model.bufferViews[1].byteOffset], &none, sizeof none);
    EXPECT_TRUE(known.Import("doll.glb", file.Write()));
}

TEST_F(ModelFiles, RejectBrokenFiles) {
    // Each function makes one change to a valid file. An offset of 4 moves the end of the
    // positions to 40 in a view of 36 bytes; with the joints {3}, vertices still refer to joint 1;
    // the scene {0} leaves out the tree with the bones; and node 4 with the child 2 closes the
    // circle 2, 3, 4.
    const std::pair<const char*, void (*)(tinygltf::Model&)> cases[] = {
        {"more vertices than data", [](tinygltf::Model& m) { m.accessors[0].count = 1u << 30; }},
        {"an accessor beyond its view", [](tinygltf::Model& m) { m.accessors[0].byteOffset = 4; }},
        {"a view beyond the buffer", [](tinygltf::Model& m) { m.bufferViews[0].byteLength = 1u << 20; }},
        {"fewer normals", [](tinygltf::Model& m) { m.accessors[1].count = 2; }},
        {"floats as indices", [](tinygltf::Model& m) { m.meshes[0].primitives[0].indices = 8; }},
        {"a bone that isn't there", [](tinygltf::Model& m) { m.skins[0].joints = {3}; }},
        {"a bone outside the scene", [](tinygltf::Model& m) { m.scenes[0].nodes = {0}; }},
        {"a node below itself", [](tinygltf::Model& m) { m.nodes[4].children = {2}; }},
        {"a node twice",
         [](tinygltf::Model& m) {
             // Node 3 is already a child of node 2, so it would have two places in the scene.
             m.scenes[0].nodes = {0, 2, 3};
         }},
        {"a node that isn't there", [](tinygltf::Model& m) { m.nodes[4].children = {99}; }},
        {"a sampler that isn't there", [](tinygltf::Model& m) { m.animations[0].channels[0].sampler = 7; }},
        {"time that goes back",
         [](tinygltf::Model& m) {
             // The first key moves from 0 to 2, behind the second one at 1.
             const float late = 2;
             std::memcpy(&m.buffers[0].data[m.bufferViews[m.animations[0].samplers[0].input].byteOffset], &late,
                         sizeof late);
         }},
    };
    for (const auto& [what, change] : cases) {
        // Each case starts with a new file, so that an earlier change can't cause the error.
        ModelFile broken;
        change(broken.model);
        std::string error;
        EXPECT_FALSE(known.Import("doll.glb", broken.Write(), &error)) << what;
        EXPECT_FALSE(error.empty());
    }
    std::string error;
    // The first extension is supported, so the error must name the second one.
    file.model.extensionsRequired = {"KHR_texture_transform", "KHR_draco_mesh_compression"};
    EXPECT_FALSE(known.Import("doll.glb", file.Write(), &error));
    EXPECT_EQ(error, "needs KHR_draco_mesh_compression, which isn't supported");
    // Cuts the file after 500 bytes; the next case ends even before the header is complete.
    EXPECT_FALSE(known.Import("doll.glb", file.Write().substr(0, 500), &error));
    EXPECT_FALSE(known.Import("doll.glb", "glTF", &error));

    // Accessors and morph targets without data are expanded to zeros, so even a small file can exceed the memory limit.
    nlohmann::json morphs = {{"/accessors/0", {{"componentType", 5126}, {"type", "VEC3"}, {"count", 200'000}}},
                             {"/meshes/0/primitives/0", {{"attributes", {{"POSITION", 0}}}}}};
    // Each of the 3,000 empty targets would need zeros for 200,000 positions of 12 bytes, which is
    // 2.4 MB for one target and 7.2 GB for all of them, from a file that stays small.
    morphs["/meshes/0/primitives/0"]["targets"] = std::vector(3000, nlohmann::json::object());
    EXPECT_FALSE(known.Import("morphs.glb", MakeCellFile({"", morphs.dump().c_str()}), &error));
    EXPECT_EQ(error, "exceeds the memory limit for decoded files");

    constexpr const char* boneless = R"({"/nodes/0/skin": 0, "/skins": [{"joints": []}],
        "/meshes/0/primitives/0/attributes/JOINTS_0": 8, "/meshes/0/primitives/0/attributes/WEIGHTS_0": 8})";
    // The vertices have joints and weights, but the skin's list is empty, so no index could be
    // valid.
    EXPECT_FALSE(known.Import("boneless.glb", MakeCellFile({"", boneless}), &error));
    EXPECT_EQ(error, "has a skin without bones");

    // Deeply nested JSON could overflow the parser's stack.
    std::string text = R"({"asset": {"version": "2.0", "extras": )" + std::string(1000000, '[');
    text += std::string(1000000, ']') + "}}  ";
    text.resize(text.size() / 4 * 4);
    // The five words take 20 bytes: three for the file and two for its single chunk. The file's
    // length therefore is 20 more than the chunk's.
    const std::uint32_t header[] = {0x46546C67, 2, static_cast<std::uint32_t>(text.size() + 20),
                                    static_cast<std::uint32_t>(text.size()), 0x4E4F534A};
    EXPECT_FALSE(known.Import("deep.glb", std::string(reinterpret_cast<const char*>(header), 20) + text, &error));
    EXPECT_EQ(error, "is nested too deeply");
}

} // namespace
} // namespace engine
