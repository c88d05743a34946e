/*
 * Reads a binary dictionary into a list of readings and phrases and looks up phrases by exact
 * reading. Loading checks the header, reads a table of text offsets and decodes each UTF-16 text
 * to UTF-8. The lookups bisect the list with FindReading, and loading doesn't sort it, so the file
 * must already be in the order of CompareReadings.
 */
#include "core/text/IMEDictionary.h"

#include "core/stream/ByteArrayInputStream.h"
#include "engine/assets/TextAsset.h"
#include "engine/text/Utf.h"

namespace game {
namespace {

// Returns the text from `begin` to the terminator before `next`.
std::string ReadDictionaryText(std::span<const std::uint8_t> bytes, std::int64_t begin, std::int64_t next) {
    // The last 2 bytes before `next` are the terminator. With `begin` 20 and `next` 26, the text
    // is the two units at 20 and 22.
    const std::int64_t end = next - 2;
    if (begin < 0 || end < begin || next > static_cast<std::int64_t>(bytes.size()))
        throw OutOfRangeError();
    std::u16string units;
    units.reserve(static_cast<std::size_t>(end - begin) / 2);
    // Units are little-endian: the low byte comes first.
    for (std::int64_t i = begin; i + 1 < end; i += 2)
        units += static_cast<char16_t>(bytes[i] | bytes[i + 1] << 8);
    return engine::ToUtf8(units);
}

} // namespace

bool IMEDictionary::Load(const engine::Asset* resource) {
    // The cast gives null for a null resource or another asset type.
    const auto* text = dynamic_cast<const engine::TextAsset*>(resource);
    return text && LoadBinary(text->bytes);
}

bool IMEDictionary::LoadBinary(std::span<const std::uint8_t> bytes) {
    ByteArrayInputStream stream(bytes);
    if (stream.ReadInt() != Signature || stream.ReadShort() != Version)
        return false;
    stream.Skip(2);
    const std::int32_t count = stream.CheckCount(stream.ReadInt(), 8);
    std::vector<std::int32_t> offsets(2 * static_cast<std::size_t>(count)); // first all shortcuts, then all phrases
    for (std::int32_t& offset : offsets)
        offset = stream.ReadInt();
    // The end of the data closes the last phrase. With two entries, the second shortcut ends at
    // offsets[2], the first phrase.
    offsets.push_back(stream.GetLength());

    std::vector<DictionaryInfo> infos(count);
    for (std::size_t i = 0; i < infos.size(); ++i) {
        const std::size_t phrase = infos.size() + i;
        infos[i] = {ReadDictionaryText(bytes, offsets[i], offsets[i + 1]),
                    ReadDictionaryText(bytes, offsets[phrase], offsets[phrase + 1])};
    }
    // Replaced only after each text was decoded, so an OutOfRangeError leaves the former entries.
    _dictionaryInfos = std::move(infos);
    return true;
}

bool IMEDictionary::BinarySearch(std::string_view reading, std::int32_t& low, std::int32_t& high) const {
    const DictionaryRange range = FindReading(_dictionaryInfos, reading);
    low = range.IsEmpty() ? 0 : range.low;
    high = range.IsEmpty() ? 0 : range.high;
    return !range.IsEmpty();
}

std::vector<std::string> IMEDictionary::GetPhraseList(std::string_view reading) const {
    const DictionaryRange range = FindReading(_dictionaryInfos, reading);
    std::vector<std::string> phrases;
    for (std::int32_t i = range.low; i < range.high; ++i)
        phrases.push_back(_dictionaryInfos[i].phrase);
    return phrases;
}

} // namespace game
