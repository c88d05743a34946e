#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace server {

struct HttpQuery {
    std::string method;
    std::string path;                        // without the leading slash
    std::map<std::string, std::string> form; // the fields of the query string and of a POST
};

struct HttpAnswer {
    std::int32_t status = 200;
    std::string content = {};
};

// A simulated fault of a response, for tests.
struct Misbehaviour {
    std::int32_t status = 0;         // replaces the correct status, and removes the content
    std::int64_t breakOffAfter = -1; // closes the connection after this many bytes
    std::int32_t delay = 0;          // milliseconds before the response begins
    bool silent = false;             // accepts the request but never responds
    bool garbled = false;            // corrupts the content
};

// An HTTP server on loopback with its own threads, which runs until it is destroyed.
class HttpHost {
public:
    using Handler = std::function<HttpAnswer(const HttpQuery&)>; // called on any thread, also concurrently

    // Port 0 uses a free one. Throws std::runtime_error when the port is in use.
    HttpHost(std::uint16_t port, Handler handler);
    ~HttpHost();
    HttpHost(const HttpHost&) = delete;
    HttpHost& operator=(const HttpHost&) = delete;

    std::string GetUrl() const; // with a trailing slash

    // Called for each request, on the server's thread. Set it before the first request.
    std::function<Misbehaviour(const std::string& path)> misbehave;
    // Returns the Date header of responses, instead of the system time. Set it before the first request.
    std::function<std::string()> getDate;
    // Returns the requested paths in chronological order.
    std::vector<std::string> GetRequests() const;

private:
    struct State;
    std::unique_ptr<State> _state;
};

} // namespace server
