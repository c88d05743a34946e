/*
 * Lays out the folder from which the client gets its assets. WriteAssetFolder sorts the files into
 * movies and bundles, writes both, and only then makes the manifests, because MakeManifest reads
 * the written files back for their hashes and sizes. The configurations don't depend on these and
 * go to a folder of their own.
 */
#include "world/assets/AssetFolder.h"

#include "core/const/PlatFormConfigNo.h"
#include "core/hash/MD5Hash.h"
#include "core/resource/ResourceManager.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "data/master/MasterPlatformConfigData.h"
#include "world/tools/Files.h"

#include <algorithm>
#include <filesystem>
#include <future>
#include <map>
#include <mutex>
#include <thread>
#include <vector>

namespace world {
namespace {

using Bytes = std::vector<std::uint8_t>;

// Returns the bundle of a file: animations and scenes have separate bundles, all shaders share one, and other files
// share that of their folder.
std::string GetBundleName(const std::filesystem::path& file) {
    if (file.extension() == ".shader")
        return "shaders/shaders";
    // So models/a/b.glb goes to models/a, while animations/run.glb becomes animations/run. A file
    // without a folder also gets a bundle named after itself.
    const std::filesystem::path folder = file.parent_path();
    return folder.empty() || folder == "animations" ? std::filesystem::path(file).replace_extension().generic_string()
                                                    : folder.generic_string();
}

// Writes the bundles in parallel, on all processors.
void WriteBundles(const std::map<std::string, Files>& bundles, const std::string& folder) {
    auto next = bundles.begin();
    std::mutex mutex;
    const auto write = [&] {
        for (;;) {
            // Guards `next`, which the writers share. It is released before the slow writing; the
            // entry stays valid, since the map doesn't change meanwhile.
            std::unique_lock lock(mutex);
            if (next == bundles.end())
                return;
            const auto& [name, content] = *next++;
            lock.unlock();
            content.WriteBundle(folder + name);
        }
    };
    // hardware_concurrency may return 0, and without a writer nothing would be written. The vector
    // is declared after what the threads use, so it is destroyed first and waits for them even if
    // one has thrown.
    std::vector<std::future<void>> writers(std::max(1u, std::thread::hardware_concurrency()));
    for (std::future<void>& writer : writers)
        writer = std::async(std::launch::async, write);
    // Waits for each writer and passes on an exception that it threw.
    for (std::future<void>& writer : writers)
        writer.get();
}

Bytes MakeManifest(const std::string& folder, const std::vector<std::string>& names) {
    game::ByteBuffer buffer;
    game::ByteArrayOutputStream out(buffer);
    out.WriteInt(0);
    out.WriteInt(2);
    out.WriteInt(static_cast<std::int32_t>(names.size()));
    for (const std::string& name : names) {
        // The file has to be in the folder already, in its final form, or the hash and size
        // wouldn't match it.
        const Bytes content = ReadFile(folder + name);
        out.WriteCompressedUTF8(name);
        game::MD5Hash::GetHexHash(content).Write(out);
        out.WriteCompressedInt(static_cast<std::int32_t>(content.size()));
    }
    return buffer.ToArray();
}

Bytes MakeConfiguration(const char* language) {
    using No = game::PlatFormConfigNo;
    game::MasterPlatformConfigData config;
    // The map puts the rows in the order of their ids.
    for (const auto& [id, value] :
         std::map<std::int32_t, std::string>{{No::LATEST_APP_VERSION, "1.0"},
                                             {No::IS_GAME_MAINTENANCE, "FALSE"},
                                             {No::IS_WEB_MAINTENANCE, "FALSE"},
                                             {No::TERMS_VERSION, "1"},
                                             {No::GAME_LANGUAGE, language},
                                             {No::GAME_SERVER_HOST_START, "127.0.0.1:5055"}}) {
        game::PlatformConfigData row;
        row.id = id;
        row.data = value;
        config.records.push_back(row);
    }
    return config.SaveBinary();
}

} // namespace

void WriteAssetFolder(const Files& files, const std::string& target) {
    const std::string folder = target + "/android/assets/2018/";
    // Deletes the whole target with whatever else it contains, so it has to be a folder for this
    // output alone.
    std::filesystem::remove_all(target);

    std::map<std::string, Files> bundles;
    Files movies; // the client plays them from separate files
    std::vector<std::string> names;
    for (const auto& [path, bytes] : files.GetAll())
        if (path.ends_with(".mp4")) {
            movies.Add(path, bytes);
            names.push_back(path);
        } else {
            bundles[GetBundleName(path) + game::ResourceManager::AssetBundleExtension].Add(path, bytes);
        }
    movies.WriteFolder(folder);
    WriteBundles(bundles, folder);
    for (const auto& [name, content] : bundles)
        names.push_back(name);

    Files manifests;
    // Has to be on the disk before the root manifest is made, which contains its hash. The second
    // WriteFolder writes it again with the same bytes, so that hash stays right.
    manifests.Add("manifest/world.mfs", MakeManifest(folder, names));
    manifests.WriteFolder(folder);
    manifests.Add("manifest/root.mfs", MakeManifest(folder, {"manifest/world.mfs"}));
    manifests.WriteFolder(folder);

    Files configurations;
    configurations.Add("ja/config.bin.bytes", MakeConfiguration("0"));
    for (const std::string language : {"en", "ko", "zh_tw"})
        configurations.Add(language + "/config.bin.bytes", MakeConfiguration("1"));
    configurations.WriteFolder(target + "/android/configs");
}

} // namespace world
