#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>

namespace game {

class IResource;
class SoundCueSheet;

// Keeps the sounds of skills loaded until the end of the battle.
class BattleSoundCache {
public:
    // Returns null if the cue sheet doesn't contain the sound.
    std::shared_ptr<IResource> LoadSE(std::int32_t seId);
    std::shared_ptr<IResource> LoadBgm(std::int32_t bgmId);
    void UnloadAll();

private:
    std::shared_ptr<IResource> Load(const SoundCueSheet& sheet, std::int32_t id);

    std::map<std::string, std::shared_ptr<IResource>> _soundCache; // by file name
};

} // namespace game
