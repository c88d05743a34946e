#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <utility>
#include <vector>

namespace world {

// The lines "KEY TEXT" of a file, without those that are empty or begin with #. A \n breaks the text.
std::vector<std::pair<std::string, std::u16string>> ReadLines(const std::filesystem::path& path);

// The lowest byte first.
void AddNumber(std::vector<std::uint8_t>& bytes, std::size_t number, int size);
// All offsets, then the texts that they lead to, each with a 0 at its end.
void AddTexts(std::vector<std::uint8_t>& bytes, const std::vector<std::u16string>& texts);

} // namespace world
