/*
 * Shows the active or the completed achievements as the server sends them, with the reward of the
 * selected row in a panel, and claims rewards. Claims run one at a time: _selectAchieveIds is a
 * queue whose first id is the one being claimed, and each success or refusal removes it and starts
 * the next, until one popup reports the result. Replies count only while the menu is connecting,
 * so those that arrive after Close are dropped. The achievement for rating the app is special: it
 * opens the store, keeps a flag in the save data and is claimed by an inventory request.
 */
#include "menus/achievement/AchieveMenuState.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/PresentBoxMsgNo.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldMain.h"
#include "menus/quest/QuestMenuStartInfo.h"
#include "menus/quest/UIQuestMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvasManager.h"

#include <algorithm>
#include <functional>

namespace game {
namespace {

using AchievePageNo = QuestMenuMsgNo;
using WindowButton = LegacyUIMenuWindow::ButtonType;

// Indices of the window's buttons, which must stay below the number given to CreateButtons.
constexpr std::int32_t activeButton = 0, completeButton = 1, receiveAllButton = 2;
constexpr auto achieveTexts = &FieldMessageResource::questMenuMessage;

// Such a row must be rated before it can be claimed, and has its own request and reply, see
// SendGetReward.
bool IsStoreReviewRow(const UIAchieveItemData& row) {
    return row.achieveData->ReferParam == AchievementCategory::STORE_REVIEW;
}

} // namespace

AchieveMenuState::AchieveMenuState(UIQuestMenu& menuUI)
    : _menuUI(menuUI),
      _uiAchieveList(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                     *menuUI.GetFieldContext().uiCreator, std::ref(_resourceManager),
                     *menuUI.GetFieldContext().messageResource, *menuUI.GetFieldContext().masterDatas) {
    LegacyUIMenuWindow& window = _uiAchieveList.GetWindow();
    window.SetTitle(menuUI.GetText(AchievePageNo::QUEST_MENU_MSG_ACHIEVE_LIST_TITLE));
    window.CreateButtons(3);
    for (const auto& [index, text, width, x] :
         {std::tuple{activeButton, AchievePageNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_ACTIVE, 120.f, -168.f},
          std::tuple{completeButton, AchievePageNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_COMPLETE, 120.f, -42.f},
          std::tuple{receiveAllButton, AchievePageNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_RECEIVE_ALL, 152.f, 136.f}}) {
        window.SetButton(index, WindowButton::Normal, menuUI.GetText(text));
        window.SetButtonSize(index, width);
        window.SetButtonPosition(index, x);
    }
    _uiAchieveList.onSelected = [this](const UIAchieveItemData* row, bool isTapped) {
        OnSelectAchieveItem(row, isTapped);
    };
    _uiAchieveList.onButton = [this](const UIAchieveItemData& row, std::int32_t) {
        if (_uiAchieveList.GetSelectedIndex() >= 0) // the panel must show the achievement whose reward is claimed
            _uiAchieveList.Select(FindRow(row.achieveData->id));
        OnPointerUpReceiveAchieve(row);
    };
}

AchieveMenuState::~AchieveMenuState() { _uiAchieveList.Destroy(); }

void AchieveMenuState::Start(const QuestMenuStartInfo& startInfo) {
    // Kept until the first list arrives, where ShowList scrolls to it and resets it.
    _firstSelectAchieveId = startInfo.firstSelectItemId;
    RequestList(ListType::Active);
}

void AchieveMenuState::Close() {
    // Ending the connection also makes the handlers ignore a reply that is still on its way.
    _menuUI.EndConnection();
    _menuUI.CloseQuestInformation();
    if (_uiAchieveList.IsOpen())
        _uiAchieveList.StartCloseAnimation();
}

void AchieveMenuState::Update() {
    _uiAchieveList.Update();
    _uiAchieveList.ForEachCell([](LegacyUIAchieveItem& cell) { cell.Update(); });
    // Buttons are ignored while the window slides in or out, so no request starts from a closing
    // page.
    if (IsAnimation())
        return;
    const LegacyUIMenuWindow& window = _uiAchieveList.GetWindow();
    if (window.GetButton(receiveAllButton).GetPushedFlag())
        return OnPointerUpTakeAll();
    // Pushing the button of the list that is already chosen does nothing, which avoids loading it
    // twice.
    for (const auto& [index, type] :
         {std::pair{completeButton, ListType::Complete}, std::pair{activeButton, ListType::Active}})
        if (window.GetButton(index).GetPushedFlag() && type != _listType) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            return RequestList(type);
        }
}

void AchieveMenuState::OnRecvEvent(const EventPacketBase& event) {
    Receive<&AchieveMenuState::OnRecvAchievementMidListEvent, &AchieveMenuState::OnRecvAchievementCompleteListEvent,
            &AchieveMenuState::OnRecvAchievementGetRewardEvent,
            &AchieveMenuState::OnRecvInventoryUpdateEventForAchieve>(event);
}

// Loading and showing the lists

void AchieveMenuState::RequestList(ListType type) {
    NetworkCommandBuffer& sendBuffer = *_menuUI.GetFieldContext().sendBuffer;
    LegacyUIMenuWindow& window = _uiAchieveList.GetWindow();
    const bool isActive = type == ListType::Active;
    // The type is set before the reply arrives, since the handlers compare it with the list they
    // receive. The buttons change at once, but the old rows stay until ShowList replaces them.
    _listType = type;
    window.SetButtonType(activeButton, isActive ? WindowButton::Selected : WindowButton::Normal);
    window.SetButtonType(completeButton, isActive ? WindowButton::Normal : WindowButton::Selected);
    if (isActive)
        sendBuffer.SendAchieveMidListReq();
    else
        sendBuffer.SendAchieveCompliteListReq();
    _menuUI.StartConnection();
}

void AchieveMenuState::OnRecvAchievementMidListEvent(const AchievementMidListEvent& event) {
    // If the other list has been requested in the meantime, this reply is dropped and the menu
    // goes on waiting.
    if (_listType == ListType::Active)
        ShowList(UIAchieveDataList::CreateForActiveAchieve(event, _menuUI.GetFieldContext()));
}
void AchieveMenuState::OnRecvAchievementCompleteListEvent(const AchievementCompleteListEvent& event) {
    if (_listType == ListType::Complete)
        ShowList(UIAchieveDataList::CreateForCompleteAchieve(event, _menuUI.GetFieldContext()));
}

void AchieveMenuState::ShowList(std::vector<UIAchieveItemData> rows) {
    if (!_menuUI.IsConnecting()) // the player has switched to another page before the response arrived
        return;
    _achieveDataList = std::move(rows);
    // Reads _achieveDataList, so the new rows must be stored first.
    UpdateItemList();
    _menuUI.CloseQuestInformation();
    _menuUI.EndConnection();
    if (!_uiAchieveList.IsOpen())
        _uiAchieveList.StartOpenAnimation();
    // The id is used for one list only. FindRow gives a negative index if the achievement isn't in
    // it, and then the list isn't scrolled.
    const std::int32_t first = FindRow(std::exchange(_firstSelectAchieveId, 0));
    if (first >= 0)
        _uiAchieveList.ScrollTo(first);
    if (!_menuUI.IsTouch()) {
        // Without touch there is a cursor, which needs a row if there is one: an empty list gives
        // -1, a list without the wanted achievement 0, and a match in row 4 gives 4.
        const std::int32_t cursor = _achieveDataList.empty() ? -1 : std::max(first, 0);
        _uiAchieveList.SetListViewSelectCursorByIndex(cursor);
        _uiAchieveList.SetListViewShowSelectCursor(true);
        _uiAchieveList.Select(cursor);
    }
    // The hints describe the row under the cursor, so they come after the cursor is set.
    ShowHints();
}

void AchieveMenuState::UpdateItemList() {
    const bool isActive = _listType == ListType::Active;
    _uiAchieveList.SetRows(_achieveDataList);
    _uiAchieveList.ShowEmptyText(_menuUI.GetText(isActive ? AchievePageNo::QUEST_MENU_MSG_ACHIEVE_LIST_EMPTY_ACTIVE
                                                          : AchievePageNo::QUEST_MENU_MSG_ACHIEVE_LIST_EMPTY_COMPLETE),
                                 *_menuUI.GetFieldContext().uiCreator);

    // Only the first row is checked, so rows with a receive button must come before those without.
    const bool hasRewards = !_achieveDataList.empty() && _achieveDataList.front().isDispRecieveButton;
    LegacyUIMenuWindow& window = _uiAchieveList.GetWindow();
    window.SetCount(std::to_string(_achieveDataList.size()));
    window.SetButton(receiveAllButton, hasRewards ? WindowButton::Normal : WindowButton::Invalid,
                     _menuUI.GetText(hasRewards ? AchievePageNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_RECEIVE_ALL
                                                : AchievePageNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_RECEIVED));
    window.GetButton(receiveAllButton).SetEnableControlReserve(hasRewards);
    // Completed achievements have nothing left to claim, so the button is hidden in their list.
    window.GetButton(receiveAllButton).SetActive(isActive);
}

// Returns the index of the row, or a negative number if no row has this id. Callers rely on that
// to tell the two apart.
std::int32_t AchieveMenuState::FindRow(std::int32_t achieveId) {
    return _uiAchieveList.FindRow([=](const UIAchieveItemData& row) { return row.achieveData->id == achieveId; });
}

void AchieveMenuState::OnSelectAchieveItem(const UIAchieveItemData* row, bool isTapped) {
    // Rows are also selected by code, for instance after a list was loaded, and that must stay
    // silent. A null row means that the selection was removed.
    if (isTapped)
        SoundManager::PlaySE(row ? SoundConstant::SE_UI_SCREEN_OK : SoundConstant::SE_UI_SCREEN_CANCEL);
    if (row) {
        // The reward lives only until the end of this block, and so does the pointer that is
        // passed to Open.
        TradeData reward;
        TradeDataUtil::SetTradeData(reward, *row->achieveData);
        _menuUI.GetInformation().Open(
            &reward, row->IsDispComplete() ? row->achieveData->AfterTitle : row->achieveData->BeforeTitle, {});
        _menuUI.ShowQuestInformation();
    } else {
        _menuUI.CloseQuestInformation();
    }
    ShowHints();
}

// Claiming rewards

bool AchieveMenuState::IsAchieveReceiveable(const UIAchieveItemData& row) const {
    // For ordinary rows the receive button alone decides. The rating row has that button before
    // the app is rated too, so there the flag in the save data must also allow the reward for the
    // configured version.
    if (!row.isDispRecieveButton || !IsStoreReviewRow(row))
        return row.isDispRecieveButton;
    const FieldContext& context = _menuUI.GetFieldContext();
    return StoreReviewFlag::Read(*context.saveData).CanReceiveReward(context.gameConfigData->GetStoreReviewVersion());
}

const UIAchieveItemData* AchieveMenuState::GetReceiveableActiveAchieveItemData() const {
    const auto row =
        std::ranges::find_if(_achieveDataList, [this](const auto& each) { return IsAchieveReceiveable(each); });
    // Points into _achieveDataList, so it is valid only until the list changes.
    return row != _achieveDataList.end() ? &*row : nullptr;
}

void AchieveMenuState::OnPointerUpReceiveAchieve(const UIAchieveItemData& row) {
    if (!row.isDispRecieveButton)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // A single claim is a queue with one id, so it takes the same path as claiming everything.
    _selectAchieveIds = {row.achieveData->id};
    // The same button has two uses: it leads to the store while the app isn't rated, and claims
    // the reward afterwards.
    if (IsStoreReviewRow(row) && !row.isComplete)
        ConfirmStoreReview();
    else
        ShowTradeWindow({&row, 1});
}

void AchieveMenuState::OnPointerUpTakeAll() {
    // The button may be enabled although nothing can be claimed, when the only row with a receive
    // button is the rating that is still to be done. The push is ignored then.
    if (_listType != ListType::Active || !GetReceiveableActiveAchieveItemData())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const Message& texts = _menuUI.GetFieldContext().messageResource->presentBoxMenuMessage;
    _menuUI.ShowPopupYesNo(texts.GetMessage(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_ALLGET_CONFIRM_POPUP_TITLE),
                           texts.GetMessage(PresentBoxMsgNo::PRESENT_BOX_MENU_MSG_ALLGET_CONFIRM_POPUP_CONTENT),
                           [this] {
                               // The ids are collected when the player agrees, not when the button
                               // is pushed, so they match the rows shown at that time.
                               _selectAchieveIds.clear();
                               for (const UIAchieveItemData& row : _achieveDataList)
                                   if (IsAchieveReceiveable(row))
                                       _selectAchieveIds.push_back(row.achieveData->id);
                               // The whole list can be passed, since ShowTradeWindow leaves out
                               // rows by the same check as the loop above.
                               ShowTradeWindow(_achieveDataList);
                           });
}

// Adds up the rewards of the claimable rows, so that the player sees one total. Nothing is sent
// until the window calls back, and the ids must be in the queue by then.
void AchieveMenuState::ShowTradeWindow(std::span<const UIAchieveItemData> rows) {
    TradeData gained;
    for (const UIAchieveItemData& row : rows)
        if (IsAchieveReceiveable(row)) {
            TradeData reward;
            TradeDataUtil::SetTradeData(reward, *row.achieveData);
            _menuUI.AddReward(gained, std::move(reward));
        }
    _menuUI.ShowTradeWindow(gained, [this] { TakeReward(); });
}

void AchieveMenuState::TakeReward() {
    const FieldContext& context = _menuUI.GetFieldContext();
    // Needs at least one id in the queue. An achievement without an entry here has no period to
    // check.
    const auto* const interval = context.masterDatas->masterAchievementIntervalData->GetById(_selectAchieveIds[0]);
    // The period is compared with the server's time rather than the device's clock. Outside it, no
    // request is sent, and the queue moves on as if the server had refused.
    if (interval && !interval->IsInnerInterval(context.serverDateTime.ticks))
        OnRefused(AchievePageNo::QUEST_MENU_MSG_ACHIEVE_REWARD_RECIEVE_TITLE, GetInvalidPeriodText());
    else
        SendGetReward();
}

void AchieveMenuState::SendGetReward() {
    const FieldContext& context = _menuUI.GetFieldContext();
    const AchieveData* const achievement = context.masterDatas->masterAchieveData->GetById(_selectAchieveIds[0]);
    // The answer to this request is an InventoryUpdateEvent, while the other one is answered by an
    // AchievementGetRewardEvent. Both end in OnReceived or OnRefused.
    if (achievement && achievement->ReferParam == AchievementCategory::STORE_REVIEW)
        context.sendBuffer->SendQuestRewardInventory(context.gameConfigData->GetStoreReviewRewardId(),
                                                     *context.gameConfigData);
    else
        context.sendBuffer->SendAchievementGetRewardReq(_selectAchieveIds[0]);
    // Called for each request of the queue. The connection isn't ended between them, but by
    // TakeNext after the last one.
    _menuUI.StartConnection();
}

void AchieveMenuState::OnRecvAchievementGetRewardEvent(const AchievementGetRewardEvent& event) {
    // Without a pending claim there is no first id to read, so the event is ignored.
    if (!_menuUI.IsConnecting() || _selectAchieveIds.empty())
        return;
    using Result = AchievementGetRewardEvent::AchievementGetRewardResult;
    constexpr std::int32_t title = AchievePageNo::QUEST_MENU_MSG_ACHIEVE_REWARD_RECIEVE_TITLE;
    // Each result must lead to OnReceived or OnRefused, or the queue would stop and the menu would
    // stay connecting.
    switch (event.Result) {
        case Result::SUCSESS:
            return OnReceived();
        case Result::ITEM_BAG_FULL:
            return OnRefused(title,
                             _menuUI.GetText(AchievePageNo::QUEST_MENU_MSG_ACHIEVE_REWARD_RECIEVE_FAIL_BAG_FULL));
        case Result::OUT_OF_INTERVAL:
            return OnRefused(title, GetInvalidPeriodText());
        default:
            return OnRefused(title, _menuUI.GetText(AchievePageNo::QUEST_MENU_MSG_ACHIEVE_REWARD_RECIEVE_FAIL));
    }
}

void AchieveMenuState::OnReceived() {
    // The handlers don't read an id from the reply: it belongs to the first one in the queue, as
    // only one claim is under way. TakeNext removes that id, so it must be the last call.
    const std::int32_t id = _selectAchieveIds[0];
    std::erase_if(_achieveDataList, [id](const auto& row) { return row.achieveData->id == id; });
    _menuUI.GetFieldContext().field->fieldContext.achievementInfoList.Remove(id);
    _menuUI.SetMoneyStatus();
    UpdateItemList();
    // SetRows has just replaced the rows, so the scroll position is restored to keep the list from
    // jumping.
    _uiAchieveList.SetPrevScrollPosition();
    TakeNext();
}

// Continues with the other rewards after one was refused.
void AchieveMenuState::OnRefused(std::int32_t title, std::string text) {
    // Only the last refusal is kept. If the first of three claims finds the bag full and the other
    // two succeed, the popup still reports the full bag.
    _failure = {title, std::move(text)};
    TakeNext();
}

// Removes the finished id and starts the next claim. If several periods are over, TakeReward,
// OnRefused and TakeNext call each other without waiting for the server, which ends because each
// round takes one id off the queue.
void AchieveMenuState::TakeNext() {
    _selectAchieveIds.erase(_selectAchieveIds.begin());
    if (!_selectAchieveIds.empty())
        return TakeReward();
    if (_uiAchieveList.GetSelectedIndex() < 0) // the row shown in the panel was removed
        _menuUI.CloseQuestInformation();
    if (!_menuUI.IsTouch()) {
        // A removed row shifts those below it, so the cursor is corrected first, and then the row
        // it stands on is shown in the panel.
        _uiAchieveList.SetListViewRefreshSelectCursor();
        _uiAchieveList.Select(_uiAchieveList.GetScrollData().listViewSelectCursorIndex);
    }
    _menuUI.EndConnection();
    // Taking the failure out resets it for the next claim. An empty text stands for success, so
    // OnRefused must always get a text that isn't empty.
    const auto [title, failure] = std::exchange(_failure, {});
    if (failure.empty())
        _menuUI.ShowPopupOk(_menuUI.GetText(AchievePageNo::QUEST_MENU_MSG_ACHIEVE_REWARD_RECIEVE_TITLE),
                            _menuUI.GetText(AchievePageNo::QUEST_MENU_MSG_ACHIEVE_REWARD_RECIEVE_SUCCESS));
    else
        _menuUI.ShowPopupOk(title != 0 ? _menuUI.GetText(title) : "", failure);
}

// Describes the first id in the queue, so it must be called before TakeNext removes it. Without an
// entry both times are left empty.
std::string AchieveMenuState::GetInvalidPeriodText() const {
    const auto* const interval =
        _menuUI.GetFieldContext().masterDatas->masterAchievementIntervalData->GetById(_selectAchieveIds[0]);
    return _menuUI.GetText(AchievePageNo::QUEST_MENU_MSG_ACHIEVE_REWARD_RECIEVE_FAIL_INVALID_PERIOD,
                           interval ? interval->startTimeIntervalString : "",
                           interval ? interval->endTimeIntervalString : "");
}

// Store rating

void AchieveMenuState::ConfirmStoreReview() {
    _menuUI.ShowPopupYesNo(_menuUI.GetText(AchievePageNo::QUEST_MENU_MSG_ACHIEVE_STORE_REVIEW_TITLE),
                           _menuUI.GetText(AchievePageNo::QUEST_MENU_MSG_ACHIEVE_STORE_REVIEW_CONFIRMATION),
                           [this] { OpenStoreReview(); });
}

void AchieveMenuState::OpenStoreReview() {
    const FieldContext& context = _menuUI.GetFieldContext();
    Hardware::OpenUrl(context.gameConfigData->GetStoreReviewUrl());
    // This writes a new flag instead of changing the saved one, so all fields except the version
    // return to their defaults, including the mark for a received reward. It must happen before
    // the update is sent and the list is requested again, so that both see the new version.
    StoreReviewFlag{.reviewedVersion = context.gameConfigData->GetStoreReviewVersion()}.Write(*context.saveData);
    context.field->SendStoryProgressUpdate();
    RequestList(ListType::Active);
}

void AchieveMenuState::OnRecvInventoryUpdateEventForAchieve(const InventoryUpdateEvent& event) {
    using Response = InventoryUpdateResponseCode;
    const FieldContext& context = _menuUI.GetFieldContext();
    const Message& texts = context.messageResource->fieldMessage;
    if (!_menuUI.IsConnecting() || _selectAchieveIds.empty())
        return;
    // A reward that was already given counts as received, so the flag is set and the row
    // disappears instead of failing again at each attempt.
    if (event.responseCode == Response::Success || event.responseCode == Response::AlreadyRewarded) {
        // The flag is read first, so that the rated version is kept when it is written back.
        StoreReviewFlag review = StoreReviewFlag::Read(*context.saveData);
        review.isRewardReceived = true;
        review.Write(*context.saveData);
        context.field->SendStoryProgressUpdate();
        OnReceived();
    } else if (event.responseCode == Response::BagIsFull) {
        // The title 0 makes TakeNext show a popup without a title.
        OnRefused(0, texts.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_BAG_IS_FULL));
    } else if (event.responseCode == Response::NotEnoughMoney) {
        OnRefused(0, texts.GetMessage(FieldMsgNo::FIELD_MSG_ALERT_NOT_ENOUGH_MONEY));
    } else {
        OnRefused(0, _menuUI.GetText(AchievePageNo::QUEST_MENU_MSG_ACHIEVE_REWARD_RECIEVE_FAIL));
    }
}

// Keyboard and gamepad

void AchieveMenuState::ShowHints() {
    using Hint = LegacyUIMenuInputButtonHintType;
    // Completed achievements can't be claimed, so only going back and switching the list are
    // offered.
    if (_listType == ListType::Complete)
        return _menuUI.SetHints(
            {MenuButtonHints::Back,
             {Hint::MenuContext2, achieveTexts, AchievePageNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_ACTIVE}});
    // Null if the cursor is on no row, as in an empty list. The confirm hint is then built with
    // false.
    const UIAchieveItemData* const row = _uiAchieveList.GetListViewSelectCursorData();
    // The confirm key does what the row's button does, so its text changes from rating to claiming
    // once the row is complete.
    const bool isReview = row && IsStoreReviewRow(*row) && !row->isComplete;
    _menuUI.SetHints({{Hint::MenuConfirm, achieveTexts,
                       isReview ? AchievePageNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_REVIEW
                                : AchievePageNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_GET,
                       row && row->isDispRecieveButton},
                      MenuButtonHints::Back,
                      {Hint::MenuContext1, achieveTexts, AchievePageNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_RECEIVE_ALL,
                       GetReceiveableActiveAchieveItemData() != nullptr},
                      {Hint::MenuContext2, achieveTexts, AchievePageNo::QUEST_MENU_MSG_ACHIEVE_LIST_BUTTON_COMPLETE}});
}

void AchieveMenuState::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    _uiAchieveList.InputNavigationMove(event);
}

void AchieveMenuState::OnInputNavigationSubmit() {
    // Rows of the completed list have no action, so the key is ignored there, in line with the
    // hints.
    if (_listType == ListType::Active)
        _uiAchieveList.InputNavigationSubmit();
}

void AchieveMenuState::OnInputNavigationContext2() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // One key switches back and forth, so unlike the two buttons it leads to a new request each
    // time.
    RequestList(_listType == ListType::Active ? ListType::Complete : ListType::Active);
}

} // namespace game
