/*
 * Runs a page that switches between a sorted, filtered list of people and a chat window. _state
 * decides which of the two receives updates, input and control changes, and the hints follow it as
 * well. Rows are copies made from the player's data: UpdateList rebuilds, filters and sorts them,
 * while UpdateFriendListParam refreshes them where they stand. TransitionFriendTalkMode hides the
 * list and disables the side panel, and CloseTalk or the destructor enables the panel again.
 * Server events about the chat are passed on to the chat window once it exists.
 */
#include "menus/community/CommunityFriendListMain.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/ProgressFlags.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "core/util/DateTime.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/TextUtil.h"
#include "field/FieldMain.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "menus/community/CommunityMenuMain.h"
#include "menus/community/FriendMenuData.h"
#include "menus/friendtalk/LegacyUIFriendTalk.h"
#include "net/ServerTime.h"
#include "net/message/social/FriendMessages.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using FriendNo = FriendListMenuMsgNo;
using FriendHint = LegacyUIMenuInputButtonHintType;

// The values are the button positions given to AddButton and IsPushed, so CreateButtons has to be
// called with their number.
enum FriendListButton { FriendSort, FriendFilter };

// These pointers to members pick a message table without an instance of FieldMessageResource, so
// the hint lists can be constants.
constexpr auto friendTexts = &FieldMessageResource::friendListMenuMessage;
constexpr auto friendCommonTexts = &FieldMessageResource::commonMessage;
constexpr MenuButtonHint friendBack{FriendHint::MenuBack, friendCommonTexts, CommonMsgNo::COMMON_MSG_MENU_BACK};
constexpr MenuButtonHints::List friendListHints{
    {FriendHint::MenuConfirm, friendTexts, FriendNo::FRIEND_POPUP_BUTTON_TITLE},
    friendBack,
    {FriendHint::MenuContext2, friendCommonTexts, CommonMsgNo::COMMON_MSG_MENU_SUB_MENU}};
constexpr MenuButtonHints::List friendTalkHints{
    friendBack,
    {FriendHint::MenuContext1, friendTexts, FriendNo::FRIEND_LIST_MENU_MSG_TALK_SEND_MESSAGE_FOR_BUTTON_HINT}};

} // namespace

CommunityFriendListMain::CommunityFriendListMain(CommunityMenuMain& menu, MenuOverlay& overlay)
    : CommunityListPage(menu, overlay, FriendNo::FRIEND_LIST_MENU_MSG_LIST_TITLE,
                        FriendNo::FRIEND_LIST_MENU_MSG_LIST_EMPTY) {
    _list.onChosen = [this](const UICommunityFriendListData& row) { OnPointerUp(row); };
    _list.GetWindow().CreateButtons(2);
    AddButton(FriendSort, FriendNo::FRIEND_LIST_MENU_MSG_LIST_SORT, 148);
    AddButton(FriendFilter, FriendNo::FRIEND_LIST_MENU_MSG_LIST_FILTER, 0);
    using Filter = CommunityFriendFilterType;
    // The Friend filter entry is always there. Follow and Follower are added only when the network
    // version supports them, so the page starts with either one or three entries.
    _filterData.emplace_back().type = static_cast<std::int32_t>(Filter::Friend);
    if (_context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::CommunityFollowVer))
        for (const Filter type : {Filter::Follow, Filter::Follower})
            _filterData.emplace_back().type = static_cast<std::int32_t>(type);
    // This comes last because UpdateList reads _filterData.
    UpdateList();
}

CommunityFriendListMain::~CommunityFriendListMain() {
    if (_sortFilterPopup)
        _sortFilterPopup->Destroy();
    // If the page is destroyed during a chat, nothing else would enable the side panel that
    // TransitionFriendTalkMode has disabled.
    if (_state == State::UpdateFriendTalk)
        _context.uiField->uiImproveSidePanel->SetEnableControl(true);
}

// Rows of the list

std::vector<UICommunityFriendListData> CommunityFriendListMain::GetFriendList() const {
    // The offset between server time and UTC is calculated once and shared by all rows.
    const std::int64_t offset = ServerTime::ServerTimeToUtcTimeOffset(_context.serverDateTime);
    std::vector<UICommunityFriendListData> rows;
    for (const FriendListDataElement& element : _context.userData->friendListData.friendList)
        rows.emplace_back(element, *_context.userData, offset);
    if (_context.saveData->IsGlobalFlag(GlobalFlag::FriendTutorialClearEnabled)) {
        constexpr std::int32_t name = 131;
        using enum CommunityFirendSortFilterType;
        // The tutorial row gets a date that fits the sort type. In a newest-first order, MaxTicks
        // puts it before every real date; for the other types it gets 0, the earliest date. The
        // rows therefore depend on _sortType and must be built again when it changes.
        const bool isNewestFirst = _sortType == InOutDateDesc || _sortType == LastMsgDateDesc;
        UICommunityFriendListData& guide = rows.emplace_back(); // the tutorial row always comes first
        guide.FriendID = UICommunityFriendListData::TutorialId;
        guide.PartnerID = 1;
        // As a Friend, the tutorial row is filtered by the same rule as real friends.
        guide.friendState = FriendState::Friend;
        guide.Name = _context.messageResource->displayNameMessage.GetMessage(name);
        guide.LastPlayDate = DateTime(isNewestFirst ? DateTime::MaxTicks : 0);
        guide.LastMsgDate = guide.LastPlayDate.ticks;
    }
    return rows;
}

void CommunityFriendListMain::UpdateList() {
    std::vector<UICommunityFriendListData> rows = GetFriendList();
    // Rows are filtered before sorting, so the sort handles only those that will be shown.
    if (!_filterData.empty())
        std::erase_if(rows, [this](const UICommunityFriendListData& row) {
            return LegacyUISortFilterCommunityFriend::IsSkipFilter(row.friendState, _filterData);
        });
    std::ranges::sort(
        rows, [this](const auto& a, const auto& b) { return UICommunityFriendListSort::IsBefore(a, b, _sortType); });
    ShowRows(std::move(rows));
    ShowCount();
}

void CommunityFriendListMain::ShowCount() {
    const FriendListData& friends = _context.userData->friendListData;
    // The count comes from the player's data, not from the rows, so filters and the tutorial row
    // don't affect it. Only people whom the player follows count: 3 friends, 2 followed players
    // and 4 followers with a limit of 50 give 5 of 50.
    _list.GetWindow().SetCount(TextUtil::CommonFraction(
        friends.GetCountByFriendState({FriendState::Friend, FriendState::Follow}), friends.friendUpperLimit));
}

void CommunityFriendListMain::UpdateFriendListParam() {
    const std::int64_t offset = ServerTime::ServerTimeToUtcTimeOffset(_context.serverDateTime);
    // A row whose FriendID is not found in the player's data keeps its old contents. Rows are
    // neither added nor removed here, so a new person needs UpdateList.
    for (std::int32_t i = 0; i < _list.GetRowCount(); ++i)
        if (const auto* element = _context.userData->friendListData.GetFriendData(_list.GetRow(i).FriendID))
            _list.GetRow(i) = UICommunityFriendListData(*element, *_context.userData, offset);
    _list.RefreshRows();
    ShowCount();
}

// Rows keep their order when a player only logs in or out. Otherwise, they would move under the player's finger.
void CommunityFriendListMain::UpdateFriend(std::int32_t characterId, FriendState state) {
    const std::int32_t index =
        _list.FindRow([=](const UICommunityFriendListData& row) { return row.PartnerID == characterId; });
    // A changed state can affect the filter, and a person without a row has to be added, so both
    // cases need the full rebuild.
    if (index >= 0 && _list.GetRow(index).friendState == state)
        UpdateFriendListParam();
    else
        UpdateList();
}

void CommunityFriendListMain::UnFollowFromFriendList(std::int32_t characterId) {
    const std::int32_t index =
        _list.FindRow([=](const UICommunityFriendListData& row) { return row.PartnerID == characterId; });
    if (index < 0)
        return;
    // Only a mutual friend can stay in place as a follower. For any other state, the rows are
    // built again from the player's data.
    if (_list.GetRow(index).friendState != FriendState::Friend)
        return UpdateList();
    // The friend still follows the player.
    _list.GetRow(index).friendState = FriendState::Follower;
    _list.RefreshRows();
    ShowCount();
}

void CommunityFriendListMain::OnPointerUp(const UICommunityFriendListData& row) const {
    // The tutorial row stands for no real player, so there is no action to offer.
    if (row.FriendID == UICommunityFriendListData::TutorialId)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _menu.OpenFriendPopup({row.friendState, row.FriendID, row.PartnerID, row.Name});
}

// Opening and updating the page

void CommunityFriendListMain::Open() {
    CommunityListPage::Open();
    _state = State::Update;
}

void CommunityFriendListMain::Close() {
    // During a chat the list has already been hidden, so only the chat has to close. _state
    // changes afterwards because this test still needs the old value.
    if (_state == State::UpdateFriendTalk)
        CloseTalk();
    else
        CommunityListPage::Close();
    _state = State::Close;
}

void CommunityFriendListMain::Update() {
    // The exchange runs first and clears the notice even during a chat. The refresh can be skipped
    // then, because OnTalkClose rebuilds the list anyway.
    if (std::exchange(_context.field->fieldContext.updateMailNoticeFriendList, false) &&
        _state != State::UpdateFriendTalk)
        UpdateFriendListParam();
    switch (_state) {
        case State::Update:
            if (_list.IsAnimation())
                return;
            // If both buttons are pushed in the same frame, the filter wins and only one popup
            // opens.
            if (IsPushed(FriendFilter))
                OpenSortFilter(SortFilterTypeCategory::Filter);
            else if (IsPushed(FriendSort))
                OpenSortFilter(SortFilterTypeCategory::Sort);
            return;
        case State::UpdateFriendTalk:
            if (_friendTalk->GetPushedFlagCloseButton())
                OnTalkClose();
            return;
        default:
            return;
    }
}

void CommunityFriendListMain::UpdateWidgets() {
    CommunityListPage::UpdateWidgets();
    if (_friendTalk)
        _friendTalk->Update();
}

void CommunityFriendListMain::LocateObjects(float bottom) {
    // The position is also stored, because the chat window may be created later and then needs it
    // in TransitionFriendTalkMode.
    CommunityListPage::LocateObjects(_bottom = bottom);
    if (_friendTalk)
        _friendTalk->LocateObjects(bottom);
}

void CommunityFriendListMain::SetEnableControl(bool enabled) {
    if (_state == State::UpdateFriendTalk)
        return _friendTalk->SetEnableControl(enabled);
    CommunityListPage::SetEnableControl(enabled);
}

bool CommunityFriendListMain::IsAnimation() const {
    return CommunityListPage::IsAnimation() || (_friendTalk && _friendTalk->IsAnimation());
}

// Sorting and filtering

void CommunityFriendListMain::OpenSortFilter(SortFilterTypeCategory category) {
    const bool isFilter = category == SortFilterTypeCategory::Filter;
    MakePopup(_sortFilterPopup, *_context.gameConfigData);
    if (isFilter)
        _sortFilterPopup->OpenFilterMode(_filterData);
    else
        _sortFilterPopup->OpenSortMode(_sortType);
    // The callback reads the choice from the popup, so the popup has to stay alive until then. A
    // new filter always rebuilds the rows. For a sort, exchange stores the new type and returns
    // the old one: if both are LastMsgDateDesc, nothing changes and the list keeps its position.
    _overlay.OpenSortFilter(*_sortFilterPopup, [this, isFilter] {
        if (isFilter)
            _filterData = _sortFilterPopup->GetFilterData();
        else if (const auto type = static_cast<CommunityFirendSortFilterType>(_sortFilterPopup->GetSelectedType());
                 std::exchange(_sortType, type) == type)
            return;
        UpdateList();
        ShowBeginning();
    });
}

void CommunityFriendListMain::OpenSubMenu() {
    // Each tag is a SortFilterTypeCategory value, which the callback casts back.
    _overlay.OpenSubMenu({{.tag = static_cast<std::int32_t>(SortFilterTypeCategory::Sort),
                           .text = GetText(FriendNo::FRIEND_LIST_MENU_MSG_LIST_SORT)},
                          {.tag = static_cast<std::int32_t>(SortFilterTypeCategory::Filter),
                           .text = GetText(FriendNo::FRIEND_LIST_MENU_MSG_LIST_FILTER)}},
                         [this](std::int32_t tag) { OpenSortFilter(static_cast<SortFilterTypeCategory>(tag)); });
}

// Chat

void CommunityFriendListMain::TransitionFriendTalkMode(const FriendMenuData& person) {
    // A second call during a chat is ignored, so the open conversation isn't replaced.
    if (_state == State::UpdateFriendTalk)
        return;
    _context.uiField->uiImproveSidePanel->SetEnableControl(false);
    _list.StartCloseAnimation();
    // The window is created for the first chat and reused later. Init sets it up for the new
    // person each time.
    if (!_friendTalk)
        _friendTalk = std::make_unique<LegacyUIFriendTalk>(_overlay);
    _friendTalk->Init(person.CharacterId, person.FriendId, person.Name);
    _friendTalk->LocateObjects(_bottom);
    _state = State::UpdateFriendTalk;
    // GetHints depends on _state, so the hints are updated only after the state has changed.
    _menu.UpdateInputButtonHint();
}

void CommunityFriendListMain::CloseTalk() {
    // The window is kept, not deleted, so that its closing animation can still run. _state is left
    // to the callers: Close and OnTalkClose set different values.
    _friendTalk->StartCloseAnimation();
    _context.uiField->uiImproveSidePanel->SetEnableControl(true);
}

void CommunityFriendListMain::OnTalkClose() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    CloseTalk();
    // The rows may be out of date after a chat, so they are rebuilt before the list appears again.
    UpdateList();
    _list.StartOpenAnimation();
    _state = State::Update;
    _menu.UpdateInputButtonHint();
}

void CommunityFriendListMain::OnRecvFriendTalkListEvent(const FriendTalkListEvent& event) {
    // Without a chat window there is nothing to fill, so the event is dropped.
    if (_friendTalk)
        _friendTalk->OnRecieveTalkMsgList(event);
}

void CommunityFriendListMain::OnRecvFriendRefusalEvent(const FriendRefusalEvent& event) {
    if (!_friendTalk)
        return;
    // Any request other than Talk that arrives here is handled as a failed request for the chat
    // log.
    if (event.Request == FriendRequest::Talk)
        _friendTalk->OnTalkFail(event.FriendId);
    else
        _friendTalk->OnLogReqFail(event.FriendId);
}

// Keyboard and gamepad

MenuButtonHints::List CommunityFriendListMain::GetHints() const {
    return _state == State::UpdateFriendTalk ? friendTalkHints : friendListHints;
}

bool CommunityFriendListMain::CanConfirm() {
    const UICommunityFriendListData* const row = _list.GetListViewSelectCursorData();
    // In the list, confirming needs a row under the cursor that isn't the tutorial row, in line
    // with OnPointerUp. In the other states this returns true, but InputNavigationSubmit does
    // nothing there.
    return _state != State::Update || (row && row->FriendID != UICommunityFriendListData::TutorialId);
}

void CommunityFriendListMain::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    if (_state == State::UpdateFriendTalk)
        _friendTalk->InputNavigationMove(event);
    else
        CommunityListPage::InputNavigationMove(event);
}

void CommunityFriendListMain::InputNavigationSubmit() {
    if (_state == State::Update)
        CommunityListPage::InputNavigationSubmit();
}

void CommunityFriendListMain::OnContext1() {
    // The state is tested first because _friendTalk is certain to exist only during a chat. The
    // key works only while the chat reports that text input can start.
    if (_state != State::UpdateFriendTalk || !_friendTalk->IsStartChatInput())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _friendTalk->StartChatInput();
}

void CommunityFriendListMain::OnContext2() {
    if (_state == State::Update)
        OpenSubMenu();
}

} // namespace game
