/*
 * Holds one sound resource for field music and one for battle music, which LoadBgm replaces,
 * IsBGMReady checks and UnloadBgm releases.
 */
#include "field/map/MapMusic.h"

#include "core/asset/IResource.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundCueSheet.h"
#include "core/sound/SoundManager.h"

#include <utility>

namespace game {

void MapMusic::LoadBgm(std::int32_t fieldBGMId, std::int32_t battleBGMId) {
    const auto load = [](std::int32_t cueId, std::shared_ptr<IResource>& music) {
        const SoundCueSheet& sheet = SoundManager::bgmCueSheet;
        const SoundCueInfo* cue = sheet.GetCueInfo(cueId);
        // The new sound is requested before the old one is unloaded. An ID without a cue leaves
        // the slot null, which IsBGMReady counts as ready.
        ResourceManager::UnloadImmidiate(
            std::exchange(music, cue ? ResourceManager::LoadSound(sheet.path + cue->cueName) : nullptr));
    };
    load(fieldBGMId, _fieldBgm);
    load(battleBGMId, _battleBgm);
}

bool MapMusic::IsBGMReady() const {
    return (!_fieldBgm || _fieldBgm->IsReady()) && (!_battleBgm || _battleBgm->IsReady());
}

void MapMusic::UnloadBgm() {
    ResourceManager::UnloadImmidiate(std::exchange(_fieldBgm, nullptr));
    ResourceManager::UnloadImmidiate(std::exchange(_battleBgm, nullptr));
}

} // namespace game
