#pragma once

#include <memory>

namespace game {

// The map that is loaded.
class MapManager {
public:
    static void CreateInstance();
    static void DestroyInstance();
    static MapManager& GetInstance() { return *_instance; }

private:
    static std::unique_ptr<MapManager> _instance;
};

} // namespace game
