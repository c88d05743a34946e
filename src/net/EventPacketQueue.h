#pragma once

#include "net/packet/Packet.h"

#include <cstddef>
#include <cstdint>
#include <deque>
#include <memory>
#include <optional>
#include <vector>

namespace game {

// A received event, still serialized. All events that arrived in the same network message share its buffer.
struct SerializedEventBytes {
    std::shared_ptr<const std::vector<std::uint8_t>> eventBytes;
    std::int32_t offset = 0;
    std::int32_t count = 0;
    bool isForMenus = true; // false for a response that no menu is waiting for

    EventCode GetEventCode() const;            // 0, an unused code, if the frame is empty
    void Decode(EventPacketBase& event) const; // throws if the event is invalid
};

// A queue of received events, which are decoded when taken out.
class EventPacketQueue {
public:
    void Add(SerializedEventBytes frame);
    void Clear();
    const std::deque<SerializedEventBytes>& EventList() const { return _packetDatas; }
    std::size_t GetSize() const { return _size; } // in bytes

    const SerializedEventBytes* PeekEvent() const { return _packetDatas.empty() ? nullptr : &_packetDatas.front(); }
    EventCode PeekEventCode() const { return _packetDatas.empty() ? EventCode{} : _packetDatas.front().GetEventCode(); }
    std::optional<SerializedEventBytes> PopEvent();

    // Returns the oldest event if it has this type, else nullopt.
    template <class Event>
    std::optional<Event> PeekEventPacket() const {
        std::optional<Event> event;
        if (PeekEventCode() == Event::Code)
            _packetDatas.front().Decode(event.emplace());
        return event;
    }
    // Returns and removes the oldest event if it has this type, else returns nullopt. If the event is invalid, removes
    // it, sets `error` and returns nullopt.
    template <class Event>
    std::optional<Event> PopEventPacket(bool& error) {
        return PeekEventCode() == Event::Code ? PopEventPacket2<Event>(error) : std::nullopt;
    }
    // Removes the oldest event and decodes it as this type, regardless of its code. The queue must not be empty. If the
    // event is invalid, sets `error` and returns nullopt.
    template <class Event>
    std::optional<Event> PopEventPacket2(bool& error) {
        std::optional<Event> event(std::in_place);
        if (!PopInto(*event)) {
            error = true;
            event.reset();
        }
        return event;
    }

private:
    bool PopInto(EventPacketBase& event); // removes the oldest event; returns false if it is invalid

    std::deque<SerializedEventBytes> _packetDatas;
    std::size_t _size = 0;
};

} // namespace game
