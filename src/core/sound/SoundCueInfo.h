#pragma once

#include <cstdint>
#include <string>

namespace game {

// What happens to a cue that already plays as often as it may.
enum class SoundCueControlType : std::uint8_t {
    PreferLast = 0,  // the new sound replaces the oldest
    PreferFirst = 1, // the new sound doesn't start
};

// A sound with its number and the settings it plays with.
struct SoundCueInfo {
    std::int32_t cueId = 0;
    std::string cueName; // the sound's file below the sheet's folder
    std::int32_t bankId = 0;
    std::int32_t categoryId = 0;
    std::int32_t loopCount = 1;  // plays of the whole sound; 0 without end
    std::int32_t priority = 128; // not used by playback, like the category and the pitch
    float volume = 1;
    float pitch = 1;
    float pan = 0;              // -1 left to 1 right
    std::int32_t polyphony = 1; // how many may play at the same time
    SoundCueControlType type = SoundCueControlType::PreferLast;
    // A part of the sound, in seconds, that repeats between intro and tail. The count is of its plays; 0 without end.
    float loopStartTime = 0;
    float loopEndTime = 0;
    std::int32_t sectionLoopCount = 1;

    bool HasLoopSection() const { return loopStartTime < loopEndTime && sectionLoopCount != 1; }
    float GetLoopSectionLength() const { return loopEndTime - loopStartTime; }
};

} // namespace game
