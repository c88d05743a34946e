#pragma once

#include "engine/net/peer/PeerMessage.h"

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

// Connection status. The game depends on these values.
enum class PeerStatus : std::int32_t {
    SecurityExceptionOnConnect = 1022,
    ExceptionOnConnect = 1023,
    Connect = 1024,
    Disconnect = 1025, // always the last status reported
    Exception = 1026,
    SendError = 1030,
    ExceptionOnReceive = 1039,
    TimeoutDisconnect = 1040,
    DisconnectByServerTimeout = 1041,
    DisconnectByServerUserLimit = 1042,
    DisconnectByServerLogic = 1043,
    DisconnectByServerReasonUnknown = 1044,
    EncryptionEstablished = 1048,
    EncryptionFailedToEstablish = 1049,
    ServerAddressInvalid = 1050,
    DnsExceptionOnConnect = 1051,
};

struct PeerOptions {
    bool tcp = false; // otherwise UDP
    bool crc = false;
    std::int32_t maximumTransferUnit = 1200; // maximum size of a UDP packet in bytes
    std::string serverKey = {};              // public key that authenticates the server before encryption starts
};

class PeerListener {
public:
    virtual ~PeerListener() = default;
    virtual void OnStatusChanged(PeerStatus status) = 0;
    virtual void OnEvent(PeerMessage event) = 0;
    virtual void OnOperationResponse() = 0;
};

// A persistent connection to a game server, which receives operations and sends events. Uses a thread of its own, but
// only calls the listener from DispatchIncomingCommands.
class RealtimePeer {
public:
    static constexpr std::size_t MostUnread = 64 << 20; // bytes; if more is unread, the connection is closed

    RealtimePeer(PeerListener& listener, const PeerOptions& options);
    ~RealtimePeer(); // closes the connection immediately

    // Starts connecting, and reports the result to the listener. Returns false if it can't even start.
    bool Connect(const std::string& host, const std::string& applicationName);
    void EstablishEncryption(); // from then on, an unencrypted message ends the connection
    void Disconnect();
    void StopThread(); // stops sending and receiving

    // Returns false if the operation can't be sent.
    bool SendOperation(std::uint8_t code, PeerParameters parameters, bool encrypt);
    bool SendOutgoingCommands();     // wakes the network thread, which sends all messages; always returns false
    bool DispatchIncomingCommands(); // passes one message to the listener; true if there are more
    std::int32_t GetRoundTripTime() const;

    // Sets whether Wait blocks until this connection receives a message. Connect enables this; the caller must disable
    // it once the program can continue without a message.
    void SetEventExpected(bool isAwaited);
    // Blocks until the connection for which SetEventExpected was called has received a message, or until the timeout.
    static void Wait(float seconds);

private:
    struct State;
    std::shared_ptr<State> _state; // shared with the network thread
    static std::weak_ptr<State> _awaited;
};

} // namespace engine
