/*
 * Decodes a binary table of strings in one or more languages and finds them by ID or position.
 * LoadBinary parses the data into local vectors and moves them into the members as its last step,
 * because a read can throw halfway. The lookups rely on the layout it leaves: the strings of a
 * language are in the same order as the IDs.
 */
#include "core/message/Message.h"

#include "core/stream/ByteArrayInputStream.h"
#include "engine/assets/Importer.h"
#include "engine/assets/TextAsset.h"

namespace game {
namespace {

const std::string kNoMessage;

} // namespace

bool Message::Load(const engine::Asset* resource) {
    const auto* text = dynamic_cast<const engine::TextAsset*>(resource);
    if (!text) {
        Unload();
        return false;
    }
    try {
        return LoadBinary(text->bytes);
    } catch (const OutOfRangeError&) {
        engine::ReportAssetError(text->name + ": is truncated");
        return false;
    }
}

bool Message::LoadBinary(std::span<const std::uint8_t> data) {
    // Set before the first read, because a read past the end throws and skips the rest.
    _ready = true;
    ByteArrayInputStream stream(data);
    if (stream.ReadInt() != Signature || stream.ReadShort() != Version) {
        Unload();
        return false;
    }
    const std::int32_t languages = stream.ReadByte();
    stream.Skip(1);
    // An entry takes 4 bytes for its ID and 4 for an offset per language, so 12 with two
    // languages.
    std::vector<std::int32_t> ids(stream.CheckCount(stream.ReadInt(), 4 + 4 * languages));
    if (languages < 1 && !ids.empty()) { // IDs without any text
        Unload();
        return false;
    }
    for (std::int32_t& id : ids)
        id = stream.ReadInt();
    std::vector<std::int32_t> offsets(ids.size() * languages);
    for (std::int32_t& offset : offsets)
        offset = stream.ReadInt();
    // The end of the data closes the last string. With offsets 100 and 110, a string has 110 - 100
    // - 2 = 8 bytes, or four UTF-16 units.
    offsets.push_back(stream.GetLength());

    // Each string ends at the terminator before the next one. If the offsets don't ascend, the length is negative, and
    // ReadUTF16 throws.
    std::vector<std::string> messages(offsets.size() - 1);
    for (std::size_t i = 0; i < messages.size(); ++i) {
        stream.Seek(offsets[i], ByteArrayStreamSeek::Begin);
        messages[i] = stream.ReadUTF16(static_cast<std::int32_t>(std::int64_t{offsets[i + 1]} - offsets[i] - 2));
    }
    _messageIds = std::move(ids);
    _messages = std::move(messages);
    return true;
}

void Message::Unload() {
    Destroy();
    _ready = true;
}

void Message::Destroy() {
    _messageIds.clear();
    _messages.clear();
    _ready = false;
}

const std::string& Message::GetMessage(std::int32_t id, std::int32_t lang) const {
    std::int32_t lower = 0, upper = GetMessageCount() - 1;
    // LoadBinary keeps the IDs in the order of the file, so the file must list them ascending for
    // this search.
    while (lower <= upper) {
        const std::int32_t middle = lower + (upper - lower) / 2;
        if (_messageIds[middle] == id)
            return GetMessageByIndex(middle, lang);
        if (id < _messageIds[middle])
            upper = middle - 1;
        else
            lower = middle + 1;
    }
    return kNoMessage;
}

const std::string& Message::GetMessageByIndex(std::int32_t index, std::int32_t lang) const {
    if (_messageIds.empty())
        return kNoMessage;
    // With 3 IDs, index 1 in language 1 is at 1 + 1 * 3 = 4. The 64-bit product can't overflow for
    // a large `lang`.
    const std::int64_t place = index + std::int64_t{lang} * GetMessageCount();
    if (place < 0 || place >= std::ssize(_messages))
        throw OutOfRangeError();
    return _messages[place];
}

std::int32_t Message::GetIdByIndex(std::int32_t index) const {
    if (_messageIds.empty())
        return 0;
    if (index < 0 || index >= GetMessageCount())
        throw OutOfRangeError();
    return _messageIds[index];
}

} // namespace game
