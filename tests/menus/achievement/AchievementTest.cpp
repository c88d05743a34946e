/*
 * Plays the achievement list through the menu and checks the client's gold, bag and pending
 * notices against their starting values. Each test walks into the field and notes the gold before
 * it opens the menu, since the expected sums are relative. Editing the server's wallet record
 * provokes the full bag, while requests sent straight through the send buffer stand for completed
 * quests and for repeated claims. GetFirst, the title of achievement 1, tells the tests whether
 * the unclaimed list is on screen.
 */
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/UserData.h"
#include "field/quest/QuestManager.h"
#include "menus/MenuFixture.h"
#include "net/NetworkCommandBuffer.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class AchievementTest : public MenuFixture {
protected:
    static const std::string& GetFirst() { return GlobalData::masterDatas->masterAchieveData->GetById(1)->BeforeTitle; }
    void OpenMenu() {
        // A fixed screen position that depends on the layout. It has to be tapped first, as the
        // achievement entry is looked up by its text afterwards.
        TapAt(44, 505);
        Pass();
        Tap(QuestMenuMsgNo::QUEST_MENU_MSG_SIDE_MENU_ACHIEVE);
        Await(GetFirst());
        Pass();
    }
    std::int32_t Count(std::int32_t item) const { return GetUser().inventory.bag.CheckExistCountByMstId(item); }
    std::int32_t GetGold() const { return GetUser().inventory.gold.money; }
    const UserData& GetUser() const { return *main->field->fieldContext.userData; }
};

TEST_F(AchievementTest, BringsEachRewardOnce) {
    Walk();
    const std::int32_t gold = GetGold();
    OpenMenu();
    Picture("achievements");
    // A quota of one leaves too little room for the three juices of this reward, so the claim has
    // to end in the bag alert.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_GET);
    Picture("achievement_reward");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL);
    Picture("achievement_full");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // The reward also holds 100 gold, which must not be paid while its items are refused.
    EXPECT_EQ(GetGold(), gold);

    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 100; });
    // The refused reward is still claimable, and now brings its items and its gold together.
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_GET);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Picture("achievement_received");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(Count(world::AppleJuice), 3);
    EXPECT_EQ(GetGold(), gold + 100);
    EXPECT_FALSE(IsShown(GetFirst()));
    EXPECT_TRUE(IsShown("1/7")) << "the progress of the next one";
    main->field->fieldContext.sendBuffer->SendAchievementGetRewardReq(1); // repeats the request for a received reward
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_COMPLETE);
    Await(GetFirst());
    Picture("achievements_done");
    // The total is still one payment of 100, so the repeated request has added nothing.
    EXPECT_EQ(GetGold(), gold + 100);
}

TEST_F(AchievementTest, BringsTheChosenReward) {
    constexpr std::int32_t firstQuest = 6; // the achievement after a main quest, which gives 200 gold
    Walk();
    const std::int32_t gold = GetGold(), juices = Count(world::AppleJuice);
    const FieldContext& context = main->field->fieldContext;
    context.questManager->SetOffer(world::LampOnThePier);
    PassQuestSteps(world::LampOnThePier, 1);
    context.sendBuffer->SendAchievementQuestCompletedReq(world::LampOnThePier, QuestCategory::Main);
    // Achievement 1 can be claimed from the start, and the completed quest adds the second notice.
    Wait([&] { return context.achievementInfoList.GetCount() == 2; });
    OpenMenu();
    const std::string& title = GlobalData::masterDatas->masterAchieveData->GetById(firstQuest)->BeforeTitle;
    // Dereferencing needs all three texts on the screen at once.
    const engine::Vector2 first = *FindText(GetFirst()), second = *FindText(title),
                          button = *FindText(QuestMenuMsgNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_GET);
    EXPECT_GT(first.y, second.y); // rewards that can be taken come first
    // Both rows carry the same button text, and the search may return either button. The distance
    // from a title to its own button is therefore measured in whichever row it was found, and
    // applied to the second title. With titles at 400 and 300, a button at 380 gives 300 - 20 =
    // 280, and a button at 280 gives 280 as well.
    driver->Tap({button.x, second.y + (button.y > second.y ? button.y - first.y : button.y - second.y)});
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(GetGold(), gold + 200);
    // The juices belong to achievement 1, so an unchanged count shows that the other row was
    // claimed.
    EXPECT_EQ(Count(world::AppleJuice), juices);
    EXPECT_TRUE(IsShown(GetFirst()));
    EXPECT_FALSE(IsShown(title));
    EXPECT_EQ(context.achievementInfoList.GetCount(), 1);
}

// Each completed quest counts once.
TEST_F(AchievementTest, CountsQuestsAndGivesAllRewardsTogether) {
    Walk();
    const std::int32_t gold = GetGold();
    NetworkCommandBuffer& server = *main->field->fieldContext.sendBuffer;
    for (const std::int32_t quest : {+world::LampOnThePier, +world::BellInTheWood}) {
        main->field->fieldContext.questManager->SetOffer(quest);
        PassQuestSteps(quest, 2);
    }
    // Four requests arrive, but one repeats a quest and 9999 was never prepared here. The unary
    // plus gives the quest constants the same type as 9999, which a braced list needs.
    for (const std::int32_t quest : {+world::LampOnThePier, +world::LampOnThePier, +world::BellInTheWood, 9999})
        server.SendAchievementQuestCompletedReq(quest, QuestCategory::Main);
    const auto countNotices = [this] { return main->field->fieldContext.achievementInfoList.GetCount(); };
    // This wait ends as soon as the count reaches two. The check after ComeBack would notice a
    // count that is higher by then.
    Wait([&] { return countNotices() == 2; });
    ComeBack();
    EXPECT_EQ(countNotices(), 2); // the badge also shows rewards that were earned before the login
    OpenMenu();
    Tap(QuestMenuMsgNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_RECEIVE_ALL);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Picture("achievement_rewards");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // Achievement 1 pays 100 and the one for a main quest pays 200, each a single time.
    EXPECT_EQ(GetGold(), gold + 100 + 200);
    EXPECT_TRUE(IsShown(QuestMenuMsgNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_RECEIVED));
}

} // namespace
} // namespace game
