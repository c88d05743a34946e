/*
 * Opens the popup that belongs to a confirm type, waits for its answer and then, depending on
 * both, stops the automatic battle. Update() polls the popup, so it has to be called repeatedly
 * after Start(). IsFinished() depends only on `_popup` being null, so closing the popup is also
 * what ends the scene. The field context is kept as a pointer and must stay alive until the answer
 * has been handled.
 */
#include "battle/ui/AutoBattleConfirmMain.h"

#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/hud/UIField.h"
#include "menus/MenuTypes.h"
#include "platform/input/PressListener.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIPopupWindow.h"

namespace game {
namespace {

struct AutoBattleNotice {
    ConfirmType type;
    std::int32_t title, text;
};
// Give each type one row at most: Start() opens a popup for every row that matches and keeps only
// the last in `_popup`. For a type without a row no popup opens, and the scene is finished at
// once.
constexpr AutoBattleNotice notices[] = {
    {ConfirmType::StopByUser, FieldMsgNo::FIELD_AUTO_BATTLE_STOP_CONFIRM_TITLE,
     FieldMsgNo::FIELD_AUTO_BATTLE_STOP_CONFIRM_MESSAGE},
    {ConfirmType::StopByBagIsFull, FieldMsgNo::FIELD_AUTO_BATTLE_STOPPED_CONFIRM_TITLE,
     FieldMsgNo::FIELD_AUTO_BATTLE_STOPPED_BAG_IS_FULL_CONFIRM_MESSAGE},
    {ConfirmType::DisableStartByNoEnemy, FieldMsgNo::FIELD_AUTO_BATTLE_STOP_CONFIRM_TITLE,
     FieldMsgNo::FIELD_AUTO_BATTLE_DISABLE_START_BY_NO_ENEMY_CONFIRM_MESSAGE},
    {ConfirmType::DisableStartByRiding, FieldMsgNo::FIELD_AUTO_BATTLE_STOP_CONFIRM_TITLE,
     FieldMsgNo::FIELD_AUTO_BATTLE_DISABLE_START_BY_RIDING_MESSAGE},
};

} // namespace

AutoBattleConfirmMain::AutoBattleConfirmMain() = default;
AutoBattleConfirmMain::~AutoBattleConfirmMain() { Destroy(); }

void AutoBattleConfirmMain::Start(const FieldContext& fieldContext, ConfirmType confirmType) {
    _fieldContext = &fieldContext;
    _confirmType = confirmType;
    if (confirmType == ConfirmType::StopByBagIsFull)
        PressListener::Rest();
    const Message &texts = fieldContext.messageResource->fieldMessage,
                  &answers = fieldContext.messageResource->commonMessage;
    for (const auto& [type, title, text] : notices) {
        if (type != confirmType)
            continue;
        UICanvas& canvas = UIPopupWindow::getUICanvasForPopupWindow();
        // Only StopByUser leaves the player a choice. The other types just inform, so they get a
        // single button.
        _popup = type == ConfirmType::StopByUser ? UIPopupWindow::createNewPopupWindowWithNoYes(
                                                       texts.GetMessage(title), texts.GetMessage(text),
                                                       answers.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NO),
                                                       answers.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES), canvas)
                                                 : UIPopupWindow::createNewPopupWindowWithOK(
                                                       texts.GetMessage(title), texts.GetMessage(text),
                                                       answers.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK), canvas);
        _popup->setEnableAlertBack(true);
        UIGlobal::uiManager->instantiateAndAdd(_popup);
    }
}

void AutoBattleConfirmMain::Update() {
    // NONE stands both for a popup without an answer and for no popup at all, so Update() does
    // nothing after the scene has finished.
    const std::int32_t answer = _popup ? _popup->getResult() : UIPopupWindow::NONE;
    if (answer == UIPopupWindow::NONE)
        return;
    // With a full bag any answer stops the battle, while StopByUser needs an explicit YES. The two
    // DisableStart types only close their popup.
    if (_confirmType == ConfirmType::StopByBagIsFull ||
        (_confirmType == ConfirmType::StopByUser && answer == UIPopupWindow::YES))
        StopAutoBattle();
    // This comes after the answer has been used. It also empties `_popup`, so the next Update()
    // can't stop the battle a second time.
    Destroy();
}

void AutoBattleConfirmMain::StopAutoBattle() const {
    AutoBattleData& autoBattle = _fieldContext->userData->autoBattleData;
    autoBattle.SetIsRun(false);
    autoBattle.SetTargetCache(nullptr);
    autoBattle.SetSearchServerDateTime(_fieldContext->serverDateTime);
    _fieldContext->uiField->HideAutoBattleButton();
}

// The move leaves `_popup` null, so a repeated call, such as the destructor's after Update(), does
// nothing.
void AutoBattleConfirmMain::Destroy() {
    if (const std::shared_ptr<UIPopupWindow> popup = std::move(_popup))
        popup->setDestroyImmediately();
}

} // namespace game
