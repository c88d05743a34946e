/*
 * Holds received events as byte ranges in shared buffers and decodes them only on request. The
 * queue keeps a running byte size beside the frames, so adding, popping and clearing must each
 * change both.
 */
#include "net/EventPacketQueue.h"

#include "net/packet/NetworkReader.h"

#include <span>
#include <utility>

namespace game {
namespace {

// Counts the frame's own bytes, not the whole shared buffer. Add and PopEvent must use the same
// formula, or the total drifts.
std::size_t GetFrameSize(const SerializedEventBytes& frame) {
    return sizeof frame + static_cast<std::size_t>(frame.count);
}

} // namespace

EventCode SerializedEventBytes::GetEventCode() const {
    return count > 0 ? static_cast<EventCode>((*eventBytes)[static_cast<std::size_t>(offset)]) : EventCode{};
}

void SerializedEventBytes::Decode(EventPacketBase& event) const {
    // The offset counts from the buffer's start, so the span starts there too: offset 10 and count
    // 5 give bytes 0 to 14.
    const std::span<const std::uint8_t> delivery = *eventBytes;
    // The buffer can contain further events, so limit the reader to this one.
    NetworkReader reader(delivery.first(static_cast<std::size_t>(offset + count)), offset);
    event.Read(reader);
}

void EventPacketQueue::Add(SerializedEventBytes frame) {
    _size += GetFrameSize(frame);
    _packetDatas.push_back(std::move(frame));
}

void EventPacketQueue::Clear() {
    _packetDatas.clear();
    _size = 0;
}

std::optional<SerializedEventBytes> EventPacketQueue::PopEvent() {
    if (_packetDatas.empty())
        return std::nullopt;
    SerializedEventBytes frame = std::move(_packetDatas.front());
    _packetDatas.pop_front();
    _size -= GetFrameSize(frame);
    return frame;
}

bool EventPacketQueue::PopInto(EventPacketBase& event) {
    // The event leaves the queue before decoding, so an invalid one can't block those behind it.
    const std::optional<SerializedEventBytes> frame = PopEvent();
    try {
        frame->Decode(event);
        return true;
    } catch (const NetworkReadError&) {
        return false;
    }
}

} // namespace game
