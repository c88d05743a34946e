#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>

namespace engine {

enum class PageMessageKind : std::uint32_t {
    // From the game: what WebView's functions say.
    LoadData, // data, mime type, encoding, base address
    LoadHTMLString,
    LoadURL,
    PostURL, // address, form data
    StopLoading,
    Reload,
    GoBack,
    GoForward,
    EvaluateJS,
    SetVisible,
    SetSize, // width and height in pixels, and a hundred times the pixels that make one of the page's
    SetScalesPageToFit,
    SetJavascriptInterfaceScheme,
    Answer,    // question's number, whether the game takes the address over
    DrawnNext, // the last picture was taken, so there can be another
    Touch,     // finger, 1 for down, 2 for moved and 3 for up, x, y
    MovePointer,
    PressPointer, // button from 1, whether it is held, x, y
    Scroll,       // x, y, and by how many pixels to the right and up
    PressKey,     // an X11 keysym
    Type,

    // From the page.
    Question, // number, whether the player touched for it; address that is about to load
    DidFailLoading,
    DidFinishLoading,
    JSCallback,
    History, // whether it can go back and forward
    Picture, // width, height: in the shared memory, rows from the bottom up, four bytes a pixel
};

struct PageMessage {
    PageMessageKind kind;
    std::array<std::int32_t, 4> numbers{};
    std::array<std::string, 4> texts{};
};

// The files with which the page's process starts.
constexpr int inheritedPageSocket = 3, inheritedPagePicture = 4;

// One end of the connection between the game and the process that shows a page. Neither end ever waits for the other.
class PageChannel {
public:
    explicit PageChannel(int socket) : _socket(socket) {}
    ~PageChannel();
    PageChannel(const PageChannel&) = delete;
    PageChannel& operator=(const PageChannel&) = delete;

    void Send(const PageMessage& message);
    std::optional<PageMessage> Receive(); // nothing when none is there yet
    bool IsOpen() const { return _open; } // false once the other end is gone

private:
    void Write();
    void Read();

    int _socket;
    bool _open = true;
    std::string _outgoing, _incoming;
};

} // namespace engine
