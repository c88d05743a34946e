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

// A desktop's web view. Where no process can show the page, it opens in the browser.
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
    // In the display's pixels, from its upper left.
    struct Area {
        std::int32_t x = 0, y = 0, width = 0, height = 0;
    };
    struct Point {
        std::int32_t x, y; // from the page's upper left
        bool inside;
    };

    void Load(const PageMessage& message, const std::string& url, bool ownContent = false);
    void Hear(const PageMessage& message);
    void GiveUp();
    void OpenElsewhere() const;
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
    std::string _url;                       // what the game last loaded
    std::array<std::int32_t, 4> _margins{}; // left, top, right, bottom
    std::array<std::int32_t, 3> _size{};    // as the page knows it
    bool _visible = false, _canGoBack = false, _canGoForward = false;
    bool _heard = false;                       // anything from the page's process
    bool _loaded = false, _ownContent = false; // the game loaded something; it gave the content itself
    bool _gaveUp = false;                      // on showing pages here

    bool _focused = false;                        // since it was touched, until something else is
    std::vector<std::int32_t> _fingers;           // that went down on the page
    std::int32_t _buttons = 0, _otherButtons = 0; // that went down on the page and elsewhere, a bit for each
    Vector2 _pointer;

    // Lets a loop see that a call of the listener has destroyed this.
    std::shared_ptr<bool> _alive = std::make_shared<bool>(true);
};

} // namespace engine
