/*
 * Keeps at most one popup in _popup: showing a new one first closes its predecessor, then builds
 * the next from message numbers and hands it to the UI manager. The answer isn't reported back but
 * read through GetResult. Nothing here clears _popup after an answer, so IsOpen stays true until
 * SuspendPopup is called.
 */
#include "field/hud/UIFieldAssistant.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "platform/input/PressListener.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <utility>

namespace game {

UIFieldAssistant::~UIFieldAssistant() {
    // The UI manager was given the popup too, so it's told to go explicitly instead of just
    // releasing this pointer.
    if (_popup)
        _popup->setDestroyImmediately();
}

void UIFieldAssistant::SuspendPopup() {
    // Emptying _popup first makes IsOpen false at once, however long the popup takes to close.
    // Without a popup this does nothing.
    if (const auto popup = std::exchange(_popup, nullptr))
        popup->setDestroy();
}

void UIFieldAssistant::ShowPopupWithOK(std::int32_t title, std::int32_t text) {
    SuspendPopup();
    PressListener::Rest();
    _popup = UIGlobal::uiManager->instantiateAndAdd(UIPopupWindow::createNewPopupWindowWithOK(
        _message.fieldMessage.GetMessage(title), _message.fieldMessage.GetMessage(text),
        _message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK)));
}

void UIFieldAssistant::ShowRecruitmentPopup() {
    SuspendPopup();
    PressListener::Rest();
    _popup = UIGlobal::uiManager->instantiateAndAdd(UIPopupWindow::createNewPopupWindowWithNoYes(
        _message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_ASSISTANT_REQUEST_TITLE),
        _message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_ASSISTANT_REQUEST_MSG),
        _message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NO),
        _message.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES)));
}

void UIFieldAssistant::ShowRequestMatchingPopup() {
    ShowPopupWithOK(FieldMsgNo::FIELD_MSG_REQUEST_MATCHING_TITLE, FieldMsgNo::FIELD_MSG_REQUEST_MATCHING_MSG);
}

void UIFieldAssistant::ShowTargetBattleFinishedPopup(bool isMove) {
    ShowPopupWithOK(FieldMsgNo::FIELD_MSG_TARGET_DEAD_TITLE,
                    isMove ? FieldMsgNo::FIELD_MSG_TARGET_DEAD_AFTER_MOVE_MSG : FieldMsgNo::FIELD_MSG_TARGET_DEAD_MSG);
}

// Read the result before SuspendPopup, which drops the popup and its answer.
std::int32_t UIFieldAssistant::GetResult() const { return _popup ? _popup->getResult() : UIPopupWindow::NONE; }

} // namespace game
