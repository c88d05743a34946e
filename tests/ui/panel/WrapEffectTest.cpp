/*
 * Checks that an effect shown by a UI element follows the element's position, scale and colour,
 * and that it restarts when the element appears again. The tests build their own template, a flat
 * square with a particle system, and read single pixels or the state of the effect.
 */
#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/scene/Template.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/wrap/UIWrapEffect.h"

namespace game {
namespace {

class EffectElements : public PanelFixture {
protected:
    // A square of about 100 x 100 virtual pixels, and a particle system that keeps the effect playing.
    static std::shared_ptr<engine::Template> MakeSquare(bool loop) {
        engine::MeshData data;
        data.positions = {{-0.5f, -0.5f, 0}, {-0.5f, 0.5f, 0}, {0.5f, 0.5f, 0}, {0.5f, -0.5f, 0}};
        // Both triangles are listed twice, in opposite directions, so the square is visible from
        // either side.
        data.indices = {0, 1, 2, 0, 2, 3, 2, 1, 0, 3, 2, 0};
        auto prefab = std::make_shared<engine::Template>("Square");
        prefab->GetRoot().AddComponent<engine::MeshRenderer>(std::make_shared<engine::Mesh>(std::move(data)),
                                                             std::make_shared<engine::Material>("Unlit"));
        auto& system = prefab->GetRoot().AddComponent<engine::ParticleSystem>();
        // Without looping, the particles are over after about 0.1 + 0.1 = 0.2 seconds, and the
        // effect ends with them.
        system.settings.loop = loop;
        system.settings.duration = 0.1f;
        system.settings.lifetime = 0.1f;
        return prefab;
    }
    static std::shared_ptr<UIWrapEffect> Show(bool loop) {
        auto element = std::make_shared<UIWrapEffect>(GetLayer());
        // The prefab and position are set first, and the manager then creates the effect from
        // them.
        element->setPrefab(MakeSquare(loop));
        element->setPosition(300, 200);
        return UIGlobal::uiManager->instantiateAndAdd(element);
    }
    static bool IsRed(std::int32_t x, std::int32_t y) { return GetColor(x, y) == engine::Color32(255, 0, 0, 255); }
};

TEST_F(EffectElements, FollowTheElementsPosition) {
    const auto element = Show(true);
    element->setColor({1, 0, 0, 1});
    driver->Frames(2);
    EXPECT_TRUE(IsRed(300, 200));
    // This point is 40 pixels from the centre in both directions, within the square's half width
    // of about 50.
    EXPECT_TRUE(IsRed(340, 160));
    EXPECT_FALSE(IsRed(300, 520)); // the effect would be here if y were inverted
    element->setScale(0.5f, 0.5f, true);
    element->setPosition(600, 500);
    driver->Frames(1);
    EXPECT_TRUE(IsRed(600, 500));
    // At half the scale the square reaches only 25 pixels, so a point 40 pixels away is now
    // outside.
    EXPECT_FALSE(IsRed(640, 460));
    // The element isn't moved again. It must keep its virtual position on a screen of 720 x 1280.
    Resize(720, 1280);
    EXPECT_TRUE(IsRed(600, 500));

    // This reference turns false when the effect is destroyed, which happens in the frames after
    // setDestroy.
    const engine::Ref<IEffect> effect = *element->getEffect();
    element->setDestroy();
    driver->Frames(2);
    EXPECT_FALSE(effect);
    element->setSpeed(2); // destroyed elements ignore changes
    element->setPosition(1, 1);
}

TEST_F(EffectElements, RestartWheneverTheyAppear) {
    const auto once = Show(false), lasting = Show(true);
    // With this off, suspending the element leaves its effect enabled.
    lasting->suspendForceReset = false;
    driver->Frames(30);
    EXPECT_FALSE(once->getEffect()->IsEnabled()); // the effect has finished
    for (const auto& element : {once, lasting})
        element->setSuspend();
    EXPECT_TRUE(lasting->getEffect()->IsEnabled());
    for (const auto& element : {once, lasting})
        element->resume();
    // Resuming must start the effect from the beginning, although it had already run out and been
    // disabled.
    EXPECT_TRUE(once->getEffect()->IsEnabled());
    EXPECT_TRUE(once->getEffect()->IsPlaying());
}

} // namespace
} // namespace game
