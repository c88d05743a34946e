/*
 * Passes HTTP requests on to a local server and spoils the responses as the test demands. One
 * thread accepts connections and starts a task for each, which reads one request, records its
 * path, asks findFault what to do, and then stays silent, answers with a bare status, or fetches
 * the server's response and distorts it. Only the recorded paths are shared between these tasks,
 * under the mutex. The list of connections belongs to the accepting thread, and to the destructor
 * once that thread is joined.
 */
#include "net/HttpProxy.h"

#include <algorithm>
#include <chrono>
#include <stdexcept>
#include <string_view>

#include <netinet/in.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

namespace game {
namespace {

constexpr std::string_view headEnd = "\r\n\r\n";

sockaddr_in GetLoopback(std::uint16_t port) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(port);
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    return address;
}

// Waits for data from the socket `from`, and appends it to `text`. Returns false at the end of the connection.
bool Receive(int from, std::string& text) {
    char buffer[16 * 1024];
    const ssize_t size = recv(from, buffer, sizeof buffer, 0);
    // An error gives -1, which adds nothing here and then counts as the end of the connection.
    text.append(buffer, static_cast<std::size_t>(std::max<ssize_t>(size, 0)));
    return size > 0;
}

void Send(int to, std::string_view text) {
    while (!text.empty()) {
        const ssize_t size = send(to, text.data(), text.size(), MSG_NOSIGNAL);
        if (size <= 0)
            return;
        text.remove_prefix(static_cast<std::size_t>(size));
    }
}

// "GET /a/b?x=1 HTTP/1.1" gives "a/b". The result is a view into the request, so it must not
// outlive it.
std::string_view GetPath(std::string_view request) {
    request.remove_prefix(std::min(request.find('/') + 1, request.size()));
    return request.substr(0, request.find_first_of(" ?"));
}

// Waits for the delay, or until the client disconnects.
void Wait(int client, const HttpFault& fault) {
    // A silent fault waits without limit (-1) until the client hangs up or the destructor shuts
    // the socket down.
    if (fault.silent || fault.delay > 0) {
        pollfd disconnected{client, POLLRDHUP, 0};
        poll(&disconnected, 1, fault.silent ? -1 : fault.delay);
    }
}

std::string GetResponse(std::uint16_t port, std::string request) {
    request.insert(request.find("\r\n"), "\r\nConnection: close"); // marks the end of the response
    const int server = socket(AF_INET, SOCK_STREAM, 0);
    const sockaddr_in address = GetLoopback(port);
    std::string response;
    if (connect(server, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0) {
        Send(server, request);
        while (Receive(server, response)) {
        }
    }
    close(server);
    return response;
}

void Distort(std::string& response, const HttpFault& fault) {
    // Where the content begins. Without a complete head this is the end of the response, so
    // nothing is garbled or cut. With a head of 40 bytes, content of 100 and breakOffAfter = 10,
    // 50 bytes remain, while the head still announces the full length.
    const std::size_t content = std::min(response.find(headEnd), response.size() - headEnd.size()) + headEnd.size();
    if (fault.garbled)
        std::for_each(response.begin() + static_cast<std::ptrdiff_t>(content), response.end(),
                      [](char& c) { c ^= 0x55; });
    if (fault.breakOffAfter >= 0)
        response.resize(std::min(response.size(), content + static_cast<std::size_t>(fault.breakOffAfter)));
}

} // namespace

std::string ReceiveHttpRequest(int client) {
    constexpr std::string_view length = "Content-Length: ";
    std::string request;
    // The head must be complete before its length is read, or a number cut in two would pass for a
    // smaller one. If the head ends at 100 and announces 20 bytes, 100 + 4 + 20 = 124 are needed.
    // A request without a length ends with its head.
    const auto isWhole = [&] {
        const std::size_t end = request.find(headEnd), at = request.find(length);
        return end != request.npos &&
               (at > end || request.size() >= end + headEnd.size() + std::stoul(request.substr(at + length.size())));
    };
    while (!isWhole() && Receive(client, request)) {
    }
    return request;
}

HttpProxy::HttpProxy(const std::string& serverUrl)
    : _serverPort(static_cast<std::uint16_t>(std::stoul(serverUrl.substr(serverUrl.rfind(':') + 1)))),
      _listener(socket(AF_INET, SOCK_STREAM, 0)) {
    sockaddr_in address = GetLoopback(0);
    socklen_t size = sizeof address;
    if (bind(_listener, reinterpret_cast<sockaddr*>(&address), size) || listen(_listener, SOMAXCONN) ||
        getsockname(_listener, reinterpret_cast<sockaddr*>(&address), &size))
        throw std::runtime_error("There is no free port for the test's HTTP proxy.");
    _port = ntohs(address.sin_port);
    _thread = std::thread([this] { Accept(); });
}

HttpProxy::~HttpProxy() {
    shutdown(_listener, SHUT_RDWR); // unblocks a pending accept
    _thread.join();
    close(_listener);
    // No connection can be added any more, as the accepting thread has ended. Each socket is
    // closed only after its task is done, because the system could give a closed number to another
    // socket while the task still uses it. A findFault that blocks must therefore return before
    // the proxy can be destroyed.
    for (const Connection& connection : _connections)
        shutdown(connection.client, SHUT_RDWR); // unblocks the thread of this connection
    for (const Connection& connection : _connections) {
        connection.done.wait();
        close(connection.client);
    }
}

std::string HttpProxy::GetUrl() const { return "http://127.0.0.1:" + std::to_string(_port) + "/"; }

std::vector<std::string> HttpProxy::GetRequests() const {
    const std::lock_guard lock(_mutex);
    return _requests;
}

void HttpProxy::Accept() {
    for (int client; (client = accept(_listener, nullptr, nullptr)) >= 0;) {
        // Finished connections are cleared away whenever a new one arrives; waiting for zero
        // seconds only asks whether the task is done.
        std::erase_if(_connections, [](const Connection& connection) {
            const bool isDone = connection.done.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
            if (isDone)
                close(connection.client);
            return isDone;
        });
        _connections.push_back({client, std::async(std::launch::async, [this, client] {
                                    // The shutdown tells the client that the response is over,
                                    // since the socket itself may stay open until the next
                                    // connection arrives.
                                    Forward(client);
                                    shutdown(client, SHUT_RDWR);
                                })});
    }
}

void HttpProxy::Forward(int client) {
    const std::string request = ReceiveHttpRequest(client), path(GetPath(request));
    if (request.find(headEnd) == request.npos)
        return;
    {
        const std::lock_guard lock(_mutex);
        _requests.push_back(path);
    }
    // Called without the lock, so a findFault that blocks holds up neither other requests nor
    // GetRequests.
    const HttpFault fault = findFault ? findFault(path) : HttpFault();
    Wait(client, fault);
    if (fault.silent)
        return;
    if (fault.status) {
        Send(client, "HTTP/1.1 " + std::to_string(fault.status) +
                         " Simulated\r\nContent-Length: 0\r\nConnection: close" + std::string(headEnd));
        return;
    }
    std::string response = GetResponse(_serverPort, request);
    if (!response.empty())
        Distort(response, fault);
    Send(client, response);
}

} // namespace game
