/*
 * Checks that a login fails without revealing its token when a plaintext message is slipped in
 * behind the server's key answer. A relay listens on a loopback port, accepts one client on its
 * own thread, connects to the server and copies bytes both ways. It splits only the server's bytes
 * into frames, to find the place for the extra message, and records what the client sends. The
 * test logs in through the relay, then stops it before reading what it has recorded.
 */
#include "core/const/ErrorCode.h"
#include "engine/net/peer/TcpFrames.h"
#include "net/GameServerFixture.h"
#include "net/PeerConnection.h"

#include <array>
#include <atomic>
#include <string>
#include <string_view>
#include <thread>

#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

namespace game {
namespace {

using engine::PeerBytes;
using engine::PeerMessage;

// Forwards messages between a player and the server, and injects one of its own after the server's key.
class ManInTheMiddle {
public:
    ManInTheMiddle(std::uint16_t serverPort, PeerMessage added) : _added(std::move(added)) {
        _server.sin_family = AF_INET;
        _server.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        // Copied while the port is still 0, so that the system picks a free one, which
        // `getsockname` then reads. The server's port is filled in afterwards, but before the
        // thread starts, which connects to it.
        sockaddr_in here = _server;
        bind(_listener, reinterpret_cast<sockaddr*>(&here), sizeof here);
        listen(_listener, 1);
        socklen_t size = sizeof here;
        getsockname(_listener, reinterpret_cast<sockaddr*>(&here), &size);
        _port = ntohs(here.sin_port);
        _server.sin_port = htons(serverPort);
        _thread = std::thread([this] { Run(); });
    }
    ~ManInTheMiddle() {
        Stop();
        close(_listener);
    }
    // Can be called twice, as the test and the destructor both do: the second time, there is no
    // thread left to join. The polls of the thread time out after 10 ms, so it soon notices
    // `_stop`.
    void Stop() {
        _stop = true;
        if (_thread.joinable())
            _thread.join();
    }
    std::string GetHost() const { return "127.0.0.1:" + std::to_string(_port); }

    // Read these only after `Stop()`.
    bool added = false; // whether the message has been injected
    std::string heard;  // data received from the client

private:
    void Run() {
        pollfd waiting{_listener, POLLIN, 0};
        while (poll(&waiting, 1, 10) == 0)
            if (_stop)
                return;
        // [0] is the client and [1] the server, hence `1 - i` for the opposite end and `i == 1`
        // for data from the server.
        std::array ends{pollfd{accept(_listener, nullptr, nullptr), POLLIN, 0},
                        pollfd{socket(AF_INET, SOCK_STREAM, 0), POLLIN, 0}};
        connect(ends[1].fd, reinterpret_cast<sockaddr*>(&_server), sizeof _server);
        for (bool open = true; open && !_stop;) {
            poll(ends.data(), ends.size(), 10);
            for (std::size_t i = 0; i < ends.size() && open; ++i)
                if (ends[i].revents)
                    open = ForwardBytes(ends[i].fd, ends[1 - i].fd, i == 1);
        }
        for (const pollfd& end : ends)
            close(end.fd);
    }
    // Returns false when an end has closed or a send fails or falls short, which ends the relay
    // for both directions.
    bool ForwardBytes(int from, int to, bool fromServer) {
        std::array<std::uint8_t, 4096> bytes;
        const ssize_t length = recv(from, bytes.data(), bytes.size(), 0);
        if (length <= 0)
            return false;
        const std::span received(bytes.data(), static_cast<std::size_t>(length));
        // The received bytes are passed on unchanged. An injected frame is appended to them, so it
        // follows the key answer in the stream.
        PeerBytes sent(received.begin(), received.end());
        if (fromServer)
            _frames.Read(received, [&](std::span<const std::uint8_t> message) {
                if (message[0] != 0 || message[1] != static_cast<std::uint8_t>(PeerMessage::Type::KeyAnswer))
                    return;
                PeerBytes plain = _added.Encode();
                // The same leading 0 that marks the key answer above.
                plain.insert(plain.begin(), 0);
                _frames.Append(sent, plain);
                added = true;
            });
        else
            heard.append(received.begin(), received.end());
        // MSG_NOSIGNAL turns writing to a closed connection into an error. Otherwise SIGPIPE would
        // end the whole test process.
        return send(to, sent.data(), sent.size(), MSG_NOSIGNAL) == static_cast<ssize_t>(sent.size());
    }

    int _listener = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in _server{};
    std::uint16_t _port = 0;
    PeerMessage _added;
    engine::TcpFrames _frames{false};
    std::atomic<bool> _stop = false;
    std::thread _thread;
};

// Neither of the injected messages may make the client continue unencrypted, and send the login token in plaintext.
TEST(TamperedConnection, NeverSendsTheTokenUnencrypted) {
    TempFolder folder;
    server::GameServerOptions options;
    RunningServer server(folder, options);
    // One round injects a second key answer, the other an event. Each needs a new relay, which
    // serves a single connection.
    for (const PeerMessage::Type type : {PeerMessage::Type::KeyAnswer, PeerMessage::Type::Event}) {
        NetworkPlayer mira("mira");
        ManInTheMiddle way(server.GetPort(), {type, 0, {}});
        ServerDestination destination{way.GetHost(), NetworkProtocol::Tcp, false, 1200, true};
        destination.serverKey = options.peer.identity.GetPublicKeyText();
        NetworkControllerLogin login;
        login.StartLogin(mira.client, destination, mira.authenticate, mira.config);
        // The login has to come to an end, but without a login event and with an error on the
        // connection.
        ASSERT_TRUE(NetworkPlayer::Finish(login));
        EXPECT_FALSE(login.loginEvent);
        EXPECT_TRUE(mira.client.peer->ErrorHasOccurred());
        mira.client.Destroy();
        way.Stop();
        // Shows that the message was injected and that client data was recorded. Without both, the
        // search for the token would succeed for the wrong reason.
        EXPECT_TRUE(way.added);
        EXPECT_NE(way.heard, "");
        EXPECT_EQ(way.heard.find("token of mira"), way.heard.npos);
    }
}

} // namespace
} // namespace game
