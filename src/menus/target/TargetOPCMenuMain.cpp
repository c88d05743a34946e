/*
 * Offers social actions on another player beside that player's profile. Start requests the mood
 * from the server, and the reply completes _selectCharacter, from which CreateWidgets builds the
 * list and the profile. A press goes to Choose, which explains a refusal, asks for confirmation or
 * lets Select store the action and close the menu. Blocking differs: the menu sends that request
 * itself and stays open for the answer. _isWaiting covers both requests and is set whenever the
 * connecting icon is shown. A tutorial skips the mood request and permits a single action.
 */
#include "menus/target/TargetOPCMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/BondInviteMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FieldOPCMsgNo.h"
#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "core/const/msgno/PartyMenuMsgNo.h"
#include "core/const/msgno/ZephCardMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/rules/card/ZephCardBattleUtility.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "field/FieldMain.h"
#include "field/info/OtherPlayers.h"
#include "field/tutorial/FieldTutorialContext.h"
#include "menus/SidePanelLayout.h"
#include "net/NetworkCommandBuffer.h"
#include "net/ServerTime.h"
#include "net/message/social/CommunityMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <utility>

namespace game {
namespace {

using TargetNo = FieldMsgNo;

engine::RectTransform& GetTargetMenuParent() {
    return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform();
}

} // namespace

TargetOPCMenuMain::TargetOPCMenuMain() = default;
TargetOPCMenuMain::~TargetOPCMenuMain() {
    Destroy();
    // Covers a menu that goes away while a reply is still awaited; if the icon is already hidden,
    // this does nothing.
    HideConnectingIcon();
}

void TargetOPCMenuMain::Start(const FieldContext& fieldContext, std::int32_t characterId, const std::string& name,
                              std::int32_t level) {
    Start(fieldContext, characterId, name, level, fieldContext.saveData->configData.GetInputControlType());
}
void TargetOPCMenuMain::Start(const FieldContext& fieldContext, std::int32_t characterId, const std::string& name,
                              std::int32_t level, InputControlType control) {
    _tutorialContext = fieldContext.tutorialContext;
    // A tutorial counts as touch control whatever the setting, so InitInputControlTarget sets up
    // no keys or cursor for it.
    _isTouch = control == InputControlType::Touchscreen || _tutorialContext;
    // In a tutorial the id is 0, which the profile shows as unknown.
    _selectCharacter.id = _tutorialContext ? 0 : characterId;
    _selectCharacter.level = level;
    _selectCharacter.name = name;
    _recvOPCMood = _tutorialContext; // during a tutorial, the mood isn't requested from the server
    Open(fieldContext);
    if (_recvOPCMood)
        return;
    fieldContext.sendBuffer->SendOtherMood(characterId);
    fieldContext.connectingIcon->Show();
    // Goes together with Show: HideConnectingIcon hides the icon only while this flag is set.
    _isWaiting = true;
}

std::string TargetOPCMenuMain::GetFieldText(std::int32_t number, std::string_view word) const {
    return TextUtil::Replace(GetFieldContext().messageResource->fieldMessage.GetMessage(number), word);
}

// Widgets

void TargetOPCMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    _overlay.emplace(context, _isTouch);
    // The callback reads _listMenu, which is created just below, so it mustn't run before that.
    _overlay->restoreHints = [this] { UpdateInputButtonHint(); };
    _listMenu = std::make_unique<UISimpleButtonListMenu>(GetTargetMenuParent(), *context.uiCreator);
    // The name is chosen by a player, so tags in it are escaped to appear as plain text.
    _listMenu->SetWindowName(TextUtil::EscapeTags(_selectCharacter.name));
    // Outside a tutorial, disabled entries still react to a press, which lets Choose explain why
    // the action is refused.
    _listMenu->SetIgnoreItemEnable(!_tutorialContext);
    _listMenu->pointerUpCallBack = [this](const UISystemMenuItemData& button) { Choose(button); };
    AddActions();
    _listMenu->StartOpenAnimation();
    // The profile takes its texts from _selectCharacter right here, so a mood that arrives later
    // wouldn't appear in it.
    _profile = std::make_unique<LegacyUITargetOPCProfile>(context, _selectCharacter);
    _profile->Open();
    // Comes after AddActions, because the cursor and the hints need a filled list.
    InitInputControlTarget();
    // Set when the server answered the mood request with anything but success. The menu is still
    // built, with the popup on top.
    if (_isUnknown)
        _overlay->ShowPopupOk(GetFieldText(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_UNKNOWN_TITLE),
                              GetFieldText(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_UNKNOWN_CONTENT));
}

void TargetOPCMenuMain::AddActions() {
    const FieldContext& context = GetFieldContext();
    const FieldMessageResource& messages = *context.messageResource;
    // Adds an entry with its enabled state. Version 0 stands for no requirement; an entry with any
    // other version is left out when the network version check fails.
    const auto add = [&](MenuId action, const std::string& text, std::int32_t version = 0) {
        if (version != 0 && !context.gameConfigData->IsNetworkVersionLater(version))
            return;
        _listMenu->AddData(static_cast<std::int32_t>(action), text);
        // This state is a snapshot from the moment the list is built. Choose therefore asks
        // IsAllowed again when the button is pressed.
        _listMenu->SetEnableControlByType(static_cast<std::int32_t>(action), IsAllowed(action));
    };
    add(MenuId::Like, GetFieldText(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_LIKE));
    add(MenuId::Trade, GetFieldText(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_TRADE));
    add(MenuId::AddFriendList, GetFieldText(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_FRIEND));
    add(MenuId::InviteGuild, GetFieldText(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_INVITE_GUILD));
    add(MenuId::PartyInvite, GetFieldText(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_INVITE_PARTY),
        NetworkVersionConstant::SendmmoParty);
    add(MenuId::Duel, GetFieldText(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_DUEL), NetworkVersionConstant::PvPDuelVer);
    add(MenuId::Block, messages.friendListMenuMessage.GetMessage(FriendListMenuMsgNo::FRIEND_POPUP_BUTTON_BLOCK),
        NetworkVersionConstant::CommunityBlockVer);
    // This entry depends on the server's date as well as on the network version.
    if (ZephCardBattleUtility::IsPlayedOn(context.serverDateTime))
        add(MenuId::InviteZephCardBattle,
            messages.zephCardMessage.GetMessage(ZephCardMsgNo::ZEPH_CARD_BATTLE_TARGET_MENU_BUTTON),
            NetworkVersionConstant::ZephCardBattleVer);
    // Called once all entries and their states are in place.
    _listMenu->CreateList();
}

void TargetOPCMenuMain::DestroyWidgets() {
    HideConnectingIcon();
    // The overlay goes before the list, because its hint callback reads the list.
    _overlay.reset();
    _listMenu->Destroy();
    _profile->Destroy();
}

void TargetOPCMenuMain::HideConnectingIcon() {
    // The exchange clears the flag and returns its old value, so each wait hides the icon once,
    // however many callers end it. Without a pending wait, the field context isn't touched at all.
    if (std::exchange(_isWaiting, false))
        GetFieldContext().connectingIcon->Hide();
}

void TargetOPCMenuMain::LocateObjects() {
    // Placing the overlay comes first, since its result is an input for the list's position.
    LocateBesideSidePanel(*_listMenu, _overlay->LocateObjects());
    _profile->LocateObject();
}

void TargetOPCMenuMain::SetWidgetsEnabled(bool enabled) { _listMenu->SetEnableControl(enabled); }

void TargetOPCMenuMain::StartCloseAnimation() {
    _listMenu->StartCloseAnimation();
    _profile->Close();
    _overlay->Close();
}

// The overlay isn't considered here, only the list and the profile.
bool TargetOPCMenuMain::IsAnimation() const { return _listMenu->IsAnimation() || _profile->IsAnimation(); }

void TargetOPCMenuMain::UpdateMenu() {
    using Type = FieldTutorialContext::TutorialType;
    _listMenu->Update();
    // The overlay's update stands first in the condition so that it runs even during a wait or an
    // animation. The guide and the keys are held back until all three checks pass.
    if (!_overlay->Update() || _isWaiting || IsAnimation())
        return;
    // Keeps the guide on the one button that the tutorial permits. The button can be null, in
    // which case nothing is attached in this update.
    if (_tutorialContext)
        if (engine::RectTransform* const button = _listMenu->GetButtonTransform(
                static_cast<std::int32_t>(_tutorialContext->type == Type::Like ? MenuId::Like : MenuId::AddFriendList)))
            _tutorialContext->AttachGuideByTransform(*button);
    UpdateKeys();
}

// Actions

bool TargetOPCMenuMain::IsAllowed(MenuId action) const {
    using Type = FieldTutorialContext::TutorialType;
    // Decides both the look of an entry and whether Choose carries it out. The tutorial is checked
    // first, so neither a group battle nor the target lists can refuse the action being taught.
    const FieldContext& context = GetFieldContext();
    if (_tutorialContext)
        return action == (_tutorialContext->type == Type::Like ? MenuId::Like : MenuId::AddFriendList);
    // In a group battle everything but a like is refused, and the like still has to pass the check
    // of its own list below.
    if (context.groupBattleInfo.IsActive() && action != MenuId::Like)
        return false;
    const std::int32_t id = _selectCharacter.id;
    // An id in a target list blocks a repeat. After a trade with player 7 has been chosen, Trade
    // is refused for 7 as long as tradeTargetList contains that id, while Duel has its own list
    // and stays available.
    switch (action) {
        case MenuId::Like:
            return !context.field->others->likeTargetList.IsContains(id);
        case MenuId::Trade:
            return !context.field->others->tradeTargetList.IsContains(id);
        case MenuId::Duel:
            return !context.field->others->duelTargetList.IsContains(id);
        case MenuId::AddFriendList:
            return !context.field->others->followTargetList.IsContains(id);
        case MenuId::InviteGuild:
            return context.userData->activeBondData.IsLeader();
        case MenuId::Block:
            return !context.userData->blockList.IsContains(id);
        // Party and card battle invitations have no further condition here.
        default:
            return true;
    }
}

void TargetOPCMenuMain::Choose(const UISystemMenuItemData& button) {
    const auto action = static_cast<MenuId>(button.itemType);
    FieldMain& field = *GetFieldContext().field;
    const std::int32_t id = _selectCharacter.id;
    // The special like sound is played only if the like will really be sent; a refused like sounds
    // like any other button.
    SoundManager::PlaySE(action == MenuId::Like && IsAllowed(action) ? SoundConstant::SE_FRIEND_IINE
                                                                     : SoundConstant::SE_UI_SCREEN_OK);
    if (!IsAllowed(action))
        return ShowRefusalReason(action);
    switch (action) {
        case MenuId::Like:
            return Like();
        // The target is recorded at once, when the action is chosen, and not when the other player
        // responds.
        case MenuId::Trade:
            field.others->tradeTargetList.AddTarget(id);
            return Select(action);
        case MenuId::Duel:
            field.others->duelTargetList.AddTarget(id);
            return Select(action);
        // A tutorial has no real target, so nothing is recorded and only the guide is removed.
        case MenuId::AddFriendList:
            if (_tutorialContext)
                _tutorialContext->DetachGuide();
            else
                field.others->followTargetList.AddTarget(id);
            return Select(action);
        // These three don't take effect on the press; the action continues only from the popup's
        // yes answer.
        case MenuId::InviteGuild:
        case MenuId::PartyInvite:
        case MenuId::Block:
            return ShowConfirm(action);
        default:
            return Select(action);
    }
}

// Sends nothing itself; it only stores the choice and closes the menu.
void TargetOPCMenuMain::Select(MenuId action) {
    _selectMenuId = action;
    Close();
}

void TargetOPCMenuMain::ShowRefusalReason(MenuId action) {
    // The like limit is offered to every refusal text as the word to insert, with any fraction of
    // a second cut off.
    const std::string seconds = std::to_string(static_cast<std::int32_t>(LikeTargetList::LimitTime));
    // The title suits the actions with target lists, and the other branches replace it. The text
    // number 0 is never shown, as every branch sets its own.
    std::int32_t title = TargetNo::FIELD_MSG_MENU_POPUP_DISABLE_FREQUENT_USE_TITLE, text = 0;
    // Comes before the checks by action, because a group battle refuses an action whatever its
    // target list says.
    if (GetFieldContext().groupBattleInfo.IsActive()) {
        title = TargetNo::FIELD_MSG_MENU_POPUP_DISABLE_USE_TITLE;
        text = TargetNo::FIELD_MSG_MENU_POPUP_DISABLE_FOR_GROUPBATTLE_MESSAGE;
    } else if (action == MenuId::Trade) {
        text = FieldOPCMsgNo::FIELD_MSG_MENU_POPUP_DISABLE_TRADE_MESSAGE;
    } else if (action == MenuId::AddFriendList) {
        text = TargetNo::FIELD_MSG_MENU_POPUP_DISABLE_ADD_FRIENDLIST_MESSAGE;
    } else if (action == MenuId::Like) {
        text = FieldOPCMsgNo::FIELD_MSG_MENU_POPUP_DISABLE_LIKE_MESSAGE;
    } else if (action == MenuId::Duel) {
        text = FieldOPCMsgNo::FIELD_MSG_MENU_POPUP_DISABLE_DUEL_MESSAGE;
    } else {
        // Reached by guild invitations and blocks. A block keeps this title, but its text is
        // replaced below.
        title = TargetNo::FIELD_MSG_MENU_POPUP_DISABLE_USE_TITLE;
        text = TargetNo::FIELD_MSG_MENU_POPUP_DISABLE_INVITE_GUILD_MESSAGE;
    }
    // The text for a player who is already blocked comes from the friend list messages, not the
    // field messages, so it can't be chosen through the number in text.
    _overlay->ShowPopupOk(GetFieldText(title),
                          action == MenuId::Block && !GetFieldContext().groupBattleInfo.IsActive()
                              ? GetFieldContext().messageResource->friendListMenuMessage.GetMessage(
                                    FriendListMenuMsgNo::COMMUNITY_ALERT_BLOCK_ALREADY_BLOCK_MESSAGE)
                              : GetFieldText(text, seconds));
}

void TargetOPCMenuMain::Like() {
    const FieldContext& context = GetFieldContext();
    context.field->SendLike(_selectCharacter.id);
    // A tutorial like marks the lesson as learnt and leaves no trace in the target list or the
    // contacts.
    if (_tutorialContext) {
        _tutorialContext->sequence = FieldTutorialContext::HasLearnt;
        _tutorialContext->DetachGuide();
    } else {
        context.field->others->likeTargetList.AddTarget(_selectCharacter.id);
        // The contact entry depends on the network version, whereas the target list above is
        // updated regardless. The server's time is converted to UTC before it is stored.
        if (context.gameConfigData->IsNetworkVersionLater(NetworkVersionConstant::CommunityContactVer))
            context.saveData->contactListData.AddContact({_selectCharacter.id, _selectCharacter.name,
                                                          ContactType::LikeTo,
                                                          ServerTime::ServerTimeToUtcTime(context.serverDateTime)});
    }
    Select(MenuId::Like);
}

// Asks for confirmation of likes and blocks. Invitations are confirmed by the menus that the field opens next.
void TargetOPCMenuMain::ShowConfirm(MenuId action) {
    // Choose passes guild invitations, party invitations and blocks. A yes to an invitation only
    // selects it and closes the menu, while a yes to a block sends the request from here.
    const FieldMessageResource& messages = *GetFieldContext().messageResource;
    const auto ask = [&](const Message& texts, std::int32_t title, std::int32_t text, MenuDialog::Answer yes) {
        // The name and the id are both offered to the text, with the name escaped as in the window
        // title.
        _overlay->ShowPopupYesNo(texts.GetMessage(title),
                                 TextUtil::Replace(texts.GetMessage(text), TextUtil::EscapeTags(_selectCharacter.name),
                                                   std::to_string(_selectCharacter.id)),
                                 std::move(yes));
    };
    // The callback copies action, because the answer comes after this call has returned.
    if (action == MenuId::InviteGuild)
        ask(messages.bondInviteMenuMessage, BondInviteMenuMsgNo::BOND_INVITE_COMFIRM_POPUP_TITLE,
            BondInviteMenuMsgNo::BOND_INVITE_COMFIRM_POPUP_MESSAGE, [=, this] { Select(action); });
    else if (action == MenuId::PartyInvite)
        ask(messages.partyMenuMessage, PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_CONFIRM_POPUP_TITLE,
            PartyMenuMsgNo::PARTY_INVITE_MENU_MSG_CONFIRM_POPUP_MESSAGE, [=, this] { Select(action); });
    else
        ask(messages.friendListMenuMessage, FriendListMenuMsgNo::COMMUNITY_POPUP_BLOCK_CONFIRM_TITLE,
            FriendListMenuMsgNo::COMMUNITY_POPUP_BLOCK_CONFIRM_MESSAGE, [this] { Block(); });
}

// Leaves the menu open, since OnRecvCommunityContactBlockEvent has to show the result in the
// overlay.
void TargetOPCMenuMain::Block() {
    _selectMenuId = MenuId::Block;
    // Prevents another choice until the reply enables the controls again.
    SetEnableControl(false);
    GetFieldContext().sendBuffer->SendCommunityContactBlockBlock(_selectCharacter.id);
    GetFieldContext().connectingIcon->Show();
    // Also makes UpdateMenu skip the keys until the answer arrives.
    _isWaiting = true;
}

// Server communication

void TargetOPCMenuMain::OnRecvEvent(const EventPacketBase& event) {
    // A handler for a further server event has to be added to this list.
    Receive<&TargetOPCMenuMain::OnRecvOtherMoodEvent, &TargetOPCMenuMain::OnRecvCommunityContactBlockEvent>(event);
}

// Completes the data that the profile will show. The id, level and name stay as Start set them.
void TargetOPCMenuMain::OnRecvOtherMoodEvent(const OtherMoodEvent& event) {
    _recvOPCMood = true;
    _selectCharacter.mood = event.Mood;
    _selectCharacter.bondName = event.BondName;
    _selectCharacter.jobId = event.JobId;
    _selectCharacter.totalPower = event.Status.totalPower;
    // The fields above are copied even if the request failed; the flag then makes CreateWidgets
    // show a popup.
    _isUnknown = event.Status.result != OtherMoodResult::Success;
    HideConnectingIcon();
}

void TargetOPCMenuMain::OnRecvCommunityContactBlockEvent(const CommunityContactBlockEvent& event) {
    using No = FriendListMenuMsgNo;
    using Result = CommunityContactBlockResult;
    // _isWaiting alone isn't enough, as it is also set during the mood request. Only with the mood
    // already received can the wait belong to a block.
    if (!_isWaiting || !_recvOPCMood)
        return;
    HideConnectingIcon();
    // Undoes the lock from Block, so that the menu reacts again.
    SetEnableControl(true);
    const Message& texts = GetFieldContext().messageResource->friendListMenuMessage;
    std::string title, text;
    const auto set = [&](std::int32_t titleNumber, std::int32_t textNumber) {
        title = texts.GetMessage(titleNumber);
        text = texts.GetMessage(textNumber);
    };
    if (event.Result == Result::Success) {
        set(No::COMMUNITY_POPUP_BLOCK_RESULT_TITLE, No::COMMUNITY_POPUP_BLOCK_RESULT_TITLE);
        // Only the success texts get the name and the id inserted; the failure texts are used as
        // they are.
        for (std::string* const each : {&title, &text})
            *each = TextUtil::Replace(*each, TextUtil::EscapeTags(_selectCharacter.name),
                                      std::to_string(_selectCharacter.id));
    } else if (event.Result == Result::Failure) {
        set(No::COMMUNITY_ALERT_BLOCK_FAILURE_TITLE, No::COMMUNITY_ALERT_BLOCK_FAILURE_MESSAGE);
    } else if (event.Result == Result::InvalidCharacterId) {
        set(No::COMMUNITY_ALERT_BLOCK_INVALID_ID_TITLE, No::COMMUNITY_ALERT_BLOCK_INVALID_ID_MESSAGE);
    } else if (event.Result == Result::AlreadyRegisteredBlockList) {
        set(No::COMMUNITY_ALERT_BLOCK_ALREADY_BLOCK_TITLE, No::COMMUNITY_ALERT_BLOCK_ALREADY_BLOCK_MESSAGE);
    } else if (event.Result == Result::BlockUpperLimit) {
        set(No::COMMUNITY_ALERT_BLOCK_REACH_LIMIT_TITLE, No::COMMUNITY_ALERT_BLOCK_REACH_LIMIT_MESSAGE);
    }
    // The menu closes after the popup whatever the result was, so another attempt means opening it
    // again.
    _overlay->ShowPopupOk(title, text, [this] { Close(); });
}

// Keyboard and gamepad

void TargetOPCMenuMain::InitInputControlTarget() {
    // Touch control, which includes every tutorial, works without a cursor, keys or hints.
    if (_isTouch)
        return;
    SetKeys(*_listMenu);
    _listMenu->SetListViewShowSelectCursor(true);
    // The cursor has to be placed before the hints are updated, since they depend on the selected
    // entry.
    _listMenu->SetListViewDefaultSelectCursorAndScroll();
    UpdateInputButtonHint();
}

void TargetOPCMenuMain::UpdateInputButtonHint() {
    // Null when no entry is selected; the confirm hint is then disabled, just as it is on a
    // disabled entry.
    const UISystemMenuItemData* const button = _listMenu->GetListViewSelectCursorData();
    _overlay->SetHints({MenuButtonHints::Confirm.EnabledIf(button && button->enable), MenuButtonHints::Back});
}

} // namespace game
