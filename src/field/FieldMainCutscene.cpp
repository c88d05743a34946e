/*
 * Runs cutscenes as a state on top of the field and hides and restores the field around them.
 * TransitionCutsceneMode loads the script and pushes the state; StateCutsceneMode updates the
 * player until it stops, hands the results to the field script and pops the state.
 * ChangedCutsceneMode is told of the start and the end: LeaveStage and ReturnToStage have to
 * mirror each other for the same mode, so a change in one usually needs its counterpart in the
 * other.
 */
#include "camera/CameraManager.h"
#include "character/load/CharacterLoader.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterRideController.h"
#include "core/sound/MusicPlayer.h"
#include "core/sound/SoundManager.h"
#include "cutscene/CutscenePlayer.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterCutsceneData.h"
#include "data/master/map/MasterMapData.h"
#include "field/FieldMain.h"
#include "field/FieldWorld.h"
#include "field/MapManager.h"
#include "field/hud/UICommonField.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/widgets/button/LegacyUIIconButton.h"

#include <cmath>

// Cutscenes, and the state of the field while they are playing.

namespace game {
namespace {

constexpr float kAlbumFadeTime = 0.5f, kTalkFadeTime = 0.3f; // seconds

// Converts a cutscene's result to an integer, the only type that field scripts support. Returns 0 if that isn't
// possible.
std::int32_t ToScriptResult(const LuaValue& value) {
    // A bool becomes 1 or 0.
    if (const bool* flag = std::get_if<bool>(&value))
        return *flag;
    const double* number = std::get_if<double>(&value);
    // The limit keeps the cast within 32 bits, as an out-of-range cast is undefined. 2.7 gives 2,
    // 3e9 gives 0, and NaN fails the comparison and gives 0 too.
    return number && std::abs(*number) < 1e9 ? static_cast<std::int32_t>(*number) : 0;
}

} // namespace

// An unknown ID returns before the state is pushed, so the field simply goes on.
void FieldMain::TransitionCutsceneMode(std::int32_t cutsceneId) {
    const CutsceneData* cutscene = fieldContext.masterDatas->masterCutsceneData->GetById(cutsceneId);
    if (!cutscene)
        return;
    sceneList.cutscenePlayer->LoadCutsceneScript(cutscene->scriptName, CutsceneFlag{cutscene->flags});
    PushState(FieldState::CutsceneMode);
    StartLeaderIdle();
    if (_world->navigateManager.IsNavigate())
        _world->navigateManager.SuspendNavigate();
    _world->characterLoader.StopModels();
    fieldContext.uiLogWindowController->Show(false);
    uiCommon->screenShotButton->SetActive(false);
}

void FieldMain::StateCutsceneMode() {
    CutscenePlayer& player = *sceneList.cutscenePlayer;
    player.Update();
    if (!player.IsRun()) {
        std::vector<std::int32_t> results;
        for (std::int32_t i = 0; i < player.GetScriptResultCount(); ++i)
            results.push_back(ToScriptResult(player.GetScriptResult(i)));
        // A cutscene without results leaves the earlier script result as it is.
        if (!results.empty())
            fieldContext.scriptResult.Set(std::move(results));
        PopState();
    }
    UpdateBehindScene();
}

// Aborts the running cutscene when another state replaces it, for example after a lost connection.
void FieldMain::AbortCutscene() {
    if (!sceneList.IsCutsceneRun())
        return;
    sceneList.cutscenePlayer->Destroy();
    // The cutscene may have been stopped while the screen was dark.
    _world->fade->ForceFadeIn();
}

void FieldMain::ChangedCutsceneMode(bool isCutsceneRun, CutsceneMode mode) {
    if (isCutsceneRun)
        LeaveStage(mode);
    else
        ReturnToStage(mode);
    SoundManager::SetBusFade(SoundManager::BusAmbient, isCutsceneRun ? 0 : 1, isCutsceneRun ? 0 : 0.5f);
}

// Hides the field for the cutscene.
void FieldMain::LeaveStage(CutsceneMode mode) {
    if (!sceneList.IsBattleRun())
        HideFieldUI();
    // In other modes, such as Talk, the characters stay on the stage and just the field's HUD is
    // hidden.
    if (mode != CutsceneMode::Default && mode != CutsceneMode::RealtimeMovie)
        return;
    if (sceneList.IsAlbumRun())
        RemoveCharacterForFullScreenMenu();
    else
        RemoveCharacterForEvent(mode == CutsceneMode::RealtimeMovie);
    SetCharactersVisible(false);
    SetCullingDistanceEnabled(false);
    _world->characterManager.visibleLimitFlag = false;
}

// Has three ends: the album, a talk, which fades in by itself, and other cutscenes, which leave
// the fade to the caller.
void FieldMain::ReturnToStage(CutsceneMode mode) {
    SetCharactersVisible(true);
    SetCullingDistanceEnabled(true);
    _world->characterManager.visibleLimitFlag = !sceneList.IsBattleRun();
    if (sceneList.IsAlbumRun()) {
        ActivateCharacterForFullScreenMenu();
        _world->fade->FadeIn(kAlbumFadeTime);
        // No map may be loaded, and then there is no music to resume.
        if (const MapData* map = fieldContext.mapManager->mapData)
            MusicPlayer::Play(map->fieldBGMId);
        return;
    }
    // Undoes the SetActive(false) of RemoveCharacterForEvent. Characters removed there don't come
    // back through this loop.
    for (const CharacterPtr& character : _world->characterManager.characters)
        character->SetActive(true);
    RestoreCharacterRide();
    const bool isTalk = mode == CutsceneMode::Talk;
    CameraManager::SetFieldCamera(isTalk && !sceneList.IsBattleRun());
    if (!isTalk) // after other cutscenes, the caller fades the field in
        return;
    if (!sceneList.IsBattleRun())
        ShowFieldUI();
    _world->fade->FadeIn(kTalkFadeTime);
}

void FieldMain::RemoveCharacterForEvent(bool withGimmicks) {
    CharacterManager& characters = _world->characterManager;
    characters.RemoveAllPet();
    characters.RemoveAllPerson();
    characters.RemoveAllEnemy();
    _world->actionPointManager.Clear();
    for (const CharacterPtr& character : characters.characters) {
        if (character->rideController)
            character->rideController->SetEnableReserve(false);
        // Gimmicks stay visible unless the caller asks otherwise, which LeaveStage does for
        // realtime movies.
        if (withGimmicks || !character->IsGimmick())
            character->SetActive(false);
        character->DestroyQuestAnnounceEffect();
    }
    _world->triggerManager.SetEffectVisibleAll(false);
}

} // namespace game
