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

// A list of cues of one kind, such as music.
class SoundCueSheet {
public:
    static constexpr std::int32_t Signature = 0x20657563; // "cue "

    std::string path;                   // folder, prepended to each cue's name
    std::vector<SoundCueInfo> cueInfos; // in ascending order of ID

    bool Load(const engine::Asset* resource); // clears the sheet if it isn't a text asset
    // For another file type or version, clears the sheet and returns false. Truncated data throws and leaves the cues
    // unchanged, but marked as ready, so that no caller waits for them indefinitely.
    bool LoadBinary(std::span<const std::uint8_t> data);
    void Unload(); // clears the sheet; it stays ready
    bool IsReady() const { return _ready; }
    const SoundCueInfo* GetCueInfo(std::int32_t cueId) const; // null for an unknown ID

private:
    bool _ready = false;
};

} // namespace game
