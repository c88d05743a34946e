// Shows one web page for the game in a separate process. The game starts it with the first page, and the two never
// block each other. The process exits when the game closes the connection.
//
//     brightmere_page FOLDER    where cookies and other data are stored

#include "engine/device/page/PageChannel.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include <glib-unix.h>
#include <sys/mman.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>
#include <wayland-server.h>
#include <wpe/fdo.h>
#include <wpe/unstable/fdo-shm.h>
#include <wpe/webkit.h>

namespace engine {
namespace {

// SetVisible switches these together. Until its first call, the view is in a window, but neither
// visible nor focused.
constexpr std::uint32_t activeStates =
    wpe_view_activity_state_visible | wpe_view_activity_state_focused | wpe_view_activity_state_in_window;

// Makes text usable inside a quoted attribute: a"b becomes a&quot;b. The length is passed along,
// because a view needn't end with a null character.
std::string EscapeForPage(std::string_view text) {
    char* escaped = g_markup_escape_text(text.data(), static_cast<gssize>(text.size()));
    std::string result = escaped;
    g_free(escaped);
    return result;
}

// Plus signs must be replaced before the percent codes are decoded, or an encoded plus would turn
// into a space as well: a+b%2Bc becomes "a b+c". Text with an invalid code, such as 100%, can't be
// decoded and is kept, apart from its plus signs.
std::string DecodeFormText(std::string text) {
    for (char& c : text)
        if (c == '+')
            c = ' ';
    char* decoded = g_uri_unescape_string(text.c_str(), nullptr);
    std::string result = decoded ? decoded : text;
    g_free(decoded);
    return result;
}

// The library only supports GET requests, so build a page with a form that submits itself.
std::string BuildPostingPage(const std::string& url, std::string_view data) {
    std::string page = "<meta charset=utf-8><form method=post action=\"" + EscapeForPage(url) + "\">";
    // Takes one pair per round. For a=1&b, the first round adds a with the value 1 and removes
    // four characters. The second finds no equals sign, adds b with an empty value, and removes
    // one character, as there is no separator left to skip.
    while (!data.empty()) {
        const std::string_view pair = data.substr(0, data.find('&'));
        const std::size_t equals = pair.find('=');
        const std::string name = DecodeFormText(std::string(pair.substr(0, equals)));
        const std::string value = equals == pair.npos ? "" : DecodeFormText(std::string(pair.substr(equals + 1)));
        page += "<input type=hidden name=\"" + EscapeForPage(name) + "\" value=\"" + EscapeForPage(value) + "\">";
        data.remove_prefix(std::min(pair.size() + 1, data.size()));
    }
    // Calls the prototype's method, because a field named "submit" would hide the form's own.
    return page + "</form><script>HTMLFormElement.prototype.submit.call(document.forms[0])</script>";
}

// Drives one WebKit view and connects it to the game. Messages from the socket become library
// calls and input events, while the library's signals and frames become messages to the game. All
// of this happens in callbacks of the GLib main loop, so the members need no locks, and a callback
// that blocks would stop everything else. The constructor sets up the callbacks, and Run returns
// when the connection is closed.
class ShownPage {
public:
    explicit ShownPage(const std::string& folder);
    void Run() { g_main_loop_run(_loop); }

private:
    void Read();
    void Handle(const PageMessage& message);
    void HandleInput(const PageMessage& message);
    void Touch(const PageMessage& message);
    void PressPointer(const PageMessage& message);
    void PressKey(std::uint32_t key);
    void FitToWidth();

    void ShowPicture(wpe_fdo_shm_exported_buffer* buffer);
    bool Decide(WebKitPolicyDecision* decision, WebKitPolicyDecisionType type);
    void ChangeLoad(WebKitLoadEvent event);
    void Fail(const char* url, const GError* error);

    static void Connect(WebKitWebView* view, ShownPage* page);

    PageChannel _channel{inheritedPageSocket};
    // The mapped memory that is shared with the game. It grows when a frame needs more room and
    // doesn't shrink.
    std::uint8_t* _picture = nullptr;
    std::size_t _pictureSize = 0;
    // Has four elements because it is sent as the numbers of a picture message. The last two stay
    // zero.
    std::array<std::int32_t, 4> _shownSize{}; // width and height of the last frame
    guint _incomplete = 0;                    // the timer that shows an incomplete frame
    GMainLoop* _loop = g_main_loop_new(nullptr, FALSE);
    wpe_view_backend_exportable_fdo* _exporter = nullptr;
    wpe_view_backend* _backend = nullptr;
    WebKitWebView* _view = nullptr;
    std::string _scheme;
    // Navigations waiting for the game's answer, by question number. Each entry holds a reference,
    // which is released with the answer.
    std::map<std::int32_t, WebKitPolicyDecision*> _questions;
    std::int32_t _lastQuestion = 0;
    // Touches that are down at the moment, since every touch event has to list them all.
    std::map<std::int32_t, wpe_input_touch_event_raw> _fingers;
    std::uint32_t _pointerButtons = 0;
    bool _ownContent = false; // the next load is content provided by the game, so don't ask it for permission
    bool _posting = false;    // the next load is only the page with the POST form, which submits itself
    // The library also reports a failed load as finished. This keeps such a load from being
    // reported as a success.
    bool _failed = false;
    bool _fitsWidth = false;
};

// Returns a unique time in milliseconds, since the library divides by the time between two touches.
std::uint32_t GetEventTime() {
    static std::uint32_t last = 0;
    // If two calls fall within the millisecond 5000, they return 5000 and 5001. The clock takes
    // over again once it is ahead.
    return last = std::max(last + 1, static_cast<std::uint32_t>(g_get_monotonic_time() / 1000));
}

// Supports versions 2.0 and 1.1 of the WPE WebKit API.
#if __has_include(<wpe/WebKitNetworkSession.h>)
using PageSession = WebKitNetworkSession;

PageSession* CreateSession(const std::string& folder) {
    return webkit_network_session_new((folder + "/data").c_str(), (folder + "/cache").c_str());
}
WebKitCookieManager* GetCookies(PageSession* session) { return webkit_network_session_get_cookie_manager(session); }
WebKitWebView* CreateView(WebKitWebViewBackend* backend, PageSession* session) {
    // The session can only be set while the view is being constructed, so it is passed as a
    // property here.
    return static_cast<WebKitWebView*>(
        g_object_new(WEBKIT_TYPE_WEB_VIEW, "backend", backend, "network-session", session, nullptr));
}
// The script runs asynchronously. Without a callback, its result is dropped.
void Evaluate(WebKitWebView* view, const char* script, GAsyncReadyCallback done) {
    webkit_web_view_evaluate_javascript(view, script, -1, nullptr, nullptr, nullptr, done, nullptr);
}
JSCValue* TakeResult(WebKitWebView* view, GAsyncResult* result) { // null on failure
    return webkit_web_view_evaluate_javascript_finish(view, result, nullptr);
}
#else
using PageSession = WebKitWebContext;

PageSession* CreateSession(const std::string& folder) {
    return webkit_web_context_new_with_website_data_manager(
        webkit_website_data_manager_new("base-data-directory", (folder + "/data").c_str(), "base-cache-directory",
                                        (folder + "/cache").c_str(), nullptr));
}
WebKitCookieManager* GetCookies(PageSession* session) { return webkit_web_context_get_cookie_manager(session); }
WebKitWebView* CreateView(WebKitWebViewBackend* backend, PageSession* session) {
    return webkit_web_view_new_with_context(backend, session);
}
void Evaluate(WebKitWebView* view, const char* script, GAsyncReadyCallback done) {
    webkit_web_view_run_javascript(view, script, nullptr, done, nullptr);
}
JSCValue* TakeResult(WebKitWebView* view, GAsyncResult* result) { // null on failure
    WebKitJavascriptResult* answer = webkit_web_view_run_javascript_finish(view, result, nullptr);
    if (!answer)
        return nullptr;
    JSCValue* value = webkit_javascript_result_get_js_value(answer);
    // The value belongs to the answer, which is released next. The additional reference keeps it
    // for the caller, who has to release it, as with the other version's result.
    g_object_ref(value);
    webkit_javascript_result_unref(answer);
    return value;
}
#endif

ShownPage::ShownPage(const std::string& folder) {
    // Static, because the library calls back through it long after the constructor has returned.
    // Only the handler for shared memory buffers is set, since the frames are copied by the CPU.
    static const wpe_view_backend_exportable_fdo_client client = {
        .export_buffer_resource = nullptr,
        .export_dmabuf_resource = nullptr,
        .export_shm_buffer = [](void* page,
                                wpe_fdo_shm_exported_buffer* b) { static_cast<ShownPage*>(page)->ShowPicture(b); },
        ._wpe_reserved0 = nullptr,
        ._wpe_reserved1 = nullptr};
    // The size is provisional and applies until the game sends the first SetSize.
    _exporter = wpe_view_backend_exportable_fdo_create(&client, this, 640, 360);
    _backend = wpe_view_backend_exportable_fdo_get_view_backend(_exporter);
    wpe_view_backend_add_activity_state(_backend, wpe_view_activity_state_in_window);

    PageSession* session = CreateSession(folder);
    webkit_cookie_manager_set_persistent_storage(GetCookies(session), (folder + "/cookies").c_str(),
                                                 WEBKIT_COOKIE_PERSISTENT_STORAGE_SQLITE);
    // Disable downloads, as in a phone's web view.
    g_signal_connect(session, "download-started",
                     G_CALLBACK(+[](PageSession*, WebKitDownload* download) { webkit_download_cancel(download); }),
                     nullptr);
    _view = CreateView(webkit_web_view_backend_new(_backend, nullptr, nullptr), session);
    Connect(_view, this);
    // Also wakes up when the other end hangs up, so that Read can notice the closed connection and
    // end the loop.
    g_unix_fd_add(
        inheritedPageSocket, static_cast<GIOCondition>(G_IO_IN | G_IO_HUP),
        [](gint, GIOCondition, gpointer page) -> gboolean {
            static_cast<ShownPage*>(page)->Read();
            return G_SOURCE_CONTINUE;
        },
        this);
}

// Registers the handlers for the view's signals. G_CALLBACK discards the parameter types, so each
// lambda must match its signal's signature exactly, with the page as the last parameter. The
// lambdas can't capture anything, as they are converted to plain function pointers.
void ShownPage::Connect(WebKitWebView* view, ShownPage* page) {
    const auto decide = [](WebKitWebView*, WebKitPolicyDecision* decision, WebKitPolicyDecisionType type,
                           ShownPage* self) -> gboolean { return self->Decide(decision, type); };
    const auto change = [](WebKitWebView*, WebKitLoadEvent event, ShownPage* self) { self->ChangeLoad(event); };
    const auto fail = [](WebKitWebView*, WebKitLoadEvent, const char* url, const GError* error,
                         ShownPage* self) -> gboolean {
        self->Fail(url, error);
        // Marks the failure as handled. Otherwise, the library would show its own error page.
        return TRUE;
    };
    const auto end = [](WebKitWebView* ended, WebKitWebProcessTerminationReason, ShownPage* self) {
        // There is no error object here, so Fail can't mistake this for a cancellation and reports
        // it. The URL may be null if nothing has been loaded.
        self->Fail(webkit_web_view_get_uri(ended), nullptr);
    };
    // There is only one window, so open new windows in it.
    const auto create = [](WebKitWebView* opener, WebKitNavigationAction* action, ShownPage*) -> WebKitWebView* {
        webkit_web_view_load_request(opener, webkit_navigation_action_get_request(action));
        return nullptr;
    };
    const auto history = [](WebKitBackForwardList* list, WebKitBackForwardListItem*, gpointer, ShownPage* self) {
        // The game loads a blank page when it closes one. Don't go back to that.
        WebKitBackForwardListItem* last = webkit_back_forward_list_get_back_item(list);
        // The game can't query the list itself, so it gets both flags after each change and keeps
        // them. If the previous entry is about:blank or there is none, going back is reported as
        // impossible.
        const bool back = last && std::string_view(webkit_back_forward_list_item_get_uri(last)) != "about:blank";
        self->_channel.Send({PageMessageKind::History, {back, webkit_web_view_can_go_forward(self->_view)}});
    };
    g_signal_connect(view, "decide-policy", G_CALLBACK(+decide), page);
    g_signal_connect(view, "load-changed", G_CALLBACK(+change), page);
    g_signal_connect(view, "load-failed", G_CALLBACK(+fail), page);
    g_signal_connect(view, "web-process-terminated", G_CALLBACK(+end), page);
    g_signal_connect(view, "create", G_CALLBACK(+create), page);
    g_signal_connect(webkit_web_view_get_back_forward_list(view), "changed", G_CALLBACK(+history), page);
}

void ShownPage::Read() {
    // Handles everything that has arrived before checking the connection, so that messages sent
    // just before it was closed still take effect.
    while (const std::optional<PageMessage> message = _channel.Receive())
        Handle(*message);
    if (!_channel.IsOpen())
        g_main_loop_quit(_loop);
}

void ShownPage::Handle(const PageMessage& message) {
    const auto& [kind, numbers, texts] = message;
    switch (kind) {
        case PageMessageKind::LoadData: {
            // Set before the load starts, because Decide uses it up at the next navigation. The
            // texts are the data, MIME type, encoding and base URL. Empty ones are passed as null,
            // which leaves the choice to the library.
            _ownContent = true;
            GBytes* bytes = g_bytes_new(texts[0].data(), texts[0].size());
            webkit_web_view_load_bytes(_view, bytes, texts[1].empty() ? nullptr : texts[1].c_str(),
                                       texts[2].empty() ? nullptr : texts[2].c_str(),
                                       texts[3].empty() ? nullptr : texts[3].c_str());
            g_bytes_unref(bytes);
            break;
        }
        case PageMessageKind::LoadHTMLString:
            _ownContent = true;
            webkit_web_view_load_html(_view, texts[0].c_str(), texts[1].empty() ? nullptr : texts[1].c_str());
            break;
        case PageMessageKind::LoadURL:
            webkit_web_view_load_uri(_view, texts[0].c_str());
            break;
        case PageMessageKind::PostURL:
            // A POST takes two navigations. The first shows the form page, which needs no
            // permission and whose end isn't reported. The second is the form's submission. By
            // then Decide has cleared the flag, so the game is asked about it. The target serves
            // as the base URL, so the form page counts as part of that site.
            _ownContent = _posting = true;
            webkit_web_view_load_html(_view, BuildPostingPage(texts[0], texts[1]).c_str(), texts[0].c_str());
            break;
        case PageMessageKind::StopLoading:
            webkit_web_view_stop_loading(_view);
            break;
        case PageMessageKind::Reload:
            webkit_web_view_reload(_view);
            break;
        case PageMessageKind::GoBack:
            webkit_web_view_go_back(_view);
            break;
        case PageMessageKind::GoForward:
            webkit_web_view_go_forward(_view);
            break;
        case PageMessageKind::EvaluateJS:
            Evaluate(_view, texts[0].c_str(), nullptr);
            break;
        case PageMessageKind::SetVisible:
            (numbers[0] ? wpe_view_backend_add_activity_state : wpe_view_backend_remove_activity_state)(_backend,
                                                                                                        activeStates);
            break;
        case PageMessageKind::SetSize: {
            // The game sends display pixels and a scale in percent, but the library expects CSS
            // pixels. For 1280 by 720 at 150, the scale is 1.5 and the size 854 by 480. Rounding
            // up makes the frame cover the whole area: 854 * 1.5 is 1281.
            const float scale = static_cast<float>(numbers[2]) / 100;
            wpe_view_backend_dispatch_set_device_scale_factor(_backend, scale);
            wpe_view_backend_dispatch_set_size(_backend, static_cast<std::uint32_t>(std::ceil(numbers[0] / scale)),
                                               static_cast<std::uint32_t>(std::ceil(numbers[1] / scale)));
            break;
        }
        case PageMessageKind::SetScalesPageToFit:
            _fitsWidth = numbers[0] != 0;
            // Applies the setting to the current page at once. Later pages are fitted when they
            // have finished loading.
            FitToWidth();
            break;
        case PageMessageKind::SetJavascriptInterfaceScheme:
            _scheme = texts[0];
            break;
        case PageMessageKind::Answer:
            // Extracting the entry ensures that a question is answered at most once. Unknown
            // numbers are ignored. A true answer means that the game has handled the URL itself,
            // so the page doesn't go there. The reference taken in Decide is released here.
            if (const auto question = _questions.extract(numbers[0])) {
                (numbers[1] ? webkit_policy_decision_ignore : webkit_policy_decision_use)(question.mapped());
                g_object_unref(question.mapped());
            }
            break;
        case PageMessageKind::DrawnNext:
            // The game has taken the frame, so the library may render the next one. This limits
            // the page's speed to that of the game.
            wpe_view_backend_exportable_fdo_dispatch_frame_complete(_exporter);
            break;
        default:
            HandleInput(message);
    }
}

void ShownPage::HandleInput(const PageMessage& message) {
    const std::array<std::int32_t, 4>& numbers = message.numbers;
    switch (message.kind) {
        case PageMessageKind::Touch:
            Touch(message);
            break;
        case PageMessageKind::MovePointer: {
            // A motion has no button or state of its own, but carries the buttons held, so that
            // the page can recognize a drag.
            wpe_input_pointer_event event{
                wpe_input_pointer_event_type_motion, GetEventTime(), numbers[0], numbers[1], 0, 0, _pointerButtons};
            wpe_view_backend_dispatch_pointer_event(_backend, &event);
            break;
        }
        case PageMessageKind::PressPointer:
            PressPointer(message);
            break;
        case PageMessageKind::Scroll: {
            // The library gets a pointer to the base and learns from the 2D flag in its type that
            // the two axis values follow it.
            wpe_input_axis_2d_event event{};
            event.base.type = static_cast<wpe_input_axis_event_type>(wpe_input_axis_event_type_mask_2d |
                                                                     wpe_input_axis_event_type_motion_smooth);
            event.base.time = GetEventTime();
            event.base.x = numbers[0];
            event.base.y = numbers[1];
            event.x_axis = numbers[2];
            event.y_axis = numbers[3];
            wpe_view_backend_dispatch_axis_event(_backend, &event.base);
            break;
        }
        case PageMessageKind::PressKey:
            PressKey(static_cast<std::uint32_t>(numbers[0]));
            break;
        case PageMessageKind::Type:
            // Advances by whole UTF-8 characters, not bytes, and presses one key for each.
            for (const char* c = message.texts[0].c_str(); *c; c = g_utf8_next_char(c))
                // Type line feeds with the Return key.
                PressKey(wpe_unicode_to_key_code(*c == '\n' ? '\r' : g_utf8_get_char(c)));
            break;
        default:
            break;
    }
}

// Reports one changed touch along with all others that are down. If finger 1 lands while finger 0
// rests, the list has finger 0 with the null type and finger 1 with the down type. The others must
// be reset before the changed touch is stored, or they would repeat their last change.
void ShownPage::Touch(const PageMessage& message) {
    const auto [finger, type, x, y] = message.numbers;
    const std::uint32_t time = GetEventTime();
    for (auto& [id, other] : _fingers)
        other.type = wpe_input_touch_event_type_null; // the null type marks touches that haven't changed
    _fingers[finger] = {static_cast<wpe_input_touch_event_type>(type), time, finger, x, y};
    std::vector<wpe_input_touch_event_raw> points;
    for (const auto& [id, point] : _fingers)
        points.push_back(point);
    wpe_input_touch_event event{points.data(), points.size(), static_cast<wpe_input_touch_event_type>(type),
                                finger,        time,          0};
    wpe_view_backend_dispatch_touch_event(_backend, &event);
    // Removed after dispatching, because the event has to contain the finger that was lifted.
    if (type == wpe_input_touch_event_type_up)
        _fingers.erase(finger);
}

void ShownPage::PressPointer(const PageMessage& message) {
    const auto [button, held, x, y] = message.numbers;
    // Buttons count from 1, so button 1 uses the first modifier bit and button 3 the one two
    // places higher. The mask is updated before the event is built, so a press already includes
    // its own button.
    const std::uint32_t modifier = wpe_input_pointer_modifier_button1 << (button - 1);
    _pointerButtons = held ? _pointerButtons | modifier : _pointerButtons & ~modifier;
    wpe_input_pointer_event event{
        wpe_input_pointer_event_type_button, GetEventTime(), x, y, static_cast<std::uint32_t>(button),
        static_cast<std::uint32_t>(held),    _pointerButtons};
    wpe_view_backend_dispatch_pointer_event(_backend, &event);
}

void ShownPage::PressKey(std::uint32_t key) {
    // The game sends no key releases, so each press is followed by its release at once.
    // GetEventTime gives the two different times.
    for (const bool pressed : {true, false}) {
        wpe_input_keyboard_event event{GetEventTime(), key, 0, pressed, 0};
        wpe_view_backend_dispatch_keyboard_event(_backend, &event);
    }
}

// Scales the page down if it is wider than the view.
void ShownPage::FitToWidth() {
    // Resets the zoom before measuring, since the width of a page that is already scaled would
    // give a wrong share. This also restores the normal size when fitting is turned off.
    webkit_web_view_set_zoom_level(_view, 1);
    if (!_fitsWidth)
        return;
    const auto measured = [](GObject* view, GAsyncResult* result, gpointer) {
        JSCValue* answer = TakeResult(WEBKIT_WEB_VIEW(view), result);
        if (!answer)
            return;
        const double share = jsc_value_to_double(answer);
        // A view 800 wide with a page 1000 wide gives 0.8, which becomes the zoom level. A page
        // that fits gives 1 and stays as it is. The comparison also rejects the infinite or
        // undefined result of a width of zero.
        if (share > 0 && share < 1)
            webkit_web_view_set_zoom_level(WEBKIT_WEB_VIEW(view), share);
        g_object_unref(answer);
    };
    Evaluate(_view, "innerWidth / document.documentElement.scrollWidth", +measured);
}

// Copies a frame into the shared memory, then decides whether the game gets it now, later or not
// at all. The copy is turned upside down, with the bottom row first, and made opaque.
void ShownPage::ShowPicture(wpe_fdo_shm_exported_buffer* exported) {
    wl_shm_buffer* buffer = wpe_fdo_shm_exported_buffer_get_shm_buffer(exported);
    const std::int32_t width = wl_shm_buffer_get_width(buffer), height = wl_shm_buffer_get_height(buffer);
    const std::size_t row = static_cast<std::size_t>(width) * 4, size = row * static_cast<std::size_t>(height);
    // Grows the memory to fit the frame. The old mapping has the old length, so it is replaced.
    // Without memory there is nothing to show, so a failure ends the process.
    if (size > _pictureSize) {
        if (_picture)
            munmap(_picture, _pictureSize);
        if (ftruncate(inheritedPagePicture, static_cast<off_t>(size)) != 0)
            std::exit(1);
        _picture = static_cast<std::uint8_t*>(
            mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_SHARED, inheritedPagePicture, 0));
        if (_picture == MAP_FAILED)
            std::exit(1);
        _pictureSize = size;
    }
    wl_shm_buffer_begin_access(buffer);
    const auto* pixels = static_cast<const std::uint8_t*>(wl_shm_buffer_get_data(buffer));
    // An alpha of zero marks a pixel that hasn't been painted. The first pixel serves as the sign
    // that the page has rendered something.
    const bool isPainted = pixels[3] != 0;
    bool isComplete = true;
    for (std::int32_t y = 0; y < height; ++y) {
        // Rows in the buffer may be padded, so its stride is used here, while the copy is packed.
        // In a frame of three rows, row 0 goes to row 2.
        const std::uint8_t* from = pixels + static_cast<std::size_t>(y) * wl_shm_buffer_get_stride(buffer);
        std::uint8_t* to = _picture + static_cast<std::size_t>(height - 1 - y) * row;
        for (std::size_t i = 0; i < row; i += 4) { // BGRA to RGBA
            to[i] = from[i + 2];
            to[i + 1] = from[i + 1];
            to[i + 2] = from[i];
            to[i + 3] = 255;
            isComplete = isComplete && from[i + 3] != 0;
        }
    }
    wl_shm_buffer_end_access(buffer);
    // Returns the buffer to the library. Its pixels must not be read after this.
    wpe_view_backend_exportable_fdo_dispatch_release_shm_exported_buffer(_exporter, exported);
    _shownSize = {width, height};
    if (isComplete) {
        // The timer was meant for an earlier incomplete frame, which this one replaces. Left
        // running, it would announce a picture a second time.
        if (_incomplete)
            g_source_remove(std::exchange(_incomplete, 0));
        return _channel.Send({PageMessageKind::Picture, _shownSize});
    }
    // The game doesn't hear about this frame, so it won't ask for another. Request the next one
    // directly.
    wpe_view_backend_exportable_fdo_dispatch_frame_complete(_exporter);
    // After a change of size, some tiles may not be painted yet, and would be black. The next frame usually has them.
    // If there is none, show this one, unless the page hasn't rendered anything yet.
    constexpr guint patience = 300; // milliseconds
    const auto show = [](gpointer data) -> gboolean {
        auto& page = *static_cast<ShownPage*>(data);
        // The timer ends with this call, so its number must be cleared, or a later frame would try
        // to remove a source that no longer exists.
        page._incomplete = 0;
        page._channel.Send({PageMessageKind::Picture, page._shownSize});
        return G_SOURCE_REMOVE;
    };
    // Further incomplete frames don't restart the timer, so a page that keeps producing them is
    // still shown. What appears then is the latest copy.
    if (isPainted && !_incomplete)
        _incomplete = g_timeout_add(patience, show, this);
}

// Decides about a navigation, or leaves it to the library by returning false. Returning true means
// that the decision has been made here or will follow with the game's answer.
bool ShownPage::Decide(WebKitPolicyDecision* decision, WebKitPolicyDecisionType type) {
    if (type != WEBKIT_POLICY_DECISION_TYPE_NAVIGATION_ACTION)
        return false;
    WebKitNavigationAction* action =
        webkit_navigation_policy_decision_get_navigation_action(WEBKIT_NAVIGATION_POLICY_DECISION(decision));
    const std::string url = webkit_uri_request_get_uri(webkit_navigation_action_get_request(action));
    if (!_scheme.empty() && url.starts_with(_scheme)) {
        webkit_policy_decision_ignore(decision);
        _channel.Send({PageMessageKind::JSCallback, {}, {url}});
        return true;
    }
    if (std::exchange(_ownContent, false))
        return false;
    // The library would drop the decision after this signal, so a reference keeps it until the
    // answer arrives. The page waits meanwhile, but this process goes on handling messages.
    _questions[++_lastQuestion] = static_cast<WebKitPolicyDecision*>(g_object_ref(decision));
    _channel.Send(
        {PageMessageKind::Question, {_lastQuestion, webkit_navigation_action_is_user_gesture(action)}, {url}});
    return true;
}

void ShownPage::ChangeLoad(WebKitLoadEvent event) {
    if (event == WEBKIT_LOAD_STARTED)
        _failed = false;
    // The order matters: the posting flag is cleared only when a load has finished without
    // failing, which is the form page. The submission after it is then reported as usual.
    if (event != WEBKIT_LOAD_FINISHED || _failed || std::exchange(_posting, false))
        return;
    FitToWidth();
    _channel.Send({PageMessageKind::DidFinishLoading, {}, {webkit_web_view_get_uri(_view)}});
}

void ShownPage::Fail(const char* url, const GError* error) {
    _failed = true;
    // The form page won't finish normally any more. If the flag stayed set, the end of the next
    // successful load would go unreported.
    _posting = false;
    // Cancellations aren't failures: the game has handled the URL, or another load has started.
    if (error &&
        (g_error_matches(error, WEBKIT_NETWORK_ERROR, WEBKIT_NETWORK_ERROR_CANCELLED) ||
         g_error_matches(error, WEBKIT_POLICY_ERROR, WEBKIT_POLICY_ERROR_FRAME_LOAD_INTERRUPTED_BY_POLICY_CHANGE)))
        return;
    _channel.Send({PageMessageKind::DidFailLoading, {}, {url ? url : ""}});
}

} // namespace
} // namespace engine

// Splits into a waiting parent and a child that shows the page. If the fork fails, the process
// shows the page itself.
int main(int count, char** values) {
    // When this process exits, the sandbox ends, and the library's own processes with it. So show the page in a child
    // process, and wait here until all of them have stored their data.
    prctl(PR_SET_CHILD_SUBREAPER, 1);
    if (fork() > 0) {
        // If the parent kept its copy of the socket, the connection would stay open after the
        // child has ended, and the game wouldn't notice.
        close(engine::inheritedPageSocket);
        // Ends when no children are left. As the subreaper, this process also inherits the
        // library's processes when the child that started them exits.
        while (wait(nullptr) > 0) {
        }
        _exit(0);
    }
    setenv("WEBKIT_A11Y_BUS_ADDRESS", "", 1); // avoids an error message if no screen reader is running
    if (count == 2)
        setenv("XDG_DATA_HOME", values[1], 1); // otherwise, the library stores some data in another folder
    // The backend has to be chosen before anything else uses the library. A wrong number of
    // arguments ends the process before that.
    if (count != 2 || !wpe_loader_init("libWPEBackend-fdo-1.0.so.1") || !wpe_fdo_initialize_shm())
        return 1;
    engine::ShownPage(values[1]).Run();
    // Needed because _exit doesn't write out buffered output.
    std::fflush(nullptr);
    _exit(0); // skips the library's slow cleanup
}
