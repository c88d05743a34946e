#pragma once

#include <cstdint>
#include <functional>
#include <future>
#include <list>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

namespace game {

// A simulated fault of an HTTP response.
struct HttpFault {
    std::int32_t status = 0;         // responds with this status; the server doesn't receive the request
    std::int64_t breakOffAfter = -1; // closes the connection after this many bytes of content
    std::int32_t delay = 0;          // milliseconds before the request is forwarded
    bool silent = false;             // accepts the request but never responds
    bool garbled = false;            // corrupts the content
};

// Forwards HTTP requests to a server on this machine, and simulates faults. The client connects to GetUrl() instead of
// the server's URL.
class HttpProxy {
public:
    explicit HttpProxy(const std::string& serverUrl); // such as "http://127.0.0.1:5080/"
    ~HttpProxy();
    HttpProxy(const HttpProxy&) = delete;
    HttpProxy& operator=(const HttpProxy&) = delete;

    std::string GetUrl() const; // with a trailing slash

    // Called for each request, on a thread of its own. It may block. Don't set it while requests arrive.
    std::function<HttpFault(const std::string& path)> findFault;
    // Returns the requested paths in chronological order, without the leading slash and the query string.
    std::vector<std::string> GetRequests() const;

private:
    struct Connection {
        int client;
        std::future<void> done;
    };

    void Accept();
    void Forward(int client);

    std::uint16_t _serverPort, _port = 0;
    int _listener;
    mutable std::mutex _mutex;
    std::vector<std::string> _requests;
    std::list<Connection> _connections;
    std::thread _thread; // accepts connections
};

// Receives a whole request, or as much of it as arrives before the client closes the connection.
std::string ReceiveHttpRequest(int client);

} // namespace game
