/*
 * Fills a temporary cache with asset bundles and starts the engine and both managers on it, so
 * that tests can load files without a network. AddBundle writes a bundle and registers it with its
 * hash, Frame advances everything by one step, and LoadEverything repeats Frame until the queue is
 * empty.
 */
#pragma once

#include "TempFolder.h"
#include "core/asset/AssetInfo.h"
#include "core/asset/AssetManager.h"
#include "core/resource/ResourceManager.h"
#include "engine/app/Engine.h"
#include "engine/assets/AssetFixture.h"

#include <filesystem>
#include <fstream>
#include <string>
#include <utility>
#include <vector>

#include <gtest/gtest.h>

namespace game {

using BundleFiles = std::vector<std::pair<std::string, std::string>>;

// Adds a bundle to the cache, as if it had been downloaded.
inline void AddBundle(const std::string& name, const BundleFiles& files) {
    const std::vector<std::uint8_t> bytes = engine::MakeBundle(files);
    const std::string assetName = name + ResourceManager::AssetBundleExtension;
    const std::filesystem::path path = AssetManager::GetCachePath() + assetName;
    std::filesystem::create_directories(path.parent_path());
    // The stream is a temporary, so the file is closed at the end of this statement, before a test
    // reads it.
    std::ofstream(path, std::ios::binary)
        .write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
    const auto info = std::make_shared<AssetInfo>(assetName);
    AssetManager::SetAssetHash(*info, MD5Hash::GetHexHash(bytes));
    AssetManager::AddAssetInfo(info);
}

// Provides cached asset bundles and a built-in resource, the text file hello.txt.
class CachedBundles : public testing::Test {
protected:
    CachedBundles() {
        AssetManager::Initialize();
        // AddBundle writes below the cache path, so the save path has to be set before it.
        AssetManager::SetSavePath(local.Path() + "/");
        ResourceManager::Initialize();
        AddBundle("fx", {{"fx/a.txt", "A"}, {"fx/b.txt", "B"}});
    }
    ~CachedBundles() override {
        ResourceManager::Terminate();
        AssetManager::Terminate();
    }

    static std::string MakeBuiltInFolder(const TempFolder& folder) {
        std::ofstream(folder / "hello.txt") << "Hello";
        return folder.Path();
    }

    void Frame() {
        engine.Advance(0.001f);
        ResourceManager::Update();
        AssetManager::Update();
    }
    void LoadEverything() {
        // The limit turns a queue that never empties into a failure instead of an endless test.
        for (int i = 0; i < 100 && ResourceManager::GetDownloadingResourceCount() > 0; ++i)
            Frame();
        ASSERT_EQ(ResourceManager::GetDownloadingResourceCount(), 0) << "the queue stands still";
    }

    // The folders are declared before the engine because its initializer fills builtIn, and so
    // they also outlive it.
    TempFolder local, builtIn;
    engine::Engine engine{{.resources = MakeBuiltInFolder(builtIn)}};
};

} // namespace game
