#include "world/text/Messages.h"

#include "engine/text/Utf.h"
#include "world/tools/Files.h"

#include <cstdint>
#include <filesystem>
#include <fstream>
#include <map>
#include <stdexcept>
#include <vector>

namespace world {
namespace {

std::map<std::int32_t, std::u16string> ReadMessages(const std::filesystem::path& path) {
    std::map<std::int32_t, std::u16string> messages;
    std::ifstream stream(path);
    std::string line;
    for (int number = 1; std::getline(stream, line); ++number) {
        if (line.empty() || line[0] == '#')
            continue;
        const std::size_t space = line.find(' ');
        std::string text = space == std::string::npos ? "" : line.substr(space + 1);
        for (std::size_t at; (at = text.find("\\n")) != std::string::npos;)
            text.replace(at, 2, "\n");
        if (line.find_first_not_of("0123456789") != space ||
            !messages.emplace(std::stoi(line), engine::ToUtf16(text)).second)
            throw std::runtime_error(path.string() + ":" + std::to_string(number) +
                                     ": a line needs a number of its own, a space and a text");
    }
    return messages;
}

void AddNumber(std::vector<std::uint8_t>& bytes, std::size_t number, int size) {
    for (int i = 0; i < size; ++i)
        bytes.push_back(static_cast<std::uint8_t>(number >> 8 * i));
}

std::vector<std::uint8_t> PackMessages(const std::map<std::int32_t, std::u16string>& messages) {
    std::vector<std::uint8_t> bytes{'m', 's', 'g', ' ', 0, 1, 1, 0}; // version 256, one language
    AddNumber(bytes, messages.size(), 4);
    for (const auto& [id, text] : messages)
        AddNumber(bytes, static_cast<std::size_t>(id), 4);
    std::size_t offset = bytes.size() + 4 * messages.size();
    for (const auto& [id, text] : messages) {
        AddNumber(bytes, offset, 4);
        offset += 2 * text.size() + 2;
    }
    for (const auto& [id, text] : messages)
        for (std::size_t i = 0; i <= text.size(); ++i)
            AddNumber(bytes, text.c_str()[i], 2);
    return bytes;
}

} // namespace

void AddMessages(Files& files, const std::string& folder) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        if (entry.path().extension() == ".txt")
            files.Add("messages/" + entry.path().lexically_relative(folder).replace_extension(".msg").generic_string(),
                      PackMessages(ReadMessages(entry.path())));
}

} // namespace world
