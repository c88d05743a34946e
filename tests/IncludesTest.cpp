/*
 * Checks the `#include` lines of the project against a table of folder levels in the
 * documentation. The table is read into a map first; then files under `src` and `server` pass
 * through one lambda, which looks up the included folder and compares its level with that of the
 * file. A count at the end guards against a run that found hardly anything to check.
 */
#include <filesystem>
#include <fstream>
#include <map>
#include <regex>
#include <string>

#include <gtest/gtest.h>

namespace {

// The level of each folder of src, from the table in docs/architecture.md.
std::map<std::string, int> ReadLevels(const std::filesystem::path& source) {
    // A row that starts with "| 2 | `core`, `engine` |" gives both names the level 2.
    static const std::regex row(R"(\| (\d+) \| (`[^|]*`) \|.*)"), folder("`(\\w+)`");
    std::ifstream document(source / "docs/architecture.md");
    std::map<std::string, int> levels;
    std::smatch cells;
    for (std::string line; std::getline(document, line);) {
        if (!std::regex_match(line, cells, row))
            continue;
        const std::string folders = cells[2];
        for (std::sregex_iterator name(folders.begin(), folders.end(), folder), end; name != end; ++name)
            levels[(*name)[1]] = std::stoi(cells[1]);
    }
    return levels;
}

// docs/architecture.md explains the order. The other folders at the top, such as `world` and `server`, have no level.
TEST(Includes, FollowTheOrderOfFolders) {
    constexpr int highestStrictLevel = 3; // above it, source files may include any folder of src
    const std::string include = "#include \"";
    const std::filesystem::path source = BRIGHTMERE_SOURCE;
    const std::map<std::string, int> levels = ReadLevels(source);
    int found = 0;
    const auto check = [&](const std::filesystem::path& file, int own, bool strict) {
        std::ifstream text(file);
        for (std::string line; std::getline(text, line);) {
            if (!line.starts_with(include))
                continue;
            // In `#include "core/util/DateTime.h"` the prefix has 10 characters and the first
            // slash is at 14, so the 4 characters `core` remain.
            const std::string folder = line.substr(include.size(), line.find('/') - include.size());
            const auto other = levels.find(folder);
            // This depends on the path of the file, so files of `src` can't include these two
            // folders.
            const bool isOfServer =
                file.string().starts_with((source / "server/").string()) && (folder == "server" || folder == "world");
            EXPECT_TRUE(isOfServer || (other != levels.end() && (!strict || other->second <= own)))
                << file << ": " << line;
            ++found;
        }
    };
    for (const auto& file : std::filesystem::recursive_directory_iterator(source / "src")) {
        const std::filesystem::path path = file.path().lexically_relative(source / "src");
        if (!file.is_regular_file() || path == "main.cpp")
            continue;
        const auto own = levels.find(path.begin()->string());
        ASSERT_TRUE(own != levels.end()) << path << ": docs/architecture.md has no level for this folder";
        // A header of level 5 may include levels up to 5, while a .cpp file of that level may
        // include any folder in the table.
        check(file.path(), own->second, path.extension() != ".cpp" || own->second <= highestStrictLevel);
    }
    for (const auto& file : std::filesystem::recursive_directory_iterator(source / "server"))
        if (file.path().extension() == ".cpp" || file.path().extension() == ".h")
            check(file.path(), highestStrictLevel, true);
    EXPECT_GT(found, 10000);
}

} // namespace
