/*
 * Checks where the battle layout places characters and whether the camera keeps them in view. Each
 * test sets up a layout, lets characters join the battle and take places, and compares positions
 * in world coordinates. The players stand on the near side of the encounter position at x = 10 and
 * the enemies beyond it.
 */
#include "battle/BattleLayout.h"
#include "battle/BattleMain.h"
#include "battle/BattleStatus.h"
#include "camera/CameraBattle.h"
#include "character/runtime/CharacterBattleContext.h"
#include "character/runtime/CharacterFixture.h"
#include "engine/app/Screen.h"
#include "field/FieldContext.h"

namespace game {
namespace {

// Accepts an error of less than 0.001, because the places are results of rotations in floating
// point.
void ExpectSlot(engine::Vector3 place, engine::Vector3 expected) {
    EXPECT_LT(Length(place - expected), 1e-3f) << place.x << ' ' << place.y << ' ' << place.z;
}

class BattleLayoutTest : public CharacterFixture {
protected:
    BattleLayoutTest() {
        CameraManager::GetCameraBattle().battle = &battle;
        // The direction from the player to the encounter is (3, 0, 0), so the sides are separated
        // along x and the places within a side spread along z.
        battle.encountPosition = {10, 1, 0};
        battle.encountPlayerPosition = {7, 1, 0}; // the battle faces the +x direction
    }
    ~BattleLayoutTest() override { // breaks the reference cycles between targets
        for (const auto& character : battle.battleCharacters)
            character->Destroy();
    }

    // Adds the character to the battle but gives it no place. That is left to TakePlace or
    // SetLayout.
    std::shared_ptr<Character> Join(CharacterType type, std::int32_t id) {
        const auto character = Add(type, id);
        character->InitBattleContext();
        battle.battleCharacters.push_back(character);
        return character;
    }
    std::vector<std::int32_t> JoinEnemies(int count) {
        std::vector<std::int32_t> ids;
        for (int i = 0; i < count; ++i)
            ids.push_back(Join(CharacterType::Enemy, 100 + i)->NetworkId());
        return ids;
    }

    FieldContext context;
    BattleMain battle{context};
    BattleLayout layout{battle};
};

TEST_F(BattleLayoutTest, PlacesPlayersAndEnemiesOnOppositeSides) {
    layout.InitLayout(0);
    const auto player = Join(CharacterType::Player, PlayerId);
    battle.currentCharacter = player;
    ASSERT_TRUE(layout.TakePlace(*player));
    const std::vector<std::int32_t> ids = JoinEnemies(2);
    layout.SetLayout(ids);
    // Both sides need their places before this call. Afterwards the player aims at the first
    // enemy, and the enemies aim at the player.
    layout.StartSetting();

    ExpectSlot(player->GetPosition(), {10 - 0.9f, 1, 2.25f});
    ExpectSlot(player->GetTransformForward(), {1, 0, 0});
    const auto enemy = battle.GetCharacterById(ids[1]);
    ExpectSlot(enemy->GetPosition(), {11.5f, 1, -1.5f});
    ExpectSlot(enemy->GetTransformForward(), {-1, 0, 0});
    EXPECT_EQ(player->battleContext->mainTarget, battle.GetCharacterById(ids[0]));
    EXPECT_EQ(enemy->battleContext->mainTarget, player);

    // There is a single free slot between the two enemies.
    const auto late = Join(CharacterType::Enemy, 200), tooLate = Join(CharacterType::Enemy, 201);
    const BattleCharacterLayoutData* place = layout.TakePlace(*late);
    ASSERT_TRUE(place);
    ExpectSlot(place->position, {12, 1, 0});
    EXPECT_FALSE(layout.TakePlace(*tooLate));
    // The first enemy stood at z = 1.5, opposite the second at -1.5. Once it leaves, its place
    // goes to the enemy that was refused before.
    layout.LeavePlace(ids[0]);
    place = layout.TakePlace(*tooLate);
    ASSERT_TRUE(place);
    ExpectSlot(place->position, {11.5f, 1, 1.5f});
}

TEST_F(BattleLayoutTest, HasRoomForEightUsersAndAnyNumberOfEnemies) {
    layout.InitLayout(0);
    for (std::int32_t id = 1; id <= 8; ++id)
        EXPECT_TRUE(layout.TakePlace(*Join(CharacterType::Person, id)));
    const auto ninth = Join(CharacterType::Person, 9);
    // A ninth user gets no place, but GetMiddle still offers a position, the centre of the
    // encounter.
    EXPECT_FALSE(layout.TakePlace(*ninth));
    ExpectSlot(layout.GetMiddle(*ninth).position, battle.encountPosition);

    const std::vector<std::int32_t> ids = JoinEnemies(5); // the enemies stand in a row
    layout.SetLayout(ids);
    // Five enemies no longer fit the places of the small group and form a line at x = 12, from z =
    // 4 to z = -4.
    ExpectSlot(battle.GetCharacterById(ids[0])->GetPosition(), {12, 1, 4});
    ExpectSlot(battle.GetCharacterById(ids[4])->GetPosition(), {12, 1, -4});
}

TEST_F(BattleLayoutTest, LeavesRoomRoundALargeEnemy) {
    layout.InitLayout(BattleLayoutId::BossLSize);
    const std::vector<std::int32_t> ids = JoinEnemies(1);
    layout.SetLayout(ids);
    // The large enemy stands further back, at x = 14 instead of 11.5 or 12. A second enemy is put
    // to its side at z = 4, about 4.5 units away.
    ExpectSlot(battle.GetCharacterById(ids[0])->GetPosition(), {14, 1, 0});
    const BattleCharacterLayoutData* place = layout.TakePlace(*Join(CharacterType::Enemy, 200));
    ASSERT_TRUE(place);
    ExpectSlot(place->position, {12, 1, 4});
}

// The screen can also be rotated while the camera circles.
TEST_F(BattleLayoutTest, KeepsBothSidesInViewWhileTheCameraCircles) {
    layout.InitLayout(0);
    const auto player = Join(CharacterType::Player, PlayerId);
    battle.currentCharacter = player;
    ASSERT_TRUE(layout.TakePlace(*player));
    const std::vector<std::int32_t> ids = JoinEnemies(1);
    layout.SetLayout(ids);
    layout.StartSetting();
    layout.SetCameraLayout();
    CameraManager::active = true;
    CameraManager::SetClipEnabled(true);
    // Landscape, portrait and a narrower portrait follow each other without a new layout, so the
    // camera has to adapt while it continues on its way.
    for (const auto& [width, height] : {std::pair{1280, 720}, {720, 1280}, {590, 1280}}) {
        engine::Screen::ChangeNativeSize(width, height);
        for (int i = 0; i < 90; ++i) { // 30 seconds
            // The layout moves the camera's target first, then time advances, and only then is the
            // camera updated, so that the check sees the view of the current step.
            layout.UpdateCameraLayout();
            engine.Advance(1 / 3.f);
            CameraManager::Update();
            for (const auto& character : battle.battleCharacters) {
                engine::Vector3 view;
                // Tests a point one unit above the position, so the body and not just the ground
                // below it must be in view. Three steps make one second, hence i / 3 in the
                // message.
                ASSERT_TRUE(CameraManager::GetViewPosition(character->GetPosition() + engine::Vector3::Up(), view))
                    << character->NetworkId() << " is at " << view.x << ' ' << view.y << " after " << i / 3 << " s of "
                    << width << " x " << height;
            }
        }
    }
}

} // namespace
} // namespace game
