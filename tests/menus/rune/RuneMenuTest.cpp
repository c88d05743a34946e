/*
 * Walks through the rune menu as a player would: unlocking a rune, wearing it, raising its limit
 * and taking it off, by touch and by keyboard. Each step is checked on both sides, with the
 * client's items and character values on one and the records kept by the server on the other.
 * Logging in again shows whether the client rebuilds the same state from those records.
 */
#include "core/const/ConfigTypes.h"
#include "core/const/EquipmentTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/RuneMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/input/Input.h"
#include "menus/growth/GrowthMenuFixture.h"
#include "menus/rune/RuneMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/RuneMessages.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

constexpr server::Shelf<RuneParameter> runeShelf{"runes"};

class RuneMenu : public GrowthMenuFixture {
protected:
    // Goes through the status menu to the partner's equipment and from there to the rune list. The
    // list counts as open once the first rune's name is shown.
    void OpenRunes() {
        OpenStatusMenu(GetText(StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP));
        TapAt(304, 98); // opens the partner's equipment
        Pass();
        TapAt(556, 206);
        Await(world::FirstStepRune);
        Pass();
    }
    RuneParameter GetKeptRune(world::Rune rune) { return GetKept(runeShelf, rune); }
    // Reads the client's value for the partner, which includes the bonus of the equipment.
    // Comparing it before and after shows whether a rune took effect.
    std::int32_t GetHitPoints() const { return GetPartner().parameter.equipParam.maxHitPoint; }
};

TEST_F(RuneMenu, EquippedRuneImprovesTheCharacter) {
    Walk();
    const std::int32_t hitPoints = GetHitPoints();
    OpenRunes();
    Picture("rune_new");
    // Locked items don't count as material, so the menu must report a shortage although the player
    // owns enough.
    Find(world::MoonDust)->locked = true;
    Tap(RuneMsgNo::RUNE_MENU_RUNE_LIST_BUTTON_OPEN);
    EXPECT_TRUE(IsShown(RuneMsgNo::RUNE_ALERT_MESSAGE_LACK_OF_MATERIALS_FOR_RUNE_OPEN));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Find(world::MoonDust)->locked = false;
    Tap(RuneMsgNo::RUNE_MENU_RUNE_LIST_BUTTON_OPEN);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // Backing out at the last question, after agreeing to the first, must leave all 8 units of
    // dust untouched.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    EXPECT_EQ(Count(world::MoonDust), 8);
    Tap(RuneMsgNo::RUNE_MENU_RUNE_LIST_BUTTON_OPEN);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Picture("rune_cost");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Picture("rune_open");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // Opening the rune costs 1 unit of dust, 8 - 1 = 7. The limit break further down takes 2 more
    // and leaves 5.
    EXPECT_EQ(Count(world::MoonDust), 7);
    EXPECT_EQ(GetKeptRune(world::FirstStepRune).Level, 1);
    // If the response is lost and the client repeats the request, the repeated request costs nothing.
    GetContext().sendBuffer->SendRuneOpenRuneReq(world::FirstStepRune, {});
    Pass();
    EXPECT_EQ(Count(world::MoonDust), 7);
    EXPECT_EQ(GetContext().userData->runeList.GetOpenRuneCount(), 1);

    Tap(RuneMsgNo::RUNE_MENU_RUNE_LIST_BUTTON_CHANGE);
    Await(RuneMsgNo::RUNE_MENU_RUNE_LIST_BUTTON_REMOVE_EQUIP);
    // The text for removing the rune appears before this, so the change has gone through by the
    // time the hit points are compared.
    EXPECT_EQ(GetHitPoints(), hitPoints + 10);
    Picture("rune_worn");
    Tap(RuneMsgNo::RUNE_MENU_SIDE_MENU_LIMITBREAK);
    Picture("rune_limit");
    Tap(RuneMsgNo::RUNE_MENU_RUNE_LIST_BUTTON_LIMITBREAK);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(GetKeptRune(world::FirstStepRune).LimitBreak, 1);
    EXPECT_EQ(Count(world::MoonDust), 5);
    EXPECT_EQ(GetContext().userData->inventory.gold.money, 900);
    Tap(backText); // returns to the equipment, which shows the rune
    Picture("rune_equipment");
    Leave();
    EXPECT_EQ(GetPartner().equipData.GetItemUniqueId(EquipsIndex::MainWeapon), 0) << "It was only tried on.";

    ComeBack();
    // The bonus must also come back from the server's records and not just live in the open menu.
    EXPECT_EQ(GetHitPoints(), hitPoints + 10);
    OpenRunes();
    Tap(RuneMsgNo::RUNE_MENU_RUNE_LIST_BUTTON_REMOVE_EQUIP);
    Await(RuneMsgNo::RUNE_MENU_RUNE_LIST_BUTTON_CHANGE);
    EXPECT_EQ(GetHitPoints(), hitPoints);
    EXPECT_EQ(GetKeptRune(world::FirstStepRune).EquippedCharacterId, 0);

    // Opening a rune and breaking its limit ask the same questions, so one helper serves both. The
    // side menu chosen beforehand decides which of the two it pays for.
    const auto payFor = [&](world::Rune rune) {
        TapRow(rune, 600);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    };
    payFor(world::HearthRune);
    Tap(RuneMsgNo::RUNE_MENU_SIDE_MENU_LIMITBREAK);
    payFor(world::HearthRune);
    EXPECT_EQ(GetKeptRune(world::HearthRune).LimitBreak, 1);
    // The rune handled earlier must keep its count of 1, which shows that the tap on the row
    // picked the other rune.
    EXPECT_EQ(GetKeptRune(world::FirstStepRune).LimitBreak, 1);
}

// If the player belongs to a guild, the status menu requests its name before it opens.
TEST_F(RuneMenu, OpensForGuildMembers) {
    Walk();
    UserData& user = *GetContext().userData;
    user.activeBondData.activeBondID = 5;
    // Marks the name as still missing, so the menu has to request it first. The rune list becoming
    // enabled proves that opening got past that request.
    user.receivedActiveBondName = false;
    OpenStatusMenu(GetText(StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP));
    Wait([&] { return user.runeList.IsState(RuneList::State::Enable); });
}

TEST_F(RuneMenu, RemovingDualWieldRuneUnequipsTheSecondSword) {
    Walk();
    const std::int32_t partnerId = GetContext().saveData->GetPartner().id;
    const auto getHeld = [](const CharacterStatus& status) {
        return status.equipData.GetItemUniqueId(EquipsIndex::SubWeapon);
    };
    RuneParameter rune;
    rune.RuneId = world::OakRune;
    rune.Level = 1;
    rune.EquippedCharacterId = partnerId;
    rune.LearnSkillIds = {710, 711};
    const ItemBag& bag = GetContext().userData->inventory.bag;
    // The unique ids are copied out here, before the records are changed and ComeBack logs in
    // again.
    const std::int64_t wooden = bag.GetItemDataByMstId(world::WoodenSword)->uniqueId,
                       iron = bag.GetItemDataByMstId(world::IronSword)->uniqueId;
    // The rune is stored twice, in its own record and inside the partner's status, and both have
    // to agree. Slot 0 gets the wooden sword and slot 1 the iron one, which the client reports as
    // the sub weapon.
    ChangeRecord(runeShelf, rune.RuneId, [&](RuneParameter& kept) { kept = rune; });
    ChangeRecord(server::statusShelf, partnerId, [&](PlayerStatusPacket& status) {
        status.runeParam = rune;
        status.equipItemUniqueIds[0] = wooden;
        status.equipItemUniqueIds[1] = iron;
    });
    ComeBack();
    ASSERT_EQ(getHeld(GetPartner()), iron);
    OpenRunes();
    Picture("rune_two_swords");
    Tap(RuneMsgNo::RUNE_MENU_RUNE_LIST_BUTTON_REMOVE_EQUIP);
    Picture("rune_two_swords_ask");
    // Declining must change nothing, so the button for removal has to be there still.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    EXPECT_TRUE(IsShown(RuneMsgNo::RUNE_MENU_RUNE_LIST_BUTTON_REMOVE_EQUIP));
    Tap(RuneMsgNo::RUNE_MENU_RUNE_LIST_BUTTON_REMOVE_EQUIP);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // Waits for the button to vanish, since the removal isn't finished as soon as the question is
    // answered.
    Wait([&] { return !IsShown(RuneMsgNo::RUNE_MENU_RUNE_LIST_BUTTON_REMOVE_EQUIP); });
    Tap(backText);
    EXPECT_EQ(getHeld(GetPartner()), 0);
    Picture("rune_one_sword");
    Leave();
    EXPECT_EQ(GetStoredStatus(partnerId).equipItemUniqueIds[0], wooden);
    // The server has to drop the second sword as well, while the first stays in slot 0.
    EXPECT_EQ(GetStoredStatus(partnerId).equipItemUniqueIds[1], 0);
}

TEST_F(RuneMenu, CanBeUsedWithKeyboard) {
    Walk();
    // Drives the menu directly, without the taps that lead to it, so that it can be started with
    // the keyboard as its input.
    KeyedMenu<RuneMenuMain> menu(main->field->sceneList.statusMenu, *this);
    menu->Start(GetContext(), GetContext().saveData->GetPartner().id, InputControlType::Keyboard);
    menu.Await(RuneMsgNo::RUNE_MENU_SIDE_MENU_LIMITBREAK);
    menu.Press(engine::KeyCode::Return);
    menu.Await(world::FirstStepRune);
    menu.Press(engine::KeyCode::Return);
    menu.Await(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // Each press of Escape goes back one level: from the question to the list, from the list to
    // the side menu, and from there out of the menu. The updates at the end give it time to close.
    menu.Press(engine::KeyCode::Escape);
    EXPECT_FALSE(IsShown(CommonMsgNo::COMMON_MSG_ALERT_YES));
    menu.Press(engine::KeyCode::Escape); // closes the list
    EXPECT_FALSE(IsShown(world::FirstStepRune));
    menu.Press(engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
