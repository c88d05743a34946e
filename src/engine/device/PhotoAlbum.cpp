#include "engine/device/PhotoAlbum.h"

#include "engine/app/Paths.h"

#include <filesystem>
#include <system_error>

#include <fcntl.h>
#include <unistd.h>

namespace engine {
namespace {

// Waits until the file has been written to the disk. Returns false on failure, for example if the disk is full.
bool Flush(const std::filesystem::path& path) {
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    const bool isWritten = file >= 0 && fsync(file) == 0;
    return file >= 0 && close(file) == 0 && isWritten;
}

class DesktopPhotoAlbum final : public PhotoAlbum {
public:
    std::int32_t SaveToPhotosAlbum(const std::string& path, const std::string& fileName, const std::string&) override {
        const std::filesystem::path folder = Paths::GetPictures(), name = std::filesystem::path(fileName).filename();
        std::error_code error;
        std::filesystem::create_directories(folder, error);
        // Pictures taken within the same second have the same name.
        std::filesystem::path target = folder / name;
        for (int number = 2; std::filesystem::exists(target, error); ++number)
            target = folder / (name.stem().string() + " (" + std::to_string(number) + ")" + name.extension().string());
        // A hard link works even on a full disk. Copy the picture if the album is on another file system.
        if (Flush(path)) {
            std::filesystem::create_hard_link(path, target, error);
            if (!error)
                return 1;
        }
        const std::filesystem::path part = target.string() + ".part";
        if (std::filesystem::copy_file(path, part, error) && Flush(part)) {
            std::filesystem::rename(part, target, error);
            if (!error)
                return 1;
        }
        std::filesystem::remove(part, error);
        return 0;
    }
};

} // namespace

std::unique_ptr<PhotoAlbum> PhotoAlbum::CreateForDesktop() { return std::make_unique<DesktopPhotoAlbum>(); }

} // namespace engine
