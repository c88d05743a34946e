#include "world/assets/AssetFolder.h"
#include "world/tools/Files.h"

#include <cstdio>
#include <exception>
#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

// Players can choose more languages than the sample world supports. The others fall back to English.
static void AddOtherLanguages(world::Files& files) {
    std::vector<std::string> english;
    for (const auto& [path, bytes] : files.GetAll())
        if (path.find("/en/") != std::string::npos)
            english.push_back(path);
    for (const std::string& path : english)
        for (const char* const language : {"/ko/", "/zh_tw/"})
            files.Add(std::string(path).replace(path.find("/en/"), 4, language), files.GetAll().at(path));
}

// The folder also contains other resources, so this only removes files that an earlier build has written and that
// aren't in `files` any more.
static void WriteResources(const world::Files& files, const std::string& target) {
    const std::string folder = target + "/resources/", listPath = target + "/world/resources.txt";
    std::ifstream before(listPath);
    for (std::string path; std::getline(before, path);)
        if (!files.GetAll().contains(path))
            std::filesystem::remove(folder + path);
    files.WriteFolder(folder);
    std::ofstream list(listPath);
    for (const auto& [path, bytes] : files.GetAll())
        list << path << '\n';
}

// TARGET PART...: packs the parts of the sample world, each a folder, and writes the result next to the client.
int main(int count, char** values) {
    if (count < 3) {
        std::fputs("Usage: world_Packer TARGET PART...\n", stderr);
        return 2;
    }
    const std::string target = values[1];
    const std::vector<std::string> parts(values + 2, values + count);
    try {
        world::Files files, builtIn;
        for (const std::string& part : parts)
            files.AddFolder(part + "/demo");
        files.WriteBundle(target + "/bundles/demo.bundle");
        for (const std::string& part : parts)
            files.AddFolder(part + "/assets");
        AddOtherLanguages(files);
        world::WriteAssetFolder(files, target + "/world/assets");

        for (const std::string& part : parts)
            builtIn.AddFolder(part + "/resources");
        AddOtherLanguages(builtIn);
        WriteResources(builtIn, target);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
