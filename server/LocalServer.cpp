/*
 * Hands each HTTP request to the first service that takes its path. The account and push services
 * get the path without their prefix; the web service may decline a request, which then goes to the
 * assets' folder.
 */
#include "server/LocalServer.h"

#include "server/assets/AssetServer.h"
#include "server/storage/Database.h"

#include <string_view>

namespace server {
namespace {

// Removes the service's own path from the beginning of the request's path.
HttpQuery EnterPath(HttpQuery query, std::string_view path) {
    // The caller has already matched the prefix: "account/login" becomes "login". The query is a
    // copy, so the original keeps its path.
    query.path.erase(0, path.size());
    return query;
}

} // namespace

// The accounts come first, as the other services refer to them and MakeDataFolder must run before
// the other databases are opened.
LocalServer::LocalServer(const LocalServerOptions& options)
    : accounts(MakeDataFolder(options.data) + "accounts.db", options.tokenLife),
      push(options.data + "/push.db", accounts),
      testPush(options.data + "/push_test.db", accounts),
      web(accounts, options.countCoins, options.queryGameServer),
      host(options.port, [this, assets = options.assets, configure = options.configure](const HttpQuery& query) {
          if (query.path.starts_with("account/"))
              return accounts.HandleRequest(EnterPath(query, "account/"));
          if (query.path.starts_with("push/"))
              return push.HandleRequest(EnterPath(query, "push/"));
          if (query.path.starts_with("push_test/"))
              return testPush.HandleRequest(EnterPath(query, "push_test/"));
          if (std::optional<HttpResponse> answer = web.HandleRequest(query))
              return *std::move(answer);
          HttpResponse file = ServeFile(assets, query);
          // Changes only the response in memory; the file on disk stays as it is.
          if (configure && file.status == 200 && query.path.ends_with("/config.bin.bytes"))
              configure(file.content, query.site);
          return file;
      }) {}

} // namespace server
