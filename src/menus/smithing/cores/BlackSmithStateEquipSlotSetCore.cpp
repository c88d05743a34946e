/*
 * Runs the choice of equipment, slot and core, and sends the resulting changes to the server.
 * _list names the list in use, but its value Equip covers both the equipment list and the slots
 * beside it; the input target tells those two apart. _targetEquipItemData, _slotIndex and
 * _selectedCore carry the choices from one step to the next and are read again when the server
 * replies. A reply is first written to the local slot data, and the lists are then redrawn from
 * it. Moving a core out of other equipment takes two requests, with _detachOtherEquipItem marking
 * the first.
 */
#include "menus/smithing/cores/BlackSmithStateEquipSlotSetCore.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/EquipSlotMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/EquipSlotUtil.h"
#include "data/text/EquipSlotText.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/OwnCharacters.h"
#include "menus/MenuDialog.h"
#include "menus/smithing/BlackSmithUI.h"
#include "menus/smithing/LegacyUIBlackSmithInfo.h"
#include "menus/smithing/LegacyUIBlackSmithItemList.h"
#include "menus/smithing/cores/LegacyUIBlackSmithEquipSlotItemList.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/RuneMessages.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

#include <utility>

namespace game {
namespace {

using SetCoreNo = EquipSlotMenuMsgNo;

} // namespace

BlackSmithStateEquipSlotSetCore::BlackSmithStateEquipSlotSetCore(const BlackSmithContext& context)
    : BlackSmithCoreState(context) {}

void BlackSmithStateEquipSlotSetCore::Start() {
    LegacyUIBlackSmithItemList& equipment = *_menuUI.uiBlackSmithItemList;
    equipment.ViewBackButton(false);
    equipment.selectedCallBack = [this](const UIBlackSmithItemData& row, LegacyUIBlackSmithItemList::PushedButtonType) {
        OnPointerUpEquip(row);
    };
    _menuUI.uiBlackSmithInfo->GetEquipSlotList().pointerUpCallBack = [this](const UIBlackSmithEquipSlotItemData& row) {
        OnPointerUpSlot(row);
    };
    _coreList.onChosen = [this](const UIEquipSlotCoreItemData& row) { OnPointerUpCore(row); };
    _coreList.SetActiveCloseButton(true);
    _coreList.cores.SetFilterList({});
    _inputNavigation.Start(*this);
    // Must be set before UpdateList, which branches on it. Another value would lead to the base
    // class's core list, and LoadCores dereferences equipment that isn't selected yet.
    _list = List::Equip;
    UpdateList();
    if (!equipment.IsOpen())
        equipment.StartOpenAnimation();
}

void BlackSmithStateEquipSlotSetCore::End() {
    BlackSmithState::End();
    // The panel may still be disabled, as choosing a slot or using the keyboard turns it off.
    SetSidePanelEnabled(true);
    if (_coreList.IsOpen())
        _coreList.StartCloseAnimation();
    _targetEquipItemData = nullptr;
}

const std::string& BlackSmithStateEquipSlotSetCore::GetText(std::int32_t number) const {
    return _fieldContext.messageResource->equipSlotMenuMessage.GetMessage(number);
}

// Returns true if a button was handled. Changes to the inventory are shown first, so that the
// buttons act on current data.
bool BlackSmithStateEquipSlotSetCore::UpdateButtons() {
    if (IsChanged())
        ShowChanges();
    if (_list != List::Equip) {
        if (!_coreList.GetPushedFlagCloseButton())
            return UpdateSortFilterButtons();
        // The core list and the list of attached items share one widget and its close button, so
        // _list decides where the button leads: from the cores to the slots, or from the attached
        // items to the cores.
        if (_list == List::Core)
            CloseCoreList();
        else
            CloseAttachedItemList();
        return true;
    }
    if (_menuUI.uiBlackSmithItemList->GetFilterButtonPushedFlag())
        OnPointerUpFilterButton();
    else if (_menuUI.uiBlackSmithItemList->GetSortButtonPushedFlag())
        OnPointerUpSortButton();
    else
        return false;
    return true;
}

// Refreshes the display after a change to the inventory, which may no longer contain the equipment.
void BlackSmithStateEquipSlotSetCore::ShowChanges() {
    const Inventory& inventory = _fieldContext.userData->inventory;
    _menuUI.uiMoneyWindow->SetStatus(inventory);
    if (_targetEquipItemData) {
        // Looks the equipment up again by its id, because the bag may now hold a different object
        // for it, or none.
        _targetEquipItemData = inventory.bag.GetItemData(_targetEquipItemData->uniqueId);
        // The selection ends if the equipment is gone, has no master data, or has too few slots:
        // with _slotIndex 2 and two slots left, 2 >= 2 is true. std::ssize is signed, so the -1
        // for no slot passes the test instead of turning into a huge unsigned number.
        if (!_targetEquipItemData || !_targetEquipItemData->GetItemData(*_fieldContext.masterDatas) ||
            _slotIndex >= std::ssize(_targetEquipItemData->itemSlotDatas)) {
            // CloseCoreList sets _list back to Equip, without which UpdateList would refresh the
            // cores instead of the equipment.
            if (_list != List::Equip)
                CloseCoreList();
            return UpdateList();
        }
    }
    // This also leaves the list of attached items, as ReturnToCoreList sets _list to Core.
    if (_list != List::Equip)
        return ReturnToCoreList();
    ShowEquipList();
    if (_targetEquipItemData)
        ShowEquipSlotList();
}

// For the equipment list, this drops the selected equipment and slot and starts over with the
// cursor at its default place. Use ShowEquipList to refill the list and keep the selection.
void BlackSmithStateEquipSlotSetCore::UpdateList() {
    if (_list != List::Equip)
        return BlackSmithCoreState::UpdateList();
    SetSidePanelEnabled(true);
    _targetEquipItemData = nullptr;
    _slotIndex = -1;
    _menuUI.uiBlackSmithItemList->UpdateItemList(LegacyUIBlackSmithItemList::ListType::EquipSlotSetCoreEquip);
    _menuUI.HideBuildupInfoUI();
    _inputNavigation.SetBlackSmithListDefaultSelectCursorIndex();
    _inputNavigation.SetInputControlTarget(InputControlTarget::EquipSlotSetEquipList);
}

// Equipment and its slots

void BlackSmithStateEquipSlotSetCore::OnPointerUpEquip(const UIBlackSmithItemData& row) {
    // Compares the pointers, not the contents. Pushing the selected equipment a second time
    // deselects it.
    if (row.uniqueData == _targetEquipItemData) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        return CloseEquipSlotList();
    }
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    LegacyUIBlackSmithItemList& equipment = *_menuUI.uiBlackSmithItemList;
    // The old highlight must be removed before the pointer is overwritten, as it is found through
    // the old item.
    if (_targetEquipItemData)
        equipment.SetSelectedByUniqueItem(false, *_targetEquipItemData);
    _targetEquipItemData = row.uniqueData;
    // A slot index belongs to one piece of equipment, so it isn't carried over to the next.
    _slotIndex = -1;
    equipment.SetSelectedByUniqueItem(true, *_targetEquipItemData);
    LegacyUIBlackSmithInfo& info = *_menuUI.uiBlackSmithInfo;
    info.ShowEquipSlotList(*_targetEquipItemData);
    if (!info.IsOpen())
        info.StartOpenAnimation();
    _menuUI.Load3DModel(*row.masterData);
    info.GetEquipSlotList().SetListViewDefaultSelectCursorAndScroll();
    // With the keyboard, the back key first returns to the equipment.
    SetSidePanelEnabled(_inputNavigation.IsInputControlForTouchscreen());
    // From here on IsSlotList is true, which sends cursor movement, confirm and cancel to the
    // slots although _list is still Equip.
    _inputNavigation.SetInputControlTarget(InputControlTarget::EquipSlotSetSlotList);
}

// Shows the equipment list at its previous scroll position.
void BlackSmithStateEquipSlotSetCore::ShowEquipList() {
    LegacyUIBlackSmithItemList& equipment = *_menuUI.uiBlackSmithItemList;
    equipment.UpdateItemList(LegacyUIBlackSmithItemList::ListType::EquipSlotSetCoreEquip);
    // Highlight and scroll position are put back after the refill. CloseCoreList can get here
    // without equipment, hence the check.
    if (_targetEquipItemData)
        equipment.SetSelectedByUniqueItem(true, *_targetEquipItemData);
    equipment.SetPrevScrollPosition();
    _inputNavigation.SetBlackSmithListRefreshSelectCursorIndex();
}

// Needs selected equipment: the highlight is removed through the pointer before the pointer is
// cleared.
void BlackSmithStateEquipSlotSetCore::CloseEquipSlotList() {
    _menuUI.uiBlackSmithItemList->SetSelectedByUniqueItem(false, *_targetEquipItemData);
    _targetEquipItemData = nullptr;
    _menuUI.HideBuildupInfoUI();
    SetSidePanelEnabled(true);
    _inputNavigation.SetInputControlTarget(InputControlTarget::EquipSlotSetEquipList);
}

// Redraws the slots of the selected equipment, which must not be null. The slot is marked last,
// because UpdateItemList of the slot list clears the selection.
void BlackSmithStateEquipSlotSetCore::ShowEquipSlotList() {
    LegacyUIBlackSmithInfo& info = *_menuUI.uiBlackSmithInfo;
    info.ShowEquipSlotList(*_targetEquipItemData);
    info.SetPrevStatusPosition();
    info.GetEquipSlotList().SetPrevScrollPosition();
    info.GetEquipSlotList().SetSelectedByIndex(_slotIndex);
}

// The slots can still be pushed while the core list is open, so the player can go from slot 0
// straight to slot 2. That push also leads back from the attached items to the cores.
void BlackSmithStateEquipSlotSetCore::OnPointerUpSlot(const UIBlackSmithEquipSlotItemData& row) {
    if (!row.CanChange() || row.slotIndex == _slotIndex)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _slotIndex = row.slotIndex;
    _menuUI.uiBlackSmithInfo->GetEquipSlotList().SetSelectedByIndex(_slotIndex);
    // When only the slot changes, the equipment list has already been closed.
    if (_list == List::Equip) {
        _menuUI.uiBlackSmithItemList->StartCloseAnimation();
        SetSidePanelEnabled(false);
    }
    // UpdateList needs the new _list to reach the core list, and LoadCores needs the new
    // _slotIndex to load the cores for this slot.
    _list = List::Core;
    _coreList.SetActiveSortFilterButtons(true);
    UpdateList();
    // Puts the cursor on the core that is in the slot. An empty slot gives -1, and a negative
    // index leaves the cursor alone.
    if (const std::int32_t index = row.slotAttachItem ? _coreList.cores.GetIndex(*row.slotAttachItem) : -1; index >= 0)
        _coreList.SetListViewSelectCursorByIndex(index);
    if (!_coreList.IsOpen())
        _coreList.StartOpenAnimation();
    _inputNavigation.SetInputControlTarget(InputControlTarget::EquipSlotSetCoreList);
}

// Core selection

void BlackSmithStateEquipSlotSetCore::CloseCoreList() {
    // Goes back to the slots and keeps the equipment selected. ShowChanges also calls this when
    // the equipment is gone, so don't dereference _targetEquipItemData here without a check.
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    _list = List::Equip;
    _slotIndex = -1;
    _menuUI.uiBlackSmithInfo->GetEquipSlotList().SetSelectedByIndex(-1);
    _coreList.StartCloseAnimation();
    SetSidePanelEnabled(_inputNavigation.IsInputControlForTouchscreen());
    ShowEquipList();
    _menuUI.uiBlackSmithItemList->StartOpenAnimation();
    _inputNavigation.SetInputControlTarget(InputControlTarget::EquipSlotSetSlotList);
}

void BlackSmithStateEquipSlotSetCore::OnPointerUpCore(const UIEquipSlotCoreItemData& row) {
    using Fit = EquipSlotUtil::EquipCoreResult;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Kept as a member because the confirm callback, SetCore and the handler of the server's reply
    // need it after this call has returned.
    _selectedCore = row;
    // The core is in other equipment, so the player must agree before it is taken out. Nothing is
    // sent until then.
    if (row.attachEquipSlot) {
        OpenDialog().ShowConfirm(
            GetText(SetCoreNo::EQUIP_SLOT_MENU_MSG_SET_CORE_REPLACE_CONFIRM_TITLE),
            TextUtil::Replace(GetText(SetCoreNo::EQUIP_SLOT_MENU_MSG_SET_CORE_REPLACE_CONFIRM_CONTENT),
                              DescribeAttachedItem(*row.attachEquipSlot)),
            [this] {
                // Marks the next reply as the answer to the removal, after which
                // OnRecvSetJewelEvent sends the insertion.
                _detachOtherEquipItem = true;
                const UIAttachEquipSlotData& other = *_selectedCore.attachEquipSlot;
                SendEquipSetJewel(*other.item, 0, other.slotIndex);
            },
            nullptr);
        return;
    }
    // A removal inserts nothing, so the test of whether the core fits is skipped.
    if (row.equipSlotCoreType == UIEquipSlotCoreType::Detach)
        return SetCore();
    const Fit fit = EquipSlotUtil::GetEquipCoreResult(*row.equipCoreData, *_targetEquipItemData, _slotIndex);
    if (fit == Fit::HasAnotherCore) {
        OpenNotice().ShowMessage(
            GetText(SetCoreNo::EQUIP_SLOT_MENU_MSG_SET_CORE_TWIN_CORE_ALREADY_ANOTHER_CORE_ALERT_TITLE),
            GetText(SetCoreNo::EQUIP_SLOT_MENU_MSG_SET_CORE_TWIN_CORE_ALREADY_ANOTHER_CORE_ALERT_CONTENT), nullptr);
        return;
    }
    if (fit == Fit::NotOpened) {
        OpenNotice().ShowMessage(GetText(SetCoreNo::EQUIP_SLOT_MENU_MSG_SET_CORE_TWIN_CORE_NOT_OPENED_ALERT_TITLE),
                                 GetText(SetCoreNo::EQUIP_SLOT_MENU_MSG_SET_CORE_TWIN_CORE_NOT_OPENED_ALERT_CONTENT),
                                 nullptr);
        return;
    }
    // This row stands for a core held by equipment, so the player next picks the equipment to take
    // it from.
    if (row.equipSlotCoreType == UIEquipSlotCoreType::AttachedItem)
        OpenAttachedItemList();
    else
        SetCore();
}

void BlackSmithStateEquipSlotSetCore::OpenAttachedItemList() {
    _list = List::AttachedItem;
    // Saved before the refill, because the attached items replace the cores in the same widget.
    _prevScrollPos = _coreList.GetScrollData();
    _coreList.cores.LoadSetCoreAttachedItem(_selectedCore, *_targetEquipItemData);
    _coreList.UpdateItemList();
    _coreList.SetActiveSortFilterButtons(false);
    _coreList.SetListViewDefaultSelectCursorAndScroll();
    _inputNavigation.SetInputControlTarget(InputControlTarget::EquipSlotSetCoreAttachedItemList);
}

void BlackSmithStateEquipSlotSetCore::CloseAttachedItemList() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    ReturnToCoreList();
}

void BlackSmithStateEquipSlotSetCore::ReturnToCoreList() {
    // Sets _list to Core and yields the old value, which tells whether _prevScrollPos belongs to
    // this return. Coming from elsewhere, the saved position would be out of date and isn't
    // applied.
    const bool wasAttachedItemList = std::exchange(_list, List::Core) == List::AttachedItem;
    UpdateCores(_selectedCore.item.get());
    _coreList.SetActiveSortFilterButtons(true);
    if (wasAttachedItemList) {
        _coreList.SetScrollData(_prevScrollPos);
        SetCursor(_selectedCore.item.get());
    }
    _inputNavigation.SetInputControlTarget(InputControlTarget::EquipSlotSetCoreList);
}

// Returns the equipment's name, and the content of each slot.
std::string BlackSmithStateEquipSlotSetCore::DescribeAttachedItem(const UIAttachEquipSlotData& other) const {
    const FieldMessageResource& message = *_fieldContext.messageResource;
    return TextUtil::GetItemName(*other.itemData, other.item->buildup, message) +
           EquipSlotText::List(*other.item, _fieldContext.userData->inventory.bag, message, *_fieldContext.masterDatas);
}

// Server communication

void BlackSmithStateEquipSlotSetCore::SendEquipSetJewel(const UniqueItemData& equipment, std::int64_t coreId,
                                                        std::int32_t slotIndex) {
    // A core id of 0 empties the slot.
    _fieldContext.sendBuffer->SendSetJewel(equipment.uniqueId, coreId, slotIndex);
    Connect();
}

// Sends the request for the target slot. For slot 1 and a core with id 812 it sends 812 and 1; for
// a Detach row it sends 0 and 1, without reading the row's item.
void BlackSmithStateEquipSlotSetCore::SetCore() {
    _detachOtherEquipItem = false;
    const bool isDetach = _selectedCore.equipSlotCoreType == UIEquipSlotCoreType::Detach;
    SendEquipSetJewel(*_targetEquipItemData, isDetach ? 0 : _selectedCore.item->uniqueId, _slotIndex);
}

void BlackSmithStateEquipSlotSetCore::OnRecvEvent(const EventPacketBase& event) {
    // Events that arrive while no reply is awaited are ignored.
    if (IsWaiting())
        Receive<&BlackSmithStateEquipSlotSetCore::OnRecvSetJewelEvent>(event);
}

// After a refusal, nothing changes, and the player isn't notified.
void BlackSmithStateEquipSlotSetCore::OnRecvSetJewelEvent(const SetJewelEvent& event) {
    const bool isDone = event.Result == SetJewelEvent::SetJewelResult::Success;
    // Reads and clears the flag in one step, so the reply to the second request is handled as the
    // final one.
    if (std::exchange(_detachOtherEquipItem, false)) {
        if (!isDone)
            return Disconnect();
        const UIAttachEquipSlotData& other = *_selectedCore.attachEquipSlot;
        // The first half of a move is done: the core leaves the other equipment locally, and
        // SetCore requests its insertion. There is no Disconnect here, as another reply is due.
        ChangeCore(*other.item, other.slotIndex, 0);
        return SetCore();
    }
    Disconnect();
    if (isDone) {
        const bool isDetach = _selectedCore.equipSlotCoreType == UIEquipSlotCoreType::Detach;
        ChangeCore(*_targetEquipItemData, _slotIndex, isDetach ? 0 : _selectedCore.item->uniqueId);
        ShowEquipSlotList();
    }
    // Runs after a refusal too, which brings the player from the attached items back to the cores.
    ReturnToCoreList();
}

// Writes the core's id to the local slot data, with 0 for an empty slot. The method is const
// because it changes the equipment passed in, not this state.
void BlackSmithStateEquipSlotSetCore::ChangeCore(UniqueItemData& equipment, std::int32_t slotIndex,
                                                 std::int64_t coreId) const {
    if (slotIndex < std::ssize(equipment.itemSlotDatas))
        equipment.itemSlotDatas[static_cast<std::size_t>(slotIndex)].uniqueId = coreId;
    // Must follow the write, so that the characters are renewed with the new core.
    RenewOwnCharacters(_fieldContext);
}

// Sorting and filtering

void BlackSmithStateEquipSlotSetCore::CreateFilterText(LegacyUISortFilterEquipSlotCore& popup) const {
    popup.CreateEquipSlotSetCoreFilterText();
}

void BlackSmithStateEquipSlotSetCore::OnPointerUpFilterButton() {
    if (_list == List::Equip)
        OpenItemFilter(true);
    else
        BlackSmithCoreState::OnPointerUpFilterButton();
}

void BlackSmithStateEquipSlotSetCore::OnPointerUpSortButton() {
    if (_list == List::Equip)
        BlackSmithState::OnPointerUpSortButton();
    else
        BlackSmithCoreState::OnPointerUpSortButton();
}

// Keyboard and gamepad

bool BlackSmithStateEquipSlotSetCore::IsSlotList() const {
    // _list can't answer this, as it is Equip for both the equipment and its slots.
    return _inputNavigation.GetInputControlTarget() == InputControlTarget::EquipSlotSetSlotList;
}

void BlackSmithStateEquipSlotSetCore::MoveCursor(const LegacyUIMenuInputNavigationMoveEvent& event) {
    // Must be tested before _list, or the keys would move the cursor in the equipment list while
    // the slots have the focus.
    if (IsSlotList())
        _menuUI.uiBlackSmithInfo->GetEquipSlotList().InputNavigationMove(event);
    else if (_list == List::Equip)
        BlackSmithState::MoveCursor(event);
    else
        BlackSmithCoreState::MoveCursor(event);
}

void BlackSmithStateEquipSlotSetCore::SubmitCursor() {
    if (IsSlotList())
        _menuUI.uiBlackSmithInfo->GetEquipSlotList().InputNavigationSubmit();
    else if (_list == List::Equip)
        BlackSmithState::SubmitCursor();
    else
        BlackSmithCoreState::SubmitCursor();
}

// Returns true if the key was used up here. The slots get the focus after equipment is selected,
// which CloseEquipSlotList relies on.
bool BlackSmithStateEquipSlotSetCore::CancelCursor() {
    if (!IsSlotList())
        return false;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    CloseEquipSlotList();
    return true;
}

void BlackSmithStateEquipSlotSetCore::OnUpdateInputButtonHint() {
    if (IsSlotList()) {
        const UIBlackSmithEquipSlotItemData* const slot =
            _menuUI.uiBlackSmithInfo->GetEquipSlotList().GetListViewSelectCursorData();
        // Matches OnPointerUpSlot, which ignores a slot that can't be changed. Without a cursor
        // the hint is disabled too.
        _menuUI.uiInputButtonHintList->SetHintEnableColor(LegacyUIMenuInputButtonHintType::MenuConfirm,
                                                          slot && slot->CanChange());
    } else if (_list != List::Equip) {
        BlackSmithCoreState::OnUpdateInputButtonHint();
    }
}

} // namespace game
