#pragma once

namespace game {

class CharacterManager;
class EmotionController;
class WayPointManager;

// The parts of the field that AI graphs use.
struct AIField {
    const CharacterManager& characterManager;
    WayPointManager& wayPointManager;
    EmotionController& emotionController;
};

} // namespace game
