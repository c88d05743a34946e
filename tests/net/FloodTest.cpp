/*
 * Checks what becomes of a connection when the server sends far more than the game reads.
 * FloodingServer greets its one client on a thread of its own, then repeats the same batch of
 * events until sending fails. The tests follow it through two atomic flags: hasFlooded after a
 * first whole batch, isLeft once the sending is over. The server is declared before the
 * connection, so the connection is destroyed first, before the server joins its thread.
 */
#include "engine/net/peer/TcpFrames.h"
#include "net/EventPacketQueue.h"
#include "net/PeerConnection.h"
#include "net/packet/ParameterCode.h"

#include <atomic>
#include <chrono>
#include <string>
#include <thread>

#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

namespace game {
namespace {

using engine::PeerBytes, engine::PeerMessage;

// A TCP server that accepts one client, and then sends events as fast as the client's operating system receives them.
class FloodingServer {
public:
    FloodingServer() {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        // Port 0 lets the system choose a free port, which getsockname reads back for the
        // destination.
        bind(_socket, reinterpret_cast<sockaddr*>(&address), size);
        listen(_socket, 1);
        getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
        destination.host = "127.0.0.1:" + std::to_string(ntohs(address.sin_port));
        destination.protocol = NetworkProtocol::Tcp;
        _thread = std::thread([this] { Run(); });
    }
    ~FloodingServer() {
        // Wakes the thread if it still waits in accept. A client that was already accepted isn't
        // affected, so join returns only after that client has left.
        shutdown(_socket, SHUT_RDWR);
        _thread.join();
        close(_socket);
    }

    ServerDestination destination;
    std::atomic<bool> hasFlooded = false, isLeft = false;

private:
    static void Append(PeerBytes& stream, const PeerMessage& message) {
        PeerBytes bytes = message.Encode();
        bytes.insert(bytes.begin(), 0); // unencrypted
        engine::TcpFrames(false).Append(stream, bytes);
    }
    static bool Send(int client, const PeerBytes& stream) {
        // A call may take only a part of the stream, and waits while the client's buffers are
        // full. MSG_NOSIGNAL makes a closed connection an error result instead of a signal that
        // would end the test program.
        for (std::size_t sent = 0; sent < stream.size();) {
            const ssize_t length = send(client, stream.data() + sent, stream.size() - sent, MSG_NOSIGNAL);
            if (length <= 0)
                return false;
            sent += static_cast<std::size_t>(length);
        }
        return true;
    }
    void Run() {
        const int client = accept(_socket, nullptr, nullptr);
        PeerBytes welcome, events;
        Append(welcome, {PeerMessage::Type::Welcome, 0, {}});
        PeerBytes event(30'000);
        // The first two bytes count the bytes after them, low byte first: 30,000 - 2 = 29,998 =
        // 0x752E, thus 0x2E and 0x75.
        event[0] = static_cast<std::uint8_t>((event.size() - 2) & 0xFF);
        event[1] = static_cast<std::uint8_t>((event.size() - 2) >> 8);
        PeerMessage message{PeerMessage::Type::Event, 0, {}};
        message.parameters[static_cast<std::uint8_t>(ParameterCode::EventBytes)] = event;
        for (int i = 0; i < 30; ++i)
            Append(events, message);
        if (client >= 0 && Send(client, welcome))
            while (Send(client, events))
                hasFlooded = true;
        if (client >= 0)
            close(client);
        isLeft = true;
    }

    int _socket = socket(AF_INET, SOCK_STREAM, 0);
    std::thread _thread;
};

template <class Condition>
bool WaitFor(Condition condition) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(120);
    while (!condition() && std::chrono::steady_clock::now() < end)
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    return condition();
}

TEST(FloodingServers, ConnectionCanBeClosedAtAnyTime) {
    FloodingServer server;
    PeerConnection connection(server.destination, "game");
    ASSERT_TRUE(WaitFor([&] { return server.hasFlooded.load(); }));
    connection.DisconnectNow();
    EXPECT_TRUE(WaitFor([&] { return server.isLeft.load(); }));
}

// The client can't handle events as fast as they arrive.
TEST(FloodingServers, ConnectionEndsWhenTooManyEventsAreWaiting) {
    for (const bool isRead : {false, true}) {
        FloodingServer server;
        PeerConnection connection(server.destination, "game");
        EventPacketQueue queue;
        // Without reading, the events pile up inside the connection; with reading, they move on to
        // the queue. The server must see the connection end in both cases.
        EXPECT_TRUE(WaitFor([&] {
            if (isRead)
                connection.ReceiveBuffer(queue);
            return server.isLeft.load();
        }));
        EXPECT_TRUE(WaitFor([&] {
            connection.ReceiveBuffer(queue);
            return connection.DisconnectCompleted();
        }));
        EXPECT_TRUE(connection.ErrorHasOccurred());
        // Each event has 30,000 bytes, so this bound allows events of less than three times
        // MostUnread bytes in total.
        EXPECT_LT(queue.EventList().size(), engine::RealtimePeer::MostUnread / 10'000);
    }
}

} // namespace
} // namespace game
