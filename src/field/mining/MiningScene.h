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

// A rock in which there is something. The player chooses a tool and how many of them to use up, as often as there are
// some left, or goes. What comes out of the rock, the server has decided and kept before the first blow: MiningStage
// only shows it.
class MiningScene final : public SidePanelMenu, public MenuEventReceiver {
public:
    MiningScene();
    ~MiningScene() override;

    void Start(const FieldContext& fieldContext, const std::shared_ptr<Character>& partner, const MiningData& place);
    void Start(const FieldContext& fieldContext, const std::shared_ptr<Character>& partner, const MiningData& place,
               InputControlType control);
    void Stop() const; // it was left; those who are still on their way to the rock stay there
    bool IsNextWebShop() const { return _nextWebShop; } // where one gets a larger bag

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

    // The tool
    void OpenToolList();
    void SelectToolItem(const UIItemListData& row, LegacyUIItemButton::PushedButtonType button);
    void AskQuantity();
    void AskConsumption();

    // The dig
    void TryMining();
    std::optional<std::int32_t> GetReward(); // nothing when there is none to be had
    void AskForLargerBag();
    void StartDig();
    void ShowResult();
    void OnReadResult();

    void OnRecvEvent(const EventPacketBase& event) override;
    void OnRecvInventoryUpdateEventForDiffTradeData(const TradeData& gained, const TradeData& lost) override;
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    void OnRecvTryMiningEvent(const TryMiningEvent& event);

    bool HasVersion(std::int32_t version) const; // of the network
    void ShowHints();

    StateId _state = StateId::ToolSelect;
    bool _isTouch = true, _nextWebShop = false;
    const MiningData* _place = nullptr;
    std::unique_ptr<MiningStage> _stage;

    std::int64_t _toolUniqueId = 0;
    std::int32_t _toolItemId = 0, _toolItemStack = 1; // how many are used up
    MiningDropCategory _dropCategory{};
    TradeData _inventoryDiffTradeGet, _inventoryDiffTradeLose;

    std::optional<MenuOverlay> _overlay;
    std::unique_ptr<LegacyUIItemList> _uiItemList;
};

} // namespace game
