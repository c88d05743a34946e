/*
 * Reads or writes emotes and resolves which one to play. LotteryById looks up the emote and passes
 * it to Lottery, which can replace it with an entry of its playlist. Files before version 3 have
 * no playlists, so their emotes play as themselves.
 */
#include "data/master/social/MasterEmotionData.h"

#include "data/master/Lottery.h"
#include "engine/app/Random.h"

namespace game {

MasterEmotionData::MasterEmotionData() : MasterTable(3) {}

void EmotionData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.Utf16(emotionName);
    file.Utf8(iconFileName);
    file.Int(animGroupId);
    file.Utf8(command);
    file.Bool(lockFlag);
    file.Short(bitNum);
    if (version >= 2)
        file.Int(emotionScriptId);
    if (version >= 3)
        file.ByteList(playlist, [&](EmotionPlaylistData& entry) {
            file.Int(entry.playEmotionId);
            file.Int(entry.weight);
        });
}

// Draws once: the playlist of the drawn emote isn't followed, so emotes that list each other can't
// cause a loop. The result can refer to `emotion` itself, so that must outlive it.
const EmotionData& MasterEmotionData::Lottery(const EmotionData& emotion) const {
    const EmotionPlaylistData* entry = DrawByWeight(
        emotion.playlist, [](const EmotionPlaylistData& candidate) { return candidate.weight; },
        [](std::int32_t total) { return engine::Random::Range(0, total); });
    const EmotionData* drawn = entry ? GetById(entry->playEmotionId) : nullptr;
    // Falls back to the given emote if nothing was drawn or the drawn ID isn't in the table.
    return drawn ? *drawn : emotion;
}

const EmotionData* MasterEmotionData::LotteryById(std::int32_t id) const {
    const EmotionData* emotion = GetById(id);
    return emotion ? &Lottery(*emotion) : nullptr;
}

} // namespace game
