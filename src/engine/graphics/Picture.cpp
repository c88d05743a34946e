#include "engine/graphics/Picture.h"

#include <cstddef>
#include <memory>

#include <png.h>
#include <turbojpeg.h>

namespace engine {
namespace {

bool Reserve(Picture& picture) {
    if (picture.width < 1 || picture.height < 1 || picture.width > 8192 || picture.height > 8192)
        return false;
    picture.pixels.resize(static_cast<std::size_t>(picture.width) * static_cast<std::size_t>(picture.height) * 4);
    return true;
}

Picture DecodePng(std::span<const std::uint8_t> png) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&image, png.data(), png.size()))
        return {};
    image.format = PNG_FORMAT_RGBA;
    Picture picture{static_cast<std::int32_t>(image.width), static_cast<std::int32_t>(image.height), {}};
    if (!Reserve(picture)) {
        png_image_free(&image);
        return {};
    }
    // A negative stride turns the rows over.
    if (!png_image_finish_read(&image, nullptr, picture.pixels.data(), -picture.width * 4, nullptr))
        return {};
    return picture;
}

Picture DecodeJpeg(std::span<const std::uint8_t> jpeg) {
    const std::unique_ptr<void, int (*)(tjhandle)> decoder(tjInitDecompress(), tjDestroy);
    Picture picture;
    int sampling = 0, colors = 0;
    if (tjDecompressHeader3(decoder.get(), jpeg.data(), jpeg.size(), &picture.width, &picture.height, &sampling,
                            &colors) != 0 ||
        !Reserve(picture))
        return {};
    if (tjDecompress2(decoder.get(), jpeg.data(), jpeg.size(), picture.pixels.data(), picture.width, 0, picture.height,
                      TJPF_RGBA, TJFLAG_BOTTOMUP) != 0)
        return {};
    return picture;
}

} // namespace

Picture Picture::Decode(std::span<const std::uint8_t> bytes) {
    const bool jpeg = bytes.size() > 2 && bytes[0] == 0xFF && bytes[1] == 0xD8;
    return jpeg ? DecodeJpeg(bytes) : DecodePng(bytes);
}

} // namespace engine
