/*
 * Declares the scene that offers a trade and waits for the player's answer. Start hands over the
 * event, the field context and the partner action, Update drives the scene, and the state returns
 * to Null at its end. The owner can then read the outcome through GetResult.
 */
#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "net/message/item/TradeMessages.h"

#include <cstdint>
#include <memory>

namespace game {

class PartnerAction;
class UIFieldTrade;
class UIPopupWindow;
enum class ConfirmType;
struct FieldContext;
struct InventoryUpdateEvent;

// Shows the contents of a chest or gathering point, and takes them if the player confirms. Auto battle takes enemy
// drops automatically.
class TradeMenuMain final : public IScene, public MenuEventReceiver {
public:
    TradeMenuMain();
    ~TradeMenuMain() override;

    void Start(const TradeEvent& event, const FieldContext& fieldContext, PartnerAction& partnerAction);
    // The reference points into this object, so copy the data if it must outlive the scene.
    const TradeEvent& GetResult() const { return _tradeData; }
    ConfirmType GetAutoBattleConfirmType() const; // why auto battle must stop
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);

    void Destroy() override;
    void Update() override;
    // This is also true before Start, because _state begins as Null.
    bool IsFinished() override { return _state == StateId::Null; }

private:
    enum class StateId { Null, Update, WaitInventory, InventoryAlert };

    void OnRecvEvent(const EventPacketBase& event) override;
    bool IsAutoBattleDrop() const;
    void UpdateQuestion();
    void TakeInventory();
    void ReactToSuccess();
    void TradeCancel(TradeType type, std::int32_t id) const;
    void ShowAlert(std::int32_t message);

    StateId _state = StateId::Null;
    // This pointer and _partnerAction don't own their objects, which must outlive the scene's use
    // of them.
    const FieldContext* _fieldContext = nullptr;
    PartnerAction* _partnerAction = nullptr;
    TradeEvent _tradeData;
    std::shared_ptr<UIFieldTrade> _trade;
    std::shared_ptr<UIPopupWindow> _alert;
    float _autoBattleAutoGetDropWaitTime = 1; // seconds
    bool _isBagFullInAutoBattle = false;
};

} // namespace game
