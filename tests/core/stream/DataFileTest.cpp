#include "character/custom/HumanBoneCustomData.h"
#include "character/custom/HumanFacialList.h"
#include "cutscene/lve/LVELists.h"
#include "data/master/item/MasterItemData.h"
#include "engine/assets/TextAsset.h"
#include "platform/animation/AnimationGroupList.h"

#include <gtest/gtest.h>

namespace game {
namespace {

template <class Data>
std::string LoadAndListen(const engine::Asset* file) {
    Data data;
    testing::internal::CaptureStderr();
    EXPECT_FALSE(data.Load(file));
    return testing::internal::GetCapturedStderr();
}

TEST(DataFiles, AreReportedWhenDamagedButNotWhenMissing) {
    engine::TextAsset file({1, 2, 3});
    file.name = "faces";
    for (const auto load :
         {&LoadAndListen<HumanBoneCustomData>, &LoadAndListen<HumanFacialList>, &LoadAndListen<LVEPoseList>,
          &LoadAndListen<MasterItemData>, &LoadAndListen<AnimationGroupList>}) {
        EXPECT_EQ(load(&file), "faces: is damaged, or has an unknown format version\n");
        EXPECT_EQ(load(nullptr), "");
    }
}

} // namespace
} // namespace game
