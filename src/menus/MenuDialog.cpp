/*
 * Runs one dialog at a time and turns the player's response into a callback. Opening a dialog
 * closes the previous one, creates the window and stores the answers; Update then polls the
 * window, since the result isn't pushed to this class. Once there is a result, the matching
 * callback is moved out, the dialog is closed and the callback runs last. Without regular calls to
 * Update, no callback runs. Either a popup or a trade window is open, never both.
 */
#include "menus/MenuDialog.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/text/CharCode.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/input/UIInputTextArea.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <utility>

namespace game {

// Drops the stored callbacks without running them.
MenuDialog::~MenuDialog() {
    if (_uiPopup)
        _uiPopup->setDestroyImmediately();
    if (_trade)
        _trade->setDestroyImmediately();
}

// Resets everything that belongs to a dialog, so that nothing carries over to the next. The
// functions that open a dialog get here first, and must therefore set their own state afterwards.
// Does no harm if nothing is open.
void MenuDialog::Close() {
    if (const auto popup = std::exchange(_uiPopup, nullptr))
        popup->setDestroy();
    if (const auto trade = std::exchange(_trade, nullptr))
        trade->setDestroy();
    _kind = Kind::Question;
    _yes = _no = nullptr;
    _choices.clear();
}

// The other popup functions end up here. The stored answers may be empty, in which case the dialog
// just closes.
UIPopupWindow& MenuDialog::ShowConfirm(std::shared_ptr<UIPopupWindow> popup, Answer yes, Answer no) {
    Close(); // a server notification may arrive while another dialog is open
    popup->setEnableAlertBack(true);
    _uiPopup = UIGlobal::uiManager->instantiateAndAdd(std::move(popup));
    _yes = std::move(yes);
    _no = std::move(no);
    return *_uiPopup;
}

// `read` is passed as both answers, so it runs whether the player presses OK or closes the window.
UIPopupWindow& MenuDialog::ShowMessage(std::string_view title, std::string_view text, Answer read) {
    const Message& common = _fieldContext.messageResource->commonMessage;
    return ShowConfirm(
        UIPopupWindow::createNewPopupWindowWithOK(title, text, common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK),
                                                  UICanvasManager::getCanvas(messageCanvas)),
        read, read);
}

// Both answers are empty, so nothing is called when the message goes away.
void MenuDialog::ShowMessageUntilClose(std::string_view title, std::string_view text) {
    ShowConfirm(UIPopupWindow::createNewPopupWindowWithTitle(title, text, UICanvasManager::getCanvas(messageCanvas)),
                {}, {});
}

UIPopupWindow& MenuDialog::ShowConfirm(std::string_view title, std::string_view text, Answer yes, Answer no,
                                       Captions captions) {
    const Message& common = _fieldContext.messageResource->commonMessage;
    // CancelOk is the fallback of both selections: NoYes gives No and Yes, CancelEnter gives
    // Cancel and Enter, and CancelOk gives Cancel and OK.
    const std::int32_t noNumber = captions == Captions::NoYes ? CommonMsgNo::COMMON_MSG_ALERT_NO
                                                              : CommonMsgNo::COMMON_MSG_ALERT_CANCEL,
                       yesNumber = captions == Captions::NoYes         ? CommonMsgNo::COMMON_MSG_ALERT_YES
                                   : captions == Captions::CancelEnter ? CommonMsgNo::COMMON_MSG_ALERT_ENTER
                                                                       : CommonMsgNo::COMMON_MSG_ALERT_OK;
    return ShowConfirm(UIPopupWindow::createNewPopupWindowWithNoYes(title, text, common.GetMessage(noNumber),
                                                                    common.GetMessage(yesNumber),
                                                                    UICanvasManager::getCanvas(messageCanvas)),
                       std::move(yes), std::move(no));
}

UIPopupWindow& MenuDialog::PromptNumber(std::string_view title, std::string_view text, std::int32_t most,
                                        std::function<void(std::int32_t)> enter, Answer cancel) {
    const Message& common = _fieldContext.messageResource->commonMessage;
    auto popup = UIPopupWindow::createNewPopupWindowForInputNumber(
        title, text, common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL),
        common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_ENTER), UICanvasManager::getCanvas(entryCanvas));
    // The callback runs after Close has released _uiPopup, so it keeps its own pointer to read the
    // number from. Close or the next dialog clears _yes, which also ends this hold on the popup.
    UIPopupWindow& window = ShowConfirm(
        popup, [popup, enter = std::move(enter)] { enter(popup->getInputedNumber()); }, std::move(cancel));
    // The entry starts at the lowest number allowed. With `most` at 5, the player can enter 1 to
    // 5.
    window.setInputedNumberLimit(1, most);
    window.setInputedNumber(1);
    // Must come after ShowConfirm, whose call to Close resets the kind to Question. GetAnswer
    // would then read the wrong result and miss the player's entry.
    _kind = Kind::Number;
    return window;
}

UIPopupWindow& MenuDialog::PromptText(std::string_view title, std::string_view text, const TextField& field,
                                      std::function<void(const std::string&)> enter, Answer cancel) {
    const Message& common = _fieldContext.messageResource->commonMessage;
    auto popup = UIPopupWindow::createNewPopupWindowWithForInputText(
        title, text, common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL),
        common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_ENTER), UICanvasManager::getCanvas(entryCanvas));
    // As with numbers, the callback holds the popup, because the text is read only after the
    // dialog has closed.
    UIPopupWindow& window = ShowConfirm(
        popup,
        [popup, enter = std::move(enter)] { enter(CharCode::TrimEnd(popup->getUIInputText().getInputedText2())); },
        std::move(cancel));
    UIInputTextArea& input = window.getUIInputText();
    input.setEditLength(field.length);
    input.SetDisplayLength(field.displayLength);
    input.SetSuspendInput(true);
    input.setInputedText2(field.text);
    // The input keeps the full text, and only the visible text is shortened. With a displayLength
    // of 8, the field shows what GetLeftByteString returns for 8; with 0, it shows the whole text.
    // An empty text shows the placeholder, which isn't part of the input.
    input.setText(field.text.empty()         ? field.placeholder
                  : field.displayLength == 0 ? field.text
                                             : CharCode::GetLeftByteString(field.text, field.displayLength));
    // Set after ShowConfirm for the same reason as in PromptNumber.
    _kind = Kind::Text;
    return window;
}

// Does the same as ShowConfirm for a window of another class, which is why it calls Close itself
// and fills _trade instead of _uiPopup.
UIFieldTrade& MenuDialog::ShowTradeConfirm(TradeType type, const TradeData& gained, const TradeData& lost, Answer yes,
                                           Answer no) {
    Close();
    _trade = std::make_shared<UIFieldTrade>(UICanvasManager::getCanvas(entryCanvas), *_fieldContext.messageResource,
                                            *_fieldContext.masterDatas);
    _trade->setEnableAlertBack(true);
    UIGlobal::uiManager->instantiateAndAdd(_trade);
    _trade->setTradeData(type, &gained, &lost);
    _yes = std::move(yes);
    _no = std::move(no);
    return *_trade;
}

UIPopupWindow& MenuDialog::Choose(std::string_view title, std::string_view text, Choices choices) {
    auto popup = UIPopupWindow::createNewPopupWindow(POPUPWINDOW_TYPE::ONLINE_MESSAGE_AND_BUTTON,
                                                     UICanvasManager::getCanvas(entryCanvas));
    popup->getPopupWindowBackground().setColumnMax(1);
    popup->setTitle(title);
    popup->setText(text);
    // The commands are added in the order of `choices`, because UpdateChoices uses the popup's
    // result as an index into them.
    for (const auto& [command, answer] : choices)
        popup->addCommand(command);
    popup->setBackKeyLastButton();
    UIPopupWindow& window = ShowConfirm(std::move(popup), {}, {});
    // Stored only now, since ShowConfirm clears _choices through Close. From here on, Update takes
    // the path for choices and ignores _yes and _no.
    _choices = std::move(choices);
    return window;
}

std::optional<bool> MenuDialog::GetAnswer() const {
    if (_trade) {
        const UIFieldTrade::BUTTON_RESULT answer = _trade->getResult();
        return answer == UIFieldTrade::NONE ? std::nullopt : std::optional(answer == UIFieldTrade::YES);
    }
    if (!_uiPopup)
        return std::nullopt;
    // Each kind of popup reports its result through a different function, so the kind has to match
    // the way the popup was created.
    const std::int32_t answer = _kind == Kind::Number ? _uiPopup->getInputNumberResult()
                                : _kind == Kind::Text ? _uiPopup->getInputTextResult()
                                                      : _uiPopup->getResult();
    // The close button leaves the result at NONE, so it is checked separately and counts as a no.
    // Otherwise the dialog would wait forever for an answer.
    if (answer == UIPopupWindow::NONE && _uiPopup->getCloseButtonPushedFlag())
        return false;
    // A result other than NONE and YES counts as a no.
    return answer == UIPopupWindow::NONE ? std::nullopt : std::optional(answer == UIPopupWindow::YES);
}

void MenuDialog::UpdateChoices() {
    const std::int32_t chosen = _uiPopup->getResult();
    if (chosen == UIPopupWindow::NONE)
        return;
    // Moved out before Close clears the list. A result of 1 runs the answer of the second choice.
    const Answer answer = std::move(_choices[static_cast<std::size_t>(chosen)].second);
    Close();
    if (answer)
        answer();
}

void MenuDialog::Update() {
    if (!_choices.empty())
        return UpdateChoices();
    const std::optional<bool> isYes = GetAnswer();
    if (!isYes)
        return;
    // The callback has to be in a local variable: Close empties _yes and _no, and the callback
    // itself may open a dialog that assigns them again. Nothing after the call touches this
    // object, so the state of such a new dialog is left alone.
    const Answer answer = std::move(*isYes ? _yes : _no);
    Close();
    if (answer)
        answer();
}

} // namespace game
