#pragma once

#include "engine/net/peer/PeerLink.h"

typedef struct _ENetHost ENetHost;
typedef struct _ENetPeer ENetPeer;

namespace engine {

class UdpLink final : public PeerLink {
public:
    explicit UdpLink(const PeerOptions& options);
    ~UdpLink() override;

    void Open(const std::string& host) override;
    void Close() override;
    void Send(std::span<const std::uint8_t> message) override;
    void Service(const Handler& handler) override;
    int GetSocket() const override;
    std::int32_t GetRoundTripTime() const override;

private:
    ENetHost* _host;
    ENetPeer* _peer = nullptr;
    std::uint32_t _opened = 0;     // time of the Open call, in milliseconds
    std::uint32_t _unanswered = 0; // time of the oldest unacknowledged packet; 0 if there is none
    bool _open = false;
    bool _badName = false;
};

} // namespace engine
