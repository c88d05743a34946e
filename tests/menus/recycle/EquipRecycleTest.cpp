/*
 * Drives the equipment recycling menu as a player would: filling and rerolling ability slots,
 * adding slots and converting equipment into materials. After each step, the tests compare the
 * visible texts with the client's inventory, and a new login through ComeBack shows what the
 * server has kept. One test sends requests directly to reach states that the menu wouldn't
 * produce. The last two tests need no field: they fill small master tables by hand and check the
 * formulas of EquipRecycleUtil against them.
 */
#include "app/GlobalData.h"
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/EquipRecycleMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipRecycleData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "engine/graphics/Graphics.h"
#include "menus/MenuFixture.h"
#include "menus/recycle/EquipRecycleMenuMain.h"
#include "menus/recycle/EquipRecycleUtil.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/SmithingMessages.h"
#include "server/game/Inventory.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

class EquipRecycle : public MenuFixture {
protected:
    EquipRecycle() : MenuFixture("recycle") {}

    void OpenMenu() {
        main->field->sceneDirector.TransitionEquipRecycleMenuMode();
        // The title proves that the page is open, and the pause after it lets the page settle
        // before a test taps anything.
        Await(EquipRecycleMenuMsgNo::EQUIP_LIST_TITLE_CUSTOM);
        Pass();
    }
    // Taps a row's button, at the right below the name.
    void TapRow(const Label& name) {
        // Waiting first matters, because the next line dereferences the result of FindText, which
        // needs the name to be on the screen.
        Await(name);
        const engine::Vector2 place = *FindText(name);
        // y grows upwards, so subtracting 42 moves the tap below the name.
        driver->Tap({600, place.y - 42});
        Pass(45);
    }
    const ItemBag& GetBag() const { return main->field->fieldContext.userData->inventory.bag; }
    void SetBagQuota(std::int32_t quota) {
        // The quota is changed in the server's wallet record, so a test can make the bag count as
        // full without filling it with items.
        ChangeRecord(server::walletShelf, 0, [=](TradePacketParameter& wallet) { wallet.bagQuota = quota; });
    }
};

// The player starts with three chips. Filling the empty slot costs one, the declined offer another
// and the accepted offer the last, so the material list is empty at the end.
TEST_F(EquipRecycle, AddedAbilitiesAreSaved) {
    Walk();
    OpenMenu();
    Picture("equipment");
    TapRow(world::IronSword);
    EXPECT_TRUE(IsShown(EquipRecycleMenuMsgNo::ABILITY_LIST_TITLE) &&
                IsShown(EquipRecycleMenuMsgNo::ABILITY_LIST_ITEM_ABILITY_EMPTY));
    Picture("abilities");
    // The first ability slot.
    driver->Tap({1210, FindText(GetText(EquipRecycleMenuMsgNo::ABILITY_LIST_ITEM_ABILITY_INDEX, 1))->y});
    Pass();
    Picture("materials");
    TapRow(world::SparkChip);
    EXPECT_TRUE(IsShown(GetText(EquipRecycleMenuMsgNo::POPUP_ABILITY_CUSTOM_CONFIRM_MESSAGE, 1)));
    // Declining at this point cancels before anything is sent or paid, so all three chips remain.
    // Declining an offer later is different, as the chip is already spent by then.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    EXPECT_EQ(Count(world::SparkChip), 3);
    TapRow(world::SparkChip);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(EquipRecycleMenuMsgNo::POPUP_ABILITY_CUSTOM_RESULT_TITLE);
    Picture("given");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(Count(world::SparkChip), 2);
    // An ability ID of 0 marks an empty slot, so any other value shows that the slot was filled.
    const std::int32_t first = Find(world::IronSword)->recycleAbilities.at(0).abilityId;
    EXPECT_NE(first, 0);

    // The player keeps the old ability instead of the offered one, then accepts the next.
    TapRow(world::SparkChip);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // The slot is occupied now, so the same taps lead to a choice between the old and the new
    // ability instead of directly to a result.
    Await(EquipRecycleMenuMsgNo::POPUP_ABILITY_RESELECTION_RESULT_CONFIRM_TITLE);
    Picture("offer");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(Find(world::IronSword)->recycleAbilities.at(0).abilityId, first);
    TapRow(world::SparkChip);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(EquipRecycleMenuMsgNo::POPUP_ABILITY_RESELECTION_RESULT_CONFIRM_TITLE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    const std::int32_t second = Find(world::IronSword)->recycleAbilities.at(0).abilityId;
    EXPECT_NE(second, first);
    EXPECT_EQ(Count(world::SparkChip), 0);
    EXPECT_TRUE(IsShown(EquipRecycleMenuMsgNo::ITEM_LIST_EMPTY_TEXT));
    Tap(EquipRecycleMenuMsgNo::ITEM_LIST_BACK_BUTTON);
    TapText(closeText);
    Wait([&] { return IsWalking(); });

    // After a new login, the inventory comes from the server again, so the checks below cover the
    // saved state and not just the client's copy.
    ComeBack();
    EXPECT_EQ(Find(world::IronSword)->recycleAbilities.at(0).abilityId, second);
    EXPECT_EQ(Count(world::SparkChip), 0);
}

// Works on the second slot and checks each time that the first one stays empty. This would expose
// a mix-up between the menu's numbers, which start at 1, and the positions in recycleAbilities,
// which start at 0.
TEST_F(EquipRecycle, ChangesTheChosenAbilitySlot) {
    Walk();
    GiveItem(400'000'000, world::WishingRod, 1); // has two slots
    ComeBack();
    OpenMenu();
    // The fixture's own TapRow with one parameter hides the inherited one, so the version that
    // takes an x coordinate has to be named with its class.
    MenuFixture::TapRow(world::WishingRod, 600);
    const auto getAbility = [&](std::size_t slot) {
        return Find(world::WishingRod)->recycleAbilities.at(slot).abilityId;
    };
    const auto getName = [&](std::int32_t id) {
        return EquipRecycleUtil::GetAbilityName(id, *GlobalData::masterDatas, *GlobalData::messageResource);
    };
    // Number 2 on the screen is position 1 in recycleAbilities.
    driver->Tap({1210, FindText(GetText(EquipRecycleMenuMsgNo::ABILITY_LIST_ITEM_ABILITY_INDEX, 2))->y});
    Pass();
    TapRow(world::SparkChip);
    EXPECT_TRUE(IsShown(GetText(EquipRecycleMenuMsgNo::POPUP_ABILITY_CUSTOM_CONFIRM_MESSAGE, 2)));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(EquipRecycleMenuMsgNo::POPUP_ABILITY_CUSTOM_RESULT_TITLE);
    const std::int32_t first = getAbility(1);
    EXPECT_NE(first, 0);
    EXPECT_EQ(getAbility(0), 0);
    // The message is built from the slot's number and the name of the ability, so it proves that
    // the menu reports the ability that was really stored.
    EXPECT_TRUE(IsPartShown(GetText(EquipRecycleMenuMsgNo::POPUP_ABILITY_CUSTOM_RESULT_MESSAGE, 2, getName(first))));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    TapRow(world::SparkChip); // the slot is still selected
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(EquipRecycleMenuMsgNo::POPUP_ABILITY_RESELECTION_RESULT_CONFIRM_TITLE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_NE(getAbility(1), first);
    EXPECT_EQ(getAbility(0), 0);
    Tap(EquipRecycleMenuMsgNo::ITEM_LIST_BACK_BUTTON);

    // The warning before a conversion names each rare item.
    Tap(EquipRecycleMenuMsgNo::SIDE_MENU_CONVERT);
    for (const world::Item rare : {world::WoodenSword, world::IronSword}) {
        // The rank is raised in the loaded master data before the row is tapped, so both swords
        // count as rare when the conversion starts.
        std::ranges::find(GlobalData::masterDatas->masterItemData->records, rare, &ItemData::id)->rareRank = 4;
        TapRow(rare);
    }
    // Counts the active texts in the whole scene that equal the item's name exactly. A name inside
    // a longer sentence isn't counted.
    const auto countShown = [](world::Item name) {
        std::vector<engine::Text*> texts;
        for (const auto& root : engine::SceneTree::GetRoots())
            root->CollectActiveComponents(texts);
        return std::ranges::count(texts, GetText(name), &engine::Text::GetText);
    };
    // Both names are already visible in the list behind the warning, so the counts are taken
    // beforehand and each has to grow by exactly one.
    const auto wooden = countShown(world::WoodenSword), iron = countShown(world::IronSword);
    Tap(EquipRecycleMenuMsgNo::EQUIP_LIST_CONVERT_BUTTON);
    EXPECT_EQ(countShown(world::WoodenSword), wooden + 1);
    EXPECT_EQ(countShown(world::IronSword), iron + 1);
}

// After losing the connection before the choice, the player gets the same offer again at no cost.
TEST_F(EquipRecycle, PaidOfferSurvivesALostConnection) {
    Walk();
    NetworkCommandBuffer& requests = *main->field->fieldContext.sendBuffer;
    const std::int64_t sword = Find(world::IronSword)->uniqueId;
    // Looks up the chips anew for each request, so it must only be called while the player still
    // has one.
    const auto cost = [&] {
        ItemUniqueIdWithStackParameter one;
        one.ItemUniqueId = Find(world::SparkChip)->uniqueId;
        one.Stack = 1;
        return one;
    };
    // Fills the empty slot at position 0, which lowers the chips from three to two. The
    // reselection further down needs this ability to replace.
    requests.SendEquipRecycleAbilityCustomReq(sword, 0, cost());
    Wait([&] { return Count(world::SparkChip) == 2; });
    requests.SendEquipRecycleAbilityCustomReq(sword, 0, cost());    // this slot is no longer empty
    requests.SendEquipRecycleAbilityCustomReq(sword, 7, cost());    // there is no slot 7
    requests.SendEquipRecycleReselectionConfirmReq(sword, 0, 9103); // there is no reselection to confirm
    requests.SendEquipRecycleReselectionStartReq(sword, 0, cost());
    // Of the four requests sent since there were two chips, just the start of the reselection is
    // valid, and it costs one: 2 - 1 = 1.
    Wait([&] { return Count(world::SparkChip) == 1; });
    // The new ability is only an offer until it is confirmed, so the slot still holds the old one
    // here.
    const std::int32_t before = Find(world::IronSword)->recycleAbilities.at(0).abilityId;
    // Without a chip, the player couldn't pay for another offer after the login. The ID is taken
    // from cost() while the chip still exists.
    ChangeRecord(server::bagShelf, cost().ItemUniqueId, // replaces the player's last chip
                 [](ItemDataPacketParameter& item) { item.itemId = world::Salve; });
    ComeBack();
    EXPECT_EQ(Count(world::SparkChip), 0);
    EXPECT_EQ(Find(world::IronSword)->recycleAbilities.at(0).abilityId, before);
    OpenMenu();
    TapRow(world::IronSword);
    driver->Tap({1210, FindText(GetText(EquipRecycleMenuMsgNo::ABILITY_LIST_ITEM_ABILITY_INDEX, 1))->y});
    // Tapping the slot leads straight to the pending choice, without a list of materials or a
    // confirmation of the price in between.
    Await(EquipRecycleMenuMsgNo::POPUP_ABILITY_RESELECTION_RESULT_CONFIRM_TITLE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(EquipRecycleMenuMsgNo::POPUP_ABILITY_RESELECTION_RESULT_TITLE);
    EXPECT_NE(Find(world::IronSword)->recycleAbilities.at(0).abilityId, before);
}

TEST_F(EquipRecycle, AddsAbilitySlotsUpToTheLimit) {
    Walk();
    OpenMenu();
    Tap(EquipRecycleMenuMsgNo::SIDE_MENU_OVERLIMIT);
    TapRow(world::WoodenSword);
    Picture("overlimit");
    EXPECT_TRUE(IsShown(EquipRecycleMenuMsgNo::ABILITY_LIST_ITEM_OVERLIMIT));
    TapRow(world::MoonThimble);
    // At 100 percent the attempt can't fail, so the test doesn't depend on chance.
    EXPECT_TRUE(IsShown(GetText(EquipRecycleMenuMsgNo::POPUP_OVERLIMIT_CONFIRM_MESSAGE, 100)));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Picture("overlimit_cost");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return Count(world::MoonThimble) == 1; });
    // The short pause puts the picture in the middle of the success effect, and the Pass after it
    // lets the effect end before the texts are checked.
    Pass(5);
    Picture("overlimit_success");
    Pass();
    EXPECT_FALSE(IsShown(EquipRecycleMenuMsgNo::ABILITY_LIST_ITEM_OVERLIMIT));
    // The item already has all possible abilities.
    EXPECT_FALSE(IsShown(EquipRecycleMenuMsgNo::ITEM_LIST_ITEM_BUTTON_SELECT));
    Tap(EquipRecycleMenuMsgNo::ITEM_LIST_BACK_BUTTON);
    EXPECT_TRUE(IsShown(EquipRecycleMenuMsgNo::EQUIP_LIST_TITLE_OVERLIMIT));
    EXPECT_EQ(Find(world::MoonThimble)->stack, 1);
}

TEST_F(EquipRecycle, TurnsEquipmentIntoMaterials) {
    Walk();
    // The player may already own some of these materials, so the gains are checked relative to
    // these counts.
    const std::int32_t chips = Count(world::SparkChip), thimbles = Count(world::BrassThimble);
    OpenMenu();
    Tap(EquipRecycleMenuMsgNo::SIDE_MENU_CONVERT);
    TapRow(world::IronSword);
    TapRow(world::WillowRod);
    Picture("convert");
    Tap(EquipRecycleMenuMsgNo::EQUIP_LIST_CONVERT_BUTTON);
    Picture("convert_trade");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    EXPECT_EQ(Count(world::IronSword), 1);
    // With a quota of 1, the materials don't fit into the bag. The conversion must then fail as a
    // whole and leave the equipment untouched.
    SetBagQuota(1);
    // Cancelling the cost window has kept both items selected, so no row is tapped again here.
    // After the failure below, they have to be selected anew.
    Tap(EquipRecycleMenuMsgNo::EQUIP_LIST_CONVERT_BUTTON);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(EquipRecycleMenuMsgNo::POPUP_CONVERT_FAILURE_BAG_IS_FULL_MESSAGE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(Count(world::IronSword), 1);
    SetBagQuota(100);
    TapRow(world::IronSword);
    TapRow(world::WillowRod);
    Tap(EquipRecycleMenuMsgNo::EQUIP_LIST_CONVERT_BUTTON);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(EquipRecycleMenuMsgNo::POPUP_CONVERT_RESULT_TITLE);
    Picture("converted");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(Count(world::IronSword) + Count(world::WillowRod), 0);
    // The sword and the rod together yield three chips and one thimble.
    EXPECT_EQ(Count(world::SparkChip), chips + 3);
    EXPECT_EQ(Count(world::BrassThimble), thimbles + 1);

    // The menu shows a warning before a rare item is consumed. If the player cancels, the item stays selected.
    std::ranges::find(GlobalData::masterDatas->masterItemData->records, world::WoodenSword, &ItemData::id)->rareRank =
        4;
    TapRow(world::WoodenSword);
    Tap(EquipRecycleMenuMsgNo::EQUIP_LIST_CONVERT_BUTTON);
    EXPECT_TRUE(IsShown(EquipRecycleMenuMsgNo::POPUP_ALERT_RARE_ITEM_CONVERT_TITLE));
    Picture("convert_rare");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    // The item is still selected after the warning was declined, so the button works at once and
    // the warning appears a second time.
    Tap(EquipRecycleMenuMsgNo::EQUIP_LIST_CONVERT_BUTTON);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    EXPECT_TRUE(IsShown(costTitle));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    // A row offers to deselect its item just while the item is selected, so this text shows that
    // cancelling the cost window keeps the selection, too.
    EXPECT_TRUE(IsShown(EquipRecycleMenuMsgNo::EQUIP_LIST_ITEM_BUTTON_DESELECT));
}

// The client always starts this menu in touch mode, so only tests operate it with a keyboard.
TEST_F(EquipRecycle, CanBeUsedWithKeyboard) {
    Walk();
    SceneSlot<EquipRecycleMenuMain>& slot = main->field->sceneList.equipRecycleMenu;
    // The wrapper sends keys to the menu and updates it, so the field's usual way of opening the
    // menu isn't involved.
    KeyedMenu<EquipRecycleMenuMain> menu(slot, *this);
    menu->Start(main->field->fieldContext, InputControlType::Keyboard);
    menu.Update(90);
    menu.Press(engine::KeyCode::Return); // opens the page of abilities
    EXPECT_TRUE(IsShown(EquipRecycleMenuMsgNo::EQUIP_LIST_TITLE_CUSTOM));
    menu.Press(engine::KeyCode::Return); // selects the first item
    EXPECT_TRUE(IsShown(EquipRecycleMenuMsgNo::ABILITY_LIST_TITLE));
    menu.Press(engine::KeyCode::Return); // selects the item's first slot
    EXPECT_TRUE(IsShown(EquipRecycleMenuMsgNo::ITEM_LIST_TITLE_CUSTOM));
    menu.Press(engine::KeyCode::Return);
    EXPECT_TRUE(IsShown(GetText(EquipRecycleMenuMsgNo::POPUP_ABILITY_CUSTOM_CONFIRM_MESSAGE, 1)));
    // Each Escape undoes one of the steps above: this one closes the question, the next one leaves
    // the materials, and the third returns from the slots to the equipment.
    menu.Press(engine::KeyCode::Escape);
    menu.Press(engine::KeyCode::Escape);
    EXPECT_TRUE(IsShown(EquipRecycleMenuMsgNo::EQUIP_LIST_TITLE_CUSTOM));
    menu.Press(engine::KeyCode::Escape);
    // X opens the sorting options on top of the list, so the following Escape closes these options
    // first and doesn't leave the page.
    menu.Press(engine::KeyCode::X);
    EXPECT_TRUE(IsShown(FieldMsgNo::FIELD_MSG_SORT_BUTTON));
    menu.Press(engine::KeyCode::Escape);
    menu.Press(engine::KeyCode::Escape); // returns to the first page
    EXPECT_FALSE(IsShown(EquipRecycleMenuMsgNo::EQUIP_LIST_TITLE_CUSTOM));
    menu.Press(engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

// Item 1 starts with two ability slots and can have four, and item 2 starts with none and can have
// one. The first added slot has a base rate of 70 percent and the second one 25. Material 11 adds
// 50 and material 12 adds 5. Converting item 1 gives three pieces of material 5 at level 0 and one
// at level 1, and item 2 gives three at level 0.
struct EquipRecycleNumbers : testing::Test {
    EquipRecycleNumbers() {
        tables.masterEquipRecycleAbilityBaseData->records = {{{1}, 2, 4}, {{2}, 0, 1}};
        tables.masterEquipRecycleOverlimitBaseData->records = {{1, 70}, {2, 25}};
        tables.masterEquipRecycleOverlimitItemData->records = {{{11}, 50}, {{12}, 5}};
        tables.masterEquipRecycleConvertItemData->records = {{{1}, {{5, 0, 3}, {5, 1, 1}}}, {{2}, {{5, 0, 3}}}};
    }
    static std::shared_ptr<UniqueItemData> MakeItem(std::int32_t id, std::size_t abilities = 0) {
        const auto item = std::make_shared<UniqueItemData>();
        item->itemId = id;
        item->recycleAbilities.resize(abilities);
        return item;
    }
    MasterDatas tables;
};

// The rate is the base rate of the next added slot plus the material's bonus, limited to 100. Item
// 1 with three abilities has used one addition, so material 11 gives 25 + 50 = 75. With four
// abilities there is no base rate left and just the bonus of 50 remains. The rate ignores the
// item's limit: item 2 with one ability still gets 25 + 5 = 30, so callers have to ask
// CanHaveMoreAbilities as well.
TEST_F(EquipRecycleNumbers, CalculateChanceOfAnotherSlot) {
    const struct {
        std::int32_t item;
        std::size_t abilities;
        std::int32_t material, rate;
        bool canHaveMore;
    } cases[] = {
        {1, 0, 12, 75, true},                         // no abilities yet, which counts as the item's two initial ones
        {1, 2, 12, 75, true},                         // adds the third ability
        {1, 2, 11, 100, true},                        // limited to 100 percent
        {1, 3, 11, 75, true},                         // adds the fourth ability
        {1, 4, 11, 50, false},                        // a fifth ability isn't possible
        {2, 0, 12, 75, true},                         // this item has no slots at first
        {2, 1, 12, 30, false}, {3, 0, 99, 70, false}, // item 3 and material 99 don't exist
    };
    for (const auto& c : cases) {
        const auto item = MakeItem(c.item, c.abilities);
        EXPECT_EQ(EquipRecycleUtil::GetOverlimitRate(*item, c.material, tables), c.rate) << c.item << c.abilities;
        EXPECT_EQ(EquipRecycleUtil::CanHaveMoreAbilities(*item, tables), c.canHaveMore) << c.item << c.abilities;
    }
}

// Equal materials are merged if their levels match, too. Both items 1 and item 2 give 3 + 3 + 3 =
// 9 pieces at level 0, and the two items 1 give 1 + 1 = 2 at level 1. Item 3 has no row in the
// table and adds nothing.
TEST_F(EquipRecycleNumbers, StackGainedMaterialsByLevel) {
    const UniqueItemDatas items{MakeItem(1), MakeItem(2), MakeItem(3), MakeItem(1)};
    const UniqueItemDatas gained = EquipRecycleUtil::Convert(items, tables);
    ASSERT_EQ(gained.size(), 2u);
    EXPECT_EQ(gained[0]->buildup, 0);
    EXPECT_EQ(gained[0]->stack, 9);
    EXPECT_EQ(gained[1]->buildup, 1);
    EXPECT_EQ(gained[1]->stack, 2);
}

} // namespace
} // namespace game
