#include "menus/equip/UIEquipItemListMenu.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/ItemSort.h"
#include "data/player/item/WearUtil.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuParts.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>

namespace game {

// The requirements of the selected slot, determined once for all items.
struct UIEquipItemListMenu::Place {
    std::int32_t characterId;
    ItemEquipType type;
    std::int32_t index;
    WearUtil::Hands hands;
};

namespace {

using EquipListText = StatusMenuMsgNo;

} // namespace

UIEquipItemListMenu::UIEquipItemListMenu(engine::RectTransform& parent, const StatusMenuContext& context,
                                         UIResourceManager& icons)
    : _context(context),
      _tabWindow(parent, static_cast<std::int32_t>(ItemListTabType::Max), *context.fieldContext.uiCreator),
      _baseFrameImage(StatusMenuParts::CreateImage(LegacyUIRawImage::ImageType::NinePatch, _tabWindow.GetTransform(),
                                                   StatusMenuParts::Frame, *context.fieldContext.uiCreator)),
      _scrollArea(_tabWindow.GetTransform(), "ScrollArea"),
      _equipButton(StatusMenuParts::CreateButton(_tabWindow.GetTransform(),
                                                 {.anchor = RectTransformAnchor::Bottom | RectTransformAnchor::Right,
                                                  .position = {-80, 37},
                                                  .size = {130, 50},
                                                  .touch = {160, 80},
                                                  .color = UIGlobal::IMAGE_COLOR_ORANGE},
                                                 *context.fieldContext.uiCreator)),
      _detailsButton(
          StatusMenuParts::CreateButton(_tabWindow.GetTransform(),
                                        {.anchor = RectTransformAnchor::Bottom | RectTransformAnchor::Right,
                                         .position = {-220, 37},
                                         .size = {130, 50},
                                         .touch = {160, 80},
                                         .color = UIGlobal::IMAGE_COLOR_ORANGE,
                                         .text = context.GetText(EquipListText::EQUIP_DETAIL_MENU_DETAIL_BUTTON)},
                                        *context.fieldContext.uiCreator)),
      _filterButton(StatusMenuParts::CreateButton(
          _tabWindow.GetTransform(),
          {.anchor = RectTransformAnchor::Bottom | RectTransformAnchor::Left,
           .position = {65, 37},
           .size = {105, 50},
           .touch = {135, 80},
           .color = UIGlobal::IMAGE_COLOR_BLACK,
           .text = context.fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON),
           .fontSize = 16},
          *context.fieldContext.uiCreator)),
      _sortButton(StatusMenuParts::CreateButton(
          _tabWindow.GetTransform(),
          {.anchor = RectTransformAnchor::Bottom | RectTransformAnchor::Left,
           .position = {180, 37},
           .size = {105, 50},
           .touch = {135, 80},
           .color = UIGlobal::IMAGE_COLOR_BLACK,
           .text = context.fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON),
           .fontSize = 16},
          *context.fieldContext.uiCreator)),
      _changeInventoryButton(
          StatusMenuParts::CreateButton(_tabWindow.GetTransform(),
                                        {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                                         .position = {65, ChangeInventoryY},
                                         .size = {105, 50},
                                         .touch = {105, 50},
                                         .color = UIGlobal::IMAGE_COLOR_ORANGE,
                                         .fontSize = 16},
                                        *context.fieldContext.uiCreator)),
      _changeInventoryText(StatusMenuParts::CreateText(_tabWindow.GetTransform(),
                                                       {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                                                        .position = {12.5f, ChangeInventoryY + 33},
                                                        .size = {320, 22},
                                                        .alignment = engine::TextAnchor::MiddleLeft,
                                                        .fontSize = 16},
                                                       *context.fieldContext.uiCreator)) {
    _scrollArea.SetAnchor(RectTransformAnchor::Top);
    _scrollArea.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, UIEquipListItem::Width,
                                       UIEquipListItem::Height, ScrollAreaWidth, ScrollAreaWidth, *this,
                                       *context.fieldContext.uiCreator);
    _scrollArea.SetLongPressListener(this);
    _scrollArea.CreateMenuItems(ScrollItemNum, [&] {
        return std::make_unique<UIEquipListItem>(_scrollArea.GetContentRectTransform(), icons, context);
    });
    _tabWindow.SetPlainTexts();
    _changeInventoryText->SetText(context.GetText(EquipListText::EQUIP_LIST_MENU_CHANGE_INVENTORY_LABEL));
    _changeInventoryText->SetActive(false);
    _changeInventoryButton.SetActive(false);
    for (const auto& [tab, text] : {std::pair{ItemListTabType::Normal, EquipListText::EQUIP_LIST_MENU_MAIN_TAB},
                                    {ItemListTabType::Sub, EquipListText::EQUIP_LIST_MENU_SUB_TAB},
                                    {ItemListTabType::Avatar, EquipListText::EQUIP_LIST_MENU_AVATAR_TAB},
                                    {ItemListTabType::Dresser, EquipListText::EQUIP_LIST_MENU_DRESSER_TAB}})
        _tabWindow.SetTabText(static_cast<std::int32_t>(tab), context.GetText(text));
}

void UIEquipItemListMenu::Destroy() {
    _scrollArea.Destroy();
    _tabWindow.Destroy();
}

void UIEquipItemListMenu::Update() {
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (UIEquipListItem& item = _scrollArea.GetItem(i); item.IsActive())
            item.Update();
    _scrollArea.Update();
}

void UIEquipItemListMenu::SetSize(float width, float height) {
    _tabWindow.SetSize(width, height);
    const float top = TabHeight + HeaderSize + (_changeInventoryButton.IsActive() ? ChangeInventoryHeight : 0);
    const float listHeight = height - top - FooterSize;
    _scrollArea.SetScrollAreaAndScrollbarSize(ScrollAreaWidth, listHeight);
    _scrollArea.SetPosition(0, -top - listHeight / 2);
    _baseFrameImage.SetAnchor(RectTransformAnchor::Top);
    _baseFrameImage.SetSize(ScrollAreaWidth + 20, listHeight + 17);
    _baseFrameImage.SetPosition(0, -top - listHeight / 2);
}

void UIEquipItemListMenu::SetEnableControl(bool enabled) {
    _tabWindow.SetEnableControl(enabled);
    _scrollArea.SetEnableControl(enabled);
    for (LegacyUIRawImageButton* const button :
         {&_equipButton, &_detailsButton, &_filterButton, &_sortButton, &_changeInventoryButton})
        button->SetEnableControl(enabled);
}

void UIEquipItemListMenu::SetChangeInventoryButtonActive(bool active) {
    if (_changeInventoryButton.IsActive() == active)
        return;
    _changeInventoryButton.SetActive(active);
    _changeInventoryText->SetActive(active);
    SetSize(_tabWindow.GetSize().x, _tabWindow.GetSize().y);
}

// Tabs

void UIEquipItemListMenu::SetTabs(ItemListTabType first, ItemListTabType second) {
    SelectTab(ItemListTabType::None);
    for (std::int32_t i = 0; i < _tabWindow.GetTabCount(); ++i)
        if (const auto tab = static_cast<ItemListTabType>(i); tab == first || tab == second)
            _tabWindow.SetTabActive(i, true);
    for (std::int32_t i = 0; i < _tabWindow.GetTabCount(); ++i)
        if (const auto tab = static_cast<ItemListTabType>(i); tab != first && tab != second)
            _tabWindow.SetTabActive(i, false);
}

void UIEquipItemListMenu::SelectTab(ItemListTabType tab) {
    _tab = tab;
    for (std::int32_t i = 0; i < _tabWindow.GetTabCount(); ++i)
        _tabWindow.SetTabSelected(i, i == static_cast<std::int32_t>(tab));
}

UIEquipItemListMenu::ItemListTabType UIEquipItemListMenu::GetPushedTab() const {
    for (std::int32_t i = 0; i < _tabWindow.GetTabCount(); ++i)
        if (const auto tab = static_cast<ItemListTabType>(i); tab != _tab && _tabWindow.GetTabPushedFlag(i))
            return tab;
    return ItemListTabType::None;
}

// Listing items

void UIEquipItemListMenu::UpdateItemList(UniqueItemDatas& items, const ItemBag& cores, std::int32_t emptyText,
                                         bool keepsScrollPosition) {
    const FieldContext& field = _context.fieldContext;
    ItemSort::ExecuteItemSort(_sortType, items, *field.masterDatas, cores, *field.gameConfigData);
    _scrollArea.ClearData();
    _selectedIndex = -1;
    if (_context.selectPartsIndex >= 0)
        AddRows(items);
    const std::int32_t count = _scrollArea.GetDataCount();
    std::int32_t worn = -1;
    for (std::int32_t i = 0; i < count; ++i) {
        if (_scrollArea.GetData(i).equipType == UIEquipListItemData::EquipType::My)
            worn = i;
        if (_scrollArea.GetData(i).uniqueData->uniqueId == _selectedUniqueItemId)
            _selectedIndex = i;
    }
    if (_selectedIndex < 0)
        _selectedIndex = _selectedUniqueItemId == 0 && worn >= 0 ? worn : count > 0 ? 0 : -1;
    _scrollArea.InitList(ScrollColumn, (count + ScrollColumn - 1) / ScrollColumn, count);
    _scrollArea.ShowEmptyText(_context.GetText(emptyText), *field.uiCreator);
    if (keepsScrollPosition)
        _scrollArea.SetPrevScrollPosition();
    else
        _scrollArea.SetScrollPositionByDataIndex(std::max(worn, 0));
    const UIEquipListItemData* const selected = GetSelectedData();
    _selectedUniqueItemId = selected ? selected->uniqueData->uniqueId : 0;
    UpdateButtons();
    if (selectedCallBack)
        selectedCallBack(selected);
}

void UIEquipItemListMenu::AddRows(const UniqueItemDatas& items) {
    using Type = UIEquipListItemData::EquipType;
    const FieldContext& field = _context.fieldContext;
    const CharacterStatus& status = _context.GetStatus();
    const auto getWorn = [&](EquipsIndex slot) {
        return status.equipData.GetItemData(slot, field.userData->inventory, *field.masterDatas);
    };
    const Place place{
        .characterId = _context.GetCharacterData().id,
        .type = _context.itemListEquipType,
        .index = _context.selectPartsIndex,
        .hands = {getWorn(EquipsIndex::MainWeapon), getWorn(EquipsIndex::SubWeapon), status.HasDualWeaponPassive()}};
    for (const std::shared_ptr<UniqueItemData>& item : items) {
        const ItemData* const master = item->GetItemData(*field.masterDatas);
        if (!master || !master->IsShownInItemBag())
            continue;
        const EquipWearer worn = _context.FindWearer(item->uniqueId);
        if (!IsListed(*master, worn, place) || LegacyUISortFilterItem::IsSkipFilter(*master, _filterList))
            continue;
        const bool isHere =
            worn.characterId == place.characterId && worn.type == place.type && worn.index == place.index;
        _scrollArea.AddData({item, master,
                             worn.characterId == 0 ? Type::None
                             : isHere              ? Type::My
                                                   : Type::Other,
                             UIItemListData::GetEquipPlayer(*field.saveData, worn.characterId, worn.type)});
    }
}

// Returns whether an item is listed for the slot. Equipped weapons aren't offered as their own cosmetic weapon, nor is
// the right hand's weapon for the left hand.
bool UIEquipItemListMenu::IsListed(const ItemData& master, const EquipWearer& worn, const Place& place) const {
    const auto slot = static_cast<EquipsIndex>(place.index);
    const bool isOwnWeapon = worn.characterId == place.characterId && worn.type == ItemEquipType::Equip &&
                             worn.index <= static_cast<std::int32_t>(EquipsIndex::SubWeapon);
    if (isOwnWeapon && (place.type == ItemEquipType::Avatar ||
                        (place.type == ItemEquipType::Equip && slot == EquipsIndex::SubWeapon && worn.index == 0)))
        return false;
    return WearUtil::CanWear(master, place.type, slot, place.hands, *_context.fieldContext.masterDatas);
}

void UIEquipItemListMenu::SetItemLockedByUniqueItem(const UniqueItemData& item) {
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (UIEquipListItem& cell = _scrollArea.GetItem(i);
            cell.IsActive() && cell.tag < _scrollArea.GetDataCount() &&
            _scrollArea.GetData(cell.tag).uniqueData->uniqueId == item.uniqueId)
            cell.SetItemLocked(item.locked);
}

bool UIEquipItemListMenu::IsWorn(std::int32_t itemId) {
    for (std::int32_t i = 0; i < _scrollArea.GetDataCount(); ++i)
        if (const UIEquipListItemData& row = _scrollArea.GetData(i);
            row.masterData->id == itemId && row.equipType == UIEquipListItemData::EquipType::My)
            return true;
    return false;
}

engine::RectTransform* UIEquipItemListMenu::GetWayTo(std::int32_t itemId) {
    const auto isWanted = [itemId](const UIEquipListItemData& row) {
        return row.masterData->id == itemId && row.equipType == UIEquipListItemData::EquipType::None;
    };
    if (const UIEquipListItemData* const selected = GetSelectedData(); selected && isWanted(*selected))
        return &_equipButton.GetTransform();
    std::int32_t index = 0;
    while (index < _scrollArea.GetDataCount() && !isWanted(_scrollArea.GetData(index)))
        ++index;
    if (index == _scrollArea.GetDataCount())
        return nullptr;
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        if (_scrollArea.GetItem(i).IsActive() && _scrollArea.GetItem(i).tag == index)
            return _scrollArea.GetItem(i).rectTransform.Get();
    _scrollArea.SetScrollPositionByDataIndex(index);
    return &_scrollArea.GetContentRectTransform(); // the row itself has no widget until the list's next update
}

void UIEquipItemListMenu::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    UIEquipListItem& item = _scrollArea.GetItem(viewIndex);
    item.tag = dataIndex;
    item.SetActive(dataIndex < _scrollArea.GetDataCount());
    if (!item.IsActive())
        return;
    item.SetData(_scrollArea.GetData(dataIndex));
    item.SetSelected(dataIndex == _selectedIndex);
}

// Selecting items

const UIEquipListItemData* UIEquipItemListMenu::GetSelectedData() {
    return _selectedIndex >= 0 && _selectedIndex < _scrollArea.GetDataCount() ? &_scrollArea.GetData(_selectedIndex)
                                                                              : nullptr;
}

void UIEquipItemListMenu::UpdateButtons() {
    const UIEquipListItemData* const selected = GetSelectedData();
    _equipButton.SetActive(selected);
    _detailsButton.SetActive(selected);
    if (selected)
        _equipButton.SetText(_context.GetText(selected->equipType == UIEquipListItemData::EquipType::My
                                                  ? EquipListText::EQUIP_DETAIL_MENU_DETTACH_BUTTON
                                                  : EquipListText::EQUIP_DETAIL_MENU_ATTACH_BUTTON));
}

void UIEquipItemListMenu::SelectItem(std::int32_t index) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (index == _selectedIndex)
        return;
    _selectedIndex = index;
    _selectedUniqueItemId = _scrollArea.GetData(index).uniqueData->uniqueId;
    for (std::int32_t i = 0; i < _scrollArea.GetItemCount(); ++i)
        _scrollArea.GetItem(i).SetSelected(_scrollArea.GetItem(i).tag == index);
    UpdateButtons();
    if (selectedCallBack)
        selectedCallBack(GetSelectedData());
}

void UIEquipItemListMenu::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    if (const UIEquipListItem* const item = _scrollArea.FindItem(event))
        SelectItem(item->tag);
}

void UIEquipItemListMenu::OnLongPress(const engine::PointerEvent& event, std::int32_t viewIndex) {
    if (!_scrollArea.FindItem(event))
        return;
    OnPointerUp(event, viewIndex);
    if (longPressCallBack)
        longPressCallBack();
}

} // namespace game
