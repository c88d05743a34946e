#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>

namespace server {

struct HttpQuery {
    std::string method;
    std::string path;                        // without the leading slash
    std::map<std::string, std::string> form; // the fields of the query string and of a POST
    std::string site = {};                   // the URL at which the client reaches the server, with a trailing slash
};

struct HttpResponse {
    std::int32_t status = 200;
    std::string content = {};
};

// An HTTP server on loopback with its own threads, which runs until it is destroyed.
class HttpHost {
public:
    using Handler = std::function<HttpResponse(const HttpQuery&)>; // called on any thread, also concurrently

    // Port 0 uses a free one. Throws std::runtime_error when the port is in use.
    HttpHost(std::uint16_t port, Handler handler);
    ~HttpHost();
    HttpHost(const HttpHost&) = delete;
    HttpHost& operator=(const HttpHost&) = delete;

    std::string GetUrl() const; // with a trailing slash

    // Returns the Date header of responses, instead of the system time. Set it before the first request.
    std::function<std::string()> getDate;

private:
    struct State;
    std::unique_ptr<State> _state;
};

} // namespace server
