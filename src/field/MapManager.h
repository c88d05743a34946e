#pragma once

#include "camera/posteffect/PostEffectLayer.h"
#include "field/MapRenderSetting.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string>

namespace game {

class ConfigData;
class IEffect;
class IResource;
class MapRenderSetting;
class MasterDatas;
enum class MapDayNightCycleFlag;
struct MapData;

// Loads the maps that the player walks on, and those that other scenes show, and draws them as each wants it:
//
//     maps.ChangeMap(mapId, 18.5f, masterDatas);
//     ... // until maps.IsReady()
//     maps.DestroyMap();
//     maps.ApplyRenderSetting(configData);
//
// Map ids may carry a channel in their high 16 bits. Hours are those of the game's day, from 0 to 24. In the evening
// and at night some maps have scenes of their own.
class MapManager {
public:
    static void CreateInstance();
    static void DestroyInstance();
    static MapManager& GetInstance() { return *_instance; }

    // Takes the player there. For an unknown map nothing loads, and there is no data.
    void ChangeMap(std::int32_t id, float currentTime, const MasterDatas& masterDatas);
    // Only shows the map.
    void Load(std::int32_t id, float currentTime, const MasterDatas& masterDatas);
    void Load(std::int32_t id, const MasterDatas& masterDatas) { Load(id, 12, masterDatas); }
    bool IsReady() const;
    void DestroyMap(); // gives the loaded file back; the scene that came from it stays
    void Destroy();

    void ApplyRenderSetting(const ConfigData& configData);
    engine::Light* GetLight() const { return settings ? settings->lightObject.Get() : nullptr; } // the map's sun
    // Whether the sun throws shadows. It shines in any case, since maps have no other light of their own.
    void SetLightEnabled(bool enabled);

    // The time of day that the map's scene shows, however long the player stays.
    MapDayNightCycleFlag GetTimeOfDay() const { return _timeOfDay; }

    // The effects of a step on the ground. Null until they are loaded.
    IEffect* CreateFootEffect() const { return CreateEffect(_footEffectResource.get()); }
    IEffect* CreateFootPrintEffect() const { return CreateEffect(_footPrintEffectResource.get()); }

    // Numbers that the map's scripts remember until the player leaves it. There are eight; others read as 0.
    void SetTmpWork(std::int32_t index, std::int32_t value);
    std::int32_t GetTmpWork(std::int32_t index) const;

    static std::string ToDayNightCycleMapName(const MapData& map, float currentTime);

    std::int32_t mapId = 0;           // 0 when the player is on none
    const MapData* mapData = nullptr; // null on none and on an unknown one
    engine::Ref<MapRenderSetting> settings;
    MultiCameraPostEffectLayer postEffectLayer;
    std::int32_t footAmbientId = 0;    // the sound of steps
    bool hasActionEventNotify = false; // other players' characters need the motions of the map's actions

private:
    void Reset();
    void LoadMap(const MapData* map, float currentTime);
    void LoadFootEffect();
    void DestroyRenderSetting();
    static IEffect* CreateEffect(const IResource* resource);

    static std::unique_ptr<MapManager> _instance;

    std::shared_ptr<IResource> _mapResource;
    std::array<std::int32_t, 8> _tmpWork{};
    std::shared_ptr<IResource> _footEffectResource, _footPrintEffectResource;
    MapDayNightCycleFlag _timeOfDay{};
};

} // namespace game
