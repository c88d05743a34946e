/*
 * Connects the device's web view to the game's callbacks: Init creates the view with the listener,
 * whose methods pass each event on to the stored callback.
 */
#include "platform/web/WebViewObject.h"

namespace game {

void WebViewObject::Init() { _webView = engine::WebViews::Get().Create(_listener); }

void WebViewObject::OnDestroy() {
    // The view goes first, while the callbacks that its listener reads still exist.
    _webView.reset();
    _shouldStartLoading = nullptr;
    _didFailLoading = nullptr;
    _didFinishLoading = nullptr;
    _jsCallback = nullptr;
}

void WebViewObject::OnJsCallback(const std::string& message) const {
    if (const WebViewJsCallback callback = _jsCallback) // a copy: it may close the view
        callback(message);
}

bool WebViewObject::VorelWebViewListener::onShouldStartLoading(const std::string& url) {
    // With no callback set, the answer is false, which leaves the loading to the view.
    const WebViewShouldStartLoadingCallback callback = _context._shouldStartLoading;
    return callback && callback(url);
}
void WebViewObject::VorelWebViewListener::onDidFailLoading(const std::string& url) {
    if (const WebViewDidFailLoadingCallback callback = _context._didFailLoading)
        callback(url);
}
void WebViewObject::VorelWebViewListener::onDidFinishLoading(const std::string& url) {
    if (const WebViewDidFinishLoadingCallback callback = _context._didFinishLoading)
        callback(url);
}

} // namespace game
