/*
 * Runs effects and their helper components in a small scene and checks their life cycle, scale,
 * colour, animation and visibility. Effects are instances made from a template by the manager; the
 * driver then advances the engine by an eighth of a second per frame, so the frame counts in the
 * tests stand for exact times. The fixture supplies the camera that the facing and culling
 * components react to.
 */
#include "engine/animation/Animator.h"
#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "platform/effect/CameraFacing.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"
#include "platform/effect/component/DistanceCulling.h"
#include "platform/effect/component/LegacyGlowFlicker.h"
#include "platform/effect/component/LegacyTextureSheetAnimation.h"
#include "platform/material/MaterialPropertyEditor.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using engine::SceneObject;
using engine::Vector2;
using engine::Vector3;

class Effects : public testing::Test {
protected:
    Effects() {
        MaterialPropertyEditor::Initialize();
        SceneObject& object = SceneObject::Create("Camera");
        object.tag = "MainCamera";
        camera = &object.AddComponent<engine::Camera>();
    }
    // Runs before the members are destroyed, so the engine and its scene still exist while the
    // editor terminates.
    ~Effects() override { MaterialPropertyEditor::Terminate(); }

    // Adds a triangle on three corners of the square from -1 to 1, which gives it the same bounds
    // as the square. Each call makes its own mesh and material, so objects built separately share
    // neither.
    static engine::MeshRenderer& AddSquare(SceneObject& object) {
        engine::MeshData data;
        data.positions = {{-1, -1, 0}, {-1, 1, 0}, {1, 1, 0}};
        data.indices = {0, 1, 2};
        return object.AddComponent<engine::MeshRenderer>(std::make_shared<engine::Mesh>(std::move(data)),
                                                         std::make_shared<engine::Material>("Unlit"));
    }

    engine::Engine engine{{}};
    engine::Driver driver{engine, 0.125f};
    engine::Camera* camera;
};

// Particles are emitted for 0.5 s and live for 0.25 s, so the effect is over after about 0.75 s.
// Three frames (0.375 s) fall before that and eleven (1.375 s) well after it.
TEST_F(Effects, AreDestroyedAfterTheirLastParticle) {
    engine::Template original("Burst");
    auto& system = original.GetRoot().AddComponent<engine::ParticleSystem>();
    system.settings.loop = false;
    system.settings.duration = 0.5f;
    system.settings.lifetime = 0.25f;
    IEffect& effect = EffectManager::CreateEffect(&original);
    // The handle turns false once the effect is gone; the plain reference must not be used after
    // that.
    const engine::Ref<IEffect> alive = effect;
    int finished = 0;
    effect.EffectFinished = [&](IEffect&) { ++finished; };
    effect.SetAutoDestroy(true);
    effect.Play();
    driver.Frames(3);
    EXPECT_TRUE(effect.IsPlaying());
    driver.Frames(8);
    EXPECT_EQ(finished, 1);
    EXPECT_FALSE(alive);

    // An effect without a template is ready and finished from the start, yet it still reports its
    // end through the callback once frames run.
    IEffect& nothing = EffectManager::CreateEffect(nullptr);
    EXPECT_TRUE(nothing.IsReady());
    EXPECT_TRUE(nothing.IsFinished());
    finished = 0;
    // Clearing the callback from within would destroy its captures if the stored function itself
    // were running. The read of step afterwards requires the caller to keep the callable alive
    // until it returns.
    nothing.EffectFinished = [&finished, step = std::make_shared<int>(1)](IEffect& seen) {
        seen.EffectFinished = nullptr; // the callback is called only once
        finished += *step;
    };
    driver.Frames(2);
    EXPECT_EQ(finished, 1);
    EffectManager::DestroyEffect(&nothing);
    // Destroying null has to be accepted.
    EffectManager::DestroyEffect(nullptr);
}

TEST_F(Effects, ScaleTheirParticlesOnce) {
    engine::Template original("Burst");
    original.GetRoot().AddComponent<engine::ParticleSystem>();
    IEffect& effect = EffectManager::CreateEffect(&original);
    const auto* system = effect.GetObject().GetComponent<engine::ParticleSystem>();
    effect.SetScale({2, 2, 2});
    // Setting the same scale again must not multiply the particle size to 4.
    effect.SetScale({2, 2, 2});
    EXPECT_FLOAT_EQ(system->settings.sizeMultiplier, 2);
    // Zero in between must not lose the original size, as it would if the new size were worked out
    // from the ratio of new to old scale.
    effect.SetScale({0, 0, 0});
    effect.SetScale({1, 1, 1});
    EXPECT_FLOAT_EQ(system->settings.sizeMultiplier, 1);
}

TEST_F(Effects, ColourOnlyOneInstance) {
    engine::Template original("Square");
    AddSquare(original.GetRoot());
    IEffect& red = EffectManager::CreateEffect(&original);
    IEffect& plain = EffectManager::CreateEffect(&original);
    red.SetColor(0, {1, 0, 0, 1});
    // An index past the last colour is ignored and must not change the first one.
    red.SetColor(1, {0, 0, 1, 1}); // the effect has no second colour
    const std::int32_t id = MaterialPropertyEditor::MainColorId;
    EXPECT_EQ(red.GetObject().GetComponent<engine::Renderer>()->GetOverrides().GetColor(id), engine::Color(1, 0, 0, 1));
    // The colour is kept as an override on the renderer, so the other instance of the same
    // template has none.
    EXPECT_TRUE(plain.GetObject().GetComponent<engine::Renderer>()->GetOverrides().IsEmpty());
}

TEST_F(Effects, PlayTextureSheetsFromTheTopLeft) {
    SceneObject& object = SceneObject::Create("Sheet");
    // Inactive while the fields are set, so the animation has its columns and rate when the object
    // becomes active.
    object.SetActive(false);
    engine::MeshRenderer& renderer = AddSquare(object);
    auto& sheet = object.AddComponent<LegacyTextureSheetAnimation>();
    sheet._columns = 4;
    sheet._frameRate = 8;
    object.SetActive(true);
    const engine::Material& material = *renderer.GetSharedMaterials()[0];
    // Four columns and two rows make a tile 0.25 wide and 0.5 high.
    EXPECT_EQ(material.GetMainTextureScale(), (Vector2{0.25f, 0.5f}));
    // At 8 tiles per second each frame moves on one tile. Tile 10 wraps round the 8 tiles to 2:
    // third column, upper row, which has offset 0.5 because v grows upwards.
    driver.Frames(10);
    EXPECT_EQ(material.GetMainTextureOffset(), (Vector2{0.5f, 0.5f}));
    // Tile 13 wraps to 5, the second column of the lower row: offset 0.25 and 0.
    driver.Frames(3);
    EXPECT_EQ(material.GetMainTextureOffset(), (Vector2{0.25f, 0}));
}

// Glow falls in a straight line from the highest value, 1, at time 0 to the lowest, 0.3, at time
// 1, so it is halfway at (1 + 0.3) / 2 = 0.65 in between.
TEST_F(Effects, GlowFlickerIsATriangleWave) {
    EXPECT_FLOAT_EQ(LegacyGlowFlicker::GetGlow(0, 0.5f, 0.3f, 1), 1);
    EXPECT_FLOAT_EQ(LegacyGlowFlicker::GetGlow(0.5f, 0.5f, 0.3f, 1), 0.65f);
    EXPECT_FLOAT_EQ(LegacyGlowFlicker::GetGlow(1, 0.5f, 0.3f, 1), 0.3f);
}

TEST_F(Effects, FaceTheCameraAboutTheAllowedAxes) {
    camera->GetTransform().SetLocalPosition({10, 5, 0});
    SceneObject& object = SceneObject::Create("Sign");
    auto& facing = object.AddComponent<CameraFacing>();
    facing._mode = CameraFacing::Mode::AxisY;
    driver.Frames(1);
    // The camera is 10 along x and 5 up. Turning about y alone leaves out the height, so forward
    // becomes (1, 0, 0).
    const Vector3 forward = object.GetTransform().GetRotation() * Vector3::Forward();
    EXPECT_NEAR(forward.x, 1, 1e-5);
    EXPECT_NEAR(forward.y, 0, 1e-5);
    camera->GetTransform().SetLocalPosition({0, 5, 0}); // directly above the effect, so it has no direction to turn to
    driver.Frames(1);
    // The rotation of the frame before is kept.
    EXPECT_NEAR((object.GetTransform().GetRotation() * Vector3::Forward()).x, 1, 1e-5);
}

TEST_F(Effects, HideDistantObjects) {
    SceneObject& object = SceneObject::Create("Scenery");
    engine::MeshRenderer& renderer = AddSquare(object);
    auto& culling = object.AddComponent<DistanceCulling>();
    culling.boundingDistances = {10, 50};
    culling.distancecullingParams = {{renderer, 4, 30}};
    driver.Frames(1);
    EXPECT_TRUE(renderer.IsEnabled());
    camera->GetTransform().SetLocalPosition({0, 0, 30});
    driver.Frames(1);
    EXPECT_FALSE(renderer.IsEnabled());
    // Switching culling off shows the renderer at once, without a frame in between; after
    // switching it on again the next frame hides it.
    culling.SetCullingEnabled(false);
    EXPECT_TRUE(renderer.IsEnabled());
    culling.SetCullingEnabled(true);
    driver.Frames(1);
    EXPECT_FALSE(renderer.IsEnabled());
}

// The instance comes from an inactive root, so scaling it and using selfTransform must not depend
// on the object having been active.
TEST_F(Effects, CanBePositionedWhileInactive) {
    engine::Template original("Sleeper");
    original.GetRoot().SetActive(false);
    IEffect& effect = EffectManager::CreateEffect(&original);
    effect.SetScale({2, 2, 2});
    effect.selfTransform->SetLocalPosition({1, 0, 0});
    EXPECT_EQ(effect.GetTransform().GetLocalScale(), (Vector3{2, 2, 2}));
}

} // namespace
} // namespace game
