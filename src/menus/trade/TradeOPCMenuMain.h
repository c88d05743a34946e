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

// A trade with another player, from the first question to the exchanged things. The player who has asked chooses an
// offer first, and then the other one does. Then both agree to what they see. The server leads through the trade, and
// moves the things. Both players can leave at any time.
//
// Its sources: this all, and keys and pads (TradeOPCMenuNavigation.cpp).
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
        InputResponse, // the player is asked for a trade
        WaitingResponseFormOpc,
        SelectingTradeItem,
        WaitingOpcSelectingItemFinished,
        SelectingFinalConfirmButton,
        WaitingOpcFinalConfirm,
        WaitingItemSendReceiveConnection,
        WaitingCancel, // the player leaves after having agreed, and waits for the server
        WaitingClosePopupThenFinish,
        Finished, // the menu slides out
    };

    void CalledChangedScreenSize() override { LocateObjects(); }
    void TotalizedEnableStatedChanged(bool enable) override;
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvInventoryUpdateEventForDealing(const InventoryUpdateEvent&) { _inventoryRecv = true; }

    std::string GetText(std::int32_t number, std::string_view word = {}) const; // from the field's messages
    void LocateObjects();
    void SetConnecting(bool isConnecting);

    // What the server tells in this frame
    void ReceiveState();
    void BeginAnew(); // with a player who has asked just now

    // Popups about the trade
    void Wait(const std::string& title, const std::string& text, bool canCancel); // shows it until StopWaiting
    void StopWaiting();

    // The steps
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
    void Agree(); // sends the agreement, but only once

    // The end
    void AskToCancel();
    void KeepQuestion();
    void Cancel();
    void TellCancelled();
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
    bool _isConnecting = false;  // the icon for that is shown
    bool _hasAgreed = false;     // this player has agreed to both offers
    bool _inventoryRecv = false; // the exchanged things have come
    std::int32_t _otherPlayerId = 0;
    std::string _otherPlayerName;
    std::shared_ptr<UIControllableObserver> _uiObserver;
    std::optional<MenuOverlay> _overlay;
    std::shared_ptr<UIPopupWindow> _waitingPopup; // null unless somebody has to wait
    std::optional<GiftList> _uiItemList;
    std::shared_ptr<UIFieldTradeOPCWindow> _uiTradeWindow; // null before the first offer is chosen

    std::optional<LegacyUIGeneralMenuInputNavigation> _inputNavigation; // none with a touch screen
};

} // namespace game
