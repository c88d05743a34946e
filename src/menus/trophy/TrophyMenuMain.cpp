/*
 * Shows the player's titles as a paged list and lets one of them be chosen or cleared. Start asks
 * the server for the owned titles if they are outdated, then for achievement progress; once that
 * has arrived, AddRow turns the master data into _rows, and CreateWidgets builds the list from
 * them. ShowPage copies one page of _rows into the list, and ShowDisplayed marks the copies by
 * _selectedId. A choice changes only _selectedId until StaysOpen sends it, and the server's answer
 * then closes the menu.
 */
#include "menus/trophy/TrophyMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/social/MasterTrophyData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "platform/Hardware.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/input/LegacyUIMenuInputButtonHintList.h"
#include "ui/widgets/list/LegacyUIPresentBoxPageControl.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

UICanvas& GetTrophyCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

} // namespace

TrophyMenuMain::TrophyMenuMain() = default;
// Destroy is called here and not left to a base destructor, where virtual calls would no longer
// reach this class's overrides.
TrophyMenuMain::~TrophyMenuMain() { Destroy(); }

void TrophyMenuMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}

void TrophyMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
    _isTouch = control == InputControlType::Touchscreen;
    Open(fieldContext);
    // An outdated title list is fetched first, and OnRecvTrophyEvent then asks for the
    // achievements. Otherwise that first step is skipped. Both ways end in
    // OnRecvAchievementMidListEvent, which makes the menu ready.
    if (fieldContext.userData->usableTrophyData.NeedsUpdate())
        fieldContext.sendBuffer->SendTrophyListReq();
    else
        fieldContext.sendBuffer->SendAchieveMidListReq();
    // The overlay does not exist before CreateWidgets, so this wait uses the shared icon.
    // OnRecvAchievementMidListEvent hides it again.
    fieldContext.connectingIcon->Show();
}

bool TrophyMenuMain::IsReady() { return _hasAchievements; }

const std::string& TrophyMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->statusMenuMessage.GetMessage(number);
}

// Needs finished _rows, since the count and the number of pages are taken from them once and not
// updated later.
void TrophyMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    // Starts from the title in use, so that closing without a change sends nothing.
    _selectedId = context.userData->usableTrophyData.playerTrophyId;
    _uiTrophyList = std::make_unique<LegacyUIListWindow<UIGrowthItemData, LegacyUIGrowthItem>>(
        GetTrophyCanvas(), *context.uiCreator, std::string(), UIGrowthRowLayout{.plateHeight = 136});
    _uiTrophyList->StandAtRight();
    _uiTrophyList->GetWindow().SetTitle(GetText(StatusMenuMsgNo::TROPHY_LIST_TITLE));
    _uiTrophyList->GetWindow().SetCount(std::to_string(_rows.size()));
    _uiTrophyList->onButton = [this](const UIGrowthItemData& row, std::int32_t /*button*/) { OnPushedRow(row); };
    _pageControl =
        std::make_unique<LegacyUIPresentBoxPageControl>(_uiTrophyList->GetWindow().GetTransform(), *context.uiCreator);
    const auto count = static_cast<std::int32_t>(_rows.size());
    // Rounds up, and gives an empty list one page. With 20 rows per page, 45 rows give (45 + 19) /
    // 20 = 3 pages, and 0 rows give 19 / 20 = 0, raised to 1.
    _pageControl->SetPages(std::max((count + ViewPageItemMax - 1) / ViewPageItemMax, 1));
    _overlay.emplace(context, _isTouch);
    _overlay->GetDialog().messageCanvas = UICanvasList::UICANVAS_SIDE_MENU;
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    InitInputControlTarget();
    // Must follow the creation of the page control and the overlay, because ShowPage sets the
    // current page and updates the overlay's button hints.
    ShowPage(1);
    _uiTrophyList->StartOpenAnimation();
}

// Creating the rows

void TrophyMenuMain::AddRow(const TrophyData& trophy, const std::vector<AchievementParameter>& achievements) {
    const FieldContext& context = GetFieldContext();
    const AchieveData* const achieve = context.masterDatas->masterAchieveData->GetById(trophy.achieveId);
    const AchievementParameter* const progress =
        achieve ? FindRow(achievements, &AchievementParameter::AchieveID, trophy.achieveId) : nullptr;
    // Ownership decides most of the cases below: an owned title is always listed, while one still
    // to be earned through an achievement needs progress data and a text that says how.
    const bool isOwned = context.userData->usableTrophyData.IsUsable(trophy.id);
    if (!isOwned && achieve && !progress)
        return; // the server has no data about the player's achievement yet
    // Reading progress is safe from null here: for a title that is not owned but has an
    // achievement, the return above has already handled missing progress. With a ConditionCount of
    // 10, a CurrentState of 9 still counts as before, and 10 does not.
    const bool isBefore = !isOwned && achieve && progress->CurrentState < achieve->ConditionCount;
    // Without an achievement, the title's own reward route is the explanation. With one, it is the
    // achievement's title for the state before or after its condition is met; owned titles use the
    // latter.
    const std::string& way = !achieve ? trophy.rewardRoute : isBefore ? achieve->BeforeTitle : achieve->AfterTitle;
    if (!isOwned && achieve && way.empty())
        return;
    UIGrowthItemData& row = _rows.emplace_back();
    // The tag carries the title's ID, by which ShowDisplayed and OnPushedRow recognize the row.
    row.tag = trophy.id;
    row.name = trophy.name;
    row.explanation = TextUtil::Replace(GetText(StatusMenuMsgNo::TROPHY_LIST_HOW_TO_GET), way);
    row.rank = row.maxRank = trophy.rareRank;
    row.enabled = isOwned;
    // Only this case gives a disabled row a button. OnPushedRow relies on that: a disabled row
    // with button text has an achievement to open. The button is left out while the partner is not
    // a party member.
    if (!isOwned && achieve && context.saveData->IsPartyMember(context.saveData->GetPartner().id))
        row.buttonText = GetText(StatusMenuMsgNo::TROPHY_LIST_BUTTON_ACHIEVEMENT);
}

// Derives the marks and the button text of an owned title from _selectedId alone, so it can be
// repeated on the same row after each change. Disabled rows keep the text that AddRow gave them.
void TrophyMenuMain::ShowDisplayed(UIGrowthItemData& row) const {
    if (!row.enabled)
        return;
    row.equipped = row.isUndo = row.tag == _selectedId;
    row.buttonText =
        GetText(row.isUndo ? StatusMenuMsgNo::TROPHY_LIST_BUTTON_DESELECT : StatusMenuMsgNo::TROPHY_LIST_BUTTON_SELECT);
}

// Pages count from 1. The rows are copied, so _rows keeps no selection state, and a choice made on
// one page shows up correctly when another page is filled.
void TrophyMenuMain::ShowPage(std::int32_t page) {
    _pageControl->SetCurrentPage(page);
    std::vector<UIGrowthItemData> rows;
    // With 45 rows, page 3 covers the indexes 40 to 44: it starts at 2 * 20, and its end of 60 is
    // cut to 45.
    for (std::size_t i = (page - 1) * ViewPageItemMax; i < std::min<std::size_t>(page * ViewPageItemMax, _rows.size());
         ++i)
        ShowDisplayed(rows.emplace_back(_rows[i]));
    _uiTrophyList->SetRows(std::move(rows));
    _uiTrophyList->ShowEmptyText(GetText(StatusMenuMsgNo::TROPHY_LIST_EMPTY), *GetFieldContext().uiCreator);
    if (!_isTouch)
        _uiTrophyList->SetListViewDefaultSelectCursorAndScroll();
    UpdateInputButtonHint();
}

// Page 0 means that there is no page to turn to, which is how callers can pass on the page
// control's result unchecked.
void TrophyMenuMain::TurnPage(std::int32_t page) {
    if (page == 0)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    ShowPage(page);
    _uiTrophyList->ScrollTo(0);
}

void TrophyMenuMain::OnPushedRow(const UIGrowthItemData& row) {
    // A row without button text has no action, such as a title that is not owned and has no
    // achievement.
    if (row.buttonText.empty())
        return;
    SoundManager::PlaySE(row.isUndo ? SoundConstant::SE_UI_SCREEN_CANCEL : SoundConstant::SE_UI_SCREEN_OK);
    if (!row.enabled) {
        const MasterDatas& masterDatas = *GetFieldContext().masterDatas;
        // The row knows only its title, so the achievement is looked up again through the title's
        // master data. GetResult hands it to the owner of the menu.
        _achieve = masterDatas.masterAchieveData->GetById(masterDatas.masterTrophyData->GetById(row.tag)->achieveId);
        return PopLevel(); // sends the selected title to the server; then the achievement is opened
    }
    // Pushing the selected title again clears the choice, and 0 stands for no title. If 5 is
    // selected, pushing 5 gives 0, while pushing 8 gives 8.
    _selectedId = row.isUndo ? 0 : row.tag;
    // Goes over all rows shown, because the previously selected one must lose its mark too. Rows
    // of other pages are brought up to date by ShowPage.
    for (std::int32_t i = 0; i < _uiTrophyList->GetRowCount(); ++i)
        ShowDisplayed(_uiTrophyList->GetRow(i));
    _uiTrophyList->RefreshRows();
    UpdateInputButtonHint();
}

void TrophyMenuMain::DestroyWidgets() {
    // The page control was built on the transform of the list's window, so it goes before the
    // list.
    _pageControl.reset();
    _uiTrophyList->Destroy();
    // From here on _overlay is empty, which OnRecvTrophyEvent checks before it uses it.
    _overlay.reset();
}

void TrophyMenuMain::LocateObjects() {
    constexpr float sidePanelWidth = 165, width = 552;
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const float left = coords.getLeftX(), right = coords.getRightX(), bottom = coords.getBottomY();
    // The overlay is placed first, because the space its hints take determines the height and
    // position of the list.
    const float hints = _overlay->LocateObjects();
    const bool isWide = Hardware::IsLandscape();
    // In landscape the top edge stays at 654 whatever the hints and the bottom margin are. With
    // hints of 40 and a bottom of 20, the height is 576 and the center is at 20 + 40 + 288 + 18 =
    // 366, so the list reaches from 78 to 654. In portrait the bottom margin is not subtracted and
    // moves the whole list up.
    const float height = 636 - hints - (isWide ? bottom : 0);
    const float room = static_cast<float>(coords.getWidth()) - sidePanelWidth - left - right;
    _uiTrophyList->SetSize(width, height);
    // In landscape the list keeps 18 units from the right margin. In portrait it is centered in
    // the room left beside the side panel.
    _uiTrophyList->SetPosition(-right - (isWide ? width / 2 + 18 : room / 2), bottom + hints + height / 2 + 18);
}

void TrophyMenuMain::SetWidgetsEnabled(bool enabled) {
    _uiTrophyList->SetEnableControl(enabled);
    _pageControl->SetEnableControl(enabled);
}
void TrophyMenuMain::StartCloseAnimation() {
    _uiTrophyList->StartCloseAnimation();
    _overlay->Close();
}
bool TrophyMenuMain::IsAnimation() const { return _uiTrophyList->IsAnimation(); }

void TrophyMenuMain::UpdateMenu() {
    _uiTrophyList->Update();
    // The overlay comes first: when its Update returns false, neither page turns nor keys are
    // handled in this frame.
    if (!_overlay->Update())
        return;
    if (const std::int32_t page = _pageControl->GetTurnedPage())
        TurnPage(page);
    else
        UpdateKeys();
}

// Keyboard and gamepad

void TrophyMenuMain::InitInputControlTarget() {
    // Vertical steps move the cursor in the list. Horizontal steps turn the page, but only on the
    // press itself, so a held key does not run through the pages.
    const auto move = [this](const LegacyUIMenuInputNavigationMoveEvent& event) {
        if (event.GetStepX() == 0)
            _uiTrophyList->InputNavigationMove(event);
        else if (event.wasPressed)
            TurnPage(_pageControl->GetPageAfter(event.GetStepX()));
    };
    if (!_isTouch)
        SetKeys({.move = move, .submit = [this] { _uiTrophyList->InputNavigationSubmit(); }});
}

void TrophyMenuMain::UpdateInputButtonHint() {
    using Hint = LegacyUIMenuInputButtonHintType;
    LegacyUIMenuInputButtonHintList* const hints = _overlay->GetHintList();
    if (!hints)
        return;
    const UIGrowthItemData* const row = _uiTrophyList->GetListViewSelectCursorData();
    // Matches the test in OnPushedRow, so the confirm hint is enabled just for rows that react.
    // The cursor may also be on no row, which gives null.
    const bool canConfirm = row && !row->buttonText.empty();
    _overlay->SetHints(MenuButtonHints::GetForAnswers());
    hints->SetHintName(Hint::MenuConfirm,
                       canConfirm ? row->buttonText : GetText(StatusMenuMsgNo::TROPHY_LIST_BUTTON_SELECT));
    hints->SetHintEnableColor(Hint::MenuConfirm, canConfirm);
    hints->Apply(); // fits the hint to the length of its text
}

// Server communication

// Returns true, which keeps the menu open, if the player has selected another title. The title is then sent to the
// server, and the response closes the menu.
bool TrophyMenuMain::StaysOpen() {
    // Compares with the title the server last confirmed, so selecting another title and then going
    // back to the first sends nothing.
    if (_selectedId == GetFieldContext().userData->usableTrophyData.playerTrophyId)
        return false;
    GetFieldContext().sendBuffer->SendTrophySet(GetFieldContext().saveData->GetPlayer().id, _selectedId);
    // Marks the overlay as connecting. OnRecvTrophyEvent ignores answers to a title change without
    // this mark.
    _overlay->StartConnection();
    return true;
}

void TrophyMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&TrophyMenuMain::OnRecvTrophyEvent, &TrophyMenuMain::OnRecvAchievementMidListEvent>(event);
}

void TrophyMenuMain::OnRecvAchievementMidListEvent(const AchievementMidListEvent& event) {
    // Only the first answer builds rows; another one would append every title a second time.
    if (std::exchange(_hasAchievements, true))
        return;
    const FieldContext& context = GetFieldContext();
    context.connectingIcon->Hide();
    std::vector<const TrophyData*> trophies;
    for (const TrophyData& trophy : context.masterDatas->masterTrophyData->records)
        trophies.push_back(&trophy);
    // Sorts pointers, which leaves the master data in its own order. The ID decides between equal
    // sort orders: (10, 7), (10, 3), (5, 9) become 9, 3, 7.
    std::ranges::sort(trophies, {}, [](const TrophyData* trophy) { return std::pair(trophy->sortOrder, trophy->id); });
    for (const TrophyData* const trophy : trophies)
        AddRow(*trophy, event.Achievement);
}

void TrophyMenuMain::OnRecvTrophyEvent(const TrophyEvent& event) {
    const FieldContext& context = GetFieldContext();
    UsableTrophyDataList& trophies = context.userData->usableTrophyData;
    if (event.Operation == TrophyOperationCode::RequestTrophyList) {
        // Must be stored before the achievements are requested, because AddRow checks ownership
        // against this list when they arrive.
        trophies.SetUsableTrophyIds(event.TrophyIdList);
        return context.sendBuffer->SendAchieveMidListReq();
    }
    if (event.Operation != TrophyOperationCode::SetTrophyId || !_overlay || !_overlay->IsConnecting())
        return;
    _overlay->EndConnection();
    if (event.Result == TrophyResult::Success) {
        // The stored title changes only if the answer is about the player's own character; the
        // menu closes in either case.
        if (event.CharacterId == context.saveData->GetPlayer().id)
            trophies.playerTrophyId = event.TrophyId;
        return Close();
    }
    // After a refusal the stored title stays as it was, and the menu closes once the player
    // confirms the message.
    _overlay->ShowPopupOk("",
                          GetText(event.Result == TrophyResult::NotHaveTrophyId
                                      ? StatusMenuMsgNo::TROPHY_ALERT_MESSAGE_NOT_OPENED
                                      : StatusMenuMsgNo::TROPHY_ALERT_MESSAGE_NOT_FOUND_CHARACTER),
                          [this] { Close(); });
}

} // namespace game
