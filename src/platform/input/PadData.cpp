/*
 * Compares the held buttons with those of the previous update to get presses, releases and key
 * repeats.
 */
#include "platform/input/PadData.h"

namespace game {

void PadData::Update(PadButton held, float seconds) {
    hold = held;
    down = hold & ~prev;
    up = prev & ~hold;
    prev = hold;
    repDown = down;
    // Any new press restarts the delay for all held buttons.
    if (down != PadButton::None) {
        repTime = delayTime;
    } else if (hold != PadButton::None) {
        repTime -= seconds;
        if (repTime <= 0) {
            // With the default times, a held button repeats after 0.3 s and then about every 0.1
            // s, at most once per update.
            repTime = pulseTime;
            repDown = hold;
        }
    }
}

void PadData::Clear() {
    down = hold = prev = up = repDown = PadButton::None;
    repTime = 0;
    analogLeft = analogRight = {};
}

} // namespace game
