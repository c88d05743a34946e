/*
 * Runs battles as a state machine: Start stores the battle's data, and each Update runs the
 * handler of the current state. Load resets the previous battle and prepares resources, Entrance
 * waits for the initial battlers and places them, and Normal runs the fight until battleResult
 * reports death, escape or victory. UpdateFight is shared by the states in which the fight goes
 * on, including those after the player's defeat. The UI and the controllers are created in the
 * first battle and reused by later ones until Destroy.
 */
#include "battle/BattleMain.h"

#include "app/GlobalData.h"
#include "battle/BattleActionController.h"
#include "battle/BattleEffectManager.h"
#include "battle/BattlePaletteController.h"
#include "battle/BattleTargetArrowManager.h"
#include "battle/BattleTutorialContext.h"
#include "battle/ui/LegacyUIBattleSeriesProgress.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleChain.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "battle/ui/UIBattleStartEffect.h"
#include "camera/CameraBattle.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "camera/script/CameraScript.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/ChatTypes.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/MusicPlayer.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterConsecutiveBattleData.h"
#include "data/master/MasterDatas.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "field/FieldMain.h"
#include "field/MapManager.h"
#include "field/hud/UICommonField.h"
#include "field/hud/UIGroupBattleTimer.h"
#include "field/net/FieldNetworkUpdaters.h"
#include "field/quest/QuestManager.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/wrap/UIWrapButton.h"

#include <algorithm>

namespace game {

// The arrow manager receives a reference to the effect manager, so effectController must be
// declared before arrowManager in the class. Without a receiver there is no network updater, but
// the states from Entrance on use it unconditionally, so running a battle requires a receiver.
BattleMain::BattleMain(FieldContext& context, FieldNetworkReceiver* netReceiver)
    : fieldContext(context),
      effectController(std::make_unique<BattleEffectManager>()),
      arrowManager(std::make_unique<BattleTargetArrowManager>(*effectController)),
      _netReceiver(netReceiver),
      _netBattleUpdater(netReceiver ? std::make_unique<FieldNetworkBattleUpdater>(*context.field, *netReceiver)
                                    : nullptr) {}

// Defined here because the unique_ptr members need the complete types of the controllers, which
// are included above.
BattleMain::~BattleMain() = default;

// The UI starts suspended; TransitionEntrance shows it at the beginning of each battle.
void BattleMain::CreateBattleUI() {
    uiBattle = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIBattle>(*this));
    uiBattle->setSuspendImmediately();
}

void BattleMain::Destroy() {
    if (!IsFinished()) // the connection was lost during the battle
        CameraManager::StopShake();
    // Makes the next StateLoad initialise the effects and create the controllers again.
    _loaded = false;
    battleCharacters.clear();
    _entrantCharacters.clear();
    _reserveEntrantCharacters.clear();
    _deleteWaitCharacterList.clear();
    currentCharacter.reset();
    _start.leader.reset();
    // There is no UI yet if no battle has been loaded.
    if (uiBattle)
        uiBattle->setDestroyImmediately();
    soundCache.UnloadAll();
    // The arrow manager refers to the effect manager, so it is cleaned up first. Both objects
    // survive and can be initialised again, unlike the controllers below.
    arrowManager->Destroy();
    paletteController.reset();
    actionController.reset();
    effectController->Destroy();
    tutorialContext.reset();
    uiBattle.reset();
    UnloadBgm();
    SetState(BattleState::None);
}

void BattleMain::OnSuspendScreenShot() { arrowManager->SetActiveAll(false); }
void BattleMain::OnResumeScreenShot() { arrowManager->SetActiveAll(true); }

// The state is tested first, because uiBattle is null until a battle has been loaded.
bool BattleMain::IsUIBattleControlEnabled() const {
    return _state == BattleState::Normal && !_actionFinished && uiBattle->IsControlEnabled();
}

bool BattleMain::IsKeyControlEnabled() const { return !fieldContext.uiLogWindowController->HasFocusForKeyboard(); }

void BattleMain::Log(std::int32_t message, std::string_view word0, std::string_view word1) const {
    fieldContext.uiLogWindowController->AddSystemLogMessage(
        ChatCategory::Battle,
        TextUtil::Replace(fieldContext.messageResource->fieldMessage.GetMessage(message), word0, word1));
}

// Resetting the mode makes each state begin with its first step, even if the previous state
// stopped halfway. Assigning _state directly would skip that step.
void BattleMain::SetState(BattleState state) {
    _state = state;
    _mode = BattleMode::ModeStart;
}

// Only records the battle; loading begins with the next Update. The input is kept as a pointer, so
// it must outlive the battle.
void BattleMain::Start(const BattleStartInfo& info, CharacterInput& input) {
    _start = info;
    _characterInput = &input;
    currentCharacter = info.leader;
    encountPosition = info.encountPosition;
    DiscardNum = info.usedSkillNum;
    // If the battle uses the music that is already playing, it isn't interrupted. Otherwise there
    // is silence until EnterBattlers starts the new cue.
    if (MusicPlayer::GetCurrentCueId() != info.battleBgmId)
        MusicPlayer::Stop();
    SetState(BattleState::Load);
}

void BattleMain::Update() {
    switch (_state) {
        case BattleState::None:
            return;
        case BattleState::Load:
            return StateLoad();
        case BattleState::Entrance:
            return StateEntrance();
        case BattleState::Normal:
            return StateNormal();
        case BattleState::Result:
            return StateResult();
        case BattleState::Leave:
            return StateLeave();
        case BattleState::Lose:
            return StateLose();
        case BattleState::Escape:
            return StateEscape();
        case BattleState::RevivalConfirm:
            return StateRevivalConfirm();
        case BattleState::Revival:
            // The fight goes on around the player during the revival, so events and effects are
            // still processed.
            UpdateFight();
            if (_revival.UpdateRevival())
                SetState(BattleState::Normal);
            return;
        // After giving up, the player still sees the remaining actions. resultDead is still set at
        // this point, so CheckResult moves on to Lose as soon as the actions have finished.
        case BattleState::LoseAndWaitActionFinish:
            UpdateFight();
            _netBattleUpdater->UpdateResurrectionChoices();
            _netBattleUpdater->UpdateActionFinished();
            if (_actionFinished)
                CheckResult(BattleState::Lose);
    }
}

// Loading

void BattleMain::StateLoad() {
    // Runs once per battle; later frames only poll the effects below.
    if (_mode == BattleMode::ModeStart) {
        Reset();
        fieldContext.sendBuffer->SendEnterBattleAck();
        // Starts loading the icons early. In the first battle, the UI doesn't exist yet at this
        // point.
        if (uiBattle)
            for (const std::int32_t skillId : _start.skillIds)
                uiBattle->uiResourceManager.startLoading(TextUtil::GetSkillIconFilename(skillId));
        tutorialContext =
            _start.tutorialId != 0 ? std::make_unique<BattleTutorialContext>(*this, _start.tutorialId) : nullptr;
        LoadBgm();
        // The general effects stay loaded between battles, so this is needed again only after
        // Destroy.
        if (!_loaded)
            effectController->Init(*GlobalData::battleResource);
        _mode = BattleMode::EntranceReadyWait;
    }
    if (!effectController->IsReady())
        return;
    // exchange returns the old value, so this block runs in the first battle after construction or
    // Destroy, and is skipped in the following ones.
    if (!std::exchange(_loaded, true)) {
        if (!uiBattle)
            CreateBattleUI();
        actionController = std::make_unique<BattleActionController>(*this, *fieldContext.uiLogWindowController,
                                                                    fieldContext.messageResource->fieldMessage);
        paletteController = std::make_unique<BattlePaletteController>(*this);
    }
    TransitionEntrance();
}

// Clears what the previous battle left behind. The character lists must be empty before new
// battlers arrive, since StateEntrance looks up the starters there.
void BattleMain::Reset() {
    _exitBattleField = _battleStart = _actionFinished = false;
    allStop = false;
    allStopSkillId = 0;
    _resultTimeTotal = 0;
    battleResult.Init();
    if (!_start.nextBattleFadeInFlag) // a series shows its total rewards at the end
        battleResult.ClearStockReward();
    _battleTimer.Reset();
    inputBattleButton.Reset();
    _revival.Reset();
    // Null in the first battle, because StateLoad creates it after this call.
    if (actionController)
        actionController->Clear();
    battleCharacters.clear();
    _entrantCharacters.clear();
    _reserveEntrantCharacters.clear();
    _deleteWaitCharacterList.clear();

    // Must precede InitLayout, which calculates all places from these two points.
    SetEncountPoints();
    _layout.InitLayout(_start.layoutId);
    CharacterManager& characters = *fieldContext.characterManager;
    characters.visibleLimitFlag = false;
    if (CameraManager::VRModeEnabled)
        currentCharacter->SetVisible(true);
    // A following partner that isn't among the initial battlers would otherwise stand around in
    // the battle.
    if (const CharacterPtr partner = characters.GetFollowingCharacter(); partner && !IsStarter(partner->NetworkId()))
        characters.RemoveCharacter(partner);
}

// Determines the two points that define the battle's axis: the centre, and the side from which the
// player comes.
void BattleMain::SetEncountPoints() {
    _walkPosition = currentCharacter->GetPosition();
    if (_start.encountFixedPositionFlag) {
        encountPlayerPosition = encountPosition;
    } else {
        encountPlayerPosition = _walkPosition;
        // Both points get the same height, so the axis is horizontal.
        encountPosition.y = encountPlayerPosition.y;
    }
    // This is the case for every fixed position, since both points were just made equal. Without a
    // difference, the layout would have no direction to face. For example, with the player at (3,
    // 0, 5) and a back vector of (0, 0, -1), the player's point becomes (3, 0, 4), and the axis
    // (0, 0, 1) is the way the character is looking.
    if (encountPosition == encountPlayerPosition) // place the enemies in front of the player
        encountPlayerPosition += currentCharacter->GetTransformBack();
}

void BattleMain::LoadBgm() {
    UnloadBgm();
    const SoundCueSheet& sheet = SoundManager::bgmCueSheet;
    // Without a cue, the resource stays null, which IsEntranceReady accepts as ready, so a missing
    // cue doesn't block the battle.
    if (const SoundCueInfo* cue = sheet.GetCueInfo(_start.battleBgmId)) {
        _battleBgmResource = ResourceManager::LoadSound(sheet.path + cue->cueName);
        ResourceManager::StartProgress();
    }
}

// The member is cleared in the same step, so a stale pointer can't be polled or unloaded again.
void BattleMain::UnloadBgm() { ResourceManager::UnloadImmidiate(std::exchange(_battleBgmResource, nullptr)); }

// Intro

void BattleMain::TransitionEntrance() {
    // In portrait mode, the chat log covers the skills. It reopens after the battle, when the field resumes.
    if (!UIGlobal::uiScreen->getLandScapeFlag() && IsKeyControlEnabled())
        fieldContext.uiLogWindowController->Close();
    uiBattle->show(fieldContext.userData->autoBattleData);
    uiBattle->SetDiscardNum(DiscardNum);
    std::int32_t wave = 0, waveCount = 0;
    // The wave is counted from 0, so it is shown plus one: wave 0 of 3 appears as 1 and 3. Battles
    // outside a series skip this block.
    if (fieldContext.masterDatas->masterConsecutiveBattleData->GetByEnemyPartyId(_start.enemyPartyId, wave,
                                                                                 waveCount)) {
        LegacyUIBattleSeriesProgress& progress = *uiBattle->uiSeriesProgress;
        progress.SetText(TextUtil::Replace(
            fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_BATTLE_WAVE_COUNT),
            std::to_string(wave + 1), std::to_string(waveCount)));
        progress.SetActive(true);
        progress.StartOpenAnimation();
    }
    // Loading continues in the background; IsEntranceReady polls it.
    actionController->LoadScriptPack(*GlobalData::battleResource);
    SetState(BattleState::Entrance);
}

// Performs one step per frame: prepare the UI, wait for battlers and resources, place everybody,
// then begin. The raid timer is updated in each of these steps.
void BattleMain::StateEntrance() {
    switch (_mode) {
        case BattleMode::ModeStart:
            // Party id 0 is passed outside group battles.
            uiBattle->setPartyMemberNameColorEnabled(
                fieldContext.groupBattleInfo.IsActive() ? fieldContext.userData->partyInfo.currentPartyId : 0);
            _mode = BattleMode::EntranceReadyWait;
            break;
        case BattleMode::EntranceReadyWait:
            // Events before the initial battlers have arrived belong to a previous battle, and are dropped.
            if (std::ranges::any_of(_start.characterIds, [this](std::int32_t id) { return !GetCharacterById(id); }))
                _netBattleUpdater->PassToEntrant();
            _netBattleUpdater->UpdateRaidInformation();
            // New battlers are taken in here, so this has to run before each readiness check.
            _netBattleUpdater->UpdateBattleEntrant();
            if (IsEntranceReady())
                _mode = BattleMode::EntranceInit;
            break;
        case BattleMode::EntranceInit:
            EnterBattlers();
            _mode = BattleMode::EntranceCameraMove;
            break;
        // Reached in the frame after EnterBattlers, when the mode is EntranceCameraMove.
        default:
            BeginBattle();
    }
    UpdateRaidTimer();
}

// All conditions are polled every frame. A running camera script must end first, because
// BeginBattle gives the same script a new orbit.
bool BattleMain::IsEntranceReady() {
    return (ReadyBattleData() || AreOwnReady()) && (!tutorialContext || tutorialContext->IsReady()) &&
           (!_battleBgmResource || _battleBgmResource->IsReady()) && actionController->IsReadyScriptPack() &&
           !CameraManager::GetCameraScript().IsRun();
}

void BattleMain::EnterBattlers() {
    CharacterManager& characters = *fieldContext.characterManager;
    if (tutorialContext)
        tutorialContext->Apply();
    // The enemy that was met on the field is replaced by the battlers; id 0 means that there was
    // none.
    if (_start.encountEnemyId != 0)
        characters.RemoveCharacter(characters.GetFieldEnemyById(_start.encountEnemyId));
    fieldContext.mapManager->postEffectLayer.SetCameraMotionBlurEnabled(false);
    // Battlers who aren't in the list of starters are left as they are.
    for (const CharacterPtr& character : battleCharacters)
        if (!Character::IsNullOrDestroy(character) && IsStarter(character->NetworkId()))
            character->SetActive(true);
    _layout.StartSetting();
    _layout.SetLayout(_start.characterIds);
    Log(FieldMsgNo::FIELD_MSG_CHATLOG_BATTLE_START);
    paletteController->Init(_start.skillIds);
    // Drops presses made while loading, so they don't trigger anything in the battle.
    inputBattleButton.Reset();
    fieldContext.field->uiCommon->uiBattleStartEffect->setSuspend();
    MusicPlayer::Play(_start.battleBgmId);
    questBattleId = fieldContext.questManager->GetQuestStartBattleCondition(_start.enemyPartyId);
}

void BattleMain::BeginBattle() {
    CameraManager::SetFieldCamera(false);
    // The orbit starts here and goes on while the start button is shown; CheckBattleStart keeps it
    // adapted to the screen.
    _layout.SetCameraLayout();
    CameraManager::SetClipEnabled(true);
    CameraBattle& camera = CameraManager::GetCameraBattle();
    camera.Init(fieldContext.saveData->configData.GetBattleCameraType());
    camera.InitCameraPosition(currentCharacter, CameraManager::GetCameraField().GetNormalEulerAngle());
    // Characters in any other state keep it, so only those waiting for the start are switched.
    for (const CharacterPtr& character : battleCharacters)
        if (!Character::IsNullOrDestroy(character) && character->state == CharacterStateId::BattleReady)
            character->state = CharacterStateId::Battle;
    UpdateCharacterStatusForWeaponChange(GetCurrentCharacterId());
    uiBattle->viewBattleUI(true);
    // The button being active is what CheckBattleStart takes as waiting for the player.
    uiBattle->uiBattleStartButton->resume();
    uiBattle->uiControlPanel->resumeAllSkill();
    uiBattle->uiBattleChain->SetTargetChainStatus(currentCharacter);
    // The flag is cleared on reading, so the screen fades in once. Reset has already used it to
    // decide about the stock rewards.
    if (std::exchange(_start.nextBattleFadeInFlag, false))
        fieldContext.fade->FadeIn();
    if (tutorialContext) {
        tutorialContext->StartBattle();
        tutorialContext->Update();
    }
    SetState(BattleState::Normal);
}

// Battle loop

void BattleMain::UpdateFight() {
    FieldNetworkBattleUpdater& events = *_netBattleUpdater;
    // Read once, so all parts of this frame agree even if a call changes the state.
    const bool isNormal = _state == BattleState::Normal;
    events.UpdateRaidInformation();
    UpdateRaidTimer();
    events.UpdateAction();
    if (_actionFinished && actionController->IsEmptyAction()) // the server won't send any more results
        actionController->SetNoticeSkillExecutorEnd();
    if (isNormal)
        CheckBattleStart();
    actionController->Update(*paletteController, battleResult.resultWin);
    actionController->LeaveCharacterDelete(_deleteWaitCharacterList);
    events.UpdateBattleEntrant();
    events.UpdateBattleLeaving();
    UpdateEntrantCharacters();
    UpdateReserveEntrantCharacters();
    UpdateCharacterStatusAll();
    effectController->Update();
    arrowManager->Update();
    // Skills don't recharge before the player has started the battle, or while everything is
    // stopped.
    if (isNormal && _battleStart && !actionController->IsAllStop())
        paletteController->Update(engine::Time::GetDelta());
    uiBattle->uiControlPanel->calledEveryFrame(inputBattleButton);
    if (isNormal)
        uiBattle->calledEveryFrame(inputBattleButton);
    InputUpdate();
    // The presses have been consumed by the UI and InputUpdate above; clearing them earlier would
    // lose them, and keeping them would repeat them in the next frame.
    inputBattleButton.Reset();
    events.UpdateBattleSelect();
    events.UpdateResurrectionChoicesReply();
}

// Starts the battle when the player taps anywhere, or immediately in auto battle. If the timer of a group battle ends
// first, the player's character escapes.
void BattleMain::CheckBattleStart() {
    const UIWrapButton& button = *uiBattle->uiBattleStartButton;
    const bool isWaiting = !button.getSuspendFlag();
    if (isWaiting)
        _layout.UpdateCameraLayout();
    if (IsUIBattleControlEnabled() &&
        (button.getPushedFlag() || (isWaiting && fieldContext.userData->autoBattleData.IsRun())))
        return InitTarget();
    const GroupBattleInfo& group = fieldContext.groupBattleInfo;
    if (isWaiting && group.IsActive() && group.IsBattleStarted() &&
        fieldContext.field->uiCommon->uiGroupBattleTimer->IsEndTimer()) {
        // Set before InitTarget, which starts the battle, so that the escape is already requested
        // when it begins.
        uiBattle->uiControlPanel->setForceEscapeFlag();
        InitTarget();
    }
}

void BattleMain::StateNormal() {
    UpdateFight();
    _netBattleUpdater->UpdateResurrectionChoices();
    _netBattleUpdater->UpdateActionFinished();
    // The result is held back while everything is stopped, so the state doesn't change in the
    // middle of such a skill. The victory delay doesn't advance either.
    if (!actionController->IsAllStop())
        CheckResult(BattleState::RevivalConfirm);
    if (tutorialContext)
        tutorialContext->Update();
    fieldContext.field->UpdateStartChatInput();
}

// Death takes precedence over escape, and escape over victory: a player who dies in the frame of
// the victory goes to `defeat`. Victory waits until ResultTime has accumulated, which leaves time
// for the last effects. The caller chooses `defeat`, since a player who has given up must not be
// asked again.
void BattleMain::CheckResult(BattleState defeat) {
    if (battleResult.resultDead) {
        SetState(defeat);
    } else if (battleResult.resultEscape) {
        SetState(BattleState::Escape);
    } else if (battleResult.resultWin) {
        _resultTimeTotal += engine::Time::GetDelta();
        if (_resultTimeTotal >= ResultTime)
            SetState(BattleState::Result);
    }
}

void BattleMain::StateRevivalConfirm() {
    UpdateFight();
    _netBattleUpdater->UpdateResurrectionChoices();
    _netBattleUpdater->UpdateActionFinished();
    switch (_revival.UpdateConfirm()) {
        case BattleRevival::Outcome::None:
            return;
        case BattleRevival::Outcome::Revived:
            // Otherwise CheckResult would lead straight back to the confirmation once the state is
            // Normal again.
            battleResult.resultDead = false;
            return SetState(BattleState::Revival);
        // resultDead stays set, because LoseAndWaitActionFinish relies on it to reach Lose.
        case BattleRevival::Outcome::GivenUp:
            return SetState(BattleState::LoseAndWaitActionFinish);
    }
}

} // namespace game
