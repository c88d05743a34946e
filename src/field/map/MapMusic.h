#pragma once

#include <cstdint>
#include <memory>

namespace game {

class IResource;

// The songs of a map, which are there before the player enters it.
class MapMusic {
public:
    void LoadBgm(std::int32_t fieldBGMId, std::int32_t battleBGMId); // in place of those of the last map
    bool IsBGMReady() const;
    void UnloadBgm();

private:
    std::shared_ptr<IResource> _fieldBgm, _battleBgm;
};

} // namespace game
