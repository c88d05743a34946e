#include "core/const/PlatFormConfigNo.h"
#include "data/master/MasterPlatformConfigData.h"
#include "engine/app/Paths.h"
#include "server/LocalServer.h"
#include "server/game/GameServer.h"

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <map>
#include <optional>
#include <thread>

namespace {

// Tells the game where this machine's game server is, and the key by which it knows that it is this one.
void NameGameServer(std::string& configuration, const std::string& host, const std::string& key) {
    using No = game::PlatFormConfigNo;
    game::MasterPlatformConfigData config;
    if (!config.LoadBinary({reinterpret_cast<const std::uint8_t*>(configuration.data()), configuration.size()}))
        return;
    const std::map<std::int32_t, std::string> values{
        {No::GAME_SERVER_HOST_START, host}, {No::NETWORK_ENCRYPT, "1"}, {No::NETWORK_SERVER_KEY, key}};
    std::erase_if(config.records, [&](const game::PlatformConfigData& row) { return values.contains(row.id); });
    for (const auto& [id, value] : values) {
        config.records.emplace_back().id = id;
        config.records.back().data = value;
    }
    const auto bytes = config.SaveBinary();
    configuration.assign(bytes.begin(), bytes.end());
}

} // namespace

// brightmere_server [FOLDER [PORT]]: serves accounts, push registration, the files of the folder and the game itself
// until it is told to stop. Without a folder it serves the sample world that was built beside it; without a port it
// takes a free one. Its first line says where it is.
int main(int argc, char** argv) {
    if (argc > 3) {
        std::fprintf(stderr, "Usage: brightmere_server [FOLDER [PORT]]\n");
        return 2;
    }
    sigset_t stop;
    sigemptyset(&stop);
    sigaddset(&stop, SIGINT);
    sigaddset(&stop, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &stop, nullptr); // before the server's threads start
    try {
        server::LocalServerOptions options;
        options.assets = argc > 1 ? argv[1] : engine::Paths::GetData() + "/../world/assets";
        options.data = engine::Paths::GetPersistentData() + "-server";
        if (argc > 2)
            options.port = static_cast<std::uint16_t>(std::atoi(argv[2]));

        std::optional<server::LocalServer> server;
        server::GameServerOptions gameOptions;
        gameOptions.peer.port = 0;
        gameOptions.database = server::MakeDataFolder(options.data) + "characters.db";
        gameOptions.assets = options.assets;
        gameOptions.findAccount = [&](const std::string& token) { return server->accounts.FindAccount(token); };
        server::GameServer gameServer(gameOptions);
        options.configure = [host = "127.0.0.1:" + std::to_string(gameServer.GetPort()),
                             key = gameOptions.peer.identity.GetPublicKeyText()](std::string& configuration) {
            NameGameServer(configuration, host, key);
        };
        options.countCoins = [database = gameOptions.database](const std::string& account) {
            return server::GameServer::CountGems(database, account);
        };
        server.emplace(options);
        const std::jthread gameThread([&](const std::stop_token& stopped) {
            while (!stopped.stop_requested())
                gameServer.Service(100);
        });
        std::printf("%s\n", server->host.GetUrl().c_str());
        std::fflush(stdout);
        int signal;
        sigwait(&stop, &signal);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
