#pragma once

#include "engine/device/WebView.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace engine {
class Texture;
}

namespace game {

// Callbacks for page loads. Phones call them on another thread. The first is called before a URL is loaded, and returns
// true if the client handles the URL itself, so that the view must not load it. `touched`: the player's input has
// caused the navigation.
using WebViewShouldStartLoadingCallback = std::function<bool(const std::string& url, bool touched)>;
using WebViewDidFailLoadingCallback = std::function<void(const std::string& url)>;
using WebViewDidFinishLoadingCallback = std::function<void(const std::string& url)>;
using WebViewJsCallback = std::function<void(const std::string& url)>; // receives messages of the page

// A web page above the game's image, hidden until SetVisible. It exists from Init to Destroy, across scene changes;
// only these two may be called outside that time.
//
//     _webView.Init();
//     _webView.SetMargins(100, 80, 100, 80);
//     _webView.LoadURL(url);
//     _webView.SetVisible(true);
class WebView : private engine::WebViewListener {
public:
    void Init();
    void Destroy();

    void LoadData(const std::string& data, const std::string& mimeType, const std::string& encoding,
                  const std::string& baseURL) {
        _webView->LoadData(data, mimeType, encoding, baseURL);
    }
    void LoadHTMLString(const std::string& data, const std::string& baseURL) {
        _webView->LoadHTMLString(data, baseURL);
    }
    void LoadURL(const std::string& url) { _webView->LoadURL(url); }
    void PostURL(const std::string& url, const std::string& data) { _webView->PostURL(url, data); }
    bool IsElsewhere() const { return _webView->IsElsewhere(); } // whether the system's browser shows the page instead
    void StopLoading() { _webView->StopLoading(); }
    void Reload() { _webView->Reload(); }
    bool CanGoBack() const { return _webView->CanGoBack(); }
    bool CanGoForward() const { return _webView->CanGoForward(); }
    void GoBack() { _webView->GoBack(); }
    void GoForward() { _webView->GoForward(); }
    void EvaluateJS(const std::string& js) { _webView->EvaluateJS(js); }
    void SetVisible(bool visible) { _webView->SetVisible(visible); }
    // Margins in physical pixels of the display.
    void SetMargins(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom) {
        _webView->SetMargins(left, top, right, bottom);
    }
    void SetScalesPageToFit(bool scales) { _webView->SetScalesPageToFit(scales); }
    // URLs with this scheme are messages of the page for the JS callback.
    void SetJavascriptInterfaceScheme(const std::string& scheme) { _webView->SetJavascriptInterfaceScheme(scheme); }

    void SetShouldStartLoading(WebViewShouldStartLoadingCallback callback) {
        _shouldStartLoading = std::move(callback);
    }
    void SetDidFailLoading(WebViewDidFailLoadingCallback callback) { _didFailLoading = std::move(callback); }
    void SetDidFinishLoading(WebViewDidFinishLoadingCallback callback) { _didFinishLoading = std::move(callback); }
    void SetJSCallback(WebViewJsCallback callback) { _jsCallback = std::move(callback); }

    std::shared_ptr<engine::Texture> GetTexture() const { return nullptr; } // the operating system draws the page

private:
    bool onShouldStartLoading(const std::string& url, bool touched) override;
    void onDidFailLoading(const std::string& url) override;
    void onDidFinishLoading(const std::string& url) override;
    void onJSCallback(const std::string& url) override;

    WebViewShouldStartLoadingCallback _shouldStartLoading;
    WebViewDidFailLoadingCallback _didFailLoading;
    WebViewDidFinishLoadingCallback _didFinishLoading;
    WebViewJsCallback _jsCallback;
    std::unique_ptr<engine::WebView> _webView;
};

} // namespace game
