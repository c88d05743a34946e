/*
 * Follows a harvest icon through a tap, its success effect and the end of the harvest time. The
 * fixture caches the effect files, and the test then loads the effect and assigns the character
 * before it activates the icon. The icon reads the server time from the context and the limit from
 * the info, so the test controls both by writing ticks. Deactivation is gradual: the icon stays
 * active for a while after either ending.
 */
#include "camera/CameraManager.h"
#include "character/load/LoadedCharacters.h"
#include "field/FieldContext.h"
#include "field/FieldResource.h"
#include "field/hud/UIRideHarvestIcon.h"
#include "field/info/RideHarvestInfo.h"
#include "ui/widgets/WidgetFixture.h"

namespace game {
namespace {

struct EffectFiles : LoadedCharacters {
    using LoadedCharacters::Cache;
};

class RideHarvestIcon : public WidgetFixture {
protected:
    RideHarvestIcon() {
        LoadForField();
        // Caches just the bundles with this prefix, under their path relative to the world folder,
        // for example "effects/field_symbol_10" and the rest of the name.
        const std::filesystem::path world = engine::Paths::GetData() + "/../world/assets/android/assets/2018";
        for (const auto& file : std::filesystem::directory_iterator(world / "effects"))
            if (file.path().filename().string().starts_with("field_symbol_10") &&
                file.path().extension() == ResourceManager::AssetBundleExtension)
                EffectFiles::Cache(file.path(), std::filesystem::relative(file.path(), world).string());
    }
    std::shared_ptr<Character> chara = std::make_shared<Character>(engine::SceneObject::Create("Rider"));
};

TEST_F(RideHarvestIcon, AppearsUntilTheHarvestTimeLimit) {
    FieldContext context;
    context.serverDateTime.ticks = 100;
    RideHarvestInfo info;
    info.harvestTimeLimit.ticks = 200;
    FieldResource resource;
    UICanvas& canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_STARTEFFECT);
    UIRideHarvestIcon icon(canvas, info, context, creator, resource);
    icon.LoadEffect(resource);
    icon.SetCharacter(chara);
    // Frames go on after the icon has deactivated itself, but Update is then skipped.
    const auto update = [&](int frames) {
        for (int i = 0; i < frames; ++i) {
            driver->Frames(1);
            if (icon.IsActive())
                icon.Update();
        }
    };
    // Moves the rider far to the side of the camera. The icon is then expected near the top right
    // corner, 60 units from the right and 120 from the top.
    chara->SetPosition(CameraManager::GetCamera().GetTransform().GetPosition() + engine::Vector3{50, 50, 10});
    icon.SetActive(true);
    update(60);
    const UICoordinateSystem& screen = canvas.getCoords();
    const engine::Vector2 corner{static_cast<float>(screen.convertToActualScreenX(screen.getWidth() - 60)),
                                 static_cast<float>(screen.convertToActualScreenY(120))};
    driver->Press(corner);
    update(2);
    driver->Release(corner);
    driver->Frames(1);
    EXPECT_TRUE(icon.GetPushedFlag());
    icon.PlaySuccessEffect();
    update(10);
    // Playing the effect clears the pushed flag, while the icon remains active until the effect is
    // over.
    EXPECT_TRUE(icon.IsActive() && !icon.GetPushedFlag());
    update(90);
    EXPECT_FALSE(icon.IsActive());

    icon.SetActive(true);
    update(2);
    // The limit counts as reached when both times are equal. The icon then resets the limit to 0
    // at once but takes some more frames to disappear.
    context.serverDateTime.ticks = 200;
    update(2);
    EXPECT_TRUE(icon.IsActive());
    EXPECT_EQ(info.harvestTimeLimit.ticks, 0);
    update(90);
    EXPECT_FALSE(icon.IsActive());
    icon.SetActive(true); // has no effect after the time limit
    EXPECT_FALSE(icon.IsActive());
    icon.Destroy();
    resource.Destroy();
}

} // namespace
} // namespace game
