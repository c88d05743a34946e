#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

// Receives events of a web view. Phones call it on a separate thread.
class WebViewListener {
public:
    virtual ~WebViewListener() = default;

    // Return true if the game handles the URL, so that the view must not load it. `touched`: the player has followed a
    // link or pressed a button. Otherwise, the page or one of its frames navigates by script or redirect.
    virtual bool onShouldStartLoading(const std::string& url, bool touched) = 0;
    virtual void onDidFailLoading(const std::string& url) = 0;
    virtual void onDidFinishLoading(const std::string& url) = 0;
    // The page has requested a URL with the interface scheme, which is a call to the game and loads nothing.
    virtual void onJSCallback(const std::string& url) = 0;
};

// A web page on top of the game. It receives the touches in its area, and the keyboard input while it has the focus.
// Initially hidden. Destroying the object closes the page, and is allowed within a listener call.
class WebView {
public:
    virtual ~WebView() = default;

    virtual void LoadData(const std::string& data, const std::string& mimeType, const std::string& encoding,
                          const std::string& baseUrl) = 0;
    virtual void LoadHTMLString(const std::string& html, const std::string& baseUrl) = 0;
    virtual void LoadURL(const std::string& url) = 0;
    virtual void PostURL(const std::string& url, const std::string& formData) = 0;
    // Whether this device can't show the last page that the game has loaded, and has opened it in the system's browser.
    virtual bool IsElsewhere() const = 0;
    virtual void StopLoading() = 0;
    virtual void Reload() = 0;
    virtual bool CanGoBack() const = 0;
    virtual bool CanGoForward() const = 0;
    virtual void GoBack() = 0;
    virtual void GoForward() = 0;
    virtual void EvaluateJS(const std::string& script) = 0;
    virtual void SetVisible(bool visible) = 0;
    // Distance from each edge of the screen in display pixels.
    virtual void SetMargins(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom) = 0;
    virtual void SetScalesPageToFit(bool scales) = 0;                         // to the view's width
    virtual void SetJavascriptInterfaceScheme(const std::string& scheme) = 0; // such as "brightmere://"
};

class WebViews : public DeviceService<WebViews> {
public:
    static std::unique_ptr<WebViews> CreateForDesktop();

    virtual std::unique_ptr<WebView> Create(WebViewListener& listener) = 0;
};

} // namespace engine
