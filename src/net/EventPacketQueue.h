#pragma once

#include "net/packet/Packet.h"

#include <cstddef>
#include <cstdint>
#include <deque>
#include <memory>
#include <optional>
#include <vector>

namespace game {

// An event as it came. The frames of one delivery share its bytes.
struct SerializedEventBytes {
    std::shared_ptr<const std::vector<std::uint8_t>> eventBytes;
    std::int32_t offset = 0;
    std::int32_t count = 0;
    bool isForMenus = true; // false for an answer that nobody waits for any more, or never did

    EventCode GetEventCode() const;            // 0, which no event has, for an empty frame
    void Decode(EventPacketBase& event) const; // throws for a broken one
};

// Events that wait, undecoded, until somebody wants them.
class EventPacketQueue {
public:
    void Add(SerializedEventBytes frame);
    void Clear();
    const std::deque<SerializedEventBytes>& EventList() const { return _packetDatas; }
    std::size_t GetSize() const { return _size; } // bytes that it takes

    const SerializedEventBytes* PeekEvent() const { return _packetDatas.empty() ? nullptr : &_packetDatas.front(); }
    EventCode PeekEventCode() const { return _packetDatas.empty() ? EventCode{} : _packetDatas.front().GetEventCode(); }
    std::optional<SerializedEventBytes> PopEvent();

    // The oldest event if it is of that class, else nothing.
    template <class Event>
    std::optional<Event> PeekEventPacket() const {
        std::optional<Event> event;
        if (PeekEventCode() == Event::Code)
            _packetDatas.front().Decode(event.emplace());
        return event;
    }
    // The same, and takes the event out. A broken one is taken out, too, but gives nothing, and sets `error`.
    template <class Event>
    std::optional<Event> PopEventPacket(bool& error) {
        return PeekEventCode() == Event::Code ? PopEventPacket2<Event>(error) : std::nullopt;
    }
    // The oldest event, which has to be there, as that class whatever its code.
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
    bool PopInto(EventPacketBase& event); // false for a broken one

    std::deque<SerializedEventBytes> _packetDatas;
    std::size_t _size = 0;
};

} // namespace game
