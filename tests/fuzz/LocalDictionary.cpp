/*
 * Loads the same data as a learned and as a user dictionary, and adds a word to each one that
 * accepts it. The learned one is searched before the addition and saved after it, so that saving
 * also covers the changed state.
 */
#include "core/text/LocalDictionary.h"

#include "Fuzz.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"

void Fuzz(std::span<const std::uint8_t> data) {
    game::LerningDictionary learned;
    if (learned.LoadBinary(data)) {
        std::int32_t low, high;
        learned.BinarySearchForPrediction("あ", low, high);
        learned.Add("あ", "亜");
        game::ByteBuffer buffer;
        game::ByteArrayOutputStream out(buffer);
        learned.Save(out);
    }
    game::UserDictionary registered;
    if (registered.LoadBinary(data))
        registered.Add("あ", "亜");
}
