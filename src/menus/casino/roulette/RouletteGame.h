#pragma once

#include "menus/MenuDialog.h"
#include "menus/casino/CasinoResourceCaches.h"
#include "menus/casino/CasinoStage.h"
#include "menus/casino/roulette/RouletteBetChipManager.h"
#include "menus/casino/roulette/RouletteBetCollider.h"
#include "menus/casino/roulette/RouletteTableUI.h"
#include "menus/casino/roulette/RouletteWheel.h"

#include <array>
#include <cstdint>
#include <memory>
#include <optional>

namespace game {

class UIFade;
class UIWrapEffect;
struct InventoryUpdateEvent;

// A roulette table shared by up to four players. The server accepts bets, draws the number and pays. The client lets
// the player bet until the betting time ends, and then shows the spin and the result at its own pace, without waiting
// for the other players' clients.
class RouletteGame {
public:
    explicit RouletteGame(const FieldContext& context); // starts loading
    ~RouletteGame();
    RouletteGame(const RouletteGame&) = delete;

    void Update();
    bool IsFinished() const { return _state == StateId::None; }
    void LocateObjects();
    void SetEnableControl(bool enabled); // false while something covers the table
    void OnRecvCasinoRouletteEvent(const CasinoRouletteEvent& event);
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);

private:
    enum class StateId {
        None,
        Load,
        Enter,         // the server is looking for a table
        WaitPlayStart, // the other players are in the middle of a round
        Bet,
        WaitSpinStartEffectEnd,
        Standby,
        Start, // waits for the winning number from the server
        RouletteUpdate,
        RouletteEnd,
        Result,
        Release,
        ReleaseWait,
    };
    enum class ResultState {
        ShowHitArea,
        WaitReward,
        ExitNotHitBetChip,
        CreateRewardBetChip,
        MoveBetChipToPlayerInfo,
        WaitResultEnd,
    };
    enum class EffectID { Win, Lose, SpinStart };

    bool IsLoadEnd() const;
    void UpdateState();

    // Joining and leaving the table
    void Start();
    void EnterTable(const CasinoRouletteEvent& event);
    void TurnSigns();
    void UpdateTable();
    void SeatPlayers(const CasinoRouletteEvent& event);
    void StartRound(const CasinoRouletteEvent& event);
    void WaitForNextRound();
    void ShowAlert(std::int32_t title, std::int32_t text, MenuDialog::Answer read = {});
    void AskToLeave();
    void OnExit(const CasinoRouletteEvent& event);
    void Leave();
    void LeaveTable();

    // Betting
    void SetTouchCallbacks();
    bool CanBet() const;
    void ShowCursor(engine::Vector2 point);
    void HideCursor();
    void Bet(CasinoRouletteBetPointParameter area);
    void OnBet(const CasinoRouletteEvent& event);
    void OnBetErasure(const CasinoRouletteEvent& event);
    void UpdateBets(const CasinoRouletteEvent& event, std::int32_t ownSound);
    void UpdateBet();

    // Spinning the wheel
    void EndBetting();
    void UpdateSpinStart();
    void PrepareSpin();
    void RequestSpin();
    void StartSpin(std::int32_t number);
    void UpdateSpin();

    // Results of a round
    void ShowResult();
    void SetResultState(ResultState state);
    void ShowOutcome(RouletteTableUI::Logo logo, EffectID effect, std::int32_t sound);
    void UpdateResult();
    void ShowRewards();

    void StartFadeOut(float duration);
    void StartFadeIn(float duration, bool isUpdateWithFade = false);
    void PlayEffect(EffectID effect);
    void StopEffect();
    std::int32_t GetOwnMedals() const;
    std::int32_t GetOwnId() const;

    const FieldContext& _context;
    const CasinoVisit _visit{_context};
    StateId _state = StateId::Load;
    std::shared_ptr<UIFade> _fade;
    bool _isUpdateWithFade = false, _isLeaving = false, _dragging = false;
    std::int32_t _roomID = 0;
    std::optional<CasinoRouletteEvent> _rewardEvent; // the payout of this round

    CasinoUIResourceCache _uiResource;
    std::shared_ptr<IResource> _casinoRouletteTable;
    std::array<std::shared_ptr<IResource>, 3> _effectRes;
    RouletteBetChipManager _betChipManager;
    RouletteWheel _wheel;
    std::optional<CasinoStage> _stage; // this and the members up to _hitAreas exist while the player is at the table
    engine::Ref<engine::SceneObject> _casinoRouletteTableModel;
    std::unique_ptr<RouletteTableUI> _ui;
    std::optional<RouletteBetCollider> _collider;
    std::optional<RouletteHitAreaSpotter> _betCursor, _hitAreas;
    std::shared_ptr<UIWrapEffect> _effect; // the last effect started
    MenuDialog _alert, _exitPopup;

    ResultState _resultState{};
    float _time = 0; // seconds since the logo appeared, or until the next step
    float _startReqResendingTime = 0;
    bool _isRefused = false; // the server hadn't drawn the number yet at the last request
    std::int32_t _rouletteResult = 0;
};

} // namespace game
