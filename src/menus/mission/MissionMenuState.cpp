/*
 * Runs the page that lists daily or weekly missions and claims their rewards. UpdateItemList
 * copies the missions of the chosen type from the mission manager into rows. A claim fills
 * _selectMissionIds, shows the rewards in a trade window, and then ReceiveNext sends a request for
 * the front id. The response handler removes that id and calls ReceiveNext again until the queue
 * is empty, then reports one result for the whole batch. A successful claim has to be recorded
 * both in the manager's lists and in the row copies.
 */
#include "menus/mission/MissionMenuState.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/PresentBoxMsgNo.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "core/util/TimeUtil.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/SaveData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/quest/UIQuestMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/TradeMessages.h"
#include "ui/panel/UICanvasManager.h"

#include <algorithm>
#include <functional>
#include <utility>

namespace game {
namespace {

using MissionPageNo = QuestMenuMsgNo;
using MissionButton = LegacyUIMenuWindow::ButtonType;

// These indices must stay below the count given to CreateButtons, and Update uses them again to
// find out which button was pushed.
constexpr std::int32_t dailyButton = 0, weeklyButton = 1, takeMissionsButton = 2;
constexpr auto missionTexts = &FieldMessageResource::questMenuMessage;

} // namespace

// The list receives a reference to _resourceManager, so that member has to be declared before
// _uiMissionList: it is then constructed first and destroyed last.
MissionMenuState::MissionMenuState(UIQuestMenu& menuUI)
    : _menuUI(menuUI),
      _uiMissionList(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                     *menuUI.GetFieldContext().uiCreator, std::ref(_resourceManager),
                     *menuUI.GetFieldContext().messageResource, *menuUI.GetFieldContext().masterDatas) {
    LegacyUIMenuWindow& window = _uiMissionList.GetWindow();
    window.SetTitle(menuUI.GetText(MissionPageNo::QUEST_MENU_MSG_MISSION_LIST_TITLE));
    window.CreateButtons(3);
    for (const auto& [index, text, width, x] :
         {std::tuple{dailyButton, MissionPageNo::QUEST_MENU_MSG_MISSION_LIST_BUTTON_DAILY, 140.f, -168.f},
          std::tuple{weeklyButton, MissionPageNo::QUEST_MENU_MSG_MISSION_LIST_BUTTON_WEEKLY, 140.f, -24.f},
          std::tuple{takeMissionsButton, MissionPageNo::QUEST_MENU_MSG_MISSION_LIST_BUTTON_RECEIVE_ALL, 152.f,
                     157.f}}) {
        window.SetButton(index, MissionButton::Normal, menuUI.GetText(text));
        window.SetButtonSize(index, width);
        window.SetButtonPosition(index, x);
    }
    _uiMissionList.onSelected = [this](const UIMissionItemData* row, bool isTapped) {
        OnSelectMissionItem(row, isTapped);
    };
    _uiMissionList.onButton = [this](const UIMissionItemData& row, std::int32_t) {
        // The panel beside the list must show the mission whose reward is claimed.
        if (_uiMissionList.GetSelectedIndex() >= 0)
            _uiMissionList.Select(_uiMissionList.FindRow([&](const UIMissionItemData& each) {
                // Rows hold copies of the progress data, but the copies share the missionData
                // pointer, so comparing pointers identifies the mission.
                return each.progressData.missionData == row.progressData.missionData;
            }));
        OnPointerUpReceiveMission(row);
    };
}

MissionMenuState::~MissionMenuState() { _uiMissionList.Destroy(); }

void MissionMenuState::Start(const QuestMenuStartInfo& /*startInfo*/) {
    UpdateItemList();
    _uiMissionList.StartOpenAnimation();
}

void MissionMenuState::Close() {
    // Both response handlers return early unless the menu is connecting, so ending the connection
    // here keeps a late reply from continuing a claim on the closed page.
    _menuUI.EndConnection();
    _menuUI.CloseQuestInformation();
    _uiMissionList.StartCloseAnimation();
}

void MissionMenuState::Update() {
    _uiMissionList.Update();
    _uiMissionList.ForEachCell([](LegacyUIMissionItem& cell) { cell.Update(); });
    // The widgets above are still updated during an animation, but button pushes are not acted on
    // until both the page and the menu have finished moving.
    if (IsAnimation() || _menuUI.IsAnimation())
        return;
    const LegacyUIMenuWindow& window = _uiMissionList.GetWindow();
    if (window.GetButton(takeMissionsButton).GetPushedFlag())
        OnPointerUpAllReceiveMission();
    else if (window.GetButton(dailyButton).GetPushedFlag())
        ChangeList(ListType::Daily);
    else if (window.GetButton(weeklyButton).GetPushedFlag())
        ChangeList(ListType::Weekly);
}

void MissionMenuState::OnRecvEvent(const EventPacketBase& event) {
    Receive<&MissionMenuState::OnRecvTradeEventForQuestReward, &MissionMenuState::OnRecvInventoryUpdateEventForMission>(
        event);
}

// Showing the missions

void MissionMenuState::UpdateItemList() {
    const FieldContext& context = _menuUI.GetFieldContext();
    const MissionAchievementManager& missions = *context.missionManager;
    const DateTime now = context.serverDateTime;
    const bool isDaily = _listType == ListType::Daily;
    // Daily missions end at the next midnight, weekly ones at midnight seven days after this
    // week's Monday. On a Wednesday at 10:00, that leaves 14 hours (840 minutes) for the daily
    // list and 4 days and 14 hours (6600 minutes) for the weekly one.
    const std::int64_t end = isDaily ? now.GetDate().ticks + DateTime::TicksPerDay
                                     : TimeUtil::MondayOfThisWeek(now).GetDate().ticks + 7 * DateTime::TicksPerDay;
    std::vector<UIMissionItemData> rows;
    // The progress is copied into the row, so later changes to the manager's lists don't reach the
    // rows by themselves; OnReceived updates both.
    for (const MissionProgressData& progress : isDaily ? missions.dailyDataList : missions.weeklyDataList)
        rows.push_back({progress, LimitTime::FromMinutes((end - now.ticks) / TimeUtil::TicksPerMinute)});
    LegacyUIMenuWindow& window = _uiMissionList.GetWindow();
    window.SetButtonType(dailyButton, isDaily ? MissionButton::Selected : MissionButton::Normal);
    window.SetButtonType(weeklyButton, isDaily ? MissionButton::Normal : MissionButton::Selected);
    window.SetCount(std::to_string(rows.size()));
    _uiMissionList.SetRows(std::move(rows));
    // Has to follow SetRows, because it searches the new rows for a claimable reward.
    SetReceiveAllButton();

    _menuUI.CloseQuestInformation();
    // Without touch input, the cursor starts on the first row. An empty list selects -1, meaning
    // no row.
    if (!_menuUI.IsTouch()) {
        _uiMissionList.SetListViewDefaultSelectCursorAndScroll();
        _uiMissionList.SetListViewShowSelectCursor(true);
        _uiMissionList.Select(_uiMissionList.GetRowCount() > 0 ? 0 : -1);
    }
    ShowHints();
}

void MissionMenuState::ChangeList(ListType type) {
    // Pushing the button of the list already shown does nothing, so it neither plays a sound nor
    // resets the selection.
    if (type == _listType)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _listType = type;
    UpdateItemList();
}

void MissionMenuState::OnSelectMissionItem(const UIMissionItemData* row, bool isTapped) {
    // The sound is tied to a tap; a selection that arrives with isTapped false is silent. A null
    // row means that nothing is selected, which closes the information panel below.
    if (isTapped)
        SoundManager::PlaySE(row ? SoundConstant::SE_UI_SCREEN_OK : SoundConstant::SE_UI_SCREEN_CANCEL);
    if (row) {
        // Stays empty for a mission without reward data; the panel still opens with the mission's
        // name.
        TradeData reward;
        if (const QuestRewardData* const data = row->progressData.questRewardData)
            TradeDataUtil::SetTradeDataForReward(reward, *data);
        _menuUI.GetInformation().Open(&reward, row->progressData.missionData->name, {});
        _menuUI.ShowQuestInformation();
    } else {
        _menuUI.CloseQuestInformation();
    }
    ShowHints();
}

// Rewards

const UIMissionItemData* MissionMenuState::GetReceivableData() {
    // FindRow gives a negative index if no row matches, which becomes a null pointer here.
    const std::int32_t index = _uiMissionList.FindRow([](const UIMissionItemData& row) { return row.CanReceive(); });
    return index >= 0 ? &_uiMissionList.GetRow(index) : nullptr;
}

void MissionMenuState::SetReceiveAllButton() {
    // Has to be called again whenever a row's received flag changes, since the button's type and
    // caption depend on whether some row can still be claimed.
    const bool hasRewards = GetReceivableData() != nullptr;
    LegacyUIMenuWindow& window = _uiMissionList.GetWindow();
    window.SetButton(takeMissionsButton, hasRewards ? MissionButton::Normal : MissionButton::Invalid,
                     _menuUI.GetText(hasRewards ? MissionPageNo::QUEST_MENU_MSG_MISSION_LIST_BUTTON_RECEIVE_ALL
                                                : MissionPageNo::QUEST_MENU_MSG_MISSION_LIST_BUTTON_RECEIVED));
}

void MissionMenuState::OnPointerUpReceiveMission(const UIMissionItemData& row) {
    // Besides stopping repeated claims, this guarantees that questRewardData is non-null for the
    // request below.
    if (!row.CanReceive())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Replaces the whole queue with this one mission. The first request only fetches the contents
    // of the reward for the trade window; the claim itself is sent by ReceiveNext, called from
    // that window.
    _selectMissionIds = {row.progressData.missionData->id};
    _menuUI.GetFieldContext().sendBuffer->SendQuestRewardTrade(row.progressData.questRewardData->id);
    _menuUI.StartConnection();
}

void MissionMenuState::OnRecvTradeEventForQuestReward(const TradeEvent& event) {
    if (!_menuUI.IsConnecting())
        return;
    _menuUI.EndConnection();
    TradeData gained;
    // Without tradeGet, the window is shown with an empty TradeData.
    if (event.tradeGet)
        gained.FromPacket(*event.tradeGet);
    _menuUI.ShowTradeWindow(gained, [this] { ReceiveNext(); });
}

void MissionMenuState::ReceiveNext() {
    const FieldContext& context = _menuUI.GetFieldContext();
    // Requires a non-empty _selectMissionIds whose front id belongs to a row of the current list.
    // The row is looked up by id because the queue stores ids, not rows or reward ids.
    const UIMissionItemData& row = _uiMissionList.GetRow(_uiMissionList.FindRow([this](const UIMissionItemData& each) {
        return each.progressData.missionData->id == _selectMissionIds.front();
    }));
    context.sendBuffer->SendQuestRewardInventory(row.progressData.questRewardData->id, *context.gameConfigData);
    _menuUI.StartConnection();
}

void MissionMenuState::OnPointerUpAllReceiveMission() {
    // The gamepad shortcut calls this method directly, without going through the button, so the
    // check can't rely on the button being set to Invalid.
    if (!GetReceivableData())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const Message& texts = _menuUI.GetFieldContext().messageResource->presentBoxMenuMessage;
    _menuUI.ShowPopupYesNo(texts.GetMessage(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_ALLGET_CONFIRM_POPUP_TITLE),
                           texts.GetMessage(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_ALLGET_CONFIRM_POPUP_CONTENT),
                           [this] { ShowAllRewards(); });
}

void MissionMenuState::ShowAllRewards() {
    TradeData gained;
    // Drops ids left over from an earlier trade window, so that the queue matches the rewards
    // about to be shown.
    _selectMissionIds.clear();
    for (std::int32_t i = 0; i < _uiMissionList.GetRowCount(); ++i) {
        const UIMissionItemData& row = _uiMissionList.GetRow(i);
        if (!row.CanReceive())
            continue;
        TradeData reward;
        // The reward is built from local data, so unlike a single claim this needs no request
        // before the trade window. CanReceive has already ruled out a null questRewardData.
        TradeDataUtil::SetTradeDataForReward(reward, *row.progressData.questRewardData);
        _menuUI.AddReward(gained, std::move(reward));
        _selectMissionIds.push_back(row.progressData.missionData->id);
    }
    _menuUI.ShowTradeWindow(gained, [this] { ReceiveNext(); });
}

// Handles the response to the request for one mission's reward. Requests the next reward even if the server has refused
// this one.
void MissionMenuState::OnRecvInventoryUpdateEventForMission(const InventoryUpdateEvent& event) {
    using Response = InventoryUpdateResponseCode;
    // Ignores inventory updates that arrive while no claim is waiting for an answer. It also
    // ensures that front() and begin() below have an element to work on.
    if (!_menuUI.IsConnecting() || _selectMissionIds.empty())
        return;
    const Message& texts = _menuUI.GetFieldContext().messageResource->fieldMessage;
    // AlreadyRewarded is handled like Success, so the mission is marked as received here too. The
    // other codes leave the mission claimable and store a message. A later failure overwrites an
    // earlier one: if the first claim meets a full bag and the third lacks money, the popup
    // mentions the money.
    if (event.responseCode == Response::Success || event.responseCode == Response::AlreadyRewarded)
        OnReceived();
    else if (event.responseCode == Response::BagIsFull)
        _failure = texts.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL);
    else if (event.responseCode == Response::NotEnoughMoney)
        _failure = texts.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_NOT_ENOUGH_MONEY);
    else
        _failure = _menuUI.GetText(MissionPageNo::QUEST_MENU_MSG_ACHIEVE_REWARD_RECIEVE_FAIL);
    // Must come after OnReceived, which reads the id from the front of the queue.
    _selectMissionIds.erase(_selectMissionIds.begin());
    if (!_selectMissionIds.empty())
        return ReceiveNext();
    // Reached once per batch, after the last response. The connection is kept until here, so the
    // handler keeps accepting responses between the requests.
    _menuUI.GetFieldContext().missionManager->UpdateCanReceiveCount();
    _menuUI.EndConnection();
    // Takes the message and empties the member in one step; otherwise the next batch would report
    // this failure even if it succeeded.
    const std::string failure = std::exchange(_failure, {});
    _menuUI.ShowPopupOk(
        "", failure.empty() ? _menuUI.GetText(MissionPageNo::QUEST_MENU_MSG_ACHIEVE_REWARD_RECIEVE_SUCCESS) : failure);
}

void MissionMenuState::OnReceived() {
    const FieldContext& context = _menuUI.GetFieldContext();
    const std::int32_t id = _selectMissionIds.front();
    // Using |= leaves the flags of other missions as they were: a mission with another id keeps
    // true or false, and the matching one becomes true.
    const auto receive = [id](MissionProgressData& progress) { progress.received |= progress.missionData->id == id; };
    MissionAchievementManager& missions = *context.missionManager;
    std::ranges::for_each(missions.dailyDataList, receive);
    std::ranges::for_each(missions.weeklyDataList, receive);
    missions.Save();
    // The rows are copies, so they need the same change as the manager's lists. Without it,
    // CanReceive would still return true for this row.
    for (std::int32_t i = 0; i < _uiMissionList.GetRowCount(); ++i)
        receive(_uiMissionList.GetRow(i).progressData);
    std::erase(context.saveData->achievementIdListForLog, id);
    _menuUI.SetMoneyStatus();
    // Redraws the rows from the changed copies, then the button is disabled if this was the last
    // claimable reward.
    _uiMissionList.RefreshRows();
    SetReceiveAllButton();
}

// Keyboard and gamepad

void MissionMenuState::ShowHints() {
    using Hint = LegacyUIMenuInputButtonHintType;
    // The confirm hint depends on the row under the cursor, which may be null, while the hint for
    // claiming everything depends on the whole list. The last hint names the list that the key
    // would switch to, not the current one.
    const UIMissionItemData* const row = _uiMissionList.GetListViewSelectCursorData();
    _menuUI.SetHints({{Hint::MenuConfirm, missionTexts, MissionPageNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_GET,
                       row && row->CanReceive()},
                      MenuButtonHints::Back,
                      {Hint::MenuContext1, missionTexts, MissionPageNo::QUEST_MENU_MSG_MISSION_LIST_BUTTON_RECEIVE_ALL,
                       GetReceivableData() != nullptr},
                      {Hint::MenuContext2, missionTexts,
                       _listType == ListType::Daily ? MissionPageNo::QUEST_MENU_MSG_MISSION_LIST_BUTTON_WEEKLY
                                                    : MissionPageNo::QUEST_MENU_MSG_MISSION_LIST_BUTTON_DAILY}});
}

void MissionMenuState::OnInputNavigationContext2() {
    ChangeList(_listType == ListType::Daily ? ListType::Weekly : ListType::Daily);
}

} // namespace game
