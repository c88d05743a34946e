#include "platform/web/WebView.h"

namespace game {
namespace {

// Calls a copy of the callback, since the callback may close the view and thereby replace the original.
template <class Callback, class... Arguments>
auto CallWebCallback(Callback callback, const Arguments&... arguments) -> decltype(callback(arguments...)) {
    if (!callback)
        return decltype(callback(arguments...))();
    return callback(arguments...);
}

} // namespace

void WebView::Init() { _webView = engine::WebViews::Get().Create(*this); }

void WebView::Destroy() {
    _webView.reset();
    _shouldStartLoading = nullptr;
    _didFailLoading = nullptr;
    _didFinishLoading = nullptr;
    _jsCallback = nullptr;
}

bool WebView::onShouldStartLoading(const std::string& url, bool touched) {
    return CallWebCallback(_shouldStartLoading, url, touched);
}
void WebView::onDidFailLoading(const std::string& url) { CallWebCallback(_didFailLoading, url); }
void WebView::onDidFinishLoading(const std::string& url) { CallWebCallback(_didFinishLoading, url); }
void WebView::onJSCallback(const std::string& url) { CallWebCallback(_jsCallback, url); }

} // namespace game
