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
    std::string path;                        // without the slash that it begins with
    std::map<std::string, std::string> form; // what stands behind the path, and the fields of a POST
};

struct HttpAnswer {
    std::int32_t status = 200;
    std::string content = {};
};

// How an answer goes wrong, for tests.
struct Misbehaviour {
    std::int32_t status = 0;         // instead of the right one, and without content
    std::int64_t breakOffAfter = -1; // bytes
    std::int32_t delay = 0;          // milliseconds before the answer begins
    bool silent = false;             // takes the request and never answers
    bool garbled = false;            // other bytes than the right ones
};

// Answers HTTP requests on loopback, on threads of its own, until it is destroyed.
class HttpHost {
public:
    using Handler = std::function<HttpAnswer(const HttpQuery&)>; // called on any thread, also on several at a time

    // Port 0 takes any that is free. Throws std::runtime_error when the port is taken.
    HttpHost(std::uint16_t port, Handler handler);
    ~HttpHost();
    HttpHost(const HttpHost&) = delete;
    HttpHost& operator=(const HttpHost&) = delete;

    std::string GetUrl() const; // with a slash at the end

    // Asked for each request, on the server's thread. Set it before the first one.
    std::function<Misbehaviour(const std::string& path)> misbehave;
    // The time that answers tell, as HTTP writes it; else it is this machine's. Set it before the first request, too.
    std::function<std::string()> getDate;
    // Paths in the order in which they were asked for.
    std::vector<std::string> GetRequests() const;

private:
    struct State;
    std::unique_ptr<State> _state;
};

} // namespace server
