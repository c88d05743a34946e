/*
 * Finds the file for a request's path below a folder and returns its whole content, or an error
 * status.
 */
#include "server/assets/AssetServer.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <string_view>

namespace server {
namespace {

// Returns an empty path if `path` leads out of the folder or isn't a file.
std::filesystem::path FindFile(const std::string& folderPath, std::string_view path) {
    std::error_code error;
    // Resolved anew for each request, so a folder that doesn't exist yet only leads to 404 until
    // it is created.
    const std::filesystem::path folder = std::filesystem::canonical(folderPath, error);
    // An absolute path would replace the folder in `folder / relative`, so leading slashes are
    // dropped.
    const std::filesystem::path relative(path.substr(std::min(path.find_first_not_of('/'), path.size())));
    if (error || std::find(relative.begin(), relative.end(), "..") != relative.end())
        return {};
    const std::filesystem::path file = std::filesystem::canonical(folder / relative, error);
    // Checked after links are resolved, and by whole path components: "/data2/a" isn't inside
    // "/data".
    const bool inside = std::mismatch(folder.begin(), folder.end(), file.begin(), file.end()).first == folder.end();
    return !error && inside && std::filesystem::is_regular_file(file, error) ? file : std::filesystem::path();
}

} // namespace

HttpResponse ServeFile(const std::string& folder, const HttpQuery& query) {
    if (query.method != "GET")
        return {405};
    const std::filesystem::path file = FindFile(folder, query.path);
    if (file.empty())
        return {404};
    std::ostringstream content;
    content << std::ifstream(file, std::ios::binary).rdbuf();
    return {200, std::move(content).str()};
}

} // namespace server
