#pragma once

#include "engine/device/WebView.h"
#include "engine/device/page/PageProcess.h"
#include "engine/input/InputEvent.h"

#include <array>
#include <memory>
#include <string>
#include <vector>

namespace engine {

class Texture2D;

// A web view on desktops. If the page process isn't available, opens pages in the browser instead.
class PageView final : public WebView {
public:
    explicit PageView(WebViewListener& listener);
    ~PageView() override;
    PageView(const PageView&) = delete;
    PageView& operator=(const PageView&) = delete;

    void LoadData(const std::string& data, const std::string& mimeType, const std::string& encoding,
                  const std::string& baseUrl) override;
    void LoadHTMLString(const std::string& html, const std::string& baseUrl) override;
    void LoadURL(const std::string& url) override;
    void PostURL(const std::string& url, const std::string& formData) override;
    bool IsElsewhere() const override { return _isElsewhere; }
    void StopLoading() override { _process.Send({PageMessageKind::StopLoading}); }
    void Reload() override { _process.Send({PageMessageKind::Reload}); }
    bool CanGoBack() const override { return _canGoBack; }
    bool CanGoForward() const override { return _canGoForward; }
    void GoBack() override { _process.Send({PageMessageKind::GoBack}); }
    void GoForward() override { _process.Send({PageMessageKind::GoForward}); }
    void EvaluateJS(const std::string& script) override { _process.Send({PageMessageKind::EvaluateJS, {}, {script}}); }
    void SetVisible(bool visible) override;
    void SetMargins(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom) override;
    void SetScalesPageToFit(bool scales) override { _process.Send({PageMessageKind::SetScalesPageToFit, {scales}}); }
    void SetJavascriptInterfaceScheme(const std::string& scheme) override {
        _process.Send({PageMessageKind::SetJavascriptInterfaceScheme, {}, {scheme}});
    }

    void Update();
    void Draw() const;
    bool Take(const InputEvent& event);

private:
    // The page's area on the screen, in display pixels from the upper left.
    struct Area {
        std::int32_t x = 0, y = 0, width = 0, height = 0;
    };
    struct Point {
        std::int32_t x, y; // relative to the page's upper left
        bool inside;
    };

    void Load(const PageMessage& message, const std::string& url, bool ownContent = false);
    void HandleMessage(const PageMessage& message);
    void GiveUp();
    void OpenElsewhere();
    void TakePicture(std::int32_t width, std::int32_t height);
    Area GetArea() const;
    Point ToPage(Vector2 position) const;

    bool TakeEvent(const TouchEvent& event);
    bool TakeEvent(const MouseMoveEvent& event);
    bool TakeEvent(const MouseButtonEvent& event);
    bool TakeEvent(const ScrollEvent& event);
    bool TakeEvent(const KeyEvent& event);
    bool TakeEvent(const TextEvent& event);
    template <class Event>
    bool TakeEvent(const Event&) {
        return false;
    }

    WebViewListener& _listener;
    PageProcess _process;
    std::shared_ptr<Texture2D> _picture;
    std::string _url;                       // last URL loaded by the game
    std::array<std::int32_t, 4> _margins{}; // left, top, right, bottom
    std::array<std::int32_t, 3> _size{};    // width, height and scale last sent to the page
    bool _visible = false, _canGoBack = false, _canGoForward = false;
    bool _heard = false;                       // whether the page's process has sent anything
    bool _loaded = false, _ownContent = false; // the game has loaded a page; that page is content provided by the game
    bool _gaveUp = false;                      // the page process isn't available
    bool _isElsewhere = false;

    bool _focused = false;              // true from a touch on the page until a touch elsewhere
    std::vector<std::int32_t> _fingers; // touches that began on the page
    // Bit masks of the buttons that were pressed on the page and elsewhere.
    std::int32_t _buttons = 0, _otherButtons = 0;
    Vector2 _pointer;

    // Lets a loop detect that a listener call has destroyed this object.
    std::shared_ptr<bool> _alive = std::make_shared<bool>(true);
};

} // namespace engine
