/*
 * Turns a press of the back key into a yes/no question, and reports the answer to a caller that
 * polls Update. A static flag follows the life of the popup, so that the guide can hide while the
 * question is open.
 */
#include "field/tutorial/TutorialExit.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/message/Message.h"
#include "data/player/KeyConfig.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <utility>

namespace game {

TutorialExit::TutorialExit() {
    _listener.AllowInTutorials();
    _listener.Open();
}

TutorialExit::~TutorialExit() {
    // The flag outlives this object. If it stayed set, the guide of the next tutorial would remain
    // hidden.
    if (_question)
        _question->setDestroyImmediately();
    isAsking = false;
}

bool TutorialExit::Update(const Message& common, const Message& field) {
    if (!_question) {
        if (!KeyConfig::CancelDown(_listener))
            return false;
        auto question = UIPopupWindow::createNewPopupWindowWithNoYes(
            field.GetMessage(FieldMsgNo::FIELD_MSG_LEAVE_TUTORIAL_TITLE),
            field.GetMessage(FieldMsgNo::FIELD_MSG_LEAVE_TUTORIAL), common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NO),
            common.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES));
        question->setEnableAlertBack(true);
        question->allowInTutorials();
        _question = UIGlobal::uiManager->instantiateAndAdd(std::move(question));
        isAsking = true;
        return false;
    }
    // The result is NONE until the player answers. Either answer closes the popup, so after a No
    // the next key press asks again.
    const std::int32_t answer = _question->getResult();
    if (answer != UIPopupWindow::NONE) {
        std::exchange(_question, nullptr)->setDestroy();
        isAsking = false;
    }
    return answer == UIPopupWindow::YES;
}

} // namespace game
