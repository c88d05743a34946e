/*
 * Limits the wait for a character's model to five seconds of unscaled time, which slow motion
 * doesn't stretch.
 */
#include "character/runtime/ModelLoadTimeout.h"

#include "character/runtime/Character.h"
#include "engine/app/Time.h"

namespace game {

bool ModelLoadTimeout::IsOver(const Character& character) {
    constexpr float longest = 5; // seconds
    _waited += engine::Time::GetUnscaledDelta();
    return character.IsModelAndMotionReady() || !character.useModelObject || _waited > longest;
}

} // namespace game
