/*
 * Fills a scrolling window with the items of a bag, a warehouse or a plain list, and reports taps
 * and selections through callbacks. An UpdateItemList overload stores the list type, builds one
 * data row per shown item and hands the rows to the scroll area. UpdateItem then copies a data row
 * into one of the few row widgets. The data rows are the lasting state, and a widget just mirrors
 * the row that it shows at the moment. Changes are therefore written to the data first and then to
 * the widget, if there is one. A row's allIndex must equal its position in the data, because
 * selection, cursor and widget lookup depend on it.
 */
#include "ui/menuwidgets/itemlist/LegacyUIItemList.h"

#include "core/const/CommandEffectType.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FishingMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/PresentMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterFishingData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/item/Inventory.h"
#include "data/player/item/ItemSort.h"
#include "data/player/item/ItemWarehouse.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using ButtonType = LegacyUIItemButton::ButtonType;
using ItemListType = LegacyUIItemList::ListType;

// Number of row widgets, not of items. They are refilled with other rows through UpdateItem.
constexpr std::int32_t cellCount = 5;

// Returns whether the server's version supports using this type of item. See NeedsVersion.
bool IsUsableSinceVersion(const ItemData& item, const GameConfigData& gameConfigData) {
    switch (item.itemEffects[0].type) {
        case CommandEffectType::TreasureHuntMap:
            return item.IsUse() && gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::TreasureHuntVer);
        case CommandEffectType::JukeboxId:
            return item.IsUse() && gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::JukeboxVer);
        case CommandEffectType::UserCourseEffectId:
            return item.IsUse() && gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::ServerTrialCourseVer);
        // Unlike the cases above, these two don't need the item's IsUse flag.
        case CommandEffectType::ExtendBlockLimit:
        case CommandEffectType::ExtendFurnitureLimit:
            return gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::SendFreePaidHousingAffiliationNumVer);
        // Effects that don't depend on the version end up here as well, so ask NeedsVersion first.
        default:
            return false;
    }
}

// Has to name the same effects as the cases of IsUsableSinceVersion. An effect named just here
// would never be usable, and one named just there would be judged by the ordinary rules of
// IsUsable.
bool NeedsVersion(CommandEffectType type) {
    return type == CommandEffectType::TreasureHuntMap || type == CommandEffectType::JukeboxId ||
           type == CommandEffectType::UserCourseEffectId || type == CommandEffectType::ExtendBlockLimit ||
           type == CommandEffectType::ExtendFurnitureLimit;
}

// These lists obey the player's filter and show free and total numbers for stacked cores.
bool HasItemMenu(ItemListType type) {
    return type == ItemListType::UseItem || type == ItemListType::ValuableItem || type == ItemListType::EquipItem ||
           type == ItemListType::HousingItem;
}

} // namespace

LegacyUIItemList::LegacyUIItemList(UICanvas& uiCanvas, const FieldMessageResource& message,
                                   const MasterDatas& masterDatas, const LegacyUICreator& uiCreator, LayoutFlag layout)
    : _message(message),
      _masterDatas(masterDatas),
      _uiCreator(uiCreator),
      _animObject(uiCanvas.getTransform(), "ItemList"),
      _window(_animObject.GetTransform(), uiCreator),
      _scrollArea(_animObject.GetTransform(), "ScrollArea") {
    const bool hasPages = layout == LayoutFlag::PageControl;
    // With page control, a strip along the top edge carries the buttons.
    if (hasPages) {
        _windowTopUnder.emplace(LegacyUIRawImage::ImageType::NinePatch, uiCreator);
        _windowTopUnder->SetParent(_window.GetTransform());
        _windowTopUnder->SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
        _windowTopUnder->SetUVPixel(512, 216, 104, 64);
        _windowTopUnder->SetNinePatchBorder(48, 0, 48, 0);
        _windowTopUnder->SetAnchor(RectTransformAnchor::Top);
        _windowTopUnder->SetPosition(0, -92);
    }
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, LegacyUIItemButton::Width,
                                       LegacyUIItemButton::Height, ScrollAreaWidth, ScrollAreaHeight, *this, uiCreator);
    // The rows become children of the scroll content, so the scroll area has to be created before
    // them.
    _scrollArea.CreateMenuItems(cellCount, [&] {
        return std::make_unique<LegacyUIItemButton>(_scrollArea.GetContentRectTransform(), message, uiCreator);
    });

    const Message& items = message.itemMenuMessage;
    const Message& field = message.fieldMessage;
    // The position in this array becomes the button's index in the window, so the order must agree
    // with ButtonIndex. The first and the last entry have the same place and width, so they would
    // cover each other if both were shown without moving one.
    const struct {
        LegacyUIMenuWindow::ButtonType type;
        std::string_view text;
        float width, x;
    } buttons[] = {
        {LegacyUIMenuWindow::ButtonType::Cancel, items.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_CLOSE), 152, -168},
        {LegacyUIMenuWindow::ButtonType::Normal, field.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON), 128, 52},
        {LegacyUIMenuWindow::ButtonType::Normal, field.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON), 128, 182},
        {LegacyUIMenuWindow::ButtonType::Normal, "", 152, -168},
    };
    _window.CreateButtons(std::size(buttons));
    for (std::int32_t i = 0; i < static_cast<std::int32_t>(std::size(buttons)); ++i) {
        _window.SetButton(i, buttons[i].type, buttons[i].text);
        _window.SetButtonSize(i, buttons[i].width);
        _window.SetButtonPosition(i, buttons[i].x);
        // Moves the button from its usual place to the strip, whose position is almost the same
        // (-92).
        if (hasPages) {
            _window.GetButton(i).SetAnchor(RectTransformAnchor::Top);
            _window.GetButton(i).SetPosition(buttons[i].x, -91);
        }
        // Buttons stay hidden until ShowButton or the owner activates them.
        _window.GetButton(i).SetActive(false);
    }
    if (hasPages) {
        // SetSize makes the area 64 lower for the strip. Moving its centre down by half of that,
        // 32, leaves the bottom edge where it was and frees the space at the top.
        _scrollArea.SetPosition(0, -32);
        pageControl.emplace(_window.GetTransform(), uiCreator);
    }

    _scrollArea.AttachInputNavigation(_scrollAreaInputNavigation);
    // The callbacks keep a pointer to this list, so the object must stay at its address while they
    // are in use. The index they receive is a data index, not the number of a row widget.
    _scrollAreaInputNavigation.selectCallback = [this](std::int32_t index) {
        // Asks for the current visibility, so that moving a hidden cursor doesn't make it appear.
        ShowCursor(index, _scrollAreaInputNavigation.GetListViewShowSelectCursor());
    };
    _scrollAreaInputNavigation.deselectCallback = [this](std::int32_t index) { ShowCursor(index, false); };

    // Comes after the creation of the strip, because SetSize subtracts its height from the scroll
    // area.
    SetSize(Width, Height);
    _animObject.SetAnchor(RectTransformAnchor::Bottom | RectTransformAnchor::Left);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromLeft);
    _animObject.SetLoopObject(this);
    _animObject.SetActive(false);
}

void LegacyUIItemList::Destroy() {
    // The scroll area is a child of the animated object, so it is destroyed first.
    _scrollArea.Destroy();
    _animObject.Destroy();
}

// Size and animation of the window

void LegacyUIItemList::SetSize(float width, float height) {
    constexpr float stripHeight = 64;
    _animObject.SetSize(width, height);
    _window.SetSize(width, height);
    if (_windowTopUnder)
        _windowTopUnder->SetSize(width, stripHeight);
    // The area loses as much height as the window does compared with the default. A window 100
    // lower than Height, with a strip, gives an area 64 + 100 = 164 lower than ScrollAreaHeight.
    // The width of the area doesn't follow the window's width.
    _scrollArea.SetScrollAreaAndScrollbarSize(
        ScrollAreaWidth, ScrollAreaHeight - (_windowTopUnder ? stripHeight : 0) - (Height - height));
}

void LegacyUIItemList::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    // The list accepts input from the start of the opening animation, not from its end.
    SetEnableControl(true);
}
void LegacyUIItemList::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    // Input stops as soon as closing begins, so a row can't be tapped while the window slides out.
    SetEnableControl(false);
}

void LegacyUIItemList::SetEnableControl(bool enabled) {
    _scrollArea.SetEnableControl(enabled);
    _window.SetEnableControl(enabled);
    // The page control exists just in the layout with pages.
    if (pageControl)
        pageControl->SetEnableControl(enabled);
}

bool LegacyUIItemList::GetPushedFlagCloseButton() const { return GetButton(Back).GetPushedFlag(); }

void LegacyUIItemList::ShowButton(ButtonIndex index, std::string_view text, float width, float x) {
    GetButton(index).SetText(text);
    GetButton(index).SetActive(true);
    // Replaces the width and x that the constructor gave this button.
    _window.SetButtonSize(index, width);
    _window.SetButtonPosition(index, x);
}

void LegacyUIItemList::SetSpecialButtonName(std::string_view text) {
    // This also sets the type back to Normal, so call it before SetSpecialActionButtonEnabled,
    // which chooses the type by state.
    _window.SetButton(SpecialAction, LegacyUIMenuWindow::ButtonType::Normal, text);
}
void LegacyUIItemList::SetSpecialActionButtonEnabled(bool enabled) {
    // Reaction to input and look are separate settings, so both change here to keep them in
    // agreement.
    GetButton(SpecialAction).SetEnableControlReserve(enabled);
    _window.SetButtonType(SpecialAction,
                          enabled ? LegacyUIMenuWindow::ButtonType::Selected : LegacyUIMenuWindow::ButtonType::Invalid);
}

void LegacyUIItemList::SetTitle(ListType type) {
    const auto set = [this](std::int32_t number) { SetTitle(_message.itemMenuMessage.GetMessage(number)); };
    switch (type) {
        case ListType::UseItem:
            return set(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_TITLE_USE_ITEM_2);
        case ListType::ValuableItem:
            return set(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_VALUABLE_ITEM_2);
        case ListType::EquipItem:
            return set(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_EQUIP_ITEM);
        case ListType::DyeingItem:
            return set(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_DYEING_ITEM);
        case ListType::HousingItem:
            return set(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_HOUSING_ITEM);
        case ListType::Fishing:
            // An empty title removes the one that another list type may have set.
            return SetTitle("");
        // Types without a case, such as Warehouse and Mining, keep the current title, which the
        // owner can set itself.
        default:
            return;
    }
}

void LegacyUIItemList::SetCount(std::int32_t num, std::int32_t maxNum) {
    SetCount(TextUtil::Replace(_message.itemMenuMessage.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_BAG_COUNT),
                               std::to_string(num), std::to_string(maxNum)));
}

void LegacyUIItemList::SetWarehouseItemCount(std::int32_t count, std::int32_t maxCount) {
    // The text is created by the first call and reused afterwards. Its parent is the animated
    // object, so it slides together with the window.
    if (!_warehousePageText) {
        _warehousePageText = _uiCreator.CreateText();
        engine::RectTransform& rect = _warehousePageText->GetRectTransform();
        rect.SetParent(&_animObject.GetTransform(), false);
        RectTransformExtension::SetAnchor(rect, RectTransformAnchor::Top | RectTransformAnchor::Left);
        _warehousePageText->SetAlignment(engine::TextAnchor::MiddleLeft);
        _warehousePageText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
        _warehousePageText->SetPosition(58, -44);
    }
    _warehousePageText->SetActive(true);
    _warehousePageText->SetText(
        TextUtil::Replace(_message.itemMenuMessage.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_WAREHOUSE_COUNT),
                          std::to_string(count), std::to_string(maxCount)));
}
void LegacyUIItemList::SetWarehouseItemCountActive(bool active) {
    // Before the first SetWarehouseItemCount there is no text to hide.
    if (_warehousePageText)
        _warehousePageText->SetActive(active);
}

// Filling the list

void LegacyUIItemList::ClearMenu() {
    // The index refers to the data that is about to go, so it must not survive it. The deselection
    // callback isn't called.
    _selectedIndex = -1;
    _scrollArea.ClearData();
}

// Call this after the data has been added, because it sets up the list for the present rows.
void LegacyUIItemList::CreateList() {
    _scrollArea.InitList();
    // A text set by the owner comes first, then the hint about missing bait in the fishing list,
    // then the general text.
    _scrollArea.ShowEmptyText(!_emptyText.empty() ? _emptyText
                              : _listType == ListType::Fishing
                                  ? _message.fishingMessage.GetMessage(FishingMsgNo::FISH_ALERT_LACK_BAIT)
                                  : _message.itemMenuMessage.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_EMPTY_LIST),
                              _uiCreator);
}

void LegacyUIItemList::UpdateItemList(ListType type, const SaveData& saveData, Inventory& inventory,
                                      const GameConfigData& gameConfigData, std::int32_t mapId) {
    // Stored first, because the other overload reads it to choose the rows and decide whether they
    // are usable.
    _listType = type;
    UpdateItemList(saveData, inventory, gameConfigData, mapId);
    SetTitle(type);
    // The warehouse list keeps its own title and the second count.
    if (type == ListType::Warehouse)
        return;
    SetWarehouseItemCountActive(false);
    // Has to follow the filling, which has just written the bag's count.
    if (type == ListType::Fishing)
        SetCount("");
}

UIItemListData LegacyUIItemList::CreateRow(const std::shared_ptr<UniqueItemData>& item, const ItemData& master,
                                           const UIEquipSlotItemData::ItemsById& items) const {
    UIItemListData row(0, item, master);
    row.itemIconType = LegacyUIUtil::GetItemIcon(master, _masterDatas);
    // The items in the slots are looked up in this map, so it should be built from the same bag as
    // the row's item. Callers still have to set allIndex.
    row.itemSlotDatas = UIEquipSlotItemData::Create(item->itemSlotDatas, _masterDatas, items);
    return row;
}

void LegacyUIItemList::UpdateItemList(const SaveData& saveData, Inventory& inventory,
                                      const GameConfigData& gameConfigData, std::int32_t mapId) {
    ItemBag& bag = inventory.bag;
    // Works on the player's bag itself and not on a copy, so the bag keeps the new order.
    ItemSort::ExecuteItemSort(_order.sortType, bag.items, _masterDatas, bag, gameConfigData);
    ClearMenu();
    const UIEquipSlotItemData::ItemsById items = bag.ToDictionary();
    // Lists for choosing a single item, such as dyeing, fishing and mining, ignore the filter, so
    // a filter set elsewhere can't empty them.
    const bool isFiltered = HasItemMenu(_listType) || _listType == ListType::Warehouse;
    std::vector<UIItemListData> rows;
    std::int32_t slotTotal = 0;
    for (const std::shared_ptr<UniqueItemData>& item : bag.items) {
        const ItemData* const master = item->GetItemData(_masterDatas);
        // Items without master data, or not meant for the bag, are neither listed nor counted.
        if (!master || !master->IsShownInItemBag())
            continue;
        // Added before the tests for list type and filter, so the count describes the whole bag.
        // If a bag has 30 items of one slot each and 4 are valuables, the list of valuables shows
        // 4 rows but a count of 30.
        slotTotal += master->bagSlotConsumption;
        if (!IsListed(*item, *master, saveData) ||
            (isFiltered && LegacyUISortFilterItem::IsSkipFilter(*master, _order.filter)))
            continue;
        UIItemListData row = CreateRow(item, *master, items);
        // Attached cores still belong to the stack but aren't free. Of 5 cores with 2 attached, 3
        // remain. This must happen before IsUsable, which tests the remaining number.
        if (master->IsEquipSlotCore() && master->IsStack())
            row.itemStack -= bag.GetAttachEquipSlotCount(item->uniqueId);
        // Needs a server that knows item locks, and applies to weapons and armour.
        row.canLockItem = gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::EnableItemLock) &&
                          (master->IsWeapon() || master->IsArmor());
        row.usable = IsUsable(row, saveData, bag, gameConfigData, mapId);
        // The topmost item goes to the front, and the others keep the sorted order.
        if (item->uniqueId == _topmostItemUniqueId)
            rows.insert(rows.begin(), std::move(row));
        else
            rows.push_back(std::move(row));
    }
    // Numbered at the end, because inserting at the front shifts the rows added before.
    for (std::size_t i = 0; i < rows.size(); ++i)
        rows[i].allIndex = static_cast<std::int32_t>(i);
    _scrollArea.SetData(std::move(rows));
    CreateList();
    SetCount(slotTotal, bag.maxNum);
}

bool LegacyUIItemList::IsListed(const UniqueItemData& item, const ItemData& master, const SaveData& saveData) const {
    // The first effect alone decides; further effects of the item are not looked at.
    const CommandEffectType effect = master.itemEffects[0].type;
    switch (_listType) {
        case ListType::UseItem:
            // This is the remainder after weapons, armour, valuables and housing items, so dyes,
            // bait and mining tools are listed here too.
            return !master.IsWeapon() && !master.IsArmor() && !master.IsValuables() && !master.IsHousing();
        case ListType::ValuableItem:
            return master.IsValuables();
        case ListType::EquipItem:
            return master.IsWeapon() || master.IsArmor();
        case ListType::DyeingItem:
            return effect == CommandEffectType::DyeingId;
        case ListType::Fishing:
            // Bait needs an entry in the fishing data and must not be equipped by a character, for
            // which GetEquipCharacterId returns 0.
            return effect == CommandEffectType::FishingBait && _masterDatas.masterFishingBaitData->GetById(master.id) &&
                   saveData.GetEquipCharacterId(item.uniqueId) == 0;
        case ListType::Mining:
            return effect == CommandEffectType::MiningTool;
        case ListType::HousingItem:
            return master.IsHousing();
        default:
            // The remaining types, including Warehouse, list whatever the bag shows.
            return true;
    }
}

bool LegacyUIItemList::IsUsable(const UIItemListData& row, const SaveData& saveData, const ItemBag& bag,
                                const GameConfigData& gameConfigData, std::int32_t mapId) const {
    const ItemData& master = *row.masterData;
    const CommandEffectType effect = master.itemEffects[0].type;
    // The button of this list moves an item to the warehouse, so the test is whether the item can
    // be stored and the server has a storage.
    if (_listType == ListType::HousingItem)
        return effect == CommandEffectType::HousingObject &&
               gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::ExistStorage) && master.IsWarehouse();
    // The other lists don't rely on this result: UpdateItem shows the button for equipment,
    // dyeing, fishing and mining regardless.
    if (_listType != ListType::UseItem && _listType != ListType::ValuableItem)
        return false;
    // Effects that depend on the version can be used from the UseItem list alone. If the version
    // fits, they skip the ordinary IsUse test but still have to pass the checks below.
    if (NeedsVersion(effect)) {
        if (_listType != ListType::UseItem || !IsUsableSinceVersion(master, gameConfigData))
            return false;
    } else if (!master.IsUse() || effect == CommandEffectType::MiningTool || effect == CommandEffectType::FishingBait) {
        return false;
    }
    const std::int64_t uniqueId = row.uniqueData->uniqueId;
    // An item that a character has equipped can't be used up.
    if (saveData.GetEquipCharacterId(uniqueId) != 0)
        return false;
    // A stack of cores is usable while at least one is free; a single core is usable while it
    // isn't attached.
    if (master.IsEquipSlotCore())
        return master.IsStack() ? row.itemStack > 0 : !bag.IsAttachEquipSlot(uniqueId);
    // Teleporting needs a map with a warp position. An unknown map id counts as a map without one.
    if (effect == CommandEffectType::Teleport) {
        const MapData* const map = _masterDatas.masterMapData->GetById(mapId);
        return map && map->warpMapPosId != 0;
    }
    // Dyes appear in the UseItem list, but their use button belongs to the DyeingItem list.
    return effect != CommandEffectType::DyeingId;
}

// Unlike the overload for the inventory, this one leaves the choice of rows to isExclude, which
// also receives the filter. It sets neither title nor count.
void LegacyUIItemList::UpdateItemList(ListType type, ItemBag& bag, const SaveData& saveData,
                                      const GameConfigData& gameConfigData, const IsExcludeItem& isExclude) {
    _listType = type;
    ItemSort::ExecuteItemSort(_order.sortType, bag.items, _masterDatas, bag, gameConfigData);
    AddRows(bag, saveData, isExclude);
}

void LegacyUIItemList::UpdateItemList(ListType type, const ItemWarehouse& warehouse, const SaveData& saveData,
                                      const IsExcludeItem& isExclude) {
    _listType = type;
    // The temporary bag lives until AddRows returns. The rows share ownership of their items, so
    // they don't need the bag afterwards. This overload doesn't sort.
    AddRows(warehouse.ToItemBag(), saveData, isExclude);
}

void LegacyUIItemList::UpdateItemList(const UniqueItemDatas& items, const SaveData& saveData) {
    ItemBag list;
    list.items = items;
    _listType = ListType::Warehouse;
    // Nothing is excluded here, so the current filter has no effect. Slot contents can be found
    // just among the given items, because the lookup map is built from this list.
    AddRows(list, saveData, [](auto&&...) { return false; });
}

void LegacyUIItemList::SetMoney(std::string name, std::int32_t amount) {
    _money.name = std::move(name);
    // Marks the money as stackable, because GetItemStackText returns an empty text for items that
    // aren't.
    _money.flags = static_cast<std::int32_t>(ItemFlag::StackEnabled);
    // Takes effect when AddRows next fills the list.
    _moneyAmount = amount;
}

void LegacyUIItemList::AddMoney() {
    // Without money the list gets no money row, and the first item has index 0.
    if (_moneyAmount <= 0)
        return;
    const auto money = std::make_shared<UniqueItemData>();
    // A fixed id lets the searches by unique id treat money like the other rows.
    money->uniqueId = MoneyItemId;
    money->stack = _moneyAmount;
    // The index 0 is right because AddRows calls this directly after clearing the list.
    UIItemListData row(0, money, _money);
    row.dataType = UIItemListData::DataType::Money;
    _scrollArea.AddData(std::move(row));
}

void LegacyUIItemList::AddRows(const ItemBag& bag, const SaveData& saveData, const IsExcludeItem& isExclude) {
    const UIEquipSlotItemData::ItemsById itemsById = bag.ToDictionary();
    ClearMenu();
    // Money comes before the items and is not passed to isExclude.
    AddMoney();
    for (const std::shared_ptr<UniqueItemData>& item : bag.items) {
        const ItemData* const master = item->GetItemData(_masterDatas);
        if (!master || isExclude(*item, *master, _order.filter))
            continue;
        UIItemListData row = CreateRow(item, *master, itemsById);
        // The count before adding is the index that the row is about to get. With a money row, the
        // first item gets 1.
        row.allIndex = _scrollArea.GetDataCount();
        row.equipPlayer = UIItemListData::GetEquipPlayer(saveData, item->uniqueId);
        // Leaves the number of free cores, as in the list of the player's bag.
        if (master->IsEquipSlotCore() && master->IsStack())
            row.itemStack -= bag.GetAttachEquipSlotCount(item->uniqueId);
        _scrollArea.AddData(std::move(row));
    }
    CreateList();
}

// Updating the rows

void LegacyUIItemList::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    LegacyUIItemButton& button = _scrollArea.GetItem(viewIndex);
    const UIItemListData& row = _scrollArea.GetData(dataIndex);
    const ItemData& master = *row.masterData;
    // Comes first, because SetIcon, SetItemLevel, SetSlot and others read it. It is a copy, so
    // later changes to the data row don't reach the widget by themselves.
    button.itemData = row;
    button.SetItemName(master.name);
    // For cores, the name of the passive effect is added to the explanation.
    button.SetItemExplanation(
        master.IsEquipSlotCore()
            ? TextUtil::Replace(
                  _message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MENU_ITEM_EXPLANATION_AND_PASSIVE),
                  master.explanation, TextUtil::GetCorePassiveName(row.uniqueData.get(), _message, _masterDatas))
            : master.explanation);
    button.SetAwaken(master.awakenType);
    button.SetRareRank(master.rareRank);
    button.SetIcon();
    button.SetElementalIcon(master.elementalType);
    button.SetAcceAdjust(row.uniqueData->IsAcceAdjusted());
    button.SetItemLevel(_masterDatas);
    button.SetSlot();
    button.SetItemLocked();
    // The topmost item gets the badge just if it is a treasure map.
    const bool isMapInUse = row.uniqueData->uniqueId == _topmostItemUniqueId &&
                            master.itemEffects[0].type == CommandEffectType::TreasureHuntMap;
    if (isMapInUse)
        button.SetTopmostInfo(_message.itemMenuMessage.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_TOPMOST_INFO_EXPLORING));
    // Called for the other rows too, to remove a badge that this widget showed for an earlier
    // item.
    button.SetTopmost(isMapInUse);

    // Here the owner's callback has to set the stack text, the button and the selection. Without a
    // callback the widget keeps what it showed before.
    if (_listType == ListType::Warehouse) {
        if (onItemListUpdateCallBack)
            onItemListUpdateCallBack(button, row);
    } else {
        const bool isForOne = _listType == ListType::DyeingItem || _listType == ListType::Fishing ||
                              _listType == ListType::Mining; // these lists show the use button for every item
        UpdateButtonSelected(button, row);
        button.SetHelp(!isForOne);
        // Equipment always has an action, such as details or locking. In the menus with use
        // buttons, the flag computed by IsUsable decides.
        UpdateButtonEnabled(button, isForOne || _listType == ListType::EquipItem || row.usable);
    }
    // Must be the last step, because UpdateButtonEnabled overwrites the background colour that
    // marks the cursor.
    if (dataIndex == _scrollAreaInputNavigation.GetListViewSelectCursorIndex())
        ShowCursor(dataIndex, _scrollAreaInputNavigation.GetListViewShowSelectCursor());
}

void LegacyUIItemList::UpdateButtonSelected(LegacyUIItemButton& button, const UIItemListData& row) const {
    button.SetSelected(row.selected);
    button.SetItemStack(GetItemStackText(row));
    switch (_listType) {
        case ListType::EquipItem:
            // The type names the action and not the state: an unlocked item gets Locked, a locked
            // one gets Remove, and an item that can't be locked gets Detail.
            return button.SetButtonType(!row.canLockItem         ? ButtonType::Detail
                                        : row.uniqueData->locked ? ButtonType::Remove
                                                                 : ButtonType::Locked);
        case ListType::HousingItem:
            return button.SetButtonType(ButtonType::ToWarehouse);
        case ListType::Warehouse:
            // The button of a selected row takes the selection back.
            return button.SetButtonType(row.selected ? ButtonType::Remove : ButtonType::Select);
        default:
            return button.SetButtonType(ButtonType::Use);
    }
}

std::string LegacyUIItemList::GetItemStackText(const UIItemListData& row) const {
    if (!row.masterData->IsStack())
        return "";
    const std::string free = std::to_string(row.itemStack);
    // Passes the free and the total number. With 2 of 5 cores attached, these are 3 and 5.
    if (HasItemMenu(_listType) && row.masterData->IsEquipSlotCore())
        return TextUtil::Replace(_message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MENU_ITEM_STACK_BY_SLOT_CORE),
                                 free, std::to_string(row.uniqueData->stack));
    // Passes the whole stack and what is left after the selection. If 4 of 10 are selected, these
    // are 10 and 6.
    if (_listType == ListType::Warehouse && row.selected && row.selectedStack > 0)
        return TextUtil::Replace(
            _message.presentMenuMessage.GetMessage(PresentMenuMsgNo::PRESENT_MENU_MSG_LIST_SELECTED), free,
            std::to_string(row.itemStack - row.selectedStack));
    return TextUtil::Replace(_message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MENU_ITEM_STACK), free);
}

void LegacyUIItemList::UpdateButtonEnabled(LegacyUIItemButton& button, bool enabled) const {
    button.SetEnabled(enabled);
    // Just the warehouse list greys out disabled rows; in the other lists the button disappears
    // and the row keeps its colours. The new colour removes the cursor's mark.
    button.SetColor(enabled || _listType != ListType::Warehouse ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR);
}

// Searches the row widgets, not the data. The result is null if the row is scrolled out of view,
// so callers have to change the data row separately.
LegacyUIItemButton* LegacyUIItemList::GetItemByAllIndex(std::int32_t allIndex) const {
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (LegacyUIItemButton& button = _scrollArea.GetItem(i);
            button.IsActive() && button.itemData && button.itemData->allIndex == allIndex)
            return &button;
    return nullptr;
}

// Like GetItemByAllIndex, this finds a row just while a widget shows it.
LegacyUIItemButton* LegacyUIItemList::GetItemButton(std::int64_t uniqueId) const {
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (LegacyUIItemButton& button = _scrollArea.GetItem(i);
            button.IsActive() && button.itemData && button.itemData->uniqueData->uniqueId == uniqueId)
            return &button;
    return nullptr;
}

// Handling taps

void LegacyUIItemList::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    const LegacyUIItemButton* const button = _scrollArea.FindItem(event);
    if (!button)
        return;
    const PushedButtonType pushed = button->GetPushedButtonType(event);
    // In these lists a tap beside the buttons counts as well. In the others it ends here.
    const bool takesRows =
        _listType == ListType::EquipItem || _listType == ListType::DyeingItem || _listType == ListType::Warehouse;
    if (pushed == PushedButtonType::Base && !takesRows)
        return;
    const UIItemListData row = *button->itemData; // copy the row, because callbacks can refill the list
    // A cursor that is in use follows the tap.
    if (_scrollAreaInputNavigation.HasListViewSelectCursor())
        _scrollAreaInputNavigation.OnPointerUp(row.allIndex);
    if (pushed == PushedButtonType::Base)
        SelectItemByIndex(row.allIndex, false);
    // The dyeing list reports a tap on the row itself through the selection callbacks alone, so it
    // isn't reported a second time here.
    if (pointerUpCallBack && (pushed != PushedButtonType::Base || _listType != ListType::DyeingItem))
        pointerUpCallBack(row, pushed);
}

void LegacyUIItemList::SetRowSelected(std::int32_t index, bool selected) {
    // Changing the data row keeps the selection when its widget is reused for another row.
    _scrollArea.GetData(index).selected = selected;
    // A visible widget is updated at once. Just its frame changes; the copy in its itemData keeps
    // the old flag.
    if (LegacyUIItemButton* const button = GetItemByAllIndex(index))
        button->SetSelected(selected);
}

void LegacyUIItemList::SelectItemByIndex(std::int32_t index, bool selectFirst) {
    if (!_selectable)
        return;
    // Choosing the selected row again takes the selection back. If row 2 is selected, a tap on row
    // 5 selects 5 and deselects 2; another tap on 5 leaves nothing selected.
    const bool isNew = index != _selectedIndex;
    // Updated before the callbacks run, so they already see the new selection.
    const std::int32_t before = std::exchange(_selectedIndex, isNew ? index : -1);
    if (isNew) {
        SetRowSelected(index, true);
        if (pointerUpSelectedCallBack)
            pointerUpSelectedCallBack(_scrollArea.GetData(index), selectFirst);
    }
    // There may have been no selection (-1), or the callback above may have refilled the list with
    // fewer rows.
    if (before < 0 || before >= GetDataCount())
        return;
    SetRowSelected(before, false);
    // The flag tells the owner whether another row has taken the selection over.
    if (pointerUpDeselectionCallBack)
        pointerUpDeselectionCallBack(_scrollArea.GetData(before), isNew);
}

void LegacyUIItemList::SelectItem(const UniqueItemData& item) {
    for (std::int32_t i = 0; i < GetDataCount(); ++i)
        if (_scrollArea.GetData(i).uniqueData->uniqueId == item.uniqueId) {
            // Without this test, SelectItemByIndex would deselect an item that is already
            // selected.
            if (i != _selectedIndex)
                SelectItemByIndex(i, true);
            return;
        }
}

// Leaves _selectedIndex alone, so several rows can be selected at the same time. The index isn't
// checked and must be below GetDataCount.
void LegacyUIItemList::SetSelectedByIndex(bool selected, std::int32_t index, std::int32_t stack) {
    UIItemListData& row = _scrollArea.GetData(index);
    row.selected = selected;
    row.selectedStack = stack;
    // Stack text and button type depend on the selection too, so more than the frame is refreshed.
    if (LegacyUIItemButton* const button = GetItemByAllIndex(index))
        UpdateButtonSelected(*button, row);
}

// Does nothing if the item isn't in the list.
void LegacyUIItemList::SetSelectedByUniqueItem(bool selected, const UniqueItemData& item, std::int32_t stack) {
    for (std::int32_t i = 0; i < GetDataCount(); ++i)
        if (_scrollArea.GetData(i).uniqueData->uniqueId == item.uniqueId)
            return SetSelectedByIndex(selected, i, stack);
}

void LegacyUIItemList::SetSelectItemData(const std::vector<SelectItemData>& list) {
    for (std::int32_t i = 0; i < GetDataCount(); ++i) {
        UIItemListData& row = _scrollArea.GetData(i);
        const auto chosen = std::ranges::find(list, row.uniqueData->uniqueId, &SelectItemData::uniqueId);
        // Rows that aren't in the given list keep their state, so this adds to a selection and
        // doesn't replace it.
        if (chosen == list.end())
            continue;
        row.selected = true;
        row.selectedStack = chosen->selectedStack;
    }
    // A second loop, so that the callback finds the whole selection already stored. It reaches
    // visible rows, and the others get their callback from UpdateItem.
    for (std::int32_t i = 0; onItemListUpdateCallBack && i < GetDataCount(); ++i)
        if (LegacyUIItemButton* const button = GetItemByAllIndex(i))
            onItemListUpdateCallBack(*button, _scrollArea.GetData(i));
}

void LegacyUIItemList::SetItemLockedByUniqueItem(const UniqueItemData& item) {
    // The lock state lies in the item that the rows share, so just a visible widget has to be
    // refreshed. Besides the icon, its button changes between Remove and Locked.
    if (LegacyUIItemButton* const button = GetItemButton(item.uniqueId)) {
        button->SetItemLocked();
        UpdateButtonSelected(*button, _scrollArea.GetData(button->itemData->allIndex));
    }
}

void LegacyUIItemList::SetEnableUnselectedButton(const std::function<bool(const LegacyUIItemButton&)>& isEnabled) {
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (LegacyUIItemButton& button = _scrollArea.GetItem(i); button.IsActive() && button.itemData)
            UpdateButtonEnabled(button, isEnabled(button));
    // The new colours have removed the cursor's mark.
    RefreshSelectCursor();
}

// Cursor for keyboard and gamepad

void LegacyUIItemList::ShowCursor(std::int32_t index, bool show) {
    // Uses the same colours as UpdateButtonEnabled, so a disabled warehouse row is grey again when
    // the cursor leaves it.
    if (LegacyUIItemButton* const button = GetItemByAllIndex(index))
        button->SetSelectCursor(show, button->IsEnabled() || _listType != ListType::Warehouse
                                          ? engine::Color::White()
                                          : UIGlobal::GRAYOUT_COLOR);
}

void LegacyUIItemList::RefreshSelectCursor() {
    ShowCursor(_scrollAreaInputNavigation.GetListViewSelectCursorIndex(),
               _scrollAreaInputNavigation.GetListViewShowSelectCursor());
}
void LegacyUIItemList::SetListViewShowSelectCursor(bool show) {
    _scrollAreaInputNavigation.SetListViewShowSelectCursor(show);
    RefreshSelectCursor();
}
void LegacyUIItemList::SetListViewSelectCursorByIndex(std::int32_t index) {
    _scrollAreaInputNavigation.SetListViewSelectCursorByIndex(index);
}
void LegacyUIItemList::SetListViewDefaultSelectCursorAndScroll() {
    // The index -1 stands for no cursor and is needed when the list is empty.
    SetListViewSelectCursorByIndex(GetDataCount() > 0 ? 0 : -1);
    _scrollAreaInputNavigation.SetListViewSelectCursorScrollPosition();
}
void LegacyUIItemList::SetListViewRefreshSelectCursor() {
    // Keeps the cursor inside a list that has become shorter. With the cursor at 7 and 5 rows left
    // it moves to 4, and an empty list gives -1.
    SetListViewSelectCursorByIndex(
        std::min(_scrollAreaInputNavigation.GetListViewSelectCursorIndex(), GetDataCount() - 1));
    _scrollAreaInputNavigation.SetListViewTopFromSelectCursor();
}
const UIItemListData* LegacyUIItemList::GetListViewSelectCursorData() {
    // The pointer leads into the list's data, so don't keep it beyond the next refill.
    return _scrollAreaInputNavigation.HasListViewSelectCursor()
               ? &_scrollArea.GetData(_scrollAreaInputNavigation.GetListViewSelectCursorIndex())
               : nullptr;
}
void LegacyUIItemList::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    _scrollAreaInputNavigation.InputNavigationMove(event);
}
void LegacyUIItemList::InputNavigationSubmit() {
    // Passes a copy, because the callback can refill the list. The key counts as Use without
    // asking whether the row shows its button, so the callback gets rows with a hidden button as
    // well.
    if (const UIItemListData* const found = GetListViewSelectCursorData(); found && pointerUpCallBack)
        pointerUpCallBack(UIItemListData(*found), PushedButtonType::Use);
}

} // namespace game
