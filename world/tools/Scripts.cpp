/*
 * Builds one Lua source per script by joining an assignment, the common chunk and the script's own
 * chunk on a single line.
 */
#include "world/tools/Scripts.h"

#include <filesystem>
#include <fstream>
#include <iterator>

namespace world {
namespace {

// Wraps a script in a scope of its own, to be included in another.
std::string ReadChunk(const std::filesystem::path& path) {
    std::ifstream stream(path, std::ios::binary);
    const std::string text{std::istreambuf_iterator<char>(stream), {}};
    // Lua drops a line break right after the opening bracket, so line numbers match the file. The
    // "=" makes Lua report the name as it stands, and assert passes on syntax errors.
    return " assert(load([==[\n" + text + "]==], \"=" + path.filename().string() + "\"))()";
}

} // namespace

std::map<std::string, std::vector<std::uint8_t>> ReadScripts(const std::string& folder) {
    std::map<std::string, std::vector<std::uint8_t>> scripts;
    const std::string common = ReadChunk(folder + "/common.lua");
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        const std::string name = entry.path().stem().string();
        if (entry.path().extension() != ".lua" || name == "common")
            continue;
        const std::string script = "SCRIPT = \"" + name + "\"" + common + ReadChunk(entry.path());
        scripts[name] = {script.begin(), script.end()};
    }
    return scripts;
}

} // namespace world
