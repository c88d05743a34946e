#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

class Material;
class RenderSource;
class RenderTexture;
class Texture;

struct FrameStatistics {
    std::int32_t drawCalls = 0, triangles = 0;
    std::int32_t waiting = 0; // draw calls skipped because their shaders will be compiled in later frames
};

// The renderer. Everything visible is rendered through this class.
class Graphics {
public:
    static void AddSource(RenderSource& source);
    static void RemoveSource(RenderSource& source);

    // Renders `source` to all of `target` (null: the screen) with the material. `source` becomes its main texture.
    static void Blit(const std::shared_ptr<const Texture>& source, const std::shared_ptr<RenderTexture>& target,
                     const Material* material = nullptr, std::int32_t pass = 0); // -1: all passes
    // Copies a texture onto the screen without blending. `area` is in pixels from the lower left.
    static void DrawOver(const Texture& picture, const Rect& area);
    // Returns a texture from a pool. It returns to the pool when it is no longer in use.
    static std::shared_ptr<RenderTexture> GetTemporary(std::int32_t width, std::int32_t height, bool depth = false);

    // Number of samples per pixel for anti-aliasing (MSAA), for perspective cameras only; 0 disables it.
    static void SetAntiAliasing(std::int32_t samples);

    static const FrameStatistics& GetStatistics(); // of the last frame

    // Called by the engine. If there is no OpenGL context yet, Initialize creates an off-screen one.
    static void Initialize(std::int32_t width, std::int32_t height);
    static void Terminate();
    static void Resize(std::int32_t width, std::int32_t height);
    static void RenderFrame();            // renders all cameras to the screen texture
    static void SetScreenSeen(bool seen); // if false, only cameras with a target texture render
    static bool IsScreenSeen();
    // Like SetScreenSeen(false), but textures are still decoded in the background.
    static void SetMinimised(bool minimised);
    // Scales the frame to a window of this size. `keeps`: the window keeps its content, so later frames can be rendered
    // to it directly, without a copy.
    static void Show(std::int32_t width, std::int32_t height, bool keeps);
    static const std::shared_ptr<RenderTexture>& GetScreen(); // only for reading, not as a texture for materials
    static bool SavePicture(const std::string& path);         // saves the last frame as PNG
    static bool IsRunning();                                  // graphics resources may only be freed while this is true

private:
    struct State;
    static std::unique_ptr<State> _state;
};

} // namespace engine
