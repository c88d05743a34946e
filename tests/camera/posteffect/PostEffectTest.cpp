/*
 * Renders small scenes with the real engine and reads pixels back to check the camera's post
 * effects and the stereo modes. PostEffect loads the shaders and owns an engine, a main camera and
 * an effect layer, which a test attaches with Create before it switches effects on. Stereo adds a
 * second eye and a merging camera on top of that. Flat background colours stand in for scenes, so
 * expected pixels can be worked out by hand.
 */
#include "camera/posteffect/Anaglyph.h"
#include "camera/posteffect/CameraMotionBlur.h"
#include "camera/posteffect/ColorCorrectionCurve.h"
#include "camera/posteffect/ColorCorrectionMatrix.h"
#include "camera/posteffect/DepthOfField.h"
#include "camera/posteffect/Monochrome.h"
#include "camera/posteffect/PostEffectLayerUtil.h"
#include "camera/posteffect/Sepia.h"
#include "camera/posteffect/StereoCamera.h"
#include "engine/app/Engine.h"
#include "engine/app/Paths.h"
#include "engine/app/Screen.h"
#include "engine/assets/AssetBundle.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/Shader.h"
#include "engine/graphics/Texture.h"
#include "field/MapRenderSetting.h"

#include <gtest/gtest.h>

namespace game {
namespace {

class PostEffect : public testing::Test {
protected:
    PostEffect() {
        // The shaders have to be loaded before an effect or Shader::Find asks for them by name, so
        // this happens before a test body runs.
        const auto bundle = engine::AssetBundle::Open(engine::Paths::GetData() + "/../bundles/demo.bundle");
        for (const std::string& name : bundle->GetAssetNames())
            if (name.starts_with("Quarn2/PostEffect/"))
                bundle->Load(name);
        camera.background = engine::Color::Black();
    }

    static engine::Camera& AddCamera(const char* name) {
        return engine::SceneObject::Create(name).AddComponent<engine::Camera>();
    }
    // Adds a white square at the centre of the camera's view.
    void AddSquare(float distance) {
        engine::MeshData data;
        // The corners lie at a depth of 1 and are scaled by the distance, so size and depth grow
        // together and the square covers the same part of the view at each distance. At a distance
        // of 5 its upper edge is at y = 0.2 * 5 = 1, and at 60 it is at y = 12.
        data.positions = {{-0.2f, -0.2f, 1}, {-0.2f, 0.2f, 1}, {0.2f, 0.2f, 1}, {0.2f, -0.2f, 1}};
        data.indices = {0, 1, 2, 0, 2, 3};
        auto& square = engine::SceneObject::Create("Square").AddComponent<engine::MeshRenderer>();
        square.mesh = std::make_shared<engine::Mesh>(std::move(data));
        square.SetSharedMaterials({std::make_shared<engine::Material>("Unlit")});
        square.GetTransform().SetLocalScale({distance, distance, distance});
    }
    engine::Color32 GetPixel(float x, float y) {
        const engine::RenderTexture& screen = *engine::Graphics::GetScreen();
        const std::vector<std::uint8_t> picture = screen.Read();
        const auto column = static_cast<std::size_t>(x * static_cast<float>(screen.GetWidth()));
        const auto row = static_cast<std::size_t>(y * static_cast<float>(screen.GetHeight()));
        // Rows are stored one after another with four bytes per pixel. Both x and y have to stay
        // below 1, because 1 would select a column or row past the last one.
        const std::uint8_t* pixel = &picture[(row * static_cast<std::size_t>(screen.GetWidth()) + column) * 4];
        return {pixel[0], pixel[1], pixel[2], pixel[3]};
    }
    // Renders one new frame before reading. Use GetPixel to look at a second point of the same
    // frame, which matters for effects that build up over time.
    engine::Color32 Show(float x = 0.5f, float y = 0.5f) {
        engine.Advance(1 / 60.f);
        return GetPixel(x, y);
    }
    template <class T>
    T& Enable(T& effect) {
        effect.SetEnabled(true);
        return effect;
    }

    // Members are initialised in the order of declaration, so the engine exists before AddCamera
    // creates a scene object, and it is destroyed after the layer.
    engine::Engine engine{{}};
    engine::Camera& camera = AddCamera("Main");
    PostEffectLayer layer;
};

// Alpha is not compared, and a difference of 1 is allowed for rounding in the shaders.
void ExpectColor(engine::Color32 actual, engine::Color32 expected) {
    EXPECT_NEAR(actual.r, expected.r, 1);
    EXPECT_NEAR(actual.g, expected.g, 1);
    EXPECT_NEAR(actual.b, expected.b, 1);
}

TEST_F(PostEffect, ShadersCompile) {
    for (const char* name : {"ColorCorrectionCurve", "ColorCorrectionMatrix", "Monochrome", "Sepia", "DepthOfField",
                             "Bloom", "CameraMotionBlur", "Anaglyph", "Interlaced", "Checkerboard"}) {
        const auto shader = engine::Shader::Find(std::string("Quarn2/PostEffect/") + name);
        ASSERT_TRUE(shader) << name;
        EXPECT_EQ(shader->GetError(), "") << name;
    }
}

TEST_F(PostEffect, LayerStartsDisabledButKeepsExistingEffects) {
    auto& own = camera.GetObject().AddComponent<Bloom>();
    own.SetIntensity(3);
    layer.Create(camera);
    EXPECT_TRUE(layer.IsBloomEnabled());
    // Create adopts the Bloom component that was already on the camera, with its intensity and
    // enabled state, while the depth of field it adds itself starts disabled.
    EXPECT_EQ(layer.bloom->GetIntensity(), 3);
    EXPECT_FALSE(layer.IsDoFEnabled());
    EXPECT_EQ(layer.dof->focalSize, 0.8f);
    // An effect is among the camera's passes only while it is enabled, so the count is 1 for bloom
    // and 2 once sepia joins.
    EXPECT_EQ(camera.passes.size(), 1u);
    layer.SetSepiaEnabled(true);
    EXPECT_EQ(camera.passes.size(), 2u);
    layer.Destroy();
    EXPECT_TRUE(camera.passes.empty());
    EXPECT_FALSE(layer.IsBloomValid());
    layer.SetBloomEnabled(true); // has no effect after `Destroy()`
}

TEST_F(PostEffect, BloomNeedsTheMapAndThePlayer) {
    MultiCameraPostEffectLayer both;
    both.Create(camera, AddCamera("Sub"));
    ConfigData config;
    MapRenderSetting map;
    config.SetBloomEnabled(true);
    PostEffectLayerUtil::SetBloomEnabled(both, true, config, &map);
    EXPECT_TRUE(both.leftEye.IsBloomEnabled() && both.rightEye.IsBloomEnabled());
    both.leftEye.SetBloomEnabled(false);
    // The right eye still has bloom, and one eye is enough for the pair to count as enabled.
    EXPECT_TRUE(both.IsBloomEnabled());
    // Without map settings bloom goes off although the player's setting is on, and further down
    // the player's setting turns it off although the map is there.
    PostEffectLayerUtil::SetBloomEnabled(both, true, config, nullptr);
    EXPECT_FALSE(both.IsBloomEnabled());
    config.SetBloomEnabled(false);
    PostEffectLayerUtil::SetBloomEnabled(both, true, config, &map);
    EXPECT_FALSE(both.IsBloomEnabled());
}

TEST_F(PostEffect, AppliesColourCorrections) {
    layer.Create(camera);
    camera.background = engine::Color32(200, 100, 50, 255);
    ExpectColor(Show(), {200, 100, 50, 255});
    layer.SetMonochromeEnabled(true);
    // The grey is the weighted brightness 0.299 * 200 + 0.587 * 100 + 0.114 * 50 = 124.2.
    ExpectColor(Show(), {124, 124, 124, 255});
    layer.SetMonochromeEnabled(false);
    layer.SetSepiaEnabled(true);
    const engine::Color32 sepia = Show();
    EXPECT_GT(sepia.r, sepia.g);
    EXPECT_GT(sepia.g, sepia.b);
    layer.SetSepiaEnabled(false);

    ColorCorrectionCurve& curve = Enable(*layer.colorCorrectionCurve);
    ExpectColor(Show(), {200, 100, 50, 255});
    // The two keys make a falling line from 1 to 0, which inverts red: 255 - 200 = 55.
    curve.SetRedChannel(std::vector<engine::CurveKey>{{0, 1, -1, -1}, {1, 0, -1, -1}});
    // Switching the effect off and on makes it take up the new keys, so the check doesn't depend
    // on a running effect noticing them.
    curve.SetEnabled(false);
    curve.SetEnabled(true);
    ExpectColor(Show(), {55, 100, 50, 255});
    curve.SetEnabled(false);

    ColorCorrectionMatrix& matrix = Enable(*layer.colorCorrectionMatrix);
    ExpectColor(Show(), {200, 100, 50, 255});
    matrix.brightness = 0.1f;
    // A brightness of 0.1 adds 0.1 * 255 = 25.5 to each channel, so 200 becomes 226 after
    // rounding.
    ExpectColor(Show(), {226, 126, 76, 255});
    matrix.saturation = 0;
    const engine::Color32 grey = Show();
    EXPECT_NEAR(grey.r, grey.g, 1);
    EXPECT_NEAR(grey.r, grey.b, 1);
}

TEST_F(PostEffect, BloomGlowsBeyondEdges) {
    AddSquare(5);
    layer.Create(camera);
    const auto getEdge = [&] { // returns the brightness just outside the square's upper edge
        const float edge = camera.WorldToViewportPoint({0, 1, 5}).y;
        return Show(0.5f, edge + 0.01f).r;
    };
    EXPECT_EQ(getEdge(), 0);
    layer.SetBloomEnabled(true);
    EXPECT_GT(getEdge(), 10);
    // This point lies far from the square in the same frame, so the glow has to fade out before it
    // gets there.
    EXPECT_EQ(GetPixel(0.5f, 0.99f).r, 0);
    // White has a brightness of exactly 1, which doesn't exceed the threshold, so nothing is left
    // to glow.
    layer.SetBloomThreshold(1);
    EXPECT_EQ(getEdge(), 0);
}

TEST_F(PostEffect, DepthOfFieldBlursWhatIsOutOfFocus) {
    AddSquare(60);
    layer.Create(camera);
    layer.SetDoFEnabled(true);
    // Samples just inside the upper edge, where a sharp square is pure white and a blurred one
    // mixes with the black background.
    const auto getEdge = [&] { return Show(0.5f, camera.WorldToViewportPoint({0, 12, 60}).y - 0.004f).r; };
    layer.SetDoFFocalLength(60);
    EXPECT_EQ(getEdge(), 255);
    layer.SetDoFFocalLength(5);
    EXPECT_LT(getEdge(), 240);
    // Both values are out of range and are clamped when the next frame is rendered. The focal
    // length is still 5, so the sharp edge comes from the aperture of 0.
    layer.dof->focalSize = 3;
    layer.dof->aperture = -1;
    EXPECT_EQ(getEdge(), 255);
    EXPECT_EQ(layer.dof->focalSize, 2);
    EXPECT_EQ(layer.dof->aperture, 0);
}

TEST_F(PostEffect, MotionBlurBlendsPreviousFrames) {
    layer.Create(camera);
    layer.SetCameraMotionBlurEnabled(true);
    EXPECT_EQ(Show().r, 0);
    camera.background = engine::Color::White();
    // The new picture contributes about a tenth per frame: 255 * 0.1 is about 26, and 26 + (255 -
    // 26) * 0.1 is about 49 in the next frame.
    EXPECT_NEAR(Show().r, 26, 1);
    EXPECT_NEAR(Show().r, 49, 2);
    engine::Screen::SetResolution(320, 200);
    engine.Advance(1 / 60.f);
    EXPECT_EQ(Show().r, 255); // the afterimage restarts when the screen is resized
}

// Sets up a left eye, a right eye and a camera that merges them. The left and right backgrounds
// differ in each channel, so a pixel tells which eye it came from. The depths put the right eye
// after the main camera and the merging camera last.
class Stereo : public PostEffect {
protected:
    Stereo() {
        for (engine::Camera* other : {&sub, &both})
            other->GetObject().SetActive(false);
        camera.background = engine::Color32(200, 100, 50, 255);
        sub.background = engine::Color32(20, 40, 80, 255);
        sub.depth = 1;
        both.depth = 2;
        stereo.Init(camera, sub, both);
    }
    // Passes 0.05 as the eye distance and receives the offsets of the two eyes in `left` and
    // `right`.
    void Set(Stereo3DType type) { stereo.SetStereo3DType(type, 0.05f, left, right); }

    engine::Camera &sub = AddCamera("Sub"), &both = AddCamera("Stereo");
    StereoCamera stereo;
    engine::Vector3 left, right;
};

TEST_F(Stereo, ShowsTheEyesBesideEachOther) {
    Set(Stereo3DType::SideBySide);
    EXPECT_EQ(right.x, 0.05f);
    EXPECT_EQ(Show(0.25f).r, 200);
    EXPECT_EQ(GetPixel(0.75f, 0.5f).r, 20);
    Set(Stereo3DType::TopAndBottom);
    EXPECT_EQ(left.y, 0.08f);
    EXPECT_EQ(Show(0.5f, 0.75f).r, 200);
    EXPECT_EQ(GetPixel(0.5f, 0.25f).r, 20);
    Set(Stereo3DType::None);
    EXPECT_FALSE(stereo.IsRenderingStereoscopic());
    EXPECT_FALSE(sub.GetObject().IsActive());
    EXPECT_EQ(left, engine::Vector3({-0.05f, 0, 0}));
    // This point belonged to the right eye in both split layouts, so 200 shows that the main
    // camera fills the whole screen again.
    EXPECT_EQ(Show(0.75f, 0.25f).r, 200);
}

TEST_F(Stereo, MergesTheEyes) {
    Set(Stereo3DType::Anaglyph);
    // Red comes from the left eye, and green and blue come from the right eye. With trioscopic
    // glasses the left eye supplies green instead, and the right eye red and blue.
    ExpectColor(Show(), {200, 40, 80, 255});
    auto& anaglyph = *both.GetObject().GetComponent<Anaglyph>();
    anaglyph.SetGlassType(Anaglyph::GlassType::Trioscopic);
    ExpectColor(Show(), {20, 100, 80, 255});
    anaglyph.SetAnaglyphMode(Anaglyph::AnaglyphMode::TrueAnaglyph);
    // Each eye is reduced to its brightness first: the right eye gives 0.299 * 20 + 0.587 * 40 +
    // 0.114 * 80 = 38.6 for red, and the left eye gives 124 for green.
    ExpectColor(Show(), {39, 124, 0, 255});
    anaglyph.SetAnaglyphMode(Anaglyph::AnaglyphMode::Max); // an invalid mode changes nothing
    ExpectColor(Show(), {39, 124, 0, 255});

    Set(Stereo3DType::Checkerboard);
    EXPECT_FALSE(anaglyph.leftEyeTexture);
    // An offset of 1.5 pixels lands in the middle of the next column, so rounding can't select the
    // same pixel twice. Neighbouring pixels show different eyes, so they add up to 200 + 20
    // whichever eye comes first.
    const int here = Show().r, beside = GetPixel(0.5f + 1.5f / static_cast<float>(engine::Screen::GetWidth()), 0.5f).r;
    EXPECT_EQ(here + beside, 220);
    engine::Screen::SetResolution(320, 200);
    engine.Advance(1 / 60.f);
    // The eyes render into textures of the screen's size, and Update is what replaces them after a
    // resize.
    stereo.Update();
    EXPECT_EQ(camera.target->GetWidth(), 320);
    stereo.Destroy();
    EXPECT_FALSE(camera.target);
    EXPECT_TRUE(both.passes.empty());
}

} // namespace
} // namespace game
