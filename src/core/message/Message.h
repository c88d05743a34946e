#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace engine {
class Asset;
}

namespace game {

// A message table (.msg): the strings shown to the player, by ID. References returned by GetMessage stay valid until
// the table is reloaded or destroyed. An unknown ID returns an empty string.
class Message {
public:
    static constexpr std::int32_t Signature = 0x2067736D; // "msg "
    static constexpr std::int16_t Version = 256;

    bool Load(const engine::Asset* resource); // clears the table if it isn't a text asset
    // For another file type or version, clears the table and returns false. Truncated data throws and leaves the table
    // unchanged, but marked as ready, so that no caller waits for it indefinitely. Load() returns false in both cases.
    bool LoadBinary(std::span<const std::uint8_t> data);
    void Unload();  // clears the table; it stays ready
    void Destroy(); // clears the table; it isn't ready any more
    bool IsReady() const { return _ready; }

    // `lang`: the slot of the language, as a file can contain several. Throws if the index or the slot doesn't exist.
    const std::string& GetMessage(std::int32_t id, std::int32_t lang = 0) const;
    const std::string& GetMessageByIndex(std::int32_t index, std::int32_t lang = 0) const;
    std::int32_t GetMessageCount() const { return static_cast<std::int32_t>(_messageIds.size()); }
    std::int32_t GetIdByIndex(std::int32_t index) const;

private:
    std::vector<std::int32_t> _messageIds; // ascending
    std::vector<std::string> _messages;    // all of one language, then all of the next
    bool _ready = false;
};

} // namespace game
