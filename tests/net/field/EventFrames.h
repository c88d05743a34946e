#pragma once

#include "core/stream/ByteBuffer.h"
#include "net/EventPacketQueue.h"
#include "net/packet/NetworkWriter.h"

namespace game {

inline std::vector<std::uint8_t> WriteEvent(const EventPacketBase& event) {
    ByteBuffer buffer;
    NetworkWriter writer(buffer);
    event.Write(writer);
    return buffer.ToArray();
}

inline void AddFrame(EventPacketQueue& queue, std::vector<std::uint8_t> bytes) {
    const auto size = static_cast<std::int32_t>(bytes.size());
    queue.Add({std::make_shared<const std::vector<std::uint8_t>>(std::move(bytes)), 0, size});
}

// Adds events to a queue as if the server had sent them.
template <class... Events>
void AddEvents(EventPacketQueue& queue, const Events&... events) {
    (AddFrame(queue, WriteEvent(events)), ...);
}

} // namespace game
