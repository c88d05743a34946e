#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace world {

std::vector<std::uint8_t> ReadFile(const std::string& path);

// Collects files to be written to a bundle or a folder.
class Files {
public:
    void Add(const std::string& path, std::vector<std::uint8_t> bytes) { _files[path] = std::move(bytes); }
    // Adds all files of the folder recursively, except source code, with their relative paths below `below`.
    void AddFolder(const std::string& folder, const std::string& below = "");
    const std::map<std::string, std::vector<std::uint8_t>>& GetAll() const { return _files; }

    void WriteBundle(const std::string& path) const;
    void WriteFolder(const std::string& path) const;

private:
    std::map<std::string, std::vector<std::uint8_t>> _files;
};

} // namespace world
