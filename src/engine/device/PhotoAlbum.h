#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

// Saves images to the device's photo albums.
class PhotoAlbum : public DeviceService<PhotoAlbum> {
public:
    static std::unique_ptr<PhotoAlbum> CreateForDesktop(); // saves to Paths::GetPictures for any album

    // Copies the file to the album. Returns 1 on success.
    virtual std::int32_t SaveToPhotosAlbum(const std::string& path, const std::string& fileName,
                                           const std::string& album) = 0;
};

} // namespace engine
