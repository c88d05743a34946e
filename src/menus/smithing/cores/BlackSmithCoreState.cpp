/*
 * Keeps a page's list of cores, its cursor and its confirm hint in step with each other. A derived
 * page supplies LoadCores and CreateFilterText, and both refill methods call LoadCores before the
 * widget is updated. A new filter or sort order is stored in the core list first and then takes
 * effect through UpdateList.
 */
#include "menus/smithing/cores/BlackSmithCoreState.h"

#include "core/const/msgno/EquipSlotMenuMsgNo.h"
#include "field/FieldContext.h"
#include "menus/smithing/BlackSmithUI.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"

namespace game {

BlackSmithCoreState::BlackSmithCoreState(const BlackSmithContext& context)
    : BlackSmithState(context), _coreList(*context.menuUI.uiEquipSlotCoreItemList) {}

void BlackSmithCoreState::UpdateList() {
    IsChanged(); // resets the change detection, as the list is refilled now
    LoadCores();
    _coreList.UpdateItemList();
    _coreList.SetListViewDefaultSelectCursorAndScroll();
    _inputNavigation.UpdateInputButtonHint();
}

void BlackSmithCoreState::UpdateCores(const UniqueItemData* core) {
    IsChanged(); // resets the change detection, as the list is refilled now
    LoadCores();
    _coreList.UpdateItemList();
    _coreList.SetPrevScrollPosition();
    SetCursor(core);
}

void BlackSmithCoreState::SetCursor(const UniqueItemData* core) {
    _coreList.SetListViewRefreshSelectCursor();
    // The index refers to the rows loaded last, so the list must be refilled before this. Without
    // a core, -1 skips the selection.
    const std::int32_t index = core ? _coreList.cores.GetIndex(*core) : -1;
    if (index >= 0 && !_inputNavigation.IsInputControlForTouchscreen())
        _coreList.SetListViewSelectCursorByIndex(index);
    _inputNavigation.UpdateInputButtonHint();
}

bool BlackSmithCoreState::UpdateSortFilterButtons() {
    if (_coreList.GetFilterButtonPushedFlag())
        OnPointerUpFilterButton();
    else if (_coreList.GetSortButtonPushedFlag())
        OnPointerUpSortButton();
    else
        return false;
    return true;
}

void BlackSmithCoreState::OnPointerUpFilterButton() {
    auto& popup = _menuUI.GetEquipSlotCorePopup(SortFilterTypeCategory::Filter);
    CreateFilterText(popup);
    popup.SetFilterData(_coreList.cores.GetFilterList());
    // The callback reads the choice when it runs, after this method has returned, so it relies on
    // the popup outliving the call.
    OpenSortFilter(popup, [this, &popup] {
        _coreList.cores.SetFilterList(popup.GetFilterData());
        UpdateList();
    });
}

void BlackSmithCoreState::OnPointerUpSortButton() {
    auto& popup = _menuUI.GetEquipSlotCorePopup(SortFilterTypeCategory::Sort);
    popup.CreateEquipSlotCoreSortText();
    // The sort type's number serves as the tag, and the callback casts the selected type back, so
    // the tags must match the enum values.
    popup.SetSelectedIndexByTag(static_cast<std::int32_t>(_coreList.cores.GetSortType()));
    OpenSortFilter(popup, [this, &popup] {
        _coreList.cores.SetSortType(static_cast<EquipSlotCoreSortType>(popup.GetSelectedType()));
        UpdateList();
    });
}

void BlackSmithCoreState::OnUpdateInputButtonHint() {
    const UIEquipSlotCoreItemData* const core = _coreList.GetListViewSelectCursorData();
    // Confirming a detach row removes a core, hence the other text. Without a row under the
    // cursor, the hint gets the select text in the disabled colour.
    const bool isDetach = core && core->equipSlotCoreType == UIEquipSlotCoreType::Detach;
    LegacyUIMenuInputButtonHintList& hints = *_menuUI.uiInputButtonHintList;
    hints.SetHintName(LegacyUIMenuInputButtonHintType::MenuConfirm,
                      _fieldContext.messageResource->equipSlotMenuMessage.GetMessage(
                          isDetach ? EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_CORE_DESELECT
                                   : EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_CORE_SELECT));
    hints.SetHintEnableColor(LegacyUIMenuInputButtonHintType::MenuConfirm, core && core->enabled);
    hints.Apply();
}

} // namespace game
