#pragma once

namespace game {

class CharacterManager;
class EmotionController;
class WayPointManager;

// What characters use of the field when they decide for themselves.
struct AIField {
    const CharacterManager& characterManager;
    WayPointManager& wayPointManager;
    EmotionController& emotionController;
};

} // namespace game
