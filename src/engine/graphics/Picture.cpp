/*
 * Turns the bytes of a PNG or JPEG file into bottom-up RGBA pixels, or only measures the image.
 * Both public functions go through ReadPicture, which picks a reader by the first bytes of the
 * file, and `isWhole` tells that reader whether to continue after the header. A reader checks the
 * size before it allocates the pixels. An invalid file gives a Picture with size 0, null pixels
 * and a text in `fault`.
 */
#include "engine/graphics/Picture.h"

#include <algorithm>
#include <memory>
#include <string_view>
#include <vector>

#include <png.h>
#include <turbojpeg.h>

namespace engine {
namespace {

constexpr std::int32_t kMostPixels = 8192; // maximum width and height
constexpr std::size_t kPngSignature = 8;   // bytes

// Only the pointer is stored, so `fault` must outlive the picture, as string literals do.
Picture RefusePicture(const char* fault) { return {0, 0, nullptr, fault}; }

// Returns null if the size is acceptable. The largest image takes 8192 * 8192 * 4 = 268,435,456
// bytes, so row lengths and byte counts fit in 32 bits.
const char* FindSizeFault(const Picture& picture) {
    return picture.width > kMostPixels || picture.height > kMostPixels ? "is wider or higher than 8192 pixels"
           : picture.width <= 0 || picture.height <= 0                 ? "is damaged"
                                                                       : nullptr;
}

// Call this once the width and height are set, because GetBytes computes the size from them. The
// memory is uninitialized until the decoder has filled it.
void Reserve(Picture& picture) {
    picture.pixels = std::make_shared_for_overwrite<std::uint8_t[]>(picture.GetBytes().size());
}

// Returns a PNG file without its compressed texts. The library would decompress all of them, each up to 8 MB.
std::vector<std::uint8_t> RemoveTexts(std::span<const std::uint8_t> png) {
    std::vector<std::uint8_t> result(png.begin(), png.begin() + kPngSignature);
    for (png = png.subspan(kPngSignature); png.size() > 8;) { // chunks: length, type, data, checksum
        // The length is big-endian and only counts the data: the bytes 0, 0, 0, 13 mean a chunk of
        // 13 + 12 = 25 bytes.
        const std::size_t length = std::size_t{png[0]} << 24 | png[1] << 16 | png[2] << 8 | png[3];
        const std::string_view type(reinterpret_cast<const char*>(&png[4]), 4);
        // In a truncated file, the last chunk is shorter than its length says. Taking what remains
        // ends the loop.
        const auto chunk = png.first(std::min(length + 12, png.size()));
        if (type != "zTXt" && type != "iTXt")
            result.insert(result.end(), chunk.begin(), chunk.end());
        png = png.subspan(chunk.size());
    }
    return result;
}

Picture ReadPng(std::span<const std::uint8_t> bytes, bool isWhole) {
    // The library reads from this copy until the image is finished, so it must live as long as
    // `image`.
    const std::vector<std::uint8_t> png = RemoveTexts(bytes);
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
    // Set after reading the header, which fills in the file's own format. Images without
    // transparency get an alpha of 255.
    image.format = PNG_FORMAT_RGBA;
    image.flags |= PNG_IMAGE_FLAG_16BIT_sRGB; // otherwise, 16-bit images are treated as linear
    Reserve(picture);
    // A negative stride flips the image vertically.
    if (!png_image_finish_read(&image, nullptr, picture.pixels.get(), -picture.width * 4, nullptr))
        return RefusePicture("is damaged");
    return picture;
}

// Returns at least the number of scans: the marker of a scan can't occur in compressed data.
std::int32_t CountScans(std::span<const std::uint8_t> jpeg) {
    // Metadata can contain the same two bytes, for example in an embedded preview, which raises
    // the count.
    std::int32_t count = 0;
    for (std::size_t i = 1; i < jpeg.size(); ++i)
        count += jpeg[i - 1] == 0xFF && jpeg[i] == 0xDA;
    return count;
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
    if (!isWhole) {
        picture.scans = CountScans(jpeg);
        return picture;
    }
    Reserve(picture);
    // The 0 means rows without padding, as GetBytes assumes. Stopping on warnings rejects
    // truncated files, which would otherwise be decoded partially.
    if (tjDecompress2(decoder.get(), jpeg.data(), jpeg.size(), picture.pixels.get(), picture.width, 0, picture.height,
                      TJPF_RGBA, TJFLAG_BOTTOMUP | TJFLAG_STOPONWARNING) != 0)
        return RefusePicture("is damaged");
    return picture;
}

Picture ReadPicture(std::span<const std::uint8_t> bytes, bool isWhole) {
    if (bytes.size() > 2 && bytes[0] == 0xFF && bytes[1] == 0xD8)
        return ReadJpeg(bytes, isWhole);
    // This also guarantees the 8 bytes that RemoveTexts copies without checking.
    if (bytes.size() >= kPngSignature && png_sig_cmp(bytes.data(), 0, kPngSignature) == 0)
        return ReadPng(bytes, isWhole);
    return RefusePicture("is neither a PNG nor a JPEG image");
}

} // namespace

Picture Picture::Decode(std::span<const std::uint8_t> bytes) { return ReadPicture(bytes, true); }
Picture Picture::ReadSize(std::span<const std::uint8_t> bytes) { return ReadPicture(bytes, false); }

} // namespace engine
