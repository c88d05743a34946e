/*
 * Plays the mission menu against a test server to check which rewards are paid. Progress exists
 * twice: CountProgress raises the client's count, which the menu works with, while the server
 * counts from the requests it handles and decides about the gold. The tests send real requests,
 * raise the client's count by hand, or do both, and compare the gold before and after. ComeBack
 * logs in again, which shows what the server has kept.
 */
#include "core/const/ChatTypes.h"
#include "core/const/ContentConstants.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "field/quest/MissionAchievementManager.h"
#include "menus/MenuFixture.h"
#include "menus/quest/QuestMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "world/tables/Ids.h"

#include <algorithm>

namespace game {
namespace {

using MissionGoal = MissionAchievementMissionCategory;

// The tests also request these directly from the server, without the menu. The chat mission pays
// 50 gold.
constexpr std::int32_t forChat = 60001, forBattles = 60003; // reward IDs

class Missions : public MenuFixture {
protected:
    Missions() : MenuFixture("missions") {}

    // Expects the player to be walking, and ends with the daily list on the screen. The wait
    // relies on the first mission of the table being in that list.
    void OpenMissions() {
        TapAt(44, 505);
        Tap(QuestMenuMsgNo::QUEST_MENU_MSG_SIDE_MENU_MISSION);
        Await(GlobalData::masterDatas->masterMissionAchievementData->records[0].name);
        Pass();
    }
    std::int32_t GetGold() const { return GetInventory().gold.money; }
};

// The client counts progress, too, but the server doesn't trust it. A refused reward doesn't block the others.
TEST_F(Missions, ServerCountsProgressForRewards) {
    Walk();
    FieldContext& context = main->field->fieldContext;
    const std::int32_t gold = GetGold();
    // Only the client counts this chat, as no message is sent. The menu will offer a reward that
    // the server refuses.
    context.missionManager->CountProgress(MissionGoal::Chat, 1);
    context.sendBuffer->SendQuestRewardInventory(world::FirstApples, *context.gameConfigData); // the tutorial's reward
    // The client's count follows the reward requested above, so this mission is finished on both
    // sides.
    context.missionManager->CountProgress(MissionGoal::HarvestCount, TutorialConstant::LessonHarvests);
    Pass();
    OpenMissions();
    Picture("daily");
    // Requests both rewards at once. The server pays for the harvest and refuses the chat, and the
    // menu has to report the refusal.
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_MISSION_LIST_BUTTON_RECEIVE_ALL);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Picture("all");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(QuestMenuMsgNo::QUEST_MENU_MSG_ACHIEVE_REWARD_RECIEVE_FAIL);
    Picture("refused");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(GetGold(), gold + 60) << "for the harvest alone";
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_MISSION_LIST_BUTTON_WEEKLY);
    Picture("weekly");
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_MISSION_LIST_BUTTON_DAILY);
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_GET); // receives the reward for the chat mission
    Pass();
    Picture("one");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    TapText(closeText);
    Wait([&] { return IsWalking(); });

    ComeBack();
    // Bypasses the menu: the server has to refuse by its own counts, since neither a chat nor a
    // battle took place. The context is looked up again because the earlier reference was taken
    // before the login.
    for (const std::int32_t reward : {forChat, forBattles})
        main->field->fieldContext.sendBuffer->SendQuestRewardInventory(reward,
                                                                       *main->field->fieldContext.gameConfigData);
    // A wrong payment has no text to wait for, so it gets time to arrive before the check.
    Pass(120);
    EXPECT_EQ(GetGold(), gold + 60);
    OpenMissions();
    Picture("again");
    // A finished count has to survive the login.
    EXPECT_TRUE(IsShown("2/2"));
}

// Makes five toasts, takes a daily and a weekly reward, and then checks that the weekly one isn't
// offered again, neither in the same session nor after a login.
TEST_F(Missions, WeeklyRewardStaysReceived) {
    Walk();
    const auto& recipes = GlobalData::masterDatas->masterRecipeData->records;
    const RecipeData& toast = *std::ranges::find(recipes, world::CheeseToast, &RecipeData::finishedItemId);
    // The recipe goes into the server's record of the wallet, and the client learns of it with the
    // login below.
    ChangeRecord(server::walletShelf, 0, [&](TradePacketParameter& wallet) { wallet.recipeIds.push_back(toast.id); });
    GiveItem(1'000'000, world::HoneyBread, 5);
    GiveItem(1'000'001, world::Cheese, 5);
    ComeBack();
    const FieldContext& context = main->field->fieldContext;
    context.sendBuffer->SendComposeStart(toast.id, 0, 5, "", *context.gameConfigData);
    Wait([&] { return Count(world::CheeseToast) == 5; });
    // The request was sent past any menu, so the client's count is raised by hand, by the same
    // five.
    context.missionManager->CountProgress(MissionGoal::ItemSynthesisCount, 0, 5);
    Pass();
    // The first tap opens the badges, the second one hits a badge. They are centred, so x depends
    // on their number: 814 for the right one of two, 790 for a single one.
    const auto tapNotice = [this](float x) {
        TapAt(786, 30);
        Pass();
        TapAt(x, 95);
    };
    tapNotice(814); // the second badge, after the one of an achievement
    Await(GlobalData::masterDatas->masterMissionAchievementData->records[0].name);
    Pass();
    const Label get(QuestMenuMsgNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_GET);
    // Works on whichever list is shown, so the caller has to choose daily or weekly first.
    const auto takeReward = [&] {
        Tap(get);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    };
    takeReward(); // of a daily mission
    // Read after the daily reward, so the 250 below come from the weekly one alone.
    const std::int32_t gold = GetGold();
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_MISSION_LIST_BUTTON_WEEKLY);
    takeReward();
    EXPECT_EQ(GetGold(), gold + 250);
    TapText(closeText);
    Wait([&] { return IsWalking(); });
    Pass();
    tapNotice(790); // the badge of the missions is gone, so the other one is in the middle
    Await(GlobalData::masterDatas->masterAchieveData->GetById(1)->BeforeTitle);
    Pass();
    // The first round reopens the menu in the same session, the second one after a login. Each
    // starts with a menu still open: first the achievements, then the missions.
    for (const bool isLogin : {false, true}) {
        TapText(closeText);
        Wait([&] { return IsWalking(); });
        if (isLogin)
            ComeBack();
        OpenMissions();
        Tap(QuestMenuMsgNo::QUEST_MENU_MSG_MISSION_LIST_BUTTON_WEEKLY);
        EXPECT_TRUE(IsShown("5/5"));
        EXPECT_FALSE(IsShown(get)) << isLogin;
    }
}

// The client's count isn't raised here, and the reward is requested directly. The 50 gold show
// that the server counts a guild's message as a chat.
TEST_F(Missions, GuildMessagesCountAsProgress) {
    Walk();
    FieldContext& context = main->field->fieldContext;
    context.sendBuffer->SendBondCreate("Bells");
    Wait([&] { return context.userData->activeBondData.IsLeader(); });
    // Read once the guild exists, so that founding it can't distort the result.
    const std::int32_t gold = GetGold();
    context.sendBuffer->SendBondChat(context.userData->activeBondData.activeBondID, "こんにちは！");
    context.sendBuffer->SendQuestRewardInventory(forChat, *context.gameConfigData);
    Pass();
    EXPECT_EQ(GetGold(), gold + 50);
}

TEST_F(Missions, CanBeUsedWithKeyboard) {
    using engine::KeyCode;
    Walk();
    FieldContext& context = main->field->fieldContext;
    const std::int32_t gold = GetGold();
    // The server counts the message, and the client counts through the call after it. Both sides
    // have to agree, as the reward is taken through the menu.
    context.sendBuffer->SendChat(ChatType::Say, "こんにちは！", 0);
    context.missionManager->CountProgress(MissionGoal::Chat, 1);
    KeyedMenu<QuestMenuMain> menu(main->field->sceneList.questMenu, *this);
    menu->Start({}, context, InputControlType::Keyboard);
    menu.Update(90);
    // Two steps down from the first entry lead to the missions.
    menu.Press(KeyCode::DownArrow, KeyCode::DownArrow, KeyCode::Return);
    menu.Await(GlobalData::masterDatas->masterMissionAchievementData->records[0].name);
    Picture("keys");
    menu.Press(KeyCode::Return);
    menu.Await(CommonMsgNo::COMMON_MSG_MENU_CONFIRM);
    menu.Press(KeyCode::Return);
    menu.Await(QuestMenuMsgNo::QUEST_MENU_MSG_ACHIEVE_REWARD_RECIEVE_SUCCESS);
    EXPECT_EQ(GetGold(), gold + 50);
}

} // namespace
} // namespace game
