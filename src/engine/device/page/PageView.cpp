/*
 * Runs web views whose pages are rendered by a separate process. Each view turns the game's calls
 * into messages for that process, and its Update reads the replies, informs the listener and
 * copies new frames into a texture. The views register themselves in a shared list, through which
 * the overlay draws them and offers them input. Input that a view takes is converted to page
 * coordinates and sent on. Once the process has stopped running, the view gives up, and later
 * loads go to the system's browser or are reported as failed.
 */
#include "engine/device/page/PageView.h"

#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "engine/device/page/PageOverlay.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Texture.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <utility>

namespace engine {
namespace {

std::vector<PageView*> pageViews; // the last one is on top

// Bounds the frame sizes accepted from the page process. At the limit, a frame takes 16384 * 16384
// * 4 bytes, which is 1 GiB.
constexpr std::int32_t largestPageSide = 16384;

// Returns the X11 keysym of a key that produces no text, or 0.
std::int32_t GetPageKey(KeyCode key) {
    switch (key) {
        case KeyCode::Tab:
            return 0xff09;
        case KeyCode::Delete:
            return 0xffff;
        case KeyCode::Home:
            return 0xff50;
        case KeyCode::LeftArrow:
            return 0xff51;
        case KeyCode::UpArrow:
            return 0xff52;
        case KeyCode::RightArrow:
            return 0xff53;
        case KeyCode::DownArrow:
            return 0xff54;
        case KeyCode::PageUp:
            return 0xff55;
        case KeyCode::PageDown:
            return 0xff56;
        case KeyCode::End:
            return 0xff57;
        default:
            return 0;
    }
}

class DesktopWebViews final : public WebViews {
public:
    std::unique_ptr<WebView> Create(WebViewListener& listener) override { return std::make_unique<PageView>(listener); }
    void Update() override {
        // The size is checked again for each index. If the update of view 2 of 0 to 2 destroys two
        // views, index 1 no longer exists and is skipped, and index 0 follows.
        for (std::size_t i = pageViews.size(); i-- > 0;) // a listener call may destroy this view or others
            if (i < pageViews.size())
                pageViews[i]->Update();
    }
};

} // namespace

std::unique_ptr<WebViews> WebViews::CreateForDesktop() { return std::make_unique<DesktopWebViews>(); }

void PageOverlay::Draw() {
    // Goes from the oldest view to the newest, so that newer ones cover older ones. Input takes
    // the opposite way.
    for (const PageView* view : pageViews)
        view->Draw();
}
bool PageOverlay::Take(const InputEvent& event) {
    bool taken = false;
    for (std::size_t i = pageViews.size(); i-- > 0 && !taken;)
        taken = pageViews[i]->Take(event);
    return taken;
}

// The list holds plain pointers and owns nothing, so the destructor has to remove the view again.
PageView::PageView(WebViewListener& listener) : _listener(listener) { pageViews.push_back(this); }
PageView::~PageView() { std::erase(pageViews, this); }

void PageView::LoadData(const std::string& data, const std::string& mimeType, const std::string& encoding,
                        const std::string& baseUrl) {
    // The base URL is what the listener gets if this load fails. Marking the content as the game's
    // own keeps that URL from being opened in the browser, where it would show something else.
    Load({PageMessageKind::LoadData, {}, {data, mimeType, encoding, baseUrl}}, baseUrl, true);
}
void PageView::LoadHTMLString(const std::string& html, const std::string& baseUrl) {
    Load({PageMessageKind::LoadHTMLString, {}, {html, baseUrl}}, baseUrl, true);
}
void PageView::LoadURL(const std::string& url) { Load({PageMessageKind::LoadURL, {}, {url}}, url); }
void PageView::PostURL(const std::string& url, const std::string& formData) {
    Load({PageMessageKind::PostURL, {}, {url, formData}}, url);
}

void PageView::Load(const PageMessage& message, const std::string& url, bool ownContent) {
    _url = url;
    _ownContent = ownContent;
    _loaded = true;
    _picture.reset(); // contains a frame of the previous page
    if (_gaveUp)
        OpenElsewhere();
    else
        _process.Send(message);
}

// Content provided by the game exists only in memory, so it isn't handed to the browser and counts
// as a failed load. The same goes for a URL that can't be opened.
void PageView::OpenElsewhere() {
    _isElsewhere = !_ownContent && Application::OpenUrl(_url);
    if (!_isElsewhere)
        _listener.onDidFailLoading(_url);
}

void PageView::SetVisible(bool visible) {
    _visible = visible;
    // Showing a view doesn't give it the keyboard. It needs a touch or click on the page first.
    _focused = false;
    _process.Send({PageMessageKind::SetVisible, {visible}});
}
void PageView::SetMargins(std::int32_t left, std::int32_t top, std::int32_t right, std::int32_t bottom) {
    _margins = {left, top, right, bottom};
}

void PageView::Update() {
    if (_gaveUp)
        return;
    // The screen may have been rotated. A CSS pixel is 1/160 inch.
    const Area area = GetArea();
    // Scale in percent: 240 dpi gives 150, while 96 dpi would give 60 and is raised to 100.
    const std::int32_t scale = std::max(100, static_cast<std::int32_t>(Screen::GetDpi() / 1.6f));
    if (const std::array size{area.width, area.height, scale}; size != _size && area.width > 0 && area.height > 0) {
        _size = size;
        _process.Send({PageMessageKind::SetSize, {area.width, area.height, scale}});
    }
    // Listener calls in HandleMessage may destroy this view. This local pointer survives that and
    // tells when the members, including the process read by the loop, are gone.
    const std::weak_ptr<bool> alive = _alive;
    while (const std::optional<PageMessage> message = _process.Receive()) {
        _heard = true;
        HandleMessage(*message);
        if (alive.expired())
            return;
    }
    // Checked after the queue has been emptied, so that the last messages of a process that has
    // ended still count.
    if (!_process.IsRunning())
        GiveUp();
}

void PageView::GiveUp() {
    _gaveUp = true;
    _visible = false;
    // The process has worked before, so it ended while in use. That is reported as a failed load
    // instead of opening a browser window in the middle of the game. The listener call comes last,
    // since it may destroy this view.
    if (_heard)
        return _listener.onDidFailLoading(_url);
    static bool said = false;
    if (!std::exchange(said, true))
        std::fprintf(stderr, "Web pages open in the system's browser: %s.\n", _process.GetFault().c_str());
    if (_loaded)
        OpenElsewhere();
}

void PageView::HandleMessage(const PageMessage& message) {
    const std::string& url = message.texts[0];
    switch (message.kind) {
        case PageMessageKind::Question: {
            const std::weak_ptr<bool> alive = _alive;
            const bool taken = _listener.onShouldStartLoading(url, message.numbers[1] != 0);
            // The listener may have destroyed this view together with its process. Otherwise, the
            // answer repeats the question's number, by which the page finds the waiting
            // navigation. True makes the page drop it.
            if (!alive.expired())
                _process.Send({PageMessageKind::Answer, {message.numbers[0], taken}});
            break;
        }
        case PageMessageKind::DidFailLoading:
            _listener.onDidFailLoading(url);
            break;
        case PageMessageKind::DidFinishLoading:
            _listener.onDidFinishLoading(url);
            break;
        case PageMessageKind::JSCallback:
            _listener.onJSCallback(url);
            break;
        case PageMessageKind::History:
            _canGoBack = message.numbers[0] != 0;
            _canGoForward = message.numbers[1] != 0;
            break;
        case PageMessageKind::Picture:
            TakePicture(message.numbers[0], message.numbers[1]);
            // Sent even if the picture was rejected, because after a complete frame the page
            // process waits for this before it renders another.
            _process.Send({PageMessageKind::DrawnNext});
            break;
        default:
            break;
    }
}

void PageView::TakePicture(std::int32_t width, std::int32_t height) {
    if (width <= 0 || height <= 0 || width > largestPageSide || height > largestPageSide)
        return;
    const std::span<const std::uint8_t> pixels = _process.GetPicture(static_cast<std::size_t>(width) * height * 4);
    if (pixels.empty())
        return;
    // Reuses the texture while the size stays the same. A change of size needs a new one.
    if (_picture && _picture->GetWidth() == width && _picture->GetHeight() == height)
        _picture->Update(0, 0, width, height, pixels);
    else
        _picture = std::make_shared<Texture2D>(width, height, TextureFormat::Rgba32, pixels);
}

PageView::Area PageView::GetArea() const {
    const auto [left, top, right, bottom] = _margins;
    // Large margins can make the width or height zero or negative. Update and Draw check for that,
    // and in ToPage no point is then inside.
    return {left, top, Screen::GetNativeWidth() - left - right, Screen::GetNativeHeight() - top - bottom};
}

void PageView::Draw() const {
    const Area area = GetArea();
    if (!_visible || !_picture || area.width <= 0 || area.height <= 0)
        return;
    const float x = static_cast<float>(Screen::GetWidth()) / static_cast<float>(Screen::GetNativeWidth());
    const float y = static_cast<float>(Screen::GetHeight()) / static_cast<float>(Screen::GetNativeHeight());
    // The area is measured from the top in display pixels, but drawing is measured from the bottom
    // in rendered pixels. With a display height of 1080, a rendered height of 540 and margins of
    // 100 above and 200 below, the height is 780 and the bottom is 200, drawn at 100.
    const std::int32_t bottom = Screen::GetNativeHeight() - area.y - area.height;
    Graphics::DrawOver(*_picture, {static_cast<float>(area.x) * x, static_cast<float>(bottom) * y,
                                   static_cast<float>(area.width) * x, static_cast<float>(area.height) * y});
}

PageView::Point PageView::ToPage(Vector2 position) const {
    const Area area = GetArea();
    const float x = position.x * static_cast<float>(Screen::GetNativeWidth()) / static_cast<float>(Screen::GetWidth());
    const float y =
        static_cast<float>(Screen::GetNativeHeight()) * (1 - position.y / static_cast<float>(Screen::GetHeight()));
    // Rounds down instead of toward zero, since -0.5 would otherwise become 0 and count as inside.
    // Vertically, 405 of 540 from the bottom is 270 of 1080 from the top, so 170 on a page with a
    // top margin of 100.
    const Point point{static_cast<std::int32_t>(std::floor(x)) - area.x,
                      static_cast<std::int32_t>(std::floor(y)) - area.y, false};
    return {point.x, point.y,
            _visible && point.x >= 0 && point.y >= 0 && point.x < area.width && point.y < area.height};
}

bool PageView::Take(const InputEvent& event) {
    // Picks the overload for the event's type. Types without one reach the template in the class,
    // which declines them.
    return std::visit([this](const auto& what) { return TakeEvent(what); }, event.what);
}

bool PageView::TakeEvent(const TouchEvent& event) {
    if (event.surface != TouchSurface::Screen)
        return false;
    const Point point = ToPage(event.position);
    const auto finger = std::ranges::find(_fingers, event.id);
    if (event.phase == TouchPhase::Began) {
        _focused = point.inside;
        if (!point.inside)
            return false;
        if (finger == _fingers.end())
            _fingers.push_back(event.id);
        _process.Send({PageMessageKind::Touch, {event.id, 1, point.x, point.y}});
        return true;
    }
    // A touch belongs to where it began: one from elsewhere stays with the game even over the
    // page, and one from the page is followed outside it.
    if (finger == _fingers.end())
        return false;
    const bool moved = event.phase == TouchPhase::Moved;
    if (!moved)
        _fingers.erase(finger);
    // The numbers 1, 2 and 3 are touch down, motion and up, which the page process passes to its
    // library as they are.
    _process.Send({PageMessageKind::Touch, {event.id, moved ? 2 : 3, point.x, point.y}});
    return true;
}

bool PageView::TakeEvent(const MouseMoveEvent& event) {
    _pointer = event.position;
    const Point point = ToPage(_pointer);
    // A drag from the page continues outside it, while a drag from elsewhere doesn't disturb the
    // page when it passes over.
    if (!_buttons && (!point.inside || _otherButtons))
        return false;
    _process.Send({PageMessageKind::MovePointer, {point.x, point.y}});
    return true;
}

bool PageView::TakeEvent(const MouseButtonEvent& event) {
    const Point point = ToPage(_pointer);
    const std::int32_t button = 1 << event.button;
    if (event.held) {
        _focused = point.inside;
        (point.inside ? _buttons : _otherButtons) |= button;
    }
    // Determined before a release clears the bit, so that the page also gets the release of a
    // button pressed on it, wherever the pointer is by then.
    const bool taken = (_buttons & button) != 0;
    if (taken)
        _process.Send({PageMessageKind::PressPointer, {event.button + 1, event.held, point.x, point.y}});
    if (!event.held) {
        _buttons &= ~button;
        _otherButtons &= ~button;
    }
    return taken;
}

bool PageView::TakeEvent(const ScrollEvent& event) {
    const Point point = ToPage(_pointer);
    if (!point.inside)
        return false;
    constexpr float pixels = 60; // per notch of the wheel
    // Half a notch gives 30 pixels. Fractions of a pixel are dropped.
    _process.Send({PageMessageKind::Scroll,
                   {point.x, point.y, static_cast<std::int32_t>(event.delta.x * pixels),
                    static_cast<std::int32_t>(event.delta.y * pixels)}});
    return true;
}

// Escape is the back key, which the game handles. All key releases go to the game, too.
bool PageView::TakeEvent(const KeyEvent& event) {
    if (!_focused || !event.held || event.key == KeyCode::Escape || event.key >= GetJoystickKey(1, 0))
        return false;
    if (const std::int32_t key = GetPageKey(event.key))
        _process.Send({PageMessageKind::PressKey, {key}});
    // Keys without a keysym are taken as well, so that the game doesn't react to typing. Their
    // characters arrive as text events.
    return true;
}

bool PageView::TakeEvent(const TextEvent& event) {
    if (_focused)
        _process.Send({PageMessageKind::Type, {}, {event.text}});
    return _focused;
}

} // namespace engine
