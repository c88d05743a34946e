#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace world {

std::vector<std::uint8_t> ReadFile(const std::string& path);

// Files on their way into a bundle or a folder.
class Files {
public:
    void Add(const std::string& path, std::vector<std::uint8_t> bytes) { _files[path] = std::move(bytes); }
    // Every file in it but code, under its path there or below another.
    void AddFolder(const std::string& folder, const std::string& below = "");
    const std::map<std::string, std::vector<std::uint8_t>>& GetAll() const { return _files; }

    void WriteBundle(const std::string& path) const;
    void WriteFolder(const std::string& path) const;

private:
    std::map<std::string, std::vector<std::uint8_t>> _files;
};

} // namespace world
