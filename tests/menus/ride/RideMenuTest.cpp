#include "character/input/CharacterInput.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterRideController.h"
#include "core/const/ConfigTypes.h"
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

constexpr server::Shelf<CharacterRideParameter> rideShelf{"rides"};

class RideMenu : public GrowthMenuFixture {
protected:
    CharacterRideParameter GetKeptSheep() { return GetKept(rideShelf, world::CloudSheep); }
    const CharacterRideList& GetRides() const { return GetContext().userData->rideList; }
    bool IsRiding() const { return main->field->leaderCharacter->IsRiding(); }
    // Adds a well-trained mount that is about to level up.
    void HaveAFriend(world::Ride kind) {
        CharacterRideParameter ride;
        ride.MountId = kind;
        ride.Level = 9;
        ride.Exp = 650;
        ride.NowLookId = kind * 10 + 1;
        ride.OpenLookIds = {ride.NowLookId};
        ride.IsActive = true;
        ChangeRecord(rideShelf, kind, [&](CharacterRideParameter& kept) { kept = ride; });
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
        Tap("乗る");
        WaitFor([&] { return IsRiding(); });
    }
};

TEST_F(RideMenu, CallsAMountThatCarriesThePlayer) {
    Walk();
    OpenStatusMenu("ライド");
    WaitFor([&] { return IsShown("くもひつじ"); });
    Pass(60);
    Picture("ride_new");
    Tap("呼ぶ");
    Tap("はい");
    Tap("キャンセル");
    EXPECT_EQ(Count(world::SugarLump), 4);
    Tap("呼ぶ");
    Tap("はい");
    Picture("ride_cost");
    Tap("決定");
    Tap("OK");
    EXPECT_EQ(Count(world::SugarLump), 1);
    EXPECT_EQ(GetKeptSheep().Level, 1);
    // If the response is lost and the client repeats the request, the repeated request costs nothing.
    GetContext().sendBuffer->SendCharacterRideOpen(world::CloudSheep, 0);
    Pass(60);
    EXPECT_EQ(GetRides().rideList.size(), 1u);
    EXPECT_EQ(Count(world::SugarLump), 1);

    const std::int32_t hitPoints = GetPlayer().parameter.equipParam.maxHitPoint;
    Tap("連れる");
    WaitFor([&] { return IsShown("休む"); });
    EXPECT_GT(GetPlayer().parameter.equipParam.maxHitPoint, hitPoints);
    Picture("ride_active");
    Leave();

    Ride();
    EXPECT_TRUE(IsShown("歩く"));
    EXPECT_TRUE(GetContext().characterManager->GetPartner()->IsRideAttached());
    Pass(120);
    Picture("ride_field");

    ComeBack(); // the player is still mounted after a login
    WaitFor([&] { return IsRiding(); });
    EXPECT_TRUE(GetRides().IsRiding());
    EXPECT_TRUE(GetContext().characterManager->GetPartner()->IsRideAttached());
    Picture("ride_again");
    // The entry of the main menu makes a riding player dismount.
    EXPECT_TRUE(main->field->sceneDirector.TransitionMenuByMainMenuType(FieldMainMenuResultType::RideStart));
    WaitFor([&] { return !main->field->leaderCharacter->IsRideAttached(); });
    EXPECT_TRUE(GetRides().IsRideActive());
    EXPECT_FALSE(GetKeptSheep().IsRiding);
}

TEST_F(RideMenu, RaisesMountsAndChangesTheirLooks) {
    HaveASheep();
    OpenStatusMenu("ライド");
    Tap("限界突破");
    Picture("ride_limit");
    Tap("限界突破する");
    Picture("ride_limit_ask");
    Tap("はい");
    Tap("決定");
    Tap("OK");
    EXPECT_EQ(GetKeptSheep().LimitBreak, 1);
    EXPECT_EQ(Count(world::SilverBrush), 1);
    EXPECT_EQ(GetContext().userData->inventory.gold.money, 800);
    EXPECT_TRUE(IsShown("材料が足りません")); // the materials don't suffice for the next limit break

    Tap("すがた");
    Picture("ride_looks");
    Tap("選ぶ");
    WaitFor([&] { return IsShown("チョコひつじ"); });
    Tap("チョコひつじ");
    Pass(60);
    Picture("ride_look");
    Tap("すがたを得る");
    Tap("はい");
    Tap("決定");
    Tap("OK");
    EXPECT_EQ(Count(world::GoldenBrush), 0);
    Tap("連れる");
    WaitFor([&] { return GetRides().TryGetRideStatus(world::CloudSheep)->nowLookId == 12; });
    EXPECT_EQ(GetKeptSheep().NowLookId, 12);
    Tap("閉じる"); // returns to the list of mounts
    EXPECT_TRUE(IsShown("選ぶ"));
    Leave();
}

TEST_F(RideMenu, CarriesOnWhoRunsByItself) {
    HaveASheep();
    GetContext().navigateInfo->StartNavigateByMapId(122);
    main->field->leaderInput->OnPushedAutoRunButton();
    WaitFor([&] { return main->field->leaderCharacter->isAutoRun; });
    Ride();
    WaitFor([&] { return IsWalking() && main->field->leaderCharacter->isAutoRun; });
}

TEST_F(RideMenu, SetsDownSideBySideWhoHasSharedIt) {
    Walk();
    HaveAFriend(world::LakeGoose);
    Ride();
    const auto getDistance = [&] {
        return Length(GetContext().characterManager->GetPartner()->GetPosition() - GetPlace());
    };
    WaitFor([&] { return getDistance() < 0.01f; });
    Tap("歩く");
    WaitFor([&] { return !IsRiding(); });
    EXPECT_GT(getDistance(), 0.5f);

    Ride();
    WaitFor([&] { return getDistance() < 0.01f; });
    OpenStatusMenu("ライド"); // the player can dismount in this menu, too
    Tap("休む");
    WaitFor([&] { return !IsRiding(); });
    Leave();
    EXPECT_GT(getDistance(), 0.5f);
    main->field->TransitionCutsceneMode(world::HatsBegin);
    WaitFor([&] {
        SkipCutscene();
        return IsWalking();
    });
    EXPECT_FALSE(main->field->leaderCharacter->IsRideAttached()); // only riders are remounted after a cutscene
}

TEST_F(RideMenu, TakesWhatTheMountFinds) {
    HaveASheep();
    Ride();
    UIRideHarvestIcon& icon = *GetContext().uiField->uiRideHarvestIcon;
    Wait([&] { return icon.IsActive(); });
    Pass(60);
    Picture("ride_find");
    TapAt(640, 195);
    WaitFor([&] { return IsShown("見つけたもの"); });
    Picture("ride_found");
    Tap("決定");
    WaitFor([&] { return IsWalking(); });
    EXPECT_EQ(Count(world::Wool), 2);
    EXPECT_EQ(Count(world::LettuceHeart), 1);
}

TEST_F(RideMenu, KeepsWhatTheMountFindsUntilThereIsRoom) {
    Walk();
    constexpr std::int64_t treat = 99'001;
    ChangeRecord(server::bagShelf, treat, [](ItemDataPacketParameter& item) {
        item.itemUniqueId = treat;
        item.itemId = world::LettuceHeart;
        item.itemStack = 1;
    });
    // The snail finds spring water. Replace the player's own, as a full bag could still stack more of it.
    const std::int64_t water = GetContext().userData->inventory.bag.GetItemDataByMstId(world::SpringWater)->uniqueId;
    ChangeRecord(server::bagShelf, water, [](ItemDataPacketParameter& item) { item.itemId = world::SugarLump; });
    HaveAFriend(world::SwiftSnail);
    Ride();
    Pass(120);
    Picture("ride_snail");
    UIRideHarvestIcon& icon = *GetContext().uiField->uiRideHarvestIcon;
    Wait([&] { return icon.IsActive(); });
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    Pass(60);
    TapAt(640, 195);
    Tap("バッグがいっぱいです。");
    Picture("ride_full");
    Tap("OK");
    WaitFor([&] { return IsWalking(); });
    EXPECT_EQ(Count(world::LettuceHeart), 1);
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.bagQuota = 100; });
    Wait([&] { return icon.IsActive(); });
    Pass(60);
    TapAt(640, 195);
    WaitFor([&] { return IsShown("見つけたもの"); });
    Tap("決定");
    WaitFor([&] { return Count(world::LettuceHeart) == 0; });
}

// The client counts the experience of mounts and runes, and the server sends the levels that they reach.
TEST_F(RideMenu, LetsMountsAndRunesGrowWithThePlayer) {
    constexpr server::Shelf<RuneParameter> runeShelf{"runes"};
    Walk();
    RuneParameter rune;
    rune.RuneId = world::FirstStepRune;
    rune.Level = 1;
    rune.Exp = 25;
    rune.EquippedCharacterId = GetContext().saveData->GetPartner().id;
    ChangeRecord(runeShelf, rune.RuneId, [&](RuneParameter& kept) { kept = rune; });
    ChangeRecord(server::statusShelf, rune.EquippedCharacterId,
                 [&](PlayerStatusPacket& status) { status.runeParam = rune; });
    HaveAFriend(world::CloudSheep);
    OpenStatusMenu("装備");
    TapAt(304, 98); // opens the partner's equipment
    Pass();
    TapAt(556, 206);
    WaitFor([&] { return IsShown("はじめの一歩"); }); // the client has received all runes
    Leave();
    OpenStatusMenu("ライド");
    WaitFor([&] { return IsShown("くもひつじ"); });
    Leave();

    constexpr std::int32_t warmBread = 2001; // a quest that yields 20 experience points
    GetContext().questManager->SetOffer(warmBread);
    Wait([this] { return GetContext().questManager->IsOfferReady(); });
    main->field->sceneDirector.TransitionQuestRewardMode(warmBread, false);
    Tap("決定");
    const auto getRune = [&] { return GetContext().userData->runeList.TryGetRuneStatus(world::FirstStepRune)->growth; };
    WaitFor([&] { return getRune().level == 2; });
    EXPECT_EQ(getRune().exp, 15);
    EXPECT_EQ(GetKept(runeShelf, world::FirstStepRune).Exp, 15);
    WaitFor([&] { return GetRides().TryGetRideStatus(world::CloudSheep)->level == 10; });
    EXPECT_EQ(GetKeptSheep().Level, 10);
    EXPECT_EQ(GetRides().TryGetRideStatus(world::CloudSheep)->exp, GetKeptSheep().Exp);
}

TEST_F(RideMenu, IsWorkedWithAKeyboard) {
    HaveASheep();
    KeyedMenu<RideMenuMain> menu(main->field->sceneList.statusMenu, *this);
    menu->Start(GetContext(), InputControlType::Keyboard);
    menu.Await("限界突破");
    menu.Press(engine::KeyCode::Return);
    menu.Await("くもひつじ");
    Picture("ride_keys");
    const auto openSubMenu = [&] { menu.Press(engine::KeyCode::X); };
    openSubMenu();
    menu.Await("乗る");
    Picture("ride_sub_menu");
    menu.Press(engine::KeyCode::Escape); // returns to the list, but doesn't close it
    EXPECT_TRUE(IsShown("くもひつじ"));
    EXPECT_FALSE(IsShown("乗る"));
    menu.Press(engine::KeyCode::Escape);
    menu.Press(engine::KeyCode::Escape);
    menu.Update(60);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
