/*
 * Computes the final levels of a bus: volume 0.5, fade 0.5 and parent volume 0.8 give 0.2.
 */
#include "core/sound/SoundBus.h"

namespace game {

void SoundBus::Update(float deltaTime) {
    fade.Update(deltaTime);
    finalVolume = volume * fade.GetValue();
    finalPitch = pitch;
    if (parent) {
        finalVolume *= parent->finalVolume;
        finalPitch *= parent->finalPitch;
    }
}

} // namespace game
