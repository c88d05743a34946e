#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

// The desktop window and its OpenGL ES context, which stays current during its lifetime. Forwards events to Input,
// Screen and Application.
class Window {
public:
    // Throws std::runtime_error with a one-line message for the user.
    Window(const std::string& title, std::int32_t width, std::int32_t height);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    void ReadEvents();
    void WaitForEvents() const; // blocks until there is an event
    void ShowFrame();           // presents the rendered frame
    bool KeepsFrames() const;   // whether the back buffer keeps its content after a swap
    bool IsInBackground() const;

    std::int32_t GetPixelWidth() const;
    std::int32_t GetPixelHeight() const;
    float GetDpi() const;
    void Resize(std::int32_t width, std::int32_t height); // within the limits of the desktop
    void SetFullScreen(bool fullScreen);
    void SetAwake(bool awake);
    void SetVerticalSync(bool enabled);

private:
    struct State;
    std::unique_ptr<State> _state;
};

} // namespace engine
