/*
 * Runs the mining game at an action point and restores the field afterwards. Opening stops auto
 * battle, suspends navigation and deactivates the action points; FinishMining reverses the last
 * two, but auto battle stays stopped. Quest and map scripts then learn which place was mined.
 */
#include "character/runtime/CharacterManager.h"
#include "data/master/activity/MasterMiningData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/quest/QuestManager.h"
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "field/map/MapActionPointManager.h"
#include "field/mining/MiningScene.h"
#include "field/script/MapScriptPlayer.h"
#include "menus/MenuTypes.h"

namespace game {

void FieldSceneDirector::TransitionMiningMode(const std::shared_ptr<MapActionPoint>&, const MiningData& place) {
    const FieldContext& context = _field->fieldContext;
    if (context.userData->autoBattleData.IsRun())
        _field->StopAutoBattleWithoutNotify();
    _field->navigateInfo.SuspendNavigate();
    const std::int32_t partnerId = context.saveData->GetPartner().id;
    // The callback keeps a reference to the place, so that data must outlive the mining scene.
    Open(FieldState::Mining, _field->sceneList.mining, {},
         [this, &place](const MiningScene& game) { FinishMining(game, place); })
        .Start(context,
               context.saveData->IsPartyMember(partnerId) ? context.characterManager->GetUserById(partnerId) : nullptr,
               place);
    context.actionPointManager->SetActiveAll(false);
}

void FieldSceneDirector::FinishMining(const MiningScene& game, const MiningData& place) {
    _field->navigateInfo.ResumeNavigate();
    if (game.IsNextWebShop())
        TransitionWebShopMode(false, WebShopBootType::Shop, 0);
    // Runs whether or not the web shop was opened, since mining deactivated the points in either
    // case.
    _field->fieldContext.actionPointManager->SetActiveAll(true);
    TellScripts([&] {
        _field->questManager->CallMiningAfterResultRequest(place.miningId);
        _field->mapScriptPlayer->CallMiningAfterResultRequest(place.miningId);
    });
}

} // namespace game
