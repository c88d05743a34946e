/*
 * Leads the player from the field into a real battle and holds the game clock there. Meet has to
 * be called first, since it finds the battle that the other methods use; MeetAgain then starts
 * further battles on the same map.
 */
#pragma once

#include "battle/BattleMain.h"
#include "camera/CameraManager.h"
#include "character/runtime/CharacterManager.h"
#include "data/player/SaveData.h"
#include "field/FieldFixture.h"

#include <memory>

namespace game {

// A battle on the meadow. The server's time is paused, so only the test's own events occur.
class BattleFixture : public FieldFixture {
protected:
    using FighterPtr = std::shared_ptr<Character>;

    void Meet() {
        Walk();
        main->field->MapChangeForEvent(122, {-19, 0.1f, 14}, 0);
        Wait([&] { return main->field->fieldContext.saveData->fieldData.mapId == 122 && IsWalking(); });
        battle = main->field->sceneList.battle.get();
        MeetAgain();
        driver->Skip(60);
        CameraManager::SetBattleCamera(false);
        CameraManager::SetBattleCameraTarget(battle->currentCharacter, FindFighter(battle->battleCharacters, true));
        driver->Skip(30);
    }
    // The clock has to run until the battle has begun, because enemies and server events depend on
    // it. The leader is placed on the enemy at each check, since the enemy may have moved in the
    // meantime.
    void MeetAgain() { // after a battle, on the same map
        main->GetObject().GetComponent<GameClock>()->SetEnabled(true);
        Wait([&] {
            const FighterPtr enemy = FindFighter(main->field->fieldContext.characterManager->characters, true);
            if (enemy && IsWalking())
                main->field->leaderCharacter->SetPosition(enemy->centerPostion);
            return battle->GetState() == BattleState::Normal;
        });
        main->GetObject().GetComponent<GameClock>()->SetEnabled(false);
    }
    // Returns the first living character of the wanted side, or null if there is none.
    template <class Fighters>
    static FighterPtr FindFighter(const Fighters& fighters, bool isEnemy) {
        for (const FighterPtr& each : fighters)
            if (!Character::IsNullOrDestroy(each) && each->IsEnemy() == isEnemy)
                return each;
        return nullptr;
    }

    BattleMain* battle = nullptr;
};

} // namespace game
