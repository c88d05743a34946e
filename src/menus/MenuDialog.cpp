#include "menus/MenuDialog.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIFieldTrade.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <utility>

namespace game {
namespace {

UICanvas& GetDialogCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU); }

} // namespace

MenuDialog::~MenuDialog() {
    if (_popup)
        _popup->setDestroyImmediately();
    if (_trade)
        _trade->setDestroyImmediately();
}

UIPopupWindow& MenuDialog::Show(std::shared_ptr<UIPopupWindow> popup, Answer yes, Answer no) {
    popup->setEnableAlertBack(true);
    _popup = UIGlobal::uiManager->instantiateAndAdd(std::move(popup));
    _yes = std::move(yes);
    _no = std::move(no);
    return *_popup;
}

void MenuDialog::Tell(std::string_view title, std::string_view text, Answer read) {
    const Message& common = _fieldContext.messageResource->commonMessage;
    Show(UIPopupWindow::createNewPopupWindowWithOK(title, text, common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK),
                                                   GetDialogCanvas()),
         read, read);
}

UIPopupWindow& MenuDialog::Ask(std::string_view title, std::string_view text, Answer yes, Answer no,
                               Captions captions) {
    const Message& common = _fieldContext.messageResource->commonMessage;
    const bool isDecision = captions == Captions::CancelEnter;
    return Show(
        UIPopupWindow::createNewPopupWindowWithNoYes(
            title, text,
            common.GetMessage(isDecision ? CommonMsgNo::COMMON_MSG_ALERT_CANCEL : CommonMsgNo::COMMON_MSG_ALERT_NO),
            common.GetMessage(isDecision ? CommonMsgNo::COMMON_MSG_ALERT_ENTER : CommonMsgNo::COMMON_MSG_ALERT_YES),
            GetDialogCanvas()),
        std::move(yes), std::move(no));
}

UIPopupWindow& MenuDialog::AskNumber(std::string_view title, std::string_view text, std::int32_t most,
                                     std::function<void(std::int32_t)> enter, Answer cancel) {
    const Message& common = _fieldContext.messageResource->commonMessage;
    auto popup = UIPopupWindow::createNewPopupWindowForInputNumber(
        title, text, common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_CANCEL),
        common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_ENTER), GetDialogCanvas());
    UIPopupWindow& window = Show(
        popup, [popup, enter = std::move(enter)] { enter(popup->getInputedNumber()); }, std::move(cancel));
    window.setInputedNumberLimit(1, most);
    window.setInputedNumber(1);
    _isNumber = true;
    return window;
}

UIFieldTrade& MenuDialog::AskTrade(TradeType type, const TradeData& gained, const TradeData& lost, Answer yes,
                                   Answer no) {
    _trade =
        std::make_shared<UIFieldTrade>(GetDialogCanvas(), *_fieldContext.messageResource, *_fieldContext.masterDatas);
    _trade->setEnableAlertBack(true);
    UIGlobal::uiManager->instantiateAndAdd(_trade);
    _trade->setTradeData(type, &gained, &lost);
    _yes = std::move(yes);
    _no = std::move(no);
    return *_trade;
}

std::optional<bool> MenuDialog::GetAnswer() const {
    if (_trade) {
        const UIFieldTrade::BUTTON_RESULT answer = _trade->getResult();
        return answer == UIFieldTrade::NONE ? std::nullopt : std::optional(answer == UIFieldTrade::YES);
    }
    if (!_popup)
        return std::nullopt;
    const std::int32_t answer = _isNumber ? _popup->getInputNumberResult() : _popup->getResult();
    return answer == UIPopupWindow::NONE ? std::nullopt : std::optional(answer == UIPopupWindow::YES);
}

void MenuDialog::Update() {
    const std::optional<bool> isYes = GetAnswer();
    if (!isYes)
        return;
    const Answer answer = std::move(*isYes ? _yes : _no);
    if (const auto popup = std::exchange(_popup, nullptr))
        popup->setDestroy();
    if (const auto trade = std::exchange(_trade, nullptr))
        trade->setDestroy();
    _isNumber = false;
    _yes = _no = nullptr;
    if (answer)
        answer();
}

} // namespace game
