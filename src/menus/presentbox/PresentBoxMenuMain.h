#pragma once

#include "menus/presentbox/BoxMenu.h"

namespace game {

struct InventoryUpdateEvent;
struct LoginBonusParameter;
struct ReferenceDeliveryBoxEvent;

// Lists presents from the operator (login bonuses, and items that didn't fit into the bag), and lets the player claim
// them. They are received in sequence, until the bag is full.
class PresentBoxMenuMain final : public BoxMenu {
public:
    ~PresentBoxMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);

private:
    bool IsVersionLater(std::int32_t version) const;
    bool IsReady() override;
    std::int32_t GetTitle() const override;
    void RequestPage(const Page& page) override;
    void SendReceive() override;
    bool CanReceive(const Row& row) const override;
    bool CanFilter() const override;
    void CreateFilterText(LegacyUISortFilterItem& popup) const override;
    void StartCloseAnimation() override;

    Row MakeRow(const LoginBonusParameter& present) const;
    void ShowPresents();
    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvDeliveryBoxEvent(const ReferenceDeliveryBoxEvent& event);
    void OnRecvInventoryUpdateEventForRecieveDelivery(const InventoryUpdateEvent& event);

    std::int32_t _receivingCount = 0; // how many of the chosen presents were received so far
};

} // namespace game
