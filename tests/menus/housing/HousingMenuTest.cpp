#include "core/const/ContentConstants.h"
#include "data/master/MasterDatas.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/rules/housing/HousingUtility.h"
#include "engine/graphics/Graphics.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "field/Guest.h"
#include "field/housing/HousingManager.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "menus/MenuFixture.h"
#include "net/NetworkCommandBuffer.h"
#include "net/field/EventFrames.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/ConnectionMessages.h"
#include "server/game/Houses.h"

#include <algorithm>
#include <tuple>

namespace game {
namespace {

class Housing : public MenuFixture {
protected:
    Housing() : MenuFixture("housing") {}

    HousingManager& GetHouse() { return *main->field->housingManager; }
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
    Tap("キャンセル"); // returns to the properties of the new room
    Tap("OK");
    Tap("はい");
    Tap("決定");
    Picture("cost");
    Tap("決定");
    WaitFor([&] { return IsShown("新しい部屋ができました！"); });
    Pass();
    EXPECT_EQ(Count(ItemConstant::ITEM_HOUSING_COIN), 20);
    TapAt(637, 478); // taps the button in the popup
    WaitFor([&] { return IsShown("部屋：2"); });
    Pass();
    Picture("two_rooms");
    const auto getLook = [&] { // returns the appearance of the tea room, the larger one
        for (const auto& [id, room] :
             server::Store(services / "characters.db").GetAll(server::roomShelf, GetPlayerId()))
            if (room.Number == 2)
                return std::tuple(room.WallTypeId, room.FloorTypeId, room.CeilingTypeId, room.LandscapeTypeId);
        return std::tuple(0, 0, 0, 0);
    };
    const auto look = getLook();
    for (const char* const room : {"1階Ｂ", "1階Ａ"}) {
        Tap(room);
        Tap("入口");
        Tap("はい");
        Tap("OK");
        Pass();
    }
    EXPECT_EQ(getLook(), look);

    Tap("だれでも歓迎");
    Picture("guests");
    Tap("キャンセル");
    Tap("1階Ａ");
    Tap("模様替え");
    Tap("はい");
    WaitFor([&] { return IsShown("おわる"); });
    Pass(120);
    Tap("おわる");
    Tap("保存しない"); // discards the default portals, which the client has added
    Tap("はい");
    Tap("OK");
    WaitFor([&] { return IsWalking() && !GetHouse().IsActive(); });
    Enter();
    EXPECT_TRUE(GetHouse().GetHousingData().isEntrance);
    Picture("room");
    GetHouse().StartHousingVisit(GetPlayerId());
    main->field->MapChangeForHousingRoom(GetPlayerId(), GetHouse().GetHousingData().nextRoomIds[0], // the eastern room
                                         HousingUtility::WARP_POINT_WEST_OBJECT_ID);
    WaitFor([&] { return IsWalking() && GetHouse().GetHousingData().roomSize == HousingRoomSizeFlag::M; });
    Pass();
    Look("tea_room", {-9, 0, -6}, 50);
    Look("tea_room_corner", {1, 0, -1}, 45);
    ComeBack();
    EXPECT_TRUE(GetHouse().IsVisitMode());
    EXPECT_EQ(GetHouse().GetHousingData().roomSize, HousingRoomSizeFlag::M);
    main->field->ExitHousingRoom();
    WaitFor([&] { return IsWalking() && !GetHouse().IsActive(); });
}

// Cutscenes on a map hide the player's room, which belongs to no map.
TEST_F(Housing, IsOutOfSightInAScene) {
    Walk();
    Enter();
    const auto& piece = *GetHouse().GetHousingData().instancedBlockList.at(0);
    const auto isSeen = [&] {
        const engine::Vector3 place = piece.CalcActivatedWorldPosition();
        for (const auto& root : engine::SceneTree::GetRoots())
            if (root->IsActiveSelf() && root->name == "model" &&
                Length(root->GetTransform().GetPosition() - place) < 0.01f)
                return true;
        return false;
    };
    EXPECT_TRUE(isSeen());
    main->field->sceneDirector.TransitionAlbumMode();
    Tap("マップ");
    Tap("見る");
    WaitFor([&] { return !isSeen(); });
    Pass(120);
    Picture("scene");
    while (main->field->sceneList.IsCutsceneRun()) {
        SkipCutscene();
        Pass(20);
    }
    TapAt(40, 42); // closes all menus
    WaitForRoom();
    EXPECT_TRUE(isSeen());
    Picture("after_scene");
}

// The owner Tom removes objects while the player is in his room.
TEST_F(Housing, ShowsGuestsWhatTheOwnerSaves) {
    Walk();
    Guest tom(world, "tom");
    const auto enter = [&] {
        tom->requests.SendEnterField(MapConstant::MAP_HOUSING);
        tom->requests.SendEnterRoom();
        return tom->Receive<HousingRoomDividedTransEvent>();
    };
    tom->requests.SendTryEnterHouseRoom(tom.id, 0, HousingUtility::ENTRANCE_PORTAL_ID);
    const auto parts = enter();
    ASSERT_FALSE(parts.empty());
    GetHouse().StartHousingVisit(tom.id);
    main->field->MapChangeForHousingRoom(tom.id, 0, HousingUtility::ENTRANCE_PORTAL_ID);
    WaitForRoom();
    const auto& things = GetHouse().GetHousingData().instancedBlockList;
    const std::size_t count = things.size();
    EXPECT_GT(count, parts[0].ObjectDatas.size());
    std::size_t taken = 0;
    const auto takeOne = [&] {
        tom->requests.SendHousingFixEditRoom({parts[0].ObjectDatas[taken++].ObjPosNumber}, {}, 0);
        tom->Finish();
    };
    const auto seeIt = [&] { WaitFor([&] { return things.size() == count - taken && IsWalking(); }); };
    takeOne();
    seeIt();
    EXPECT_TRUE(GetHouse().IsVisitMode());

    takeOne();
    main->field->MapChangeInPlace(); // reloads the room before the client is notified of the change
    seeIt();

    main->field->MapChangeForHousingRoom(tom.id, 1, HousingUtility::ENTRANCE_PORTAL_ID); // no such room
    main->field->netField->SendExitFieldAck(); // sent together with the request for the room
    driver->Skip(1);
    world.CatchUp();
    // The event that removes the player from the map arrives together with the refusal of the room.
    AddEvents(main->field->netField->netWalk.receiveBuffer, ExitFieldEvent());
    takeOne();
    WaitFor([&] {
        if (const auto ok = driver->FindText("OK"))
            driver->Tap(*ok);
        return things.size() == count - taken && IsWalking() && !IsShown("OK");
    });

    // Tom moves the entrance to the opposite wall. The player must arrive inside the room there, too.
    const HousingGridPosition room(GetHouse().GetHousingData().roomSize);
    HousingEditObjectParameter portal;
    portal.ObjectMstId = HousingUtility::ENTRANCE_PORTAL_ID;
    const auto& objects = *main->field->fieldContext.masterDatas->masterHousingObjectData;
    portal.ObjPosNumber = HousingUtility::GridPositionToObjPosNumber(
        HousingUtility::GetDefaultPortalPlace(HousingUtility::WARP_POINT_NORTH_OBJECT_ID,
                                              objects.GetById(portal.ObjectMstId)->shapeData, room),
        room);
    portal.RotY = HousingUtility::GetPortalRotation(portal.ObjectMstId);
    portal.AdjustList = {128, 128, 128};
    tom->requests.SendHousingFixEditRoom({}, {portal}, 0);
    tom->Finish();
    seeIt();
    main->field->MapChangeForHousingRoom(tom.id, 0, HousingUtility::ENTRANCE_PORTAL_ID);
    WaitForRoom();
    const float z = main->field->leaderCharacter->GetPosition().z;
    EXPECT_GT(z, 0);
    EXPECT_LT(z, static_cast<float>(room.Z) * HousingUtility::GRID_DISTANCE / 2);
    main->field->ExitHousingRoom();
    WaitFor([&] { return IsWalking() && !GetHouse().IsActive(); });
}

TEST_F(Housing, LetsThePlayerUseWhatIsThere) {
    Walk();
    Enter();
    Look("cottage_door", {0.2f, 0, -4.4f}, 0);
    Look("cottage_stove", {1.2f, 0, 0.2f}, 60);
    MapActionPointManager& points = *main->field->fieldContext.actionPointManager;
    EXPECT_EQ(points.actionGimmicks.GetCount(), 2); // a door and a lamp
    EXPECT_EQ(points.actionEvents.GetCount(), 6);   // chairs, a sofa and a stool
    Look("cottage_bedroom", {-4.2f, 0, 0}, 0);
    Tap("ドア");
    Pass(120);
    EXPECT_TRUE(points.actionGimmicks.GetByIndex(0)->IsOpened() || points.actionGimmicks.GetByIndex(1)->IsOpened());
    Picture("cottage_open");
    Look("cottage_chair", {1.4f, 0, -4.2f}, 60);
    Tap("腰かけ");
    WaitFor([&] { return main->field->leaderCharacter->isActionEvent; });
    Pass(240);
    Picture("cottage_seat");

    ComeBack();
    WaitForRoom();
    driver->Press({320, 300}); // the player walks south, and leaves the house
    driver->Move({320, 160});
    WaitFor([&] { return !GetHouse().IsActive(); });
    driver->Release({320, 160});
}

TEST_F(Housing, DrawsAThousandBlocksAtOnce) {
    Walk();
    Enter();
    HousingEditRoomParameter hall;
    hall.RoomName = "Hall";
    hall.Floor = 1;
    hall.Number = 2;
    hall.RoomGrade = HousingRoomGrade::Large;
    main->field->fieldContext.sendBuffer->SendHousingCreateRoom(hall);
    WaitFor([&] { return Count(ItemConstant::ITEM_HOUSING_COIN) == 10; });
    const auto getHallId = [&] {
        for (const auto& [id, room] :
             server::Store(services / "characters.db").GetAll(server::roomShelf, GetPlayerId()))
            if (room.Number == 2)
                return static_cast<std::int32_t>(id);
        return 0;
    };
    const std::int32_t hallId = getHallId();
    Enter(hallId);
    const auto furniture = std::ranges::count_if(GetHouse().GetHousingData().instancedBlockList, [](const auto& block) {
        return block->GetMasterData().category == HousingObjectCategory::Furniture;
    });
    EXPECT_LE(furniture, GetHouse().GetTotalFurnitureCount()); // otherwise the player couldn't save the room
    Look("hall", {0, 0, -11}, 0);
    Look("hall_stage", {3, 0, 2}, 30);

    ChangeRecord(server::furnitureShelf, hallId, [](server::Furniture& furniture) {
        constexpr std::int32_t oakWall = 5101, kinds = 5;
        furniture.objects.clear();
        const HousingGridPosition room(HousingRoomSizeFlag::L);
        for (std::int32_t i = 0; i < 1000; ++i) {
            HousingEditObjectParameter& block = furniture.objects.emplace_back();
            block.ObjectMstId = oakWall + i % kinds;
            block.ObjPosNumber =
                HousingUtility::GridPositionToObjPosNumber({i % 25 * 2 + 4, i / 500 * 5, 8 + i / 25 % 20}, room);
        }
    });
    Enter(hallId);
    EXPECT_GE(GetHouse().GetHousingData().instancedBlockList.size(), 1000u);
    Look("thousand", {0, 0, -11}, 0);
    driver->Frames(1);
    const int drawCalls = engine::Graphics::GetStatistics().drawCalls;
    RecordProperty("drawCalls", drawCalls);
    EXPECT_LT(drawCalls, 500);
}

} // namespace
} // namespace game
