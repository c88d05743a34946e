#pragma once

#include <string_view>

namespace engine {

// An OpenGL ES 3 context, which is current on the creating thread during its lifetime. Everything in this folder
// requires one. Throws std::runtime_error if the driver doesn't support it.
class GlContext {
public:
    GlContext(); // off-screen, without a display
    ~GlContext();
    GlContext(const GlContext&) = delete;
    GlContext& operator=(const GlContext&) = delete;

private:
    void* _display = nullptr;
    void* _context = nullptr;
};

// Whether this is a software renderer, according to its GL_RENDERER string.
bool IsSoftwareDriver(std::string_view renderer);

} // namespace engine
