/*
 * Puts a battle with its screen on top of the played field, for tests that decide themselves what
 * happens in it. Begin pauses the field, starts the battle and plays the part of the server by
 * announcing the leader and the enemies. After that, Play must move the battle on, because the
 * field no longer does. The pointers to the battle, its screen and its control panel are null
 * until Begin has set them.
 */
#pragma once

#include "battle/BattleActionController.h"
#include "battle/BattleMain.h"
#include "battle/BattleStatus.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "battle/ui/UIBattleSkillPanel.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "character/runtime/CharacterManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/skill/MasterCardData.h"
#include "data/player/SaveData.h"
#include "field/PlayedField.h"
#include "field/hud/UIField.h"
#include "net/field/EntrantCharacter.h"

#include <cstdlib>
#include <string>

namespace game {

// The battle's screen over the sample world, in a battle of which no server knows: the test says what happens.
class ShownBattle : public PlayedField {
protected:
    static constexpr std::int32_t firstEnemy = 9001, puffling = 12281, dewdrop = 12282;

    void Begin(std::int32_t enemies = 2) {
        Walk();
        FieldMain& field = *main->field;
        // Keeps the field from updating the battle, so that Play alone decides how often that
        // happens.
        field.SetState(FieldState::ConfigMenuMode); // which does nothing by itself
        field.uiField->hide();
        battle = field.sceneList.battle.get();
        // The screen is kept if there is one already, and created only for the first battle.
        if (!battle->uiBattle)
            battle->CreateBattleUI();

        BattleStartInfo info;
        info.leader = field.leaderCharacter;
        leaderId = info.leader->NetworkId();
        info.encountPosition = info.leader->GetPosition() + info.leader->GetTransformForward() * 4;
        info.characterIds = {leaderId};
        // The start names the ids only. The characters' details follow below as entrants with the
        // same ids, which is how the battle can match them.
        for (std::int32_t i = 0; i < enemies; ++i)
            info.characterIds.push_back(firstEnemy + i);
        info.skillIds = skillIds;
        battle->Start(info, *field.leaderInput);
        Play(10);
        EntrantCharacter leader;
        leader.objectId = leader.parentObjectId = leaderId;
        leader.objectType = ObjectType::User;
        leader.name = info.leader->GetDisplayName();
        leader.hitPoint = leader.maxHitPoint = 320;
        battle->EventEntrant(leader);
        for (std::int32_t i = 0; i < enemies; ++i)
            battle->EventEntrant(MakeEnemy(i));
        // Waits for at most 3000 frames. If the battle isn't ready by then, the assertion leaves
        // Begin early, and the screen and the control panel stay null.
        for (int frame = 0; frame < 3000 && battle->GetState() != BattleState::Normal; ++frame)
            Play(1);
        ASSERT_EQ(battle->GetState(), BattleState::Normal);
        screen = battle->uiBattle.get();
        control = screen->uiControlPanel.get();
        Play(60);
    }
    static EntrantCharacter MakeEnemy(std::int32_t index) {
        EntrantCharacter enemy;
        enemy.objectId = firstEnemy + index;
        enemy.objectType = ObjectType::BattleEnemy;
        enemy.avatarType = EntrantAvatarType::Enemy;
        // Kinds alternate: indices 0 and 2 are pufflings, 1 and 3 dewdrops.
        enemy.enemyId = index % 2 == 0 ? puffling : dewdrop;
        enemy.enemyIndex = index;
        enemy.hitPoint = enemy.maxHitPoint = 500;
        return enemy;
    }
    void Play(int frames) {
        // Updates the battle once for each frame of the game, so both keep the same pace.
        for (int frame = 0; frame < frames; ++frame) {
            battle->Update();
            driver->Skip(1);
        }
    }
    // From the upper left of the virtual screen. It lasts two frames, which the battle sees.
    void Tap(std::int32_t x, std::int32_t y) {
        TapAt(static_cast<float>(x), static_cast<float>(y));
        Play(2);
    }
    std::shared_ptr<Character> GetEnemy(std::int32_t index) const { return battle->GetCharacterById(firstEnemy + index); }
    std::shared_ptr<Character> GetLeader() const { return battle->GetCurrentCharacter(); }
    UIBattleSkillPanel& GetPanel(std::size_t index) const { return *control->uiSkillPanel[index]; }

    // With BRIGHTMERE_PICTURES set to a folder, the pictures stay there to be looked at, wide and upright.
    void Picture(const std::string& name) {
        const char* folder = std::getenv("BRIGHTMERE_PICTURES");
        if (!folder)
            return;
        driver->Frames(1);
        driver->Picture(folder + ("/" + name) + ".png");
        // Three frames let the layout follow the new size before the picture. The size is then set
        // back, so that positions in the rest of the test still fit.
        driver->ResizeScreen(720, 1280);
        Play(3);
        driver->Frames(1);
        driver->Picture(folder + ("/" + name) + "_upright.png");
        driver->ResizeScreen(1280, 720);
        Play(3);
    }

    BattleMain* battle = nullptr;
    UIBattle* screen = nullptr;
    UIBattleControlPanel* control = nullptr;
    std::int32_t leaderId = 0;
    // Read when the battle starts, so a test that wants other skills must change it before Begin.
    std::vector<std::int32_t> skillIds{1, 2, 16};
};

} // namespace game
