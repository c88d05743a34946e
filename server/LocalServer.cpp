#include "server/LocalServer.h"

#include "server/assets/AssetServer.h"

#include <filesystem>
#include <string_view>

namespace server {
namespace {

std::string MakeDataFolder(const std::string& folder) {
    std::filesystem::create_directories(folder);
    std::filesystem::permissions(folder, std::filesystem::perms::owner_all); // it is about the players
    return folder + "/";
}

// The query as a service below that path sees it.
HttpQuery EnterPath(HttpQuery query, std::string_view path) {
    query.path.erase(0, path.size());
    return query;
}

} // namespace

LocalServer::LocalServer(const LocalServerOptions& options)
    : accounts(MakeDataFolder(options.data) + "accounts.db", options.tokenLife),
      push(options.data + "/push.db", accounts),
      testPush(options.data + "/push_test.db", accounts),
      web(accounts),
      host(options.port, [this, assets = options.assets](const HttpQuery& query) {
          if (query.path.starts_with("account/"))
              return accounts.Answer(EnterPath(query, "account/"));
          if (query.path.starts_with("push/"))
              return push.Answer(EnterPath(query, "push/"));
          if (query.path.starts_with("push_test/"))
              return testPush.Answer(EnterPath(query, "push_test/"));
          if (std::optional<HttpAnswer> answer = web.Answer(query))
              return *std::move(answer);
          return ServeFile(assets, query);
      }) {}

} // namespace server
