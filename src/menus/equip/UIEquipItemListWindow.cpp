#include "menus/equip/UIEquipItemListWindow.h"

#include "core/const/msgno/StatusMenuMsgNo.h"
#include "data/player/CharacterData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "engine/canvas/RectTransform.h"
#include "menus/status/StatusMenuContext.h"

namespace game {

UIEquipItemListWindow::UIEquipItemListWindow(engine::RectTransform& parent, const StatusMenuContext& context)
    : _context(context),
      _animObject(parent, "EquipItemListWindow"),
      _itemListMenu(_animObject.GetTransform(), context, _uiResourceManager),
      _detailsMenu(_animObject.GetTransform(), context, _uiResourceManager) {
    _animObject.SetAnchor(RectTransformAnchor::Bottom | RectTransformAnchor::Right);
    _animObject.SetLoopObject(this);
    _animObject.SetActive(false);
    _itemListMenu.longPressCallBack = [this] { OpenDetail(); };
    SetTargetInventoryType(EquipInventoryType::Bag);
}

void UIEquipItemListWindow::Destroy() {
    _itemListMenu.Destroy();
    _detailsMenu.Destroy();
    _animObject.Destroy();
}

void UIEquipItemListWindow::Update() {
    _itemListMenu.Update();
    _detailsMenu.Update();
}

void UIEquipItemListWindow::SetSize(float width, float height) {
    _animObject.SetSize(width, height);
    _itemListMenu.SetSize(width, height);
    _detailsMenu.SetSize(width, height);
}

void UIEquipItemListWindow::SetActive(bool active) {
    _detailsMenu.CloseImmediate();
    TotalizedEnableStatedChanged(_enableControl);
    if (active)
        _animObject.OpenImmediate();
    else
        _animObject.CloseImmediate();
}

// The details cover the list, so the list accepts no taps while they are open.
void UIEquipItemListWindow::TotalizedEnableStatedChanged(bool enabled) {
    _enableControl = enabled;
    _itemListMenu.SetEnableControl(enabled && !_detailsMenu.IsOpen());
    _detailsMenu.SetEnableControl(enabled);
}

void UIEquipItemListWindow::UpdateList(bool keepsScrollPosition) {
    Inventory& inventory = _context.fieldContext.userData->inventory;
    if (_itemListMenu.GetTabType() == UIEquipItemListMenu::ItemListTabType::Dresser) {
        const ItemList* const dresser = _context.GetCharacterData().inventory.GetDresserItemList(
            static_cast<EquipsIndex>(_context.selectPartsIndex));
        UniqueItemDatas items = dresser ? dresser->items : UniqueItemDatas();
        _itemListMenu.UpdateItemList(items, inventory.bag, StatusMenuMsgNo::EQUIP_LIST_MENU_EMPTY_DRESSER,
                                     keepsScrollPosition);
    } else {
        ItemBag& bag = _targetInventoryType == EquipInventoryType::Warehouse ? inventory.warehouse : inventory.bag;
        _itemListMenu.UpdateItemList(bag.items, bag, StatusMenuMsgNo::EQUIP_LIST_MENU_EMPTY, keepsScrollPosition);
    }
    if (!IsDetailOpen())
        return;
    const UIEquipListItemData* const selected = _itemListMenu.GetSelectedData();
    if (selected && selected->uniqueData->uniqueId == _detailsMenu.GetSelectedData().uniqueData->uniqueId)
        _detailsMenu.UpdateItemData(*selected);
    else
        CloseDetail(); // the item was removed
}

void UIEquipItemListWindow::SetTargetInventoryType(EquipInventoryType type) {
    _targetInventoryType = type;
    _itemListMenu.SetChangeInventoryButtonText(_context.GetText(
        type == EquipInventoryType::Warehouse ? StatusMenuMsgNo::EQUIP_LIST_MENU_CHANGE_INVENTORY_CURRENT_WAREHOUSE
                                              : StatusMenuMsgNo::EQUIP_LIST_MENU_CHANGE_INVENTORY_CURRENT_BAG));
}

void UIEquipItemListWindow::OpenDetail() {
    if (const UIEquipListItemData* const selected = _itemListMenu.GetSelectedData()) {
        _detailsMenu.Open(*selected);
        TotalizedEnableStatedChanged(_enableControl);
    }
}

void UIEquipItemListWindow::CloseDetail() {
    _detailsMenu.StartCloseAnimation();
    TotalizedEnableStatedChanged(_enableControl);
}

} // namespace game
