/*
 * Checks which file an icon task picks for a row of the game's tables, and what it holds when
 * there is none. Tests register bundles of small text files, start a load, and wait until the task
 * is ready. The text of the loaded file then tells which one was chosen.
 */
#include "core/resource/CachedBundles.h"
#include "data/master/avatar/MasterFaceData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/skill/SkillData.h"
#include "engine/assets/TextAsset.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/icon/LegacyUIEquipItemIconLoadTask.h"
#include "ui/widgets/icon/LegacyUIGeneralIconLoadTask.h"

#include <array>

namespace game {
namespace {

class IconLoading : public CachedBundles {
protected:
    // Gives "none" both for a missing asset and for one that isn't a text.
    static std::string GetText(const LegacyUIIconLoadTask::AssetPtr& asset) {
        const auto* text = dynamic_cast<const engine::TextAsset*>(asset.get());
        return text ? std::string(text->GetText()) : "none";
    }
    // Waits for the task, and returns the text of the loaded file. These tests use text files instead of images.
    std::string Wait(LegacyUIIconLoadTask& task) {
        // Loading needs frames to proceed, and the task notices the result in its Update. The
        // limit of 100 frames makes a load that never ends fail the test instead of blocking it.
        for (int i = 0; i < 100 && !task.IsReady(); ++i) {
            Frame();
            task.Update();
        }
        EXPECT_TRUE(task.IsReady());
        return GetText(task.GetImage());
    }

    // Declared before the task, which refers to it, so that it is created first and destroyed
    // last.
    UIResourceManager images{20};
    LegacyUIGeneralIconLoadTask task{images};
};

TEST_F(IconLoading, FindsIconFilesOfTableRows) {
    AddBundle("ui/000_achievement_5", {{"000_achievement_5.txt", "achievement 4"}});
    AddBundle("ui/002_faceicon_7", {{"002_faceicon_7.txt", "face 7"}});
    AddBundle("ui/002_faceicon_8", {{"002_faceicon_8.txt", "face 8"}});
    // The number in the file name is one higher than the id: 4 loads the file ending in 5.
    task.LoadAchievementIcon(4);
    EXPECT_FALSE(task.IsReady());
    EXPECT_EQ(Wait(task), "achievement 4");

    std::array<FaceData, 2> faces;
    faces[0].gender = GenderType::Male;
    faces[0].faceIconId = 7;
    faces[1].gender = GenderType::Female;
    faces[1].faceIconId = 8;
    task.LoadFaceIcon(faces, GenderType::Female);
    EXPECT_EQ(Wait(task), "face 8");
    // With no row for the wanted gender, the icon comes from the row that exists.
    task.LoadFaceIcon(std::span(faces).first(1), GenderType::Female); // the table has no row for women
    EXPECT_EQ(Wait(task), "face 7");
    task.LoadFaceIcon(faces, GenderType::Female);
    EXPECT_TRUE(task.IsReady()); // this icon is still loaded
}

TEST_F(IconLoading, LoadsAlphaImages) {
    AddBundle("ui/102skill_3", {{"102skill_3.txt", "skill"}, {"102skill_3_a.txt", "alpha"}});
    SkillData skill;
    skill.id = 3;
    task.LoadSkillIcon(skill);
    EXPECT_EQ(Wait(task), "skill");
    // The second image comes from the same bundle, from the file whose name ends in "_a".
    EXPECT_EQ(GetText(task.GetAlphaImage()), "alpha");
    // A missing file also makes the task ready, but empty. The alpha image of the skill must go as
    // well, or it would be combined with the wrong icon.
    task.LoadJobIcon(1); // there is no file for this job
    EXPECT_EQ(Wait(task), "none");
    EXPECT_FALSE(task.GetAlphaImage());
}

TEST_F(IconLoading, FindsEquipmentIconsForEachGender) {
    AddBundle("ui/equip_itemicon/equip_itemicon_1",
              {{"equip_itemicon_1.txt", "his"}, {"equip_itemicon_hf_1.txt", "hers"}});
    AddBundle("ui/equip_itemicon/equip_itemicon_2", {{"equip_itemicon_2.txt", "his"}});
    AddBundle("ui/equip_itemicon/equip_itemicon_4", {{"equip_itemicon_4.txt", "all"}});
    AddBundle("ui/equip_itemicon/equip_itemicon_hf_2", {{"equip_itemicon_hf_2.txt", "hers alone"}});
    // For a woman, the icon with "hf" is wanted if the item looks different on her. It may be in
    // the bundle of the men's icon, as for 1, or in its own, as for 2. Item 4 looks alike on both
    // and uses the plain name. Item 3 has no files.
    const struct {
        std::int32_t id;
        bool alike;
        const char* icon;
    } cases[] = {{1, false, "hers"}, {2, false, "hers alone"}, {4, true, "all"}, {3, false, "none"}, {3, true, "none"}};
    LegacyUIEquipItemIconLoadTask equipment(images);
    for (const auto& [id, alike, icon] : cases) {
        SCOPED_TRACE(icon);
        ItemData item;
        item.id = id;
        item.maleEquipDisplayId = 5;
        // Equal display ids mean that the item looks the same for both genders.
        item.femaleEquipDisplayId = alike ? 5 : 6;
        // One task serves every case, so an icon left over from the case before would show up,
        // above all for item 3 after item 4.
        equipment.LoadEquipItemIcon(item, GenderType::Female);
        EXPECT_EQ(Wait(equipment), icon);
    }
}

} // namespace
} // namespace game
