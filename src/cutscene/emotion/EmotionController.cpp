#include "cutscene/emotion/EmotionController.h"

#include "character/runtime/Character.h"
#include "data/master/social/MasterEmotionData.h"

namespace game {

void EmotionController::StartEmotion(Character& character, const EmotionData& emotion,
                                     const MasterEmotionScriptData& /*scripts*/) {
    character.PlayEmotion(emotion.animGroupId);
}

} // namespace game
