/*
 * Turns text files into pairs of key and text, and packs numbers and texts into binary data.
 * AddTexts is built on AddNumber, for its offsets as well as its UTF-16 units.
 */
#include "world/tools/Lines.h"

#include "engine/text/Utf.h"

#include <fstream>
#include <stdexcept>

namespace world {

std::vector<std::pair<std::string, std::u16string>> ReadLines(const std::filesystem::path& path) {
    std::vector<std::pair<std::string, std::u16string>> lines;
    std::ifstream stream(path);
    std::string line;
    // The number also counts skipped lines, so that errors name the real line.
    for (int number = 1; std::getline(stream, line); ++number) {
        if (line.empty() || line[0] == '#')
            continue;
        // The first space divides, later ones belong to the text: "HI Good day" gives "HI" and
        // "Good day".
        const std::size_t space = line.find(' ');
        if (space == std::string::npos)
            throw std::runtime_error(path.string() + ":" + std::to_string(number) +
                                     ": expected a key, a space and a text");
        std::string text = line.substr(space + 1);
        for (std::size_t at; (at = text.find("\\n")) != std::string::npos;)
            text.replace(at, 2, "\n");
        lines.emplace_back(line.substr(0, space), engine::ToUtf16(text));
    }
    return lines;
}

void AddNumber(std::vector<std::uint8_t>& bytes, std::size_t number, int size) {
    for (int i = 0; i < size; ++i)
        bytes.push_back(static_cast<std::uint8_t>(number >> 8 * i));
}

void AddTexts(std::vector<std::uint8_t>& bytes, const std::vector<std::u16string>& texts) {
    // Offsets count from the start of bytes, including what it already holds: with 8 bytes there,
    // "ab" and "c" lie at 8 + 4 * 2 = 16 and 16 + 2 * 2 + 2 = 22.
    std::size_t offset = bytes.size() + 4 * texts.size();
    for (const std::u16string& text : texts) {
        AddNumber(bytes, offset, 4);
        offset += 2 * text.size() + 2;
    }
    for (const std::u16string& text : texts)
        for (std::size_t i = 0; i <= text.size(); ++i)
            AddNumber(bytes, text.c_str()[i], 2);
}

} // namespace world
