/*
 * Gives tests a small base for loading maps and data tables of the sample world straight from its
 * bundles. Its constructor starts the managers that a map needs and its destructor stops them in
 * reverse order, while the caller supplies the engine and its frames.
 */
#pragma once

#include "core/asset/AssetManager.h"
#include "core/resource/ResourceManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterMapData.h"
#include "engine/app/Engine.h"
#include "engine/app/Paths.h"
#include "engine/assets/AssetBundle.h"
#include "field/MapManager.h"

#include <memory>
#include <string>
#include <vector>

#include <gtest/gtest.h>

namespace game {

// Loads the maps and tables of the sample world, without the rest of the client.
class MapFiles {
protected:
    MapFiles() {
        AssetManager::Initialize();
        ResourceManager::Initialize();
        MapManager::CreateInstance();
    }
    ~MapFiles() {
        MapManager::DestroyInstance();
        ResourceManager::Terminate();
        AssetManager::Terminate();
    }

    // Loads the scene as the sole map of the table and waits for it. A failed assertion returns
    // from this method alone, so the calling test goes on.
    void LoadMap(engine::Engine& engine, const std::string& scene) {
        const auto shaders = engine::AssetBundle::Open(assets + "shaders/shaders.vorel3d");
        ASSERT_TRUE(shaders);
        std::vector<std::shared_ptr<engine::Asset>> loaded; // keeps all shaders loaded, as the client does
        for (const std::string& name : shaders->GetAssetNames())
            loaded.push_back(shaders->Load(name));
        const auto bundle = engine::AssetBundle::Open(assets + "models/map/" + scene + ".vorel3d");
        // Clearing first lets a test load several maps in turn without two records sharing id 1.
        masterDatas.masterMapData->records.clear();
        MapData& map = masterDatas.masterMapData->records.emplace_back();
        map.id = 1;
        map.mapSettingData.filename = scene;
        MapManager& maps = MapManager::GetInstance();
        maps.ChangeMap(1, 12, masterDatas);
        // Waits for at most ten rounds of 0.1 seconds, one second of engine time.
        for (int i = 0; i < 10 && !maps.IsReady(); ++i) {
            ResourceManager::Update();
            engine.Advance(0.1f);
        }
        engine.Advance(0.1f);
        ASSERT_TRUE(maps.settings) << scene;
    }

    template <class Table>
    void LoadTable(Table& table, const std::string& name) const {
        const auto bundle = engine::AssetBundle::Open(assets + "system/" + name + ".bin.vorel3d");
        ASSERT_TRUE(bundle && table.Load(bundle->Load(bundle->GetAssetNames().at(0)).get())) << name;
    }

    const std::string assets = engine::Paths::GetData() + "/../world/assets/android/assets/2018/";
    MasterDatas masterDatas;
};

} // namespace game
