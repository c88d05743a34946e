/*
 * Runs the quest menu page where the player chooses a category, browses its contents and applies
 * for one. Start determines the first category and, on newer protocols, asks for the received
 * rewards before showing it. SelectMenu loads a category into _data,
 * UpdateItemListAndDefaultSelected puts one page of it into the list, and OnSelectGroupFinderItem
 * keeps the description and the key hints in step with the selection. Update handles the buttons,
 * while server responses come in through ReceiveEvents as long as the menu is connecting. A
 * successful application finishes the whole menu.
 */
#include "menus/groupfinder/GroupFinderMenuMain.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/GroupFinderMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/activity/MasterGroupBattleIntervalData.h"
#include "data/master/activity/MasterGroupFinderData.h"
#include "data/master/activity/MasterGroupFinderIntervalData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldMain.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "field/info/OtherPlayers.h"
#include "field/quest/MissionAchievementManager.h"
#include "menus/groupfinder/GroupFinderRefusal.h"
#include "menus/quest/QuestMenuMain.h"
#include "menus/quest/UIQuestMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "ui/menuwidgets/itemlist/ListTopButtons.h"
#include "ui/menuwidgets/sortfilter/SocialSortFilters.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIResource.h"
#include "ui/panel/media/UIWebView.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using FinderNo = GroupFinderMenuMsgNo;

// This is a pointer to a member, because the key hints name their message table instead of passing
// a text.
constexpr auto finderTexts = &FieldMessageResource::groupFinderMenuMessage;
constexpr std::int32_t groupBattleHelp = 727; // default help page for group battles

} // namespace

// One entry ties a category to the start type that opens it, its texts and its protocol version.
// Lookups go by type or by startType, so both must be unique in the table.
struct GroupFinderMenuMain::Kind {
    MenuType type;
    GroupFinderMenuStartType startType;
    // These are message numbers for GetText: the category's button, the title of its list, and the
    // text for an empty list.
    std::int32_t button, title, emptyText;
    std::int32_t version; // the minimum protocol version that supports this category
};
// The order here is also the order of the buttons. Boss battles and events take the dungeon's
// message numbers plus 1 and plus 2, so in each of the three groups these messages must stay
// consecutive.
const GroupFinderMenuMain::Kind GroupFinderMenuMain::kinds[] = {
    {MenuType::Roulette, GroupFinderMenuStartType::Roulette, FinderNo::GROUP_FINDER_MENU_ROOT_ROULETTE,
     FinderNo::GROUP_FINDER_LIST_TITLE_ROULETTE, FinderNo::GROUP_FINDER_LIST_MESSAGE_NO_ROULETTE,
     NetworkVersionConstant::ContentRouletteVer},
    {MenuType::Dungeon, GroupFinderMenuStartType::Dungeon, FinderNo::GROUP_FINDER_MENU_ROOT_DUNGEON,
     FinderNo::GROUP_FINDER_LIST_TITLE_DUNGEON, FinderNo::GROUP_FINDER_LIST_MESSAGE_NO_DUNGEON, 0},
    {MenuType::BossBattle, GroupFinderMenuStartType::BossBattle, FinderNo::GROUP_FINDER_MENU_ROOT_DUNGEON + 1,
     FinderNo::GROUP_FINDER_LIST_TITLE_DUNGEON + 1, FinderNo::GROUP_FINDER_LIST_MESSAGE_NO_DUNGEON + 1, 0},
    {MenuType::Event, GroupFinderMenuStartType::Event, FinderNo::GROUP_FINDER_MENU_ROOT_DUNGEON + 2,
     FinderNo::GROUP_FINDER_LIST_TITLE_DUNGEON + 2, FinderNo::GROUP_FINDER_LIST_MESSAGE_NO_DUNGEON + 2, 0},
    {MenuType::GroupBattle, GroupFinderMenuStartType::GroupBattle, FinderNo::GROUP_FINDER_MENU_ROOT_GROUP_BATTLE,
     FinderNo::GROUP_FINDER_LIST_TITLE_GROUP_BATTLE, FinderNo::GROUP_FINDER_LIST_MESSAGE_NO_GROUP_BATTLE,
     NetworkVersionConstant::GroupBattleVer},
};

// Members are initialized in the order of their declaration, and the page control is placed in the
// list's window, so the list must be declared before it.
GroupFinderMenuMain::GroupFinderMenuMain(QuestMenuMain& context, UIQuestMenu& menuUI)
    : _context(context),
      _menuUI(menuUI),
      _fieldContext(menuUI.GetFieldContext()),
      _groupFinderInfoList(_fieldContext.field->others->groupFinderInfoList),
      _uiContentList(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), *_fieldContext.uiCreator,
                     *_fieldContext.messageResource),
      _pageControl(_uiContentList.GetWindow().GetTransform(), *_fieldContext.uiCreator),
      _uiContentDesc(_fieldContext) {
    CreateListTopButtons(
        _uiContentList.GetWindow(),
        {{_fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_SORT_BUTTON), 160}},
        *_fieldContext.uiCreator);
    // The callback receives a row, not its position, so the index on the current page is found
    // through the content it points to.
    _uiContentList.onChosen = [this](const Row& row) {
        const std::int32_t index =
            _uiContentList.FindRow([&](const Row& each) { return each.contentData == row.contentData; });
        // OnSelectGroupFinderItem ignores the row that is already selected, so no sound is played
        // for it either.
        if (index != _uiContentList.GetSelectedIndex())
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        OnSelectGroupFinderItem(index);
    };
    // One of the hints names the tab to switch to, so it changes with the tab.
    _uiContentDesc.changedTabCallback = [this] { ShowHints(); };
    _uiContentDesc.questRewardPointerUpCallBack = [this](std::int32_t itemId) { _menuUI.TransitionItemHelp(itemId); };
}

GroupFinderMenuMain::~GroupFinderMenuMain() {
    // If the menu ends with the help page open, Update no longer gets to turn the network error
    // check on again.
    if (_uiWebView) {
        _uiWebView->setDestroyImmediately();
        _fieldContext.field->fieldContext.networkErrorCheckDisabled = false;
    }
    if (_uiGroupBattleNewIcon)
        _uiGroupBattleNewIcon->Destroy();
    if (_uiContentSortPopup)
        _uiContentSortPopup->Destroy();
    _uiContentList.Destroy();
    _uiContentDesc.Destroy();
}

const std::string& GroupFinderMenuMain::GetText(std::int32_t number) const {
    return _fieldContext.messageResource->groupFinderMenuMessage.GetMessage(number);
}

// Categories

bool GroupFinderMenuMain::IsOffered(MenuType type) const {
    // The type must be in the table: the search result is used without a check, so None must not
    // be passed.
    return _fieldContext.gameConfigData->IsNetworkVersionLater(std::ranges::find(kinds, type, &Kind::type)->version);
}

GroupFinderMenuMain::MenuType GroupFinderMenuMain::GetMenuType(GroupFinderMenuStartType startType) const {
    if (startType == GroupFinderMenuStartType::None && !_menuUI.IsTouch())
        return MenuType::None; // the player first selects a category
    // A start type without an entry, such as None on a touchscreen, leads to Roulette. If the
    // protocol is too old for the category found, Dungeon takes its place.
    const Kind* const kind = std::ranges::find(kinds, startType, &Kind::startType);
    const MenuType type = kind != std::end(kinds) ? kind->type : MenuType::Roulette;
    return IsOffered(type) ? type : MenuType::Dungeon;
}

void GroupFinderMenuMain::Start(const QuestMenuStartInfo& startInfo) {
    // Both values are kept in members because the category may be opened only later, when the
    // rewards have arrived.
    _firstMenuType = GetMenuType(startInfo.groupFinderMenuStartType);
    _firstSelectContentId = startInfo.firstSelectItemId;
    _menuType = MenuType::None;
    if (_menuUI.IsTouch()) {
        std::vector<SideMenuButtonData> buttons;
        // The tag of each button is the number of its category, which OnPushedButton and
        // ShowGroupBattleNewIcon rely on.
        for (const Kind& kind : kinds)
            if (IsOffered(kind.type))
                buttons.push_back({static_cast<std::int32_t>(kind.type), SideMenuIcon::General, GetText(kind.button)});
        _context.OpenPageLevel(std::move(buttons));
        ShowGroupBattleNewIcon();
    }
    // Older protocols have no request for received rewards, so the category opens immediately.
    // Otherwise OnRecvGroupFinderReceivedReward opens it.
    _isWaitingForRewards =
        _fieldContext.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::ContentRouletteVer);
    if (!_isWaitingForRewards)
        return SelectMenu(_firstMenuType);
    _fieldContext.sendBuffer->SendGroupFinderReceivedRewardReq();
    // ReceiveEvents passes on responses only while the menu is connecting, so without this the
    // answer would never be handled.
    _menuUI.StartConnection();
}

void GroupFinderMenuMain::OpenRootMenu() {
    std::vector<QuestMenuMain::SubMenuEntry> rows;
    for (const Kind& kind : kinds)
        if (IsOffered(kind.type))
            rows.push_back({GetText(kind.button), [this, type = kind.type] { SelectMenu(type); }});
    // None stands for the list of categories; GoBack and OnClosedSubMenu depend on it.
    _menuType = MenuType::None;
    _context.OpenSubMenu(std::move(rows));
}

// Marks the group battle button as new until the player first selects it.
void GroupFinderMenuMain::ShowGroupBattleNewIcon() {
    ImproveUISidePanel* const panel = _fieldContext.uiField->uiImproveSidePanel->GetCurrentSidePanel();
    ImproveUISideMenuButton* const button =
        panel ? panel->GetMenuButtonByTag(static_cast<std::int32_t>(MenuType::GroupBattle)) : nullptr;
    // The button is missing if there is no side panel or the category isn't offered.
    if (!button || _fieldContext.saveData->configData.IsGroupBattleHelpConfirmed())
        return;
    if (!_uiGroupBattleNewIcon)
        _uiGroupBattleNewIcon = std::make_unique<LegacyUIRawImage>(
            button->GetTransform(),
            ImageLayout{.slot = UIResource::COMMON_LOCALIZE_2,
                        .part = {336, 232, 56, 24},
                        .anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                        .position = {35, -12},
                        .size = {56, 24}},
            *_fieldContext.uiCreator);
    _uiGroupBattleNewIcon->SetActive(true);
}

void GroupFinderMenuMain::OnPushedButton(std::int32_t tag) {
    // Pressing the button of the open category does nothing, so its page and selection are kept.
    if (const auto type = static_cast<MenuType>(tag); type != _menuType)
        SelectMenu(type);
}

void GroupFinderMenuMain::SelectMenu(MenuType type) {
    if (type == MenuType::None)
        return OpenRootMenu();
    // None was handled above, so the type has an entry in the table.
    const Kind& kind = *std::ranges::find(kinds, type, &Kind::type);
    _menuType = type;
    if (_menuUI.IsTouch())
        _context.SelectPageButton(static_cast<std::int32_t>(type));
    // Content categories are numbered one lower than menu types, so type 3 becomes category 2.
    // Both enums must keep the same order.
    _data.SetContentCategory(static_cast<GroupFinderContentCategory>(static_cast<std::int32_t>(type) - 1));
    _data.InitContentList(_fieldContext);
    _uiContentList.GetWindow().SetTitle(GetText(kind.title));
    _uiContentList.GetWindow().SetCount(std::to_string(_data.dataList.size()));
    const auto count = static_cast<std::int32_t>(_data.dataList.size());
    // The division rounds up. If a page held 10 rows, 21 contents would give (21 + 9) / 10 = 3
    // pages. An empty category still has one page.
    _pageControl.SetPages(std::max((count + ViewPageItemMax - 1) / ViewPageItemMax, 1));
    UpdateItemListAndDefaultSelected(1);
    if (!_uiContentList.IsOpen())
        _uiContentList.StartOpenAnimation();
    // The exchange applies the requested content only to the first category opened; 0 means that
    // none was requested. This comes after the first page is shown, since it may replace that page
    // and selection.
    if (const std::int32_t contentId = std::exchange(_firstSelectContentId, 0))
        SelectGroupFinderListByContentId(contentId);
    if (type != MenuType::GroupBattle || !_uiGroupBattleNewIcon)
        return;
    // The saved flag keeps the icon from being created again the next time the menu opens.
    _fieldContext.saveData->configData.SetGroupBattleHelpConfirmed(true);
    std::exchange(_uiGroupBattleNewIcon, nullptr)->Destroy();
}

// Listing and selecting contents

void GroupFinderMenuMain::UpdateItemListAndDefaultSelected(std::int32_t page) {
    const Kind& kind = *std::ranges::find(kinds, _menuType, &Kind::type);
    const std::vector<Row>& all = _data.dataList;
    // Pages start at 1. With 10 rows per page and 21 contents, page 3 covers the range from 20 up
    // to, but not including, 21. The limits turn a page past the end into an empty list.
    const auto begin = std::min(static_cast<std::size_t>((page - 1) * ViewPageItemMax), all.size()),
               end = std::min(begin + ViewPageItemMax, all.size());
    _pageControl.SetCurrentPage(page);
    _uiContentList.SetRows(
        {all.begin() + static_cast<std::ptrdiff_t>(begin), all.begin() + static_cast<std::ptrdiff_t>(end)});
    _uiContentList.ShowEmptyText(GetText(kind.emptyText), *_fieldContext.uiCreator);
    // The cursor is only for keyboard and gamepad.
    if (!_menuUI.IsTouch()) {
        _uiContentList.SetListViewDefaultSelectCursorAndScroll();
        _uiContentList.SetListViewShowSelectCursor(true);
    }
    // An empty page passes -1, which clears the selection and closes the description.
    OnSelectGroupFinderItem(begin < end ? 0 : -1);
}

void GroupFinderMenuMain::SelectGroupFinderListByContentId(std::int32_t contentId) {
    const auto row = std::ranges::find(_data.dataList, contentId, [](const Row& each) { return each.contentData->id; });
    // If the category doesn't contain the content, the first page and its default selection
    // remain.
    if (row == _data.dataList.end())
        return;
    const auto index = static_cast<std::int32_t>(row - _data.dataList.begin());
    // The index counts through the whole category, but the list knows only one page. With 10 rows
    // per page, index 23 is row 3 on page 3.
    UpdateItemListAndDefaultSelected(index / ViewPageItemMax + 1);
    _uiContentList.ScrollTo(index % ViewPageItemMax);
    if (!_menuUI.IsTouch())
        _uiContentList.SetListViewSelectCursorByIndex(index % ViewPageItemMax);
    OnSelectGroupFinderItem(index % ViewPageItemMax);
}

const UIGroupFinderListItemData* GroupFinderMenuMain::GetSelected() {
    const std::int32_t index = _uiContentList.GetSelectedIndex();
    // The pointer refers to a row held by the list, so don't keep it after the rows are replaced.
    return index < 0 ? nullptr : &_uiContentList.GetRow(index);
}

void GroupFinderMenuMain::OnSelectGroupFinderItem(std::int32_t index) {
    // Selecting the same row again would only reload its description. An index of -1 must pass, so
    // that an open description gets closed.
    if (index >= 0 && index == _uiContentList.GetSelectedIndex())
        return;
    _uiContentList.Select(index);
    if (const Row* const row = GetSelected()) {
        _uiContentDesc.SetContentData(*row);
        // The panel stays open when the selection moves between rows; only its contents change.
        if (!_uiContentDesc.IsOpen())
            _uiContentDesc.StartOpenAnimation();
    } else if (_uiContentDesc.IsOpen()) {
        _uiContentDesc.StartCloseAnimation();
    }
    ShowHints();
}

void GroupFinderMenuMain::OnPointerUpGroupFinderListPager(std::int32_t page) {
    // Update passes the pager's result in every frame, and 0 means that no page was turned.
    if (page == 0)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    UpdateItemListAndDefaultSelected(page);
}

void GroupFinderMenuMain::OnPointerUpSortButton() {
    if (!_uiContentSortPopup) {
        _uiContentSortPopup = std::make_unique<LegacyUISortFilterGroupFinder>(
            SortFilterTypeCategory::Sort, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *_fieldContext.messageResource, *_fieldContext.uiCreator);
        _uiContentSortPopup->CreateSortText();
        // A new popup doesn't know the current order yet, so it is set once here. Later the popup
        // keeps its own selection.
        _uiContentSortPopup->SetSelectedIndexByTag(static_cast<std::int32_t>(_data.GetSortType()));
    }
    // Sorting moves contents between pages, so the list starts again at page 1.
    _menuUI.OpenSortFilter(*_uiContentSortPopup, [this] {
        _data.SetSortType(static_cast<GroupFinderSortType>(_uiContentSortPopup->GetSelectedType()));
        _data.SortContentList();
        UpdateItemListAndDefaultSelected(1);
    });
}

// Applying for content

void GroupFinderMenuMain::OnPointerUpAttendButton() {
    const Row* const row = GetSelected();
    // Each of these flags can rule out an application. Nothing is shown here, not even a sound.
    if (!row || !row->showEnabled || !row->levelEnabled || !row->questEnabled || !row->itemEnabled)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Both interval checks below use this one time.
    const DateTime now = _fieldContext.serverDateTime;
    const auto tell = [this](std::int32_t title, std::int32_t text) {
        _menuUI.ShowPopupOk(GetText(title), GetText(text));
    };
    // From here on, the first obstacle found is the one the player is told about, and no request
    // is sent.
    if (!_fieldContext.uiField->IsShowDungeonExitButton()) // during a story section that can't be left
        return _menuUI.ShowPopupOk("", GetText(FinderNo::GROUP_FINDER_POPUP_MESSAGE_MENU_LOCKED));
    if (_groupFinderInfoList.IsEntryApplyLimited())
        return tell(FinderNo::GROUP_FINDER_POPUP_TITLE_ENTRY_LOCKED, FinderNo::GROUP_FINDER_POPUP_MESSAGE_ENTRY_LOCKED);
    // Contents without an interval have a null pointer and skip this check; the same goes for the
    // group battle hours below.
    if (row->intervalData && !row->intervalData->IsInnerInterval(now.ticks))
        return tell(FinderNo::GROUP_FINDER_POPUP_TITLE_EXPIRATION, FinderNo::GROUP_FINDER_POPUP_MESSAGE_EXPIRATION);
    if (row->groupBattleIntervalData && !row->groupBattleIntervalData->IsInnerInterval(now))
        return _menuUI.ShowPopupOk(
            GetText(FinderNo::GROUP_FINDER_POPUP_TITLE_BATTLE_OUT_OF_INTERVAL),
            TextUtil::Replace(GetText(FinderNo::GROUP_FINDER_POPUP_MESSAGE_BATTLE_OUT_OF_INTERVAL),
                              CreateGroupBattleIntervalMessage(*row->groupBattleIntervalData)));
    // The id is copied into the callback, so the application is for the content named when the
    // popup opened, whatever is selected by the time of the answer.
    _menuUI.ShowPopupYesNo(
        GetText(FinderNo::GROUP_FINDER_POPUP_TITLE_ENTRY_APPLY),
        GetText(FinderNo::GROUP_FINDER_POPUP_MESSAGE_ENTRY_APPLY),
        [this, contentId = row->contentData->id] { SendGroupFinderEntry(contentId); }, {},
        MenuDialog::Captions::CancelEnter);
}

void GroupFinderMenuMain::SendGroupFinderEntry(std::int32_t contentId) {
    _fieldContext.sendBuffer->SendGroupFinderEntryApply(contentId);
    // The answer reaches OnRecvGroupFinderEntryApply only while the menu is connecting.
    _menuUI.StartConnection();
}

// Returns the opening hours of group battles, with a heading for each day of the week that has any, starting with
// Sunday.
std::string GroupFinderMenuMain::CreateGroupBattleIntervalMessage(const GroupBattleIntervalData& hours) const {
    // The ticks count from midnight. For 18:30, the first division gives 18 whole hours; the
    // second gives 1110 minutes, and the remainder of 60 is 30.
    const auto getTime = [](std::int64_t ticks) {
        return TextUtil::GetTimeStringHM(static_cast<std::int32_t>(ticks / DateTime::TicksPerHour),
                                         static_cast<std::int32_t>(ticks / (60 * DateTime::TicksPerSecond) % 60));
    };
    std::string text;
    for (std::int32_t day = 0; day < 7; ++day) {
        std::string lines;
        // Hours that apply to several days are repeated under each of them.
        for (const GroupBattleIntervalElemData& each : hours.elems)
            if (each.HasDayOfWeekFlag(day))
                lines += TextUtil::Replace(GetText(FinderNo::GROUP_FINDER_POPUP_MESSAGE_BATTLE_INTERVAL),
                                           getTime(each.startTimeTicks), getTime(each.endTimeTicks)) +
                         "\n";
        // Day 0 is Sunday, and the names of the seven days must have consecutive message numbers.
        // A day without hours gets no heading.
        if (!lines.empty())
            text += GetText(FinderNo::GROUP_FINDER_POPUP_MESSAGE_BATTLE_SUNDAY + day) + "\n" + lines;
    }
    return text;
}

void GroupFinderMenuMain::ReceiveEvents() {
    if (_menuUI.IsConnecting())
        _groupFinderInfoList.ExecuteRecvEvent(*this);
}

bool GroupFinderMenuMain::OnRecvGroupFinderEvent(const GroupFinderEvent& event) {
    // The flag tells which of the two requests is pending, so a response that doesn't belong to it
    // isn't taken. The result is true only for a response handled here.
    if (_isWaitingForRewards && event.Operation == GroupFinderOperationCode::GetReceivedRewardId)
        OnRecvGroupFinderReceivedReward(event);
    else if (!_isWaitingForRewards && event.Operation == GroupFinderOperationCode::EntryGroupFinder)
        OnRecvGroupFinderEntryApply(event);
    else {
        // The party's entry is kept until Close passes it on, and a newer one replaces it.
        if (event.Operation == GroupFinderOperationCode::InfoPartyEntry)
            _partyEntry = event;
        return false;
    }
    return true;
}

void GroupFinderMenuMain::OnRecvGroupFinderReceivedReward(const GroupFinderEvent& event) {
    _isWaitingForRewards = false;
    // The rewards must be in _data before SelectMenu, which builds the list from it.
    _data.SetReceivedReward(event.ReceivedRewardId);
    _menuUI.EndConnection();
    SelectMenu(_firstMenuType);
}

void GroupFinderMenuMain::OnRecvGroupFinderEntryApply(const GroupFinderEvent& event) {
    _menuUI.EndConnection();
    // Every result except ChangeWaitMatching counts as a refusal. The matching info is cleared,
    // the reason is shown, and the menu stays open for another try.
    if (event.Result != GroupFinderMatchResult::ChangeWaitMatching) {
        _groupFinderInfoList.Clear();
        const GroupFinderRefusal refusal = GroupFinderRefusal::Get(event.Result);
        return _menuUI.ShowPopupOk(GetText(refusal.title), GetText(refusal.message));
    }
    _fieldContext.missionManager->CountProgress(MissionAchievementMissionCategory::GroupFinderEntry, 1);
    _groupFinderInfoList.SetContentInfo(event.MstGroupFinderId, event.State, event.Member);
    GroupFinderInfoList::SetContentSaveData(event.MstGroupFinderId, *_fieldContext.masterDatas, *_fieldContext.saveData,
                                            *_fieldContext.gameConfigData);
    _fieldContext.field->StopAutoBattleWithoutNotify();
    // The result must be set before Finish, so that it is complete when the menu ends.
    _context.result.isMatchingStart = true;
    _context.Finish();
}

// Help page

void GroupFinderMenuMain::OnPointerUpHelpButton() {
    const Row* const row = GetSelected();
    if (!row)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // An informationId of 0 means that the content has no help page of its own.
    const std::int32_t page = row->contentData->informationId != 0 ? row->contentData->informationId : groupBattleHelp;
    _uiWebView = UIGlobal::uiManager->instantiateAndAdd(
        std::make_shared<UIWebView>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_WEBVIEW)));
    // The view is suspended while it is set up and resumes once it has its address.
    _uiWebView->setSuspendImmediately();
    _uiWebView->setVisible(true);
    _uiWebView->setOpenCloseAnimation(UIBase::FADE);
    _uiWebView->setTitle(GetText(FinderNo::GROUP_FINDER_LIST_TITLE_HELP));
    _uiWebView->loadURL(
        GameConfigData::SetWebShopUrlRequireQuery(_fieldContext.gameConfigData->GetGroupBattleHelpURL(page)));
    _uiWebView->resume();
    // This lasts as long as the help page. Update turns the check on again when the page closes,
    // and the destructor does so if the menu ends first.
    _fieldContext.field->fieldContext.networkErrorCheckDisabled = true;
    SetWidgetsEnabled(false);
    _menuUI.SetHints(MenuButtonHints::GetForItemHelp());
}

// Updating and closing the page

void GroupFinderMenuMain::Update() {
    // While the help page is open, nothing else on this page is updated, and only its close button
    // counts.
    if (_uiWebView) {
        if (!_uiWebView->getPushedCloseButton())
            return;
        std::exchange(_uiWebView, nullptr)->setDestroy();
        _fieldContext.field->fieldContext.networkErrorCheckDisabled = false;
        SetWidgetsEnabled(true);
        return ShowHints();
    }
    _uiContentList.Update();
    _uiContentDesc.Update();
    // Presses during an opening or closing animation are ignored.
    if (IsAnimation())
        return;
    // At most one action runs per frame. The pager comes last because its call is made even when
    // no page was turned.
    if (_uiContentDesc.IsOpen() && _uiContentDesc.GetAttendButtonPushedFlag())
        OnPointerUpAttendButton();
    else if (_uiContentDesc.IsOpen() && _uiContentDesc.GetHelpButtonPushedFlag())
        OnPointerUpHelpButton();
    else if (_uiContentList.GetWindow().GetButton(0).GetPushedFlag())
        OnPointerUpSortButton();
    else
        OnPointerUpGroupFinderListPager(_pageControl.GetTurnedPage());
}

void GroupFinderMenuMain::Close() {
    // Ending the connection wait also stops ReceiveEvents from passing on responses.
    _menuUI.EndConnection();
    // The entry held back by OnRecvGroupFinderEvent is handed over now. The exchange prevents a
    // second delivery if Close runs again.
    if (const auto partyEntry = std::exchange(_partyEntry, std::nullopt))
        _groupFinderInfoList.OnRecvGroupFinderEvent(*partyEntry);
    if (_uiGroupBattleNewIcon)
        std::exchange(_uiGroupBattleNewIcon, nullptr)->Destroy(); // the side panel's buttons belong to another page now
    if (_uiContentList.IsOpen())
        _uiContentList.StartCloseAnimation();
    if (_uiContentDesc.IsOpen())
        _uiContentDesc.StartCloseAnimation();
}

void GroupFinderMenuMain::LocateObjects(float bottom) {
    _uiContentList.LocateObject(bottom);
    _uiContentDesc.LocateObjects();
}

void GroupFinderMenuMain::SetWidgetsEnabled(bool enabled) {
    _uiContentList.SetEnableControl(enabled);
    _uiContentDesc.SetEnableControl(enabled);
    _pageControl.SetEnableControl(enabled);
}

// Keyboard and gamepad

void GroupFinderMenuMain::ShowHints() {
    using Hint = LegacyUIMenuInputButtonHintType;
    const Row* const row = GetSelected();
    // The hint names the tab that the key leads to: the description from the reward tab, and the
    // reward from the others, with a different text if it was already received. It is enabled only
    // for a content with rewards.
    const bool isReward = _uiContentDesc.GetTabType() == UIGroupFinderDescriptionMenu::TabType::Reward;
    _menuUI.SetHints(
        {{Hint::MenuConfirm, finderTexts, FinderNo::GROUP_FINDER_BUTTON_HINT_ENTRY_APPLY, row && row->IsEnabled()},
         MenuButtonHints::Back,
         {Hint::MenuContext1, finderTexts,
          isReward                     ? FinderNo::GROUP_FINDER_LIST_TAB_DESCRIPTION
          : row && row->rewardReceived ? FinderNo::GROUP_FINDER_LIST_TAB_RECEIVED
                                       : FinderNo::GROUP_FINDER_LIST_TAB_REWARD,
          row && row->rewardList},
         {Hint::MenuContext2, &FieldMessageResource::fieldMessage, FieldMsgNo::FIELD_MSG_SORT_BUTTON}});
}

void GroupFinderMenuMain::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    // Horizontal steps turn pages, but only on the press itself, so holding the key doesn't run
    // through them.
    if (event.GetStepX() != 0) {
        if (event.wasPressed)
            OnPointerUpGroupFinderListPager(_pageControl.GetPageAfter(event.GetStepX()));
        return;
    }
    // Vertical steps move the cursor, and the selection follows it, so the description changes
    // without a confirmation.
    _uiContentList.InputNavigationMove(event);
    const Row* const row = _uiContentList.GetListViewSelectCursorData();
    if (row)
        OnSelectGroupFinderItem(
            _uiContentList.FindRow([&](const Row& each) { return each.contentData == row->contentData; }));
}

// With keyboard or gamepad, goes back from a list to the categories. Returns false if the categories are already open,
// and always on touchscreens.
bool GroupFinderMenuMain::GoBack() {
    if (_menuUI.IsTouch() || _menuType == MenuType::None)
        return false;
    // Close doesn't reset _menuType; OpenRootMenu does so when it shows the categories.
    Close();
    OpenRootMenu();
    return true;
}

void GroupFinderMenuMain::OnClosedSubMenu() {
    // Choosing a category sets _menuType, so None means that the player closed the categories
    // without choosing one.
    if (_menuType == MenuType::None)
        _context.LeavePage();
}

} // namespace game
