/*
 * Shows the articles of a shop page by page and turns clicks, taps and keys into selections, page
 * turns and exchanges. Load refills the items through the owner's callback and recounts the pages,
 * ShowPage hands one slice of the records to the window, and then a row is selected and the key
 * hints are renewed. A new filter or sort order starts again at page 1 through Open, while Reload
 * tries to keep page and selection. The owner must set its callbacks before calling Open.
 */
#include "menus/npcshop/LegacyUINpcShopItemList.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/NpcShopMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelLayout.h"
#include "ui/menuwidgets/itemlist/ListTopButtons.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

#include <algorithm>

namespace game {
namespace {

using ShopListNo = NpcShopMenuMsgNo;

// These must match the order in which the constructor passes the buttons to CreateListTopButtons:
// filter first, then sort.
constexpr std::int32_t shopFilter = 0, shopSort = 1; // indexes of the window's buttons

} // namespace

LegacyUINpcShopItemList::LegacyUINpcShopItemList(MenuOverlay& overlay)
    : items(overlay.GetFieldContext()),
      _overlay(overlay),
      _window(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
              *overlay.GetFieldContext().uiCreator, *overlay.GetFieldContext().messageResource),
      _pageControl(_window.GetWindow().GetTransform(), *overlay.GetFieldContext().uiCreator) {
    const FieldMessageResource& messages = *overlay.GetFieldContext().messageResource;
    _window.GetWindow().SetTitle(
        messages.npcShopMenuMessage.GetMessage(ShopListNo::NPC_SHOP_MENU_MSG_TITLE_CHANGE_ITEM));
    CreateListTopButtons(_window.GetWindow(),
                         {{messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON), 0},
                          {messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON), 160}},
                         *overlay.GetFieldContext().uiCreator);
    // The cursor serves keyboard and gamepad, so it is left out for touch control.
    _window.SetListViewShowSelectCursor(!overlay.IsTouch());
    _window.onButton = [this](const Row& row, std::int32_t button) {
        // Pushing a button in a row also selects that row, so that the details shown belong to the
        // article being exchanged or explained.
        if (onSelected)
            _window.Select(FindRow(row.shopUniqueId));
        if (button == static_cast<std::int32_t>(LegacyUINpcShopItem::PushedButtonType::Help))
            _overlay.TransitionItemHelp(row.GetHelpItemId());
        else
            Exchange(row);
    };
}

LegacyUINpcShopItemList::~LegacyUINpcShopItemList() {
    // The popups exist only if the player has opened them.
    if (_filterPopup)
        _filterPopup->Destroy();
    if (_sortPopup)
        _sortPopup->Destroy();
    _window.Destroy();
}

void LegacyUINpcShopItemList::StartCloseAnimation() {
    // The menu can be closed before the list was ever opened, for instance while it still waits
    // for the server.
    if (_window.IsOpen())
        _window.StartCloseAnimation();
}

bool LegacyUINpcShopItemList::IsAnimation() const { return _window.IsAnimation(); }

void LegacyUINpcShopItemList::Update() { _window.Update(); }

void LegacyUINpcShopItemList::UpdateButtons() {
    // Handles one action per frame, with the filter button first. If no page was turned, the page
    // control's 0 makes TurnPage do nothing.
    if (_window.GetWindow().GetButton(shopFilter).GetPushedFlag())
        OpenFilter();
    else if (_window.GetWindow().GetButton(shopSort).GetPushedFlag())
        OpenSort();
    else
        TurnPage(_pageControl.GetTurnedPage());
}

void LegacyUINpcShopItemList::LocateObjects(float bottom) { _window.LocateObject(bottom); }

void LegacyUINpcShopItemList::SetEnableControl(bool enabled) {
    _window.SetEnableControl(enabled && _window.IsOpen());
    _pageControl.SetEnableControl(enabled);
}

// Showing pages

void LegacyUINpcShopItemList::Load() {
    // Calls the owner's callback, not this method. It must be set, since calling an empty
    // std::function throws.
    load();
    const auto count = static_cast<std::int32_t>(items.records.size());
    // Rounds up to whole pages: 41 records give (41 + 19) / 20 = 3, and 40 give 59 / 20 = 2.
    // Without records the division gives 0, which is raised to 1 so that an empty page can be
    // shown.
    _pageControl.SetPages(std::max((count + ViewPageItemMax - 1) / ViewPageItemMax, 1));
}

void LegacyUINpcShopItemList::Open() {
    // Connected here and not in the constructor, because the owner assigns onSelected after
    // construction. It has to happen before ShowFirstRow makes the first selection.
    if (onSelected)
        _window.onSelected = [this](const Row* row, bool isTapped) { OnSelected(row, isTapped); };
    Load();
    // Open also runs after a change of filter or sort order, when the window is already open and
    // needs no opening animation.
    if (!_window.IsOpen())
        _window.StartOpenAnimation();
    ShowPage(1);
    ShowFirstRow();
}

void LegacyUINpcShopItemList::Reload() {
    Load();
    // An exchange can shorten the list. If page 3 was shown and 2 pages are left, the player gets
    // page 2.
    ShowPage(std::clamp(_pageControl.GetCurrentPage(), 1, _pageControl.GetPages()));
    _window.SetPrevScrollPosition();
    if (!_overlay.IsTouch())
        _window.SetListViewRefreshSelectCursor();
    // FindRow returns -1 when the selected article has left the page, and the first row is
    // selected instead.
    SelectRow(std::max(FindRow(_selectedId), 0));
    ShowHints();
}

void LegacyUINpcShopItemList::ShowPage(std::int32_t page) {
    const FieldContext& context = _overlay.GetFieldContext();
    // Pages count from 1. With 45 records, page 3 starts at 40 and ends at 40 + min(20, 5) = 45.
    // Both limits keep the iterators inside the records, so a page past the end becomes an empty
    // range.
    const auto first =
        items.records.begin() + std::min<std::ptrdiff_t>((page - 1) * ViewPageItemMax, std::ssize(items.records));
    const auto last = first + std::min<std::ptrdiff_t>(ViewPageItemMax, items.records.end() - first);
    _pageControl.SetCurrentPage(page);
    _window.SetRows({first, last});
    _window.ShowEmptyText(
        context.messageResource->npcShopMenuMessage.GetMessage(ShopListNo::NPC_SHOP_MENU_MSG_EMPTY_CHANGE_ITEM),
        *context.uiCreator);
}

void LegacyUINpcShopItemList::ShowFirstRow() {
    _window.ScrollTo(0);
    if (!_overlay.IsTouch())
        _window.SetListViewDefaultSelectCursorAndScroll();
    SelectRow(0);
    // The hints depend on the row under the cursor, so they come after the cursor has been placed.
    ShowHints();
}

void LegacyUINpcShopItemList::TurnPage(std::int32_t page) {
    if (page == 0)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    ShowPage(page);
    ShowFirstRow();
}

// Searches the rows of the current page, as the window holds no others.
std::int32_t LegacyUINpcShopItemList::FindRow(std::int32_t id) {
    return _window.FindRow([id](const Row& row) { return row.shopUniqueId == id; });
}

void LegacyUINpcShopItemList::SelectRow(std::int32_t index) {
    if (!onSelected)
        return;
    // An empty page has no row to select, so the null row is reported directly; the owner can then
    // hide its details.
    if (_window.GetRowCount() == 0)
        OnSelected(nullptr, false);
    else
        _window.Select(index);
}

void LegacyUINpcShopItemList::OnSelected(const Row* row, bool isTapped) {
    if (!row && isTapped) // tapping the selected row again keeps it selected
        return _window.Select(FindRow(_selectedId));
    // Selections made by the code, such as after turning a page, stay silent.
    if (isTapped)
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Remembered by id, because Reload replaces the rows and an index could then mean another
    // article.
    _selectedId = row ? row->shopUniqueId : -1;
    onSelected(row);
}

void LegacyUINpcShopItemList::OpenFilter() {
    const FieldContext& context = _overlay.GetFieldContext();
    if (!_filterPopup) {
        _filterPopup = std::make_unique<LegacyUISortFilterItem>(
            SortFilterTypeCategory::Filter, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *context.messageResource, *context.uiCreator);
        _filterPopup->CreateItemFilterText(*context.gameConfigData);
    }
    // Set on each opening from the filter in use, not from what the popup last contained.
    _filterPopup->SetFilterData(items.GetFilterList());
    _overlay.OpenSortFilter(*_filterPopup, [this] {
        items.SetFilterList(_filterPopup->GetFilterData());
        Open();
    });
}

void LegacyUINpcShopItemList::OpenSort() {
    const FieldContext& context = _overlay.GetFieldContext();
    if (!_sortPopup) {
        _sortPopup = std::make_unique<LegacyUISortFilterNpcShop>(
            SortFilterTypeCategory::Sort, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *context.messageResource, *context.uiCreator);
        _sortPopup->CreateNpcShopSortText();
    }
    // The sort type travels as a number: the popup's tags and GetSelectedType must use the values
    // of NpcShopSortType.
    _sortPopup->SetSelectedIndexByTag(static_cast<std::int32_t>(items.GetSortType()));
    _overlay.OpenSortFilter(*_sortPopup, [this] {
        items.SetSortType(static_cast<NpcShopSortType>(_sortPopup->GetSelectedType()));
        Open();
    });
}

void LegacyUINpcShopItemList::Exchange(const Row& row) {
    if (row.IsLackMaterialAndCharge()) // the keyboard can push a disabled button
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const std::int32_t most = row.GetExchangeMaxCount();
    // With fewer than two exchanges possible there is no quantity to ask for.
    if (most < 2)
        return onExchange(row, most);
    const Message& texts = _overlay.GetFieldContext().messageResource->npcShopMenuMessage;
    // The callback holds a copy of the row, since it runs after this method has returned and the
    // reference may no longer be valid.
    _overlay.BeginDialog().PromptNumber(texts.GetMessage(ShopListNo::NPC_SHOP_MENU_MSG_INPUT_NUMBER_TITLE),
                                        texts.GetMessage(ShopListNo::NPC_SHOP_MENU_MSG_INPUT_NUMBER_CONTENT), most,
                                        [this, row](std::int32_t count) { onExchange(row, count); });
}

// Keyboard and gamepad

void LegacyUINpcShopItemList::ShowHints() {
    // The row is null when the cursor is on nothing, and the exchange hint is then disabled.
    const Row* const row = _window.GetListViewSelectCursorData();
    _overlay.SetHints({{LegacyUIMenuInputButtonHintType::MenuConfirm, &FieldMessageResource::npcShopMenuMessage,
                        ShopListNo::NPC_SHOP_MENU_MSG_BUTTON_CHANGE, row && !row->IsLackMaterialAndCharge()},
                       MenuButtonHints::Back,
                       MenuButtonHints::SubMenu});
}

void LegacyUINpcShopItemList::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    // Sideways steps turn pages, but just on a fresh press: a held key passes 0, which TurnPage
    // ignores, so pages don't race by.
    if (event.GetStepX() != 0)
        return TurnPage(event.wasPressed ? _pageControl.GetPageAfter(event.GetStepX()) : 0);
    _window.InputNavigationMove(event);
    ShowHints();
}

void LegacyUINpcShopItemList::OnInputNavigationSubmit() { _window.InputNavigationSubmit(); }

void LegacyUINpcShopItemList::OnInputNavigationContext2() {
    _overlay.OpenSubMenu([this] { OpenSort(); }, [this] { OpenFilter(); });
}

} // namespace game
