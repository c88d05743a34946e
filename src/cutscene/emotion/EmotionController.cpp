#include "cutscene/emotion/EmotionController.h"

#include "character/runtime/Character.h"
#include "data/master/social/MasterEmotionData.h"

namespace game {

void EmotionController::StartEmotion(Character& character, const EmotionData& emotion,
                                     const MasterEmotionScriptData& /*scripts*/) {
    character.PlayEmotion(emotion.animGroupId);
}

void EmotionController::StartActionEventEmotion(Character& character, std::int32_t groupId,
                                                std::int32_t /*emotionScriptId*/,
                                                const MasterEmotionScriptData& /*scripts*/) {
    character.PlayActionEventEmotion(groupId);
}
void EmotionController::EndActionEventEmotion(Character& character, std::int32_t groupId) {
    character.PlayActionEventEmotion(groupId);
}

} // namespace game
