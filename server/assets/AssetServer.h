#pragma once

#include "server/http/HttpHost.h"

#include <string>

namespace server {

// Responds with a file of the folder, read-only. Paths that lead out of the folder yield status 404.
HttpResponse ServeFile(const std::string& folder, const HttpQuery& query);

// Serves the files of a folder over HTTP on loopback.
class AssetServer : public HttpHost {
public:
    AssetServer(std::string folder, std::uint16_t port)
        : HttpHost(port, [folder = std::move(folder)](const HttpQuery& query) { return ServeFile(folder, query); }) {}
};

} // namespace server
