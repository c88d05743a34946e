/*
 * Fills a word list from a binary asset and keeps its search index in step: whenever the words
 * change, the finder is rebuilt, because its matches refer to words by their index.
 */
#include "core/text/NgWordList.h"

#include "core/stream/ByteArrayInputStream.h"
#include "engine/assets/TextAsset.h"

namespace game {

bool WordList::Load(const engine::Asset* resource) {
    if (const auto* text = dynamic_cast<const engine::TextAsset*>(resource))
        return LoadBinary(text->bytes);
    Unload();
    return false;
}

bool WordList::LoadBinary(std::span<const std::uint8_t> bytes) {
    ByteArrayInputStream stream(bytes);
    // Operands are evaluated left to right, so the signature is consumed before the version.
    if (stream.ReadInt() != _signature || stream.ReadInt() != NgWordList::Version) {
        Unload();
        return false;
    }
    std::vector<std::string> words(stream.CheckCount(stream.ReadInt(), 1));
    for (std::string& word : words)
        word = stream.ReadCompressedUTF8();
    wordList = std::move(words);
    _finder.Set(wordList);
    return true;
}

void WordList::Unload() {
    wordList.clear();
    _finder.Set(wordList);
}

} // namespace game
