#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuDialog.h"

#include <cstdint>
#include <memory>
#include <optional>

namespace game {

class MapActionPoint;
struct InventoryUpdateEvent;
struct TreasureHuntEvent;

// Lets the player collect the treasure at the location of a treasure map. This consumes the map.
class TreasureHuntRewardMain final : public IScene, public MenuEventReceiver {
public:
    ~TreasureHuntRewardMain() override { Destroy(); }

    void Start(const std::shared_ptr<MapActionPoint>& treasure, FieldContext& fieldContext);

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return !_fieldContext; }

private:
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvTreasureHuntEvent(const TreasureHuntEvent& event);
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    void Connect(bool isWaiting);
    void ShowTradeConfirm(const TreasureHuntEvent& event);
    void TakeTreasure();
    void ShowMessage(std::int32_t text); // the menu closes afterwards

    FieldContext* _fieldContext = nullptr; // null while closed
    std::weak_ptr<MapActionPoint> _treasureObject;
    std::int64_t _treasureMapItem = 0; // unique ID of the treasure map
    bool _isWaiting = false;           // for a server response
    std::optional<MenuDialog> _dialog;
};

} // namespace game
