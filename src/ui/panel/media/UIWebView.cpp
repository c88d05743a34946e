/*
 * Shows a web page inside a popup frame and sends foreign pages to the system browser.
 * isOnOtherSite decides this both for loadURL and for the navigation callback, which only stores
 * the address in openUrl for updateNormal to open. The page isn't a child panel, so its visibility
 * and margins are set separately from those of the frame. The owner polls getPushedCloseButton and
 * closes the window itself.
 */
#include "ui/panel/media/UIWebView.h"

#include "app/GlobalData.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/http/Url.h"
#include "data/player/GameConfigData.h"
#include "data/player/KeyConfig.h"
#include "data/text/FieldMessageResource.h"
#include "engine/net/ServiceAddress.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIAlertBack.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/panel/popup/UIPopupWindowBackground.h"

#include <utility>

namespace game {
namespace {

// The host must be followed by the end of the address or by a path, query or fragment. For the
// host "shop", the addresses "shop" and "shop/news" match, but "shop.other" and "shop:80" don't.
// An empty host must be excluded, because it would be a prefix of any address.
bool IsOnHost(std::string_view address, const std::string& host) { // `address`: a URL without its scheme
    return !host.empty() && address.starts_with(host) &&
           (address.size() == host.size() || address.find_first_of("/?#", host.size()) == host.size());
}
// Returns whether the page belongs to the game. Reads the configuration each time, because it can arrive after the
// window was created.
bool IsOnOwnSite(std::string_view address) {
    const GameConfigData& config = *GlobalData::gameConfigData;
    return IsOnHost(address, Url(config.GetWebShopURL()).GetHost()) ||
           IsOnHost(address, Url(config.GetWebViewUrl()).GetHost());
}

} // namespace

// An http or https address has to pass both checks to stay in the window. Addresses with other
// schemes, such as about:blank, stay without a check.
bool UIWebView::isOnOtherSite(std::string_view url) {
    for (const std::string_view scheme : {"http://", "https://"})
        if (url.starts_with(scheme))
            return !engine::ServiceAddress::CanGetAccount(url) || !IsOnOwnSite(url.substr(scheme.size()));
    return false;
}

UIWebView::UIWebView(UICanvas& canvas) : UIModal(canvas), frame(std::make_shared<UIPopupWindowBackground>(canvas)) {
    frame->setOpenCloseAnimation(NONE); // disable the frame's animation, because the page can't be animated
    frame->setEnableCloseButton(true);
    frame->getCloseButton()->getUIButton().setColliderBig(UIWrapButton::VERY_BIG);
    frame->setTitleTop(20);
}

void UIWebView::createObjects() {
    if (enableAlertBack)
        addUI<UIAlertBack>();
    addOptionalUIAndInstantiate(frame);
    webView.Init();
    webView.SetShouldStartLoading(
        [this](const std::string& url, bool touched) { return OnShouldStartLoadingCallback(url, touched); });
    locateObjects();
}

void UIWebView::afterInstantiateOrResume(bool instantiate) {
    UIModal::afterInstantiateOrResume(instantiate);
    if (!showCloseButtonFlag)
        frame->getCloseButton()->setSuspendImmediately();
    showPage(visible);
    // Drop a link that was touched before the window was suspended, so that it doesn't open the
    // browser now.
    const std::lock_guard lock(openUrlMutex);
    openUrl.clear();
}

void UIWebView::afterCalledSetSuspendOrSetDestroy(bool suspend) {
    UIModal::afterCalledSetSuspendOrSetDestroy(suspend);
    // Reset this here and not when resuming, because the owner calls loadURL before resume(), and
    // the flag must last until getPushedCloseButton is polled.
    isElsewhere = false;
    if (browserAlert)
        std::exchange(browserAlert, nullptr)->setDestroyImmediately();
    if (getObjectCreatedFlag())
        showPage(false);
}

void UIWebView::showPage(bool show) {
    // updateNormal calls this in each frame, so only changes are passed on to the web view.
    if (show != std::exchange(isPageShown, show))
        webView.SetVisible(show);
}

void UIWebView::hideAndBlank() {
    if (getObjectCreatedFlag())
        webView.LoadURL("about:blank");
    setSuspend();
}

void UIWebView::setTitle(std::string_view title) { frame->setTitle(title); }

void UIWebView::loadURL(const std::string& url) {
    isElsewhere = isOnOtherSite(url);
    if (isElsewhere)
        Hardware::OpenUrl(url);
    else
        webView.LoadURL(url);
}

// Returns true for a page that must not load in the window. Only a touched link is handed to the
// browser; a foreign page that is requested without a touch is just blocked. If several links
// arrive before the next update, the last one wins.
bool UIWebView::OnShouldStartLoadingCallback(const std::string& url, bool touched) {
    if (!isOnOtherSite(url))
        return false;
    if (touched) {
        const std::lock_guard lock(openUrlMutex);
        openUrl = url;
    }
    return true;
}

void UIWebView::updateNormal() {
    if (webView.IsElsewhere() && !browserAlert) {
        const Message& texts = GlobalData::messageResource->commonMessage;
        browserAlert = addOptionalUIAndInstantiate(UIPopupWindow::createNewPopupWindowWithOK(
            "", texts.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OPENED_IN_BROWSER),
            texts.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_OK),
            UICanvasManager::getCanvas(UICanvasList::UICANVAS_ALERT)));
    }
    // Hide the page while a panel is open above the window, because the page would cover the panel and take its
    // touches.
    showPage(visible && !getLockFlagByExclusiveControl());
    std::string url;
    {
        // Take the address out under the lock, but open the browser after releasing it, so that
        // the callback doesn't have to wait for that.
        const std::lock_guard lock(openUrlMutex);
        url.swap(openUrl);
    }
    if (!url.empty())
        Hardware::OpenUrl(url);
    else if (webView.CanGoBack() && KeyConfig::CancelDown(listener))
        webView.GoBack();
}

bool UIWebView::getPushedCloseButton() const {
    if (isElsewhere || (browserAlert && browserAlert->getResult() != UIPopupWindow::NONE))
        return true;
    const UIMenuButton& button = *frame->getCloseButton();
    // Without a usable close button, the back key doesn't close the window either.
    if (button.getSuspendFlag() || !button.getEnableControl())
        return false;
    return button.getPushedFlag() || (!webView.CanGoBack() && KeyConfig::CancelDown(listener));
}

void UIWebView::locateObjects() {
    const UIScreen& screen = *UIGlobal::uiScreen;
    const std::int32_t middleX = screen.getCenterX(), middleY = screen.getCenterY();
    frame->setBackgroundtSize(screen.getLandScapeFlag() ? 1056 : 704, screen.getLandScapeFlag() ? 640 : 960);
    frame->setPosition(middleX, middleY);

    // Position the page inside the frame, in physical pixels of the display.
    const ScreenSize display = Hardware::GetOriginalScreenSize();
    // The margins are distances from the edges of the screen. If the frame begins at 112 on a
    // screen 1280 wide, left is 120, which becomes 180 on a display 1920 wide. Multiplying first
    // keeps the fraction that an integer division of 1920 by 1280 would lose.
    const std::int32_t left = frame->getLeftX() + 8, top = frame->getTopY() + 48;
    const std::int32_t right = screen.getWidth() - frame->getRightX() + 8;
    const std::int32_t bottom = screen.getHeight() - frame->getBottomY() + 48;
    webView.SetMargins(left * display.width / screen.getWidth(), top * display.height / screen.getHeight(),
                       right * display.width / screen.getWidth(), bottom * display.height / screen.getHeight());
}

} // namespace game
