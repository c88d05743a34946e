#pragma once

#include <cstdint>
#include <memory>

namespace game {

class IResource;

// Loads the music of a map before the player enters it.
class MapMusic {
public:
    void LoadBgm(std::int32_t fieldBGMId, std::int32_t battleBGMId); // replaces the music of the previous map
    bool IsBGMReady() const;
    void UnloadBgm();

private:
    std::shared_ptr<IResource> _fieldBgm, _battleBgm;
};

} // namespace game
