#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <utility>
#include <vector>

namespace world {

// Reads the lines "KEY TEXT" of a file. Skips empty lines and those that begin with #. \n in a text is a line break.
std::vector<std::pair<std::string, std::u16string>> ReadLines(const std::filesystem::path& path);

// Appends the number in little-endian order, with `size` bytes.
void AddNumber(std::vector<std::uint8_t>& bytes, std::size_t number, int size);
// Appends the offsets of all texts, then the texts, each terminated by 0.
void AddTexts(std::vector<std::uint8_t>& bytes, const std::vector<std::u16string>& texts);

} // namespace world
