#include "world/text/Dictionaries.h"

#include "engine/text/Utf.h"
#include "world/tools/Files.h"
#include "world/tools/Lines.h"

#include <algorithm>
#include <filesystem>

namespace world {
namespace {

std::vector<std::uint8_t> PackDictionary(const std::filesystem::path& path, bool sorted) {
    std::vector<std::pair<std::u16string, std::u16string>> entries;
    for (auto& [reading, phrase] : ReadLines(path))
        entries.emplace_back(engine::ToUtf16(reading), std::move(phrase));
    if (sorted)
        std::ranges::stable_sort(entries, {}, [](const auto& entry) { return entry.first; });
    std::vector<std::u16string> texts;
    for (const auto& entry : entries)
        texts.push_back(entry.first);
    for (const auto& entry : entries)
        texts.push_back(entry.second);
    std::vector<std::uint8_t> bytes{'d', 'i', 'c', 't', 0, 1, 0, 0}; // version 256
    AddNumber(bytes, entries.size(), 4);
    AddTexts(bytes, texts);
    return bytes;
}

} // namespace

void AddDictionaries(Files& files, const std::string& folder) {
    files.Add("system/japanese_dict.dict", PackDictionary(folder + "/japanese.txt", true));
    files.Add("system/kaomoji_dict.dict", PackDictionary(folder + "/kaomoji.txt", false));
}

} // namespace world
