#pragma once

#include <memory>
#include <string_view>

namespace game {

class IResource;

// Keeps the game's shaders loaded.
class ShaderManager {
public:
    static void Initialize() {}
    static void Terminate();
    static void LoadRequest(std::string_view filename);
    static bool IsReady();

private:
    static std::shared_ptr<IResource> _resource;
};

} // namespace game
