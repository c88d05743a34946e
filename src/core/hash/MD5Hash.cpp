#include "core/hash/MD5Hash.h"

#include "core/stream/ByteArrayInputStream.h"
#include "engine/text/Hash.h"

namespace game {

MD5Hash MD5Hash::GetHexHash(std::span<const std::uint8_t> data) {
    const auto digest = engine::Md5(data);
    ByteArrayInputStream words(digest);
    return {words.ReadUInt(), words.ReadUInt(), words.ReadUInt(), words.ReadUInt()};
}

std::string MD5Hash::GetHexHashString(std::span<const std::uint8_t> data) {
    std::string text;
    for (const std::uint8_t byte : engine::Md5(data)) {
        text += "0123456789ABCDEF"[byte >> 4];
        text += "0123456789ABCDEF"[byte & 15];
    }
    return text;
}

} // namespace game
