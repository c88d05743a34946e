#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>

namespace engine {

enum class PageMessageKind : std::uint32_t {
    // From the game to the page. Most correspond to functions of WebView.
    LoadData, // data, MIME type, encoding, base URL
    LoadHTMLString,
    LoadURL,
    PostURL, // URL, form data
    StopLoading,
    Reload,
    GoBack,
    GoForward,
    EvaluateJS,
    SetVisible,
    SetSize, // width and height in pixels, and the scale in percent (pixels per CSS pixel)
    SetScalesPageToFit,
    SetJavascriptInterfaceScheme,
    Answer,    // ID of the Question; whether the client handles the URL, so that the page doesn't load it
    DrawnNext, // the last frame has been read, so the next can be sent
    Touch,     // finger ID, 1 down, 2 moved or 3 up, x, y
    MovePointer,
    PressPointer, // button (from 1), whether it is pressed, x, y
    Scroll,       // x, y, distance in pixels to the right and up
    PressKey,     // an X11 keysym
    Type,

    // From the page to the game.
    Question, // asks whether the client handles a URL: ID, whether a user gesture opened it; the URL
    DidFailLoading,
    DidFinishLoading,
    JSCallback,
    History, // whether the page can go back and forward
    Picture, // width, height; the pixels are in shared memory: 4 bytes each, from the bottom row up
};

struct PageMessage {
    PageMessageKind kind;
    std::array<std::int32_t, 4> numbers{};
    std::array<std::string, 4> texts{};
};

// File descriptors that the page's process inherits.
constexpr int inheritedPageSocket = 3, inheritedPagePicture = 4;

// One end of the connection between the game and the process that shows a page. Non-blocking on both ends.
class PageChannel {
public:
    explicit PageChannel(int socket) : _socket(socket) {}
    ~PageChannel();
    PageChannel(const PageChannel&) = delete;
    PageChannel& operator=(const PageChannel&) = delete;

    void Send(const PageMessage& message);
    std::optional<PageMessage> Receive(); // nothing if none has arrived
    bool IsOpen() const { return _open; } // false after the other end has closed

private:
    void Write();
    void Read();

    int _socket;
    bool _open = true;
    std::string _outgoing, _incoming;
};

} // namespace engine
