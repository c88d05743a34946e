#pragma once

#include "platform/web/WebView.h"
#include "ui/panel/UIModal.h"

#include <memory>
#include <mutex>
#include <string>
#include <string_view>

namespace game {

class UIPopupWindow;
class UIPopupWindowBackground;

// A window that shows a web page. Only the game's own sites open in the window. The system browser opens all other
// pages, whether the client requests them or the player follows a link. Create the window once, hidden, and for each
// page:
//
//     _webView->setTitle(title);
//     _webView->loadURL(url);
//     _webView->setVisible(true);
//     _webView->resume();
//     ... // each frame
//     if (_webView->getPushedCloseButton())
//         _webView->hideAndBlank();
class UIWebView : public UIModal {
public:
    explicit UIWebView(UICanvas& canvas);
    ~UIWebView() override { webView.Destroy(); }

    // Sets whether to darken everything behind the window. Call this before instantiation.
    void setEnableAlertBack(bool enable) { enableAlertBack = enable; }

    static bool isOnOtherSite(std::string_view url); // whether loadURL would open the system browser

    // Sets the title. Call this after instantiation.
    void setTitle(std::string_view title);
    void loadURL(const std::string& url);
    void postURL(const std::string& url, const std::string& formData) { webView.PostURL(url, formData); }
    void loadData(const std::string& html) { webView.LoadData(html, "text/html", "utf-8", ""); }
    // Sets the URL scheme that pages use to send commands to the client.
    void setJavascriptInterfaceScheme(const std::string& scheme) { webView.SetJavascriptInterfaceScheme(scheme); }
    void setJSCallback(WebViewJsCallback callback) { webView.SetJSCallback(std::move(callback)); }

    // Functions that take effect with the next resume().
    void setVisible(bool show) { visible = show; } // the page is still hidden while a panel is open above it
    void setEnableCloseButton(bool enable) { showCloseButtonFlag = enable; }
    // Returns true if the close button was pressed, if the back key was pressed on the first page, or if the system
    // browser has opened the page instead. If that is because this device can't show pages, the player is told first.
    bool getPushedCloseButton() const;
    void hideAndBlank(); // loads a blank page, so that the player can't navigate back from the next page

    void CalledChangedScreenSize() override { locateObjects(); }

protected:
    void createObjects() override;
    void destroyObjects() override { webView.Destroy(); }
    void updateNormal() override;
    void afterInstantiateOrResume(bool instantiate) override;
    void afterCalledSetSuspendOrSetDestroy(bool suspend) override;

private:
    bool OnShouldStartLoadingCallback(const std::string& url, bool touched);
    void showPage(bool show);
    void locateObjects();

    WebView webView;
    std::shared_ptr<UIPopupWindowBackground> frame;
    std::shared_ptr<UIPopupWindow> browserAlert;
    bool showCloseButtonFlag = true;
    bool visible = false, isPageShown = false;
    bool enableAlertBack = false;
    bool isElsewhere = false;
    std::mutex openUrlMutex; // protects openUrl, which the page can set on another thread
    std::string openUrl;     // URL to open in the system browser
};

} // namespace game
