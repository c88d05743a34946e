/*
 * Creates OpenGL textures, fills them with pixels and reads render targets back. A texture loaded
 * while the screen isn't seen keeps its encoded bytes and a handle of 0; the first GetHandle call
 * decodes and uploads them. Wrap mode and filter are stored in the object and reach OpenGL through
 * Configure once there is a handle. Render textures get their storage and framebuffer in the
 * constructor.
 */
#include "engine/graphics/Texture.h"

#include "engine/graphics/Graphics.h"
#include "engine/graphics/Picture.h"

#include <utility>

#include <epoxy/gl.h>

namespace engine {
namespace {

// Uploads use a separate texture unit, to keep the bindings for rendering.
void BindTextureToChange(std::uint32_t handle) {
    // Unit 15 stays active afterwards, so code that binds a texture for drawing must select its
    // own unit first.
    glActiveTexture(GL_TEXTURE15);
    glBindTexture(GL_TEXTURE_2D, handle);
}

// The new texture stays bound, so the caller can define its storage directly.
std::uint32_t CreateTextureHandle() {
    std::uint32_t handle = 0;
    glGenTextures(1, &handle);
    BindTextureToChange(handle);
    return handle;
}

} // namespace

Texture::~Texture() {
    // A texture can outlive the renderer, and then makes no OpenGL call.
    if (_handle && Graphics::IsRunning())
        glDeleteTextures(1, &_handle);
}

void Texture::SetWrap(TextureWrap sideways, TextureWrap upwards) {
    _sideways = sideways;
    _upwards = upwards;
    Configure();
}

void Texture::SetFilter(TextureFilter filter) {
    _filter = filter;
    Configure();
}

void Texture::Configure() const {
    // Settings made before the upload wait in the fields, since Upload ends with a call to this
    // method.
    if (!_handle)
        return;
    BindTextureToChange(_handle);
    // In the order of TextureWrap, whose values are the indices.
    constexpr GLint wraps[] = {GL_REPEAT, GL_CLAMP_TO_EDGE, GL_MIRRORED_REPEAT};
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wraps[static_cast<int>(_sideways)]);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wraps[static_cast<int>(_upwards)]);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, _filter == TextureFilter::Point ? GL_NEAREST : GL_LINEAR);
    // Trilinear reads between mipmap levels, so the texture must have them; otherwise OpenGL
    // treats it as incomplete.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                    _filter == TextureFilter::Point      ? GL_NEAREST
                    : _filter == TextureFilter::Bilinear ? GL_LINEAR
                                                         : GL_LINEAR_MIPMAP_LINEAR);
}

Texture2D::Texture2D(std::int32_t width, std::int32_t height, TextureFormat format,
                     std::span<const std::uint8_t> pixels)
    : Texture(width, height), _format(format) {
    // Only the pointer is passed on, so the span must hold the whole image unless it is null: 10 x
    // 4 pixels take 160 bytes as Rgba32, 80 as Rgb565 and 40 as Alpha8.
    Upload(pixels.data());
}

Texture2D::Texture2D(const Picture& picture, bool mipmaps)
    : Texture(picture.width, picture.height), _hasMipmaps(mipmaps) {
    if (mipmaps)
        SetFilter(TextureFilter::Trilinear);
    // A picture of which only the size was read has no pixels. The handle then stays 0, which
    // makes GetHandle upload later.
    if (picture.pixels)
        Upload(picture.pixels.get());
}

// The exchange empties _file, so the encoded bytes are freed after the upload. If decoding gives
// no pixels, storage is still allocated, and the handle prevents another attempt.
void Texture2D::Upload() const { Upload(Picture::Decode(std::exchange(_file, {})).pixels.get()); }

void Texture2D::Upload(const std::uint8_t* pixels) const {
    _handle = CreateTextureHandle();
    // Rows have no padding. With the default alignment of 4, a row of 3 Alpha8 pixels would be
    // read as 4 bytes and the image would be skewed.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    if (_format == TextureFormat::Alpha8) {
        glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, _width, _height, 0, GL_RED, GL_UNSIGNED_BYTE, pixels);
        // The single channel is stored as red, but shaders read it as white with that alpha: a
        // byte of 128 becomes (1, 1, 1, 0.5).
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_R, GL_ONE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_G, GL_ONE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_B, GL_ONE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_A, GL_RED);
    } else if (_format == TextureFormat::Rgb565) {
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGB565, _width, _height, 0, GL_RGB, GL_UNSIGNED_SHORT_5_6_5, pixels);
    } else {
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, _width, _height, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
    }
    if (_hasMipmaps)
        glGenerateMipmap(GL_TEXTURE_2D);
    // Needed even for default settings: OpenGL's initial minifying filter expects mipmaps, and a
    // texture without them would be incomplete.
    Configure();
}

std::shared_ptr<Texture2D> Texture2D::Load(std::span<const std::uint8_t> bytes, bool mipmaps) {
    const bool isSeen = Graphics::IsScreenSeen();
    const Picture picture = isSeen ? Picture::Decode(bytes) : Picture::ReadSize(bytes);
    // A width of 0 means that the data can't be read. Missing pixels count as a failure only if
    // decoding was requested.
    if (picture.width == 0 || (isSeen && !picture.pixels))
        return nullptr;
    const auto texture = std::make_shared<Texture2D>(picture, mipmaps);
    // Copied because the caller's bytes may be gone when the texture is first used.
    if (!isSeen)
        texture->_file.assign(bytes.begin(), bytes.end());
    return texture;
}

std::shared_ptr<Texture2D> Texture2D::GetWhite() {
    static std::weak_ptr<Texture2D> shared; // owned by the renderer while it is running
    std::shared_ptr<Texture2D> white = shared.lock();
    if (!white) {
        const std::uint8_t pixel[] = {255, 255, 255, 255};
        shared = white = std::make_shared<Texture2D>(1, 1, TextureFormat::Rgba32, pixel);
    }
    return white;
}

void Texture2D::Update(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height,
                       std::span<const std::uint8_t> pixels) {
    // GetHandle first runs a pending upload, which would otherwise overwrite this part later.
    BindTextureToChange(GetHandle());
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    const GLenum channels = _format == TextureFormat::Alpha8   ? GL_RED
                            : _format == TextureFormat::Rgb565 ? GL_RGB
                                                               : GL_RGBA;
    const GLenum type = _format == TextureFormat::Rgb565 ? GL_UNSIGNED_SHORT_5_6_5 : GL_UNSIGNED_BYTE;
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, channels, type, pixels.data());
}

RenderTexture::RenderTexture(std::int32_t width, std::int32_t height, bool depth) : Texture(width, height) {
    _handle = CreateTextureHandle();
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    // Both calls bind the colour texture again, so they must come before the depth texture is
    // created, whose parameters go to the bound texture.
    SetFilter(TextureFilter::Bilinear);
    SetWrap(TextureWrap::Clamp);
    if (depth) {
        _depth = CreateTextureHandle();
        glTexImage2D(GL_TEXTURE_2D, 0, GL_DEPTH_COMPONENT24, width, height, 0, GL_DEPTH_COMPONENT, GL_UNSIGNED_INT,
                     nullptr);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    }
    glGenFramebuffers(1, &_framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _handle, 0);
    if (depth)
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, _depth, 0);
    // New storage has undefined content, and an active scissor rectangle would limit the clear to
    // a part of it. The framebuffer stays bound afterwards.
    glDisable(GL_SCISSOR_TEST);
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
}

RenderTexture::~RenderTexture() {
    if (!Graphics::IsRunning())
        return;
    // The colour texture is deleted by the base destructor, which runs next.
    glDeleteFramebuffers(1, &_framebuffer);
    if (_depth)
        glDeleteTextures(1, &_depth);
}

std::vector<std::uint8_t> RenderTexture::Read() const { return Read(0, 0, _width, _height); }
std::vector<std::uint8_t> RenderTexture::Read(std::int32_t x, std::int32_t y, std::int32_t width,
                                              std::int32_t height) const {
    // The cast comes first so that the whole product is calculated as size_t.
    std::vector<std::uint8_t> pixels(static_cast<std::size_t>(width) * height * 4);
    glBindFramebuffer(GL_FRAMEBUFFER, GetFramebuffer());
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(x, y, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    return pixels;
}

} // namespace engine
