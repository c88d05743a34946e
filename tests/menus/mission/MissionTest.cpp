#include "core/const/ChatTypes.h"
#include "core/const/ContentConstants.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "field/quest/MissionAchievementManager.h"
#include "menus/MenuFixture.h"
#include "menus/quest/QuestMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

using MissionGoal = MissionAchievementMissionCategory;

constexpr std::int32_t forChat = 60001, forBattles = 60003; // reward IDs

class Missions : public MenuFixture {
protected:
    Missions() : MenuFixture("missions") {}

    void OpenMissions() {
        TapAt(44, 505);
        Tap("ミッション");
        WaitFor([&] { return IsShown("ひとこと、どうぞ"); });
        Pass();
    }
    std::int32_t GetGold() const { return GetInventory().gold.money; }
};

// The client counts progress, too, but the server doesn't trust it. A refused reward doesn't block the others.
TEST_F(Missions, PayForWhatTheServerHasSeen) {
    Walk();
    FieldContext& context = main->field->fieldContext;
    const std::int32_t gold = GetGold();
    context.missionManager->CountProgress(MissionGoal::Chat, 1);
    context.sendBuffer->SendQuestRewardInventory(world::FirstApples, *context.gameConfigData); // the tutorial's reward
    context.missionManager->CountProgress(MissionGoal::HarvestCount, TutorialConstant::LessonHarvests);
    Pass();
    OpenMissions();
    Picture("daily");
    Tap("すべて受け取る");
    Tap("はい");
    Picture("all");
    Tap("決定");
    WaitFor([&] { return IsShown("報酬を受け取れませんでした。"); });
    Picture("refused");
    Tap("OK");
    EXPECT_EQ(GetGold(), gold + 60) << "for the harvest alone";
    Tap("ウィークリー");
    Picture("weekly");
    Tap("デイリー");
    Tap("受け取る"); // receives the reward for the chat mission
    Pass();
    Picture("one");
    Tap("キャンセル");
    TapText("閉じる");
    Wait([&] { return IsWalking(); });

    ComeBack();
    for (const std::int32_t reward : {forChat, forBattles})
        main->field->fieldContext.sendBuffer->SendQuestRewardInventory(reward,
                                                                       *main->field->fieldContext.gameConfigData);
    Pass(120);
    EXPECT_EQ(GetGold(), gold + 60);
    OpenMissions();
    Picture("again");
    EXPECT_TRUE(IsShown("2/2"));
}

TEST_F(Missions, CountWhatIsSaidToTheGuild) {
    Walk();
    FieldContext& context = main->field->fieldContext;
    context.sendBuffer->SendBondCreate("Bells");
    WaitFor([&] { return context.userData->activeBondData.IsLeader(); });
    const std::int32_t gold = GetGold();
    context.sendBuffer->SendBondChat(context.userData->activeBondData.activeBondID, "こんにちは！");
    context.sendBuffer->SendQuestRewardInventory(forChat, *context.gameConfigData);
    Pass();
    EXPECT_EQ(GetGold(), gold + 50);
}

TEST_F(Missions, AreWorkedWithAKeyboard) {
    using engine::KeyCode;
    Walk();
    FieldContext& context = main->field->fieldContext;
    const std::int32_t gold = GetGold();
    context.sendBuffer->SendChat(ChatType::Say, "こんにちは！", 0);
    context.missionManager->CountProgress(MissionGoal::Chat, 1);
    KeyedMenu<QuestMenuMain> menu(main->field->sceneList.questMenu, *this);
    menu->Start({}, context, InputControlType::Keyboard);
    menu.Update(90);
    menu.Press(KeyCode::DownArrow, KeyCode::DownArrow, KeyCode::Return);
    menu.Await("ひとこと、どうぞ");
    Picture("keys");
    menu.Press(KeyCode::Return);
    menu.Await("決定");
    menu.Press(KeyCode::Return);
    menu.Await("報酬を受け取りました。");
    EXPECT_EQ(GetGold(), gold + 50);
}

} // namespace
} // namespace game
