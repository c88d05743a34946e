#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "menus/npcshop/UINpcShopItemDataList.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string_view>

namespace game {

class LegacyUINpcShopItemInformation;
class LegacyUINpcShopItemList;
enum class InputControlType;
enum class TradeType;
struct InventoryUpdateEvent;
struct NpcShopChargeEvent;
struct TradeData;
struct TradeEvent;

// The shop of an NPC, which exchanges articles for money or items. The server counts the player's exchanges of each
// article, and validates each exchange.
class NpcShopMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    NpcShopMain();
    ~NpcShopMain() override;

    void Start(const FieldContext& fieldContext, std::int32_t shopId);
    void Start(const FieldContext& fieldContext, std::int32_t shopId, InputControlType control);

private:
    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void OnRecvEvent(const EventPacketBase& event) override;

    bool IsNetworkVersionLater(std::int32_t version) const;
    void OnRecvNpcShopChargeEvent(const NpcShopChargeEvent& event);
    void ShowInformation(const UINpcShopItemData* row); // closes the panel if `row` is null
    void Exchange(const UINpcShopItemData& row, std::int32_t count);
    void OnRecvTradeEvent(const TradeEvent& event);
    // Shows what one exchange gives and costs, and asks for confirmation.
    void AskForExchange(TradeType type, const TradeData& gained, const TradeData& lost);
    void SendExchange();
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    void CountExchange(std::int32_t count);
    void ShowMessage(std::string_view text);

    std::int32_t _shopId = 0;
    bool _isTouch = true;
    UINpcShopItemDataList::ChargeList _npcShopChargeList;
    // The chosen article, and the number of exchanges that are left to request.
    std::int32_t _questRewardId = 0, _requestRewardCount = 0;

    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<LegacyUINpcShopItemList> _uiNpcShopItemList;
    std::unique_ptr<LegacyUINpcShopItemInformation> _uiNpcShopItemInformation;
};

} // namespace game
