#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class IResource;

// Loads a menu's textures (icons, portraits, banners) when they are requested, and keeps them in a cache of fixed size.
// If the cache is full, the least recently requested texture is released, and must not be displayed any more.
//
//     UIResourceManager _icons{20};
//     ...
//     image.setImageResource(_icons.startLoading("104_icon_12"));
class UIResourceManager {
public:
    explicit UIResourceManager(std::int32_t size, std::string folder = "ui/");
    ~UIResourceManager() { deleteAll(); }
    UIResourceManager(const UIResourceManager&) = delete;

    // Loads a whole file, or a single image of a bundle if `imageName` is given. Returns null if the cache has size 0.
    std::shared_ptr<IResource> startLoading(std::string_view fileName, std::string_view imageName = {});
    // Returns null if the file isn't loaded.
    std::shared_ptr<IResource> getResource(std::string_view fileName, std::string_view imageName = {});
    void deleteAll();

private:
    struct ManagedFile {
        std::string fileName, imageName;
        std::shared_ptr<IResource> iResource;
        std::int64_t lastUse; // value of useCount at the last request
    };

    std::vector<ManagedFile> managedFile;
    std::size_t fileMax;
    std::string imagePath;
    std::int64_t useCount = 0;
};

} // namespace game
