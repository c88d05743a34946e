/*
 * Opens the room editor directly and works through its windows: the exterior, the room size,
 * deletion and plans, fine positions, and the list of objects. Each test taps its way to a change
 * and then compares the room's ids, size, blocks or selection, and in some cases the coins or gold
 * spent. Several tests undo their changes, after which a snapshot taken beforehand must match
 * again. Some taps go to fixed screen positions, which hold just for the present layout of the
 * windows.
 */
#include "camera/CameraManager.h"
#include "core/const/ContentConstants.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/const/msgno/NpcShopMenuMsgNo.h"
#include "data/master/housing/MasterHousingNpcuiChoiceData.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/master/housing/MasterHousingRoomData.h"
#include "data/rules/housing/HousingUtility.h"
#include "data/text/FieldMessageResource.h"
#include "engine/graphics/Camera.h"
#include "field/housing/HousingManager.h"
#include "field/housing/edit/HousingEditModeMain.h"
#include "menus/MenuFixture.h"
#include "world/tables/Ids.h"

#include <algorithm>

namespace game {
namespace {

using EditNo = HousingNpcuiMsgNo;

// Tests the room editor's menus and dialogs by tapping, in the player's first room with its default contents.
class HousingEditWindows : public MenuFixture {
protected:
    HousingEditWindows() : MenuFixture("housing_edit") {}

    // Starts the edit before the map change, which then brings the player into the room with the
    // editor open. Later taps are aimed through the camera, hence the pass after the menu has
    // appeared.
    void EnterEditor() {
        const std::int32_t playerId = main->field->fieldContext.saveData->GetPlayer().id;
        main->field->housingManager->StartHousingEdit(playerId);
        main->field->MapChangeForHousingRoom(playerId, 0, HousingUtility::ENTRANCE_PORTAL_ID);
        Await(EditNo::HOUSING_EDIT_MENU_BUTTON_END);
        Pass(120);
    }
    HousingGeneralParameter& GetRoom() { return main->field->sceneList.housingEditMode->GetRoom(); }
    void Agree() { Tap(CommonMsgNo::COMMON_MSG_ALERT_YES); }
    void Pay() { // tapped by position, as the window behind has a button with the same text
        TapAt(805, 452);
        Pass();
    }
    void Read() { Tap(CommonMsgNo::COMMON_MSG_ALERT_OK); }
    void Undo() { Tap(EditNo::HOUSING_UNDO_BUTTON); }

    // Hides the fixture's Find, which looks for items; a test that needs that one has to name
    // MenuFixture. With several blocks of the same object, the first in dicBlockInstance is
    // returned.
    std::int32_t Find(std::int32_t objectId) { // returns the block's number, or -1
        for (const auto& [number, block] : GetRoom().dicBlockInstance)
            if (block->GetMasterData().id == objectId)
                return number;
        return -1;
    }
    // Expects the number of an existing block, as the result is dereferenced. The tap lands on
    // whatever is in front at that point, so nothing may cover the block.
    void TapBlock(std::int32_t number) { // taps the block at its position on the floor
        const HousingBlock& block = *GetRoom().FindBlock(number);
        const engine::Vector3 place = CameraManager::GetCamera().WorldToScreenPoint(
            HousingUtility::CalcPlace(block.GetGridPos(), HousingGridPosition(GetRoom().housingData.roomSize)));
        driver->Tap({place.x, place.y});
        Pass(45);
    }
    // Snapshots are compared with ==, so the order of the blocks has to agree too.
    std::vector<HousingEditObjectData> GetObjects() {
        std::vector<HousingEditObjectData> objects;
        for (const auto& [number, block] : GetRoom().dicBlockInstance)
            objects.push_back(GetRoom().Export(number));
        return objects;
    }
};

constexpr std::int32_t oakWall = 5101, oakBed = 5108, oakTable = 5109,
                       glassRoof = HousingUtility::DEFAULT_ROOM_EXTERIOR_CEILING_ID + 2;

TEST_F(HousingEditWindows, ChangeWallsFloorAndCeiling) {
    Walk();
    EnterEditor();
    Picture("room");
    Tap(EditNo::HOUSING_EDIT_MENU_BUTTON_HELP);
    // While the help is open, the check for network errors is off; closing the help has to turn it
    // on again.
    EXPECT_TRUE(main->field->fieldContext.networkErrorCheckDisabled);
    driver->PressKey(engine::KeyCode::Escape);
    Await(EditNo::HOUSING_EDIT_MENU_BUTTON_EXTERIOR);
    EXPECT_FALSE(main->field->fieldContext.networkErrorCheckDisabled);
    Pass();
    const HousingRoomId before = GetRoom().housingData.roomId;
    Tap(EditNo::HOUSING_EDIT_MENU_BUTTON_EXTERIOR);
    Picture("exterior");
    Tap(EditNo::HOUSING_ROOM_CEILING);
    Tap(GlobalData::masterDatas->masterHousingCeilingData->GetById(HousingUtility::DEFAULT_ROOM_EXTERIOR_CEILING_ID + 2)
            ->viewName);
    Picture("exterior_locked");
    Tap(EditNo::HOUSING_DECIDE); // fails, as the player doesn't own this ceiling yet
    Picture("exterior_refused");
    Read();
    EXPECT_EQ(GetRoom().housingData.roomId, before);
    Tap(GetText(EditNo::HOUSING_EDIT_EXTERIOR_LIST_UNLOCK, 5)); // taps the price
    Picture("exterior_price");
    Agree();
    Picture("exterior_cost");
    Pay();
    Await(EditNo::HOUSING_EXTERIOR_UNLOCK_SUCCESS);
    Pass();
    // The ceiling costs 5 coins, so the player began with 30. Paying just unlocks it: the room
    // changes with the next tap on Decide.
    EXPECT_EQ(Count(ItemConstant::ITEM_HOUSING_COIN), 25);
    Read();
    Tap(EditNo::HOUSING_DECIDE);
    EXPECT_EQ(GetRoom().housingData.roomId.ceilingId, glassRoof);
    Picture("glass_roof");
    Undo();
    EXPECT_EQ(GetRoom().housingData.roomId, before);
}

TEST_F(HousingEditWindows, ResizeTheRoom) {
    const auto getSize = [](std::int32_t grade) {
        return GlobalData::masterDatas->masterHousingNpcuiGradeData->GetById(grade)->itemName;
    };
    Walk();
    // Reuses the unique id of the coins in the bag, so their stack becomes 10 instead of a second
    // one being added. The medium room costs just that, which leaves 0 for the attempt to buy the
    // next size.
    GiveItem(MenuFixture::Find(ItemConstant::ITEM_HOUSING_COIN)->uniqueId, ItemConstant::ITEM_HOUSING_COIN, 10);
    ComeBack();
    EnterEditor();
    const std::vector<HousingEditObjectData> before = GetObjects();
    Tap(EditNo::HOUSING_EDIT_ROOM_SIZE);
    Tap(getSize(2));
    Picture("size_locked");
    Tap(EditNo::HOUSING_DECIDE);
    Read();
    Tap(GetText(HousingNpcuiMsgNo::HOUSING_EXTEROR_UNLOCK_COST_FORMAT, 10));
    Agree();
    Pay();
    Await(EditNo::HOUSING_EDIT_ROOM_SIZE_UNLOCK_RESULT_SUCCESS);
    Pass();
    EXPECT_EQ(Count(ItemConstant::ITEM_HOUSING_COIN), 0);
    Read();
    Tap(getSize(3));
    Tap(GetText(HousingNpcuiMsgNo::HOUSING_EXTEROR_UNLOCK_COST_FORMAT, 20));
    Await(GetText(EditNo::HOUSING_EDIT_ALERT_MESSAGE_COIN_NOT_ENOUGH, getSize(3), 20, 0));
    Read();
    Tap(getSize(2));
    Picture("size");
    Tap(EditNo::HOUSING_DECIDE);
    EXPECT_EQ(GetRoom().housingData.roomSize, HousingRoomSizeFlag::M);
    // Compares just the number, since the portals move with the walls when the size changes.
    EXPECT_EQ(GetObjects().size(), before.size());
    Picture("medium");

    // Objects outside of the smaller room are removed, and the portals are moved to its walls.
    GetRoom().CreateBlock(oakWall, {0, 0, 0}, 0);
    // Includes the new wall in the corner. Shrinking the room must drop it after a question, and
    // one undo must bring back both the size and the wall.
    const std::size_t count = GetRoom().dicBlockInstance.size();
    Tap(EditNo::HOUSING_EDIT_ROOM_SIZE);
    Tap(getSize(1));
    Tap(EditNo::HOUSING_DECIDE);
    Picture("smaller");
    Agree();
    EXPECT_EQ(GetRoom().housingData.roomSize, HousingRoomSizeFlag::S);
    // Equals the first snapshot, so the way to the medium size and back also returns the portals
    // to their first places.
    EXPECT_EQ(GetObjects(), before);
    Undo();
    EXPECT_EQ(GetRoom().housingData.roomSize, HousingRoomSizeFlag::M);
    EXPECT_EQ(GetRoom().dicBlockInstance.size(), count);
}

TEST_F(HousingEditWindows, ClearTheRoomAndApplyAPlan) {
    constexpr std::int32_t studioPlan = 5123;
    Walk();
    ChangeRecord(server::bagShelf, 900001, [&](ItemDataPacketParameter& item) {
        item.itemUniqueId = 900001;
        item.itemId = studioPlan;
        item.itemStack = 1;
    });
    ComeBack();
    EnterEditor();
    const std::vector<HousingEditObjectData> before = GetObjects();
    const auto count = [&](HousingObjectCategory category) {
        return std::ranges::count_if(GetRoom().dicBlockInstance, [=](const auto& each) {
            return each.second->GetMasterData().category == category;
        });
    };
    const auto blocks = count(HousingObjectCategory::Block), furniture = count(HousingObjectCategory::Furniture);
    // Each round is undone, so the second one starts from the full room again and the counts taken
    // before the loop hold for both.
    for (const bool isFurniture : {true, false}) { // deletes only one kind
        Tap(EditNo::HOUSING_EDIT_MENU_BUTTON_DELETE);
        TapAt(640, isFurniture ? 373 : 293); // tapped by position, as other buttons have the same texts
        Pass();
        Agree();
        Read();
        EXPECT_EQ(count(HousingObjectCategory::Block), isFurniture ? blocks : 0);
        EXPECT_EQ(count(HousingObjectCategory::Furniture), isFurniture ? 0 : furniture);
        Undo();
    }
    // Without blocks and furniture to begin with, the loop would compare 0 with 0 and show
    // nothing.
    EXPECT_TRUE(blocks > 0 && furniture > 0);
    Tap(EditNo::HOUSING_EDIT_MENU_BUTTON_DELETE);
    Picture("clear");
    Tap(EditNo::HOUSING_EDIT_DELETE_ALL);
    Agree();
    Read();
    EXPECT_EQ(GetRoom().dicBlockInstance.size(), 4u); // only the portals are left
    Picture("empty");

    Tap(EditNo::HOUSING_EDIT_BUNDLE_LOCATE);
    Tap(world::StudioPlan);
    Await(EditNo::HOUSING_EDIT_BLUEPRINT_NEED_NUM);
    Pass();
    Picture("plans");
    Tap(EditNo::HOUSING_DECIDE);
    EXPECT_GE(Find(oakBed), 0);
    EXPECT_EQ(Find(oakWall), -1);
    Picture("studio");
    // One undo takes back the plan, the other the deletion. The snapshot dates from before both.
    Undo();
    Undo();
    EXPECT_EQ(GetObjects(), before);
}

TEST_F(HousingEditWindows, AdjustObjectPositions) {
    Walk();
    EnterEditor();
    Tap(EditNo::HOUSING_EDIT_MENU_BUTTON_DELETE); // opens the options for deleting objects
    TapAt(640, 293);                              // deletes all blocks, as one could cover the table
    Pass();
    Agree();
    Read();
    const std::int32_t table = Find(oakTable);
    // Taken after the blocks were deleted, so the single undo below has to lead back to this state
    // and not to the full room.
    const HousingEditObjectData before = GetRoom().Export(table);
    TapBlock(table);
    Picture("ring");
    Tap(EditNo::HOUSING_SELECT_SETTING);
    Picture("settings");
    Tap(EditNo::HOUSING_FALLOFF_TITLE);
    EXPECT_TRUE(GetRoom().FindBlock(table)->GetFallOffFlag());
    Tap(EditNo::HOUSING_ADJUST_TITLE);
    TapAt(1220, 310); // moves the table along x with the slider's arrow button
    Pass(10);
    Picture("adjust");
    EXPECT_GT(GetRoom().Export(table).adjust.X, 0);
    // Resetting the position cancels the move, so the switched fall-off flag is the change left to
    // undo.
    Tap(EditNo::HOUSING_ADJUST_START_POS);
    EXPECT_EQ(GetRoom().Export(table).adjust.X, 0);
    Tap(EditNo::HOUSING_CLOSE);
    Tap(EditNo::HOUSING_CLOSE);
    Tap(EditNo::HOUSING_SELECT_CANCEL);
    Undo(); // undoes the only change
    EXPECT_EQ(GetRoom().Export(table), before);

    TapAt(1220, 655); // opens the list of objects
    Pass();
    Picture("blocks");
    TapAt(764, 272); // opens the furniture tab
    Pass();
    TapAt(480, 378); // selects the first piece of furniture
    Pass();
    Picture("furniture");
    Tap(EditNo::HOUSING_DECIDE);
    // Decide in the list hands the object over as the selection; without one, the next line would
    // follow a null pointer.
    ASSERT_TRUE(GetRoom().selectedBlockData);
    EXPECT_EQ(GetRoom().selectedBlockData->objData->category, HousingObjectCategory::Furniture);
    Picture("chosen");
}

// Objects bought from the shopkeeper Dilly are available in the room editor.
TEST_F(HousingEditWindows, BoughtObjectsAreAvailable) {
    Walk();
    Touch(world::Dilly, Answer{world::Dilly, 2});
    Pass();
    Picture("housekeeper");
    Tap(Answer{world::Dilly, 2});
    Await(GetText(world::Item(oakWall)));
    Pass();
    Picture("shop");
    // Both numbers are read before the purchase: one wall costs 15 gold, and the stack in the
    // editor must later equal the number of walls in the bag.
    const std::int32_t gold = GetInventory().gold.money, walls = Count(oakWall);
    TapRow(GetText(world::Item(oakWall)), 600);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    Await(NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_INFO_SUCCESS);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    EXPECT_EQ(GetInventory().gold.money, gold - 15);
    EXPECT_EQ(Count(oakWall), walls + 1);
    Tap(closeText);
    // The shop belongs to the script of the talk, which has to end before the room is entered.
    Wait([&] { return IsWalking() && !main->field->IsScriptRun(); });
    Pass();

    EnterEditor();
    TapAt(1220, 655); // opens the list of objects
    Pass();
    TapAt(480, 378); // selects the first block
    Pass();
    Picture("bought");
    Tap(EditNo::HOUSING_DECIDE);
    ASSERT_TRUE(GetRoom().selectedBlockData);
    EXPECT_EQ(GetRoom().selectedBlockData->objData->id, oakWall);
    EXPECT_EQ(GetRoom().selectedBlockData->stack, walls + 1);
}

} // namespace
} // namespace game
