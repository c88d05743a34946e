#pragma once

#include "core/sound/SoundCueInfo.h"

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace engine {
class Asset;
}

namespace game {

// A list of cues, such as all music.
class SoundCueSheet {
public:
    static constexpr std::int32_t Signature = 0x20657563; // "cue "

    std::string path;                   // goes before every cue's name
    std::vector<SoundCueInfo> cueInfos; // by ascending id

    bool Load(const engine::Asset* resource); // a text asset; anything else, or null, empties the sheet
    // False, and an empty sheet, for another kind of file or version. Data that is cut off throws and leaves the cues
    // as they were, but ready: nobody may wait for them for ever.
    bool LoadBinary(std::span<const std::uint8_t> data);
    void Unload(); // ready, and empty
    bool IsReady() const { return _ready; }
    const SoundCueInfo* GetCueInfo(std::int32_t cueId) const; // null for an unknown one

private:
    bool _ready = false;
};

} // namespace game
