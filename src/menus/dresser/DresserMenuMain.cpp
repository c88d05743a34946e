/*
 * Lets the player pick several dresser items from the bag and confirm them together. CreateWidgets
 * wires the list, preview, overlay and sort filter to each other, and UpdateMenu then polls the
 * list's buttons every frame. A press on an item passes through FindObstacle, which either names
 * the reason for a refusal or lets the pick be toggled. The list is a snapshot of the bag, so its
 * revision is remembered and compared to find out when a refill is needed.
 */
#include "menus/dresser/DresserMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/GameConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/DresserMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/SidePanelLayout.h"
#include "menus/warehouse/WarehouseAvatarPreview.h"
#include "net/message/item/DresserMessages.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"

#include <algorithm>

namespace game {

using DresserNo = DresserMsgNo;

DresserMenuMain::DresserMenuMain() = default;
DresserMenuMain::~DresserMenuMain() { Destroy(); }

void DresserMenuMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}
void DresserMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
    // Must be set before Open, since CreateWidgets hands it to the list and the overlay.
    _isTouch = control == InputControlType::Touchscreen;
    Open(fieldContext);
}

void DresserMenuMain::CreateWidgets() {
    using Popup = LegacyUISortFilterItem;
    const FieldContext& context = GetFieldContext();
    const Message& itemTexts = context.messageResource->itemMenuMessage;
    _uiItemList.emplace(context,
                        ItemPickList::Texts{itemTexts.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_SELECT),
                                            itemTexts.GetMessage(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_REMOVE)},
                        _isTouch);
    // Pressing a row's button toggles the pick, while pressing the row itself goes to the preview.
    // The callbacks capture only this and ask for the field context again, because the local
    // reference ends with this method.
    _uiItemList->onPointerUp = [this](const UIItemListData& row) { OnPointerUpItemList(row); };
    _uiItemList->onPointerUpBase = [this](const UIItemListData& row) {
        _avatarPreview->OnPointerUpPreview(row, GetFieldContext().userData->inventory.bag);
    };
    LegacyUIItemList& list = _uiItemList->GetList();
    list.SetTitle(GetText(DresserNo::DRESSER_MENU_TITLE));
    list.ShowButton(LegacyUIItemList::SpecialAction, GetText(DresserNo::DRESSER_MENU_DECISION), 174, -157);
    list.SetFilterButtonActive(true);
    list.SetSortButtonActive(true);
    _avatarPreview = std::make_unique<WarehouseAvatarPreview>(context);
    // Has to exist before the sort filter, which is built on it; DestroyWidgets releases them in
    // the opposite order.
    _overlay.emplace(context, _isTouch);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    _sortFilter.emplace(*_overlay, list.GetOrder(),
                        ItemSortFilter::Entries{&Popup::CreateEquipFilterText, &Popup::CreateItemSortText});
    // Another filter or order drops the picks, so no item stays picked after it has been filtered
    // out of the list.
    _sortFilter->onChanged = [this] { ClearSelection(); };
    InitInputControlTarget();
    UpdateItemList(true);
    list.StartOpenAnimation();
}

void DresserMenuMain::DestroyWidgets() {
    _sortFilter.reset();
    _overlay.reset();
    _uiItemList->GetList().Destroy();
    _avatarPreview->DestroyPreview();
}

void DresserMenuMain::LocateObjects() {
    // The overlay is placed first because the list needs the bottom edge it returns.
    const float bottom = _overlay->LocateObjects();
    LocateBesideSidePanel(_uiItemList->GetList(), bottom);
    _avatarPreview->LocateObjectsPreview();
}

void DresserMenuMain::SetWidgetsEnabled(bool enabled) {
    _uiItemList->GetList().SetEnableControl(enabled);
    _overlay->SetWidgetsEnabled(enabled);
    _avatarPreview->TotalizedEnableStatedChanged(enabled);
}

void DresserMenuMain::StartCloseAnimation() {
    _avatarPreview->TryClosePreview();
    _uiItemList->GetList().StartCloseAnimation();
    _overlay->Close();
}

bool DresserMenuMain::IsAnimation() const { return _uiItemList->GetList().IsAnimation(); }
void DresserMenuMain::UpdateClosing() { _avatarPreview->UpdatePreview(); }

const std::string& DresserMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->dresserMenuMessage.GetMessage(number);
}

void DresserMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&DresserMenuMain::OnRecvItemDresserMove>(event);
}

// Listing and selecting items

void DresserMenuMain::UpdateItemList(bool fromTop) {
    using Listed = ItemPickList::Listed;
    // An item must pass all three master checks to be listed at all. The lock is looked at only
    // afterwards: a locked dresser avatar item is shown disabled, but a locked item of another
    // kind is left out.
    _uiItemList->Fill(
        [](const UniqueItemData& item, const ItemData& master) {
            return !master.IsShownInItemBag() || !master.IsDresser() || !master.IsAvatar() ? Listed::No
                   : item.locked                                                           ? Listed::Disabled
                                                                                           : Listed::Yes;
        },
        fromTop);
    // Without this, UpdateMenu would see a difference and refill the list on every frame.
    _shownRevision = GetFieldContext().userData->inventory.bag.GetRevision();
    UpdateButtons();
}

// Has to follow each change of the picks, since confirming is possible only with at least one.
void DresserMenuMain::UpdateButtons() {
    _uiItemList->GetList().SetSpecialActionButtonEnabled(!_uiItemList->GetPicked().empty());
    UpdateInputButtonHint();
}

void DresserMenuMain::UpdateMenu() {
    // Runs before the overlay check, so the preview keeps updating while the overlay holds back
    // the rest of the menu.
    _avatarPreview->UpdatePreview();
    if (!_overlay->Update())
        return;
    LegacyUIItemList& list = _uiItemList->GetList();
    // The server may have changed the inventory.
    if (_shownRevision != GetFieldContext().userData->inventory.bag.GetRevision())
        UpdateItemList(false);
    // Buttons and keys are ignored during an animation, but the list itself is still updated. Each
    // pushed button returns, so one frame handles at most one of them, and confirming comes before
    // filter and sort.
    if (!IsAnimation()) {
        if (list.GetSpecialActionButtonPushedFlag())
            return OnPointerDecision();
        if (list.GetFilterButtonPushedFlag())
            return _sortFilter->OpenFilter();
        if (list.GetSortButtonPushedFlag())
            return _sortFilter->OpenSort();
        UpdateKeys();
    }
    list.Update();
}

// Returns the message number of the first obstacle found, or 0 if the item may be toggled.
std::int32_t DresserMenuMain::FindObstacle(const UniqueItemData& item) const {
    const FieldContext& context = GetFieldContext();
    if (item.IsAttachEquipSlot())
        return DresserNo::DRESSER_MENU_POPUP_MSG_CORE;
    // A result below 1 counts as not equipped.
    if (context.saveData->GetEquipCharacterId(item.uniqueId) >= 1)
        return DresserNo::DRESSER_MENU_POPUP_MSG_EQUIP;
    if (!item.recycleAbilities.empty())
        return DresserNo::DRESSER_MENU_POPUP_MSG_RECYCLE_ABILITY;
    // A picked item can be released whatever the limit. Otherwise the only picked copy of a
    // non-accessory would fail the test below, as 1 < 1 is false, and could never be removed.
    if (_uiItemList->IsPicked(item))
        return 0;
    // For each item, the player can store as many as can be equipped at once.
    const std::ptrdiff_t most = item.GetItemData(*context.masterDatas)->itemCategory == ItemCategory::Accessory
                                    ? GameConstant::EquipmentAccessoryMax
                                    : 1;
    // Counts by itemId, so different copies of the same item share one limit. With one copy of a
    // non-accessory picked, a second copy is refused; accessories allow up to
    // EquipmentAccessoryMax copies.
    return std::ranges::count(_uiItemList->GetPicked(), item.itemId, [](const auto& other) { return other->itemId; }) <
                   most
               ? 0
               : DresserNo::DRESSER_MENU_POPUP_MSG_SELECTED;
}

void DresserMenuMain::OnPointerUpItemList(const UIItemListData& row) {
    // The preview closes even if the item is then refused.
    _avatarPreview->TryClosePreview();
    if (const std::int32_t obstacle = FindObstacle(*row.uniqueData))
        return ShowMessage(obstacle);
    // The sound is chosen before TogglePick, which reverses the answer of IsPicked.
    SoundManager::PlaySE(_uiItemList->IsPicked(*row.uniqueData) ? SoundConstant::SE_UI_SCREEN_CANCEL
                                                                : SoundConstant::SE_UI_SCREEN_OK);
    _uiItemList->TogglePick(row);
    UpdateButtons();
}

// The picks go first, because the refill ends in UpdateButtons, which then finds none and disables
// the confirm button.
void DresserMenuMain::ClearSelection() {
    _uiItemList->ClearPicks();
    _avatarPreview->TryClosePreview();
    UpdateItemList(true);
}

// Expects the number of a dresser message; the caller has already ruled out 0, which means no
// obstacle.
void DresserMenuMain::ShowMessage(std::int32_t text) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _overlay->ShowPopupOk(GetText(DresserNo::DRESSER_MENU_POPUP_TITLE_ATTENTION), GetText(text));
}

} // namespace game
