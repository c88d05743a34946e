/*
 * Lets the player walk through derivations level by level, from a base list to the derivations of
 * an item, then to those of one of them, and back. `_itemId` identifies the level, with 0 for the
 * base list. GoOn pushes the level it leaves onto the history and GoBack pops it, and both display
 * the new level through ShowLevel, which refills the widget through UpdateList. Refills can
 * reorder rows, so selections are carried across them by item ID and found again with FindRow.
 */
#include "menus/smithing/awaken/BlackSmithStateEquipDerivationChart.h"

#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/master/equip/MasterEquipAwakenData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/UserData.h"
#include "field/FieldContext.h"
#include "menus/smithing/BlackSmithUI.h"
#include "menus/smithing/LegacyUIBlackSmithInfo.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

namespace game {

BlackSmithStateEquipDerivationChart::BlackSmithStateEquipDerivationChart(const BlackSmithContext& context)
    : BlackSmithState(context), _equipAwakenItemDataList(context.fieldContext, *context.menuUI.uiBlackSmithItemList) {}

void BlackSmithStateEquipDerivationChart::Start() {
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    // The Use button opens the derivations of the row, and other presses select it.
    list.selectedCallBack = [this](const UIBlackSmithItemData& row,
                                   LegacyUIBlackSmithItemList::PushedButtonType button) {
        if (button == LegacyUIBlackSmithItemList::PushedButtonType::Use)
            return GoOn(row);
        if (row.allIndex == _selectedIndex)
            return;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        SelectItem(row.allIndex);
    };
    _menuUI.uiBlackSmithInfo->SetMaterialPointerUpCallBack(
        [this](const UINpcShopMaterialItemData& material) { TransitionItemHelp(material); });
    _inputNavigation.Start(*this);
    // The page starts at the base list, so entries from an earlier visit must not remain.
    _derivationChartHistory.clear();
    ShowLevel(0);
    if (!list.IsOpen())
        list.StartOpenAnimation();
}

void BlackSmithStateEquipDerivationChart::End() {
    BlackSmithState::End();
    SetSidePanelEnabled(true);
    _menuUI.uiBlackSmithItemList->ViewBackButton(false);
}

// The back button counts outside the base list alone. There the history has at least one entry, as
// GoOn pushes one before it leaves a level, and GoBack relies on this.
bool BlackSmithStateEquipDerivationChart::UpdateButtons() {
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    if (IsChanged())
        ShowChanges();
    if (list.GetFilterButtonPushedFlag())
        OnPointerUpFilterButton();
    else if (list.GetSortButtonPushedFlag())
        OnPointerUpSortButton();
    else if (!IsBase() && list.GetPushedFlagCloseButton())
        GoBack();
    else
        return false;
    return true;
}

// The chart marks the player's items, so it is refreshed when these change.
void BlackSmithStateEquipDerivationChart::ShowChanges() {
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    // The item ID is taken before the refill, because the index may belong to another row
    // afterwards. 0 stands for no selection.
    const std::int32_t selectedId = _selectedIndex < 0 ? 0 : list.GetData(_selectedIndex).masterData->id;
    _menuUI.uiMoneyWindow->SetStatus(_fieldContext.userData->inventory);
    UpdateInPlace(list);
    // If the item is no longer listed, the selection made by the refill stays.
    if (const std::int32_t index = FindRow(selectedId); index >= 0)
        SelectItem(index);
}

// Shows the derivations of an item, without a filter.
void BlackSmithStateEquipDerivationChart::ShowLevel(std::int32_t itemId) {
    // Set first, because IsBase reads it in the lines below and in UpdateList.
    _itemId = itemId;
    SetSidePanelEnabled(IsBase() || _inputNavigation.IsInputControlForTouchscreen());
    // Cleared before UpdateList, as loading the derivations applies the filter of the widget.
    _menuUI.uiBlackSmithItemList->SetFilterList({});
    _menuUI.uiBlackSmithItemList->ViewBackButton(!IsBase());
    UpdateList();
    _inputNavigation.SetInputControlTarget(IsBase() ? InputControlTarget::EquipDerivationSelectEquipList
                                                    : InputControlTarget::EquipDerivationSelectItemList);
}

void BlackSmithStateEquipDerivationChart::UpdateList() {
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    IsChanged(); // resets the change detection, as the list is refilled now
    // The old index belongs to the replaced rows, so SelectItem must not unmark it.
    _selectedIndex = -1;
    if (IsBase()) {
        list.UpdateItemListForDerivationChartBase(EquipAwakenVariationType::Derivation);
    } else {
        _equipAwakenItemDataList.LoadForEquipDerivationChartAfter(_itemId);
        list.UpdateItemListForDerivationChartAfter(_equipAwakenItemDataList.records);
    }
    _inputNavigation.SetBlackSmithListDefaultSelectCursorIndex();
    // The base list starts without a selection. A list of derivations selects its first row,
    // unless it is empty.
    if (IsBase() || list.GetDataCount() == 0)
        _menuUI.HideBuildupInfoUI();
    else
        SelectItem(0);
}

// Needs a valid row index. Outside the base list, the same index is used for the widget and for
// `records`, so both must keep the same order.
void BlackSmithStateEquipDerivationChart::SelectItem(std::int32_t index) {
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    LegacyUIBlackSmithInfo& info = *_menuUI.uiBlackSmithInfo;
    if (_selectedIndex >= 0)
        list.SetSelectedByAllIndex(false, _selectedIndex);
    _selectedIndex = index;
    list.SetSelectedByAllIndex(true, index);
    const UIBlackSmithItemData& row = list.GetData(index);
    // Rows of the base list have no record with costs, so the item itself is shown.
    if (IsBase())
        info.ShowEquipSlotExpand(*row.uniqueData);
    else
        info.ShowEquipDerivationChart(_equipAwakenItemDataList.records[static_cast<std::size_t>(index)]);
    if (!info.IsOpen())
        info.StartOpenAnimation();
    _menuUI.Load3DModel(*row.masterData);
    _inputNavigation.UpdateInputButtonHint();
}

void BlackSmithStateEquipDerivationChart::GoOn(const UIBlackSmithItemData& row) {
    if (!row.isEnable)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Pushed before ShowLevel, which overwrites `_itemId` and refills the list. Going from the
    // base list to item 101 and on to 205 leaves the entries {0, 101} and {101, 205}. GoBack then
    // shows the derivations of 101 and selects 205.
    _derivationChartHistory.push_back({_itemId, row.masterData->id, _menuUI.uiBlackSmithItemList->GetScrollData()});
    ShowLevel(row.masterData->id);
    _menuUI.uiBlackSmithItemList->StartOpenAnimation();
}

// Returns to the previous list. Selects the row whose derivations were listed, except in the list of all items.
void BlackSmithStateEquipDerivationChart::GoBack() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    // Copied, as pop_back destroys the entry.
    const EquipDerivationChartHistoryInfo level = _derivationChartHistory.back();
    _derivationChartHistory.pop_back();
    ShowLevel(level.itemId);
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    // If the row isn't found, the selection and the cursor stay as UpdateList left them.
    if (const std::int32_t index = FindRow(level.selectedItemId); index >= 0) {
        if (!IsBase())
            SelectItem(index);
        list.SetScrollData(level.prevScrollPos);
        _inputNavigation.SetBlackSmithListDefaultSelectCursorIndex(list.GetData(index).uniqueData.get());
    }
    list.StartOpenAnimation();
}

// Searches the rows as displayed and returns the first match, so the result is valid until the
// next refill.
std::int32_t BlackSmithStateEquipDerivationChart::FindRow(std::int32_t itemId) const {
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    for (std::int32_t i = 0; i < list.GetDataCount(); ++i)
        if (list.GetData(i).masterData->id == itemId)
            return i;
    return -1;
}

void BlackSmithStateEquipDerivationChart::MoveCursor(const LegacyUIMenuInputNavigationMoveEvent& event) {
    BlackSmithState::MoveCursor(event);
    const UIBlackSmithItemData* const row = _menuUI.uiBlackSmithItemList->GetListViewSelectCursorData();
    // In the base list the cursor moves without selecting, so the info panel isn't opened by it.
    if (!IsBase() && row && row->allIndex != _selectedIndex)
        SelectItem(row->allIndex);
}

} // namespace game
