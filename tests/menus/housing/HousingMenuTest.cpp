/*
 * Tests player housing from the plan of the house to the rooms themselves: building, renaming,
 * moving and closing rooms, visiting other players, using furniture and drawing many blocks. The
 * tests act through the menus or send requests directly, then check what the client shows or what
 * characters.db holds. Guests play the other players, who own houses or change them while the
 * player looks on. Walk has to come first, since the helpers use the field and the player's data.
 */
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "core/const/ContentConstants.h"
#include "core/const/msgno/AlbumMenuMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/housing/MasterHousingNpcuiChoiceData.h"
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
#include "net/message/social/CommunityMessages.h"
#include "server/game/Friends.h"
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
    // The number of owned rooms appears once the plan has loaded. Only one or two rooms are
    // recognised, so the wait can't succeed for a player who already has three.
    void OpenHouse() {
        main->field->sceneDirector.TransitionHousingMenuMode();
        Tap(HousingNpcuiMsgNo::MENU_TITLE_EDIT);
        Wait([&] {
            return IsShown(GetText(HousingNpcuiMsgNo::HOUSING_NPCUI_ROOM_OWNED_NUM, 1)) ||
                   IsShown(GetText(HousingNpcuiMsgNo::HOUSING_NPCUI_ROOM_OWNED_NUM, 2));
        });
        Pass();
    }
    void AddNook() { // a second room, beside the first one
        // Skips the menus and asks the server directly. Floor 1, number 2 is the place that the
        // plan calls Ｂ, so the next free one is Ｃ.
        HousingEditRoomParameter nook;
        nook.RoomName = "Nook";
        nook.Floor = 1;
        nook.Number = 2;
        nook.RoomGrade = HousingRoomGrade::Small;
        main->field->fieldContext.sendBuffer->SendHousingCreateRoom(nook);
        Settle();
    }
    void WaitForRoom() {
        // IsWalking is true on ordinary maps, too; IsVisitMode makes sure that the player is in a
        // room.
        Wait([&] { return IsWalking() && GetHouse().IsVisitMode(); });
        Pass();
    }
    void Enter(std::int32_t roomId = 0) {
        // The visit is started before the map change that leads into the house. Room 0 leads to
        // the entrance room, as the first test checks with isEntrance; other values are ids of
        // stored rooms.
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

TEST_F(Housing, PlayersOwnARoomAndCanBuyMore) {
    Walk();
    OpenHouse();
    Picture("plan");
    Tap(GetText(HousingNpcuiMsgNo::SYM_ROOM_TITLE, 1, "Ｂ"));
    Tap(HousingNpcuiMsgNo::TOOL_TITLE_CREATE);
    Picture("new_room");
    Tap(HousingNpcuiMsgNo::SEL_ITEM_ROOM_GRADE_TITLE);
    Tap(GlobalData::masterDatas->masterHousingNpcuiGradeData->GetById(2)->itemName);
    Picture("sizes");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Picture("confirm");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(HousingNpcuiMsgNo::HOUSING_POPUP_GOTO_CHANGE_SHOP);
    Picture("price");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL); // returns to the properties of the new room
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Picture("cost");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(HousingNpcuiMsgNo::MSG_ROOM_CREATE_REPORT);
    Pass();
    // The purchase was begun twice and cancelled once, so it must be paid once, too, leaving 20
    // coins.
    EXPECT_EQ(Count(ItemConstant::ITEM_HOUSING_COIN), 20);
    TapAt(637, 478); // taps the button in the popup
    Await(GetText(HousingNpcuiMsgNo::HOUSING_NPCUI_ROOM_OWNED_NUM, 2));
    Pass();
    Picture("two_rooms");
    const auto getLook = [&] { // returns the appearance of the tea room, the larger one
        // Opens the database anew on each call, so the result is what the server holds at that
        // moment. Without a room that has number 2, the result is four zeros.
        for (const auto& [id, room] :
             server::Store(services / "characters.db").GetAll(server::roomShelf, GetPlayerId()))
            if (room.Number == 2)
                return std::tuple(room.WallTypeId, room.FloorTypeId, room.CeilingTypeId, room.LandscapeTypeId);
        return std::tuple(0, 0, 0, 0);
    };
    const auto look = getLook();
    // Each room becomes the entrance in turn. Ｂ comes first, so that Ａ is the entrance again at
    // the end and Enter leads there. The change must leave the look of the tea room as it was.
    for (const std::string& room :
         {GetText(HousingNpcuiMsgNo::SYM_ROOM_TITLE, 1, "Ｂ"), GetText(HousingNpcuiMsgNo::SYM_ROOM_TITLE, 1, "Ａ")}) {
        Tap(room);
        Tap(HousingNpcuiMsgNo::TOOL_TITLE_ENTRANCE);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
        Pass();
    }
    EXPECT_EQ(getLook(), look);

    Tap(HousingNpcuiMsgNo::HOUSING_NPCUI_ROOMLOCK_CAPTION_RELEASE);
    Picture("guests");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    Tap(GetText(HousingNpcuiMsgNo::SYM_ROOM_TITLE, 1, "Ａ"));
    Tap(HousingNpcuiMsgNo::TOOL_TITLE_EDIT);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(HousingNpcuiMsgNo::HOUSING_EDIT_MENU_BUTTON_END);
    Pass(120);
    Tap(HousingNpcuiMsgNo::HOUSING_EDIT_MENU_BUTTON_END);
    Tap(HousingNpcuiMsgNo::HOUSING_EDIT_FIX_POPUP_BUTTON_NO); // discards the default portals, which the client has
                                                              // added
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking() && !GetHouse().IsActive(); });
    Enter();
    EXPECT_TRUE(GetHouse().GetHousingData().isEntrance);
    EXPECT_NEAR(CameraManager::GetCameraRotation().EulerAngles().x, // the camera isn't above the doorway behind it
                CameraManager::GetCameraField().GetNormalEulerAngle().x, 1);
    Picture("room");
    GetHouse().StartHousingVisit(GetPlayerId());
    main->field->MapChangeForHousingRoom(GetPlayerId(), GetHouse().GetHousingData().nextRoomIds[0], // the eastern room
                                         HousingUtility::WARP_POINT_WEST_OBJECT_ID);
    // The first room already satisfies IsWalking and visit mode, so the size tells when the larger
    // room is reached.
    Wait([&] { return IsWalking() && GetHouse().GetHousingData().roomSize == HousingRoomSizeFlag::M; });
    Pass();
    Look("tea_room", {-9, 0, -6}, 50);
    Look("tea_room_corner", {1, 0, -1}, 45);
    ComeBack();
    // Coming back must lead into the same room, not to the entrance, which is in the smaller one.
    EXPECT_TRUE(GetHouse().IsVisitMode());
    EXPECT_EQ(GetHouse().GetHousingData().roomSize, HousingRoomSizeFlag::M);
    main->field->ExitHousingRoom();
    Wait([&] { return IsWalking() && !GetHouse().IsActive(); });
}

TEST_F(Housing, SlotsForMoreRoomsCostCoins) {
    Walk();
    AddNook();
    // Reuses the unique id of the present stack, so that the player has exactly 10 coins instead
    // of 10 more. Find must succeed, as its result is dereferenced.
    GiveItem(Find(ItemConstant::ITEM_HOUSING_COIN)->uniqueId, ItemConstant::ITEM_HOUSING_COIN, 10);
    ComeBack();
    const auto ask = [this](const char* number, std::int32_t price, std::int32_t coins) {
        Tap(GetText(HousingNpcuiMsgNo::SYM_ROOM_TITLE, 1, number));
        Tap(HousingNpcuiMsgNo::TOOL_TITLE_CREATE);
        Await(GetText(HousingNpcuiMsgNo::HOUSING_NPCUI_MSG_ROOM_OPEN_CONFIRM, price, coins));
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    };
    OpenHouse();
    ask("Ｃ", 10, 10);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK); // builds a small room, which is free
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(HousingNpcuiMsgNo::MSG_ROOM_CREATE_REPORT);
    Pass();
    EXPECT_EQ(Count(ItemConstant::ITEM_HOUSING_COIN), 0);
    TapAt(637, 478);
    Pass();
    EXPECT_EQ(server::Store(services / "characters.db").GetAll(server::roomShelf, GetPlayerId()).size(), 3u);
    // The third place took all 10 coins. This one costs 15 and the player has 0, so agreeing leads
    // to a refusal.
    ask("Ｄ", 15, 0);
    EXPECT_TRUE(IsShown(HousingNpcuiMsgNo::MSG_ITEM_UNLOCK_REJECT));
}

TEST_F(Housing, RoomsCanBeRenamedMovedAndClosed) {
    // The groups are bits, so admitting friends and guild together is the OR of both.
    constexpr auto friendsAndGuild =
        static_cast<std::int32_t>(HousingEnterFlag::Friend) | static_cast<std::int32_t>(HousingEnterFlag::Bond);
    Walk();
    AddNook();
    // Reads the stored rooms afresh on each call. The checks below index the rooms by age, so [0]
    // stays the same room after it has moved to another place.
    const auto getRooms = [&] {
        std::vector<HousingEditRoomParameter> rooms;
        for (const auto& [id, room] :
             server::Store(services / "characters.db").GetAll(server::roomShelf, GetPlayerId()))
            rooms.push_back(room);
        return rooms; // the first one is the oldest
    };
    const auto choose = [this](int floor, const char* number, const Label& tool) {
        Tap(GetText(HousingNpcuiMsgNo::SYM_ROOM_TITLE, floor, number));
        Tap(tool);
    };
    const auto agree = [this] {
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    };
    OpenHouse();
    Tap(HousingNpcuiMsgNo::HOUSING_NPCUI_ROOMLOCK_CAPTION_RELEASE);
    Tap(HousingNpcuiMsgNo::HOUSING_NPCUI_ROOMLOCK_FRIEND);
    Tap(HousingNpcuiMsgNo::HOUSING_NPCUI_ROOMLOCK_BOND);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    EXPECT_EQ(getRooms().at(0).EnterFlag, friendsAndGuild);
    for (const char* const number : {"Ａ", "Ｂ"}) {
        choose(1, number, HousingNpcuiMsgNo::TOOL_TITLE_EDIT_NAME);
        TapAt(640, 356);
        Pass(30);
        Type("!");
        Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        agree();
    }
    for (const HousingEditRoomParameter& room : getRooms())
        EXPECT_EQ(room.RoomName.back(), '!') << room.RoomName;
    EXPECT_EQ(getRooms()[0].EnterFlag, friendsAndGuild); // still closed
    choose(1, "Ｂ", HousingNpcuiMsgNo::TOOL_TITLE_ENTRANCE);
    agree();
    EXPECT_TRUE(getRooms()[1].EntranceRoom);
    // Access was set once, before the entrance moved, and must hold for the new entrance as well.
    EXPECT_EQ(getRooms()[1].EnterFlag, friendsAndGuild);
    choose(1, "Ａ", HousingNpcuiMsgNo::TOOL_TITLE_REPLACE);
    Tap(GetText(HousingNpcuiMsgNo::SYM_ROOM_TITLE, 2, "Ｂ"));
    agree();
    // Ｂ on floor 2 is stored as (2, 2). The extra parentheses keep the macro from splitting its
    // arguments at the comma between the template arguments.
    EXPECT_EQ(std::pair(getRooms()[0].Floor, getRooms()[0].Number), (std::pair<std::uint8_t, std::uint8_t>(2, 2)));
    choose(2, "Ｂ", HousingNpcuiMsgNo::TOOL_TITLE_EDIT);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(HousingNpcuiMsgNo::HOUSING_EDIT_MENU_BUTTON_END);
    EXPECT_EQ(GetHouse().GetHousingData().currentRoomId, getRooms()[0].RoomId);

    // The room editor can change the name, too.
    Pass(120);
    Tap(HousingNpcuiMsgNo::HOUSING_EDIT_ROOM_NAME_CHANGE);
    TapAt(640, 356);
    Pass(30);
    Type("?");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    // In the editor, the new name is stored when the room is saved, and this must not reset the
    // access, either.
    Tap(HousingNpcuiMsgNo::HOUSING_EDIT_MENU_BUTTON_SAVE);
    Await(HousingNpcuiMsgNo::HOUSING_EDIT_SAVE_POPUP_MESSAGE_COMPLETE);
    EXPECT_EQ(getRooms()[0].RoomName.back(), '?');
    EXPECT_EQ(getRooms()[0].EnterFlag, friendsAndGuild);
}

// Ann and Tom have a house. Tom is a friend, and both houses are among the player's favourites.
TEST_F(Housing, PlayersVisitTheChosenHouse) {
    // Keyed by the visiting player and then by the owner of the house. It must carry the same name
    // as the server's own shelf to reach the same records.
    constexpr server::Shelf<ByteParameter> favorites{"favorite house"};
    Walk();
    Guest ann(world, "ann"), tom(world, "tom");
    {
        server::Store store(services / "characters.db");
        server::Friendship friendship;
        friendship.id = store.MakeNumber();
        friendship.follows = friendship.isFollowed = true;
        store.Put(server::friendShelf, GetPlayerId(), tom.id, friendship);
        store.Put(server::friendShelf, tom.id, GetPlayerId(), friendship);
    }
    for (Guest* const guest : {&ann, &tom}) {
        (*guest)->requests.SendHousingRoomsDataReq();
        (*guest)->Finish();
        ChangeRecord(favorites, guest->id, [](ByteParameter& record) { record.value = 1; });
    }
    // Takes x from the button's column and y from the player's name, 15 above it. Both texts must
    // be on screen, because both results are dereferenced, so the list must have loaded before the
    // call.
    const auto push = [this](std::int32_t button, const char* name) { // pushes a button in the row of this player
        driver->Tap({FindText(HousingNpcuiMsgNo{button})->x, FindText(name)->y - 15});
        Pass(45);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    };
    main->field->sceneDirector.TransitionHousingMenuMode();
    Tap(HousingNpcuiMsgNo::MENU_TITLE_VISIT);
    Tap(HousingNpcuiMsgNo::HOUSING_FAVORITE_VISIT_LABEL);
    Await("ann");
    push(HousingNpcuiMsgNo::REMOVE, "tom");
    Wait([&] { return !IsShown("tom"); });
    EXPECT_TRUE(IsShown("ann"));
    const auto stored = server::Store(services / "characters.db").GetAll(favorites, GetPlayerId());
    EXPECT_EQ(stored.size(), 1u);
    EXPECT_TRUE(stored.contains(ann.id));
    Tap(HousingNpcuiMsgNo::MENU_TITLE_VISIT_FRIEND_ROOM);
    Await("tom");
    EXPECT_FALSE(IsShown("ann"));
    Tap(HousingNpcuiMsgNo::MENU_TITLE_VISIT_RANDOM_ROOM);
    // Tom was already listed among the friends; Ann's name is what shows that the random list has
    // replaced them.
    Await("ann");
    push(HousingNpcuiMsgNo::VISIT, "tom");
    WaitForRoom();
    EXPECT_EQ(GetHouse().GetHousingData().ownerCharacterId, tom.id);
    // The button to add a favourite is offered here because Tom was just removed from the list. It
    // disappears once he is added.
    EXPECT_TRUE(IsShown(HousingNpcuiMsgNo::HOUSING_FAVORITE));

    main->field->sceneDirector.TransitionHousingRoomFavoriteMenu();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_TRUE(server::Store(services / "characters.db").Find(favorites, GetPlayerId(), tom.id));
    WaitForRoom();
    EXPECT_FALSE(IsShown(HousingNpcuiMsgNo::HOUSING_FAVORITE));
    main->field->sceneDirector.TransitionHousingRoomLikeMenu();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Settle();
    EXPECT_EQ(tom->Receive<LikeNotifyEvent>().size(), 1u);

    ComeBack();
    WaitForRoom();
    // The button stays hidden after the return, so the room takes this from the stored favourite.
    EXPECT_FALSE(IsShown(HousingNpcuiMsgNo::HOUSING_FAVORITE));
    main->field->sceneDirector.TransitionHousingMenuMode();
    Tap(HousingNpcuiMsgNo::MENU_TITLE_VISIT);
    Tap(HousingNpcuiMsgNo::HOUSING_FAVORITE_VISIT_LABEL);
    Await("tom");
    push(HousingNpcuiMsgNo::REMOVE, "tom");
    Wait([&] { return !IsShown("tom"); });
    Tap(closeText);
    WaitForRoom();
    EXPECT_TRUE(IsShown(HousingNpcuiMsgNo::HOUSING_FAVORITE));
}

// Cutscenes on a map hide the player's room, which belongs to no map.
TEST_F(Housing, RoomIsHiddenDuringCutscenes) {
    Walk();
    Enter();
    const auto& piece = *GetHouse().GetHousingData().instancedBlockList.at(0);
    // Looks for an active root object called model within 0.01 of the piece's place, and so checks
    // the scene itself instead of the housing data.
    const auto isSeen = [&] {
        const engine::Vector3 place = piece.CalcActivatedWorldPosition();
        for (const auto& root : engine::SceneTree::GetRoots())
            if (root->IsActiveSelf() && root->name == "model" &&
                Length(root->GetTransform().GetPosition() - place) < 0.01f)
                return true;
        return false;
    };
    // Without this check, the wait for the room to vanish would also succeed if isSeen never found
    // anything.
    EXPECT_TRUE(isSeen());
    main->field->sceneDirector.TransitionAlbumMode();
    Tap(AlbumMenuMsgNo::ALBUM_MENU_MSG_MENU_MAP);
    Tap(AlbumMenuMsgNo::ALBUM_MENU_MSG_LIST_BUTTON_PLAY);
    Wait([&] { return !isSeen(); });
    Pass(120);
    Picture("scene");
    // One skip may not end the whole sequence, so it is repeated until no cutscene runs.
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
TEST_F(Housing, GuestsSeeSavedChanges) {
    Walk();
    Guest tom(world, "tom");
    const auto enter = [&] {
        tom->requests.SendEnterField(MapConstant::MAP_HOUSING);
        tom->requests.SendEnterRoom();
        return tom->Receive<HousingRoomDividedTransEvent>();
    };
    // Tom goes in first: the objects he receives supply the positions that takeOne removes later.
    tom->requests.SendTryEnterHouseRoom(tom.id, 0, HousingUtility::ENTRANCE_PORTAL_ID);
    const auto parts = enter();
    // An assertion that ends the test, because parts[0] is read below.
    ASSERT_FALSE(parts.empty());
    GetHouse().StartHousingVisit(tom.id);
    main->field->MapChangeForHousingRoom(tom.id, 0, HousingUtility::ENTRANCE_PORTAL_ID);
    WaitForRoom();
    // A reference, so things.size() follows the client's list, whereas count keeps the size at the
    // start.
    const auto& things = GetHouse().GetHousingData().instancedBlockList;
    const std::size_t count = things.size();
    EXPECT_GT(count, parts[0].ObjectDatas.size());
    std::size_t taken = 0;
    // Removes the next object of the first part, named by its position, and raises taken. seeIt
    // then expects count - taken objects: count - 1 after the first call, count - 2 after the
    // second.
    const auto takeOne = [&] {
        tom->requests.SendHousingFixEditRoom({parts[0].ObjectDatas[taken++].ObjPosNumber}, {}, 0);
        tom->Finish();
    };
    const auto seeIt = [&] { Wait([&] { return things.size() == count - taken && IsWalking(); }); };
    takeOne();
    seeIt();
    EXPECT_TRUE(GetHouse().IsVisitMode());

    takeOne();
    main->field->MapChangeInPlace(); // reloads the room before the client is notified of the change
    // The reloaded room already lacks the object, so the late notice must not remove a second one.
    seeIt();

    main->field->MapChangeForHousingRoom(tom.id, 1, HousingUtility::ENTRANCE_PORTAL_ID); // no such room
    main->field->netField->SendExitFieldAck(); // sent together with the request for the room
    driver->Skip(1);
    world.CatchUp();
    // The event that removes the player from the map arrives together with the refusal of the room.
    AddEvents(main->field->netField->netWalk.receiveBuffer, ExitFieldEvent());
    takeOne();
    // Closes the refusal whenever it appears while waiting. Afterwards the player must be back in
    // the old room, with the third object gone.
    Wait([&] {
        if (const auto ok = FindText(CommonMsgNo::COMMON_MSG_ALERT_OK))
            driver->Tap(*ok);
        return things.size() == count - taken && IsWalking() && !IsShown(CommonMsgNo::COMMON_MSG_ALERT_OK);
    });

    // Tom moves the entrance to the opposite wall. The player must arrive inside the room there, too.
    const HousingGridPosition room(GetHouse().GetHousingData().roomSize);
    // Combines the entrance's own id and shape with the default place of the northern door.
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
    // taken is unchanged here, so the number of objects must stay the same: the entrance is moved,
    // not added a second time.
    seeIt();
    main->field->MapChangeForHousingRoom(tom.id, 0, HousingUtility::ENTRANCE_PORTAL_ID);
    WaitForRoom();
    // z is 0 in the middle of the room and half its depth at the northern wall, so the player has
    // to stand between them.
    const float z = main->field->leaderCharacter->GetPosition().z;
    EXPECT_GT(z, 0);
    EXPECT_LT(z, static_cast<float>(room.Z) * HousingUtility::GRID_DISTANCE / 2);
    main->field->ExitHousingRoom();
    Wait([&] { return IsWalking() && !GetHouse().IsActive(); });
}

TEST_F(Housing, FurnitureCanBeUsed) {
    Walk();
    Enter();
    Look("cottage_door", {0.2f, 0, -4.4f}, 0);
    Look("cottage_stove", {1.2f, 0, 0.2f}, 60);
    MapActionPointManager& points = *main->field->fieldContext.actionPointManager;
    EXPECT_EQ(points.actionGimmicks.GetCount(), 2); // a door and a lamp
    EXPECT_EQ(points.actionEvents.GetCount(), 6);   // chairs, a sofa and a stool
    Look("cottage_bedroom", {-4.2f, 0, 0}, 0);
    Tap(world::Thing(6451));
    Pass(120);
    EXPECT_TRUE(points.actionGimmicks.GetByIndex(0)->IsOpened() || points.actionGimmicks.GetByIndex(1)->IsOpened());
    Picture("cottage_open");
    Look("cottage_chair", {1.4f, 0, -4.2f}, 60);
    Tap(FieldMsgNo::FIELD_MSG_ACTION_EVENT);
    Wait([&] { return main->field->leaderCharacter->isActionEvent; });
    Pass(240);
    Picture("cottage_seat");

    ComeBack();
    WaitForRoom();
    // The finger stays down until the player is outside; releasing it earlier would stop the walk
    // before the door.
    driver->Press({320, 300}); // the player walks south, and leaves the house
    driver->Move({320, 160});
    Wait([&] { return !GetHouse().IsActive(); });
    driver->Release({320, 160});
}

TEST_F(Housing, AThousandBlocksNeedFewDrawCalls) {
    Walk();
    Enter();
    HousingEditRoomParameter hall;
    hall.RoomName = "Hall";
    hall.Floor = 1;
    hall.Number = 2;
    hall.RoomGrade = HousingRoomGrade::Large;
    main->field->fieldContext.sendBuffer->SendHousingCreateRoom(hall);
    // The coins are down to 10 when the room has been paid for, so it exists by then and its id
    // can be looked up.
    Wait([&] { return Count(ItemConstant::ITEM_HOUSING_COIN) == 10; });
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

    // Replaces the furniture in the database while the player is inside; the next Enter loads it.
    ChangeRecord(server::furnitureShelf, hallId, [](server::Furniture& furniture) {
        constexpr std::int32_t oakWall = 5101, kinds = 5;
        furniture.objects.clear();
        const HousingGridPosition room(HousingRoomSizeFlag::L);
        for (std::int32_t i = 0; i < 1000; ++i) {
            HousingEditObjectParameter& block = furniture.objects.emplace_back();
            block.ObjectMstId = oakWall + i % kinds;
            // Each position is used once: 25 columns two apart, 20 rows and 2 layers make 1000.
            // For i = 637, x = 12 * 2 + 4 = 28, y = 1 * 5 = 5 and z = 8 + 25 % 20 = 13.
            block.ObjPosNumber =
                HousingUtility::GridPositionToObjPosNumber({i % 25 * 2 + 4, i / 500 * 5, 8 + i / 25 % 20}, room);
        }
    });
    Enter(hallId);
    // A lower bound, because the client can add objects of its own, such as default portals.
    EXPECT_GE(GetHouse().GetHousingData().instancedBlockList.size(), 1000u);
    Look("thousand", {0, 0, -11}, 0);
    driver->Frames(1);
    // One call for each of the 1000 blocks would exceed the limit of 500 twice over, so many have
    // to be drawn together or not at all. RecordProperty puts the number into the test report.
    const int drawCalls = engine::Graphics::GetStatistics().drawCalls;
    RecordProperty("drawCalls", drawCalls);
    EXPECT_LT(drawCalls, 500);
}

} // namespace
} // namespace game
