#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

// The window on the desktop, with its OpenGL ES context, which is current as long as it lives. What happens in it goes
// to Input, Screen and Application.
class Window {
public:
    // Throws std::runtime_error with one line for the user.
    Window(const std::string& title, std::int32_t width, std::int32_t height);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    void ReadEvents();
    void WaitForEvents() const; // until there are some
    void ShowFrame();           // what the context has drawn
    bool KeepsFrames() const;   // whether the context still has the last one when it draws the next
    bool IsInBackground() const;

    std::int32_t GetPixelWidth() const;
    std::int32_t GetPixelHeight() const;
    float GetDpi() const;
    void Resize(std::int32_t width, std::int32_t height); // as far as the desktop allows
    void SetFullScreen(bool fullScreen);
    void SetAwake(bool awake);
    void SetVerticalSync(bool enabled);

private:
    struct State;
    std::unique_ptr<State> _state;
};

} // namespace engine
