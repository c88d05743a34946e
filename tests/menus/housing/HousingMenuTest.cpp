#include "core/const/ConfigTypes.h"
#include "core/const/ContentConstants.h"
#include "field/housing/HousingManager.h"
#include "field/housing/HousingUtility.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "menus/PlayedMenu.h"
#include "menus/housing/HousingMenuMain.h"
#include "server/game/Houses.h"

namespace game {
namespace {

class Housing : public PlayedMenu {
protected:
    Housing() : PlayedMenu("housing") {}

    HousingManager& GetHouse() { return main->field->housingManager; }
    std::int32_t GetPlayerId() { return main->field->fieldContext.saveData->GetPlayer().id; }
    void OpenHouse() {
        main->field->sceneDirector.TransitionHousingMenuMode();
        Tap("わが家");
        WaitFor([&] { return IsShown("部屋：1") || IsShown("部屋：2"); });
        Pass();
    }
    void WaitForRoom() {
        WaitFor([&] { return IsWalking() && GetHouse().IsVisitMode(); });
        Pass();
    }
    void Enter(std::int32_t roomId = 0) {
        GetHouse().StartHousingVisit(GetPlayerId());
        main->field->MapChangeForHousingRoom(GetPlayerId(), roomId, HousingUtility::ENTRANCE_PORTAL_ID);
        WaitForRoom();
    }
    void Look(const std::string& name, engine::Vector3 place, float turn) {
        Character& player = *main->field->leaderCharacter;
        player.SetPosition(place);
        player.SetRotation(engine::Quaternion::Euler({0, turn, 0}));
        Pass(120);
        Picture(name);
    }
};

TEST_F(Housing, GivesEverybodyARoomAndSellsMore) {
    Walk();
    OpenHouse();
    Picture("plan");
    Tap("1階Ｂ");
    Tap("部屋を作る");
    Picture("new_room");
    Tap("広さ");
    Tap("ふつうの部屋");
    Picture("sizes");
    Tap("OK");
    Tap("OK");
    Picture("confirm");
    Tap("はい");
    WaitFor([&] { return IsShown("コインを買う"); });
    Picture("price");
    Tap("決定");
    Picture("cost");
    Tap("決定");
    WaitFor([&] { return IsShown("新しい部屋ができました！"); });
    EXPECT_EQ(Count(ItemConstant::ITEM_HOUSING_COIN), 20);
    Tap("OK");
    Picture("built");

    Tap("だれでも歓迎");
    Picture("guests");
    TapText("閉じる");
    Tap("1階Ａ");
    Tap("入る");
    Tap("はい");
    WaitForRoom();
    EXPECT_TRUE(GetHouse().GetHousingData().isEntrance);
    Picture("room");
    ComeBack();
    EXPECT_TRUE(GetHouse().IsVisitMode());
    main->field->ExitHousingRoom();
    WaitFor([&] { return IsWalking() && !GetHouse().IsActive(); });
}

TEST_F(Housing, LetsThePlayerUseWhatIsThere) {
    Walk();
    Enter();
    Look("cottage_door", {0.2f, 0, -4.4f}, 0);
    Look("cottage_stove", {1.2f, 0, 0.2f}, 60);
    Look("cottage_table", {-0.5f, 0, -3.4f}, 90);
    MapActionPointManager& points = *main->field->fieldContext.actionPointManager;
    EXPECT_EQ(points.actionGimmicks.GetCount(), 2); // a door and a lamp
    EXPECT_EQ(points.actionEvents.GetCount(), 6);   // chairs, a sofa and a stool
}

} // namespace
} // namespace game
