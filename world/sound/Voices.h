#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace world {

class Files;

// Adds the voice of a spoken line, with its lip movements. The language is invented: each syllable of the Japanese text
// becomes its vowel, sung at the speaker's pitch.
void AddVoice(Files& files, const std::string& pack, const std::string& name, std::int32_t speaker,
              const std::string& text);

} // namespace world
