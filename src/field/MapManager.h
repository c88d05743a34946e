#pragma once

#include <memory>

namespace game {

struct MapData;

// The map that is loaded.
class MapManager {
public:
    static void CreateInstance();
    static void DestroyInstance();
    static MapManager& GetInstance() { return *_instance; }

    void SetLightEnabled(bool /*enabled*/) {}

    const MapData* mapData = nullptr;  // its row; null while there is no map
    bool hasActionEventNotify = false; // whether other players' actions are seen there

private:
    static std::unique_ptr<MapManager> _instance;
};

} // namespace game
