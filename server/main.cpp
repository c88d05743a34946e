#include "engine/app/Paths.h"
#include "server/LocalServer.h"
#include "server/game/GameServer.h"

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <thread>

// brightmere_server [FOLDER [PORT]]: serves accounts, push registration, the files of the folder and the game itself
// until it is told to stop. Without a folder it serves the sample world that was built beside it.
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
        server::LocalServer server(options);
        server::GameServerOptions gameOptions;
        gameOptions.database = options.data + "/characters.db";
        gameOptions.findAccount = [&](const std::string& token) { return server.accounts.FindAccount(token); };
        server::GameServer gameServer(gameOptions);
        const std::jthread gameThread([&](const std::stop_token& stopped) {
            while (!stopped.stop_requested())
                gameServer.Service(100);
        });
        std::printf("%s\n", server.host.GetUrl().c_str());
        std::fflush(stdout);
        int signal;
        sigwait(&stop, &signal);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
