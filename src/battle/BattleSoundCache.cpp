/*
 * Loads sounds by cue ID and holds them by file path, so IDs that lead to the same file share one
 * resource. UnloadAll releases them together.
 */
#include "battle/BattleSoundCache.h"

#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"

namespace game {

std::shared_ptr<IResource> BattleSoundCache::LoadSE(std::int32_t seId) { return Load(SoundManager::seCueSheet, seId); }
std::shared_ptr<IResource> BattleSoundCache::LoadBgm(std::int32_t bgmId) {
    return Load(SoundManager::bgmCueSheet, bgmId);
}

std::shared_ptr<IResource> BattleSoundCache::Load(const SoundCueSheet& sheet, std::int32_t id) {
    const SoundCueInfo* cue = sheet.GetCueInfo(id);
    if (!cue)
        return nullptr;
    const std::string file = sheet.path + cue->cueName;
    // Inserts a null entry for a new file. The reference lets the load below fill it in place.
    std::shared_ptr<IResource>& sound = _soundCache[file];
    if (!sound)
        sound = ResourceManager::LoadSound(file);
    return sound;
}

void BattleSoundCache::UnloadAll() {
    for (const auto& [file, sound] : _soundCache)
        ResourceManager::UnloadImmidiate(sound);
    _soundCache.clear();
}

} // namespace game
