/*
 * Operates the smith's menu, which builds up equipment and raises its level limit, and checks that
 * client and server agree on items and gold afterwards. Requests go from the menu to the server,
 * whose records the fixture reads and changes directly in characters.db. Changing the gold there
 * without telling the client is how the tests provoke refusals. Taps use fixed positions, so the
 * meaning of a row depends on the page that is open and on the items in the bag.
 */
#include "app/GlobalData.h"
#include "core/const/ConfigTypes.h"
#include "core/const/EquipmentTypes.h"
#include "core/const/msgno/BlackSmithMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/graphics/Graphics.h"
#include "engine/net/RealtimePeer.h"
#include "field/director/FieldSceneDirector.h"
#include "menus/MenuFixture.h"
#include "menus/MenuTypes.h"
#include "menus/smithing/BlackSmithMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/BuildUpMessages.h"
#include "server/game/Inventory.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <tuple>
#include <utility>
#include <vector>

namespace game {
namespace {

class BlackSmithTest : public MenuFixture {
protected:
    BlackSmithTest() : MenuFixture("smith") {}
    // Returns when the list of equipment is shown, which is where the tests begin to count rows.
    void OpenMenu() {
        TapAt(44, 410);
        Pass();
        Tap(SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_BLACKSMITH_TITLE);
        Await(BlackSmithMsgNo::BASE_EQUIOPLIST);
        Pass();
    }
    void TapRow(int row) { // taps the button of this row; the list isn't scrolled
        // Rows are 136 apart and start at 226, so row 2 is tapped at 226 + 272 = 498.
        TapAt(600, 226 + 136 * static_cast<float>(row));
        Pass(45);
    }
    void SetGold(std::int32_t gold) const { // without notifying the client
        const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
        server::Store store(services / "characters.db");
        // The wallet is read first, so its other fields survive when it is written back.
        TradePacketParameter wallet = store.Get(server::walletShelf, playerId);
        wallet.gold = gold;
        store.Put(server::walletShelf, playerId, 0, wallet);
    }
    // Compares the server's data of the player with the client's.
    void ExpectSameAsServer() const {
        const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
        const server::Store store(services / "characters.db");
        const auto bag = store.GetAll(server::bagShelf, playerId);
        EXPECT_EQ(store.Get(server::walletShelf, playerId).gold, GetInventory().gold.money);
        // Equal sizes, together with the lookup of each client item by its unique id, also rule
        // out extra items on the server. A failed ASSERT leaves only this function; the calling
        // test goes on.
        ASSERT_EQ(bag.size(), GetInventory().bag.items.size());
        for (const auto& item : GetInventory().bag.items) {
            const ItemDataPacketParameter& kept = bag.at(item->uniqueId);
            EXPECT_EQ(kept.itemStack, item->stack);
            EXPECT_EQ(kept.buildup, item->buildup);
            EXPECT_EQ(kept.LimitBreak, item->overLimit);
            EXPECT_EQ(kept.Exp, item->Exp);
        }
    }
};

TEST_F(BlackSmithTest, BuildupIsSavedOnTheServer) {
    Walk();
    // Three whetstones are used below, at 20 gold each. The client's gold is set separately,
    // because SetGold changes just the server's record.
    SetGold(60); // exactly the price
    GetInventory().gold.money = 60;
    OpenMenu();
    Picture("equipment");
    TapRow(1); // selects the iron sword
    Await(BlackSmithMsgNo::ALERT_NOMATERIAL);
    TapRow(0); // selects the whetstones
    Picture("number");
    // Confirms the suggested amount of one, so 5 of 6 whetstones would remain.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_TRUE(IsPartShown("6 → 5") && IsShown("+100"));
    TapRow(1); // selects the wooden sword
    Picture("preview");
    // This button asks for the cost of the current selection. Nothing is sent to the server until
    // that dialog is confirmed.
    TapAt(1000, 582);
    Pass(45);
    EXPECT_TRUE(IsShown(costTitle));
    Picture("cost");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    EXPECT_TRUE(IsShown(BlackSmithMsgNo::ALERT_NOMATERIAL)); // the selection of materials is cleared
    EXPECT_EQ(Count(world::Whetstone), 6);

    TapRow(0);
    EnterNumber(3);
    TapAt(1000, 582);
    Pass(45);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::Whetstone) == 3; });
    Picture("success");
    Pass();
    EXPECT_GE(Find(world::IronSword)->buildup, 2);
    EXPECT_EQ(GetInventory().gold.money, 0);
    // Gold alone could match by chance of the setup, so stacks, levels and experience are compared
    // with the server's records too.
    ExpectSameAsServer();
    Tap(BlackSmithMsgNo::BACK);
    EXPECT_TRUE(IsShown(BlackSmithMsgNo::BASE_EQUIOPLIST));
}

TEST_F(BlackSmithTest, LimitBreakRaisesTheMaximumLevel) {
    Walk();
    // Opens the menu in its limit break mode directly, so OpenMenu isn't used here.
    main->field->sceneDirector.TransitionBlacksmithMode(false, BlackSmithBootType::LimitBreak); // opened by the smith
    Await(BlackSmithMsgNo::BASE_EQUIOPLIST);
    Pass();
    TapRow(0); // selects the wooden sword
    Picture("limit_materials");
    TapRow(0); // selects a hammer
    Picture("limit_preview");
    TapAt(1000, 582);
    Pass(45);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // The limit break has taken 500 gold, and 500 remain. The second one costs 1000, so it can't
    // be paid for below.
    Wait([&] { return GetInventory().gold.money == 500; });
    Picture("limit_success");
    Pass(90);
    const auto& items = GetInventory().bag.items;
    // Exactly one item may have the raised limit, and one hammer must be left for the second
    // attempt.
    EXPECT_EQ(std::ranges::count(items, 1, [](const auto& item) { return item->overLimit; }), 1);
    EXPECT_EQ(Count(world::EmberHammer), 1);
    ExpectSameAsServer();
    TapRow(0); // the second limit break costs twice as much
    EXPECT_TRUE(IsShown(BlackSmithMsgNo::ALERT_LACK_ZELL));
    Picture("limit_gold");
    // The button must have no effect while gold is lacking: no cost dialog appears.
    TapAt(1000, 582);
    Pass(45);
    EXPECT_FALSE(IsShown(costTitle));
}

TEST_F(BlackSmithTest, ChangedItemsOrGoldCauseNoLoss) {
    Walk();
    OpenMenu();
    TapRow(1);
    TapRow(0);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // The money is spent while the player is deciding.
    SetGold(0);
    TapAt(1000, 582);
    Pass(45);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(BlackSmithMsgNo::FAILED_BUILD);
    Picture("refused");
    EXPECT_EQ(Count(world::Whetstone), 6);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Await(BlackSmithMsgNo::BASE_EQUIOPLIST);
    // Gives the server the gold that the client still shows. Without this, the later payment would
    // fail and the comparison at the end couldn't succeed.
    SetGold(1000);

    // The materials are used up or sorted while they are selected. The menu shows the changes.
    TapRow(1);
    TapRow(0);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_TRUE(IsShown(BlackSmithMsgNo::TITLE_BUILD) && !IsShown(BlackSmithMsgNo::ALERT_NOMATERIAL));
    Tap(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
    Picture("sort");
    // All six whetstones are given away while the sort dialog covers the menu. When the dialog
    // closes, the selection must be empty instead of referring to an item that is gone.
    main->field->fieldContext.sendBuffer->SendItemPresentInventory(0, Find(world::Whetstone)->uniqueId, 6);
    Wait([&] { return Count(world::Whetstone) == 0; });
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_TRUE(IsShown(BlackSmithMsgNo::ALERT_NOMATERIAL));

    // The connection is lost before the response arrives.
    TapRow(0);
    TapAt(1000, 582);
    Pass(45);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // Lets the request go out, but stops before the answer is handled. A longer pause would test
    // an ordinary success instead.
    driver->Skip(2);
    world.Disconnect(static_cast<std::int32_t>(engine::PeerStatus::DisconnectByServerLogic));
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return !main->field->sceneList.IsBlacksmithRun() && IsWalking(); });
    // The test leaves open whether the interrupted request was carried out; both sides just have
    // to agree on the result.
    ExpectSameAsServer();
    OpenMenu(); // the menu can be opened and used again
    Tap(BlackSmithMsgNo::TITLE_LIMIT);
    Tap(backText);
    Wait([&] { return IsWalking(); });
}

TEST_F(BlackSmithTest, ListsEquippedItemsFirstAndWarnsAboutRareOnes) {
    Walk();
    const FieldContext& context = main->field->fieldContext;
    CharacterStatus& status = *context.saveData->GetCharacterStatus(context.saveData->GetPlayer().id);
    status.equipData.ChangeEquip(EquipsIndex::Accessory1, Find(world::BellCharm)->uniqueId);
    // The parameters must be calculated after the charm is put on, or the hit points read next
    // would lack its share and the final comparison would prove nothing.
    status.CalculateParameterAll(*context.masterDatas, *context.saveData, GetInventory(), *context.gameConfigData);
    const std::int32_t hitPoints = status.parameter.equipParam.maxHitPoint;
    // An item that has already been built up counts as precious material, which causes the warning
    // below.
    Find(world::IronSword)->buildup = 2;
    OpenMenu();
    Picture("worn");
    TapRow(0); // equipped items come first
    EXPECT_TRUE(IsShown(world::BellCharm));
    TapRow(0);
    TapAt(470, 356); // the decrease button wraps around to the maximum
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // The amount starts at one, so decreasing it selects all six whetstones.
    EXPECT_TRUE(IsPartShown("6 → 0"));
    TapRow(2);
    TapAt(1000, 582);
    Pass(45);
    EXPECT_TRUE(IsShown(BlackSmithMsgNo::ALERT_MATERIAL_ENAHNCED));
    Picture("precious");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_TRUE(IsShown(costTitle));
    // An old server accepts at most five materials per request, and no stacks.
    GlobalData::gameConfigData->SetNetworkVersion(72);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::IronSword) == 0; });
    EXPECT_EQ(Count(world::Whetstone), 0);
    Pass();
    // The charm is being worn, so its new level must reach the character's parameters and also the
    // character in the field.
    EXPECT_GT(status.parameter.equipParam.maxHitPoint, hitPoints);
    EXPECT_EQ(main->field->leaderCharacter->maxHitPoint, status.parameter.equipParam.maxHitPoint);
}

TEST_F(BlackSmithTest, OffersOnlyFreeEquipmentAsMaterial) {
    Walk();
    ItemBag& bag = GetInventory().bag;
    // Leaves just the iron sword, so the rows depend on the items added below.
    std::erase_if(bag.items, [](const auto& item) { return item->itemId != world::IronSword; });
    const auto add = [&](std::int32_t kind) -> UniqueItemData& { // only on the client
        ItemDataPacketParameter packet;
        // The unique id is derived from the kind, so each kind can be added only once.
        packet.itemUniqueId = 900'000 + kind;
        packet.itemId = kind;
        packet.itemStack = packet.buildup = 1;
        bag.AddItem(packet);
        return *bag.items.back();
    };
    add(world::Dagger).locked = true;
    add(world::OakShield).itemSlotDatas.resize(1);
    // The shield was added last, so back() is the shield. An item with a core in a slot isn't
    // offered as material.
    bag.items.back()->itemSlotDatas[0].uniqueId = 5; // a core
    // Equipment worn by the partner isn't offered either, although the menu works for the player.
    GetPartner().equipData.ChangeEquip(EquipsIndex::Head, add(world::FeltHat).uniqueId);
    add(world::StarSword);
    OpenMenu();
    // The fixture's own TapRow takes a row number and hides the inherited one, which finds the row
    // by its item and must therefore be named in full.
    MenuFixture::TapRow(world::IronSword, 600);
    Await(world::Dagger);
    EXPECT_FALSE(IsShown(world::OakShield) || IsShown(world::FeltHat));
    Picture("free");
    MenuFixture::TapRow(world::Dagger, 600);
    // The locked dagger is listed, unlike the shield and the hat, but tapping it doesn't select
    // it.
    EXPECT_TRUE(IsShown(BlackSmithMsgNo::ALERT_NOMATERIAL)) << "It is locked.";
    MenuFixture::TapRow(world::StarSword, 600);
    TapAt(1000, 582);
    Pass(45);
    EXPECT_TRUE(IsShown(BlackSmithMsgNo::ALERT_MATERIAL_ENAHNCED)) << "It is rare, though on the first level.";
}

TEST_F(BlackSmithTest, PartialBuildupRemainsAfterARefusal) {
    Walk();
    GlobalData::gameConfigData->SetNetworkVersion(72); // servers of this version accept at most five materials at once
    OpenMenu();
    TapRow(1);
    TapRow(0);
    TapAt(470, 356); // the decrease button wraps around to the maximum
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // Six whetstones need two requests. The first takes five for 100 gold and leaves 10, so the
    // second, for 20 gold, is refused.
    SetGold(110);
    TapAt(1000, 582);
    Pass(45);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(BlackSmithMsgNo::FAILED_BUILD);
    // The first five whetstones stay used and the sword keeps the levels gained from them. A
    // refusal doesn't undo the earlier request.
    EXPECT_EQ(Count(world::Whetstone), 1);
    EXPECT_GT(Find(world::IronSword)->buildup, 2);
    EXPECT_TRUE(IsShown("900")); // the client still shows 900 gold, as `SetGold` doesn't notify it
}

TEST_F(BlackSmithTest, ServerRejectsInvalidRequests) {
    Walk();
    const std::int64_t sword = Find(world::IronSword)->uniqueId, stones = Find(world::Whetstone)->uniqueId;
    const std::int32_t gold = GetInventory().gold.money;
    NetworkCommandBuffer& buffer = *main->field->fieldContext.sendBuffer;
    using Materials = std::vector<std::pair<std::int64_t, std::int32_t>>;
    // Sends a request past the menu, whose own checks would prevent these selections.
    const auto buildUp = [&](std::int64_t equip, const Materials& materials) {
        std::vector<ItemUniqueIdWithStackParameter> packets(materials.size());
        for (std::size_t i = 0; i < materials.size(); ++i)
            std::tie(packets[i].ItemUniqueId, packets[i].Stack) = materials[i];
        buffer.SendBuildUpWithStack(equip, std::move(packets));
    };
    // These are no material, an amount of zero, a negative one, more than the six owned, an
    // unknown item, the sword as its own material, and one stack named twice. In the last case
    // each 4 is available, but 4 + 4 = 8 isn't.
    for (const Materials& materials : {Materials{},
                                       {{stones, 0}},
                                       {{stones, -1}},
                                       {{stones, 7}},
                                       {{1, 1}},
                                       {{sword, 1}},
                                       {{stones, 4}, {stones, 4}}})
        buildUp(sword, materials);
    buildUp(stones, {{sword, 1}}); // whetstones have no levels
    buffer.SendEquipLevelLimitBreak(sword, sword);
    buffer.SendEquipLevelLimitBreak(sword, stones);
    // This request comes last, so its effect marks the point at which the others have been
    // handled. One whetstone and 20 gold must be the whole difference.
    buildUp(sword, {{stones, 1}}); // a valid request
    Wait([&] { return Count(world::Whetstone) != 6; });
    EXPECT_EQ(Count(world::Whetstone), 5);
    EXPECT_EQ(GetInventory().gold.money, gold - 20);
    EXPECT_EQ(Find(world::IronSword)->overLimit, 0);
    ExpectSameAsServer();
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(BlackSmithTest, CanBeUsedWithKeyboard) {
    Walk();
    SceneSlot<BlackSmithMenuMain>& slot = main->field->sceneList.blackSmith;
    KeyedMenu<BlackSmithMenuMain> menu(slot, *this);
    // Starts the menu through its slot instead of the side menu, since the mode has to be given
    // here.
    menu->Start(main->field->fieldContext, BlackSmithBootType::EquipBuildUp, InputControlType::Keyboard);
    menu.Update(120);
    Picture("pages");
    // Down and up lead back to the first page, which Return then opens.
    menu.Press(engine::KeyCode::DownArrow);
    menu.Press(engine::KeyCode::UpArrow);
    menu.Press(engine::KeyCode::Return);
    menu.Update(30);
    EXPECT_TRUE(IsShown(BlackSmithMsgNo::BASE_EQUIOPLIST));
    menu.Press(engine::KeyCode::X);
    EXPECT_TRUE(IsShown(FieldMsgNo::FIELD_MSG_SORT_BUTTON));
    menu.Press(engine::KeyCode::Escape);
    menu.Press(engine::KeyCode::Return); // selects a sword
    menu.Update(30);
    EXPECT_TRUE(IsShown(BlackSmithMsgNo::MATERIAL_LIST));
    menu.Press(engine::KeyCode::Return); // selects the whetstones
    menu.Press(engine::KeyCode::Return); // confirms an amount of one
    Picture("keys");
    // G asks for the cost, as the button does in touch mode, and Return confirms it.
    menu.Press(engine::KeyCode::G);
    menu.Press(engine::KeyCode::Return);
    // Updates the menu while the answer is on its way. The limit ends the loop if no answer comes,
    // and the next check then fails instead of the test hanging.
    for (int i = 0; i < 10'000 && Count(world::Whetstone) == 6; ++i)
        menu.Update(2);
    EXPECT_EQ(Count(world::Whetstone), 5);
    menu.Update(10);
    menu.Press(engine::KeyCode::Return); // skips the effect
    menu.Press(engine::KeyCode::Escape);
    menu.Update(30);
    EXPECT_TRUE(IsShown(BlackSmithMsgNo::BASE_EQUIOPLIST));
    menu.Press(engine::KeyCode::Escape); // returns to the menu's first page
    menu.Update(30);
    // Leaving a page doesn't close the menu. That takes another Escape on the first page, and some
    // updates until it has finished.
    EXPECT_FALSE(menu->IsFinished());
    menu.Press(engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
