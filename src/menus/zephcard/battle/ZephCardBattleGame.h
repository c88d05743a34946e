#pragma once

#include "data/rules/card/ZephCardBattleUtility.h"
#include "data/rules/card/ZephCardData.h"
#include "menus/MenuDialog.h"
#include "menus/zephcard/battle/LegacyUIZephCardBattleFieldBuff.h"
#include "menus/zephcard/battle/LegacyUIZephCardBattlePlace.h"
#include "menus/zephcard/battle/LegacyUIZephCardBattlePlaceEffect.h"
#include "menus/zephcard/battle/LegacyUIZephCardBattleTimer.h"
#include "menus/zephcard/battle/LegacyUIZephCardBattleVictoryCounterEffect.h"
#include "menus/zephcard/battle/LegacyUIZephCardResultEffect.h"
#include "menus/zephcard/battle/ZephCardBattleContext.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class LegacyUIZephCardBattleDeckSelect;
class LegacyUIZephCardBattleResultEffect;
class LegacyUIZephCardBattleVictoryCounter;
class LegacyUIZephCardBattlleUI;
class UIFade;

// A card duel from the perspective of one player. The server decides everything. The client sends the player's choices,
// and shows the responses in sequence.
//
// Source files: ZephCardBattleTurn.cpp (from two chosen cards to the next turn), ZephCardBattleGame.cpp (everything
// else).
class ZephCardBattleGame {
public:
    ZephCardBattleGame(const ZephCardBattleContext& context, const ZephCardBattleInviteData& inviteData);
    ~ZephCardBattleGame();

    void Start(); // call once everything is loaded
    void Update();
    bool IsFinished() const { return _isFinished; }
    void CalledChangedScreenSize();
    void OnRecvZephCardBattleEvent(const ZephCardBattleEvent& event); // can be called before Start

private:
    enum class StateId {
        // Preparation. Most server events are deferred until DeckSelect.
        Load,
        WaitReceiveOwnDeckData,
        WaitFadeOut,
        WaitFadeIn,

        DeckSelect,
        DealCards,
        CardSelect,
        // Steps of a turn
        WaitReplaceCard,
        FieldBuff,
        FieldBuffEffect,
        CheckElementalType,
        CheckResult,
        ReadyNextCardSelect,

        Result,
        WaitServer, // waits for the server, or for the player to close a prompt
    };

    void SetState(StateId state);
    bool IsServerDue() const;
    void UpdateState();
    void Apply(const ZephCardBattleEvent& event);
    void CallOff(const ZephCardBattleEvent& event);
    void SendExit(); // leaves a duel after inconsistent server events
    void ShowConfirm(std::int32_t title, MenuDialog::Answer yes, MenuDialog::Answer no);

    void CreateBackground();
    void LocateBackground();
    void ShowTable();
    void StateDeckSelect();
    void StateDealCards();
    void StateCardSelect();
    void StateResult();
    void DestroyBoards();

    void RecvDeckSelection(const ZephCardBattleEvent& event);
    void RecvReward(const ZephCardBattleEvent& event);
    void RecvRetry(const ZephCardBattleEvent& event);

    // Course of a turn, in ZephCardBattleTurn.cpp
    void RecvCardSelection(const ZephCardBattleEvent& event);
    void RecvBattleJudge(const ZephCardBattleEvent& event);
    void StateWaitReplaceCard();
    void StartFieldBuffEffect();
    void ShowWinner();
    void CheckResult();
    void ApplyVictoryCounts();
    void BattleContinueCheck();
    bool IsMatchOver() const;

    const ZephCardBattleContext _context;
    const ZephCardBattleInviteData _inviteData;
    StateId _state = StateId::Load;
    float _stateTime = 0; // seconds
    bool _isFinished = false;
    std::vector<ZephCardBattleEvent> _earlyEvents; // events deferred until the player has seen the preceding ones

    std::shared_ptr<UIFade> _fade;
    std::vector<LegacyUIRawImage> _backImages; // one for each quarter of the table
    LegacyUIZephCardBattleTimer _timer;
    std::unique_ptr<LegacyUIZephCardBattleDeckSelect> _deckSelect;
    std::unique_ptr<LegacyUIZephCardBattlleUI> _ownUI, _opponentUI; // null between matches
    std::unique_ptr<LegacyUIZephCardBattleVictoryCounter> _ownCounter, _opponentCounter;
    std::unique_ptr<LegacyUIZephCardBattleFieldBuff> _fieldBuff;
    LegacyUIZephCardBattlePlace _battlePlace;
    LegacyUIZephCardBattlePlaceEffect _battlePlaceEffect;
    LegacyUIZephCardBattleVictoryCounterEffect _counterEffect;
    LegacyUIZephCardResultEffect _resultEffect;
    std::unique_ptr<LegacyUIZephCardBattleResultEffect> _battleResultEffect;
    MenuDialog _dialog;

    std::size_t _ownColor = 0;         // the server sends values in pairs; this is the index of the player's own
    ZephCardBattleEvent _cachedPacket; // event of the displayed turn
    ZephCardBattleUtility::BattleResult _cachedCardSelectResult{};
    std::int64_t _nextEndTime = 0; // time limit of the next turn, in UTC ticks
};

} // namespace game
