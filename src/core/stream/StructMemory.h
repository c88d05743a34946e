#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

// A block of bytes at a fixed address, for native code that keeps a pointer to it. Copies share the block.
class StructMemory {
public:
    explicit StructMemory(std::int32_t size) : StructMemory(std::vector<std::uint8_t>(size)) {}
    explicit StructMemory(std::vector<std::uint8_t> bytes)
        : _bytes(std::make_shared<std::vector<std::uint8_t>>(std::move(bytes))) {}

    std::vector<std::uint8_t>& GetBytes() const { return *_bytes; }
    std::uint8_t* GetPtr() const { return _bytes->data(); }
    void Dispose() { _bytes.reset(); } // the last owner frees the block

private:
    std::shared_ptr<std::vector<std::uint8_t>> _bytes;
};

} // namespace game
