#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace server {

// How an answer goes wrong, for tests.
struct Misbehaviour {
    std::int32_t status = 0;         // instead of 200
    std::int64_t breakOffAfter = -1; // bytes
    std::int32_t delay = 0;          // milliseconds before the answer begins
    bool garbled = false;            // other bytes than the file's
};

// Serves the files of a folder over HTTP on loopback, read-only, and a folder's files only. Runs until it is destroyed.
class AssetServer {
public:
    // Port 0 takes any that is free. Throws std::runtime_error when the port is taken.
    AssetServer(std::string folder, std::uint16_t port);
    ~AssetServer();
    AssetServer(const AssetServer&) = delete;
    AssetServer& operator=(const AssetServer&) = delete;

    std::string GetUrl() const; // with a slash at the end

    // Asked for each request, on the server's thread. Set it before the first one.
    std::function<Misbehaviour(const std::string& path)> misbehave;
    // Paths in the order in which they were asked for.
    std::vector<std::string> GetRequests() const;

private:
    struct State;
    std::unique_ptr<State> _state;
};

} // namespace server
