/*
 * Loads a map's scene file and clears away what the previous map left behind. ChangeMap and Load
 * both run Reset before LoadMap, but ChangeMap alone records the map as the player's. When the
 * loaded scene wakes, its MapRenderSetting stores itself in `settings`, from which
 * ApplyRenderSetting takes bloom, light probes and shadows, so that call has to wait until the
 * scene exists. The footstep effects are held apart from the map's file and outlive map changes.
 */
#include "field/MapManager.h"

#include "camera/CameraManager.h"
#include "camera/posteffect/PostEffectLayerUtil.h"
#include "core/const/GameConstant.h"
#include "core/resource/ResourceManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterMapData.h"
#include "data/player/SaveData.h"
#include "engine/scene/SceneTree.h"
#include "engine/scene/Template.h"
#include "platform/effect/EffectManager.h"

namespace game {
namespace {

constexpr const char* kBlankScene = "blank";
constexpr std::int32_t kFootAmbientId = 8002;

const MapData* FindMap(std::int32_t id, const MasterDatas& masterDatas) {
    return masterDatas.masterMapData->GetById(FieldData::GetDisplayId(id));
}

// Takes the manager's own pointer by reference and leaves it null, so a repeated call does
// nothing.
void UnloadAndForget(std::shared_ptr<IResource>& resource) {
    if (resource)
        ResourceManager::Unload(resource);
    resource.reset();
}

} // namespace

std::unique_ptr<MapManager> MapManager::_instance;

void MapManager::CreateInstance() {
    if (_instance)
        return;
    _instance = std::make_unique<MapManager>();
    MapRenderSetting::AddToTemplates();
    // Reset loads this scene by name, so it has to be registered before the first map change.
    engine::SceneTree::AddScene(kBlankScene, std::make_shared<engine::Template>(kBlankScene));
}

void MapManager::DestroyInstance() {
    if (_instance)
        _instance->Destroy();
    _instance.reset();
}

void MapManager::ChangeMap(std::int32_t id, float currentTime, const MasterDatas& masterDatas) {
    CameraManager::CreatePostEffectLayer(postEffectLayer);
    // Has to run before `mapId` is overwritten, since Reset tells from the old ID whether the
    // player was on a map.
    Reset();
    mapId = FieldData::GetDisplayId(id);
    // Set before LoadMap, which compares its argument with `mapData` to decide whether the file is
    // required.
    mapData = FindMap(id, masterDatas);
    _tmpWork.fill(0);
    LoadMap(mapData, currentTime);
    LoadFootEffect();
}

void MapManager::Load(std::int32_t id, float currentTime, const MasterDatas& masterDatas) {
    Reset();
    // `mapId`, `mapData` and the script variables stay as they are, so the player still counts as
    // being on the old map.
    LoadMap(FindMap(id, masterDatas), currentTime);
}

void MapManager::LoadMap(const MapData* map, float currentTime) {
    // By now Reset has removed the previous map. With an unknown one, `_mapResource` stays null
    // and `_timeOfDay` keeps its last value.
    if (!map)
        return;
    _timeOfDay = game::GetTimeOfDay(currentTime);
    const std::string name = ToDayNightCycleMapName(*map, currentTime);
    const bool isWherePlayerIs = map == mapData; // the player's map is required; those of scenes are optional
    _mapResource =
        ResourceManager::LoadLevel(std::string(GameConstant::AssetMapModelPath) + name, name, false, isWherePlayerIs);
}

// Having no file counts as ready, so waiting also ends for an unknown map or after DestroyMap.
bool MapManager::IsReady() const { return !_mapResource || _mapResource->IsReady(); }
void MapManager::DestroyMap() { UnloadAndForget(_mapResource); }

void MapManager::Destroy() {
    // Comes before `mapId` is cleared, or Reset would skip the blank scene.
    Reset();
    postEffectLayer.Destroy();
    UnloadAndForget(_footEffectResource);
    UnloadAndForget(_footPrintEffectResource);
    mapId = 0;
    mapData = nullptr;
    _tmpWork.fill(0);
}

void MapManager::Reset() {
    DestroyMap();
    DestroyRenderSetting();
    if (mapId != 0)
        engine::SceneTree::Load(kBlankScene, false);
}

void MapManager::DestroyRenderSetting() {
    if (!settings)
        return;
    // A map may lack some of these parts, so null ones are skipped.
    for (const auto& part : {settings->meshObject, settings->commonObject, settings->colliderObject,
                             settings->lensFlareObject, engine::Ref(settings->GetObject())})
        if (part)
            part->Destroy();
    if (settings->lightObject)
        settings->lightObject->GetObject().Destroy();
    // From here GetLight returns null, until the next map's settings register themselves.
    settings = nullptr;
}

std::string MapManager::ToDayNightCycleMapName(const MapData& map, float currentTime) {
    const MapSettingData& setting = map.mapSettingData;
    const auto has = [&](MapDayNightCycleFlag time) {
        return (setting.dayNightCycleFlags & static_cast<std::int32_t>(time)) != 0;
    };
    // Hour 6 is already day and hour 18 already night. At 18.5, a map with the Night flag gets the
    // suffix "_night"; without that flag it gets its plain file name.
    const bool isNight = currentTime < 6 || currentTime >= 18;
    if (isNight && has(MapDayNightCycleFlag::Night))
        return setting.filename + "_night";
    // Covers 16 up to 18. Without the test of `isNight`, a map with an evening scene but no night
    // scene would show evening at 20.
    if (!isNight && currentTime >= 16 && has(MapDayNightCycleFlag::Evening))
        return setting.filename + "_eve";
    return setting.filename;
}

void MapManager::ApplyRenderSetting(const ConfigData& configData) {
    CameraManager::CreatePostEffectLayer(postEffectLayer);
    if (settings) {
        const MapRenderSetting::BloomParam& bloom = settings->bloomParam;
        postEffectLayer.SetBloomBlendMode(bloom.blendMode);
        postEffectLayer.SetBloomIntensity(bloom.intensity);
        postEffectLayer.SetBloomThreshold(bloom.threshold);
        postEffectLayer.SetBloomBlurSpread(bloom.blurSpread);
        if (settings->lightProbes)
            engine::Lighting::Get().probes = settings->lightProbes;
        SetLightEnabled(configData.IsRealtimeShadowEnabled());
    }
    // Also runs when no settings have registered, and then passes null for them.
    PostEffectLayerUtil::SetBloomEnabled(postEffectLayer, true, configData, settings.Get());
}

void MapManager::SetLightEnabled(bool enabled) {
    if (engine::Light* const light = GetLight())
        light->shadows = enabled;
}

void MapManager::LoadFootEffect() {
    footAmbientId = kFootAmbientId;
    // Loaded on the first map change only; Reset leaves both effects alone, and Destroy releases
    // them.
    if (!_footEffectResource)
        _footEffectResource = ResourceManager::Load("effects/foot_soil_1");
    if (!_footPrintEffectResource)
        _footPrintEffectResource = ResourceManager::Load("effects/foot_footprint_1");
}

IEffect* MapManager::CreateEffect(const IResource* resource) {
    if (!resource || !resource->IsReady())
        return nullptr;
    return &EffectManager::CreateEffect(dynamic_cast<engine::Template*>(resource->GetResource().get()));
}

void MapManager::SetTmpWork(std::int32_t index, std::int32_t value) {
    // The cast turns a negative index into a huge one, so one comparison rejects both -1 and 8.
    // Such writes are dropped.
    if (const auto place = static_cast<std::size_t>(index); place < _tmpWork.size())
        _tmpWork[place] = value;
}

std::int32_t MapManager::GetTmpWork(std::int32_t index) const {
    const auto place = static_cast<std::size_t>(index);
    return place < _tmpWork.size() ? _tmpWork[place] : 0;
}

} // namespace game
