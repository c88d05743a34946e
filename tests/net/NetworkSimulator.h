#pragma once

#include <atomic>
#include <chrono>
#include <cstdint>
#include <deque>
#include <random>
#include <string>
#include <thread>
#include <vector>

#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

namespace game {

// Simulates a bad network between the client and its server. The client connects to GetHost instead of the server's
// port on this machine.
class NetworkSimulator {
public:
    explicit NetworkSimulator(std::uint16_t serverPort) : _server(GetAddress(serverPort)) {
        _sockets.push_back(Open());
        sockaddr_in here{};
        socklen_t size = sizeof here;
        getsockname(_sockets[0], reinterpret_cast<sockaddr*>(&here), &size);
        _port = ntohs(here.sin_port);
        _thread = std::jthread([this](const std::stop_token& stopped) {
            while (!stopped.stop_requested())
                Run();
        });
    }
    ~NetworkSimulator() {
        _thread = {};
        for (const int opened : _sockets)
            close(opened);
    }
    std::string GetHost() const { return "127.0.0.1:" + std::to_string(_port); }

    std::atomic<double> delay = 0;                                // seconds, in each direction
    std::atomic<std::uint32_t> loses = 0;                         // one datagram in N is lost; 1 for all, 0 for none
    std::atomic<bool> losesSending = false, losesHearing = false; // drops all requests, or all responses
    std::atomic<int> lost = 0;

private:
    struct Datagram {
        double time; // time of arrival
        int from;    // file descriptor of the socket that forwards the datagram
        sockaddr_in to;
        std::string content;
    };

    static sockaddr_in GetAddress(std::uint16_t port) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_port = htons(port);
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        return address;
    }
    static int Open() {
        const int opened = socket(AF_INET, SOCK_DGRAM, 0);
        const sockaddr_in any = GetAddress(0);
        bind(opened, reinterpret_cast<const sockaddr*>(&any), sizeof any);
        return opened;
    }
    static double GetTime() {
        return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
    }

    void Run() {
        std::vector<pollfd> ready;
        for (const int opened : _sockets)
            ready.push_back({opened, POLLIN, 0});
        poll(ready.data(), ready.size(), _waiting.empty() ? 10 : 1);
        for (std::size_t i = 0; i < ready.size(); ++i)
            if (ready[i].revents)
                Take(i);
        for (; !_waiting.empty() && _waiting.front().time <= GetTime(); _waiting.pop_front()) {
            const Datagram& next = _waiting.front();
            sendto(next.from, next.content.data(), next.content.size(), 0, reinterpret_cast<const sockaddr*>(&next.to),
                   sizeof next.to);
        }
    }
    void Take(std::size_t index) {
        char content[4096];
        sockaddr_in from{};
        socklen_t size = sizeof from;
        const ssize_t length =
            recvfrom(_sockets[index], content, sizeof content, 0, reinterpret_cast<sockaddr*>(&from), &size);
        const std::uint32_t oneIn = loses;
        if (length < 0 || (oneIn && _random() % oneIn == 0) || (index > 0 ? losesHearing : losesSending)) {
            ++lost;
            return;
        }
        const std::string text(content, static_cast<std::size_t>(length));
        if (index > 0) // a response from the server
            _waiting.push_back({GetTime() + delay, _sockets[0], _clients[index - 1], text});
        else
            _waiting.push_back({GetTime() + delay, GetSocket(from), _server, text});
    }
    // The server distinguishes connections by their source address.
    int GetSocket(const sockaddr_in& client) {
        for (std::size_t i = 0; i < _clients.size(); ++i)
            if (_clients[i].sin_port == client.sin_port)
                return _sockets[i + 1];
        _clients.push_back(client);
        return _sockets.emplace_back(Open());
    }

    const sockaddr_in _server;
    std::uint16_t _port = 0;
    std::vector<int> _sockets; // [0] receives from all clients; [i + 1] connects `_clients[i]` to the server
    std::vector<sockaddr_in> _clients;
    std::deque<Datagram> _waiting;
    std::minstd_rand _random{7};
    std::jthread _thread;
};

} // namespace game
