/*
 * Checks which character the target menu offers, how a tap on its name or body starts a talk, and
 * how touches are passed on when the menu doesn't want them. A substitute for the field writes the
 * calls it gets into a log, which the tests compare and empty. The menu looks for characters that
 * came or went in checkAddAndRemoveCharacter, which the fixture's Frames calls before drawing.
 * Characters, action points and the field are members of the fixture and are passed to the menu as
 * services.
 */
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "character/input/CharacterInput.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "data/player/SaveData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "field/hud/LegacyUIFieldTouchPanel.h"
#include "field/hud/TargetMenuField.h"
#include "field/hud/UIFieldTargetMenu.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/message/UIPopupMessageManager.h"

namespace game {
namespace {

using engine::Vector3;

struct TargetField : TargetMenuField {
    bool IsUIFieldControlEnabled() const override { return isEnabled; }
    bool IsKeyControlEnabled() const override { return true; }
    void StartTalk(const std::shared_ptr<Character>& character, const FieldTutorialContext*) override {
        log += "talk to " + character->GetDisplayName() + " ";
    }
    void ApproachActor(const Character& actor) override {
        log += "near " + actor.GetDisplayName() + " ";
        // Comes after the log entry because the callback may remove the actor whose name was just
        // read.
        if (onApproach)
            onApproach();
    }
    // Empties the log while returning it, so the next check sees just what happened in between.
    std::string Take() { return std::exchange(log, ""); }
    std::string log;
    std::function<void()> onApproach;
    bool isEnabled = true;
};

// The player looks along z. Targets are chosen by their distance from a point one unit ahead.
class TargetMenu : public PanelFixture {
protected:
    TargetMenu() {
        LoadForField();
        // The same id as the character added next, which makes Mira the player.
        GlobalData::saveData->GetPlayer().id = 7;
        Add(CharacterType::Player, 7, "Mira", {});
        menu = Open<UIFieldTargetMenu>(
            UIFieldTargetMenu::Services{points, characters, field, GlobalData::messageResource->fieldMessage});
        Frames(20);
    }
    ~TargetMenu() override { characters.Destroy(); }

    // Characters are set up so that they can be talked to. The manager's list shares ownership
    // with the returned pointer, so a character lives on when a test ignores the result.
    std::shared_ptr<Character> Add(CharacterType type, std::int32_t id, const char* name, Vector3 position) {
        const auto character = std::make_shared<Character>(engine::SceneObject::Create(name), type);
        character->SetNetworkId(id);
        character->CreateDisplayName(name);
        character->SetPosition(position);
        character->talkEnabled = true;
        character->scriptId = 1;
        characters.characters.push_back(character);
        return character;
    }
    // Use this rather than the driver's function wherever the menu has to notice added, moved or
    // removed characters.
    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            menu->checkAddAndRemoveCharacter();
            driver->Frames(1);
        }
    }

    CharacterManager characters;
    MapActionPointManager points;
    TargetField field;
    std::shared_ptr<UIFieldTargetMenu> menu;
};

TEST_F(TargetMenu, ShowsNearestCharacter) {
    // From the point at z = 1, the villager is 1.9 units away and the other player 0.7.
    const auto villager = Add(CharacterType::NonPlayer, 20, "Baker", {0, 0, 2.9f});
    const auto other = Add(CharacterType::Person, 30, "Rill", {0, 0, 1.7f});
    Frames(20);
    EXPECT_TRUE(IsShown("Baker")); // the villager takes precedence over the nearer player
    // Rill is near as well, but no approach is reported for this type of character.
    EXPECT_EQ(field.Take(), "near Baker ");
    driver->Tap(*driver->FindText("Baker"));
    Frames(5);
    EXPECT_EQ(field.Take(), "talk to Baker ");

    field.isEnabled = false; // a side panel is open
    Frames(30);
    EXPECT_FALSE(IsShown("Baker"));
    field.isEnabled = true;
    // Now 2.6 units from the point, which is out of reach, so the menu falls back to the other
    // player.
    villager->SetPosition({0, 0, 3.6f});
    Frames(20);
    EXPECT_TRUE(IsShown("Rill"));
    driver->Tap(*driver->FindText("Rill"));
    Frames(5);
    EXPECT_EQ(field.Take(), "talk to Rill ");
    other->SetPosition({0, 0, 9});
    Frames(30);
    EXPECT_FALSE(IsShown("Rill"));
}

TEST_F(TargetMenu, ApproachedActorsMayDisappear) {
    Add(CharacterType::NonPlayer, 20, "Baker", {0, 0, 1});
    Add(CharacterType::NonPlayer, 21, "Bird", {0, 0, 1.5f});
    // The call for Baker already removes both actors. Bird must still be reported, so the menu has
    // to keep the characters it found alive until it has gone through them. The player is first in
    // the list and remains.
    field.onApproach = [&] {
        while (characters.characters.size() > 1)
            characters.RemoveCharacter(characters.characters.back());
    };
    Frames(2);
    EXPECT_EQ(field.Take(), "near Baker near Bird ");
}

TEST_F(TargetMenu, TappedCharacterIsSelected) {
    Add(CharacterType::NonPlayer, 20, "Baker", {0, 0, 1});
    // Baker stands exactly at the point and would be chosen by distance, while Smith is 1.5 units
    // away. The tap has to override this.
    const auto smith = Add(CharacterType::NonPlayer, 21, "Smith", {1.5f, 0, 1});
    Frames(5);
    // Discards the approach entries, so the final check sees the talk alone.
    field.Take();
    engine::Camera& camera = CameraManager::GetCamera();
    // Places the camera behind the player and looking along z, so Smith is in view and has a
    // usable screen position.
    camera.GetTransform().SetLocalPosition({0, 0, -6});
    camera.GetTransform().SetLocalRotation({});
    const Vector3 point = camera.WorldToScreenPoint(smith->GetPosition());
    // A tap 300 pixels away from the character hits nobody, and the result tells the caller that
    // the tap is still free.
    EXPECT_FALSE(menu->OnPointerClick({point.x, point.y + 300}));
    EXPECT_TRUE(menu->OnPointerClick({point.x, point.y}));
    Frames(2);
    EXPECT_EQ(field.Take(), "talk to Smith ");
}

TEST_F(TargetMenu, GetsTapsBeforeTheField) {
    engine::RectTransform& canvas = UICanvasManager::getCanvas(0).getTransform();
    LegacyUIFieldTouchPanel& panel = LegacyUIFieldTouchPanel::Create(canvas);
    panel.SetBoxColliderSize({1280, 720});
    CharacterInput input(GlobalData::saveData->configData);
    input.Init();
    input.SetEnabled(true);
    input.OnClickFieldCallBack = [&] { field.log += "input "; };
    // The panel gets its receivers as plain pointers and callbacks, all of which have to be set
    // before the first touch.
    panel.inputController = &input;
    panel.uiFieldTargetMenu = menu.get();
    panel.uiPopupMessageManager = Open<UIPopupMessageManager>().get();
    bool isFishing = false;
    panel.fishing = [&](engine::Vector2) { return isFishing; };
    panel.field = [&](engine::Vector2) { field.log += "field "; };
    const engine::Vector2 place = ToScreen(300, 500);
    driver->Tap(place);
    // The place is away from any target, so the tap passes the menu. The field hears it first and
    // the click callback of the input then runs twice.
    EXPECT_EQ(field.Take(), "field input input ");
    isFishing = true;
    driver->Tap(place);
    // Fishing takes the tap when its callback returns true, so neither the field nor the input may
    // hear of it.
    EXPECT_EQ(field.Take(), "");
    driver->Press(place);
    driver->Frames(2);
    // Fishing is still on here, yet dragging has to move the player: the 100 pixels to the right
    // must give an x above 50.
    driver->Move(place + engine::Vector2{100, 0});
    driver->Frames(2);
    EXPECT_GT(input.moveVector.x, 50);
    driver->Release(place + engine::Vector2{100, 0});
    driver->Frames(2);
    // Letting go has to reset the movement to zero, or the player would keep walking.
    EXPECT_EQ(input.moveVector, engine::Vector2());
}

} // namespace
} // namespace game
