#pragma once

#include <cstdint>

namespace game {

class Character;
class MasterEmotionScriptData;
struct EmotionData;

// Plays the emotions of characters.
class EmotionController {
public:
    // Nothing happens while the character is busy with something else.
    void StartEmotion(Character& character, const EmotionData& emotion, const MasterEmotionScriptData& scripts);
    // Those that belong to a place of the map. They go on until they are told to end.
    void StartActionEventEmotion(Character& character, std::int32_t groupId, std::int32_t emotionScriptId,
                                 const MasterEmotionScriptData& scripts);
    void EndActionEventEmotion(Character& character, std::int32_t groupId);
};

} // namespace game
