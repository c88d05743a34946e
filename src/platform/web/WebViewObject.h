/*
 * Wraps a device web view in a scene component. Calls from the game go through inline methods
 * straight to the view, while events come back through a nested listener, which reads the
 * callbacks from the component. Init must run before the methods that forward to the view, since
 * they dereference its pointer; the callback setters only store their argument and don't need the
 * view.
 */
#pragma once

#include "engine/device/WebView.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace engine {
class Texture;
}

namespace game {

// Called with an address, on a phone from a thread of its own. The first one answers true when the game takes the
// address over, and the view must not load it.
using WebViewShouldStartLoadingCallback = std::function<bool(const std::string& url)>;
using WebViewDidFailLoadingCallback = std::function<void(const std::string& url)>;
using WebViewDidFinishLoadingCallback = std::function<void(const std::string& url)>;
using WebViewJsCallback = std::function<void(const std::string& url)>; // a page's message

// The component behind a WebView: it holds the device's web view and the game's callbacks. Null callbacks hear nothing.
class WebViewObject final : public engine::Component {
public:
    // Replaces a view that already exists. Callbacks set earlier are kept, so they can be set
    // before or after this call.
    void Init();
    // Leaves the view pointer null, so the forwarding methods need another Init before they can be
    // used again.
    void OnDestroy() override;

    void LoadData(const std::string& data, const std::string& mimeType, const std::string& encoding,
                  const std::string& baseURL) {
        _webView->LoadData(data, mimeType, encoding, baseURL);
    }
    void LoadHTMLString(const std::string& data, const std::string& baseURL) {
        _webView->LoadHTMLString(data, baseURL);
    }
    void LoadURL(const std::string& url) { _webView->LoadURL(url); }
    void PostURL(const std::string& url, const std::string& data) { _webView->PostURL(url, data); }
    void StopLoading() { _webView->StopLoading(); }
    void Reload() { _webView->Reload(); }
    bool CanGoBack() const { return _webView->CanGoBack(); }
    bool CanGoForward() const { return _webView->CanGoForward(); }
    void GoBack() { _webView->GoBack(); }
    void GoForward() { _webView->GoForward(); }
    void EvaluateJS(const std::string& js) { _webView->EvaluateJS(js); }
    void SetVisible(bool visible) { _webView->SetVisible(visible); }
    void SetMargins(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom) {
        _webView->SetMargins(left, top, right, bottom);
    }
    void SetScalesPageToFit(bool scales) { _webView->SetScalesPageToFit(scales); }
    void SetJavascriptInterfaceScheme(const std::string& scheme) { _webView->SetJavascriptInterfaceScheme(scheme); }

    // Replaces the previous callback; a null one makes the listener answer false.
    void SetShouldStartLoading(WebViewShouldStartLoadingCallback callback) {
        _shouldStartLoading = std::move(callback);
    }
    void SetDidFailLoading(WebViewDidFailLoadingCallback callback) { _didFailLoading = std::move(callback); }
    void SetDidFinishLoading(WebViewDidFinishLoadingCallback callback) { _didFinishLoading = std::move(callback); }
    void SetJSCallback(WebViewJsCallback callback) { _jsCallback = std::move(callback); }

    std::shared_ptr<engine::Texture> GetTexture() const { return nullptr; } // the device draws the page itself
    // Const, because the listener calls it through a const reference. Without a callback, the
    // message is dropped.
    void OnJsCallback(const std::string& message) const;

private:
    // Keeps no callbacks of its own but looks them up at each event, so a change made through a
    // setter applies from the next event on.
    class VorelWebViewListener final : public engine::WebViewListener {
    public:
        explicit VorelWebViewListener(const WebViewObject& context) : _context(context) {}
        bool onShouldStartLoading(const std::string& url) override;
        void onDidFailLoading(const std::string& url) override;
        void onDidFinishLoading(const std::string& url) override;
        void onJSCallback(const std::string& url) override { _context.OnJsCallback(url); }

    private:
        const WebViewObject& _context;
    };

    WebViewShouldStartLoadingCallback _shouldStartLoading;
    WebViewDidFailLoadingCallback _didFailLoading;
    WebViewDidFinishLoadingCallback _didFinishLoading;
    WebViewJsCallback _jsCallback;
    // Bound to this object's address, so the component must stay where it was constructed.
    VorelWebViewListener _listener{*this};
    // Declared last, so that it is destroyed before the listener and the callbacks it reports to.
    // Null until Init.
    std::unique_ptr<engine::WebView> _webView;
};

} // namespace game
