#pragma once

#include "engine/math/Vector.h"
#include "menus/MenuDialog.h"
#include "menus/casino/CasinoStage.h"
#include "menus/casino/CasinoUtility.h"

#include <cstdint>
#include <memory>

namespace game {

class UIFade;
struct CasinoBlackjackEvent;
struct FieldContext;

// A blackjack table for one player. The server has the cards, judges and pays; the table shows it, and asks for the
// dealer's cards as the dealer's rule wants it.
class BlackjackGame {
public:
    static constexpr engine::Vector3 BLACKJACK_TABLE_POSITION =
        CasinoUtility::SecretRoomCenterPos + engine::Vector3{0, 1, 0};

    explicit BlackjackGame(const FieldContext& context); // fades the field out, and begins to load
    ~BlackjackGame();
    BlackjackGame(const BlackjackGame&) = delete;

    void Update(); // once a frame
    bool IsFinished() const { return _blackjackStateId == BlackjackStateId::None; }
    void CalledChangedScreenSize();
    void OnRecvCasinoBlackjackEvent(const CasinoBlackjackEvent& event);

private:
    enum class BlackjackStateId {
        None,
        Enter,
        Bet,
        Play, // the server deals
        PlayWait,
        PlayerTurn,
        TurnChangeWait,
        DealerTurn,
        ResultWait, // the server judges
        Result,
        ReplayCheck,
        UpdateToAlert,
        Exit, // waits until the server knows that the player leaves
        Release,
        ReleaseWait,
    };
    enum class AlertType { Error, NotHaveMedal, NotEnoughMedal, CostOver, HaveMedalLimitOver, AllMedalLost };
    struct Resources;
    struct Table;

    void StateEnter();
    void StateBet();
    void StatePlayWait();
    void StatePlayerTurn();
    void StateTurnChangeWait();
    void StateDealerTurn();
    void StateResult();
    void StateReplayCheck();
    void StateRelease();

    std::int32_t GetMedals() const;
    void StartBet();
    void SetStake(std::int32_t medals);
    void Bet();
    bool SendPlayReq(); // false when the player can't pay, which an alert says
    void SendResultReq();
    bool IsPlaying() const; // from the first stake on, until the player leaves
    void ExitMenu();
    void Leave();
    void ShowAlert(AlertType type);
    void OnReadAlert(AlertType type);
    void UpdateControls();

    void RecvPlayEvent(const CasinoBlackjackEvent& event);
    void RecvHitEvent(const CasinoBlackjackEvent& event);
    void RecvStandEvent();
    void RecvPlayJudgmentEvent(const CasinoBlackjackEvent& event);

    const FieldContext& _context;
    const CasinoVisit _visit{_context};
    std::shared_ptr<UIFade> _fade;
    std::unique_ptr<Resources> _resources;
    std::unique_ptr<Table> _table; // while the room is seen
    MenuDialog _dialog;
    BlackjackStateId _blackjackStateId = BlackjackStateId::Enter;
    bool _lockControl = false;      // while an answer of the server is awaited
    float _betTimeLastLongPush = 0; // how long the finger had been down when holding last added a stake; seconds
};

} // namespace game
