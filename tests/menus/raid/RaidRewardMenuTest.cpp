/*
 * Checks that rewards for won raids are listed, received once and kept if the bag is full. The
 * helpers write raids and the bag's size straight into the server's database, and the tests then
 * use the menu by text, key and tap. A raid has to be stored before the menu is opened to show it.
 * Gold and the list of announcements on the client tell whether a reward has arrived.
 */
#include "Pictures.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/RaidRewardMenuMsgNo.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldFixture.h"
#include "menus/raid/RaidRewardMenuMain.h"
#include "server/game/Inventory.h"
#include "world/tables/Ids.h"

#include <string>
#include <utility>

namespace game {
namespace {

using RaidNo = RaidRewardMenuMsgNo;

// Both helpers that write to the database use the leader's network id as key, so a test must call
// Walk before them.
class RaidRewardMenuTest : public FieldFixture {
protected:
    // Adds one of the player's raids to the server's data.
    void AddRaid(std::int64_t id, bool isWon) {
        RaidRankingParameter raid;
        raid.RaidId = id;
        raid.JoinCount = 3;
        raid.IsDestroy = isWon;
        raid.MonsterDisplayId = world::OldQuartz;
        // All raids share one time of creation, so only their ids tell newer ones from older ones.
        raid.CreatedAt.ticksOfUniversalTime = 638'000'000'000'000'000;
        for (const auto type :
             {RaidRewardParameter::RaidRewardType::Join, RaidRewardParameter::RaidRewardType::LastAttack})
            if (isWon) {
                // A won raid gets two rewards of 70 gold and two salves each, hence the 140 gold
                // that the tests expect; a lost raid gets none. The reference is used only within
                // this round, as adding the next reward may move the list's elements.
                RaidRewardParameter& reward = raid.RewardStatus.emplace_back();
                reward.RewardType = type;
                reward.ReceiveStatus = RaidRewardParameter::ReceivesStatus::STAY_RECEIVE;
                reward.TradeParam.gold = 70;
                reward.TradeParam.itemDatas.emplace_back().itemId = world::StrongSalve;
                reward.TradeParam.itemDatas.back().itemStack = 2;
            }
        server::Store store(services / "characters.db");
        store.Put(server::Shelf<RaidRankingParameter>{"raids"}, main->field->leaderCharacter->NetworkId(), id, raid);
    }
    std::int32_t SetRoom(std::int32_t slots) { // sets the bag's size; returns the previous one
        const std::int32_t playerId = main->field->leaderCharacter->NetworkId();
        server::Store store(services / "characters.db");
        // The whole wallet is read and written back, so that only the bag's size changes.
        TradePacketParameter wallet = store.Get(server::walletShelf, playerId);
        const std::int32_t before = std::exchange(wallet.bagQuota, slots);
        store.Put(server::walletShelf, playerId, 0, wallet);
        return before;
    }
    // Hides the function of the same name in the namespace, which is why tests write game::GetText
    // for texts with a number or an item.
    const std::string& GetText(std::int32_t number) const {
        return main->field->fieldContext.messageResource->raidRewardMenuMessage.GetMessage(number);
    }
};

TEST_F(RaidRewardMenuTest, GivesRaidRewards) {
    Walk();
    // The second argument is the id of the raid to open; 0 shows the list.
    main->field->sceneDirector.TransitionRaidRewardMenuMode(false, 0);
    Wait([&] { return FindText(RaidNo::RAID_REWARD_MENU_MSG_EMPTY_RAID_BATTLE).has_value(); });
    driver->Skip(40);
    driver->PressKey(engine::KeyCode::Escape);
    Wait([&] { return IsWalking(); });

    // One lost and one won raid, so that both kinds of entry are on the list and only the second
    // has a button for rewards.
    AddRaid(1, false);
    AddRaid(2, true);
    main->field->sceneDirector.TransitionRaidRewardMenuMode(false, 0);
    Wait([&] { return FindText(RaidNo::RAID_REWARD_MENU_MSG_LOSE_BATTLE).has_value(); });
    TakePictures(*driver, "raids");
    TapText(GetText(RaidNo::RAID_REWARD_MENU_MSG_DISPLAY_REWARD));
    Wait([&] { return FindText(RaidNo::RAID_REWARD_MENU_MSG_LAST_ATTACK_REWARD).has_value(); });
    TakePictures(*driver, "raid_rewards");

    // Without a free slot in the bag, the reward and its notification are kept.
    const std::int32_t room = SetRoom(1);
    TapText(GetText(RaidNo::RAID_REWARD_MENU_MSG_RECEIVE_REWARD));
    Wait([&] { return FindText(RaidNo::RAID_REWARD_MENU_MSG_REWARD_FAILURE_BAG_IS_FULL_MESSAGE).has_value(); });
    // The announcement still names raid 2, so the player can come back for the reward.
    Wait([&] { return main->field->fieldContext.raidRewardAnnounceList.GetLast() == 2; });
    TapText(main->field->fieldContext.messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK));
    driver->Skip(40);
    // The former size must be restored before the second attempt, which would otherwise fail in
    // the same way.
    SetRoom(room);
    TapText(GetText(RaidNo::RAID_REWARD_MENU_MSG_DISPLAY_REWARD));

    const std::int32_t before = main->field->fieldContext.userData->inventory.gold.money;
    TapText(GetText(RaidNo::RAID_REWARD_MENU_MSG_RECEIVE_REWARD));
    Wait([&] { return FindText(RaidNo::RAID_REWARD_MENU_MSG_REWARD_CONFIRM_MESSAGE).has_value(); });
    EXPECT_EQ(main->field->fieldContext.userData->inventory.gold.money, before + 140);
    // No raid is left to announce, for which GetLast returns 0.
    EXPECT_EQ(main->field->fieldContext.raidRewardAnnounceList.GetLast(), 0);
    TakePictures(*driver, "raid_received");
    TapText(main->field->fieldContext.messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK));
    Wait([&] { return FindText(RaidNo::RAID_REWARD_MENU_MSG_WIN_BATTLE_RECEIVED).has_value(); });
    driver->Skip(40);
    // The entry must have changed its text, not just gained a second one.
    EXPECT_FALSE(FindText(RaidNo::RAID_REWARD_MENU_MSG_WIN_BATTLE));

    TapText(GetText(RaidNo::RAID_REWARD_MENU_MSG_FILTER));
    driver->Skip(40);
    TakePictures(*driver, "raid_filter");
    // The first Escape closes the filter and the second the menu, with a pause between them.
    driver->PressKey(engine::KeyCode::Escape);
    driver->Skip(40);
    driver->PressKey(engine::KeyCode::Escape);
    Wait([&] { return IsWalking(); });
}

// The notice of a raid leads to its rewards, although others are above it in the list.
TEST_F(RaidRewardMenuTest, NoticeOpensTheRewardsOfItsRaid) {
    Walk();
    // Only raids 4 and 23 are won. The first page holds 25 down to 6 and the second 5 down to 1,
    // so the two are on different pages.
    for (std::int64_t id = 1; id <= 25; ++id) // the newest twenty are on the first page
        AddRaid(id, id == 4 || id == 23);
    const std::int32_t before = main->field->fieldContext.userData->inventory.gold.money;
    main->field->sceneDirector.TransitionRaidRewardMenuMode(false, 23);
    Wait([&] { return FindText(RaidNo::RAID_REWARD_MENU_MSG_LAST_ATTACK_REWARD).has_value(); });
    driver->Skip(40);
    // Amounts are shown for each reward, so this is 70 and not the sum of 140.
    EXPECT_TRUE(IsPartShown("70"));
    EXPECT_TRUE(IsShown(game::GetText(world::StrongSalve, 2)));
    TapText(GetText(RaidNo::RAID_REWARD_MENU_MSG_RECEIVE_REWARD));
    Wait([&] { return FindText(RaidNo::RAID_REWARD_MENU_MSG_REWARD_CONFIRM_MESSAGE).has_value(); });
    EXPECT_EQ(main->field->fieldContext.userData->inventory.gold.money, before + 140);
    TapText(main->field->fieldContext.messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK));
    driver->Skip(60);
    EXPECT_TRUE(IsShown(game::GetText(RaidNo::RAID_REWARD_MENU_MSG_JOIN_COUNT, 3)));
    EXPECT_TRUE(IsShown(RaidNo::RAID_REWARD_MENU_MSG_WIN_BATTLE_RECEIVED));
    // Raid 23 was the only one on this page with a reward to collect. The button is back on the
    // next page because of raid 4.
    EXPECT_FALSE(IsShown(RaidNo::RAID_REWARD_MENU_MSG_DISPLAY_REWARD));
    driver->Tap({560, 32}); // opens the next page
    Wait([&] { return FindText(RaidNo::RAID_REWARD_MENU_MSG_DISPLAY_REWARD).has_value(); });
    driver->Skip(40);
    TapText(GetText(RaidNo::RAID_REWARD_MENU_MSG_FILTER));
    driver->Skip(60);
    driver->Tap({832, 360}); // only lost raids
    driver->Skip(30);
    driver->Tap({800, 240});
    // Of the 25 raids two are won, which leaves 23 lost ones. That this equals the id of the
    // opened raid is a coincidence.
    Wait([&] { return IsShown("23"); }); // their number
    EXPECT_FALSE(IsShown(RaidNo::RAID_REWARD_MENU_MSG_WIN_BATTLE_RECEIVED));
}

} // namespace
} // namespace game
