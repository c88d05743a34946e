#pragma once

#include "menus/smithing/cores/BlackSmithCoreState.h"
#include "net/message/item/RuneMessages.h"

#include <optional>

namespace game {

struct InventoryUpdateEvent;

// Refines cores: tries to turn several cores of the same type and level into one of the next level. The server sends
// the success rates before the player chooses how many cores may be consumed.
class BlackSmithStateEquipSlotCoreLevelUp final : public BlackSmithCoreState {
public:
    explicit BlackSmithStateEquipSlotCoreLevelUp(const BlackSmithContext& context);

    void Start() override;
    void End() override;
    void OnRecvEvent(const EventPacketBase& event) override;

private:
    bool UpdateButtons() override;
    void LoadCores() override { _coreList.cores.LoadCoreLevelUp(); }
    void CreateFilterText(LegacyUISortFilterEquipSlotCore& popup) const override;

    void OnPointerUpCore(const UIEquipSlotCoreItemData& row);
    void OnRecvRefiningJewelSuccessRateEvent(const RefiningJewelSuccessRateEvent& event);
    void ChooseQuantity(bool isSuccessRateFull);
    void ConfirmTrade(std::int32_t quantity);
    void SendEquipRefiningJewel();

    void OnRecvRefiningJewelEvent(const RefiningJewelEvent& event);
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    void ShowResult(const RefiningJewelEvent& result, const InventoryUpdateEvent* changes);
    void ShowSuccessMessage();
    void ShowGains(const InventoryUpdateEvent& changes);  // only used with older servers
    void AskForOneMore(const RefiningJewelEvent& result); // older servers make one attempt per request

    struct Copies { // unique IDs of the refined core and of a consumed one; 0 for none
        std::int64_t base = 0, material = 0;
    };
    Copies FindCopies() const;
    std::int32_t CountCores() const; // number of the player's cores of the selected type and level
    const std::string& GetText(std::int32_t number) const;
    std::string GetCoreName() const;
    void ShowMessage(std::int32_t title, const std::string& text);

    UIEquipSlotCoreItemData _selectedCore;
    std::int32_t _useItemQuantity = 2;
    std::int32_t _coreCount = 0;               // number of cores before refining
    std::optional<RefiningJewelEvent> _result; // the server's result, stored until the inventory update arrives
};

} // namespace game
