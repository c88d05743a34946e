#pragma once

#include <memory>

namespace game {

// The map that is loaded.
class MapManager {
public:
    static void CreateInstance();
    static void DestroyInstance();
    static MapManager& GetInstance() { return *_instance; }

    void SetLightEnabled(bool /*enabled*/) {}

private:
    static std::unique_ptr<MapManager> _instance;
};

} // namespace game
