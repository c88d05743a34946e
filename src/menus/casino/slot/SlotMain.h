#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"
#include "menus/casino/CasinoStage.h"
#include "menus/casino/slot/SlotDataCounter.h"
#include "ui/panel/UIControllableObserver.h"

#include <cstdint>
#include <memory>
#include <optional>

namespace game {

class ISlotMachine;
class SlotGesture;
class UISlotMenu;
enum class CasinoSlotResult;
struct CasinoSlotEvent;

// Runs a slot machine as a scene. The server manages the medals, and decides the result of each game. This class sends
// the requests and shows the responses.
class SlotMain final : public IScene, public MenuEventReceiver, private UIControllableObserverListner {
public:
    enum class State {
        Null,
        EnterConfirm, // asks the server whether the machine is free, then the player for confirmation
        Load,
        Init,
        StartWait,
        Update,
        Help,
        ShowConfirm, // asks whether to leave
        Error,       // shows why playing can't continue
        EnterError,  // shows why the player can't stay at the machine
        Release,
        EndWait,
    };

    SlotMain();
    ~SlotMain() override;

    void Start(const FieldContext& fieldContext, std::uint8_t seatId);
    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return _state == State::Null; }
    void OnRecvCasinoSlotEvent(const CasinoSlotEvent& event);

    State GetState() const { return _state; }
    ISlotMachine* GetMachine() const { return _slot.get(); } // null while no machine is loaded
    UISlotMenu& GetMenu() const { return *_uiMenu; }

private:
    void CalledChangedScreenSize() override;
    void TotalizedEnableStatedChanged(bool enable) override;
    void OnRecvEvent(const EventPacketBase& event) override;

    void Enter();
    bool LoadSlotMachine();
    void UpdateLoad();
    void UpdateInit();
    void UpdateGame();
    void AskExit();
    void OpenHelp();
    void CloseHelp();
    void Exit();
    void Leave(); // leaves without notifying the server
    void UpdateRelease();
    void ReleaseObjects();
    void ReleaseUI();
    bool IsSeated() const; // also true while the player is about to sit down

    void RecvEnterConfirmEvent(const CasinoSlotEvent& event);
    void RecvEnterEvent(const CasinoSlotEvent& event);
    void RecvStartEvent(const CasinoSlotEvent& event);
    void RecvResultEvent(const CasinoSlotEvent& event);
    void TurnAway(std::int32_t message);
    void ShowErrorMessage(CasinoSlotResult result);
    std::string GetMessage(std::int32_t number) const;

    const FieldContext* _context = nullptr;
    State _state = State::Null;
    std::int32_t _slotId = 0; // 0 until the server has offered the machine
    bool _waitConnection = false;
    SlotDataCounter _dataCounter;
    std::shared_ptr<UIControllableObserver> _uiObserver;
    std::unique_ptr<UISlotMenu> _uiMenu;
    std::unique_ptr<SlotGesture> _gesture;
    std::unique_ptr<ISlotMachine> _slot;
    std::optional<CasinoVisit> _visit;
    std::optional<CasinoStage> _stage; // set while the machine is visible
    std::optional<MenuDialog> _dialog;
    std::int32_t _errorMessage = 0; // message ID of the reason why the player can't stay
};

} // namespace game
