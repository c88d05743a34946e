/*
 * Shows a popup window with an OK button on the alert canvas. The window is created by the first
 * Show, suspended by Hide and resumed with new texts by later calls, until the destructor destroys
 * it. The caller polls IsAnswered after Show.
 */
#include "field/FieldAlert.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldMain.h"
#include "platform/input/PressListener.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIPopupWindow.h"

namespace game {

FieldAlert::~FieldAlert() {
    if (_window)
        _window->setDestroyImmediately();
}

void FieldAlert::Show(FieldMain& field, std::string_view title, std::string_view text) {
    field.ChangeVRMode(FieldStereoCameraType::None); // alerts aren't visible in VR
    PressListener::Rest();
    if (_window) {
        _window->resume();
        _window->setTitle(title);
        _window->setText(text);
        return;
    }
    _window = UIGlobal::uiManager->instantiateAndAdd(UIPopupWindow::createNewPopupWindowWithOK(
        title, text, field.fieldContext.messageResource->commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK),
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_ALERT)));
}

// Needs an earlier Show, as does IsAnswered: unlike Hide, they use the window without a null
// check.
void FieldAlert::SetTitle(std::string_view title) { _window->setTitle(title); }
bool FieldAlert::IsAnswered() const { return _window->getResult() != UIPopupWindow::NONE; }

void FieldAlert::Hide() {
    if (_window)
        _window->setSuspendImmediately();
}

} // namespace game
