/*
 * Buys in the shops of a sample world and checks prompts, bag and gold, on success, refusal and
 * loss of connection. Client and server keep separate data: the tests of refusals change only one
 * side, so that the client offers what the server has to reject. A purchase leads from the
 * article's button through a number prompt, which an offer limited to one skips, to the trade
 * prompt, where Confirm waits for the server's answer. The player starts with 1000 gold and 5
 * honey breads, from which the expected sums follow.
 */
#include "app/GlobalData.h"
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/NpcShopMenuMsgNo.h"
#include "core/const/msgno/RuneMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterNpcShopData.h"
#include "data/player/GameConfigData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/net/RealtimePeer.h"
#include "menus/MenuFixture.h"
#include "menus/npcshop/NpcShopMain.h"
#include "net/message/item/TradeMessages.h"
#include "world/tables/Ids.h"

#include <algorithm>

namespace game {
namespace {

class NpcShop : public MenuFixture {
protected:
    NpcShop() : MenuFixture("npcshop") {}

    void OpenShop(std::int32_t person, const Label& article) {
        Choose({person, 1});
        Await(article);
        Pass();
    }
    // The shop is opened from a script, so walking alone isn't enough: the script has to end
    // before the next person can be chosen.
    void CloseShop() {
        TapText(closeText);
        Wait([&] { return IsWalking() && !main->field->IsScriptRun(); });
    }
    // The button is in the article's row, at x = 600.
    void PushButton(const Label& article) { TapRow(article, 600); }
    // Expects the trade prompt to be open, so a number prompt has to be confirmed before.
    void Confirm(const Label& answer) { // confirms the prompt, and reads the server's result
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Await(answer);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    }
    std::int32_t GetGold() const { return GetInventory().gold.money; }
    // Changes the server's record. The tests of refusals rely on the client still working with its
    // former values.
    template <class Change>
    void ChangeWallet(Change change) {
        ChangeRecord(server::walletShelf, 0, change);
    }
};

// Follows the gold from shop to shop: 1000 - 4 * 20 = 920 after the bread, and 920 - 400 = 520
// after the bell. The bartering at the end leaves it alone.
TEST_F(NpcShop, SellsForGoldAndItems) {
    Walk();
    OpenShop(world::Mina, world::HoneyBread);
    Picture("bakery");
    PushButton(world::HoneyBread);
    Picture("number");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Picture("trade");
    // Cancelling at the last prompt mustn't cost anything.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    EXPECT_EQ(GetGold(), 1000);
    PushButton(world::HoneyBread);
    EnterNumber(4);
    EXPECT_TRUE(IsShown(GetText(RuneMsgNo::RUNE_MENU_MATERIAL_ZELL_COST, 80))); // the price of all four
    Confirm(NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_INFO_SUCCESS);
    // Five from the start and four bought.
    EXPECT_EQ(Count(world::HoneyBread), 9);
    EXPECT_EQ(GetGold(), 920);
    CloseShop();

    OpenShop(world::Hazel, world::Salve);
    PushButton(world::RevivalBell); // costs petals, which the player lacks: only the offer for money has a button
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Confirm(NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_INFO_SUCCESS);
    EXPECT_EQ(GetGold(), 520);
    CloseShop();

    OpenShop(world::Lise, world::NameRibbon);
    Tap(world::FirstDye);
    Picture("dye");
    TapAt(560, 688); // opens the next page
    Pass();
    // The dye was on the first page, so its absence shows that the page has changed.
    EXPECT_FALSE(IsShown(world::FirstDye));
    Picture("clothes");
    Tap(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
    Picture("sort");
    Tap(FieldMsgNo::FIELD_MSG_ITEM_SORT_RARE_RANK_DESC);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_TRUE(IsShown(world::StarPendant)); // the list also contains items that aren't sold for gold
    Tap(FieldMsgNo::FIELD_MSG_FILTER_BUTTON);
    Picture("filter");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    CloseShop();

    // In this shop, the player pays with items instead of gold. Gold is one of the goods.
    OpenShop(world::Kit, GetText(FieldMsgNo::FIELD_MSG_MENU_ZELL_AND_STACK, 60));
    Picture("barter");
    PushButton(world::FadedMap); // limited to once per week
    Confirm(NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_INFO_SUCCESS);
    EXPECT_EQ(Count(world::FadedMap), 2);
    // The limit for the week is used up, so the button mustn't open a prompt any more.
    PushButton(world::FadedMap);
    EXPECT_FALSE(IsShown(CommonMsgNo::COMMON_MSG_ALERT_ENTER));
    Picture("limit");
    const std::int32_t bottles = Count(world::GlassBottle), twigs = Count(world::OakTwig);
    // A single exchange gives three bottles for two twigs.
    PushButton(GetText(world::GlassBottle, 3));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Confirm(NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_INFO_SUCCESS);
    EXPECT_EQ(Count(world::GlassBottle), bottles + 3);
    EXPECT_EQ(Count(world::OakTwig), twigs - 2);
    CloseShop();

    // After the new login, the same values show that the server has saved the purchases.
    ComeBack();
    EXPECT_EQ(GetGold(), 520);
    EXPECT_EQ(Count(world::FadedMap), 2);
    EXPECT_EQ(Count(world::GlassBottle), bottles + 3);
}

// The displayed data may be outdated when the player confirms.
TEST_F(NpcShop, ExplainsWhyAPurchaseFails) {
    Walk();
    MasterDatas& tables = *GlobalData::masterDatas;
    const DateTime now = main->field->fieldContext.serverDateTime;
    // Looks for an offer of the bakery that ended within the last 200 days, so the server has to
    // refuse it.
    const auto over = std::ranges::find_if(tables.masterNpcShopData->records, [&](const NpcShopData& article) {
        return article.shopId == world::Bakery && !article.IsInnerInterval(now.ticks) &&
               article.GetEndTime() < now.ticks && article.GetEndTime() > now.ticks - 200 * DateTime::TicksPerDay;
    });
    ASSERT_NE(over, tables.masterNpcShopData->records.end());
    // The article after the bakery's first one takes over the ended offer, in the client's tables
    // alone. Its own period stays as it was, so the client still shows it. This has to happen
    // before the shop is opened.
    const auto shown = std::next(std::ranges::find(tables.masterNpcShopData->records, world::Bakery,
                                                   &NpcShopData::shopId)); // on the first page
    shown->quest_reward = over->quest_reward;
    shown->name = "Last year's taste";
    OpenShop(world::Mina, world::HoneyBread);
    PushButton("Last year's taste");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Confirm(NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_ALERT_CANT_GET_TRADE);
    EXPECT_EQ(GetGold(), 1000);

    // A quota of 1 is too small for what the player already carries, but the client still lets the
    // purchase be confirmed.
    ChangeWallet([](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    PushButton(world::LakeSoup);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Confirm(FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL);
    // The bag has room again, but 10 gold are less than the soup's price of 90, so the answer has
    // to be a different one.
    ChangeWallet([](TradePacketParameter& wallet) { wallet.bagQuota = 100, wallet.gold = 10; });
    PushButton(world::LakeSoup);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Confirm(NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_INFO_FAILED);
    EXPECT_EQ(Count(world::LakeSoup), 0);
    CloseShop();

    constexpr server::Shelf<RewardWithChargeParameter> rewards{"rewards"};
    OpenShop(world::Kit, GetText(FieldMsgNo::FIELD_MSG_MENU_ZELL_AND_STACK, 60));
    // The projection yields the item of a reward that consists of one item and can be had once,
    // and 0 for the others. This finds the limited offer rather than another reward with the same
    // map. The result is dereferenced, so the offer has to exist.
    const std::int32_t map =
        std::ranges::find(tables.masterQuestRewardData->records, world::FadedMap, [](const QuestRewardData& reward) {
            return reward.rewardItemIds.size() == 1 && reward.maxCharge == 1 ? reward.rewardItemIds[0] : 0;
        })->id;
    // Uses up the limit of one on the server, while the client still offers the map.
    ChangeRecord(rewards, map, [](RewardWithChargeParameter& charge) { charge.NowCharge = 1; });
    PushButton(world::FadedMap);
    Confirm(NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_ALERT_CANT_GET_TRADE);
    // The player has one map from the start, and no second one is added.
    EXPECT_EQ(Count(world::FadedMap), 1);
    CloseShop();
}

// Each sword needs a slot of its own.
TEST_F(NpcShop, TakesNothingForMoreThanTheBagHolds) {
    Walk();
    const ItemBag& bag = GetInventory().bag;
    // The used slots plus three. With 100 slots and 90 blank ones, for example, the quota is 100 -
    // 90 + 3 = 13. The server then has room for three swords, while the client still reckons with
    // the larger bag.
    const std::int32_t quota = bag.maxNum - bag.GetBlankSlotNum(*GlobalData::masterDatas) + 3;
    ChangeWallet([=](TradePacketParameter& wallet) { wallet.bagQuota = quota; });
    const std::size_t before = bag.items.size();
    OpenShop(world::Garrick, world::WoodenSword);
    PushButton(world::WoodenSword);
    TapAt(640, 356); // opens the number pad
    // Takes the largest number that the client allows, which has to be more than three for the
    // server to refuse.
    Tap(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_MAX);
    Tap(CommonMsgNo::COMMON_MSG_INPUT_NUMBER_DECISION);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Confirm(FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL);
    // Not even the three swords that would fit may arrive: the purchase succeeds as a whole or not
    // at all.
    EXPECT_EQ(bag.items.size(), before);
    EXPECT_EQ(GetGold(), 1000);
}

// The paid item is delivered exactly once, at whatever step the connection is lost.
TEST_F(NpcShop, LostConnectionPaysAndDeliversOnce) {
    constexpr std::int32_t price = 90;
    Walk();
    // Step 0 cuts the connection before the confirmation, step 1 right after it, and step 2 once
    // the server has taken the gold.
    for (int step = 0; step < 3; ++step) {
        const std::int32_t before = Count(world::LakeSoup);
        OpenShop(world::Mina, world::HoneyBread);
        PushButton(world::LakeSoup);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Await(costTitle);
        if (step == 0) // the server hasn't received the request yet
            world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
        // The mark for step 2: the server's record falls below it when the purchase is booked.
        const std::int32_t gold = GetGold();
        driver->Tap(*FindText(CommonMsgNo::COMMON_MSG_ALERT_ENTER));
        if (step == 2) { // the server has handled the request, and may have sent the response
            driver->Frames(3);
            // Watches the server's record rather than the screen, since the response may not have
            // arrived yet.
            WaitForRecord(server::walletShelf, 0,
                          [&](const TradePacketParameter& wallet) { return wallet.gold < gold; });
        }
        if (step > 0)
            world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
        // The client has to notice the loss first, or the loop below could end too early.
        Wait([&] { return main->field->GetState() == FieldState::ReconnectAlertMode; });
        // The way back may ask for several confirmations, so each alert is tapped away until the
        // player walks again.
        while (!IsWalking()) {
            if (IsShown(CommonMsgNo::COMMON_MSG_ALERT_OK))
                driver->Tap(*FindText(CommonMsgNo::COMMON_MSG_ALERT_OK));
            Pass(10);
        }
        Pass();
        // Steps 0 and 1 may end with or without the soup, but not with two.
        EXPECT_LE(Count(world::LakeSoup), before + 1) << step;
        // Nothing else is bought, so gold and soups are worth 1000 together after each step. Two
        // soups, for example, leave 820, and 820 + 2 * 90 = 1000.
        EXPECT_EQ(GetGold() + price * Count(world::LakeSoup), 1000) << step;
        // In step 2, the server has taken the gold, so the soup has to be there.
        EXPECT_TRUE(step < 2 || Count(world::LakeSoup) == before + 1);
    }
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(NpcShop, CanBeUsedWithKeyboard) {
    using enum engine::KeyCode;
    Walk();
    KeyedMenu<NpcShopMain> menu(main->field->sceneList.npcShopMenu, *this);
    menu->Start(main->field->fieldContext, world::Bakery, InputControlType::Keyboard);
    menu.Await(world::HoneyBread);
    Picture("keys");
    // Down and up lead back to the first article, the bread, and Return opens its number prompt.
    menu.Press(DownArrow, UpArrow, Return);
    menu.Await(NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_INPUT_NUMBER_TITLE);
    // Accepts the preset number of one, hence the price of 20 and the sixth bread below.
    menu.Press(Return);
    menu.Await(costTitle);
    menu.Press(Return);
    menu.Await(NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_INFO_SUCCESS);
    EXPECT_EQ(GetGold(), 980);
    EXPECT_EQ(Count(world::HoneyBread), 6);
}

// Old servers determine the kind of exchange, and accept a single exchange per request.
TEST_F(NpcShop, ExchangesOneAtATimeWithOldServers) {
    using enum engine::KeyCode;
    Walk();
    // Set before the menu starts, so that the whole purchase follows the old rules. The login is
    // already over and isn't affected.
    GlobalData::gameConfigData->SetNetworkVersion(25);
    KeyedMenu<NpcShopMain> menu(main->field->sceneList.npcShopMenu, *this);
    menu->Start(main->field->fieldContext, world::Bakery, InputControlType::Keyboard);
    menu.Await(world::HoneyBread);
    menu.Press(Return);
    menu.Await(NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_INPUT_NUMBER_TITLE);
    menu.Press(Return);
    menu.Await(costTitle);
    EXPECT_TRUE(IsShown(GetText(FieldMsgNo::FIELD_MSG_MENU_ZELL_AND_STACK, 20)));
    menu.Press(Return);
    menu.Await(NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_INFO_SUCCESS);
    // The result has to be the same as with a current server: one bread for 20 gold.
    EXPECT_EQ(GetGold(), 980);
    EXPECT_EQ(Count(world::HoneyBread), 6);
}

} // namespace
} // namespace game
