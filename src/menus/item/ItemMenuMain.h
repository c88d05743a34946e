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

// The player's bag, in four lists: what can be used, valuables, equipment, and things for the house. The player uses
// items here, locks equipment and sends things to the warehouse. What an item leads to outside of the menu, such as
// another place, is the menu's result, for the field.
//
// Its sources: the lists and the popups; the use of items (ItemMenuUse.cpp), and of treasure maps
// (ItemMenuTreasureHunt.cpp); locks and the warehouse (ItemMenuStorage.cpp); keys and pads (ItemMenuNavigation.cpp).
class ItemMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    enum class MenuResult : std::int32_t {
        Default = 0,
        Teleport = 2,
        BeautySalonForPlayer = 3, // the numbers from 3 to 6 are those of CharacterCreateType
        BeautySalonForPartner = 4,
        PlayerRename = 5,
        PartnerRename = 6,
        OddEyeBeautySalonForPlayer = 7,
        OddEyeBeautySalonForPartner = 8,
        WebShop = 9,
    };
    struct ItemMenuResult {
        MenuResult menuResult = MenuResult::Default;
        // A ticket, which isn't used up before the player is where it leads; null for none.
        std::shared_ptr<UniqueItemData> noUseItem;
    };

    ItemMenuMain();
    ~ItemMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);
    const ItemMenuResult& GetResult() const { return _result; }

    void OnRecvInventoryUpdateEventForDiffTradeData(const TradeData& gained, const TradeData& lost) override;

private:
    enum class MenuType : std::int32_t { // also the tags of the buttons
        None = 0,
        UseItem = 1,
        ValuableItem = 2,
        Equip = 3,
        HousingItem = 4,
        Root = 6, // the choice of a list, without a touch screen
    };
    enum class StateId {
        Update,
        WaitItemUseInventory, // this and the following wait for the server, but for the last
        WaitQuestRewardInventory,
        WaitWarehouseResponse,
        WaitTreasureHuntMap,
        TreasureHuntMap,
    };
    enum class UseItemMode {
        Default,
        ItemBox,
        Unlock, // something new can be used, such as a song or more room in houses; a popup tells it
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

    // The lists
    static std::vector<SideMenuButtonData> MakeButtons(const FieldContext& context);
    void SelectMenu(MenuType menuType);
    void UpdateItemList();
    void RefreshItemList(bool fromTop = false); // when the bag has changed, or how it is shown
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
    void CreateAlertForWebShop(std::int32_t warehouseMessage); // says that there is no more room, and offers the shop
    void CreateTradeMenu(TradeType tradeType); // asks whether the player agrees to lose the queued items
    void CreateInputNumber(std::int32_t max);
    void ReturnToList();
    bool IsQueuedItemGone(); // true if the server has taken the item while the player was asked

    // The use of items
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
    void TellFailure(InventoryUpdateResponseCode code);
    std::string MakeItemBoxMessage(const UniqueItemData& box, const InventoryUpdateEvent& event) const;
    void UseInventoryItemData(const std::vector<ItemDataPacketParameter>& items);
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    void OnRecvInventoryUpdateEventForItemUse(const InventoryUpdateEvent& event);
    void OnRecvInventoryUpdateEventForQuestReward(const InventoryUpdateEvent& event);
    void OnRecvFieldBuffStartEvent(const FieldBuffStartEvent& event);

    // Treasure maps. The player follows one at a time, and gives it up for another.
    void SelectTreasureMap(const UIItemListData& row);
    void AskForTreasureMap();
    void AskForOtherTreasureMap(const std::shared_ptr<UniqueItemData>& followed);
    void SendTreasureHuntMapUse();
    void OnRecvTreasureHuntEvent(const TreasureHuntEvent& event);
    void OnRecvInventoryUpdateEventForTreasureHunt(const InventoryUpdateEvent& event);
    void TransitionTreasureHuntMap();
    void UpdateTreasureHuntMap();
    void TellTreasureHuntFailure(std::int32_t text);

    void CloseWithResult(MenuResult result);

    // Locks and the warehouse
    void SelectItemLocked(const UIItemListData& row);
    void SetWarehouseDepositBundleButton();
    bool IsWarehouseDepositBundleButtonEnabled() const;
    void OnPointerUpWarehouseDepositBundleButton();
    void SendItemStorageMove();
    void OnRecvInventoryUpdateEventForWarehouse(const InventoryUpdateEvent& event);

    // Keys and pads
    void InitInputControlTarget();
    bool CanStore() const;
    void UpdateInputButtonHint() override;

    StateId _state = StateId::Update;
    MenuType _menuType = MenuType::None;
    bool _isTouch = true;
    ItemMenuResult _result;

    std::unique_ptr<LegacyUIItemList> _uiItemList;
    std::uint32_t _shownRevision = 0; // revision of the bag that the list shows
    std::optional<MenuOverlay> _overlay;
    std::optional<ItemSortFilter> _sortFilter;
    std::unique_ptr<WarehouseAvatarPreview> _avatarPreview;    // of equipment; made at its first use
    std::unique_ptr<TreasureHuntMapMain> _treasureHuntMapMain; // while it shows

    UseItemMode _useItemMode = UseItemMode::Default;
    // The items that are being used or stored: copies, whose stacks shrink as requests are sent.
    std::vector<std::shared_ptr<UniqueItemData>> _useItems;
    std::shared_ptr<UniqueItemData> _usedItemBox;
    std::unique_ptr<TradeData> _inventoryDiffTradeGet, _inventoryDiffTradeLose; // null until the server has answered
    InventoryUpdateResponseCode _inventoryUpdateResponseCode{};                 // of the last use
    std::string _useItemPopupMsg; // shown when the server has answered everything
    std::string _itemUseFailurePopupMsg;
    Xorshift _random;
};

} // namespace game
