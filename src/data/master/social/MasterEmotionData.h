#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

struct EmotionPlaylistData {
    std::int32_t playEmotionId = 0;
    std::int32_t weight = 0;
};

// An emote: a gesture that a character performs.
struct EmotionData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::string emotionName;
    std::string iconFileName;
    std::int32_t animGroupId = 0;
    std::string command;   // chat command that plays the emote
    bool lockFlag = false; // whether the emote must be unlocked; old servers send the unlocked state as flag `bitNum`
    std::int32_t bitNum = 0;
    std::int32_t emotionScriptId = 0;          // ID in MasterEmotionScriptData
    std::vector<EmotionPlaylistData> playlist; // if not empty, one of these emotes is played instead
};

class MasterEmotionData : public MasterTable<EmotionData> {
public:
    MasterEmotionData();

    // Returns the emote to play: `emotion` itself, or a random one of its playlist.
    const EmotionData& Lottery(const EmotionData& emotion) const;
    const EmotionData* LotteryById(std::int32_t id) const; // null if not found
};

} // namespace game
