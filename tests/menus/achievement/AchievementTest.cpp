#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/UserData.h"
#include "menus/MenuFixture.h"
#include "net/NetworkCommandBuffer.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

class AchievementTest : public MenuFixture {
protected:
    void OpenMenu() {
        TapAt(44, 505);
        Pass();
        Tap("アチーブメント");
        WaitFor([&] { return IsShown("はじめまして"); });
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
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    Tap("受け取る");
    Picture("achievement_reward");
    Tap("決定");
    WaitFor([&] { return IsShown("バッグがいっぱいです。"); });
    Picture("achievement_full");
    Tap("OK");
    EXPECT_EQ(GetGold(), gold);

    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 100; });
    Tap("受け取る");
    Tap("決定");
    Picture("achievement_received");
    Tap("OK");
    EXPECT_EQ(Count(world::AppleJuice), 3);
    EXPECT_EQ(GetGold(), gold + 100);
    EXPECT_FALSE(IsShown("はじめまして"));
    main->field->fieldContext.sendBuffer->SendAchievementGetRewardReq(1); // repeats the request for a received reward
    Tap("達成済み");
    WaitFor([&] { return IsShown("はじめまして"); });
    Picture("achievements_done");
    EXPECT_EQ(GetGold(), gold + 100);
}

// Each completed quest counts once.
TEST_F(AchievementTest, CountsQuestsAndBringsAllRewardsTogether) {
    Walk();
    const std::int32_t gold = GetGold();
    NetworkCommandBuffer& server = *main->field->fieldContext.sendBuffer;
    for (const std::int32_t quest : {1001, 1001, 1002, 9999})
        server.SendAchievementQuestCompletedReq(quest, QuestCategory::Main);
    const auto countNotices = [this] { return main->field->fieldContext.achievementInfoList.GetCount(); };
    WaitFor([&] { return countNotices() == 2; });
    ComeBack();
    EXPECT_EQ(countNotices(), 2); // the badge also shows rewards that were earned before the login
    OpenMenu();
    Tap("まとめて受取");
    Tap("はい");
    Picture("achievement_rewards");
    Tap("決定");
    Tap("OK");
    EXPECT_EQ(GetGold(), gold + 100 + 200);
    EXPECT_TRUE(IsShown("報酬なし"));
}

} // namespace
} // namespace game
