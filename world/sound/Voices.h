#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace world {

class Files;

// A spoken line as sound, and how the lips move to it. People here speak in melody rather than in words: each syllable
// of the Japanese text is heard as its vowel, in the speaker's own pitch.
void AddVoice(Files& files, const std::string& pack, const std::string& name, std::int32_t speaker,
              const std::string& text);

} // namespace world
