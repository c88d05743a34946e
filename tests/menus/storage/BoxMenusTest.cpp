/*
 * Plays through the present box and the temporary reward box with taps and keys, and compares what
 * the client shows with what the server keeps. The tests put records or bag quotas straight into
 * characters.db, take things through the menus, then check the client's bag against the records
 * left on the shelves. Client and server hold separate state: a change in the database doesn't
 * reach the client by itself, so a test sends a request, opens a menu or comes back to the game.
 * The fixture tests start by walking, because the helpers work on the field context of a player in
 * the world. One plain test sorts rows without any world.
 */
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/PresentBoxMsgNo.h"
#include "data/master/item/MasterItemData.h"
#include "engine/app/Application.h"
#include "engine/net/RealtimePeer.h"
#include "field/Guest.h"
#include "menus/MenuFixture.h"
#include "menus/presentbox/PresentBoxMenuMain.h"
#include "menus/rewardbox/TemporaryRewardBoxMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/DeliveryMessages.h"
#include "ui/menuwidgets/sortfilter/ShopSortFilters.h"
#include "world/tables/Ids.h"

#include <string>

namespace game {
namespace {

// The record type is part of the shelf, so CountLeft and ChangeRecord deduce it from the argument.
// The names have to match those of the server, which works on the same records.
constexpr server::Shelf<LoginBonusParameter> presentsShelf{"presents"};
constexpr server::Shelf<TemporaryRewardBoxContentParameter> rewardBoxShelf{"reward box"};

// Base of the three fixtures below, which differ in the picture name they hand to MenuFixture. The
// helpers need a player in the field, so call them after Walk.
class BoxMenus : public MenuFixture {
protected:
    explicit BoxMenus(const std::string& pictures) : MenuFixture(pictures) {}

    // Taken from the client's save data; the server's shelves are read and written under this id.
    std::int32_t GetPlayerId() const { return main->field->fieldContext.saveData->GetPlayer().id; }
    // Computes the quota from the slots that the client's bag uses at this moment: 12 used slots
    // and SetRoom(3) give a quota of 15. Items received later use up that room, so call it again
    // to make new room. SetRoom(-1) puts the quota one below what is already used.
    void SetRoom(std::int32_t slots) { // sets the number of free slots, without notifying the client
        const std::int32_t used = GetInventory().bag.GetSlotConsumption(*main->field->fieldContext.masterDatas);
        ChangeRecord(server::walletShelf, 0, [=](TradePacketParameter& wallet) { wallet.bagQuota = used + slots; });
    }
    // Reads the server's database instead of the client's copy, so it tells what would survive a
    // new login.
    template <class Record>
    std::size_t CountLeft(server::Shelf<Record> shelf) const {
        return server::Store(services / "characters.db").GetAll(shelf, GetPlayerId()).size();
    }
    // Cuts the connection from the server's side, confirms the alert and returns once the player
    // walks again.
    void LoseConnection() {
        world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
        TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
        // The player may still count as walking right after the tap. Without this wait the next
        // one could succeed before the reconnection has begun.
        Wait([&] { return !IsWalking(); });
        Wait([&] { return IsWalking(); });
    }
};

struct PresentBoxMenus : BoxMenus {
    PresentBoxMenus() : BoxMenus("presentbox") {}

    // The transition only starts here. The title and the button must both be visible before a test
    // may tap, because they needn't appear in the same frame.
    void OpenMenu() {
        main->field->sceneDirector.TransitionPresentBoxMenuMode(false);
        Wait([&] {
            return IsShown(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_PRESENT_LIST_TITLE) &&
                   IsShown(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_PRESENT_LIST_BUTTON_ALLGET);
        });
        Pass();
    }
    // Puts presents of one item each into the database, then asks the client to fetch the box. The
    // box ids always start at 400'000'000, so a second call would write to the same records again.
    // Tests refer to single presents by these ids.
    void Send(int count, std::int32_t item) {
        server::Store store(services / "characters.db");
        // One transaction for all records; End(true) completes it before the client asks for them.
        store.Begin();
        for (int i = 0; i < count; ++i) {
            LoginBonusParameter present;
            present.BoxId = 400'000'000 + i;
            present.BonusType = LoginBonusType::StoreItem;
            present.Contents.ItemMstId = item;
            present.Contents.ItemStack = 1;
            store.Put(presentsShelf, GetPlayerId(), present.BoxId, present);
        }
        store.End(true);
        main->field->fieldContext.sendBuffer->SendReferenceDeliveryBoxReq();
        // A new player's box already holds four presents, so Send(41, ...) waits for 45. This
        // works only as long as none of those four has been taken.
        Wait([&] { return main->field->fieldContext.userData->presentBox.GetMaxItemCount() == count + 4; });
    }
};

TEST_F(PresentBoxMenus, GivePresentsForNewPlayers) {
    Walk();
    const std::int64_t gold = GetInventory().gold.money;
    OpenMenu();
    Picture("list");
    // This text finds the row with the money, which brings the 300 gold awaited below.
    TapRow(FieldMsgNo::FIELD_MSG_MARKET_INPUT_PRICE_RIGHT, 600);
    EXPECT_TRUE(IsShown(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_SELECTGET_CONFIRM_POPUP_TITLE));
    Picture("trade");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // The gold changes when the server's answer has arrived, so this waits for the whole round
    // trip and not just for the popup to close.
    Wait([&] { return GetInventory().gold.money == gold + 300; });
    Pass();
    Tap(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_PRESENT_LIST_BUTTON_ALLGET);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Picture("all");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_PRESENT_LIST_EMPTY);
    Picture("empty");
    EXPECT_EQ(Count(world::StarCookie), 2);
    EXPECT_EQ(Count(world::CookieBasket), 1);
    Tap(closeText);
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(main->field->fieldContext.userData->presentBox.GetMaxItemCount(), 0);
    ComeBack();
    // After coming back, both the server's shelf and the freshly loaded gold are checked. The gold
    // is still 300 above the start, so taking everything else neither repeated the money nor added
    // more.
    EXPECT_EQ(CountLeft(presentsShelf), 0u);
    EXPECT_EQ(GetInventory().gold.money, gold + 300);
}

// The client isn't told about the smaller quota, so it asks for all presents and the server has to
// stop. Of 45 presents three fit, which leaves 42.
TEST_F(PresentBoxMenus, StopWhenTheBagIsFull) {
    Walk();
    Send(41, world::IronSword);
    OpenMenu();
    EXPECT_TRUE(IsShown("45"));
    const std::int32_t swords = Count(world::IronSword);
    // Must follow Send and OpenMenu, because it counts the slots used now, and must precede the
    // request for all presents.
    SetRoom(3);
    // In the initial order the money comes first. With the newest first, the three free slots go
    // to swords, which makes the expected numbers exact.
    Tap(FieldMsgNo::FIELD_MSG_SORT_BUTTON); // sorts the newest items first
    Picture("sort");
    Tap(FieldMsgNo::FIELD_MSG_ITEM_SORT_OBTAINED_TIME_DESC);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Pass();
    Tap(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_PRESENT_LIST_BUTTON_ALLGET);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL);
    Picture("full");
    EXPECT_EQ(Count(world::IronSword), swords + 3);
    // 45 - 3 = 42: the presents that didn't fit stay in the box, and so do those that come after
    // them in the order.
    EXPECT_EQ(CountLeft(presentsShelf), 42u);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_TRUE(IsShown("42"));
    LoseConnection(); // closes the menu, but doesn't change the box
    EXPECT_EQ(CountLeft(presentsShelf), 42u);
    OpenMenu();
    EXPECT_TRUE(IsShown("42"));

    // Money fits even into a full bag.
    main->field->fieldContext.sendBuffer->SendRecieveDeliveryGachaConvert(400'000'000);
    // Box 400'000'000 is the oldest of the sent swords, so it wasn't among the three newest ones
    // taken above. It is turned into one unit of money instead of a sword: the box goes from 42 to
    // 41 while the number of swords stays the same.
    Wait([&] { return GetInventory().kariGold.money == 1; });
    EXPECT_EQ(CountLeft(presentsShelf), 41u);
    EXPECT_EQ(Count(world::IronSword), swords + 3);
}

// With 30 sent presents the box holds 34, which makes a page of 20 and a page of 14.
TEST_F(PresentBoxMenus, CanBeUsedWithKeyboard) {
    Walk();
    Send(30, world::IronSword);
    // The menu is started directly instead of through the scene director, because Start takes the
    // input type. The test then advances it with Press and Update.
    KeyedMenu<PresentBoxMenuMain> menu(main->field->sceneList.presentBoxMenu, *this);
    menu->Start(main->field->fieldContext, InputControlType::Keyboard);
    menu.Await(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_PRESENT_LIST_BUTTON_ALLGET);
    // A reference to the live box, so the checks below see each change without fetching it again.
    const PresentBox& box = main->field->fieldContext.userData->presentBox;
    EXPECT_EQ(box.GetItemCount(), 20);
    menu.Press(engine::KeyCode::LeftArrow); // wraps around to the last page
    EXPECT_EQ(box.GetItemCount(), 14);
    // X opens a dialog, Escape closes it again, and Return then picks the present under the
    // cursor. The popup shows that the cursor has survived the detour.
    menu.Press(engine::KeyCode::X, engine::KeyCode::Escape, engine::KeyCode::Return);
    EXPECT_TRUE(IsShown(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_SELECTGET_CONFIRM_POPUP_TITLE));
    Picture("keys");
    menu.Press(engine::KeyCode::Return);
    // Gives the request time to be answered. One present of 34 is taken, so 33 remain.
    menu.Update(120);
    EXPECT_EQ(box.GetFilterdMaxItemCount(), 33);
    menu.Press(engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

// Newest first, the 45 presents make three pages: swords 40 to 21, swords 20 to 1, and sword 0
// with the four initial presents. The numbers are the offsets from 400'000'000.
TEST_F(PresentBoxMenus, KeepTheChosenOrderAndPage) {
    Walk();
    Send(41, world::IronSword);
    OpenMenu();
    const PresentBox& box = main->field->fieldContext.userData->presentBox;
    // Money isn't an item and has the item id 0.
    const auto getFirst = [&] { return box.GetByIndex(0)->Contents.ItemMstId; };
    EXPECT_EQ(getFirst(), 0); // money
    Tap(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
    Tap(FieldMsgNo::FIELD_MSG_ITEM_SORT_OBTAINED_TIME_DESC);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_EQ(getFirst(), world::IronSword);
    for (int i = 0; i < 2; ++i) {
        TapAt(560, 688); // the next page
        Pass();
    }
    Picture("last_page");
    ASSERT_EQ(box.GetItemCount(), 5);
    // Takes the presents of the page shown, not of the whole box: five go and 40 stay.
    Tap(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_PRESENT_LIST_BUTTON_ALLGET);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // With 40 presents left there are two pages, so the menu falls back to the second one, which
    // is full again.
    Wait([&] { return box.GetItemCount() == 20; }); // the last page is gone
    Pass();
    // The second page begins with the 21st newest sword, number 20. Were the menu back on the
    // first page, this would be number 40.
    EXPECT_EQ(box.GetByIndex(0)->BoxId, 400'000'020);
    TapRow(world::IronSword, 600);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return box.GetFilterdMaxItemCount() == 39; });
    Pass();
    // Sword 20 was the first row and has been taken, so number 19 moves up. The menu has stayed on
    // its page.
    EXPECT_EQ(box.GetByIndex(0)->BoxId, 400'000'019);
    Tap(FieldMsgNo::FIELD_MSG_FILTER_BUTTON);
    Tap(FieldMsgNo{11101}); // money, which was taken
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_TRUE(IsShown(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_PRESENT_LIST_EMPTY));
    Tap(closeText);
    Wait([&] { return IsWalking(); });
    OpenMenu();
    // Only swords are left by now. A row in the list therefore shows that the money filter, which
    // had emptied it, no longer applies.
    EXPECT_EQ(getFirst(), world::IronSword);
}

// Here the client knows the limit as well, unlike in the test above, and refuses an item without
// asking the server.
TEST_F(PresentBoxMenus, GiveWhatFitsIntoTheBag) {
    Walk();
    Send(2, world::IronSword);
    ChangeRecord(presentsShelf, 400'000'000,
                 [](LoginBonusParameter& present) { present.Contents.ItemMstId = world::Salve; });
    SetRoom(0);
    ItemBag& bag = GetInventory().bag;
    // SetRoom changes the server's quota only, so the client's limit is set by hand to the same
    // value. Both must agree, or one side would accept what the other refuses.
    bag.maxNum = bag.GetSlotConsumption(*main->field->fieldContext.masterDatas);
    const std::int32_t salves = Count(world::Salve), swords = Count(world::IronSword);
    OpenMenu();
    TapRow(world::Salve, 600); // joins a stack
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::Salve) == salves + 1; });
    Pass();
    TapRow(world::IronSword, 600); // needs a slot
    // The alert follows the tap directly, without the confirmation that the salve needed.
    EXPECT_TRUE(IsShown(FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    SetRoom(1);
    // The salve joined a stack and used no slot, so raising the client's limit by one matches the
    // quota that SetRoom(1) has just computed.
    ++bag.maxNum;
    TapRow(world::IronSword, 600);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::IronSword) == swords + 1; });
}

// The client sorts the present box if the server doesn't.
TEST(UIPresentBoxItemSort, OnlyTheSelectedKeySortsDescending) {
    ItemData tea, sword, axe;
    tea.id = 1;
    tea.rareRank = 3;
    sword.id = 3;
    axe.id = 2;
    sword.itemFamily = axe.itemFamily = static_cast<ItemFamily>(2);
    // The positions serve as box ids, so the expected lists below name rows by arrival. Both
    // swords share an item to test ties, and the null pointer stands for a row without item data.
    const ItemData* const arrived[] = {&sword, &tea, nullptr, &axe, &sword};
    // A descending order reverses its own key but not the tie-breakers. IdDesc puts the family of
    // axe and sword first, yet within it the axe (id 2) still precedes the swords (id 3), and the
    // swords keep their arrival order: 3, 0, 4. Plainly reversing IdAsc would give 4, 0, 3, 1, 2.
    // The row without item data sorts before the tea in a tie of families.
    const struct {
        PresentBoxSortType type;
        std::vector<std::int64_t> ids;
    } cases[] = {{PresentBoxSortType::ObtainedTimeAsc, {0, 1, 2, 3, 4}},
                 {PresentBoxSortType::ObtainedTimeDesc, {4, 3, 2, 1, 0}},
                 {PresentBoxSortType::IdAsc, {2, 1, 3, 0, 4}},
                 {PresentBoxSortType::IdDesc, {3, 0, 4, 2, 1}},
                 {PresentBoxSortType::RareRankAsc, {2, 3, 0, 4, 1}},
                 {PresentBoxSortType::RareRankDesc, {1, 2, 3, 0, 4}},
                 {PresentBoxSortType::None, {0, 1, 2, 3, 4}}};
    for (const auto& [type, ids] : cases) {
        std::vector<UIPresentBoxItemData> rows(std::size(arrived));
        for (std::size_t i = 0; i < rows.size(); ++i) {
            rows[i].boxId = static_cast<std::int64_t>(i);
            rows[i].itemData = arrived[i];
        }
        UIPresentBoxItemSort::Sort(rows, type);
        for (std::size_t i = 0; i < rows.size(); ++i)
            EXPECT_EQ(rows[i].boxId, ids[i]) << static_cast<int>(type) << ' ' << i;
    }
}

struct RewardBoxMenus : BoxMenus {
    RewardBoxMenus() : BoxMenus("rewardbox") {}

    // Writes rewards with the ids from first to first + count - 1. Unlike PresentBoxMenus::Send it
    // doesn't notify the client, so tests open the menu or deliver a packet themselves.
    void Add(int first, int count, std::int32_t item) {
        server::Store store(services / "characters.db");
        store.Begin();
        for (std::int32_t id = first; id < first + count; ++id) {
            TemporaryRewardBoxContentParameter reward;
            reward.Id = id;
            // Seven consecutive ids cover the types 1 to 7 once each: id 1 gets type 2, id 6 gets
            // type 7 and id 7 gets type 1.
            reward.Type = static_cast<TemporaryRewardBoxType>(id % 7 + 1);
            // An area boss reward carries a single value, the other types a place and a second
            // value.
            reward.TypeValues = reward.Type == TemporaryRewardBoxType::EventAreaBoss
                                    ? std::vector<std::int32_t>{world::OldQuartz}
                                    : std::vector<std::int32_t>{world::Cave, world::OldQuartz};
            reward.Item.emplace().ItemMstId = item;
            reward.Item->Stack = reward.Item->BuildUp = 1;
            reward.DestroyedTime.emplace().ticksOfUniversalTime = DateTime::GetUtcNow().ticks;
            // 50 hours are shown as two days. The two spare hours keep the remaining time from
            // dropping below two days while a test runs.
            reward.ExpirationTime.emplace().ticksOfUniversalTime =
                DateTime::GetUtcNow().ticks + 50 * DateTime::TicksPerHour;
            store.Put(rewardBoxShelf, GetPlayerId(), id, reward);
        }
        store.End(true);
    }
    void OpenMenu() {
        main->field->sceneDirector.TransitionTemporaryRewardBoxMenuMode(false);
        Wait([&] {
            return IsShown(PresentBoxMsgNo::TEMPORARY_REWARD_BOX_MENU_MSG_ROOT_TITLE) &&
                   IsShown(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_PRESENT_LIST_BUTTON_ALLGET);
        });
        Pass();
    }
};

// All 1000 rewards are requested at once. The 900 salves need none of the 70 free slots, so 70 of
// the 100 swords fit and 30 stay.
TEST_F(RewardBoxMenus, KeepRewardsThatDoNotFitInTheBag) {
    Walk();
    Add(1, 900, world::Salve);
    Add(901, 100, world::IronSword);
    const std::int32_t salves = Count(world::Salve), swords = Count(world::IronSword);
    SetRoom(70);
    std::vector<std::int32_t> all;
    for (std::int32_t id = 1; id <= 1000; ++id)
        all.push_back(id);
    main->field->fieldContext.sendBuffer->SendTemporaryRewardBoxReceive(all);
    Wait([&] { return Count(world::IronSword) == swords + 70; });
    EXPECT_EQ(Count(world::Salve), salves + 900);
    EXPECT_EQ(CountLeft(rewardBoxShelf), 30u);
    OpenMenu();
    EXPECT_TRUE(IsShown("30/1000"));
    Picture("list");
    Tap(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_PRESENT_LIST_BUTTON_ALLGET);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // The swords have filled the room made above. The new quota counts them as used and adds two
    // slots, so 28 of 30 rewards remain and a different alert reports the partial success.
    SetRoom(2);
    Tap(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_PRESENT_LIST_BUTTON_ALLGET);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(PresentBoxMsgNo::TEMPORARY_REWARD_BOX_MENU_MSG_ALERT_CONTENT_PART_RECEIVED);
    Picture("rest");
    EXPECT_EQ(CountLeft(rewardBoxShelf), 28u);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_TRUE(IsShown("28/1000"));
    EXPECT_EQ(Count(world::IronSword), swords + 72);
    Tap(closeText);
    Wait([&] { return IsWalking(); });
    // The client's own count must agree with the server's, before and after the lost connection.
    EXPECT_EQ(main->field->fieldContext.userData->temporaryRewardBox.GetDataNum(), 28);
    LoseConnection();
    EXPECT_EQ(CountLeft(rewardBoxShelf), 28u);
    EXPECT_EQ(Count(world::IronSword), swords + 72);
    EXPECT_EQ(main->field->fieldContext.userData->temporaryRewardBox.GetDataNum(), 28);
}

TEST_F(RewardBoxMenus, AnnounceNewRewards) {
    Walk();
    Add(1, 3, world::IronSword);
    // Hands the client a packet as if the server had announced rewards. It carries just the
    // number; the contents come from the records that Add has stored.
    TemporaryRewardBoxParameter news;
    news.Operation = TemporaryRewardBoxOperationCode::AddRewardInfo;
    news.NumberParam.emplace().Number = 3;
    main->field->fieldContext.userData->temporaryRewardBox.FromPacket(news);
    Await(PresentBoxMsgNo::TEMPORARY_REWARD_BOX_MENU_MSG_ALERT_BUTTON_OPEN);
    Pass();
    // The announcement is shown alone: the box menu with its close button isn't open yet.
    EXPECT_FALSE(IsShown(closeText));
    Picture("news");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    Wait([&] { return IsWalking(); });
    // Cancelling the first announcement mustn't prevent the next one, which is accepted this time.
    main->field->fieldContext.userData->temporaryRewardBox.FromPacket(news);
    Tap(PresentBoxMsgNo::TEMPORARY_REWARD_BOX_MENU_MSG_ALERT_BUTTON_OPEN);
    Await("3/1000");
    Tap(closeText);
    Wait([&] { return IsWalking(); });
}

TEST_F(RewardBoxMenus, WorkInEnglish) {
    WalkInEnglish();
    // Fourteen rewards contain each of the seven types twice, so the pictures can show the English
    // text of every type.
    Add(1, 14, world::IronSword);
    TemporaryRewardBoxParameter news;
    news.Operation = TemporaryRewardBoxOperationCode::AddRewardInfo;
    news.NumberParam.emplace().Number = 14;
    main->field->fieldContext.userData->temporaryRewardBox.FromPacket(news);
    Await(PresentBoxMsgNo::TEMPORARY_REWARD_BOX_MENU_MSG_ALERT_BUTTON_OPEN);
    Pass();
    Picture("english_news");
    Tap(PresentBoxMsgNo::TEMPORARY_REWARD_BOX_MENU_MSG_ALERT_BUTTON_OPEN);
    Await("14/1000");
    Pass();
    EXPECT_TRUE(IsShown(GetText(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_DAY_LIMIT, 2)));
    Picture("english_list");
    Tap(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_PRESENT_LIST_BUTTON_ALLGET);
    Picture("english_all");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Picture("english_trade");
    // Nothing is taken; the test only needs the texts on the way there.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    Tap(closeText);
    Wait([&] { return IsWalking(); });
    // OpenMenu of this fixture leads to the reward box, so the present box is opened by hand. Its
    // initial presents have no time limit, which shows one more text.
    main->field->sceneDirector.TransitionPresentBoxMenuMode(false);
    Await(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_NO_LIMIT);
    Pass();
    Picture("english_presents");
}

// The player receives presents when another player, Tom, uses a basket of cookies.
struct SurprisePresents : BoxMenus {
    SurprisePresents() : BoxMenus("surprise") {}
};

TEST_F(SurprisePresents, OtherPlayersCanGivePresents) {
    Walk();
    Guest tom(world, "tom");
    Await("tom");
    ItemDataPacketParameter basket;
    basket.itemUniqueId = 400'000'000;
    basket.itemId = world::CookieBasket;
    basket.buildup = 1;
    basket.itemStack = 5;
    // Stored under the same unique id that the record contains, because the request names the
    // basket by that id.
    server::Store(services / "characters.db").Put(server::bagShelf, tom.id, basket.itemUniqueId, basket);
    // Called twice, which the stack of five baskets allows. Finish lets Tom's request complete
    // before the test goes on.
    const auto use = [&] {
        tom->requests.SendItemUseInventoryForItem(tom.id, basket.itemUniqueId);
        tom->Finish();
    };
    use();
    Await(FieldMsgNo::SURPRISE_ITEM_PRESENT_MENU_MSG_PRESENT_ALERT_TITLE);
    Pass();
    Picture("told");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Picture("contents");
    EXPECT_TRUE(IsPartShown(main->field->fieldContext.masterDatas->masterItemData->GetById(world::StarCookie)->name));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(Count(world::StarCookie), 1);

    SetRoom(-1); // fills the bag, so the server offers the present again on the next map
    // Needs the cookie received above, since Find looks in the player's bag. With 9999 cookies in
    // the stack and no free slot, the next cookie has no place.
    ChangeRecord(server::bagShelf, Find(world::StarCookie)->uniqueId,
                 [](ItemDataPacketParameter& cookies) { cookies.itemStack = 9999; });
    use();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(FieldMsgNo::SURPRISE_ITEM_PRESENT_MENU_MSG_FAILED_ALERT_TITLE);
    Picture("full");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    SetRoom(5);
    // The present that failed is still waiting on the server, so the player comes back into its
    // menu instead of walking. With room for it, 9999 + 1 = 10000 cookies are reached.
    ComeBack(FieldState::SurpriseItemPresentMenuMode);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(Count(world::StarCookie), 10000);
}

} // namespace
} // namespace game
