/*
 * Runs the result screens as a state machine. Load waits for the ranking and, if there is a
 * reward, for the inventory update that delivers it; the event handlers act only in this state.
 * Init builds the list, and Update and Popup then alternate between the ranking and its filter.
 * Closing the list leads through Reward, if there is one, to Release, which waits for the
 * animation and calls Destroy. Destroy sets Null, which marks the scene as finished.
 */
#include "menus/groupfinder/GroupBattleRankingMain.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/GroupBattleMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "menus/groupfinder/LegacyUIGroupBattleRankingItemList.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/battle/GroupMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "platform/input/PressListener.h"
#include "ui/menuwidgets/sortfilter/SocialSortFilters.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <utility>

namespace game {

using BattleNo = GroupBattleMsgNo;

GroupBattleRankingMain::GroupBattleRankingMain() = default;
// Destroy returns at once in the Null state, so it doesn't matter whether the owner has already
// called it.
GroupBattleRankingMain::~GroupBattleRankingMain() { Destroy(); }

void GroupBattleRankingMain::Start(const FieldContext& fieldContext) {
    _fieldContext = &fieldContext;
    _dialog.emplace(fieldContext);
    const Message& texts = fieldContext.messageResource->groupBattleMessage;
    // Besides informing the player, this window marks that the ranking is still missing: the
    // handler for it checks the pointer.
    _waiting = UIGlobal::uiManager->instantiateAndAdd(
        UIPopupWindow::createNewPopupWindowWithTitle(texts.GetMessage(BattleNo::GROUP_BATTLE_RANKING),
                                                     texts.GetMessage(BattleNo::GROUP_BATTLE_RANKING_AGGREGATION)));
    fieldContext.connectingIcon->Show();
    _state = StateId::Load;
}

void GroupBattleRankingMain::Destroy() {
    // Null means that nothing was started or all is cleaned up already, and _fieldContext may
    // still be null then.
    if (std::exchange(_state, StateId::Null) == StateId::Null)
        return;
    _fieldContext->connectingIcon->Hide();
    _dialog.reset();
    if (const auto waiting = std::exchange(_waiting, nullptr))
        waiting->setDestroyImmediately();
    if (_sortFilterPopUp)
        _sortFilterPopUp->Destroy();
    if (_groupBattleRankingItemList)
        _groupBattleRankingItemList->Destroy();
}

void GroupBattleRankingMain::Update() {
    switch (_state) {
        case StateId::Load:
            // The first condition stops the countdown after the request, so it is sent once. With
            // 0.4 seconds per frame, the value goes 0.6, 0.2, -0.2, and the third frame sends.
            if (_remainedTimeToSend > 0 && (_remainedTimeToSend -= engine::Time::GetDelta()) <= 0)
                _fieldContext->sendBuffer->SendGroupBattleRankingReq();
            return;
        // The event handlers only switch to this state; the list itself is built here, in the next
        // update.
        case StateId::Init:
            _groupBattleRankingItemList =
                std::make_unique<LegacyUIGroupBattleRankingItemList>(*_fieldContext, _groupBattleRankingItemDataList);
            _groupBattleRankingItemList->StartOpenAnimation();
            PressListener::Rest();
            _state = StateId::Update;
            return;
        case StateId::Update:
            return UpdateRanking();
        case StateId::Popup:
            return UpdateFilter();
        case StateId::Reward:
            return _dialog->Update();
        case StateId::Release:
            // The list must stay alive until its closing animation has ended.
            if (!_groupBattleRankingItemList->IsAnimation())
                Destroy();
            return;
        case StateId::Null:
            return;
    }
}

void GroupBattleRankingMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&GroupBattleRankingMain::OnRecvGroupBattleRankingEvent,
            &GroupBattleRankingMain::OnRecvInventoryUpdateEventForQuestReward>(event);
}

void GroupBattleRankingMain::OnRecvGroupBattleRankingEvent(const GroupBattleEvent& event) {
    // While the reward is pending, the state is still Load but _waiting is null, so a repeated
    // ranking is ignored.
    if (_state != StateId::Load || !_waiting)
        return;
    // Each answer without a ranking triggers the next request, so the server's response time sets
    // the pace.
    if (!event.Ranking) // the server is still calculating
        return _fieldContext->sendBuffer->SendGroupBattleRankingReq();
    std::exchange(_waiting, nullptr)->setDestroy();
    _groupBattleRankingItemDataList = GroupBattleRankingItemDataList(event);
    // The copy has two later uses: it makes the inventory handler accept an update, and it fills
    // the reward popup.
    _reward = event.Reward;
    if (_reward) // the connecting icon stays until the reward has arrived
        return;
    _fieldContext->connectingIcon->Hide();
    _state = StateId::Init;
}

void GroupBattleRankingMain::OnRecvInventoryUpdateEventForQuestReward(const InventoryUpdateEvent& event) {
    using Result = GroupBattleRewardResult;
    // Inventory updates that come before the ranking, or after loading, have nothing to do with
    // the reward.
    if (_state != StateId::Load || !_reward)
        return;
    // The reward has items, but the update neither adds nor changes any, so they didn't reach the
    // bag. A reward without items doesn't count as lacking room.
    const bool hasNoRoom =
        !_reward->itemDatas.empty() && event.inventoryGet.itemDatas.empty() && event.inventoryChange.itemDatas.empty();
    // A failure is checked first, because a failed update can also have empty lists.
    _rewardResponseCode = event.responseCode != InventoryUpdateResponseCode::Success ? Result::Failed
                          : hasNoRoom                                                ? Result::ToPresentBox
                                                                                     : Result::Success;
    _fieldContext->connectingIcon->Hide();
    _state = StateId::Init;
}

// Showing the ranking

void GroupBattleRankingMain::UpdateRanking() {
    _groupBattleRankingItemList->Update();
    // Buttons are ignored while the list opens or closes.
    if (_groupBattleRankingItemList->IsAnimation())
        return;
    if (_groupBattleRankingItemList->GetIsFilterButtonPushed())
        return OpenFilter();
    if (!_groupBattleRankingItemList->GetIsEndButtonPushed())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    _groupBattleRankingItemList->StartCloseAnimation();
    // The outcome is already known from loading, so the popup only presents it and nothing is
    // requested here.
    if (_reward)
        CreateRewardPopup();
    else
        _state = StateId::Release;
}

void GroupBattleRankingMain::OpenFilter() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The popup is kept after closing, so its filter selection is still there the next time.
    if (!_sortFilterPopUp) {
        _sortFilterPopUp = std::make_unique<LegacyUISortFilterGroupBattleRanking>(
            SortFilterTypeCategory::Filter, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *_fieldContext->messageResource, *_fieldContext->uiCreator);
        _sortFilterPopUp->CreateGroupBattleRankingFilterText();
    }
    _sortFilterPopUp->Open();
    _state = StateId::Popup;
}

void GroupBattleRankingMain::UpdateFilter() {
    using Pushed = LegacyUISortFilterPopup::PushedButtonType;
    const Pushed pushed = _sortFilterPopUp->GetPushedButtonType();
    _sortFilterPopUp->Update();
    if (pushed == Pushed::None)
        return;
    // Without a decision the selection goes back, so the popup keeps matching the list shown.
    if (pushed == Pushed::Decision)
        _groupBattleRankingItemList->UpdateItemList(_sortFilterPopUp->GetFilterData());
    else
        _sortFilterPopUp->RestoreSelectedIndex();
    SoundManager::PlaySE(pushed == Pushed::Decision ? SoundConstant::SE_UI_SCREEN_OK
                                                    : SoundConstant::SE_UI_SCREEN_CANCEL);
    _sortFilterPopUp->Close();
    _state = StateId::Update;
}

// Showing the reward

void GroupBattleRankingMain::CreateRewardPopup() {
    TradeData reward;
    reward.FromPacket(*_reward);
    // There is nothing to decide, so both callbacks lead to the same message.
    const auto read = [this] { ShowRewardReceivingAlert(); };
    UIFieldTrade& trade = _dialog->ShowTradeConfirm(TradeType::GroupBattleReward, reward, {}, read, read);
    trade.setTitle(_fieldContext->messageResource->groupBattleMessage.GetMessage(BattleNo::GROUP_BATTLE_REWARD));
    trade.SetEnableCancelButton(false);
    _state = StateId::Reward;
}

void GroupBattleRankingMain::ShowRewardReceivingAlert() {
    using Result = GroupBattleRewardResult;
    const Message& texts = _fieldContext->messageResource->groupBattleMessage;
    // The state stays Reward while this message is open, since Update must keep running the
    // dialog. Only closing the message moves on to Release.
    _dialog->ShowMessage(
        texts.GetMessage(BattleNo::GROUP_BATTLE_REWARD),
        texts.GetMessage(_rewardResponseCode == Result::Success  ? BattleNo::GROUP_BATTLE_REWARD_SUCCESS
                         : _rewardResponseCode == Result::Failed ? BattleNo::GROUP_BATTLE_REWARD_ERROR
                                                                 : BattleNo::GROUP_BATTLE_REWARD_TO_PRESENTBOX),
        [this] { _state = StateId::Release; });
}

} // namespace game
