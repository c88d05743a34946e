/*
 * Converts MD5 digests to four words or to hex text, and reads and writes the words in streams.
 * GetHexHash passes the digest through the same Read as stored hashes, so the two can be compared.
 */
#include "core/hash/MD5Hash.h"

#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "engine/text/Hash.h"

namespace game {

MD5Hash MD5Hash::Read(ByteArrayInputStream& stream) {
    // Braces guarantee evaluation from left to right, so the words keep their order in the stream.
    return {stream.ReadUInt(), stream.ReadUInt(), stream.ReadUInt(), stream.ReadUInt()};
}

void MD5Hash::Write(ByteArrayOutputStream& stream) const {
    for (const std::uint32_t word : {hash0, hash1, hash2, hash3})
        stream.WriteUInt(word);
}

MD5Hash MD5Hash::GetHexHash(std::span<const std::uint8_t> data) {
    const auto digest = engine::Md5(data);
    ByteArrayInputStream words(digest);
    return Read(words);
}

std::string MD5Hash::GetHexHashString(std::span<const std::uint8_t> data) {
    std::string text;
    for (const std::uint8_t byte : engine::Md5(data)) {
        // The high half comes first: 0xD4 gives "D4".
        text += "0123456789ABCDEF"[byte >> 4];
        text += "0123456789ABCDEF"[byte & 15];
    }
    return text;
}

} // namespace game
