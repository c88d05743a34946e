#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class IResource;

// The pictures that a menu loads when it needs them: icons, portraits, banners. It holds so many of them; the one that
// nobody asked for longest then gives way, so nothing may show that any more.
//
//     UIResourceManager _icons{20};
//     ...
//     image.setImageResource(_icons.startLoading("104_icon_12"));
class UIResourceManager {
public:
    explicit UIResourceManager(std::int32_t size, std::string folder = "ui/");
    ~UIResourceManager() { deleteAll(); }
    UIResourceManager(const UIResourceManager&) = delete;

    // Loads a whole file, or one image out of a pack when `imageName` is given. Null for a manager of size 0.
    std::shared_ptr<IResource> startLoading(std::string_view fileName, std::string_view imageName = {});
    // Null for what isn't loaded.
    std::shared_ptr<IResource> getResource(std::string_view fileName, std::string_view imageName = {});
    void deleteAll();

private:
    struct ManagedFile {
        std::string fileName, imageName;
        std::shared_ptr<IResource> iResource;
        std::int64_t lastUse; // by useCount
    };

    std::vector<ManagedFile> managedFile;
    std::size_t fileMax;
    std::string imagePath;
    std::int64_t useCount = 0;
};

} // namespace game
