/*
 * Operates the room editor through its own menus and by direct calls on the edited room, then
 * compares blocks, stock and popups with what the server stored or sends to a second player. The
 * tests walk first, enter the editor and then fetch the room. Creating and deleting blocks also
 * moves objects between room and stock, and a save carries the edits to the server, whose answer
 * appears as a popup. Tests that need extra items or places set them up before ComeBack and enter
 * the editor afterwards.
 */
#include "app/GlobalData.h"
#include "camera/CameraManager.h"
#include "core/const/ContentConstants.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/rules/housing/HousingUtility.h"
#include "data/text/FieldMessageResource.h"
#include "engine/graphics/Camera.h"
#include "field/Guest.h"
#include "field/housing/HousingManager.h"
#include "field/housing/edit/HousingEditModeMain.h"
#include "menus/MenuFixture.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/HousingMessages.h"
#include "server/game/Houses.h"
#include "world/tables/WebShop.h"

#include <algorithm>
#include <filesystem>
#include <string>
#include <vector>

namespace game {
namespace {

using FurnishNo = HousingNpcuiMsgNo;

// Tests the room editor in the player's first room, which has its default contents.
class HousingEdit : public MenuFixture {
protected:
    HousingEdit() : MenuFixture("housing_edit") {}

    std::int32_t GetPlayerId() { return main->field->fieldContext.saveData->GetPlayer().id; }
    HousingGeneralParameter& GetRoom() { return main->field->sceneList.housingEditMode->GetRoom(); }

    void EnterEditor() { // opens the editor through the housekeeper's menu
        main->field->sceneDirector.TransitionHousingMenuMode();
        Tap(HousingNpcuiMsgNo::MENU_TITLE_EDIT);
        Tap(GetText(HousingNpcuiMsgNo::SYM_ROOM_TITLE, 1, "Ａ"));
        Tap(HousingNpcuiMsgNo::TOOL_TITLE_EDIT);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Await(FurnishNo::HOUSING_EDIT_MENU_BUTTON_END);
        Pass(120);
    }
    // Projects the cell into the picture, so the tap hits what the camera shows there now. The
    // pass afterwards gives the ring menu time to react before the next step.
    void TapCell(const HousingGridPosition& cell) {
        const engine::Vector3 place = CameraManager::GetCamera().WorldToScreenPoint(
            HousingUtility::CalcPlace(cell, GetRoom().editChecker.GetGridLength()));
        driver->Tap({place.x, place.y});
        Pass(45);
    }
    // Takes a snapshot of the room for comparison with ==. The list follows the iteration order of
    // dicBlockInstance, so two snapshots are equal only if the order of the blocks agrees as well
    // as their data.
    std::vector<HousingEditObjectData> GetThings() {
        std::vector<HousingEditObjectData> things;
        for (const auto& [number, block] : GetRoom().dicBlockInstance)
            things.push_back(GetRoom().Export(number));
        return things;
    }
    // Returns while the popup with the answer is still open; a test that goes on in the editor has
    // to tap OK first.
    void Save(const Label& answer) {
        Tap(FurnishNo::HOUSING_EDIT_MENU_BUTTON_SAVE);
        Await(answer);
        Pass();
    }
    // Fits an editor without unsaved changes, as it doesn't answer the question that otherwise
    // follows the End button. Both conditions are awaited because the player can walk inside the
    // room too.
    void Leave() {
        Tap(FurnishNo::HOUSING_EDIT_MENU_BUTTON_END);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
        Wait([&] { return IsWalking() && !main->field->housingManager->IsActive(); });
    }
};

constexpr std::int32_t oakChair = 5110;

TEST_F(HousingEdit, RoomCanBeClearedAndRebuilt) {
    Walk();
    EnterEditor();
    HousingGeneralParameter& room = GetRoom();
    Picture("furnish");
    Tap(FurnishNo::HOUSING_EDIT_MENU_BUTTON_DELETE);
    Tap(FurnishNo::HOUSING_EDIT_DELETE_ALL);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(room.dicBlockInstance.size(), 4u); // only the portals are left
    Picture("empty");

    // Select, rotate and place a chair.
    room.selectedBlockData = room.FindStock(oakChair);
    ASSERT_TRUE(room.selectedBlockData);
    const std::int32_t chairs = room.selectedBlockData->stack;
    // The undo loop places three more chairs beside the one placed here, so at least four are
    // needed.
    EXPECT_GT(chairs, 3);
    TapCell({8, 0, 8});
    // Goes straight to the driver, as the next tap has to come before the ring menu has closed.
    // value() throws if the text isn't on the screen.
    driver->Tap(FindText(FurnishNo::HOUSING_SELECT_CANCEL).value());
    TapCell({10, 0, 9}); // while the ring menu is still closing
    EXPECT_TRUE(IsShown(FurnishNo::HOUSING_SELECT_LOCATE));
    Tap(FurnishNo::HOUSING_SELECT_CANCEL);
    TapCell({8, 0, 8});
    Picture("new");
    Tap(FurnishNo::HOUSING_SELECT_ROTATE);
    Tap(FurnishNo::HOUSING_SELECT_LOCATE);
    const std::int32_t chair = room.FindBlockNumber({8, 0, 8});
    ASSERT_TRUE(room.FindBlock(chair));
    EXPECT_EQ(room.Export(chair).rotY, 1);
    EXPECT_EQ(room.selectedBlockData->stack, chairs - 1);

    // The chair can be moved, but not to the cell of a portal.
    TapCell({8, 0, 8});
    Picture("selected");
    Tap(FurnishNo::HOUSING_SELECT_MOVE);
    TapCell({10, 0, 18});
    Picture("blocked");
    // This Locate is refused, but the move goes on: the old cell no longer yields a block, and the
    // next tap and Locate set the same chair down at {10, 0, 9}.
    Tap(FurnishNo::HOUSING_SELECT_LOCATE);
    EXPECT_EQ(room.FindBlockNumber({8, 0, 8}), HousingEditChecker::INVALID_HOUSING_BLOCK_MANAGEMENT_NUMBER);
    TapCell({10, 0, 9});
    Tap(FurnishNo::HOUSING_SELECT_LOCATE);
    EXPECT_EQ(room.FindBlockNumber({10, 0, 9}), chair);

    // Every step can be undone and redone, however many there were.
    const std::vector<HousingEditObjectData> before = GetThings();
    // Each three steps fill x = 4, 5 and 6 in row z = 6, and are then undone, redone and undone
    // again, which frees the cells for the next three. The 100 steps make 33 such rounds, and step
    // 99 adds one chair at {4, 0, 6} that the undo after the loop takes away.
    for (int step = 0; step < 100; ++step) {
        room.CreateBlock(oakChair, {step % 3 + 4, 0, 6}, step);
        if (step % 3 == 2) {
            const std::vector<HousingEditObjectData> built = GetThings();
            for (int i = 0; i < 3; ++i)
                room.commandList.Undo(room);
            EXPECT_EQ(GetThings(), before);
            for (int i = 0; i < 3; ++i)
                room.commandList.Redo(room);
            EXPECT_EQ(GetThings(), built);
            for (int i = 0; i < 3; ++i)
                room.commandList.Undo(room);
        }
    }
    room.commandList.Undo(room);
    EXPECT_EQ(GetThings(), before);
    EXPECT_EQ(room.selectedBlockData->stack, chairs - 1);
    // The two buttons cancel each other out; the chair has to be at {10, 0, 9} for the walk.
    Tap(FurnishNo::HOUSING_UNDO_BUTTON);
    Tap(FurnishNo::HOUSING_REDO_BUTTON);

    Tap(FurnishNo::HOUSING_EDIT_MENU_BUTTON_WALK);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Pass(120);
    Picture("walk");
    const engine::Vector3 start = main->field->leaderCharacter->GetPosition();
    driver->Press({320, 300});
    driver->Move({320, 160});
    Wait([&] { return Length(main->field->leaderCharacter->GetPosition() - start) > 1; });
    driver->Release({320, 160});
    Pass();
    main->field->leaderCharacter->SetPosition(HousingUtility::CalcPlace({10, 0, 10}, room.editChecker.GetGridLength()));
    Pass(10);
    driver->PressKey(engine::KeyCode::F); // the player sits on the chair
    Wait([&] { return main->field->GetState() == FieldState::ActionEvent; });
    Pass(60);
    driver->PressKey(engine::KeyCode::Escape); // the player stands up, but stays in the room
    Wait([&] { return main->field->GetState() != FieldState::ActionEvent; });
    Pass();
    Tap(FurnishNo::HOUSING_EDIT);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);

    Save(FurnishNo::HOUSING_EDIT_SAVE_POPUP_MESSAGE_COMPLETE);
    Picture("saved");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Save(FurnishNo::HOUSING_EDIT_SAVE_POPUP_MESSAGE_NONE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // Shows the room as the server hands it to others. Tom is let in before entering the field,
    // and the room may come in several parts, so the objects are counted across them: four portals
    // and the chair make 5.
    Guest tom(world, "tom");
    tom->requests.SendTryEnterHouseRoom(GetPlayerId(), 0, HousingUtility::ENTRANCE_PORTAL_ID);
    tom->Receive<TryEnterHouseRoomEvent>();
    tom->requests.SendEnterField(MapConstant::MAP_HOUSING);
    std::size_t seen = 0;
    for (const auto& part : tom->Receive<HousingRoomDividedTransEvent>())
        for (const HousingEditObjectParameter& object : part.ObjectDatas) {
            ++seen;
            EXPECT_TRUE(HousingUtility::IsWarpPointObject(object.ObjectMstId) || object.ObjectMstId == oakChair);
        }
    EXPECT_EQ(seen, 5u);
    Leave();
}

TEST_F(HousingEdit, SavesRotationsAndMoreThanAHundredChanges) {
    constexpr std::int32_t oakWall = 5101, count = 120;
    Walk();
    GiveItem(900'001, oakWall, 999);
    ComeBack();
    EnterEditor();
    HousingGeneralParameter& room = GetRoom();
    const auto countStored = [&](std::int32_t id, std::int32_t rotation) {
        const auto all = server::Store(services / "characters.db").GetAll(server::furnitureShelf, GetPlayerId());
        return std::ranges::count_if(all.at(room.housingData.currentRoomId).objects, [=](const auto& object) {
            return object.ObjectMstId == id && object.RotY == rotation;
        });
    };
    const std::int32_t chair = room.FindBlockNumber({13, 0, 3});
    const HousingEditObjectData before = room.Export(chair);
    const std::int32_t turned = (before.rotY + 1) % 4;
    const auto chairs = countStored(oakChair, turned), walls = countStored(oakWall, 0);
    room.FindBlock(chair)->SetRotation(turned);
    // RecordChange needs the state from before the rotation, which is why the block was exported
    // first.
    room.RecordChange(chair, before);
    // Puts ten walls in a row, on every second cell: i = 37 gives x = 14 and z = 3, and the last
    // one, i = 119, gives x = 18 and z = 11.
    for (std::int32_t i = 0; i < count; ++i)
        room.CreateBlock(oakWall, {i % 10 * 2, 12, i / 10}, 0); // high above everything else
    Save(FurnishNo::HOUSING_EDIT_SAVE_POPUP_MESSAGE_COMPLETE);
    EXPECT_EQ(countStored(oakChair, turned), chairs + 1);
    EXPECT_EQ(countStored(oakWall, 0), walls + count);
}

// The client's stock is raised by hand so that the editor accepts a chair that the server must
// refuse. Neither the refusal nor a new login may cost the player the rest of the work.
TEST_F(HousingEdit, KeepsChangesThatTheServerRejects) {
    Walk();
    EnterEditor();
    HousingGeneralParameter& room = GetRoom();
    const std::int32_t chair = room.FindBlockNumber({13, 0, 3});
    ASSERT_EQ(room.Export(chair).objId, oakChair);
    room.DeleteBlock(chair);
    room.FindStock(oakChair)->stack = 2; // one more than the player owns
    // Uses up the chair just deleted. The surplus one is created after it, as the comparison below
    // drops the last object of the snapshot.
    room.CreateBlock(oakChair, {8, 0, 8}, 0);
    room.CreateBlock(oakChair, {8, 0, 9}, 0);
    const std::vector<HousingEditObjectData> work = GetThings();
    Save(FurnishNo::HOUSING_EDIT_SAVE_POPUP_MESSAGE_FAILED);
    Picture("refused");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(GetThings(), work);

    // After a lost connection, the unsaved work is restored the next time, except for items that the player doesn't
    // own.
    ComeBack();
    main->field->ExitHousingRoom();
    Wait([&] { return IsWalking() && !main->field->housingManager->IsActive(); });
    EnterEditor();
    // Reduces the objects to their sorted cells, as restored blocks may come in another order.
    // Each cell becomes one number: {8, 0, 9} gives 90008, which is unique while X and Y stay
    // within 0 to 99.
    const auto getCells = [](const std::vector<HousingEditObjectData>& things) {
        std::vector<std::int32_t> cells;
        for (const HousingEditObjectData& thing : things)
            cells.push_back(thing.gridPos.X + thing.gridPos.Y * 100 + thing.gridPos.Z * 10'000);
        std::ranges::sort(cells);
        return cells;
    };
    EXPECT_EQ(getCells(GetThings()), getCells({work.begin(), work.end() - 1}));
    EXPECT_EQ(GetRoom().FindStock(oakChair)->stack, 0);
    // Restored work counts as unsaved, so End asks what to do with it. Saving succeeds now because
    // the surplus chair is gone.
    Tap(FurnishNo::HOUSING_EDIT_MENU_BUTTON_END);
    Picture("leave");
    Tap(FurnishNo::HOUSING_EDIT_FIX_POPUP_BUTTON_YES);
    Await(FurnishNo::HOUSING_EDIT_SAVE_POPUP_MESSAGE_COMPLETE);
    Pass();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking() && !main->field->housingManager->IsActive(); });
}

// If the operating system ends the client in the background, the editor restores the unsaved work from the draft file.
TEST_F(HousingEdit, RestoresDraftAfterTheClientWasKilled) {
    namespace fs = std::filesystem;
    Walk();
    EnterEditor();
    const fs::path draft = GlobalData::GetLocalSavePath() + "housing_draft_" +
                           std::to_string(GetRoom().housingData.currentRoomId) + ".dat",
                   kept = draft.string() + ".kept";
    const auto leaveAndEnd = [&] { // leaves the editor, then restores the draft as if the client had ended there
        Tap(FurnishNo::HOUSING_EDIT_MENU_BUTTON_END);
        if (IsShown(FurnishNo::HOUSING_EDIT_FIX_POPUP_BUTTON_NO))
            Tap(FurnishNo::HOUSING_EDIT_FIX_POPUP_BUTTON_NO);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
        Wait([&] { return IsWalking() && !main->field->housingManager->IsActive(); });
        // Leaving empties the draft instead of deleting it, so the kept copy has to be written
        // after this point.
        EXPECT_EQ(fs::file_size(draft), 0u);
        fs::copy_file(kept, draft, fs::copy_options::overwrite_existing);
    };
    GetRoom().DeleteBlock(GetRoom().FindBlockNumber({13, 0, 3})); // the chair is moved: deleted here, and recreated
    GetRoom().CreateBlock(oakChair, {8, 0, 8}, 0);
    TapCell({8, 0, 8});
    Tap(FurnishNo::HOUSING_SELECT_MOVE); // the chair keeps its old cell until the player confirms a new one
    TapCell({10, 0, 9});
    main->field->OnApplicationPause(true);
    fs::copy_file(draft, kept);
    for (int i = 0; i < 2; ++i)
        Tap(FurnishNo::HOUSING_SELECT_CANCEL);
    leaveAndEnd();
    EnterEditor();
    HousingGeneralParameter& room = GetRoom();
    // The draft has the chair at its confirmed cell {8, 0, 8}, not at {10, 0, 9}, where it was
    // merely held.
    EXPECT_TRUE(room.FindBlock(room.FindBlockNumber({8, 0, 8})));

    // A later save replaces the draft.
    room.DeleteBlock(room.FindBlockNumber({8, 0, 8}));
    Save(FurnishNo::HOUSING_EDIT_SAVE_POPUP_MESSAGE_COMPLETE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // Puts the same old draft back, which still contains the chair. The saved room has to win over
    // it at the next start.
    leaveAndEnd();
    EnterEditor();
    EXPECT_FALSE(GetRoom().FindBlock(GetRoom().FindBlockNumber({8, 0, 8})));
}

// The server limits the number of objects like the client.
TEST_F(HousingEdit, LimitsTheNumberOfObjects) {
    Walk();
    constexpr std::int32_t bought = 5;
    ChangeRecord(server::Shelf<IntegerParameter>{"paid places"}, static_cast<std::int32_t>(world::Places::Furniture),
                 [](IntegerParameter& places) { places.Value = bought; });
    ChangeRecord(server::bagShelf, 900001, [](ItemDataPacketParameter& item) {
        item.itemUniqueId = 900001;
        item.itemId = oakChair;
        item.itemStack = 99;
    });
    ComeBack();
    EnterEditor();
    HousingGeneralParameter& room = GetRoom();
    std::int32_t chairs = 0;
    // Fills rows of 20 cells: with chairs = 45, the next one goes to x = 5 and z = 2. It doesn't
    // ask for the limit itself, so the last call below can exceed it.
    const auto addChair = [&] {
        room.CreateBlock(oakChair, {chairs % 20, 10, chairs / 20}, 0); // high above everything else
        ++chairs;
    };
    while (room.CheckLocateLimit(HousingObjectCategory::Furniture, oakChair))
        addChair();
    // The furniture of the default room counts too, so this isn't the number of chairs added.
    EXPECT_EQ(room.CountLocated(HousingObjectCategory::Furniture), HousingUtility::LOCATABLE_LIMIT_FURNITURE + bought);
    Save(FurnishNo::HOUSING_EDIT_SAVE_POPUP_MESSAGE_COMPLETE);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    // A direct call still creates one chair too many on the client, so the refusal must come from
    // the server.
    addChair();
    Save(FurnishNo::HOUSING_EDIT_SAVE_POPUP_MESSAGE_FAILED);
}

} // namespace
} // namespace game
