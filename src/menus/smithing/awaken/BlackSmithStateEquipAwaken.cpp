/*
 * Runs a menu page in two steps: the player picks a piece of equipment, then one of the results it
 * can be turned into, and confirms the cost. `_isResultList` tells which step is shown, and the
 * row callback, the buttons, the cursor and the refills branch on it. Confirm checks the
 * conditions and opens a dialog, from which SendEquipAwaken sends the request. The answer comes as
 * two events, first the result with the new item's ID and then the inventory update. The new item
 * is put on and the effect started after the second event, and the end of the effect leads back to
 * the equipment list.
 */
#include "menus/smithing/awaken/BlackSmithStateEquipAwaken.h"

#include "character/avatar/UpdateAvatar.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/BlackSmithMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipAwakenData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/BuildupUtil.h"
#include "data/player/item/MaterialUtil.h"
#include "data/player/item/TradeData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "field/OwnCharacters.h"
#include "menus/MenuDialog.h"
#include "menus/smithing/BlackSmithUI.h"
#include "menus/smithing/LegacyUIBlackSmithInfo.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/SmithingMessages.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

#include <algorithm>

namespace game {
namespace {

using AwakenNo = BlackSmithMsgNo;
using AwakenList = LegacyUIBlackSmithItemList::ListType;

// Selects the items to consume, from as many stacks as needed.
std::vector<ItemUniqueIdWithStackParameter> ChooseMaterials(const UIEquipAwakenItemData& result,
                                                            const FieldContext& context) {
    // The cost vectors of the need data are parallel: index i gives the item ID, the number and
    // the buildup of the same material.
    const EquipAwakenNeedData& need = *result.equipAwakenNeedData;
    const ItemBag& bag = context.userData->inventory.bag;
    std::vector<ItemUniqueIdWithStackParameter> materials;
    for (std::size_t i = 0; i < need.costItemMstIds.size(); ++i) {
        // A material without item data starts at 0 missing, so no stack is taken for it. With 5
        // needed and stacks of 3 and 4, the loop takes 3, then min(2, 4) = 2, and skips later
        // stacks because nothing is missing any more.
        std::int32_t missing = result.costItemDatas[i] ? need.costItemNumbers[i] : 0;
        for (const auto& item : bag.items) {
            // The equipment being turned into the result may have the same item ID as a material,
            // and must not be consumed as one.
            if (item->itemId != need.costItemMstIds[i] || item == result.item)
                continue;
            const std::int32_t count =
                std::min(missing, MaterialUtil::GetBagExistCount(*item, need.costItemBuildups[i], bag,
                                                                 *context.saveData, *context.masterDatas));
            if (count <= 0)
                continue;
            materials.emplace_back().ItemUniqueId = item->uniqueId;
            materials.back().Stack = count;
            missing -= count;
        }
    }
    // If the bag holds too little, the list falls short without an error. Confirm therefore tests
    // IsLackMaterial before it offers the trade.
    return materials;
}

} // namespace

// The data list also gets the item list widget, because it reads the current filter and sort type
// from there when it loads results.
BlackSmithStateEquipAwaken::BlackSmithStateEquipAwaken(const BlackSmithContext& context,
                                                       EquipAwakenVariationType variationType)
    : BlackSmithState(context),
      _variationType(variationType),
      _equipAwakenItemDataList(context.fieldContext, *context.menuUI.uiBlackSmithItemList) {}

bool BlackSmithStateEquipAwaken::IsAwaken() const { return _variationType == EquipAwakenVariationType::Awaken; }
// Picks the message number that fits the variation of this page, so that both variations share the
// rest of the code.
std::int32_t BlackSmithStateEquipAwaken::GetTextNumber(std::int32_t ofAwaken, std::int32_t ofDerivation) const {
    return IsAwaken() ? ofAwaken : ofDerivation;
}

void BlackSmithStateEquipAwaken::Start() {
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    list.SetFilterList({});
    // In the result list, both kinds of press select the row. In the equipment list, the Use
    // button goes on to the results, and other presses just select the equipment.
    list.selectedCallBack = [this](const UIBlackSmithItemData& row, PushedButtonType button) {
        const bool isButton = button == PushedButtonType::Use;
        if (_isResultList)
            OnPointerUpResult(row.allIndex);
        else if (isButton)
            OpenResults(row);
        else
            SelectEquip(row);
    };
    _menuUI.uiBlackSmithInfo->SetMaterialPointerUpCallBack(
        [this](const UINpcShopMaterialItemData& material) { TransitionItemHelp(material); });
    _inputNavigation.Start(*this);
    // Must be reset before UpdateList, which would otherwise refill the list with results for a
    // selected equipment that isn't set yet.
    _isResultList = false;
    list.ViewBackButton(false);
    UpdateList();
    // The list may still be open, in which case the opening animation isn't played again.
    if (!list.IsOpen())
        list.StartOpenAnimation();
    _inputNavigation.SetInputControlTarget(InputControlTarget::EquipAwakenSelectEquipList);
}

// Undoes what OpenResults changed on the shared widgets, as the page can be left while the results
// are shown. `_isResultList` keeps its value here, and Start resets it.
void BlackSmithStateEquipAwaken::End() {
    BlackSmithState::End();
    SetSidePanelEnabled(true);
    _menuUI.uiBlackSmithItemList->ViewBackButton(false);
    _selectedEquip = nullptr;
}

// Handles at most one button per call, in the order of the tests, and returns whether one was
// handled. The confirm and close buttons count in the result list alone.
bool BlackSmithStateEquipAwaken::UpdateButtons() {
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    // Changes are applied before the buttons, so that a confirmation in the same call works with
    // refreshed costs and counts.
    if (IsChanged())
        ShowChanges();
    if (_isResultList && _menuUI.uiBlackSmithInfo->ConfirmButtonGetPushedFlag())
        Confirm();
    else if (list.GetFilterButtonPushedFlag())
        OnPointerUpFilterButton();
    else if (list.GetSortButtonPushedFlag())
        OnPointerUpSortButton();
    else if (_isResultList && list.GetPushedFlagCloseButton())
        CloseResults();
    else
        return false;
    return true;
}

// Handles changed possessions. The selected equipment may no longer exist.
void BlackSmithStateEquipAwaken::ShowChanges() {
    const Inventory& inventory = _fieldContext.userData->inventory;
    _menuUI.uiMoneyWindow->SetStatus(inventory);
    if (_isResultList) {
        // Fetches the equipment again by its unique ID, so that the page goes on with the object
        // that is in the bag now. Load compares by address to keep the equipment out of its own
        // materials, which fails with an outdated object.
        auto equip = inventory.bag.GetItemData(_selectedEquip->uniqueId);
        if (!equip)
            return ReturnToEquipList();
        _selectedEquip = std::move(equip);
    }
    // Remembered here because a refill through ShowResults resets the selection and selects row 0.
    const std::int32_t result = _selectedResult;
    UpdateInPlace(*_menuUI.uiBlackSmithItemList);
    // With index 2 and two records left, 2 < 2 is false, and the row selected by the refill stays
    // selected.
    if (_isResultList && result >= 0 &&
        result < std::ssize(_equipAwakenItemDataList.records)) // the equipment may have fewer results than before
        SelectResult(result);
}

// Refills whichever list is shown. For the equipment list, this also drops the selection and hides
// the info panel, while ShowResults makes its own selection.
void BlackSmithStateEquipAwaken::UpdateList() {
    IsChanged(); // resets the change detection, as the list is refilled now
    if (_isResultList)
        return ShowResults();
    _selectedEquip = nullptr;
    _menuUI.uiBlackSmithItemList->UpdateItemList(IsAwaken() ? AwakenList::EquipAwakenEquip
                                                            : AwakenList::EquipDerivationEquip);
    _menuUI.HideBuildupInfoUI();
    _inputNavigation.SetBlackSmithListDefaultSelectCursorIndex();
}

// Equipment selection

void BlackSmithStateEquipAwaken::SelectEquip(const UIBlackSmithItemData& row) {
    // Pressing the selected equipment again does nothing, not even play the sound. The pointers
    // are compared, so it must be the same item object.
    if (_selectedEquip == row.uniqueData)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    // The old row is unmarked first, while `_selectedEquip` still points to its item.
    if (_selectedEquip)
        list.SetSelectedByUniqueItem(false, *_selectedEquip);
    _selectedEquip = row.uniqueData;
    list.SetSelectedByUniqueItem(true, *_selectedEquip);
    _menuUI.uiBlackSmithInfo->ShowEquipSlotExpand(*_selectedEquip);
    if (!_menuUI.uiBlackSmithInfo->IsOpen())
        _menuUI.uiBlackSmithInfo->StartOpenAnimation();
    _menuUI.Load3DModel(*row.masterData);
    _inputNavigation.UpdateInputButtonHint();
}

// Moves the cursor to the new item, or to the previous position of the equipment.
void BlackSmithStateEquipAwaken::ReturnToEquipList() {
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    // Copied because UpdateList clears `_selectedEquip`, but the cursor is placed by this item at
    // the end. The copy also keeps the object alive if the bag has dropped it.
    const auto equip = _selectedEquip;
    // Set before UpdateList, which chooses the list to fill by this flag.
    _isResultList = false;
    SetSidePanelEnabled(true);
    list.SetFilterList({});
    list.ViewBackButton(false);
    UpdateList();
    // The scroll position is restored after the refill, when the rows are in the list again.
    list.SetPrevScrollPosition();
    list.StartOpenAnimation();
    _inputNavigation.SetInputControlTarget(InputControlTarget::EquipAwakenSelectEquipList);
    // Replaces the default cursor position that UpdateList has set.
    _inputNavigation.SetBlackSmithListDefaultSelectCursorIndex(equip.get());
}

// Result selection

void BlackSmithStateEquipAwaken::OpenResults(const UIBlackSmithItemData& row) {
    // Disabled rows can be selected to look at them, but don't lead to a result list.
    if (!row.isEnable)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    // The Use button works without selecting the row first, so the equipment is set here.
    _selectedEquip = row.uniqueData;
    _isResultList = true;
    SetSidePanelEnabled(false);
    // Must come before ShowResults, as loading applies the filter of the widget. A filter chosen
    // for the equipment list could hide results.
    list.SetFilterList({});
    list.ViewBackButton(true);
    ShowResults();
    list.StartOpenAnimation();
    _inputNavigation.SetInputControlTarget(InputControlTarget::EquipAwakenSelectItemList);
}

void BlackSmithStateEquipAwaken::CloseResults() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    ReturnToEquipList();
}

// Loads the results for `_selectedEquip`, which must be set, and passes them to the widget. A
// row's index in the widget is then used as its index in `records`.
void BlackSmithStateEquipAwaken::ShowResults() {
    _equipAwakenItemDataList.LoadForEquipAwaken(_selectedEquip, _variationType);
    _menuUI.uiBlackSmithItemList->UpdateItemListForAwakenAfter(
        IsAwaken() ? AwakenList::EquipAwakenEquipAfter : AwakenList::EquipDerivationEquipAfter,
        _equipAwakenItemDataList.records);
    // The old index belongs to the replaced rows. With -1, SelectResult doesn't try to unmark it.
    _selectedResult = -1;
    _inputNavigation.SetBlackSmithListDefaultSelectCursorIndex();
    if (_equipAwakenItemDataList.records.empty())
        _menuUI.HideBuildupInfoUI();
    else
        SelectResult(0);
}

// The pointer leads into `records` and becomes invalid when the results are loaded again, so
// callers fetch it anew instead of storing it.
const UIEquipAwakenItemData* BlackSmithStateEquipAwaken::GetResult() const {
    return _selectedResult < 0 ? nullptr : &_equipAwakenItemDataList.records[static_cast<std::size_t>(_selectedResult)];
}

// Adds the sound and the test for a repeated press. SelectResult has neither, as it also serves
// refills and cursor moves.
void BlackSmithStateEquipAwaken::OnPointerUpResult(std::int32_t index) {
    if (index == _selectedResult)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    SelectResult(index);
}

// Needs an index within `records`. It moves the mark from the old row to the new one, then shows
// the costs and the model of the new result.
void BlackSmithStateEquipAwaken::SelectResult(std::int32_t index) {
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    if (_selectedResult >= 0)
        list.SetSelectedByAllIndex(false, _selectedResult);
    _selectedResult = index;
    list.SetSelectedByAllIndex(true, index);
    // Not null here, because `_selectedResult` has just been set to a valid index.
    const UIEquipAwakenItemData& result = *GetResult();
    LegacyUIBlackSmithInfo& info = *_menuUI.uiBlackSmithInfo;
    if (IsAwaken())
        info.ShowEquipAwaken(result);
    else
        info.ShowEquipDerivation(result);
    if (!info.IsOpen())
        info.StartOpenAnimation();
    _menuUI.Load3DModel(*result.itemData);
    _inputNavigation.UpdateInputButtonHint();
}

// Checks from the general to the specific. Lacking materials end the method silently, as the
// button hint already shows this state, while a missing limit break or level is explained in a
// notice. The limit break is tested first, so it is the one reported if both are missing.
void BlackSmithStateEquipAwaken::Confirm() {
    const UIEquipAwakenItemData* const result = GetResult();
    if (!result || result->IsLackMaterial())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const EquipAwakenNeedData& need = *result->equipAwakenNeedData;
    if (result->item->overLimit < need.needLimitBreak)
        return ShowAlert(EquipAwakenResult::NotEnoughLimitBreak);
    if (BuildupUtil::GetLevel(*result->item) < need.needBuildup)
        return ShowAlert(EquipAwakenResult::NotEnoughLevel);
    // `gained` stays empty, so the dialog lists just the costs.
    TradeData gained, lost;
    // Skips materials without item data, in the same way as ChooseMaterials, so that the dialog
    // and the request agree.
    for (std::size_t i = 0; i < result->costItemDatas.size(); ++i)
        if (result->costItemDatas[i])
            lost.items.push_back(TradeDataUtil::CreateUniqueItem(need.costItemMstIds[i], need.costItemBuildups[i], 0,
                                                                 need.costItemNumbers[i]));
    lost.gold = need.costZell;
    // The request is sent from the callback of the dialog, not from here. SendEquipAwaken
    // therefore looks up the selected result again.
    OpenDialog()
        .ShowTradeConfirm(
            TradeType::None, gained, lost, [this] { SendEquipAwaken(); }, nullptr)
        .setTitle(_fieldContext.messageResource->blacksmithMessage.GetMessage(
            GetTextNumber(AwakenNo::BLACKSMITH_MENU_MSG_AWAKEN_CONFIRM_TITLE,
                          AwakenNo::BLACKSMITH_MENU_MSG_DERIVATION_CONFIRM_TITLE)));
}

void BlackSmithStateEquipAwaken::SendEquipAwaken() {
    const UIEquipAwakenItemData& result = *GetResult();
    // Forgets the ID from an earlier request. Otherwise an inventory update could be taken for the
    // end of this one before its result has arrived.
    _awakenUniqueId.reset();
    _fieldContext.sendBuffer->SendEquipAwaken(result.item->uniqueId, _variationType,
                                              result.equipAwakenNeedData->awakenId,
                                              ChooseMaterials(result, _fieldContext), *_fieldContext.gameConfigData);
    Connect();
}

// Shows why the awakening or derivation failed. The message resource contains a title for each reason, and the text
// under the next message ID.
void BlackSmithStateEquipAwaken::ShowAlert(EquipAwakenResult result) {
    // Needs a selected result, even for reasons whose text contains no number.
    const EquipAwakenNeedData& need = *GetResult()->equipAwakenNeedData;
    const Message& smith = _fieldContext.messageResource->blacksmithMessage;
    const Message& field = _fieldContext.messageResource->fieldMessage;
    const std::int32_t failure = GetTextNumber(AwakenNo::BLACKSMITH_MENU_MSG_AWAKEN_FAILURE_ALERT_TITLE,
                                               AwakenNo::BLACKSMITH_MENU_MSG_DERIVATION_FAILURE_ALERT_TITLE);
    // These two reasons take their text from the field messages, under the general failure title,
    // and not from the numbered pairs below.
    if (result == EquipAwakenResult::BagIsFull || result == EquipAwakenResult::AlreadyHaveItemGroupId) {
        OpenNotice().ShowMessage(smith.GetMessage(failure),
                                 field.GetMessage(result == EquipAwakenResult::BagIsFull
                                                      ? FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL
                                                      : FieldMsgNo::FIELD_MSG_ALERT_ALREADY_HAVE_ITEM_GROUP_ID),
                                 nullptr);
        return;
    }
    // Titles and texts alternate, so a reason lies two IDs after the previous one. A reason two
    // values after Failure has its title at `failure` + 4 and its text at `failure` + 5. Values
    // outside the range fall back to the pair of Failure.
    const bool isKnown = result >= EquipAwakenResult::Failure && result <= EquipAwakenResult::NotEnoughLimitBreak;
    const std::int32_t title =
        failure +
        (isKnown ? 2 * (static_cast<std::int32_t>(result) - static_cast<std::int32_t>(EquipAwakenResult::Failure)) : 0);
    // The number put into the text is the required limit break for that reason, and the required
    // level otherwise.
    const std::int32_t needed =
        result == EquipAwakenResult::NotEnoughLimitBreak ? need.needLimitBreak : need.needBuildup;
    OpenNotice().ShowMessage(smith.GetMessage(title),
                             TextUtil::Replace(smith.GetMessage(title + 1), std::to_string(needed)), nullptr);
}

// Server communication

void BlackSmithStateEquipAwaken::OnRecvEvent(const EventPacketBase& event) {
    // Events that arrive while no request is pending are ignored, so inventory updates from
    // elsewhere don't start the effect.
    if (IsWaiting())
        Receive<&BlackSmithStateEquipAwaken::OnRecvEquipAwakenEvent,
                &BlackSmithStateEquipAwaken::OnRecvInventoryUpdateEvent>(event);
}

// On success, the page stays connected and waits for the inventory update, since the new item
// can't be shown or worn before. A failure ends the request at once.
void BlackSmithStateEquipAwaken::OnRecvEquipAwakenEvent(const EquipAwakenEvent& event) {
    if (event.Result == EquipAwakenResult::Success) {
        _awakenUniqueId = event.AwakenItemUniqueId;
        return;
    }
    Disconnect();
    ShowAlert(event.Result);
}

// An update for another kind of trade, or one that comes before the successful result, is skipped
// and the waiting goes on.
void BlackSmithStateEquipAwaken::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event) {
    if (event.tradeType != TradeType::EquipAwaken || !_awakenUniqueId)
        return;
    Disconnect();
    _menuUI.uiMoneyWindow->SetStatus(_fieldContext.userData->inventory);
    // `_selectedEquip` still holds the old item, whose ID is needed to find the character and the
    // slot.
    PutOn(_selectedEquip->uniqueId, *_awakenUniqueId);
    StartEffect(IsAwaken() ? BuildEffectType::EquipAwakenSuccess : BuildEffectType::EquipDerivationSuccess,
                InputControlTarget::EquipAwakenEffect);
}

// GetEquipCharacterId returns the character and fills in the type and the slot. If there is no
// status for that character, nothing is changed.
void BlackSmithStateEquipAwaken::PutOn(std::int64_t uniqueId, std::int64_t awakenUniqueId) const {
    SaveData& saveData = *_fieldContext.saveData;
    ItemEquipType type{};
    std::int32_t slot = 0;
    const std::int32_t characterId = saveData.GetEquipCharacterId(uniqueId, type, slot);
    CharacterStatus* const status = saveData.GetCharacterStatus(characterId);
    if (!status)
        return;
    // The type decides which of the three sets of the character is changed. Types other than
    // Avatar and SubEquip use the normal equipment.
    EquipData& worn = type == ItemEquipType::Avatar     ? status->avatarData
                      : type == ItemEquipType::SubEquip ? status->subEquipData
                                                        : status->equipData;
    worn.ChangeEquip(static_cast<EquipsIndex>(slot), awakenUniqueId);
    RenewOwnCharacters(_fieldContext);
    const auto character = _fieldContext.characterManager->GetUserById(characterId);
    // The character may be absent from the field, and a change of sub equipment doesn't update the
    // avatar.
    if (character && type != ItemEquipType::SubEquip)
        _fieldContext.updateAvatar->UpdateHumanAvatarByCharacter(character, true, *_fieldContext.masterDatas, saveData,
                                                                 *_fieldContext.userData);
}

// Keyboard and gamepad

void BlackSmithStateEquipAwaken::MoveCursor(const LegacyUIMenuInputNavigationMoveEvent& event) {
    // The base class moves the cursor first, so the row read next is the new one. Results are
    // selected as the cursor passes over them, but equipment isn't.
    BlackSmithState::MoveCursor(event);
    const UIBlackSmithItemData* const row = _menuUI.uiBlackSmithItemList->GetListViewSelectCursorData();
    if (_isResultList && row && row->allIndex != _selectedResult)
        SelectResult(row->allIndex);
}

// In the result list, the row under the cursor is already selected, so submitting goes straight to
// the confirmation.
void BlackSmithStateEquipAwaken::SubmitCursor() {
    if (_isResultList)
        Confirm();
    else
        BlackSmithState::SubmitCursor();
}

void BlackSmithStateEquipAwaken::OnUpdateInputButtonHint() {
    if (!_isResultList)
        return;
    using Hint = LegacyUIMenuInputButtonHintType;
    const UIEquipAwakenItemData* const result = GetResult();
    LegacyUIMenuInputButtonHintList& hints = *_menuUI.uiInputButtonHintList;
    hints.SetHintName(Hint::MenuConfirm, _fieldContext.messageResource->blacksmithMessage.GetMessage(
                                             GetTextNumber(AwakenNo::BLACKSMITH_MENU_MSG_INFO_TITLE_EQUIP_AWAKEN,
                                                           AwakenNo::BLACKSMITH_MENU_MSG_INFO_TITLE_EQUIP_DERIVATION)));
    // Uses the same condition as the first test in Confirm, so the hint is greyed out exactly when
    // confirming would do nothing. Keep the two in step.
    hints.SetHintEnableColor(Hint::MenuConfirm, result && !result->IsLackMaterial());
    hints.Apply();
}

} // namespace game
