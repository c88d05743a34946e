#pragma once

#include <string>
#include <vector>

namespace game {

struct EmotionData {
    std::string command; // typed into the chat line, it plays the emotion
};

class MasterEmotionData {
public:
    std::vector<EmotionData> records;
};

} // namespace game
