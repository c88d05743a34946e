/*
 * Opens the minimap over a small artificial map and checks its texts, symbols, size and place on
 * the screen. The fixture fills a field context with its own managers, adds the leader and a warp,
 * and then loads the map. Tests move or add characters through the shared manager and wait some
 * frames for the minimap to follow. Symbols without text are checked by sampling the colour at a
 * place calculated from the centre of the map.
 */
#include "Pictures.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/SaveData.h"
#include "field/FieldContext.h"
#include "field/hud/UIFieldMiniMap.h"
#include "field/hud/UIFieldMiniMapNameFrame.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "field/map/MapObjectResource.h"
#include "field/map/TriggerManager.h"
#include "field/map/TriggerVolume.h"
#include "net/message/battle/GroupMessages.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/UIScreen.h"
#include "ui/panel/menu/UIMenuButton.h"

#include <string>

namespace game {
namespace {

using engine::Vector3;

// A map of 100 x 100 around the origin with a warp. The player is at the centre.
class MiniMap : public PanelFixture {
protected:
    MiniMap() {
        LoadForField();
        // The context merely points to members of the fixture, so they have to be in place before
        // the minimap is opened with it.
        context.characterManager = &characters;
        context.messageResource = GlobalData::messageResource.get();
        context.actionPointManager = &points;
        context.mapObjectResource = &objects;
        context.triggerManager = &triggers;
        // Must equal the network id of the leader added next, as this is how the character and the
        // saved player belong together.
        GlobalData::saveData->GetPlayer().id = 7;
        leader = Add(CharacterType::Player, 7, {});
        // A warp needs two parts: this row with its icon and position, and an enabled volume of
        // the same type in the trigger manager.
        MapTriggerData& row = objects.masterTriggerData.records.emplace_back();
        row.triggerType = MapTriggerType::Warp;
        row.iconType = decltype(row.iconType)(MiniMapIconType::Warp);
        row.position = {25, 0, 25};
        auto volume = std::make_unique<TriggerVolume>(MapTriggerType::Warp);
        volume->SetEnabled(true);
        triggers.Add(std::move(volume));
        map.mapSettingData.collisionMin = {-50, 0, -50};
        map.mapSettingData.collisionMax = {50, 0, 50};
        map.mapSettingData.minimapName = "000_common_2"; // any image
        map.distance = 40;
        minimap = Open<UIFieldMiniMap>(context);
        minimap->loadMinimap(map);
        driver->Frames(20);
    }
    ~MiniMap() override { characters.Destroy(); }
    // Puts the character straight into the manager's list. The returned pointer lets a test move
    // it later.
    std::shared_ptr<Character> Add(CharacterType type, std::int32_t id, Vector3 position) {
        const auto character = std::make_shared<Character>(engine::SceneObject::Create("Character"), type);
        character->SetNetworkId(id);
        character->SetPosition(position);
        characters.characters.push_back(character);
        return character;
    }

    // Returns the centre of the map image, where the player is.
    static engine::Vector2 GetMiddle(std::int32_t size) {
        // The image is 8 units from the right edge and 25 + 80 = 105 below the top. For a size of
        // 176, the centre is therefore 8 + 88 = 96 from the right and 193 from the top.
        return {static_cast<float>(UIGlobal::uiScreen->getRightX() - 8 - size / 2),
                static_cast<float>(UIGlobal::uiScreen->getTopY() + 25 + 80 + size / 2)};
    }

    FieldContext context;
    CharacterManager characters;
    MapActionPointManager points;
    MapObjectResource objects;
    TriggerManager triggers;
    MapData map;
    std::shared_ptr<Character> leader;
    std::shared_ptr<UIFieldMiniMap> minimap;
};

TEST_F(MiniMap, ShowsPlacesAndCanBeEnlarged) {
    // The percentage is the distance of 40 set in the fixture.
    EXPECT_TRUE(driver->FindText("40%"));
    EXPECT_FALSE(minimap->IsShowingBigMap());
    bool heard = false;
    minimap->onSizeChangeButtonPushed = [&](bool big) { heard = big; };
    const UIMenuButton& button = minimap->GetNameFrame().getSizeChangeButton();
    Add(CharacterType::Person, 30, {-25, 0, 0});
    minimap->SetAnnounceIconSize(1);
    minimap->SetAnnounceIconToPosition(0, 0, -25, QuestOutsideOption::OfferAnnounce);
    driver->Tap(ToScreen(button.getX(), button.getY()));
    driver->Frames(60);
    EXPECT_TRUE(heard);
    EXPECT_TRUE(minimap->IsShowingBigMap());
    minimap->setPlayerPosVisible(true);
    leader->SetPosition({12.7f, 0.2f, -7.9f});
    driver->Frames(20);
    // Fractions are cut off towards zero, so 12.7 gives 12 and -7.9 gives -7, not -8.
    EXPECT_TRUE(driver->FindText("(12,0,-7)"));
    EXPECT_FALSE(minimap->CheckInDungeon());
    TakePicture(*driver, "map");
}

TEST_F(MiniMap, ShowsCharactersWheneverEnlarged) {
    minimap->setMapSize(true);
    driver->Frames(60);
    const engine::Vector2 middle = GetMiddle(512);
    const auto getColor = [&] {
        // The character is 25 of 100 units from the centre, which is 128 on a map of 512, so 126
        // hits its symbol. Negative x lies to the right on the map.
        return GetColor(static_cast<std::int32_t>(middle.x) + 126, static_cast<std::int32_t>(middle.y));
    };
    const engine::Color32 nobody = getColor();
    Add(CharacterType::Person, 30, {-25, 0, 0});
    driver->Frames(20);
    const engine::Color32 somebody = getColor();
    EXPECT_NE(somebody, nobody);
    // Shrinking and enlarging the map again must bring the symbol back to the same place, although
    // no character was added since.
    for (const bool big : {false, true}) {
        minimap->setMapSize(big);
        driver->Frames(30);
    }
    EXPECT_EQ(getColor(), somebody);
}

TEST_F(MiniMap, ShowsCameraDirection) {
    const engine::Vector2 middle = GetMiddle(176);
    const auto getColor = [&](float yaw) {
        leader->GetTransform().SetLocalEulerAngles({0, yaw, 0});
        CameraManager::GetCameraField().SetCharacter(leader); // places the camera behind the leader
        CameraManager::GetCameraField().SetCharacter(nullptr);
        driver->Frames(2);
        // This point is 24 units below the player's place. Turning the view by half a circle must
        // change its colour.
        return GetColor(static_cast<std::int32_t>(middle.x), static_cast<std::int32_t>(middle.y) + 24);
    };
    EXPECT_NE(getColor(0), getColor(180));
}

TEST_F(MiniMap, MovesDownDuringGroupBattlesInPortrait) {
    const UIFieldMiniMapNameFrame& frame = minimap->GetNameFrame();
    // Distance between the frame and the top of the screen, less 56. A result of 25 means 81 units
    // below the top, and 95 means 151.
    const auto getOffset = [&] { return frame.getTopY() - UIGlobal::uiScreen->getTopY() - 56; };
    // An empty state message is enough to start the group battle. In landscape, the frame keeps
    // its offset of 25.
    context.groupBattleInfo.OnRecvGroupBattleStateInfo({});
    driver->Frames(1);
    EXPECT_EQ(getOffset(), 25);
    Resize(720, 1280); // the screen is rotated during the group battle
    EXPECT_EQ(getOffset(), 95);
    TakePicture(*driver, "map_upright");
    const UIMenuButton& button = frame.getSizeChangeButton();
    // Touches a point beside the button, 100 to the left and 80 below it, which has to enlarge the
    // map as well.
    driver->Tap(ToScreen(button.getX() - 100, button.getY() + 80));
    driver->Frames(3);
    EXPECT_TRUE(minimap->IsShowingBigMap());
}

} // namespace
} // namespace game
