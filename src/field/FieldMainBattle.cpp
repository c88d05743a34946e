#include "character/input/InputMoveDecision.h"
#include "character/runtime/Character.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "field/FieldMain.h"
#include "field/FieldResource.h"
#include "field/FieldWorld.h"
#include "field/MapManager.h"
#include "field/hud/UIField.h"

// Enemies of the map, and what the leader does by itself.

namespace game {

void FieldMain::UpdateEnemy() {
    for (const CharacterPtr& character : _world->characterManager.characters)
        if (character->IsEnemy() && character->IsModelReady())
            character->SetVisible(character->IsValidSymbolEncounter(*fieldContext.userData));
}

bool FieldMain::needToRewardForEventQuest() const {
    if (!questEventManager)
        return false;
    const QuestEventManagerData& data = questEventManager->EventData;
    return data.masterData && data.isQuestEvent && !data.hasReceivedReward &&
           data.subduedEnemyCount >= data.masterData->targetCount;
}

// Auto battle: the leader looks for the next enemy.

void FieldMain::HuntNearestEnemy() {
    AutoBattleData& autoBattle = fieldContext.userData->autoBattleData;
    autoBattle.SetSearchServerDateTime(fieldContext.serverDateTime);
    const CharacterPtr enemy = _world->characterManager.GetFieldEnemyNearest(leaderCharacter->GetPosition(),
                                                                             leaderCharacter->GetBodySizeAtScale());
    autoBattle.SetTargetCache(enemy);
    if (enemy)
        leaderCharacter->SetPriorityProcess(std::make_shared<InputMoveDecision>(
            *leaderCharacter, *leaderInput, _world->navigateManager, *wayPointManager, *this, enemy));
}

void FieldMain::StopHunting() {
    AutoBattleData& autoBattle = fieldContext.userData->autoBattleData;
    autoBattle.SetTargetCache(nullptr);
    autoBattle.SetSearchServerDateTime(fieldContext.serverDateTime);
    SetLeaderCharacter(CharacterPtr(leaderCharacter));
}

void FieldMain::UpdateAutoBattle() {
    const AutoBattleData& autoBattle = fieldContext.userData->autoBattleData;
    if (autoBattle.IsRun() && autoBattle.IsEnableSearch() && autoBattle.IsTarceTargetNullOrDestroy() &&
        autoBattle.IsElapsedSearchInterval(fieldContext.serverDateTime))
        HuntNearestEnemy();
}

void FieldMain::PauseAutoBattle() {
    AutoBattleData& autoBattle = fieldContext.userData->autoBattleData;
    if (!autoBattle.IsRun() || !autoBattle.IsEnableSearch())
        return;
    autoBattle.SetEnableSearch(false);
    StopHunting();
}

void FieldMain::ResumeAutoBattle() {
    AutoBattleData& autoBattle = fieldContext.userData->autoBattleData;
    if (!autoBattle.IsRun() || autoBattle.IsEnableSearch())
        return;
    autoBattle.SetEnableSearch(true);
    HuntNearestEnemy();
}

void FieldMain::StopAutoBattleWithoutNotify() {
    fieldContext.userData->autoBattleData.SetIsRun(false);
    StopHunting();
    uiField->HideAutoBattleButton();
}

void FieldMain::CheckAutoBattleButtonView() {
    if (fieldContext.userData->autoBattleData.IsRun()) {
        uiField->ShowAutoBattleButton();
        uiField->HideAutoRunButton();
    } else {
        uiField->HideAutoBattleButton();
    }
}

// Auto run: the leader follows the partner, who leads the way.

bool FieldMain::IsAutoRunEnabled() const {
    const MapData* map = fieldContext.mapManager->mapData;
    return navigateInfo.IsNavigate() && !leaderInput->IsAutoRun() && leaderCharacter && !leaderCharacter->isAutoRun &&
           !uiField->IsQuestEvent() && (!map || map->warpMapPosId == 0) && _world->characterManager.GetPartner() &&
           _world->navigateManager.IsCurrentMapRouteValid() && !fieldContext.userData->autoBattleData.IsRun();
}

void FieldMain::CheckAutoButtonView() {
    if (IsAutoRunEnabled()) {
        uiField->ViewAutoRunButton();
        uiField->HideAutoBattleButton();
    } else {
        uiField->HideAutoRunButton();
    }
}

} // namespace game
