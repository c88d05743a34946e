/*
 * Fills and places the window that compares two offers, and reports which button was pushed. The
 * player's own offer goes to the base class's lose list, and the other player's to its get list.
 * The YES button comes and goes with the step of the trade, and each change lays out the window
 * again. A back key listener, open while the window is active, gives the same result as the NO
 * button.
 */
#include "menus/trade/UIFieldTradeOPCWindow.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/FieldOPCMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/KeyConfig.h"
#include "data/player/item/TradeData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "platform/Hardware.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"
#include "ui/panel/menu/UISelectMenu2.h"
#include "ui/panel/wrap/UIWrapText.h"

#include <string>

namespace game {

UIFieldTradeOPCWindow::UIFieldTradeOPCWindow(UICanvas& canvas, const FieldMessageResource& fieldMessage,
                                             const MasterDatas& masters)
    : UIFieldTrade(canvas, fieldMessage, masters) {
    _tradetype = TradeType::Dealing;
    headingTop = headingTextTop = 96;
    listTop = 84;
}

void UIFieldTradeOPCWindow::createObjects() {
    UIFieldTrade::createObjects();
    setTitle(message.fieldMessage.GetMessage(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_WINDOW_TITLE));
    // The layout reads the YES button's state and moves both lists and buttons, so it has to wait
    // until the base class has created them.
    CalledChangedScreenSize();
}

void UIFieldTradeOPCWindow::afterInstantiateOrResume(bool instantiate) {
    UIControllable::afterInstantiateOrResume(instantiate);
    // Paired with the Close call below, so the listener doesn't outlast a suspended or destroyed
    // window.
    _back.Open(&uiCanvas->getTransform().GetObject());
}
void UIFieldTradeOPCWindow::afterCalledSetSuspendOrSetDestroy(bool suspend) {
    UIControllable::afterCalledSetSuspendOrSetDestroy(suspend);
    _back.Close();
}

void UIFieldTradeOPCWindow::setOPCName(std::string_view name) {
    // The name is chosen by a player, so its tags are escaped to appear as plain text.
    get.uiTextTitle->setText(
        TextUtil::Replace(message.fieldMessage.GetMessage(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_OPC_OFFER),
                          TextUtil::EscapeTags(name)));
}

void UIFieldTradeOPCWindow::setReceiveItem(bool isMine, const TradeData& offer) {
    UISelectMenu2& list = *(isMine ? lose : get).uiMenuItemList;
    const auto background = isMine ? UIMenuButton::LISTBUTTON_NORMAL : UIMenuButton::TRADE_GET;
    const engine::Color color =
        isMine ? UIGlobal::NORMAL_TEXT_COLOR_BLACK : engine::Color(engine::Color32(216, 216, 216, 255));
    // Clearing the list first makes each call replace the previous offer instead of adding to it.
    list.deleteAllCommand();
    // Currencies come before the items, and an amount of zero gets no row. With 1500 gold and 0
    // gems, a single row is added.
    for (const auto& [amount, name] : {std::pair{offer.gold, FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_MONEY},
                                       std::pair{offer.gem, FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_GEM}})
        if (amount > 0)
            addRow(list, message.fieldMessage.GetMessage(name), TextUtil::GetNumberTextWithComma(amount), background,
                   color);
    addItems(list, offer, background, color);
}

void UIFieldTradeOPCWindow::setCancelOnlyMode() { setDone(false); }

void UIFieldTradeOPCWindow::setDoneOrCancelMode(std::string_view doneText) {
    getButton(YES).setText(doneText);
    setDone(true);
}

void UIFieldTradeOPCWindow::setDone(bool isShown) {
    // The flag has to change before the layout, which centres the NO button when this one is
    // hidden.
    getButton(YES).setShowFlag(isShown);
    CalledChangedScreenSize();
}

// NO is tested first, so cancelling wins if both buttons are pushed in the same frame.
UIFieldTrade::BUTTON_RESULT UIFieldTradeOPCWindow::getResult() const {
    if (getButton(NO).getPushedFlag())
        return NO;
    // The key follows the NO button's state: while that button is disabled, the key is ignored
    // too.
    if (getButton(NO).getEnableControl() && KeyConfig::CancelDown(_back)) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        return NO;
    }
    // A hidden YES button can't confirm, even if its pushed flag is set.
    return !getButton(YES).getSuspendFlag() && getButton(YES).getPushedFlag() ? YES : NONE;
}

// Places the window next to the item list, or in portrait mode above it.
void UIFieldTradeOPCWindow::CalledChangedScreenSize() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    // The position is the window's centre and Y grows downwards. In landscape mode, a height of
    // 600 puts the centre 300 + 188 = 488 above the bottom of the screen, which leaves 188 free
    // below the window.
    if (Hardware::IsLandscape())
        setPosition(screen.getRightX() - width / 2, screen.getBottomY() - height / 2 - 188);
    else
        setPosition(screen.getCenterX(), screen.getTopY() + 350);
    locateObjects();
    if (getButton(YES).getSuspendFlag()) // if the YES button is hidden, centre the NO button
        getButton(NO).setPosition(x, getButton(NO).getY());
}

} // namespace game
