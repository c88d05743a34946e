/*
 * Chooses the transport from the options, and splits a host text into name and port at its last
 * colon.
 */
#include "engine/net/peer/PeerLink.h"

#include "engine/net/RealtimePeer.h"
#include "engine/net/peer/TcpLink.h"
#include "engine/net/peer/UdpLink.h"

#include <charconv>

namespace engine {

std::unique_ptr<PeerLink> PeerLink::Create(const PeerOptions& options) {
    if (options.tcp)
        return std::make_unique<TcpLink>(options);
    return std::make_unique<UdpLink>(options);
}

PeerAddress PeerAddress::Parse(const std::string& host) {
    const std::size_t colon = host.rfind(':');
    if (colon == host.npos)
        return {host, defaultPort};
    PeerAddress address{host.substr(0, colon), 0};
    const char* const end = host.data() + host.size();
    // Digits followed by other text, as in "80x", end early. For 70000 or an empty port,
    // from_chars itself leaves the 0.
    if (std::from_chars(host.data() + colon + 1, end, address.port).ptr != end)
        address.port = 0;
    return address;
}

} // namespace engine
