#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "menus/warehouse/WarehouseAvatarPreview.h"
#include "menus/warehouse/WarehouseItemList.h"
#include "menus/warehouse/WarehouseTalkWindow.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

#include <array>
#include <cstdint>
#include <memory>
#include <optional>

namespace game {

class UISimpleButtonListMenu;
enum class InputControlType;

// The warehouse, which stores items outside of the bag. The side panel has buttons for withdrawing, for depositing, and
// for the shop, which sells more slots.
class WarehouseMenu final : public SidePanelMenu, public MenuEventReceiver {
public:
    WarehouseMenu();
    ~WarehouseMenu() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);
    bool WantsWebShop() const { return _wantsWebShop; } // the player has left the menu to buy slots

private:
    using ShowMode = WarehouseItemList::ShowMode;
    enum ItemType : std::int32_t { Receive = 0, Send = 1, SlotExtend = 2 }; // tags of the buttons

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
    void UpdateClosing() override { _avatarPreview->UpdatePreview(); }
    void OnRecvEvent(const EventPacketBase& event) override;

    const std::string& GetText(std::int32_t number) const;
    static std::vector<SideMenuButtonData> MakeButtons(const FieldContext& context);
    void SelectMenu(ShowMode mode);
    void RequestPage(std::int32_t page, bool fromTop);
    void ShowList(bool fromTop);
    void Move(const WarehouseManager::Items& items);
    void Refresh(); // call after items were moved
    void LeaveForWebShop();

    // Keyboard and gamepad
    void InitInputControlTarget();
    void OpenRootMenu(ShowMode selected);
    void UpdateInputButtonHint() override;

    bool _isTouch = true;
    bool _wantsWebShop = false;
    std::optional<MenuOverlay> _overlay;
    std::optional<WarehouseManager> _manager;
    std::optional<LegacyUIMoneyWindow> _moneyWindow;
    std::optional<WarehouseTalkWindow> _talkWindow;
    std::optional<WarehouseAvatarPreview> _avatarPreview;
    std::array<std::unique_ptr<WarehouseItemList>, 2> _itemLists; // by ShowMode
    WarehouseItemList* _itemList = nullptr;                       // the open list; null while none is open
    std::int32_t _page = 1;

    UISimpleButtonListMenu* _uiRootMenuList = nullptr; // selects withdrawing or depositing; null with a touch screen
};

} // namespace game
