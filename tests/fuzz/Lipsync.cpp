/*
 * Plays the data in ten steps of 0.1, 1.0 in all, even if it was rejected, and reads the emotion
 * once more after playing has finished.
 */
#include "core/sound/Lipsync.h"

#include "Fuzz.h"

void Fuzz(std::span<const std::uint8_t> data) {
    game::Lipsync lipsync;
    lipsync.LoadBinary(data);
    lipsync.Play();
    for (int frame = 0; frame < 10; ++frame) {
        lipsync.Update(0.1f);
        lipsync.GetCurrentVowelType();
    }
    lipsync.Finish();
    lipsync.GetCurrentEmotionValue();
}
