/*
 * Builds message tables in memory, so that tests need no data files: the texts are serialized into
 * the binary table format, either as plain bytes or loaded at once into a message object.
 */
#pragma once

#include "core/BuildBytes.h"
#include "core/message/Message.h"
#include "engine/text/Utf.h"

#include <map>
#include <string>

// Returns the file of a message table in one language.
inline std::vector<std::uint8_t> BuildMessageFile(const std::map<std::int32_t, std::string>& texts) {
    return BuildBytes([&](game::ByteArrayOutputStream& stream) {
        const auto count = static_cast<std::int32_t>(texts.size());
        stream.WriteInt(game::Message::Signature);
        stream.WriteShort(game::Message::Version);
        stream.WriteByte(1);
        stream.WriteByte(0);
        stream.WriteInt(count);
        // All three loops walk the same map in ascending order of ids, so the n-th id, offset and
        // text belong together.
        for (const auto& [id, text] : texts)
            stream.WriteInt(id);
        // Offsets count from the start of the file: a header of 12 bytes, then 4 bytes for the id
        // and 4 for the offset of each text. With two texts, the first one starts at 28.
        std::int32_t offset = 12 + 8 * count;
        for (const auto& [id, text] : texts) {
            stream.WriteInt(offset);
            // A UTF-16 unit takes two bytes, and so does the terminating zero: "hi" moves the next
            // offset by 6.
            offset += 2 * static_cast<std::int32_t>(engine::ToUtf16(text).size()) + 2;
        }
        for (const auto& [id, text] : texts) {
            for (const char16_t unit : engine::ToUtf16(text))
                stream.WriteUShort(unit);
            stream.WriteUShort(0);
        }
    });
}

inline game::Message BuildMessage(const std::map<std::int32_t, std::string>& texts) {
    game::Message message;
    message.LoadBinary(BuildMessageFile(texts));
    return message;
}
