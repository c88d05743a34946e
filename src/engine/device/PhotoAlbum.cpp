#include "engine/device/PhotoAlbum.h"

#include "engine/app/Paths.h"

#include <filesystem>
#include <system_error>

namespace engine {
namespace {

class DesktopPhotoAlbum final : public PhotoAlbum {
public:
    std::int32_t SaveToPhotosAlbum(const std::string& path, const std::string& fileName, const std::string&) override {
        const std::filesystem::path folder = Paths::GetPictures(), name = std::filesystem::path(fileName).filename();
        std::error_code error;
        std::filesystem::create_directories(folder, error);
        // Two pictures of one second have the same name.
        std::filesystem::path target = folder / name;
        for (int number = 2; std::filesystem::exists(target, error); ++number)
            target = folder / (name.stem().string() + " (" + std::to_string(number) + ")" + name.extension().string());
        return std::filesystem::copy_file(path, target, error) ? 1 : 0;
    }
};

} // namespace

std::unique_ptr<PhotoAlbum> PhotoAlbum::CreateForDesktop() { return std::make_unique<DesktopPhotoAlbum>(); }

} // namespace engine
