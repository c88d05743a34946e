#pragma once

#include "platform/web/WebView.h"
#include "ui/panel/UIModal.h"

#include <memory>
#include <mutex>
#include <string>
#include <string_view>

namespace game {

class UIPopupWindowBackground;

// A window with a web page. Only the game's own sites open in it. Others go to the system's browser: those that the
// game asks for, and links once they are touched. Make it once, hidden, and for each page:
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

    void setEnableAlertBack(bool enable) { enableAlertBack = enable; } // darkens the rest; before it is instantiated

    static bool isOnOtherSite(std::string_view url); // whether loadURL opens the browser instead

    // To be called once the window is instantiated.
    void setTitle(std::string_view title);
    void loadURL(const std::string& url);
    void postURL(const std::string& url, const std::string& formData) { webView.PostURL(url, formData); }
    void loadData(const std::string& html) { webView.LoadData(html, "text/html", "utf-8", ""); }
    // A page calls the game by opening an address that begins with this scheme.
    void setJavascriptInterfaceScheme(const std::string& scheme) { webView.SetJavascriptInterfaceScheme(scheme); }
    void setJSCallback(WebViewJsCallback callback) { webView.SetJSCallback(std::move(callback)); }

    // Both from the next resume on.
    void setVisible(bool show) { visible = show; } // shows the page, except while something opens over it
    void setEnableCloseButton(bool enable) { showCloseButtonFlag = enable; }
    // The button, or a key that leads back when there is no page to go back to. It is also true once the browser shows
    // the page instead.
    bool getPushedCloseButton() const;
    void hideAndBlank(); // empties the page, so that the next one has no way back to it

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
    std::mutex openUrlMutex; // the page may have a thread of its own
    std::string openUrl;     // for the browser
};

} // namespace game
