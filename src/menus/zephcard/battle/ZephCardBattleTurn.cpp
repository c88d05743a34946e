/*
 * Plays a turn in steps. RecvCardSelection stores the server's event and lays out both cards.
 * UpdateState then calls the next step whenever the current animation has ended: buffs, changed
 * card values, winner, counts. CheckResult asks the server for its judgement, unless the match is
 * over. Either way, BattleContinueCheck clears the cards at the end, and deals again or shows the
 * result banner.
 */
#include "field/FieldContext.h"
#include "menus/zephcard/battle/LegacyUIZephCardBattleResultEffect.h"
#include "menus/zephcard/battle/LegacyUIZephCardBattleVictoryCounter.h"
#include "menus/zephcard/battle/LegacyUIZephCardBattlleUI.h"
#include "menus/zephcard/battle/ZephCardBattleGame.h"
#include "net/NetworkCommandBuffer.h"

namespace game {

using TurnResult = ZephCardBattleUtility::BattleResult;

void ZephCardBattleGame::RecvCardSelection(const ZephCardBattleEvent& event) {
    // RecvDeckSelection creates both boards and, if needed, the counters and _fieldBuff, so
    // testing _ownUI covers them too. The sizes are checked because indexes 0 and 1 are used
    // below.
    if (!_ownUI || event.CardIds.size() != 2 || event.ActionParam.size() != 2)
        return SendExit();
    _cachedPacket = event;
    // Later steps read both IDs from entry 0, whatever the player's colour, and the padding keeps
    // index 1 valid. A list with the single ID 7 becomes 7, 0.
    _cachedPacket.ActionParam[0].fieldBuffIds.resize(2); // the IDs of a buff and a debuff; 0 for none
    _ownUI->hand.SetEnableControl(false);                // after a timeout, the player may still be choosing
    _ownUI->hand.ClearSelectedIndex();
    _battlePlace.SetCard(_ownUI->TakeCard(event.CardIds[_ownColor]),
                         _opponentUI->TakeCard(event.CardIds[1 - _ownColor]));
    if (!_battlePlace.ownCard || !_battlePlace.opponentCard)
        return SendExit();
    _battlePlace.StartAnimationStartPos();
    _ownUI->StartCloseAnimation();
    _opponentUI->StartCloseAnimation();
    // The new counts are stored now but not applied until ApplyVictoryCounts, so the counters
    // don't give away the result. If both or neither of the calls return true, the turn is a draw.
    const bool hasWon = _ownCounter->SetVictoryCountWithNotApply(event.ActionParam[_ownColor].victoriesCount),
               hasLost = _opponentCounter->SetVictoryCountWithNotApply(event.ActionParam[1 - _ownColor].victoriesCount);
    _cachedCardSelectResult = hasWon == hasLost ? TurnResult::Draw : hasWon ? TurnResult::Win : TurnResult::Lose;
    _timer.StopTimer();
    SetState(StateId::WaitReplaceCard);
}

void ZephCardBattleGame::StateWaitReplaceCard() {
    if (_battlePlace.IsAnimation() || _opponentUI->IsAnimation())
        return;
    _battlePlace.opponentCard->SetHide(false);
    const std::vector<std::int32_t>& buffs = _cachedPacket.ActionParam[0].fieldBuffIds;
    _fieldBuff->SetData(buffs[0], buffs[1]);
    _fieldBuff->StartOpenAnimation();
    SetState(StateId::FieldBuff);
}

void ZephCardBattleGame::StartFieldBuffEffect() {
    LegacyUIZephCard &own = *_battlePlace.ownCard, &opponent = *_battlePlace.opponentCard;
    const std::vector<std::int32_t>& buffs = _cachedPacket.ActionParam[0].fieldBuffIds;
    // The effect takes the statuses from before the buffs, so it must start before ApplyStatus
    // changes them.
    _battlePlaceEffect.StartEffect(buffs[0], buffs[1], own.GetStatus(), opponent.GetStatus());
    own.ApplyStatus(_cachedPacket.ActionParam[_ownColor].effect);
    opponent.ApplyStatus(_cachedPacket.ActionParam[1 - _ownColor].effect);
    SetState(StateId::FieldBuffEffect);
}

void ZephCardBattleGame::ShowWinner() {
    _counterEffect.StartEffect(_cachedCardSelectResult, _ownCounter->GetVictoryCount(),
                               _opponentCounter->GetVictoryCount());
    if (_cachedCardSelectResult != TurnResult::Draw) {
        const bool hasWon = _cachedCardSelectResult == TurnResult::Win;
        LegacyUIZephCard &own = *_battlePlace.ownCard, &opponent = *_battlePlace.opponentCard;
        (hasWon ? opponent : own).SetGrayOut(true);
        _resultEffect.StartEffect(hasWon, (hasWon ? own : opponent).GetStatus().elementalType);
        if (hasWon)
            _battlePlace.StartAnimationOwnAttack();
        else
            _battlePlace.StartAnimationOpponentAttack();
    }
    SetState(StateId::CheckResult);
}

void ZephCardBattleGame::CheckResult() {
    ApplyVictoryCounts();
    // When the match is over, no request is sent: the cards leave, and BattleContinueCheck shows
    // the banner.
    if (IsMatchOver()) {
        _battlePlace.StartAnimationOut();
        return SetState(StateId::ReadyNextCardSelect);
    }
    _context.fieldContext.sendBuffer->SendZephCardBattleBattleJudgeReq();
    SetState(StateId::WaitServer);
}

void ZephCardBattleGame::ApplyVictoryCounts() {
    _ownCounter->ApplyVictoryCount();
    _opponentCounter->ApplyVictoryCount();
}

// Handles the end of a turn. If the turn is still being shown, skips the rest of its animation.
void ZephCardBattleGame::RecvBattleJudge(const ZephCardBattleEvent& event) {
    if (!_ownUI)
        return SendExit();
    // If the event comes early, CheckResult hasn't run yet, so the counts are applied here too.
    ApplyVictoryCounts();
    // Kept until BattleContinueCheck, so that the new time limit is set when the cards have left
    // and not before.
    _nextEndTime = event.EndTime.ticksOfUniversalTime;
    _fieldBuff->StartCloseAnimation();
    _battlePlace.StartAnimationOut();
    SetState(StateId::ReadyNextCardSelect);
}

void ZephCardBattleGame::BattleContinueCheck() {
    _battlePlace.ClearCard();
    if (IsMatchOver()) {
        using Banner = LegacyUIZephCardBattleResultEffect;
        const bool hasLost = _ownCounter->GetVictoryCount() < _opponentCounter->GetVictoryCount();
        _timer.SetType(LegacyUIZephCardBattleTimer::Type::System);
        _battleResultEffect = std::make_unique<Banner>(_context, hasLost ? Banner::Type::Lose : Banner::Type::Win);
        return SetState(StateId::Result);
    }
    _timer.SetEndTime(_nextEndTime);
    for (LegacyUIZephCardBattlleUI* const board : {_ownUI.get(), _opponentUI.get()}) {
        board->StartOpenAnimation();
        if (board->deck.GetCardCount() == 0)
            board->hand.AddHand(); // adds no card, but closes the gap between the remaining ones
    }
    SetState(StateId::DealCards);
}

// Dereferences both counters, so it must not be called before the first decks have arrived.
bool ZephCardBattleGame::IsMatchOver() const {
    return _ownCounter->IsOverCountMax() || _opponentCounter->IsOverCountMax();
}

} // namespace game
