#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/ItemSortFilter.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "platform/math/RandomEngine.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

class LegacyUIItemList;
class TreasureHuntMapMain;
class WarehouseAvatarPreview;
enum class InputControlType;
enum class InventoryUpdateResponseCode;
enum class TradeType;
struct FieldBuffStartEvent;
struct InventoryUpdateEvent;
struct ItemData;
struct ItemDataPacketParameter;
struct ItemEffectInfo;
struct TradeData;
struct TreasureHuntEvent;
struct UIItemListData;
struct UniqueItemData;

// The player's inventory, in four lists: usable items, valuables, equipment, and housing items. Players can use items,
// lock equipment, and move items to the warehouse. If an item has an effect outside the menu, such as a warp, it is
// returned as the menu's result, for the field.
//
// Source files: ItemMenuMain.cpp (lists and popups), ItemMenuUse.cpp (using items), ItemMenuTreasureHunt.cpp (treasure
// maps), ItemMenuStorage.cpp (locks and the warehouse), ItemMenuNavigation.cpp (keyboard and gamepad).
class ItemMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    enum class MenuResult : std::int32_t {
        Default = 0,
        Teleport = 2,
        BeautySalonForPlayer = 3, // the values from 3 to 6 match CharacterCreateType
        BeautySalonForPartner = 4,
        PlayerRename = 5,
        PartnerRename = 6,
        OddEyeBeautySalonForPlayer = 7,
        OddEyeBeautySalonForPartner = 8,
        WebShop = 9,
    };
    struct ItemMenuResult {
        MenuResult menuResult = MenuResult::Default;
        // The beauty salon or rename ticket that the player has chosen; null if none. The item menu doesn't consume
        // it: a rename does once it is saved, and the beauty salon never does.
        std::shared_ptr<UniqueItemData> noUseItem;
    };

    ItemMenuMain();
    ~ItemMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);
    const ItemMenuResult& GetResult() const { return _result; }

    void OnRecvInventoryUpdateEventForDiffTradeData(const TradeData& gained, const TradeData& lost) override;

private:
    enum class MenuType : std::int32_t { // also used as button tags
        None = 0,
        UseItem = 1,
        ValuableItem = 2,
        Equip = 3,
        HousingItem = 4,
        Root = 6, // the menu of item lists, for keyboard and gamepad
    };
    enum class StateId {
        Update,
        WaitItemUseInventory, // this and the following states wait for the server, except for TreasureHuntMap
        WaitQuestRewardInventory,
        WaitWarehouseResponse,
        WaitTreasureHuntMap,
        TreasureHuntMap,
    };
    enum class UseItemMode {
        Default,
        ItemBox,
        Unlock, // something was unlocked, such as a song or more space in houses; a popup reports it
    };

    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void OnPushedButton(std::int32_t tag) override;
    void OnPoppedLevel() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void UpdateClosing() override { UpdatePreview(); }
    void OnRecvEvent(const EventPacketBase& event) override;

    const std::string& GetText(std::int32_t number) const; // from the item menu's messages
    bool IsNetworkVersionLater(std::int32_t version) const;
    const ItemData& GetMaster(const UniqueItemData& item) const;
    const ItemEffectInfo& GetEffect(const UniqueItemData& item) const; // the effect that decides how the item is used

    // Item lists
    static std::vector<SideMenuButtonData> MakeButtons(const FieldContext& context);
    void SelectMenu(MenuType menuType);
    void UpdateItemList();
    void RefreshItemList(bool fromTop = false); // call it when the inventory, filter or sort order has changed
    void OnPointerUpPreview(const UIItemListData& row);
    void UpdatePreview();
    void ClosePreview();
    void SelectItemHelp(const ItemData& item);
    void CreateFilterText(LegacyUISortFilterItem& popup) const;

    // Popups
    void CreatePopup(std::string_view title, std::string_view message) { _overlay->ShowPopupOk(title, message); }
    void CreateAlert(std::string_view title, std::string_view message, MenuDialog::Answer yes) {
        _overlay->ShowPopupYesNo(title, message, std::move(yes));
    }
    void CreateAlertForWebShop(std::int32_t warehouseMessage); // reports a lack of space, and offers the shop
    void CreateTradeMenu(TradeType tradeType);                 // asks to confirm the loss of the queued items
    void CreateInputNumber(std::int32_t max);
    void ReturnToList();
    bool IsQueuedItemGone(); // true if the server has removed the item during the dialog

    // Using items
    void SelectItem(const UIItemListData& row);
    void AddTradeItem(const UIItemListData& row, std::int32_t stack);
    bool IsUnlocked(const ItemEffectInfo& effect) const;
    std::int32_t FindObstacle(const ItemEffectInfo& effect) const;
    std::int32_t GetMostAtOnce(const UIItemListData& row) const;
    void TakeTicket();
    void ExecuteItemUse();
    bool DrawItemBox(const UniqueItemData& box);
    void SendItemUseInventory();
    void SendItemUseFieldBuffStart();
    void EndConnection();
    void EndWait();
    void UpdateWaitItemUse();
    void ShowFailureMessage(InventoryUpdateResponseCode code);
    std::string MakeItemBoxMessage(const UniqueItemData& box, const InventoryUpdateEvent& event) const;
    void UseInventoryItemData(const std::vector<ItemDataPacketParameter>& items);
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    void OnRecvInventoryUpdateEventForItemUse(const InventoryUpdateEvent& event);
    void OnRecvInventoryUpdateEventForQuestReward(const InventoryUpdateEvent& event);
    void OnRecvFieldBuffStartEvent(const FieldBuffStartEvent& event);

    // Treasure maps. The player can follow one at a time, and abandons it when following another.
    void SelectTreasureMap(const UIItemListData& row);
    void AskForTreasureMap();
    void AskForOtherTreasureMap(const std::shared_ptr<UniqueItemData>& followed);
    void SendTreasureHuntMapUse();
    void OnRecvTreasureHuntEvent(const TreasureHuntEvent& event);
    void OnRecvInventoryUpdateEventForTreasureHunt(const InventoryUpdateEvent& event);
    void TransitionTreasureHuntMap();
    void UpdateTreasureHuntMap();
    void ShowTreasureHuntFailure(std::int32_t text);

    void CloseWithResult(MenuResult result);

    // Locking items, and moving them to the warehouse
    void SelectItemLocked(const UIItemListData& row);
    void SetWarehouseDepositBundleButton();
    bool IsWarehouseDepositBundleButtonEnabled() const;
    void OnPointerUpWarehouseDepositBundleButton();
    void SendItemStorageMove();
    void OnRecvInventoryUpdateEventForWarehouse(const InventoryUpdateEvent& event);

    // Keyboard and gamepad
    void InitInputControlTarget();
    bool CanStore() const;
    void UpdateInputButtonHint() override;

    StateId _state = StateId::Update;
    MenuType _menuType = MenuType::None;
    bool _isTouch = true;
    ItemMenuResult _result;

    std::unique_ptr<LegacyUIItemList> _uiItemList;
    std::uint32_t _shownRevision = 0; // revision of the inventory that the list shows
    std::optional<MenuOverlay> _overlay;
    std::optional<ItemSortFilter> _sortFilter;
    std::unique_ptr<WarehouseAvatarPreview> _avatarPreview;    // preview of equipment; created lazily
    std::unique_ptr<TreasureHuntMapMain> _treasureHuntMapMain; // set while the map is visible

    UseItemMode _useItemMode = UseItemMode::Default;
    // The items being used or stored: copies, whose stacks shrink as requests are sent.
    std::vector<std::shared_ptr<UniqueItemData>> _useItems;
    std::shared_ptr<UniqueItemData> _usedItemBox;
    std::unique_ptr<TradeData> _inventoryDiffTradeGet, _inventoryDiffTradeLose; // null until the server has responded
    InventoryUpdateResponseCode _inventoryUpdateResponseCode{};                 // result for the last used item
    std::string _useItemPopupMsg; // shown when the server has sent all responses
    std::string _itemUseFailurePopupMsg;
    Xorshift _random;
};

} // namespace game
