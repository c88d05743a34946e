/*
 * Creates an OpenGL ES 3 context through EGL without any window or display, and makes it current
 * on the calling thread. With no surface attached, rendering has to go to framebuffer objects.
 */
#include "engine/graphics/GlContext.h"

#include <stdexcept>

#include <epoxy/egl.h>

namespace engine {

GlContext::GlContext() {
    _display = eglGetPlatformDisplayEXT(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
    if (!_display || !eglInitialize(_display, nullptr, nullptr))
        throw std::runtime_error("No graphics driver can render without a display. Install the package libegl-mesa0.");
    eglBindAPI(EGL_OPENGL_ES_API);
    // Surface type 0 also accepts configurations that can't draw to windows, which EGL would
    // otherwise require by default.
    const EGLint wanted[] = {EGL_SURFACE_TYPE, 0, EGL_RENDERABLE_TYPE, EGL_OPENGL_ES3_BIT, EGL_NONE};
    const EGLint version[] = {EGL_CONTEXT_MAJOR_VERSION, 3, EGL_NONE};
    EGLConfig config = nullptr;
    EGLint count = 0;
    if (eglChooseConfig(_display, wanted, &config, 1, &count) && count > 0)
        _context = eglCreateContext(_display, config, EGL_NO_CONTEXT, version);
    if (!_context || !eglMakeCurrent(_display, EGL_NO_SURFACE, EGL_NO_SURFACE, _context)) {
        // The destructor doesn't run when a constructor throws, so the display must be closed
        // here.
        eglTerminate(_display);
        throw std::runtime_error(
            "The graphics driver doesn't support OpenGL ES 3. Update it, or install the package libgl1-mesa-dri.");
    }
}

GlContext::~GlContext() {
    // A context that is still current would only be marked for deletion, so it is released first.
    eglMakeCurrent(_display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
    eglDestroyContext(_display, _context);
    eglTerminate(_display);
}

bool IsSoftwareDriver(std::string_view renderer) {
    return renderer.starts_with("llvmpipe") || renderer.starts_with("softpipe") || renderer.starts_with("Software");
}

} // namespace engine
