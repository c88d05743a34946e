#include "field/MapManager.h"

namespace game {

std::unique_ptr<MapManager> MapManager::_instance;

void MapManager::CreateInstance() {
    if (!_instance)
        _instance = std::make_unique<MapManager>();
}

void MapManager::DestroyInstance() { _instance.reset(); }

} // namespace game
