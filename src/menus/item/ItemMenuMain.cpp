#include "menus/item/ItemMenuMain.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/MapManager.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/SidePanelLayout.h"
#include "menus/item/help/ItemHelpState.h"
#include "menus/item/help/ItemHelpUI.h"
#include "menus/treasurehunt/TreasureHuntMapMain.h"
#include "menus/warehouse/WarehouseAvatarPreview.h"
#include "net/message/item/InventoryMessages.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemList.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <algorithm>

namespace game {
namespace {

using ItemMenuNo = ItemMenuMsgNo;
using PushedButton = LegacyUIItemButton::PushedButtonType;

UICanvas& GetMenuCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

} // namespace

ItemMenuMain::ItemMenuMain() = default;
ItemMenuMain::~ItemMenuMain() { Destroy(); }

void ItemMenuMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}

void ItemMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
    _isTouch = control == InputControlType::Touchscreen;
    if (_isTouch)
        AddButtons(MakeButtons(fieldContext));
    Open(fieldContext);
}

void ItemMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _uiItemList = std::make_unique<LegacyUIItemList>(GetMenuCanvas(), *context.messageResource, *context.masterDatas,
                                                     *context.uiCreator);
    _uiItemList->pointerUpCallBack = [this](const UIItemListData& row, PushedButton button) {
        UpdateInputButtonHint();
        if (button == PushedButton::Base)
            OnPointerUpPreview(row);
        else if (button == PushedButton::Help)
            SelectItemHelp(*row.masterData);
        else if (_menuType == MenuType::Equip)
            SelectItemLocked(row);
        else
            SelectItem(row);
    };
    _uiItemList->SetFilterButtonActive(true);
    _uiItemList->SetSortButtonActive(true);
    _uiItemList->SetSortType(context.saveData->itemSortType);
    InitInputControlTarget();
    SelectMenu(_isTouch ? MenuType::UseItem : MenuType::Root);
}

void ItemMenuMain::DestroyWidgets() {
    _treasureHuntMapMain.reset();
    if (_state == StateId::WaitItemUseInventory || _state == StateId::WaitQuestRewardInventory ||
        _state == StateId::WaitWarehouseResponse || _state == StateId::WaitItemProperty ||
        _state == StateId::WaitTreasureHuntMap)
        GetFieldContext().connectingIcon->Hide();
    if (_uiTradeMenu)
        _uiTradeMenu->setDestroyImmediately();
    if (_uiPopup)
        _uiPopup->setDestroyImmediately();
    _uiItemList->Destroy();
    for (const auto* popup : {&_uiFilterPopup, &_uiSortPopup})
        if (*popup)
            (*popup)->Destroy();
    for (const auto* list : {&_uiRootMenuList, &_uiSubMenuList})
        if (*list)
            (*list)->Destroy();
    if (_uiInputButtonHintList)
        _uiInputButtonHintList->Destroy();
    _itemHelpState.reset();
    _itemHelpUI.reset();
    if (_avatarPreview)
        _avatarPreview->DestroyPreview();
}

void ItemMenuMain::LocateObjects() {
    const float bottom = _uiInputButtonHintList ? _uiInputButtonHintList->LocateObject() : 0;
    LocateBesideSidePanel(*_uiItemList, bottom);
    for (const auto* list : {&_uiRootMenuList, &_uiSubMenuList})
        if (*list)
            LocateBesideSidePanel(**list, bottom);
    if (_itemHelpUI)
        _itemHelpUI->LocateObjects();
    if (_avatarPreview)
        _avatarPreview->LocateObjectsPreview();
}

void ItemMenuMain::SetWidgetsEnabled(bool enabled) {
    _uiItemList->SetEnableControl(enabled);
    for (const auto* list : {&_uiRootMenuList, &_uiSubMenuList})
        if (*list)
            (*list)->TotalizedEnableStatedChanged(enabled);
    for (const auto* popup : {&_uiFilterPopup, &_uiSortPopup})
        if (*popup)
            (*popup)->SetEnableControl(enabled);
    if (_itemHelpUI)
        _itemHelpUI->TotalizedEnableStatedChanged(enabled);
    if (_avatarPreview)
        _avatarPreview->TotalizedEnableStatedChanged(enabled);
}

void ItemMenuMain::StartCloseAnimation() {
    ClosePreview();
    if (_uiItemList->IsOpen())
        _uiItemList->StartCloseAnimation();
    for (const auto* list : {&_uiRootMenuList, &_uiSubMenuList})
        if (*list && (*list)->IsOpen())
            (*list)->StartCloseAnimation();
    if (_uiInputButtonHintList)
        _uiInputButtonHintList->StartCloseAnimation();
}

bool ItemMenuMain::IsAnimation() const {
    return _uiItemList->IsAnimation() || (_uiRootMenuList && _uiRootMenuList->IsAnimation()) ||
           (_avatarPreview && _avatarPreview->IsBusyPreview());
}

const std::string& ItemMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->itemMenuMessage.GetMessage(number);
}
bool ItemMenuMain::IsNetworkVersionLater(std::int32_t version) const {
    return GetFieldContext().gameConfigData->IsNetworkVersionLater(version);
}

// The lists

std::vector<SideMenuButtonData> ItemMenuMain::MakeButtons(const FieldContext& context) {
    std::vector<SideMenuButtonData> buttons;
    for (const auto& [type, text] :
         {std::pair{MenuType::UseItem, ItemMenuNo::ITEM_MENU_MSG_SIDE_MENU_USE_ITEM_2},
          std::pair{MenuType::HousingItem, ItemMenuNo::ITEM_MENU_MSG_SIDE_MENU_HOUSING_ITEM},
          std::pair{MenuType::ValuableItem, ItemMenuNo::ITEM_MENU_MSG_SIDE_MENU_VALUABLE_ITEM_2},
          std::pair{MenuType::Equip, ItemMenuNo::ITEM_MENU_MSG_SIDE_MENU_EQUIP}})
        buttons.push_back({.tag = static_cast<std::int32_t>(type),
                           .text = context.messageResource->itemMenuMessage.GetMessage(text)});
    return buttons;
}

void ItemMenuMain::OnPushedButton(std::int32_t tag) {
    if (const auto type = static_cast<MenuType>(tag); type != _menuType)
        SelectMenu(type);
}

void ItemMenuMain::SelectMenu(MenuType menuType) {
    const MenuType before = std::exchange(_menuType, menuType);
    ClosePreview();
    if (menuType == MenuType::Root) {
        if (_uiItemList->IsOpen())
            _uiItemList->StartCloseAnimation();
        return OpenRootMenu(before);
    }
    SelectButton(static_cast<std::int32_t>(menuType));
    UpdateItemList();
    SetInputControlTarget(InputControlTarget::ItemList);
}

void ItemMenuMain::OnPoppedLevel() { SelectMenu(MenuType::Root); }

void ItemMenuMain::OpenRootMenu(MenuType selectMenuType) {
    if (!_uiRootMenuList) {
        _uiRootMenuList =
            std::make_unique<UISimpleButtonListMenu>(GetMenuCanvas().getTransform(), *GetFieldContext().uiCreator);
        _uiRootMenuList->pointerUpCallBack = [this](const UISystemMenuItemData& data) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            _uiRootMenuList->StartCloseAnimation();
            PushLevel(MakeButtons(GetFieldContext()));
            SelectMenu(static_cast<MenuType>(data.itemType));
        };
        for (SideMenuButtonData& button : MakeButtons(GetFieldContext()))
            _uiRootMenuList->AddData(button.tag, std::move(button.text));
        _uiRootMenuList->CreateList();
        LocateObjects();
    }
    _uiRootMenuList->SetListViewDefaultSelectCursorAndScrollByType(static_cast<std::int32_t>(selectMenuType));
    if (!_uiRootMenuList->IsOpen())
        _uiRootMenuList->StartOpenAnimation();
    SetInputControlTarget(InputControlTarget::RootMenuList);
}

void ItemMenuMain::UpdateItemList() {
    using ListType = LegacyUIItemList::ListType;
    const FieldContext& context = GetFieldContext();
    const ListType type = _menuType == MenuType::UseItem        ? ListType::UseItem
                          : _menuType == MenuType::ValuableItem ? ListType::ValuableItem
                          : _menuType == MenuType::Equip        ? ListType::EquipItem
                                                                : ListType::HousingItem;
    const TreasureHuntInfo& treasureHunt = context.treasureHuntInfo;
    const bool isExploring = type == ListType::UseItem &&
                             IsNetworkVersionLater(NetworkVersionConstant::TreasureHuntVer) &&
                             treasureHunt.IsTreasureMapActive();
    _uiItemList->SetTopMostItem(isExploring ? treasureHunt.FindTreasureHuntMapItem(*context.userData).get() : nullptr);
    if (!_uiItemList->GetFilterList().empty())
        FitFilter();
    _uiItemList->UpdateItemList(type, *context.saveData, context.userData->inventory, *context.gameConfigData,
                                context.mapManager->mapId);
    _shownRevision = context.userData->inventory.bag.GetRevision();
    SetWarehouseDepositBundleButton();
    if (!_isTouch)
        _uiItemList->SetListViewDefaultSelectCursorAndScroll();
    if (!_uiItemList->IsOpen())
        _uiItemList->StartOpenAnimation();
}

void ItemMenuMain::RefreshItemList(bool fromTop) {
    const FieldContext& context = GetFieldContext();
    KeepLocks();
    _uiItemList->UpdateItemList(*context.saveData, context.userData->inventory, *context.gameConfigData,
                                context.mapManager->mapId);
    _shownRevision = context.userData->inventory.bag.GetRevision();
    SetWarehouseDepositBundleButton();
    if (!fromTop)
        _uiItemList->SetPrevScrollPosition();
    if (!_isTouch && fromTop)
        _uiItemList->SetListViewDefaultSelectCursorAndScroll();
    else if (!_isTouch)
        _uiItemList->SetListViewRefreshSelectCursor();
    UpdateInputButtonHint();
}

void ItemMenuMain::UpdateMenu() {
    UpdatePreview();
    if (IsQueuedItemGone())
        return ReturnToList();
    switch (_state) {
        case StateId::Update:
            return StateUpdate();
        case StateId::UseConfirm:
            return UpdateUseConfirm();
        case StateId::Alert:
            return UpdateAlert();
        case StateId::Popup:
            if (_uiPopup->getResult() != UIPopupWindow::NONE)
                ReturnToList();
            return;
        case StateId::TradeWindow:
            if (_uiTradeMenu->getResult() != UIFieldTrade::NONE)
                ReturnToList();
            return;
        case StateId::NumberInput:
            return UpdateNumberInput();
        case StateId::WaitItemUseInventory:
            return UpdateWaitItemUse();
        case StateId::TreasureHuntMap:
            return UpdateTreasureHuntMap();
        case StateId::Help:
            _itemHelpState->Update();
            if (_itemHelpState->IsFinished()) {
                _itemHelpUI->Close();
                ReturnToList();
            }
            return;
        default:
            return; // the server's answer leads on
    }
}

void ItemMenuMain::StateUpdate() {
    if (_shownRevision != GetFieldContext().userData->inventory.bag.GetRevision()) // the server has changed it
        RefreshItemList(false);
    const bool isFiltering =
        UpdateSortFilter(_uiFilterPopup.get(), [this] { _uiItemList->SetFilterList(_uiFilterPopup->GetFilterData()); });
    const bool isSorting = !isFiltering && UpdateSortFilter(_uiSortPopup.get(), [this] {
        const auto type = static_cast<ItemSortType>(_uiSortPopup->GetSelectedType());
        GetFieldContext().saveData->itemSortType = type;
        _uiItemList->SetSortType(type);
    });
    if (!isFiltering && !isSorting && !IsAnimation() && !(_uiSubMenuList && _uiSubMenuList->IsAnimation())) {
        if (_uiItemList->GetSpecialActionButtonPushedFlag())
            return OnPointerUpWarehouseDepositBundleButton();
        if (_uiItemList->GetFilterButtonPushedFlag())
            return OnPointerUpFilterButton();
        if (_uiItemList->GetSortButtonPushedFlag())
            return OnPointerUpSortButton();
        if (_inputNavigation)
            _inputNavigation->Update();
    }
    _uiItemList->Update();
    for (const auto* list : {&_uiRootMenuList, &_uiSubMenuList})
        if (*list)
            (*list)->Update();
}

void ItemMenuMain::OnPointerUpPreview(const UIItemListData& row) {
    if (!_avatarPreview)
        _avatarPreview = std::make_unique<WarehouseAvatarPreview>(GetFieldContext());
    _avatarPreview->OnPointerUpPreview(row, GetFieldContext().userData->inventory.bag);
}
void ItemMenuMain::UpdatePreview() {
    if (_avatarPreview)
        _avatarPreview->UpdatePreview();
}
void ItemMenuMain::ClosePreview() {
    if (_avatarPreview)
        _avatarPreview->TryClosePreview();
}

void ItemMenuMain::SelectItemHelp(const ItemData& item) {
    ClosePreview();
    const FieldContext& context = GetFieldContext();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (!_itemHelpUI) {
        _itemHelpUI =
            std::make_unique<ItemHelpUI>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE),
                                         *context.messageResource, *context.uiCreator);
        _itemHelpState = std::make_unique<ItemHelpState>(context, *_itemHelpUI);
    }
    _itemHelpState->Start(item.id);
    SetHintsForItemHelp();
    _state = StateId::Help;
}

// Sort and filter

bool ItemMenuMain::UpdateSortFilter(LegacyUISortFilterItem* popup, const std::function<void()>& decide) {
    using Pushed = LegacyUISortFilterItem::PushedButtonType;
    if (!popup || !popup->IsOpen())
        return false;
    const Pushed pushed = popup->GetPushedButtonType();
    if (pushed == Pushed::Decision) {
        decide();
        RefreshItemList(true);
        ClosePreview();
    } else if (pushed == Pushed::Close) {
        popup->RestoreSelectedIndex();
    }
    if (pushed != Pushed::None) {
        popup->Close();
        RestoreInputControlTarget();
    }
    popup->Update();
    return true;
}

void ItemMenuMain::OpenSortFilter(LegacyUISortFilterItem& popup) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    popup.Open();
    if (!_isTouch)
        popup.SetInputControlTarget(true);
    SetHintsForSortFilter();
}

// A filter stays when another list is shown, as far as that one has its entries.
void ItemMenuMain::FitFilter() {
    const GameConfigData& gameConfigData = *GetFieldContext().gameConfigData;
    switch (_menuType) {
        case MenuType::UseItem:
            _uiFilterPopup->CreateUseItemFilterText(IsNetworkVersionLater(NetworkVersionConstant::TreasureHuntVer));
            break;
        case MenuType::ValuableItem:
            _uiFilterPopup->CreateItemFilterText(gameConfigData);
            break;
        case MenuType::Equip:
            _uiFilterPopup->CreateEquipFilterText();
            break;
        default:
            _uiFilterPopup->CreateHousingItemFilterText();
    }
    _uiFilterPopup->SetFilterData(_uiItemList->GetFilterList());
    _uiItemList->SetFilterList(_uiFilterPopup->GetFilterData());
}

void ItemMenuMain::OnPointerUpFilterButton() {
    if (!_uiFilterPopup)
        _uiFilterPopup = std::make_unique<LegacyUISortFilterItem>(
            SortFilterTypeCategory::Filter, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *GetFieldContext().messageResource, *GetFieldContext().uiCreator);
    FitFilter();
    OpenSortFilter(*_uiFilterPopup);
}

void ItemMenuMain::OnPointerUpSortButton() {
    if (!_uiSortPopup) {
        _uiSortPopup = std::make_unique<LegacyUISortFilterItem>(
            SortFilterTypeCategory::Sort, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *GetFieldContext().messageResource, *GetFieldContext().uiCreator);
        _uiSortPopup->CreateItemSortText();
        _uiSortPopup->SetSelectedIndexByTag(static_cast<std::int32_t>(_uiItemList->GetSortType()));
    }
    OpenSortFilter(*_uiSortPopup);
}

// Popups

void ItemMenuMain::ShowPopup(std::shared_ptr<UIPopupWindow> popup, StateId state) {
    popup->setEnableAlertBack(true);
    _uiPopup = UIGlobal::uiManager->instantiateAndAdd(std::move(popup));
    SetEnableControl(false);
    _state = state;
}

void ItemMenuMain::CreatePopup(std::string_view title, std::string_view message) {
    const Message& common = GetFieldContext().messageResource->commonMessage;
    ShowPopup(
        UIPopupWindow::createNewPopupWindowWithOK(title, message, common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK)),
        StateId::Popup);
    SetHintsForAnswers(false);
}

void ItemMenuMain::CreateAlert(std::string_view title, std::string_view message, std::function<void()> yes) {
    const Message& common = GetFieldContext().messageResource->commonMessage;
    ShowPopup(UIPopupWindow::createNewPopupWindowWithNoYes(title, message,
                                                           common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NO),
                                                           common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES)),
              StateId::Alert);
    _yes = std::move(yes);
    SetHintsForAnswers(true);
}

void ItemMenuMain::CreateAlertForWebShop(std::int32_t warehouseMessage) {
    CreateAlert("", GetFieldContext().messageResource->warehouseMenuMessage.GetMessage(warehouseMessage),
                [this] { ItemPropertyOrRelease(MenuResult::WebShop); });
}

void ItemMenuMain::UpdateAlert() {
    const std::int32_t answer = _uiPopup->getResult();
    if (answer == UIPopupWindow::NONE)
        return;
    if (answer == UIPopupWindow::NO)
        return ReturnToList();
    std::exchange(_uiPopup, nullptr)->setDestroy();
    std::exchange(_yes, nullptr)();
}

void ItemMenuMain::ShowTrade(StateId state, TradeType tradeType, const TradeData& gained, const TradeData& lost) {
    const FieldContext& context = GetFieldContext();
    _uiTradeMenu =
        std::make_shared<UIFieldTrade>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU),
                                       *context.messageResource, *context.masterDatas);
    _uiTradeMenu->setEnableAlertBack(true);
    UIGlobal::uiManager->instantiateAndAdd(_uiTradeMenu);
    _uiTradeMenu->setTradeData(tradeType, &gained, &lost);
    if (tradeType == TradeType::Storage)
        _uiTradeMenu->setTitle(GetText(ItemMenuNo::ITEM_MENU_MSG_POPUP_TITLE_WAREHOUSE_DEPOSIT));
    const bool canCancel = state == StateId::UseConfirm;
    _uiTradeMenu->SetEnableCancelButton(canCancel);
    SetEnableControl(false);
    SetHintsForAnswers(canCancel);
    _state = state;
}

void ItemMenuMain::CreateTradeMenu(TradeType tradeType) {
    TradeData lost;
    lost.items = _useItems;
    ShowTrade(StateId::UseConfirm, tradeType, {}, lost);
}

void ItemMenuMain::UpdateUseConfirm() {
    const UIFieldTrade::BUTTON_RESULT answer = _uiTradeMenu->getResult();
    if (answer == UIFieldTrade::NONE)
        return;
    if (answer == UIFieldTrade::NO)
        return ReturnToList();
    std::exchange(_uiTradeMenu, nullptr)->setDestroy();
    ExecuteItemUse();
}

void ItemMenuMain::CreateInputNumber(std::int32_t max) {
    const Message& field = GetFieldContext().messageResource->fieldMessage;
    const Message& common = GetFieldContext().messageResource->commonMessage;
    ShowPopup(UIPopupWindow::createNewPopupWindowForInputNumber(
                  field.GetMessage(FieldMsgNo::FIELD_MSG_TRADE_WITH_OPC_INPUT_QUANTITY_TITLE_ITEM),
                  field.GetMessage(FieldMsgNo::FIELD_MSG_TRADE_WITH_OPC_INPUT_QUANTITY_CONTENT_ITEM),
                  common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL),
                  common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_ENTER),
                  UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU)),
              StateId::NumberInput);
    _uiPopup->setInputedNumberLimit(1, max);
    _uiPopup->setInputedNumber(1);
    SetHintsForAnswers(true);
}

void ItemMenuMain::UpdateNumberInput() {
    const std::int32_t answer = _uiPopup->getInputNumberResult();
    if (answer == UIPopupWindow::NONE)
        return;
    if (answer == UIPopupWindow::NO)
        return ReturnToList();
    _useItems.front()->stack = _uiPopup->getInputedNumber();
    std::exchange(_uiPopup, nullptr)->setDestroy();
    CreateTradeMenu(GetMaster(*_useItems.front()).IsHousing() ? TradeType::Storage : TradeType::ItemUse);
}

bool ItemMenuMain::IsQueuedItemGone() const {
    const ItemBag& bag = GetFieldContext().userData->inventory.bag;
    return (_uiPopup || _uiTradeMenu) && bag.GetRevision() != _shownRevision &&
           std::ranges::any_of(_useItems, [&](const auto& item) { return !bag.GetItemData(item->uniqueId); });
}

void ItemMenuMain::ReturnToList() {
    if (const auto popup = std::exchange(_uiPopup, nullptr))
        popup->setDestroy();
    if (const auto trade = std::exchange(_uiTradeMenu, nullptr))
        trade->setDestroy();
    _useItems.clear();
    SetEnableControl(true);
    RestoreInputControlTarget();
    _state = StateId::Update;
}

} // namespace game
