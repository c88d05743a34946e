#pragma once

#include "world/sound/Recording.h"

#include <filesystem>
#include <string>

namespace world {

// Renders a song from a text file as a loop. The first lines of music/village.txt explain the format.
Recording PlaySong(const std::filesystem::path& path);

// Mixes notes into `wave`, from its start. `text` has the instrument and its notes, such as "musicbox e6:0.1 b6", with
// lengths in seconds.
void PlayNotes(Recording& wave, const std::string& text, float volume);

} // namespace world
