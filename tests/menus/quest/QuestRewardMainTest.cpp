/*
 * Tests the menu that exchanges a quest's price for its reward, once through a talk with an NPC
 * and otherwise through the transitions that scripts use. A transition opens the menu or just
 * checks the conditions; its outcome arrives in the script result, which the fixture reads after
 * the player can walk again. The tests change the client's inventory and one row of the reward
 * table in place, so price, reward and free slots are known numbers. For the raised limits, the
 * answers of the server are made up and handed to the menu directly.
 */
#include "app/GlobalData.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/partner/MasterPartnerActionData.h"
#include "data/master/partner/MasterPartnerActionTalkData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "field/quest/QuestManager.h"
#include "menus/MenuFixture.h"
#include "menus/quest/QuestRewardMain.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/TradeMessages.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

using RewardMenuResult = QuestRewardMain::QuestRewardMenuResult;

class QuestRewards : public MenuFixture {
protected:
    QuestRewards() : MenuFixture("quest") {}

    // The number of this quest is also the id of its row in the reward table, so it is used for
    // both.
    static constexpr std::int32_t kWarmBread = 2001, kHoneyBread = 1011;

    FieldMain& Field() { return *main->field; }
    Inventory& GetInventory() { return Field().fieldContext.userData->inventory; }
    // Returns the result that a script would receive.
    RewardMenuResult Finish() {
        // The result is taken after the menu has returned control to the field, since reading it
        // earlier could find nothing yet.
        Wait([this] { return IsWalking(); });
        const std::vector<std::int32_t> result = Field().fieldContext.scriptResult.Pop();
        // A script gets exactly one value from this menu; any other number of values is read as
        // Cancel.
        return result.size() == 1 ? RewardMenuResult{result.front()} : RewardMenuResult::Cancel;
    }
};

TEST_F(QuestRewards, WaitUntilTheBagHasFreeSlots) {
    Walk();
    Field().fieldContext.questManager->SetOffer(kWarmBread);
    // The offer needs some time before it is ready, and the steps of the quest are set after that.
    Wait([this] { return Field().fieldContext.questManager->IsOfferReady(); });
    Field().fieldContext.questManager->SetMainSequence(kWarmBread, 1); // the NPC Aldo has received his bread
    PassQuestSteps(kWarmBread, 1);
    Field().leaderCharacter->SetPosition({-6.5f, 0.02f, 1.2f}); // in front of the baker Mina
    Field().TransitionWalkStart();
    Wait([this] { return IsWalking(); });
    // Takes away all slots and keeps the old number in one step, so that it can be restored for
    // the second talk.
    const std::int32_t gold = GetInventory().gold.money, slots = std::exchange(GetInventory().bag.maxNum, 0);
    // Bread in the bag could take in more bread without a free slot, and the bag would then not
    // count as full.
    std::erase_if(GetInventory().bag.items, [](const auto& item) { return item->itemId == kHoneyBread; });

    TapText(world::Mina);
    Wait([this] { return IsShown(CommonMsgNo::COMMON_MSG_ALERT_OK); });
    driver->Skip(30);
    Picture("full_bag");
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // Escape is pressed again at each check, so the loop closes whatever is open until the player
    // can walk.
    Wait([this] { // the baker's shop opens, as the player can sell items there
        driver->PressKey(engine::KeyCode::Escape);
        return IsWalking();
    });
    EXPECT_EQ(GetInventory().gold.money, gold);
    // The refused exchange leaves the quest open, which is what allows the second talk below.
    EXPECT_TRUE(GlobalData::saveData->IsQuestOffer(kWarmBread));

    GetInventory().bag.maxNum = slots;
    driver->Skip(60);
    TapText(world::Mina);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([this] { return FindText(CommonMsgNo::COMMON_MSG_ALERT_ENTER).has_value(); });
    driver->Skip(30);
    Picture("reward");
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([] { return !GlobalData::saveData->IsQuestOffer(kWarmBread); });
    // The gold was unchanged after the refusal, so these 80 come from the second talk alone.
    EXPECT_EQ(GetInventory().gold.money, gold + 80);
    // Completion is stored under the bit number 2 and not under the quest id 2001.
    EXPECT_TRUE(GlobalData::saveData->IsQuestComplete(2));

    const MasterDatas& masters = *GlobalData::masterDatas;
    // The remark is looked up in the master data instead of being written here, so the test
    // follows changes to the text. The action leads to its speech through actionId, and the table
    // must contain such an action.
    const auto remark =
        std::ranges::find_if(masters.masterPartnerActionData->records, [](const PartnerActionData& action) {
            return action.trigger == PartnerActionTrigger::QuestComplete && action.conditions[0] == 0;
        });
    const std::string text = masters.masterPartnerSpeakData->GetById(remark->actionId)->maleMsg;
    Await(text);
    driver->Skip(30);
    Picture("partners_remark");
}

// Covers the results that need no exchange. The gold is compared at the end, after the cancelled
// menu and the mere check, because neither may take the price or pay the reward.
TEST_F(QuestRewards, ReportErrorsToScripts) {
    Walk();
    driver->Skip(60);
    Field().sceneDirector.TransitionQuestRewardMode(99999, true); // this reward doesn't exist
    EXPECT_EQ(Finish(), RewardMenuResult::Failed);

    const std::int32_t gold = GetInventory().gold.money;
    Field().sceneDirector.TransitionQuestRewardMode(kWarmBread, false);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    EXPECT_EQ(Finish(), RewardMenuResult::Cancel);
    Field().sceneDirector.TransitionCanGetQuestRewardMode(kWarmBread);
    EXPECT_EQ(Finish(), RewardMenuResult::Success);
    EXPECT_EQ(GetInventory().gold.money, gold);
}

TEST_F(QuestRewards, TellWhichLimitTheyRaise) {
    Walk();
    UserData& own = *Field().fieldContext.userData;
    // All limits get different numbers, so a message that shows the wrong one can't pass by
    // chance.
    GetInventory().bag.maxNum = 101;
    own.bondSlot = 12;
    own.marketExhibitQuota = 13;
    own.composeSlotList.composeSlotNum = 14;
    own.warehouse.capacity = 105;
    auto& rewards = GlobalData::masterDatas->masterQuestRewardData->records;
    QuestRewardData& row = *std::ranges::find(rewards, kWarmBread, &QuestRewardData::id);
    using enum FieldMsgNo;
    // Each case joins the column of the reward table with the field of the server's answer through
    // pointers to members, so one loop serves all limits.
    const struct {
        std::int32_t QuestRewardData::*reward;
        std::int32_t TradePacketParameter::*gained;
        std::int32_t now;
        FieldMsgNo raised, limit;
    } cases[] = {
        {&QuestRewardData::rewardBagQuota, &TradePacketParameter::bagQuota, 101, FIELD_MSG_MENU_QUEST_REWARD_ADD_BAG,
         FIELD_MSG_MENU_QUEST_REWARD_ADD_BAG_LIMIT},
        {&QuestRewardData::rewardBondQuota, &TradePacketParameter::bondQuota, 12, FIELD_MSG_MENU_QUEST_REWARD_ADD_BOND,
         FIELD_MSG_MENU_QUEST_REWARD_ADD_BOND_LIMIT},
        {&QuestRewardData::rewardMarketExhibitQuota, &TradePacketParameter::bazarQuota, 13,
         FIELD_MSG_MENU_QUEST_REWARD_ADD_MARKET_EXHIBIT, FIELD_MSG_MENU_QUEST_REWARD_ADD_MARKET_EXHIBIT_LIMIT},
        {&QuestRewardData::rewardComposeQuota, &TradePacketParameter::composeQuota, 14,
         FIELD_MSG_MENU_QUEST_REWARD_ADD_COMPOSE, FIELD_MSG_MENU_QUEST_REWARD_ADD_COMPOSE_LIMIT},
        {&QuestRewardData::rewardWarehouseQuota, &TradePacketParameter::itemStorageQuota, 105,
         FIELD_MSG_MENU_QUEST_REWARD_ADD_WAREHOUSE, FIELD_MSG_MENU_QUEST_REWARD_ADD_WAREHOUSE_LIMIT},
    };
    for (const auto& [reward, gained, now, raised, limit] : cases)
        for (const std::int32_t more : {5, 0}) { // 0: the limit can't be raised further
            // The table promises 5 in both rounds. The message has to follow the gain in the
            // server's answer, which is 5 or 0.
            row.*reward = 5;
            Field().sceneDirector.TransitionQuestRewardMode(kWarmBread, true);
            // The menu is fetched after the transition, because each round opens it anew.
            MenuEventReceiver& menu = *Field().sceneList.questReward;
            // The menu first needs a successful offer before its button can be used, so this event
            // comes before the tap.
            TradeEvent offer;
            offer.responseCode = TradeEventResponseCode::Success;
            menu.OnRecvEvent(offer);
            InventoryUpdateEvent answer;
            answer.responseCode = InventoryUpdateResponseCode::Success;
            answer.inventoryGet.*gained = more;
            TapAndAnswer(CommonMsgNo::COMMON_MSG_ALERT_ENTER, menu, answer);
            // The client's number counts as the new limit, and the old one is derived from it: for
            // the bag, 101 - 5 = 96, so the text names 96 and 101. Without a gain, the other text
            // appears, which has no numbers.
            Await(more > 0 ? GetText(raised, now - more, now) : GetText(limit));
            Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
            EXPECT_EQ(Finish(), RewardMenuResult::Success);
            // The row is shared by all rounds. Without this, the next case would promise two
            // limits at once.
            row.*reward = 0;
        }
}

// Scripts ask before they let an NPC offer the exchange.
TEST_F(QuestRewards, CheckPriceAndFreeSlotsInAdvance) {
    Walk();
    auto& rewards = GlobalData::masterDatas->masterQuestRewardData->records;
    QuestRewardData& row = *std::ranges::find(rewards, kWarmBread, &QuestRewardData::id);
    ItemBag& bag = GetInventory().bag;
    const std::int32_t gold = GetInventory().gold.money, owned = bag.CheckExistCountByMstId(kHoneyBread);
    // With no bread at all, the case that pays all bread would have no price and prove nothing.
    ASSERT_GT(owned, 0);
    // The prices lie right at the border: everything the player owns is enough, one more is not.
    // The last three cases do the same for the slots, where more of an owned item fits even into a
    // full bag.
    const struct {
        const char* name;
        std::int32_t gold, bread; // the price
        std::int32_t gain, slots; // the item of the reward, and the free slots in the bag
        RewardMenuResult result;
    } cases[] = {{"all gold", gold, 0, 0, 0, RewardMenuResult::Success},
                 {"too little gold", gold + 1, 0, 0, 0, RewardMenuResult::NotEnoughMoney},
                 {"all bread", 0, owned, 0, 0, RewardMenuResult::Success},
                 {"too little bread", 0, owned + 1, 0, 0, RewardMenuResult::NotEnoughMaterial},
                 {"a sword into the last slot", 0, 0, world::IronSword, 1, RewardMenuResult::Success},
                 {"a sword without a slot", 0, 0, world::IronSword, 0, RewardMenuResult::BagIsFull},
                 {"more bread in the same slot", 0, 0, kHoneyBread, 0, RewardMenuResult::Success}};
    for (const auto& [name, price, bread, gain, slots, result] : cases) {
        row.costGold = price;
        // An item id of 0 leaves the place empty, so cases without bread have a price in gold or
        // none.
        row.costItemIds = {bread > 0 ? kHoneyBread : 0};
        row.costItemLevels = {0};
        row.costItemNums = {bread};
        row.rewardItemIds = {gain};
        // Changes the size of the bag by the difference between wanted and present free slots.
        // With 3 free slots and 0 wanted, the size shrinks by 3, and the items stay as they are.
        bag.maxNum += slots - bag.GetBlankSlotNum(*GlobalData::masterDatas);
        // This asks without exchanging anything, so the amounts read before the loop hold for all
        // cases.
        Field().sceneDirector.TransitionCanGetQuestRewardMode(kWarmBread);
        EXPECT_EQ(Finish(), result) << name;
    }
}

} // namespace
} // namespace game
