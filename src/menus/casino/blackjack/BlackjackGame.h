#pragma once

#include "data/rules/casino/CasinoUtility.h"
#include "engine/math/Vector.h"
#include "menus/MenuDialog.h"
#include "menus/casino/CasinoStage.h"

#include <cstdint>
#include <memory>

namespace game {

class UIFade;
struct CasinoBlackjackEvent;
struct FieldContext;

// A blackjack table for one player. The server deals, decides the result and pays. The client displays it, and requests
// the dealer's cards according to the dealer's rule.
class BlackjackGame {
public:
    static constexpr engine::Vector3 BLACKJACK_TABLE_POSITION =
        CasinoUtility::SecretRoomCenterPos + engine::Vector3{0, 1, 0};

    explicit BlackjackGame(const FieldContext& context); // fades the field out, and starts loading
    ~BlackjackGame();
    BlackjackGame(const BlackjackGame&) = delete;

    void Update(); // call once per frame
    bool IsFinished() const { return _blackjackStateId == BlackjackStateId::None; }
    void CalledChangedScreenSize();
    void OnRecvCasinoBlackjackEvent(const CasinoBlackjackEvent& event);

private:
    enum class BlackjackStateId {
        None,
        Enter,
        Bet,
        Play, // the server deals the cards
        PlayWait,
        PlayerTurn,
        TurnChangeWait,
        DealerTurn,
        ResultWait, // the server decides the result
        Result,
        ReplayCheck,
        UpdateToAlert,
        Exit, // waits until the server has confirmed the exit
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
    bool SendPlayReq(); // shows an alert and returns false if the player can't pay
    void SendResultReq();
    bool IsPlaying() const; // from the first bet until the player leaves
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
    std::unique_ptr<Table> _table; // set while the casino room is visible
    MenuDialog _dialog;
    BlackjackStateId _blackjackStateId = BlackjackStateId::Enter;
    bool _lockControl = false;      // true while waiting for a server response
    float _betTimeLastLongPush = 0; // press duration at which a long press last increased the bet; seconds
};

} // namespace game
