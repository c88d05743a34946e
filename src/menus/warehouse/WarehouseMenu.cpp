/*
 * Lets the player move items between the bag and the warehouse. Choosing a direction pushes a side
 * panel level and sets _itemList, which the input, hint and move code then works on. Withdrawing
 * asks the server for a page through _manager and shows the list in the answer, while depositing
 * shows its list at once. After a move, the item count is requested again before the list is
 * refreshed. Server packets arrive in OnRecvEvent and are passed to _manager. With a touch screen
 * the side panel holds the buttons; otherwise a root button list and keys are used.
 */
#include "menus/warehouse/WarehouseMenu.h"

#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "core/const/msgno/WarehouseMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/MenuButtonList.h"
#include "menus/SidePanelLayout.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/ItemStorageMessages.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <algorithm>
#include <utility>

namespace game {

using WarehouseMenuNo = WarehouseMenuMsgNo;

WarehouseMenu::WarehouseMenu() = default;
// Destroy must be called here because virtual calls from a base class destructor no longer reach
// this class's DestroyWidgets.
WarehouseMenu::~WarehouseMenu() { Destroy(); }

void WarehouseMenu::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}
void WarehouseMenu::Start(const FieldContext& fieldContext, InputControlType control) {
    // Set before Open, because the widgets are built differently for touch: the overlay gets this
    // flag, and InitInputControlTarget adds keys and the root list only without touch.
    _isTouch = control == InputControlType::Touchscreen;
    if (_isTouch)
        AddButtons(MakeButtons(fieldContext));
    Open(fieldContext);
}

std::vector<SideMenuButtonData> WarehouseMenu::MakeButtons(const FieldContext& context) {
    const Message& texts = context.messageResource->warehouseMenuMessage;
    // The tags double as ShowMode values and as indices into _itemLists, so Receive and Send must
    // keep matching ShowMode.
    return {{.tag = Receive, .text = texts.GetMessage(WarehouseMenuNo::WAREHOUSE_MENU_MSG_RECEIVE_NAME)},
            {.tag = Send, .text = texts.GetMessage(WarehouseMenuNo::WAREHOUSE_MENU_MSG_SEND_NAME)}};
}

const std::string& WarehouseMenu::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->warehouseMenuMessage.GetMessage(number);
}

// Widgets

void WarehouseMenu::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    // The overlay comes first because the manager and both lists are constructed with a reference
    // to it.
    _overlay.emplace(context, _isTouch);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    _manager.emplace(*_overlay);
    _moneyWindow.emplace(UICanvasManager::getCanvas(UICanvasList::UICANVAS_MONEY_WINDOW), MoneyWindowType::Status,
                         *context.uiCreator, context.userData->inventory);
    _moneyWindow->StartOpenAnimation();
    _talkWindow.emplace(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU));
    _talkWindow->SetMessage(GetText(WarehouseMenuNo::WAREHOUSE_MENU_MSG_ROOT_BALLOON));
    _avatarPreview.emplace(context);
    for (const ShowMode mode : {ShowMode::Receive, ShowMode::Send}) {
        auto& list = _itemLists[static_cast<std::size_t>(mode)];
        list = std::make_unique<WarehouseItemList>(mode, *_overlay, *_avatarPreview);
        // Both lists share Move, which finds the direction by comparing _itemList with the lists.
        list->onExec = [this](const WarehouseManager::Items& items) { Move(items); };
    }
    // Warehouse pages have to be fetched from the server. The bag is listed without a request, so
    // the other list is simply shown again and the page number is not needed.
    _itemLists[Receive]->onPage = [this](std::int32_t page) { RequestPage(page, true); };
    _itemLists[Send]->onPage = [this](std::int32_t) { ShowList(true); };
    InitInputControlTarget();
    // RequestPage derives the number of pages from the item count, so the count is requested up
    // front. Without it the menu can't work and closes.
    _manager->ReqItemStorageNum([this](bool success) {
        if (!success)
            Close();
    });
}

void WarehouseMenu::DestroyWidgets() {
    _overlay->EndConnection();
    // Points into _itemLists, so it is cleared along with them. The lists and the manager refer to
    // the overlay, which is therefore reset last.
    _itemList = nullptr;
    _itemLists = {};
    _manager.reset();
    _moneyWindow->Destroy();
    _talkWindow->Destroy();
    _avatarPreview->DestroyPreview();
    _overlay.reset();
}

void WarehouseMenu::LocateObjects() {
    const float bottom = _overlay->LocateObjects();
    // Places both lists, including the one that isn't open, so that either can be shown later
    // without another layout pass.
    for (const auto& list : _itemLists)
        LocateBesideSidePanel(list->GetList(), bottom);
    _moneyWindow->LocateObject();
    _talkWindow->SetPosition();
    _avatarPreview->LocateObjectsPreview();
}

void WarehouseMenu::SetWidgetsEnabled(bool enabled) {
    _overlay->SetWidgetsEnabled(enabled);
    for (const auto& list : _itemLists)
        list->GetList().SetEnableControl(enabled);
    _avatarPreview->TotalizedEnableStatedChanged(enabled);
}

void WarehouseMenu::StartCloseAnimation() {
    // Clearing _itemList while closing the list means that a list is closed only once, and that
    // later code sees no open list.
    if (_itemList)
        std::exchange(_itemList, nullptr)->Close();
    _overlay->Close();
    _moneyWindow->StartCloseAnimation();
    _talkWindow->SetMessage("");
}

bool WarehouseMenu::IsAnimation() const {
    // Checks both lists and not just _itemList, which is already null while a list plays its
    // closing animation.
    return SidePanelMenu::IsAnimation() ||
           std::ranges::any_of(_itemLists, [](const auto& list) { return list->GetList().IsAnimation(); });
}

void WarehouseMenu::UpdateMenu() {
    _avatarPreview->UpdatePreview();
    _moneyWindow->SetStatus(GetFieldContext().userData->inventory);
    for (const auto& list : _itemLists)
        list->GetList().Update();
    // Input is handled only if the overlay allows it and nothing is moving. The widgets above are
    // updated regardless, so animations can finish.
    if (!_overlay->Update() || IsAnimation())
        return;
    // When the list's own buttons report true, the keys are skipped for this frame, so one frame
    // doesn't trigger both.
    if (!_itemList || !_itemList->UpdateButtons())
        UpdateKeys();
}

// Withdrawing and depositing

void WarehouseMenu::OnPushedButton(std::int32_t tag) {
    // SlotExtend is the only tag without a ShowMode, so it has to be handled before the cast.
    if (tag == SlotExtend)
        LeaveForWebShop();
    else
        SelectMenu(static_cast<ShowMode>(tag));
}

void WarehouseMenu::SelectMenu(ShowMode mode) {
    const bool isReceive = mode == ShowMode::Receive;
    std::vector<SideMenuButtonData> buttons;
    if (_isTouch)
        buttons.push_back({.tag = SlotExtend,
                           .text = GetText(isReceive ? WarehouseMenuNo::WAREHOUSE_MENU_MSG_BAG_EXTEND_NAME
                                                     : WarehouseMenuNo::WAREHOUSE_MENU_MSG_STORAGE_EXTEND_NAME)});
    // The new level has the slot button with touch and no buttons otherwise. Going back from it
    // ends in OnPoppedLevel, which undoes the steps below.
    PushLevel(std::move(buttons));
    _talkWindow->SetMessage(GetText(isReceive ? WarehouseMenuNo::WAREHOUSE_MENU_MSG_RECEIVE_BALLOON
                                              : WarehouseMenuNo::WAREHOUSE_MENU_MSG_SEND_BALLOON));
    // Must be set before the page is requested or the list is shown, since both work on _itemList.
    _itemList = _itemLists[static_cast<std::size_t>(mode)].get();
    if (isReceive)
        RequestPage(1, true);
    else
        ShowList(true);
}

void WarehouseMenu::OnPoppedLevel() {
    // Read before _itemList is cleared below, so that the root list reopens with the cursor on the
    // direction just left.
    const ShowMode last = _itemList == _itemLists[Send].get() ? ShowMode::Send : ShowMode::Receive;
    if (_itemList)
        std::exchange(_itemList, nullptr)->Close();
    _talkWindow->SetMessage(GetText(WarehouseMenuNo::WAREHOUSE_MENU_MSG_ROOT_BALLOON));
    if (!_isTouch)
        OpenRootMenu(last);
}

void WarehouseMenu::RequestPage(std::int32_t page, bool fromTop) {
    _page = page;
    _manager->ReqItemStorageListPage(page, [this, fromTop](bool success) {
        constexpr std::int32_t size = WarehouseManager::PageSize;
        // Rounds up, with at least one page: 41 items give 40 / 20 + 1 = 3 pages, 40 items give 39
        // / 20 + 1 = 2, and an empty warehouse gives 1.
        const std::int32_t pages = (std::max(GetFieldContext().userData->warehouse.itemCount, 1) - 1) / size + 1;
        if (!success)
            return PopLevel();
        // Happens after withdrawing the last items of the last page. With 41 items on 3 pages,
        // taking the single item of page 3 leaves 2 pages, so page 2 is requested instead. _page
        // is then in range and the list is shown.
        if (_page > pages) // the page no longer exists
            return RequestPage(pages, fromTop);
        _itemList->SetWarehousePageNo(_page, pages);
        ShowList(fromTop);
    });
}

void WarehouseMenu::ShowList(bool fromTop) {
    _itemList->Show(fromTop);
    if (!_isTouch)
        _itemList->GetList().SetListViewShowSelectCursor(true);
    UpdateInputButtonHint();
}

void WarehouseMenu::Move(const WarehouseManager::Items& items) {
    // Ignores the result, because a move can take several requests and some items may have moved
    // before one failed. The selection is dropped and the count requested again in either case.
    const auto end = [this](bool) {
        _itemList->ClearSelection();
        // Checked before the refresh, since the menu is about to close and needs no new list.
        if (_manager->nextWebShop)
            return LeaveForWebShop();
        _manager->ReqItemStorageNum([this](bool success) { success ? Refresh() : PopLevel(); });
    };
    if (_itemList == _itemLists[Receive].get())
        _manager->ReqItemStorageMoveReceive(items, end);
    else
        _manager->ReqItemStorageMoveSend(items, end);
}

void WarehouseMenu::Refresh() {
    // Stays on the current page and keeps the scroll position, unlike SelectMenu, which starts at
    // page 1 from the top.
    if (_itemList == _itemLists[Receive].get())
        RequestPage(_page, false);
    else
        ShowList(false);
}

void WarehouseMenu::LeaveForWebShop() {
    // Lets the owner tell through WantsWebShop why the menu closed.
    _wantsWebShop = true;
    GetFieldContext().uiField->uiImproveSidePanel->SetAllClose();
    Close();
}

// Server communication

void WarehouseMenu::OnRecvEvent(const EventPacketBase& event) {
    // The manager exists only between CreateWidgets and DestroyWidgets, so packets for a closed
    // menu are dropped.
    if (!IsOpen())
        return;
    // The casts are unchecked, so the event code is what guarantees the type. Each event answers
    // one kind of request: the count, a page or a move.
    if (event.GetEventCode() == ItemStorageNumEvent::Code)
        _manager->ResItemStorageNum(static_cast<const ItemStorageNumEvent&>(event));
    else if (event.GetEventCode() == ItemStorageListPageEvent::Code)
        _manager->ResItemStorageListPage(static_cast<const ItemStorageListPageEvent&>(event));
    else if (event.GetEventCode() == InventoryUpdateEvent::Code)
        _manager->ResItemStorageMove(static_cast<const InventoryUpdateEvent&>(event));
}

// Keyboard and gamepad

void WarehouseMenu::InitInputControlTarget() {
    if (_isTouch)
        return;
    // The handlers read _itemList when a key is pressed, so one set of keys serves both lists.
    // Vertical steps move the cursor, and horizontal steps turn the page.
    const auto move = [this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (event.GetStepX() == 0)
            _itemList->GetList().InputNavigationMove(event);
        else if (event.wasPressed) // holding the key turns only one page
            _itemList->TurnPage(event.GetStepX());
    };
    const auto submit = [this] {
        _itemList->GetList().InputNavigationSubmit();
        // The confirm hint switches between selecting and removing, so it has to follow each
        // change of the selection.
        UpdateInputButtonHint();
    };
    const auto sortOrFilter = [this] {
        _overlay->OpenSubMenu([this] { _itemList->OnPointerUpSortButton(); },
                              [this] { _itemList->OnPointerUpFilterButton(); });
    };
    SetKeys({.move = move,
             .submit = submit,
             .context1 = [this] { _itemList->OnPointerUpExecButton(); },
             .context2 = sortOrFilter});
    OpenRootMenu(ShowMode::Receive);
}

void WarehouseMenu::OpenRootMenu(ShowMode selected) {
    // Created on first use and reopened afterwards, each time a level is popped.
    if (!_uiRootMenuList)
        _uiRootMenuList = AddButtonList(
            CreateMenuButtonList(GetFieldContext(), MakeButtons(GetFieldContext()), [this](std::int32_t tag) {
                SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
                _uiRootMenuList->StartCloseAnimation();
                SelectMenu(static_cast<ShowMode>(tag));
            }));
    // The ShowMode value serves as the index of the button to select, which works because
    // MakeButtons lists Receive (0) before Send (1).
    _uiRootMenuList->StartOpenAnimation(static_cast<std::int32_t>(selected));
    UpdateInputButtonHint();
}

void WarehouseMenu::UpdateInputButtonHint() {
    using Hint = LegacyUIMenuInputButtonHintType;
    // Without an open list the player is choosing in the root list, so only the hints for answers
    // apply.
    if (!_itemList)
        return _overlay->SetHints(MenuButtonHints::GetForAnswers());
    const UIItemListData* const row = _itemList->GetCursorRow();
    // The row is null when the cursor is on no item. The checks here and below then give false,
    // which shows the select text with the hint disabled.
    const bool isSelected = row && _itemList->IsSelected(*row->uniqueData);
    _overlay->SetHints(
        {{Hint::MenuConfirm, &FieldMessageResource::itemMenuMessage,
          isSelected ? ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_REMOVE : ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_SELECT,
          row && _itemList->CanPick(*row)},
         MenuButtonHints::Back,
         {Hint::MenuContext1, &FieldMessageResource::warehouseMenuMessage,
          _itemList == _itemLists[Receive].get() ? WarehouseMenuNo::WAREHOUSE_MENU_MSG_RECEIVE_DECISION_NAME
                                                 : WarehouseMenuNo::WAREHOUSE_MENU_MSG_SEND_DECISION_NAME,
          _itemList->HasSelectedItem()},
         MenuButtonHints::SubMenu});
}

} // namespace game
