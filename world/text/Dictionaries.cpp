/*
 * Turns plain word lists into the binary files for the keyboard and the word checks. ReadLines
 * splits a text file into pairs, of which PackDictionary keeps both parts and PackWords only the
 * first. The packed bytes go into Files under fixed paths.
 */
#include "world/text/Dictionaries.h"

#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "core/text/NgWord.h"
#include "engine/text/Utf.h"
#include "world/tools/Files.h"
#include "world/tools/Lines.h"

#include <algorithm>
#include <filesystem>
#include <string>

namespace world {
namespace {

// All readings are stored first, then all phrases: with two entries, texts 0 and 1 are readings
// and 2 and 3 their phrases. The count in front is that of the entries, half the number of texts.
std::vector<std::uint8_t> PackDictionary(const std::filesystem::path& path, bool sorted) {
    std::vector<std::pair<std::u16string, std::u16string>> entries;
    for (auto& [reading, phrase] : ReadLines(path))
        entries.emplace_back(engine::ToUtf16(reading), std::move(phrase));
    // Stable, so phrases with the same reading keep their order from the file.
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

// Packs the first word of each line into a word list, in the format of `List`.
template <class List>
std::vector<std::uint8_t> PackWords(const std::filesystem::path& path) {
    const auto lines = ReadLines(path);
    game::ByteBuffer buffer;
    game::ByteArrayOutputStream out(buffer);
    // The signature alone tells the two kinds of list apart; both carry the version of NgWordList.
    out.WriteInt(List::Signature);
    out.WriteInt(game::NgWordList::Version);
    out.WriteInt(static_cast<std::int32_t>(lines.size()));
    // Words are stored in their unified form, not as the file spells them.
    for (const auto& line : lines)
        out.WriteCompressedUTF8(game::NgWord::UnifyString(line.first));
    return buffer.ToArray();
}

} // namespace

void AddDictionaries(Files& files, const std::string& folder) {
    files.Add("system/japanese_dict.dict", PackDictionary(folder + "/japanese.txt", true));
    files.Add("system/kaomoji_dict.dict", PackDictionary(folder + "/kaomoji.txt", false));
    files.Add("system/preset_dict.dict", PackDictionary(folder + "/preset.txt", false));
    // Both languages get the same words.
    for (const std::string language : {"ja", "en"}) {
        files.Add("system/" + language + "/ng_word.bin", PackWords<game::NgWordList>(folder + "/ng_word.txt"));
        files.Add("system/" + language + "/ok_word.bin", PackWords<game::OkWordList>(folder + "/ok_word.txt"));
    }
}

// Here ng_word.bin and ok_word.bin are folders in the path, not files.
void AddNameWords(Files& files, const std::string& folder) {
    files.Add("system/ng_word.bin/words.bytes", PackWords<game::NgWordList>(folder + "/ng_word.txt"));
    files.Add("system/ok_word.bin/words.bytes", PackWords<game::OkWordList>(folder + "/ok_word.txt"));
}

} // namespace world
