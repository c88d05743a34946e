#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

// Hears from a web view; a phone calls it from a thread of its own.
class WebViewListener {
public:
    virtual ~WebViewListener() = default;

    // True when the game takes the address over, and the view must not load it. `touched` when the player followed a
    // link or pressed a button for it; otherwise the page, or one that it shows in a frame, goes there by itself.
    virtual bool onShouldStartLoading(const std::string& url, bool touched) = 0;
    virtual void onDidFailLoading(const std::string& url) = 0;
    virtual void onDidFinishLoading(const std::string& url) = 0;
    // A page calls the game with an address of the interface scheme. Nothing else comes of it.
    virtual void onJSCallback(const std::string& url) = 0;
};

// A web page over the game's picture, which takes the touches and keys that are meant for it. Hidden at first; gone
// when it is destroyed, which a call of the listener may do.
class WebView {
public:
    virtual ~WebView() = default;

    virtual void LoadData(const std::string& data, const std::string& mimeType, const std::string& encoding,
                          const std::string& baseUrl) = 0;
    virtual void LoadHTMLString(const std::string& html, const std::string& baseUrl) = 0;
    virtual void LoadURL(const std::string& url) = 0;
    virtual void PostURL(const std::string& url, const std::string& formData) = 0;
    virtual void StopLoading() = 0;
    virtual void Reload() = 0;
    virtual bool CanGoBack() const = 0;
    virtual bool CanGoForward() const = 0;
    virtual void GoBack() = 0;
    virtual void GoForward() = 0;
    virtual void EvaluateJS(const std::string& script) = 0;
    virtual void SetVisible(bool visible) = 0;
    // What stays free of it on each side, in the display's own pixels.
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
