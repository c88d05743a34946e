/*
 * Serves clients over UDP with ENet and over TCP, on one loopback port for both. Each call of
 * Service waits for traffic, handles ENet's events, accepts TCP connections, and then reads from
 * and writes to the TCP clients. On either transport, received bytes go through OnBytes, which
 * decrypts and decodes them, to OnMessage, which expects a Hello first and passes operations to
 * the PeerHandler. Setting `leaving` ends a client: Service closes the connection once its queued
 * data is out. Nothing is locked, so apart from Wake, calls have to come from one thread at a
 * time.
 */
#include "server/game/PeerHost.h"

#include "engine/net/RealtimePeer.h"
#include "engine/net/peer/TcpFrames.h"
#include "server/ErrorLog.h"

#include <algorithm>
#include <chrono>
#include <map>
#include <optional>
#include <stdexcept>
#include <utility>
#include <vector>

#include <arpa/inet.h>
#include <enet/enet.h>
#include <fcntl.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>
#include <unistd.h>

namespace server {
namespace {

using engine::PeerBytes;
using engine::PeerMessage;

// The first byte of a message whose remaining bytes are encrypted. Plain messages from Send begin
// with 0 instead.
constexpr std::uint8_t kEncryptedMessage = 0x80;
constexpr std::size_t kMostClients = 64;
// Limits per iteration, so that a client that sends continuously doesn't starve the others.
constexpr int kMostReads = 4, kMostUdpEvents = 256;
constexpr std::size_t kMostWaiting = 8'000'000; // bytes queued for a client; far more than a login needs
// Timeouts of connections, in milliseconds. They are as long as the client's own: after a shorter one, the client would
// still wait for the server.
constexpr std::chrono::seconds kLongestSilence(20); // until the first message
constexpr enet_uint32 kShortestTimeout = 10000, kLongestTimeout = 20000;

// A client, on either transport.
struct Client {
    explicit Client(bool crc) : frames(crc) {}

    engine::PeerCipher cipher;
    // Set once the handler has accepted the client's Hello. Key requests and operations are
    // ignored before that, and only welcome clients are reported to OnDisconnect.
    bool welcome = false;
    const std::chrono::steady_clock::time_point start = std::chrono::steady_clock::now();
    ENetPeer* peer = nullptr; // only set for UDP clients
    // Bytes that ENet has yet to deliver.
    const std::shared_ptr<std::size_t> inPackets = std::make_shared<std::size_t>(0);
    int socket = -1; // only set for TCP clients
    engine::TcpFrames frames;
    // Framed bytes that the TCP socket hasn't taken yet. It stays empty for UDP clients, whose
    // queue is inside ENet and counted by `inPackets`.
    PeerBytes outgoing;
    bool leaving = false;
};

// Adds the packet's size to the counter, and ENet's callback subtracts it when the packet is
// freed, whether it was delivered, discarded or never sent. The callback also deletes the heap
// copy of the shared pointer, which keeps the counter alive until then.
ENetPacket* CreatePacket(const PeerBytes& bytes, const std::shared_ptr<std::size_t>& counter) {
    ENetPacket* const packet = enet_packet_create(bytes.data(), bytes.size(), ENET_PACKET_FLAG_RELIABLE);
    *counter += bytes.size();
    packet->userData = new std::shared_ptr(counter); // the packet may outlive the client
    packet->freeCallback = [](ENetPacket* delivered) {
        const std::unique_ptr<std::shared_ptr<std::size_t>> owner(
            static_cast<std::shared_ptr<std::size_t>*>(delivered->userData));
        **owner -= delivered->dataLength;
    };
    return packet;
}

// Returns -1 if the port can't be used. The listener is non-blocking because AcceptTcp accepts
// until nothing is left, and would otherwise hang there.
int ListenTcp(std::uint16_t port) {
    const int listener = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0);
    const int on = 1;
    setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(port);
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    if (bind(listener, reinterpret_cast<sockaddr*>(&address), sizeof address) == 0 && listen(listener, 16) == 0)
        return listener;
    close(listener);
    return -1;
}

} // namespace

struct PeerHost::State {
    State(PeerHandler& peerHandler, const PeerHostOptions& hostOptions) : handler(peerHandler), options(hostOptions) {}
    ~State();

    PeerHandler& handler;
    PeerHostOptions options;
    ENetHost* host = nullptr;
    int listener = -1;
    const int alarm = eventfd(0, EFD_CLOEXEC | EFD_NONBLOCK); // interrupts a wait
    std::map<ClientId, Client> clients;
    // IDs count up from 1 and aren't reused, so a late call with the ID of a removed client finds
    // nothing instead of reaching a newer client.
    ClientId lastId = 0;
    bool hasUdpEvents = false; // left over from the last iteration

    void Open();
    void Send(Client& client, const PeerMessage& message);
    static void LimitWaiting(Client& client); // disconnects clients that request data but don't read it
    void OnBytes(ClientId id, std::span<const std::uint8_t> bytes);
    void OnMessage(ClientId id, const PeerMessage& message);
    void Remove(ClientId id);
    void ServiceUdp();
    void AcceptTcp();
    void ServiceTcp(ClientId id);
    static bool WriteTcp(Client& client);
};

// Closes all connections without calling OnDisconnect, so the handler has to end its remaining
// sessions itself.
PeerHost::State::~State() {
    for (auto& [id, client] : clients)
        if (client.socket >= 0)
            close(client.socket);
    if (listener >= 0)
        close(listener);
    close(alarm);
    if (host)
        enet_host_destroy(host);
}

void PeerHost::State::Open() {
    enet_initialize();
    for (int attempt = 0; attempt < 20; ++attempt) { // the port has to be free for both protocols
        // The first attempt uses the wanted port. The others pass 0, so that the system picks a
        // free UDP port, which ListenTcp then tries for TCP.
        ENetAddress address{htonl(INADDR_LOOPBACK), attempt == 0 ? options.port : std::uint16_t{0}};
        host = enet_host_create(&address, kMostClients, 1, 0, 0);
        if (!host)
            continue;
        listener = ListenTcp(host->address.port);
        if (listener >= 0) {
            host->checksum = options.crc ? enet_crc32 : nullptr;
            return;
        }
        enet_host_destroy(std::exchange(host, nullptr));
    }
    throw std::runtime_error("The game server finds no free port on this machine.");
}

void PeerHost::State::Send(Client& client, const PeerMessage& message) {
    // The key answer stays plain even though the cipher is ready by then, as the client needs it
    // before it can decrypt anything.
    const bool encrypt = client.cipher.IsReady() && message.type != PeerMessage::Type::KeyAnswer;
    PeerBytes bytes = message.Encode();
    if (encrypt)
        bytes = client.cipher.Encrypt(bytes);
    bytes.insert(bytes.begin(), encrypt ? kEncryptedMessage : 0);
    if (!client.peer)
        return client.frames.Append(client.outgoing, bytes);
    ENetPacket* const packet = CreatePacket(bytes, client.inPackets);
    if (enet_peer_send(client.peer, 0, packet) < 0) // the client is disconnecting: the packet is still owned here
        enet_packet_destroy(packet);
}

// Counts both queues, though only one is in use per client. Exactly kMostWaiting bytes are still
// allowed. With `outgoing` cleared, ServiceTcp can remove a TCP client without waiting for it to
// read; a UDP client stays in the map until ENet reports the disconnect.
void PeerHost::State::LimitWaiting(Client& client) {
    if (client.outgoing.size() + *client.inPackets <= kMostWaiting)
        return;
    ReportError("The game server disconnects a client that sends requests but doesn't read the responses.");
    client.leaving = true;
    client.outgoing.clear();
    if (client.peer)
        enet_peer_disconnect(client.peer, 0); // discards queued packets
}

void PeerHost::State::OnBytes(ClientId id, std::span<const std::uint8_t> bytes) {
    const auto found = clients.find(id);
    if (found == clients.end() || bytes.empty())
        return;
    Client& client = found->second;
    if (bytes[0] == static_cast<std::uint8_t>(PeerMessage::Type::Ping) && !client.peer) { // ENet has its own pings
        // Pongs bypass Send: they have neither the leading marker byte nor encryption, even when
        // the cipher is ready.
        const std::uint8_t pong[] = {static_cast<std::uint8_t>(PeerMessage::Type::Pong), 0, 0};
        client.frames.Append(client.outgoing, pong);
        return LimitWaiting(client);
    }
    // Stays empty if decryption fails, or if a plain message arrives after the keys are exchanged.
    // Either case ends the connection below, so a client can't fall back to plain messages.
    std::optional<PeerBytes> plain;
    if (bytes[0] == kEncryptedMessage)
        plain = client.cipher.Decrypt(bytes.subspan(1));
    else if (!client.cipher.IsReady())
        plain.emplace(bytes.begin() + 1, bytes.end());
    if (const auto message = plain ? PeerMessage::Decode(*plain) : std::nullopt)
        OnMessage(id, *message);
    else
        client.leaving = true; // its data can't be trusted any more
}

void PeerHost::State::OnMessage(ClientId id, const PeerMessage& message) {
    Client& client = clients.at(id);
    if (message.type == PeerMessage::Type::Hello && !client.welcome) {
        const auto name = message.Get(0);
        client.welcome = handler.OnConnect(id, std::string(name.begin(), name.end()));
        if (client.welcome)
            Send(client, {PeerMessage::Type::Welcome, 0, {}});
        else
            client.leaving = true;
    } else if (message.type == PeerMessage::Type::KeyRequest && client.welcome) {
        if (const auto answer = client.cipher.Answer(message, options.identity))
            Send(client, *answer);
    } else if (message.type == PeerMessage::Type::Operation && client.welcome && !client.leaving) {
        handler.OnOperation(id, message);
    }
}

// Erases the client before telling the handler, so that a SendEvent or Disconnect from within
// OnDisconnect finds no client and does nothing.
void PeerHost::State::Remove(ClientId id) {
    const auto found = clients.find(id);
    if (found == clients.end())
        return;
    const bool known = found->second.welcome;
    if (found->second.socket >= 0)
        close(found->second.socket);
    clients.erase(found);
    if (known)
        handler.OnDisconnect(id);
}

void PeerHost::State::ServiceUdp() {
    ENetEvent event;
    int count = 0;
    for (; count < kMostUdpEvents && enet_host_service(host, &event, 0) > 0; ++count) {
        // The ID itself is stored in ENet's user pointer, so there is nothing to free. For a
        // connect event it isn't set yet.
        const auto id = static_cast<ClientId>(reinterpret_cast<std::intptr_t>(event.peer->data));
        if (event.type == ENET_EVENT_TYPE_CONNECT) {
            event.peer->data = reinterpret_cast<void*>(static_cast<std::intptr_t>(++lastId));
            clients.try_emplace(lastId, options.crc).first->second.peer = event.peer;
            enet_peer_timeout(event.peer, 0, kShortestTimeout, kLongestTimeout);
        } else if (event.type == ENET_EVENT_TYPE_RECEIVE) {
            OnBytes(id, {event.packet->data, event.packet->dataLength});
            enet_packet_destroy(event.packet);
        } else if (event.type == ENET_EVENT_TYPE_DISCONNECT) {
            Remove(id);
        }
    }
    // At the limit, ENet may hold more events that it has already read from the socket, where poll
    // can't see them. The next Service then doesn't wait.
    hasUdpEvents = count == kMostUdpEvents;
}

void PeerHost::State::AcceptTcp() {
    for (;;) {
        const int accepted = accept4(listener, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
        if (accepted < 0)
            return;
        // Counts the clients of both transports. A surplus connection is accepted and closed,
        // because in the backlog it would make each poll return at once.
        if (clients.size() >= kMostClients) {
            close(accepted);
            continue;
        }
        const int on = 1;
        setsockopt(accepted, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
        clients.try_emplace(++lastId, options.crc).first->second.socket = accepted;
    }
}

// Returns false if the connection is broken. When the socket's buffer is full, the rest stays in
// `outgoing` until a later call. MSG_NOSIGNAL prevents a closed connection from ending the process
// with SIGPIPE.
bool PeerHost::State::WriteTcp(Client& client) {
    while (!client.outgoing.empty()) {
        const ssize_t written = send(client.socket, client.outgoing.data(), client.outgoing.size(), MSG_NOSIGNAL);
        if (written < 0)
            return errno == EAGAIN;
        client.outgoing.erase(client.outgoing.begin(), client.outgoing.begin() + written);
    }
    return true;
}

void PeerHost::State::ServiceTcp(ClientId id) {
    Client& client = clients.at(id);
    std::uint8_t buffer[16384];
    bool alive = true;
    // Reads at most 4 * 16384 = 65536 bytes per call. OnBytes only marks a client as leaving and
    // doesn't erase it, so `client` stays valid in this loop.
    for (int reads = 0; reads < kMostReads && alive && !client.leaving; ++reads) {
        const ssize_t length = recv(client.socket, buffer, sizeof buffer, 0);
        if (length < 0 && errno == EAGAIN)
            break;
        alive = length > 0 && client.frames.Read({buffer, static_cast<std::size_t>(length)},
                                                 [&](auto message) { OnBytes(id, message); });
    }
    // Writes first, so that a leaving client still gets its last messages, such as the reason for
    // a disconnect. It is removed only when they are out or the connection fails.
    if (!WriteTcp(client) || !alive || (client.leaving && client.outgoing.empty()))
        Remove(id);
}

PeerHost::PeerHost(PeerHandler& handler, const PeerHostOptions& options)
    : _state(std::make_unique<State>(handler, options)) {
    _state->Open();
}
PeerHost::~PeerHost() = default;

std::uint16_t PeerHost::GetPort() const { return _state->host->address.port; }

void PeerHost::Service(std::int32_t milliseconds) {
    std::vector<pollfd> waiting = {
        {static_cast<int>(_state->host->socket), POLLIN, 0}, {_state->listener, POLLIN, 0}, {_state->alarm, POLLIN, 0}};
    // A copy of the IDs, since ServiceTcp can erase clients during the loop below. Clients that
    // connect during this call get their turn in the next one.
    std::vector<ClientId> ids;
    for (const auto& [id, client] : _state->clients) {
        ids.push_back(id);
        // POLLOUT is requested only with data to write: an idle socket is nearly always writable,
        // and poll would never wait.
        if (client.socket >= 0)
            waiting.push_back(
                {client.socket, static_cast<short>(client.outgoing.empty() ? POLLIN : POLLIN | POLLOUT), 0});
    }
    poll(waiting.data(), waiting.size(), _state->hasUdpEvents ? 0 : milliseconds);
    eventfd_t alarms;
    // Resets the alarm, as poll would otherwise return immediately from then on. Several Wake
    // calls before this count as one.
    eventfd_read(_state->alarm, &alarms);
    _state->ServiceUdp();
    _state->AcceptTcp();
    for (const ClientId id : ids) {
        const auto found = _state->clients.find(id);
        if (found == _state->clients.end())
            continue;
        // A client that doesn't introduce itself would take the place of another one.
        if (!found->second.welcome && std::chrono::steady_clock::now() - found->second.start > kLongestSilence)
            found->second.leaving = true;
        if (found->second.socket >= 0)
            _state->ServiceTcp(id);
        else if (found->second.leaving && found->second.peer)
            enet_peer_disconnect_later(found->second.peer, 0);
    }
    // Sends the packets queued by the handlers now. Otherwise they would wait for the next
    // enet_host_service, after another poll.
    enet_host_flush(_state->host);
}

void PeerHost::Wake() { eventfd_write(_state->alarm, 1); }

void PeerHost::SendEvent(ClientId client, const engine::PeerParameters& parameters) {
    const auto found = _state->clients.find(client);
    if (found == _state->clients.end() || found->second.leaving)
        return;
    Client& receiver = found->second;
    _state->Send(receiver, {PeerMessage::Type::Event, 0, parameters});
    State::LimitWaiting(receiver);
}

void PeerHost::Disconnect(ClientId client, std::int32_t reason) {
    const auto found = _state->clients.find(client);
    if (found == _state->clients.end() || found->second.leaving)
        return;
    // The message carries the distance from TimeoutDisconnect: that value itself becomes 0, the
    // next one 1.
    const auto code =
        static_cast<std::uint8_t>(reason - static_cast<std::int32_t>(engine::PeerStatus::TimeoutDisconnect));
    _state->Send(found->second, {PeerMessage::Type::Disconnect, code, {}});
    found->second.leaving = true;
}

} // namespace server
