/*
 * Runs the inventory menu: creates its widgets, switches between the item lists, and decides in
 * each update whether a wait, a dialog, a refresh or a button comes first. Start chooses between
 * touch and key control, and SelectMenu then opens a list or, for keys, the page of lists. Items
 * to be used or stored wait in _useItems while the number and trade dialogs are open, and
 * ReturnToList drops them. The bag's revision links the list to the inventory: when it differs
 * from _shownRevision, the list is refreshed, or a dialog about a vanished item is closed.
 */
#include "menus/item/ItemMenuMain.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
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
#include "menus/treasurehunt/TreasureHuntMapMain.h"
#include "menus/warehouse/WarehouseAvatarPreview.h"
#include "net/message/item/InventoryMessages.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemList.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/popup/UIFieldTrade.h"

#include <algorithm>

namespace game {
namespace {

using ItemMenuNo = ItemMenuMsgNo;
using PushedButton = LegacyUIItemButton::PushedButtonType;

UICanvas& GetMenuCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

} // namespace

// Defined here and not in the header, where the types held by the unique_ptr members are only
// forward-declared.
ItemMenuMain::ItemMenuMain() = default;
// A base class destructor can no longer reach the overrides of this class, so the teardown has to
// begin here.
ItemMenuMain::~ItemMenuMain() { Destroy(); }

void ItemMenuMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}

void ItemMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
    _isTouch = control == InputControlType::Touchscreen;
    // Only touch control gets the side buttons; with keys, SelectMenu shows the same entries as a
    // page. The context comes from the argument, since this runs before Open.
    if (_isTouch)
        AddButtons(MakeButtons(fieldContext));
    Open(fieldContext);
}

void ItemMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _uiItemList = std::make_unique<LegacyUIItemList>(GetMenuCanvas(), *context.messageResource, *context.masterDatas,
                                                     *context.uiCreator);
    // The base and help parts of a row work alike in all lists. A push on any other part toggles
    // the lock in the equipment list, and uses or stores the item elsewhere.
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
    _overlay.emplace(context, _isTouch);
    // During a connection the queue and state must survive, because the response handlers still
    // need them; ReturnToList would clear both.
    _overlay->restoreHints = [this] {
        if (!_overlay->IsConnecting())
            ReturnToList();
    };
    // Holds on to the overlay and the list's sort order, so both must exist before this.
    _sortFilter.emplace(*_overlay, _uiItemList->GetOrder(),
                        ItemSortFilter::Entries{[this](LegacyUISortFilterItem& popup) { CreateFilterText(popup); },
                                                &LegacyUISortFilterItem::CreateItemSortText});
    // The rows may be in a different order now, so the list restarts from the top instead of
    // keeping its scroll position.
    _sortFilter->onChanged = [this] {
        GetFieldContext().saveData->itemSortType = _uiItemList->GetSortType();
        RefreshItemList(true);
        ClosePreview();
    };
    InitInputControlTarget();
    // Comes last because it already uses the list, the overlay and the sort filter.
    SelectMenu(_isTouch ? MenuType::UseItem : MenuType::Root);
}

void ItemMenuMain::DestroyWidgets() {
    _treasureHuntMapMain.reset();
    // Goes before the overlay, on which it was built.
    _sortFilter.reset();
    _overlay.reset();
    _uiItemList->Destroy();
    if (_avatarPreview)
        _avatarPreview->DestroyPreview();
}

void ItemMenuMain::LocateObjects() {
    // The overlay is placed first, because the list needs the bottom edge that it returns.
    const float bottom = _overlay->LocateObjects();
    LocateBesideSidePanel(*_uiItemList, bottom);
    if (_avatarPreview)
        _avatarPreview->LocateObjectsPreview();
}

void ItemMenuMain::SetWidgetsEnabled(bool enabled) {
    _uiItemList->SetEnableControl(enabled);
    _overlay->SetWidgetsEnabled(enabled);
    if (_avatarPreview)
        _avatarPreview->TotalizedEnableStatedChanged(enabled);
}

void ItemMenuMain::StartCloseAnimation() {
    // The preview closes along with the list; UpdateClosing keeps updating it in the meantime.
    ClosePreview();
    if (_uiItemList->IsOpen())
        _uiItemList->StartCloseAnimation();
    _overlay->Close();
}

bool ItemMenuMain::IsAnimation() const {
    return SidePanelMenu::IsAnimation() || _uiItemList->IsAnimation() ||
           (_avatarPreview && _avatarPreview->IsBusyPreview());
}

const std::string& ItemMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->itemMenuMessage.GetMessage(number);
}
bool ItemMenuMain::IsNetworkVersionLater(std::int32_t version) const {
    return GetFieldContext().gameConfigData->IsNetworkVersionLater(version);
}

// Item lists

std::vector<SideMenuButtonData> ItemMenuMain::MakeButtons(const FieldContext& context) {
    std::vector<SideMenuButtonData> buttons;
    // The tag is the MenuType value, which OnPushedButton casts back. It isn't the button's
    // position: housing items come second but have tag 4.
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
    // A push on the button of the current list is ignored, so its scroll position is kept.
    if (const auto type = static_cast<MenuType>(tag); type != _menuType)
        SelectMenu(type);
}

void ItemMenuMain::SelectMenu(MenuType menuType) {
    // The previous type is needed for the root page, which receives the tag of the list just left,
    // for example 3 after equipment. On the first call it is None, 0, which no button has.
    const MenuType before = std::exchange(_menuType, menuType);
    ClosePreview();
    if (menuType == MenuType::Root) {
        if (_uiItemList->IsOpen())
            _uiItemList->StartCloseAnimation();
        return OpenPageList(MakeButtons(GetFieldContext()), static_cast<std::int32_t>(before));
    }
    SelectButton(static_cast<std::int32_t>(menuType));
    UpdateItemList();
    UpdateInputButtonHint();
}

void ItemMenuMain::OnPoppedLevel() { SelectMenu(MenuType::Root); }

void ItemMenuMain::UpdateItemList() {
    using ListType = LegacyUIItemList::ListType;
    const FieldContext& context = GetFieldContext();
    const ListType type = _menuType == MenuType::UseItem        ? ListType::UseItem
                          : _menuType == MenuType::ValuableItem ? ListType::ValuableItem
                          : _menuType == MenuType::Equip        ? ListType::EquipItem
                                                                : ListType::HousingItem;
    const TreasureHuntInfo& treasureHunt = context.treasureHuntInfo;
    // The map being followed is put on top of the usable items only. In the other lists the null
    // pointer removes it again.
    const bool isExploring = type == ListType::UseItem &&
                             IsNetworkVersionLater(NetworkVersionConstant::TreasureHuntVer) &&
                             treasureHunt.IsTreasureMapActive();
    _uiItemList->SetTopMostItem(isExploring ? treasureHunt.FindTreasureHuntMapItem(*context.userData).get() : nullptr);
    // Has to come before the list is filled, so that the rows are chosen with a filter that suits
    // the new list.
    if (!_uiItemList->GetFilterList().empty())
        _sortFilter->FitFilter();
    _uiItemList->UpdateItemList(type, *context.saveData, context.userData->inventory, *context.gameConfigData,
                                context.mapManager->mapId);
    // Recorded along with each fill; otherwise UpdateMenu would take the list for outdated and
    // refresh it again.
    _shownRevision = context.userData->inventory.bag.GetRevision();
    SetWarehouseDepositBundleButton();
    if (!_isTouch)
        _uiItemList->SetListViewDefaultSelectCursorAndScroll();
    if (!_uiItemList->IsOpen())
        _uiItemList->StartOpenAnimation();
}

// With `fromTop` false, as after an inventory change, the scroll position is restored and the
// cursor only refreshed. Only key control has a cursor, so touch skips those steps.
void ItemMenuMain::RefreshItemList(bool fromTop) {
    const FieldContext& context = GetFieldContext();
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
    // The preview and the list are updated before any of the early returns, so they keep moving
    // during dialogs and waits.
    UpdatePreview();
    _uiItemList->Update();
    // Checked before the states and the overlay, so that a dialog can't be answered for an item
    // that no longer exists.
    if (IsQueuedItemGone()) {
        _overlay->GetDialog().Close();
        return ReturnToList();
    }
    if (_state == StateId::WaitItemUseInventory)
        return UpdateWaitItemUse();
    if (_state == StateId::TreasureHuntMap)
        return UpdateTreasureHuntMap();
    if (!_overlay->Update())
        return;
    // The server may have changed the inventory.
    if (_shownRevision != GetFieldContext().userData->inventory.bag.GetRevision())
        RefreshItemList(false);
    // The refresh above is done even during an animation; only buttons and keys have to wait for
    // its end.
    if (IsAnimation())
        return;
    // At most one action is started per update, with the bundle deposit first and keys last.
    if (_uiItemList->GetSpecialActionButtonPushedFlag())
        OnPointerUpWarehouseDepositBundleButton();
    else if (_uiItemList->GetFilterButtonPushedFlag())
        _sortFilter->OpenFilter();
    else if (_uiItemList->GetSortButtonPushedFlag())
        _sortFilter->OpenSort();
    else
        UpdateKeys();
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
    _overlay->TransitionItemHelp(item.id);
}

// Adds the filter entries of the current list to `popup`. When another list is selected, the filter is kept, except for
// entries that don't exist there.
void ItemMenuMain::CreateFilterText(LegacyUISortFilterItem& popup) const {
    const GameConfigData& gameConfigData = *GetFieldContext().gameConfigData;
    switch (_menuType) {
        case MenuType::UseItem:
            return popup.CreateUseItemFilterText(IsNetworkVersionLater(NetworkVersionConstant::TreasureHuntVer));
        case MenuType::ValuableItem:
            return popup.CreateItemFilterText(gameConfigData);
        case MenuType::Equip:
            return popup.CreateEquipFilterText();
        default:
            popup.CreateHousingItemFilterText();
    }
}

// Popups

void ItemMenuMain::CreateAlertForWebShop(std::int32_t warehouseMessage) {
    CreateAlert("", GetFieldContext().messageResource->warehouseMenuMessage.GetMessage(warehouseMessage),
                [this] { CloseWithResult(MenuResult::WebShop); });
}

void ItemMenuMain::CreateTradeMenu(TradeType tradeType) {
    TradeData lost;
    // The trade window lists the queued items as the loss; the gain stays empty.
    lost.items = _useItems;
    // Storing and using are both confirmed through ExecuteItemUse; the trade type affects the
    // window and its title.
    UIFieldTrade& trade = _overlay->ShowTradeWindow(tradeType, {}, lost, [this] { ExecuteItemUse(); });
    if (tradeType == TradeType::Storage)
        trade.setTitle(GetText(ItemMenuNo::ITEM_MENU_MSG_POPUP_TITLE_WAREHOUSE_DEPOSIT));
}

// Expects the item in question at the front of _useItems, since the answer overwrites its stack.
// Entering 3 for a stack of 10 leaves 3 in the queued copy, and the trade window then asks about
// those 3.
void ItemMenuMain::CreateInputNumber(std::int32_t max) {
    const Message& field = GetFieldContext().messageResource->fieldMessage;
    _overlay->BeginDialog().PromptNumber(
        field.GetMessage(FieldMsgNo::FIELD_MSG_TRADE_WITH_OPC_INPUT_QUANTITY_TITLE_ITEM),
        field.GetMessage(FieldMsgNo::FIELD_MSG_TRADE_WITH_OPC_INPUT_QUANTITY_CONTENT_ITEM), max,
        [this](std::int32_t count) {
            _useItems.front()->stack = count;
            CreateTradeMenu(GetMaster(*_useItems.front()).IsHousing() ? TradeType::Storage : TradeType::ItemUse);
        });
}

bool ItemMenuMain::IsQueuedItemGone() {
    const ItemBag& bag = GetFieldContext().userData->inventory.bag;
    // The revision is compared first, so the bag is searched only if it has changed since the list
    // was filled. One missing item is enough, even if others in the queue still exist.
    return _overlay->GetDialog().IsOpen() && bag.GetRevision() != _shownRevision &&
           std::ranges::any_of(_useItems, [&](const auto& item) { return !bag.GetItemData(item->uniqueId); });
}

// Ends any wait or dialog flow: without the queue and with the state back at Update, the list
// takes input again.
void ItemMenuMain::ReturnToList() {
    _useItems.clear();
    UpdateInputButtonHint();
    _state = StateId::Update;
}

} // namespace game
