#pragma once

#include "engine/net/peer/PeerMessage.h"

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

// What becomes of a connection. The game knows these numbers.
enum class PeerStatus : std::int32_t {
    SecurityExceptionOnConnect = 1022,
    ExceptionOnConnect = 1023,
    Connect = 1024,
    Disconnect = 1025, // always comes last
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
    bool tcp = false; // UDP otherwise
    bool crc = false;
    std::int32_t maximumTransferUnit = 1200; // bytes of a UDP packet
    std::string serverKey = {};              // the public key that the server has to show before anything is encrypted
};

class PeerListener {
public:
    virtual ~PeerListener() = default;
    virtual void OnStatusChanged(PeerStatus status) = 0;
    virtual void OnEvent(PeerMessage event) = 0;
    virtual void OnOperationResponse() = 0;
};

// A lasting connection to a game server: operations go there, events come back. A thread of its own does the work; the
// listener is only called from DispatchIncomingCommands.
class RealtimePeer {
public:
    static constexpr std::size_t MostUnread = 64 << 20; // bytes; whoever sends more than is read is left

    RealtimePeer(PeerListener& listener, const PeerOptions& options);
    ~RealtimePeer(); // ends the connection at once

    // Begins, and tells the listener how it went on. False when there is nothing to begin with.
    bool Connect(const std::string& host, const std::string& applicationName);
    void EstablishEncryption(); // plain messages end the connection from then on
    void Disconnect();
    void StopThread(); // nothing more comes or goes

    // False when it can't be sent.
    bool SendOperation(std::uint8_t code, PeerParameters parameters, bool encrypt);
    bool SendOutgoingCommands();     // whether there is more to send
    bool DispatchIncomingCommands(); // hands one to the listener; whether there are more
    std::int32_t GetRoundTripTime() const;

    void SetAwaited(bool isAwaited); // whether the program can only wait for what comes; true while it connects
    // Waits until something awaited has come, or for so long.
    static void Wait(float seconds);

private:
    struct State;
    std::shared_ptr<State> _state; // shared with the thread
    static std::weak_ptr<State> _awaited;
};

} // namespace engine
