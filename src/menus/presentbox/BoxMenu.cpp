/*
 * Runs a paged list of presents, from which the player receives one row or the whole shown page.
 * LoadPage marks the menu as connecting and requests a page, and ShowPage later puts the answer
 * into the widgets. Receiving goes from SelectItem or SelectTakeAll through AskToReceive to
 * SendReceive, and EndReceiving then loads the page again. The state they share is the page
 * number, the sort type, the overlay's connection and _useItems, which is filled while a receive
 * request is running.
 */
#include "menus/presentbox/BoxMenu.h"

#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/PresentBoxMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/item/TradeDataMerge.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "net/message/item/DeliveryMessages.h"
#include "ui/menuwidgets/itemlist/ListTopButtons.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/popup/UIFieldTrade.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using BoxNo = PresentBoxMsgNo;
using BoxButton = LegacyUIMenuWindow::ButtonType;

// Indexes into the window's buttons, in the order in which CreateWidgets lists them; change both
// together.
constexpr std::int32_t receiveAllButton = 0, boxFilterButton = 1, boxSortButton = 2;
constexpr std::int32_t boxPageSize = 20;

SortItemPresentBoxParameter GetSortCategory(PresentBoxSortType type) {
    using enum SortItemPresentBoxParameter;
    switch (type) {
        case PresentBoxSortType::ObtainedTimeDesc:
            return DescendObtained;
        case PresentBoxSortType::IdAsc:
            return AscendCategory;
        case PresentBoxSortType::IdDesc:
            return DescendCategory;
        case PresentBoxSortType::RareRankAsc:
            return AscendRare;
        case PresentBoxSortType::RareRankDesc:
            return DescendRare;
        // Covers ascending time and also a value that isn't listed above.
        default:
            return AscendObtained;
    }
}

} // namespace

BoxMenu::BoxMenu() = default;
// Defined here because the unique_ptr members can be destroyed only where their types are
// complete.
BoxMenu::~BoxMenu() = default;

void BoxMenu::Start(const FieldContext& fieldContext, InputControlType control) {
    // Set before Open, since creating the widgets reads it.
    _isTouch = control == InputControlType::Touchscreen;
    Open(fieldContext);
}

const std::string& BoxMenu::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->presentBoxMenuMessage.GetMessage(number);
}

// Widgets

void BoxMenu::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _overlay.emplace(context, _isTouch);
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    _list = std::make_unique<LegacyUIListWindow<Row, LegacyUIPresentBoxItem>>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *context.uiCreator,
        *context.messageResource);
    _list->onButton = [this](const Row& row, std::int32_t) { SelectItem(row); };

    LegacyUIMenuWindow& window = _list->GetWindow();
    window.SetTitle(GetText(GetTitle()));
    const Message& field = context.messageResource->fieldMessage;
    CreateListTopButtons(window,
                         {{GetText(BoxNo::PRESENT_BOX_MENU_MSG_PRESENT_LIST_BUTTON_ALLGET), -160},
                          {field.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON), 0},
                          {field.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON), 160}},
                         *context.uiCreator);
    // The button is hidden, not left out, so the sort button keeps its index of 2.
    window.GetButton(boxFilterButton).SetActive(CanFilter());
    _pageControl = std::make_unique<LegacyUIPresentBoxPageControl>(window.GetTransform(), *context.uiCreator);
    InitInputControlTarget();
    Begin();
}

void BoxMenu::DestroyWidgets() {
    _overlay->EndConnection();
    _pageControl.reset();
    _list->Destroy();
    // The popups exist only if the player has opened them.
    if (_filterPopup)
        _filterPopup->Destroy();
    if (_sortPopup)
        _sortPopup->Destroy();
    // From here on, ShowPage sees no overlay and ignores a page that arrives late.
    _overlay.reset();
}

// The overlay is placed first because the list's position depends on the value it returns.
void BoxMenu::LocateObjects() { _list->LocateObject(_overlay->LocateObjects()); }

void BoxMenu::SetWidgetsEnabled(bool enabled) {
    _overlay->SetWidgetsEnabled(enabled);
    _list->SetEnableControl(enabled);
    _pageControl->SetEnableControl(enabled);
}

void BoxMenu::StartCloseAnimation() {
    _overlay->Close();
    if (_list->IsOpen())
        _list->StartCloseAnimation();
}

bool BoxMenu::IsAnimation() const { return SidePanelMenu::IsAnimation() || _list->IsAnimation(); }

void BoxMenu::UpdateMenu() {
    _list->Update();
    if (!_overlay->Update() || IsAnimation())
        return;
    const LegacyUIMenuWindow& window = _list->GetWindow();
    // At most one branch runs per update, so a pushed button can't open a popup while a key acts
    // on the list behind it.
    if (window.GetButton(receiveAllButton).GetPushedFlag())
        SelectTakeAll();
    else if (window.GetButton(boxFilterButton).GetPushedFlag())
        OpenFilter();
    else if (window.GetButton(boxSortButton).GetPushedFlag())
        OpenSort();
    else if (const std::int32_t page = _pageControl->GetTurnedPage())
        TurnPage(page);
    else
        UpdateKeys();
}

// Loading and showing pages

void BoxMenu::LoadPage(std::int32_t page, bool keepsPlace) {
    _page = page;
    _keepsPlace = keepsPlace;
    _overlay->StartConnection();
    // The range counts from 0 and includes both ends: page 3 asks for entries 40 to 59.
    RequestPage({(page - 1) * boxPageSize, page * boxPageSize - 1, GetSortCategory(_sortType)});
}

void BoxMenu::ShowPage(std::vector<Row> rows, std::int32_t count, std::string_view countText) {
    // A running receive request also counts as connecting, so _useItems is what tells the two
    // apart.
    if (!_overlay || !_overlay->IsConnecting() || !_useItems.empty()) // the menu isn't waiting for a page
        return;
    // Rounds up, with at least one page: 40 entries give 2 pages, 41 give 3, and 0 give 1.
    const std::int32_t pages = std::max((count + boxPageSize - 1) / boxPageSize, 1);
    // Happens when the last rows of the last page were received: on page 3 with 40 entries left,
    // page 2 is loaded instead. The connection isn't ended in between, so the next answer is still
    // accepted.
    if (_page > pages) // the page no longer exists
        return LoadPage(pages, _keepsPlace);
    _overlay->EndConnection();
    LegacyUIMenuWindow& window = _list->GetWindow();
    window.SetCount(countText);
    // Has to read rows before SetRows below moves them away.
    window.GetButton(receiveAllButton).SetEnableControlReserve(!rows.empty());
    window.SetButtonType(receiveAllButton, rows.empty() ? BoxButton::Invalid : BoxButton::Selected);
    _pageControl->SetPages(pages);
    _pageControl->SetCurrentPage(_page);
    _list->SetRows(std::move(rows));
    _list->ShowEmptyText(GetText(BoxNo::PRESENT_BOX_MENU_MSG_PRESENT_LIST_EMPTY), *GetFieldContext().uiCreator);
    if (_keepsPlace)
        _list->SetPrevScrollPosition();
    // The cursor is for keyboard and gamepad. A reload keeps the player's place, while a newly
    // chosen page starts from the default one.
    if (!_isTouch && _keepsPlace)
        _list->SetListViewRefreshSelectCursor();
    else if (!_isTouch)
        _list->SetListViewDefaultSelectCursorAndScroll();
    // The window opens when its first page has arrived; later pages find it open.
    if (!_list->IsOpen())
        _list->StartOpenAnimation();
    // Comes last because the hints depend on the new row count and cursor.
    UpdateInputButtonHint();
}

void BoxMenu::TurnPage(std::int32_t page) {
    // 0 means that there is no page to turn to.
    if (page == 0)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    LoadPage(page);
}

void BoxMenu::CreateFilterText(LegacyUISortFilterItem& popup) const {
    popup.CreatePresentBoxFilterText(*GetFieldContext().gameConfigData);
}

void BoxMenu::OpenFilter() {
    if (!_filterPopup)
        _filterPopup = std::make_unique<LegacyUISortFilterItem>(
            SortFilterTypeCategory::Filter, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *GetFieldContext().messageResource, *GetFieldContext().uiCreator);
    // Repeated at each opening, unlike the sort texts, which are created once with their popup.
    CreateFilterText(*_filterPopup);
    _filterPopup->SetFilterData(_filterList);
    // Another filter changes which entries each page holds, so the list starts again at page 1.
    _overlay->OpenSortFilter(*_filterPopup, [this] {
        _filterList = _filterPopup->GetFilterData();
        LoadPage(1);
    });
}

void BoxMenu::OpenSort() {
    if (!_sortPopup) {
        _sortPopup = std::make_unique<LegacyUISortFilterPresentBox>(
            SortFilterTypeCategory::Sort, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *GetFieldContext().messageResource, *GetFieldContext().uiCreator);
        _sortPopup->CreatePresentBoxSortText();
    }
    // The tags are the numeric values of PresentBoxSortType, which is why the selected type can be
    // cast back below.
    _sortPopup->SetSelectedIndexByTag(static_cast<std::int32_t>(_sortType));
    _overlay->OpenSortFilter(*_sortPopup, [this] {
        _sortType = static_cast<PresentBoxSortType>(_sortPopup->GetSelectedType());
        LoadPage(1);
    });
}

// Receiving items

void BoxMenu::SelectItem(const Row& row) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    AskToReceive({row});
}

void BoxMenu::SelectTakeAll() {
    if (_list->GetRowCount() == 0) // the keyboard can push the button on an empty page, too
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _overlay->ShowPopupYesNo(GetText(BoxNo::PRESENT_BOX_MENU_MSG_ALLGET_CONFIRM_POPUP_TITLE),
                             GetText(BoxNo::PRESENT_BOX_MENU_MSG_ALLGET_CONFIRM_POPUP_CONTENT), [this] {
                                 // Collects the rows when the player says yes, and takes those of
                                 // the shown page, not of the other pages.
                                 std::vector<Row> rows;
                                 for (std::int32_t i = 0; i < _list->GetRowCount(); ++i)
                                     rows.push_back(_list->GetRow(i));
                                 AskToReceive(std::move(rows));
                             });
}

// Needs at least one row, as the first one decides whether the player can receive at all. Both
// callers ensure this: one passes a single row, the other returns early on an empty page.
void BoxMenu::AskToReceive(std::vector<Row> rows) {
    if (!CanReceive(rows.front()))
        return _overlay->ShowPopupOk(
            "", GetFieldContext().messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL));
    // The merged total is for the confirmation window; the request works with the separate rows.
    TradeData gained;
    for (const Row& row : rows)
        TradeDataUtil::Merge(gained, row.tradeData);
    if (AddsUpItems())
        gained = TradeDataMerge().MergeTradeData(gained).GetTradeData();
    _overlay
        ->ShowTradeWindow(TradeType::None, gained, {},
                          [this, rows = std::move(rows)] {
                              // Set before SendReceive and only after the player agrees. Until
                              // EndReceiving clears it, ShowPage drops incoming pages.
                              _useItems = rows;
                              _overlay->StartConnection();
                              SendReceive();
                          })
        .setTitle(GetText(BoxNo::PRESENT_BOX_MENU_MSG_SELECTGET_CONFIRM_POPUP_TITLE));
}

// An empty text means success. The items are cleared first, because ShowPage would otherwise
// ignore the page that is loaded next.
void BoxMenu::EndReceiving(std::string_view failure) {
    _useItems.clear();
    if (failure.empty())
        return LoadPage(_page, true);
    // After a failure the connection ends so that the player can read the popup, and the page is
    // loaded when it is closed. After success, the connection simply continues into the reload.
    _overlay->EndConnection();
    _overlay->ShowPopupOk(GetAlertTitle(), failure, [this] { LoadPage(_page, true); });
}

// Keyboard and gamepad

void BoxMenu::InitInputControlTarget() {
    if (_isTouch)
        return;
    const auto move = [this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        // Vertical moves go to the list, horizontal ones turn the page.
        if (event.GetStepX() == 0)
            _list->InputNavigationMove(event);
        else if (event.wasPressed) // holding the key turns only one page
            TurnPage(_pageControl->GetPageAfter(event.GetStepX()));
    };
    // With a filter, one key has to reach two popups, so it opens a submenu; otherwise it goes
    // straight to sorting. The hints below test CanFilter too and must stay in step.
    const auto sortOrFilter = [this] {
        if (CanFilter())
            _overlay->OpenSubMenu([this] { OpenSort(); }, [this] { OpenFilter(); });
        else
            OpenSort();
    };
    SetKeys({.move = move,
             .submit = [this] { _list->InputNavigationSubmit(); },
             .context1 = [this] { SelectTakeAll(); },
             .context2 = sortOrFilter});
}

void BoxMenu::UpdateInputButtonHint() {
    using Hint = LegacyUIMenuInputButtonHintType;
    constexpr auto texts = &FieldMessageResource::presentBoxMenuMessage;
    constexpr MenuButtonHint sort{Hint::MenuContext2, &FieldMessageResource::fieldMessage,
                                  FieldMsgNo::FIELD_MSG_SORT_BUTTON};
    // The last value of a hint follows the current state: receiving needs a selected row, and
    // receiving all needs at least one row.
    _overlay->SetHints(
        {{Hint::MenuConfirm, texts, BoxNo::PRESENT_BOX_MENU_MSG_PRESENT_BUTTON_GET, _list->HasListViewSelectCursor()},
         MenuButtonHints::Back,
         {Hint::MenuContext1, texts, BoxNo::PRESENT_BOX_MENU_MSG_PRESENT_LIST_BUTTON_ALLGET, _list->GetRowCount() > 0},
         CanFilter() ? MenuButtonHints::SubMenu : sort});
}

} // namespace game
