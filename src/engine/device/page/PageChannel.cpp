/*
 * Exchanges messages over a stream socket without waiting. Send queues a message and writes what
 * the socket takes at once. Receive writes the remainder, collects what has arrived and cuts off
 * one message when it is complete. The owner must therefore keep calling Receive, even if it
 * expects no answer.
 */
#include "engine/device/page/PageChannel.h"

#include <cerrno>
#include <cstring>

#include <sys/socket.h>
#include <unistd.h>

namespace engine {
namespace {

// Sent as raw memory, so both ends must be built with the same layout.
struct PageMessageHead {
    PageMessageKind kind;
    std::array<std::int32_t, 4> numbers;
    std::array<std::uint32_t, 4> sizes; // of the strings that follow
};

constexpr std::size_t largestPageText = 64 << 20;

} // namespace

PageChannel::~PageChannel() { close(_socket); }

void PageChannel::Send(const PageMessage& message) {
    PageMessageHead head{message.kind, message.numbers, {}};
    for (std::size_t i = 0; i < head.sizes.size(); ++i)
        head.sizes[i] = static_cast<std::uint32_t>(message.texts[i].size());
    _outgoing.append(reinterpret_cast<const char*>(&head), sizeof head);
    for (const std::string& text : message.texts)
        _outgoing += text;
    Write();
}

std::optional<PageMessage> PageChannel::Receive() {
    Write(); // send data that didn't fit into the socket's buffer before
    Read();
    PageMessageHead head;
    if (_incoming.size() < sizeof head)
        return {};
    std::memcpy(&head, _incoming.data(), sizeof head);
    std::size_t size = sizeof head;
    for (const std::uint32_t text : head.sizes) {
        if (text > largestPageText) { // longer than any valid message: treat the connection as closed
            _open = false;
            _incoming.clear();
            return {};
        }
        size += text;
    }
    // The bytes stay in the buffer, and the next call parses the head again.
    if (_incoming.size() < size)
        return {};
    PageMessage message{head.kind, head.numbers};
    std::size_t position = sizeof head;
    // Sizes of 5, 0, 3 and 0 after a head of 36 bytes put the texts at 36, 41, 41 and 44.
    for (std::size_t i = 0; i < head.sizes.size(); position += head.sizes[i++])
        message.texts[i] = _incoming.substr(position, head.sizes[i]);
    _incoming.erase(0, size);
    return message;
}

void PageChannel::Write() {
    std::size_t written = 0;
    while (_open && written < _outgoing.size()) {
        // Without MSG_NOSIGNAL, writing after the other end has closed would raise SIGPIPE, which
        // ends the process by default.
        const ssize_t size =
            send(_socket, _outgoing.data() + written, _outgoing.size() - written, MSG_DONTWAIT | MSG_NOSIGNAL);
        if (size < 0 && errno == EINTR)
            continue;
        // EAGAIN only means that the socket's buffer is full, so the rest stays queued.
        if (size < 0 && errno != EAGAIN)
            _open = false;
        if (size < 0)
            break;
        written += static_cast<std::size_t>(size);
    }
    _outgoing.erase(0, written);
}

void PageChannel::Read() {
    char buffer[16 * 1024];
    while (_open) {
        const ssize_t size = recv(_socket, buffer, sizeof buffer, MSG_DONTWAIT);
        if (size < 0 && errno == EINTR)
            continue;
        // A size of 0 means that the other end has closed. Complete messages that arrived before
        // can still be received.
        if (size == 0 || (size < 0 && errno != EAGAIN))
            _open = false;
        if (size <= 0)
            return;
        _incoming.append(buffer, static_cast<std::size_t>(size));
    }
}

} // namespace engine
