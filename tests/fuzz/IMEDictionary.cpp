/*
 * Searches an accepted dictionary for a fixed reading, and then for the shortcut of its own first
 * entry, so that one search has something to find.
 */
#include "core/text/IMEDictionary.h"

#include "Fuzz.h"

void Fuzz(std::span<const std::uint8_t> data) {
    game::IMEDictionary dictionary;
    if (!dictionary.LoadBinary(data))
        return;
    dictionary.GetPhraseList("あ");
    // Index 0 exists only if there is at least one entry.
    if (dictionary.GetCount() > 0)
        dictionary.GetPhraseList(dictionary.GetDictionaryInfoByIndex(0).shortcut);
}
