/*
 * Allocates a framebuffer with multisampled color and depth buffers in the size of a texture, and
 * copies a rectangle of it into such a texture on request. The size is fixed, so Fits() tells
 * whether the target still matches a texture and sample count.
 */
#include "engine/graphics/MultisampleTarget.h"

#include "engine/graphics/Texture.h"

#include <algorithm>

#include <epoxy/gl.h>

namespace engine {

MultisampleTarget::MultisampleTarget(const RenderTexture& picture, std::int32_t samples)
    : _width(picture.GetWidth()), _height(picture.GetHeight()), _samples(samples) {
    GLint most = 0;
    glGetIntegerv(GL_MAX_SAMPLES, &most);
    glGenFramebuffers(1, &_framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer);
    const auto attach = [&](std::uint32_t& buffer, std::uint32_t format, std::uint32_t place) {
        glGenRenderbuffers(1, &buffer);
        glBindRenderbuffer(GL_RENDERBUFFER, buffer);
        // The driver's limit is applied only here. `_samples` keeps the requested number, so that
        // Fits() still accepts a request for 8 if the driver offers 4.
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, std::min(samples, most), format, _width, _height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
    };
    attach(_color, GL_RGBA8, GL_COLOR_ATTACHMENT0);
    attach(_depth, GL_DEPTH_COMPONENT24, GL_DEPTH_ATTACHMENT);
}

MultisampleTarget::~MultisampleTarget() {
    glDeleteFramebuffers(1, &_framebuffer);
    glDeleteRenderbuffers(1, &_color);
    glDeleteRenderbuffers(1, &_depth);
}

bool MultisampleTarget::Fits(const RenderTexture& picture, std::int32_t samples) const {
    return picture.GetWidth() == _width && picture.GetHeight() == _height && samples == _samples;
}

void MultisampleTarget::Resolve(const RenderTexture& picture, std::int32_t x, std::int32_t y, std::int32_t width,
                                std::int32_t height) const {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, _framebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, picture.GetFramebuffer());
    // Multisampled sources can't be scaled, so both rectangles are equal. Depth can only be copied
    // with GL_NEAREST.
    glBlitFramebuffer(x, y, x + width, y + height, x, y, x + width, y + height,
                      GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT, GL_NEAREST);
}

} // namespace engine
