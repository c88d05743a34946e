/*
 * Runs a visit to a slot machine as a state machine that Update advances, from the question
 * whether to sit down, through loading and play, to leaving. Requests go out through the send
 * buffer; the answers arrive in OnRecvCasinoSlotEvent and change the state, the machine, the data
 * counter and the medal header. Start has to come first, since it creates the objects the rest
 * relies on. Leaving takes two steps: ReleaseObjects drops the machine once the fade-out is over,
 * and ReleaseUI drops the menu after the exit has been answered and the screen is back.
 */
#include "menus/casino/slot/SlotMain.h"

#include "camera/CameraManager.h"
#include "camera/activity/CameraSlot.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CasinoMsgNo.h"
#include "core/sound/MusicPlayer.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/casino/MasterCasinoSlotData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "menus/casino/slot/CasinoSlotTypeA1.h"
#include "menus/casino/slot/SlotGesture.h"
#include "menus/casino/slot/UISlotMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/CasinoMessages.h"
#include "platform/math/MathHelper.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <algorithm>
#include <string>
#include <utility>

namespace game {
namespace {

using SlotOperation = CasinoSlotOperationCode;

constexpr float slotFade = 0.5f; // seconds

} // namespace

SlotMain::SlotMain() = default;
SlotMain::~SlotMain() { Destroy(); }

void SlotMain::Start(const FieldContext& fieldContext, std::uint8_t seatId) {
    _context = &fieldContext;
    _visit.emplace(fieldContext);
    _dialog.emplace(fieldContext);
    _uiMenu = std::make_unique<UISlotMenu>(fieldContext, _dataCounter);
    // The callbacks check the state because _slot stays null until LoadSlotMachine has succeeded,
    // and because presses must not reach the machine while help or a dialog is open.
    _gesture = std::make_unique<SlotGesture>(
        *fieldContext.uiCreator,
        [this] {
            if (_state == State::Update)
                _slot->OnPointerDown();
        },
        [this] {
            if (_state == State::Update)
                _slot->OnPointerUp();
        });
    _uiObserver = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIControllableObserver>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                                                 static_cast<UIControllableObserverListner&>(*this)));
    fieldContext.sendBuffer->SendCasinoSlotEnterConfirmReq(seatId);
    _state = State::EnterConfirm;
}

// CloseHelp comes first because it needs the observer that ReleaseUI gives up. It also sets the
// state back to Update, which is what IsSeated then sees.
void SlotMain::Destroy() {
    if (_state == State::Help)
        CloseHelp();
    if (IsSeated()) // destroyed before the player has left the machine
        _context->sendBuffer->SendCasinoSlotExitReq();
    ReleaseObjects();
    ReleaseUI();
}

// Must not run before Start or after ReleaseUI, as the dialog and menu don't exist then.
void SlotMain::Update() {
    _dialog->Update();
    // In EnterConfirm an open dialog means that the server has answered and the player is being
    // asked, so the icon is hidden.
    _context->connectingIcon->SetWaiting(_waitConnection || (_state == State::EnterConfirm && !_dialog->IsOpen()));
    switch (_state) {
        case State::Load:
            return UpdateLoad();
        case State::Init:
            return UpdateInit();
        case State::StartWait:
            if (_uiMenu->fade->IsPlaying())
                return;
            // The state changes before the check, because TotalizedEnableStatedChanged enables the
            // gesture only in State::Update.
            _state = State::Update;
            return _uiObserver->checkEnableControl();
        case State::Update:
            return UpdateGame();
        case State::Help:
            // The machine keeps running behind the help page.
            _slot->Update();
            if (!_uiMenu->UpdateWebView())
                CloseHelp();
            return;
        case State::ShowConfirm:
            return _slot->Update();
        case State::EnterError:
            // Waits for the fade that Enter may have started. Once the message is open, IsOpen
            // keeps later frames from opening it again.
            if (!_uiMenu->fade->IsPlaying() && !_dialog->IsOpen())
                _dialog->ShowMessage("", GetMessage(_errorMessage), [this] { Leave(); });
            return;
        case State::Release:
            return UpdateRelease();
        case State::EndWait:
            // Both conditions are needed: the menu owns the fade, and the answer to the exit
            // request may arrive after the fade has ended.
            if (!_waitConnection && !_uiMenu->fade->IsPlaying())
                ReleaseUI();
            return;
        case State::Null:
        case State::EnterConfirm:
        case State::Error:
            return;
    }
}

// Relies on the order of the State values, as does TurnAway; a new state has to be placed with
// both comparisons in mind.
bool SlotMain::IsSeated() const { return _state >= State::Load && _state <= State::Error; }

void SlotMain::CalledChangedScreenSize() {
    _uiMenu->LocateObjects();
    // The stage exists only from the end of loading until ReleaseObjects, so outside that time the
    // slot camera is left alone.
    if (_stage)
        CameraManager::GetCameraSlot().CalledChangedScreenRotation();
}

void SlotMain::TotalizedEnableStatedChanged(bool enable) {
    _uiMenu->SetEnableControl(enable);
    if (_gesture) // null while the player is leaving
        _gesture->SetEnableControl(enable && _state == State::Update);
}

std::string SlotMain::GetMessage(std::int32_t number) const {
    return _context->messageResource->casinoMessage.GetMessage(number);
}

// Sitting down at the machine

void SlotMain::RecvEnterConfirmEvent(const CasinoSlotEvent& event) {
    // Drops an answer that arrives when the question is no longer pending.
    if (_state != State::EnterConfirm)
        return;
    const CasinoSlotData* const slot = _context->masterDatas->masterCasinoSlotData->GetById(event.enterParam.slotId);
    if (event.Result != CasinoSlotResult::Success || !slot)
        return TurnAway(event.Result == CasinoSlotResult::OutsideBusinessHours ? CasinoMsgNo::SLOT_POPUP_CLOSED
                                                                               : CasinoMsgNo::SLOT_POPUP_CANT_USE);
    _slotId = slot->id;
    // The state stays EnterConfirm while the dialog is open. Declining goes straight to Release,
    // without a fade-out or an exit request.
    _dialog->ShowConfirm(
        "",
        TextUtil::Replace(GetMessage(CasinoMsgNo::SLOT_POPUP_ENTER), std::to_string(event.enterParam.seatId),
                          slot->name),
        [this] { Enter(); }, [this] { _state = State::Release; });
}

void SlotMain::Enter() {
    _uiMenu->fade->FadeOut(slotFade);
    // Checked before the request is sent, so the server isn't asked for a seat at a machine that
    // can't be shown.
    if (!LoadSlotMachine())
        return TurnAway(CasinoMsgNo::SLOT_POPUP_CANT_USE);
    // The banks are loaded only once _slot exists, since ReleaseObjects unloads them only in that
    // case.
    SoundManager::LoadBankSE(SoundBankNumber::CASINO);
    SoundManager::LoadBankSE(SoundBankNumber::SLOT);
    _waitConnection = true;
    _context->sendBuffer->SendCasinoSlotEnterReq();
    _state = State::Load;
}

// Accepts only machine 1, and only if both of its data records exist and its wheel has at least
// one pattern. On failure _slot stays null, so there is nothing to undo.
bool SlotMain::LoadSlotMachine() {
    constexpr std::int32_t typeA1 = 1;
    const MasterDatas& masterDatas = *_context->masterDatas;
    const CasinoSlotData* const slot = masterDatas.masterCasinoSlotData->GetById(_slotId);
    const CasinoSlotWheelData* const wheel = masterDatas.masterCasinoSlotWheelData->GetById(_slotId);
    if (_slotId != typeA1 || !slot || !wheel || wheel->patternNum <= 0)
        return false;
    _slot = std::make_unique<CasinoSlotTypeA1>(masterDatas, _dataCounter, *slot, *wheel);
    _slot->sendStart = [this] { _context->sendBuffer->SendCasinoSlotStartReq(); };
    _slot->sendResult = [this](std::vector<std::uint8_t> wheelIndex) {
        _context->sendBuffer->SendCasinoSlotResultReq(std::move(wheelIndex));
    };
    return true;
}

// Success doesn't change the state: clearing the wait lets UpdateLoad carry on. The music paused
// here is resumed in ReleaseObjects.
void SlotMain::RecvEnterEvent(const CasinoSlotEvent& event) {
    _waitConnection = false;
    if (event.Result == CasinoSlotResult::Success)
        return MusicPlayer::Pause();
    TurnAway(event.Result == CasinoSlotResult::OutsideBusinessHours ? CasinoMsgNo::SLOT_POPUP_CLOSED
                                                                    : CasinoMsgNo::SLOT_POPUP_CANT_USE);
}

void SlotMain::UpdateLoad() {
    // Polled each frame. The stage is set up only when the fade-out has ended, the server has
    // answered and the machine and both sound banks are ready.
    if (_uiMenu->fade->IsPlaying() || _waitConnection || !_slot->IsReady() ||
        !SoundManager::IsReadyBank(SoundBankNumber::CASINO) || !SoundManager::IsReadyBank(SoundBankNumber::SLOT))
        return;
    _stage.emplace(*_context);
    CameraManager::SetSlotCameta(false);
    CameraManager::GetCameraSlot().CalledChangedScreenRotation();
    _slot->Init();
    _uiMenu->medalHeader.RefleshCasinoMedalNum();
    _state = State::Init;
}

void SlotMain::UpdateInit() {
    _uiMenu->SetActive(true);
    _uiMenu->fade->FadeIn(slotFade);
    _state = State::StartWait;
}

// Playing

void SlotMain::UpdateGame() {
    // Exit and help return early, so the gesture and the machine aren't updated in the frame that
    // leaves State::Update.
    if (_uiMenu->GetExitButtonPushedFlag())
        return AskExit();
    if (_uiMenu->dataCounter.GetHelpButtonPushedFlag())
        return OpenHelp();
    _gesture->Update();
    _slot->Update();
    if (!_uiMenu->dataCounter.GetNextButtonPushedFlag())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _uiMenu->dataCounter.SetNextMode();
}

void SlotMain::AskExit() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _state = State::ShowConfirm;
    // The text includes the balance of the visit: with 150 medals inserted and 120 paid out, it is
    // -30.
    _dialog->ShowConfirm(
        GetMessage(CasinoMsgNo::CASINO_GAME_EXIT),
        TextUtil::Replace(GetMessage(CasinoMsgNo::SLOT_POPUP_EXIT), std::to_string(_dataCounter.GetDiff())),
        [this] { Exit(); },
        [this] {
            _state = State::Update;
            _uiObserver->checkEnableControl();
        });
}

void SlotMain::OpenHelp() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _context->uiLogWindowController->Show(false);
    // This flag and the hidden log window are restored by CloseHelp, so each way out of
    // State::Help has to go through it.
    _context->field->fieldContext.networkErrorCheckDisabled = true;
    _uiMenu->CreateWebView(_slotId);
    _state = State::Help;
    _uiObserver->setEnableControl(false);
}

// Doesn't close the web view itself. Update calls it when the view reports its end; TurnAway and
// ShowErrorMessage call CloseWebView first.
void SlotMain::CloseHelp() {
    _context->field->fieldContext.networkErrorCheckDisabled = false;
    _context->uiLogWindowController->Show(true);
    _state = State::Update;
    _uiObserver->setEnableControl(true);
}

// The server only sends the current number of medals. A game's cost or payout is the difference from the number that
// the header still shows.

void SlotMain::RecvStartEvent(const CasinoSlotEvent& event) {
    if (!IsSeated())
        return;
    if (event.Result != CasinoSlotResult::Success)
        return ShowErrorMessage(event.Result);
    // Must run before SetMedalNum, or the difference would be 0. If the header shows 500 and the
    // server sends 497, the game cost 3.
    _slot->Start(event, _uiMenu->medalHeader.GetDisPlayMedalNum() - event.TotalMedal);
    _uiMenu->medalHeader.SetMedalNum(event.TotalMedal);
    _uiMenu->dataCounter.RefleshOnStart();
}

void SlotMain::RecvResultEvent(const CasinoSlotEvent& event) {
    if (!IsSeated())
        return;
    if (event.Result != CasinoSlotResult::Success)
        return ShowErrorMessage(event.Result);
    // A negative header value counts as 0. With 497 in the header and 512 from the server, the
    // payout is 15.
    const std::int32_t payOut =
        MathHelper::SafeAdd(event.TotalMedal, -std::max(_uiMenu->medalHeader.GetDisPlayMedalNum(), 0));
    _slot->Result(event, payOut);
    // Recorded before RefleshOnResult, so that the display reads the new totals.
    _dataCounter.Result(payOut);
    _uiMenu->medalHeader.SetMedalNum(event.TotalMedal);
    _uiMenu->dataCounter.RefleshOnResult();
}

void SlotMain::ShowErrorMessage(CasinoSlotResult result) {
    using No = CasinoMsgNo;
    if (_state == State::Help) {
        _uiMenu->CloseWebView();
        CloseHelp();
    }
    _dialog->Close();
    // Set after CloseHelp, which would otherwise overwrite it with State::Update. In State::Error
    // the machine is no longer updated.
    _state = State::Error;
    const auto tell = [this](std::int32_t title, std::int32_t text) {
        // The player still holds the seat, so confirming goes through Exit, which tells the
        // server, and not just Leave.
        _dialog->ShowMessage(GetMessage(title), GetMessage(text), [this] { Exit(); });
    };
    if (result == CasinoSlotResult::NotHaveCost)
        tell(No::CASINO_POPUP_NOT_ENOUGH_MEDAL_TITLE, No::SLOT_POPUP_NOT_ENOUGH_MEDAL);
    else if (result == CasinoSlotResult::HaveMedalLimitOver)
        tell(No::CASINO_POPUP_HAVE_MEDAL_LIMIT_OVER_TITLE, No::SLOT_POPUP_HAVE_MEDAL_LIMIT_OVER);
    else if (result == CasinoSlotResult::ImmeasurableSlot)
        tell(No::SLOT_POPUP_ERROR_TITLE, No::SLOT_POPUP_IMMEASURABLE);
    else
        tell(No::SLOT_POPUP_ERROR_TITLE, No::SLOT_POPUP_ERROR);
}

// Server responses

void SlotMain::OnRecvEvent(const EventPacketBase& event) { Receive<&SlotMain::OnRecvCasinoSlotEvent>(event); }

void SlotMain::OnRecvCasinoSlotEvent(const CasinoSlotEvent& event) {
    switch (event.Operation) {
        case SlotOperation::EnterConfirm:
            return RecvEnterConfirmEvent(event);
        case SlotOperation::Enter:
            return RecvEnterEvent(event);
        case SlotOperation::Start:
            return RecvStartEvent(event);
        case SlotOperation::Result:
            return RecvResultEvent(event);
        case SlotOperation::Exit:
            // Lets EndWait finish and release the menu.
            _waitConnection = false;
            return;
        case SlotOperation::OutsideBusinessHoursInfo:
            _waitConnection = false;
            return TurnAway(CasinoMsgNo::SLOT_POPUP_CLOSING);
    }
}

// Leaving the machine

void SlotMain::TurnAway(std::int32_t message) {
    if (_state >= State::Release) // the player is already leaving
        return;
    if (_state == State::Help) {
        _uiMenu->CloseWebView();
        CloseHelp();
    }
    _dialog->Close();
    _errorMessage = message;
    _state = State::EnterError;
    _uiObserver->checkEnableControl();
}

void SlotMain::Exit() {
    // Keeps EndWait from releasing the menu before the server has answered.
    _waitConnection = true;
    _context->sendBuffer->SendCasinoSlotExitReq();
    Leave();
}

void SlotMain::Leave() {
    // While no machine has been chosen, _slotId is 0 and the screen stays visible, for example
    // when the first request is refused.
    if (_slotId != 0)
        _uiMenu->fade->FadeOut();
    _state = State::Release;
    _uiObserver->checkEnableControl();
}

void SlotMain::UpdateRelease() {
    if (_uiMenu->fade->IsPlaying())
        return;
    // The machine and stage go while the screen is still dark, before the fade-in below.
    ReleaseObjects();
    _uiMenu->SetActive(false);
    if (_uiMenu->fade->IsFade())
        _uiMenu->fade->FadeIn(slotFade);
    _state = State::EndWait;
}

void SlotMain::ReleaseObjects() {
    // The gesture goes first because its callbacks use _slot. Both UpdateRelease and Destroy may
    // call this; the null check on _slot makes sure that a second call doesn't unload the banks
    // again.
    _gesture.reset();
    _stage.reset();
    if (!_slot)
        return;
    _slot.reset();
    SoundManager::UnloadBank(SoundBankNumber::CASINO);
    SoundManager::UnloadBank(SoundBankNumber::SLOT);
    if (!MusicPlayer::IsPlay())
        MusicPlayer::Resume();
}

void SlotMain::ReleaseUI() {
    // The observer is non-null only after Start, so a SlotMain that was never started doesn't
    // touch _context here. The exchange also makes a repeated call harmless.
    if (const auto observer = std::exchange(_uiObserver, nullptr)) {
        observer->setDestroyImmediately();
        _context->connectingIcon->SetWaiting(false);
    }
    _dialog.reset();
    _uiMenu.reset();
    _visit.reset();
    _state = State::Null;
}

} // namespace game
