#pragma once

#include "world/sound/Recording.h"

#include <filesystem>
#include <string>

namespace world {

// Plays a song from a text; the first lines of music/village.txt explain how it is written. It loops.
Recording PlaySong(const std::filesystem::path& path);

// Plays single notes, such as "musicbox e6:0.1 b6". Lengths are in seconds.
void PlayNotes(Recording& wave, const std::string& text, float volume);

} // namespace world
