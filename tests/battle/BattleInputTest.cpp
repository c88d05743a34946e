/*
 * Plays a real battle through taps and direct commands and examines the requests that the client
 * would send. The test arranges a friend's skill that can be continued as a combo, waits for the
 * right moment to tap a skill button, and then sends a second skill without these advantages for
 * comparison.
 */
#include "app/GlobalData.h"
#include "battle/BattleActionController.h"
#include "battle/BattleFixture.h"
#include "battle/BattleMain.h"
#include "battle/BattlePaletteController.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "battle/ui/UIBattleSkillPanel.h"
#include "data/master/MasterDatas.h"
#include "data/master/skill/MasterCardData.h"
#include "net/command/RequestReceiver.h"
#include "net/field/EventFrames.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/battle/BattleMessages.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

// Compares what the player does in a battle with what the client sends.
class BattleInputTest : public BattleFixture {
protected:
    // Puts the buffer of a local receiver in place of the client's while `input` runs, and
    // restores the old one before the request is taken out. `input` must let some frames pass
    // itself, as the client sends nothing in between.
    template <class Input>
    BattleSelectReq GetRequest(Input input) {
        RequestReceiver server;
        NetworkCommandBuffer*& requests = main->field->fieldContext.sendBuffer;
        NetworkCommandBuffer* const previous = std::exchange(requests, &server.requests);
        input();
        requests = previous;
        return server.Take<BattleSelectReq>();
    }
    void Tap(const UIBase& button) {
        // The y of a button counts upwards from the bottom of a screen 720 high, and that of a tap
        // downwards from the top: 100 becomes 620.
        driver->Tap({static_cast<float>(button.getX()), 720 - static_cast<float>(button.getY())});
    }
};

// The target marker bobs up and down. A skill that is selected while it is near the top becomes a critical hit, and a
// combo if it suits the skill that a friend is using.
TEST_F(BattleInputTest, SendsCriticalHitsAndCombos) {
    Meet();
    TapAt(640, 200); // starts the battle
    driver->Skip(30);
    const UIBattleControlPanel& control = *battle->uiBattle->uiControlPanel;
    const UIBattleSkillPanel& panel = *control.uiSkillPanel[0];
    const std::int32_t own = battle->GetCurrentCharacterId(), skill = panel.getSkillId();
    auto& skills = GlobalData::masterDatas->masterCardData->records;
    SkillData& data = *std::ranges::find(skills, skill, &SkillData::id);
    // Makes the friend's Strike the trigger for this skill and MoonWaltz the result, which is the
    // combo expected in the request below.
    data.matchComboTrigger = {world::Strike};
    data.matchComboDerive = world::MoonWaltz;
    ActionEvent strike;
    strike.actionResponse = ActionResponse::Success;
    strike.attackerId = battle->GetFollowingCharacterId();
    strike.targetId = FindFighter(battle->battleCharacters, true)->NetworkId();
    strike.actionId = world::Strike;
    // A high marker and an active Strike must coincide. The friend's action may end before the
    // marker is high enough, so it is sent again whenever no action is left.
    Wait([&] {
        if (battle->actionController->IsEmptyAction())
            AddEvents(main->field->netField->battleReceiveBuffer, strike);
        return control.GetCriticalParam() > 0.8f && battle->paletteController->GetUIPaletteComboSkill(own, skill) != 0;
    });
    BattleSelectReq request = GetRequest([&] {
        Tap(panel);
        driver->Skip(10);
    });
    EXPECT_EQ(request.characterId, own);
    EXPECT_EQ(request.actionId, skill);
    EXPECT_EQ(request.comboId, world::MoonWaltz);
    EXPECT_TRUE(request.critical);

    const std::int32_t other = control.uiSkillPanel[1]->getSkillId();
    request = GetRequest([&] {
        // Sets the command and target directly instead of tapping, so neither the marker nor a
        // combo plays a part.
        battle->inputBattleButton.SetCommand(other, 1, false);
        battle->inputBattleButton.SetTarget(strike.targetId);
        driver->Skip(1);
    });
    EXPECT_EQ(request.actionId, other);
    EXPECT_EQ(request.targetId, strike.targetId);
    EXPECT_FALSE(request.critical);
}

} // namespace
} // namespace game
