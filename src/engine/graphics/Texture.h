#pragma once

#include "engine/assets/Asset.h"
#include "engine/graphics/Picture.h"
#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace engine {

enum class TextureWrap { Repeat, Clamp, Mirror };
enum class TextureFilter { Point, Bilinear, Trilinear };
enum class TextureFormat { Rgba32, Rgb565, Alpha8 };

// Base class of textures that shaders can sample. Rows are stored from the bottom up, like texture coordinates.
class Texture : public Asset {
public:
    ~Texture() override;

    std::int32_t GetWidth() const { return _width; }
    std::int32_t GetHeight() const { return _height; }
    void SetWrap(TextureWrap wrap) { SetWrap(wrap, wrap); }
    void SetWrap(TextureWrap sideways, TextureWrap upwards);
    void SetFilter(TextureFilter filter);

    std::uint32_t GetHandle() const { // the OpenGL name
        if (!_handle)
            Upload();
        return _handle;
    }

protected:
    Texture(std::int32_t width, std::int32_t height) : _width(width), _height(height) {}
    virtual void Upload() const {} // uploads pending data
    void Configure() const;        // applies wrap mode and filter

    std::int32_t _width, _height;
    mutable std::uint32_t _handle = 0;

private:
    TextureWrap _sideways = TextureWrap::Repeat, _upwards = TextureWrap::Repeat;
    TextureFilter _filter = TextureFilter::Bilinear;
};

class Texture2D final : public Texture {
public:
    Texture2D(std::int32_t width, std::int32_t height, TextureFormat format, std::span<const std::uint8_t> pixels);
    explicit Texture2D(const Picture& picture, bool mipmaps = false);
    // Loads PNG or JPEG, and returns null for other data. While the screen isn't rendered, decoding is deferred until
    // the texture is used.
    static std::shared_ptr<Texture2D> Load(std::span<const std::uint8_t> bytes, bool mipmaps = false);
    static std::shared_ptr<Texture2D> GetWhite();

    // Replaces a part of the texture, for example in the glyph atlas.
    void Update(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height,
                std::span<const std::uint8_t> pixels);

private:
    void Upload() const override;
    void Upload(const std::uint8_t* pixels) const; // null: no initial content

    TextureFormat _format = TextureFormat::Rgba32;
    bool _hasMipmaps = false;
    mutable std::vector<std::uint8_t> _file; // encoded image, until it is uploaded
};

// A texture that cameras can render to.
class RenderTexture final : public Texture {
public:
    RenderTexture(std::int32_t width, std::int32_t height, bool depth = true);
    ~RenderTexture() override;

    std::uint32_t GetFramebuffer() const { return isWindow ? 0 : _framebuffer; }
    std::uint32_t GetDepthHandle() const { return _depth; } // OpenGL name of the depth texture, or 0
    // Returns 4 bytes per pixel, from the bottom row up.
    std::vector<std::uint8_t> Read() const;
    std::vector<std::uint8_t> Read(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height) const;

    bool isWindow = false; // cameras render directly to the window instead

private:
    std::uint32_t _framebuffer = 0, _depth = 0;
};

} // namespace engine
