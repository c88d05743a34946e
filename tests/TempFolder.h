/*
 * Owns a uniquely named folder under the system's temporary directory for the lifetime of one
 * object, so tests that run in parallel don't share files.
 */
#pragma once

#include <filesystem>
#include <string>

#include <stdlib.h>

// A temporary folder, empty or a copy of another one. The destructor deletes it with its contents.
class TempFolder {
public:
    explicit TempFolder(const std::string& original = "") {
        // `mkdtemp` replaces the six X in place, so `_path` holds the real name afterwards.
        _path = (std::filesystem::temp_directory_path() / "brightmere-XXXXXX").string();
        if (!mkdtemp(_path.data()))
            throw std::filesystem::filesystem_error("no temporary folder",
                                                    std::error_code(errno, std::system_category()));
        if (!original.empty())
            std::filesystem::copy(original, _path, std::filesystem::copy_options::recursive);
    }
    ~TempFolder() {
        // With an error code, a failed deletion doesn't throw, which would end the program from a
        // destructor.
        std::error_code ignored;
        std::filesystem::remove_all(_path, ignored);
    }
    // A copy would delete the same folder a second time.
    TempFolder(const TempFolder&) = delete;
    TempFolder& operator=(const TempFolder&) = delete;

    const std::string& Path() const { return _path; }
    std::string operator/(const std::string& name) const { return _path + "/" + name; }

private:
    std::string _path;
};
