/*
 * Plays through the life of a mount in the running game: buying it, riding, dismounting, changing
 * its look, breaking its limit, collecting what it finds and letting it gain experience. Tests
 * that need a mount write it into the server's records and log in again, since the client receives
 * it that way. Most checks compare the client's state, the characters in the field and the record
 * kept by the server, because these three change at different moments.
 */
#include "character/input/CharacterInput.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterRideController.h"
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/RideMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/input/Input.h"
#include "field/hud/UIField.h"
#include "field/hud/UIRideHarvestIcon.h"
#include "field/quest/QuestManager.h"
#include "menus/MenuTypes.h"
#include "menus/growth/GrowthMenuFixture.h"
#include "menus/mainmenu/FieldMainMenuResultType.h"
#include "menus/ride/RideMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/RideMessages.h"
#include "net/message/item/RuneMessages.h"
#include "server/game/Characters.h"
#include "ui/chat/UILogWindowController.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

// Name and type together select the server's records of mounts, so both have to match what the
// server stores.
constexpr server::Shelf<CharacterRideParameter> rideShelf{"rides"};

class RideMenu : public GrowthMenuFixture {
protected:
    // Reads what the server has saved, whereas GetRides below returns the client's own list.
    CharacterRideParameter GetKeptSheep() { return GetKept(rideShelf, world::CloudSheep); }
    const CharacterRideList& GetRides() const { return GetContext().userData->rideList; }
    bool IsRiding() const { return main->field->leaderCharacter->IsRiding(); }
    // Adds a well-trained mount that is about to level up.
    void HaveAFriend(world::Ride kind) {
        // Expects a running field, because it reads the player's ID from the save data, so tests
        // have to call Walk before it.
        CharacterRideParameter ride;
        ride.MountId = kind;
        ride.Level = 9;
        ride.Exp = 650;
        ride.NowLookId = kind * 10 + 1;
        ride.OpenLookIds = {ride.NowLookId};
        ride.IsActive = true;
        ChangeRecord(rideShelf, kind, [&](CharacterRideParameter& kept) { kept = ride; });
        // The active mount is stored twice, in its own record and as a copy in the player's
        // status. Both must agree before the new login reads them.
        ChangeRecord(server::statusShelf, GetContext().saveData->GetPlayer().id,
                     [&](PlayerStatusPacket& status) { status.ridingCharacterParam = ride; });
        ComeBack();
    }
    void HaveASheep() {
        Walk();
        HaveAFriend(world::CloudSheep);
    }
    void Ride() {
        GetContext().uiLogWindowController->Close();
        Tap(RideMsgNo::RIDE_BUTTON_START);
        // Mounting isn't finished when the button is tapped, so callers may rely on the riding
        // state only after this wait.
        Wait([&] { return IsRiding(); });
    }
};

TEST_F(RideMenu, PlayerCanBuyAndRideAMount) {
    Walk();
    OpenStatusMenu(RideMsgNo::RIDE_MENU_SIDE_MENU_TITLE);
    Await(world::CloudSheep);
    Pass(60);
    Picture("ride_new");
    Tap(RideMsgNo::RIDE_MENU_RIDE_LIST_BUTTON_OPEN);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    // The purchase asks twice, first whether to buy and then for the price. Leaving at the second
    // question must cost nothing, so all four sugar lumps remain.
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    EXPECT_EQ(Count(world::SugarLump), 4);
    Tap(RideMsgNo::RIDE_MENU_RIDE_LIST_BUTTON_OPEN);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Picture("ride_cost");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // The mount costs three of the four sugar lumps.
    EXPECT_EQ(Count(world::SugarLump), 1);
    EXPECT_EQ(GetKeptSheep().Level, 1);
    // If the response is lost and the client repeats the request, the repeated request costs nothing.
    GetContext().sendBuffer->SendCharacterRideOpen(world::CloudSheep, 0);
    // A repeated request changes nothing that the test could wait for, so a fixed time passes
    // before the checks.
    Pass(60);
    EXPECT_EQ(GetRides().rideList.size(), 1u);
    EXPECT_EQ(Count(world::SugarLump), 1);

    // Remembered to show that an active mount raises the player's hit points even before anyone
    // rides it.
    const std::int32_t hitPoints = GetPlayer().parameter.equipParam.maxHitPoint;
    Tap(RideMsgNo::RIDE_MENU_RIDE_LIST_BUTTON_CHANGE);
    Await(RideMsgNo::RIDE_MENU_RIDE_LIST_BUTTON_RIDE_ACTIVE);
    EXPECT_GT(GetPlayer().parameter.equipParam.maxHitPoint, hitPoints);
    Picture("ride_active");
    Leave();

    Ride();
    EXPECT_TRUE(IsShown(RideMsgNo::RIDE_BUTTON_END));
    // The partner rides along, so both characters have to be attached to a mount.
    EXPECT_TRUE(GetContext().characterManager->GetPartner()->IsRideAttached());
    Pass(120);
    Picture("ride_field");

    ComeBack(); // the player is still mounted after a login
    Wait([&] { return IsRiding(); });
    EXPECT_TRUE(GetRides().IsRiding());
    EXPECT_TRUE(GetContext().characterManager->GetPartner()->IsRideAttached());
    Picture("ride_again");
    // The entry of the main menu makes a riding player dismount.
    EXPECT_TRUE(main->field->sceneDirector.TransitionMenuByMainMenuType(FieldMainMenuResultType::RideStart));
    Wait([&] { return !main->field->leaderCharacter->IsRideAttached(); });
    // Being active and being ridden are separate states. Dismounting this way ends just the ride,
    // and the mount stays chosen for the next one.
    EXPECT_TRUE(GetRides().IsRideActive());
    EXPECT_FALSE(GetKeptSheep().IsRiding);
}

TEST_F(RideMenu, LimitBreaksAndAppearancesAreSaved) {
    constexpr std::int32_t look = 10 * world::MoonHare + 2;
    HaveASheep();
    OpenStatusMenu(RideMsgNo::RIDE_MENU_SIDE_MENU_TITLE);
    // The sheep is already owned, so the button to buy belongs to the hare.
    Tap(RideMsgNo::RIDE_MENU_RIDE_LIST_BUTTON_OPEN); // buys a second mount
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(GetKept(rideShelf, world::MoonHare).Level, 1);
    Tap(RideMsgNo::RIDE_MENU_SIDE_MENU_LIMITBREAK);
    Tap(world::MoonHare);
    Picture("ride_limit");
    Tap(RideMsgNo::RIDE_MENU_BUTTON_LIMITBREAK);
    Picture("ride_limit_ask");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // The price is taken from items and gold together, so all three values are checked after the
    // limit break.
    EXPECT_EQ(GetKept(rideShelf, world::MoonHare).LimitBreak, 1);
    EXPECT_EQ(Count(world::SilverBrush), 1);
    EXPECT_EQ(GetContext().userData->inventory.gold.money, 600);
    // The materials don't suffice for the next limit break.
    EXPECT_TRUE(IsShown(RideMsgNo::RIDE_MENU_BUTTON_LACK_OF_MATERIALS));

    Tap(RideMsgNo::RIDE_MENU_SIDE_MENU_SKIN);
    Picture("ride_looks");
    TapRow(world::MoonHare, 600);
    // The name comes from the master data, so the test follows the table if the look is renamed.
    const std::string name = GlobalData::masterDatas->masterRideOpenLookData->GetById(look)->name;
    Await(name);
    Tap(name);
    Pass(60);
    Picture("ride_look");
    Tap(RideMsgNo::RIDE_MENU_BUTTON_SKIN_OPEN);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(Count(world::GoldenBrush), 0);
    Tap(RideMsgNo::RIDE_MENU_RIDE_LIST_BUTTON_CHANGE);
    // Unlocking a look doesn't put it on. That takes the second button, and the wait covers the
    // time until the client has the answer.
    Wait([&] { return GetRides().TryGetRideStatus(world::MoonHare)->nowLookId == look; });
    EXPECT_EQ(GetKept(rideShelf, world::MoonHare).NowLookId, look);
    Tap(CommonMsgNo::COMMON_MSG_CLOSE); // returns to the list of mounts
    EXPECT_TRUE(IsShown(RideMsgNo::RIDE_MENU_RIDE_LIST_BUTTON_SELECT));
    Leave();
}

TEST_F(RideMenu, AutoRunContinuesAfterMounting) {
    HaveASheep();
    GetContext().navigateInfo->StartNavigateByMapId(122);
    // Auto-run has to be on before mounting, as the test is about keeping it during the change
    // from walking to riding.
    main->field->leaderInput->OnPushedAutoRunButton();
    Wait([&] { return main->field->leaderCharacter->isAutoRun; });
    Ride();
    Wait([&] { return IsWalking() && main->field->leaderCharacter->isAutoRun; });
}

TEST_F(RideMenu, SharedMountSetsRidersDownSideBySide) {
    Walk();
    HaveAFriend(world::LakeGoose);
    Ride();
    const auto getDistance = [&] {
        return Length(GetContext().characterManager->GetPartner()->GetPosition() - GetPlace());
    };
    // Both riders share one spot on this mount, so their distance is almost zero. After
    // dismounting, they must not stand inside each other, which the limit of 0.5 checks.
    Wait([&] { return getDistance() < 0.01f; });
    Tap(RideMsgNo::RIDE_BUTTON_END);
    Wait([&] { return !IsRiding(); });
    EXPECT_GT(getDistance(), 0.5f);

    Ride();
    Wait([&] { return getDistance() < 0.01f; });
    // Repeats the check for the other way to dismount, since the menu doesn't use the button in
    // the field.
    OpenStatusMenu(RideMsgNo::RIDE_MENU_SIDE_MENU_TITLE); // the player can dismount in this menu, too
    Tap(RideMsgNo::RIDE_MENU_RIDE_LIST_BUTTON_RIDE_ACTIVE);
    Wait([&] { return !IsRiding(); });
    Leave();
    EXPECT_GT(getDistance(), 0.5f);
    main->field->TransitionCutsceneMode(world::HatsBegin);
    Wait([&] {
        // Skipping is repeated on each check of the condition until the player can walk again, so
        // the test needn't know when the cutscene accepts it.
        SkipCutscene();
        return IsWalking();
    });
    EXPECT_FALSE(main->field->leaderCharacter->IsRideAttached()); // only riders are remounted after a cutscene
}

TEST_F(RideMenu, RidersCanChangeTheirMount) {
    Walk();
    // Stored before HaveAFriend, whose login then loads both mounts. The snail isn't marked as
    // active, so the ride starts on the sheep.
    ChangeRecord(rideShelf, world::SwiftSnail, [](CharacterRideParameter& snail) {
        snail.MountId = world::SwiftSnail;
        snail.Level = 1;
        snail.NowLookId = world::SwiftSnail * 10 + 1;
        snail.OpenLookIds = {snail.NowLookId};
    });
    HaveAFriend(world::CloudSheep);
    Ride();
    OpenStatusMenu(RideMsgNo::RIDE_MENU_SIDE_MENU_TITLE);
    Await(world::SwiftSnail);
    Tap(world::SwiftSnail);
    Tap(RideMsgNo::RIDE_MENU_RIDE_LIST_BUTTON_CHANGE);
    // Changing the mount during a ride doesn't end the ride: the player has to be riding the snail
    // afterwards.
    Wait([&] { return GetRides().IsRiding(world::SwiftSnail); });
    EXPECT_TRUE(GetKept(rideShelf, world::SwiftSnail).IsRiding);
    // The server must clear the mark on the old mount, too, or two mounts would be active at once.
    EXPECT_FALSE(GetKeptSheep().IsActive);
    Tap(RideMsgNo::RIDE_MENU_RIDE_LIST_BUTTON_RIDE_ACTIVE);
    // Tapping the button of the active mount goes further than dismounting in the field: the mount
    // is no longer active at all.
    Wait([&] { return !GetRides().IsRideActive(); });
    EXPECT_FALSE(GetKept(rideShelf, world::SwiftSnail).IsActive);
    Leave();
    EXPECT_FALSE(IsRiding());
}

TEST_F(RideMenu, PlayerReceivesItemsFoundByTheMount) {
    HaveASheep();
    Ride();
    UIRideHarvestIcon& icon = *GetContext().uiField->uiRideHarvestIcon;
    // The icon appears some time after the ride has started, and the tap below goes to its place
    // on the screen.
    Wait([&] { return icon.IsActive(); });
    Pass(60);
    Picture("ride_find");
    TapAt(640, 195);
    Await(RideMsgNo::RIDE_POPUP_TITLE_HARVEST);
    Picture("ride_found");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Wait([&] { return IsWalking(); });
    // The items count as received once the popup is confirmed and the player can walk again.
    EXPECT_EQ(Count(world::Wool), 2);
    EXPECT_EQ(Count(world::LettuceHeart), 1);
}

TEST_F(RideMenu, FoundItemsWaitForFreeSlots) {
    Walk();
    // The snail uses up this lettuce heart when its find is collected, so the item shows whether a
    // collection really took place.
    constexpr std::int64_t treat = 99'001;
    ChangeRecord(server::bagShelf, treat, [](ItemDataPacketParameter& item) {
        item.itemUniqueId = treat;
        item.itemId = world::LettuceHeart;
        item.itemStack = 1;
    });
    // The snail finds spring water. Replace the player's own, as a full bag could still stack more of it.
    const std::int64_t water = GetContext().userData->inventory.bag.GetItemDataByMstId(world::SpringWater)->uniqueId;
    // Written before HaveAFriend, so that the same login loads the changed item together with the
    // snail.
    ChangeRecord(server::bagShelf, water, [](ItemDataPacketParameter& item) { item.itemId = world::SugarLump; });
    HaveAFriend(world::SwiftSnail);
    Ride();
    Pass(120);
    Picture("ride_snail");
    UIRideHarvestIcon& icon = *GetContext().uiField->uiRideHarvestIcon;
    Wait([&] { return icon.IsActive(); });
    // The quota is lowered only after the mount has found something, so just the receiving fails
    // and not the search.
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    Pass(60);
    TapAt(640, 195);
    Tap(RideMsgNo::RIDE_ALERT_MESSAGE_BAG_IF_FULL);
    Picture("ride_full");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    // A refused collection must not use up the lettuce heart.
    EXPECT_EQ(Count(world::LettuceHeart), 1);
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 100; });
    // The icon returns, so the find wasn't lost when the bag was full.
    Wait([&] { return icon.IsActive(); });
    Pass(60);
    TapAt(640, 195);
    Await(RideMsgNo::RIDE_POPUP_TITLE_HARVEST);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // With enough room, the find is received and the lettuce heart is consumed, which lowers its
    // count from one to zero.
    Wait([&] { return Count(world::LettuceHeart) == 0; });
}

// The client counts the experience of mounts and runes, and the server sends the levels that they reach.
TEST_F(RideMenu, MountsAndRunesGainExperience) {
    constexpr server::Shelf<RuneParameter> runeShelf{"runes"};
    Walk();
    RuneParameter rune;
    rune.RuneId = world::FirstStepRune;
    rune.Level = 1;
    rune.Exp = 25;
    rune.EquippedCharacterId = GetContext().saveData->GetPartner().id;
    // Like the active mount, an equipped rune is kept in its own record and as a copy in the
    // status of its bearer, here the partner. Both are written before HaveAFriend, whose login
    // loads them.
    ChangeRecord(runeShelf, rune.RuneId, [&](RuneParameter& kept) { kept = rune; });
    ChangeRecord(server::statusShelf, rune.EquippedCharacterId,
                 [&](PlayerStatusPacket& status) { status.runeParam = rune; });
    HaveAFriend(world::CloudSheep);
    OpenStatusMenu(StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP);
    TapAt(304, 98); // opens the partner's equipment
    Pass();
    TapAt(556, 206);
    Await(world::FirstStepRune); // the client has received all runes
    Leave();
    OpenStatusMenu(RideMsgNo::RIDE_MENU_SIDE_MENU_TITLE);
    // The sheep's row shows that the client knows the mount. It has to know both the mount and the
    // rune before the quest, because it counts their experience itself.
    Await(world::CloudSheep);
    Leave();

    constexpr std::int32_t warmBread = 2001; // a quest that yields 20 experience points
    GetContext().questManager->SetOffer(warmBread);
    Wait([this] { return GetContext().questManager->IsOfferReady(); });
    // The quest has to be offered and its steps passed before the reward scene below can hand out
    // the experience.
    PassQuestSteps(warmBread, 1);
    main->field->sceneDirector.TransitionQuestRewardMode(warmBread, false);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    const auto getRune = [&] { return GetContext().userData->runeList.TryGetRuneStatus(world::FirstStepRune)->growth; };
    Wait([&] { return getRune().level == 2; });
    // The rune had 25 points and gains 20. Of these 45, level 1 uses up 30, which leaves 15 for
    // level 2.
    EXPECT_EQ(getRune().exp, 15);
    EXPECT_EQ(GetKept(runeShelf, world::FirstStepRune).Exp, 15);
    // The sheep starts at level 9 with 650 points, so the same 20 points have to be enough for
    // level 10.
    Wait([&] { return GetRides().TryGetRideStatus(world::CloudSheep)->level == 10; });
    EXPECT_EQ(GetKeptSheep().Level, 10);
    EXPECT_EQ(GetRides().TryGetRideStatus(world::CloudSheep)->exp, GetKeptSheep().Exp);
}

TEST_F(RideMenu, CanBeUsedWithKeyboard) {
    HaveASheep();
    // The ride menu runs in the scene slot of the status menu, so the wrapper is given that slot.
    KeyedMenu<RideMenuMain> menu(main->field->sceneList.statusMenu, *this);
    menu->Start(GetContext(), InputControlType::Keyboard);
    menu.Await(RideMsgNo::RIDE_MENU_SIDE_MENU_LIMITBREAK);
    menu.Press(engine::KeyCode::Return);
    menu.Await(world::CloudSheep);
    Picture("ride_keys");
    const auto openSubMenu = [&] { menu.Press(engine::KeyCode::X); };
    openSubMenu();
    menu.Await(RideMsgNo::RIDE_MENU_RIDE_START);
    Picture("ride_sub_menu");
    menu.Press(engine::KeyCode::Escape); // returns to the list, but doesn't close it
    EXPECT_TRUE(IsShown(world::CloudSheep));
    EXPECT_FALSE(IsShown(RideMsgNo::RIDE_BUTTON_START));
    // The first Escape leaves the list of mounts and the second one closes the menu, which needs
    // some updates before it counts as finished.
    menu.Press(engine::KeyCode::Escape);
    menu.Press(engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
