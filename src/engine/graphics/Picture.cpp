#include "engine/graphics/Picture.h"

#include <memory>

#include <png.h>
#include <turbojpeg.h>

namespace engine {
namespace {

using JpegDecoder = std::unique_ptr<void, int (*)(tjhandle)>;

bool HasGoodSize(const Picture& picture) {
    return picture.width > 0 && picture.height > 0 && picture.width <= 8192 && picture.height <= 8192;
}

bool Reserve(Picture& picture) {
    if (!HasGoodSize(picture))
        return false;
    picture.pixels = std::make_shared_for_overwrite<std::uint8_t[]>(picture.GetBytes().size());
    return true;
}

bool ReadJpegSize(const JpegDecoder& decoder, std::span<const std::uint8_t> jpeg, Picture& picture) {
    int sampling = 0, colors = 0;
    return tjDecompressHeader3(decoder.get(), jpeg.data(), jpeg.size(), &picture.width, &picture.height, &sampling,
                               &colors) == 0;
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
    if (!png_image_finish_read(&image, nullptr, picture.pixels.get(), -picture.width * 4, nullptr))
        return {};
    return picture;
}

Picture DecodeJpeg(std::span<const std::uint8_t> jpeg) {
    const JpegDecoder decoder(tjInitDecompress(), tjDestroy);
    Picture picture;
    if (!ReadJpegSize(decoder, jpeg, picture) || !Reserve(picture))
        return {};
    if (tjDecompress2(decoder.get(), jpeg.data(), jpeg.size(), picture.pixels.get(), picture.width, 0, picture.height,
                      TJPF_RGBA, TJFLAG_BOTTOMUP) != 0)
        return {};
    return picture;
}

bool IsJpeg(std::span<const std::uint8_t> bytes) { return bytes.size() > 2 && bytes[0] == 0xFF && bytes[1] == 0xD8; }

} // namespace

Picture Picture::Decode(std::span<const std::uint8_t> bytes) {
    return IsJpeg(bytes) ? DecodeJpeg(bytes) : DecodePng(bytes);
}

Picture Picture::ReadSize(std::span<const std::uint8_t> bytes) {
    Picture picture;
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (IsJpeg(bytes)) {
        ReadJpegSize(JpegDecoder(tjInitDecompress(), tjDestroy), bytes, picture);
    } else if (png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) {
        picture = {static_cast<std::int32_t>(image.width), static_cast<std::int32_t>(image.height), {}};
        png_image_free(&image);
    }
    return HasGoodSize(picture) ? picture : Picture();
}

} // namespace engine
