#pragma once

#include <string_view>

namespace engine {

// The connection to the graphics driver (OpenGL ES 3). It is current on the thread that makes it, as long as it lives;
// everything in this folder needs one. Throws std::runtime_error where the driver can't do it.
class GlContext {
public:
    GlContext(); // without a display: draws into textures only
    ~GlContext();
    GlContext(const GlContext&) = delete;
    GlContext& operator=(const GlContext&) = delete;

private:
    void* _display = nullptr;
    void* _context = nullptr;
};

// Whether the processor does what a graphics card should, by the name that the driver gives as GL_RENDERER.
bool IsSoftwareDriver(std::string_view renderer);

} // namespace engine
