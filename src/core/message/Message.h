#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace engine {
class Asset;
}

namespace game {

// A message table (.msg): the texts that the player sees, by number. Load it once, then look texts up as often as
// needed; what GetMessage returns stays valid until the table is loaded again or destroyed. A text that isn't there
// reads as the empty one.
class Message {
public:
    static constexpr std::int32_t Signature = 0x2067736D; // "msg "
    static constexpr std::int16_t Version = 256;

    bool Load(const engine::Asset* resource); // a text asset; anything else, or null, empties the table
    // False, and an empty table, for another kind of file or version. Data that is cut off leaves the table as it was,
    // but ready: nobody may wait for it for ever. Here it throws, and Load says false.
    bool LoadBinary(std::span<const std::uint8_t> data);
    void Unload();  // ready, and empty
    void Destroy(); // not ready any more
    bool IsReady() const { return _ready; }

    // A file can hold several languages side by side, each in its own slot `lang`. An index or a slot that the table
    // doesn't have throws.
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
