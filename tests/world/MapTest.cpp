#include "camera/CameraFixture.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "core/asset/AssetManager.h"
#include "core/resource/ResourceManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/ConfigData.h"
#include "engine/app/Paths.h"
#include "engine/assets/AssetBundle.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Light.h"
#include "field/MapManager.h"
#include "field/MapRenderSetting.h"

#include <cmath>
#include <cstdlib>
#include <queue>
#include <set>

namespace game {
namespace {

using engine::Vector3;

struct SampleMap {
    const char* scene;
    std::vector<Vector3> places; // the first is where players arrive
};

void PrintTo(const SampleMap& map, std::ostream* stream) { *stream << map.scene; }

class SampleMaps : public CameraFixture, public testing::WithParamInterface<SampleMap> {
protected:
    SampleMaps() {
        AssetManager::Initialize();
        ResourceManager::Initialize();
        MapManager::CreateInstance();
    }
    ~SampleMaps() override {
        MapManager::DestroyInstance();
        ResourceManager::Terminate();
        AssetManager::Terminate();
    }

    void Load(const std::string& scene) {
        const std::string assets = engine::Paths::GetData() + "/../world/assets/android/assets/2018/";
        const auto shaders = engine::AssetBundle::Open(assets + "shaders/shaders.vorel3d");
        ASSERT_TRUE(shaders);
        std::vector<std::shared_ptr<engine::Asset>> loaded; // as when the game begins
        for (const std::string& name : shaders->GetAssetNames())
            loaded.push_back(shaders->Load(name));
        const auto bundle = engine::AssetBundle::Open(assets + "models/map/" + scene + ".vorel3d");
        masterDatas.masterMapData->records.clear();
        MapData& map = masterDatas.masterMapData->records.emplace_back();
        map.id = 1;
        map.mapSettingData.filename = scene;
        MapManager& maps = MapManager::GetInstance();
        maps.ChangeMap(1, 12, masterDatas);
        for (int i = 0; i < 10 && !maps.IsReady(); ++i) {
            ResourceManager::Update();
            Frame();
        }
        Frame();
        ASSERT_TRUE(maps.settings) << scene;
    }

    MasterDatas masterDatas;
};

// Goes wherever somebody gets who walks into all directions.
TEST_P(SampleMaps, NobodyFallsOffAndEveryPlaceIsReached) {
    Load(GetParam().scene);
    constexpr float step = 0.5f, radius = 0.25f;
    std::set<std::pair<int, int>> known;
    std::queue<Vector3> open;
    std::vector<Vector3> reached;
    const auto visit = [&](Vector3 at) {
        if (!known.emplace(std::lround(at.x / step), std::lround(at.z / step)).second)
            return;
        engine::SurfaceHit ground;
        ASSERT_TRUE(CharacterMoveCalculator::IsGrounded(at, 1, ground, CharacterMoveCalculator::GroundStepOffset))
            << at.x << ' ' << at.y << ' ' << at.z;
        ASSERT_LT(std::max(std::abs(at.x), std::abs(at.z)), 32) << at.x << ' ' << at.z;
        at.y = ground.point.y + CharacterMoveCalculator::GroundOffsetY;
        open.push(at);
        reached.push_back(at);
    };
    visit(GetParam().places[0]);
    for (; !open.empty() && !HasFatalFailure(); open.pop())
        for (const Vector3& way :
             {Vector3{step, 0, 0}, Vector3{-step, 0, 0}, Vector3{0, 0, step}, Vector3{0, 0, -step}}) {
            const Vector3 from = open.front();
            Vector3 to = from + way;
            CharacterMoveCalculator::CollisionDetectionWall(radius, from, to, to);
            visit(to);
        }
    EXPECT_GT(reached.size(), 1500u);
    for (const Vector3& place : GetParam().places)
        EXPECT_TRUE(
            std::ranges::any_of(reached, [&](Vector3 at) { return std::hypot(at.x - place.x, at.z - place.z) < 0.6f; }))
            << place.x << ' ' << place.y << ' ' << place.z;
}

// They stand as the page about the world says.
INSTANTIATE_TEST_SUITE_P(
    All, SampleMaps,
    testing::Values(SampleMap{"village",
                              {{0, 0.02f, -2},
                               {0, 0.02f, -28.5f},
                               {0, 0.02f, -25},
                               {-6.8f, 0.02f, 2.5f},
                               {6.9f, 0.02f, 2},
                               {7.8f, 0.02f, -11},
                               {7.4f, 0.02f, -7},
                               {-7.6f, 0.02f, -10},
                               {4.2f, 0.02f, 9},
                               {7.4f, 0.02f, 6.6f},
                               {2.8f, 0.37f, 20.5f},
                               {-2.5f, 0.02f, 8},
                               {4.6f, 0.02f, -5.5f},
                               {-1.5f, 0.02f, 6},
                               {-4.8f, 0.02f, -6.5f},
                               {-17.4f, 0.02f, -2.2f},
                               {-2.5f, 0.02f, -9.6f},
                               {-4.9f, 0.02f, 7},
                               {3.9f, 0.02f, 3.6f}}},
                    SampleMap{"meadow",
                              {{0, 0.02f, 25},
                               {0, 0.02f, 28.5f},
                               {0, 0.02f, -28.5f},
                               {0, 0.02f, -25},
                               {2.6f, 0.02f, 22},
                               {4, 0.62f, -9},
                               {-19, 0, 12},
                               {18, 0, 17},
                               {-7, 0, -21}}},
                    SampleMap{"forest",
                              {{0, 0.02f, 25},
                               {0, 0.02f, 28.5f},
                               {0, 0.02f, -28.5f},
                               {0, 0.02f, -25},
                               {10.5f, 0, -6},
                               {-10, 0, 4},
                               {-4, 0, -11.5f},
                               {10.5f, 0, -18},
                               {-10, 0, 14},
                               {12, 0, 4},
                               {-13, 0, -12}}},
                    SampleMap{
                        "cave",
                        {{0, 0.02f, 25}, {0, 0.02f, 28.5f}, {0, 0.02f, -9.5f}, {-12, 0, 6}, {12, 0, 2}, {-14, 0, -8},
                         {-4, 0, 12.6f}, {0.9f, 0, 12}, {13.2f, 0, -14}}},
                    SampleMap{"fairground",
                              {{0, 0.02f, 25},
                               {0, 0.02f, -25},
                               {-2.5f, 0.02f, 0},
                               {2.5f, 0.02f, 0},
                               {-12, 0, 12},
                               {12, 0, 12},
                               {-12, 0, -12},
                               {12, 0, -12},
                               {-14, 0, 0},
                               {14, 0, 0}}}),
    [](const auto& info) { return info.param.scene; });

// With BRIGHTMERE_PICTURES set to a folder, the pictures stay there to be looked at.
TEST_F(SampleMaps, AreDrawnInFewCallsAtEveryHour) {
    ConfigData config;
    config.SetBloomEnabled(true);
    camera.cullingMask = ~0u;
    camera.farPlane = 500;
    sub.SetEnabled(false);
    stereo.SetEnabled(false);
    ui.SetEnabled(false);
    CameraManager::active = false;
    for (const std::string scene : {"village", "village_eve", "village_night", "meadow", "meadow_eve", "meadow_night",
                                    "forest", "forest_eve", "forest_night", "cave", "fairground"}) {
        Load(scene);
        MapManager::GetInstance().ApplyRenderSetting(config);
        EXPECT_TRUE(MapManager::GetInstance().postEffectLayer.IsBloomEnabled());
        engine::Lighting::Get().shadowDistance = 40;
        const bool isVillage = scene.starts_with("village"); // where players arrive, and look ahead
        camera.GetTransform().SetLocalPosition({0, 2.2f, isVillage ? -6.5f : 29});
        camera.GetTransform().SetLocalEulerAngles({5, isVillage ? 0.f : 180, 0});
        Frame();
        EXPECT_GT(engine::Graphics::GetStatistics().drawCalls, 15) << scene;
        EXPECT_LT(engine::Graphics::GetStatistics().drawCalls, 75) << scene;
        if (const char* folder = std::getenv("BRIGHTMERE_PICTURES"))
            engine::Graphics::SavePicture(std::string(folder) + "/" + scene + ".png");
    }
}

} // namespace
} // namespace game
