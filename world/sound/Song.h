#pragma once

#include "world/sound/Wave.h"

#include <filesystem>
#include <string>

namespace world {

// Plays a song from a text; the first lines of music/village.txt explain how it is written. It loops.
Wave PlaySong(const std::filesystem::path& path);

// Plays single notes, such as "musicbox e6:0.1 b6". Lengths are in seconds.
void PlayNotes(Wave& wave, const std::string& text, float volume);

} // namespace world
