/*
 * Runs one part: main takes the folders from the command line, has the linked Make fill the three
 * file sets, and writes each to its own subfolder of the target. GetFolder lets Make look up a
 * folder by its last path component.
 */
#include "world/parts/Part.h"

#include <algorithm>
#include <cstdio>
#include <exception>
#include <filesystem>
#include <stdexcept>

namespace world {

const std::string& Part::GetFolder(const std::string& name) const {
    // A folder given with a trailing slash has an empty filename, so no name would match it.
    const auto found = std::ranges::find_if(
        folders, [&](const std::string& folder) { return std::filesystem::path(folder).filename() == name; });
    if (found == folders.end())
        throw std::runtime_error("This part doesn't read " + name + ". Add it to add_part() in world/CMakeLists.txt.");
    return *found;
}

} // namespace world

// Builds the part from the text files in each FOLDER, and writes it to TARGET, whose previous contents are deleted.
int main(int count, char** values) {
    if (count < 2) {
        std::fputs("Usage: world_PART TARGET FOLDER...\n", stderr);
        return 2;
    }
    try {
        const std::string target = values[1];
        world::Part part;
        part.folders.assign(values + 2, values + count);
        world::Make(part);
        // Only now, after Make has succeeded, so that an exception from it leaves the previous
        // results in place.
        std::filesystem::remove_all(target);
        part.demo.WriteFolder(target + "/demo");
        part.assets.WriteFolder(target + "/assets");
        part.builtIn.WriteFolder(target + "/resources");
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
