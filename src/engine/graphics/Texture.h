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

// Something that a shader can sample. Rows go from the bottom up, as texture coordinates do.
class Texture : public Asset {
public:
    ~Texture() override;

    std::int32_t GetWidth() const { return _width; }
    std::int32_t GetHeight() const { return _height; }
    void SetWrap(TextureWrap wrap) { SetWrap(wrap, wrap); }
    void SetWrap(TextureWrap sideways, TextureWrap upwards);
    void SetFilter(TextureFilter filter);

    std::uint32_t GetHandle() const { // the graphics library's name for it
        if (!_handle)
            Upload();
        return _handle;
    }

protected:
    Texture(std::int32_t width, std::int32_t height) : _width(width), _height(height) {}
    virtual void Upload() const {} // what isn't in the graphics library yet
    void Configure() const;        // as SetWrap and SetFilter said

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
    // PNG or JPEG; null when the bytes are neither. While nobody sees the screen, it only keeps them until something is
    // drawn with it.
    static std::shared_ptr<Texture2D> Load(std::span<const std::uint8_t> bytes, bool mipmaps = false);
    static std::shared_ptr<Texture2D> GetWhite();

    // Replaces a part of the picture, as the glyph atlas does.
    void Update(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height,
                std::span<const std::uint8_t> pixels);

private:
    void Upload() const override;
    void Upload(const std::uint8_t* pixels) const; // null for an empty picture

    TextureFormat _format = TextureFormat::Rgba32;
    bool _hasMipmaps = false;
    mutable std::vector<std::uint8_t> _file; // until it is uploaded
};

// A picture that cameras draw into.
class RenderTexture final : public Texture {
public:
    RenderTexture(std::int32_t width, std::int32_t height, bool depth = true);
    ~RenderTexture() override;

    std::uint32_t GetFramebuffer() const { return isWindow ? 0 : _framebuffer; }
    std::uint32_t GetDepthHandle() const { return _depth; } // a texture too; 0 without depth
    // Four bytes a pixel, from the bottom row up.
    std::vector<std::uint8_t> Read() const;
    std::vector<std::uint8_t> Read(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height) const;

    bool isWindow = false; // cameras draw into the window instead

private:
    std::uint32_t _framebuffer = 0, _depth = 0;
};

} // namespace engine
