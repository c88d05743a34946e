#include "camera/CameraFixture.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "core/asset/AssetManager.h"
#include "core/resource/ResourceManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/ConfigData.h"
#include "engine/app/Paths.h"
#include "engine/assets/AssetBundle.h"
#include "field/MapManager.h"
#include "field/MapRenderSetting.h"

namespace game {
namespace {

using SampleMaps = CameraFixture;

TEST_F(SampleMaps, TheVillageIsThereToWalkOn) {
    AssetManager::Initialize();
    ResourceManager::Initialize();
    MapManager::CreateInstance();
    const std::string assets = engine::Paths::GetData() + "/../world/assets/android/assets/2018/";
    const auto shaders = engine::AssetBundle::Open(assets + "shaders/shaders.vorel3d");
    ASSERT_TRUE(shaders);
    std::vector<std::shared_ptr<engine::Asset>> loaded; // as when the game begins
    for (const std::string& name : shaders->GetAssetNames())
        loaded.push_back(shaders->Load(name));
    const auto village = engine::AssetBundle::Open(assets + "models/map/village.vorel3d");

    MasterDatas masterDatas;
    MapData& map = masterDatas.masterMapData->records.emplace_back();
    map.id = 1;
    map.mapSettingData.filename = "village";
    MapManager& maps = MapManager::GetInstance();
    maps.ChangeMap(1, 12, masterDatas);
    for (int i = 0; i < 10 && !maps.IsReady(); ++i) {
        ResourceManager::Update();
        Frame();
    }
    ASSERT_TRUE(maps.settings);
    ConfigData config;
    config.SetBloomEnabled(true);
    maps.ApplyRenderSetting(config);
    EXPECT_TRUE(maps.postEffectLayer.IsBloomEnabled());
    EXPECT_NEAR(CharacterMoveCalculator::GetGroundedY({1, 2, 1}), CharacterMoveCalculator::GroundOffsetY, 0.01f);

    MapManager::DestroyInstance();
    ResourceManager::Terminate();
    AssetManager::Terminate();
}

} // namespace
} // namespace game
