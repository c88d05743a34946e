/*
 * Runs the quest list page: it builds the rows, shows details of the selected one, and lets the
 * player track a quest, auto-run or warp to it, and sort or filter the list. The tracked quest's
 * ID lives in the menu's shared result, not here; changing it is followed by a rebuild of the
 * list, from which the rows and the tracked quest's window take their new state. Update polls the
 * window buttons once per frame, while row selection and row buttons arrive through callbacks set
 * in the constructor. Auto-run and warp write their choice to the result and then finish the menu.
 */
#include "menus/quest/QuestMenuState.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/SaveData.h"
#include "data/player/quest/QuestEventManager.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldMain.h"
#include "field/info/OtherPlayers.h"
#include "field/quest/QuestManager.h"
#include "menus/SidePanelLayout.h"
#include "menus/quest/QuestMenuMain.h"
#include "menus/quest/QuestMenuStartInfo.h"
#include "menus/quest/QuestRowBuilder.h"
#include "menus/quest/UIQuestMenu.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvasManager.h"

#include <algorithm>

namespace game {
namespace {

using QuestPageNo = QuestMenuMsgNo;

// These are positions among the window's buttons, so they must stay below the count given to
// CreateButtons.
constexpr std::int32_t filterButton = 0, sortButton = 1;
constexpr auto questMenuTexts = &FieldMessageResource::questMenuMessage;

std::unique_ptr<LegacyUISortFilterQuest> CreateQuestPopup(SortFilterTypeCategory category,
                                                          const FieldContext& context) {
    return std::make_unique<LegacyUISortFilterQuest>(category,
                                                     UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
                                                     *context.messageResource, *context.uiCreator);
}

} // namespace

// The list must be constructed before the active window, which is placed under the parent of the
// list's window. Members are initialized in the order of their declaration, so the header has to
// keep _uiQuestList ahead of _activeWindow.
QuestMenuState::QuestMenuState(QuestMenuMain& context, UIQuestMenu& menuUI)
    : _context(context),
      _menuUI(menuUI),
      _uiQuestList(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                   *menuUI.GetFieldContext().uiCreator, *menuUI.GetFieldContext().messageResource),
      _activeWindow(static_cast<engine::RectTransform&>(*_uiQuestList.GetWindow().GetTransform().GetParent()),
                    *menuUI.GetFieldContext().messageResource, *menuUI.GetFieldContext().uiCreator) {
    const Message& field = menuUI.GetFieldContext().messageResource->fieldMessage;
    LegacyUIMenuWindow& window = _uiQuestList.GetWindow();
    window.CreateButtons(2);
    for (const auto& [index, text, x] : {std::tuple{filterButton, FieldMsgNo::FIELD_MSG_FILTER_BUTTON, 20.f},
                                         std::tuple{sortButton, FieldMsgNo::FIELD_MSG_SORT_BUTTON, 150.f}}) {
        window.SetButton(index, LegacyUIMenuWindow::ButtonType::Normal, field.GetMessage(text));
        window.SetButtonSize(index, 128);
        window.SetButtonPosition(index, x);
    }
    // Both callbacks capture this, so the page must stay at the same address for as long as the
    // list can call them.
    _uiQuestList.onSelected = [this](const Row* row, bool isTapped) { OnSelectQuestItem(row, isTapped); };
    _uiQuestList.onButton = [this](const Row& row, std::int32_t) {
        const std::int32_t index = _uiQuestList.FindRow([&](const Row& each) { return each.IsSame(row); });
        // The distance is measured before anything changes, because tracking the quest rebuilds
        // the rows and can move the cells. Without touch it's 0, so the effect starts with no
        // offset.
        const float below = _menuUI.IsTouch() ? GetWayUp(index) : 0;
        _uiQuestList.Select(index);
        OnPointerUpButton(row, below);
    };
}

QuestMenuState::~QuestMenuState() {
    _uiQuestList.Destroy();
    // A popup that the player never opened is still null.
    for (const auto* const popup : {&_uiSortPopup, &_uiFilterPopup})
        if (*popup)
            (*popup)->Destroy();
}

// The list is rebuilt and gets its default selection first; a row requested by startInfo then
// replaces that selection. If no row has the requested ID, the default stays and no button is
// triggered.
void QuestMenuState::Start(const QuestMenuStartInfo& startInfo) {
    _activeWindow.StopSelectEffect();
    UpdateQuestListAndDefaultSelected();
    _uiQuestList.StartOpenAnimation();
    _activeWindow.SetEnableControl(true);
    // Only the event page can be given a dungeon's ID. For any other start type the ID is compared
    // as a quest's, whatever isSelectItemQuest says.
    const bool isQuest = startInfo.startType != QuestMenuStartType::Event || startInfo.isSelectItemQuest;
    const std::int32_t index =
        _uiQuestList.FindRow([&](const Row& row) { return row.EqualsQuestId(startInfo.firstSelectItemId, isQuest); });
    if (index < 0)
        return;
    _uiQuestList.ScrollTo(index);
    _uiQuestList.Select(index);
    // The row is copied because tracking its quest replaces the list's rows while
    // OnPointerUpButton is still running.
    if (startInfo.isPushedButton)
        OnPointerUpButton(Row(_uiQuestList.GetRow(index)), 0);
}

void QuestMenuState::Close() {
    _uiQuestList.StartCloseAnimation();
    _activeWindow.SetEnableControl(false);
    _menuUI.CloseQuestInformation();
}

void QuestMenuState::Update() {
    _activeWindow.Update();
    _uiQuestList.Update();
    // Both windows go on updating during the list's animation, but their buttons have no effect
    // until it ends.
    if (IsAnimation())
        return;
    // At most one button is handled per frame, with auto-run first, then warp, filter and sort.
    // This keeps two actions from starting together, such as a warp prompt and a popup.
    if (_activeWindow.GetPushedAutoRunButton())
        OnPointerUpAutoRun();
    else if (_activeWindow.GetPushedWarpButton())
        OnPointerUpQuestWarp();
    else if (_uiQuestList.GetWindow().GetButton(filterButton).GetPushedFlag())
        OnPointerUpFilterButton();
    else if (_uiQuestList.GetWindow().GetButton(sortButton).GetPushedFlag())
        OnPointerUpSortButton();
}

void QuestMenuState::LocateObjects(float bottom) {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    // In landscape the bottom edge of the screen coordinates is taken off as well: with bottom 50
    // and getBottomY() 30, the list is 80 shorter than its full height.
    const float height = LegacyUIQuestList::Height - bottom - (Hardware::IsLandscape() ? coords.getBottomY() : 0);
    _uiQuestList.SetSize(LegacyUIQuestList::Width, height);
    LocateBesideSidePanel(_uiQuestList, bottom);
}

void QuestMenuState::SetWidgetsEnabled(bool enabled) {
    _uiQuestList.SetEnableControl(enabled);
    _activeWindow.SetEnableControl(enabled);
}

// Creating and showing the list

std::vector<UIQuestItemData> QuestMenuState::CreateRows(const QuestRowBuilder& builder) const {
    // The builder applies the filters, so only the rows that remain are sorted.
    std::vector<Row> rows = builder.CreateQuests(_filterList);
    SortQuests(rows);
    return rows;
}

// The comparison returns a negative number if left comes first, and the sort needs a strict "less
// than", hence "< 0". Rows that compare equal keep the order in which the builder made them. Any
// sort type other than IdDesc sorts in ascending order.
void QuestMenuState::SortQuests(std::vector<Row>& rows) const {
    const auto compare = _sortType == QuestSortType::IdDesc ? UIQuestItemSort::SortCompareByDefaultDesc
                                                            : UIQuestItemSort::SortCompareByDefaultAsc;
    std::ranges::stable_sort(rows, [=](const Row& left, const Row& right) { return compare(left, right) < 0; });
}

std::int32_t QuestMenuState::GetEmptyText() const { return QuestPageNo::QUEST_MENU_MSG_EMPTY_MAIN_QUEST; }

// Rebuilds everything that depends on the tracked quest, the filter or the sort order. It leaves
// selection and scrolling alone, so callers go through one of the two methods below, which settle
// them afterwards.
void QuestMenuState::UpdateItemList() {
    const FieldContext& context = _menuUI.GetFieldContext();
    const std::int32_t navigateId = _context.result.questNavigateId;
    const QuestRowBuilder builder(context, navigateId);
    _uiQuestList.SetRows(CreateRows(builder));
    _uiQuestList.ShowEmptyText(_menuUI.GetText(GetEmptyText()), *context.uiCreator);
    // The tracked quest is created apart from the rows and without the filter list, so its window
    // doesn't depend on its row being listed.
    auto active = builder.CreateActiveQuestData();
    // Only the change from a shown quest to none goes to ClearActiveQuest, which plays the
    // deselect effect. A new quest, or none while the window is already empty, is set directly.
    if (active || !_activeWindow.GetQuestData())
        _activeWindow.SetData(std::move(active), IsAutoRunEnabled(navigateId));
    else
        ClearActiveQuest();
}

// For the first display and for a new sort order or filter, where the old position means nothing.
// With touch no row is selected here; otherwise it's the first one, or -1 for an empty list.
void QuestMenuState::UpdateQuestListAndDefaultSelected() {
    UpdateItemList();
    _menuUI.CloseQuestInformation();
    if (!_menuUI.IsTouch()) {
        _uiQuestList.SetListViewDefaultSelectCursorAndScroll();
        _uiQuestList.SetListViewShowSelectCursor(true);
        _uiQuestList.Select(_uiQuestList.GetRowCount() > 0 ? 0 : -1);
    }
    ShowHints();
}

// Keeps the player's place when only the tracked quest has changed.
void QuestMenuState::UpdateQuestListAndRefreshSelected() {
    const std::int32_t before = _uiQuestList.GetSelectedIndex();
    // The selected row is copied, since UpdateItemList replaces the rows and the copy is needed to
    // find it again.
    const std::optional<Row> selected = before >= 0 ? std::optional(_uiQuestList.GetRow(before)) : std::nullopt;
    UpdateItemList();
    _uiQuestList.SetPrevScrollPosition();
    if (!_menuUI.IsTouch())
        _uiQuestList.SetListViewRefreshSelectCursor();
    const std::int32_t last = _uiQuestList.GetRowCount() - 1;
    if (last < 0)
        return _menuUI.CloseQuestInformation();
    const std::int32_t now = selected ? _uiQuestList.FindRow([&](const Row& row) { return row.IsSame(*selected); }) : 0;
    // If the row is gone, the selection stays at its index or moves to the last row: with index 4
    // selected and four rows left, row 3 is selected. If nothing was selected before, it's row 0.
    _uiQuestList.Select(now >= 0 ? now : std::min(before, last));
}

// A null row means that the selection was cleared. The sound is tied to a tap, so selections made
// by the code stay silent.
void QuestMenuState::OnSelectQuestItem(const Row* row, bool isTapped) {
    if (isTapped)
        SoundManager::PlaySE(row ? SoundConstant::SE_UI_SCREEN_OK : SoundConstant::SE_UI_SCREEN_CANCEL);
    if (row) {
        // The virtual call fills the information first, and only then is it shown, so that it
        // doesn't appear with the details of the previous row.
        ShowInformation(*row);
        _menuUI.ShowQuestInformation();
    } else {
        _menuUI.CloseQuestInformation();
    }
    ShowHints();
}

void QuestMenuState::ShowInformation(const Row& row) {
    const MasterDatas& masterDatas = *_menuUI.GetFieldContext().masterDatas;
    _menuUI.GetInformation().Open(masterDatas.masterQuestRewardData->GetById(row.questData->questRewardId),
                                  row.questData->questTitleName, row.progressList);
}

// Cells exist only for some of the rows. If the row is listed but has no cell, the call scrolls to
// it and still returns null, so the caller has to ask again later. A quest whose button isn't
// Order, such as one already tracked, counts as not listed.
engine::RectTransform* QuestMenuState::ShowOrderButton(std::int32_t questId) {
    const std::int32_t index = _uiQuestList.FindRow(
        [=](const Row& row) { return row.EqualsQuestId(questId, true) && row.GetButtonType() == ButtonType::Order; });
    engine::RectTransform* button = nullptr;
    _uiQuestList.ForEachCell([&](const LegacyUIQuestListItem& cell) {
        if (cell.allIndex == index)
            button = &cell.GetButtonTransform();
    });
    if (index >= 0 && !button)
        _uiQuestList.ScrollTo(index);
    return button;
}

// Tracked quest

float QuestMenuState::GetWayUp(std::int32_t index) {
    float way = 0;
    // Scrolling moves a cell without changing its own position, so both enter the sum: a cell at y
    // -300 with the scroll position at 100 gives 120 + 300 - 100 = 320. A row without a cell gives
    // 0.
    _uiQuestList.ForEachCell([&](const LegacyUIQuestListItem& cell) {
        if (cell.allIndex == index)
            way = 120 - cell.GetPosition().y - _uiQuestList.GetScrollData().scrollPosition.y;
    });
    return way;
}

void QuestMenuState::OnPointerUpButton(const Row& row, float below) {
    // OrderQuest also returns true after untracking, when the ID is 0. The select effect is only
    // for a newly tracked quest; untracking has its own effect through ClearActiveQuest.
    if (!OrderQuest(row) || _context.result.questNavigateId == 0)
        return;
    _activeWindow.StartSelectEffect(below);
    _menuUI.GetFieldContext().field->StopAutoBattleWithoutNotify();
}

bool QuestMenuState::OrderQuest(const Row& row) {
    if (row.GetButtonType() == ButtonType::Invisible)
        return false;
    // Inside a time-limited dungeon the tracked quest can't be changed. The player gets a popup
    // that names the dungeon, and the false result keeps OnPointerUpButton from going on.
    if (IsQuestEvent()) {
        const FieldContext& context = _menuUI.GetFieldContext();
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        _menuUI.ShowPopupOk(
            _menuUI.GetText(QuestPageNo::QUEST_MENU_MSG_EVENT_NOT_ALLOWED_ORDER_TITLE),
            _menuUI.GetText(QuestPageNo::QUEST_MENU_MSG_EVENT_NOT_ALLOWED_ORDER_SCRIPT,
                            context.questEventManager->GetDungeonNameByQuestEventId(*context.masterDatas)));
        return false;
    }
    // The button toggles: pressing it on the tracked quest stores 0, on another quest that quest's
    // ID. The ID must be stored before the update, which reads it to rebuild the rows and the
    // window.
    _context.result.questNavigateId = row.activeQuest ? 0 : row.GetId();
    UpdateQuestListAndRefreshSelected();
    return true;
}

bool QuestMenuState::IsQuestEvent() const {
    return _menuUI.GetFieldContext().questEventManager->EventData.isQuestEvent;
}
bool QuestMenuState::HasPartner() const {
    const SaveData& saveData = *_menuUI.GetFieldContext().saveData;
    return saveData.IsPartyMember(saveData.GetPartner().id);
}

bool QuestMenuState::IsAutoRunEnabled(std::int32_t questId) const {
    const FieldContext& context = _menuUI.GetFieldContext();
    const QuestProgressData* const progress =
        context.questManager->GetProgressData(questId, context.saveData->IsQuestOffer(questId));
    // Auto-run needs a goal on the map, so a mapGoalId of 0 rules it out, as does an active group
    // finder list. The null check comes first because a quest may have no progress data.
    return progress && progress->mapGoalId != 0 && !context.field->others->groupFinderInfoList.IsActive() &&
           context.field->IsAutoRunEnabled(progress->mapGoalId);
}

// The condition is checked again on the press, as it may have changed since the button was set up.
// If auto-run is no longer possible, the press offers the warp instead, which plays its own sound,
// so nothing is played before that.
void QuestMenuState::OnPointerUpAutoRun() {
    if (!IsAutoRunEnabled(_activeWindow.GetQuestData()->GetId()))
        return OnPointerUpQuestWarp();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _context.result.pushedAutoRun = true;
    _context.Finish();
}

// Requires a quest in the active window, which is dereferenced once the partner check has passed.
// Without a partner in the party the player only gets an alert.
void QuestMenuState::OnPointerUpQuestWarp() {
    const Message& texts = _menuUI.GetFieldContext().messageResource->fieldMessage;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (!HasPartner())
        return _menuUI.ShowPopupOk("", texts.GetMessage(FieldMsgNo::FIELD_MSG_WARP_ALERT_NOT_PARTNER));
    const Row& quest = *_activeWindow.GetQuestData();
    // The callback holds its own copy of warpData and not a reference to the quest, whose window
    // data can be replaced before the player answers. The result is written before Finish so that
    // the menu ends with it.
    _menuUI.ShowPopupYesNo(
        "", TextUtil::Replace(texts.GetMessage(FieldMsgNo::FIELD_MSG_WARP_CONFIRM_PAY), quest.warpPlaceName, "0"),
        [this, warp = quest.warpData] {
            _context.result.selectWarpData = warp;
            _context.Finish();
        });
}

// Sorting and filtering

void QuestMenuState::OnPointerUpSortButton() {
    // The popup is kept after its first use, so the current sort type has to be set in it only
    // once, when it's created.
    if (!_uiSortPopup) {
        _uiSortPopup = CreateQuestPopup(SortFilterTypeCategory::Sort, _menuUI.GetFieldContext());
        _uiSortPopup->CreateQuestSortText();
        _uiSortPopup->SetSelectedIndexByTag(static_cast<std::int32_t>(_sortType));
    }
    _menuUI.OpenSortFilter(*_uiSortPopup, [this] {
        _sortType = static_cast<QuestSortType>(_uiSortPopup->GetSelectedType());
        UpdateQuestListAndDefaultSelected();
    });
}

void QuestMenuState::OnPointerUpFilterButton() {
    if (!_uiFilterPopup) {
        _uiFilterPopup = CreateQuestPopup(SortFilterTypeCategory::Filter, _menuUI.GetFieldContext());
        // This call is virtual, so the event page can offer its own filters in the same popup.
        CreateFilterText(*_uiFilterPopup);
    }
    // The filter must be stored before the update, since CreateRows reads it from _filterList.
    _menuUI.OpenSortFilter(*_uiFilterPopup, [this] {
        _filterList = _uiFilterPopup->GetFilterData();
        UpdateQuestListAndDefaultSelected();
    });
}

// Keyboard and gamepad

void QuestMenuState::ShowHints() {
    using Tab = LegacyUIQuestInformation::TabType;
    using Hint = LegacyUIMenuInputButtonHintType;
    const Row* const row = _uiQuestList.GetListViewSelectCursorData();
    // Without a row under the cursor the button counts as Invisible, which disables the confirm
    // hint; its text then falls through to the order text.
    const ButtonType button = row ? row->GetButtonType() : ButtonType::Invisible;
    const std::int32_t confirm =
        button == ButtonType::Cancel             ? QuestPageNo::QUEST_MENU_MSG_QUEST_LIST_BUTTON_CANCEL
        : button == ButtonType::DungeonDeperture ? QuestPageNo::QUEST_MENU_MSG_EVENT_START_BUTTON
        : button == ButtonType::DungeonExit      ? QuestPageNo::QUEST_MENU_MSG_EVENT_NOT_DUNGEON_EXIT_TEXT
                                                 : QuestPageNo::QUEST_MENU_MSG_QUEST_LIST_BUTTON_ORDER;
    const LegacyUIQuestInformation& information = _menuUI.GetInformation();
    // The hint names the tab that a press would switch to, not the current one: while Progress is
    // open it offers Reward, provided that tab is enabled.
    const bool isProgress = information.GetTabType() == Tab::Progress;
    _menuUI.SetHints({{Hint::MenuConfirm, questMenuTexts, confirm, button != ButtonType::Invisible},
                      MenuButtonHints::Back,
                      {Hint::MenuContext1, questMenuTexts,
                       isProgress ? QuestPageNo::QUEST_MENU_MSG_QUEST_INFO_TAB_QUEST_REWARD
                                  : QuestPageNo::QUEST_MENU_MSG_QUEST_INFO_TAB_QUEST_PROGRESS,
                       information.IsOpen() && information.IsTabEnabled(isProgress ? Tab::Reward : Tab::Progress)},
                      MenuButtonHints::SubMenu});
}

void QuestMenuState::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    _uiQuestList.InputNavigationMove(event);
}

void QuestMenuState::OnInputNavigationContext1() {
    if (_menuUI.GetInformation().IsOpen())
        _menuUI.GetInformation().ToggleTab();
}

void QuestMenuState::OnInputNavigationContext2() {
    const Message& field = _menuUI.GetFieldContext().messageResource->fieldMessage;
    // The ID decides whether a quest is tracked, because UpdateItemList doesn't reset the window's
    // data itself when a quest is untracked. A null quest disables the warp and auto-run entries,
    // whose handlers dereference that data.
    const Row* const quest = _context.result.questNavigateId != 0 ? _activeWindow.GetQuestData() : nullptr;
    _context.OpenSubMenu(
        {{_menuUI.GetText(QuestPageNo::QUEST_MENU_MSG_QUEST_WINDOW_MOVE), [this] { OnPointerUpQuestWarp(); },
          quest && quest->warpData},
         {_menuUI.GetText(QuestPageNo::QUEST_MENU_MSG_QUEST_AUTORUN), [this] { OnPointerUpAutoRun(); },
          quest && IsAutoRunEnabled(quest->GetId())},
         {field.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON), [this] { OnPointerUpSortButton(); }},
         {field.GetMessage(FieldMsgNo::FIELD_MSG_FILTER_BUTTON), [this] { OnPointerUpFilterButton(); }}});
}

} // namespace game
