/*
 * Runs a roulette game as a state machine, from loading and joining a table through betting,
 * spinning and paying out to leaving. Update advances the steps that depend on time, while server
 * events move the game out of the states that wait for an answer. Fades pause the updates, so a
 * state set together with a fade-out usually begins once the screen is covered. The table's UI
 * exists from EnterTable to LeaveTable, and the other methods use it as the sign that the player
 * is at a table. The results of a round have their own smaller state machine inside the Result
 * state.
 */
#include "menus/casino/roulette/RouletteGame.h"

#include "camera/CameraManager.h"
#include "camera/activity/CameraRoulette.h"
#include "core/asset/IResource.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CasinoMsgNo.h"
#include "core/math/EaseHelper.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/rules/casino/RouletteUtility.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Time.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "platform/Hardware.h"
#include "platform/effect/IEffect.h"
#include "platform/math/MathHelper.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/wrap/UIWrapEffect.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <string>
#include <utility>

namespace game {
namespace {

using Operation = CasinoRouletteOperationCode;
using Sound = SoundConstant;

constexpr std::int32_t kSoundBank = 3;
constexpr float kFade = 0.5f, kShortFade = 0.3f, kSpinFade = 1; // seconds
constexpr engine::Color kCursorColor = engine::Color32(255, 147, 0, 207),
                        kHitColor = engine::Color32(255, 247, 50, 176);

// Maps a time to a progress from 0 to 1, clamped outside the range. From 2 to 4, a time of 3 gives
// 0.5, and 5 gives 1. The two limits must differ.
float GetProgress(float time, float from, float to) { return std::clamp((time - from) / (to - from), 0.f, 1.f); }

} // namespace

RouletteGame::RouletteGame(const FieldContext& context)
    : _context(context),
      _fade(UIGlobal::uiManager->instantiateAndAdd(
          std::make_shared<UIFade>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_CHAT_FADE)))),
      _uiResource(context),
      _casinoRouletteTable(ResourceManager::Load("models/gimmick/casinoroulettetable_1")),
      _alert(context),
      _exitPopup(context) {
    // The file numbers start at 1, so index 0 holds system_casino_1. PlayEffect uses the value of
    // an EffectID as the index.
    for (std::size_t i = 0; i < _effectRes.size(); ++i)
        _effectRes[i] = ResourceManager::Load("effects/system_casino_" + std::to_string(i + 1));
    SoundManager::LoadBankSE(kSoundBank);
    StartFadeOut(kFade);
}

// The comparisons below rely on the order of StateId: the states in which the server has to be
// told must lie from Enter up to, but not including, Release.
RouletteGame::~RouletteGame() {
    // When interrupted, notify the server, or the other players would have to wait.
    if (_state >= StateId::Enter && _state < StateId::Release)
        _context.sendBuffer->SendCasinoRouletteExitReq(_roomID);
    if (_state == StateId::Enter)
        _context.connectingIcon->SetWaiting(false);
    // Removes the table model and the effect before the resources they were made from are
    // unloaded. It does nothing if the table has already been left.
    LeaveTable();
    ResourceManager::UnloadImmidiate(_casinoRouletteTable);
    for (const auto& effect : _effectRes)
        ResourceManager::UnloadImmidiate(effect);
    SoundManager::UnloadBank(kSoundBank);
    _fade->setDestroyImmediately();
}

bool RouletteGame::IsLoadEnd() const {
    return _uiResource.IsLoadEnd() && _betChipManager.IsLoadEnd() && _wheel.IsLoadEnd() &&
           _casinoRouletteTable->IsReady() && std::ranges::all_of(_effectRes, &IResource::IsReady) &&
           SoundManager::IsReadyBank(kSoundBank);
}

std::int32_t RouletteGame::GetOwnMedals() const { return _context.userData->inventory.casinoMedal.money; }
std::int32_t RouletteGame::GetOwnId() const { return _context.saveData->GetPlayer().id; }

void RouletteGame::Update() {
    // Server events still arrive during a fade and may change the state, but the new state is not
    // updated before the fade ends, unless the fade was started with isUpdateWithFade.
    const bool isCovered = _fade->IsPlaying() && !_isUpdateWithFade;
    if (!isCovered) {
        _alert.Update();
        if (_ui)
            UpdateTable();
        UpdateState();
    }
    // Checks _ui again, because UpdateState may just have left the table. Drawing goes on during
    // fades, or the chips would vanish while the picture darkens.
    if (_ui)
        _betChipManager.Draw();
}

void RouletteGame::UpdateState() {
    switch (_state) {
        case StateId::Load:
            if (IsLoadEnd())
                Start();
            return;
        case StateId::Bet:
            return UpdateBet();
        case StateId::WaitSpinStartEffectEnd:
            return UpdateSpinStart();
        case StateId::Standby:
            return PrepareSpin();
        case StateId::Start:
            return RequestSpin();
        case StateId::RouletteUpdate:
            return UpdateSpin();
        case StateId::RouletteEnd:
            return ShowResult();
        case StateId::Result:
            return UpdateResult();
        case StateId::Release:
            // The fade-out started by Leave has ended by now, so the table disappears behind a
            // covered screen.
            LeaveTable();
            StartFadeIn(kFade);
            _state = StateId::ReleaseWait;
            return;
        case StateId::ReleaseWait:
            // Reached after the fade-in has ended, since Update skips the states until then.
            _state = StateId::None;
            return;
        default: // waits for the server
            return;
    }
}

// Server responses

void RouletteGame::OnRecvCasinoRouletteEvent(const CasinoRouletteEvent& event) {
    const bool isSuccess = event.Result == CasinoRouletteResult::Success;
    if (event.Operation == Operation::Enter && _state == StateId::Enter) {
        _context.connectingIcon->Hide();
        // With WaitOtherPlayerReward the player is admitted too, but while the round of the others
        // is still being settled. EnterTable looks at the room's state to decide whether betting
        // is possible.
        if (isSuccess || event.Result == CasinoRouletteResult::WaitOtherPlayerReward)
            return EnterTable(event);
        StartFadeIn(kFade); // ends the fade, which would cover the alert
        return ShowAlert(CasinoMsgNo::ROULETTE_POPUP_FAILURE_ENTER_TITLE,
                         CasinoMsgNo::ROULETTE_POPUP_FAILURE_ENTER_MESSAGE, [this] { Leave(); });
    }
    // The handlers below use _ui without a check, so events that arrive before joining or after
    // leaving the table stop here.
    if (!_ui)
        return;
    switch (event.Operation) {
        case Operation::OtherEnter:
            return SeatPlayers(event);
        case Operation::Bet:
            return OnBet(event);
        case Operation::BetErasure:
            return OnBetErasure(event);
        case Operation::RouletteStart:
            // A refusal lets RequestSpin ask again. A success counts only in the Start state, so a
            // repeated answer can't restart a wheel that is already spinning.
            _isRefused = !isSuccess;
            if (isSuccess && _state == StateId::Start)
                StartSpin(event.RoomInfo.rouletteResultNumber);
            return;
        case Operation::Reward:
            // Only stored here, because the answer may come while the outcome is still being
            // shown. UpdateResult picks it up in its WaitReward step.
            _rewardEvent = event;
            return;
        case Operation::Retry:
            // A new round can begin only for a player who waits for one: after joining in the
            // middle of a round, or after the draw.
            if (isSuccess && (_state == StateId::WaitPlayStart || _state == StateId::Result))
                StartRound(event);
            return;
        case Operation::Exit:
            return OnExit(event);
        default:
            return;
    }
}

// The event contains the medals after the draw. The chat would reveal them too early, so hide it until the result is
// shown.
void RouletteGame::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent&) {
    _context.uiLogWindowController->Show(false);
}

// Joining the table, and starting rounds

void RouletteGame::Start() {
    _uiResource.CreateAlphaSplitMaterial();
    _context.sendBuffer->SendCasinoRouletteEnterReq();
    _context.connectingIcon->Show();
    _state = StateId::Enter;
}

// The order matters. The cursor and the UI must exist before StartRound, which may show an alert
// and thereby hide the cursor. StartRound also clears all bets and seats the players, so the bets
// already on the table can be added only after it, and the own seat is known only then.
void RouletteGame::EnterTable(const CasinoRouletteEvent& event) {
    _stage.emplace(_context);
    CameraManager::SetRouletteCamera(false);
    CameraManager::GetCameraRoulette().SetBet();
    if (const auto model = std::dynamic_pointer_cast<const engine::Template>(_casinoRouletteTable->GetResource())) {
        _casinoRouletteTableModel = engine::SceneObject::Instantiate(*model);
        engine::Transform& table = _casinoRouletteTableModel->GetTransform();
        table.SetLocalPosition(RouletteUtility::AREA_CENTER + engine::Vector3{0.01f, 0, 0.05f});
        table.SetLocalEulerAngles({0, 180, 0});
        TurnSigns();
    }
    _betCursor.emplace(RouletteUtility::AREA_WIDTH, kCursorColor, 3.f);
    _ui = std::make_unique<RouletteTableUI>(_context, _uiResource);
    _wheel.settled = [this] { _ui->resultInfo.SetRouletteResult(_rouletteResult); };
    SetTouchCallbacks();

    _ui->ShowTable(true);
    StartRound(event);
    if (event.PlayerData)
        for (const CasinoRoulettePlayerParameter& player : *event.PlayerData)
            _betChipManager.AddBetChip(player);
    const std::int32_t seat = _ui->playerInfo.GetIndexByCharacterID(GetOwnId());
    _ui->medalHeader.SetColorByIndex(seat, _uiResource);
    _ui->medalHeader.OpenImmediate();
    _ui->betMenu.SetColorByIndex(seat);
    _ui->exitButton.SetActive(true);
    StartFadeIn(kFade);
    // StartRound has opened the betting, so undo that for a player who joins during a running
    // round. Set the state before WaitForNextRound, which chooses its text by it.
    if (event.RoomInfo.roomState != CasinoRouletteRoomState::Bet) {
        _state = StateId::WaitPlayStart;
        _ui->betTimer.SetVisiable(false);
        WaitForNextRound();
    }
}

// In portrait orientation, the table is seen from its side, so the cloth uses other labels, rotated accordingly.
void RouletteGame::TurnSigns() {
    const engine::Transform& table = _casinoRouletteTableModel->GetTransform();
    // Child 1 holds the signs for landscape and child 2 those for portrait. In portrait, child 1
    // gets true == false and is hidden, while child 2 gets false == false and is shown.
    for (const bool isLandscape : {true, false})
        if (const int signs = isLandscape ? 1 : 2; signs < table.GetChildCount())
            table.GetChild(signs).GetObject().SetActive(isLandscape == Hardware::IsLandscape());
}

void RouletteGame::UpdateTable() {
    // Runs in every state with a table, so the player can also ask to leave during a spin or while
    // waiting.
    AskToLeave();
    _betChipManager.Update();
    _ui->getMedals.Update();
    _ui->playerInfo.ForEachPlayer([](LegacyUIRoulettePlayerInfo& player) { player.Update(); });
}

void RouletteGame::SeatPlayers(const CasinoRouletteEvent& event) {
    if (event.PlayerData)
        _ui->playerInfo.EnterPlayer(*event.PlayerData);
    // Takes the seats from the UI after it has placed the new players, so that the chips get the
    // same position IDs as the player panels.
    _ui->playerInfo.ForEachPlayer([&](const LegacyUIRoulettePlayerInfo& player) {
        _betChipManager.AddPlayer(player.GetCharacterID(), player.GetPositionID());
    });
}

void RouletteGame::StartRound(const CasinoRouletteEvent& event) {
    _context.connectingIcon->Hide();
    _ui->HideWait();
    // A reward left over from the last round would let the next one skip its wait for the server.
    _rewardEvent.reset();
    _roomID = event.RoomInfo.roomId;
    _betChipManager.ClearBetInfo();
    SeatPlayers(event);
    _ui->betTimer.SetEndTime(event.RoomInfo.endTime, event.RoomInfo.rouletteBetTimeSeconds);
    _ui->betTimer.SetVisiable(true);
    _ui->medalHeader.RefleshCasinoMedalNum();
    _state = StateId::Bet;
    // Warns a player who already has as many medals as the number can hold. Betting stays blocked
    // until the alert is closed, but the timer goes on.
    if (GetOwnMedals() == std::numeric_limits<std::int32_t>::max())
        ShowAlert(CasinoMsgNo::CASINO_POPUP_HAVE_MEDAL_LIMIT_OVER_TITLE,
                  CasinoMsgNo::CASINO_POPUP_HAVE_MEDAL_LIMIT_OVER_MESSAGE);
}

void RouletteGame::WaitForNextRound() {
    _context.connectingIcon->ShowForLoading(); // shows the icon without blocking input, so that the player can leave
    _ui->ShowWait(_state == StateId::WaitPlayStart ? CasinoMsgNo::ROULETTE_WAIT_PLAY_START
                                                   : CasinoMsgNo::ROULETTE_WAIT_NEXT_PLAY);
    // The answer arrives as a Retry event, whose StartRound hides the icon and the text again.
    _context.sendBuffer->SendCasinoRouletteRetryReq(_roomID);
}

void RouletteGame::LocateObjects() {
    if (!_ui)
        return;
    _ui->LocateObjects();
    if (_casinoRouletteTableModel)
        TurnSigns();
    CameraManager::GetCameraRoulette().CalledChangedScreenRotation();
}

void RouletteGame::SetEnableControl(bool enabled) {
    if (!_ui)
        return;
    // _collider needs no check of its own, because it is created and destroyed together with _ui.
    _ui->SetEnableControl(enabled);
    _collider->SetEnableRouletteGesture(enabled);
}

void RouletteGame::ShowAlert(std::int32_t title, std::int32_t text, MenuDialog::Answer read) {
    // While an alert is open, a further one is dropped together with its callback, so don't rely
    // on the callback being called.
    if (_alert.IsOpen())
        return;
    if (_ui)
        HideCursor();
    const Message& texts = _context.messageResource->casinoMessage;
    _alert.ShowMessage(texts.GetMessage(title), texts.GetMessage(text), std::move(read));
}

// Leaving the table

void RouletteGame::AskToLeave() {
    if (_exitPopup.IsOpen())
        return _exitPopup.Update();
    if (_alert.IsOpen() || _isLeaving || !_ui->exitButton.GetPushedFlag())
        return;
    SoundManager::PlaySE(Sound::SE_UI_SCREEN_OK);
    const Message& texts = _context.messageResource->casinoMessage;
    _exitPopup.ShowConfirm(texts.GetMessage(CasinoMsgNo::CASINO_GAME_EXIT_POPUP_TITLE),
                           texts.GetMessage(CasinoMsgNo::ROULETTE_EXIT_POPUP_MESSAGE),
                           [this] {
                               // Blocks betting and a second exit request until the server's Exit
                               // event lets OnExit leave the table.
                               _isLeaving = true;
                               _context.connectingIcon->Show();
                               _context.sendBuffer->SendCasinoRouletteExitReq(_roomID);
                           },
                           {});
}

void RouletteGame::OnExit(const CasinoRouletteEvent& event) {
    if (event.PlayerData)
        for (const CasinoRoulettePlayerParameter& player : *event.PlayerData) {
            // Stops at the own ID, since the whole table is about to go. For other players, both
            // the panel and the chips must be removed, or their bets would stay on the cloth.
            if (player.characterId == GetOwnId())
                return Leave();
            _ui->playerInfo.ExitPlayer(player.characterId);
            _betChipManager.ExitPlayer(player.characterId);
        }
}

void RouletteGame::Leave() {
    // The fade-out pauses the updates, so the Release state takes the table apart once the screen
    // is covered.
    StartFadeOut(kFade);
    _state = StateId::Release;
}

void RouletteGame::LeaveTable() {
    if (!_ui)
        return;
    _context.connectingIcon->Hide();
    _alert.Close();
    _exitPopup.Close();
    StopEffect();
    // The collider goes first, because its callbacks use the cursor and the UI. Resetting _ui then
    // makes later calls and events return early.
    _collider.reset();
    _betCursor.reset();
    _hitAreas.reset();
    _ui.reset();
    if (_casinoRouletteTableModel)
        _casinoRouletteTableModel->DestroyImmediate();
    _stage.reset();
}

// Betting

void RouletteGame::SetTouchCallbacks() {
    _collider.emplace(*_context.uiCreator);
    _collider->touchBeginCallBack = [this](engine::Vector2 point) {
        _dragging = false; // a drag that became a pinch doesn't report its end
        ShowCursor(point);
    };
    _collider->dragCallBack = [this](const LegacyUIDragEvent& event) {
        if (!CanBet())
            return;
        _dragging = true;
        CameraManager::GetCameraRoulette().SetZoomOffset(event.delta);
        ShowCursor(event.position);
    };
    _collider->dragEndCallBack = [this] {
        _dragging = false;
        HideCursor();
    };
    _collider->tapCallBack = [this](engine::Vector2 point) {
        const auto place = RouletteBetCollider::GetTablePoint(point);
        const auto area = place ? RouletteUtility::GetBetPointByTapPosition(*place) : std::nullopt;
        HideCursor();
        // A tap that ends a drag places no bet. The exchange also resets the flag, so that the
        // next tap counts again.
        if (!std::exchange(_dragging, false) && area && CanBet())
            Bet(*area);
    };
    _collider->manipulatorStartCallBack = [this] { HideCursor(); };
    _collider->manipulatorUpdateCallback = [this](float distance) {
        if (CanBet() && distance != 0)
            CameraManager::GetCameraRoulette().SetZoomDistance(distance);
    };
    _collider->SetEnableRouletteGesture(true);
}

bool RouletteGame::CanBet() const {
    return _state == StateId::Bet && !_alert.IsOpen() && !_exitPopup.IsOpen() && !_isLeaving;
}

void RouletteGame::ShowCursor(engine::Vector2 point) {
    const auto place = RouletteBetCollider::GetTablePoint(point);
    const auto area = place ? RouletteUtility::GetBetPointByTapPosition(*place) : std::nullopt;
    // An area is found only if there is a place, so the check of the area also covers the use of
    // *place below.
    if (!area || !CanBet())
        return HideCursor();
    _betCursor->Show(RouletteHitAreaSpotter::GetAreas(*area));
    _ui->areaInfo.SetPosition(*place);
    _ui->areaInfo.SetRate(RouletteUtility::GetRateByBettingRule(area->rule));
    _ui->areaInfo.SetActive(true);
}

void RouletteGame::HideCursor() {
    _betCursor->Hide();
    _ui->areaInfo.SetActive(false);
}

void RouletteGame::Bet(CasinoRouletteBetPointParameter area) {
    // The bets stay in the inventory until the draw, so subtract what already lies on the table.
    // With 100 medals, 70 of them bet, and a selected chip of 50, 30 are left and the bet becomes
    // 30. With all 100 bet, the alert appears instead.
    const std::int32_t left = GetOwnMedals() - _betChipManager.GetBetMedal(GetOwnId());
    if (left <= 0)
        return ShowAlert(CasinoMsgNo::CASINO_POPUP_NOT_ENOUGH_MEDAL_TITLE,
                         CasinoMsgNo::CASINO_POPUP_NOT_ENOUGH_MEDAL_MESSAGE);
    area.betMedal = std::min(_ui->betMenu.GetSelectedBetTypeValue(), left);
    // No chip is placed here. It appears when the server's Bet event reaches UpdateBets, just like
    // the chips of other players.
    _context.sendBuffer->SendCasinoRouletteBetReq(area, _roomID);
}

void RouletteGame::OnBet(const CasinoRouletteEvent& event) {
    if (event.Result == CasinoRouletteResult::BetAmountOver)
        return ShowAlert(CasinoMsgNo::CASINO_POPUP_BET_AMOUNT_OVER_TITLE,
                         CasinoMsgNo::CASINO_POPUP_BET_AMOUNT_OVER_MESSAGE);
    if (event.Result == CasinoRouletteResult::NotHaveBetAmount)
        return ShowAlert(CasinoMsgNo::CASINO_POPUP_NOT_ENOUGH_MEDAL_TITLE,
                         CasinoMsgNo::CASINO_POPUP_NOT_ENOUGH_MEDAL_MESSAGE);
    UpdateBets(event, Sound::SE_CASINO_BET);
}

void RouletteGame::OnBetErasure(const CasinoRouletteEvent& event) {
    if (event.Result != CasinoRouletteResult::Success || !event.PlayerData)
        return;
    // UpdateBets adds chips to the existing ones, so clear these first. Bets that the event still
    // lists are then put back.
    for (const CasinoRoulettePlayerParameter& player : *event.PlayerData)
        _betChipManager.ClearBetInfo(player.characterId);
    UpdateBets(event, Sound::SE_CASINO_BET_CANCEL);
}

void RouletteGame::UpdateBets(const CasinoRouletteEvent& event, std::int32_t ownSound) {
    if (!event.PlayerData)
        return;
    for (const CasinoRoulettePlayerParameter& player : *event.PlayerData) {
        _betChipManager.AddBetChip(player);
        if (LegacyUIRoulettePlayerInfo* const seat = _ui->playerInfo.FindSeat(player.characterId))
            seat->SetMedalNum(player.totalMedal);
        // The sound, and the medals in the header, concern only the player's own bets.
        if (player.characterId != GetOwnId())
            continue;
        SoundManager::PlaySE(ownSound);
        _ui->medalHeader.SetMedalNum(player.totalMedal);
    }
    // An event that arrives after the betting has closed must not bring the button back, hence the
    // check of the state.
    _ui->cancelButton.SetActive(_state == StateId::Bet && _betChipManager.GetBetMedal(GetOwnId()) > 0);
}

void RouletteGame::UpdateBet() {
    _ui->betTimer.Update();
    _betCursor->Update();
    // Comes before CanBet, so that an open alert or exit popup can't hold up the end of the
    // betting.
    if (_ui->betTimer.IsTimerEnd())
        return EndBetting();
    if (!CanBet())
        return;
    _ui->betMenu.Update();
    if (_ui->cancelButton.GetPushedFlag()) {
        // Hidden at once, so that one push sends one request. UpdateBets shows the button again if
        // own bets are on the table.
        _ui->cancelButton.SetActive(false);
        _context.sendBuffer->SendCasinoRouletteBetErasureReq(_roomID);
    }
}

// Spinning the wheel

void RouletteGame::EndBetting() {
    _ui->betTimer.StopTimer();
    _ui->betTimer.SetVisiable(false);
    _ui->cancelButton.SetActive(false);
    _alert.Close();
    HideCursor();
    PlayEffect(EffectID::SpinStart);
    SoundManager::PlaySE(Sound::SE_CASINO_ROULETTE_SPIN);
    SoundManager::SetPlayDelayTrack(SoundManager::PlaySE(Sound::SE_CASINO_ROULETTE_SPINING), 1);
    _ui->ShowLogo(RouletteTableUI::Logo::Start);
    // Counts upwards during this intro. In the results, the same field counts down from 1.
    _time = 0;
    _state = StateId::WaitSpinStartEffectEnd;
}

void RouletteGame::UpdateSpinStart() { // the logo drops in from the top, and bursts
    constexpr float height = 1500, duration = 3;
    _time += engine::Time::GetUnscaledDelta();
    const float drop = EaseHelper::BackEaseOut(GetProgress(_time, 0.467f, 1.1f)),
                burst = GetProgress(_time, 2.767f, duration);
    // The logo waits at the height of 1500, falls from 0.467 s and lands at 1.1 s. The easing
    // overshoots its target, and abs turns that into a bounce: at a drop of 1.05, -75 becomes 75.
    // From 2.767 s it grows to three times its size while it fades, so halfway through, the scale
    // is 2 and the opacity 0.5.
    _ui->UpdateLogo(std::abs(std::lerp(height, 0.f, drop)), std::lerp(1.f, 3.f, burst), 1 - burst);
    if (_time < duration)
        return;
    _ui->HideLogo();
    StopEffect();
    StartFadeOut(kFade);
    _state = StateId::Standby;
}

void RouletteGame::PrepareSpin() {
    _ui->ShowTable(false);
    _wheel.Prepare(_betChipManager.GetRouletteBetPlayerInfo(GetOwnId()));
    // Together with the time of 0, this makes RequestSpin send its first request in the next
    // update.
    _isRefused = true;
    _startReqResendingTime = 0;
    _state = StateId::Start;
}

void RouletteGame::RequestSpin() { // repeats the request until the server has drawn a number
    constexpr float interval = 0.5f;
    _startReqResendingTime -= engine::Time::GetUnscaledDelta();
    // Both conditions must be met: the server has refused the last request, and half a second has
    // passed since it was sent. A refusal after 0.1 s leads to a new request at about 0.5 s, and
    // one after 0.8 s to a new request in the next update. While an answer is outstanding, nothing
    // is sent.
    if (!_isRefused || _startReqResendingTime > 0)
        return;
    _isRefused = false;
    _startReqResendingTime = interval;
    _context.sendBuffer->SendCasinoRouletteRouletteStartReq(_roomID);
}

void RouletteGame::StartSpin(std::int32_t number) {
    _rouletteResult = number;
    _wheel.Start(number);
    // The updates go on during this fade, so the wheel is already turning as it comes into view.
    StartFadeIn(kSpinFade, true);
    _state = StateId::RouletteUpdate;
}

void RouletteGame::UpdateSpin() {
    _ui->resultInfo.Update();
    // The wheel returns true as long as its animation runs. The results then begin behind the
    // short fade-out.
    if (_wheel.Update())
        return;
    StartFadeOut(kShortFade);
    _state = StateId::RouletteEnd;
}

// Results of a round

void RouletteGame::ShowResult() {
    _ui->resultInfo.Hide();
    _ui->ShowTable(true);
    CameraManager::GetCameraRoulette().SetBet();
    StartFadeIn(kShortFade);
    // Shows the chat again, which was hidden when the inventory update arrived, as the number is
    // now known.
    _context.uiLogWindowController->Show(true);
    // Asks for the payouts early, so that the answer may already be there when the outcome has
    // been shown.
    _context.sendBuffer->SendCasinoRouletteRewardReq(_roomID);
    _hitAreas.emplace(RouletteUtility::AREA_WIDTH, kHitColor, 3.f);
    _hitAreas->Show(RouletteHitAreaSpotter::GetHitAreas(_rouletteResult));
    _state = StateId::Result;
    SetResultState(ResultState::ShowHitArea);
}

void RouletteGame::SetResultState(ResultState state) {
    _resultState = state;
    // Gives each step a countdown of one second. Some steps end with it, while others wait for
    // chips or the server and use it only to fade the logo.
    _time = 1;
    // The inventory already contains the payout, but the header still shows the medals from before
    // the draw. With 100 medals and a bet of 10, the header shows 90. A payout of 360 makes the
    // inventory 450 and the gain 360, while a loss leaves 90 and a gain of 0. This works only
    // until ShowRewards refreshes the header.
    const std::int32_t gain = GetOwnMedals() - _ui->medalHeader.GetDisPlayMedalNum(); // the header excludes the bets
    switch (state) {
        case ResultState::ShowHitArea:
            if (gain > 0)
                SoundManager::PlaySE(Sound::SE_CASINO_ROULETTE_WIN);
            else if (_betChipManager.GetBetMedal(GetOwnId()) > 0)
                ShowOutcome(RouletteTableUI::Logo::Lose, EffectID::Lose, Sound::SE_CASINO_ROULETTE_LOSE);
            return;
        case ResultState::ExitNotHitBetChip:
            return _betChipManager.StartOutAnimationWithNotHitBetInfo(_rouletteResult);
        case ResultState::CreateRewardBetChip:
            _betChipManager.CreateHitBetChipForReward(_rouletteResult);
            if (gain > 0)
                ShowOutcome(RouletteTableUI::Logo::Win, EffectID::Win, Sound::SE_CASINO_ROULETTE_GET);
            return;
        case ResultState::MoveBetChipToPlayerInfo:
            // Each player's chips fly to the panel at their own seat, matched by position ID.
            return _ui->playerInfo.ForEachPlayer([this](const LegacyUIRoulettePlayerInfo& player) {
                _betChipManager.StartRewardAnimation(player.GetPositionID(), player.GetWorldPosition());
            });
        default:
            return;
    }
}

void RouletteGame::ShowOutcome(RouletteTableUI::Logo logo, EffectID effect, std::int32_t sound) {
    SoundManager::PlaySE(sound);
    PlayEffect(effect);
    _ui->ShowLogo(logo);
}

void RouletteGame::UpdateResult() {
    _hitAreas->Update();
    _time -= engine::Time::GetUnscaledDelta();
    // Runs from 1 to 0 and stays there, as a step may last longer than its second. It serves as
    // the opacity when the logo fades out, and 1 - left as the progress when it grows.
    const float left = std::max(_time, 0.f);
    switch (_resultState) {
        case ResultState::ShowHitArea:
            _ui->UpdateLogo(0, EaseHelper::BackEaseOut(1 - left), 1);
            if (_time < 0) {
                StopEffect();
                SetResultState(ResultState::WaitReward);
            }
            return;
        case ResultState::WaitReward:
            // The logo of a loss stays unchanged while this step waits, and fades in the next one.
            if (_rewardEvent)
                SetResultState(ResultState::ExitNotHitBetChip);
            return;
        case ResultState::ExitNotHitBetChip:
            _ui->UpdateLogo(0, 1, left);
            // Ends when the chips have stopped, not by time. If no chip has lost, nothing moves
            // and the next step begins in the first update.
            if (_betChipManager.GetIsAnimation())
                return;
            _ui->HideLogo();
            return SetResultState(ResultState::CreateRewardBetChip);
        case ResultState::CreateRewardBetChip:
            _ui->UpdateLogo(0, EaseHelper::BackEaseOut(1 - left), 1);
            if (_time < 0)
                SetResultState(ResultState::MoveBetChipToPlayerInfo);
            return;
        case ResultState::MoveBetChipToPlayerInfo:
            _ui->UpdateLogo(0, 1, left);
            if (!_betChipManager.GetIsAnimation())
                ShowRewards();
            return;
        default: // waits for the server to start the next round
            return;
    }
}

void RouletteGame::ShowRewards() {
    // The chips have reached their owners, so remove them before the medal numbers change.
    _betChipManager.ClearBetInfo();
    _ui->HideLogo();
    StopEffect();
    _hitAreas->Hide();
    _ui->medalHeader.RefleshCasinoMedalNum();
    if (_rewardEvent->PlayerData)
        for (const CasinoRoulettePlayerParameter& player : *_rewardEvent->PlayerData)
            if (LegacyUIRoulettePlayerInfo* const seat = _ui->playerInfo.FindSeat(player.characterId)) {
                // The number shown at the seat is from before the payout, so it must be read
                // before SetMedalNum below. A seat showing 90 and a new total of 450 give a gain
                // of 360. A negative number counts as 0.
                if (const std::int32_t gain = MathHelper::SafeAdd(player.totalMedal, -std::max(seat->GetMedalNum(), 0));
                    gain > 0)
                    _ui->getMedals.RequestCreateGetMedalInfo(seat->GetPosition(), gain);
                seat->SetMedalNum(player.totalMedal);
                seat->ResetMedalUseNum();
            }
    // _state remains Result, so WaitForNextRound shows the text for the next play, and the Retry
    // event is accepted.
    SetResultState(ResultState::WaitResultEnd);
    WaitForNextRound();
}

// Fullscreen effects

void RouletteGame::StartFadeOut(float duration) {
    // Clears the flag that an earlier fade may have set, so that the game pauses until the screen
    // is covered.
    _isUpdateWithFade = false;
    _fade->FadeOut(duration);
}

void RouletteGame::StartFadeIn(float duration, bool isUpdateWithFade) {
    _isUpdateWithFade = isUpdateWithFade;
    _fade->FadeIn(duration);
}

void RouletteGame::PlayEffect(EffectID effect) {
    // Only one effect is shown at a time, so a new one replaces the last.
    StopEffect();
    UICanvas& canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU);
    _effect = std::make_shared<UIWrapEffect>(canvas);
    _effect->setPrefab(
        std::dynamic_pointer_cast<const engine::Template>(_effectRes[static_cast<std::size_t>(effect)]->GetResource()));
    _effect->setPosition(canvas.getWidth() / 2, canvas.getHeight() / 2);
    UIGlobal::uiManager->instantiateAndAdd(_effect);
    // Indexed by EffectID like _effectRes, so the three entries must keep the same order as the
    // effect files.
    constexpr engine::Vector2 scales[] = {{1.5f, 1.5f}, {3, 2}, {2, 2}};
    const engine::Vector2 scale = scales[static_cast<std::size_t>(effect)];
    _effect->setScale(scale.x, scale.y, true);
}

void RouletteGame::StopEffect() {
    // Empties the member before the effect is destroyed, so a second call does nothing.
    if (const auto effect = std::exchange(_effect, nullptr))
        effect->setDestroy();
}

} // namespace game
