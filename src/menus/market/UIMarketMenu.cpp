#include "menus/market/UIMarketMenu.h"

#include "data/player/UserData.h"
#include "data/player/item/TradeDataUtil.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIManager.h"
#include "ui/panel/UIScreen.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/message/UITalkWindow.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <utility>

namespace game {
namespace {

constexpr std::int32_t talkWidth = 560, talkHeight = 200;

} // namespace

UIMarketMenu::UIMarketMenu(const FieldContext& context, bool isTouch, std::int32_t marketName)
    : MenuOverlay(context, isTouch),
      _marketName(marketName),
      _uiMoneyWindow(UICanvasManager::getCanvas(UICanvasList::UICANVAS_MONEY_WINDOW), MoneyWindowType::Status,
                     *context.uiCreator, context.userData->inventory),
      _talkWindow(UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UITalkWindow>(
          UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), UITalkWindow::WINDOW_TYPE::MARKET))) {
    _talkWindow->setSize(talkWidth, talkHeight);
    _talkWindow->disableAutoMove = true;
    _talkWindow->setSuspendImmediately();
    _uiMoneyWindow.StartOpenAnimation();
}

UIMarketMenu::~UIMarketMenu() {
    _uiMoneyWindow.Destroy();
    _talkWindow->setDestroyImmediately();
}

const std::string& UIMarketMenu::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->marketMenuMessage.GetMessage(number);
}
std::string UIMarketMenu::GetMarketName() const { return _marketName < 0 ? "" : GetText(_marketName); }

void UIMarketMenu::Say(std::int32_t number) { _talkWindow->setContentText(GetText(number)); }
void UIMarketMenu::SetTalkShown(bool shown) { _talkWindow->resumeOrSuspend(shown); }

void UIMarketMenu::ShowMessage(std::int32_t title, MenuDialog::Answer read) {
    ShowPopupOk(GetText(title), GetText(title + 1), std::move(read));
}
void UIMarketMenu::AskToAgree(std::int32_t title, std::string_view text, std::int32_t agree, MenuDialog::Answer yes) {
    BeginDialog()
        .ShowConfirm(GetText(title), text, std::move(yes), {}, MenuDialog::Captions::CancelEnter)
        .getButton(UIPopupWindow::YES)
        .setText(GetText(agree));
}
void UIMarketMenu::AskPopup(std::shared_ptr<UIPopupWindow> popup, MenuDialog::Answer yes) {
    BeginDialog().ShowConfirm(std::move(popup), std::move(yes), {});
}
void UIMarketMenu::ShowQuote(TradeType type, const TradeDisplayPacketParameter& quote, MenuDialog::Answer yes) {
    TradeData gained, lost;
    TradeDataUtil::SetTradeData(gained, quote.ItemGet);
    TradeDataUtil::SetTradeData(lost, quote.ItemLose);
    ShowTradeWindow(type, gained, lost, std::move(yes));
}

bool UIMarketMenu::Update() {
    _uiMoneyWindow.SetStatus(GetFieldContext().userData->inventory);
    return MenuOverlay::Update();
}

float UIMarketMenu::LocateObjects() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    _uiMoneyWindow.LocateObject();
    const std::int32_t x = screen.getRightX() - talkWidth / 2, y = screen.getLandScapeFlag()
                                                                       ? screen.getBottomY() - talkHeight
                                                                       : screen.getTopY() + talkHeight / 2 + 125;
    _talkWindow->setPosition(x, y);
    _talkWindow->setTextPosition(x - 240, y - 50);
    return MenuOverlay::LocateObjects();
}

void UIMarketMenu::Close() {
    MenuOverlay::Close();
    _uiMoneyWindow.StartCloseAnimation();
    SetTalkShown(false);
}

} // namespace game
