#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

struct EngineOptions {
    std::int32_t width = 1280, height = 720;
    bool window = false; // if false, runs headless: renders to memory, and only advances by Advance()
    std::string title = "Brightmere";
    std::string version = "1.0.0", packageName = "com.torvane.brightmere";
    // Folder of the built-in resources. If empty, there are none.
    std::string resources = {};
};

// The running engine. Create one, add the first objects, and call Run(). Everything else is accessed through the
// engine's static classes, which are valid during its lifetime. Only one can exist at a time.
//
//     engine::Engine engine({.window = true});
//     engine::SceneObject::Create("Main").AddComponent<Main>();
//     engine.Run();
class Engine {
public:
    // Throws std::runtime_error with a one-line message for the user if there is no display or no suitable graphics
    // driver.
    explicit Engine(const EngineOptions& options);
    ~Engine(); // notifies all components, then destroys all objects

    void Run();                  // runs in real time until the window is closed or the game quits
    void Advance(float seconds); // runs a single frame
    void Paint();                // renders the current state again
    bool IsQuitting() const;

private:
    struct State;
    std::unique_ptr<State> _state;
};

} // namespace engine
