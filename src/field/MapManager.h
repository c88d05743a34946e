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
class MasterDatas;
enum class MapDayNightCycleFlag;
struct MapData;

// Loads the maps for the player and for other scenes, and applies their render settings:
//
//   maps.ChangeMap(mapId, 18.5f, masterDatas);
//   ... // until maps.IsReady()
//   maps.DestroyMap(); // releases the loaded files; the map stays in the scene
//   maps.ApplyRenderSetting(configData);
//
// Map IDs may contain a channel in their upper 16 bits. Hours are in-game hours, from 0 to 24. Some maps have separate
// scenes for evening and night.
class MapManager {
public:
    static void CreateInstance();
    static void DestroyInstance();
    static MapManager& GetInstance() { return *_instance; }

    // Moves the player to the map. An unknown map isn't loaded, and `mapData` becomes null.
    void ChangeMap(std::int32_t id, float currentTime, const MasterDatas& masterDatas);
    // Shows the map without moving the player.
    void Load(std::int32_t id, float currentTime, const MasterDatas& masterDatas);
    void Load(std::int32_t id, const MasterDatas& masterDatas) { Load(id, 12, masterDatas); }
    bool IsReady() const;
    void DestroyMap(); // unloads the file; the scene created from it remains
    void Destroy();

    void ApplyRenderSetting(const ConfigData& configData);
    engine::Light* GetLight() const { return settings ? settings->lightObject.Get() : nullptr; } // the sun
    // Whether the sun casts shadows. Its light is always on, since maps have no other light source.
    void SetLightEnabled(bool enabled);

    // The time of day for which the map was loaded. It doesn't change while the player stays.
    MapDayNightCycleFlag GetTimeOfDay() const { return _timeOfDay; }

    // Creates the effect of a footstep. Returns null until the effect has loaded.
    IEffect* CreateFootEffect() const { return CreateEffect(_footEffectResource.get()); }
    IEffect* CreateFootPrintEffect() const { return CreateEffect(_footPrintEffectResource.get()); }

    // Variables of the map's scripts, kept until the player leaves the map. There are eight; invalid indices read as 0.
    void SetTmpWork(std::int32_t index, std::int32_t value);
    std::int32_t GetTmpWork(std::int32_t index) const;

    static std::string ToDayNightCycleMapName(const MapData& map, float currentTime);

    std::int32_t mapId = 0;           // 0 if the player is on no map
    const MapData* mapData = nullptr; // null if there is no map, or an unknown one
    engine::Ref<MapRenderSetting> settings;
    MultiCameraPostEffectLayer postEffectLayer;
    std::int32_t footAmbientId = 0;    // footstep sound
    bool hasActionEventNotify = false; // whether other players' characters can perform actions, such as sitting down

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
