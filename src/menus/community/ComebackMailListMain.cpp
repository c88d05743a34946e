/*
 * Fills a list page with the friends who qualify for a comeback mail and sends the request for
 * them. Choosing a row toggles its selection. The side button or its key leads through a
 * confirmation to SendComebackMail, which shows the waiting message and sends the character IDs.
 * The server's answer arrives in OnRecvComebackMailEvent, which ends the wait and, on success,
 * rebuilds the rows. The selection is kept only in the rows, so it is lost whenever UpdateDataList
 * runs.
 */
#include "menus/community/ComebackMailListMain.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "data/player/UserData.h"
#include "menus/community/CommunityMenuMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/social/FriendMessages.h"

namespace game {
namespace {

using ComebackNo = FriendListMenuMsgNo;
using ComebackHint = LegacyUIMenuInputButtonHintType;

constexpr MenuButtonHints::List comebackHints{
    {ComebackHint::MenuConfirm, &FieldMessageResource::friendListMenuMessage,
     ComebackNo::COMEBACK_MAIL_LIST_BUTTON_SELECT},
    {ComebackHint::MenuBack, &FieldMessageResource::commonMessage, CommonMsgNo::COMMON_MSG_MENU_BACK},
    {ComebackHint::MenuContext1, &FieldMessageResource::friendListMenuMessage,
     ComebackNo::COMEBACK_MAIL_SIDE_PANEL_BUTTON}};

std::int32_t GetComebackMessage(CommunityContactBlockResult result) {
    using enum CommunityContactBlockResult;
    switch (result) {
        case Success:
            return ComebackNo::COMEBACK_MAIL_POPUP_SUCCESS_MESSAGE;
        case OutOfPeriod:
            return ComebackNo::COMEBACK_MAIL_POPUP_OUT_OF_PERIOD_MESSAGE;
        case ServerIsBusy:
            return ComebackNo::COMEBACK_MAIL_POPUP_SERVER_IS_BUSY_MESSAGE;
        case AlreadySendComeBackMail:
            return ComebackNo::COMEBACK_MAIL_POPUP_ALREADY_SEND_MESSAGE;
        // Results without a case of their own share the general failure message.
        default:
            return ComebackNo::COMEBACK_MAIL_POPUP_FAILURE_MESSAGE;
    }
}

} // namespace

ComebackMailListMain::ComebackMailListMain(CommunityMenuMain& menu, MenuOverlay& overlay)
    : CommunityListPage(menu, overlay, ComebackNo::COMEBACK_MAIL_LIST, ComebackNo::COMEBACK_MAIL_LIST_EMPTY) {
    _list.onChosen = [this](const UIComebackMailData& row) { OnPointerUp(row); };
    _list.GetWindow().CreateButtons(1);
    AddButton(0, ComebackNo::COMEBACK_MAIL_SIDE_PANEL_BUTTON, 148);
}

void ComebackMailListMain::UpdateDataList() {
    const FriendListData& friends = _context.userData->friendListData;
    std::vector<UIComebackMailData> rows;
    for (const FriendListDataElement& element : friends.friendList) {
        const FriendParameter& param = element.Param;
        // ComebackMailSend can be empty, so it is tested before its value is read. Only friends
        // with a value of 0 who are also campaign targets at serverDateTime get a row.
        if (param.ComebackMailSend && param.ComebackMailSend->value == 0 &&
            friends.IsComebackCampaignTarget(element, _context.serverDateTime))
            rows.push_back({param.BaseParam.PartnerId, param.BaseParam.Name, param.Mood});
    }
    // The count has to be read before the next line moves the rows away.
    _list.GetWindow().SetCount(std::to_string(rows.size()));
    ShowRows(std::move(rows));
}

void ComebackMailListMain::Open() {
    UpdateDataList(); // clears the selection
    CommunityListPage::Open();
}

void ComebackMailListMain::Update() {
    if (!_list.IsAnimation() && IsPushed(0))
        OnPointerUpSendButton();
}

void ComebackMailListMain::OnPointerUp(const UIComebackMailData& chosen) {
    SoundManager::PlaySE(chosen.selected ? SoundConstant::SE_UI_SCREEN_CANCEL : SoundConstant::SE_UI_SCREEN_OK);
    // The callback passes the data of a row, not its position, so the row is looked up by
    // characterId.
    const std::int32_t index =
        _list.FindRow([&](const UIComebackMailData& row) { return row.characterId == chosen.characterId; });
    _list.GetRow(index).selected = !chosen.selected;
    _list.RefreshRows();
    // The toggle can change what GetConfirmText returns for the row under the cursor.
    _menu.UpdateInputButtonHint();
}

void ComebackMailListMain::OnPointerUpSendButton() {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (_list.GetRowCount() == 0)
        return _overlay.ShowPopupOk(GetText(ComebackNo::COMEBACK_MAIL_POPUP_FAILURE_TITLE),
                                    GetText(ComebackNo::COMEBACK_MAIL_POPUP_NOT_EXIST_TARGET_MESSAGE));
    // A negative index means that no row is selected, and then the mail goes to everyone in the
    // list. The callback captures this result, so the request matches the question that the player
    // answered.
    const bool isAnySelected = _list.FindRow([](const UIComebackMailData& row) { return row.selected; }) >= 0;
    _overlay.ShowPopupYesNo(GetText(ComebackNo::COMEBACK_MAIL_POPUP_CONFIRM_TITLE),
                            GetText(isAnySelected ? ComebackNo::COMEBACK_MAIL_POPUP_SEND_MESSAGE
                                                  : ComebackNo::COMEBACK_MAIL_POPUP_SEND_ALL_MESSAGE),
                            [=, this] { SendComebackMail(isAnySelected); });
}

void ComebackMailListMain::SendComebackMail(bool onlySelected) {
    std::vector<std::int32_t> targets;
    // With 5 rows of which 2 are selected, onlySelected yields 2 IDs. With no selection the flag
    // is false, and all 5 are sent.
    for (std::int32_t i = 0; i < _list.GetRowCount(); ++i)
        if (!onlySelected || _list.GetRow(i).selected)
            targets.push_back(_list.GetRow(i).characterId);
    _overlay.StartConnection(GetText(ComebackNo::COMEBACK_MAIL_POPUP_WAIT_TITLE),
                             GetText(ComebackNo::COMEBACK_MAIL_POPUP_WAIT_MESSAGE));
    _context.sendBuffer->SendComebackMailReq(std::move(targets));
}

void ComebackMailListMain::OnRecvComebackMailEvent(const CommunityContactBlockEvent& event) {
    // The ID of a title lies 101 below the ID of its message: message 500 would have title 399. A
    // message added to GetComebackMessage needs a title at the same distance.
    constexpr std::int32_t fromMessageToTitle = -101;
    _overlay.EndConnection();
    if (event.Result == CommunityContactBlockResult::Success) {
        UpdateDataList();
        ShowBeginning();
    }
    const std::int32_t message = GetComebackMessage(event.Result);
    _overlay.ShowPopupOk(GetText(message + fromMessageToTitle), GetText(message));
}

MenuButtonHints::List ComebackMailListMain::GetHints() const { return comebackHints; }

std::int32_t ComebackMailListMain::GetConfirmText() {
    const UIComebackMailData* const row = _list.GetListViewSelectCursorData();
    return row && row->selected ? ComebackNo::COMEBACK_MAIL_LIST_BUTTON_CANCEL
                                : ComebackNo::COMEBACK_MAIL_LIST_BUTTON_SELECT;
}

} // namespace game
