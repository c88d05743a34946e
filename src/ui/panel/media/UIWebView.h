#pragma once

#include "platform/web/WebView.h"
#include "ui/panel/UIModal.h"

#include <memory>
#include <mutex>
#include <string>
#include <string_view>

namespace game {

class UIPopupWindowBackground;

// A window that shows a web page. Only the game's own sites open in it. The system browser opens all others: those that
// the client requests, and links that the player touches. Create it once, hidden, and for each page:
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

    void setEnableAlertBack(bool enable) { enableAlertBack = enable; } // darkens the rest; set before instantiation

    static bool isOnOtherSite(std::string_view url); // whether loadURL opens the browser instead

    // Call this after instantiation.
    void setTitle(std::string_view title);
    void loadURL(const std::string& url);
    void postURL(const std::string& url, const std::string& formData) { webView.PostURL(url, formData); }
    void loadData(const std::string& html) { webView.LoadData(html, "text/html", "utf-8", ""); }
    // Pages call the client by navigating to a URL with this scheme.
    void setJavascriptInterfaceScheme(const std::string& scheme) { webView.SetJavascriptInterfaceScheme(scheme); }
    void setJSCallback(WebViewJsCallback callback) { webView.SetJSCallback(std::move(callback)); }

    // Both take effect with the next resume().
    void setVisible(bool show) { visible = show; } // shows the page, except while a panel is open over it
    void setEnableCloseButton(bool enable) { showCloseButtonFlag = enable; }
    // Returns true when the close button was pressed, or the back key without a previous page, or once the system
    // browser shows the page instead.
    bool getPushedCloseButton() const;
    void hideAndBlank(); // loads a blank page, so that the next one can't navigate back to this one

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
    bool showCloseButtonFlag = true;
    bool visible = false, isPageShown = false;
    bool enableAlertBack = false;
    bool isElsewhere = false;
    std::mutex openUrlMutex; // the page may run on its own thread
    std::string openUrl;     // to be opened in the system browser
};

} // namespace game
