#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/GiftList.h"
#include "menus/MenuOverlay.h"
#include "ui/panel/UIControllableObserver.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace game {

class NetworkControllerForDealing;
class UIFieldTradeOPCWindow;
class UIPopupWindow;
enum class DealingCancelResponse;
enum class DealingResponse;
enum class InputControlType;
struct FieldContext;
struct InventoryUpdateEvent;

// A trade with another player, from the request to the exchanged items. The player who has requested it makes an offer
// first, followed by the other one. Then both confirm the offers. The server controls the trade, and transfers the
// items. Both players can cancel at any time.
//
// Source files: TradeOPCMenuMain.cpp, TradeOPCMenuNavigation.cpp (keyboard and gamepad).
class TradeOPCMenuMain final : public IScene, public MenuEventReceiver, private UIControllableObserverListner {
public:
    TradeOPCMenuMain();
    ~TradeOPCMenuMain() override;

    void Start(const FieldContext& fieldContext, bool isClaimant, std::int32_t characterId, const std::string& name);
    void Start(const FieldContext& fieldContext, bool isClaimant, std::int32_t characterId, const std::string& name,
               InputControlType control);

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return _subState == SubStateId::None; }

private:
    enum class SubStateId {
        None,
        InputResponse, // another player has requested a trade
        WaitingResponseFormOpc,
        SelectingTradeItem,
        WaitingOpcSelectingItemFinished,
        SelectingFinalConfirmButton,
        WaitingOpcFinalConfirm,
        WaitingItemSendReceiveConnection,
        WaitingCancel, // the player has cancelled after agreeing, and waits for the server
        WaitingClosePopupThenFinish,
        Finished, // the menu is sliding out
    };

    void CalledChangedScreenSize() override { LocateObjects(); }
    void TotalizedEnableStatedChanged(bool enable) override;
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvInventoryUpdateEventForDealing(const InventoryUpdateEvent&) { _inventoryRecv = true; }

    std::string GetText(std::int32_t number, std::string_view word = {}) const; // returns a message of fieldMessage
    void LocateObjects();
    void SetConnecting(bool isConnecting);

    // State changes from the server
    void ReceiveState();
    void Restart(); // starts a trade with the player who has just requested it

    // Prompts and messages
    void Wait(const std::string& title, const std::string& text, bool canCancel); // visible until StopWaiting
    void StopWaiting();

    // Steps of a trade
    void AskForTrade();
    void AnswerRequest();
    void ChooseItems();
    void WaitForChoice();
    void ConfirmOffers();
    void WaitForItems();
    void CreateTradeWindow(std::int32_t title);
    void ShowOfferFromOpc();
    void UpdateWindow();
    void SendOffer();
    void FinishChoice();
    void FinishConfirmation();
    void Agree(); // sends the agreement only once

    // End of the trade
    void AskToCancel();
    void KeepQuestion();
    void Cancel();
    void ShowCancelledMessage();
    void End(std::int32_t title, const std::string& text);
    std::string GetReason(DealingCancelResponse why) const;
    std::string GetReason(DealingResponse why) const;
    void AddContact() const;
    void Close();

    // Keyboard and gamepad
    void InitInputControlTarget();
    void UpdateInputButtonHint();

    const FieldContext* _fieldContext = nullptr;
    NetworkControllerForDealing* _netDealing = nullptr;
    SubStateId _subState = SubStateId::None;
    bool _isClaimant = false;
    bool _isTouch = true;
    bool _isConnecting = false;  // the connection icon is visible
    bool _hasAgreed = false;     // this player has agreed to both offers
    bool _inventoryRecv = false; // the exchanged items have arrived
    std::int32_t _otherPlayerId = 0;
    std::string _otherPlayerName;
    std::shared_ptr<UIControllableObserver> _uiObserver;
    std::optional<MenuOverlay> _overlay;
    std::shared_ptr<UIPopupWindow> _waitingPopup; // null while not waiting
    std::optional<GiftList> _uiItemList;
    std::shared_ptr<UIFieldTradeOPCWindow> _uiTradeWindow; // null until the first offer is made

    std::optional<LegacyUIGeneralMenuInputNavigation> _inputNavigation; // empty with a touch screen
};

} // namespace game
