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
    std::int32_t waiting = 0; // draw calls left to later frames, in which their shaders are prepared
};

// Everything that is drawn goes through here.
class Graphics {
public:
    static void AddSource(RenderSource& source);
    static void RemoveSource(RenderSource& source);

    // Fills `target` (null for the screen) with `source` drawn through the material, whose main texture it becomes.
    static void Blit(const std::shared_ptr<const Texture>& source, const std::shared_ptr<RenderTexture>& target,
                     const Material* material = nullptr, std::int32_t pass = 0); // -1: all passes
    // Copies a picture as it is over what was drawn on the screen; `area` in pixels from the lower left.
    static void DrawOver(const Texture& picture, const Rect& area);
    // From a pool; it is back in it once nobody holds it.
    static std::shared_ptr<RenderTexture> GetTemporary(std::int32_t width, std::int32_t height, bool depth = false);

    // Smooths the edges of what cameras with a perspective draw, with so many samples for a pixel; 0 for none.
    static void SetAntiAliasing(std::int32_t samples);

    static const FrameStatistics& GetStatistics(); // of the last frame

    // For the engine. Where no driver is connected yet, Initialize connects one that needs no display.
    static void Initialize(std::int32_t width, std::int32_t height);
    static void Terminate();
    static void Resize(std::int32_t width, std::int32_t height);
    static void RenderFrame();            // every camera, into the screen's picture
    static void SetScreenSeen(bool seen); // while nobody looks, only the cameras with a picture of their own paint
    static bool IsScreenSeen();
    static void SetMinimised(bool minimised); // the same, but pictures go on loading for when it is back
    // Scales the picture into a window of that size. One that keeps what it shows can be drawn into without a copy.
    static void Show(std::int32_t width, std::int32_t height, bool keeps);
    static const std::shared_ptr<RenderTexture>& GetScreen(); // to read; no texture to draw with
    static bool SavePicture(const std::string& path);         // of the last frame, as PNG
    static bool IsRunning(); // what the driver holds may only be freed while this is true

private:
    struct State;
    static std::unique_ptr<State> _state;
};

} // namespace engine
