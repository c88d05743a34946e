/*
 * Runs a menu that lists raids page by page, shows the waiting rewards of one raid and requests
 * them from the server. Start asks for the number of raids, and the answer triggers the request
 * for page 1. From then on UpdateMenu acts according to _state, which button pushes, server events
 * and popups change. _raidList holds only the current page, and both windows are filled from it.
 * Changing the page or the filter fetches a new list through Reload, whereas received rewards are
 * marked in _raidList without another request.
 */
#include "menus/raid/RaidRewardMenuMain.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/RaidRewardMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/GameConfigData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "menus/boxgacha/UIBoxGachaRewardItemDataList.h"
#include "net/NetworkCommandBuffer.h"
#include "net/ServerTime.h"
#include "ui/menuwidgets/itemlist/ListTopButtons.h"
#include "ui/menuwidgets/sortfilter/SocialSortFilters.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/list/LegacyUIPresentBoxPageControl.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

using RaidNo = RaidRewardMenuMsgNo;
using RewardRow = UIBoxGachaRewardItemData;

constexpr std::int32_t kSortByTime = 1;

// Relies on the order of the enumerators: any status declared before STAY_UPDATE counts as
// waiting, STAY_UPDATE itself doesn't. A new enumerator must be placed accordingly.
bool IsWaiting(const RaidRewardParameter& reward) {
    return reward.ReceiveStatus < RaidRewardParameter::ReceivesStatus::STAY_UPDATE;
}
// False for a raid with no rewards at all, as any_of finds nothing in an empty list.
bool HasReward(const RaidRankingParameter& raid) { return std::ranges::any_of(raid.RewardStatus, IsWaiting); }

std::int32_t GetHeader(RaidRewardParameter::RaidRewardType type) {
    switch (type) {
        case RaidRewardParameter::RaidRewardType::Join:
            return RaidNo::RAID_REWARD_MENU_MSG_JOIN_REWARD;
        case RaidRewardParameter::RaidRewardType::Random:
            return RaidNo::RAID_REWARD_MENU_MSG_RANDOM_REWARD;
        case RaidRewardParameter::RaidRewardType::TotalDamageTop:
            return RaidNo::RAID_REWARD_MENU_MSG_TOTAL_DAMAGE_TOP_REWARD;
        case RaidRewardParameter::RaidRewardType::OverTotalDamage:
            return RaidNo::RAID_REWARD_MENU_MSG_OVER_TOTAL_DAMAGE_REWARD;
        case RaidRewardParameter::RaidRewardType::LastAttack:
            return RaidNo::RAID_REWARD_MENU_MSG_LAST_ATTACK_REWARD;
    }
    // Reached by values that the switch doesn't list, since it has no default case.
    return 0;
}

} // namespace

RaidRewardMenuMain::RaidRewardMenuMain() = default;
// Destroy has to run while the windows still exist. They are members, so they are gone once this
// body has ended.
RaidRewardMenuMain::~RaidRewardMenuMain() { Destroy(); }

// Keeps a pointer to the list of announcements, which therefore has to outlive its use here.
// CreateWidgets opens the rewards of `raidId` directly if that raid is on the loaded page and has
// some waiting. Otherwise the player starts at the list of raids.
void RaidRewardMenuMain::Start(const FieldContext& fieldContext, RaidRewardAnnounceList& announceList,
                               std::int64_t raidId) {
    _raidRewardAnnounceList = &announceList;
    _selectedRaidRewardId = raidId;
    Open(fieldContext);
    fieldContext.connectingIcon->Show();
    fieldContext.sendBuffer->SendRaidListCount();
}

const std::string& RaidRewardMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->raidRewardMenuMessage.GetMessage(number);
}

// Server events

void RaidRewardMenuMain::OnRecvEvent(const EventPacketBase& event) {
    MenuEventReceiver::Receive<&RaidRewardMenuMain::OnRecvRaidListCountEvent,
                               &RaidRewardMenuMain::OnRecvRaidRankingEvent, &RaidRewardMenuMain::OnRecvRaidRewardEvent>(
        event);
}

void RaidRewardMenuMain::OnRecvRaidListCountEvent(const RaidListCountEvent& event) {
    _raidListCount = event.ListCount;
    RequestPage(1);
}

// Stores the data and raises a flag, but leaves the windows alone. In the Reload state, UpdateMenu
// sees the flag and refreshes them.
void RaidRewardMenuMain::OnRecvRaidRankingEvent(const RaidRankingEvent& event) {
    GetFieldContext().connectingIcon->Hide();
    _raidList = event.RaidList;
    // With a filter, fewer raids may match than the count received at the start, so this total
    // replaces it for the number of pages. Without the value, the former count stays.
    if (event.filterTotalCount)
        _raidListCount = event.filterTotalCount->Value;
    _recvRaidListCount = true;
}

void RaidRewardMenuMain::RequestPage(std::int32_t page) {
    const FieldContext& context = GetFieldContext();
    context.connectingIcon->Show();
    // Must be cleared for each request. A flag left over from the last answer would end the Reload
    // state at once and show the old page.
    _recvRaidListCount = false;
    _page = page;
    const std::int32_t filter = GetFilter();
    // Pages count from 1 but the offset from 0: with 20 raids per page, page 3 starts at (3 - 1) *
    // 20 = 40. An empty filter is sent as All, since 0 is only used here to mean that nothing is
    // chosen.
    context.sendBuffer->SendRaidRanking((page - 1) * ViewPageItemMax, ViewPageItemMax,
                                        filter != 0 ? filter : static_cast<std::int32_t>(RaidFilterMask::All),
                                        kSortByTime);
}

// Combines the chosen types as bits, so 1 and 4 give 5, and an entry that occurs twice changes
// nothing. The result is 0 when no filter is chosen.
std::int32_t RaidRewardMenuMain::GetFilter() const {
    std::int32_t bits = 0;
    for (const SortFilterTypeData& each : _filterData)
        bits |= each.type;
    return bits;
}

// The controls stay disabled until UpdateMenu finds the answer in the Reload state, so the state
// must be set along with them.
void RaidRewardMenuMain::Reload(std::int32_t page) {
    SetEnableControl(false);
    RequestPage(page);
    _state = StateId::Reload;
}

// Windows

void RaidRewardMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    UICanvas& canvas = UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU);
    _uiRaidItemList =
        std::make_unique<LegacyUIListWindow<UIRaidItemData, LegacyUIRaidItem>>(canvas, *context.uiCreator);
    _uiRaidItemList->onChosen = [this](const UIRaidItemData& row) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        OpenRewards(row.raidId);
    };
    LegacyUIMenuWindow& raids = _uiRaidItemList->GetWindow();
    raids.SetTitle(GetText(RaidNo::RAID_REWARD_MENU_MSG_RAID_BATTLE));
    CreateListTopButtons(raids, {{GetText(RaidNo::RAID_REWARD_MENU_MSG_FILTER), 160}}, *context.uiCreator);
    // Button 0 is the filter button created above. UpdateMenu polls it by this index, as it does
    // button 0 of the rewards window.
    raids.GetButton(0).SetActive(
        context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::RaidRankingFilterVer));
    _pageControl = std::make_unique<LegacyUIPresentBoxPageControl>(raids.GetTransform(), *context.uiCreator);

    _uiRaidRewardItemList =
        std::make_unique<LegacyUIListWindow<RewardRow, LegacyUIBoxGachaRewardItem>>(canvas, *context.uiCreator);
    LegacyUIMenuWindow& rewards = _uiRaidRewardItemList->GetWindow();
    rewards.SetTitle(GetText(RaidNo::RAID_REWARD_MENU_MSG_BATTLE_REWARD));
    rewards.CreateButtons(1);
    rewards.SetButton(0, LegacyUIMenuWindow::ButtonType::Selected,
                      GetText(RaidNo::RAID_REWARD_MENU_MSG_RECEIVE_REWARD));
    rewards.SetButtonSize(0, 152);
    rewards.SetButtonPosition(0, 160);
    CustomText& explanation = CustomTextExtension::Place(context.uiCreator->CreateText(), rewards.GetTransform(),
                                                         {.anchor = RectTransformAnchor::Top,
                                                          .position = {0, -69},
                                                          .size = {480, 22},
                                                          .alignment = engine::TextAnchor::MiddleCenter});
    explanation.SetText(GetText(RaidNo::RAID_REWARD_MENU_MSG_RECEIVED_FROM_PRESENT_BOX));
    CustomTextExtension::FitScaleByTextWidth(explanation);

    // Needs both the list window and the page control, so it can't come before either is created.
    ShowPage();
    const auto isSelected = [this](const RaidRankingParameter& raid) { return raid.RaidId == _selectedRaidRewardId; };
    // Raids that aren't on the loaded page, or whose rewards are no longer waiting, lead to the
    // plain list. Opening the rewards directly is possible because OpenRewards doesn't expect the
    // list window to be active.
    if (const auto raid = std::ranges::find_if(_raidList, isSelected); raid != _raidList.end() && HasReward(*raid))
        OpenRewards(_selectedRaidRewardId);
    else
        _uiRaidItemList->StartOpenAnimation();
}

void RaidRewardMenuMain::DestroyWidgets() {
    _uiRaidItemList->Destroy();
    _uiRaidRewardItemList->Destroy();
    // The popups are only created when needed, so either may be null here.
    if (_filterPopup)
        _filterPopup->Destroy();
    // The popup was handed to the UI manager, so it is told to go and not deleted here. The
    // pointer is cleared in the same step so that nothing uses it later.
    if (_popupOk)
        std::exchange(_popupOk, nullptr)->setDestroyImmediately();
    // The icon belongs to the field context and would stay on screen if the menu ended during a
    // request.
    GetFieldContext().connectingIcon->Hide();
}

void RaidRewardMenuMain::LocateObjects() {
    _uiRaidItemList->LocateObject();
    _uiRaidRewardItemList->LocateObject();
}

void RaidRewardMenuMain::SetWidgetsEnabled(bool enabled) {
    _uiRaidItemList->SetEnableControl(enabled);
    _uiRaidRewardItemList->SetEnableControl(enabled);
    _pageControl->SetEnableControl(enabled);
}

// Only windows that are active get the animation, as one of the two is normally hidden.
void RaidRewardMenuMain::StartCloseAnimation() {
    if (_uiRaidItemList->IsActive())
        _uiRaidItemList->StartCloseAnimation();
    if (_uiRaidRewardItemList->IsActive())
        _uiRaidRewardItemList->StartCloseAnimation();
}

// Cases that end in `break` go on to update both lists. Those that return have just started an
// action or belong to the filter popup, and leave the lists out for this call.
void RaidRewardMenuMain::UpdateMenu() {
    switch (_state) {
        case StateId::RaidList:
        case StateId::RaidRewardList:
            // Buttons are ignored during an animation, but the lists are still updated below.
            if (IsAnimation())
                break;
            if (_state == StateId::RaidRewardList) {
                if (_uiRaidRewardItemList->GetWindow().GetButton(0).GetPushedFlag())
                    return Receive();
            } else if (_uiRaidItemList->GetWindow().GetButton(0).GetPushedFlag()) {
                return OpenFilter();
            } else if (const std::int32_t page = _pageControl->GetTurnedPage()) {
                SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
                return Reload(page);
            }
            break;
        case StateId::Reload:
            if (!_recvRaidListCount)
                break;
            SetEnableControl(true);
            ShowPage();
            _state = StateId::RaidList;
            break;
        case StateId::SortFilterPopup:
            return UpdateFilter();
        // Nothing to poll: OnRecvRaidRewardEvent leaves this state when the answer arrives.
        case StateId::WaitRaidReward:
            break;
        case StateId::WaitRaidRewardConfirm:
            if (_popupOk->getResult() == UIPopupWindow::NONE)
                break;
            // Both success and failure messages end here, so the player leaves the rewards in
            // either case.
            std::exchange(_popupOk, nullptr)->setDestroy();
            _state = StateId::RaidRewardList;
            // Takes back the level that OpenRewards pushed.
            PopLevel();
            break;
    }
    _uiRaidItemList->Update();
    _uiRaidRewardItemList->Update();
}

// Raids

void RaidRewardMenuMain::ShowPage() {
    // Rounds up: 41 raids at 20 per page give (41 + 19) / 20 = 3 pages. No raids would give 0,
    // which is raised to 1 so that the clamp below has a valid range.
    const std::int32_t pages = std::max((_raidListCount + ViewPageItemMax - 1) / ViewPageItemMax, 1);
    _pageControl->SetPages(pages);
    // The total may have shrunk since the page was requested, so the number is kept within the new
    // range.
    _pageControl->SetCurrentPage(std::clamp(_page, 1, pages));
    FillRaidList();
}

void RaidRewardMenuMain::FillRaidList() {
    std::vector<UIRaidItemData> rows;
    for (const RaidRankingParameter& raid : _raidList)
        rows.push_back(MakeRow(raid));
    _uiRaidItemList->SetRows(std::move(rows));
    _uiRaidItemList->ShowEmptyText(GetText(RaidNo::RAID_REWARD_MENU_MSG_EMPTY_RAID_BATTLE),
                                   *GetFieldContext().uiCreator);
    // This is the total over all pages, not the number of rows in the window.
    _uiRaidItemList->GetWindow().SetCount(std::to_string(_raidListCount));
}

// Derives a row from the raid's present state, so calling it again after TakeOut gives the new
// status and button. If the enemy isn't in the master data, the name stays empty.
UIRaidItemData RaidRewardMenuMain::MakeRow(const RaidRankingParameter& raid) const {
    const FieldContext& context = GetFieldContext();
    const EnemyData* enemy = context.masterDatas->masterEnemyData->GetById(raid.MonsterDisplayId);
    const DateTime time = ServerTime::UtcTicksToLocalTime(raid.CreatedAt.ticksOfUniversalTime);
    const bool hasReward = HasReward(raid);
    UIRaidItemData row;
    row.raidId = raid.RaidId;
    row.destroyed = raid.IsDestroy != 0;
    if (enemy)
        row.name = context.messageResource->displayNameMessage.GetMessage(enemy->nameId);
    row.joinCount = TextUtil::Replace(GetText(RaidNo::RAID_REWARD_MENU_MSG_JOIN_COUNT), std::to_string(raid.JoinCount));
    row.killTime = TextUtil::ReplaceTime(GetText(RaidNo::RAID_REWARD_MENU_MSG_KILL_TIME), time);
    // A raid that wasn't won shows as lost whatever its rewards. A won one shows as received once
    // no reward is waiting.
    row.status = GetText(!row.destroyed ? RaidNo::RAID_REWARD_MENU_MSG_LOSE_BATTLE
                         : hasReward    ? RaidNo::RAID_REWARD_MENU_MSG_WIN_BATTLE
                                        : RaidNo::RAID_REWARD_MENU_MSG_WIN_BATTLE_RECEIVED);
    // Depends only on waiting rewards, so a lost raid can have the button too. An empty text hides
    // it in the row.
    if (hasReward)
        row.buttonText = GetText(RaidNo::RAID_REWARD_MENU_MSG_DISPLAY_REWARD);
    return row;
}

void RaidRewardMenuMain::OpenFilter() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Created at the first use and then kept. It is given the current filter each time it opens,
    // so choices that weren't confirmed don't carry over.
    if (!_filterPopup)
        _filterPopup =
            std::make_unique<LegacyUISortFilterRaid>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
                                                     *GetFieldContext().messageResource, *GetFieldContext().uiCreator);
    _filterPopup->OpenFilterMode(_filterData);
    _state = StateId::SortFilterPopup;
}

void RaidRewardMenuMain::UpdateFilter() {
    using Pushed = LegacyUISortFilterPopup::PushedButtonType;
    const Pushed pushed = _filterPopup->GetPushedButtonType();
    if (pushed != Pushed::None) {
        _filterPopup->Close();
        // Has to come before Reload, which sets its own state. In the reverse order the wait for
        // the new page would be lost.
        _state = StateId::RaidList;
        const std::int32_t before = GetFilter();
        if (pushed == Pushed::Decision)
            _filterData = _filterPopup->GetFilterData();
        // Compares the combined bits, so confirming the same choice or closing the popup in
        // another way causes no request. A changed filter starts again at page 1, as the old page
        // may not exist in the new list.
        if (GetFilter() != before)
            Reload(1);
    }
    _filterPopup->Update();
}

// Rewards of a raid

void RaidRewardMenuMain::OpenRewards(std::int64_t raidId) {
    const auto raid = std::ranges::find(_raidList, raidId, &RaidRankingParameter::RaidId);
    if (raid == _raidList.end())
        return;
    _selectedRaidRewardId = raidId;
    std::vector<RewardRow> rows;
    RaidRewardParameter::RaidRewardType header{};
    std::int32_t headers = 0;
    for (const RaidRewardParameter& reward : raid->RewardStatus) {
        if (!IsWaiting(reward))
            continue;
        // The exchange stores the new type and returns the former one, so a heading is added when
        // the type changes. Of two rewards of one type followed by one of another, the second gets
        // none and the third does. Rewards of one type should be adjacent, or their heading is
        // repeated.
        if (std::exchange(header, reward.RewardType) != reward.RewardType) {
            rows.emplace_back().text = GetText(GetHeader(reward.RewardType));
            ++headers;
        }
        AddRewards(reward.TradeParam, rows);
    }
    // Headings aren't counted: 7 rows with 2 headings give 5. This must be done before the rows
    // are moved into the window on the next line.
    _uiRaidRewardItemList->GetWindow().SetCount(std::to_string(static_cast<std::int32_t>(rows.size()) - headers));
    _uiRaidRewardItemList->SetRows(std::move(rows));
    _uiRaidRewardItemList->ShowEmptyText(GetText(RaidNo::RAID_REWARD_MENU_MSG_EMPTY_RAID_REWARD),
                                         *GetFieldContext().uiCreator);
    // The list was never opened if CreateWidgets came straight here.
    if (_uiRaidItemList->IsActive())
        _uiRaidItemList->StartCloseAnimation();
    _uiRaidRewardItemList->StartOpenAnimation();
    PushLevel({});
    _state = StateId::RaidRewardList;
}

// Adds rows for the three currencies first and then for the items. Amounts of zero or less and
// items without master data give no row.
void RaidRewardMenuMain::AddRewards(const TradePacketParameter& goods, std::vector<RewardRow>& rows) const {
    using Type = RewardRow::RewardItemType;
    const MasterDatas& masterDatas = *GetFieldContext().masterDatas;
    const UIBoxGachaRewardItemDataList rewards(masterDatas, *GetFieldContext().messageResource);
    for (const auto& [type, amount] : {std::pair{Type::Gem, goods.gem}, std::pair{Type::KariGold, goods.kariGold},
                                       std::pair{Type::Gold, goods.gold}})
        if (amount > 0)
            rows.push_back(rewards.CreateMoneyData(type, amount));
    for (const ItemDataPacketParameter& item : goods.itemDatas)
        if (masterDatas.masterItemData->GetById(item.itemId))
            rows.push_back(rewards.CreateItemData(item.itemId, item.itemStack, item.buildup));
}

void RaidRewardMenuMain::OnPoppedLevel() {
    _uiRaidRewardItemList->StartCloseAnimation();
    // The rows are made again because TakeOut may have changed or removed a raid. The scroll
    // position is restored after that, when the new rows are in place.
    FillRaidList();
    _uiRaidItemList->SetPrevScrollPosition();
    _uiRaidItemList->StartOpenAnimation();
    _state = StateId::RaidList;
}

// The request names the raid, not single rewards. Disabling the controls and leaving the
// RaidRewardList state keep a second push from sending it again.
void RaidRewardMenuMain::Receive() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    GetFieldContext().connectingIcon->Show();
    GetFieldContext().sendBuffer->SendRaidReward(_selectedRaidRewardId);
    SetEnableControl(false);
    _state = StateId::WaitRaidReward;
}

void RaidRewardMenuMain::OnRecvRaidRewardEvent(const RaidRewardEvent& event) {
    using Response = RaidRewardEvent::RequestSuccess;
    // An answer that arrives in any other state is ignored.
    if (_state != StateId::WaitRaidReward)
        return;
    GetFieldContext().connectingIcon->Hide();
    SetEnableControl(true);
    // The id is taken out and the selection cleared in one step, and the steps below use the local
    // copy.
    const std::int64_t raidId = std::exchange(_selectedRaidRewardId, 0);
    _raidRewardAnnounceList->RemoveRaidRewardAnnounce(raidId);
    if (!GetFieldContext().gameConfigData->IsNetworkVersionLater(
            NetworkVersionConstant::RaidRewardDirectInventoryVer)) {
        // With an older network version, the menu ends here with this result and shows no message.
        // The result is set before Close.
        _menuResult = MenuResult::PresentBox;
        return Close();
    }
    if (event.Response == Response::Success) {
        // Only a success changes the list. After a failure the raid keeps its rewards and its
        // button.
        TakeOut(raidId);
        ShowAlert(RaidNo::RAID_REWARD_MENU_MSG_REWARD_CONFIRM_TITLE,
                  RaidNo::RAID_REWARD_MENU_MSG_REWARD_CONFIRM_MESSAGE);
    } else {
        ShowAlert(RaidNo::RAID_REWARD_MENU_MSG_REWARD_FAILURE_TITLE,
                  event.Response == Response::BagIsFull
                      ? RaidNo::RAID_REWARD_MENU_MSG_REWARD_FAILURE_BAG_IS_FULL_MESSAGE
                      : RaidNo::RAID_REWARD_MENU_MSG_REWARD_FAILURE_MESSAGE);
    }
}

// Marks a raid's rewards as received. If the filter hides such raids, removes the raid from the list.
void RaidRewardMenuMain::TakeOut(std::int64_t raidId) {
    const auto raid = std::ranges::find(_raidList, raidId, &RaidRankingParameter::RaidId);
    if (raid == _raidList.end())
        return;
    // Without a filter the raid stays in the list, and likewise if the filter includes raids whose
    // rewards were received.
    if (const std::int32_t filter = GetFilter();
        filter != 0 && (filter & static_cast<std::int32_t>(RaidFilterMask::RewardReceiveAfter)) == 0) {
        // The iterator is invalid after this, hence the return. The total goes down as well so
        // that the displayed count still fits.
        _raidList.erase(raid);
        --_raidListCount;
        return;
    }
    // Sets all rewards, as the request covered the whole raid. MakeRow then shows the raid as
    // received.
    for (RaidRewardParameter& reward : raid->RewardStatus)
        reward.ReceiveStatus = RaidRewardParameter::ReceivesStatus::DONE;
}

// Used for success and failure alike. The state set here makes UpdateMenu wait for the popup's
// result and then clear _popupOk, so no other alert may be open at this point.
void RaidRewardMenuMain::ShowAlert(std::int32_t title, std::int32_t message) {
    _popupOk = UIGlobal::uiManager->instantiateAndAdd(UIPopupWindow::createNewPopupWindowWithOK(
        GetText(title), GetText(message),
        GetFieldContext().messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK)));
    _state = StateId::WaitRaidRewardConfirm;
}

} // namespace game
