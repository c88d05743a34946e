/*
 * Runs the fishing and mining modes from start to result. Both suspend navigation, look up the
 * partner, open a scene in its slot and switch the map action points off. The finish callback
 * undoes this and may lead on to a battle or the web shop. NotifyScripts then tells the quest and
 * map scripts, and may restart walking if a quest flag changed. The dictionary mode just opens its
 * scene.
 */
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "data/master/activity/MasterFishingData.h"
#include "data/master/activity/MasterMiningData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "engine/math/Matrix.h"
#include "field/FieldMain.h"
#include "field/director/FieldSceneDirector.h"
#include "field/fishing/FishingMain.h"
#include "field/map/MapActionPointManager.h"
#include "field/mining/MiningScene.h"
#include "field/quest/QuestManager.h"
#include "field/script/MapScriptPlayer.h"
#include "menus/MenuTypes.h"
#include "menus/dictionary/DictionarySelectMain.h"
#include "net/field/NetworkControllerForField.h"

// Fishing, mining, and the album of catches.

namespace game {
namespace {

// Stops auto battle and navigation, which would move the player away. Returns the partner, or null.
std::shared_ptr<Character> SettleDownWithPartner(FieldMain& field) {
    const FieldContext& context = field.fieldContext;
    if (context.userData->autoBattleData.IsRun())
        field.StopAutoBattleWithoutNotify();
    // Runs even if auto battle was off. The matching ResumeNavigate is in FinishFishing and
    // FinishMining, so a new caller of this function has to resume navigation too.
    field.navigateInfo.SuspendNavigate();
    // The saved partner counts just while it is in the party; otherwise the scene starts with
    // null.
    const std::int32_t partnerId = context.saveData->GetPartner().id;
    return context.saveData->IsPartyMember(partnerId) ? context.characterManager->GetUserById(partnerId) : nullptr;
}

} // namespace

void FieldSceneDirector::TransitionFishingMode(const FishingData& place) {
    const FieldContext& context = _field->fieldContext;
    const std::shared_ptr<Character> partner = SettleDownWithPartner(*_field);
    // The callback keeps a reference to place, not a copy, so the FishingData has to live until
    // the scene finishes.
    Open(FieldState::Fishing, _field->sceneList.fishing, {}, [this, &place](const FishingMain& game) {
        FinishFishing(game, place);
    }).Start(context, partner, place);
    // The height is dropped below, so that the yaw follows the horizontal direction alone. With
    // the player at (2, 1, 3) and the water at (5, 0, 3), way is (3, -1, 0) and the direction used
    // is (3, 0, 0).
    const engine::Vector3 position = _field->leaderCharacter->GetPosition(), way = place.waterPosition - position;
    _field->netField->netWalk.SendMove(position, engine::Quaternion::LookRotation({way.x, 0, way.z}).EulerAngles().y,
                                       MoveInterpolation::Walk);
    context.actionPointManager->SetActiveAll(false);
}

void FieldSceneDirector::FinishFishing(const FishingMain& game, const FishingData& place) {
    const FieldContext& context = _field->fieldContext;
    context.actionPointManager->SetActiveAll(true);
    _field->navigateInfo.ResumeNavigate();
    // An enemyId of 0 means no battle. The battle starts before the scripts are told, so that
    // ShowQuestChanges sees it in the field state.
    if (game.enemyId != 0)
        _field->StartBattleWithCatch(game.enemyId, place.encountPosition);
    NotifyScripts([&] {
        context.questManager->CallFishingAfterResultRequest(place.fishingPointId);
        context.mapScriptPlayer->CallFishingAfterResultRequest(place.fishingPointId);
    });
}

void FieldSceneDirector::TransitionMiningMode(const std::shared_ptr<MapActionPoint>&, const MiningData& place) {
    const FieldContext& context = _field->fieldContext;
    const std::shared_ptr<Character> partner = SettleDownWithPartner(*_field);
    Open(FieldState::Mining, _field->sceneList.mining, {}, [this, &place](const MiningScene& game) {
        FinishMining(game, place);
    }).Start(context, partner, place);
    context.actionPointManager->SetActiveAll(false);
}

void FieldSceneDirector::FinishMining(const MiningScene& game, const MiningData& place) {
    const FieldContext& context = _field->fieldContext;
    game.Stop(); // releases the characters before navigation resumes
    _field->navigateInfo.ResumeNavigate();
    if (game.IsNextWebShop())
        TransitionWebShopMode(false, WebShopBootType::Shop, 0);
    context.actionPointManager->SetActiveAll(true);
    NotifyScripts([&] {
        context.questManager->CallMiningAfterResultRequest(place.miningId);
        context.mapScriptPlayer->CallMiningAfterResultRequest(place.miningId);
    });
}

void FieldSceneDirector::NotifyScripts(const std::function<void()>& tell) {
    // Drops older changes, so that the check in ShowQuestChanges reports what happened from here
    // on.
    _field->fieldContext.questManager->ClearFlagChanged();
    tell();
    _field->SendStoryProgressUpdate();
    ShowQuestChanges();
}

void FieldSceneDirector::ShowQuestChanges() {
    QuestManager& quests = *_field->fieldContext.questManager;
    if (!quests.HasFlagChanged())
        return;
    // Cleared whatever the state is: a change that can't be shown now isn't kept for later.
    quests.ClearFlagChanged();
    if (_field->GetState() == FieldState::WalkNormal) // the player is still walking: no battle has started
        _field->TransitionWalkStart();
}

void FieldSceneDirector::TransitionDictionarySelectMode(bool) {
    Open(FieldState::DictionarySelect, _field->sceneList.dictionarySelectMain, {}).Start(_field->fieldContext);
}

} // namespace game
