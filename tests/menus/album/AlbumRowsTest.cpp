/*
 * Checks which quests and scenes the album lists, and in what order, without starting the game.
 * The fixture builds small master tables by hand and connects them with save data and a quest
 * manager. The test then advances the player step by step through offer, sequence and completion,
 * and after each step compares the IDs of the returned rows. Map scenes are checked last, as they
 * depend on global flags instead of quests.
 */
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterCutsceneData.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/SaveData.h"
#include "field/FieldContext.h"
#include "field/NavigateInfo.h"
#include "field/quest/QuestManager.h"
#include "menus/album/AlbumRows.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/QuestMessages.h"

#include <gtest/gtest.h>

namespace game {
namespace {

struct AlbumRowsTest : testing::Test {
    using Ids = std::vector<std::int32_t>;

    AlbumRowsTest() {
        // The context refers to the fixture's own buffer, so requests from the quest manager end
        // up there and need no connection.
        context.sendBuffer = &requests;
        StoryProgressPacket progress;
        // Gives the save data its flags, all unset, before the test reads or sets any.
        progress.flags.resize(3072);
        saveData.FromPacket(progress);
    }

    // The last two values depend on the category. For a quest scene they are the quest's ID and a
    // step in its sequence; for a map scene, progress is the number of a global flag.
    void AddScene(std::int32_t id, CutsceneCategory category, std::int32_t owner, std::int32_t progress) {
        CutsceneData& scene = masterDatas.masterCutsceneData->records.emplace_back();
        scene.id = id;
        scene.category = category;
        scene.categoryID = owner;
        scene.globalFlag = progress;
    }
    template <class Row>
    static Ids GetIds(const std::vector<const Row*>& rows) {
        Ids ids;
        for (const Row* const row : rows)
            ids.push_back(row->id);
        return ids;
    }

    MasterDatas masterDatas;
    SaveData saveData;
    NetworkCommandBuffer requests;
    NavigateInfo navigateInfo;
    FieldContext context;
    // Declared last because members are initialised in this order, and the manager takes the four
    // objects above by reference.
    QuestManager quests{context, navigateInfo, masterDatas, saveData};
};

TEST_F(AlbumRowsTest, RevealsOnlyScenesThatThePlayerHasReached) {
    for (const std::int32_t id : {1, 2, 3}) {
        QuestData& quest = masterDatas.masterQuestData->records.emplace_back();
        // Both numbers are equal, so a call such as SetQuestComplete(1) means quest 1 whichever of
        // them it uses.
        quest.id = quest.clearBitNum = id;
        // Quests 1, 2 and 3 get the scenario IDs 9, 8 and 7, so a list in story order differs from
        // one in ID order.
        quest.scenarioId = 10 - id; // the story has another order
        quest.questCategory = QuestCategory::Main;
    }
    AddScene(11, CutsceneCategory::MainQuest, 1, 1);
    AddScene(12, CutsceneCategory::MainQuest, 2, 1);
    AddScene(13, CutsceneCategory::MainQuest, 2, 2);
    AddScene(14, CutsceneCategory::SubQuest, 2, 1); // of a side quest with the same ID
    AddScene(15, CutsceneCategory::MainQuest, 3, 1);
    AddScene(16, CutsceneCategory::Map, 5, 100);
    AddScene(17, CutsceneCategory::Map, 5, 101);
    // Index 1 is the quest with ID 2, which owns scenes 12 and 13.
    const auto getScenes = [&](AlbumSortType order = AlbumSortType::IdAsc) {
        return GetIds(
            AlbumRows::GetScenes(masterDatas.masterQuestData->records[1], order, masterDatas, saveData, quests));
    };
    const auto getQuests = [&] {
        return GetIds(AlbumRows::GetQuests(QuestCategory::Main, AlbumSortType::IdAsc, masterDatas, saveData, {}));
    };
    EXPECT_EQ(getQuests(), Ids());
    saveData.SetQuestComplete(1, true);
    saveData.SetQuestOffer(2);
    quests.LoadOfferQuest();
    // Quest 1 is complete and quest 2 is offered, while quest 3 is neither and stays hidden. Quest
    // 2 comes first because its scenario ID 8 is below 9.
    EXPECT_EQ(getQuests(), (Ids{2, 1}));
    EXPECT_EQ(getScenes(), Ids());
    quests.SetMainSequence(2, 2);
    // At sequence 2 the scene of step 1 has been passed, but the scene of step 2 has not.
    EXPECT_EQ(getScenes(), Ids{12});
    quests.SetComplete(2);
    // Completion reveals the remaining scene. Scene 14 stays out even though its owner is also 2,
    // because its category differs.
    EXPECT_EQ(getScenes(), (Ids{12, 13}));
    EXPECT_EQ(getScenes(AlbumSortType::IdDesc), (Ids{13, 12}));

    saveData.SetGlobalFlag(101, true);
    // Flag 100 is still unset, so scene 16 of the same map stays hidden.
    EXPECT_EQ(GetIds(AlbumRows::GetMapScenes(AlbumSortType::IdAsc, masterDatas, saveData)), Ids{17});
}

} // namespace
} // namespace game
