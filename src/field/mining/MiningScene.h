#pragma once

#include "data/player/item/TradeData.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemButton.h"

#include <cstdint>
#include <memory>
#include <optional>

namespace game {

class Character;
class LegacyUIItemList;
class MiningStage;
enum class InputControlType;
enum class MiningDropCategory;
struct InventoryUpdateEvent;
struct MiningData;
struct TryMiningEvent;
struct UIItemListData;

// Mining at a rock. The player chooses a tool and the quantity to use up, and can repeat this as long as there are
// tools left. The server determines and stores the reward before the digging starts: MiningStage only displays it.
class MiningScene final : public SidePanelMenu, public MenuEventReceiver {
public:
    MiningScene();
    ~MiningScene() override;

    void Start(const FieldContext& fieldContext, const std::shared_ptr<Character>& partner, const MiningData& place);
    void Start(const FieldContext& fieldContext, const std::shared_ptr<Character>& partner, const MiningData& place,
               InputControlType control);
    void Stop() const; // called after leaving the menu; characters who are still walking to the rock stop
    bool IsNextWebShop() const { return _nextWebShop; } // the player wants to buy a larger bag

private:
    enum class StateId { ToolSelect, Lottery, Action, ActionFinish, Emotion, Result };

    // SidePanelMenu
    bool IsReady() override;
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    bool CanGoBack() override { return _state == StateId::ToolSelect; }
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;

    // Choosing the tool
    void OpenToolList();
    void SelectToolItem(const UIItemListData& row, LegacyUIItemButton::PushedButtonType button);
    void AskQuantity();
    void AskConsumption();

    // Digging
    void TryMining();
    std::optional<std::int32_t> GetReward(); // no value if there is no reward
    void AskForLargerBag();
    void StartDig();
    void ShowResult();
    void OnReadResult();

    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvInventoryUpdateEventForDiffTradeData(const TradeData& gained, const TradeData& lost) override;
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    void OnRecvTryMiningEvent(const TryMiningEvent& event);

    bool HasVersion(std::int32_t version) const; // of the network protocol
    void ShowHints();

    StateId _state = StateId::ToolSelect;
    bool _isTouch = true, _nextWebShop = false;
    const MiningData* _place = nullptr;
    std::unique_ptr<MiningStage> _stage;

    std::int64_t _toolUniqueId = 0;
    std::int32_t _toolItemId = 0, _toolItemStack = 1; // `_toolItemStack`: number of tools to use at once
    MiningDropCategory _dropCategory{};
    TradeData _inventoryDiffTradeGet, _inventoryDiffTradeLose;

    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<LegacyUIItemList> _uiItemList;
};

} // namespace game
