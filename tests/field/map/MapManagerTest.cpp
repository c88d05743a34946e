/*
 * Tests how a map is chosen, loaded, replaced and applied to rendering and dynamics. The fixture
 * registers small JSON scenes under the names that the map rows lead to, so their objects turn up
 * once MapManager has derived the right scene name from the row and the hour. A test requests a
 * map with ChangeMap() or Load(), runs the loading to its end with LoadMap() and then looks for
 * scene objects by name. The asset, resource and map managers are global, so the fixture sets them
 * up for each test and takes them down after it.
 */
#include "camera/CameraFixture.h"
#include "core/asset/AssetManager.h"
#include "core/const/SceneConstants.h"
#include "core/resource/ResourceManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/ConfigData.h"
#include "engine/assets/AssetFixture.h"
#include "engine/graphics/Light.h"
#include "engine/scene/SceneTree.h"
#include "engine/scene/Template.h"
#include "field/MapManager.h"
#include "field/MapRenderSetting.h"
#include "field/map/MapObjectResource.h"
#include "platform/dynamics/DynamicsField.h"
#include "platform/dynamics/DynamicsFieldManager.h"

namespace game {
namespace {

TEST(MapDayNightCycle, SceneDependsOnTheTimeOfDay) {
    MapData map;
    map.mapSettingData.filename = "town";
    // Joins the name suffixes for six hours around the limits. substr(4) cuts off "town", so an
    // hour with the plain name adds just a space. The results put evening at 16 up to but not
    // including 18, and night at 18 and later or before 6.
    const auto getNames = [&](std::int32_t flags) {
        map.mapSettingData.dayNightCycleFlags = flags;
        std::string names;
        for (const float hour : {5.99f, 6.f, 15.99f, 16.f, 17.99f, 18.f})
            names += MapManager::ToDayNightCycleMapName(map, hour).substr(4) + " ";
        return names;
    };
    EXPECT_EQ(getNames(7), "      ");
    // Bit 8 allows the evening scene and bit 16 the night scene; 24 is both. With 8 alone, 5.99
    // and 18 fall back to the plain name, as they do with 7, which has neither bit.
    EXPECT_EQ(getNames(8), "   _eve _eve  ");
    EXPECT_EQ(getNames(16), "_night     _night ");
    EXPECT_EQ(getNames(24), "_night   _eve _eve _night ");
}

class MapManagers : public CameraFixture {
protected:
    MapManagers() {
        AssetManager::Initialize();
        ResourceManager::Initialize();
        AddMap(20, "town");
        AddMap(21, "wood");
        // Row 0 is map 20, the first one added. With bit 16 set, the hours 22 and 0 used by the
        // tests both lead to "town_night", the only town scene registered here.
        masterDatas.masterMapData->records[0].mapSettingData.dayNightCycleFlags = 16;
        engine::SceneTree::AddScene("town_night", ImportScene(R"({"children": [
            {"name": "Town"}, {"name": "Sun", "components": [{"type": "Light"}]},
            {"name": "Setting", "components": [{"type": "MapRenderSetting", "bloomParam": {"threshold": 0.5},
                                                "meshObject": "Town", "lightObject": "Sun"}]}]})"));
        engine::SceneTree::AddScene("wood", ImportScene(R"({"children": [{"name": "Wood"}]})"));
    }
    ~MapManagers() override {
        // This body runs before the members are destroyed, so the map manager goes while the asset
        // and resource managers and the master data still exist.
        MapManager::DestroyInstance();
        ResourceManager::Terminate();
        AssetManager::Terminate();
    }

    void AddMap(std::int32_t id, const char* filename) {
        MapData& map = masterDatas.masterMapData->records.emplace_back();
        map.id = id;
        map.mapSettingData.filename = filename;
    }
    std::shared_ptr<engine::Template> ImportScene(const char* json) {
        return std::static_pointer_cast<engine::Template>(assets.Import("map.scene", json));
    }
    // Tries at most 10 rounds, so a map that never gets ready fails the test instead of hanging
    // it. DestroyMap() has to wait for IsReady(): after it and one more frame, the tests find the
    // objects of the new map and no longer those of the old one. A failed assertion leaves only
    // this function, not the calling test.
    void LoadMap() {
        for (int i = 0; i < 10 && !maps.IsReady(); ++i) {
            ResourceManager::Update();
            Frame();
        }
        ASSERT_TRUE(maps.IsReady());
        maps.DestroyMap();
        Frame();
    }
    static bool Exists(const char* name) { return engine::SceneObject::Find(name); }

    engine::KnownAssets assets;
    MasterDatas masterDatas;
    // The comma operator creates the instance before the reference to it is taken. As a member
    // initializer, this runs before the constructor body initializes the asset and resource
    // managers.
    MapManager& maps = (MapManager::CreateInstance(), MapManager::GetInstance());
    ConfigData config;
};

TEST_F(MapManagers, NewMapReplacesThePreviousOne) {
    // 0x30014 is 3 * 65536 + 20, and mapId ends up as 20, the low 16 bits.
    maps.ChangeMap(0x30014, 22, masterDatas);
    LoadMap();
    EXPECT_EQ(maps.mapId, 20);
    EXPECT_EQ(maps.mapData->mapSettingData.filename, "town");
    EXPECT_TRUE(Exists("Town"));
    ASSERT_TRUE(maps.settings);
    EXPECT_EQ(engine::SceneObject::Find("Sun")->GetLayer(), LayerNumber::Map); // otherwise, every camera would show it
    // Index 7 holds a value, but 8 reads as 0 even after a write. The values last as long as the
    // map: the next change resets index 7 to 0.
    maps.SetTmpWork(7, 5);
    maps.SetTmpWork(8, 5);
    EXPECT_EQ(maps.GetTmpWork(7), 5);
    EXPECT_EQ(maps.GetTmpWork(8), 0);

    maps.ChangeMap(21, 22, masterDatas);
    LoadMap();
    EXPECT_FALSE(Exists("Town") || Exists("Sun"));
    EXPECT_TRUE(Exists("Wood"));
    EXPECT_FALSE(maps.settings);
    EXPECT_EQ(maps.GetTmpWork(7), 0);
    maps.SetLightEnabled(true); // has no effect, as the map has no light

    // No row has the id 99. The manager still becomes ready, without map data, and the previous
    // map is removed all the same.
    maps.ChangeMap(99, 22, masterDatas);
    LoadMap();
    EXPECT_FALSE(maps.mapData);
    EXPECT_FALSE(Exists("Wood"));
}

TEST_F(MapManagers, LoadingAMapForDisplayDoesNotMoveThePlayer) {
    const engine::Ref<engine::SceneObject> menu = engine::SceneObject::Create("Menu");
    maps.Load(20, 22, masterDatas);
    Frame();
    EXPECT_TRUE(menu); // the menu stays until the map is loaded
    LoadMap();
    EXPECT_TRUE(Exists("Town"));
    // Load() shows the scene without making it the current map, so the id stays 0 and there is no
    // map data, unlike after ChangeMap().
    EXPECT_EQ(maps.mapId, 0);
    EXPECT_FALSE(maps.mapData);
}

TEST_F(MapManagers, RenderSettingsDependOnMapAndPlayer) {
    maps.ChangeMap(20, 0, masterDatas);
    LoadMap();
    config.SetBloomEnabled(true);
    config.SetShadowType(ShadowType::RealtimeHigh);
    // Bloom needs both the player's setting and a map with render settings, whose threshold of 0.5
    // is taken over. Map 21 has no such settings, so bloom ends there although config still
    // enables it.
    maps.ApplyRenderSetting(config);
    EXPECT_TRUE(maps.postEffectLayer.IsBloomEnabled());
    EXPECT_EQ(maps.postEffectLayer.rightEye.bloom->GetThreshold(), 0.5f);
    EXPECT_TRUE(engine::Light::GetMain()->shadows);
    config.SetShadowType(ShadowType::Circle);
    maps.ApplyRenderSetting(config);
    EXPECT_FALSE(engine::Light::GetMain()->shadows);

    maps.ChangeMap(21, 0, masterDatas);
    LoadMap();
    maps.ApplyRenderSetting(config);
    EXPECT_FALSE(maps.postEffectLayer.IsBloomEnabled());
}

TEST_F(MapManagers, ObjectsComeFromCombinedTablesOrMapFiles) {
    DynamicsFieldManager::Initialize();
    const auto addWind = [&](std::int32_t mapId, float strength) {
        MapDynamicsData& wind = masterDatas.masterMapDynamicsData->records.emplace_back();
        wind.id = mapId;
        wind.direction = {0, 0, 1};
        wind.strength = strength;
        wind.maxDistance = 5;
        wind.position = {100, 0, 0};
    };
    addWind(1, 0);
    addWind(1, 3);
    addWind(2, 7);
    MapData map;
    // Selects the two rows with id 1 from the combined table and leaves out the row with id 2. The
    // NPCs are looked up by name instead; nothing is found for "missing", so Apply() leaves an
    // empty table in place of the two old records.
    map.mapDynamicsId = 1;
    map.npcName = "missing";
    MapObjectResource objects;
    objects.masterNpcData.records.resize(2);
    objects.LoadRequest(map, masterDatas);
    EXPECT_FALSE(objects.IsReady());
    EXPECT_EQ(objects.masterNpcData.records.size(), 2u); // the old records stay until the new ones are applied
    for (int i = 0; i < 10 && !objects.IsReady(); ++i)
        ResourceManager::Update();
    objects.Apply();
    EXPECT_TRUE(objects.masterNpcData.records.empty());
    EXPECT_EQ(objects.masterDynamicsData.records.size(), 2u);
    // The wind of strength 3 is at x = 100 and reaches 5 units, so it is felt at 101 but not at 0,
    // which is 100 away.
    const auto getForce = [](float x) { return Length(DynamicsFieldManager::GetForce({x, 0, 0})); };
    EXPECT_EQ(getForce(0), 0);
    EXPECT_GT(getForce(101), 0);

    objects.Destroy();
    EXPECT_EQ(getForce(101), 0);
    objects.LoadRequest({}, masterDatas);
    objects.Apply();
    EXPECT_EQ(DynamicsFieldManager::GetGlobalWind().GetStrength(), 10);
    DynamicsFieldManager::Terminate();
}

} // namespace
} // namespace game
