#pragma once

namespace game {

class Character;
class MasterEmotionScriptData;
struct EmotionData;

// Plays the emotions of characters.
class EmotionController {
public:
    // Nothing happens while the character is busy with something else.
    void StartEmotion(Character& character, const EmotionData& emotion, const MasterEmotionScriptData& scripts);
};

} // namespace game
