/*
 * Tries to open a core slot of a piece of equipment by using a tool. The page has two steps, a
 * list of equipment and then a list of tools, and _targetEquipItemData tells them apart: while it
 * is null the equipment list is active, and buttons, refills, sorting and cursor input follow it.
 * A chosen tool passes a gold check and a confirmation before the request is sent. If the attempt
 * was made, its result waits in _result for the inventory update; other answers are shown at once.
 */
#include "menus/smithing/cores/BlackSmithStateEquipSlotExpand.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/EquipSlotMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/equip/MasterEquipCoreSlotData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/MenuDialog.h"
#include "menus/smithing/BlackSmithUI.h"
#include "menus/smithing/LegacyUIBlackSmithInfo.h"
#include "menus/smithing/LegacyUIBlackSmithItemList.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

namespace game {
namespace {

using ExpandNo = EquipSlotMenuMsgNo;
using ExpandResult = OpenJewelAttachmentEvent::OpenJewelAttachmentResult;

} // namespace

BlackSmithStateEquipSlotExpand::BlackSmithStateEquipSlotExpand(const BlackSmithContext& context)
    : BlackSmithState(context) {}

void BlackSmithStateEquipSlotExpand::Start() {
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    list.ViewBackButton(false);
    list.selectedCallBack = [this](const UIBlackSmithItemData& row, LegacyUIBlackSmithItemList::PushedButtonType) {
        OpenToolList(row);
    };
    _inputNavigation.Start(*this);
    // Must be null before UpdateList, which would otherwise refill the tool list.
    _targetEquipItemData = nullptr;
    UpdateList();
    if (!list.IsOpen())
        list.StartOpenAnimation();
    _inputNavigation.SetInputControlTarget(InputControlTarget::EquipSlotExpandEquipList);
}

void BlackSmithStateEquipSlotExpand::End() {
    BlackSmithState::End();
    // OpenToolList turns the side panel off, so leaving the page during the tool step has to turn
    // it on again.
    SetSidePanelEnabled(true);
    if (_menuUI.uiEquipSlotExpandToolItemList->IsOpen())
        _menuUI.uiEquipSlotExpandToolItemList->StartCloseAnimation();
    _targetEquipItemData = nullptr;
}

bool BlackSmithStateEquipSlotExpand::UpdateButtons() {
    if (IsChanged())
        ShowChanges();
    // The two lists have different types, so the lambda is compiled for each and both must offer
    // these functions, even GetPushedFlagCloseButton. At run time the close button only counts in
    // the tool step. At most one button is handled per call.
    const auto update = [this](const auto& list) {
        if (list.GetFilterButtonPushedFlag())
            OnPointerUpFilterButton();
        else if (list.GetSortButtonPushedFlag())
            OnPointerUpSortButton();
        else if (_targetEquipItemData && list.GetPushedFlagCloseButton())
            CloseToolList();
        else
            return false;
        return true;
    };
    // The list is picked only now, because ShowChanges may have ended the tool step.
    return _targetEquipItemData ? update(*_menuUI.uiEquipSlotExpandToolItemList)
                                : update(*_menuUI.uiBlackSmithItemList);
}

// Handles changed possessions. The equipment may no longer exist.
void BlackSmithStateEquipSlotExpand::ShowChanges() {
    const Inventory& inventory = _fieldContext.userData->inventory;
    _menuUI.uiMoneyWindow->SetStatus(inventory);
    if (!_targetEquipItemData)
        return UpdateInPlace(*_menuUI.uiBlackSmithItemList);
    // Looked up again by its ID, so that the tool list and the next request use the item that is
    // in the bag now. Null means that the equipment is gone, and the page returns to the equipment
    // list.
    _targetEquipItemData = inventory.bag.GetItemData(_targetEquipItemData->uniqueId);
    if (_targetEquipItemData)
        UpdateInPlace(*_menuUI.uiEquipSlotExpandToolItemList);
    else
        CloseToolList();
}

void BlackSmithStateEquipSlotExpand::UpdateList() {
    IsChanged(); // resets the change detection, as the list is refilled now
    // Refills the list of the current step, so _targetEquipItemData must be set or cleared before
    // the call. The sort and filter callbacks rely on this too.
    if (_targetEquipItemData) {
        _menuUI.uiEquipSlotExpandToolItemList->UpdateItemList(*_targetEquipItemData,
                                                              _fieldContext.userData->inventory.bag);
        if (!_inputNavigation.IsInputControlForTouchscreen())
            _menuUI.uiEquipSlotExpandToolItemList->SetListViewDefaultSelectCursorAndScroll();
    } else {
        _menuUI.uiBlackSmithItemList->UpdateItemList(LegacyUIBlackSmithItemList::ListType::EquipSlotExpandEquip);
        _inputNavigation.SetBlackSmithListDefaultSelectCursorIndex();
    }
    _inputNavigation.UpdateInputButtonHint();
}

// Tool selection

void BlackSmithStateEquipSlotExpand::OpenToolList(const UIBlackSmithItemData& row) {
    if (!row.isEnable)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Starts the tool step. Without it, the UpdateList call below would refill the equipment list.
    _targetEquipItemData = row.uniqueData;
    _menuUI.uiBlackSmithItemList->StartCloseAnimation();
    _menuUI.uiBlackSmithInfo->ShowEquipSlotExpand(*_targetEquipItemData);
    _menuUI.uiBlackSmithInfo->StartOpenAnimation();
    _menuUI.Load3DModel(*row.masterData);
    SetSidePanelEnabled(false);
    // Set before the list opens, so that its first click already has a receiver.
    _menuUI.uiEquipSlotExpandToolItemList->onChosen = [this](const UIEquipSlotExpandToolItemData& tool) {
        OnPointerUpTool(tool);
    };
    UpdateList();
    _menuUI.uiEquipSlotExpandToolItemList->StartOpenAnimation();
    _inputNavigation.SetInputControlTarget(InputControlTarget::EquipSlotExpandToolList);
}

void BlackSmithStateEquipSlotExpand::CloseToolList() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    _menuUI.uiEquipSlotExpandToolItemList->StartCloseAnimation();
    SetSidePanelEnabled(true);
    _menuUI.HideBuildupInfoUI();
    // Cleared before UpdateList, so that the equipment list is refilled, but kept locally to find
    // its row again. It is already null if ShowChanges did not find the equipment in the bag.
    const auto equip = std::exchange(_targetEquipItemData, nullptr);
    UpdateList();
    _menuUI.uiBlackSmithItemList->SetPrevScrollPosition();
    _menuUI.uiBlackSmithItemList->StartOpenAnimation();
    _inputNavigation.SetInputControlTarget(InputControlTarget::EquipSlotExpandEquipList);
    // UpdateList has put the cursor on the default row, so this must come later to move it to the
    // equipment whose tools were shown.
    _inputNavigation.SetBlackSmithListDefaultSelectCursorIndex(equip.get());
}

void BlackSmithStateEquipSlotExpand::OnPointerUpTool(const UIEquipSlotExpandToolItemData& row) {
    if (!row.IsEnabled())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const Message& texts = _fieldContext.messageResource->equipSlotMenuMessage;
    const std::int32_t gold = row.equipSlotExpandToolData->gold;
    // Too little gold ends the selection with a notice, before the tool is stored or a request is
    // possible.
    if (!_fieldContext.userData->inventory.gold.Check(gold)) {
        OpenNotice().ShowMessage(
            texts.GetMessage(ExpandNo::EQUIP_SLOT_MENU_MSG_SLOT_EXPAND_TOOL_NOT_ENOUGH_MONEY_ALERT_TITLE),
            TextUtil::Replace(
                texts.GetMessage(ExpandNo::EQUIP_SLOT_MENU_MSG_SLOT_EXPAND_TOOL_NOT_ENOUGH_MONEY_ALERT_CONTENT),
                TextUtil::GetNumberTextWithComma(gold)),
            nullptr);
        return;
    }
    // A refill may replace the list's rows while the confirmation is open. The copy keeps the
    // tool's ID and slot index for the request and for ShowResult.
    _selectedEquipSlotExpandTool = row;
    TradeData lost;
    // An attempt takes one tool, however many the player has. The zeros are its buildup and
    // overLimit.
    lost.items.push_back(TradeDataUtil::CreateUniqueItem(row.itemData->id, 0, 0, 1));
    lost.gold = gold;
    OpenDialog()
        .ShowTradeConfirm(
            TradeType::None, {}, lost, [this] { SendOpenJewelAttachment(); }, nullptr)
        .setTitle(texts.GetMessage(ExpandNo::EQUIP_SLOT_MENU_MSG_SLOT_EXPAND_ALERT_TITLE));
}

// Server communication

void BlackSmithStateEquipSlotExpand::SendOpenJewelAttachment() {
    // Otherwise an inventory update could show the result of an earlier attempt before the answer
    // to this one arrives.
    _result.reset();
    // ShowResult later marks the slot with the same index, so _selectedEquipSlotExpandTool must
    // not change while the request is running.
    _fieldContext.sendBuffer->SendOpenJewelAttachment(_targetEquipItemData->uniqueId,
                                                      _selectedEquipSlotExpandTool.item->uniqueId,
                                                      _selectedEquipSlotExpandTool.slotIndex);
    Connect();
}

void BlackSmithStateEquipSlotExpand::OnRecvEvent(const EventPacketBase& event) {
    // Outside a request, inventory updates are ignored here, and UpdateButtons picks up the
    // changed possessions.
    if (IsWaiting())
        Receive<&BlackSmithStateEquipSlotExpand::OnRecvOpenJewelAttachmentEvent,
                &BlackSmithStateEquipSlotExpand::OnRecvInventoryUpdateEvent>(event);
}

// This event only has the result. An inventory update reports the consumed items.
void BlackSmithStateEquipSlotExpand::OnRecvOpenJewelAttachmentEvent(const OpenJewelAttachmentEvent& event) {
    // The tool is used up even if the attempt fails, so both outcomes wait for the inventory
    // update. Other results have no such update to wait for and go straight to ShowResult.
    if (event.Result == ExpandResult::Success || event.Result == ExpandResult::ToolRateFailure)
        _result = event;
    else
        ShowResult(event);
}

void BlackSmithStateEquipSlotExpand::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event) {
    // Updates of other trades may arrive in between, and without a stored result there is nothing
    // to show yet.
    if (event.tradeType == TradeType::OpenJewelAttachment && _result)
        ShowResult(*_result);
}

void BlackSmithStateEquipSlotExpand::ShowResult(const OpenJewelAttachmentEvent& result) {
    Disconnect();
    const bool isOpened = result.Result == ExpandResult::Success;
    SoundManager::PlaySE(isOpened ? SoundConstant::SE_UI_SKILL_UP : SoundConstant::SE_FISHING_FAIL);
    _menuUI.buildEffect->StartAnimation(isOpened ? BuildEffectType::EquipCoreSlotExpandSuccess
                                                 : BuildEffectType::EquipCoreSlotExpandFailed);
    const auto index = static_cast<std::size_t>(_selectedEquipSlotExpandTool.slotIndex);
    // The cast above turns a negative index into a very large one, so this single comparison
    // rejects both ends: with 5 slots, 0 to 4 pass, while -1 and 5 do not.
    if (isOpened && index < _targetEquipItemData->itemSlotDatas.size()) {
        ItemSlotData& slot = _targetEquipItemData->itemSlotDatas[index];
        // The slot is changed in the local item, so that the info panel can show it as open at
        // once.
        slot.opened = true;
        // The type is optional in the event. Without it, the slot keeps the type it had.
        if (result.OpenSlotType)
            slot.slotType = static_cast<ItemSlotType>(result.OpenSlotType->value);
        _menuUI.uiBlackSmithInfo->ShowEquipSlotExpand(*_targetEquipItemData);
        // The panel has just been filled again, so the player's position in the status is
        // restored.
        _menuUI.uiBlackSmithInfo->SetPrevStatusPosition();
    }
    // Comes last, so that the tool list is refilled with the new state of the slot. It also
    // refreshes the money and fetches the equipment from the bag again.
    ShowChanges();
}

// Sorting and filtering

void BlackSmithStateEquipSlotExpand::OnPointerUpFilterButton() {
    // The equipment step uses the common item filter, and only the tool step has a popup of its
    // own.
    if (!_targetEquipItemData)
        return OpenItemFilter(true);
    LegacyUIEquipSlotExpandToolItemList& tools = *_menuUI.uiEquipSlotExpandToolItemList;
    auto& popup = _menuUI.GetEquipSlotExpandToolPopup(SortFilterTypeCategory::Filter);
    // The options depend on the network version, and they are created before the current filter is
    // set on them.
    popup.CreateEquipSlotExpandToolFilterText(
        _fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::ExtensionSlotVer));
    popup.SetFilterData(tools.GetFilterList());
    // The callback runs after this method has returned. Both references name objects of the menu
    // UI, not local ones, so they can be used then.
    OpenSortFilter(popup, [this, &popup, &tools] {
        tools.SetFilterList(popup.GetFilterData());
        UpdateList();
    });
}

void BlackSmithStateEquipSlotExpand::OnPointerUpSortButton() {
    if (!_targetEquipItemData)
        return BlackSmithState::OnPointerUpSortButton();
    LegacyUIEquipSlotExpandToolItemList& tools = *_menuUI.uiEquipSlotExpandToolItemList;
    auto& popup = _menuUI.GetEquipSlotExpandToolPopup(SortFilterTypeCategory::Sort);
    popup.CreateEquipSlotExpandToolSortText();
    // The tag is the number of the sort type, and the callback casts the selected type back to the
    // enum, so the two sets of numbers must agree.
    popup.SetSelectedIndexByTag(static_cast<std::int32_t>(tools.GetSortType()));
    OpenSortFilter(popup, [this, &popup, &tools] {
        tools.SetSortType(static_cast<EquipSlotExpandToolSortType>(popup.GetSelectedType()));
        UpdateList();
    });
}

// Keyboard and gamepad

void BlackSmithStateEquipSlotExpand::MoveCursor(const LegacyUIMenuInputNavigationMoveEvent& event) {
    // The base class moves the cursor of the equipment list, so the tool list needs its own branch
    // here and in SubmitCursor.
    if (_targetEquipItemData)
        _menuUI.uiEquipSlotExpandToolItemList->InputNavigationMove(event);
    else
        BlackSmithState::MoveCursor(event);
}

void BlackSmithStateEquipSlotExpand::SubmitCursor() {
    if (_targetEquipItemData)
        _menuUI.uiEquipSlotExpandToolItemList->InputNavigationSubmit();
    else
        BlackSmithState::SubmitCursor();
}

void BlackSmithStateEquipSlotExpand::OnUpdateInputButtonHint() {
    if (!_targetEquipItemData)
        return;
    const UIEquipSlotExpandToolItemData* const tool =
        _menuUI.uiEquipSlotExpandToolItemList->GetListViewSelectCursorData();
    // Without a row under the cursor, the hint is shown as disabled. The same IsEnabled test makes
    // OnPointerUpTool ignore a row, so the colour agrees with what confirming does.
    _menuUI.uiInputButtonHintList->SetHintEnableColor(LegacyUIMenuInputButtonHintType::MenuConfirm,
                                                      tool && tool->IsEnabled());
}

} // namespace game
