#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterRideController.h"
#include "core/const/ConfigTypes.h"
#include "data/player/status/CharacterStatus.h"
#include "field/hud/UIField.h"
#include "field/hud/UIRideHarvestIcon.h"
#include "menus/growth/PlayedGrowthMenu.h"
#include "menus/ride/RideMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/RideMessages.h"
#include "server/game/Characters.h"
#include "ui/chat/UILogWindowController.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

constexpr server::Shelf<CharacterRideParameter> rideShelf{"rides"};

class RideMenu : public PlayedGrowthMenu {
protected:
    CharacterRideParameter GetKeptSheep() { return GetKept(rideShelf, world::CloudSheep); }
    const CharacterRideList& GetRides() const { return GetContext().userData->rideList; }
    bool IsRiding() const { return main->field->leaderCharacter->IsRiding(); }
    // A friend of long standing, about to grow.
    void HaveASheep() {
        Walk();
        CharacterRideParameter sheep;
        sheep.MountId = world::CloudSheep;
        sheep.Level = 9;
        sheep.Exp = 600;
        sheep.NowLookId = 11;
        sheep.OpenLookIds = {11};
        sheep.IsActive = true;
        ChangeRecord(rideShelf, sheep.MountId, [&](CharacterRideParameter& ride) { ride = sheep; });
        ChangeRecord(server::statusShelf, GetContext().saveData->GetPlayer().id,
                     [&](PlayerStatusPacket& status) { status.ridingCharacterParam = sheep; });
        ComeBack();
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
    Tap("仲間にする");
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
    // An answer that is lost, so that the game asks again, costs nothing more.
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
    EXPECT_TRUE(IsShown("降りる"));
    EXPECT_TRUE(GetContext().characterManager->GetPartner()->IsRideAttached());
    Pass(120);
    Picture("ride_field");

    ComeBack(); // still in the saddle
    WaitFor([&] { return IsRiding(); });
    EXPECT_TRUE(GetRides().IsRiding());
    EXPECT_TRUE(GetContext().characterManager->GetPartner()->IsRideAttached());
    Picture("ride_again");
    Tap("降りる");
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
    EXPECT_TRUE(IsShown("必要なものが足りません")); // for the next one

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
    Tap("戻る"); // to the mounts
    EXPECT_TRUE(IsShown("選ぶ"));
    Leave();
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

} // namespace
} // namespace game
