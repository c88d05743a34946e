/*
 * Tests housing widgets one at a time on a layer, without a running field. The fixture supplies
 * what they need: a context that points to its own lists of characters and objects, and a field
 * with fixed answers. Where a widget has an `Update`, the test calls it in turn with frames:
 * frames deliver taps and draw, and updates act on them. The widgets are local objects, and each
 * test ends its own with `Destroy()`.
 */
#include "Pictures.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/HousingNpcuiMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "engine/graphics/Camera.h"
#include "field/FieldContext.h"
#include "field/director/FieldSceneDirector.h"
#include "field/housing/HousingData.h"
#include "field/hud/TargetMenuField.h"
#include "field/hud/housing/LegacyUIHousingRoomMenuButtons.h"
#include "field/hud/housing/LegacyUIHousingRoomName.h"
#include "field/hud/housing/LegacyUIHousingTargetMenu.h"
#include "field/info/LikeTargetList.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "menus/housing/edit/LegacyUIHousingBlockListMenu.h"
#include "ui/widgets/WidgetFixture.h"

namespace game {
namespace {

// Writes a word for each transition instead of opening a menu, so that a test can check which ones
// came, how often and in what order.
struct HousingDirector : FieldSceneDirector {
    HousingDirector() = default;
    void TransitionHousingRoomLikeMenu() override { log += "like "; }
    void TransitionHousingRoomFavoriteMenu() override { log += "favourite "; }
    void TransitionHousingRoomSearch() override { log += "search "; }
    void TransitionHousingRoomExitMenu() override { log += "exit "; }
    std::string log;
};

// Keeps the controls enabled and ignores requests to approach or talk, so the outcome depends on
// the menu's choice of target alone.
struct HousingTargetField : TargetMenuField {
    bool IsUIFieldControlEnabled() const override { return true; }
    bool IsKeyControlEnabled() const override { return true; }
    void ApproachActor(const Character&) override {}
    void StartTalk(const std::shared_ptr<Character>&, const FieldTutorialContext*) override {}
};

// The player looks along z. Targets are chosen by their distance from a point one unit ahead.
class HousingWidgets : public WidgetFixture {
protected:
    HousingWidgets() {
        LoadForField();
        context.characterManager = &characters;
        context.actionPointManager = &points;
        context.messageResource = GlobalData::messageResource.get();
        // Must equal the network ID of the player character added below.
        GlobalData::saveData->GetPlayer().id = 7;
        Add(CharacterType::Player, 7, "Mira", {});
    }
    // Runs before the base fixture is torn down.
    ~HousingWidgets() override { characters.Destroy(); }

    std::shared_ptr<Character> Add(CharacterType type, std::int32_t id, const char* name, engine::Vector3 position) {
        const auto character = std::make_shared<Character>(engine::SceneObject::Create(name), type);
        character->SetNetworkId(id);
        character->CreateDisplayName(name);
        character->SetPosition(position);
        // Goes straight into the list that the context points to, where the next `Update` of a
        // menu can find it.
        characters.characters.push_back(character);
        return character;
    }

    FieldContext context;
    CharacterManager characters;
    MapActionPointManager points;
    HousingTargetField field;
};

TEST_F(HousingWidgets, ShowActionsOfTheNearestObject) {
    LegacyUIHousingTargetMenu menu(GetLayer(), creator, context, field);
    // Runs two rounds by default, so that a change noticed in one round can be drawn or acted on
    // in the next.
    const auto update = [&](int frames = 2) {
        for (int i = 0; i < frames; ++i) {
            menu.Update();
            driver->Frames(1);
        }
    };
    menu.SetActive(true);
    update();
    EXPECT_FALSE(IsShown(FieldMsgNo::FIELD_MSG_MENU_TARGET));

    // Targets are measured from z = 1, so the chest at 2 and the lamp at 0 are both one unit away.
    // The chest must win.
    const auto chest = points.CreateActionGimmick({.id = 1, .position = {0, 0, 2}, .name = "Chest"});
    points.CreateActionGimmick({.id = 2, .position = {0, 0, 0}, .name = "Lamp"}); // at the same distance as the chest
    update();
    TakePicture(*driver, "housing_target");
    EXPECT_TRUE(IsShown(FieldMsgNo::FIELD_MSG_MENU_TARGET) && IsShown("Chest"));
    driver->Tap(*driver->FindText("Chest"));
    update();
    EXPECT_TRUE(chest->IsOpened());

    engine::Camera& camera = CameraManager::GetCamera();
    // Looks along z from 6 units behind the player, so that the chest is in view and its screen
    // position can be clicked.
    camera.GetTransform().SetLocalPosition({0, 0, -6});
    camera.GetTransform().SetLocalRotation({});
    const engine::Vector3 place = camera.WorldToScreenPoint(chest->GetPosition());
    // A click 300 pixels beside the chest is a miss: the menu returns false and the chest stays
    // open.
    EXPECT_FALSE(menu.OnPointerClick({place.x + 300, place.y}));
    update();
    EXPECT_TRUE(chest->IsOpened());
    // A hit uses the current target again, which closes the open chest.
    EXPECT_TRUE(menu.OnPointerClick({place.x, place.y}));
    update();
    EXPECT_FALSE(chest->IsOpened());

    // This object has a name, but no action.
    const auto door = Add(CharacterType::HousingGimmick, 20, "Door", {0, 0, 1.2f});
    update();
    EXPECT_TRUE(IsShown("Door"));
    // The door is 0.2 units from the point and displaces the chest at 1 unit. A click on the chest
    // then does nothing, because it is no longer the target.
    EXPECT_FALSE(menu.OnPointerClick({place.x, place.y}));
    driver->Tap(*driver->FindText("Door"));
    update();
    EXPECT_FALSE(chest->IsOpened());

    // The current target stays selected if a new one is only slightly nearer.
    points.Clear();
    // The distances that follow are 2.4, 2.6, 2.4 and 1. The door is kept at 2.4, lost at 2.6 and
    // not taken back at 2.4, so a held target has a longer reach than a new one. Without this, the
    // menu would flicker at the edge of the range.
    door->SetPosition({0, 0, 3.4f});
    update();
    EXPECT_TRUE(IsShown("Door"));
    door->SetPosition({0, 0, 3.6f});
    update();
    EXPECT_FALSE(IsShown("Door"));
    door->SetPosition({0, 0, 3.4f});
    update();
    EXPECT_FALSE(IsShown("Door"));
    door->SetPosition({0, 0, 2});
    update();
    EXPECT_TRUE(IsShown("Door"));
    menu.SetActive(false);
    driver->Frames(1);
    EXPECT_FALSE(IsShown("Door") || IsShown(FieldMsgNo::FIELD_MSG_MENU_TARGET));
    menu.Destroy();
}

TEST_F(HousingWidgets, VisitorsCanLikeAndLeaveTheRoom) {
    HousingDirector director;
    LikeTargetList likes;
    LegacyUIHousingRoomMenuButtons buttons(GetLayer(), creator, context.messageResource->housingNpcuiMessage);
    // Character 7 visits a room of owner 9.
    buttons.SetRoomOwnerData({.ownerCharacterId = 9}, 7);
    EXPECT_FALSE(IsShown(HousingNpcuiMsgNo::HOUSING_FAVORITE));
    buttons.SetActive(true);
    driver->Frames(1);
    for (const std::string& text : {GetText(HousingNpcuiMsgNo::HOUSING_ROOM_MENU_POPUP_ROOM_LIKE_TITLE),
                                    GetText(HousingNpcuiMsgNo::HOUSING_FAVORITE),
                                    GetText(HousingNpcuiMsgNo::HOUSING_ROOM_MENU_BUTTON_ROOM_CHANGE),
                                    GetText(HousingNpcuiMsgNo::HOUSING_ROOM_MENU_BUTTON_ROOM_EXIT)}) {
        ASSERT_TRUE(IsShown(text)) << text;
        driver->Tap(*driver->FindText(text));
        // A tap counts once: the first `Update` calls the director and returns true, and the
        // second finds nothing left to do.
        EXPECT_TRUE(buttons.Update(director, likes)) << text;
        driver->Frames(1);
        EXPECT_FALSE(buttons.Update(director, likes)) << text;
    }
    EXPECT_EQ(director.log, "like favourite search exit ");
    // With owner 9 in the list, the next `Update` takes the like button away.
    likes.AddTarget(9);
    buttons.Update(director, likes);
    driver->Frames(1);
    EXPECT_FALSE(IsShown(HousingNpcuiMsgNo::HOUSING_ROOM_MENU_POPUP_ROOM_LIKE_TITLE));
    // The player's own room offers neither like nor favourite. In the second room, `true` removes
    // the favourite button only. Its like button is back although `likes` contains owner 9,
    // because no `Update` follows `SetRoomOwnerData`.
    for (const HousingData& room : {HousingData{7, false}, HousingData{9, true}}) {
        buttons.SetRoomOwnerData(room, 7);
        driver->Frames(1);
        EXPECT_FALSE(IsShown(HousingNpcuiMsgNo::HOUSING_FAVORITE));
        EXPECT_EQ(IsShown(HousingNpcuiMsgNo::HOUSING_ROOM_MENU_POPUP_ROOM_LIKE_TITLE), room.ownerCharacterId != 7);
        EXPECT_TRUE(IsShown(HousingNpcuiMsgNo::HOUSING_ROOM_MENU_BUTTON_ROOM_EXIT));
    }
    buttons.Destroy();
}

TEST_F(HousingWidgets, BlockListScrollsToTheSelectedBlock) {
    // The blocks point to `item` and `wall`, and the menu receives a pointer into `blocks`. All
    // three must outlive the menu, and the vector must not grow once it is open.
    const ItemData item;
    HousingObjectData wall;
    wall.category = HousingObjectCategory::Block;
    std::vector<HousingBlockItemData> blocks; // the menu shows them in rows of four
    // The stacks all differ, so a stack's text identifies one block. Twenty blocks make five rows.
    for (std::int32_t stack = 101; stack <= 120; ++stack)
        blocks.push_back({stack, &item, &wall});
    LegacyUIHousingBlockListMenu menu(GetLayer(), creator, *context.messageResource);
    // Returns the height of the chosen row, read from the block before the chosen one. `index`
    // must not be a multiple of four, or that block would be in the row above, or missing for 0.
    // The calls use 5, 2, 13 and 18.
    const auto findChosen = [&](std::size_t index) {
        menu.Open(blocks, &blocks[index]);
        driver->Frames(60);
        menu.Update();
        driver->Frames(1);
        TakePicture(*driver, "housing_blocks");
        // The previous block in the list
        return FindText(GetText(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_ITEM_STACK, blocks[index - 1].stack))
            .value_or(engine::Vector2{})
            .y;
    };
    // Index 5 is in the second row. A text that is not found gives 0, which the next check rules
    // out.
    const float second = findChosen(5);
    EXPECT_GT(second, 0);
    // The first row cannot scroll down to that height and stays above it, where y is larger.
    EXPECT_GT(findChosen(2), second);
    // The fourth row scrolls to the height of the second.
    EXPECT_FLOAT_EQ(findChosen(13), second);
    EXPECT_LT(findChosen(18), second) << "The list ends there.";
    menu.Destroy();
}

TEST_F(HousingWidgets, ShowAndChangeTheRoomName) {
    LegacyUIHousingRoomName name(GetLayer(), creator, context.messageResource->housingNpcuiMessage);
    name.SetRoomName("Library");
    driver->Frames(2);
    TakePicture(*driver, "housing_name");
    ASSERT_TRUE(IsShown("Library") && IsShown(HousingNpcuiMsgNo::HOUSING_EDIT_ROOM_NAME_CHANGE));
    driver->Tap(*FindText(HousingNpcuiMsgNo::HOUSING_EDIT_ROOM_NAME_CHANGE));
    EXPECT_TRUE(name.GetPushedChangeButton());
    // Hides the button alone: the name stays, and the earlier push is no longer reported.
    name.SetChangeButtonActive(false);
    driver->Frames(1);
    EXPECT_TRUE(IsShown("Library") && !IsShown(HousingNpcuiMsgNo::HOUSING_EDIT_ROOM_NAME_CHANGE) &&
                !name.GetPushedChangeButton());
    name.SetActive(false);
    driver->Frames(1);
    EXPECT_FALSE(IsShown("Library"));
    name.Destroy();
}

} // namespace
} // namespace game
