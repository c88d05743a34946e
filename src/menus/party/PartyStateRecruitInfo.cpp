/*
 * Lets the player edit, start, change and end a recruitment post. Start requests the player's own
 * post, and the response fills _recruitData and opens the page. Edits change only _recruitData
 * until ChangeRecruit sends them, and a successful response then replaces them with the server's
 * values. The information panel's buttons are polled in Update while those of the keyboard and
 * gamepad list arrive by callback, and both end in OnPointerUpButton. UpdatePartyRecruitInfo
 * brings the widgets in line with _recruitData after a change.
 */
#include "menus/party/PartyStateRecruitInfo.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/PartyMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "core/text/NgWord.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuButtonList.h"
#include "menus/SidePanelLayout.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/social/PartyMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/window/UISimpleButtonListMenu.h"

#include <utility>

namespace game {
namespace {

using RecruitNo = PartyMenuMsgNo;

constexpr std::int32_t longestRecruitMessage = 96; // three lines, in half-width characters

} // namespace

PartyStateRecruitInfo::PartyStateRecruitInfo(UIPartyMenu& menuUI)
    : PartyMenuPage(menuUI),
      _uiPartyRecruitInfo(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU),
                          menuUI.GetFieldContext().messageResource->partyMenuMessage,
                          *menuUI.GetFieldContext().uiCreator, menuUI.IsTouch()) {
    if (!menuUI.IsTouch())
        _uiSubMenuList = CreateMenuButtonList(
            menuUI.GetFieldContext(), {}, [this](std::int32_t tag) { OnPointerUpButton(static_cast<Button>(tag)); });
}

PartyStateRecruitInfo::~PartyStateRecruitInfo() {
    _uiPartyRecruitInfo.Destroy();
    if (_uiSubMenuList)
        _uiSubMenuList->Destroy();
}

void PartyStateRecruitInfo::Start() {
    // Until the response arrives the party counts as full, which blocks editing. Start and end
    // time become equal as well, so an old post can't make Update report the end of its period.
    _recruitData.SetDefault(GameConstant::PartyMemberMax);
    _menuUI.GetFieldContext().sendBuffer->SendPartyGetOwnRecruitReq();
    _menuUI.StartConnection();
}

void PartyStateRecruitInfo::Close() {
    if (_uiPartyRecruitInfo.IsOpen())
        _uiPartyRecruitInfo.StartCloseAnimation();
    if (_uiSubMenuList && _uiSubMenuList->IsOpen())
        _uiSubMenuList->StartCloseAnimation();
}

bool PartyStateRecruitInfo::IsAnimation() const {
    // Either widget counts, since Update must not handle buttons while one of them is still
    // moving.
    return _uiPartyRecruitInfo.IsAnimation() || (_uiSubMenuList && _uiSubMenuList->IsAnimation());
}

void PartyStateRecruitInfo::LocateObjects(float bottom) {
    _uiPartyRecruitInfo.LocateObjects(bottom);
    if (_uiSubMenuList)
        LocateBesideSidePanel(*_uiSubMenuList, bottom);
}

void PartyStateRecruitInfo::SetWidgetsEnabled(bool enabled) {
    _uiPartyRecruitInfo.SetEnableControl(enabled);
    if (_uiSubMenuList)
        _uiSubMenuList->SetEnableControl(enabled);
}

void PartyStateRecruitInfo::Update() {
    const DateTime& now = _menuUI.GetFieldContext().serverDateTime;
    _uiPartyRecruitInfo.Update(now);
    if (_uiSubMenuList)
        _uiSubMenuList->Update();
    // Nothing is lost by waiting: IsRecruitEnd stays true until _recruitData is reset, so an end
    // of the period during an animation, or in a frame with a pushed button, is reported in a
    // later frame.
    if (IsAnimation())
        return;
    for (const Button button : {Button::MessageEdit, Button::NeedCountEdit, Button::RecruitChange, Button::RecruitEnd})
        if (_uiPartyRecruitInfo.GetPushedFlag(button))
            return OnPointerUpButton(button);
    if (_recruitData.IsRecruitEnd(now))
        OnRecruitPeriodEnd();
}

void PartyStateRecruitInfo::OnPointerUpButton(Button button) {
    switch (button) {
        case Button::MessageEdit:
            return EditMessage();
        case Button::NeedCountEdit:
            return EditNeedCount();
        case Button::RecruitChange:
            return ChangeRecruit();
        case Button::RecruitEnd:
            return EndRecruit();
    }
}

// Editing

void PartyStateRecruitInfo::EditMessage() {
    // The submenu disables this entry for a full party, but the panel's buttons come here too, so
    // the check is repeated.
    if (_recruitData.IsFull())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _menuUI.PromptText(RecruitNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_INPUT_MESSAGE_TITLE, _recruitData.message,
                       longestRecruitMessage, [this](const std::string& entered) { EnterMessage(entered); });
}

void PartyStateRecruitInfo::EnterMessage(const std::string& entered) {
    // CheckNgWord returns false for a text that is not allowed; the previous message then stays.
    // An empty text skips the check and clears the message.
    if (!entered.empty() && !NgWord::CheckNgWord(entered))
        return _menuUI.ShowPopupOk("", _menuUI.GetFieldContext().messageResource->commonMessage.GetMessage(
                                           CommonMsgNo::COMMON_MSG_ALERT_NG_WORD));
    _recruitData.message = entered;
    UpdatePartyRecruitInfo();
}

void PartyStateRecruitInfo::EditNeedCount() {
    if (_recruitData.IsFull())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The limit is the number of free places: if a party could hold 8, one of 3 members could ask
    // for up to 5.
    _menuUI.PromptNumber(RecruitNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_INPUT_COUNT_TITLE, _recruitData.needCount,
                         GameConstant::PartyMemberMax - _recruitData.partyCount, [this](std::int32_t number) {
                             _recruitData.needCount = number;
                             UpdatePartyRecruitInfo();
                         });
}

// One button both starts a post and changes a running one. For a running post without edits there
// is nothing to send, so the call ends without even a sound. Starting needs no edits, because the
// defaults are a valid post.
void PartyStateRecruitInfo::ChangeRecruit() {
    const FieldContext& context = _menuUI.GetFieldContext();
    const bool isRecruiting = _recruitData.IsRecruiting(context.serverDateTime);
    if (isRecruiting && !_recruitData.IsEdited())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Checked after the sound because, unlike the edit buttons, this one answers a full party with
    // a message.
    if (_recruitData.IsFull())
        return _menuUI.ShowMessage(RecruitNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_ALERT_TITLE_OUT_OF_PARTY_MEMBER);
    if (isRecruiting)
        context.sendBuffer->SendPartyChangeRecruit(CreatePartyRecruitParam());
    else
        context.sendBuffer->SendPartyStartRecruit(CreatePartyRecruitParam());
    _menuUI.StartConnection();
}

// Carries just the party, the message and the count. The times of the post are read from the
// server's response by FromPacket.
PartyRecruitParameter PartyStateRecruitInfo::CreatePartyRecruitParam() const {
    PartyRecruitParameter recruit;
    recruit.PartyId = _menuUI.GetFieldContext().userData->partyInfo.currentPartyId;
    recruit.Message = _recruitData.message;
    // The cast keeps one byte, so a count above 255 would wrap around.
    recruit.NeedCount = static_cast<std::uint8_t>(_recruitData.needCount);
    return recruit;
}

void PartyStateRecruitInfo::EndRecruit() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // _recruitData stays as it is until the server confirms the end; OnRecvPartyListEvent then
    // resets it.
    _menuUI.ShowConfirm(RecruitNo::PARTY_MENU_MSG_PARTY_RECRUIT_END_ALERT_TITLE, {}, [this] {
        _menuUI.GetFieldContext().sendBuffer->SendPartyEndRecruit();
        _menuUI.StartConnection();
    });
}

// Handles a post that has run out, without a request to the server. The reset makes both times
// equal, so IsRecruitEnd turns false and Update reports the end just once.
void PartyStateRecruitInfo::OnRecruitPeriodEnd() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
    // SetDefault takes the count by value, which matters here: it first clears the whole object,
    // and a reference to this field would then read 0.
    _recruitData.SetDefault(_recruitData.partyCount);
    ShowResultMessage(RecruitNo::PARTY_MENU_MSG_PARTY_RECRUIT_END_ALERT_TITLE,
                      RecruitNo::PARTY_MENU_MSG_PARTY_RECRUIT_END_ALERT_MESSAGE_RECRUIT_PERIOD_END);
}

// Server responses

void PartyStateRecruitInfo::OnRecvPartyListEvent(PartyListOperationCode operation, const PartyListEvent& event) {
    const auto result = static_cast<PartyListResult>(event.Result ? event.Result->value : 0);
    const bool isSuccess = result == PartyListResult::Success;
    // The message ID of the title is followed by that of the text for success, and then by that for failure.
    const auto tellChange = [&](std::int32_t title) {
        // After a failure the player's edits are kept, so they can be sent again.
        if (isSuccess)
            _recruitData.FromPacket(event);
        // For a title with ID 40 the text is 41 after success and 42 after failure. A full party
        // has a text of its own, outside this scheme.
        ShowResultMessage(title, result == PartyListResult::OutOfPartyMember
                                     ? RecruitNo::PARTY_MENU_MSG_PARTY_RECRUIT_INFO_ALERT_MESSAGE_OUT_OF_PARTY_MEMBER
                                     : title + (isSuccess ? 1 : 2));
    };
    switch (operation) {
        case PartyListOperationCode::GetOwnRecruit:
            return OnRecvPartyGetOwnRecruitEvent(event);
        case PartyListOperationCode::StartRecruit:
            // The post may have created the party. Its ID must be stored, because
            // CreatePartyRecruitParam reads it for later changes.
            if (isSuccess)
                JoinOwnParty(event);
            return tellChange(RecruitNo::PARTY_MENU_MSG_PARTY_RECRUIT_START_ALERT_TITLE);
        case PartyListOperationCode::ChangeRecruit:
            return tellChange(RecruitNo::PARTY_MENU_MSG_PARTY_RECRUIT_CHANGE_ALERT_TITLE);
        case PartyListOperationCode::EndRecruit:
            // Ending the post also drops its message and any edits, but keeps the number of
            // members.
            if (isSuccess)
                _recruitData.SetDefault(_recruitData.partyCount);
            return ShowResultMessage(RecruitNo::PARTY_MENU_MSG_PARTY_RECRUIT_END_ALERT_TITLE,
                                     isSuccess ? RecruitNo::PARTY_MENU_MSG_PARTY_RECRUIT_END_ALERT_MESSAGE_SUCCESS
                                               : RecruitNo::PARTY_MENU_MSG_PARTY_RECRUIT_END_ALERT_MESSAGE_FAILURE);
        default:
            return;
    }
}

void PartyStateRecruitInfo::OnRecvPartyGetOwnRecruitEvent(const PartyListEvent& event) {
    const auto result = static_cast<PartyListResult>(event.Result ? event.Result->value : 0);
    if (result == PartyListResult::Success)
        _recruitData.FromPacket(event);
    else
        _recruitData.SetDefault(result == PartyListResult::NotJoinParty ? 1 : GameConstant::PartyMemberMax);
    // The submenu gets its entries here, so this must come before its cursor is set and before
    // ShowHints reads the chosen entry.
    UpdatePartyRecruitInfo();
    _uiPartyRecruitInfo.StartOpenAnimation();
    if (_uiSubMenuList) {
        _uiSubMenuList->SetListViewDefaultSelectCursorAndScroll();
        _uiSubMenuList->StartOpenAnimation();
    }
    ShowHints();
}

// Recruiting members without a party creates a new one, with the player as its leader.
void PartyStateRecruitInfo::JoinOwnParty(const PartyListEvent& event) {
    PartyInfo& party = _menuUI.GetFieldContext().userData->partyInfo;
    // A player who already has a party keeps the stored ID and role. Without recruitment data
    // there is no ID to store.
    if (party.IsJoined() || event.RecruitDatas.empty())
        return;
    party.currentPartyId = event.RecruitDatas[0].PartyId;
    party.currentRoleType = PartyRoleType::Leader;
}

void PartyStateRecruitInfo::ShowResultMessage(std::int32_t title, std::int32_t text) {
    // The widgets are updated by the message's callback and not at once, although _recruitData may
    // have changed already.
    _menuUI.ShowMessage(title, text, {}, [this] { UpdatePartyRecruitInfo(); });
}

void PartyStateRecruitInfo::UpdatePartyRecruitInfo() {
    _uiPartyRecruitInfo.SetData(_recruitData, _menuUI.GetFieldContext().serverDateTime);
    if (_uiSubMenuList)
        UpdateSubMenu();
}

// Keyboard and gamepad

void PartyStateRecruitInfo::UpdateSubMenu() {
    const bool isRecruiting = _recruitData.IsRecruiting(_menuUI.GetFieldContext().serverDateTime);
    const UISystemMenuItemData* const chosen = _uiSubMenuList->GetListViewSelectCursorData();
    // Rebuilding the list would lose the cursor, so the type of the chosen entry is copied before
    // ClearData. The first call has no chosen entry and falls back to the message.
    const std::int32_t type = chosen ? chosen->itemType : Button::MessageEdit;
    // For a full party without a running post only RecruitChange is enabled, and ChangeRecruit
    // answers it with a message. With a running post, RecruitChange needs an edit, while
    // RecruitEnd is enabled.
    const struct {
        Button button;
        std::int32_t text;
        bool isEnabled;
    } entries[] = {
        {Button::MessageEdit, RecruitNo::PARTY_MENU_MSG_PARTY_RECRUIT_SUB_MENU_MESSAGE_EDIT, !_recruitData.IsFull()},
        {Button::NeedCountEdit, RecruitNo::PARTY_MENU_MSG_PARTY_RECRUIT_SUB_MENU_NEED_COUNT_EDIT,
         !_recruitData.IsFull()},
        {Button::RecruitChange,
         isRecruiting ? RecruitNo::PARTY_MENU_MSG_PARTY_RECRUIT_SUB_MENU_UPDATE
                      : RecruitNo::PARTY_MENU_MSG_PARTY_RECRUIT_SUB_MENU_START,
         !isRecruiting || _recruitData.IsEdited()},
        {Button::RecruitEnd, RecruitNo::PARTY_MENU_MSG_PARTY_RECRUIT_SUB_MENU_END, isRecruiting}};
    _uiSubMenuList->ClearData();
    for (const auto& [button, text, isEnabled] : entries)
        _uiSubMenuList->AddData(button, _menuUI.GetText(text));
    for (const auto& [button, text, isEnabled] : entries)
        _uiSubMenuList->SetEnableControlByType(button, isEnabled);
    _uiSubMenuList->CreateList();
    _uiSubMenuList->SetListViewDefaultSelectCursorAndScrollByType(type);
}

void PartyStateRecruitInfo::ShowHints() {
    // With a touch screen there is no submenu, hence no chosen entry, and the confirm hint is
    // disabled.
    const UISystemMenuItemData* const chosen = _uiSubMenuList ? _uiSubMenuList->GetListViewSelectCursorData() : nullptr;
    _menuUI.SetHints({MenuButtonHints::Confirm.EnabledIf(chosen && chosen->enable), MenuButtonHints::Back});
}

// Needs the submenu, which exists only without a touch screen; the same holds for
// OnInputNavigationSubmit.
void PartyStateRecruitInfo::OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    _uiSubMenuList->InputNavigationMove(event);
    ShowHints();
}

void PartyStateRecruitInfo::OnInputNavigationSubmit() { _uiSubMenuList->InputNavigationSubmit(); }

} // namespace game
