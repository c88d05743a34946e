/*
 * Renders small scenes into a screen of 100 x 100 pixels and reads it back to check cameras,
 * shaders, sorting, skinning, simplified meshes, shadows and particles. The fixtures start
 * graphics and the scene tree and add a camera; tests add squares or generated meshes, call
 * `Graphics::RenderFrame`, then look at pixels or at that frame's statistics. Several tests rely
 * on what earlier frames left behind, such as pixels outside of a viewport or a cached shadow map,
 * so the order of their frames matters.
 */
#include "engine/app/Time.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/Shader.h"
#include "engine/graphics/SkinnedMeshRenderer.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <iterator>
#include <memory>
#include <numbers>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include <gtest/gtest.h>

namespace engine {
namespace {

constexpr Color32 kBlack{0, 0, 0, 255}, kRed{255, 0, 0, 255}, kGreen{0, 255, 0, 255}, kWhite{255, 255, 255, 255},
    kMagenta{255, 0, 255, 255};

// Renders 100 x 100 pixels with a camera that sees 10 units in each direction from the centre.
class RenderTest : public testing::Test {
protected:
    // Graphics starts before the scene tree and ends after it, as scene objects hold meshes and
    // materials.
    RenderTest() {
        Time::Reset(false); // so that new shaders are compiled immediately
        Graphics::Initialize(100, 100);
        SceneTree::Initialize();
        // The lighting is global, so settings that an earlier test has left are dropped here.
        Lighting::Get() = {};
        camera = &SceneObject::Create("Camera").AddComponent<Camera>();
        camera->orthographic = true;
        camera->orthographicSize = 10;
        camera->background = Color::Black();
    }
    ~RenderTest() override {
        SceneTree::Terminate();
        Graphics::Terminate();
    }

    static MeshData MakeSquare(float left, float bottom, float right, float top) {
        MeshData data;
        data.positions = {{left, bottom, 0}, {left, top, 0}, {right, top, 0}, {right, bottom, 0}};
        data.uvs = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
        // Seen from a camera that looks along +z, both triangles run clockwise, which makes this
        // side the front.
        data.indices = {0, 1, 2, 0, 2, 3};
        return data;
    }
    // Each square gets its own mesh and material, so changing one doesn't affect another.
    static MeshRenderer& AddSquare(Vector3 position, float size, Color color) {
        auto material = std::make_shared<Material>("Unlit");
        material->SetColor(color);
        SceneObject& object = SceneObject::Create("Square");
        object.GetTransform().SetLocalPosition(position);
        return object.AddComponent<MeshRenderer>(
            std::make_shared<Mesh>(MakeSquare(-size / 2, -size / 2, size / 2, size / 2)), std::move(material));
    }
    static Color32 GetPixelAt(float x, float y) { // in world units from the centre
        const std::vector<std::uint8_t> picture = Graphics::GetScreen()->Read();
        // 100 pixels show 20 units, so a unit is 5 pixels: x = 5 is column 50 + 25 = 75. Row 0 is
        // at the bottom. Coordinates have to be at least -10 and less than 10, or the index leaves
        // the picture.
        const auto column = static_cast<std::size_t>(50 + x * 5), row = static_cast<std::size_t>(50 + y * 5);
        const std::uint8_t* pixel = &picture[(row * 100 + column) * 4];
        return {pixel[0], pixel[1], pixel[2], pixel[3]};
    }

    Camera* camera;
};

TEST_F(RenderTest, DrawsWhatTheCameraSeesIntoItsViewport) {
    AddSquare({5, 0, 5}, 2, {1, 0, 0, 1});
    AddSquare({-5, 0, 5}, 2, {0, 1, 0, 1}).GetObject().SetLayer(3);
    Graphics::RenderFrame();
    EXPECT_EQ(GetPixelAt(5, 0), kRed);
    EXPECT_EQ(GetPixelAt(-5, 0), kGreen);

    camera->cullingMask = 1u << 3;
    Graphics::RenderFrame();
    EXPECT_EQ(GetPixelAt(5, 0), kBlack);

    // The upper right quarter shows the whole scene at half the size; the rest is unchanged.
    camera->cullingMask = ~0u;
    camera->viewport = {0.5f, 0.5f, 0.5f, 0.5f};
    camera->background = Color::White();
    Graphics::RenderFrame();
    // The viewport's centre is at (5, 5), and distances are halved in it, so the red square at (5,
    // 0) appears at (7.5, 5).
    EXPECT_EQ(GetPixelAt(7.5f, 5), kRed);
    EXPECT_EQ(GetPixelAt(5, 5), kWhite);
    // The camera clears just its viewport, so this part still shows the previous frame.
    EXPECT_EQ(GetPixelAt(-5, 0), kGreen);

    // Objects in layer 3 are now dropped beyond a distance of 1. The green square is 5 away, so
    // the red one is the single draw call left.
    camera->cullDistances[3] = 1;
    Graphics::RenderFrame();
    EXPECT_EQ(GetPixelAt(2.5f, 5), kWhite);
    EXPECT_EQ(Graphics::GetStatistics().drawCalls, 1);
}

TEST_F(RenderTest, WindowCompilesNewShadersOverSeveralFrames) {
    constexpr int count = 50;
    for (const bool isWindow : {false, true}) {
        Time::Reset(isWindow);
        std::vector<SceneObject*> squares;
        for (int i = 0; i < count; ++i) {
            // The number makes the code of each square's shader different, so none in this round
            // can use the program of another. `_Color.b` is 0 for black, so the result is green
            // for all numbers.
            const std::string code =
                "---\nvec4 Shade() { return vec4(0, 1, " + std::to_string(i) + ".0 * _Color.b, 1); }";
            MeshRenderer& square =
                AddSquare({static_cast<float>(i % 10 - 5), static_cast<float>(i / 10), 5}, 0.8f, Color::Black());
            square.GetMaterials()[0]->SetShader(std::make_shared<Shader>("Own", code));
            squares.push_back(&square.GetObject());
        }
        Graphics::RenderFrame();
        EXPECT_EQ(Graphics::GetStatistics().waiting > 0, isWindow);
        // This is enough even if a frame finishes just one shader, and it ends the loop if some
        // keep waiting.
        for (int i = 0; i < count && Graphics::GetStatistics().waiting > 0; ++i)
            Graphics::RenderFrame();
        EXPECT_EQ(Graphics::GetStatistics().drawCalls, count);
        // The last square is here: 49 % 10 - 5 = 4 and 49 / 10 = 4.
        EXPECT_EQ(GetPixelAt(4, 4), kGreen);
        // The next round needs an empty scene, or these squares would add to its draw calls.
        for (SceneObject* const square : squares)
            square->DestroyImmediate();
    }
}

TEST_F(RenderTest, MirroredInstancesKeepTheirFront) {
    const auto mesh = std::make_shared<Mesh>(MakeSquare(-1, -1, 1, 1));
    const auto material = std::make_shared<Material>("Unlit");
    for (int i = 0; i < 4; ++i) {
        SceneObject& object = SceneObject::Create("Square");
        object.GetTransform().SetLocalPosition({static_cast<float>(i) * 3 - 5, 0, 5});
        // A negative scale reverses the order of the corners on the screen. Drawn like the others,
        // such a square would show its back and be culled.
        object.GetTransform().SetLocalScale({i % 2 ? -1.f : 1.f, 1, 1});
        object.AddComponent<MeshRenderer>(mesh, material).instanced = true;
    }
    Graphics::RenderFrame();
    for (int i = 0; i < 4; ++i)
        EXPECT_EQ(GetPixelAt(static_cast<float>(i) * 3 - 5, 0), kWhite) << i;
    // The plain and the mirrored instances differ in which side is the front, so each kind takes a
    // call of its own.
    EXPECT_EQ(Graphics::GetStatistics().drawCalls, 2);
}

TEST_F(RenderTest, SortsByLayerAndOrderBeforeDistance) {
    MeshRenderer& near = AddSquare({0, 0, 2}, 2, {1, 0, 0, 0.5f});
    MeshRenderer& far = AddSquare({0, 0, 8}, 2, {0, 1, 0, 0.5f});
    for (MeshRenderer* renderer : {&near, &far})
        renderer->GetMaterials()[0]->SetShader(Shader::Find("Unlit/Alpha"));
    const auto isRedOnTop = [] {
        Graphics::RenderFrame();
        const Color32 pixel = GetPixelAt(0, 0);
        // At half opacity, the colour drawn last counts for 1/2 and the one below it for 1/4, so
        // the greater value tells which is on top.
        return pixel.r > pixel.g;
    };
    far.GetMaterials()[0]->SetRenderQueue(3000);
    EXPECT_TRUE(isRedOnTop());
    // With the depth test, a distant object can only be drawn over one that doesn't write depth.
    far.sortingOrder = 1;
    EXPECT_FALSE(isRedOnTop());
    // A higher layer wins against the other square's order of 1. Below, layer 2 wins in spite of
    // an order of -5.
    near.sortingLayer = 1;
    EXPECT_TRUE(isRedOnTop());
    far.sortingLayer = 2;
    far.sortingOrder = -5;
    EXPECT_FALSE(isRedOnTop());
}

TEST_F(RenderTest, OverridesPropertiesOfOneRendererWithSharedMaterial) {
    MeshRenderer& first = AddSquare({-5, 0, 5}, 2, {1, 0, 0, 1});
    MeshRenderer& second = AddSquare({5, 0, 5}, 2, {});
    // Both renderers now use the same red material, and the block replaces its colour for `second`
    // alone.
    second.SetSharedMaterials(first.GetSharedMaterials());
    PropertyBlock overrides = second.GetOverrides();
    overrides.SetColor(GetPropertyId("_Color"), {0, 1, 0, 1});
    second.SetOverrides(overrides);
    Graphics::RenderFrame();
    EXPECT_EQ(GetPixelAt(-5, 0), kRed);
    EXPECT_EQ(GetPixelAt(5, 0), kGreen);

    second.SetOverrides({});
    first.GetMaterials()[0]->SetColor(Color::White()); // `first` has its own material from now on
    Graphics::RenderFrame();
    EXPECT_EQ(GetPixelAt(-5, 0), kWhite);
    // `second` still shows the shared material, which the change to the copy of `first` must not
    // touch.
    EXPECT_EQ(GetPixelAt(5, 0), kRed);
    first.ReleaseMaterials();
    EXPECT_EQ(first.GetSharedMaterials(), second.GetSharedMaterials());
}

TEST_F(RenderTest, ShowsErrorShaderForMissingOrBrokenShaders) {
    AddSquare({-5, 0, 5}, 2, {}).SetSharedMaterials({std::make_shared<Material>("No such shader")});
    // A shader's settings stand before the `---` and its code after it. Here the settings are
    // valid, but the code uses an undeclared name.
    const auto faulty = std::make_shared<Shader>("Faulty", "blend alpha\n---\nvec4 Shade() { return nonsense; }");
    AddSquare({5, 0, 5}, 2, {}).SetSharedMaterials({std::make_shared<Material>(faulty)});
    Graphics::RenderFrame();
    EXPECT_EQ(GetPixelAt(-5, 0), kMagenta);
    EXPECT_EQ(GetPixelAt(5, 0), kMagenta);
    EXPECT_NE(faulty->GetError().find("nonsense"), std::string::npos);
    // An unknown word in the settings has to be reported too, though the code is valid.
    EXPECT_NE(Shader("Typo", "blned alpha\n---\nvec4 Shade() { return _Color; }").GetError(), "");
}

TEST_F(RenderTest, BuiltInShadersCompile) {
    for (const char* name : {"Lit", "LitAlpha", "Lit/Alpha", "Unlit", "Unlit/Alpha", "Unlit/Add", "Character",
                             "CharacterAlpha", "Particle", "Particle/Add", "Canvas", "Copy", "Error", "Shadow"}) {
        ASSERT_TRUE(Shader::Find(name)) << name;
        EXPECT_EQ(Shader::Find(name)->GetError(), "") << name;
    }
}

// A square of 2 units on the lower bone, and one above it on the upper bone, which is 2 units higher.
class SkinnedTest : public RenderTest {
protected:
    SkinnedTest() {
        MeshData data = MakeSquare(-1, 0, 1, 2);
        const MeshData upper = MakeSquare(-1, 2, 1, 4);
        data.positions.insert(data.positions.end(), upper.positions.begin(), upper.positions.end());
        // These UVs belong to the lower square and would cover just four of the eight vertices.
        data.uvs.clear();
        data.indices = {0, 1, 2, 0, 2, 3, 4, 5, 6, 4, 6, 7};
        data.boneWeights.resize(8);
        // Vertices 4 to 7 form the upper square. The others keep the default, which is bone 0.
        for (int i = 4; i < 8; ++i)
            data.boneWeights[i].bones[0] = 1;
        data.bindPoses.resize(2);
        // Takes vertices from the mesh's space to that of the upper bone. A corner at y = 4
        // becomes 2, and the bone's height of 2 brings it back to 4, so the rest pose leaves the
        // mesh unchanged.
        data.bindPoses[1] = Matrix4x4::TRS({0, -2, 0}, {}, Vector3::One());
        // At full weight, this moves vertices 2 and 3, the right edge of the lower square, 4 units
        // to the right.
        data.morphs = {{"wide", {{2, {4, 0, 0}, {}}, {3, {4, 0, 0}, {}}}}};
        SceneObject& object = SceneObject::Create("Body");
        body = &object.AddComponent<SkinnedMeshRenderer>();
        body->SetMesh(std::make_shared<Mesh>(std::move(data)));
        body->SetSharedMaterials({std::make_shared<Material>("Unlit")});
        Transform& lower = SceneObject::Create("Lower", &object.GetTransform()).GetTransform();
        upperBone = &SceneObject::Create("Upper", &lower).GetTransform();
        upperBone->SetLocalPosition({0, 2, 0});
        // The order has to match the bone indices in the weights and the order of the bind poses.
        body->bones = {lower, *upperBone};
        body->rootBone = lower;
        object.GetTransform().SetLocalPosition({0, 0, 5});
    }

    SkinnedMeshRenderer* body;
    Transform* upperBone;
};

TEST_F(SkinnedTest, FollowsItsBones) {
    Graphics::RenderFrame();
    EXPECT_EQ(GetPixelAt(0, 1), kWhite);
    EXPECT_EQ(GetPixelAt(0, 3.5f), kWhite);
    upperBone->SetLocalEulerAngles({0, 0, 90}); // rotates the upper square to the left
    Graphics::RenderFrame();
    EXPECT_EQ(GetPixelAt(0, 1), kWhite);
    EXPECT_EQ(GetPixelAt(0, 3.5f), kBlack);
    // Turned by 90 degrees around (0, 2), the upper square covers x = -2 to 0 and y = 1 to 3.
    EXPECT_EQ(GetPixelAt(-1.5f, 2.5f), kWhite);

    // A copy is moved by its own bones.
    SceneObject& copy = SceneObject::Instantiate(body->GetObject());
    copy.GetTransform().SetLocalPosition({6, 0, 5});
    // Straightens the copy's upper bone. The original has to stay bent, so the copy's renderer
    // must refer to the copied bones.
    copy.GetTransform().Find("Lower/Upper")->SetLocalRotation({});
    Graphics::RenderFrame();
    EXPECT_EQ(GetPixelAt(6, 3.5f), kWhite);
    EXPECT_EQ(GetPixelAt(0, 3.5f), kBlack);

    copy.DestroyImmediate();
    upperBone->SetLocalPosition({100, 0, 0});
    // The bounds now have to follow the bones: the upper square, still rotated, is at x = 98 to
    // 100, while the lower one begins at -1.
    body->updateWhenOffscreen = true;
    EXPECT_GT(body->GetBounds().Max().x, 99);
    EXPECT_LT(body->GetBounds().Min().x, 0);
}

TEST_F(SkinnedTest, MorphWeightsChangeTheShape) {
    const std::int32_t wide = body->GetMesh()->GetMorphIndex("wide");
    // Weights are percentages, so 50 moves the right edge by half of 4 units, from x = 1 to 3.
    body->SetMorphWeight(wide, 50);
    Graphics::RenderFrame();
    EXPECT_EQ(GetPixelAt(2.5f, 1), kWhite);
    EXPECT_EQ(GetPixelAt(4, 1), kBlack);
    body->SetMorphWeight(wide, 0);
    Graphics::RenderFrame();
    EXPECT_EQ(GetPixelAt(2.5f, 1), kBlack);

    // Unknown names and indices out of range are ignored when a weight is set, and have the weight
    // 0 when it's read.
    body->SetMorphWeight(body->GetMesh()->GetMorphIndex("none"), 50);
    body->SetMorphWeight(7, 50);
    EXPECT_EQ(body->GetMorphWeight(-1), 0);
    EXPECT_EQ(body->GetMorphWeight(7), 0);
}

constexpr int boneParents[] = {-1, 0}; // parents of the two bones below

// Builds a straight sleeve around two bones; the upper one starts at its middle.
MeshData MakeSleeve() {
    constexpr std::uint32_t rings = 32, sides = 12;
    MeshData data;
    data.bindPoses = {{}, Matrix4x4::TRS({0, -2, 0}, {}, Vector3::One())};
    for (std::uint32_t ring = 0; ring <= rings; ++ring)
        for (std::uint32_t side = 0; side < sides; ++side) {
            // A ring is 4 / 32 = 0.125 units above the last. The upper bone's weight rises from 0
            // at height 1.5 to 1 at 2.5, with 0.5 at the joint, so the bend is spread over the
            // rings in between.
            const float height = 4.f * static_cast<float>(ring) / rings, upper = std::clamp(height - 1.5f, 0.f, 1.f),
                        turn = 2 * std::numbers::pi_v<float> * static_cast<float>(side) / sides;
            data.positions.push_back({std::sin(turn) * 0.5f, height, -std::cos(turn) * 0.5f});
            data.boneWeights.push_back({{0, 1}, {1 - upper, upper}});
            if (ring == rings)
                continue;
            // `a` and `b` are neighbours on this ring, and adding `sides` gives the vertices above
            // them. The remainder closes the tube by joining the last side to the first. The top
            // ring has nothing above it, so it adds no triangles.
            const std::uint32_t a = ring * sides + side, b = ring * sides + (side + 1) % sides;
            data.indices.insert(data.indices.end(), {a, b + sides, b, a, a + sides, b + sides});
        }
    data.subMeshes = {{0, static_cast<std::int32_t>(data.indices.size())}};
    return data;
}

// A simplified sleeve must keep the rings that it needs to bend, though they don't matter in the rest pose.
TEST_F(SkinnedTest, SimplifiedSleeveStillBends) {
    MeshData data = MakeSleeve();
    // This mesh copies the data before the coarser parts are added, so it's drawn in full detail.
    const auto whole = std::make_shared<Mesh>(data);
    data.AddCoarserParts(boneParents);
    // If nothing had been simplified, both pictures would match and the comparison below would
    // prove nothing.
    EXPECT_FALSE(data.subMeshes[0].coarser.empty());
    const auto coarse = std::make_shared<Mesh>(std::move(data));
    camera->orthographicSize = 5;
    upperBone->SetLocalEulerAngles({0, 0, 90});
    const auto draw = [this](const std::shared_ptr<const Mesh>& mesh) {
        body->SetMesh(mesh);
        Graphics::RenderFrame();
        return Graphics::GetScreen()->Read();
    };
    // The coarse mesh is drawn last, so the pixel checked next belongs to it.
    const std::vector<std::uint8_t> expected = draw(whole), actual = draw(coarse);
    EXPECT_EQ(GetPixelAt(-3, 4), kWhite); // the bent part is at (-1.5, 2), and drawn at double size
    int different = 0;
    // Values that differ by up to 25 are accepted; each one beyond that counts once.
    for (std::size_t i = 0; i < actual.size(); ++i)
        different += std::abs(actual[i] - expected[i]) > 25;
    EXPECT_LT(different, 60) << "of 40000 values";
}

// Builds a ball on two bones, with a red eye in front that a morph closes.
MeshData MakeBall() {
    constexpr std::uint32_t rings = 48, sides = 96;
    MeshData data;
    data.bindPoses.resize(2);
    data.morphs = {{"close", {}}};
    for (std::uint32_t ring = 0; ring <= rings; ++ring)
        for (std::uint32_t side = 0; side < sides; ++side) {
            const float down = std::numbers::pi_v<float> * ring / rings,
                        turn = 2 * std::numbers::pi_v<float> * side / sides;
            const Vector3 normal{std::sin(down) * std::sin(turn), std::cos(down), -std::sin(down) * std::cos(turn)};
            // The camera looks along +z, so the side with negative z faces it.
            const bool isEye = normal.z < -0.9f;
            // The vertex is added further below, so its index is the current number of positions.
            // At full weight, the offset brings y from 4 * normal.y to 0, which flattens the eye
            // to a line.
            if (isEye)
                data.morphs[0].deltas.push_back(
                    {static_cast<std::uint32_t>(data.positions.size()), {0, -4 * normal.y, 0}, {}});
            data.positions.push_back(normal * 4);
            data.normals.push_back(normal);
            data.colors.push_back(isEye ? kRed : kWhite);
            // The weights change with the height: the lowest point follows the first bone, the
            // highest the second, and the middle both equally.
            data.boneWeights.push_back({{0, 1}, {0.5f - normal.y / 2, 0.5f + normal.y / 2}});
            if (ring == rings)
                continue;
            const std::uint32_t a = ring * sides + side, b = ring * sides + (side + 1) % sides;
            // The rings run from top to bottom, unlike those of `MakeSleeve`, so the corners are
            // listed the other way round to keep the outside in front.
            data.indices.insert(data.indices.end(), {a, b, b + sides, a, b + sides, a + sides});
        }
    data.subMeshes = {{0, static_cast<std::int32_t>(data.indices.size())}};
    return data;
}

TEST_F(SkinnedTest, UsesFewerTrianglesAtADistance) {
    SceneObject::Create("Sun").AddComponent<Light>().GetTransform().SetLocalEulerAngles({40, 30, 0});
    body->SetSharedMaterials({std::make_shared<Material>("Lit")});
    MeshData data = MakeBall();
    const auto whole = std::make_shared<Mesh>(data);
    data.AddCoarserParts(boneParents);
    const auto coarse = std::make_shared<Mesh>(std::move(data));
    const auto draw = [this](const std::shared_ptr<const Mesh>& mesh, float closed) {
        body->SetMesh(mesh);
        body->SetMorphWeight(0, closed);
        Graphics::RenderFrame();
        return Graphics::GetScreen()->Read();
    };
    // The first round has the eye open and the bones straight; the second closes the eye and turns
    // the upper bone by 50 degrees. The simplified mesh has to match in both.
    for (const float closed : {0.f, 100.f}) {
        upperBone->SetLocalEulerAngles({0, 0, closed / 2});
        const std::vector<std::uint8_t> expected = draw(whole, closed);
        // This is read before the next `draw`, which replaces the statistics.
        const std::int32_t triangles = Graphics::GetStatistics().triangles;
        const std::vector<std::uint8_t> actual = draw(coarse, closed);
        EXPECT_LT(Graphics::GetStatistics().triangles, triangles / 4);
        int different = 0;
        for (std::size_t i = 0; i < actual.size(); ++i)
            different += std::abs(actual[i] - expected[i]) > 25;
        EXPECT_LT(different, 60) << "of 30000 values, with the eye closed by " << closed;
    }

    // When the camera comes closer, the ball gets more triangles. It keeps them while the camera moves slightly back
    // and forth.
    const auto count = [this](float height) {
        camera->orthographicSize = height;
        Graphics::RenderFrame();
        return Graphics::GetStatistics().triangles;
    };
    float height = 10;
    const std::int32_t few = count(height);
    // A smaller height enlarges the ball as a closer camera would. It shrinks by 1 % per frame
    // until the number of triangles changes, and the lower limit ends the loop if that doesn't
    // happen.
    while (height > 0.01f && count(height) == few)
        height *= 0.99f;
    const std::int32_t more = count(height);
    EXPECT_GT(more, few);
    // The level chosen for a frame also depends on the one in use before. Moving back by up to 5 %
    // has to keep the finer level, while 20 % returns to the coarse one.
    for (const float step : {1.04f, 1.f, 1.05f, 0.99f})
        EXPECT_EQ(count(height * step), more) << step;
    EXPECT_EQ(count(height * 1.2f), few);
}

TEST_F(RenderTest, RejectsInconsistentMeshes) {
    MeshData data = MakeSquare(0, 0, 1, 1);
    data.indices.push_back(4);
    EXPECT_THROW(Mesh{data}, std::invalid_argument);
    data = MakeSquare(0, 0, 1, 1);
    data.boneWeights.resize(4);
    EXPECT_THROW(Mesh{data}, std::invalid_argument); // this mesh has bone weights, but no bones
}

class ShaderPass : public CameraPass {
public:
    explicit ShaderPass(const char* text) : _material(std::make_shared<Shader>("Pass", text)) {}
    void Render(const std::shared_ptr<RenderTexture>& source, const std::shared_ptr<RenderTexture>& target) override {
        // The material's shader gets the source as `_MainTex`, and its result goes to the target.
        Graphics::Blit(source, target, &_material);
    }

private:
    Material _material;
};

TEST_F(RenderTest, ShaderPassesRunInOrder) {
    AddSquare({0, 0, 5}, 4, {1, 1, 1, 1});
    ShaderPass halve("depth off\n---\nvec4 Shade() { return texture(_MainTex, uv) * 0.5; }");
    ShaderPass add("depth off\n---\nvec4 Shade() { return texture(_MainTex, uv) + 0.2; }");
    // The camera is given the addresses of local objects, so frames with these passes have to be
    // rendered within this test.
    camera->passes = {&halve, &add};
    Graphics::RenderFrame();
    // White becomes 1 * 0.5 + 0.2 = 0.7, and the black background 0 + 0.2.
    EXPECT_NEAR(GetPixelAt(0, 0).r, 0.7f * 255, 2);
    EXPECT_NEAR(GetPixelAt(5, 5).r, 0.2f * 255, 2);
    camera->passes = {&add, &halve};
    camera->viewport = {0, 0, 0.5f, 1};
    Graphics::RenderFrame();
    // 1 + 0.2 is limited to 1 between the passes, so halving it gives 0.5 and not 0.6.
    EXPECT_NEAR(GetPixelAt(-5, 0).r, 0.5f * 255, 2);
    EXPECT_NEAR(GetPixelAt(5, 5).r, 0.2f * 255, 2); // outside of the viewport
}

// A camera looks down at the ground, on which a small roof casts its shadow.
class RenderShadowTest : public RenderTest {
protected:
    RenderShadowTest() {
        // The base class has started graphics and the scene before the members below create their
        // objects. This body then turns the two finished squares into ground and roof.
        camera->orthographic = false;
        camera->GetTransform().SetLocalPosition({0, 10, 0});
        camera->GetTransform().SetLocalEulerAngles({90, 0, 0});
        Lighting::Get().ambient = {0.2f, 0.2f, 0.2f, 1};
        Lighting::Get().shadowDistance = 20;
        sun.SetLocalEulerAngles({45, 90, 0}); // the sun shines towards +x
        for (MeshRenderer* renderer : {&ground, &roof}) {
            // Turned by 90 degrees around x, the square lies flat, and its normal `Back` points up
            // to the camera.
            renderer->GetTransform().SetLocalEulerAngles({90, 0, 0});
            renderer->GetMaterials()[0]->SetShader(Shader::Find("Lit"));
            renderer->mesh = MakeFloor(0);
        }
        // The new mesh is one unit wide, so the scale gives the ground its 20 units again.
        ground.GetTransform().SetLocalScale({20, 20, 1});
    }
    static std::shared_ptr<Mesh> MakeFloor(float x) {
        MeshData data = MakeSquare(x - 0.5f, -0.5f, x + 0.5f, 0.5f);
        data.normals.assign(4, Vector3::Back());
        return std::make_shared<Mesh>(std::move(data));
    }
    float GetGround(Vector3 place) const {
        // Undoes the mapping in `GetPixelAt`, which turns a coordinate x into the pixel 50 + 5 *
        // x.
        const Vector3 screen = camera->WorldToScreenPoint(place);
        return GetPixelAt((screen.x - 50) / 5, (screen.y - 50) / 5).r;
    }

    Transform& sun = SceneObject::Create("Sun").AddComponent<Light>().GetTransform();
    MeshRenderer& ground = AddSquare({}, 20, {1, 1, 1, 1});
    MeshRenderer& roof = AddSquare({-2, 2, 0}, 1, {1, 0, 0, 1});
};

TEST_F(RenderShadowTest, ObjectsCastShadows) {
    Graphics::RenderFrame();
    // With the sun at 45 degrees and the roof 2 units up, the shadow falls 2 units further along
    // +x, from -2 to 0. The ambient light of 0.2 is all that is left there, or 51 of 255.
    EXPECT_NEAR(GetGround({0, 0, 0}), 0.2f * 255, 3);
    // Outside of the shadow, the sun adds the sine of its height of 45 degrees, about 0.71, which
    // makes 231 of 255.
    EXPECT_NEAR(GetGround({3, 0, 0}), (0.2f + std::sqrt(0.5f)) * 255, 3);
    roof.GetMaterials()[0]->SetShader(Shader::Find("Lit/Alpha")); // a transparent roof has no shadow
    Graphics::RenderFrame();
    EXPECT_GT(GetGround({0, 0, 0}), 200);
    roof.GetMaterials()[0]->SetShader(Shader::Find("Lit"));
    roof.castShadows = false;
    Graphics::RenderFrame();
    EXPECT_GT(GetGround({0, 0, 0}), 200);

    // A shadow that reaches beyond the shadow distance has no hard edge there.
    camera->fieldOfView = 90;
    camera->GetTransform().SetLocalPosition({0, 5, 0});
    Lighting::Get().shadowDistance = 8;
    roof.castShadows = true;
    roof.GetTransform().SetLocalPosition({-1, 2, 0});
    roof.GetTransform().SetLocalScale({1, 20, 1});
    Graphics::RenderFrame();
    // The roof is now a long strip along z with its shadow at x = 1. From a height of 5, a view of
    // 90 degrees shows the ground up to 5 units away, so the steps of 0.1 below are one pixel
    // each.
    float last = GetGround({1, 0, 0}), greatestStep = 0;
    EXPECT_NEAR(last, 0.2f * 255, 3);
    for (float z = 0; z < 4.9f; z += 0.1f) {
        const float next = GetGround({1, 0, z});
        // `std::exchange` puts the new value into `last` and returns the old one for the
        // difference.
        greatestStep = std::max(greatestStep, std::abs(next - std::exchange(last, next)));
    }
    EXPECT_GT(last, 200);
    // A hard edge would be a single step from about 51 to 231, which is 180.
    EXPECT_LT(greatestStep, 90);
}

TEST_F(RenderShadowTest, CachedShadowsFollowObjectChanges) {
    const std::vector<Vector3> places = {{0, 0, 0}, {0, 0, 3}, {3, 0, 3}, {-1, 0, 3}};
    // The changes add up, and after change i the shadow lies at `places[i]`. The roof first moves
    // to z = 3, then its mesh by 3 along x, which takes the roof to x = 1 and the shadow to 3.
    // With the sun turned round, the shadow falls 2 units towards -x, at -1. After the last change
    // no place is dark.
    const std::function<void()> changes[] = {
        [] {},
        [&] {
            roof.GetTransform().SetLocalPosition({-2, 2, 3});
        },
        [&] {
            roof.mesh = nullptr; // the graphics driver may reuse the old mesh's IDs
            roof.mesh = MakeFloor(3);
        },
        [&] {
            sun.SetLocalEulerAngles({45, -90, 0});
        },
        [&] { roof.GetObject().DestroyImmediate(); },
    };
    std::int32_t drawCalls = 0;
    for (std::size_t i = 0; i < std::size(changes); ++i) {
        changes[i]();
        for (int frame = 0; frame < 6; ++frame) {
            Graphics::RenderFrame();
            for (std::size_t k = 0; k < 4; ++k)
                EXPECT_EQ(GetGround(places[k]) < 60, k == i)
                    << "change " << i << ", frame " << frame << ", place " << k;
            if (frame == 0)
                drawCalls = Graphics::GetStatistics().drawCalls;
        }
        // The first frame draws each object into the shadow map and into the picture, which is 4
        // calls for ground and roof. Later frames need half of them.
        EXPECT_EQ(Graphics::GetStatistics().drawCalls, drawCalls / 2); // the shadow map is reused
    }
}

TEST_F(RenderShadowTest, ShadowsStayInPlaceWhileTheCameraMoves) {
    int drawn = 0;
    for (int frame = 0; frame < 64; ++frame) {
        // Falls from 4 to -4 at frame 32, then rises again.
        const float way = std::abs(frame / 4.f - 8) - 4; // moves the camera back and forth
        camera->GetTransform().SetLocalPosition({way, 10 + way / 4, -way / 2});
        Graphics::RenderFrame();
        for (const Vector3 side : {Vector3{1, 0, 0}, Vector3{-1, 0, 0}, Vector3{0, 0, 1}, Vector3{0, 0, -1}}) {
            // The shadow ends 0.5 units from the centre on each side, so these points lie 0.15
            // inside and 0.15 outside of its edge.
            EXPECT_LT(GetGround(side * 0.35f), 60) << way;
            EXPECT_GT(GetGround(side * 0.65f), 200) << way;
        }
        // Ground and roof take 2 calls in the picture; more means that this frame also drew into
        // the shadow map.
        drawn += Graphics::GetStatistics().drawCalls > 2;
    }
    EXPECT_LT(drawn, 16); // all other frames reuse the shadow map
}

// When the cached shadow map is rebuilt, the first frame only draws the objects that it needs. The next frame adds
// those around them, as the camera may move there.
TEST_F(RenderShadowTest, ShadowCacheIsRebuiltOverTwoFrames) {
    sun.SetLocalEulerAngles({90, 0, 0});
    for (const float z : {-13.f, 13.f})
        AddSquare({0, 1, z}, 1, {1, 1, 1, 1});
    std::vector<std::int32_t> drawCalls;
    for (int frame = 0; frame < 6; ++frame) {
        Graphics::RenderFrame();
        drawCalls.push_back(Graphics::GetStatistics().drawCalls);
    }
    // Drawing the two outer squares in the first frame as well would make it more than twice as
    // expensive as the last, and the next check would fail. The second frame may add them, but
    // without exceeding the first.
    EXPECT_EQ(std::ranges::max(drawCalls), drawCalls[0]);
    EXPECT_EQ(drawCalls.back(), drawCalls[0] / 2);
}

TEST_F(RenderTest, AntiAliasingSmoothsEdgesOnly) {
    camera->orthographic = false;
    camera->fieldOfView = 90;
    // The tilt makes the edges cut through pixels. At a distance of 10, a view of 90 degrees shows
    // 10 units in each direction, so the scale of `GetPixelAt` still fits.
    AddSquare({0, 0, 10}, 4, {1, 1, 1, 1}).GetTransform().SetLocalEulerAngles({0, 0, 30});
    const auto countGrey = [] {
        const std::vector<std::uint8_t> picture = Graphics::GetScreen()->Read();
        int count = 0;
        for (std::size_t i = 0; i < picture.size(); i += 4)
            count += picture[i] > 0 && picture[i] < 255;
        return count;
    };
    Graphics::RenderFrame();
    EXPECT_EQ(countGrey(), 0);
    Graphics::SetAntiAliasing(2);
    Graphics::RenderFrame();
    EXPECT_GT(countGrey(), 10);
    EXPECT_EQ(GetPixelAt(0, 0), kWhite);
    EXPECT_EQ(GetPixelAt(5, 5), kBlack);
}

TEST_F(RenderTest, ConvertsScreenPointsToWorldPoints) {
    camera->GetTransform().SetLocalPosition({3, 4, 5});
    camera->GetTransform().SetLocalEulerAngles({20, 130, 0});
    for (const bool orthographic : {true, false}) {
        camera->orthographic = orthographic;
        const Vector3 world = camera->ScreenToWorldPoint({20, 70, 6});
        const Vector3 screen = camera->WorldToScreenPoint(world);
        EXPECT_LT(Length(screen - Vector3{20, 70, 6}), 0.01f);
        const Ray ray = camera->ScreenPointToRay({20, 70});
        // The cross product is close to zero if the point lies on the line of the ray.
        EXPECT_LT(Length(Cross(world - ray.origin, ray.direction)), 0.01f);
    }
}

TEST_F(RenderTest, ParticleSystemsEmitAndEnd) {
    auto& system = SceneObject::Create("Sparks").AddComponent<ParticleSystem>();
    EXPECT_TRUE(system.IsPlaying());
    system.GetTransform().SetLocalPosition({0, 0, 5});
    system.SetSharedMaterials({std::make_shared<Material>("Particle")});
    system.settings.loop = false;
    system.settings.duration = 1;
    system.settings.rate = 0;
    // Three particles appear at 0.25 s, which is after the first step below, ending at 0.2, and
    // within the second, ending at 0.4.
    system.settings.bursts = {{0.25f, 3}};
    system.settings.shape = ParticleShape::Point;
    system.settings.speed = 0;
    system.settings.lifetime = 2;
    system.settings.size = 4;
    system.settings.color = system.settings.color2 = {1, 0, 0, 1};
    ParticleSystem::SimulateAll(0.2f);
    EXPECT_EQ(system.GetParticleCount(), 0);
    EXPECT_TRUE(system.IsPlaying());
    ParticleSystem::SimulateAll(0.2f);
    EXPECT_EQ(system.GetParticleCount(), 3);
    Graphics::RenderFrame();
    // The particles stay at the system's centre, as they have no speed, and their size of 4
    // reaches 2 units to each side.
    EXPECT_EQ(GetPixelAt(1.5f, -1.5f), kRed);
    EXPECT_EQ(Graphics::GetStatistics().drawCalls, 1);

    system.Pause();
    // No time passes for a paused system, or 5 seconds would end particles that live for 2.
    ParticleSystem::SimulateAll(5);
    EXPECT_EQ(system.GetParticleCount(), 3);
    system.Play();
    // Counted from the step that emitted them, the particles are 1.9 s old here and 2.1 s after
    // the next step, which is beyond their lifetime of 2.
    ParticleSystem::SimulateAll(1.9f); // the emission cycle is over, but its particles still live
    EXPECT_TRUE(system.IsPlaying());
    ParticleSystem::SimulateAll(0.2f);
    EXPECT_FALSE(system.IsPlaying());
    EXPECT_EQ(system.GetParticleCount(), 0);

    system.settings.loop = true;
    system.Play();
    ParticleSystem::SimulateAll(1.5f); // the burst has occurred twice
    // The bursts at 0.25 and 1.25 s both fall into one large step, and none of their particles is
    // 2 s old yet.
    EXPECT_EQ(system.GetParticleCount(), 6);
    // Deactivating the object removes the particles, and activating it starts the system again
    // without a call of `Play`.
    system.GetObject().SetActive(false);
    ParticleSystem::SimulateAll(0.1f);
    EXPECT_EQ(system.GetParticleCount(), 0);
    system.GetObject().SetActive(true);
    EXPECT_TRUE(system.IsPlaying());
}

} // namespace
} // namespace engine
