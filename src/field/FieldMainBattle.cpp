/*
 * Carries the field from meeting an enemy through a battle and back to walking, and controls auto
 * battle and the buttons for auto run and auto battle. The states run from Encount, which sends a
 * request and waits, to EnterBattle, Battle and then WalkStart, with AfterBattleScript in between
 * when a script or another battle follows. The request travels in fieldContext.encountInfo:
 * encounters and scripts fill it, StateEncount sends it, and EventEnterBattle uses it up when the
 * server's event starts the battle. Several states do their one-time work while _mode is Start and
 * the rest on later updates.
 */
#include "app/GlobalData.h"
#include "battle/BattleMain.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleBattleEnd.h"
#include "battle/ui/UIBattleStartEffect.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "camera/script/CameraScript.h"
#include "character/input/InputMoveDecision.h"
#include "character/navigate/RouteTableManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterCommands.h"
#include "character/runtime/CharacterRideController.h"
#include "core/asset/IResource.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "engine/app/Time.h"
#include "engine/scene/Template.h"
#include "field/FieldMain.h"
#include "field/FieldResource.h"
#include "field/FieldWorld.h"
#include "field/MapManager.h"
#include "field/housing/HousingManager.h"
#include "field/hud/UICommonField.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldAssistant.h"
#include "field/hud/nameplate/UIFieldCharacterManager.h"
#include "field/info/OtherPlayers.h"
#include "net/field/NetworkControllerForField.h"
#include "platform/effect/EffectManager.h"
#include "platform/effect/IEffect.h"
#include "ui/panel/menu/UIFade.h"

#include <algorithm>
#include <utility>

// Encounters, entering and leaving battles, auto run and auto battle.

namespace game {
namespace {

constexpr std::int32_t kRaidBgm = 7;
constexpr float kBlinkTime = 3; // seconds for which the leader blinks after a battle

} // namespace

void FieldMain::UpdateEnemy() {
    for (const CharacterPtr& character : _world->characterManager.characters) {
        if (!character->IsEnemy())
            continue;
        // Until its model is ready, an enemy's visibility is left as it is.
        if (character->IsModelReady())
            character->SetVisible(character->IsValidSymbolEncounter(*fieldContext.userData));
        // combatEffect doubles as the mark that the swords are already there, so repeated calls
        // create them once. They go as soon as either condition fails.
        if (!character->inBattleForSymbol || !character->ableToEnterBattle)
            character->DestroyCombatEffect();
        else if (!character->combatEffect)
            CreateCombatEffect(*character);
    }
}

// Shows crossed swords over an enemy that other players are fighting.
void FieldMain::CreateCombatEffect(Character& enemy) {
    const std::shared_ptr<engine::Asset> file = GlobalData::fieldResource->combatEffectResource->GetResource();
    IEffect& effect = EffectManager::CreateEffect(dynamic_cast<const engine::Template*>(file.get()));
    // With the enemy as parent the swords follow its movement, and the position set next is
    // relative to the enemy.
    effect.GetTransform().SetParent(&enemy.GetTransform(), false);
    effect.GetTransform().SetLocalPosition(engine::Vector3::Up());
    effect.SetEnabled(true);
    effect.Play();
    // Kept so that UpdateEnemy can see that the effect exists and doesn't add another.
    enemy.combatEffect = effect;
}

// Encounters

bool FieldMain::CheckEncount(const Character& player) {
    if (engine::Time::GetUnscaled() < _startWalkTime + EncountWaitTime || uiField->uiFieldCharacterManager->isShowExp())
        return false;
    for (const CharacterPtr& enemy : _world->characterManager.characters) {
        if (!enemy->IsEnemy() || !enemy->IsValidSymbolEncounter(*fieldContext.userData) || !enemy->IsModelReady())
            continue;
        const engine::Vector3 way = enemy->GetPosition() - player.GetPosition();
        const float distance = enemy->encountDistance;
        // Compares squares, which saves a root: with encountDistance 3 the battle starts when the
        // squared distance is below 9, not at exactly 9. The first match in list order is taken,
        // not the nearest.
        if (Dot(way, way) >= distance * distance)
            continue;
        fieldContext.encountInfo.encountEnemyId = enemy->NetworkId();
        fieldContext.encountInfo.encountEnemyPosition = enemy->centerPostion;
        // A leftover event id would make StateEncount ask for a script's battle instead of this
        // enemy's.
        fieldContext.encountInfo.eventBattleId = 0;
        return true;
    }
    return false;
}

// Starts the battle requested by a script, at the position of its enemies if they are on the map.
void FieldMain::StartEventEncount() {
    WalkStart();
    EncountInfo& encount = fieldContext.encountInfo;
    // An id left from an earlier encounter would point at an enemy that doesn't belong to this
    // battle.
    encount.encountEnemyId = 0;
    // A fixed position is kept as given. Otherwise the centre of the enemy with this battle's id
    // is used, or the leader's position if there is none on the map.
    if (!encount.encountFixedPositionFlag) {
        encount.encountEnemyPosition = leaderCharacter->GetPosition();
        const auto& characters = _world->characterManager.characters;
        const auto enemy = std::ranges::find(characters, encount.eventBattleId,
                                             [](const CharacterPtr& character) { return character->eventBattleId; });
        if (enemy != characters.end())
            encount.encountEnemyPosition = (*enemy)->centerPostion;
    }
    SetState(FieldState::Encount);
}

// If a chest appears soon after this battle, it counts as a fishing reward.
void FieldMain::StartBattleWithCatch(std::int32_t enemyPartyId, engine::Vector3 position) {
    constexpr float longestWait = 10; // seconds
    fieldContext.encountInfo.eventBattleId = enemyPartyId;
    fieldContext.encountInfo.encountEnemyPosition = position;
    // Without this flag StartEventEncount would replace the position by an enemy's or the
    // leader's.
    fieldContext.encountInfo.encountFixedPositionFlag = true;
    TransitionWalkStart();
    waitFishDrop = true;
    _waitFishDropTimer = longestWait;
}

void FieldMain::StateEncount() {
    EncountInfo& encount = fieldContext.encountInfo;
    // The request is sent on the first pass only. The code then goes on to the waiting part in the
    // same update, and later updates start there.
    if (_mode == FieldMode::Start) {
        // Process an event that arrived before this request was sent. If it starts a party member's battle, that has
        // priority. If it withdraws the invitation to one, ignore it, since it isn't the response to this request.
        if (EventEnterBattle(encount.encountEnemyPosition) == EncountResponse::Battle)
            return SetState(FieldState::EnterBattle);
        // Reached for None and Refused alike: a refusal taken from the queue here is dropped, and
        // the request is still sent.
        StartLeaderIdle();
        _world->netWalkUpdater.SendMove(encount.encountEnemyPosition, leaderCharacter->GetRotationY(),
                                        MoveInterpolation::Run);
        const bool isSolo = fieldContext.userData->IsSoloMode();
        // A series comes before a script's battle, and that before an enemy on the map. Taking the
        // flag also resets it, so a later pass through Encount doesn't ask for the series again.
        if (std::exchange(encount.nextBattleFlag, false))
            fieldContext.sendBuffer->SendTryNextBattle();
        else if (encount.IsEventBattle())
            fieldContext.sendBuffer->SendTryQuestBattle(isSolo, encount.eventBattleId);
        else
            fieldContext.sendBuffer->SendTrySymbolBattle(encount.encountEnemyId, isSolo);
        _mode = FieldMode::EncountReceive;
    }
    // Used where the request won't lead to a battle. Otherwise its data would be taken for part of
    // the next battle that arrives.
    const auto forget = [&encount] {
        encount.ClearStartBattle();
        encount.encountEnemyId = 0; // the next battle may be a party member's, with other enemies
    };
    netField->ExpectEvent();
    ReceivePacketNoStateChange();
    // True means that a packet has already chosen another state, so none is set here.
    if (ReceivePacketStateChange())
        return forget();
    UpdateNetwork();
    if (ChangeStateError())
        return;
    UpdateCharacter();
    // None means that no answer has arrived; the state stays and asks again at the next update.
    switch (EventEnterBattle(encount.encountEnemyPosition)) {
        case EncountResponse::None:
            return;
        case EncountResponse::Battle:
            return SetState(FieldState::EnterBattle);
        case EncountResponse::Refused:
            forget();
            return SetState(FieldState::WalkStart);
    }
}

// Takes one event from the queue, if there is one, and starts the battle scene from it. An event
// without characters is the server's refusal. The state isn't changed here, so a caller that gets
// Battle must set EnterBattle itself.
FieldMain::EncountResponse FieldMain::EventEnterBattle(engine::Vector3 position) {
    const std::optional<EnterBattleEvent> event = netField->PopEnterBattleEvent();
    if (!event)
        return EncountResponse::None;
    if (event->characterIds.empty())
        return EncountResponse::Refused;
    if (others->requestAssistantState.GetState() == AssistantRequestState::StateId::Request)
        fieldContext.serverMessenger->setServerMessageForAssistantRequest("");
    if (!others->matchingInfo.IsMatching(MatchingType::Assistant)) // an offer to help remains valid after the battle
        others->requestAssistantState.Clear();
    netField->InvisibleSymbolForStartBattle();
    ChangeVRMode(FieldStereoCameraType::None);
    uiField->uiAssistantPopWindow->SuspendPopup(); // the popup would cover the battle without receiving input

    // A party member's battle may start before the one requested by a script, which then follows it.
    const bool isNext = std::exchange(fieldContext.encountInfo.nextBattleFadeInFlag, false);
    // If a script waits for party 500 and an event for party 300 arrives, the event belongs to
    // someone else's battle. That battle gets an empty EncountInfo, and the script's request stays
    // in fieldContext for later.
    const bool isOther =
        fieldContext.encountInfo.IsEventBattle() && event->enemyPartyId != fieldContext.encountInfo.eventBattleId;
    const EncountInfo encount = isOther ? EncountInfo() : fieldContext.encountInfo;
    // The copy above must be made first, since the script's position, tutorial and music are read
    // from it below.
    if (!isOther)
        fieldContext.encountInfo.ClearStartBattle();
    const bool isRaid = event->battleRegulation & static_cast<std::int32_t>(BattleRegulationFlag::RaidBattle);
    const MapData* map = fieldContext.mapManager->mapData;
    BattleStartInfo info;
    info.characterIds = event->characterIds;
    info.skillIds = event->skillIds;
    info.battleRegulation = event->battleRegulation;
    info.layoutId = event->layoutId;
    info.enemyPartyId = event->enemyPartyId;
    info.preBattleDirectionId = event->preBattleDirectionId;
    info.usedSkillNum = event->UsedSkillNum;
    // StateEnterBattle still reads the id in fieldContext after this, to keep this enemy and aim
    // the camera at it.
    info.encountEnemyId = encount.encountEnemyId;
    // The position passed in belongs to the player's own request, so a foreign battle takes place
    // where the leader stands.
    info.encountPosition = isOther ? leaderCharacter->GetPosition() : position;
    info.encountFixedPositionFlag = encount.encountFixedPositionFlag;
    info.nextBattleFadeInFlag = isNext;
    info.tutorialId = encount.tutorialId;
    // Music asked for by the request wins, then the raid's, then the map's. A raid without a
    // request plays 7 whatever the map says; without map data an ordinary battle gets 0.
    info.battleBgmId = encount.IsBattleBgmRequest() ? encount.battleBgmId
                       : isRaid                     ? kRaidBgm
                       : map                        ? map->battleBGMId
                                                    : 0;
    info.leader = leaderCharacter;
    uiField->HideAutoRunButton();
    uiField->HideAutoBattleButton();
    // The scene gets its data here, so info has to be complete by now.
    sceneList.battle->Start(info, *leaderInput);
    return EncountResponse::Battle;
}

// Starts a battle that arrives without a request from this player. It returns true for a refusal
// as well, so true doesn't prove that the state has changed.
bool FieldMain::UpdateEnterBattle() {
    // Don't join a party member's battle during matchmaking: the group may be complete before the battle is over.
    if (others->groupFinderInfoList.IsWaitingGroupMemberState())
        return false;
    const EncountResponse response = EventEnterBattle(leaderCharacter->GetPosition());
    if (response == EncountResponse::Battle) {
        // Further battles of a series take place at the player's current position. A script's battle has its own
        // position.
        if (!fieldContext.encountInfo.IsEventBattle())
            fieldContext.encountInfo.encountEnemyPosition = leaderCharacter->GetPosition();
        SetState(FieldState::EnterBattle);
    }
    return response != EncountResponse::None;
}

// Entering a battle

void FieldMain::StateEnterBattle() {
    // All the preparation happens in a single update; the next one finds _mode at End and moves on
    // to Battle.
    if (_mode != FieldMode::Start)
        return SetState(FieldState::Battle);
    _world->navigateManager.SuspendNavigate();
    // If the client is closed during the battle, the player continues at the last position sent.
    _world->netWalkUpdater.SendMove(leaderCharacter->GetPosition(), leaderCharacter->GetRotationY(),
                                    MoveInterpolation::Run);
    // LeaveBattle lets the leader blink for three seconds, which may not be over when the next
    // battle begins.
    leaderCharacter->RemoveCommandByTag(CharacterCommandTag::Blink);
    CountProgress(MissionAchievementMissionCategory::BattleCount, 1);
    HideFieldUI();
    leaderInput->SetInputType(CharacterInputType::None);
    _world->triggerManager.SetEffectVisibleAll(false);
    uiCommon->uiBattleStartEffect->resume();
    // Removal and camera both look up encountEnemyId, so they have to run before it is set to zero
    // below.
    RemoveCharacterForEnterBattle();
    MoveCameraToEnemy();
    fieldContext.encountInfo.encountEnemyId = 0;
    fieldContext.mapManager->postEffectLayer.SetCameraMotionBlurEnabled(true);
    SoundManager::PlaySE(SoundConstant::SE_BTL_START);
    if (PvPManager::IsPvPExitButtonEnabled(fieldContext.mapManager->mapId)) {
        if (_world->pvpManager.SetPvPBattleStart()) {
            _world->pvpManager.Save();
            SendStoryProgressUpdate();
        }
        others->matchingInfo.MatchingAbort();
    }
    _mode = FieldMode::End;
}

void FieldMain::RemoveCharacterForEnterBattle() {
    CharacterManager& characters = _world->characterManager;
    for (const CharacterPtr& character : characters.characters)
        if (character->rideController)
            character->rideController->SetEnableReserve(false);
    characters.RemoveAllPet();
    characters.RemoveAllPerson();
    characters.RemoveAllNonPlayer();
    characters.RemoveAllUnknown();
    _world->actionPointManager.Clear();
    // Going backwards, a removal shifts only entries that were already visited. With three
    // characters i takes the values 2, 1 and 0; with none the loop doesn't run.
    for (std::size_t i = characters.characters.size(); i-- > 0;) {
        // A copy, since a reference into the list would refer to an entry that is being removed.
        const CharacterPtr character = characters.characters[i];
        if (character->IsEnemy() && character->NetworkId() != fieldContext.encountInfo.encountEnemyId)
            characters.RemoveCharacter(character);
    }
}

// Moves the camera in front of the enemy's face, or three units forward if the enemy's model isn't loaded.
void FieldMain::MoveCameraToEnemy() {
    constexpr float duration = 1;
    // Read from the field camera before the script camera takes over.
    const engine::Vector3 angles = CameraManager::GetCameraField().GetNormalEulerAngle();
    CameraManager::SetScriptCamera(false);
    CameraScript& script = CameraManager::GetCameraScript();
    script.SetInheritPosition();
    script.SetInheritLookAtPosition();
    engine::Vector3 position, lookAt;
    const CharacterPtr enemy = _world->characterManager.GetFieldEnemyById(fieldContext.encountInfo.encountEnemyId);
    if (enemy && enemy->IsModelReady()) {
        // The offset points from the head back towards the viewer. With all angles zero and the
        // head at (4, 2, 10), the camera ends at (4, 2, 8.5), and the enemy turns along the same
        // offset to face it.
        const engine::Vector3 way = engine::Quaternion::Euler(angles) * engine::Vector3{0, 0, -1.5f};
        lookAt = enemy->GetHeadPosition();
        position = lookAt + way;
        enemy->SetNextRotation(way);
    } else {
        const engine::Vector3 from = CameraManager::GetCameraPosition();
        // The factor is negative, so subtracting moves forward. From the origin looking along z,
        // the camera goes to z = 3 and looks at z = 6.
        const engine::Vector3 way = CameraManager::GetCameraForward() * -3.f;
        lookAt = from - way * 2;
        position = from - way;
    }
    script.SetEaseType(EaseType::QuadEaseIn);
    // Both movements get the same duration, so view and position arrive together.
    script.LookAtMoveTo(duration, lookAt);
    script.MoveTo(duration, position);
}

// During and after the battle

void FieldMain::StateBattle() {
    ReceivePacketNoStateChange();
    if (_mode == FieldMode::Start) {
        sceneList.battle->Update();
        _world->partnerAction.Update(engine::Time::GetDelta());
        SendStoryProgressUpdate(); // save the progress now, in case the connection is lost
        UpdateNetwork();
        if (ChangeStateError())
            return;
        if (sceneList.battle->IsAllStop())
            UpdateCharacter();
        else
            UpdateCharacterAndLoad();
        // A true result from UpdateScreenShot holds the battle in this phase even when it has
        // finished.
        if (UpdateScreenShot() || !sceneList.battle->IsFinished())
            return;
        // The change of _mode right after it ensures that the result is reported once.
        FinishBattle();
        _mode = FieldMode::End;
        return;
    }
    UpdateNetwork();
    if (ChangeStateError())
        return;
    _world->questManager.Update();
    SendStoryProgressUpdate();
    // The quest update above may have started a cutscene, which is why _state is tested again here
    // and below.
    if (_state == FieldState::CutsceneMode)
        sceneList.battle->uiBattle->uiBattleEnd->startEvent();
    // Packets that change the state are looked at only once the quests are done and the state is
    // still Battle. If one has moved the field elsewhere, the battle isn't left by the usual way.
    if (!_world->questManager.IsRun() && _state == FieldState::Battle && !ReceivePacketStateChange())
        LeaveBattle();
}

// Reports the result of the battle to quests and the map's scripts.
void FieldMain::FinishBattle() {
    BattleMain& battle = *sceneList.battle;
    BattleResult& result = battle.GetResult();
    leaderInput->SetInputType(CharacterInputType::Field);
    leaderInput->SetEnabled(false); // until the field is visible again
    netField->VisibleForEndBattle();
    // The extra drop is logged only if the rewards have a bag change too; the second test guards
    // the dereference.
    if (result.rewardParam.BagDiff && result.extraDropGet)
        _world->netReceiver.LogForExtraDrop(*result.extraDropGet);
    const bool isDefeated = result.GetResult() == BattleResultType::Lose;
    if (isDefeated && fieldContext.userData->autoBattleData.IsRun())
        StopAutoBattleWithoutNotify();
    if (isDefeated) // a defeated player is sent home, so cancel the next battle
        fieldContext.encountInfo.ClearStartBattle();
    const std::int32_t party = battle.GetEnemyPartyId(), type = static_cast<std::int32_t>(result.GetResult());
    _world->questManager.CallBattleAfterResultRequest(party, type);
    _world->mapScriptPlayer.CallBattleAfterResultRequest(party, type);
    // The general event is raised only if the one for this battle's result returns false.
    if (!_world->questManager.CallBattleAfterResultEvent(battle.questBattleId, party, type))
        _world->questManager.CallBattleAfterEvent(party, type);
    SendStoryProgressUpdate();
}

// Shows pending quest rewards first. Then leaves the duel, runs the script or the battle that follows this one, or
// returns to walking.
void FieldMain::LeaveBattle() {
    BattleResult& result = sceneList.battle->GetResult();
    // Taking the list empties it, so the rewards are shown once: when the battle state comes back
    // here, it goes on below.
    if (const auto rewards = std::exchange(result.rewardParam.QuestRewardIds, {}); !rewards.empty()) {
        sceneDirector.TransitionBattleQuestRewardMenuMode(rewards);
        if (_state != FieldState::Battle)
            return;
    }
    // True ends the call here, before camera, blinking or state are touched.
    if (_world->randomEventInfo.UpdateRandomEventForBattleResult(result.enemyIds))
        return;
    CameraManager::SetFieldCamera(true);
    leaderCharacter->RemoveCommandByTag(CharacterCommandTag::Blink);
    const auto blink = std::make_shared<CharacterBlinkCommand>(kBlinkTime, *leaderCharacter);
    blink->Ease = EaseHelper::QuadEaseIn;
    leaderCharacter->AddCommand(blink, CharacterCommandTag::Blink);
    _checkAutoDropChestId = result.dropId;
    // The duel is tested first, so a duel never continues into a script or a next battle. The
    // middle branch also serves a next battle without a script.
    if (sceneList.battle->IsPvPBattle()) {
        _world->pvpManager.SetAfterPvPBattleData(result.resultWin);
        ExitPvPField();
    } else if (result.nextBattleFlag || result.IsAfterBattleScriptFlag()) {
        fieldContext.encountInfo.encountEnemyId = 0;
        SetState(FieldState::AfterBattleScript);
        if (result.IsAfterBattleScriptFlag())
            TransitionCutsceneMode(result.afterBattleScript);
    } else {
        RestoreCharacterRide();
        SetState(FieldState::WalkStart);
    }
}

void FieldMain::StateAfterBattleScript() {
    if (ScriptUpdate())
        return UpdateBehindScene();
    const BattleResult& result = sceneList.battle->GetResult();
    if (result.nextBattleFlag) {
        // The first flag makes StateEncount ask for the next battle of the series; the second is
        // passed on by EventEnterBattle to the battle scene. Each is reset where it is read. Rides
        // aren't restored on this path, only when walking resumes.
        fieldContext.encountInfo.nextBattleFlag = fieldContext.encountInfo.nextBattleFadeInFlag = true;
        return SetState(FieldState::Encount);
    }
    if (result.stockBaseExp > 0 || result.stockGold > 0) // the result was delayed until the script had finished
        sceneList.battle->ShowResult();
    RestoreCharacterRide();
    SetState(FieldState::WalkStart);
}

std::vector<std::int32_t> FieldMain::GetBattleEnemyIds() const { return sceneList.battle->GetResult().enemyIds; }

// Auto battle: the leader searches for the next enemy.

void FieldMain::HuntNearestEnemy() {
    AutoBattleData& autoBattle = fieldContext.userData->autoBattleData;
    // Stamped before the search and even if it finds nothing, so UpdateAutoBattle waits a full
    // interval before trying again.
    autoBattle.SetSearchServerDateTime(fieldContext.serverDateTime);
    const CharacterPtr enemy = _world->characterManager.GetFieldEnemyNearest(leaderCharacter->GetPosition(),
                                                                             leaderCharacter->GetBodySizeAtScale());
    // An empty target lets UpdateAutoBattle search again later, while an existing one holds it
    // back.
    autoBattle.SetTargetCache(enemy ? &enemy->GetTransform().GetObject() : nullptr);
    if (enemy)
        leaderCharacter->SetPriorityProcess(std::make_shared<InputMoveDecision>(
            *leaderCharacter, *leaderInput, _world->navigateManager, _world->wayPointManager, enemy));
}

void FieldMain::StopHunting() {
    AutoBattleData& autoBattle = fieldContext.userData->autoBattleData;
    autoBattle.SetTargetCache(nullptr);
    autoBattle.SetSearchServerDateTime(fieldContext.serverDateTime);
    // The same leader is set again, through a copy so that the argument isn't a reference to the
    // member itself.
    SetLeaderCharacter(CharacterPtr(leaderCharacter));
}

void FieldMain::UpdateAutoBattle() {
    const AutoBattleData& autoBattle = fieldContext.userData->autoBattleData;
    // A new search needs all four: running, not paused, the old target gone and the interval over.
    if (autoBattle.IsRun() && autoBattle.IsEnableSearch() && autoBattle.IsTarceTargetNullOrDestroy() &&
        autoBattle.IsElapsedSearchInterval(fieldContext.serverDateTime))
        HuntNearestEnemy();
}

// Pausing turns off only the search, and IsRun stays true so that ResumeAutoBattle can tell a
// pause from a stop. Calling either of them twice in a row does nothing the second time.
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
    // Searches at once, without waiting for the interval.
    HuntNearestEnemy();
}

void FieldMain::StopAutoBattleWithoutNotify() {
    // Cleared first, so UpdateAutoBattle won't begin another search.
    fieldContext.userData->autoBattleData.SetIsRun(false);
    StopHunting();
    uiField->HideAutoBattleButton();
}

void FieldMain::CheckAutoBattleButtonView() {
    if (fieldContext.userData->autoBattleData.IsRun()) {
        uiField->ShowAutoBattleButton();
        uiField->HideAutoRunButton();
    } else {
        // The auto run button isn't brought back here; CheckAutoButtonView decides about it.
        uiField->HideAutoBattleButton();
    }
}

// Auto run: the leader follows the partner to the destination.

bool FieldMain::IsAutoRunEnabled() const {
    const MapData* map = fieldContext.mapManager->mapData;
    return navigateInfo.IsNavigate() && !leaderInput->IsAutoRun() && leaderCharacter && !leaderCharacter->isAutoRun &&
           !uiField->IsQuestEvent() && !others->groupFinderInfoList.IsActive() && !housingManager->IsActive() &&
           (!map || map->warpMapPosId == 0) && _world->characterManager.GetPartner() &&
           _world->navigateManager.IsCurrentMapRouteValid() && !fieldContext.userData->autoBattleData.IsRun();
}

// Asks about a destination that needn't be navigated to yet, so it looks for a route from the
// current map instead of checking the current one. An empty route means no.
bool FieldMain::IsAutoRunEnabled(std::int32_t mapId) const {
    const MapManager& maps = *fieldContext.mapManager;
    return !_world->questEventManager.EventData.isQuestEvent && (!maps.mapData || maps.mapData->warpMapPosId == 0) &&
           _world->characterManager.GetPartner() && !housingManager->IsActive() &&
           !_routeTableManager->GetRoute(maps.mapId, mapId).empty();
}

void FieldMain::CheckAutoButtonView() {
    if (IsAutoRunEnabled()) {
        uiField->ViewAutoRunButton();
        // Agrees with CheckAutoBattleButtonView, because IsAutoRunEnabled is false while auto
        // battle runs.
        uiField->HideAutoBattleButton();
    } else {
        uiField->HideAutoRunButton();
    }
}

} // namespace game
