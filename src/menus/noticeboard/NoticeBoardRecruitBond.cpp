/*
 * Shows the recruitment of the player's own guild, or the guilds to apply to if the player has no
 * active guild. The constructor asks for the player's guilds, after a guide if it hasn't been
 * confirmed yet, and Init then picks the mode from the answer. Server calls share one pattern:
 * queue a packet, call Request with an answer callback, let an event handler store the data, and
 * let Respond run the callback. SetMode rebuilds the list and its two buttons for a mode, and the
 * key hints follow from the mode and the selected row. NoticeBoardMain calls Update in each of its
 * updates, but UpdateButtons only when input is allowed.
 */
#include "menus/noticeboard/NoticeBoardRecruitBond.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/NoticeBoardRecruitBondMsgNo.h"
#include "core/sound/SoundManager.h"
#include "core/text/NgWord.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "field/FieldMain.h"
#include "net/NetworkCommandBuffer.h"
#include "net/packet/NetworkWriter.h"
#include "ui/menuwidgets/sortfilter/SocialSortFilters.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/input/UIInputTextArea.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using RecruitBondNo = NoticeBoardRecruitBondMsgNo;

constexpr const char* recruitBondHelpPage = "/shop_game_guide/detail/?game_guide_id=22&is_webview=1";
// These count characters. PromptText also checks the size in bytes, which is a separate limit.
constexpr std::int32_t recruitmentTextLength = 280, recruitmentDisplayLength = 56; // half-width characters
constexpr float recruitmentUpdateMargin = 2;                                       // minimum seconds between reloads

UICanvas& GetRecruitCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

} // namespace

// The initializers of the list and the panel read _fieldContext, so it must be declared before
// them in the class.
NoticeBoardRecruitBond::NoticeBoardRecruitBond(MenuOverlay& overlay)
    : _fieldContext(overlay.GetFieldContext()),
      _overlay(overlay),
      _uiList(GetRecruitCanvas(), *_fieldContext.uiCreator, _fieldContext.messageResource->bondMenuMessage),
      _uiExplanation(GetRecruitCanvas(), *_fieldContext.uiCreator) {
    LegacyUIMenuWindow& window = _uiList.GetWindow();
    window.SetTitle(GetText(RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_TITLE));
    window.CreateButtons(2);
    // The lambda keeps the last index in its own variable, starting at -1. If row 2 is selected
    // and tapped again, the list reports no row, and Select(2) restores it. A null row without a
    // tap is a real deselection and closes the panel.
    _uiList.onSelected = [this, selected = -1](const Row* row, bool isTapped) mutable {
        if (!row && isTapped) // tapping the selected row again keeps it selected
            return _uiList.Select(selected);
        selected = _uiList.GetSelectedIndex();
        ShowRow(row, isTapped);
    };
    _uiList.onButton = [this](const Row& row, std::int32_t) { PushRowButton(row); };
    // While the guide is shown no request has been sent. Update sends it when the guide ends.
    if (_fieldContext.saveData->configData.IsBondRecruitmentConfirm())
        ReqAffiliatedBond();
    else
        _helpView.StartGuide(recruitBondHelpPage, _fieldContext.field->fieldContext, *_fieldContext.authenticate);
}

NoticeBoardRecruitBond::~NoticeBoardRecruitBond() {
    _uiList.Destroy();
    _uiExplanation.Destroy();
    // The popup exists only if the player has opened the sorting.
    if (_uiSortPopup)
        _uiSortPopup->Destroy();
}

const std::string& NoticeBoardRecruitBond::GetText(std::int32_t number) const {
    return _fieldContext.messageResource->noticeBoardRecruitBondMessage.GetMessage(number);
}

// Layout and updates

void NoticeBoardRecruitBond::LocateObjects(float bottom) {
    _uiList.LocateObject(bottom);
    _uiExplanation.LocateObject();
}

void NoticeBoardRecruitBond::StartCloseAnimation() {
    // The guide disappears at once, while the list starts its closing animation.
    _helpView.Destroy();
    _uiList.StartCloseAnimation();
    _uiExplanation.Close();
}

void NoticeBoardRecruitBond::Update() {
    // Stops at zero: with 0.01 seconds left and a frame of 0.03, the result is 0 rather than
    // -0.02.
    _marginTime = std::max(_marginTime - engine::Time::GetDelta(), 0.f);
    _uiList.Update();
    // Testing before and after the guide's update makes the code below run just in the frame in
    // which the guide ends.
    if (_helpView.IsFinished())
        return;
    _helpView.Update();
    if (!_helpView.IsFinished())
        return;
    // Lets the constructor skip the guide next time.
    _fieldContext.saveData->configData.SetBondRecruitmentConfirm(true);
    ReqAffiliatedBond();
}

void NoticeBoardRecruitBond::UpdateButtons() {
    LegacyUIMenuWindow& window = _uiList.GetWindow();
    // The reload button looks disabled during the wait. PushButton tests the time again, because
    // keys reach it without this window.
    if (_mode == Mode::JoinApply)
        window.SetButtonType(SecondButton, _marginTime > 0 ? LegacyUIMenuWindow::ButtonType::Invalid
                                                           : LegacyUIMenuWindow::ButtonType::Normal);
    // Stops after one button, since its action may change the mode and with it the meaning of both
    // buttons.
    for (const std::int32_t button : {FirstButton, SecondButton})
        if (window.GetButton(button).IsActive() && window.GetButton(button).GetPushedFlag())
            return PushButton(button);
}

// A text number of 0 hides a button. Changes the mode, rows, buttons and hints together, so
// callers needn't clear anything of the old mode.
void NoticeBoardRecruitBond::SetMode(Mode mode, std::vector<Row> rows, std::int32_t emptyText, std::int32_t firstText,
                                     std::int32_t secondText) {
    constexpr float buttonSize = 152, buttonPosition = 120;
    LegacyUIMenuWindow& window = _uiList.GetWindow();
    // Must be set before ShowRow and ShowHints are called below, as both read it.
    _mode = mode;
    for (const auto& [button, text] : {std::pair{FirstButton, firstText}, std::pair{SecondButton, secondText}}) {
        // The sides are swapped in JoinApply. The first button is normally on the left, as false
        // != false gives -120, but in JoinApply false != true gives 120, on the right. The second
        // button takes the other side.
        const bool isRight = (button == SecondButton) != (mode == Mode::JoinApply);
        window.SetButton(button, LegacyUIMenuWindow::ButtonType::Normal, text ? GetText(text) : "");
        window.SetButtonSize(button, buttonSize);
        window.SetButtonPosition(button, isRight ? buttonPosition : -buttonPosition);
        window.GetButton(button).SetActive(text != 0);
    }
    _uiList.SetRows(std::move(rows));
    _uiList.ShowEmptyText(GetText(emptyText), *_fieldContext.uiCreator);
    // Closes the details of a row that belonged to the old mode.
    ShowRow(nullptr, false);
    // The window opens with the first mode. Later changes happen in the open window.
    if (!_uiList.IsOpen())
        _uiList.StartOpenAnimation();
    // Keys need a cursor to start from, so the first row is selected, or -1 for an empty list.
    // With a touch screen nothing is selected until the player taps.
    if (!_overlay.IsTouch()) {
        _uiList.SetListViewDefaultSelectCursorAndScroll();
        _uiList.SetListViewShowSelectCursor(true);
        _uiList.Select(_uiList.GetRowCount() > 0 ? 0 : -1);
    }
    // ShowRow has updated the hints already, but before the cursor was on its new row.
    ShowHints();
}

// Shows the details of the selected row in the panel.
void NoticeBoardRecruitBond::ShowRow(const Row* row, bool isTapped) {
    // The own guild and the guilds to apply to are kept in separate lists, so the mode decides
    // where to search. The result is null without a row or if the list lacks the guild, and the
    // panel then closes.
    const auto* const recruitment =
        row ? Find(_mode == Mode::JoinApply ? _refRecruitBond : _recruitBond, row->bondId) : nullptr;
    // Selections made by code or keys arrive with isTapped false and stay silent here.
    if (isTapped)
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (recruitment)
        _uiExplanation.Open(recruitment->BondName, recruitment->Message);
    else
        _uiExplanation.Close();
    ShowHints();
}

// A row without button text has no action: the player has already applied to that guild, or
// doesn't lead their own.
void NoticeBoardRecruitBond::PushRowButton(const Row& row) {
    if (row.buttonText.empty())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (_mode == Mode::JoinApply)
        JoinApply(row);
    else
        WriteRecruitment(row.bondId);
}

// Called for pushed buttons and for keys. A key isn't stopped by a hidden or disabled button, so
// both conditions are tested here. A member who isn't the leader has no first button, and
// confirming in RecruitStart therefore does nothing.
void NoticeBoardRecruitBond::PushButton(std::int32_t button) {
    const bool isOwn = _mode != Mode::JoinApply;
    if (!_uiList.GetWindow().GetButton(button).IsActive() || (!isOwn && button == SecondButton && _marginTime > 0))
        return;
    if (!isOwn && button == FirstButton)
        return OpenSortPopup();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // In every mode the second button loads the recruitments of other guilds.
    if (button == SecondButton) {
        // The wait of two seconds starts with a reload from the list itself, not with the first
        // look from the own guild's page.
        if (!isOwn)
            _marginTime = recruitmentUpdateMargin;
        ReqBondRecruitmentReference();
    } else if (_mode == Mode::RecruitStart)
        WriteRecruitment(_activeBond->BondID);
    else
        EndRecruitment();
}

// Repeats the prompt until the text is valid, or the player cancels.
void NoticeBoardRecruitBond::PromptText(std::int32_t title, std::int32_t text, std::int32_t length,
                                        std::int32_t emptyText, const std::string& before,
                                        std::function<void(const std::string&)> enter) {
    // The callback captures by value, since before and the other parameters no longer exist when
    // the player finishes typing.
    UIPopupWindow& window = _overlay.BeginDialog().PromptText(
        GetText(title), GetText(text), {.length = length, .displayLength = recruitmentDisplayLength, .text = before},
        [=, this](const std::string& typed) {
            const FieldMessageResource& messages = *_fieldContext.messageResource;
            // The limit is in bytes, and characters differ in size.
            const bool isTooLong = typed.size() > NetworkWriter::MaxStringLength;
            // CheckNgWord returns true for acceptable text. It is asked last, after the cheap
            // tests for empty and oversized text.
            if (!typed.empty() && !isTooLong && NgWord::CheckNgWord(typed))
                return enter(typed);
            // Empty text is reported first, then the size, then the word check. The next prompt
            // starts with what was typed, so the player can correct it instead of writing it
            // again.
            _overlay.ShowPopupOk("",
                                 typed.empty() ? GetText(emptyText)
                                 : isTooLong ? messages.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_ERROR_OVER_STRING)
                                             : messages.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NG_WORD),
                                 [=, this] { PromptText(title, text, length, emptyText, typed, enter); });
        });
    // With keys the input field has to receive the focus from code, as there is no tap to give it.
    if (!_overlay.IsTouch())
        window.getUIInputText().SetInputControlTargetForInputText(true);
}

// Server communication

void NoticeBoardRecruitBond::Request(Answer answer) {
    // There is room for one answer, so a second call before the response would replace the first
    // callback. Callers queue their packet just before this.
    _answer = std::move(answer);
    _overlay.StartConnection();
}

void NoticeBoardRecruitBond::Respond(bool isSuccess) {
    _overlay.EndConnection();
    // The member is emptied before the call because the answer may send the next request. After
    // the guild list, for example, the answer runs Init, which stores a new callback; clearing the
    // member afterwards would lose it.
    if (const Answer answer = std::exchange(_answer, nullptr))
        answer(isSuccess);
}

// The answer waits until the player has closed the message, and then gets false. An answer that
// shows its own error message therefore shows it second.
void NoticeBoardRecruitBond::Fail(std::int32_t text) {
    _overlay.EndConnection();
    _overlay.ShowPopupOk("", GetText(text), [this] { Respond(false); });
}

void NoticeBoardRecruitBond::OnRecvEvent(const EventPacketBase& event) {
    if (_overlay.IsConnecting()) // otherwise the response is unrequested or a duplicate
        Receive<&NoticeBoardRecruitBond::OnRecvBondMyListEvent, &NoticeBoardRecruitBond::OnRecvBondRecruitmentEvent,
                &NoticeBoardRecruitBond::OnRecvBondRecruitmentReferenceEvent,
                &NoticeBoardRecruitBond::OnRecvBondApplicationEvent>(event);
}

void NoticeBoardRecruitBond::OnRecvBondMyListEvent(const BondMyListEvent& event) {
    if (event.result == BondMyListResult::ERROR_NOT_AVARIABLE)
        return Fail(RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_ERROR_NOT_AVARIABLE);
    // Without an active guild the optional is empty, and Init goes straight to the guilds that
    // recruit. The entry is copied, so it doesn't depend on the event.
    const auto active = std::ranges::find(event.BondList, true, &BondParameter::ActiveBond);
    _activeBond = active == event.BondList.end() ? std::nullopt : std::optional(*active);
    // With a maximum of 5, five guilds give true and four give false. JoinApply then offers more
    // slots instead of an application.
    _isMaxBondAffiliation = std::ssize(event.BondList) >= event.MaxBondAffiliation;
    // Belonging to no guild counts as success, because such a player can still apply to one.
    Respond(event.result == BondMyListResult::SUCCESS || event.result == BondMyListResult::ERROR_NOT_AFFILIATION);
}

void NoticeBoardRecruitBond::OnRecvBondRecruitmentEvent(const BondRecruitmentEvent& event) {
    // Stored before the result is examined, so after an error the page also shows the list that
    // came with the response.
    _recruitBond = event.Params;
    switch (event.Result) {
        case BondRecruitmentResult::AlreadyRecruited:
            return Fail(RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_ERROR_ALREADY_RECRUITED);
        case BondRecruitmentResult::UpperLimitOfMembers:
            return Fail(RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_ERROR_UPPER_LIMIT_OF_MEMBERS);
        case BondRecruitmentResult::NoRight:
            return Fail(RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_ERROR_NO_RIGHT);
        case BondRecruitmentResult::NotRecruited:
            return Fail(RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_ERROR_NOT_RECRUITED);
        // Results without a text of their own give a plain failure, which is left to the answer to
        // report.
        default:
            return Respond(event.Result == BondRecruitmentResult::Success);
    }
}

void NoticeBoardRecruitBond::OnRecvBondRecruitmentReferenceEvent(const BondRecruitmentReferenceEvent& event) {
    // Replaces the whole list, so pointers from Find into the old one become invalid. The order is
    // set later by SortJoinApply.
    _refRecruitBond = event.Params;
    Respond(true);
}

// The named errors explain themselves through Fail before the callback of ConfirmJoinApply runs.
// Other failures go to it directly.
void NoticeBoardRecruitBond::OnRecvBondApplicationEvent(const BondApplicationEvent& event) {
    switch (event.Result) {
        case BondApplicationResult::AlreadyBelong:
            return Fail(RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_ERROR_ALREADY_BELONG);
        case BondApplicationResult::UpperLimitOfBonds:
            return Fail(RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_ERROR_UPPER_LIMIT_OF_BONDS);
        case BondApplicationResult::AlreadyResult:
            return Fail(RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_ERROR_ALREADY_RESULT);
        case BondApplicationResult::NotRecruited:
            return Fail(RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_ERROR_NOT_RECRUITED);
        default:
            return Respond(event.Result == BondApplicationResult::Success);
    }
}

// The player's own guild

const BondRecruitmentParameter* NoticeBoardRecruitBond::Find(const std::vector<BondRecruitmentParameter>& list,
                                                             std::int32_t bondId) const {
    // Returns a pointer into the given list, or null if the guild isn't in it. It must not be kept
    // across a response, which replaces the list.
    const auto found = std::ranges::find(list, bondId, &BondRecruitmentParameter::BondId);
    return found == list.end() ? nullptr : &*found;
}

bool NoticeBoardRecruitBond::IsLeader(std::int32_t bondId) const {
    // Both conditions matter: the player's leadership refers to the active guild, so for another
    // id the result is false.
    const ActiveBondData& active = _fieldContext.userData->activeBondData;
    return active.activeBondID == bondId && active.IsLeader();
}

void NoticeBoardRecruitBond::ReqAffiliatedBond() {
    _fieldContext.sendBuffer->SendBondMyList();
    // After a failure no mode is set, and the list doesn't open.
    Request([this](bool isSuccess) {
        if (isSuccess)
            Init();
    });
}

// Runs at the start and again after a recruitment was written or ended, to show the state that the
// server now has.
void NoticeBoardRecruitBond::Init() {
    if (!_activeBond)
        return ReqBondRecruitmentReference();
    _fieldContext.sendBuffer->SendBondRecruitment(_activeBond->BondID, BondRecruitmentType::Reference, "");
    // The result is ignored because the handler stores the received list in either case, and
    // ShowOwnRecruitment decides by that list.
    Request([this](bool) { ShowOwnRecruitment(); });
}

void NoticeBoardRecruitBond::ShowOwnRecruitment() {
    const std::int32_t bondId = _activeBond->BondID;
    const bool isLeader = IsLeader(bondId);
    const BondRecruitmentParameter* const recruitment = Find(_recruitBond, bondId);
    // No entry means that the guild isn't recruiting. The empty list shows the help text in place
    // of rows, and the 0 hides the start button from members who aren't the leader.
    if (!recruitment)
        return SetMode(Mode::RecruitStart, {}, RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_RECRUIT_HELP,
                       isLeader ? RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_RECRUIT_START : 0,
                       RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_LOOK);
    Row row{.bondId = bondId, .name = _activeBond->Name, .activeBond = true, .comment = recruitment->Message};
    // Other members see the same row, but without a button to change the text.
    if (isLeader)
        row.buttonText = GetText(RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_CHANGE_BUTTON_NAME);
    SetMode(Mode::RecruitAlready, {row}, RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_RECRUIT_LIST_EMPTY,
            isLeader ? RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_RECRUIT_END : 0,
            RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_LOOK);
}

void NoticeBoardRecruitBond::WriteRecruitment(std::int32_t bondId) {
    // An existing recruitment makes this a change of its text, and otherwise a new one is posted.
    // The type is settled now and captured, while the pointer isn't.
    const BondRecruitmentParameter* const before = Find(_recruitBond, bondId);
    // Leadership is tested again here, although the buttons are already hidden from other members.
    if (!IsLeader(bondId))
        return;
    const BondRecruitmentType type = before ? BondRecruitmentType::ChangeMessage : BondRecruitmentType::NewWanted;
    PromptText(RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_INPUT_RECRUIT_TEXT_WINDOW_TITLE,
               RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_INPUT_RECRUIT_TEXT_WINDOW_DESC, recruitmentTextLength,
               RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_PLEASE_INPUT_MESSAGE, before ? before->Message : "",
               [this, bondId, type](const std::string& text) {
                   _fieldContext.sendBuffer->SendBondRecruitment(bondId, type, text);
                   // Loads the recruitment again whether or not the change succeeded. Named errors
                   // have been shown by Fail by then.
                   Request([this](bool) { Init(); });
               });
}

void NoticeBoardRecruitBond::EndRecruitment() {
    const std::int32_t bondId = _activeBond->BondID;
    if (!IsLeader(bondId))
        return;
    // Runs with the server's result. Init waits until the message is closed, so the page changes
    // after the player has read it.
    const auto finish = [this](bool isSuccess) {
        _overlay.ShowPopupOk(GetText(isSuccess ? RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_END_FINISH_TITLE
                                               : RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_END_ERROR_TITLE),
                             GetText(isSuccess ? RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_END_FINISH_MSG
                                               : RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_END_ERROR_MSG),
                             [this] { Init(); });
    };
    _overlay.ShowPopupYesNo(GetText(RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_END_CONFIRM_TITLE),
                            GetText(RecruitBondNo::NOTICE_BOARD_RECRUIT_BOND_MSG_END_CONFIRM_MSG),
                            [this, bondId, finish] {
                                // Cancel carries no text, hence the empty string.
                                _fieldContext.sendBuffer->SendBondRecruitment(bondId, BondRecruitmentType::Cancel, "");
                                Request(finish);
                            });
}

// Keyboard and gamepad

void NoticeBoardRecruitBond::OnInputNavigationSubmit() {
    // This mode has no rows to confirm, so the key stands for the start button. In the other modes
    // it goes to the selected row.
    if (_mode == Mode::RecruitStart)
        PushButton(FirstButton);
    else
        _uiList.InputNavigationSubmit();
}

// Has to agree with what the keys do in each mode. Before the first mode is set, the hints stay as
// they are.
void NoticeBoardRecruitBond::ShowHints() {
    using Hint = LegacyUIMenuInputButtonHintType;
    using No = RecruitBondNo;
    constexpr auto own = &FieldMessageResource::noticeBoardRecruitBondMessage;
    constexpr MenuButtonHint look{Hint::MenuContext2, own, No::NOTICE_BOARD_RECRUIT_BOND_MSG_LOOK};
    // Null if there is no row under the cursor, as in an empty list.
    const Row* const row = _uiList.GetListViewSelectCursorData();
    // The leader test needs an active guild, so it is guarded by _activeBond, which is empty for a
    // player without one.
    const bool hasButton = row && !row->buttonText.empty(), isLeader = _activeBond && IsLeader(_activeBond->BondID);
    if (_mode == Mode::RecruitAlready)
        _overlay.SetHints({{Hint::MenuConfirm, own, No::NOTICE_BOARD_RECRUIT_BOND_MSG_CHANGE_BUTTON_NAME, hasButton},
                           MenuButtonHints::Back,
                           {Hint::MenuContext1, own, No::NOTICE_BOARD_RECRUIT_BOND_MSG_RECRUIT_END, isLeader},
                           look});
    else if (_mode == Mode::RecruitStart)
        _overlay.SetHints(
            {{Hint::MenuConfirm, own, No::NOTICE_BOARD_RECRUIT_BOND_MSG_RECRUIT_START, isLeader || hasButton},
             MenuButtonHints::Back,
             look});
    else if (_mode != Mode::None)
        _overlay.SetHints(
            {{Hint::MenuConfirm, own, No::NOTICE_BOARD_RECRUIT_BOND_MSG_APPLY_BUTTON_NAME, hasButton},
             MenuButtonHints::Back,
             {Hint::MenuContext1, own, No::NOTICE_BOARD_RECRUIT_BOND_MSG_UPDATE},
             {Hint::MenuContext2, &FieldMessageResource::fieldMessage, FieldMsgNo::FIELD_MSG_SORT_BUTTON}});
}

} // namespace game
