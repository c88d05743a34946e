/*
 * Runs one duel as a state machine. Update advances the timer, the cards and the current state,
 * while OnRecvZephCardBattleEvent passes server events through Apply to a handler, which sets the
 * next state. A player's choice is sent as a request, and the state becomes WaitServer until the
 * response arrives. Events that come too early for the display wait in _earlyEvents and are
 * replayed later, so the handlers can rely on the table being there.
 */
#include "menus/zephcard/battle/ZephCardBattleGame.h"

#include "core/const/msgno/ZephCardMsgNo.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "field/FieldContext.h"
#include "menus/zephcard/ZephCardResources.h"
#include "menus/zephcard/battle/LegacyUIZephCardBattleDeckSelect.h"
#include "menus/zephcard/battle/LegacyUIZephCardBattleResultEffect.h"
#include "menus/zephcard/battle/LegacyUIZephCardBattleVictoryCounter.h"
#include "menus/zephcard/battle/LegacyUIZephCardBattlleUI.h"
#include "net/NetworkCommandBuffer.h"
#include "platform/input/PressListener.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <utility>

namespace game {

ZephCardBattleGame::ZephCardBattleGame(const ZephCardBattleContext& context, const ZephCardBattleInviteData& inviteData)
    : _context(context),
      _inviteData(inviteData),
      _timer(_context),
      _battlePlace(context.frontCanvas),
      _battlePlaceEffect(_context),
      _counterEffect(context.frontCanvas, context.effectResource),
      _resultEffect(context.frontCanvas, context.effectResource),
      _dialog(context.fieldContext) {
    _timer.SetActive(false);
    // This limit covers the first deck selection; RecvDeckSelection replaces it.
    _timer.SetEndTime(inviteData.endTime);
}

ZephCardBattleGame::~ZephCardBattleGame() {
    // Update won't run again to switch off the shared icon, so a wait that is still shown ends
    // here. IsServerDue reads the timer, so this comes before _timer.Destroy.
    if (IsServerDue())
        _context.fieldContext.connectingIcon->SetWaiting(false);
    DestroyBoards();
    if (_fade)
        _fade->setDestroyImmediately();
    _timer.Destroy();
    if (_ownCounter) { // both counters and _fieldBuff are created together
        _ownCounter->Destroy();
        _opponentCounter->Destroy();
        _fieldBuff->Destroy();
    }
    for (LegacyUIRawImage& image : _backImages)
        image.Destroy();
}

// Begins the fade and sends the first request at the same time. The state waits for the response
// and then for the fade, so it doesn't matter which of them finishes earlier.
void ZephCardBattleGame::Start() {
    _fade = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIFade>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_CHAT_FADE)));
    _fade->FadeOut();
    _context.fieldContext.sendBuffer->SendZephCardBattleReceiveCardDeckReq();
    SetState(StateId::WaitReceiveOwnDeckData);
}

// Restarts _stateTime even if the state stays the same.
void ZephCardBattleGame::SetState(StateId state) {
    _state = state;
    _stateTime = 0;
}

// Returns whether an event from the server is due. While the timer runs, the other player may still be choosing.
bool ZephCardBattleGame::IsServerDue() const {
    // In WaitServer, an open prompt means that the player has to act, so nothing is due. If a card
    // is chosen with 10 seconds left, the response counts as due once these have passed.
    return _state == StateId::WaitReceiveOwnDeckData ||
           (_state == StateId::WaitServer && !_dialog.IsOpen() && _timer.GetSecondsLeft() <= 0);
}

// The hands are updated before UpdateState reads their buttons. The icon is set last, so that it
// reflects state changes made in this frame.
void ZephCardBattleGame::Update() {
    _stateTime += engine::Time::GetDelta();
    _timer.Update();
    _battlePlace.Update();
    for (LegacyUIZephCardBattlleUI* const board : {_ownUI.get(), _opponentUI.get()})
        if (board)
            board->hand.Update();
    UpdateState();
    _dialog.Update();
    _context.fieldContext.connectingIcon->SetWaiting(!_isFinished && IsServerDue());
}

void ZephCardBattleGame::UpdateState() {
    constexpr float pauseBeforeWinner = 0.5f;
    switch (_state) {
        case StateId::WaitFadeOut:
            if (!_fade->IsPlaying())
                ShowTable();
            return;
        case StateId::WaitFadeIn:
            if (_fade->IsPlaying())
                return;
            _fade->setDestroyImmediately();
            _fade = nullptr;
            // DeckSelect must be set before the replay: a deferred DeckSelection event moves on to
            // DealCards, which a later SetState would undo. std::exchange empties the member
            // first, so an event that CallOff defers again isn't added to the list being iterated.
            SetState(StateId::DeckSelect);
            for (const ZephCardBattleEvent& event : std::exchange(_earlyEvents, {}))
                Apply(event);
            return;
        case StateId::DeckSelect:
            return StateDeckSelect();
        case StateId::DealCards:
            return StateDealCards();
        case StateId::CardSelect:
            return StateCardSelect();
        case StateId::WaitReplaceCard:
            return StateWaitReplaceCard();
        case StateId::FieldBuff:
            return _fieldBuff->IsAnimation() ? void() : StartFieldBuffEffect();
        case StateId::FieldBuffEffect:
            return _battlePlaceEffect.IsAnimation() ? void() : SetState(StateId::CheckElementalType);
        case StateId::CheckElementalType:
            // Keeps the changed card values in view for 0.5 seconds before the winner is shown.
            return _stateTime < pauseBeforeWinner ? void() : ShowWinner();
        case StateId::CheckResult:
            return _resultEffect.IsAnimation() || _battlePlace.IsAnimation() ? void() : CheckResult();
        case StateId::ReadyNextCardSelect:
            return _battlePlace.IsAnimation() || _counterEffect.IsAnimation() ? void() : BattleContinueCheck();
        case StateId::Result:
            return StateResult();
        default:
            return;
    }
}

// Table

void ZephCardBattleGame::ShowTable() {
    // Builds the table between the two fades, so that its creation isn't seen. The deck selection
    // is created once, then hidden and shown again for rematches.
    CreateBackground();
    _timer.SetActive(true);
    _deckSelect = std::make_unique<LegacyUIZephCardBattleDeckSelect>(_context);
    _fade->FadeIn();
    SetState(StateId::WaitFadeIn);
}

// Creates the background from four images, each a mirror image of its neighbours.
void ZephCardBattleGame::CreateBackground() {
    engine::RectTransform& canvas =
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_LOW).getTransform();
    // The resulting order is top left, top right, bottom left, bottom right. LocateBackground
    // derives the positions from these indexes.
    for (const bool isBelow : {false, true})
        for (const bool isRight : {false, true}) {
            LegacyUIRawImage& image = _backImages.emplace_back(
                canvas,
                ImageLayout{.type = LegacyUIRawImage::ImageType::ClipRect,
                            .anchor = isBelow ? RectTransformAnchor::Bottom : RectTransformAnchor::Top},
                *_context.fieldContext.uiCreator);
            image.SetImage(_context.commonResource.GetZephCardBackGroundResource());
            // A start of 512 with a size of -512 reads the picture backwards, from pixel 512 to 0.
            // This flips the right images horizontally and the lower ones vertically.
            image.SetUVPixel(isRight ? 512 : 0, isBelow ? 512 : 0, isRight ? -512 : 512, isBelow ? -512 : 512);
        }
    LocateBackground();
}

void ZephCardBattleGame::LocateBackground() {
    const UICanvas& canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_LOW);
    const auto width = static_cast<float>(canvas.getWidth()), height = static_cast<float>(canvas.getHeight());
    for (std::size_t i = 0; i < _backImages.size(); ++i) {
        // The extra 2 covers the seams. At a width of 1000, an image is 502 wide and centred 250
        // from the middle, so the left and right ones overlap by 2.
        _backImages[i].SetSize(width / 2 + 2, height / 2 + 2);
        _backImages[i].SetPosition(i % 2 == 0 ? -width / 4 : width / 4, i < 2 ? -height / 4 : height / 4);
    }
}

void ZephCardBattleGame::CalledChangedScreenSize() {
    for (LegacyUIZephCardBattlleUI* const board : {_ownUI.get(), _opponentUI.get()})
        if (board)
            board->LocateObjects();
    _battlePlace.LoacateObject();
    LocateBackground();
    if (_battleResultEffect)
        _battleResultEffect->LocateObject();
}

// Sets the members to null as it goes, so a second call, or one between matches, does nothing.
void ZephCardBattleGame::DestroyBoards() {
    for (auto* const board : {&_ownUI, &_opponentUI})
        if (const auto gone = std::exchange(*board, nullptr))
            gone->Destroy();
}

// Player actions

void ZephCardBattleGame::StateDeckSelect() {
    _deckSelect->Update();
    if (!_deckSelect->GetIsSelectButtonPushedFlag())
        return;
    _context.fieldContext.sendBuffer->SendZephCardBattleDeckSelectionReq(_deckSelect->GetSelectedDeckIndex());
    _deckSelect->SetActive(false);
    SetState(StateId::WaitServer);
}

void ZephCardBattleGame::StateDealCards() {
    // Both calls are made before the test, so that the boards deal at the same time. Joined with
    // && in the condition, the opponent's would stand still until the player's had finished.
    const bool isOwnReady = _ownUI->UpdateDealing(), isOtherReady = _opponentUI->UpdateDealing();
    if (!isOwnReady || !isOtherReady)
        return;
    _ownUI->hand.SetEnableControl(true);
    SetState(StateId::CardSelect);
}

void ZephCardBattleGame::StateCardSelect() {
    LegacyUIZephCardBattleHand& hand = _ownUI->hand;
    if (!hand.GetSelectButtonPushedFlag())
        return;
    // The ID must be read before ClearSelectedIndex drops the selection.
    _context.fieldContext.sendBuffer->SendZephCardBattleCardSelectionReq(hand.GetSelectedCardId());
    hand.ClearSelectedIndex();
    hand.SetEnableControl(false);
    SetState(StateId::WaitServer);
}

void ZephCardBattleGame::StateResult() {
    _battleResultEffect->Update();
    if (_battleResultEffect->GetIsAnimation())
        return;
    _battleResultEffect = nullptr;
    // An event deferred at this point is a cancellation from CallOff, so there is no reward to ask
    // for.
    if (_earlyEvents.empty())
        _context.fieldContext.sendBuffer->SendZephCardBattleRewardReq();
    // In another state, CallOff would defer the event once more and its message wouldn't open, so
    // WaitServer must be set before the replay.
    SetState(StateId::WaitServer);
    for (const ZephCardBattleEvent& event : std::exchange(_earlyEvents, {}))
        Apply(event);
}

// Server events

void ZephCardBattleGame::OnRecvZephCardBattleEvent(const ZephCardBattleEvent& event) {
    using Operation = ZephCardBattleOperationCode;
    // Accepted in every state, even while the assets are loading.
    if (event.Operation == Operation::Exit) {
        _isFinished = true;
    } else if (event.Operation == Operation::ReceiveCardDeck) {
        if (_state == StateId::WaitReceiveOwnDeckData)
            SetState(StateId::WaitFadeOut);
    } else if (_state < StateId::DeckSelect) {
        // Relies on the order of StateId: the values before DeckSelect are those in which the
        // table isn't ready.
        _earlyEvents.push_back(event);
    } else {
        Apply(event);
    }
}

void ZephCardBattleGame::Apply(const ZephCardBattleEvent& event) {
    using Operation = ZephCardBattleOperationCode;
    // A cancellation isn't a Success either, so it must be caught before the next check, which
    // would leave without a message.
    if (event.Operation == Operation::DeckSelection && event.Result == ZephCardBattleResult::BattleCancel)
        return CallOff(event);
    if (event.Result != ZephCardBattleResult::Success)
        return SendExit();
    switch (event.Operation) {
        case Operation::DeckSelection:
            return RecvDeckSelection(event);
        case Operation::CardSelection:
            return RecvCardSelection(event);
        case Operation::BattleJudg:
            return RecvBattleJudge(event);
        case Operation::Reward:
            return RecvReward(event);
        case Operation::Retry:
            return RecvRetry(event);
        default:
            return;
    }
}

// Handles the other player leaving the duel. If the result of the match is still being shown, the message is deferred.
void ZephCardBattleGame::CallOff(const ZephCardBattleEvent& event) {
    // _ownCounter is null until the first decks arrive, and IsMatchOver dereferences it.
    // StateResult replays the deferred event when the banner has ended. RecvReward clears the
    // counts, so a cancellation during the next deck selection is shown at once.
    if (_state != StateId::WaitServer && _ownCounter && IsMatchOver())
        return _earlyEvents.push_back(event);
    const auto leave = [this] { _isFinished = true; };
    PressListener::Rest();
    SetState(StateId::WaitServer);
    ShowConfirm(ZephCardMsgNo::ZEPH_CARD_BATTLE_POPUP_BATTLE_CANCEL_TITLE, leave, leave);
}

// Doesn't finish the duel itself: _isFinished is set when the server's Exit event arrives.
void ZephCardBattleGame::SendExit() {
    _context.fieldContext.sendBuffer->SendZephCardBattleExit();
    SetState(StateId::WaitServer);
}

void ZephCardBattleGame::RecvDeckSelection(const ZephCardBattleEvent& event) {
    if (event.Decks.size() != 2 || event.BattleColor == ZephCardBattleColor::None)
        return SendExit();
    // For Red, the player's deck is Decks[1] and the opponent's is Decks[0]; otherwise it is the
    // other way round. The events of a turn use the same indexes.
    _ownColor = event.BattleColor == ZephCardBattleColor::Red ? 1 : 0;
    DestroyBoards();
    _ownUI = std::make_unique<LegacyUIZephCardBattlleUI>(_context, event.Decks[_ownColor].cardIds, true);
    _opponentUI = std::make_unique<LegacyUIZephCardBattlleUI>(_context, event.Decks[1 - _ownColor].cardIds, false);
    _deckSelect->SetActive(false);
    _timer.SetEndTime(event.EndTime.ticksOfUniversalTime);
    _timer.SetType(LegacyUIZephCardBattleTimer::Type::Battle);
    // The counters and the buff display are kept for rematches. RecvReward hides the counters, so
    // they are activated again below.
    if (!_ownCounter) {
        _ownCounter = std::make_unique<LegacyUIZephCardBattleVictoryCounter>(
            _context, _context.fieldContext.saveData->GetPlayer().name, true);
        _opponentCounter =
            std::make_unique<LegacyUIZephCardBattleVictoryCounter>(_context, _inviteData.characterName, false);
        _fieldBuff = std::make_unique<LegacyUIZephCardBattleFieldBuff>(_context);
    }
    for (const auto* const counter : {&_ownCounter, &_opponentCounter})
        (*counter)->SetActive(true);
    SetState(StateId::DealCards);
}

void ZephCardBattleGame::RecvReward(const ZephCardBattleEvent& event) {
    if (!_ownCounter)
        return SendExit();
    // A match can end during a turn: stop updating the turn, and clear the table.
    SetState(StateId::WaitServer);
    _battleResultEffect = nullptr;
    _battlePlace.ClearCard();
    DestroyBoards();
    for (const auto* const counter : {&_ownCounter, &_opponentCounter}) {
        (*counter)->SetActive(false);
        (*counter)->ClearVictoryCount();
    }
    _fieldBuff->StartCloseAnimation();
    _timer.SetEndTime(event.EndTime.ticksOfUniversalTime);
    // The callbacks hold copies of `answer`, because the prompt calls them after this function has
    // returned.
    const auto answer = [this](bool isRetry) {
        _context.fieldContext.sendBuffer->SendZephCardBattleRetryReq(isRetry);
        SetState(StateId::WaitServer);
    };
    ShowConfirm(
        ZephCardMsgNo::ZEPH_CARD_BATTLE_POPUP_RETRY_CHECK_TITLE, [=] { answer(true); }, [=] { answer(false); });
}

void ZephCardBattleGame::RecvRetry(const ZephCardBattleEvent& event) {
    // With 0 ticks, the limit set by RecvReward stays in force.
    if (event.EndTime.ticksOfUniversalTime != 0)
        _timer.SetEndTime(event.EndTime.ticksOfUniversalTime);
    _deckSelect->SetActive(true);
    SetState(StateId::DeckSelect);
}

// Opens a prompt, which replaces any earlier one. The message ID of the text is that of the title plus 1.
void ZephCardBattleGame::ShowConfirm(std::int32_t title, MenuDialog::Answer yes, MenuDialog::Answer no) {
    const Message& texts = _context.fieldContext.messageResource->zephCardMessage;
    _dialog.ShowConfirm(texts.GetMessage(title), texts.GetMessage(title + 1), std::move(yes), std::move(no),
                        MenuDialog::Captions::CancelOk);
}

} // namespace game
