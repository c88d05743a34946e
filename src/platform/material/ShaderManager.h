#pragma once

#include <memory>
#include <string_view>

namespace engine {
class Shader;
}

namespace game {

class IResource;

// Finds the game's shaders by name.
class ShaderManager {
public:
    static void Initialize() {}
    static void Terminate();
    static void LoadRequest(std::string_view filename);
    static bool IsReady();
    // Returns null if neither the loaded shaders nor the engine's built-in ones have this name.
    static std::shared_ptr<const engine::Shader> Find(std::string_view name);

private:
    static std::shared_ptr<IResource> _resource;
};

} // namespace game
