#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>

namespace game {

class IResource;
class SoundCueSheet;

// The sounds of a battle's skills, which stay loaded until it is over.
class BattleSoundCache {
public:
    // Null for a sound that the cue sheet doesn't have.
    std::shared_ptr<IResource> LoadSE(std::int32_t seId);
    std::shared_ptr<IResource> LoadBgm(std::int32_t bgmId);
    void UnloadAll();

private:
    std::shared_ptr<IResource> Load(const SoundCueSheet& sheet, std::int32_t id);

    std::map<std::string, std::shared_ptr<IResource>> _soundCache; // by file
};

} // namespace game
