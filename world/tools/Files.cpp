/*
 * Holds files in memory under their paths and writes them out, packed into one zip or as plain
 * files. AddFolder reads from disk through ReadFile and hands the bytes to Add, where a later file
 * with the same path replaces the earlier one. Both writers walk the same sorted map, so the order
 * of entries doesn't depend on the order of adding.
 */
#include "world/tools/Files.h"

#include <filesystem>
#include <fstream>
#include <stdexcept>

#include <zip.h>

namespace world {

std::vector<std::uint8_t> ReadFile(const std::string& path) {
    std::vector<std::uint8_t> bytes(std::filesystem::file_size(path));
    std::ifstream stream(path, std::ios::binary);
    if (!stream.read(reinterpret_cast<char*>(bytes.data()), static_cast<std::streamsize>(bytes.size())))
        throw std::runtime_error("Can't read " + path);
    return bytes;
}

void Files::AddFolder(const std::string& folder, const std::string& below) {
    // `below` is joined without a separator, so it needs its own slash at the end: with "art/",
    // the file "sky/a.png" becomes "art/sky/a.png".
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        if (entry.is_regular_file() && entry.path().extension() != ".h" && entry.path().extension() != ".cpp")
            Add(below + entry.path().lexically_relative(folder).generic_string(), ReadFile(entry.path()));
}

void Files::WriteBundle(const std::string& path) const {
    std::filesystem::create_directories(std::filesystem::path(path).parent_path());
    int error = 0;
    zip_t* zip = zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, &error);
    if (!zip)
        throw std::runtime_error("Can't write " + path);
    for (const auto& [name, bytes] : _files) {
        // libzip neither copies nor frees these bytes and reads them in zip_close, so _files must
        // stay unchanged until then.
        const zip_int64_t index =
            zip_file_add(zip, name.c_str(), zip_source_buffer(zip, bytes.data(), bytes.size(), 0), ZIP_FL_ENC_UTF_8);
        zip_file_set_mtime(zip, index, 946684800, 0);            // a fixed time, for reproducible bundles
        zip_set_file_compression(zip, index, ZIP_CM_DEFLATE, 2); // higher levels take 5 times as long and save a tenth
    }
    // A failed zip_close leaves the archive open, so it still has to be discarded.
    if (zip_close(zip) != 0) {
        zip_discard(zip);
        throw std::runtime_error("Can't write " + path);
    }
}

void Files::WriteFolder(const std::string& path) const {
    std::filesystem::create_directories(path);
    for (const auto& [name, bytes] : _files) {
        const std::filesystem::path file = std::filesystem::path(path) / name;
        std::filesystem::create_directories(file.parent_path());
        std::ofstream stream(file, std::ios::binary);
        if (!stream.write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size())))
            throw std::runtime_error("Can't write " + file.string());
    }
}

} // namespace world
