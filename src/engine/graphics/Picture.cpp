#include "engine/graphics/Picture.h"

#include <memory>

#include <png.h>
#include <turbojpeg.h>

namespace engine {
namespace {

constexpr std::int32_t kMostPixels = 8192; // maximum width and height

Picture RefusePicture(const char* fault) { return {0, 0, nullptr, fault}; }

const char* FindSizeFault(const Picture& picture) {
    return picture.width > kMostPixels || picture.height > kMostPixels ? "is wider or higher than 8192 pixels"
           : picture.width <= 0 || picture.height <= 0                 ? "is damaged"
                                                                       : nullptr;
}

void Reserve(Picture& picture) {
    picture.pixels = std::make_shared_for_overwrite<std::uint8_t[]>(picture.GetBytes().size());
}

Picture ReadPng(std::span<const std::uint8_t> png, bool isWhole) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&image, png.data(), png.size()))
        return RefusePicture("is damaged");
    const std::unique_ptr<png_image, void (*)(png_image*)> end(&image, png_image_free);
    Picture picture{static_cast<std::int32_t>(image.width), static_cast<std::int32_t>(image.height), {}};
    if (const char* fault = FindSizeFault(picture))
        return RefusePicture(fault);
    if (!isWhole)
        return picture;
    image.format = PNG_FORMAT_RGBA;
    image.flags |= PNG_IMAGE_FLAG_16BIT_sRGB; // otherwise, 16-bit images are treated as linear
    Reserve(picture);
    // A negative stride flips the image vertically.
    if (!png_image_finish_read(&image, nullptr, picture.pixels.get(), -picture.width * 4, nullptr))
        return RefusePicture("is damaged");
    return picture;
}

Picture ReadJpeg(std::span<const std::uint8_t> jpeg, bool isWhole) {
    const std::unique_ptr<void, int (*)(tjhandle)> decoder(tjInitDecompress(), tjDestroy);
    Picture picture;
    int sampling = 0, colors = 0;
    if (tjDecompressHeader3(decoder.get(), jpeg.data(), jpeg.size(), &picture.width, &picture.height, &sampling,
                            &colors) != 0)
        return RefusePicture("is damaged");
    if (const char* fault = FindSizeFault(picture))
        return RefusePicture(fault);
    if (colors == TJCS_CMYK || colors == TJCS_YCCK)
        return RefusePicture("is a JPEG with CMYK colours; convert it to RGB");
    if (!isWhole)
        return picture;
    Reserve(picture);
    if (tjDecompress2(decoder.get(), jpeg.data(), jpeg.size(), picture.pixels.get(), picture.width, 0, picture.height,
                      TJPF_RGBA, TJFLAG_BOTTOMUP) != 0)
        return RefusePicture("is damaged");
    return picture;
}

Picture ReadPicture(std::span<const std::uint8_t> bytes, bool isWhole) {
    if (bytes.size() > 2 && bytes[0] == 0xFF && bytes[1] == 0xD8)
        return ReadJpeg(bytes, isWhole);
    constexpr std::size_t signature = 8;
    if (bytes.size() >= signature && png_sig_cmp(bytes.data(), 0, signature) == 0)
        return ReadPng(bytes, isWhole);
    return RefusePicture("is neither a PNG nor a JPEG image");
}

} // namespace

Picture Picture::Decode(std::span<const std::uint8_t> bytes) { return ReadPicture(bytes, true); }
Picture Picture::ReadSize(std::span<const std::uint8_t> bytes) { return ReadPicture(bytes, false); }

} // namespace engine
