#pragma once

#include <cstdint>
#include <string>

namespace game {

// How to handle a cue that has reached its limit of concurrent sounds.
enum class SoundCueControlType : std::uint8_t {
    PreferLast = 0,  // the new sound replaces the oldest
    PreferFirst = 1, // the new sound doesn't start
};

// A sound's ID and playback settings.
struct SoundCueInfo {
    std::int32_t cueId = 0;
    std::string cueName; // the sound file's path below the sheet's folder
    std::int32_t bankId = 0;
    std::int32_t categoryId = 0;
    std::int32_t loopCount = 1;  // how often to play the whole sound; 0 loops indefinitely
    std::int32_t priority = 128; // ignored by playback, as are category and pitch
    float volume = 1;
    float pitch = 1;
    float pan = 0;              // from -1 (left) to 1 (right)
    std::int32_t polyphony = 1; // maximum number of concurrent sounds
    SoundCueControlType type = SoundCueControlType::PreferLast;
    // Loop section between intro and tail, in seconds. `sectionLoopCount`: how often to play it; 0 loops indefinitely.
    float loopStartTime = 0;
    float loopEndTime = 0;
    std::int32_t sectionLoopCount = 1;

    bool HasLoopSection() const { return loopStartTime < loopEndTime && sectionLoopCount != 1; }
    float GetLoopSectionLength() const { return loopEndTime - loopStartTime; }
};

} // namespace game
