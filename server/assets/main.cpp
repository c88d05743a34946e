#include "server/assets/AssetServer.h"

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <exception>

// brightmere_assets FOLDER PORT: serves the folder until it is told to stop.
int main(int argc, char** argv) {
    if (argc != 3) {
        std::fprintf(stderr, "Usage: brightmere_assets FOLDER PORT\n");
        return 2;
    }
    sigset_t stop;
    sigemptyset(&stop);
    sigaddset(&stop, SIGINT);
    sigaddset(&stop, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &stop, nullptr); // before the server's threads start
    try {
        const server::AssetServer server(argv[1], static_cast<std::uint16_t>(std::atoi(argv[2])));
        std::printf("%s\n", server.GetUrl().c_str());
        std::fflush(stdout);
        int signal;
        sigwait(&stop, &signal);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
