#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

// The user's pictures.
class PhotoAlbum : public DeviceService<PhotoAlbum> {
public:
    static std::unique_ptr<PhotoAlbum> CreateForDesktop(); // the folder of Paths::GetPictures, whatever the album

    // Puts a copy of the file there. 1 when that went well.
    virtual std::int32_t SaveToPhotosAlbum(const std::string& path, const std::string& fileName,
                                           const std::string& album) = 0;
};

} // namespace engine
