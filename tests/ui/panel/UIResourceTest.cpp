/*
 * Checks how textures and their alpha textures are paired, counted and released, and how UI images
 * are loaded in phases and cached. UIResource keeps the pairs in shared static state: images and
 * direct calls raise and lower the count of the same entry, which the tests read through
 * CountReferences. UIResourceManager is tested on its own with a small capacity. Frames have to
 * run for loading to make progress.
 */
#include "core/asset/IResource.h"
#include "engine/canvas/RawImage.h"
#include "engine/graphics/Material.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/SampleTextures.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/panel/parts/CanvasPartsImage.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUICreatorResources.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

namespace game {
namespace {

class PanelResources : public PanelFixture {
protected:
    // The pairs and loaded phases are static and would otherwise carry over into the next test.
    ~PanelResources() override { UIResource::release(); }

    static CanvasPartsImage& CreateImage() {
        return static_cast<CanvasPartsImage&>(GetLayer().create(UICanvas::IMAGE));
    }
    // The address serves for comparison alone: equal addresses mean a shared material, and null
    // means that the image has none of its own.
    static const void* GetMaterial(const CanvasPartsImage& image) {
        return image.getGameObject().GetComponent<engine::RawImage>()->GetMaterial().get();
    }
    // A missing entry counts as 0, so a released pair and one never added look the same.
    static std::int32_t CountReferences(const std::shared_ptr<engine::Texture2D>& texture) {
        const auto* entry = UIResource::tryGetAlphaSplitEntry(texture.get(), false);
        return entry ? entry->refCount : 0;
    }

    std::shared_ptr<engine::Texture2D> first = SampleTextures::Fields(), second = SampleTextures::Frame();
    std::shared_ptr<engine::Texture2D> alpha = SampleTextures::Disc();
    LegacyUICreatorResources widgets;
    // Refers to the widgets above and so has to be declared after them.
    LegacyUICreator creator{widgets};
};

TEST_F(PanelResources, ImagesKeepTheirAlphaTexture) {
    CanvasPartsImage &a = CreateImage(), &b = CreateImage();
    a.setImageAndAlpha(first, alpha);
    b.setImageAndAlpha(first, alpha);
    EXPECT_EQ(CountReferences(first), 2);
    EXPECT_TRUE(GetMaterial(a));
    EXPECT_EQ(GetMaterial(a), GetMaterial(b));
    // The count must stay at 2, or the pair would never be released when the images let go of it.
    a.setImageAndAlpha(first, alpha); // sets the same textures again
    EXPECT_EQ(CountReferences(first), 2);
    // Moves one reference: the count of the old pair drops from 2 to 1, and the new pair starts at
    // 1.
    a.setImageAndAlpha(second, alpha);
    EXPECT_EQ(CountReferences(first), 1);
    EXPECT_EQ(CountReferences(second), 1);
    b.setImageAndAlpha(second, nullptr); // uses the alpha texture that `second` already has
    EXPECT_EQ(CountReferences(first), 0);
    // Both images now use the same pair and therefore the same material.
    EXPECT_EQ(GetMaterial(b), GetMaterial(a));
}

TEST_F(PanelResources, AlphaTexturesAreReferenceCounted) {
    UIResource::addAlphaSplitMaterial(first, alpha, creator);
    // Adding a pair again raises its count to 2, so two releases are needed below.
    UIResource::addAlphaSplitMaterial(first, alpha, creator);
    UIResource::addAlphaSplitMaterial(second, nullptr, creator); // a texture without an alpha texture isn't a pair
    EXPECT_FALSE(UIResource::tryGetAlphaSplitEntry(second.get(), false));
    EXPECT_NE(UIResource::getAlphaSplitMaterial(first.get(), false), // clipped images have separate materials
              UIResource::getAlphaSplitMaterial(first.get(), true));
    CanvasPartsImage& image = CreateImage();
    // Given no alpha texture, the image still finds the pair registered for this texture.
    image.setImage(first);
    EXPECT_TRUE(GetMaterial(image));
    // This texture has no pair, so the image must drop the material of the previous one.
    image.setImage(second);
    EXPECT_FALSE(GetMaterial(image));

    UIResource::releaseAlphaSplitMaterial(first);
    EXPECT_EQ(CountReferences(first), 1);
    UIResource::releaseAlphaSplitMaterial(first);
    EXPECT_EQ(CountReferences(first), 0);
    // The last release removes the clipped variant as well.
    EXPECT_FALSE(UIResource::tryGetAlphaSplitEntry(first.get(), true));
}

// Menus destroy their images without releasing the textures of these images.
TEST_F(PanelResources, TexturesOfDestroyedImagesAreReleased) {
    LegacyUIRawImage image(engine::SceneObject::Create("Icon").AddComponent<engine::RawImage>());
    image.SetImageAndAlpha(first, alpha);
    // Weak pointers don't keep the textures alive. Once the test has reset its own pointers, the
    // textures depend on the image and the pair.
    const std::weak_ptr<const engine::Texture> color = first, transparency = alpha;
    first.reset();
    alpha.reset();
    image.Destroy();
    EXPECT_TRUE(color.expired());
    EXPECT_FALSE(UIResource::tryGetAlphaSplitEntry(nullptr, false)) << "an image without a texture has no pair";
    UIResource::addAlphaSplitMaterial(second, SampleTextures::Disc(), creator); // releases unused pairs
    EXPECT_TRUE(transparency.expired());
}

TEST_F(PanelResources, PhasesAreReadyWhenAllFilesAreLoaded) {
    const auto runUntil = [this](bool (*ready)()) {
        // The limit of 300 frames turns a phase that never gets ready into a failed check instead
        // of an endless loop.
        for (int frame = 0; frame < 300 && !ready(); ++frame)
            driver->Frames(1);
        return ready();
    };
    const SaveData& saveData = *GlobalData::saveData;
    // A phase that hasn't been started counts as not loaded.
    EXPECT_FALSE(UIResource::logoCheckLoadingFinished());
    UIResource::logoInit(saveData);
    EXPECT_FALSE(UIResource::logoCheckLoadingFinished());
    EXPECT_TRUE(runUntil(&UIResource::logoCheckLoadingFinished));
    // Finishing the logo phase doesn't make the title phase ready.
    EXPECT_FALSE(UIResource::titleCheckLoadingFinished());
    // Also resets the state of the phases, so the logo would have to be loaded again.
    UIResource::release();
    EXPECT_FALSE(UIResource::logoCheckLoadingFinished());

    UIResource::commonInit(saveData);
    UIResource::fieldInit(saveData);
    // Waits for the field phase and then expects the common files to be ready without further
    // frames.
    EXPECT_TRUE(runUntil(&UIResource::fieldCheckLoadingFinished));
    EXPECT_TRUE(UIResource::commonCheckLoadingFinished());
    EXPECT_TRUE(UIResource::commonNowLoadingCheckLoadingFinished());
    EXPECT_FALSE(UIResource::worldMapCheckLoadingFinished());
    UIResource::worldMapInit();
    EXPECT_TRUE(runUntil(&UIResource::worldMapCheckLoadingFinished));
}

TEST_F(PanelResources, LeastRecentlyUsedImageIsReleased) {
    // Room for two images makes the third one push another out.
    UIResourceManager images(2);
    const auto common = images.startLoading("000_common_2"), other = images.startLoading("000_common_3");
    // Asking again returns the same resource and marks it as used, so "000_common_3" is now the
    // oldest and gives way to the next image.
    EXPECT_EQ(images.startLoading("000_common_2"), common);
    const auto number = images.startLoading("000_number");
    // This lookup counts as a use too, which is why "000_number" is the one that is released
    // further down.
    EXPECT_EQ(images.getResource("000_common_2"), common);
    EXPECT_FALSE(images.getResource("000_common_3"));
    // The pointer held here keeps the object readable, but the manager has given up its reference
    // to the resource.
    EXPECT_EQ(other->GetRefCount(), 0);
    while (!number->IsReady())
        driver->Frames(1);
    EXPECT_TRUE(number->GetResource());
    images.startLoading("000_common_2", "part"); // an image within a file has its own entry
    EXPECT_FALSE(images.getResource("000_number"));
    images.deleteAll();
    EXPECT_EQ(common->GetRefCount(), 0);
    // With a capacity of 0 nothing can be kept, and the result is null.
    EXPECT_FALSE(UIResourceManager(0).startLoading("000_number"));
}

} // namespace
} // namespace game
