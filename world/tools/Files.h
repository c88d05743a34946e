#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace world {

// Files on their way into a bundle or a folder.
class Files {
public:
    void Add(const std::string& path, std::vector<std::uint8_t> bytes) { _files[path] = std::move(bytes); }
    void AddText(const std::string& path, std::string_view text) { _files[path] = {text.begin(), text.end()}; }
    void AddFolder(const std::string& folder); // every file in it
    const std::map<std::string, std::vector<std::uint8_t>>& GetAll() const { return _files; }

    void WriteBundle(const std::string& path) const;
    void WriteFolder(const std::string& path) const;

private:
    std::map<std::string, std::vector<std::uint8_t>> _files;
};

} // namespace world
