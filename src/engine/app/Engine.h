#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

struct EngineOptions {
    std::int32_t width = 1280, height = 720;
    bool window = false; // without one it draws into memory and goes only where Advance takes it
    std::string title = "Brightmere";
    std::string version = "1.0.0", packageName = "com.torvane.brightmere";
    // The folder of built-in resources; empty for none.
    std::string resources = {};
};

// The running engine. Make one, build the first objects, and let it run; everything else is reached through the static
// classes of the layer, which work as long as it lives. One at a time.
//
//     engine::Engine engine({.window = true});
//     engine::SceneObject::Create("Main").AddComponent<Main>();
//     engine.Run();
class Engine {
public:
    // Throws std::runtime_error with one line for the user when there is no display or no fitting graphics driver.
    explicit Engine(const EngineOptions& options);
    ~Engine(); // tells every component to quit, then destroys all objects

    void Run();                  // frames in real time, until the window closes or the game quits
    void Advance(float seconds); // one frame
    void Paint();                // once more, as things stand
    bool IsQuitting() const;

private:
    struct State;
    std::unique_ptr<State> _state;
};

} // namespace engine
