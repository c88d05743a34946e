/*
 * Checks that an item's 3D model is loaded, dyed and drawn inside its UI element. The fixture
 * supplies bundles and master data records that refer to each other by name and id, and the tests
 * start loading, run frames until the model is ready, and then sample the colours on the screen.
 * Suspending, resuming and destroying the element must show in these samples after a single frame.
 */
#include "Pictures.h"
#include "core/resource/CachedBundles.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarEffectData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/avatar/MasterColorPaletteData.h"
#include "data/master/item/ItemCategory.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/wrap/UIWrap3DModel.h"

namespace game {
namespace {

// Provides the model of the sample world's sword, and an effect, as downloadable bundles.
class ItemModels : public PanelFixture {
protected:
    ItemModels() {
        // The last part of a bundle's name is what the records below refer to, so "sword_1",
        // "sword_c" and "sparkle" must stay the same in both places.
        AddBundle("models/equip/sword_1",
                  ReadWorld({"models/equip/sword_1/sword_1.glb", "models/equip/sword_1/sword_1.material",
                             "models/pc/human_c/human_c.png"}));
        AddBundle("models/equip/sword_c", ReadWorld({"models/pc/human_c/human_c.png"}));
        AddBundle("effects/sparkle",
                  ReadWorld({"effects/sparkle/sparkle.template", "effects/sparkle/sparkle_light.material",
                             "effects/sparkle/sparkle_glow.png"}));
        masterDatas.masterAvatarWeaponData->records.resize(1);
        // The reference is taken after resizing, because resizing can move the records.
        AvatarWeaponData& weapon = masterDatas.masterAvatarWeaponData->records[0];
        weapon.id = 5;
        weapon.modelName = "sword_1";
        weapon.textureName = "sword_c";
        weapon.utilityTextureName = "sword_c"; // the white parts of the blade can be dyed
        // Dyeing goes through the palette: colour id 3 leads to the record with id 3 below, which
        // is pure red.
        weapon.subColorIds = {3};
        masterDatas.masterColorPaletteData->records.resize(1);
        masterDatas.masterColorPaletteData->records[0].id = 3;
        masterDatas.masterColorPaletteData->records[0].color = {255, 0, 0, 255};
        masterDatas.masterAvatarWeaponEffectData->records.resize(1);
        AvatarAttachmentEffectData& effects = masterDatas.masterAvatarWeaponEffectData->records[0];
        // The effect has the same id as the weapon, 5, and is found through it.
        effects.id = 5;
        effects.elems.resize(1);
        effects.elems[0].effectName = "sparkle";
        effects.elems[0].boneType = AvatarAttachmentEffectBoneType::EffectLocator;
        effects.elems[0].scale = engine::Vector3::One();
        item.itemCategory = ItemCategory::Sword;
        // Both display ids lead to weapon 5, so the test doesn't depend on the character in the
        // save data.
        item.maleEquipDisplayId = item.femaleEquipDisplayId = 5;
    }

    // Reads files out of the demo bundle, which is a zip archive, and returns them under their
    // full names, ready for AddBundle.
    static BundleFiles ReadWorld(const std::vector<std::string>& names) {
        BundleFiles files;
        zip_t* zip = zip_open((engine::Paths::GetData() + "/../bundles/demo.bundle").c_str(), ZIP_RDONLY, nullptr);
        for (const std::string& name : names) {
            zip_stat_t stat;
            EXPECT_EQ(zip_stat(zip, name.c_str(), 0, &stat), 0) << name;
            // The size is that of the uncompressed file, so one read fills the whole buffer.
            std::string content(stat.size, 0);
            zip_file_t* file = zip_fopen(zip, name.c_str(), 0);
            zip_fread(file, content.data(), content.size());
            zip_fclose(file);
            files.emplace_back(name, content);
        }
        // Closes the archive without writing anything back. The contents were copied, so they
        // remain valid.
        zip_discard(zip);
        return files;
    }
    // Gives up after 300 frames and then returns false. The extra frame lets the finished model be
    // drawn before a test looks at pixels.
    bool Wait(UIWrap3DModel& model) {
        for (int frame = 0; frame < 300 && model.isLoading(); ++frame)
            driver->Frames(1);
        driver->Frames(1);
        return !model.isLoading();
    }
    // Counts the pixels in this area that are neither black nor transparent. Checks only every tenth row and column.
    static int CountSeen(int left, int top, int right, int bottom) {
        int seen = 0;
        // The right and bottom edges are excluded, so an area of 300 x 300 gives 30 x 30 = 900
        // samples.
        for (int x = left; x < right; x += 10)
            for (int y = top; y < bottom; y += 10)
                seen += GetColor(x, y) != engine::Color32(0, 0, 0, 255) && GetColor(x, y).a > 0;
        return seen;
    }

    MasterDatas masterDatas;
    SaveData saveData;
    ItemData item;
};

TEST_F(ItemModels, FillTheirElement) {
    const auto model = Open<UIWrap3DModel>();
    model->setSize(300, 300);
    // The position is the centre of the element, which therefore covers 250 to 550 horizontally
    // and 150 to 450 vertically. These are the limits used for counting below.
    model->setPosition(400, 300);
    ASSERT_TRUE(model->startLoadingItem(item, masterDatas, saveData));
    // Loading has only been started here, and it takes frames to finish.
    EXPECT_TRUE(model->isLoading());
    ASSERT_TRUE(Wait(*model));
    model->setRotation(0, 90, -30);
    driver->Frames(1);
    driver->Frames(60);
    TakePicture(*driver, "sword");
    EXPECT_GT(CountSeen(250, 150, 550, 450), 10);
    // This strip begins 10 pixels to the right of the element and shows that the model doesn't
    // reach beyond it.
    EXPECT_EQ(CountSeen(560, 150, 700, 450), 0);
    EXPECT_LT(GetColor(476, 285).g, 60); // the hilt is dyed red
    model->setSuspend();
    driver->Frames(1);
    EXPECT_EQ(CountSeen(250, 150, 550, 450), 0);
    model->resume();
    driver->Frames(1);
    EXPECT_GT(CountSeen(250, 150, 550, 450), 10);
    // A recipe has no model to show. The call is refused, and the sword that is already there must
    // stay visible.
    item.itemCategory = ItemCategory::Recipe;
    EXPECT_FALSE(model->startLoadingItem(item, masterDatas, saveData));
    driver->Frames(1);
    EXPECT_GT(CountSeen(250, 150, 550, 450), 10);
    model->destroySceneObject();
    driver->Frames(1);
    EXPECT_EQ(CountSeen(250, 150, 550, 450), 0);
}

TEST_F(ItemModels, LoadWhileTheyAreHidden) {
    const auto model = Open<UIWrap3DModel>();
    model->setSize(300, 300);
    model->setPosition(400, 300);
    ASSERT_TRUE(model->startLoadingItem(item, masterDatas, saveData));
    // A suspended element must go on loading without drawing anything, or the wait below would run
    // into its limit.
    model->setSuspend();
    ASSERT_TRUE(Wait(*model));
    EXPECT_EQ(CountSeen(250, 150, 550, 450), 0);
    model->resume();
    model->setRotation(0, 90, 0);
    // One frame is enough because the model was already loaded while it was hidden.
    driver->Frames(1);
    EXPECT_GT(CountSeen(250, 150, 550, 450), 10);
}

} // namespace
} // namespace game
