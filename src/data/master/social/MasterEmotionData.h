#pragma once

#include "data/master/MasterTable.h"

#include <string>

namespace game {

struct EmotionPlaylistData {
    std::int32_t playEmotionId = 0;
    std::int32_t weight = 0;
};

// A gesture of a character.
struct EmotionData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    std::string emotionName;
    std::string iconFileName;
    std::int32_t animGroupId = 0;
    std::string command;   // typed into the chat line, it plays the emotion
    bool lockFlag = false; // has to be unlocked; old servers tell that by the progress flag `bitNum`
    std::int32_t bitNum = 0;
    std::int32_t emotionScriptId = 0;          // ID in MasterEmotionScriptData
    std::vector<EmotionPlaylistData> playlist; // others, one of which is played instead
};

class MasterEmotionData : public MasterTable<EmotionData> {
public:
    MasterEmotionData();

    // What is played for an emotion: itself, or one of its playlist.
    const EmotionData& Lottery(const EmotionData& emotion) const;
    const EmotionData* LotteryById(std::int32_t id) const; // null when there is none
};

} // namespace game
