/*
 * Packs texts and their numeric IDs into binary message tables, from a folder of text files or
 * from a list in memory. Both ways gather the texts in a map, which sorts them by ID. Pack then
 * writes the map out.
 */
#include "world/text/Messages.h"

#include "data/text/FieldMessageResource.h"
#include "engine/text/Utf.h"
#include "world/tools/Files.h"
#include "world/tools/Lines.h"

#include <filesystem>
#include <map>
#include <stdexcept>

namespace world {
namespace {

// The IDs come first, ascending, then the texts in the same order, so the third text belongs to
// the third ID.
std::vector<std::uint8_t> Pack(std::map<std::int32_t, std::u16string> messages) {
    std::vector<std::uint8_t> bytes{'m', 's', 'g', ' ', 0, 1, 1, 0}; // version 256, one language
    std::vector<std::u16string> texts;
    AddNumber(bytes, messages.size(), 4);
    for (auto& [id, text] : messages) {
        AddNumber(bytes, static_cast<std::size_t>(id), 4);
        texts.push_back(std::move(text));
    }
    AddTexts(bytes, texts);
    return bytes;
}

std::map<std::int32_t, std::u16string> ReadMessages(const std::filesystem::path& path) {
    std::map<std::int32_t, std::u16string> messages;
    // A number with anything but digits throws, and so does a repeated ID; 7 and 007 are the same
    // one. An empty number passes the first test, but then std::stoi throws.
    for (auto& [number, text] : ReadLines(path))
        if (number.find_first_not_of("0123456789") != std::string::npos ||
            !messages.emplace(std::stoi(number), std::move(text)).second)
            throw std::runtime_error(path.string() + ": " + number + " isn't unique");
    return messages;
}

} // namespace

std::vector<std::uint8_t> PackMessages(const std::vector<std::string>& texts) {
    std::map<std::int32_t, std::u16string> messages;
    for (const std::string& text : texts)
        messages.emplace(static_cast<std::int32_t>(messages.size()) + 1, engine::ToUtf16(text));
    return Pack(std::move(messages));
}

void AddMessages(Files& files, const std::string& folder) {
    // A table that also has a text file is added twice, empty here and with its texts below.
    for (const std::string& name : game::FieldMessageResource::GetFileNames()) // some files have no texts yet
        for (const char* language : {"ja/", "en/"})
            files.Add(std::string("messages/") + language + name, Pack({}));
    // In the folder, en/shop.txt becomes messages/en/shop.msg, with forward slashes on Windows
    // too.
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        if (entry.path().extension() == ".txt")
            files.Add("messages/" + entry.path().lexically_relative(folder).replace_extension(".msg").generic_string(),
                      Pack(ReadMessages(entry.path())));
}

} // namespace world
