/*
 * Runs the selection that the enhancement pages share: first the equipment, then the materials,
 * both in the same list widget. Whether _selectedEquipData has a value tells which step is active,
 * and the handlers for taps and buttons branch on it. Adding or removing a material leads to
 * UpdatePreview, where the derived page computes buildParam before the price, the confirm button
 * and the row marks are refreshed. Confirm leads through one or two dialogs to the derived Send,
 * and the reply handlers come back through ShowResult, ShowFailureMessage and the two Transition
 * methods.
 */
#include "menus/smithing/BlackSmithStateMaterials.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/BlackSmithMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/OwnCharacters.h"
#include "menus/MenuDialog.h"
#include "menus/smithing/BlackSmithUI.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

#include <algorithm>

namespace game {
namespace {

// Returns whether to warn the player before the item is consumed.
bool IsValuable(const UniqueItemData& item, const MasterDatas& masterDatas) {
    const ItemData* const master = item.GetItemData(masterDatas);
    // An item with overLimit 1 or buildup 2 is valuable at any rarity, one with buildup 1 only
    // from rarity 4. A rarity 5 item with buildup 0 is not. Without master data the rarity is
    // ignored.
    return item.overLimit > 0 || item.buildup > 1 || (master && master->rareRank >= 4 && item.buildup > 0);
}

} // namespace

void BlackSmithStateMaterials::Start() {
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    // The list belongs to _menuUI and not to this page, so each start directs its taps here again.
    list.selectedCallBack = [this](const UIBlackSmithItemData& row, auto) { OnPointerUpItem(row); };
    ShowEquipList();
    if (!list.IsOpen())
        list.StartOpenAnimation();
    _inputNavigation.Start(*this);
    _inputNavigation.SetInputControlTarget(_kind.equipTarget);
    _inputNavigation.SetBlackSmithListDefaultSelectCursorIndex();
}

// Equipment

void BlackSmithStateMaterials::ShowEquipList() {
    ClearMaterials();
    _menuUI.uiBlackSmithItemList->SetFilterList({});
    // Has to precede FillList, which chooses the list type by whether equipment is selected.
    _selectedEquipData.reset();
    _menuUI.HideBuildupInfoUI();
    _menuUI.ShowTalkWindow(BlackSmithMsgNo::TALK1);
    _menuUI.uiBlackSmithItemList->ViewBackButton(false);
    SetSidePanelEnabled(true);
    FillList();
}

void BlackSmithStateMaterials::TransitionEquipList() {
    // ShowEquipList resets the selection, so a copy is kept to put the cursor back on the same
    // equipment.
    const std::optional<UIBlackSmithItemData> before = _selectedEquipData;
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    ShowEquipList();
    list.StartOpenAnimation();
    list.SetPrevScrollPosition();
    _inputNavigation.SetInputControlTarget(_kind.equipTarget);
    _inputNavigation.SetBlackSmithListRefreshSelectCursorIndex();
    if (before)
        _inputNavigation.SetBlackSmithListDefaultSelectCursorIndex(before->uniqueData.get());
}

void BlackSmithStateMaterials::ChooseEquip(const UIBlackSmithItemData& row) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _menuUI.uiBlackSmithItemList->SetFilterList({});
    // From here on GetEquip is valid and IsSelectingMaterials returns true, which ShowEquip and
    // ShowMaterialList depend on. The row is copied because ShowMaterialList refills the list it
    // came from.
    _selectedEquipData = row;
    _menuUI.Load3DModel(*row.masterData);
    ShowEquip(GetEquip());
    _menuUI.uiBlackSmithInfo->SetGold(0);
    if (!_menuUI.uiBlackSmithInfo->IsOpen())
        _menuUI.uiBlackSmithInfo->StartOpenAnimation();
    ShowMaterialList();
    _menuUI.uiBlackSmithItemList->StartOpenAnimation();
    _inputNavigation.SetInputControlTarget(_kind.materialTarget);
    _inputNavigation.SetBlackSmithListDefaultSelectCursorIndex();
}

// Materials

void BlackSmithStateMaterials::ShowMaterialList() {
    _menuUI.ShowTalkWindow(0);
    _menuUI.uiBlackSmithItemList->ViewBackButton(true);
    SetSidePanelEnabled(false);
    ClearMaterials();
    _menuUI.uiBlackSmithInfo->ClearAfterStatus();
    // Needs the cleared selection. The button then shows NoMaterial, or Limit if the page accepts
    // no materials at all, as with equipment at its maximum level.
    _menuUI.uiBlackSmithInfo->SetConfirmButton(GetConfirmButtonState());
    FillList();
}

void BlackSmithStateMaterials::TransitionMaterialList() {
    // The filter has to be reset before ShowMaterialList refills the list.
    if (!_kind.keepsFilter)
        _menuUI.uiBlackSmithItemList->SetFilterList({});
    ShowMaterialList();
    _menuUI.uiBlackSmithInfo->SetGold(0);
    _menuUI.uiBlackSmithItemList->SetPrevScrollPosition();
    _inputNavigation.SetBlackSmithListRefreshSelectCursorIndex();
}

void BlackSmithStateMaterials::ClearMaterials() {
    _selectedItems.clear();
    // Without this, isLevelMax from the last preview could keep the build-up page from accepting
    // materials although none is selected.
    buildParam = {};
}

void BlackSmithStateMaterials::UpdateList() {
    FillList();
    _inputNavigation.SetBlackSmithListDefaultSelectCursorIndex();
}

void BlackSmithStateMaterials::FillList() {
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    if (IsSelectingMaterials()) {
        list.UpdateItemList(_kind.materialList, &GetEquip());
        // _selectedItems is the record of the selection, so the rows are marked from it after each
        // refill.
        MarkMaterials();
    } else {
        list.UpdateItemList(_kind.equipList);
    }
}

void BlackSmithStateMaterials::MarkMaterials() {
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    for (const BlackSmithSelectItem& material : _selectedItems)
        list.SetSelectedByUniqueItem(true, *material.itemData, material.stack);
    // This number counts entries, so 30 pieces of one item add 1. The build-up page's own limit
    // counts the pieces.
    list.SetSelectCnt(static_cast<std::int32_t>(_selectedItems.size()));
    list.EnableUnselectedButton(IsEnableUnselected());
}

void BlackSmithStateMaterials::OnPointerUpItem(const UIBlackSmithItemData& row) {
    _inputNavigation.UpdateInputButtonHint();
    if (!row.isEnable)
        return;
    if (!IsSelectingMaterials())
        return ChooseEquip(row);
    if (!row.selected)
        return ChooseMaterial(row);
    // Tapping a selected row takes back the whole entry, whatever its number.
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    RemoveMaterial(*row.uniqueData);
}

// Expects an item that isn't selected yet. OnPointerUpItem ensures this by sending taps on
// selected rows to RemoveMaterial.
void BlackSmithStateMaterials::AddMaterial(const std::shared_ptr<UniqueItemData>& item, std::int32_t stack) {
    _selectedItems.push_back({item, stack});
    _menuUI.uiBlackSmithItemList->SetSelectedByUniqueItem(true, *item, stack);
    UpdatePreview();
}

void BlackSmithStateMaterials::RemoveMaterial(const UniqueItemData& item) {
    // The item is still needed after the erase, so the caller must make sure that the erased entry
    // isn't its only owner.
    std::erase_if(_selectedItems, [&](const auto& material) { return material.itemData->uniqueId == item.uniqueId; });
    _menuUI.uiBlackSmithItemList->SetSelectedByUniqueItem(false, item);
    UpdatePreview();
}

void BlackSmithStateMaterials::UpdatePreview() {
    // Must come first: the price, the button state and, through IsEnableUnselected, the row marks
    // all read the buildParam set here.
    ShowPreview();
    _menuUI.uiBlackSmithInfo->SetGold(buildParam.costGold);
    _menuUI.uiBlackSmithInfo->SetConfirmButton(GetConfirmButtonState());
    MarkMaterials();
    _inputNavigation.UpdateInputButtonHint();
}

BlackSmithStateMaterials::ConfirmButtonState BlackSmithStateMaterials::GetConfirmButtonState() const {
    // An empty selection is reported before a lack of money. Otherwise the exact price is enough:
    // with a price of 500, 499 gives LackZell and 500 enables the button.
    if (_selectedItems.empty())
        return IsEnableUnselected() ? ConfirmButtonState::NoMaterial : ConfirmButtonState::Limit;
    return _fieldContext.userData->inventory.gold.money < buildParam.costGold ? ConfirmButtonState::LackZell
                                                                              : _kind.confirm;
}

// Confirmation

void BlackSmithStateMaterials::Confirm() {
    // The button and the input action both end up here, so the state is checked again instead of
    // relying on how the button looks.
    if (GetConfirmButtonState() != _kind.confirm)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // One valuable material is enough for the extra warning, which is followed by the usual trade
    // dialog.
    if (std::ranges::none_of(_selectedItems, [this](const BlackSmithSelectItem& material) {
            return IsValuable(*material.itemData, *_fieldContext.masterDatas);
        }))
        return ShowTradeConfirm();
    OpenDialog().ShowConfirm(
        "", _fieldContext.messageResource->blacksmithMessage.GetMessage(BlackSmithMsgNo::ALERT_MATERIAL_ENAHNCED),
        [this] { ShowTradeConfirm(); }, [this] { Decline(); }, MenuDialog::Captions::CancelEnter);
}

void BlackSmithStateMaterials::ShowTradeConfirm() {
    TradeData lost;
    // Lists the selected number of each item, not the number owned.
    for (const auto& [item, stack] : _selectedItems)
        lost.items.push_back(TradeDataUtil::CreateUniqueItem(item->itemId, item->buildup, item->overLimit, stack));
    lost.gold = buildParam.costGold;
    OpenDialog().ShowTradeConfirm(
        _kind.tradeType, {}, lost, [this] { Send(); }, [this] { Decline(); });
}

void BlackSmithStateMaterials::Decline() {
    // Declining drops the selection too, so the panel is set up again without the preview.
    ShowEquip(GetEquip());
    TransitionMaterialList();
}

void BlackSmithStateMaterials::ShowFailureMessage() {
    OpenNotice().ShowMessage("", _fieldContext.messageResource->blacksmithMessage.GetMessage(_kind.failed),
                             [this] { TransitionEquipList(); });
}

void BlackSmithStateMaterials::ShowResult() {
    _menuUI.uiMoneyWindow->SetStatus(_fieldContext.userData->inventory);
    RenewOwnCharacters(_fieldContext);
}

// Per-frame updates

bool BlackSmithStateMaterials::UpdateButtons() {
    LegacyUIBlackSmithItemList& list = *_menuUI.uiBlackSmithItemList;
    // Comes before the buttons, so that they act on possessions that still exist. It may return to
    // the equipment list, which is why the conditions below query IsSelectingMaterials afresh. At
    // most one button is handled per call.
    if (IsChanged())
        ShowChanges();
    if (IsSelectingMaterials() && _menuUI.uiBlackSmithInfo->ConfirmButtonGetPushedFlag()) {
        Confirm();
    } else if (list.GetFilterButtonPushedFlag()) {
        OnPointerUpFilterButton();
    } else if (list.GetSortButtonPushedFlag()) {
        OnPointerUpSortButton();
    } else if (IsSelectingMaterials() && list.GetPushedFlagCloseButton()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        TransitionEquipList();
    } else {
        return false;
    }
    return true;
}

// Handles changed possessions. The equipment or some of the selected materials may no longer exist.
void BlackSmithStateMaterials::ShowChanges() {
    const ItemBag& bag = _fieldContext.userData->inventory.bag;
    _menuUI.uiMoneyWindow->SetStatus(_fieldContext.userData->inventory);
    if (IsSelectingMaterials() && !bag.GetItemData(GetEquip().uniqueId))
        return TransitionEquipList();
    std::erase_if(_selectedItems, [&](const BlackSmithSelectItem& material) {
        // An entry is dropped as a whole rather than reduced: with 10 selected and 6 left, none
        // stays selected.
        return !bag.GetItemData(material.itemData->uniqueId) || material.itemData->stack < material.stack;
    });
    FillList();
    _menuUI.uiBlackSmithItemList->SetPrevScrollPosition();
    _inputNavigation.SetBlackSmithListRefreshSelectCursorIndex();
    // FillList marked the rows with the old buildParam. Dropped materials change the price and the
    // limit, so both are computed again.
    if (IsSelectingMaterials())
        UpdatePreview();
}

void BlackSmithStateMaterials::OnInputNavigationContext1() {
    if (_inputNavigation.GetInputControlTarget() == _kind.materialTarget)
        Confirm();
}

void BlackSmithStateMaterials::OnUpdateInputButtonHint() {
    using Hint = LegacyUIMenuInputButtonHintType;
    if (_inputNavigation.GetInputControlTarget() != _kind.materialTarget)
        return;
    const UIBlackSmithItemData* const row = _menuUI.uiBlackSmithItemList->GetListViewSelectCursorData();
    // Selected rows keep their hint even at the limit, because they can still be deselected.
    if (row && !row->selected && !IsEnableUnselected())
        _menuUI.uiInputButtonHintList->SetHintEnableColor(Hint::MenuConfirm, false);
    _menuUI.uiInputButtonHintList->SetHintEnableColor(Hint::MenuContext1, GetConfirmButtonState() == _kind.confirm);
}

} // namespace game
