/*
 * Runs one group finder dialog as a state machine: Start only records what to show, and the first
 * Update calls Init, which opens a dialog or sends a request. After that, Update runs the current
 * state, and dialog callbacks and server events move it on by assigning _state. Requests go
 * through Connect, which waits in Connection until an event handler picks the next step. Release
 * ends in Destroy once the confirmation menu has stopped animating. What happened is left in
 * _menuResult and _matchingInfoChangeValue.
 */
#include "menus/groupfinder/GroupFinderPopupMain.h"

#include "core/const/ChatTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/GroupFinderMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterGroupFinderData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/social/MasterTrophyData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"
#include "menus/groupfinder/GroupFinderRefusal.h"
#include "menus/groupfinder/UIContentAttendConfirmMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/ServerTime.h"
#include "net/message/item/InventoryMessages.h"
#include "platform/input/PressListener.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <span>

namespace game {
namespace {

using GroupNo = GroupFinderMenuMsgNo;
using GroupResult = GroupFinderMatchResult;

// Ties an amount in TradeData to its chat text and category through a pointer to member, so that
// one loop can log every amount. A new kind of amount needs only a row in one of the tables below.
struct RewardLine {
    std::int32_t TradeData::*amount;
    std::int32_t text;
    ChatCategory category;
};
// The order of the rows is the order of the log lines. LogForContentReward writes this table
// before the items and walletLines after them, so moving a row between the tables moves its
// message in the chat.
constexpr RewardLine quotaLines[] = {
    {&TradeData::bagQuota, FieldMsgNo::FIELD_MSG_CHATLOG_REWARD_BAG_QUOTA, ChatCategory::None},
    {&TradeData::bondQuota, FieldMsgNo::FIELD_MSG_CHATLOG_REWARD_BOND_QUOTA, ChatCategory::None},
    {&TradeData::marketExhibitQuota, FieldMsgNo::FIELD_MSG_CHATLOG_REWARD_MARKET_EXHIBIT_QUOTA, ChatCategory::None},
    {&TradeData::composeQuota, FieldMsgNo::FIELD_MSG_CHATLOG_REWARD_COMPOSE_QUOTA, ChatCategory::None},
    {&TradeData::itemStorageQuota, FieldMsgNo::FIELD_MSG_CHATLOG_REWARD_WAREHOUSE_QUOTA, ChatCategory::None}};
constexpr RewardLine walletLines[] = {
    {&TradeData::gold, FieldMsgNo::FIELD_MSG_CHATLOG_REWARD_MONEY, ChatCategory::Money},
    {&TradeData::gem, FieldMsgNo::FIELD_MSG_CHATLOG_REWARD_GEM, ChatCategory::Money},
    {&TradeData::kariGold, FieldMsgNo::FIELD_MSG_CHATLOG_REWARD_KARIGOLD, ChatCategory::Money},
    {&TradeData::paidPlatformPoint, FieldMsgNo::FIELD_MSG_CHATLOG_REWARD_PAID_PLATFORM_POINT, ChatCategory::Money},
    {&TradeData::freePlatformPoint, FieldMsgNo::FIELD_MSG_CHATLOG_REWARD_FREE_PLATFORM_POINT, ChatCategory::Money},
    {&TradeData::likePoint, FieldMsgNo::FIELD_MSG_CHATLOG_REWARD_LIKE_POINT, ChatCategory::None},
    {&TradeData::casinoMedal, FieldMsgNo::FIELD_MSG_CHATLOG_REWARD_CASINOMEDAL, ChatCategory::Money},
    {&TradeData::baseExp, FieldMsgNo::FIELD_MSG_CHATLOG_REWARD_EXP, ChatCategory::None}};

} // namespace

GroupFinderPopupMain::GroupFinderPopupMain() = default;
GroupFinderPopupMain::~GroupFinderPopupMain() { Destroy(); }

// The list and the context are kept as plain pointers, so both must outlive the popup. No request
// is sent here, which leaves time for OnRecvEvent to store the content id or the reward that Init
// reads on the first Update.
void GroupFinderPopupMain::Start(MenuType type, GroupFinderInfoList& list, const FieldContext& fieldContext) {
    _menuType = type;
    _groupFinderInfoList = &list;
    _fieldContext = &fieldContext;
    _dialog.emplace(fieldContext);
    _dialog->messageCanvas = UICanvasList::UICANVAS_SIDE_MENU;
    _state = StateId::Load;
}

// Can be called repeatedly: the first call sets the state to None and later ones return at once.
// The check also protects a popup that was never started, whose destructor comes here without a
// field context to use.
void GroupFinderPopupMain::Destroy() {
    if (std::exchange(_state, StateId::None) == StateId::None)
        return;
    _dialog.reset();
    if (_uiConfirmMenu)
        std::exchange(_uiConfirmMenu, nullptr)->Destroy();
    _fieldContext->connectingIcon->Hide();
}

const std::string& GroupFinderPopupMain::GetText(std::int32_t number) const {
    return _fieldContext->messageResource->groupFinderMenuMessage.GetMessage(number);
}
// Returns an empty string for an id that the master data doesn't have, so messages built from it
// are still shown, only without a name.
std::string GroupFinderPopupMain::GetContentName(std::int32_t contentId) const {
    const GroupFinderData* const content = _fieldContext->masterDatas->masterGroupFinderData->GetById(contentId);
    return content ? content->contentName : "";
}

// Opening the dialogs

void GroupFinderPopupMain::Init() {
    // The default for the cases that don't choose a state themselves. SelectionFixMember relies on
    // it: if the list is waiting for the other members, the popup stays in Connection and only
    // listens for events.
    _state = StateId::Connection;
    switch (_menuType) {
        case MenuType::EntryCancel:
            _fieldContext->sendBuffer->SendGroupFinderEntryCancel(_groupFinderInfoList->GetContentId());
            return Connect();
        case MenuType::PartyEntry:
            return SendPartyEntry(_partyEntryContentId);
        case MenuType::CancelParty:
            // The search is already over when the popup opens, so there is nothing to request. The
            // count goes down by one and the popup only informs the player.
            ChangeMatchingInfo(-1);
            return ShowMessage(GetText(GroupNo::GROUP_FINDER_POPUP_TITLE_ENTRY_CANCEL),
                               GetText(GroupNo::GROUP_FINDER_POPUP_MESSAGE_FIX_CANCEL_OTHER_NO_RETRY),
                               StateId::PopupWithConnect, StateId::Release);
        case MenuType::SelectionFixMember:
            CreateAttendConfirmMenu();
            SoundManager::PlaySE(SoundConstant::SE_UI_NOTICE_ICON);
            if (!_groupFinderInfoList->IsWaitingOtherFixMemberState())
                _state = StateId::Update;
            return;
        case MenuType::ContentReward:
            return InitContentReward();
        case MenuType::ContentExit:
            return InitContentExit();
    }
}

// Answers a party application on behalf of this player, in one of three ways: join, tell the
// server that the player can't, or just show the reason if the network version has no such
// message. CanPartyEntry fills in the reason through its last argument.
void GroupFinderPopupMain::SendPartyEntry(std::int32_t contentId) {
    auto result = GroupResult::Failure;
    if (_groupFinderInfoList->CanPartyEntry(contentId, *_fieldContext, result))
        _fieldContext->sendBuffer->SendGroupFinderPartyEntry(contentId);
    else if (_fieldContext->gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::GroupFinderSendPartyCancel))
        // The party must be notified that this player can't participate.
        _fieldContext->sendBuffer->SendGroupFinderPartyCancel(contentId);
    else
        return ShowPartyRefusal(result, contentId);
    // Set only if a request was sent. OnRecvGroupFinderPartyCancel needs the id to work out the
    // reason again, and the flag silences a CancelParty notification until the response arrives.
    _partyEntryContentId = contentId;
    _sendingPartyEntry = true;
    Connect();
}

void GroupFinderPopupMain::CreateAttendConfirmMenu() {
    // An existing menu is reused, since the server can report a full group more than once while
    // the popup is open. Only the opening animation starts again.
    if (!_uiConfirmMenu)
        _uiConfirmMenu = std::make_unique<UIContentAttendConfirmMenu>(*_groupFinderInfoList, *_fieldContext);
    _uiConfirmMenu->StartOpenAnimation();
    PressListener::Rest();
}

// Shows the reward, or the items handed back if the result is TargetNotClearItemBackInfo. Called
// by Init, and also by OnRecvGroupFinderContentExit for a reward that arrived during the exit.
void GroupFinderPopupMain::InitContentReward() {
    const bool isGivenBack = _contentRewardResult == GroupResult::TargetNotClearItemBackInfo;
    // Serves as both the confirm and the cancel callback, so the reward is logged however the
    // dialog is closed. A normal reward then ends the popup, while returned items must first be
    // requested from the server.
    const auto read = [this, isGivenBack] {
        LogForContentReward();
        if (!isGivenBack) {
            _state = StateId::Release;
            return;
        }
        _fieldContext->sendBuffer->SendGroupFinderItemBackReceive(_groupFinderInfoList->GetContentId());
        Connect();
    };
    UIFieldTrade& trade =
        _dialog->ShowTradeConfirm(TradeType::GroupRouletteReward, _contentRewardTradeGet, {}, read, read);
    trade.setTitle(isGivenBack ? _fieldContext->messageResource->fieldMessage.GetMessage(
                                     FieldMsgNo::FIELD_MSG_MENU_TRADE_GIVE_BACK_COST)
                               : GetText(GroupNo::GROUP_FINDER_POPUP_TITLE_REWARD));
    trade.SetEnableCancelButton(false);
    _state = StateId::Popup;
}

// Chooses between three dialogs: a failure message if the content is unknown, the item
// confirmation for dungeons, and a plain confirmation for other categories. Only a confirmed
// prompt sends a request; declining goes straight to Release.
void GroupFinderPopupMain::InitContentExit() {
    const std::int32_t contentId = _groupFinderInfoList->GetContentId();
    const GroupFinderData* const content = _fieldContext->masterDatas->masterGroupFinderData->GetById(contentId);
    const std::string& title = GetText(GroupNo::GROUP_FINDER_POPUP_TITLE_CONTENT_EXIT);
    if (!content)
        return ShowMessage(title, GetText(GroupNo::GROUP_FINDER_ALERT_MESSAGE_EXIT_FAILURE), StateId::Popup,
                           StateId::Release);
    if (content->contentCategory == GroupFinderContentCategory::Dungeon) {
        // Leaving a dungeon costs an item, so a player without one gets a message instead of a
        // prompt and stays inside.
        auto item = GroupFinderInfoList::GetDungeonExitItem(*_fieldContext->userData, *_fieldContext->masterDatas);
        return item ? UseExitItem(std::move(item))
                    : ShowMessage(title, GetText(GroupNo::GROUP_FINDER_POPUP_MESSAGE_NO_EXIT_ITEM), StateId::Popup,
                                  StateId::Release);
    }
    _dialog->ShowConfirm(
        title, TextUtil::Replace(GetText(GroupNo::GROUP_FINDER_POPUP_MESSAGE_CONTENT_EXIT), content->contentName),
        [this, contentId] {
            _fieldContext->sendBuffer->SendGroupFinderContentExit(contentId);
            Connect();
        },
        [this] { _state = StateId::Release; });
    _state = StateId::Popup;
}

// Asks the player to confirm that leaving the dungeon consumes this item.
void GroupFinderPopupMain::UseExitItem(std::shared_ptr<UniqueItemData> item) {
    TradeData lost;
    // The dialog lists a single unit as the cost, whereas the title shows the whole stack. With a
    // stack of 5, the player sees 1 to be lost and 5 in the title.
    lost.AddItem(item->itemId, 1);
    const ItemData* const kind = item->GetItemData(*_fieldContext->masterDatas);
    _dialog
        ->ShowTradeConfirm(
            TradeType::None, {}, lost,
            [this, uniqueId = item->uniqueId] {
                // The unique id was copied into the callback, so the request names exactly the
                // item that was shown, whatever happens to the inventory data while the dialog is
                // open.
                _fieldContext->sendBuffer->SendItemUseInventoryForDungeonExit(_fieldContext->saveData->GetLeader().id,
                                                                              uniqueId);
                // Both requests are sent at once. If this one waited for the other's response, a lost connection could
                // consume the item without effect.
                _fieldContext->sendBuffer->SendGroupFinderContentExit(_groupFinderInfoList->GetContentId());
                Connect();
            },
            [this] { _state = StateId::Release; })
        .setTitle(TextUtil::Replace(
            _fieldContext->messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MENU_TRADE_DUNGEON_ESCAPE),
            kind->name, std::to_string(item->stack)));
    _state = StateId::Popup;
}

// Updating the dialogs

void GroupFinderPopupMain::Update() {
    if (_state == StateId::None)
        return;
    // Init gets an update of its own. Events are received from the next one on, when the dialog or
    // request they may replace already exists.
    if (_state == StateId::Load)
        return Init();
    // UpdateSelection updates the menu itself, so it is left out here to avoid a second update in
    // the same frame. The other states need this call to let the menu's animations finish, which
    // Release waits for.
    if (_uiConfirmMenu && _state != StateId::Update)
        _uiConfirmMenu->Update();
    switch (_state) {
        case StateId::Update:
            return UpdateSelection();
        case StateId::Connection:
            if (_uiConfirmMenu && IsTimeOver()) // after the response deadline, block input until the server responds
                _fieldContext->connectingIcon->SetWaiting(true);
            _groupFinderInfoList->ExecuteRecvEvent(*this);
            return;
        case StateId::Popup:
        case StateId::PopupWithConnect:
            _dialog->Update();
            // The state is read again because the dialog's callback may just have changed it. If
            // the player closed the message in this frame, an event must not open another dialog
            // over the chosen next state.
            if (_state == StateId::PopupWithConnect)
                _groupFinderInfoList->ExecuteRecvEvent(*this);
            return;
        case StateId::Release:
            // Destroying the menu earlier would cut off its animation, so Release may last for
            // several updates.
            if (!_uiConfirmMenu || !_uiConfirmMenu->IsAnimation())
                Destroy();
            return;
        default:
            return;
    }
}

// Handles the prompt to join or decline. Events come first: if one has just cancelled the group or
// moved the popup to another state, a button pressed in the same frame must not send an answer.
void GroupFinderPopupMain::UpdateSelection() {
    if (_groupFinderInfoList->ExecuteRecvEvent(*this))
        return;
    _uiConfirmMenu->Update();
    if (!_uiConfirmMenu->IsActive()) { // the search has ended
        _state = StateId::Release;
        return;
    }
    // Cancel is tested first and wins if both buttons report a press.
    const bool isCanceled = _uiConfirmMenu->GetPushedCancelButton();
    if (!isCanceled && !_uiConfirmMenu->GetPushedAttendButton())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Remembered until the response to the cancel arrives. In the meantime,
    // OnRecvGroupFinderStateInfo still updates the list but shows no cancellation message, because
    // the response will bring its own.
    _sentFixCancel = isCanceled;
    const std::int32_t contentId = _groupFinderInfoList->GetContentId();
    if (isCanceled)
        _fieldContext->sendBuffer->SendGroupFinderFixCancel(contentId);
    else
        _fieldContext->sendBuffer->SendGroupFinderFixEntry(contentId);
    Connect();
}

// Call this after sending a request. Dialogs aren't updated in Connection, so the popup stays
// there until a handler for a server event, or for a failed item use, changes the state.
void GroupFinderPopupMain::Connect() {
    _fieldContext->connectingIcon->Show();
    _state = StateId::Connection;
}

// Returns whether the player is being asked to join. The player's response may cross with the notification that the
// group was cancelled.
bool GroupFinderPopupMain::IsAsked() const { return _uiConfirmMenu && _groupFinderInfoList->IsAnyFixMemberState(); }

bool GroupFinderPopupMain::IsTimeOver() const {
    const std::int64_t end = _groupFinderInfoList->GetFixEntryEndTimeTicks();
    // An end of 0 or less means that there is no deadline. The end is in UTC and the clock is in
    // server time, so it has to be converted before comparing. At exactly the end tick, time isn't
    // over yet.
    return end > 0 && _fieldContext->serverDateTime.ticks > ServerTime::UtcTicksToServerTime(end).ticks;
}

void GroupFinderPopupMain::SetContentInfo(const GroupFinderEvent& event) {
    _groupFinderInfoList->SetContentInfo(event.MstGroupFinderId, event.State, event.Member);
}

// Adds to the running change in the number of searches and marks the result as changed even if the
// sum is zero. Joining with the party (+1) and then losing the group while the message is still
// open (-1) gives 0, yet the result is MatchingInfoChanged.
void GroupFinderPopupMain::ChangeMatchingInfo(std::int32_t value) {
    _menuResult = GroupFinderPopupResult::MatchingInfoChanged;
    _matchingInfoChangeValue += value;
}

// state decides whether events are handled while the message is open: PopupWithConnect receives
// them, Popup holds them off. next is entered when the player closes the message.
void GroupFinderPopupMain::ShowMessage(const std::string& title, const std::string& text, StateId state, StateId next) {
    _fieldContext->connectingIcon->SetWaiting(false);
    if (_menuType != MenuType::EntryCancel && _menuType != MenuType::ContentExit) // caused by other players
        PressListener::Rest();
    _dialog->ShowMessage(title, text, [this, next] { _state = next; });
    _state = state;
}

// The menu's buttons are disabled first, since the group they would answer for no longer exists.
// change is -1 if the search is over and 0 if it goes on with other players.
void GroupFinderPopupMain::ShowCanceledMessage(std::int32_t message, std::int32_t change) {
    if (_uiConfirmMenu)
        _uiConfirmMenu->SetEnableControl(false);
    ChangeMatchingInfo(change);
    ShowMessage(GetText(GroupNo::GROUP_FINDER_POPUP_TITLE_FIX_CANCEL), GetText(message), StateId::PopupWithConnect,
                StateId::Release);
}

void GroupFinderPopupMain::ShowRefusal(GroupFinderMatchResult result, StateId state, StateId next) {
    const GroupFinderRefusal refusal = GroupFinderRefusal::Get(result);
    ShowMessage(GetText(refusal.title), GetText(refusal.message), state, next);
}

// Party refusals have texts of their own that include the content's name. Events are still
// received while the message is open, so a new party application can replace it.
void GroupFinderPopupMain::ShowPartyRefusal(GroupFinderMatchResult result, std::int32_t contentId) {
    const GroupFinderRefusal refusal = GroupFinderRefusal::GetForParty(result);
    ShowMessage(GetText(refusal.title), TextUtil::Replace(GetText(refusal.message), GetContentName(contentId)),
                StateId::PopupWithConnect, StateId::Release);
}

// Server events

void GroupFinderPopupMain::OnRecvEvent(const EventPacketBase& event) {
    if (event.GetEventCode() != GroupFinderEvent::Code)
        return Receive<&GroupFinderPopupMain::OnRecvInventoryUpdateEventForItemUse>(event);
    const auto& news = static_cast<const GroupFinderEvent&>(event);
    if (news.Operation == GroupFinderOperationCode::InfoPartyEntry)
        OnRecvGroupFinderInfoPartyEntry(news);
    else
        OnRecvGroupFinderInfoRewardItem(news);
}

void GroupFinderPopupMain::OnRecvGroupFinderInfoRewardItem(const GroupFinderEvent& event) {
    _contentRewardResult = event.Result;
    _contentRewardTradeGet.FromPacket(event.GetItems);
}

void GroupFinderPopupMain::OnRecvGroupFinderInfoPartyEntry(const GroupFinderEvent& event) {
    _partyEntryContentId = event.MstGroupFinderId;
}

// Covers the item request that UseExitItem sends together with the exit request. PopupWithConnect
// is used because the response to the exit request can still arrive while the failure message is
// open.
void GroupFinderPopupMain::OnRecvInventoryUpdateEventForItemUse(const InventoryUpdateEvent& event) {
    // Ignore a success, since leaving the content has a response of its own.
    if (_menuType != MenuType::ContentExit || _state != StateId::Connection ||
        event.responseCode == InventoryUpdateResponseCode::Success)
        return;
    _fieldContext->connectingIcon->Hide();
    ShowMessage(GetText(GroupNo::GROUP_FINDER_POPUP_TITLE_CONTENT_EXIT),
                GetText(GroupNo::GROUP_FINDER_ALERT_MESSAGE_EXIT_FAILURE), StateId::PopupWithConnect, StateId::Release);
}

// The handlers return true if they have moved the popup to another state or dialog, and false if
// it carries on as before. UpdateSelection depends on this to stop after a change.
bool GroupFinderPopupMain::OnRecvGroupFinderEvent(const GroupFinderEvent& event) {
    using Operation = GroupFinderOperationCode;
    // These two types wait for one operation each and ignore the party and search events below,
    // which would otherwise replace the exit or reward dialog.
    if (_menuType == MenuType::ContentReward || _menuType == MenuType::ContentExit) {
        const bool isReward = _menuType == MenuType::ContentReward;
        // The player won a reward while the exit prompt was open.
        if (!isReward && event.Operation == Operation::InfoRewardItem) {
            OnRecvGroupFinderInfoRewardItem(event);
            // Only remembered for now. The event itself returns false below, and the reward is
            // shown after the response to the exit request.
            _hasReward = true;
        }
        if (event.Operation != (isReward ? Operation::ItemBackRecieve : Operation::ReplaceTemporarySavePosition))
            return false;
        _fieldContext->connectingIcon->Hide();
        if (isReward)
            OnRecvGroupFinderItemBackReceive();
        else
            OnRecvGroupFinderContentExit(event);
        return true;
    }
    switch (event.Operation) {
        case Operation::EntryCancel:
            return OnRecvGroupFinderEntryCancel(event);
        case Operation::FixGroup:
            return OnRecvGroupFinderFixEntry(event);
        case Operation::FixGroupCancel:
            return OnRecvGroupFinderFixCancel(event);
        case Operation::GroupStateInfo:
            return OnRecvGroupFinderStateInfo(event);
        case Operation::InfoPartyEntry:
            // A player who is already searching or in a group can't follow the party, so the
            // application is ignored. Otherwise it replaces the message on screen.
            if (_groupFinderInfoList->IsActive())
                return false;
            _dialog->Close();
            SendPartyEntry(event.MstGroupFinderId);
            return true;
        case Operation::EntryGroupFinderByParty:
            return OnRecvGroupFinderPartyEntry(event);
        case Operation::PartyCancel:
            return OnRecvGroupFinderPartyCancel(event);
        default:
            return false;
    }
}

bool GroupFinderPopupMain::OnRecvGroupFinderEntryCancel(const GroupFinderEvent& event) {
    // Another player has cancelled while this player's request was pending.
    if (event.Result == GroupResult::CancelOther) {
        if (_groupFinderInfoList->IsActive())
            SetContentInfo(event);
        return false;
    }
    _fieldContext->connectingIcon->Hide();
    if (event.Result != GroupResult::CancelOwn) {
        // If the cancel was refused because a group was found in the meantime, the player returns
        // to the prompt to join. Without a prompt there is nothing to go back to and the popup
        // ends.
        ShowRefusal(event.Result, StateId::Popup, IsAsked() ? StateId::Update : StateId::Release);
        return true;
    }
    _groupFinderInfoList->SetCancel();
    ChangeMatchingInfo(-1);
    ShowMessage(GetText(GroupNo::GROUP_FINDER_POPUP_TITLE_ENTRY_CANCEL),
                GetText(GroupNo::GROUP_FINDER_POPUP_MESSAGE_ENTRY_CANCEL), StateId::PopupWithConnect, StateId::Release);
    return true;
}

// Success only locks the buttons here. The popup keeps waiting for the GroupStateInfo event with
// ChangeEnterField, which sets the result to ContentEnter and closes it.
bool GroupFinderPopupMain::OnRecvGroupFinderFixEntry(const GroupFinderEvent& event) {
    _fieldContext->connectingIcon->Hide();
    if (event.Result == GroupResult::ChangeEnterField) {
        if (_uiConfirmMenu) // the notification may arrive before the prompt is shown
            _uiConfirmMenu->SetEnableControl(false);
        return false;
    }
    if (_state == StateId::PopupWithConnect && !IsAsked()) // the player has already been notified of the cancellation
        return false;
    ShowRefusal(event.Result, StateId::Popup, IsAsked() ? StateId::Update : StateId::Release);
    return true;
}

bool GroupFinderPopupMain::OnRecvGroupFinderFixCancel(const GroupFinderEvent& event) {
    _fieldContext->connectingIcon->Hide();
    // Cleared before the result is checked, so that after a refused cancel, later cancellations by
    // others are shown again.
    _sentFixCancel = false;
    if (event.Result != GroupResult::CancelOwn && IsAsked()) {
        ShowRefusal(event.Result, StateId::Popup, StateId::Update);
        return true;
    }
    // The server may not have noticed the timeout yet, so end the search here in any case.
    _groupFinderInfoList->SetCancel();
    _groupFinderInfoList->SetEntryApplyLimit();
    ShowCanceledMessage(GroupNo::GROUP_FINDER_POPUP_MESSAGE_FIX_CANCEL_OWN, -1);
    return true;
}

// Handles changes to the group that the server reports unasked. The list is updated even where no
// message follows, so it stays correct while a response is pending.
bool GroupFinderPopupMain::OnRecvGroupFinderStateInfo(const GroupFinderEvent& event) {
    switch (event.Result) {
        case GroupResult::ChangeEnterField:
            SetContentInfo(event);
            _menuResult = GroupFinderPopupResult::ContentEnter;
            _state = StateId::Release;
            return true;
        case GroupResult::CancelOwn:
            _groupFinderInfoList->SetCancel();
            _groupFinderInfoList->SetEntryApplyLimit();
            // If the player has sent a cancel, its response shows the message and counts the -1.
            // Doing it here too would count one search twice, giving -2.
            if (!_sentFixCancel)
                ShowCanceledMessage(GroupNo::GROUP_FINDER_POPUP_MESSAGE_FIX_CANCEL_OWN, -1);
            return !_sentFixCancel;
        case GroupResult::CancelOther:
            SetContentInfo(event);
            // The change is 0 because the search goes on without the player who left, unlike
            // CancelParty below, which ends it and counts -1.
            if (!_sentFixCancel)
                ShowCanceledMessage(GroupNo::GROUP_FINDER_POPUP_MESSAGE_FIX_CANCEL_OTHER, 0);
            return !_sentFixCancel;
        case GroupResult::AddMember:
        case GroupResult::LimitMatchingFixParty:
            SetContentInfo(event);
            // Must follow SetContentInfo, since it checks the state that was just stored. A member
            // joining an incomplete group updates the list and nothing else.
            if (!_groupFinderInfoList->IsAnySelectionFixMemberState())
                return false;
            CreateAttendConfirmMenu();
            _fieldContext->connectingIcon->SetWaiting(false);
            _dialog->Close();
            _state = StateId::Update;
            return true;
        case GroupResult::CancelParty:
            // Checked before the event is stored: a cancellation for a search that has already
            // ended must not be counted again.
            if (!_groupFinderInfoList->IsActive())
                return false;
            SetContentInfo(event);
            if (_sentFixCancel || _sendingPartyEntry)
                return false;
            ShowCanceledMessage(GroupNo::GROUP_FINDER_POPUP_MESSAGE_FIX_CANCEL_OTHER_NO_RETRY, -1);
            return true;
        default:
            return false;
    }
}

bool GroupFinderPopupMain::OnRecvGroupFinderPartyEntry(const GroupFinderEvent& event) {
    _fieldContext->connectingIcon->Hide();
    _sendingPartyEntry = false;
    if (event.Result != GroupResult::PartyJoinSuccess) {
        // The application failed, so whatever the list holds about it is dropped before the reason
        // is shown.
        _groupFinderInfoList->Clear();
        ShowPartyRefusal(event.Result, event.MstGroupFinderId);
        return true;
    }
    SetContentInfo(event);
    GroupFinderInfoList::SetContentSaveData(event.MstGroupFinderId, *_fieldContext->masterDatas,
                                            *_fieldContext->saveData, *_fieldContext->gameConfigData);
    ChangeMatchingInfo(1);
    ShowMessage(GetText(GroupNo::GROUP_FINDER_POPUP_TITLE_PARTY_ENTRY),
                TextUtil::Replace(GetText(GroupNo::GROUP_FINDER_POPUP_MESSAGE_PARTY_ENTRY),
                                  GetContentName(event.MstGroupFinderId)),
                StateId::PopupWithConnect, StateId::Release);
    return true;
}

bool GroupFinderPopupMain::OnRecvGroupFinderPartyCancel(const GroupFinderEvent& event) {
    _fieldContext->connectingIcon->Hide();
    _sendingPartyEntry = false;
    if (event.Result != GroupResult::CancelOwn) {
        ShowRefusal(event.Result, StateId::PopupWithConnect, StateId::Release);
        return true;
    }
    // The server only confirms that the party was told. The reason is worked out again for the
    // player's current situation, and the return value is ignored because only why is needed. It
    // stays Failure if CanPartyEntry leaves it unset.
    auto why = GroupResult::Failure;
    _groupFinderInfoList->CanPartyEntry(_partyEntryContentId, *_fieldContext, why);
    // The count stays the same, but the result still becomes MatchingInfoChanged.
    ChangeMatchingInfo(0);
    ShowPartyRefusal(why, _partyEntryContentId);
    return true;
}

// Returned items are the last step of content that wasn't cleared, so the response counts as
// leaving it, whatever its result is.
void GroupFinderPopupMain::OnRecvGroupFinderItemBackReceive() {
    _groupFinderInfoList->Clear();
    _menuResult = GroupFinderPopupResult::ContentExit;
    _state = StateId::Release;
}

void GroupFinderPopupMain::OnRecvGroupFinderContentExit(const GroupFinderEvent& event) {
    if (event.Result == GroupResult::ChangeEnterField) {
        _groupFinderInfoList->Clear();
        _menuResult = GroupFinderPopupResult::ContentExit;
    }
    // Checked for every result, so a reward that came in during the exit is shown even if leaving
    // failed. InitContentReward then takes over the state.
    if (_hasReward)
        return InitContentReward();
    _state = StateId::Release;
}

// Log messages

void GroupFinderPopupMain::LogForContentReward() const {
    const MasterDatas& masterDatas = *_fieldContext->masterDatas;
    const Message& texts = _fieldContext->messageResource->fieldMessage;
    const TradeData& reward = _contentRewardTradeGet;
    const bool isGivenBack = _contentRewardResult == GroupResult::TargetNotClearItemBackInfo;
    const auto log = [&](ChatCategory category, std::int32_t text, const std::string& word0,
                         const std::string& word1 = {}) {
        _fieldContext->uiLogWindowController->AddSystemLogMessage(
            category, TextUtil::Replace(texts.GetMessage(text), word0, word1));
    };
    const auto logAmounts = [&](std::span<const RewardLine> lines) {
        for (const RewardLine& line : lines)
            if (!isGivenBack && reward.*line.amount > 0)
                log(line.category, line.text, std::to_string(reward.*line.amount));
    };
    logAmounts(quotaLines);
    for (const auto& item : reward.items)
        if (const ItemData* const kind = item->GetItemData(masterDatas)) {
            // The level is shown only for kinds of items that can have one. With a buildup of 3,
            // an item that is neither a core nor has an equipLevelupId is logged by its plain
            // name.
            const bool hasLevel = item->buildup > 0 && (kind->IsEquipSlotCore() || kind->equipLevelupId != 0);
            log(ChatCategory::Item,
                isGivenBack ? FieldMsgNo::FIELD_MSG_CHATLOG_GIVE_BACK_ITEM : FieldMsgNo::FIELD_MSG_CHATLOG_REWARD_ITEM,
                hasLevel ? TextUtil::Replace(texts.GetMessage(FieldMsgNo::FIELD_MSG_MENU_ITEM_NAME_AND_LEVEL),
                                             kind->name, std::to_string(item->buildup))
                         : kind->name,
                std::to_string(item->stack));
        }
    logAmounts(walletLines);
    if (isGivenBack)
        return;
    for (const std::int32_t id : reward.recipeIds)
        if (const RecipeData* const recipe = masterDatas.masterRecipeData->GetById(id))
            log(ChatCategory::None, FieldMsgNo::FIELD_MSG_CHATLOG_REWARD_RECIPE,
                TextUtil::GetRecipeName(*recipe, masterDatas, *_fieldContext->messageResource));
    for (const std::int32_t id : reward.trophyIds)
        if (const TrophyData* const trophy = masterDatas.masterTrophyData->GetById(id))
            log(ChatCategory::None, FieldMsgNo::FIELD_MSG_CHATLOG_REWARD_TROPHY, trophy->name);
}

} // namespace game
