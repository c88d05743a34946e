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
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <algorithm>

namespace game {

using DresserNo = DresserMsgNo;

DresserMenuMain::DresserMenuMain() = default;
DresserMenuMain::~DresserMenuMain() { Destroy(); }

void DresserMenuMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}
void DresserMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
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
    _dialog.emplace(context);
    _sortFilter.emplace(context, ItemSortFilter::Entries{&Popup::CreateEquipFilterText, &Popup::CreateItemSortText},
                        _isTouch);
    _sortFilter->onFilter = [this](const std::vector<SortFilterTypeData>& filter) {
        _uiItemList->GetList().SetFilterList(filter);
        ClearSelection();
    };
    _sortFilter->onSort = [this](ItemSortType type) {
        _uiItemList->GetList().SetSortType(type);
        ClearSelection();
    };
    _sortFilter->onClosed = [this] { ReturnToList(); };
    InitInputControlTarget();
    UpdateItemList(true);
    list.StartOpenAnimation();
    SetInputControlTarget(InputControlTarget::DresserList);
}

void DresserMenuMain::DestroyWidgets() {
    if (_state == StateId::WaitMoveRequest)
        GetFieldContext().connectingIcon->Hide();
    _dialog.reset();
    _sortFilter.reset();
    _uiItemList->GetList().Destroy();
    if (_uiInputButtonHintList)
        _uiInputButtonHintList->Destroy();
    _avatarPreview->DestroyPreview();
}

void DresserMenuMain::LocateObjects() {
    const float bottom = _uiInputButtonHintList ? _uiInputButtonHintList->LocateObject() : 0;
    LocateBesideSidePanel(_uiItemList->GetList(), bottom);
    if (UISimpleButtonListMenu* const subMenu = _sortFilter->GetSubMenu())
        LocateBesideSidePanel(*subMenu, bottom);
    _avatarPreview->LocateObjectsPreview();
}

void DresserMenuMain::SetWidgetsEnabled(bool enabled) {
    _uiItemList->GetList().SetEnableControl(enabled);
    _sortFilter->SetEnableControl(enabled);
    _avatarPreview->TotalizedEnableStatedChanged(enabled);
}

void DresserMenuMain::StartCloseAnimation() {
    _avatarPreview->TryClosePreview();
    _uiItemList->GetList().StartCloseAnimation();
    if (UISimpleButtonListMenu* const subMenu = _sortFilter->GetSubMenu(); subMenu && subMenu->IsOpen())
        subMenu->StartCloseAnimation();
    if (_uiInputButtonHintList)
        _uiInputButtonHintList->StartCloseAnimation();
}

bool DresserMenuMain::IsAnimation() const {
    const UISimpleButtonListMenu* const subMenu = _sortFilter->GetSubMenu();
    return _uiItemList->GetList().IsAnimation() || (subMenu && subMenu->IsAnimation());
}
void DresserMenuMain::UpdateClosing() { _avatarPreview->UpdatePreview(); }

const std::string& DresserMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->dresserMenuMessage.GetMessage(number);
}

void DresserMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&DresserMenuMain::OnRecvItemDresserMove>(event);
}

// The list

void DresserMenuMain::UpdateItemList(bool fromTop) {
    using Listed = ItemPickList::Listed;
    _uiItemList->Fill(
        [](const UniqueItemData& item, const ItemData& master) {
            return !master.IsShownInItemBag() || !master.IsDresser() || !master.IsAvatar() ? Listed::No
                   : item.locked                                                           ? Listed::Disabled
                                                                                           : Listed::Yes;
        },
        fromTop);
    _shownRevision = GetFieldContext().userData->inventory.bag.GetRevision();
    UpdateButtons();
}

void DresserMenuMain::UpdateButtons() {
    _uiItemList->GetList().SetSpecialActionButtonEnabled(!_uiItemList->GetPicked().empty());
    UpdateInputButtonHint();
}

void DresserMenuMain::UpdateMenu() {
    _avatarPreview->UpdatePreview();
    if (_state == StateId::Update)
        StateUpdate();
    else if (_state == StateId::Dialog)
        _dialog->Update();
}

void DresserMenuMain::StateUpdate() {
    LegacyUIItemList& list = _uiItemList->GetList();
    if (_shownRevision != GetFieldContext().userData->inventory.bag.GetRevision()) // the server has changed it
        UpdateItemList(false);
    if (!_sortFilter->Update() && !IsAnimation()) {
        if (list.GetSpecialActionButtonPushedFlag())
            return OnPointerDecision();
        const bool isFilter = list.GetFilterButtonPushedFlag();
        if (isFilter || list.GetSortButtonPushedFlag())
            return OpenSortFilter(isFilter);
        if (_inputNavigation)
            _inputNavigation->Update();
    }
    list.Update();
}

void DresserMenuMain::OpenSortFilter(bool isFilter) {
    if (isFilter)
        _sortFilter->OpenFilter(_uiItemList->GetList().GetFilterList());
    else
        _sortFilter->OpenSort(_uiItemList->GetList().GetSortType());
    SetHints(MenuButtonHints::GetForSortFilter());
}

std::int32_t DresserMenuMain::FindObstacle(const UniqueItemData& item) const {
    const FieldContext& context = GetFieldContext();
    if (item.IsAttachEquipSlot())
        return DresserNo::DRESSER_MENU_POPUP_MSG_CORE;
    if (context.saveData->GetEquipCharacterId(item.uniqueId) >= 1)
        return DresserNo::DRESSER_MENU_POPUP_MSG_EQUIP;
    if (!item.recycleAbilities.empty())
        return DresserNo::DRESSER_MENU_POPUP_MSG_RECYCLE_ABILITY;
    if (_uiItemList->IsPicked(item))
        return 0;
    // As many as can be worn at once.
    const std::ptrdiff_t most = item.GetItemData(*context.masterDatas)->itemCategory == ItemCategory::Accessory
                                    ? GameConstant::EquipmentAccessoryMax
                                    : 1;
    return std::ranges::count(_uiItemList->GetPicked(), item.itemId, [](const auto& other) { return other->itemId; }) <
                   most
               ? 0
               : DresserNo::DRESSER_MENU_POPUP_MSG_SELECTED;
}

void DresserMenuMain::OnPointerUpItemList(const UIItemListData& row) {
    _avatarPreview->TryClosePreview();
    if (const std::int32_t obstacle = FindObstacle(*row.uniqueData))
        return Tell(obstacle);
    SoundManager::PlaySE(_uiItemList->IsPicked(*row.uniqueData) ? SoundConstant::SE_UI_SCREEN_CANCEL
                                                                : SoundConstant::SE_UI_SCREEN_OK);
    _uiItemList->TogglePick(row, true);
    UpdateButtons();
}

void DresserMenuMain::ClearSelection() {
    _uiItemList->ClearPicks();
    _avatarPreview->TryClosePreview();
    UpdateItemList(true);
}

void DresserMenuMain::Tell(std::int32_t text) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    SetEnableControl(false);
    SetHints(MenuButtonHints::GetForAnswers(false));
    _dialog->Tell(GetText(DresserNo::DRESSER_MENU_POPUP_TITLE_ATTENTION), GetText(text), [this] { ReturnToList(); });
    _state = StateId::Dialog;
}

void DresserMenuMain::ReturnToList() {
    SetEnableControl(true);
    SetInputControlTarget(_inputControlTarget);
    _state = StateId::Update;
}

} // namespace game
