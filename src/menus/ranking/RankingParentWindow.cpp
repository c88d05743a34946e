/*
 * Runs the ranking window, which shows either the top of a ranking or the part around the player's
 * own line. OpenPage empties the list and loads the first rows, which ShowFirst displays. After
 * that, UpdatePage either switches the page or lets LoadMore fetch rows when the list is scrolled
 * to an end, and Append or Prepend joins them to the loaded ones. Each reply that brings rows
 * passes CheckRanking first, so that rows from different updates of the ranking are not mixed. The
 * loaded rows are kept in _rankingItemDataList and handed to _uiList whenever they change.
 */
#include "menus/ranking/RankingParentWindow.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/NoticeBoardMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/social/MasterRankingData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using RankingPageNo = NoticeBoardMsgNo;

constexpr std::int32_t kPageButton = 0;

} // namespace

RankingParentWindow::RankingParentWindow(MenuOverlay& overlay, std::int32_t menuType)
    : _overlay(overlay),
      _fieldContext(overlay.GetFieldContext()),
      _uiList(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *_fieldContext.uiCreator,
              _fieldContext.messageResource->noticeBoardMessage, _fieldContext.saveData->GetPlayer().id) {
    CreateHeader();
    // The loop doesn't stop at a match, so if several records have this menu type, the last one
    // sets the category and the title.
    for (const RankingData& ranking : _fieldContext.masterDatas->masterRankingData->records)
        if (ranking.menuType == menuType) {
            _menuCategoryId = ranking.categoryId;
            std::string title = ranking.categoryName;
            // The name may contain line breaks, but the header has a single line for it.
            std::erase(title, '\n');
            _titleText->SetText(title);
        }
    _uiList.GetWindow().CreateButtons(1);
    _uiList.GetWindow().SetButtonPosition(kPageButton, 0);
    _uiList.SetListViewShowSelectCursor(!overlay.IsTouch());
    _uiList.StartOpenAnimation();
    // Comes last, because it uses the header texts, the button and the category ID that are set up
    // above.
    OpenPage(Page::RankingTop);
}

RankingParentWindow::~RankingParentWindow() { _uiList.Destroy(); }

const std::string& RankingParentWindow::GetText(std::int32_t number) const {
    return _fieldContext.messageResource->noticeBoardMessage.GetMessage(number);
}

// Header

CustomText& RankingParentWindow::CreateText(const LabelLayout& layout) {
    return CustomTextExtension::Place(_fieldContext.uiCreator->CreateText(), _uiList.GetWindow().GetTransform(),
                                      layout);
}

// The anchor is the top left corner of the window, so a negative y moves the text down from the
// top edge.
CustomText& RankingParentWindow::CreateHeading(float x, float y, engine::TextAnchor alignment, std::int32_t fontSize) {
    CustomText& text = CreateText({.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                                   .position = {x, y},
                                   .alignment = alignment,
                                   .fontSize = fontSize});
    text.SetOutlineEnabled(true);
    return text;
}

// Creates the widgets that ShowNothing and SetSummaryActive use without a null check, so it has to
// run before the first OpenPage.
void RankingParentWindow::CreateHeader() {
    engine::RectTransform& window = _uiList.GetWindow().GetTransform();
    constexpr auto center = engine::TextAnchor::MiddleCenter;
    _titleText = CreateHeading(144, -35, center, 22);
    CreateHeading(284, -35, center, 19).SetText(GetText(RankingPageNo::RANKING_MSG_TITLE_MIDDLE_MSG));
    _timeText = CreateHeading(338, -35, engine::TextAnchor::MiddleLeft, 22);
    _errorText = CreateHeading(244, -100, center, 22);
    _periodText = CreateText({.position = {0, 240}, .alignment = center, .fontSize = 19});
    _explainText = CreateText({.position = {0, 210}, .alignment = center, .fontSize = 19});
    _yourItem = std::make_unique<LegacyUIRankingItem>(window, *_fieldContext.uiCreator,
                                                      _fieldContext.messageResource->noticeBoardMessage,
                                                      _fieldContext.saveData->GetPlayer().id);
    // This row stands alone above the list instead of being placed by it, so its anchor and
    // position are set here.
    RectTransformExtension::SetAnchor(*_yourItem->rectTransform, RectTransformAnchor::Center);
    _yourItem->rectTransform->SetAnchoredPosition({0, 160});
    _separatorImage.emplace(window,
                            ImageLayout{.type = LegacyUIRawImage::ImageType::NinePatch,
                                        .slot = UIResource::COMMON_2,
                                        .part = {536, 496, 24, 8},
                                        .border = {8, 0, 8, 0},
                                        .position = {0, 118},
                                        .size = {420, 8}},
                            *_fieldContext.uiCreator);
}

// Shows the ranking's summary, or hides it after an error. The page around the player's own row never shows it.
void RankingParentWindow::SetSummaryActive(bool active) {
    const bool hasHeader = active && _page == Page::RankingTop;
    _periodText->SetActive(hasHeader);
    _explainText->SetActive(hasHeader);
    _yourItem->SetActive(hasHeader);
    _separatorImage->SetActive(hasHeader);
    _errorText->SetActive(!active);
    // Without a line of their own, players have no second page to switch to. _myLineNumber must
    // therefore be up to date before this is called.
    _uiList.GetWindow().GetButton(kPageButton).SetActive(active && _myLineNumber > 0);
}

void RankingParentWindow::ShowSummary(const RankingPointDataList& list) {
    constexpr std::int32_t intervals[] = {RankingPageNo::RANKING_MSG_EVERY_HOUR_TIMING_MSG,
                                          RankingPageNo::RANKING_MSG_EVERY_DAY_TIMING_MSG,
                                          RankingPageNo::RANKING_MSG_EVERY_WEEK_TIMING_MSG,
                                          RankingPageNo::RANKING_MSG_EVERY_SPECIFIC_MINUITES_TIMING_MSG};
    // CheckRanking compares later replies with this time to notice that the ranking was updated
    // between two loads.
    _latestUpdateTime = list.LatestUpdateTime;
    _timeText->SetText(list.LatestUpdateTime);
    _yourItem->SetData(list.MyRanking);
    _periodText->SetText(TextUtil::Replace(GetText(RankingPageNo::RANKING_MSG_SERVICE_INTERVAL_IN_CATEGORY_MSG),
                                           list.PeriodForCalculatingStart, list.PeriodForCalculatingEnd));
    // Categories 0 to 3 choose a text from the table. Any other value, such as -1 or 4, leaves the
    // previous text in place instead of reading outside the array.
    if (const std::int32_t interval = list.UpdateIntervalCategory; interval >= 0 && interval < std::ssize(intervals))
        _explainText->SetText(TextUtil::Replace(GetText(intervals[interval]), list.UpdateIntervalValue));
    SetSummaryActive(true);
}

// Empties the data and the visible list together. LoadMore relies on this: it tests the row count
// of _uiList before it reads the first and last elements of _rankingItemDataList.
void RankingParentWindow::ShowNothing(std::int32_t text) {
    _rankingItemDataList.clear();
    _uiList.SetRows({});
    _errorText->SetText(GetText(text));
    _timeText->SetText(GetText(RankingPageNo::RANKING_MSG_TITLE_TIME_UPDATE_DEFAULT));
    SetSummaryActive(false);
}

// Switching between the top ranks and the player's own rank

void RankingParentWindow::TurnPage() {
    if (_overlay.IsConnecting() || _myLineNumber == 0)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    OpenPage(_page == Page::RankingTop ? Page::RankingMine : Page::RankingTop);
}

void RankingParentWindow::OpenPage(Page page) {
    constexpr std::int32_t linesBeforeMine = 10;
    // Set before the calls below, because ShowHints and later ShowFirst and SetSummaryActive
    // depend on the current page.
    _page = page;
    _uiList.GetWindow().SetButton(kPageButton, LegacyUIMenuWindow::ButtonType::Normal,
                                  GetText(page == Page::RankingTop ? RankingPageNo::RANKING_MSG_MY_RANK_BUTTON_MSG
                                                                   : RankingPageNo::RANKING_MSG_POINT_TOP_BUTTON_MSG));
    _uiList.GetWindow().SetButtonSize(kPageButton, 200);
    _uiList.SetScrollArea(GetListHeight(), page == Page::RankingTop ? -70 : 0);
    ShowHints();
    // The old rows must go before the request is sent: with an empty list, CheckRanking accepts a
    // reply with a new update time instead of asking for another reload.
    ShowNothing(RankingPageNo::RANKING_MSG_NO_DATA_MSG);
    const std::int32_t before = page == Page::RankingTop ? 0 : std::max(0, _myLineNumber - linesBeforeMine - 1);
    Load(RankingListRequest::GetBelow(before), &RankingParentWindow::ShowFirst);
}

void RankingParentWindow::ShowFirst(RankingPointDataList list) {
    // An empty ranking is handled before CheckRanking, so it gets its own text and no popup. The
    // start of the period tells whether there is no ranking at all or just nobody in it.
    if (list.TotalRankingDataAmount == 0)
        return ShowNothing(list.PeriodForCalculatingStart.empty()
                               ? RankingPageNo::RANKING_MSG_OUT_OF_SERVICE_IN_CATEGORY_MSG
                               : RankingPageNo::RANKING_MSG_CANNOT_FIND_ANYBODY_IN_CATEGORY_MSG);
    if (!CheckRanking(list))
        return;
    _totalAmountOfData = list.TotalRankingDataAmount;
    // Must precede ShowSummary, which uses the line number to decide whether the page button is
    // visible.
    _myLineNumber = list.MyRanking.LineNumber;
    ShowSummary(list);
    _rankingItemDataList = std::move(list.RankingList);
    _uiList.SetRows(_rankingItemDataList);
    const std::int32_t mine =
        _uiList.FindRow([this](const RankingPointData& line) { return line.LineNumber == _myLineNumber; });
    // Without touch the cursor goes to the player's row or to the first row, with -1 for an empty
    // top page. With touch there is no cursor, so the list is scrolled to the player's row
    // instead.
    if (!_overlay.IsTouch())
        _uiList.SetListViewSelectCursorByIndex(_page == Page::RankingMine ? mine : _uiList.GetRowCount() > 0 ? 0 : -1);
    else if (_page == Page::RankingMine && mine >= 0)
        _uiList.ScrollTo(mine);
}

// Compares with the server's time, not the device's clock. The limits are exclusive, and a period
// with an unreadable start or end counts as out of service.
bool RankingParentWindow::IsInService(const RankingPointDataList& list) const {
    const auto begin = DateTime::Parse(list.PeriodForCalculatingStart),
               end = DateTime::Parse(list.PeriodForCalculatingEnd);
    const std::int64_t now = _fieldContext.serverDateTime.ticks;
    return begin && end && begin->ticks < now && now < end->ticks;
}

// Loading more rows

void RankingParentWindow::Load(RankingListRequest::Lines lines,
                               void (RankingParentWindow::*show)(RankingPointDataList list)) {
    // Replacing the request destroys the previous one, which then can't call back any more, so at
    // most one reply is awaited.
    _rankingListRequest = std::make_unique<RankingListRequest>(lines, _menuCategoryId, *_fieldContext.saveData,
                                                               *_fieldContext.gameConfigData);
    _rankingListRequest->OnFailedRequest = [this] { OnFailedRanking(); };
    _rankingListRequest->OnResultRequest = [this, show](RankingPointDataList list) {
        _overlay.EndConnection();
        // After a success, the position of an earlier failure may trigger loading again.
        _failedPosition.reset();
        (this->*show)(std::move(list));
    };
    _overlay.StartConnection();
    _rankingListRequest->Send();
}

void RankingParentWindow::OnFailedRanking() {
    _overlay.EndConnection();
    // LoadMore skips exactly this position. Otherwise a list resting at its end would repeat the
    // failed request, and its popup, at each update; the player has to scroll to try again.
    _failedPosition = _uiList.GetScrollData().scrollPosition.y;
    _overlay.ShowPopupOk("", GetText(RankingPageNo::RANKING_MSG_API_REQUEST_FAILED));
}

void RankingParentWindow::UpdatePage() {
    if (_uiList.GetWindow().GetButton(kPageButton).GetPushedFlag())
        TurnPage();
    else
        LoadMore();
}

void RankingParentWindow::LoadMore() {
    // hidden is the height of the rows that don't fit, and thus the largest scroll position. With
    // 20 rows of 80 and a list height of 500 it would be 1600 - 500 = 1100.
    const float position = _uiList.GetScrollData().scrollPosition.y,
                hidden = static_cast<float>(_uiList.GetRowCount() * LegacyUIRankingItem::Height) - GetListHeight();
    // Also covers the empty list, for which front() and back() below would be undefined. An unset
    // _failedPosition equals no position.
    if (hidden <= 0 || position == _failedPosition)
        return;
    const std::int32_t first = _rankingItemDataList.front().LineNumber, last = _rankingItemDataList.back().LineNumber;
    if (position <= 1 && first > 1)
        Load(RankingListRequest::GetAbove(first), &RankingParentWindow::Prepend);
    else if (position >= hidden - 1 && last < _totalAmountOfData)
        Load(RankingListRequest::GetBelow(last), &RankingParentWindow::Append);
}

// Returns true if the reply may be shown with the loaded rows. On false a message has already been
// given, and the caller must leave the rows unchanged.
bool RankingParentWindow::CheckRanking(const RankingPointDataList& list) {
    if (!IsInService(list)) {
        ShowNothing(RankingPageNo::RANKING_MSG_SERVICE_ALREADY_CLOSED_IN_CATEGORY_MSG);
        _overlay.ShowPopupOk("", GetText(RankingPageNo::RANKING_MSG_SERVICE_ALREADY_CLOSED_MSG));
        return false;
    }
    if (_rankingItemDataList.empty() || list.LatestUpdateTime == _latestUpdateTime)
        return true;
    // The player may have moved in the updated ranking, and OpenPage uses this number to choose
    // the lines to load.
    _myLineNumber = list.MyRanking.LineNumber;
    _overlay.ShowPopupOk("", GetText(RankingPageNo::RANKING_MSG_API_UPDATE_MSG), [this] { OpenPage(_page); });
    return false;
}

void RankingParentWindow::Append(RankingPointDataList list) {
    if (!CheckRanking(list))
        return;
    // Saved before SetRows and restored after it, so the list stays where the player has scrolled
    // to.
    const auto place = _uiList.GetScrollData();
    _totalAmountOfData =
        list.RankingList.empty() ? _rankingItemDataList.back().LineNumber : list.TotalRankingDataAmount;
    std::ranges::move(list.RankingList, std::back_inserter(_rankingItemDataList));
    _uiList.SetRows(_rankingItemDataList);
    _uiList.SetScrollData(place);
}

// Inserts rows at the top, and adjusts the scroll position, so that the visible rows don't move.
void RankingParentWindow::Prepend(RankingPointDataList list) {
    if (!CheckRanking(list))
        return;
    auto place = _uiList.GetScrollData();
    if (list.RankingList.empty()) { // the ranking has rows above the loaded ones, so loading has failed
        _failedPosition = place.scrollPosition.y;
        return;
    }
    // Counted before the old rows are appended to the same vector, since only the new ones shift
    // the view.
    const auto added = static_cast<std::int32_t>(list.RankingList.size());
    std::ranges::move(_rankingItemDataList, std::back_inserter(list.RankingList));
    _rankingItemDataList = std::move(list.RankingList);
    _uiList.SetRows(_rankingItemDataList);
    // The offset is in units of height and the top in rows: 20 new rows move them by 1600 and 20.
    place.scrollPosition.y += static_cast<float>(added * LegacyUIRankingItem::Height);
    place.listViewTop += added;
    // A negative index means that no row is selected, and it has to stay negative.
    if (place.listViewSelectCursorIndex >= 0)
        place.listViewSelectCursorIndex += added;
    _uiList.SetScrollData(place);
}

// Input, closing and hints

void RankingParentWindow::SetEnableControl(bool enabled) { _uiList.SetEnableControl(enabled); }

void RankingParentWindow::StartCloseAnimation() {
    // Destroying the request keeps a late reply from changing the closing window. Its handlers
    // then can't end the connection, so that is done here.
    _rankingListRequest.reset();
    _overlay.EndConnection();
    _uiList.StartCloseAnimation();
}

// The hint names the page that the button leads to, not the current one, so it has to be renewed
// whenever _page changes.
void RankingParentWindow::ShowHints() {
    using Hint = LegacyUIMenuInputButtonHintType;
    _overlay.SetHints({MenuButtonHints::Back,
                       {Hint::MenuContext1, &FieldMessageResource::noticeBoardMessage,
                        _page == Page::RankingTop ? RankingPageNo::RANKING_MSG_MY_RANK_BUTTON_MSG
                                                  : RankingPageNo::RANKING_MSG_POINT_TOP_BUTTON_MSG}});
}

} // namespace game
