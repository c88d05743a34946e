/*
 * Opens the yes/no prompt for leaving the map and stores the answer as a number for GetResult;
 * Start has to run before Update, which uses the dialog.
 */
#include "menus/party/PvPExitMenuMain.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldContext.h"

namespace game {

void PvPExitMenuMain::Start(const FieldContext& fieldContext, const std::string& mapPlaceName) {
    const Message& messages = fieldContext.messageResource->fieldMessage;
    _dialog.emplace(fieldContext);
    // Both answers capture this, so the object must stay in place while the dialog is open.
    _dialog->ShowConfirm(
        messages.GetMessage(FieldMsgNo::FIELD_MSG_PVP_POPUP_EXIT_TITLE),
        TextUtil::Replace(messages.GetMessage(FieldMsgNo::FIELD_MSG_PVP_POPUP_EXIT_CONFIRMATION), mapPlaceName),
        [this] { _selectResult = 1; }, [this] { _selectResult = 0; });
}

} // namespace game
