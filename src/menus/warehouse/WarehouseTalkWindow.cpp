/*
 * Wraps a talk window that is created suspended and appears once SetMessage gets a text.
 * SetPosition has to be called for the initial layout and after each resize.
 */
#include "menus/warehouse/WarehouseTalkWindow.h"

#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIManager.h"
#include "ui/panel/UIScreen.h"
#include "ui/panel/message/UITalkWindow.h"

namespace game {
namespace {

constexpr std::int32_t talkWindowWidth = 560, talkWindowHeight = 200;

} // namespace

WarehouseTalkWindow::WarehouseTalkWindow(UICanvas& canvas)
    : _talkWindow(UIGlobal::uiManager->instantiateAndAdd(
          std::make_shared<UITalkWindow>(canvas, UITalkWindow::WINDOW_TYPE::MARKET))) {
    _talkWindow->setSize(talkWindowWidth, talkWindowHeight);
    _talkWindow->disableAutoMove = true;
    _talkWindow->setSuspendImmediately();
}

void WarehouseTalkWindow::Destroy() { _talkWindow->setDestroyImmediately(); }

void WarehouseTalkWindow::SetMessage(std::string_view text) {
    // An empty text only hides the window; its content is left as it was.
    if (!text.empty())
        _talkWindow->setContentText(text);
    _talkWindow->resumeOrSuspend(!text.empty());
}

void WarehouseTalkWindow::SetPosition() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    // The position is the window's center, so half the width, 280, keeps its right edge on the
    // screen's edge. In portrait, y is 100 + 125 = 225 below the top.
    const std::int32_t x = screen.getRightX() - talkWindowWidth / 2,
                       y = screen.getLandScapeFlag() ? screen.getBottomY() - talkWindowHeight
                                                     : screen.getTopY() + talkWindowHeight / 2 + 125;
    _talkWindow->setPosition(x, y);
    // The text starts 40 inside the left edge (280 - 240) and 50 below the top edge (100 - 50).
    _talkWindow->setTextPosition(x - 240, y - 50);
}

} // namespace game
