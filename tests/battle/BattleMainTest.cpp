#include "battle/BattleMain.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "character/runtime/CharacterManager.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/math/Vector.h"
#include "field/PlayedField.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <cstdlib>
#include <string>

namespace game {
namespace {

// The player comes to the meadow, and near one of its monsters.
class BattleMainTest : public PlayedField {
protected:
    void Meet(std::int32_t mapId, engine::Vector3 place) {
        Walk();
        main->field->MapChangeForEvent(mapId, place, 0);
        WaitFor([&] { return main->field->fieldContext.saveData->fieldData.mapId == mapId && IsWalking(); });
        battle = main->field->sceneList.battle.get();
        Wait([&] {
            const CharacterPtr enemy = FindEnemy();
            if (enemy && IsWalking())
                main->field->leaderCharacter->SetPosition(enemy->centerPostion);
            return battle->GetState() != BattleState::None;
        });
        WaitFor([&] { return battle->GetState() == BattleState::Normal; });
        driver->Skip(60);
    }
    template <class Condition>
    void WaitFor(Condition condition) {
        Wait(condition);
    }
    using CharacterPtr = std::shared_ptr<Character>;
    CharacterPtr FindEnemy() const {
        for (const CharacterPtr& each : main->field->fieldContext.characterManager->characters)
            if (each->IsEnemy())
                return each;
        return nullptr;
    }
    // With BRIGHTMERE_PICTURES set to a folder, the pictures stay there to be looked at, wide and upright.
    void Picture(const std::string& name) {
        const char* folder = std::getenv("BRIGHTMERE_PICTURES");
        if (!folder)
            return;
        driver->Frames(1);
        driver->Picture(folder + ("/" + name) + ".png");
        driver->ResizeScreen(720, 1280);
        driver->Skip(20);
        driver->Frames(1);
        driver->Picture(folder + ("/" + name) + "_upright.png");
        driver->ResizeScreen(1280, 720);
        driver->Skip(20);
    }

    BattleMain* battle = nullptr;
};

TEST_F(BattleMainTest, LeadsThroughABattleAndBack) {
    Meet(122, {-19, 0.1f, 14});
    Picture("battle_begin");
    const CharacterPtr leader = main->field->leaderCharacter;
    const std::int32_t goldBefore = main->field->fieldContext.userData->inventory.gold.money;
    EXPECT_EQ(leader->state, CharacterStateId::Battle);
    EXPECT_GT(battle->GetEnemyCount(), 0);

    TapAt(640, 200); // anywhere
    int pictures = 0;
    for (int i = 0; i < 4000 && battle->GetState() == BattleState::Normal; ++i) {
        if (i % 8 == 0) // the skills
            TapAt(80.f + static_cast<float>(i / 8 % 3) * 130, 620);
        driver->Skip(5);
        if (i % 60 == 30 && pictures < 6)
            Picture("battle_" + std::to_string(pictures++));
    }
    EXPECT_EQ(battle->GetState(), BattleState::Result);
    WaitFor([&] { return IsWalking(); });
    EXPECT_EQ(leader->state, CharacterStateId::Field);
    EXPECT_FALSE(leader->battleContext);
    EXPECT_GT(main->field->fieldContext.userData->inventory.gold.money, goldBefore);
    driver->Skip(60);
    Picture("battle_after");
}

} // namespace
} // namespace game
